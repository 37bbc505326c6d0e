namespace Songfeng.Art.People;

/// <summary>What people do in a street: wait, greet, talk, carry, quarrel.</summary>
static class StandingPoses
{
    static readonly SKColor water = Hex("#8FB8C4"), rice = Hex("#FDFBF3"), steam = Hex("#FBF7EC");

    /// <summary>Where the picture of a hat ends on a head, and how much of it nobody sees there: strings are under the chin.</summary>
    static readonly Dictionary<string, (float Brim, float Hidden)> brims = new()
    {
        ["bamboohat"] = (-99, 9), ["redveil"] = (-85, 0), ["blackhat"] = (-90, 0),
    };

    /// <summary>
    /// What has a handle stands upright in one hand; across somebody's chest it would look like a strap. By so many degrees its icon slants otherwise,
    /// and so far above the hand, of its size, is its middle.
    /// </summary>
    static readonly Dictionary<string, (float Slant, float Above)> hafts = new()
    {
        ["hammer"] = (40, .7f), ["mallet"] = (48, .7f), ["sickle"] = (30, 1.1f),
    };

    static readonly Pose staff = Lean(static b => b.Pole("-29,4 -34,-158"));

    public static readonly Dictionary<string, Pose> All = new()
    {
        ["stand"] = new(b =>
        {
            if (b.Old)
            {
                b.Ground(() => b.Pole("-35,0 -33,-88 -30,-96"));
                b.Sleeves("-13,-79 -26,-70 -28,-66", "13,-79 26,-62 9,-54");
                b.Fist(-30, -65);
                return;
            }
            b.Sleeves("-13,-79 -26,-62 -10,-54", "13,-79 26,-62 9,-54");
            b.Hand(-2, -55);
        }),
        ["talk"] = new(b => { b.Sleeves("-13,-79 -30,-70 -42,-82", "13,-79 26,-62 10,-54"); b.Hand(-44, -86); }),
        ["back"] = new(_ => { }, Behind: b => b.Upper(() => b.Sleeves("-12,-79 -25,-62 -14,-50", "12,-79 25,-62 14,-50"))),
        ["walk"] = new(b => { b.Sleeves("-13,-79 -27,-66 -32,-52", "13,-79 26,-66 24,-50"); b.Hand(-33, -49); b.Hand(24, -47); },
            Stance.NearFootAhead, Lean: 4),
        ["step"] = new(b => { b.Sleeves("-13,-79 -22,-64 -14,-50", "13,-79 30,-68 34,-54"); b.Hand(-13, -47); b.Hand(34, -51); }, Stance.FarFootAhead, Lean: 4),
        ["plunge"] = new(b => { b.Sleeves("-13,-79 -35,-88 -46,-108", "13,-79 36,-84 52,-96"); b.Hand(-48, -113); b.Hand(56, -99); },
            Stance.NearFootAhead, Lean: -7, Aloft: true),
        ["plunge-2"] = new(b => { b.Sleeves("-13,-79 -36,-82 -53,-92", "13,-79 34,-90 44,-110"); b.Hand(-57, -95); b.Hand(46, -115); }, Stance.FarFootAhead,
            Lean: 6, Aloft: true),
        ["wave"] = new(b => { b.Sleeves("-13,-79 -34,-82 -44,-104", "13,-79 26,-62 22,-48"); b.Hand(-46, -110); b.Hand(22, -45); }, Feels: Feeling.Kind),
        // A hand beside the open mouth, and the other one at the belt.
        ["call"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 32,-68 17,-55"), Held: b => b.Upper(() =>
        {
            b.Hand(13, -54);
            b.Arm("-13,-79 -29,-70 -20,-82");
            b.Hand(-14, -91);
            Shout(b, -1);
        }), Lean: -4, Nod: -5),
        ["point"] = new(
            b => { b.Sleeves("-13,-79 -30,-76 -46,-78", "13,-79 31,-70 17,-56"); b.Finger(-50, -79); },
            Lean: 5),
        ["press"] = new(b => { b.Sleeves("-13,-79 -29,-63 -37,-48", "13,-79 27,-64 16,-50"); b.Hand(-41, -43); b.Hand(14, -48); }, Lean: 14, Nod: 6),
        ["salute"] = new(_ => { }, Held: Greet, Lean: 7, Nod: 5, Feels: Feeling.Kind),
        ["bow"] = new(_ => { }, Held: Greet, Lean: 24, Nod: 6, Feels: Feeling.Kind),
        ["fists"] = new(b => { b.Sleeves("-13,-78 -30,-68 -38,-78", "13,-78 4,-62 -18,-66"); b.Fist(-39, -80); b.Fist(-21, -67); }),
        ["spar"] = new(b => { b.Sleeves("-13,-79 -32,-76 -48,-80", "13,-79 30,-68 18,-58"); b.Fist(-53, -81); b.Fist(16, -57); },
            Stance.Lunging, Lean: 6),
        ["spar-2"] = new(b => { b.Sleeves("-13,-79 -30,-64 -20,-56", "13,-79 -8,-80 -42,-86"); b.Fist(-46, -88); b.Fist(-17, -56); },
            Stance.Lunging, Lean: 14),
        ["sword"] = new(b => { b.Blade("-40,-74 -66,-118", 4.4f, 11); b.Sleeves("-13,-79 -28,-68 -40,-73", "13,-79 27,-64 10,-55"); b.Fist(-41, -74); }),
        ["blade"] = new(b => { b.Blade("-37,-66 -58,-86 -66,-116", 9, 8); b.Sleeves("-13,-79 -30,-70 -36,-64", "13,-79 29,-66 22,-50"); b.Hand(-37, -65); }),
        ["staff"] = staff, ["hold-staff.wood"] = staff,
        ["hold-pickaxe"] = Lean(static b =>
        {
            b.Pole("-29,4 -32,-122", Wood);
            b.Limb("-52,-104 -43,-115 -32,-119 -21,-115 -12,-104", 4, Hex("#7C8488"));
        }),
        ["hold-hoe"] = Lean(static b =>
        {
            b.Pole("-29,4 -33,-138"); // its blade above the heads
            b.Shape("-30,-140! -37,-140 -45,-135 -50,-126! -45,-125 -40,-130 -31,-133!", Hex("#7C8488"), 1.8f);
        }),
        ["hold-bricks"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            BesidePeople.Paint(b.Canvas, "bricks", 0, -41, BesidePeople.SizeInHands("bricks"));
            b.Sleeves("-13,-79 -31,-62 -11,-44", "13,-79 31,-62 11,-44");
            b.Hand(-5, -42);
            b.Hand(6, -43);
        }), Lean: -4),
        ["hold-doorbar"] = Lean(static b => At(b.Canvas, -32, -59, 1, () => Bar(b, 0))),
        ["hold-doorbar.bent"] = Lean(static b => At(b.Canvas, -32, -59, 1, () => Bar(b, 11))), // a head has been stronger
        ["hold-blade.kitchen"] = Lean(static b =>
        {
            b.Shape("-45,-109! -46,-140! -31,-141! -29,-108!", Hex("#C3CBCC"), 1.8f);
            Line(b.Canvas, "-43,-111 -44,-138", 1.8f, Hex("#F6F9F9"), 0, 0);
            b.Pole("-32,-109 -31,-91", Wood);
        }),
        ["hold-ladle"] = Scoop(hasHoles: false), ["hold-ladle.holed"] = Scoop(hasHoles: true),
        ["spear"] = new(b =>
        {
            b.Ground(() =>
            {
                b.Pole("-28,4 -37,-136", Wood);
                Fill(b.Canvas, "-41,-132! -44,-145 -39,-161! -33,-146 -33,-132!", InkC);
                Fill(b.Canvas, "-39,-134! -41,-145 -39,-156! -35,-146 -35,-134!", Hex("#C3CBCC"));
                for (int i = 0; i < 5; i++)
                    Line(b.Canvas, [-37, -132, -42 + i * 3, -122, -45 + i * 4, -112], 3.4f, Red, .1f, .6f, i);
            });
            b.Sleeves("-13,-79 -26,-70 -33,-74", "13,-79 27,-64 22,-48");
            b.Fist(-34, -75);
        }),
        ["bowl"] = new(b => Bowl(b, rice), Feels: Feeling.Kind),
        ["burnt"] = new(b => Bowl(b, Hex("#5A4A3E"))),
        ["drink"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-75 -18,-89", "13,-79 28,-64 24,-50");
            b.Shape("17,-46! 14,-36 19,-26! 31,-26! 36,-36 32,-46!", Hex("#7A4A33"));
            b.Fist(24, -48);
        }, Held: b => b.Upper(() =>
        {
            b.Shape("-17,-102! -14,-93! -6,-91! -1,-98!", Hex("#E9E2D0"));
            b.Fist(-15, -92);
        }), Lean: -5, Nod: -9, Feels: Feeling.Kind),
        ["sip"] = new(_ => { }, Held: b => b.Upper(() => // out of a bowl, with both hands
        {
            b.Sleeves("-13,-79 -32,-68 -19,-80", "13,-79 31,-68 14,-80");
            b.Shape("-15,-97! -13,-88 -8,-84! 3,-84! 8,-88 10,-97!", Hex("#4E7C9C"));
            Line(b.Canvas, "-12,-92 -2,-90.5 7,-92", 2, Hex("#EDF2EE"), .05f, .05f);
            b.Hand(-14, -87);
            b.Hand(9, -87);
        }), Nod: 4),
        // Above his own hair and no wider than he needs it, for others stand behind him.
        ["umbrella"] = new(b => { b.Sleeves("-13,-79 -30,-70 -32,-80", "13,-79 26,-62 10,-54"); b.Fist(-33, -84); }, Behind: b => b.Upper(() =>
        {
            b.Pole("-34,-70 -13,-140", Wood);
            b.Shape("-49,-118! -41,-133 -24,-143 -4,-146! 16,-143 33,-133 41,-117! 27,-120 13,-119! -4,-122 -20,-119! -34,-121", b.Paper);
            foreach (string rib in (string[])["-4,-145 -26,-135 -34,-121", "-4,-145 -18,-133 -20,-119", "-4,-145 12,-134 13,-119", "-4,-145 21,-135 27,-120"])
                Line(b.Canvas, rib, 1.4f, InkC.A(.6f), 0, 0);
        }), Towers: true),
        ["lantern"] = new(b =>
        {
            b.Pole("-26,-62 -52,-84", Wood);
            Line(b.Canvas, "-51,-84 -51,-72", 1.6f, InkC, 0, 0);
            Oval(b.Canvas, -51, -57, 21, 21, Hex("#FFC768").A(.4f), 5);
            b.Shape("-57,-72! -62,-58 -57,-44! -45,-44! -40,-58 -45,-72!", Hex("#E0593A"));
            Fill(b.Canvas, "-53,-69 -56,-58 -53,-47 -49,-47 -46,-58 -49,-69", Hex("#FFD98A").A(.8f), 2);
            b.Sleeves("-13,-79 -25,-68 -30,-64", "13,-79 26,-62 10,-54");
            b.Fist(-31, -65);
        }),
        // Above everybody's heads, or it would be in somebody's face.
        ["torch"] = new(b =>
        {
            b.Pole("-36,-70 -42,-138", Wood);
            At(b.Canvas, -2, -26, 1, () =>
            {
                Oval(b.Canvas, -41, -121, 15, 14, Hex("#FFB54A").A(.4f), 4);
                b.Shape("-47,-109! -53,-120 -46,-125 -47,-135! -38,-130 -32,-137! -31,-125 -27,-118 -33,-109!", Hex("#DE6A2C"));
                Fill(b.Canvas, "-44,-111 -47,-119 -40,-126 -35,-119 -36,-111", Hex("#FFDC8A"));
            });
            b.Sleeves("-13,-79 -31,-74 -37,-86", "13,-79 26,-62 10,-54");
            b.Fist(-38, -91);
        }, Towers: true),
        ["carry"] = Carry(Hex("#7E9A62")),
        ["carry-rice"] = Carry(rice), ["carry-iron"] = Carry(Hex("#5C6066")), ["carry-water"] = Carry(water),
        // Full to the brim, and some of it is already on its way.
        ["basin"] = new(b => b.Sleeves("-13,-79 -30,-64 -25,-56", "13,-79 30,-64 25,-56"), Held: b => b.Upper(() =>
        {
            b.Shape("-27,-62! -20,-44 -12,-41! 12,-41! 20,-44 27,-62!", Hex("#B79B62"));
            Oval(b.Canvas, 0, -62, 27, 6.4f, InkC);
            Oval(b.Canvas, 0, -62, 25, 5, water);
            Line(b.Canvas, "-14,-63 -4,-61 6,-63", 1.6f, rice, .3f, .3f);
            foreach (string drop in (string[])["30,-68 33,-62", "35,-58 37,-51", "-31,-66 -33,-60"])
                Line(b.Canvas, drop, 3, water, .5f, 0);
            b.Hand(-24, -53);
            b.Hand(24, -53);
        }), Lean: 4),
        ["load"] = new(b =>
        {
            b.Shape("-6,-84! 0,-112 22,-124 46,-122! 56,-130! 60,-118! 66,-98 56,-78 30,-72 8,-76", Hex("#D2BC8C"));
            Line(b.Canvas, "46,-122 50,-116 60,-117", 3, Red, 0, 0);
            if (!b.IsMuddy) // then it is earth
                Letters.Write(b.Canvas, "米", 43, -88, 24, InkC, SKTextAlign.Center, bold: true);
            b.Sleeves("-13,-79 -26,-62 -16,-50", "13,-79 30,-62 42,-72");
            b.Hand(44, -75);
            b.Hand(-15, -47);
        }, Lean: 16, Nod: -6, Towers: true),
        ["cat"] = new(b =>
        {
            b.Sleeves("-13,-79 -27,-62 -8,-52", "13,-79 27,-62 12,-54");
            At(b.Canvas, 2, -50, .8f, () => Animals.Animal(b.Canvas, "cat-lying", 0, 0));
            b.Hand(-12, -50);
        }, Nod: 5, Feels: Feeling.Kind),
        ["duck"] = new(b => b.Sleeves("-13,-79 -26,-62 -10,-54", "13,-79 26,-62 9,-54"), Held: b => b.Upper(() => // on their shoulder
        {
            b.Hand(-2, -55);
            At(b.Canvas, 22, -75, .5f, () => Animals.Animal(b.Canvas, "duck", 0, 0, right: true));
        }), Nod: -3),
        // In both arms, its chin on a shoulder: it looks where they have come from.
        ["dog"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            var coat = Portraits.Beasts.Ginger;
            Beam(b.Canvas, "8,-48 20,-40 30,-44 33,-54", 8, 5.4f, coat, .05f, .3f);
            foreach (string leg in (string[])["10,-50 12,-38 6,-30", "-6,-50 -8,-38 -14,-31"])
                Beam(b.Canvas, leg, 9, 6.4f, coat, .05f, .2f);
            b.Shape("-13,-48 -16,-62 -8,-76 6,-88! 26,-84! 25,-66 20,-50 6,-43 -6,-43", coat, 1.8f);
            Line(b.Canvas, "-6,-58 -2,-70 8,-78", 1.6f, InkC.A(.4f), .2f, .5f);
            At(b.Canvas, 11, -38, .84f, () => Animals.DogHead(b.Canvas), -1);
            Beam(b.Canvas, "18,-80 28,-76 29,-67", 8, 5.6f, coat, .05f, .2f); // a paw over the shoulder
            b.Arm("13,-79 30,-62 16,-50");
            b.Arm("-13,-79 -29,-64 -12,-54");
            b.Hand(11, -49);
            b.Hand(-6, -54);
        }), Lean: -4, Nod: -2, Feels: Feeling.Kind),
    };

    /// <summary>What is no larger than this is shown between two fingers.</summary>
    const float Small = 17;

    /// <summary>What is larger than this has an arm around it, or it would hang before somebody's chest like a bib.</summary>
    const float Armful = 36;

    /// <summary>Something in one hand or in both arms, as large as it is; nobody can hold what can't be painted.</summary>
    public static Pose? Hold(string thing)
    {
        if (!BesidePeople.Knows(thing))
            return null;
        float size = BesidePeople.SizeInHands(thing), half = size * .29f;
        return hafts.TryGetValue(thing, out var haft)
            ? Lean(b => At(b.Canvas, -32, -70 - size * haft.Above, 1, () => Item(b.Canvas, thing, 0, size / 2, size), -1, haft.Slant))
            : size < Small ? new(b =>
            {
                b.Sleeves("-13,-79 -29,-66 -33,-76", "13,-79 26,-62 10,-54");
                BesidePeople.Paint(b.Canvas, thing, -36, -84, size);
                b.Fist(-35, -81);
                b.Hand(-2, -55);
            })
            : thing.StartsWith("armor", StringComparison.Ordinal) ? Lay(thing)
            : size > Armful ? new(_ => { }, Held: b => b.Upper(() =>
            {
                b.Arm("-13,-79 -33,-63 -23,-47");
                BesidePeople.Paint(b.Canvas, thing, -5, -44, size);
                b.Hand(-18, -43);
                b.Arm("13,-79 33,-62 19,-46 6,-43");
                b.Hand(0, -41);
            }), Lean: -3)
            : new(_ => { }, Held: b => b.Upper(() =>
            {
                b.Sleeves(P($"-13,-79 -31,-63 {-half - 6},-45"), P($"13,-79 31,-63 {half + 6},-45"));
                BesidePeople.Paint(b.Canvas, thing, 0, -43, size);
                b.Hand(-half, -41);
                b.Hand(half, -41);
            }), Lean: -3);
    }

    /// <summary>Over both forearms; upright before his chest he would seem to wear it.</summary>
    static Pose Lay(string worn) => new(_ => { }, Held: b => b.Upper(() =>
    {
        b.Sleeves("-13,-79 -33,-64 -26,-50", "13,-79 33,-64 26,-50");
        At(b.Canvas, 0, -52, 1, () => Item(b.Canvas, worn, 0, 33, 66), 1, 90);
        b.Hand(-17, -40);
        b.Hand(17, -40);
    }), Lean: -3);

    /// <summary>On the ground or in one fist, beside them.</summary>
    static Pose Lean(Action<Body> held) => new(b =>
    {
        b.Ground(() => held(b));
        b.Sleeves("-13,-79 -26,-68 -32,-72", "13,-79 26,-62 10,-54");
        b.Fist(-32, -73);
    });

    /// <summary>That of a gate, around its middle.</summary>
    /// <param name="bent">So far its ends have stayed behind.</param>
    public static void Bar(Body b, float bent)
    {
        b.Limb(P($"{-bent},63 0,18 0,-18 {-bent},-63"), 8.4f, Hex("#8E5E3A"));
        foreach (int end in (int[])[-1, 1])
            At(b.Canvas, -bent * .4f, end * 40, 1, () => b.Shape("-6,-3! 6,-3! 6,3! -6,3!", Hex("#5E676B"), 1.6f), 1, end * bent * 1.4f);
    }

    /// <summary>A ladle by the end of its handle, as one dips it into a pot.</summary>
    static Pose Scoop(bool hasHoles) => new(b =>
    {
        var iron = Hex("#7C8488");
        b.Pole("-31,-82 -49,-42", Wood);
        b.Shape("-69,-43! -67,-33 -58,-27 -49,-33 -47,-43!", iron, 2);
        Oval(b.Canvas, -58, -43, 11, 3.4f, InkC);
        Oval(b.Canvas, -58, -43, 9, 2.2f, Mix(iron, InkC, .4f));
        if (hasHoles)
            foreach (float x in (float[])[-63, -58, -53])
                Spot(b.Canvas, x, -35, 1.5f, InkC);
        b.Sleeves("-13,-79 -26,-68 -32,-74", "13,-79 26,-62 10,-54");
        b.Fist(-34, -76);
    });

    /// <summary>With an open mouth, and one sees how loud.</summary>
    /// <param name="side">Where the hand is that he has beside it.</param>
    public static void Shout(Body b, int side)
    {
        b.Head(() => Oval(b.Canvas, -.6f, -95.4f, 2, 2.6f, Hex("#4E211D")));
        foreach (var (x, y, toX, toY) in ((float, float, float, float)[])[(25, -101, 33, -107), (28, -94, 38, -96), (27, -87, 36, -84)])
            Line(b.Canvas, [side * x, y, side * toX, toY], 3, InkC.A(.8f), .1f, .5f);
    }

    /// <summary>Somebody talks with this on his head, whatever he wears otherwise.</summary>
    public static Pose? Wear(string hat) => BesidePeople.Knows(hat)
        ? All["talk"] with { Held = b => b.Head(() =>
        {
            var (brim, hidden) = brims.GetValueOrDefault(hat, (-106, 0));
            b.Canvas.Save();
            b.Canvas.ClipRect(new(-60, -200, 60, brim - hidden), SKClipOperation.Intersect, antialias: true);
            Item(b.Canvas, hat, 0, brim, 44);
            b.Canvas.Restore();
        }), Towers = true } : null;

    /// <summary>Two baskets on a pole, full of this.</summary>
    static Pose Carry(SKColor filling) => new(b =>
    {
        Beam(b.Canvas, "-58,-80 -20,-90 20,-90 58,-80", 6, 3.4f, Hex("#A98A5A"), .05f, .05f);
        foreach (int side in (int[])[-1, 1])
            At(b.Canvas, side * 56, 0, 1, () =>
            {
                Line(b.Canvas, "0,-80 -9,-34", 1.8f, InkC, 0, 0);
                Line(b.Canvas, "0,-80 9,-34", 1.8f, InkC, 0, 0);
                Oval(b.Canvas, 0, -35, 13, 6, filling);
                b.Shape("-15,-35! -12,-14! 12,-14! 15,-35!", Hex("#B79B62"));
            });
        b.Sleeves("-13,-79 -30,-72 -36,-86", "13,-79 26,-62 12,-52");
        b.Fist(-37, -88);
    });

    /// <summary>One fist in the other hand, before the chest.</summary>
    static void Greet(Body b) => b.Upper(() =>
    {
        b.Sleeves("-13,-79 -32,-62 -13,-67", "13,-79 30,-62 9,-67");
        b.Fist(-3, -71);
        b.Hand(-1, -68);
    });

    /// <summary>Rice that they have cooked themselves, held out with both hands.</summary>
    static void Bowl(Body b, SKColor food)
    {
        const float X = -43, Y = -60;
        b.Sleeves("-13,-78 -28,-62 -42,-54", "13,-78 4,-58 -28,-50");
        b.Steam(X, Y - 14, Mix(food, steam, .5f));
        b.Shape(P($"{X - 9},{Y - 5}! {X - 7},{Y - 10} {X - 2},{Y - 13} {X + 3},{Y - 13} {X + 7},{Y - 9} {X + 9},{Y - 5}!"), food);
        b.Shape(P($"{X - 11},{Y - 6}! {X - 7},{Y + 3} {X - 3},{Y + 5}! {X + 3},{Y + 5}! {X + 7},{Y + 3} {X + 11},{Y - 6}!"), Hex("#4E7C9C"));
        Line(b.Canvas, [X - 8, Y - 2, X, Y - 1, X + 8, Y - 2], 1.8f, Hex("#EDF2EE"), .05f, .05f);
        b.Hand(X - 6, Y + 6);
        b.Hand(X + 10, Y + 4);
    }
}
