namespace Songfeng.Panels;

/// <summary>What feet meet.</summary>
public enum Surface
{
    /// <summary>Stone and boards keep nothing.</summary>
    Hard,
    Earth,
    Snow,
}

/// <summary>What a ground does to those who fight on it.</summary>
public readonly record struct Footing(Surface Surface, Sun Sun)
{
    const string Outdoors = "battle_bg_", Cave = Outdoors + "cave";

    static readonly string[] paved = [Outdoors + "town", Outdoors + "reef"], dug = ["battle_hongshi", "battle_shadi"];

    /// <summary>By the ending of a picture; the first that fits.</summary>
    static readonly (string Ending, Sun Sun)[] suns =
    [
        ("_rain", default), ("_snowing", default), ("_night", new(.25f, .24f, .16f)), ("_dawn", new(-1, .3f, .2f)), ("_dusk", new(1, .3f, .24f)),
        ("", new(.55f, .3f, .26f)),
    ];

    /// <param name="ground">The picture of it.</param>
    public static Footing Of(string ground)
    {
        // Below the land and between walls there are lamps above everybody: what lies under his feet is all the shadow that he has.
        if (!ground.StartsWith(Outdoors, StringComparison.Ordinal) || ground.StartsWith(Cave, StringComparison.Ordinal))
            return new(dug.Any(ground.StartsWith) ? Surface.Earth : Surface.Hard, default);
        var surface = paved.Any(ground.StartsWith) ? Surface.Hard : ground.Contains("_winter") ? Surface.Snow : Surface.Earth;
        return new(surface, suns.First(light => ground.Contains(light.Ending)).Sun);
    }
}
