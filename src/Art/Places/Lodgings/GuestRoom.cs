using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places.Lodgings;

/// <summary>What people sleep on, along the wall.</summary>
delegate void Berth(SKCanvas c);

/// <summary>What one sees through a window.</summary>
delegate void Outlook(SKCanvas c, SKRect window, Season season);

/// <summary>What a guest gets for his money, in the colours in which people build there.</summary>
/// <param name="Words">Whoever lets the room has written them on the wall.</param>
/// <param name="Own">What no other place has.</param>
/// <param name="OnTable">Without anything there is no table.</param>
sealed record GuestRoom(string Words, Berth Bed, Outlook View, Action<SKCanvas>? Own = null, params string[] OnTable)
{
    const float WindowLeft = 760, WindowRight = 986, Beside = 612;

    /// <summary>Above all heads.</summary>
    public static readonly SKPoint Lamp = new(731, 110);

    static readonly SKColor plaster = Hex("#EADCC0");

    public void Paint(SKCanvas c)
    {
        var wall = Mix(c.Told.Manner.Wall ?? plaster, plaster, .45f);
        Shell(c, wall, WindowLeft, WindowRight, View);
        c.Tell(c.Told with { HasSnowed = false }, () => Furnish(c)); // it lies outside
    }

    void Furnish(SKCanvas c)
    {
        At(c, 0, Floor, 1, () => HighWater.Mark(c, -10, Width + 10, 88, .45f));
        Scroll(c, Beside, 64, Words, 32);
        Bed(c);
        if (OnTable.Length > 0)
        {
            Table(c, WindowLeft + 4, WindowRight - 4, 274, high: 68);
            Lay(c, 873 - (OnTable.Length - 1) * 31, 276, 54, 62, OnTable);
        }
        Own?.Invoke(c);
        Hang(c, Lamp.X, 0, 62, "lantern");
    }
}
