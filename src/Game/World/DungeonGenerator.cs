using Cell = (int X, int Y);

namespace Songfeng.Game.World;

/// <summary>
/// Grows a maze on a grid. Its places lie where both coordinates are odd; what lies between two of them is a wall, or open.
/// Whatever isn't open is a wall.
/// </summary>
public sealed class DungeonGenerator
{
    /// <summary>The ways of a maze by their direction.</summary>
    static readonly (int Direction, int X, int Y)[] all = [(1, 0, 1), (3, -1, 0), (4, 1, 0), (6, 0, -1)];

    readonly MapInfo map;
    readonly OrderedDictionary<Cell, TileType> tiles = [];

    /// <summary>Each room and each corridor is an area until the walls between them open.</summary>
    readonly Dictionary<Cell, int> areas = [];
    int currentRegion;

    /// <summary>Where the maze is entered.</summary>
    public Cell Entry { get; private set; }

    /// <summary>How far one place lies from the next.</summary>
    int Step => map.DungeonDoubleSize ? 1 : 2;

    public DungeonGenerator(MapInfo map)
    {
        this.map = map;
        var places = new List<Cell>();
        for (int x = 0; x < map.DungeonWidth; x++)
            for (int y = 0; y < map.DungeonHeight; y++)
                places.Add((2 * x + 1, 2 * y + 1));
        AddRooms([.. places]);
        FillMaze(places);
        ConnectRegions(places);
        AddEntry(places);
        RemoveDeadEnds();
    }

    /// <summary>What can be stood in, without the entry.</summary>
    public IEnumerable<(Cell Cell, TileType Kind)> Places =>
        tiles.Where(tile => tile.Value != TileType.Entry && (map.DungeonDoubleSize || IsPlace(tile.Key))).Select(static tile => (tile.Key, tile.Value));

    /// <summary>From a place or the entry to its neighbours.</summary>
    public IEnumerable<(int Direction, Cell To)> WaysFrom(Cell cell) =>
        all.Where(way => tiles.ContainsKey(Go(cell, way))).Select(way => (way.Direction, Go(cell, way, Step)));

    static bool IsPlace(Cell cell) => cell.X % 2 != 0 && cell.Y % 2 != 0;

    static Cell Go(Cell from, (int Direction, int X, int Y) way, int steps = 1) => (from.X + way.X * steps, from.Y + way.Y * steps);

    void AddRooms(List<Cell> free)
    {
        foreach (var (kind, amount) in map.DungeonRoomAmountMap.OrderBy(static room => room.Key))
            for (int i = 0; i < amount && free.Count > 0; i++)
            {
                var cell = free.GetRandomValue();
                free.Remove(cell);
                currentRegion++;
                Carve(cell, kind);
            }
    }

    void FillMaze(List<Cell> places)
    {
        foreach (var cell in places)
            if (!tiles.ContainsKey(cell))
                GrowMaze(cell, places);
    }

    /// <summary>A corridor that winds on until it is stuck, and branches off where it last could.</summary>
    void GrowMaze(Cell start, List<Cell> places)
    {
        currentRegion++;
        Carve(start, TileType.Road);
        var open = new Stack<Cell>([start]);
        var last = default((int Direction, int X, int Y));
        while (open.TryPeek(out var cell))
        {
            var free = all.Where(way => Go(cell, way, 2) is var next && places.Contains(next) && !tiles.ContainsKey(next)).ToList();
            if (free.Count == 0)
            {
                open.Pop();
                last = default;
                continue;
            }
            if (!free.Contains(last) || GameRandom.Range(0, 100) <= map.DungeonWinding)
                last = free.GetRandomValue();
            Carve(Go(cell, last), TileType.Road);
            Carve(Go(cell, last, 2), TileType.Road);
            open.Push(Go(cell, last, 2));
        }
    }

    void Carve(Cell cell, TileType kind)
    {
        tiles[cell] = kind;
        areas[cell] = currentRegion;
    }

    /// <summary>Walls open until everything hangs together, and by chance one that needn't, so that one can walk in circles.</summary>
    void ConnectRegions(List<Cell> places)
    {
        int[] joined = [.. Enumerable.Range(0, currentRegion + 1)];
        var walls = places.SelectMany(cell => all[..2].Select(way => (Wall: Go(cell, way), One: cell, Other: Go(cell, way, 2))))
            .Where(wall => areas.TryGetValue(wall.Other, out int other) && other != areas[wall.One]).ToList();
        walls.RandomSort();
        foreach (var (wall, one, other) in walls)
        {
            int to = joined[areas[one]];
            int from = joined[areas[other]];
            if (to == from && GameRandom.Range(0, 100) >= map.DungeonExtraConnector)
                continue;
            tiles[wall] = TileType.Road;
            for (int area = 0; area < joined.Length; area++)
                if (joined[area] == from)
                    joined[area] = to;
        }
    }

    /// <summary>From any place straight on until the maze is at its end, and out.</summary>
    void AddEntry(List<Cell> places)
    {
        var cell = places.GetRandomValue();
        var way = all.GetRandomValue();
        while (places.Contains(Go(cell, way, 2)))
            cell = Go(cell, way, 2);
        tiles[Go(cell, way)] = TileType.Entry;
        Entry = Go(cell, way, Step);
    }

    /// <summary>No corridor leads nowhere.</summary>
    void RemoveDeadEnds()
    {
        while (tiles.Where(tile => tile.Value == TileType.Road && all.Count(way => tiles.ContainsKey(Go(tile.Key, way))) <= 1)
            .Select(static tile => tile.Key).ToList() is { Count: > 0 } ends)
            foreach (var end in ends)
                tiles.Remove(end);
    }
}
