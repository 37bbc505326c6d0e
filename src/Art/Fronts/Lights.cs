namespace Songfeng.Art.Fronts;

/// <summary>What shines at night: windows, open doors and lanterns tell it while they are painted.</summary>
static class Lights
{
    [ThreadStatic]
    static List<(SKRect Place, SKColor Colour, bool Round)>? found;

    [ThreadStatic]
    static List<SKRect>? rooms;

    /// <summary>What hangs before a part of them, and how many lights and rooms were painted before it.</summary>
    [ThreadStatic]
    static List<(SKRect Place, int Lights, int Rooms)>? covers;

    /// <summary>What night has made of all colours, and what lay before them in the air.</summary>
    [ThreadStatic]
    static (SKColor Shade, SKColor Haze) night;

    static readonly (SKColor Shade, SKColor Haze) clear = (Hex("#68729E"), SKColors.Transparent);

    /// <summary>How the lamp of a room shows a colour: so much of its red, green and blue, and so much that is its own.</summary>
    static readonly (float Share, float Own)[] lamp = [(1.4f, .17f), (1.1f, .08f), (.8f, 0)];

    /// <summary>Lets everything shine in a night that has darkened what is painted already.</summary>
    public static void In(SKColor shade, SKColor haze, Action shine)
    {
        night = (shade, haze);
        shine();
        night = default;
    }

    /// <summary>Takes the night off what lies behind an open door, and puts lamplight on it.</summary>
    static SKColorFilter Lamplight()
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

    /// <summary>Large animals in the picture that was looked through last: no lantern is hung before them.</summary>
    [field: ThreadStatic]
    public static List<SKRect>? Animals { get; private set; }

    /// <summary>Lanterns hang over the backs of cats and chickens.</summary>
    const float Low = 62;

    public static void Keep(SKCanvas c, SKRect animal)
    {
        if (found is not null && animal.Height > Low)
            Animals!.Add(c.TotalMatrix.MapRect(animal));
    }

    public static void Add(SKCanvas c, float left, float top, float right, float bottom, string colour = "#A8742E", bool round = false) =>
        found?.Add((c.TotalMatrix.MapRect(new(left, top, right, bottom)), Hex(colour), round));

    /// <summary>An open door with something behind it.</summary>
    public static void AddRoom(SKCanvas c, float left, float top, float right, float bottom) =>
        rooms?.Add(c.TotalMatrix.MapRect(new(left, top, right, bottom)));

    /// <summary>A sign hangs before part of what shines.</summary>
    public static void Cover(SKCanvas c, float left, float top, float right, float bottom) =>
        covers?.Add((c.TotalMatrix.MapRect(new(left, top, right, bottom)), found!.Count, rooms!.Count));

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
        Animals = [];
        rooms = [];
        covers = [];
        using (var nothing = new SKNoDrawCanvas((int)width, (int)height))
            paint(nothing);
        var lights = found;
        var open = rooms;
        var signs = covers;
        found = null;
        rooms = null;
        covers = null;
        using (var warm = Lamplight())
        using (var lit = SKImageFilter.CreateColorFilter(warm))
            foreach (var (i, room) in open.Index())
            {
                c.Save();
                c.ClipRect(room);
                foreach (var sign in signs.Where(sign => sign.Rooms > i))
                    c.ClipRect(sign.Place, SKClipOperation.Difference);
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
        foreach (var (i, (place, colour, round)) in lights.Index())
        {
            glow.Color = colour;
            c.Save();
            foreach (var sign in signs.Where(sign => sign.Lights > i))
                c.ClipRect(sign.Place, SKClipOperation.Difference);
            c.DrawRoundRect(place, round ? place.Width / 2 : 3, round ? place.Width / 2 : 3, glow);
            c.Restore();
        }
    }
}
