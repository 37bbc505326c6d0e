namespace Songfeng.Panels;

/// <summary>What stands before the people of a region: a chest, a cushion, a stone monk.</summary>
public sealed class RegionThings : Component
{
    /// <summary>East of all signposts.</summary>
    static readonly float[] spots = [1130, 1260, 1390];

    /// <summary>So far before the first row: nobody's name is behind them.</summary>
    const float Before = 174;

    /// <summary>As large as an icon.</summary>
    const float Small = 106;

    ItemList list = null!;
    Action<MapEntityData> picked = null!;

    public void Init(Action<MapEntityData> picked)
    {
        list = Node.Get<ItemList>()!;
        this.picked = picked;
        list.Init();
    }

    public void Show(RegionInfo region, Floor floor) => list.Show(region.GetEntities().OfType<EnvironmentEntity>()
        .Where(static thing => thing is { State: EntityState.Normal, Kind.Figure: not null }).Zip(spots), (cell, one) =>
    {
        var (thing, x) = one;
        string figure = FigureOf(thing)!;
        cell.Rect.Size = new(Math.Max(Small, Pictures.Find(figure)?.Width ?? 0));
        cell.Rect.Position = new(x, -floor.Foot - Before);
        cell["Picture"].Sprite = figure;
        cell["Picture"].Image.Color = RegionLook.Tint;
        cell["Ring"].Active = thing == Map.InteractingEntity;
        cell.SetButtonOnClick(() => picked(thing));
    });

    /// <summary>Its picture, open if it has been opened; null if it has none. What bears names can't be opened.</summary>
    public static string? FigureOf(EnvironmentEntity thing) => thing.Kind?.Figure is not { } figure ? null
        : thing.IsOn && !figure.Contains('[') && RegionLook.IfPainted(figure + "_open") is { } open ? open
        : ScriptTexts.Fill(figure, null, null);
}
