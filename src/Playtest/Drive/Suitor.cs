namespace Songfeng.Playtest.Drive;

/// <summary>
/// Somebody who has time for people: every morning he talks with one of the school, mostly with whom he likes best. When he sees that he may,
/// he opens his heart, and later he proposes.
/// </summary>
static class Suitor
{
    const int Talks = 3, TalksEvery = 3, OthersEvery = 4, AsksEvery = 30;

    /// <summary>Whoever has somebody declines all others.</summary>
    public static bool Declines(Player player) => player.Manner.Loves && Quests.Dialogs.TryPeek(out var question)
        && question.DialogID.StartsWith("love-", StringComparison.Ordinal) && Ties.GetSocialData(People.LeaderChrID).Partners.Count > 0;

    public static void Morning()
    {
        if (Time.Today % TalksEvery != 0 || People.GetLeader() is not { } leader || Map.IsTraveling || !GlobalManager.Panels.CanInterrupt)
            return;
        var own = Ties.GetSocialData(leader.ID);
        var others = People.Members.Where(static member => member is { IsLeader: false, IsInSchool: true, IsSleeping: false }).ToList();
        var dear = others.Where(member => own.Partners.Count == 0 ? Ties.CanLove(leader, member) : own.Loves(member.ID))
            .MaxBy(member => Ties.GetSocialData(member.ID).GetImpression(leader.ID));
        if ((Time.Today % OthersEvery == 0 ? others.ElementAtOrDefault(Time.Today / OthersEvery % Math.Max(1, others.Count)) : dear) is { } company
            && Entities.GetEntityByChrID(company.ID) is { } beside)
            for (int talk = 0; talk < Talks; talk++)
                beside.OnTalk(leader);
        if (dear is null || Time.Today % AsksEvery != 0 || Ties.IsThinking(dear) || Ties.PutsOff(dear))
            return;
        if (Ties.CanMarry(dear, leader) && Ties.HaveBelongedTogether(own, dear, AsksEvery / 2))
            Ties.Propose(leader, dear);
        else if (own.Partners.Count == 0 && Ties.CanBeWooed(dear, leader) && Ties.WeighCourtship(leader, dear) >= 0)
            Ties.Confess(leader, dear);
    }
}
