/*
 * Serves full-screen landscapes by name. Parse turns a name into the land's painter, a season and
 * perhaps a tint, and both Find and Paint rely on it, so they agree on which names exist. An hour
 * has no drawing of its own: it is a colour laid over the finished land.
 */
using SkiaSharp;
using static Songfeng.Art.Brush.Ink;

namespace Songfeng.Art.Scenery;

/// <summary>
/// Full-screen grounds: "scene_home_spring", and after the season the light of the hour: "scene_home_spring_night", _dawn, _dusk.
/// </summary>
public sealed class SceneFamily : IPictureFamily
{
    const float Width = 1920, Height = 1080;

    static readonly Dictionary<string, SKColor> lights = new() { ["dawn"] = Hex("#FBE3D3"), ["dusk"] = Hex("#F2C7A6"), ["night"] = Hex("#8796C0") };

    /// <summary>
    /// Just "home" is listed with its hours, the other lands with the plain season.
    /// </summary>
    public IEnumerable<string> Names =>
        from land in Lands.All.Keys
        from season in Season.All
        from light in (string[])["", .. lights.Keys.Select(l => "_" + l)]
        where light == "" || land == "home"
        select $"scene_{land}_{season.Name}{light}";

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, Opaque: true);

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        // A name that Find refuses would throw here.
        var (land, season, light) = Parse(name)!.Value;
        canvas.Scale(width / Width, height / Height);
        land(canvas, season);
        if (light is { } tint)
            canvas.DrawColor(tint, SKBlendMode.Multiply);
    }

    static (Action<SKCanvas, Season> Land, Season Season, SKColor? Light)? Parse(string name)
    {
        var words = name.Split('_');
        if (words.Length is not (3 or 4) || !Lands.All.TryGetValue(words[1], out var land)
            || Season.All.FirstOrDefault(s => s.Name == words[2]) is not { } season)
            return null;
        if (words.Length == 3)
            return (land, season, null);
        // An unknown hour makes the whole name unknown instead of falling back to plain daylight.
        return lights.TryGetValue(words[3], out var light) ? (land, season, light) : null;
    }
}
