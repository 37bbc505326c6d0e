using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What is around people in the picture of a story: the ground, what stands there, what falls from the sky, and the light of the hour.</summary>
sealed class Surroundings(Image ground, Image house, FallingWeather falling)
{
    Seen? seen;
    StorySetting setting = StorySetting.Plain;

    /// <summary>The ground as places have it, with what stands nearest there, and what stands on it.</summary>
    string land = "", front = "";

    /// <summary>So much farther away than usual is everything.</summary>
    float distance;

    /// <summary>What has been left out of these pictures so far: nothing comes back between two lines, or behind an answer.</summary>
    readonly Dictionary<string, HashSet<SKRect>> missing = [];

    /// <summary>That of the story itself; null where it happens in a place.</summary>
    public string? Picture { get; private set; }

    public void Show(string? picture, Seen? seen, StorySetting setting)
    {
        Picture = picture;
        this.seen = seen;
        this.setting = setting;
        var region = Map.GetCurRegionInfo();
        var before = (land, front);
        land = picture ?? seen?.Ground ?? (region is null ? "" : RegionLook.GetGround(Map.CurMapID, region));
        front = picture is not null ? "" : seen?.House ?? (region is null ? "" : RegionLook.GetFront(Map.CurMapID, region.ID));
        if ((land, front) != before)
            missing.Clear();
        ground.Node.Get<Festivity>()!.IsTold = true;
        falling.Weather = picture is null ? seen?.Sky ?? RegionLook.SkyOver(region)
            : picture.EndsWith(RegionLook.Wet, StringComparison.Ordinal) ? Time.Weather
            : default;
    }

    /// <summary>What stands there goes with the people.</summary>
    public void StepBack(float way)
    {
        if (way == distance)
            return;
        missing.Clear();
        house.Rect.Position += new Vector2(0, way - distance);
        distance = way;
    }

    public StoryGround Floor => StoryGround.Find(Picture is not null, front, house.Rect, distance);

    /// <summary>What is told can be anywhere in the picture.</summary>
    public bool IsView => Picture is not null || Floor.IsOnDeck || seen?.IsView == true;

    /// <summary>The ground is the same from one side to the other, without water.</summary>
    public bool IsFlat => seen?.Room is not null || land.StartsWith("scene_street", StringComparison.Ordinal)
        || land.StartsWith("scene_town", StringComparison.Ordinal);

    /// <summary>A picture of what stands so near that one looks past it; null where nothing does.</summary>
    public string? Near => Picture is null ? RegionLook.NearOn(Floor.IsOnDeck ? Ground : land) : null;

    /// <summary>What one of them minds; under a roof, at a feast and where nobody is to light a lamp, nothing.</summary>
    public string? Sky => Picture is not null || seen is { Room: not null } or { IsUnlit: true } ? null
        : falling.Weather switch
        {
            Weather.Rainy => "rain",
            Weather.Snow => "snow",
            _ => land.EndsWith(RegionLook.Night, StringComparison.Ordinal) ? "night" : null,
        };

    /// <summary>What falls on people.</summary>
    public SKColor Light => setting.Light > 0 ? new SKColor(setting.Light)
        : Lamplight.Before(front, seen?.Tint ?? RegionLook.TintOf(RegionLook.LightIn(Map.GetCurRegionInfo())));

    /// <summary>Boxes of what can be read there.</summary>
    /// <param name="size">Of the picture, in whose middle the ground lies.</param>
    public IEnumerable<SKRect> FindWriting(Vector2 size) =>
        Behind is { Length: > 0 } name ? Pictures.FindWriting(Loose.Bare(name)).Select(box => Place(box, size)) : [];

    /// <summary>Boxes of painted animals and people: half of one is worse than none.</summary>
    public IEnumerable<SKRect> FindLiving(Vector2 size) => (Picture is not null ? Pictures.FindAnimals(Picture).Select(static one => one.Box)
        : Behind is { Length: > 0 } name ? Pictures.FindLoose(Loose.Bare(name)).Where(static thing => thing.IsAlive).Select(static thing => thing.Box)
        : []).Select(box => Place(box, size));

    /// <summary>What is nearest behind people: a house, or the ground where none stands.</summary>
    bool IsGround => front.Length == 0;

    string Ground => Floor.IsOnDeck ? RegionLook.OnWater(land) : RegionLook.Clear(land);

    string Behind => IsGround ? Ground : front;

    /// <summary>Where this part of what is nearest behind people is in the picture of the story.</summary>
    SKRect Place(SKRect box, Vector2 size) => Place(Behind, (IsGround ? ground : house).Rect, box, size);

    SKRect Place(string picture, RectNode rect, SKRect box, Vector2 size)
    {
        var corner = rect == ground.Rect ? (size - rect.Size) / 2 : new(rect.Position.X, -rect.Position.Y);
        return Loose.Place(box, SKRect.Create(corner.X, corner.Y, rect.Width, rect.Height), Pictures.Find(picture)?.Width ?? rect.Width);
    }

    /// <summary>
    /// All that is there, but for what would seem to grow out of somebody. Behind a house the land is far away, unless it belongs to this place.
    /// </summary>
    /// <param name="onlooker">Where the head is of whoever looks on from the front; null if nobody does.</param>
    public void Paint(Tableau people, SKRect? onlooker, Vector2 size)
    {
        ground.ChangeTo(IsGround || seen?.HasOwnGround == true ? Clear(Ground, ground.Rect) : Ground);
        house.ChangeTo(Clear(front, house.Rect));

        string Clear(string picture, RectNode rect)
        {
            if (Picture is not null || picture.Length == 0)
                return picture;
            if (!missing.TryGetValue(picture, out var gone))
                missing[picture] = gone = [];
            gone.UnionWith(Loose.Find(picture, (thing, isAlive) => Place(picture, rect, thing, size) is var place
                && (people.Spoil(place, isAlive) || onlooker?.IntersectsWith(place) == true)));
            return Pictures.Without(picture, gone);
        }
    }
}
