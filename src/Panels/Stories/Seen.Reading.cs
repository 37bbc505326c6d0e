namespace Songfeng.Panels;

/// <summary>How the words of an author are understood.</summary>
partial class Seen
{
    /// <summary>What is said by a word alone. All others name somebody or something.</summary>
    static readonly Dictionary<string, Action<Seen>> words = new()
    {
        ["alone"] = static seen => seen.Most = 1,
        ["nobody"] = static seen => seen.Most = 0,
        ["founders"] = static seen => seen.IsOfFirst = true,
        ["likeness"] = static seen => seen.HasLikeness = true,
        ["queue"] = static seen => seen.IsQueue = true,
        ["dawn"] = static seen => seen.hour = "_dawn",
        ["day"] = static seen => seen.hour = "",
        ["dusk"] = static seen => seen.hour = "_dusk",
        ["night"] = static seen => seen.hour = RegionLook.Night,
        ["unlit"] = static seen => (seen.hour, seen.IsUnlit) = (RegionLook.Night, true),
        ["dry"] = static seen => seen.sky = Weather.Sunny,
        ["rain"] = static seen => seen.sky = Weather.Rainy,
        ["snow"] = static seen => seen.sky = Weather.Snow,
    };

    /// <summary>
    /// What was to be seen there is over, or still to come. Behind the name of a story's picture is how it looks then; elsewhere
    /// there is only the land.
    /// </summary>
    const string Gone = "gone";

    /// <summary>Begins the name of a picture that stands there in place of the usual one.</summary>
    const string Front = "front_";

    /// <summary>Before a flag: whoever a script has brought with it.</summary>
    const string Flagged = "flag-";

    /// <summary>Behind a thing that lies on a table or hangs: one for each of the school.</summary>
    const string Each = "each";

    /// <summary>Until the school has built a study, there is what was left of the old one, unless something else stands on its ground.</summary>
    const string Study = "classroom", OldStudy = "oldstudy";

    /// <param name="story">In it a stranger looks the same each time.</param>
    public Seen(string text, string? story = null)
    {
        story = Quests.GetLook(story);
        foreach (string said in text.Split(',', StringSplitOptions.TrimEntries))
            Read(said.Split(' '), story);
        if (room is not null)
            room = Indoors + AsItIs(room);
        else if (RegionLook.SnowOn(land is null ? Region : null) != "")
            People = [.. People.Select(static one => (one.ID, one.Pose == "sweep" ? "sweep-snow" : one.Pose))];
        FindProblems(story);
        if (room is null && AreForDryDays)
            sky ??= Weather.Sunny;
    }

    /// <param name="said">A name, and behind it what somebody does or where something lies.</param>
    void Read(string[] said, string? story)
    {
        string name = said[0];
        string? pose = said.ElementAtOrDefault(1), thing = kinds.Select(kind => kind + name).FirstOrDefault(static picture => Find(picture) is not null);
        if (pose is not null)
            CheckPose(name, pose, thing);
        if (name.Split('/') is [var map, var region])
        {
            place = (map, region);
            if (Map.GetRegionInfo(map, region) is null)
                problems.Add($"there is no place '{name}'");
        }
        else if (name is Leader or One or All or Asker)
            Own[name] = pose ?? (name == Asker ? Bearing.Speaks : Bearing.Stands);
        else if (words.TryGetValue(name, out var apply))
            apply(this);
        else if (Find($"{Land}home_{name}") is not null)
            season = name;
        else if (Quests.GameData.Moods.ContainsKey(name))
            Mood = name;
        else if (name == Gone)
            (IsGone, Scene) = (true, RegionLook.IfPainted($"{Land}{story}_{Gone}"));
        else if (Find($"{Land}{story}_{name}") is not null)
            Scene = $"{Land}{story}_{name}";
        else if (name.StartsWith(Flagged, StringComparison.Ordinal))
            People.AddRange((Map.GetCurRegionInfo()?.EntityIDList ?? []).Where(id => Triggers.CheckEntityFlag(id, name[Flagged.Length..]))
                .Select(id => (id, pose)));
        else if (name.StartsWith(Front, StringComparison.Ordinal) && Find(name) is not null)
            standing = name;
        else if (Find(Indoors + name) is not null)
            room = name;
        else if (Find(Land + name + InSpring) is not null)
            land = name;
        else if (thing is not null)
            things.Add((thing, pose, said.ElementAtOrDefault(2) == Each));
        else
            People.Add((GetStranger(name, story) ?? name, pose));
    }

    /// <summary>"man" is the next one who stands there, "man-5" somebody else; both look otherwise in another story. Null for whoever has a name.</summary>
    string? GetStranger(string name, string? story)
    {
        int looks = story?.Sum(static letter => letter) ?? 0;
        return strangers.Contains(name) ? $"{name}-{looks + People.Count(one => one.ID.StartsWith(name + '-', StringComparison.Ordinal))}"
            : IsStranger(name) && int.TryParse(name[(name.LastIndexOf('-') + 1)..], out int number) ? $"{name[..name.LastIndexOf('-')]}-{looks + number}"
            : null;
    }

    static string AsItIs(string room) => room == Study && Buildings.GetAvailableBuilding(BuildingType.ClassRoom) is null
        && RegionKey.Split(IDs.OldStudy) is var (home, ground) && Buildings.GetBuildingByRegionID(home, ground) is null ? OldStudy
        : HomeSite.AsItIs(room, isLaid: false); // a bowl behind somebody would seem to be in his hand

    IEnumerable<Doing> Doings => Own.Values.Concat(People.Select(static one => one.Pose)).Select(Doing.Of);

    bool AreForDryDays => Doings.Any(static one => one.IsForDryDays);

    /// <summary>How people look is said for all of them, and added to what they do.</summary>
    void CheckPose(string name, string pose, string? thing)
    {
        string? painted = thing is null ? $"figure_{pose}-{QuestModel.Calm}_{strangers[0]}-0" : IsThing(thing) ? Bear(pose, [name]) : "";
        if (Find(painted) is null)
            problems.Add($"nobody can paint {(thing is null ? "somebody" : $"'{name}'")} in the pose '{pose}'"
                + (Spelling.Nearest(pose, Poses) is { } nearest ? $"; '{nearest}' is the nearest" : ""));
    }

    /// <summary>What is there doesn't go together.</summary>
    void FindProblems(string? story)
    {
        if (Doings.Count(static one => one.IsInWater) > StorySetting.Of(story, this).Water.Length)
            problems.Add("nobody can be in the water: there is none in this picture");
        if (room is null && AreForDryDays && sky is Weather.Rainy or Weather.Snow)
            problems.Add("nobody reads, writes, sews or sleeps in the open while it rains or snows");
        if (season is not null && land is null)
            problems.Add($"only a kind of land can be seen in another season, '{season}'");
    }

    /// <summary>All that can be said, for whoever has made a slip.</summary>
    public static IEnumerable<string> Words =>
    [
        Leader, One, All, Asker, Gone, .. words.Keys, .. Quests.GameData.Moods.Keys, .. strangers,
        .. Enum.GetNames<Season>().Select(static name => name.ToLowerInvariant()),
        .. Entities.Places.Keys, .. (Pictures.Source?.Names ?? []).Select(GetWord).OfType<string>(),
    ];

    static string? GetWord(string picture) =>
        picture.StartsWith(Land, StringComparison.Ordinal) && picture.EndsWith(InSpring, StringComparison.Ordinal) ? picture[Land.Length..^InSpring.Length]
        : kinds.Append(Indoors).FirstOrDefault(picture.StartsWith) is { } family ? picture[family.Length..] : null;

    static IEnumerable<string> Poses => (Pictures.Source?.Names ?? []).Where(static picture => picture.StartsWith("figure_", StringComparison.Ordinal))
        .Select(static picture => picture.Split('_')[1]);
}
