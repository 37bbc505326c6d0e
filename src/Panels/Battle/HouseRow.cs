namespace Songfeng.Panels;

/// <summary>Behind a fight stands the place where it is fought, and at its sides what lies next to it.</summary>
public sealed class HouseRow : Component
{
    const float Size = .7f, Ground = 264, Middle = Stage.Middle, Apart = 396;

    /// <summary>Of a front, and how much of it lies above the ground.</summary>
    const float Width = 600, Height = 320, Above = 270;

    readonly Image[] houses = new Image[5];

    protected override void OnCreate()
    {
        for (int i = 0; i < houses.Length; i++)
            houses[i] = new RectNode("House", Node)
                .PlaceAt(Middle + (i - houses.Length / 2) * Apart - Width * Size / 2, Ground - Above * Size, Width * Size, Height * Size)
                .Add(new Image { Sprite = "" });
    }

    public void Show(BattleData fight)
    {
        var fronts = FrontsOf(fight);
        for (int i = 0; i < houses.Length; i++)
            houses[i].Sprite = i < fronts.Count ? fronts[i] : "";
    }

    /// <summary>While the player still looks at something else.</summary>
    /// <param name="scale">Pixels to a canvas unit.</param>
    public static void PaintAhead(BattleData fight, float scale)
    {
        foreach (string front in FrontsOf(fight))
            if (front != "")
                Pictures.Get(front, Width * Size, Height * Size, null, scale);
    }

    static IReadOnlyList<string> FrontsOf(BattleData fight) => fight.Type switch
    {
        BattleType.Tower => [],
        BattleType.Tournament => RegionLook.GetRow(Map.CurMapID, Map.CurRegionID, ContestStage.Light),
        BattleType.Invade => RegionLook.GetRow(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID),
        _ => RegionLook.GetRow(Map.CurMapID, Map.CurRegionID),
    };
}
