using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Where one gets to from there: signposts, what lies behind them, and where people come from and go to.</summary>
partial class RegionScene
{
    /// <param name="Post">The middle of its signpost; those to the south are so far before the first row.</param>
    /// <param name="Arrow">Degrees against the clock from upwards.</param>
    /// <param name="Gate">Where people come from and go to: at the end of the last row, or from so far before the first.</param>
    /// <param name="Beyond">The foot of what lies behind a far signpost.</param>
    readonly record struct Way(Vector2 Post, float Arrow, float Gate, Vector2 Beyond = default);

    /// <summary>By direction, from the northwest to the southeast; opposite ones add up to 7.</summary>
    static readonly Way[] ways =
    [
        new(new(590, 240), 45, 610, new(560, 430)),
        new(new(960, 218), 0, 960, new(960, 380)),
        new(new(1330, 240), -45, 1310, new(1360, 430)),
        new(new(496, 344), 90, 400, new(440, 500)),
        new(new(1424, 344), -90, 1520, new(1480, 500)),
        new(new(500, 80), 135, 500),
        new(new(742, 84), 180, 742),
        new(new(968, 80), -135, 968),
    ];

    const int West = 3, SouthWest = 5, South = 6;

    const float Cord = 136, Knot = 6;

    const float PostRoom = 66, ArrowRoom = 24, FromSouth = 158;

    /// <summary>What the lists at both sides leave free.</summary>
    const float Left = 410, Right = 1510;

    ItemList Beyond = null!, Far = null!, Aside = null!, Near = null!;

    void ShowWays(string mapID)
    {
        // Next door something may be built, or come down.
        Beyond.Show(region.ExitInfoList.Where(static exit => exit.Direction < SouthWest && exit.IsActive(Map.MapFlags)), (cell, exit) =>
        {
            cell.Image.ChangeTo(RegionLook.GetNeighbor(mapID, region, exit));
            cell["Smoke"].Active = cell.Image.Sprite != "" && Map.StateOf(exit.LocationID, exit.RegionID) == PlaceState.Ablaze;
            cell["Smoke"].Node.Get<Blaze>()!.Seize(cell.Image.Sprite ?? "");
            cell.Rect.Position = ways[exit.Direction].Beyond * new Vector2(1, -1);
        });
        int wayOut = Map.GetDirectionOut(mapID, region);
        var exits = Enumerable.Range(0, ways.Length).Select(region.GetPassableExitInfo).OfType<ExitInfo>()
            .ToLookup(exit => exit.Direction < West ? Far : exit.Direction < SouthWest ? Aside : Near);
        foreach (var side in (ReadOnlySpan<ItemList>)[Far, Aside, Near])
            side.Show(exits[side], (cell, exit) => ShowWay(cell, exit, isWayOut: exit.Direction == wayOut));
    }

    void ShowWay(Part cell, ExitInfo exit, bool isWayOut)
    {
        string name = NameWay(exit);
        var way = ways[exit.Direction];
        bool east = way.Arrow < 0;
        var post = cell.Rect;
        float wide = name.Length * Letter + PostRoom;
        post.Position = new(Math.Clamp(way.Post.X, Left + wide / 2, Right - wide / 2), -way.Post.Y - (exit.Direction < SouthWest ? 0 : Floor.Foot));
        post.Size = new(wide, post.Height);
        var text = cell["Text"];
        text.Text = name;
        text.Rect.Fill(east ? 0 : Letter, 0, east ? Letter : 0, 0);
        var arrow = cell["Arrow"].Rect;
        (arrow.AnchorMin, arrow.AnchorMax) = (new(0, .5f), new(0, .5f));
        arrow.Position = new(east ? post.Width - ArrowRoom : ArrowRoom, 0);
        arrow.Rotation = ways[exit.Points ?? exit.Direction].Arrow;
        // Those of far ones reach up to the edge of the screen.
        if (exit.Direction < West)
            foreach (string side in (ReadOnlySpan<string>)["West", "East"])
            {
                var cord = cell[side].Rect;
                cord.Position = cord.Position with { Y = Cord + Floor.SceneTop };
                cord.Size = new(cord.Width, Cord + Knot + Floor.SceneTop);
            }
        cell["Lamp"].Active = isWayOut;
        cell.SetButtonOnClick(() => Walked?.Invoke(exit.Direction));
    }

    /// <summary>
    /// Another location by its name, unless one only gets to a corner of it.
    /// </summary>
    static string NameWay(ExitInfo exit)
    {
        if (exit.LocationID != Map.CurMapID && !Map.IsApart(exit.LocationID, exit.RegionID))
            return Map.GetMapInfo(exit.LocationID)?.GetName() ?? "";
        if (exit.LocationID != Map.CurMapID || Map.DungeonDoor is null || Map.IsRegionExplored(exit.LocationID, exit.RegionID))
            return Map.GetMapInfo(exit.LocationID)?.GetRegionName(exit.RegionID) ?? "";
        return Map.NameUnseen(exit.LocationID, exit.RegionID);
    }

    Crowd.Spot GateNear(Vector2 place, string mapID, string regionID)
    {
        var nearest = GateTo(South);
        float least = float.MaxValue;
        foreach (var exit in region.ExitInfoList)
        {
            var gate = GateTo(exit.Direction);
            float far = exit.LocationID == mapID && exit.RegionID == regionID ? 0 : Vector2.Distance(gate.Feet, place);
            if (far < least)
            {
                least = far;
                nearest = gate;
            }
        }
        return nearest;
    }

    Crowd.Spot GateTo(int direction)
    {
        float y = direction < SouthWest ? Floor.Top : Floor.Foot + FromSouth;
        return new(new(ways[direction].Gate, y), crowd.HeightAt(y));
    }
}
