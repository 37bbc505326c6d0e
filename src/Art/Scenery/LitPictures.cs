using Songfeng.Art.Fronts;

namespace Songfeng.Art.Scenery;

/// <summary>
/// Pictures as they look on a fine day, and with "_dawn", "_dusk" or "_night" after their names in that light. Before it may stand
/// "_rain" or "_snowing", and before that "_snowed", "_muddy", "_sooty", "_turned" when leaves have, or the season in which something blossoms
/// there, "_blossom-spring".
/// "_dark" is a night in which nobody has lit a lamp, and "_lamplit" one that is only seen through the windows of a room.
/// Then comes "_crowded" where many people stand before it, and at the very end may stand how the wind blows (<see cref="Wind"/>),
/// or what isn't there (<see cref="LooseThings"/>). Right behind the name may stand the place that builds so (<see cref="Manners"/>).
/// </summary>
/// <param name="stars">Nobody sees them in the rain.</param>
/// <param name="clouds">What hides the sky then.</param>
/// <param name="puddles">What the rain leaves on the ground.</param>
/// <param name="hasLamps">Which of them can be dark.</param>
/// <param name="known">Those among the names that are there as each town would have them.</param>
/// <param name="blossoms">When something blossoms in a picture; null if nothing does.</param>
/// <param name="soil">What people have to wash off, by the ending that tells of it, in the box of the picture.</param>
public sealed class LitPictures(PictureTable byDay, Action<SKCanvas, string>? shineAtNight = null, Dictionary<string, Action<SKCanvas>>? soil = null,
    Action<SKCanvas, string>? stars = null, Action<SKCanvas, string>? clouds = null, Action<SKCanvas, string>? puddles = null,
    Func<string, bool>? hasLamps = null, Func<string, string?>? blossoms = null, string[]? known = null) : IPictureFamily
{
    const string Crowded = "_crowded", Snowed = "_snowed", Muddy = "_muddy", Sooty = "_sooty", Turned = "_turned", Blossom = "_blossom-",
        Dusk = "_dusk", Night = "_night", Dark = "_dark", Lamplit = "_lamplit";

    /// <summary>In units of a picture.</summary>
    const float SnowDepth = 5;

    /// <summary>So far below its upper edge are the rooms of houses.</summary>
    const float DoorsAt = .75f;

    static readonly string[] falling = ["_rain", "_snowing"];

    static readonly SKColor haze = Hex("#C3CCD4").A(.24f), flurry = Hex("#F4F7FA").A(.34f);

    static readonly Dictionary<string, (SKColor Above, SKColor Below)> lights = new()
    {
        ["dawn"] = (Hex("#FBE3D3"), Hex("#EFE7E6")),
        ["dusk"] = (Hex("#C9B3D2"), Hex("#F3CFA6")),
        ["night"] = (Hex("#5C6CA6"), Hex("#6C749C")),
        ["lamplit"] = (Hex("#C9B3D2"), Hex("#F3CFA6")),
        ["rain"] = (Hex("#BAC4CC"), Hex("#DDE0DA")),
        ["rain_dawn"] = (Hex("#B4B9C6"), Hex("#D6D5D4")),
        ["rain_dusk"] = (Hex("#8285B6"), Hex("#CBA7AC")),
        ["rain_night"] = (Hex("#4C5986"), Hex("#5E6688")),
        ["snowing"] = (Hex("#C8D2DC"), Hex("#F3F5F7")),
        ["snowing_dawn"] = (Hex("#C8CAD6"), Hex("#EEECEE")),
        ["snowing_dusk"] = (Hex("#9698B8"), Hex("#CCC4C4")),
        ["snowing_night"] = (Hex("#5A689A"), Hex("#7983A8")),
    };

    public IEnumerable<string> Names => byDay.Names.Concat(lights.Keys.Select(light => $"{byDay.Names.First()}_{light}"))
        .Concat(byDay.Names.Where(name => blossoms?.Invoke(name) is not null).Select(name => name + Blossom + blossoms!(name)))
        .Concat((known ?? []).SelectMany(static picture => Manners.All.Keys.Select(place => $"{picture}{Manners.Place}{place}")));

    public PictureInfo? Find(string name)
    {
        if (Manners.Read(name) is not (var anywhere, not null))
            return null;
        name = anywhere;
        name = Wind.Split(LooseThings.Split(name).Picture).Picture.Replace(Crowded, "");
        var (picture, outside, _) = Split(name);
        bool isMissing = name.EndsWith(Dark, StringComparison.Ordinal) && hasLamps?.Invoke(picture) != true
            || IsBlossom(outside) && outside![Blossom.Length..] != blossoms?.Invoke(picture);
        return isMissing ? null : byDay.Find(picture);
    }

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        if (Manners.Read(name) is var (anywhere, manner) && anywhere != name)
        {
            canvas.Tell(canvas.Told with { Manner = manner! }, () => Paint(canvas, anywhere, width, height));
            return;
        }
        if (LooseThings.Split(name) is (var whole, { Length: > 0 } missing))
        {
            LooseThings.LeaveOut(missing, canvas, width / Find(whole)!.Value.Width, () => Paint(canvas, whole, width, height));
            return;
        }
        if (Wind.Split(name) is (var still, > 0 and var gust))
        {
            canvas.Tell(canvas.Told with { Gust = gust }, () => Paint(canvas, still, width, height));
            return;
        }
        if (name.EndsWith(Crowded, StringComparison.Ordinal))
        {
            canvas.Tell(canvas.Told with { IsCrowded = true }, () => Paint(canvas, name[..^Crowded.Length], width, height));
            return;
        }
        var (picture, outside, light) = Split(name);
        var size = byDay.Find(picture)!.Value;
        canvas.Save();
        switch (outside)
        {
            case Snowed when !size.Opaque:
                Rime.Paint(canvas, width, height, SnowDepth * width / size.Width, c => c.InSnow(() => PaintByDay(c)));
                break;
            case Snowed: canvas.InSnow(() => PaintByDay(canvas)); break;
            case Turned: canvas.InAutumn(() => PaintByDay(canvas)); break;
            case Blossom + "autumn": canvas.InAutumn(() => canvas.InBlossom(() => PaintByDay(canvas))); break;
            case not null when IsBlossom(outside): canvas.InBlossom(() => PaintByDay(canvas)); break;
            default: PaintByDay(canvas); break;
        }
        canvas.Restore();
        if (outside is not null && soil?.GetValueOrDefault(outside) is { } dirt)
        {
            canvas.Save();
            canvas.Scale(width / size.Width, height / size.Height);
            dirt(canvas);
            canvas.Restore();
        }
        if (light is not { } tint)
            return;
        bool isClear = !falling.Any(name.Contains), isNight = name.EndsWith(Night, StringComparison.Ordinal);
        bool snows = name.Contains("_snowing");
        var air = isClear ? SKColors.Transparent : snows ? flurry : haze;
        canvas.Save();
        canvas.Scale(width / size.Width, height / size.Height);
        if (!isClear)
        {
            // The warmth of the paper goes.
            canvas.DrawColor(air, SKBlendMode.SrcATop);
            clouds?.Invoke(canvas, picture);
            if (!snows)
                puddles?.Invoke(canvas, picture);
        }
        canvas.Restore();
        // Snow on the ground throws the moonlight back, also where no lamp burns.
        bool isWhite = (isNight || name.EndsWith(Dark, StringComparison.Ordinal))
            && (outside == Snowed || picture.EndsWith("_winter", StringComparison.Ordinal));
        if (isWhite)
        {
            tint.Below = Mix(tint.Below, SKColors.White, .3f);
            // On a clear night the sky is black over it, so that one sees the roofs.
            if (isClear && (!size.Opaque || picture.EndsWith("_winter", StringComparison.Ordinal)))
                tint.Above = size.Opaque ? Mix(tint.Above, SKColors.Black, .45f) : Mix(tint.Above, SKColors.White, .3f);
        }
        else if (name.EndsWith(Dusk, StringComparison.Ordinal) && picture.EndsWith("_winter", StringComparison.Ordinal))
            tint.Below = Mix(tint.Below, Hex("#DCD6EA"), .75f); // in the colours of sand it wouldn't be snow
        Shade(canvas, 0, height, tint);
        if (!isNight)
            return;
        canvas.Scale(width / size.Width, height / size.Height);
        if (isClear)
            stars?.Invoke(canvas, picture);
        canvas.Tell(canvas.Told with { Night = (Mix(tint.Above, tint.Below, DoorsAt), air) }, () => shineAtNight?.Invoke(canvas, picture));

        void PaintByDay(SKCanvas c) => c.Tell(c.Told with
        {
            IsWet = falling.Any(name.Contains),
            Hour = name.EndsWith(Lamplit, StringComparison.Ordinal) ? Night : name.EndsWith(Dusk, StringComparison.Ordinal) ? Dusk : null,
        }, () => byDay.Paint(c, picture, width, height));
    }

    /// <summary>What the canvas is clipped to lies in this light, as in "snowing_dusk".</summary>
    public static void Shade(SKCanvas canvas, float top, float foot, string light)
    {
        if (lights.TryGetValue(light, out var tint))
            Shade(canvas, top, foot, tint);
    }

    static void Shade(SKCanvas canvas, float top, float foot, (SKColor Above, SKColor Below) tint)
    {
        using var shade = Gradient(0, top, 0, foot, tint.Above, tint.Below);
        using var paint = new SKPaint { Shader = shade, BlendMode = SKBlendMode.Modulate };
        canvas.DrawPaint(paint);
    }

    static bool IsBlossom(string? outside) => outside?.StartsWith(Blossom, StringComparison.Ordinal) == true;

    static (string Picture, string? Outside, (SKColor Above, SKColor Below)? Light) Split(string name)
    {
        if (name.EndsWith(Dark, StringComparison.Ordinal))
            name = name[..^Dark.Length] + Night;
        // The sky and the hour, or one of them.
        int last = name.LastIndexOf('_'), before = last > 0 ? name.LastIndexOf('_', last - 1) : last;
        int start = lights.ContainsKey(name[(before + 1)..]) ? before : last;
        bool isLit = lights.TryGetValue(name[(start + 1)..], out var light);
        string picture = isLit ? name[..start] : name;
        string ending = picture[Math.Max(0, picture.LastIndexOf('_'))..];
        string? outside = ending is Snowed or Muddy or Sooty or Turned || IsBlossom(ending) ? ending : null;
        return (picture[..^(outside?.Length ?? 0)], outside, isLit ? light : null);
    }
}
