namespace Songfeng.Game.Society;

/// <summary>Whom the leader loves, and who loves the leader. Here the player answers.</summary>
public sealed partial class TieModel
{
    static int LeaderID => People.LeaderChrID;

    /// <summary>Somebody has said yes to the leader, and it stands on no paper yet.</summary>
    public bool IsOnlyPromised => GetSocialData(LeaderID) is { MateID: > 0, MateFlag: false };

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

    /// <summary>Nobody asks a leader who leaves whether he minds.</summary>
    public static void TellLeaderOfParting(Character who, bool isDivorce) => Quests.Ask(new()
    {
        DialogID = "parted-" + who.ID,
        // What was promised without a witness stands on no paper.
        Content = Texts.FormatNextLine((isDivorce && Ties.GetSocialData(who.ID).MateFlag, Map.IsTraveling) switch
        {
            (false, false) => "Love.LeavesYou",
            (false, true) => "Love.LeavesYouByLetter",
            (true, false) => "Love.DivorcesYou",
            _ => "Love.DivorcesYouByLetter",
        }, who.Name, Talks.ChooseForTwo("part", who, People.GetLeader()!)),
        ChrID = who.ID,
        Weighs = "",
        Seen = Quests.GameData.Seen["Love.LeavesYou"],
    });
}
