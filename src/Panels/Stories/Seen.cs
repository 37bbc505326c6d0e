using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// What an author wants to be seen beside his lines, as words between commas: "home/well, dusk, dog, rope, debt-clerk sit".
/// A region as one stands before it, a room from inside, or land as it is in this season or in "summer"; the hour and the weather, if not
/// those of now; people of the land and strangers, and what they do; animals; things. Who speaks is there anyway, and so is the leader
/// with his people, unless he is "alone" or "nobody" of them has come.
/// </summary>
public sealed partial class Seen
{
    const string Land = "scene_", InSpring = "_spring", Indoors = "scene_room-", Animal = "animal_", LargeThing = "beside_", Thing = "icon_";

    /// <summary>Each town has its own for guests.</summary>
    const string Let = Indoors + "guestroom";

    const string Leader = "leader", One = "one", All = "all", Asker = "asker";

    /// <summary>What sticks to a wall in the open; in a room it would stand before another one.</summary>
    const string OnWall = "posted", OnScreen = "pinned";

    /// <summary>Where somebody could stand and nobody does.</summary>
    const string Gap = "gap";

    const string Shadow = "shadow";

    /// <summary>What stands on the others at home has been there from the start.</summary>
    const int FreeSites = 10;

    static readonly string[] strangers = ["man", "woman", "old-man", "old-woman", "beggar", "monk", Shadow, Gap], kinds = [Animal, LargeThing, Thing];

    readonly List<string> problems = [];
    readonly List<(string Picture, string? On, bool IsEach)> things = [];
    (string Map, string Region)? place;
    string? room, land, standing, hour, season;
    Weather? sky;

    public IReadOnlyList<string> Problems => problems;

    /// <summary>What those of the school do: the leader, one who is with him, all.</summary>
    public Dictionary<string, string> Own { get; } = [];

    /// <summary>Whoever sleeps has got up for it.</summary>
    public bool IsForAll => IsOfFirst || Own.ContainsKey(All);

    /// <summary>It is about those who founded the school: whoever was in the woods has come back for it, and nobody stands in for them.</summary>
    public bool IsOfFirst { get; private set; }

    /// <summary>It's night, and nobody has lit a lamp.</summary>
    public bool IsUnlit { get; private set; }

    /// <summary>One of the school is there without the leader.</summary>
    public bool IsWithoutLeader => Most == 0 && Own.ContainsKey(One);

    /// <summary>So many of the school are there.</summary>
    public int Most { get; private set; } = int.MaxValue;

    /// <summary>What whoever asks does meanwhile. A guest has his hands free for what he has brought.</summary>
    public string? PoseOfAsker(bool isGuest)
    {
        string? pose = Own.GetValueOrDefault(Asker);
        return isGuest && pose == Bearing.Speaks ? null : pose;
    }

    /// <summary>People of the land by their ids, and strangers; without a pose if the author hasn't said what they do.</summary>
    public List<(string ID, string? Pose)> People { get; } = [];

    /// <summary>Somebody holds up a painting of the leader.</summary>
    public bool HasLikeness { get; private set; }

    /// <summary>They wait one behind the other.</summary>
    public bool IsQueue { get; private set; }

    /// <summary>In which all of them are, one of the table; without it as it comes.</summary>
    public string? Mood { get; private set; }

    /// <summary>The pictures of animals and things. What lies on a table or hangs does so side by side.</summary>
    /// <param name="people">So many of the school are there.</param>
    public IReadOnlyList<string> GetThings(int people) =>
    [
        .. things.GroupBy(static one => one.On).SelectMany(group => group.Key is null ? group.Select(static one => one.Picture)
            : [Bear(group.Key == OnWall && room is not null ? OnScreen : group.Key,
                [.. group.SelectMany(one => Enumerable.Repeat(NameOf(one.Picture), one.IsEach ? people : 1))])]),
    ];

    /// <summary>There is something for each of the school, so that one counts both.</summary>
    public bool IsCounted => things.Exists(static one => one.IsEach);

    /// <summary>As many as the picture holds.</summary>
    public static string Bear(string how, string[] things)
    {
        string all = $"{LargeThing}{how}-{things.Length}-{string.Join('+', things)}";
        return things.Length > 1 && Find(all) is null ? Bear(how, things[..^1]) : all;
    }

    /// <summary>The story's own picture, if it isn't as ever.</summary>
    public string? Scene { get; private set; }

    /// <summary>What was to be seen there is over, or still to come.</summary>
    public bool IsGone { get; private set; }

    /// <summary>A place is named, not only who and what is there.</summary>
    public bool IsElsewhere => place is not null || room is not null || land is not null;

    /// <summary>What counts lies far away, behind whoever stands there, or is all around him in a hidden place.</summary>
    public bool IsView => land is not null ? !RegionLook.IsWalkedOn(land) : HasOwnGround;

    /// <summary>It is a hidden place, whose land is like no other.</summary>
    public bool HasOwnGround => room is null && land is null && RegionLook.HasOwnGround(Region);

    public bool IsAtHome => room is not null || Place.Map == Map.GameData.HomeMapID;

    (string Map, string Region) Place => place ?? (Map.CurMapID, Map.CurRegionID);

    RegionInfo? Region => Map.GetRegionInfo(Place.Map, Place.Region);

    /// <summary>In a room there is lamplight when it grows dark, as long as somebody lights it.</summary>
    string Light => room is null ? RegionLook.LightIn(land is null ? Region : null, sky, hour)
        : IsUnlit ? RegionLook.Night
        : (hour ?? RegionLook.Hour) is var now && now == RegionLook.Night ? RegionLook.Lamplit : now;

    /// <summary>The land of the school looks as the school has become, any other as everywhere.</summary>
    string InSeason(string land) => RegionLook.BuiltAt(land, Land + land, season is null ? RegionLook.InSeason : "_" + season);

    /// <summary>Without what may follow its name, or null in the open.</summary>
    public string? Room => room?[Indoors.Length..];

    /// <summary>What stands there in place of the usual, without the first word of its picture.</summary>
    public string? Standing => standing is null ? null : NameOf(standing);

    public string Ground => room == Let ? RegionLook.BuiltAt(Place.Map, room, RegionLook.BeforeWindows(sky)) + Light
        : room is not null ? room + RegionLook.BeforeWindows(sky) + Light
        : land is not null ? InSeason(land) + Light
        : Region is { } region ? RegionLook.GetGround(Place.Map, region, Light) : "";

    /// <summary>A site at home is what its name says, whatever has been built there since.</summary>
    public string House => room is not null || land is not null || IsGone || Region is null ? ""
        : standing is not null ? RegionLook.Outdoors(RegionLook.BuiltAt(Place.Map, NameAsNow(standing)), Region) + Light
        : place is var (map, region) && map == Map.GameData.HomeMapID && int.TryParse(region, out int site) && site >= FreeSites
            ? RegionLook.Outdoors($"front_site-{Map.GetMapInfo(map)?.Words[region]?.GetText("Name")}", Region) + Light
        : PutOut(RegionLook.GetFront(Place.Map, Place.Region, Light, isAsEver: place is not null));

    string PutOut(string front) => IsUnlit ? RegionLook.InTheDark(front) ?? front : front;

    /// <summary>What a place has become has another name, and stories go on there.</summary>
    string NameAsNow(string front) => Map.GetMapInfo(Place.Map) is { } map && map.Words[Place.Region]?.GetText("Name") is { Length: > 0 } name
        ? front.Replace(name, map.GetRegionName(Place.Region), StringComparison.Ordinal) : front;

    public SKColor Tint => RegionLook.TintOf(Light);

    public Weather Sky => room is null ? RegionLook.SkyOver(land is null ? Region : null, sky) : default;

    /// <summary>The leader is the first; null if he just stands there.</summary>
    public string? PoseOf(int member) => Own.GetValueOrDefault(KeyOf(member)) ?? Own.GetValueOrDefault(All);

    /// <summary>He does something that the others don't.</summary>
    public bool IsApart(int member) => KeyOf(member) is not All and var key && Own.ContainsKey(key);

    static string KeyOf(int member) => member switch { 0 => Leader, 1 => One, _ => All };

    public static bool IsStranger(string id) => strangers.Contains(id[..Math.Max(0, id.LastIndexOf('-'))]);

    public static bool IsGap(string id) => id.StartsWith(Gap + '-', StringComparison.Ordinal);

    /// <summary>That of the leader, wherever it is.</summary>
    public static bool IsShadow(string id) => id.StartsWith(Shadow + '-', StringComparison.Ordinal);

    public static string PaintStranger(string id, string pose, bool looksRight) => $"figure_{pose}{(looksRight ? "-r" : "")}_{id}";

    /// <summary>Small enough for an icon.</summary>
    public static bool IsThing(string picture) => picture.StartsWith(Thing, StringComparison.Ordinal);

    public static string NameOf(string thing) => thing[(thing.IndexOf('_') + 1)..];

    static PictureSize? Find(string picture) => Pictures.FindIfAny(picture);
}
