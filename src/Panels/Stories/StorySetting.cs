namespace Songfeng.Panels;

/// <summary>Where people stand in the picture of a story: those of the school and the others, whoever is nearest to them first.</summary>
/// <param name="Step">How far every second one stands behind his neighbours, unless there are <see cref="Depths"/>.</param>
/// <param name="Light">What falls on them; none is that of the hour.</param>
/// <param name="Pose">What the leader does.</param>
/// <param name="Table">Stands before whoever isn't in the front row.</param>
/// <param name="Mood">How all of them look, whatever is told: a mood of the table.</param>
sealed record StorySetting(
    float[] Own, float[] Others, float Step = 1, uint Light = 0, string? Pose = null, string? Table = null, string? Mood = null)
{
    /// <summary>How far behind the front row they stand by turns, the nearest to the middle first, in half steps.</summary>
    public float[] Depths { get => field ?? [0, Step]; init; }

    /// <summary>Where the rest of the school stands, row by row, each in the gaps of the one before it.</summary>
    public float[][] Behind { get; init; } = [];

    /// <summary>Where there is water for whoever has to be in it, and how far away, in half steps.</summary>
    public (float X, float Depth)[] Water { get; init; } = [];

    /// <summary>Nobody stands farther to the right: there the boat ends.</summary>
    public float End { get; init; } = float.MaxValue;

    /// <summary>Where that stands which they have between them, if something else is in the middle.</summary>
    public float? Between { get; init; }

    /// <summary>The table at which all of them sit, side by side; behind its name comes how many.</summary>
    public string? Board { get; init; }

    /// <summary>By how much smaller everything is that stands half a step farther away.</summary>
    public float Shrinks { get; init; } = .065f;

    /// <summary>The ground is the same from one side to the other, so people may stand anywhere.</summary>
    public bool IsOpen { get; init; }

    /// <summary>They stand one behind the other, and only the first looks back.</summary>
    public bool IsQueue { get; init; }

    /// <summary>
    /// Where in the picture that is which only makes sense there, and how far away, in half steps: by the pose of whoever does it, or by
    /// the name of a thing.
    /// </summary>
    public Dictionary<string, (float X, float Depth)> Spots { get; init; } = [];

    /// <summary>What has become of all faces there, an ending of their poses.</summary>
    public string Stain { get; init; } = "";

    /// <summary>Nobody frowns at a feast.</summary>
    const string Glad = "glad";

    /// <summary>In front of the hall everybody finds a place who is at home.</summary>
    static readonly StorySetting yard = new([800, 640, 1110, 1260, 1400], [1540, 1660], Step: 0, Mood: Glad)
    {
        Behind = [[720, 1035, 880, 1185, 560, 1330, 1470, 1600, 480], [800, 1110, 640, 1260, 1400, 1535]],
    };

    /// <summary>Most of them stand behind it.</summary>
    static readonly StorySetting table = yard with
    {
        Own = [760, 600], Light = 0xFFC2C2E0, Pose = "bowl", Table = "beside_year-table",
        Behind = [[1035, 1185, 860, 1330, 680, 1110, 1260, 1470, 480], [800, 1110, 640, 1260, 1400, 1535]],
    };

    public static readonly StorySetting Plain = new([800, 672, 560], [1120, 1248, 1360, 1480, 1592, 1704, 1816]) { IsOpen = true };

    /// <summary>Behind a closed door nobody is seen.</summary>
    static readonly StorySetting nobody = new([], []);

    static readonly StorySetting beforeBoat = Plain with { Water = [(1780, 2), (140, 2)] };

    /// <summary>Those of the school stand around what there is to see, if nobody else is there.</summary>
    public static readonly StorySetting Around = Plain with { Own = [800, 1120, 672, 1248, 560] };

    static StorySetting Read(StorySettingInfo info)
    {
        var like = info.Like switch { UsualPlaces.Yard => yard, UsualPlaces.Table => table, UsualPlaces.Boat => beforeBoat, _ => Plain };
        var read = like with
        {
            Own = info.Own ?? like.Own, Others = info.Others ?? like.Others, Step = info.Step ?? like.Step, Shrinks = info.Shrinks ?? like.Shrinks,
            Light = info.Light is null ? like.Light : 0xFF000000 | Convert.ToUInt32(info.Light, 16),
            Pose = Or(info.Pose, like.Pose), Table = Or(info.Table, like.Table), Mood = Or(info.Mood, like.Mood), Board = Or(info.Board, like.Board),
            Stain = info.Stain ?? like.Stain, Between = info.Between ?? like.Between, IsOpen = info.IsOpen ?? like.IsOpen,
            Water = info.Water is null ? like.Water : Array.ConvertAll(info.Water, At),
            Spots = info.Spots?.ToDictionary(static spot => spot.Key, static spot => At(spot.Value)) ?? like.Spots,
        };
        return info.Depths is null ? read : read with { Depths = info.Depths };

        static string? Or(string? written, string? usual) => written == "" ? null : written ?? usual;

        static (float X, float Depth) At(float[] place) => (place[0], place[1]);
    }

    /// <summary>Who feasts elsewhere feasts all the same.</summary>
    public static StorySetting Of(string? story, Seen? seen)
    {
        if (Quests.Settings.InPlace.GetValueOrDefault(seen?.Room ?? seen?.Standing ?? "") is { } placed)
            return Read(placed);
        story = Quests.GetLook(story);
        var own = story == Wedding.Night ? nobody : Quests.Settings.Stories.GetValueOrDefault(story ?? "") is { } written ? Read(written) : Plain;
        if (seen?.IsQueue == true)
            return own with { Step = 0, IsQueue = true };
        return seen?.IsElsewhere == true && RegionLook.IfPainted("scene_" + story) is not null ? Plain with { Mood = own.Mood } : own;
    }
}
