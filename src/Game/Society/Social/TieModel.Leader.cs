namespace Songfeng.Game.Society;

/// <summary>Whom the leader loves, and who loves the leader. Here the player answers.</summary>
public sealed partial class TieModel
{
    const string LoveAccepted = "love-accepted", LoveDeclined = "love-declined", ProposalAccepted = "proposal-accepted", ProposalDeclined = "proposal-declined";

    static int LeaderID => People.LeaderChrID;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
        {
            if (Time.GameDateTime is { Hours: TimeModel.Morning, Quarters: 0 })
                GameRandom.Aside(BroodOverGrudges);
        });
        StoryEnd.Register(SentToKill, static (avenger, answer) => AnswerKillers(avenger, (Reply)answer, kills: true));
        StoryEnd.Register(SentToBeat, static (avenger, answer) => AnswerKillers(avenger, (Reply)answer, kills: false));
        StoryEnd.Register(LoveAccepted, suitor => Answer(suitor, "Love.YouAccept", who => OnChaseSuccess(who.ID, LeaderID)));
        StoryEnd.Register(LoveDeclined, suitor => Answer(suitor, "Love.YouDecline", who => Decline(who.ID, LeaderID)));
        StoryEnd.Register(ProposalAccepted, suitor => Answer(suitor, "Love.YouMarry", who => OnMarrySuccess(who.ID, LeaderID, withoutWitness: true),
            (who, leader) => CanMarry(who, leader) && GetSocialData(leader.ID).MateID == 0));
        StoryEnd.Register(ProposalDeclined, suitor => Answer(suitor, "Love.YouStaySingle", who => Decline(who.ID, LeaderID)));
    }

    /// <summary>By how much the leader has won somebody's heart already; below 0 it would be a no.</summary>
    public int WeighCourtship(Character leader, Character loved)
    {
        const int perRank = 10, perGeneration = 25, married = 10, woman = 25;
        if (!CanDevelopNewRelationships(loved, GetSocialData(loved.ID)))
            return int.MinValue;
        var own = GetSocialData(leader.ID);
        int charm = leader.GetCurrentValue(CharacterPropertyType.Appearance) - own.LoverList.Count - (own.MateID > 0 ? married : 0);
        return GetSocialData(loved.ID).GetImpression(leader.ID) / 1000 + leader.Rank * perRank + charm + (leader.Gender == GenderType.Female ? woman : 0)
            - WeighConvictions(leader, loved) - WeighYears(leader, loved)
            - loved.GetCurrentValue(CharacterPropertyType.Appearance) - loved.Gen * perGeneration;
    }

    static int WeighConvictions(Character leader, Character loved) =>
        (long)leader.GetCurrentValue(CharacterPropertyType.Moral) * loved.GetCurrentValue(CharacterPropertyType.Moral) < 0 ? 50 : 0;

    static int WeighYears(Character leader, Character loved) => Math.Abs(leader.Age - loved.Age) is >= 10 and var years ? years : 0;

    /// <summary>The text of what keeps somebody from saying yes, most of all.</summary>
    public string WhatIsMissing(Character leader, Character loved)
    {
        const int known = 80_000;
        return WeighConvictions(leader, loved) > 0 ? "Love.Lacks.Convictions"
            : GetSocialData(loved.ID).GetImpression(leader.ID) < known ? "Love.Lacks.Time"
            : WeighYears(leader, loved) > 0 ? "Love.Lacks.Years"
            : "Love.Lacks.Name";
    }

    /// <summary>Somebody tells the leader what he feels, or asks for the leader's hand. Not every day comes one, and nobody comes twice.</summary>
    public void AskLeader(Character suitor, bool proposes)
    {
        GetSocialData(LeaderID).SetTime(SocialTimeEnum.NextWooLeader, Time.TotalMinutes + GameData.WooLeaderTime.GetValue());
        Quests.Ask(new()
        {
            DialogID = (proposes ? "proposal-" : "love-") + suitor.ID,
            Content = Texts.FormatNextLine(proposes ? "Love.ProposesToYou" : "Love.CourtsYou", suitor.Name) + ForetellPain(suitor.ID)
                + Texts.GetText("Love.AsksOnce"),
            ChrID = suitor.ID,
            ContentMap =
            {
                [0] = new() { Text = Texts.GetText(proposes ? "Love.YesMarry" : "Love.Yes"), End = new(proposes ? ProposalAccepted : LoveAccepted, suitor.ID) },
                [1] = new() { Text = Texts.GetText("Love.No"), End = new(proposes ? ProposalDeclined : LoveDeclined, suitor.ID) },
            },
        });
    }

    public bool IsLeaderAsked => Time.TotalMinutes < GetSocialData(LeaderID).GetTime(SocialTimeEnum.NextWooLeader);

    /// <summary>Nobody asks a leader who leaves whether he minds.</summary>
    public static void TellLeaderOfParting(Character who, bool isDivorce) => Quests.Ask(new()
    {
        DialogID = "parted-" + who.ID,
        Content = Texts.FormatTextID((isDivorce, Map.IsTraveling) switch
        {
            (false, false) => "Love.LeavesYou",
            (false, true) => "Love.LeavesYouByLetter",
            (true, false) => "Love.DivorcesYou",
            _ => "Love.DivorcesYouByLetter",
        }, who.Name),
        ChrID = who.ID,
    });

    /// <summary>The suitor may be gone by now, or one of them may have found somebody else meanwhile: then the answer comes too late.</summary>
    void Answer(int suitorID, string textID, Action<Character> takeEffect, Func<Character, Character, bool>? canStill = null)
    {
        if (People.GetChrByID(suitorID) is not { } suitor || People.GetLeader() is not { } leader || !CanLove(suitor, leader))
            return;
        bool isInTime = canStill?.Invoke(suitor, leader) != false;
        if (isInTime)
            takeEffect(suitor);
        RecordModel.Say(RecordType.School, isInTime ? textID : "Love.TooLate", suitor.Name);
    }
}
