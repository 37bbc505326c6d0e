namespace Songfeng.Game.Society;

/// <summary>What a marriage is worth: who keeps faith, and what becomes of it where somebody doesn't.</summary>
public sealed partial class TieModel
{
    const string SpeaksOut = "strayed-spoken", LooksAway = "strayed-unseen", Leaves = "strayed-left";

    void RegisterAnswersToStraying()
    {
        Register(SpeaksOut, SpeakOut);
        Register(LooksAway, static (_, spouse) => RecordModel.Say(RecordType.School, "Love.LookAway", spouse.Name));
        Register(Leaves, (leader, spouse) =>
        {
            RecordModel.Say(RecordType.School, "Love.YouLeave", spouse.Name);
            OnDivorce(leader, spouse);
        });

        // It waits for the player, and they may have parted by then.
        void Register(string answer, Action<Character, Character> takeEffect) => StoryEnd.Register(answer, id =>
        {
            if (People.GetLeader() is { } leader && People.GetChrByID(id) is { } spouse && GetSocialData(leader.ID).MateID == id)
                takeEffect(leader, spouse);
        });
    }

    /// <summary>Who is married neither asks nor is asked, but for the fickle by nature whose marriage has grown cold.</summary>
    public bool IsSpokenFor(Character who) => GetSocialData(who.ID) is { MateID: > 0 } data
        && !(who.Nature is ChrNature.Sinister or ChrNature.Cruel && data.GetImpression(data.MateID) < GameData.MarryAgreeImpressionMin);

    /// <summary>He has nobody else, and nothing to forgive in these days.</summary>
    public bool IsDevoted(Character who, Character beloved)
    {
        const int daysOfHurt = 10;
        var data = GetSocialData(who.ID);
        return data.Loves(beloved.ID) && !HasAnother(who, beloved)
            && !(data.RecallWith(beloved.Name, Memories.HadToShare)?.Time > DateBefore(daysOfHurt));
    }

    bool HasAnother(Character who, Character beloved) => GetSocialData(who.ID).Beloved.Any(id => id != beloved.ID);

    /// <summary>Of a love that deceives somebody the yard hears as his story. The leader hears of his own, and is asked what becomes of his marriage.</summary>
    void TellOfDeceit(Character faithless, Character other)
    {
        var data = GetSocialData(faithless.ID);
        if (faithless.IsLeader)
            return;
        if (data.MateID == LeaderID)
            AskAboutStraying(faithless, other);
        else if (data.LoverList.Contains(LeaderID) && !other.IsLeader)
            RecordModel.Say(RecordType.School, "Love.YouShare", faithless.Name, other.Name);
        else if (People.GetChrByID(data.MateID) is { } deceived && (deceived.IsJoinedSchool || faithless.IsJoinedSchool))
            RecordModel.Say(RecordType.School, "Love.Deceived", deceived.Name, faithless.Name, other.Name);
    }

    /// <summary>One reads from the spouse what would come of it.</summary>
    void AskAboutStraying(Character spouse, Character other)
    {
        var (told, leans) = (IsNear(spouse), PrefersLeader(spouse)) switch
        {
            (true, true) => ("Love.Strays", "Love.LeansToYou"),
            (true, false) => ("Love.Strays", "Love.LeansAway"),
            (false, true) => ("Love.StraysAfar", "Love.SendsWord"),
            (false, false) => ("Love.StraysAfar", "Love.SendsNothing"),
        };
        var question = Quests.GetLine(told, spouse.Name, other.Name);
        Quests.Ask(new()
        {
            DialogID = "strayed-" + spouse.ID,
            Content = $"{question.Text}\n{Texts.FormatNextLine(leans, spouse.Name)}",
            ChrID = spouse.ID,
            Weighs = "",
            Seen = question.Seen,
            ContentMap =
            {
                [0] = new() { Text = Texts.FormatTextID("Love.SpeakOut", spouse.Name), End = new(SpeaksOut, spouse.ID) },
                [1] = new() { Text = Texts.GetText("Love.HearNothing"), End = new(LooksAway, spouse.ID) },
                [2] = new() { Text = Texts.GetText("Love.Leave"), End = new(Leaves, spouse.ID) },
            },
        });
    }

    bool PrefersLeader(Character spouse) => GetSocialData(spouse.ID) is var data
        && data.LoverList.TrueForAll(id => data.GetImpression(id) <= data.GetImpression(LeaderID));

    /// <summary>The spouse stays with whom he likes better. If it is the leader, the other is given up for good, and the marriage is warm again.</summary>
    void SpeakOut(Character leader, Character spouse)
    {
        bool stays = PrefersLeader(spouse);
        Tell(spouse, Quests.GetLine("Love.YouSpeakOut") with { EntityID = QuestMessageData.Leader }, stays ? "stay" : "go", stays ? "Love.Stays" : "Love.Goes");
        if (!stays)
        {
            OnDivorce(spouse, leader);
            return;
        }
        foreach (var other in GetSocialData(spouse.ID).LoverList.Select(People.GetChrByID).OfType<Character>().ToArray())
        {
            LeaveLover(spouse, other);
            GetSocialData(spouse.ID).DeclinedSet.Add(other.ID);
            GetSocialData(other.ID).DeclinedSet.Add(spouse.ID);
        }
        Reconcile(spouse.ID, leader.ID, GameData.MarryAgreeImpressionMin);
    }
}
