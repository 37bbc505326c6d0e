namespace Songfeng.Playtest.Drive;

/// <summary>
/// Somebody who has time for people: every morning he talks with one of the school, mostly with whom he likes best. When he has seen that
/// this one waits for him, he opens his heart one evening, and a season later he proposes. Soon after that they sign.
/// </summary>
static class Suitor
{
    /// <summary>So many quarters after the beginning of a day all sit down to eat.</summary>
    public const int Supper = 50;

    const int Talks = 3, TalksEvery = 3, OthersEvery = 4, AsksEvery = 7;

    /// <summary>Whoever has somebody declines all others.</summary>
    public static bool Declines(Player player) => player.Manner.Loves && Quests.Dialogs.TryPeek(out var question)
        && question.DialogID.StartsWith("love-", StringComparison.Ordinal) && !Ties.GetSocialData(People.LeaderChrID).IsFree;

    static bool HasTime => !Map.IsTraveling && GlobalManager.Panels.CanInterrupt;

    public static void Morning()
    {
        if (Time.Today % TalksEvery != 0 || People.GetLeader() is not { } leader || !HasTime)
            return;
        var others = FindCompany();
        if ((Time.Today % OthersEvery == 0 ? others.ElementAtOrDefault(Time.Today / OthersEvery % Math.Max(1, others.Count)) : FindDear(leader, others))
            is { } company && Entities.GetEntityByChrID(company.ID) is { } beside)
            for (int talk = 0; talk < Talks; talk++)
                beside.OnTalk(leader);
    }

    public static void Evening()
    {
        if (Time.Today % AsksEvery != 0 || !Time.ArePeopleTogether || People.GetLeader() is not { } leader || !HasTime
            || Ties.GetSocialData(leader.ID) is var own && TieModel.IsMourning(own)
            || FindDear(leader, FindCompany()) is not { } dear || Ties.IsThinking(dear) || Ties.PutsOff(dear))
            return;
        if (Ties.IsOnlyPromised)
            Sign(leader);
        else if (Ties.CanMarry(dear, leader) && Ties.HaveBelongedTogether(own, dear, TimeModel.DaysPerSeason))
            Ties.Propose(leader, dear);
        else if (own.IsFree && Triggers.GetCharacterFlagValue(dear.ID, IDs.HasWaited) > 0
            && Ties.CanBeWooed(dear, leader) && Ties.WeighCourtship(leader, dear) >= 0)
            Ties.Confess(leader, dear);
    }

    /// <summary>With whoever lets people marry at home.</summary>
    static void Sign(Character leader)
    {
        if (Ties.GameData.WeddingInfoMap.Keys.Select(Entities.GetEntityData).FirstOrDefault(static host => host?.LocationID == Map.GameData.HomeMapID)
            is { } witness)
            Wedding.CallWitness(witness, leader);
    }

    static List<Character> FindCompany() => [.. People.Members.Where(static member => member is { IsLeader: false, IsInSchool: true, IsSleeping: false })];

    /// <summary>His own love, or whom he would like to be it.</summary>
    static Character? FindDear(Character leader, List<Character> others)
    {
        var own = Ties.GetSocialData(leader.ID);
        return others.Where(member => own.IsFree ? Ties.CanLove(leader, member) : own.Loves(member.ID))
            .MaxBy(member => Ties.GetSocialData(member.ID).GetImpression(leader.ID));
    }
}
