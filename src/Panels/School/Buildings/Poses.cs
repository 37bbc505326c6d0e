namespace Songfeng.Panels;

/// <summary>How somebody looks at his work.</summary>
public static class Poses
{
    static readonly Dictionary<DispatchType, string> poses = new()
    {
        [DispatchType.Mine] = "pick", [DispatchType.Cultivate] = "hoe", [DispatchType.Alchemy] = "pound", [DispatchType.Smith] = "hammer",
        [DispatchType.Train] = "spar", [DispatchType.Sleeping] = "sleep", [DispatchType.Dining] = "eat", [DispatchType.Build] = "hammer",
        [DispatchType.MedicalCare] = "heal", [DispatchType.Writing] = "write", [DispatchType.Cooking] = "stir", [DispatchType.Lying] = "sick",
        [DispatchType.Technology] = "think", [DispatchType.Tailor] = "sew", [DispatchType.Handwork] = "carve", [DispatchType.Cutdown] = "chop",
        [DispatchType.Hunt] = "aim", [DispatchType.Gather] = "gather", [DispatchType.Process] = "hammer", [DispatchType.Zazen] = "meditate",
        [DispatchType.Reading] = "study", [DispatchType.MakePoison] = "pound", [DispatchType.Clear] = "sweep", [DispatchType.MakeWine] = "brew",
        [DispatchType.StableTravel] = "walk",
    };

    public static string Of(DispatchType work) => poses.GetValueOrDefault(work, "stand");
}
