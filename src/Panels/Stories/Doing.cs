namespace Songfeng.Panels;

/// <summary>
/// What somebody does in the picture of a story, as far as it says where he is for it and to whom he turns. Whatever isn't in the table is done
/// on one's feet, wherever there is room.
/// </summary>
sealed record Doing
{
    /// <summary>He lies in the middle, before everybody else.</summary>
    public bool Lies { get; private init; }

    /// <summary>He is no higher than a hip: nobody stands before him.</summary>
    public bool IsLow { get; private init; }

    /// <summary>He does it to somebody who does the like, across the gap rather than beside him.</summary>
    public bool IsMutual { get; private init; }

    /// <summary>He has come so near: to whoever does the other thing, or to the nearest of the school.</summary>
    public (float Apart, string? To)? Near { get; private init; }

    /// <summary>His hand is on what lies in the middle: he is so much farther from there than that is wide.</summary>
    public float? Hand { get; private init; }

    /// <summary>If there is a table he does it there.</summary>
    public bool IsAtTable { get; private init; }

    public bool IsInWater { get; private init; }

    /// <summary>Ink runs, and cloth and paper get soaked: nobody does it in the rain.</summary>
    public bool IsForDryDays { get; private init; }

    /// <summary>Nobody goes on doing it when he has got his answer.</summary>
    public bool Passes { get; private init; }

    /// <summary>Whoever sees it feels with him.</summary>
    public string? Mood { get; private init; }

    static readonly Doing onFeet = new();

    /// <summary>By the poses that have all of it in common.</summary>
    static readonly Dictionary<string, Doing> all = new (string Poses, Doing Doing)[]
    {
        ("lie", new() { Lies = true }),
        ("sleep sick", new() { Lies = true, IsForDryDays = true }),
        ("meditate kneel fish crouch floor blanket gather bedroll noodles accounts nibble alms log", new() { IsLow = true }),
        ("nap study write sign sew carve zither", new() { IsLow = true, IsForDryDays = true }),
        ("read jot", new() { IsForDryDays = true }),
        ("sit think eat", new() { IsLow = true, IsAtTable = true }),
        ("soup chopsticks test pick-grains", new() { IsAtTable = true }),
        ("scold angry spar fists sword blade staff spear risen salute", new() { IsMutual = true }),
        ("bench", new() { IsLow = true, IsMutual = true }),
        ("whisper", new() { Near = (142, null) }),
        ("help", new() { Near = (134, "floor") }),
        ("raise", new() { Near = (190, "floor") }),
        ("pulse", new() { Near = (228, "wrist") }),
        ("correct", new() { Near = (200, "sword") }),
        ("pat", new() { Near = (140, "back") }),
        ("feed", new() { Near = (244, "sick") }),
        ("pour", new() { Near = (325, "lie"), IsLow = true }),
        ("reach", new() { Near = (236, "reach"), IsMutual = true, Hand = -14 }),
        ("stamp", new() { Hand = -44 }),
        ("push", new() { Hand = -10 }),
        ("touch", new() { Hand = 8 }),
        ("press pin", new() { Hand = 12 }),
        ("stir", new() { Hand = 28 }),
        ("lead", new() { Hand = 36 }),
        ("ring", new() { Hand = 42 }),
        ("tap", new() { Hand = 58 }),
        ("heave", new() { Hand = 62 }),
        ("engrave", new() { Hand = 70 }),
        ("tug", new() { Hand = 70, IsLow = true }),
        ("float wade bathe soak", new() { IsInWater = true }),
        ("yawn point call wave knock startle", new() { Passes = true }),
        ("weep mourn", new() { Mood = "grave" }),
        ("laugh clap", new() { Mood = "glad" }),
    }.SelectMany(static row => row.Poses.Split(' '), static (row, pose) => KeyValuePair.Create(pose, row.Doing)).ToDictionary();

    /// <summary>What is added to a pose changes nothing, as in "sit-muddy", unless both together are in the table.</summary>
    /// <param name="pose">Null for whoever just stands there.</param>
    public static Doing Of(string? pose) =>
        pose is null ? onFeet : all.GetValueOrDefault(pose) ?? all.GetValueOrDefault(pose.Split('-')[0]) ?? onFeet;
}
