namespace Songfeng.Art.Fronts;

/// <summary>What shines at night: windows, open doors and lanterns tell it while they are painted.</summary>
static class Lights
{
    [ThreadStatic]
    static List<(SKRect Place, SKColor Colour, bool Round)>? found;

    public static void Add(SKCanvas c, float left, float top, float right, float bottom, string colour = "#A8742E", bool round = false) =>
        found?.Add((c.TotalMatrix.MapRect(new(left, top, right, bottom)), Hex(colour), round));

    /// <summary>Nothing shines through what is painted there before it.</summary>
    public static void Hide(SKCanvas c, float left, float top, float right, float bottom)
    {
        var before = c.TotalMatrix.MapRect(new(left, top, right, bottom));
        found?.RemoveAll(light => before.Contains(light.Place.MidX, light.Place.MidY));
    }

    /// <param name="paint">Paints what lies in the dark already; this time only its lights are looked for.</param>
    public static void Shine(SKCanvas c, float width, float height, Action<SKCanvas> paint)
    {
        found = [];
        using (var nothing = new SKNoDrawCanvas((int)width, (int)height))
            paint(nothing);
        var lights = found;
        found = null;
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
