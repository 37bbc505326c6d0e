using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Where everything lies, and on what ground.</summary>
partial class PanelSmallMap
{
    /// <summary>From one card to the next.</summary>
    static readonly Vector2 step = new(185, 105);

    const float Margin = 44, Wide = 160, High = 80, Narrow = 136, Low = 96;

    /// <summary>So far below the beginning of a row the names of the one above it end.</summary>
    const float BelowNames = 20;

    /// <summary>A small place is seen from nearer, in a window that is only as high as it has to be for its menus.</summary>
    const float Near = 1.5f, Lowest = 420;

    /// <summary>On the painted ground of the estate.</summary>
    static readonly Vector2 yard = new(960, 480);

    /// <summary>So far to the west of the yard nothing stands at first but trees.</summary>
    const float Slopes = 600;

    /// <summary>Of what lies under a place, so much may be cut off above.</summary>
    const float Peaks = 120;

    /// <summary>A region on the map; one of another location is an exit.</summary>
    /// <param name="Mark">Its seal without "icon_mark_", or "".</param>
    readonly record struct Spot(string MapID, string RegionID, Vector2 At, string Mark = "");

    readonly List<Spot> spots = [];
    readonly List<(Vector2 From, Vector2 To)> ways = [];

    /// <summary>What the window shows of the map at most, and how high it is then.</summary>
    Vector2 most;
    float tallest;
    float zoom = 1, row;

    /// <summary>Those of a wide place are narrower and stand closer, as do the rows of a high one, so that nothing lies out of sight at its edges.</summary>
    Vector2 card = new(Wide, High);

    /// <summary>
    /// From the middle of the location along its ways, counted in cards. Exits lead to places that are not walked on from, and nobody
    /// knows what lies behind the next room of a maze.
    /// </summary>
    void Explore(MapInfo map)
    {
        spots.Clear();
        ways.Clear();
        var known = new Dictionary<(string, string), Vector2> { [(mapID, map.MapCenterID)] = default };
        spots.Add(new(mapID, map.MapCenterID, default));
        for (int i = 0; i < spots.Count; i++)
        {
            var spot = spots[i];
            if (spot.MapID != mapID || map.DungeonWidth > 0 && IsUnknown(spot))
                continue;
            foreach (var exit in Map.GetRegionInfo(mapID, spot.RegionID)!.ExitInfoList)
            {
                if (!exit.IsActive(Map.MapFlags) || Map.GetRegionInfo(exit.LocationID, exit.RegionID) is not { IsShownOnMap: true })
                    continue;
                var direction = Map.GameData.DirectionArray[exit.Direction];
                if (!known.TryGetValue((exit.LocationID, exit.RegionID), out var at))
                {
                    known.Add((exit.LocationID, exit.RegionID), at = spot.At + new Vector2(direction.X, -direction.Y));
                    spots.Add(new(exit.LocationID, exit.RegionID, at));
                }
                ways.Add((spot.At, at));
            }
        }
    }

    /// <summary>On the sheet, as large as the window allows.</summary>
    void Spread()
    {
        var (near, far) = spots.Aggregate((Near: Vector2.Zero, Far: Vector2.Zero),
            (box, spot) => (Vector2.Min(box.Near, spot.At), Vector2.Max(box.Far, spot.At)));
        var way = Vector2.Clamp((most - new Vector2(Wide, High) - new Vector2(Margin)) / Vector2.Max(Vector2.One, far - near), new(Narrow, Low), step);
        card.X = Math.Min(Wide, way.X);
        var size = (far - near) * way + card;
        var large = size * Near + new Vector2(Margin);
        zoom = mapID != Home && large.X <= most.X && large.Y <= most.Y ? Near : 1;
        size = size * zoom + new Vector2(Margin);
        row = way.Y * zoom;
        if (size.Y > most.Y) // whoever has scrolled down sees whole rows, too
            size.Y = most.Y + MathF.Ceiling((size.Y - most.Y - BelowNames) / row) * row + BelowNames;
        Window.Height = tallest - most.Y + Math.Clamp(size.Y, Lowest, most.Y);
        // It lies in the middle of the window.
        Land.Size = Vector2.Max(size, ScrollRect.Viewport.Size);
        way *= zoom;
        var corner = near * way - new Vector2(Margin / 2) - (Land.Size - size) / 2;
        for (int i = 0; i < spots.Count; i++)
            spots[i] = spots[i] with { At = spots[i].At * way - corner };
        for (int i = 0; i < ways.Count; i++)
            ways[i] = (ways[i].From * way - corner + card * zoom / 2, ways[i].To * way - corner + card * zoom / 2);
    }

    /// <summary>What lies under the houses moves with them. At home it is painted for them, around the yard.</summary>
    void LayGround(MapInfo map)
    {
        bool isHome = mapID == Home;
        Ground.Sprite = RegionLook.GetCountry(map, isWide: spots.Exists(spot => spot.At.X < spots[0].At.X - Slopes));
        var middle = isHome ? spots[0].At + card / 2 : Land.Size / 2;
        var size = Stage.Reference * (isHome ? 1 : Math.Max(1, Math.Max(Land.Width / Stage.Reference.X, Land.Height / Stage.Reference.Y)));
        var corner = middle - (isHome ? yard : size / 2);
        if (!isHome) // the feet of the mountains are seen in the lowest window, too
            corner.Y = Math.Max(corner.Y, -Peaks);
        Ground.Rect.Size = size;
        Ground.Rect.Position = new(corner.X, -corner.Y);
    }
}
