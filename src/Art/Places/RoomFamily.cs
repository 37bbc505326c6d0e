using Songfeng.Art.Scenery;

namespace Songfeng.Art.Places;

/// <summary>
/// Rooms, and behind their names what one sees through the window: the season, then the weather and the hour as on other
/// pictures, "room_kitchen_winter_snowing_night". Without them it is a day in spring. With "_cold" before them nobody is at work, and
/// no fire burns for nobody. Right behind the name may stand the place that builds so (<see cref="Manners"/>).
/// </summary>
sealed class RoomFamily : IPictureFamily
{
    const string Cold = "_cold";

    public IEnumerable<string> Names => Rooms.Pictures.Names.Append("room_kitchen_winter_snowing_night");

    public PictureInfo? Find(string name) => Manners.Read(name) is (var anywhere, not null) ? Rooms.Pictures.Find(Split(anywhere).Room) : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        (name, var manner) = Manners.Read(name);
        (string room, string? seen) = Split(name);
        canvas.Tell(canvas.Told with { Manner = manner!, Outside = seen, IsCold = name.Contains(Cold, StringComparison.Ordinal) },
            () => Rooms.Pictures.Paint(canvas, room, width, height));
        if (seen?.EndsWith("night", StringComparison.Ordinal) != true)
            return;
        // A few lamps are no noon.
        using var lamplight = new SKPaint { Color = Hex("#E6CFAE"), BlendMode = SKBlendMode.Multiply };
        canvas.DrawRect(0, 0, width, height, lamplight);
    }

    /// <summary>Where a room has no walls, snow lies up to its floor.</summary>
    public static bool IsWinter(SKCanvas c) => c.Told.Outside is { } outside && Season.In(outside.Split('_')[0]).IsWinter;

    /// <summary>What falls from the sky, and the hour: "rain_night"; empty on a fine day.</summary>
    public static string LightOver(SKCanvas c) => c.Told.Outside?.Split('_', 2) is [_, var light] ? light : "";

    /// <summary>The valley, behind the bars of a window.</summary>
    /// <param name="seed">No two rooms have the same tree before them.</param>
    public static void Valley(SKCanvas c, SKRect window, int seed) => LookOut(c, window, seed, season =>
    {
        Mountains.Mountain(c, window.Left - 20, window.Right + 20, window.Bottom - 16,
            P($"{window.Left + 40 + seed % 5 * 12},{window.Top - 14},80 {window.Left + 170},{window.Top + 8},92"), season.Near, season.Foot, .7f, seed, 1, .6f);
        float tree = seed % 2 == 0 ? window.Right - 40 : window.Left + 46;
        if (seed % 3 == 0)
            Trees.Bamboo(c, tree, window.Bottom + 4, .8f, 4, 3);
        else if (season.IsWinter)
            c.InSnow(() => season.Pine(c, tree, window.Bottom + 6, .72f, seed));
        else
            season.Tree(c, tree, window.Bottom + 4, .92f, seed);
    });

    /// <summary>Whatever else lies there, under the sky of the season and in the light of the hour.</summary>
    public static void LookOut(SKCanvas c, SKRect window, int seed, Action<Season> paint)
    {
        var season = Season.In(LookOut(c)[0]);
        c.Save();
        c.ClipRect(window);
        Land.Paper(c, window, season.Sky, Mix(season.Foot, season.Grass, .3f), .6f);
        paint(season);
        Fall(c, window, seed);
        c.Restore();
    }

    /// <summary>The sky, where a roof is missing.</summary>
    public static void Sky(SKCanvas c, string hole)
    {
        using var edge = Sp(hole, closed: true);
        c.Save();
        c.ClipPath(edge, SKClipOperation.Intersect, antialias: true);
        Land.Paper(c, edge.Bounds, Mix(Season.In(LookOut(c)[0]).Sky, Hex("#BCD0CF"), .7f), Hex("#D8E0D4"), .4f);
        Fall(c, edge.Bounds, 3);
        c.Restore();
        Outline(c, edge, 3.4f, InkC);
    }

    static string[] LookOut(SKCanvas c) => ((c.Told.Outside ?? Season.All[c.HasSnowed ? ^1 : 0].Name) + c.Told.Hour).Split('_', 2);

    /// <summary>The light of the hour on what is seen through a window, and what falls there.</summary>
    public static void Sky(SKCanvas c, SKRect window, int seed)
    {
        c.Save();
        c.ClipRect(window);
        Fall(c, window, seed);
        c.Restore();
    }

    /// <summary>The light of the hour, and what falls from the sky.</summary>
    static void Fall(SKCanvas c, SKRect window, int seed)
    {
        string[] seen = LookOut(c);
        if (seen is [_, var light])
            LitPictures.Shade(c, window.Top, window.Bottom, light);
        if (seen is [_, var sky] && sky.StartsWith("snowing", StringComparison.Ordinal))
            for (int i = 0; i < 34; i++)
                Spot(c, window.Left + window.Width * Hash(i * 3 + seed), window.Top + window.Height * Hash(i * 7 + 1), 1.6f + 1.6f * Hash(i), SKColors.White);
        else if (seen is [_, var wet] && wet.StartsWith("rain", StringComparison.Ordinal))
            for (int i = 0; i < 46; i++)
            {
                float x = window.Left + (window.Width + 20) * Hash(i * 3 + seed),
                    y = window.Top - 12 + window.Height * Hash(i * 7 + 1), fall = 16 + 16 * Hash(i);
                Line(c, [x, y, x - fall * .22f, y + fall], 2.2f, Hex("#F2F6F8").A(.75f), .5f, .2f, i);
            }
    }

    /// <summary>A season begins what is outside.</summary>
    static (string Room, string? Outside) Split(string name)
    {
        foreach (var season in Season.All)
            if (name.IndexOf("_" + season.Name, StringComparison.Ordinal) is > 0 and var end)
                return (name[..end].Replace(Cold, ""), name[(end + 1)..]);
        return (name.Replace(Cold, ""), null);
    }
}
