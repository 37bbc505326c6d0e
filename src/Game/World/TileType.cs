namespace Songfeng.Game.World;

/// <summary>What a cell of a maze is while it grows.</summary>
public enum TileType
{
    Entry = 0,
    Wall = 1,
    Road = 2,
    Room0 = 3,
    Room1 = 4,
    Room2 = 5,
}
