namespace Songfeng.Panels;

/// <summary>How somebody looks at his work.</summary>
public static class Poses
{
    static readonly Dictionary<DispatchType, string> poses = new()
    {
        [DispatchType.Mine] = "pick", [DispatchType.Cultivate] = "hoe", [DispatchType.Alchemy] = "pound", [DispatchType.Smith] = "hammer",
        [DispatchType.Train] = "spar", [DispatchType.Sleeping] = "sleep", [DispatchType.Dining] = "eat", [DispatchType.Build] = "hammer",
        [DispatchType.MedicalCare] = "heal", [DispatchType.Writing] = "write", [DispatchType.Cooking] = "stir", [DispatchType.Lying] = "sick",
        [DispatchType.Technology] = "read", [DispatchType.Tailor] = "sew", [DispatchType.Handwork] = "carve", [DispatchType.CutDown] = "chop",
        [DispatchType.Hunt] = "aim", [DispatchType.Gather] = "gather", [DispatchType.Process] = "hammer", [DispatchType.Zazen] = "meditate",
        [DispatchType.Reading] = "study", [DispatchType.MakePoison] = "pound", [DispatchType.Clear] = "sweep", [DispatchType.MakeWine] = "brew",
        [DispatchType.KeepShop] = "talk", [DispatchType.Show] = "zither",
        [DispatchType.StableTravel] = "walk",
    };

    /// <summary>Where there are several, each has a way of his own.</summary>
    static readonly Dictionary<MartialSkillType, string[]> practice = new()
    {
        [MartialSkillType.Force] = ["meditate", "spar", "fists", "spar-2"], [MartialSkillType.Dodge] = ["spar-2", "step"],
        [MartialSkillType.Parry] = ["fists", "spar"],
        [MartialSkillType.Fist] = ["spar", "spar-2"], [MartialSkillType.Sword] = ["sword"], [MartialSkillType.Blade] = ["blade"],
        [MartialSkillType.Staff] = ["staff"],
        [MartialSkillType.Hidden] = ["point"],
    };

    /// <summary>Where the stove is taken the next ones find other work, by their place from the left.</summary>
    static readonly Dictionary<DispatchType, string[]> byPlace = new() { [DispatchType.Cooking] = ["stir", "stir", "slice", "wash-bowls"] };

    /// <param name="place">In the room.</param>
    public static string Of(Character member, DispatchType work, int place) =>
        byPlace.GetValueOrDefault(work) is { } ways ? ways[place % ways.Length] : Of(member, work);

    public static string Of(DispatchType work) => poses.GetValueOrDefault(work, "stand");

    /// <summary>Whoever practises has what he practises with.</summary>
    public static string Of(Character member, DispatchType work) =>
        work == DispatchType.Train && Skills.GetSkillInfoByID(member.PlayerData?.TrainingMartialID) is { TypeList: [var type, ..] }
            ? Practising(member, type)
            : Of(work);

    /// <summary>
    /// Two and two share a block, a stone or a furrow: they face each other, and while one lifts his tool the other lowers it, half a
    /// step farther back.
    /// </summary>
    /// <param name="place">In the room, from the left.</param>
    public static (string Pose, bool IsBehind) InPairs(string pose, int place)
    {
        bool isBehind = place % 4 is 1 or 2;
        return (pose + (isBehind == (pose != "hoe") ? "-2" : "") + (place % 2 == 0 ? "-r" : ""), isBehind);
    }

    public static string Practising(Character person, MartialSkillType type) => practice[type][person.ID % practice[type].Length];
}
