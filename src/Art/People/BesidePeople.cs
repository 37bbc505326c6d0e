namespace Songfeng.Art.People;

/// <summary>
/// What stands or lies beside people and is too large for an icon, in the size of <see cref="Townsfolk"/>: "beside_" and the thing.
/// Each is drawn on (0, 0), the ground below its middle.
/// </summary>
static partial class BesidePeople
{
    const float Below = 14;

    static readonly SKColor iron = Hex("#4A4A4A"), canvas = Hex("#E9DCBD"), glaze = Hex("#6B4A38"), rice = Hex("#F7F1E0"), water = Hex("#8FB3BC");

    static readonly (string Name, float Width, float Height, Action<SKCanvas> Draw)[] all =
    [
        ("big-pot", 112, 84, static c => BigPot(c, hasLid: true)), ("open-pot", 112, 84, static c => BigPot(c, hasLid: false)),
        ("rice-pot", 112, 110, RicePot), ("half-full-pot", 112, 84, HalfFullPot),
        ("rice-jar", 96, 92, static c => Dregs(c, rice)), ("water-jar", 96, 92, static c => Vat(c, 2.4f, water)), ("coin-jar", 96, 92, CoinJar),
        ("scant-jar", 96, 92, static c => Vat(c, 12, rice)), ("empty-jar", 96, 92, static c => Vat(c, 0, Hex("#3A2A22"))),
        ("muddy-bucket", 96, 110, MuddyBucket),
        ("tied-pot", 112, 95, TiedPot), ("dented-pot", 112, 84, DentedPot), ("pot-on-note", 130, 84, PotOnNote), ("lid-note", 200, 95, LidNote),
        ("fish-pot", 112, 95, FishPot),
        ("sail", 150, 76, Sail), ("rolled-shadow", 120, 46, RolledShadow), ("ladder", 74, 190, static c => FarPoses.Ladder(c, 0, 0, 164)),
        ("footprints", 156, 52, static c => Trail(c, Sole, trodden, (1.24f, -10), (.8f, 11))),
        ("five-footprints", 270, 52, FiveWent),
        ("pawprints", 156, 52, static c => Trail(c, Paw, trodden, (1.24f, -10), (.8f, 11))),
        ("steelyard", 130, 120, static c => Steelyard(c, Book)), ("steelyard-on-brick", 130, 120, static c => Steelyard(c, Brick)),
        ("steelyard-askew", 130, 120, SteelyardAskew),
    ];

    // Not before both parts of the table are there.
    static readonly Lazy<PictureTable> pictures = new(All);

    public static PictureTable Pictures => pictures.Value;

    static PictureTable All()
    {
        var t = new PictureTable();
        foreach (var (name, width, height, draw) in all.Concat(once).Concat(told).Concat(tales))
            t.Add("beside_" + name, width, height, c =>
            {
                c.Translate(width / 2, height - Below);
                draw(c);
            }, 12);
        t.AddWritten("beside_named-pillar", 60, 180, static (c, first) =>
        {
            c.Translate(30, 180 - Below);
            NamedPillar(c, first);
        }, "", bleed: 12, longest: int.MaxValue);
        AddBearing(t);
        AddTables(t);
        return t;
    }

    public static bool Knows(string thing) => (Pictures.Find("beside_" + thing) ?? Icons.IconFamily.Pictures.Find("icon_" + thing)) is not null;

    /// <summary>One of these or any icon, as high as this; its foot is at (x, y).</summary>
    public static void Paint(SKCanvas c, string thing, float x, float y, float high)
    {
        if (all.Concat(once).Concat(told).Concat(tales).FirstOrDefault(one => one.Name == thing) is { Draw: { } draw } large)
            At(c, x, y, high / (large.Height - Below), () => draw(c));
        else
            Item(c, thing, x, y, high);
    }

    static void Shadow(SKCanvas c, float half) => Oval(c, 0, 1, half, half * .12f + 3, InkC.A(.28f), 4);

    /// <param name="hasLid">Otherwise one sees that there is nothing in it.</param>
    static void BigPot(SKCanvas c, bool hasLid)
    {
        Shadow(c, 46);
        foreach (int side in (int[])[-1, 1])
        {
            Line(c, [side * 24, -10, side * 29, 0], 8, InkC, 0, 0);
            using var ear = OvalPath(side * 48, -38, 6.5f, 7.5f);
            Outline(c, ear, 6.4f, InkC, 2, .2f);
            Outline(c, ear, 3, Mix(iron, Cream, .3f), 2, .2f);
        }
        Shape(c, "-46,-44! -47,-24 -36,-8 -18,-3 18,-3 36,-8 47,-24 46,-44!", iron, 2.8f);
        Line(c, "-38,-34 -34,-20 -24,-11", 4, Cream.A(.3f), .3f, .5f);
        if (!hasLid)
        {
            Oval(c, 0, -45, 50, 10, InkC);
            Oval(c, 0, -44, 45, 7, Mix(iron, InkC, .45f));
            Line(c, "-34,-42 0,-38 34,-42", 2.4f, Cream.A(.25f), .3f, .3f);
            return;
        }
        Line(c, "-50,-45 0,-41 50,-45", 6.4f, InkC, .02f, .02f);
        Shape(c, "-47,-47! -34,-57 -12,-61 12,-61 34,-57 47,-47! 0,-43", Hex("#B58A5A"), 2.6f);
        foreach (string board in (string[])["-22,-58 -25,-46", "0,-60 0,-45", "22,-58 25,-46"])
            Line(c, board, 1.8f, InkC.A(.5f), .05f, .05f);
        Shape(c, "-12,-61! -11,-68! 11,-68! 12,-61!", Wood, 2.2f);
    }

    /// <summary>Of what isn't cooked yet; one looks into it from above.</summary>
    static void HalfFullPot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Oval(c, 0, -46, 50, 18, InkC);
        Oval(c, 0, -46, 47, 15.6f, Mix(iron, Cream, .22f));
        Oval(c, 0, -45, 43, 13, Mix(iron, InkC, .5f));
        using var mouth = OvalPath(0, -45, 43, 13);
        c.Save();
        c.ClipPath(mouth, SKClipOperation.Intersect, antialias: true);
        Oval(c, 0, -34, 37, 10.6f, InkC.A(.5f));
        Oval(c, 0, -33, 36, 10, rice);
        for (int i = 0; i < 16; i++)
        {
            float x = -28 + 56 * Hash(i * 3 + 1), y = -41 + 7 * Hash(i * 7);
            Line(c, [x, y, x + 3.4f, y + .8f], 1.5f, InkC.A(.3f), .2f, .2f, i);
        }
        c.Restore();
    }

    static void Steam(SKCanvas c, float y)
    {
        foreach (float x in (float[])[-20, 0, 20])
            Line(c, [x, y, x - 5, y - 10, x + 4, y - 18, x - 1, y - 30], 4, Cream.A(.85f), .3f, .6f);
    }

    /// <summary>For whoever comes with a bowl.</summary>
    static void CongeePot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Oval(c, 0, -44, 43, 6.4f, Hex("#EFE3C4"));
        Line(c, "-30,-44 -12,-46 4,-43 26,-45", 2, InkC.A(.2f), .2f, .2f);
        Steam(c, -50);
    }

    /// <summary>Just done.</summary>
    static void RicePot(SKCanvas c)
    {
        BigPot(c, hasLid: false);
        Shape(c, "-42,-42! -32,-52 -12,-57 12,-57 32,-52 42,-42! 20,-38 -20,-38", rice, 2.2f);
        foreach (var (x, y) in ((float, float)[])[(-24, -47), (-8, -52), (6, -46), (20, -50), (28, -45)])
            Line(c, [x, y, x + 5, y + 1], 2, InkC.A(.28f), .2f, .2f);
        Steam(c, -62);
    }

    /// <summary>Wide enough that one sees how far it is filled.</summary>
    static void Vat(SKCanvas c, float depth, SKColor filling)
    {
        Shadow(c, 38);
        Shape(c, "-37,-68! -43,-46 -38,-20 -26,-1! 26,-1! 38,-20 43,-46 37,-68!", glaze, 2.8f);
        Line(c, "-33,-54 -32,-34 -24,-14", 5, Cream.A(.3f), .3f, .5f);
        foreach (string drop in (string[])["-14,-56 -13,-40", "8,-57 8,-34", "26,-56 24,-44"]) // where the glaze ran
            Line(c, drop, 6, Mix(glaze, InkC, .35f), .05f, .5f);
        Oval(c, 0, -68, 41, 11.4f, InkC);
        Oval(c, 0, -68.5f, 38, 9, Mix(glaze, Cream, .28f));
        Oval(c, 0, -67.5f, 34, 7.4f, Hex("#3A2A22"));
        using var mouth = OvalPath(0, -67.5f, 34, 7.4f);
        c.Save();
        c.ClipPath(mouth, SKClipOperation.Intersect, antialias: true);
        Oval(c, 0, -67.5f + depth, 33, 7.4f, filling);
        c.Restore();
    }

    /// <summary>One sees the bottom.</summary>
    static void Dregs(SKCanvas c, SKColor last)
    {
        Vat(c, 0, Hex("#3A2A22"));
        Oval(c, 2, -64.5f, 15, 2.8f, last);
        foreach (var (x, y) in ((float, float)[])[(-20, -66), (-16, -63.5f), (23, -65.5f)])
            Spot(c, x, y, 1.1f, last);
    }

    static void CoinJar(SKCanvas c)
    {
        Vat(c, 5, Hex("#C29A4B"));
        foreach (var (x, y) in ((float, float)[])[(-14, -65), (-2, -66), (11, -64), (20, -66), (-22, -64), (36, -2), (-44, 1)])
        {
            Oval(c, x, y, 5.6f, 3.2f, InkC);
            Oval(c, x, y, 4.2f, 2.2f, Hex("#E3C27C"));
            Spot(c, x, y, 1, InkC);
        }
    }

    static void Sail(SKCanvas c)
    {
        Shadow(c, 62);
        Shape(c, "-62,-1! -66,-16 -58,-25! 56,-27! 66,-18 62,-1!", Mix(canvas, Straw, .4f), 2.6f);
        Shape(c, "-58,-22! -62,-34 -54,-42! 52,-44! 60,-34 57,-23!", Mix(canvas, Straw, .2f), 2.6f);
        Shape(c, "-54,-40! -56,-50 -48,-57! 46,-59! 54,-50 52,-41! 34,-40! 22,-16! -2,-38!", canvas, 2.6f);
        foreach (string batten in (string[])["-61,-11 0,-9 62,-11", "-57,-31 -20,-30 8,-30", "-52,-49 0,-48 50,-50"])
            Line(c, batten, 4, Mix(Wood, Straw, .3f), .02f, .02f);
        At(c, 21, -32, 1, () => // its head points to the shore
        {
            Shape(c, "-9,0 -3,-5 5,-3! 11,-7! 10,0 11,7! 5,3! -3,5", Red, 1.4f);
            Spot(c, -5, -1, 1.2f, Cream);
        }, 1, -14);
        Line(c, "-30,-61 -34,-30 -28,0", 4.6f, Straw, .02f, .02f);
        Line(c, "-31,-61 -35,-30 -29,0", 1.4f, InkC.A(.6f), .02f, .02f);
    }

    /// <summary>It keeps best that way.</summary>
    static void RolledShadow(SKCanvas c)
    {
        var grey = Hex("#55566A").A(.86f);
        Shape(c, "-46,-2! -50,-14 -44,-25! 44,-27! 50,-14 45,-1!", grey, 2.2f);
        Line(c, "-40,-19 0,-21 40,-20", 2, InkC.A(.4f), .2f, .3f);
        foreach (var (radius, line) in ((float, float)[])[(10.5f, 2.2f), (6, 1.8f), (2.4f, 1.6f)])
        {
            using var turn = OvalPath(-44, -13, radius * .62f, radius);
            Fill(c, turn, Mix(grey, InkC, .12f));
            Outline(c, turn, line, InkC.A(.8f), 3, .4f);
        }
        foreach (float x in (float[])[-18, 22])
            Line(c, [x, -28, x + 3, -14, x, 0], 3.6f, Red, .02f, .02f);
    }

    /// <summary>Away into the distance.</summary>
    /// <param name="walkers">How large their feet are, and how far beside the middle they went.</param>
    static void Trail(SKCanvas c, Action<SKCanvas, SKColor> print, SKColor colour, params (float Size, float Off)[] walkers)
    {
        foreach (var (size, off) in walkers)
            for (int i = 0; i < 7; i++)
            {
                float far = (i + off * .02f) / 6, near = 1 - .4f * far, side = i % 2 == 0 ? -1 : 1;
                c.Save();
                c.Translate(-64 + 128 * far - side * 2 * size, 2 - 26 * far + (off + side * 5.4f * size) * near);
                c.Scale(size * near * side, size * near * .62f);
                c.RotateDegrees(side * 70);
                print(c, colour);
                c.Restore();
            }
    }

    /// <summary>Side by side to the first of many steps; those at the left stand beside them.</summary>
    static void FiveWent(SKCanvas c)
    {
        for (int walker = 0; walker < 5; walker++)
            for (int i = 0; i < 4; i++)
                Print(c, -26 + walker * (36 - i) + (i % 2 == 0 ? -5 : 5), 11 - i * 9, 1 - i * .07f, 0);
    }

    static void Print(SKCanvas c, float x, float y, float size, float turn)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(size, size * .62f);
        c.RotateDegrees(turn);
        Sole(c, trodden);
        c.Restore();
    }

    static readonly SKColor trodden = Hex("#3F3A3C").A(.66f);

    static void Sole(SKCanvas c, SKColor trodden)
    {
        Fill(c, "-4,-11 2,-13 6,-8 5,1 2,4 -3,3 -5,-4", trodden, .5f);
        Oval(c, 0, 10, 3.8f, 4.6f, trodden, .5f);
    }

    static void Paw(SKCanvas c, SKColor trodden)
    {
        Oval(c, 0, 4, 5.4f, 4.4f, trodden, .4f);
        for (int toe = 0; toe < 4; toe++)
            Oval(c, -6 + toe * 4, -4 - (toe is 1 or 2 ? 4 : 0), 2, 2.8f, trodden, .3f);
    }

    /// <summary>It has stood on that for ten years.</summary>
    static void Book(SKCanvas c)
    {
        Shape(c, "-26,0! -27,-10! 25,-12! 27,-2!", Hex("#48617A"), 2.2f);
        Line(c, "-25,-4 0,-5 26,-6", 3.2f, Hex("#F3E7CB"), 0, 0);
    }

    static void Brick(SKCanvas c) => Shape(c, "-25,0! -25,-12! 25,-12! 25,0!", Hex("#9A6A58"), 2.4f);

    /// <param name="under">Without it one ounce is less.</param>
    static void Steelyard(SKCanvas c, Action<SKCanvas> under)
    {
        Shadow(c, 48);
        under(c);
        Balance(c);
    }

    /// <summary>Nothing lies under it any more.</summary>
    static void SteelyardAskew(SKCanvas c)
    {
        Shadow(c, 40);
        At(c, 0, 11, 1, () => Balance(c), 1, 9);
    }

    static void Balance(SKCanvas c)
    {
        Shape(c, "-20,-11! -16,-19! 15,-20! 20,-12!", Wood, 2.2f);
        Beam(c, 0, -18, 0, -92, 7, Wood);
        Line(c, "-2,-90 10,-97 16,-90", 5, InkC, .05f, .2f);
        Line(c, "15,-90 14,-82", 1.8f, Red, 0, 0);
        Line(c, "-48,-72 14,-81 56,-87", 6, InkC, .02f, .2f);
        Line(c, "-48,-72 14,-81 56,-87", 3.2f, Hex("#B5683C"), .02f, .2f);
        for (int i = 0; i < 8; i++) // a star for each ounce
            Spot(c, -16 + i * 9, -76.6f - i * 1.3f, 1, Hex("#F3D58A"));
        foreach (string cord in (string[])["-46,-72 -62,-36", "-46,-72 -46,-34", "-46,-72 -30,-36"])
            Line(c, cord, 1.6f, InkC, 0, 0);
        Shape(c, "-64,-38! -56,-29 -46,-27 -36,-29 -28,-38! -46,-35", Hex("#C29A4B"), 2.2f);
        Line(c, "40,-85 40,-66", 1.6f, InkC, 0, 0);
        Shape(c, "36,-66! 32,-56 35,-48! 45,-48! 48,-56 44,-66!", iron, 2.2f);
    }
}
