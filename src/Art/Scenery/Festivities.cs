namespace Songfeng.Art.Scenery;

/// <summary>What moves on the pictures of festivals, "feast_" and what it is.</summary>
static class Festivities
{
    public static PictureTable Pictures { get; } = new()
    {
        { "feast_flame_0", 80, 110, c => Flame(c, 0) }, { "feast_flame_1", 80, 110, c => Flame(c, 5) }, { "feast_flame_2", 80, 110, c => Flame(c, 11) },
        { "feast_campfire_0", 340, 230, c => Campfire(c, 0) }, { "feast_campfire_1", 340, 230, c => Campfire(c, 5) },
        { "feast_campfire_2", 340, 230, c => Campfire(c, 11) },
        { "feast_spray_0", 170, 130, c => Spray(c, 0) }, { "feast_spray_1", 170, 130, c => Spray(c, 4) }, { "feast_spray_2", 170, 130, c => Spray(c, 9) },
        { "feast_lantern", 280, 280, c => Evenings.Floating(c, 140, 140, 1, 1) },
        { "feast_star", 480, 270, c => Evenings.Falling(c, 40, 230, 400, 1.3f, 3) },
    };

    /// <summary>It stands on the middle of its lower edge.</summary>
    static void Flame(SKCanvas c, int seed) => At(c, 40, 106, 1, () =>
    {
        Oval(c, 0, -26, 26, 32, Hex("#FFA64A").A(.6f), 9);
        for (int i = 0; i < 9; i++)
            Line(c, [-22 + i * 5.5f, 0, -26 + i * 6.4f, -24 - 12 * Hash(i + seed),
                -14 + i * 3.4f + 6 * (Hash(i + seed * 3) - .5f), -46 - 40 * Hash(i * 3 + seed) + Math.Abs(i - 4) * 7], 13,
                Mix(Hex("#E8642C"), Hex("#FFE09A"), Hash(i * 3 + seed)), .2f, .8f, i);
    });

    /// <summary>Between stones, with its light on the ground around it.</summary>
    static void Campfire(SKCanvas c, int seed)
    {
        Oval(c, 170, 196, 128 + 5 * Hash(seed), 21, Hex("#FFB45A").A(.34f), 12);
        Spot(c, 170, 150, 66 + 5 * Hash(seed + 1), Hex("#FF9A3C").A(.26f), 26);
        foreach (string log in (string[])["128,202 212,180", "134,180 208,204"])
        {
            Line(c, log, 15, Scenery.Pigments.InkC, .05f, .05f);
            Line(c, log, 10, Hex("#8A4A2C"), .08f, .08f);
        }
        At(c, 130, 76, 1, () => Flame(c, seed));
        for (int i = 0; i < 7; i++)
            Oval(c, 116 + i * 18, 206 + 4 * MathF.Sin(i * .52f), 10, 7, Mix(Hex("#7E786C"), Hex("#C98A4A"), .3f * Hash(i)));
    }

    static void Spray(SKCanvas c, int seed)
    {
        for (int i = 0; i < 26; i++)
        {
            float t = Hash(i * 3 + seed), angle = -.3f - 2.4f * Hash(i * 7 + seed);
            Spot(c, 85 + 78 * t * MathF.Cos(angle), 118 + 110 * t * MathF.Sin(angle), 1.4f + 3 * Hash(i + seed) * (1.2f - t), Hex("#F4F7FF").A(.9f - .6f * t));
        }
    }
}
