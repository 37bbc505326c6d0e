namespace Songfeng.Art.Fronts;

/// <summary>What shines at night: windows, open doors and lanterns tell it while they are painted.</summary>
static class Lights
{
    [ThreadStatic]
    static List<(SKRect Place, SKColor Colour, bool Round)>? found;

    [ThreadStatic]
    static List<SKRect>? rooms;

    /// <summary>What night has made of the things in a room, and how its lamp shows them.</summary>
    static readonly float[] lamplight = [3.5f, 0, 0, 0, .17f, 0, 2.5f, 0, 0, .08f, 0, 0, 1.3f, 0, 0, 0, 0, 0, 1, 0];

    public static void Add(SKCanvas c, float left, float top, float right, float bottom, string colour = "#A8742E", bool round = false) =>
        found?.Add((c.TotalMatrix.MapRect(new(left, top, right, bottom)), Hex(colour), round));

    /// <summary>An open door with something behind it.</summary>
    public static void AddRoom(SKCanvas c, float left, float top, float right, float bottom) =>
        rooms?.Add(c.TotalMatrix.MapRect(new(left, top, right, bottom)));

    /// <summary>Nothing shines through what is painted there before it.</summary>
    public static void Hide(SKCanvas c, float left, float top, float right, float bottom)
    {
        var before = c.TotalMatrix.MapRect(new(left, top, right, bottom));
        found?.RemoveAll(light => before.Contains(light.Place.MidX, light.Place.MidY));
        rooms?.RemoveAll(room => before.Contains(room.MidX, room.MidY));
    }

    /// <param name="paint">Paints what lies in the dark already; this time only its lights are looked for.</param>
    public static void Shine(SKCanvas c, float width, float height, Action<SKCanvas> paint)
    {
        found = [];
        rooms = [];
        using (var nothing = new SKNoDrawCanvas((int)width, (int)height))
            paint(nothing);
        var (lights, open) = (found, rooms);
        found = null;
        rooms = null;
        using (var warm = SKColorFilter.CreateColorMatrix(lamplight))
        using (var lit = SKImageFilter.CreateColorFilter(warm))
            foreach (var room in open)
            {
                c.Save();
                c.ClipRect(room);
                c.SaveLayer(new SKCanvasSaveLayerRec { Bounds = room, Backdrop = lit });
                c.Restore();
                c.Restore();
            }
        foreach (var room in open)
            Oval(c, room.MidX, room.MidY, room.Width * .9f + 6, room.Height * .7f + 6, Hex("#F2B35A").A(.16f), 9);
        foreach (var (place, _, _) in lights)
            Oval(c, place.MidX, place.MidY, place.Width * .9f + 6, place.Height * .7f + 6, Hex("#F2B35A").A(.22f), 9);
        // Paper glows, the bars before it stay dark.
        using var glow = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.ColorDodge, MaskFilter = Blur(1) };
        foreach (var (place, colour, round) in lights)
        {
            glow.Color = colour;
            c.DrawRoundRect(place, round ? place.Width / 2 : 3, round ? place.Width / 2 : 3, glow);
        }
    }
}
