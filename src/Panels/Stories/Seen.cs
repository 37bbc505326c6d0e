using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// What an author wants to be seen beside his lines, as words between commas: "home/well, dusk, dog, rope, debt-clerk sit".
/// A region as one stands before it, a room from inside, or land as it is in this season or in "summer"; the hour and the weather, if not
/// those of now; people of the land and strangers, and what they do; animals; things. Who speaks is there anyway, and so is the leader
/// with his people, unless he is "alone" or "nobody" of them has come.
/// </summary>
public sealed class Seen
{
    const string Land = "scene_", InSpring = "_spring", Indoors = "scene_room-", Animal = "animal_", LargeThing = "beside_", Thing = "icon_";

    /// <summary>Until the school has built a study, there is what was left of the old one, unless something else stands on its ground.</summary>
    const string Study = "classroom", OldStudy = "oldstudy";

    const string Leader = "leader", One = "one", All = "all", Alone = "alone", Nobody = "nobody", Asker = "asker", Founders = "founders";

    /// <summary>What sticks to a wall in the open; in a room it would stand before another one.</summary>
    const string OnWall = "posted", OnScreen = "pinned";

    const string Likeness = "likeness", Queue = "queue";

    /// <summary>Where somebody could stand and nobody does.</summary>
    const string Gap = "gap";

    const string Shadow = "shadow";

    /// <summary>Begins the name of a picture that stands there in place of the usual one.</summary>
    const string Front = "front_";

    /// <summary>Behind a thing that lies on a table or hangs: one for each of the school.</summary>
    const string Each = "each";

    /// <summary>
    /// What was to be seen there is over, or still to come. Behind the name of a story's picture is how it looks then; elsewhere
    /// there is only the land.
    /// </summary>
    const string Gone = "gone";

    /// <summary>It's night, and nobody has lit a lamp.</summary>
    const string Unlit = "unlit";

    static readonly string[] wet = ["float", "wade", "bathe", "soak"];

    /// <summary>Ink runs, and cloth and paper get soaked: nobody does this in the rain.</summary>
    static readonly string[] dry = ["write", "sign", "read", "study", "sew", "carve", "zither", "sleep", "sick", "nap"];

    /// <summary>Before a flag: whoever a script has brought with it.</summary>
    const string Flagged = "flag-";

    /// <summary>What stands on the others at home has been there from the start.</summary>
    const int FreeSites = 10;

    static readonly string[] strangers = ["man", "woman", "old-man", "old-woman", "beggar", "monk", Shadow, Gap], kinds = [Animal, LargeThing, Thing];

    static readonly Dictionary<string, string> hours = new() { ["dawn"] = "_dawn", ["day"] = "", ["dusk"] = "_dusk", ["night"] = "_night" };

    static readonly Dictionary<string, Weather> skies = new() { ["dry"] = Weather.Sunny, ["rain"] = Weather.Rainy, ["snow"] = Weather.Snow };

    readonly List<string> problems = [];
    readonly List<(string Picture, string? On, bool IsEach)> things = [];
    readonly (string Map, string Region)? place;
    readonly string? room, land, standing, hour, season;
    readonly Weather? sky;

    /// <param name="story">In it a stranger looks the same each time.</param>
    public Seen(string text, string? story = null)
    {
        story = Quests.GetLook(story);
        int looks = story?.Sum(static letter => letter) ?? 0;
        string? inside = null;
        foreach (string words in text.Split(',', StringSplitOptions.TrimEntries))
        {
            string[] said = words.Split(' ');
            string name = said[0];
            string? pose = said.ElementAtOrDefault(1);
            string? thing = kinds.Select(kind => kind + name).FirstOrDefault(static picture => Find(picture) is not null);
            // How people look is said for all of them, and added to what they do.
            string? painted = pose is null ? null
                : thing is null ? $"figure_{pose}-{QuestModel.Calm}_{strangers[0]}-0"
                : IsThing(thing) ? Bear(pose, [name]) : "";
            if (painted is not null && Find(painted) is null)
                problems.Add($"nobody can paint {(thing is null ? "somebody" : $"'{name}'")} in the pose '{pose}'"
                    + (Spelling.Nearest(pose!, Poses) is { } nearest ? $"; '{nearest}' is the nearest" : ""));
            if (name.Split('/') is [var map, var region])
            {
                place = (map, region);
                if (Map.GetRegionInfo(map, region) is null)
                    problems.Add($"there is no place '{name}'");
            }
            else if (name is Leader or One or All or Asker)
                Own[name] = pose ?? (name == Asker ? Bearing.Speaks : Bearing.Stands);
            else if (name is Alone or Nobody)
                Most = name == Alone ? 1 : 0;
            else if (name == Founders)
                IsOfFirst = true;
            else if (name == Unlit)
                (hour, IsUnlit) = (RegionLook.Night, true);
            else if (hours.TryGetValue(name, out string? light))
                hour = light;
            else if (skies.TryGetValue(name, out var weather))
                sky = weather;
            else if (Find($"{Land}home_{name}") is not null)
                season = name;
            else if (Quests.GameData.Moods.ContainsKey(name))
                Mood = name;
            else if (name == Likeness)
                HasLikeness = true;
            else if (name == Queue)
                IsQueue = true;
            else if (name != Gone && Find($"{Land}{story}_{name}") is not null)
                Scene = $"{Land}{story}_{name}";
            else if (name == Gone)
                (IsGone, Scene) = (true, RegionLook.IfPainted($"{Land}{story}_{Gone}"));
            else if (name.StartsWith(Flagged, StringComparison.Ordinal))
                People.AddRange((Map.GetCurRegionInfo()?.EntityIDList ?? []).Where(id => Triggers.CheckEntityFlag(id, name[Flagged.Length..]))
                    .Select(id => (id, pose)));
            else if (name.StartsWith(Front, StringComparison.Ordinal) && Find(name) is not null)
                standing = name;
            else if (Find(Indoors + name) is not null)
                inside = name;
            else if (Find(Land + name + InSpring) is not null)
                land = name;
            else if (thing is not null)
                things.Add((thing, pose, said.ElementAtOrDefault(2) == Each));
            else
                People.Add((GetStranger(name) is var (kind, number) ? $"{kind}-{looks + number}" : name, pose));
        }
        room = inside is null ? null : Indoors + inside switch
        {
            Study when Buildings.GetAvailableBuilding(BuildingType.ClassRoom) is null
                && RegionKey.Split(IDs.OldStudy) is var (home, ground) && Buildings.GetBuildingByRegionID(home, ground) is null => OldStudy,
            _ => HomeSite.AsItIs(inside, isLaid: false), // a bowl behind somebody would seem to be in his hand
        };
        if (room is null && RegionLook.SnowOn(land is null ? Region : null) != "")
            People = [.. People.Select(static one => (one.ID, one.Pose == "sweep" ? "sweep-snow" : one.Pose))];
        if (Own.Values.Concat(People.Select(static one => one.Pose)).Count(IsInWater) > StorySetting.Of(story, this).Water.Length)
            problems.Add("nobody can be in the water: there is none in this picture");
        if (room is null && Own.Values.Concat(People.Select(static one => one.Pose)).Any(IsForDryDays))
        {
            if (sky is Weather.Rainy or Weather.Snow)
                problems.Add("nobody reads, writes, sews or sleeps in the open while it rains or snows");
            sky ??= Weather.Sunny;
        }
        if (season is not null && land is null)
            problems.Add($"only a kind of land can be seen in another season, '{season}'");
    }

    /// <summary>"man" is the next one who stands there, "man-5" somebody else.</summary>
    (string Kind, int Number)? GetStranger(string name) =>
        strangers.Contains(name) ? (name, People.Count(one => one.ID.StartsWith(name + '-', StringComparison.Ordinal)))
        : IsStranger(name) && int.TryParse(name[(name.LastIndexOf('-') + 1)..], out int number) ? (name[..name.LastIndexOf('-')], number)
        : null;

    public IReadOnlyList<string> Problems => problems;

    /// <summary>What those of the school do: the leader, one who is with him, all.</summary>
    public Dictionary<string, string> Own { get; } = [];

    /// <summary>Whoever sleeps has got up for it.</summary>
    public bool IsForAll => IsOfFirst || Own.ContainsKey(All);

    /// <summary>It is about those who founded the school: whoever was in the woods has come back for it, and nobody stands in for them.</summary>
    public bool IsOfFirst { get; }

    /// <summary>It's night, and nobody has lit a lamp.</summary>
    public bool IsUnlit { get; }

    /// <summary>One of the school is there without the leader.</summary>
    public bool IsWithoutLeader => Most == 0 && Own.ContainsKey(One);

    /// <summary>So many of the school are there.</summary>
    public int Most { get; } = int.MaxValue;

    /// <summary>What whoever asks does meanwhile. A guest has his hands free for what he has brought.</summary>
    public string? PoseOfAsker(bool isGuest)
    {
        string? pose = Own.GetValueOrDefault(Asker);
        return isGuest && pose == Bearing.Speaks ? null : pose;
    }

    /// <summary>People of the land by their ids, and strangers; without a pose if the author hasn't said what they do.</summary>
    public List<(string ID, string? Pose)> People { get; } = [];

    /// <summary>Somebody holds up a painting of the leader.</summary>
    public bool HasLikeness { get; }

    /// <summary>They wait one behind the other.</summary>
    public bool IsQueue { get; }

    /// <summary>In which all of them are, one of the table; without it as it comes.</summary>
    public string? Mood { get; }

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
    public string? Scene { get; }

    /// <summary>What was to be seen there is over, or still to come.</summary>
    public bool IsGone { get; }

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

    string InSeason(string land) => $"{Land}{land}" + (season is null ? RegionLook.InSeason : "_" + season);

    /// <summary>Without what may follow its name, or null in the open.</summary>
    public string? Room => room?[Indoors.Length..];

    /// <summary>What stands there in place of the usual, without the first word of its picture.</summary>
    public string? Standing => standing is null ? null : NameOf(standing);

    public string Ground => room is not null ? room + RegionLook.BeforeWindows(sky) + Light
        : land is not null ? InSeason(land) + Light
        : Region is { } region ? RegionLook.GetGround(Place.Map, region, Light) : "";

    /// <summary>A site at home is what its name says, whatever has been built there since.</summary>
    public string House => room is not null || land is not null || IsGone || Region is null ? ""
        : standing is not null ? RegionLook.Outdoors(NameAsNow(standing), Region) + Light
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

    public static bool IsInWater(string? pose) => wet.Contains(pose);

    static bool IsForDryDays(string? pose) => pose is not null && dry.Contains(pose.Split('-')[0]);

    public static bool IsStranger(string id) => strangers.Contains(id[..Math.Max(0, id.LastIndexOf('-'))]);

    public static bool IsGap(string id) => id.StartsWith(Gap + '-', StringComparison.Ordinal);

    /// <summary>That of the leader, wherever it is.</summary>
    public static bool IsShadow(string id) => id.StartsWith(Shadow + '-', StringComparison.Ordinal);

    public static string PaintStranger(string id, string pose, bool looksRight) => $"figure_{pose}{(looksRight ? "-r" : "")}_{id}";

    /// <summary>Small enough for an icon.</summary>
    public static bool IsThing(string picture) => picture.StartsWith(Thing, StringComparison.Ordinal);

    public static string NameOf(string thing) => thing[(thing.IndexOf('_') + 1)..];

    /// <summary>All that can be said, for whoever has made a slip.</summary>
    public static IEnumerable<string> Words =>
    [
        Leader, One, All, Alone, Nobody, Founders, Asker, Likeness, Queue, Unlit, Gone,
        .. Quests.GameData.Moods.Keys, .. strangers, .. hours.Keys, .. skies.Keys,
        .. Enum.GetNames<Season>().Select(static name => name.ToLowerInvariant()),
        .. Entities.Places.Keys, .. (Pictures.Source?.Names ?? []).Select(GetWord).OfType<string>(),
    ];

    static string? GetWord(string picture) =>
        picture.StartsWith(Land, StringComparison.Ordinal) && picture.EndsWith(InSpring, StringComparison.Ordinal) ? picture[Land.Length..^InSpring.Length]
        : kinds.Append(Indoors).FirstOrDefault(picture.StartsWith) is { } family ? picture[family.Length..] : null;

    static IEnumerable<string> Poses => (Pictures.Source?.Names ?? []).Where(static picture => picture.StartsWith("figure_", StringComparison.Ordinal))
        .Select(static picture => picture.Split('_')[1]);

    static PictureSize? Find(string picture) => Pictures.Source?.Find(picture);
}
