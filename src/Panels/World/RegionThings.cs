using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What stands before the people of a region: a chest, a cushion, a stone monk.</summary>
public sealed class RegionThings : Component
{
    /// <summary>Where they stand, from the upper left corner of the scene.</summary>
    static readonly Vector2[] spots = [new(930, 790), new(1210, 788), new(1390, 786)];

    /// <summary>Instead of the first, where a signpost stands there.</summary>
    static readonly Vector2 besideSign = new(1112, 788);

    const int SouthEast = 7;

    ItemList list = null!;
    Action<MapEntityData> picked = null!;

    public void Init(Action<MapEntityData> picked)
    {
        list = Node.Get<ItemList>()!;
        this.picked = picked;
        list.Init();
    }

    public void Show(RegionInfo region) => list.Show(region.EntityIDList.Select(Entities.GetEntityData).OfType<EnvironmentEntity>()
        .Where(static thing => thing is { State: EntityState.Normal, Kind.Figure: not null }).Zip(spots), (cell, one) =>
    {
        var (thing, spot) = one;
        if (spot == spots[0] && region.ExitInfoList.Exists(static exit => exit.Direction == SouthEast))
            spot = besideSign;
        ((RectNode)cell.Node).Position = new(spot.X, -spot.Y);
        cell["Picture"].Sprite = FigureOf(thing);
        cell["Picture"].Image.Color = RegionLook.Tint;
        cell["Ring"].Active = thing == Map.InteractingEntity;
        cell.SetButtonOnClick(() => picked(thing));
    });

    /// <summary>Its picture, open if it has been opened; null if it has none.</summary>
    public static string? FigureOf(EnvironmentEntity thing) =>
        thing.Kind?.Figure is { } figure && thing.IsOn && Pictures.Source?.Find(figure + "_open") is not null ? figure + "_open" : thing.Kind?.Figure;
}
