namespace Songfeng.Art.People;

/// <summary>People at work; what they work on stands at their left.</summary>
static class WorkPoses
{
    static readonly SKColor iron = Hex("#7C8488"), clay = Hex("#7A4A33"), paper = Hex("#F8F1DF"), steam = Hex("#FBF7EC");

    static readonly Pose pull = new(static b =>
    {
        b.Ground(() => Beam(b.Canvas, "-14,-84 -38,-89 -86,-80", 5, 3.4f, Straw, 0, 0)); // on to the next hands
        b.Sleeves("-13,-79 -30,-76 -38,-64", "13,-79 2,-66 -14,-62");
        b.Fist(-41, -63);
        b.Fist(-18, -63);
    }, Stance.Lunging, Lean: -16, Nod: -4);

    public static readonly Dictionary<string, Pose> All = new()
    {
        ["work"] = new(b => { b.Sleeves("-12,-78 -26,-64 -42,-62", "13,-78 4,-62 -28,-56"); b.Hand(-44, -62); b.Hand(-31, -56); }),
        ["chop"] = Lift(Axe, Log),
        ["chop-2"] = Strike(Axe, Log),
        ["pick"] = Lift(Pickaxe, Rock),
        ["pick-2"] = Strike(Pickaxe, Rock),
        ["hammer"] = Lift(Mallet, Bench),
        ["hammer-2"] = Strike(Mallet, Bench),
        ["forge"] = Lift(Mallet, Anvil),
        ["hoe"] = new(b =>
        {
            b.Ground(() =>
            {
                b.Shape("-66,3 -58,-7 -42,-9 -28,3", Hex("#9A7A50"), 1.8f);
                b.Pole("-9,-116 -44,-10");
                b.Shape("-41,-14! -50,-10 -60,1! -52,3 -40,-8!", iron, 1.8f);
            });
            b.Sleeves("-13,-79 -30,-70 -29,-56", "13,-79 8,-62 -18,-70");
            b.Fist(-30, -54);
            b.Fist(-20, -71);
        }, Lean: 22, Nod: 4),
        ["hoe-2"] = Raise("-52,-116! -60,-118 -74,-110! -70,-102 -58,-106!"),
        ["spade"] = Raise("-48,-112! -56,-124 -73,-130 -70,-113 -60,-102!"),
        ["sweep"] = Sweep(Hex("#C8743C")),
        ["sweep-snow"] = Sweep(Hex("#F4F6F7")),
        ["stir"] = new(b =>
        {
            // A toss: half of the dish is in the air.
            Oval(b.Canvas, -50, -46, 17, 8, Hex("#FFB45A").A(.65f), 5);
            foreach (var (x, y, green) in ((float, float, bool)[])[(-62, -88, true), (-48, -96, false), (-40, -84, true), (-56, -76, false), (-46, -72, true)])
                Line(b.Canvas, [x, y, x + 6, y - 2], 6, green ? Hex("#6F9A4E") : Hex("#D98A3C"), .3f, .4f);
            b.Limb("-34,-62 -24,-60", 4, Wood);
            b.Shape("-74,-66! -66,-53 -52,-49 -40,-53 -32,-66!", Hex("#3D3B39"));
            Oval(b.Canvas, -53, -66, 20, 4, Hex("#7E9A62"));
            b.Sleeves("-13,-78 -28,-66 -26,-58", "13,-79 12,-64 -14,-72");
            b.Pole("-14,-74 -44,-72", iron);
            b.Fist(-25, -59);
            b.Fist(-16, -74);
        }, Lean: -4),
        ["ladle"] = new(b => // a pot that feeds more than one
        {
            b.Ground(() =>
            {
                BesidePeople.Paint(b.Canvas, "rice-pot", -54, 0, 64);
                b.Pole("-26,-122 -50,-34", Wood);
            });
            b.Sleeves("-13,-79 -34,-74 -34,-82", "13,-79 8,-64 -28,-70");
            b.Fist(-34, -82);
            b.Fist(-30, -70);
        }, Lean: 5, Nod: 5),
        ["engrave"] = new(b => // into whatever stands before them
        {
            b.Limb("-34,-66 -58,-68", 3, iron);
            b.Pole("-18,-92 -34,-78", Wood);
            b.Shape("-42,-84! -34,-90! -26,-74! -34,-68!", Hex("#9A7A50"), 1.8f);
            b.Sleeves("-13,-79 -27,-62 -34,-62", "13,-79 2,-76 -12,-88");
            b.Fist(-36, -65);
            b.Fist(-16, -92);
            foreach (string chip in (string[])["-62,-60 -66,-54", "-66,-72 -73,-76", "-64,-66 -72,-64", "-58,-56 -58,-48"])
                Line(b.Canvas, chip, 2.8f, InkC.A(.7f), .1f, .4f);
        }, Lean: 9, Nod: 6),
        ["brew"] = new(b =>
        {
            b.Ground(() =>
            {
                b.Pole("-27,-126 -50,-34", Wood);
                b.Shape("-72,-42! -80,-22 -70,0! -36,0! -26,-22 -34,-42!", clay);
                Oval(b.Canvas, -53, -42, 18, 4.6f, InkC);
                Oval(b.Canvas, -53, -41, 15, 3.2f, Hex("#E6D3A4"));
                Line(b.Canvas, "-40,-60 -48,-40", 3.6f, Wood, 0, 0);
                b.Shape("-63,-24! -53,-34! -43,-24! -53,-14!", Red, 1.5f);
                Letters.Write(b.Canvas, "酒", -53, -20, 11, Hex("#F3D58A"), SKTextAlign.Center, bold: true);
            });
            b.Sleeves("-13,-79 -34,-74 -34,-82", "13,-79 8,-64 -28,-70");
            b.Fist(-36, -84);
            b.Fist(-31, -70);
        }, Lean: 5, Nod: 5),
        ["pound"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -30,-74 -36,-66", "13,-79 8,-60 -26,-54"));
            b.Pole("-40,-58 -42,-22", Hex("#C4BBAA"));
            b.Shape("-60,-24! -56,-4 -50,0! -34,0! -28,-4 -24,-24!", Hex("#A8A08E"));
            Oval(b.Canvas, -42, -24, 16, 4, Hex("#6F8F4E"));
            Line(b.Canvas, "-41,-34 -42,-22", 4, Hex("#C4BBAA"), 0, 0);
            b.Fist(-40, -42);
            b.Fist(-25, -24);
        }, Lean: 8, Nod: 8),
        ["wash-bowls"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -30,-72 -30,-60", "13,-79 8,-58 -22,-54"));
            b.Shape("-70,-25! -64,0! -22,0! -16,-25!", Hex("#A3744C"));
            Line(b.Canvas, "-67,-12 -43,-9 -19,-12", 3.4f, iron, 0, 0);
            Oval(b.Canvas, -43, -25, 27, 6.4f, InkC);
            Oval(b.Canvas, -43, -25, 24, 4.4f, Hex("#A9C6C8"));
            b.Shape("-56,-37! -52,-26 -47,-23! -39,-23! -34,-26 -30,-37!", Hex("#4E7C9C"), 1.9f);
            foreach (var (x, y, r) in ((float, float, float)[])[(-58, -27, 4), (-62, -23, 3), (-28, -26, 4.4f), (-23, -23, 3), (-52, -22, 3)])
                Spot(b.Canvas, x, y, r, paper);
            b.Hand(-55, -34);
            b.Hand(-30, -34);
            for (int i = 0; i < 3; i++) // the clean ones
                At(b.Canvas, 40, -i * 6, 1, () => b.Shape("-12,-8! -9,-1 -5,1! 5,1! 9,-1 12,-8!", Hex(i == 1 ? "#8C6A4A" : "#4E7C9C"), 1.8f));
        }, Lean: 8, Nod: 8),
        // There is a word under this one.
        ["wash-bowls-found"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Shape("-70,-25! -64,0! -22,0! -16,-25!", Hex("#A3744C"));
            Line(b.Canvas, "-67,-12 -43,-9 -19,-12", 3.4f, iron, 0, 0);
            Oval(b.Canvas, -43, -25, 27, 6.4f, InkC);
            Oval(b.Canvas, -43, -25, 24, 4.4f, Hex("#A9C6C8"));
            b.Upper(() =>
            {
                b.Sleeves("-13,-79 -33,-74 -40,-80", "13,-79 6,-64 -14,-74");
                BesidePeople.Paint(b.Canvas, "bowlfoot-厚", -31, -76, 30);
                b.Hand(-45, -82);
                b.Hand(-17, -79);
                StandingPoses.Shout(b, 1);
            });
        }, Lean: 4, Feels: Feeling.Amazed),
        ["slice"] = new(b =>
        {
            b.Ground(() =>
            {
                Beam(b.Canvas, -70, 1, -68, -64, 6, Wood);
                Beam(b.Canvas, -24, 1, -26, -64, 6, Wood);
                b.Shape("-78,-72! -18,-72! -18,-64! -78,-64!", Hex("#D2A873"));
                for (int i = 0; i < 6; i++) // all of one length
                    Line(b.Canvas, [-74 + i * 4.4f, -75, -72 + i * 4.4f, -73], 5, Hex(i % 2 == 0 ? "#6F9A4E" : "#DDE6C4"), 0, 0);
                Beam(b.Canvas, "-46,-75 -22,-76", 6.4f, 4, Hex("#7FA35A"), 0, .1f);
                b.Shape("-58,-90! -42,-90! -42,-75! -57,-75!", Hex("#C9D1D2"), 1.8f);
            });
            b.Sleeves("-13,-79 -32,-72 -38,-63", "13,-79 10,-58 -20,-53");
            b.Fist(-41, -60);
            b.Hand(-25, -51);
        }, Lean: 7, Nod: 9),
        ["pull"] = pull,
        // He had been about to sell them.
        ["pull-umbrellas"] = pull with { Behind = b => b.Upper(() =>
        {
            At(b.Canvas, 4, -78, 1, () => Item(b.Canvas, "umbrella", 0, 0, 84), 1, 10);
            foreach (float turn in (float[])[20, 34])
                At(b.Canvas, 10, -60, 1, () => b.Shape("-2,4! 2,4! 7,-46 2,-62! -2,-62! -7,-46", turn < 30 ? Red : Hex("#C9A05A"), 2), 1, turn);
        }), Towers = true },
        ["scarecrow"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-82 -50,-80", "13,-79 32,-82 50,-80");
            b.Hand(-55, -80);
            b.Hand(55, -80);
            foreach (var (x, flip) in ((float, int)[])[(-42, 1), (38, -1)])
                At(b.Canvas, x, -88, .62f, () => Animals.Sparrow(b.Canvas), flip);
        }),
        ["gong"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-80 -40,-94", "13,-79 6,-66 -18,-70");
            Line(b.Canvas, "-42,-98 -49,-84", 1.8f, Red, 0, 0);
            Line(b.Canvas, "-42,-98 -36,-84", 1.8f, Red, 0, 0);
            Spot(b.Canvas, -43, -70, 17, InkC);
            Spot(b.Canvas, -43, -70, 14.4f, Hex("#B98A3A"));
            Spot(b.Canvas, -43, -70, 10, Hex("#CFA850"));
            Spot(b.Canvas, -43, -70, 4, Hex("#E3C27C"));
            b.Fist(-42, -98);
            b.Pole("-16,-71 -31,-72", Wood);
            Spot(b.Canvas, -32, -72, 5, InkC);
            Spot(b.Canvas, -32, -72, 3.4f, paper);
            b.Fist(-17, -71);
            foreach (string sound in (string[])["-64,-84 -72,-90", "-66,-70 -76,-70", "-64,-56 -72,-50"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }),
        ["ring"] = new(b => // the bell hangs before them
        {
            b.Pole("-20,-74 -60,-90", Wood);
            Mallet(b, -65, -92);
            b.Sleeves("-13,-79 -28,-72 -36,-80", "13,-79 6,-66 -20,-72");
            b.Fist(-38, -82);
            b.Fist(-22, -76);
            foreach (string sound in (string[])["-80,-108 -88,-116", "-82,-94 -91,-95", "-78,-80 -87,-73"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Lean: 4),
        ["gather"] = new(_ => { }, Stance.Kneeling, b => b.Upper(() =>
        {
            b.Shape("10,-88! 12,-60 18,-50! 40,-52! 44,-66 42,-88!", Hex("#B79B62"));
            foreach (string leaf in (string[])["18,-88 14,-100 20,-108", "26,-88 28,-102 24,-110", "34,-88 40,-100 46,-104"])
                Line(b.Canvas, leaf, 6, Hex("#5E8A4E"), .1f, .6f);
        }), b =>
        {
            foreach (string leaf in (string[])["-58,2 -62,-12 -72,-18", "-58,2 -58,-16 -60,-28", "-58,2 -52,-12 -44,-18"])
                Line(b.Canvas, leaf, 6, Hex("#5E8A4E"), .1f, .6f);
            Spot(b.Canvas, -60, -30, 4, Red);
            b.Upper(() => b.Sleeves("-13,-79 -32,-70 -44,-58", "13,-79 8,-54 -12,-46"));
            b.Hand(-49, -12);
            b.Hand(-18, -8);
        }, Lean: 20, Nod: 4),
        ["aim"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-82 -46,-84", "13,-79 34,-80 14,-88");
            Beam(b.Canvas, "-42,-130 -62,-108 -64,-84 -62,-60 -42,-38", 6.4f, 3.4f, Hex("#A5683C"), .1f, .1f);
        }, Stance.Lunging, Held: b => b.Upper(() =>
        {
            Line(b.Canvas, "-42,-128 -18,-86", 1.4f, InkC, 0, 0);
            Line(b.Canvas, "-42,-40 -18,-86", 1.4f, InkC, 0, 0);
            Line(b.Canvas, "-18,-86 -74,-85", 2.6f, InkC, 0, 0);
            Fill(b.Canvas, "-72,-89! -84,-85! -72,-81!", InkC);
            b.Fist(-17, -86);
            b.Fist(-62, -84);
        })),
        ["heal"] = new(b =>
        {
            b.Sleeves("-13,-78 -28,-66 -40,-62", "13,-78 6,-60 -26,-56");
            b.Steam(-42, -74, steam);
            b.Shape("-54,-72! -51,-60! -35,-60! -32,-72!", Hex("#E9E2D0"), 1.9f);
            Oval(b.Canvas, -43, -72, 9.4f, 2.6f, Hex("#5E4630"));
            b.Hand(-48, -60);
            b.Hand(-34, -58);
        }, Held: b => b.Upper(() =>
        {
            foreach (string strap in (string[])["9,-85 12,-66 7,-46", "9,-85 20,-68 26,-46"]) // over the shoulder
                Beam(b.Canvas, strap, 4.6f, 2.8f, clay, 0, 0);
            b.Shape("4,-48! 4,-26! 28,-26! 28,-48!", Hex("#8A5A3C"));
            Letters.Write(b.Canvas, "药", 16, -31, 15, Hex("#F3D58A"), SKTextAlign.Center, bold: true);
        }), Lean: 6, Nod: 5),
        ["sew"] = Sew(b =>
        {
            b.Shape("-30,-32! -10,-37 10,-36 26,-31! 31,-16 27,-3! 16,-9 6,-2! -6,-10 -18,-4! -32,-8 -34,-18", Hex("#B5564A"));
            Line(b.Canvas, "-31,-12 -18,-9 -6,-15 6,-8 16,-14 28,-9", 2.6f, Hex("#F3D58A"), 0, 0);
            Line(b.Canvas, "-12,-34 -14,-20", 1.8f, InkC.A(.5f), .2f, .5f);
            Line(b.Canvas, "12,-34 16,-22", 1.8f, InkC.A(.5f), .2f, .5f);
        }),
        // One on which nothing is written yet.
        ["sew-flag"] = Sew(b =>
        {
            b.Shape("-46,-37! -14,-33 14,-39 44,-35! 46,-14 41,9! 14,3 -14,11 -47,6! -43,-14", SKColors.White, 2);
            Line(b.Canvas, "-42,-33 -14,-29 14,-35 40,-31", 1.8f, Red, 0, 0);
        }),
        ["carve"] = Seated(b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -29,-66 -20,-58", "13,-79 31,-68 22,-74"));
            // A duck, so far only in front.
            b.Shape("-21,-58! -33,-56 -32,-52 -22,-51! -20,-40 -12,-34! 8,-34! 8,-56! -4,-54 -9,-50 -8,-60 -14,-66 -21,-64", Hex("#D2A873"));
            Spot(b.Canvas, -16, -59, 1.7f, InkC);
            b.Limb("18,-58 7,-54", 2.6f, iron);
            b.Fist(-18, -37);
            b.Fist(18, -57);
            foreach (var (x, y) in ((float, float)[])[(-34, 2), (-26, -1), (-40, -4), (18, 3)])
                Line(b.Canvas, [x, y, x + 5, y - 4, x + 8, y], 2.6f, Hex("#D9BE8C"), .2f, .3f);
        }),
        ["count-coins"] = AtDesk(b => // copper, and so many of them that one sees it on the fingers
        {
            foreach (var (x, high) in ((float, int)[])[(-48, 5), (-36, 3), (24, 4), (35, 6)])
                for (int i = 0; i < high; i++)
                {
                    Oval(b.Canvas, x, -30 - i * 3.4f, 6.8f, 3.2f, InkC);
                    Oval(b.Canvas, x, -30.4f - i * 3.4f, 5.6f, 2.2f, Hex("#C9A04A"));
                }
            b.Upper(() => b.Sleeves("-13,-79 -33,-68 -25,-78", "13,-79 33,-68 19,-78"));
            b.Canvas.SaveLayer(null);
            b.Hand(-19, -37);
            b.Hand(12, -37);
            b.Canvas.ClipRect(new(-17, -60, 11, 0), SKClipOperation.Intersect, antialias: true);
            b.Canvas.DrawColor(Hex("#3F9450").A(.8f), SKBlendMode.SrcATop);
            b.Canvas.Restore();
            Item(b.Canvas, "coin", -3, -29, 15);
        }),
        ["write"] = Write,
        ["sign"] = Sign(writes: true), ["sign-print"] = Sign(writes: false), // what two promise each other
    };

    /// <summary>His name stands there, and now his finger: it is as red as the print.</summary>
    static Pose Sign(bool writes) => AtDesk(b =>
    {
        b.Shape("-50,-27! -40,-44! 10,-44! 6,-27!", Red, 1.6f);
        b.Shape("-44,-29! -37,-42! 5,-42! 2,-29!", paper, 1);
        for (int i = 0; i < 3; i++)
            Line(b.Canvas, [-18 - i * 6, -40, -19 - i * 6.4f, -32], 1.8f, InkC, 0, .3f, i);
        b.Shape("20,-27! 20,-34! 36,-34! 36,-27!", Hex("#4E7C9C"), 1.6f);
        Oval(b.Canvas, 28, -34, 8, 2.4f, Red);
        b.Upper(() => b.Sleeves(writes ? "-13,-79 -31,-72 -27,-84" : "-13,-79 -29,-66 -20,-58", "13,-79 27,-68 15,-62"));
        if (writes)
        {
            Line(b.Canvas, "-24,-68 -33,-42", 3, Hex("#A98A5A"), 0, 0);
            Line(b.Canvas, "-31,-47 -34,-39", 4.6f, InkC, .1f, .7f);
            b.Fist(-28, -53);
        }
        Oval(b.Canvas, -9, -36, 4, 4.4f, Red);
        b.Finger(8, -41);
        Oval(b.Canvas, -1, -41, 3, 2.6f, Red);
    });

    static Pose Write => AtDesk(b =>
    {
        b.Shape("-46,-27! -40,-33! 0,-33! -2,-27!", paper, 1.5f);
        for (int i = 0; i < 4; i++)
            Line(b.Canvas, [-34 + i * 7, -32, -36 + i * 7, -28], 1.8f, InkC, 0, .3f, i);
        b.Shape("14,-27! 15,-34! 30,-34! 31,-27!", Hex("#3A3632"), 1.6f);
        b.Upper(() => b.Sleeves("-13,-79 -31,-72 -27,-80", "13,-79 25,-68 10,-67"));
        Line(b.Canvas, "-22,-60 -32,-32", 3, Hex("#A98A5A"), 0, 0);
        Line(b.Canvas, "-30,-38 -33,-30", 4.6f, InkC, .1f, .7f);
        b.Fist(-27, -43);
        b.Hand(8, -30);
    });

    /// <param name="away">What flies before the broom.</param>
    static Pose Sweep(SKColor away) => new(b => b.Sleeves("-13,-79 -33,-72 -32,-60", "13,-79 8,-62 -18,-72"), Held: b =>
    {
        b.Ground(() => // before whatever they wear over their shoulders
        {
            b.Pole("-17,-107 -46,-26");
            for (int i = 0; i < 7; i++)
                Line(b.Canvas, [-45, -30, -53 + i * 2, -14, -66 + i * 5, 1], 4.4f, Mix(Straw, InkC, i % 2 * .3f), 0, .2f, i);
            Line(b.Canvas, "-51,-22 -43,-19", 3, Red, 0, 0);
            foreach (var (x, y) in ((float, float)[])[(-74, -2), (-80, -9), (-70, -14), (-32, 3)])
                Line(b.Canvas, [x, y, x + 6, y - 3], 4.6f, away, .4f, .5f);
        });
        b.Upper(() =>
        {
            b.Fist(-32, -57);
            b.Fist(-21, -74);
        });
    }, Lean: 9, Nod: 6);

    /// <summary>What one digs with, over a heap of earth.</summary>
    static Pose Raise(string blade) => new(b =>
    {
        b.Pole("-18,-66 -58,-112");
        b.Shape(blade, iron, 1.8f);
        b.Sleeves("-13,-79 -34,-78 -38,-88", "13,-79 8,-62 -20,-68");
        b.Fist(-40, -91);
        b.Fist(-24, -73);
    }, Behind: b => b.Shape("-66,3 -58,-7 -42,-9 -28,3", Hex("#9A7A50"), 1.8f), Lean: 6);

    /// <summary>Something heavy is lifted and will come down on what stands there.</summary>
    static Pose Lift(Action<Body> tool, Action<Body> target) => new(b =>
    {
        b.Pole("-21,-70 -47,-114");
        At(b.Canvas, -48, -116, 1, () => tool(b), 1, -26);
        b.Sleeves("-13,-79 -35,-76 -35,-89", "13,-79 8,-64 -22,-72");
        b.Fist(-35, -94);
        b.Fist(-25, -77);
    }, Behind: target, Lean: -3);

    /// <summary>There it is.</summary>
    static Pose Strike(Action<Body> tool, Action<Body> target) => new(b =>
    {
        b.Ground(() =>
        {
            b.Pole("-14,-88 -60,-54");
            At(b.Canvas, -61, -53, 1, () => tool(b), 1, -118);
        });
        b.Sleeves("-13,-79 -33,-72 -33,-59", "13,-79 10,-62 -12,-61");
        b.Fist(-32, -54);
        b.Fist(-17, -61);
    }, Behind: target, Lean: 12, Nod: 6);

    static void Axe(Body b) => b.Shape("3,-6! -8,-7 -19,-15! -24,0 -20,14! -8,6 3,6!", iron);

    static void Pickaxe(Body b) => b.Limb("-25,13 0,1 25,13", 5, iron);

    static void Mallet(Body b) => b.Shape("-13,-9! 11,-9! 11,6! -13,6!", iron);

    static void Log(Body b)
    {
        b.Shape("-70,0! -69,-20! -39,-20! -38,0!", Mix(Wood, Straw, .3f));
        Oval(b.Canvas, -54, -20, 15, 4, Hex("#D9BE8C"));
        b.Shape("-60,-20! -61,-42! -48,-42! -47,-20!", Hex("#C79A68"), 1.9f);
        b.Shape("-77,2! -76,-7! -65,-6! -66,3!", Hex("#D9BE8C"), 1.7f);
    }

    static void Rock(Body b)
    {
        b.Shape("-75,0! -72,-22 -60,-35 -44,-30 -34,-14 -32,0!", Hex("#A09684"));
        foreach (var (x, y) in ((float, float)[])[(-62, -22), (-47, -14), (-56, -8)])
            b.Shape(P($"{x - 4},{y}! {x},{y - 5}! {x + 4},{y}! {x},{y + 4}!"), Hex("#D98A3C"), 1.3f);
    }

    static void Bench(Body b)
    {
        Beam(b.Canvas, -72, 1, -62, -28, 5, Wood);
        Beam(b.Canvas, -40, 1, -48, -28, 5, Wood);
        b.Shape("-75,-36! -28,-38! -28,-29! -75,-27!", Hex("#D2A873"));
        Line(b.Canvas, "-54,-36 -54,-46", 3, InkC, 0, 0);
    }

    /// <summary>On its block, and on it a piece that is still soft.</summary>
    static void Anvil(Body b)
    {
        var c = b.Canvas;
        b.Shape("-69,1! -66,-21! -38,-21! -35,1!", Mix(Wood, Straw, .2f));
        Line(c, "-67,-8 -52,-6 -37,-8", 3, iron, 0, 0);
        b.Shape("-62,-21! -58,-28 -62,-33! -82,-38 -72,-44! -32,-44! -32,-35! -44,-32 -46,-27 -42,-21!", Hex("#565B5E"));
        Line(c, "-70,-42 -34,-42", 2.4f, Cream.A(.45f), .1f, .1f);
        Oval(c, -54, -48, 22, 9, Hex("#FF9A3C").A(.6f), 7);
        Line(c, "-68,-48 -40,-47", 8, InkC, .02f, .02f);
        Line(c, "-67,-48 -41,-47", 5.4f, Hex("#F0742E"), .02f, .02f);
        Line(c, "-64,-49 -48,-48", 2.4f, Hex("#FFE0A0"), .1f, .3f);
        foreach (string spark in (string[])["-72,-56 -80,-64", "-62,-58 -64,-70", "-46,-57 -42,-66", "-76,-50 -88,-52"])
            Line(c, spark, 2.6f, Hex("#FFB24A"), .1f, .6f);
    }

    /// <summary>Its round head, with which one rings a bell.</summary>
    public static void Mallet(Body b, float x, float y)
    {
        Spot(b.Canvas, x, y, 11, InkC);
        Spot(b.Canvas, x, y, 9, Hex("#C79A68"));
        Spot(b.Canvas, x - 3, y - 3, 3, Hex("#E6CFA0"));
    }

    /// <param name="held">In their hands and on their lap; places are as if they sat on the edge of a bed, with the knees at y -29.</param>
    public static Pose Seated(Action<Body> held, float nod = 9, Action<Body>? arms = null) => new(arms ?? (_ => { }), Stance.OnStool, Under: Stool,
        Held: b => At(b.Canvas, 0, -8, 1, () => held(b)), Nod: nod);

    /// <summary>What lies on their knees, with a needle and a long thread.</summary>
    static Pose Sew(Action<Body> cloth) => Seated(b =>
    {
        b.Upper(() => b.Sleeves("-13,-79 -29,-66 -20,-54", "13,-79 34,-76 32,-90"));
        cloth(b);
        Line(b.Canvas, "8,-34 20,-54 34,-72", 1.2f, InkC, 0, 0);
        b.Fist(-20, -36);
        b.Fist(33, -73);
        Line(b.Canvas, "33,-80 35,-72", 2, iron, 0, 0);
    });

    /// <summary>On a stool behind a table.</summary>
    /// <param name="held">What lies on it, and their hands; its top is at y -28.</param>
    public static Pose AtDesk(Action<Body> held) => new(_ => { }, Stance.OnStool, Under: Stool, Held: b => At(b.Canvas, 0, -24, 1, () =>
    {
        foreach (float x in (float[])[-50, 34])
            Beam(b.Canvas, x, -22, x, 27, 6, Wood);
        b.Shape("-60,-28! 44,-28! 44,-20! -60,-20!", Mix(Wood, Straw, .3f));
        held(b);
    }), Nod: 8);

    public static void Stool(Body b)
    {
        foreach (int side in (int[])[-1, 1])
            Beam(b.Canvas, side * 23, -30, side * 27, 1, 6, Wood);
        b.Shape("-31,-37! 31,-37! 31,-29! -31,-29!", Mix(Wood, Straw, .35f));
    }
}
