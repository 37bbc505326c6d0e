using Songfeng.Art.Places;

namespace Songfeng.Art.Fronts;

/// <summary>
/// "front_" and the kind of the place: what one sees who stands there. With the name of the place, as in "front_inn-枕水客栈", it is written
/// there, and many of them have something of their own.
/// </summary>
static class FrontFamily
{
    /// <summary>What a front takes beside, above and below the middle of its base.</summary>
    public const float Side = 300, Above = 270, Below = 50;

    static readonly Dictionary<string, Front> kinds = Together(
        TownFronts.All, TradeFronts.All, SchoolFronts.All, Dwellings.All, LandFronts.All,
        WildFronts.All, WaterFronts.All, OddFronts.All, DepthFronts.All, SecretFronts.All);

    static readonly Dictionary<string, Own> own = Together(
        OwnRoads.All, OwnLandings.All, OwnWaters.All, OwnHomes.All, OwnYards.All, OwnGates.All, GateLeaves.All, OwnShops.All, OwnTrades.All, OwnFields.All,
        OwnWilds.All, OwnSites.All, OwnSlopes.All, OwnDepths.All, OwnCellars.All, GrownYards.All, SecretFronts.Places);

    /// <summary>Lanterns hang there, also where no window shines. In a field or before a hull there is no ground for their posts.</summary>
    static readonly HashSet<string> lit = [.. TownFronts.All.Keys, .. TradeFronts.All.Keys, .. SchoolFronts.All.Keys,
        .. Dwellings.All.Keys, "ferry", "mine", "stable"];

    /// <summary>Where they hang: in a story between two heads.</summary>
    static readonly float[] besideHouse = [-238, 210];

    /// <summary>So far from a stone, or its name couldn't be read; from the next lamp, and from what is sold.</summary>
    const float BesideStone = 44, BesideLamp = 90, Apart = 24, Close = 8;

    /// <summary>
    /// A market has room for them between its stalls, the practice ground outside of its banners, a pawnshop beside its sign, a clothshop before what
    /// hangs there. At a ferry only one bank is dry.
    /// </summary>
    static readonly Dictionary<string, float[]> elsewhere = new()
    {
        ["market"] = [-117, 158], ["pawnshop"] = [-238, 128], ["clothshop"] = [-148, 148], ["training"] = [-238, 238], ["postyard"] = [-238, 238],
        ["ferry"] = [-238],
        ["pagoda-灯屋"] = [-208], // at its other side lies a boat
        ["teahouse-茶舫"] = [-238],
        ["market-米市街"] = [-238],
        ["market-藕市"] = [], // the boats have their own
    };

    /// <summary>Where something blossoms or turns red in one season only, or its petals are blown.</summary>
    static readonly Dictionary<string, string> blossomTimes = new()
    {
        ["peachwoods"] = "spring", ["road-粉担路"] = "spring", ["road-花尽头"] = "spring", ["foodshop-桃胶铺"] = "spring",
        ["brambles"] = "spring", ["site-野蔷薇"] = "spring", ["site-榆钱坡"] = "spring", ["site-桂花地"] = "autumn",
        ["woods"] = "autumn", ["site-柿子树下"] = "autumn",
        ["lake"] = "summer", ["road-咸莲埂"] = "summer", ["flowers-塘埂"] = "summer", ["ship-藏船处"] = "summer",
        ["villagehouse-守塘棚"] = "summer", ["market-藕市"] = "summer", ["restaurant-荷香楼"] = "summer",
    };

    /// <summary>Kinds that look like others.</summary>
    static readonly (string Name, string Like)[] alike = [("outing", "road"), ("initialmap0", "snowpeak")];

    public static PictureTable Pictures { get; } = All();

    /// <summary>What shines at night. Where people live two lanterns stand before the house, and their light lies on the ground.</summary>
    public static void Shine(SKCanvas c, string name)
    {
        var things = ShineInside(c, name);
        if (HasLamps(name))
            LightLamps(c, name, things);
    }

    /// <summary>Without the lanterns before the house.</summary>
    /// <returns>What none stands before.</returns>
    public static IReadOnlyList<SKRect> ShineInside(SKCanvas c, string name) =>
        Lights.Shine(c, Side * 2, Above + Below, canvas => Pictures.Paint(canvas, name, Side * 2, Above + Below));

    /// <summary>Those outside, whoever sleeps inside.</summary>
    public static void LightLamps(SKCanvas c, string name, IReadOnlyList<SKRect> things)
    {
        float[] lamps = [.. FindRoom(name, things, Apart)];
        if (lamps.Length == 0) // so near that they all but touch, but nobody stands in the dark
            lamps = [.. FindRoom(name, things, Close)];
        c.Save();
        c.Translate(Side, Above + 9);
        c.Scale(1, .16f); // all of it lies in the picture
        using (var pool = SKShader.CreateRadialGradient(default, 250, [Hex("#FFC36B").A(.5f), Hex("#F2A04E").A(.22f), Hex("#F2A04E").A(0)],
            [0, .5f, 1], SKShaderTileMode.Clamp))
        using (var light = new SKPaint { Shader = pool })
            c.DrawCircle(0, 0, 250, light);
        c.Restore();
        foreach (float x in lamps)
            Lamp(c, x, Above + 4);
    }

    /// <summary>Each lamp stands in the nearest place where it hides nothing and the picture still holds its light, if there is one.</summary>
    /// <param name="room">Between a lamp and what stands beside it.</param>
    static IEnumerable<float> FindRoom(string name, IReadOnlyList<SKRect> things, float room)
    {
        const float glow = 76;
        float stone = Pictures.Find(name)?.Stone ?? 0;
        var taken = things.Select(thing => (Left: thing.Left - room, Right: thing.Right + room)).ToList();
        foreach (float beside in elsewhere.GetValueOrDefault(name[(name.IndexOf('_') + 1)..]) ?? elsewhere.GetValueOrDefault(KindOf(name), besideHouse))
        {
            float wished = KeepFrom(stone, Side + beside);
            float[] free = [.. taken.SelectMany(static one => (float[])[one.Left, one.Right]).Prepend(wished)
                .Where(x => (x == wished || x is >= glow and <= Side * 2 - glow) && !taken.Exists(one => x > one.Left && x < one.Right))];
            if (free.Length == 0)
                continue;
            float x = free.MinBy(x => MathF.Abs(x - wished));
            taken.Add((x - BesideLamp, x + BesideLamp));
            yield return x;
        }
    }

    /// <summary>Towards the middle of the picture, where there is room.</summary>
    static float KeepFrom(float stone, float x) =>
        stone == 0 || MathF.Abs(x - stone) >= BesideStone ? x : stone + MathF.CopySign(BesideStone, Side - stone);

    public static bool HasLamps(string name) => lit.Contains(KindOf(name));

    /// <summary>The season in which something blossoms there, if anything does.</summary>
    public static string? BlossomTime(string name) =>
        blossomTimes.GetValueOrDefault(name[(name.IndexOf('_') + 1)..]) ?? blossomTimes.GetValueOrDefault(KindOf(name));

    static string KindOf(string name) => name.Split('_', '-')[1];

    /// <summary>
    /// A lantern on a pole, with its light around it, below the boards on which something is written. In a crowd it is no larger than people.
    /// </summary>
    static void Lamp(SKCanvas c, float x, float ground)
    {
        if (LooseThings.IsThere(c, new(x - 17, ground - 100, x + 17, ground)))
            At(c, x, ground, c.Told.IsCrowded ? .68f : 1, () => Lamp(c));
    }

    static void Lamp(SKCanvas c)
    {
        const float y = -72;
        Spot(c, 0, y + 2, 42, Hex("#F9B45C").A(.45f), 9); // no farther than the picture
        Line(c, [-12, 0, -12, y - 28], 5, InkC, 0, 0);
        Line(c, [-14, y - 26, 4, y - 28], 4, InkC, 0, 0);
        using var paper = SKShader.CreateRadialGradient(new(0, y), 22, [Hex("#FFF1B8"), Hex("#FFB04A"), Hex("#D9502C")], [0, .55f, 1],
            SKShaderTileMode.Clamp);
        using var lamp = new SKPaint { Shader = paper, IsAntialias = true };
        c.DrawOval(0, y, 17, 21, lamp);
        Line(c, [-9, y - 20, 9, y - 20], 4.4f, InkC, 0, 0);
        Line(c, [-9, y + 20, 9, y + 20], 4.4f, InkC, 0, 0);
        Line(c, [0, y + 22, 1, y + 36], 3, Red, 0, .3f);
    }

    /// <summary>Places that have nothing in common with others of their kind.</summary>
    public static IEnumerable<KeyValuePair<string, Own>> Unlike => own.Where(static place => place.Value.Alone);

    /// <summary>Any kind as a part of another picture.</summary>
    public static void Kind(SKCanvas c, string name, string sign = "") => kinds[name].Draw(c, sign, true);

    static Dictionary<string, T> Together<T>(params IEnumerable<KeyValuePair<string, T>>[] tables) => new(tables.SelectMany(table => table));

    static float FloorAt(float deck) => deck > 0 ? Above - deck : 0;

    static float StoneAt(float x) => x != 0 ? Side + x : 0;

    static void DrawStone(SKCanvas c, float x, string name)
    {
        if (x != 0)
            StreetThings.Stele(c, x, name);
    }

    static PictureTable All()
    {
        var t = new PictureTable();
        foreach (var (name, front) in kinds.Concat(alike.Select(pair => KeyValuePair.Create(pair.Name, kinds[pair.Like]))))
            t.AddWritten("front_" + name, Side * 2, Above + Below, (c, written) =>
            {
                c.Translate(Side, Above);
                bool special = own.TryGetValue($"{name}-{written}", out var place);
                if (place.Alone)
                {
                    place.Draw(c);
                    DrawStone(c, place.Stone, written);
                    return;
                }
                front.Draw(c, written, special);
                DrawStone(c, front.Stone, written);
                place.Draw?.Invoke(c);
            }, front.Sign, longest: 5, floor: FloorAt(front.Deck), stone: StoneAt(front.Stone));

        foreach (var (name, place) in own)
            t.AddExample("front_" + name, place.Alone ? (FloorAt(place.Deck), StoneAt(place.Stone)) : null);

        // What hardly anybody stands before is its small painting, enlarged.
        foreach (var (name, draw) in SchoolPlaces.All.Concat(TownPlaces.All).Concat(WildPlaces.All))
            if (t.Find("front_" + name) is null)
                t.Add("front_" + name, Side * 2, Above + Below, c =>
                {
                    c.Translate(Side, Above);
                    c.Scale(2.1f);
                    draw(c);
                });
        return t;
    }
}
