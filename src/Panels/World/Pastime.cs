using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The place of somebody among those with whom he stands, and what he does there.</summary>
/// <param name="At">Steps beside their middle, and heights before it.</param>
/// <param name="Poses">One after the other; without any he talks and listens.</param>
/// <param name="Rise">So high he is beside somebody who stands.</param>
/// <param name="Aside">So much room he takes to each side, in shares of his height.</param>
public sealed record Seat(Vector2 At, string[]? Poses = null, float Rise = 1, float Aside = 0)
{
    public bool Sits => Rise < 1;
}

/// <summary>
/// What people do together, for all to see at a glance: two sit at a board and others look on, one tells and the others listen. Whoever has
/// the first places has begun it; when one of them goes, it is over.
/// </summary>
/// <param name="Hosts">So many have.</param>
/// <param name="Least">Fewer aren't worth it.</param>
/// <param name="Pace">Seconds from one pose to the next.</param>
/// <param name="Thing">What stands in their middle, if anything does.</param>
public sealed record Pastime(int Hosts, int Least, float Pace, Seat[] Seats, string? Thing = null)
{
    const float Sitting = .76f, Sideways = .42f;

    const string Fire = "beside_pot-on-fire";

    static readonly string[] tells = ["tell", "insist", "talk", "count", "tell", "laugh"], fences = ["spar", "fists", "spar-2", "point"],
        plays = ["play", "think", "sit", "play", "think"], eats = ["eat", "soup", "eat", "sit"], sells = ["tell", "count", "insist", "work"],
        buys = ["chin", "work", "hip", "count", "fold"], drinks = ["drink", "tell", "laugh", "sip"], sitsThere = ["sit", "sit", "think"],
        cold = ["shiver", "tell", "sleeves", "fold"];

    /// <summary>Around what stands between two of them.</summary>
    static readonly Vector2[] besideThing = [new(-1.28f, 0), new(1.28f, .05f), new(-.8f, -.36f), new(.94f, -.34f), new(.1f, -.28f), new(-1.8f, -.28f)];

    /// <summary>Whoever sits is in front, and hides nobody.</summary>
    static readonly Vector2[] beforeOne = [new(0, -.38f), new(-.52f, .3f), new(1.04f, -.2f), new(.52f, .35f), new(-1.06f, -.24f), new(1.66f, .12f),
        new(-1.7f, .08f), new(-.02f, .58f), new(-2.1f, -.2f), new(2.1f, -.16f)];

    /// <summary>Where nobody sits down, and nothing is put up.</summary>
    static readonly Pastime[] onTheirFeet =
    [
        Before(tells, seated: false), Before(fences, seated: false),
        new(3, 3, 4, [new(new(-.8f, .1f), cold), new(new(.84f, .06f), [.. cold.Reverse()]), new(new(0, -.2f), cold)]),
        new(2, 2, 5, [new(new(-.46f, 0), ["aside", "whisper"]), new(new(.46f, .06f), ["hark", "chin", "startle"])]),
        new(2, 2, 3, [
            new(new(-.7f, 0), ["scold", "point", "insist", "scold"]), new(new(.7f, .05f), ["angry", "hip", "scold", "angry"]),
            new(new(1.7f, -.2f)), new(new(-1.66f, -.24f)), new(new(.2f, -.5f)), new(new(-.8f, -.56f))]),
        new(3, 3, 5, [new(new(-.8f, .1f), drinks), new(new(.84f, .06f), [.. drinks.Reverse()]), new(new(0, -.2f), drinks)]),
    ];

    /// <summary>One umbrella for two, and a hand held out to feel whether it stops.</summary>
    static readonly Pastime[] inRain = [onTheirFeet[0],
        new(2, 2, 6, [new(new(-.36f, 0), [Conduct.Umbrella]), new(new(.4f, .03f), ["work", "sleeves", "skyward", "work"])]), .. onTheirFeet[1..]];

    /// <summary>A fire burns also then.</summary>
    static readonly Pastime[] inSnow = [Around(Fire, eats, eats), .. inRain];
    static readonly Pastime[] always =
    [
        Around("beside_laid-1-go", plays, plays), Before(tells, seated: true), Around("beside_laid-1-cloth", sells, buys, sits: false),
        Around(Fire, eats, eats), Before(fences, seated: true), Before(["zither"], seated: true),
        Around("beside_steelyard", sells, buys, sits: false), .. onTheirFeet[3..],
    ];

    /// <summary>Where people only talk, by how many they are, whoever is in front first: open to who looks, closed, or in a slant.</summary>
    static readonly Seat[][][] talks =
    [
        [Stand(Vector2.Zero)],
        // Of two who look at each other one shows his back.
        [Stand(new(.48f, .26f), new(-.48f, -.2f)), Stand(new(-.48f, .24f), new(.48f, -.22f)), Stand(new(.5f, .32f), new(-.44f, -.2f))],
        [
            Stand(new(-.96f, .14f), new(.94f, .08f), new(0, -.2f)), Stand(new(0, .24f), new(.92f, -.08f), new(-.9f, -.14f)),
            Stand(new(.98f, .34f), new(0, .04f), new(-.98f, -.26f)),
        ],
        // More than three are a ring, so close that it is seen to be one, and nobody stands straight behind another.
        [
            Stand(new(.1f, .26f), new(-.94f, .04f), new(.96f, 0), new(-.06f, -.2f)),
            Stand(new(-.5f, .18f), new(.54f, .14f), new(-.56f, -.14f), new(.48f, -.2f)),
        ],
        [
            Stand(new(-.52f, .22f), new(.54f, .18f), new(-1.06f, -.06f), new(1.04f, -.1f), new(0, -.24f)),
            Stand(new(.06f, .3f), new(-1, .1f), new(1.02f, .04f), new(-.5f, -.2f), new(.52f, -.22f)),
        ],
        [Stand(new(-.5f, .24f), new(.54f, .2f), new(-1.2f, 0), new(1.18f, -.04f), new(-.5f, -.24f), new(.5f, -.28f))],
        [Stand(new(0, .36f), new(-.98f, .2f), new(1, .16f), new(-1.3f, -.08f), new(1.28f, -.12f), new(-.48f, -.28f), new(.5f, -.32f))],
    ];

    /// <summary>Two in the middle have a bout, the others look on.</summary>
    public static readonly Seat[] Bout =
        Stand(new(-.5f, 0), new(.5f, .04f), new(1.5f, -.06f), new(-1.46f, -.16f), new(0, -.62f), new(.9f, -.56f), new(-.86f, -.6f), new(1.8f, -.5f));

    /// <summary>The second rank looks through the gaps of the first.</summary>
    public static readonly Seat[] Ranks = Stand(new(0, .2f), new(-1, .18f), new(1, .22f), new(-.5f, -.2f), new(.5f, -.18f), new(1.5f, -.16f));

    /// <summary>In a row before the first one.</summary>
    public static readonly Seat[] Queue = Stand(new(0, 0), new(1.05f, .1f), new(1.96f, .24f), new(2.8f, .42f), new(3.6f, .3f), new(4.4f, .2f), new(5.2f, .3f));

    public static int MostTalking => talks.Length;

    public static Seat[] Talk(int people, ref Lot lot)
    {
        var some = talks[people - 1];
        return some[(int)(lot.Next() * some.Length)];
    }

    /// <summary>At night people see each other by it.</summary>
    public bool Glows => Thing == Fire;

    /// <summary>
    /// What people do there under this sky. Where a story is told on the ground, nothing else stands on it, nor at the edge of the water, and in the
    /// air nobody stands.
    /// </summary>
    public static Pastime[] In(string mapID, RegionInfo region) => mapID is IDs.Air or IDs.Abyss ? [] : RegionLook.SkyOver(region) switch
    {
        Weather.Rainy => inRain,
        Weather.Snow => RegionLook.IsAtWater(region) ? inRain : inSnow,
        _ => RegionLook.HasOwnGround(region) || RegionLook.IsAtWater(region) ? onTheirFeet : always,
    };

    static Seat[] Stand(params Vector2[] places) => Array.ConvertAll(places, static at => new Seat(at));

    static Pastime Around(string thing, string[] first, string[] second, bool sits = true) => new(2, 2, 6, [.. besideThing.Select((at, i) =>
        i > 1 ? new Seat(at) : new(at, i == 0 ? first : second, sits ? Sitting : 1))], thing);

    static Pastime Before(string[] shows, bool seated) => new(1, 4, shows == fences ? 1.1f : 3.4f, [.. beforeOne.Select((at, i) =>
        i == 0 ? new Seat(at, shows, Aside: Sideways) : at.Y > .3f && seated ? new(at, sitsThere, Sitting) : new(at))]);
}
