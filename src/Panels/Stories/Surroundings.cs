using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What is around people in the picture of a story: the ground, what stands there, what falls from the sky, and the light of the hour.</summary>
sealed class Surroundings(Image ground, Image house, FallingWeather falling)
{
    Seen? seen;
    StorySetting setting = StorySetting.Plain;

    /// <summary>The ground as places have it, with what stands nearest there.</summary>
    string land = "";

    /// <summary>So much farther away than usual is everything.</summary>
    float distance;

    /// <summary>That of the story itself; null where it happens in a place.</summary>
    public string? Picture { get; private set; }

    public void Show(string? picture, Seen? seen, StorySetting setting)
    {
        Picture = picture;
        this.seen = seen;
        this.setting = setting;
        var region = Map.GetCurRegionInfo();
        land = picture ?? seen?.Ground ?? (region is null ? "" : RegionLook.GetGround(Map.CurMapID, region));
        ground.Node.Get<Festivity>()!.IsTold = true;
        house.ChangeTo(picture is not null ? "" : seen?.House ?? (region is null ? "" : RegionLook.GetFront(Map.CurMapID, region.ID)));
        ground.ChangeTo(Floor.IsOnDeck ? RegionLook.AtLanding(land) : RegionLook.Clear(land));
        falling.Weather = picture is null ? seen?.Sky ?? RegionLook.SkyOver(region) : default;
    }

    /// <summary>What stands there goes with the people.</summary>
    public void StepBack(float way)
    {
        house.Rect.Position += new Vector2(0, way - distance);
        distance = way;
    }

    public StoryGround Floor => StoryGround.Find(Picture is not null, house, distance);

    /// <summary>What is told can be anywhere in the picture.</summary>
    public bool IsView => Picture is not null || Floor.IsOnDeck || seen?.IsView == true;

    /// <summary>The ground is the same from one side to the other, without water.</summary>
    public bool IsFlat => seen?.Room is not null || land.StartsWith("scene_street", StringComparison.Ordinal)
        || land.StartsWith("scene_town", StringComparison.Ordinal);

    /// <summary>A picture of what stands so near that one looks past it; null where nothing does.</summary>
    public string? Near => Picture is null ? RegionLook.NearOn(land) : null;

    /// <summary>What one of them minds; under a roof, at a feast and where nobody is to light a lamp, nothing.</summary>
    public string? Sky => Picture is not null || seen is { Room: not null } or { IsUnlit: true } ? null
        : falling.Weather switch
        {
            Weather.Rainy => "rain",
            Weather.Snow => "snow",
            _ => ground.Sprite?.EndsWith(RegionLook.Night, StringComparison.Ordinal) == true ? "night" : null,
        };

    /// <summary>What falls on people.</summary>
    public SKColor Light => setting.Light > 0 ? new SKColor(setting.Light)
        : Lamplight.Before(house.Sprite, seen?.Tint ?? RegionLook.TintOf(RegionLook.LightIn(Map.GetCurRegionInfo())));

    /// <summary>Boxes of what can be read there.</summary>
    /// <param name="size">Of the picture, in whose middle the ground lies.</param>
    public IEnumerable<SKRect> FindWriting(Vector2 size) => seen?.Room is not null || Picture is not null
        ? StoryCamera.FindWriting(ground, (size - ground.Rect.Size) / 2)
        : StoryCamera.FindWriting(house, new(house.Rect.Position.X, -house.Rect.Position.Y));
}
