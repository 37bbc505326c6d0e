namespace Songfeng.Art.Fronts;

/// <summary>What shines at night: windows, open doors and lanterns tell it while they are painted.</summary>
static class Lights
{
    static readonly (SKColor Shade, SKColor Haze) clear = (Hex("#68729E"), SKColors.Transparent);

    /// <summary>How the lamp of a room shows a colour: so much of its red, green and blue, and so much that is its own.</summary>
    static readonly (float Share, float Own)[] lamp = [(1.4f, .17f), (1.1f, .08f), (.8f, 0)];

    /// <summary>Takes the night off what lies behind an open door, and puts lamplight on it.</summary>
    static SKColorFilter Lamplight((SKColor Shade, SKColor Haze) night)
    {
        var (shade, haze) = night == default ? clear : night;
        float mist = haze.Alpha / 255f;
        float[] m = new float[20];
        m[18] = 1;
        Take(0, shade.Red, haze.Red);
        Take(1, shade.Green, haze.Green);
        Take(2, shade.Blue, haze.Blue);
        return SKColorFilter.CreateColorMatrix(m);

        void Take(int channel, byte dark, byte white)
        {
            var (share, own) = lamp[channel];
            m[channel * 6] = share * 255 / dark / (1 - mist);
            m[channel * 5 + 4] = own - share * white / 255 * mist / (1 - mist);
        }
    }

    /// <summary>Lanterns hang over the backs of cats and chickens.</summary>
    const float Low = 62, High = 92;

    public static void Keep(SKCanvas c, SKRect animal)
    {
        if (animal.Height > Low)
            (c as Survey)?.LargeAnimals.Add(c.TotalMatrix.MapRect(animal));
    }

    public static void Add(SKCanvas c, float left, float top, float right, float bottom, string colour = "#A8742E", bool round = false) =>
        (c as Survey)?.Lights.Add((c.TotalMatrix.MapRect(new(left, top, right, bottom)), Hex(colour), round));

    /// <summary>An open door with something behind it.</summary>
    public static void AddRoom(SKCanvas c, float left, float top, float right, float bottom) =>
        (c as Survey)?.Rooms.Add(c.TotalMatrix.MapRect(new(left, top, right, bottom)));

    /// <summary>A sign hangs before part of what shines.</summary>
    public static void Cover(SKCanvas c, float left, float top, float right, float bottom)
    {
        if (c is Survey survey)
            survey.Covers.Add((c.TotalMatrix.MapRect(new(left, top, right, bottom)), survey.Lights.Count, survey.Rooms.Count));
    }

    /// <summary>Nothing shines through what is painted there before it.</summary>
    public static void Hide(SKCanvas c, float left, float top, float right, float bottom)
    {
        if (c is not Survey survey)
            return;
        var before = c.TotalMatrix.MapRect(new(left, top, right, bottom));
        survey.Lights.RemoveAll(light => before.Contains(light.Place.MidX, light.Place.MidY));
        survey.Rooms.RemoveAll(room => before.Contains(room.MidX, room.MidY));
    }

    /// <summary>What is higher, a tree or a post, is seen all the same.</summary>
    static bool IsOnGround(SKRect thing) => thing.Height < High && thing.Bottom > FrontFamily.Above - 8;

    /// <param name="paint">Paints what lies in the dark already; this time only its lights are looked for.</param>
    /// <returns>What no lantern stands before: large animals and goods.</returns>
    public static IReadOnlyList<SKRect> Shine(SKCanvas c, float width, float height, Action<SKCanvas> paint)
    {
        using var survey = new Survey(width, height);
        survey.Tell(c.Told.On(c.TotalMatrix, SKMatrix.Identity), () => paint(survey));
        using (var warm = Lamplight(c.Told.Night))
        using (var lit = SKImageFilter.CreateColorFilter(warm))
            foreach (var (i, room) in survey.Rooms.Index())
            {
                c.Save();
                c.ClipRect(room);
                foreach (var sign in survey.Covers.Where(sign => sign.Rooms > i))
                    c.ClipRect(sign.Place, SKClipOperation.Difference);
                c.SaveLayer(new SKCanvasSaveLayerRec { Bounds = room, Backdrop = lit });
                c.Restore();
                c.Restore();
            }
        foreach (var room in survey.Rooms)
            Oval(c, room.MidX, room.MidY, room.Width * .9f + 6, room.Height * .7f + 6, Hex("#F2B35A").A(.16f), 9);
        foreach (var (place, _, _) in survey.Lights)
            Oval(c, place.MidX, place.MidY, place.Width * .9f + 6, place.Height * .7f + 6, Hex("#F2B35A").A(.22f), 9);
        // Paper glows, the bars before it stay dark.
        using var glow = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.ColorDodge, MaskFilter = Blur(1) };
        foreach (var (i, (place, colour, round)) in survey.Lights.Index())
        {
            glow.Color = colour;
            c.Save();
            foreach (var sign in survey.Covers.Where(sign => sign.Lights > i))
                c.ClipRect(sign.Place, SKClipOperation.Difference);
            c.DrawRoundRect(place, round ? place.Width / 2 : 3, round ? place.Width / 2 : 3, glow);
            c.Restore();
        }
        return [.. survey.LargeAnimals, .. survey.Loose.Where(static one => !one.IsAlive && IsOnGround(one.Box)).Select(static one => one.Box)];
    }
}
