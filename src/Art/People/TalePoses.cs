namespace Songfeng.Art.People;

/// <summary>What people do in one tale and hardly in another.</summary>
static class TalePoses
{
    static readonly SKColor paper = Hex("#F8F1DF"), wood = Hex("#C79A68"), skin = Hex("#EBCDB0");

    /// <summary>Three fingers on somebody's wrist; one hears better with closed eyes.</summary>
    static readonly Pose pulse = new(static b =>
    {
        b.Sleeves("-13,-79 -32,-68 -50,-62", "13,-79 27,-64 16,-50");
        b.Hand(-56, -60);
        b.Hand(13, -48);
    }, Lean: 9, Nod: 2, Feels: Feeling.Asleep);

    public static readonly Dictionary<string, Pose> All = new()
    {
        // With a brush, at the elbow of whoever has just struck: one word there was wrong.
        ["correct"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-64 -32,-66", "13,-79 26,-62 10,-54");
            Line(b.Canvas, "-33,-66 -50,-77", 3.4f, Hex("#A98A5A"), 0, 0);
            Line(b.Canvas, "-48,-76 -57,-81", 5, InkC, .1f, .7f);
            b.Fist(-36, -69);
            b.Hand(8, -52);
        }, Lean: 6, Nod: 8),
        // Salt, out of the sack that stands on the table.
        ["reach-salt"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-82 -46,-84", "13,-79 26,-62 10,-54");
            b.Hand(-53, -78);
        }, Lean: 7),
        // Who lives under his hat.
        ["swallows"] = new(b =>
        {
            b.Sleeves("-13,-79 -36,-86 -38,-101", "13,-79 26,-62 10,-54");
            At(b.Canvas, -36, -105, 1, () => Item(b.Canvas, "bamboohat", 0, 0, 44), 1, -16);
            b.Hand(-39, -105);
            b.Hand(9, -51);
            At(b.Canvas, 30, -66, .5f, () => Animals.Animal(b.Canvas, "swallows", 0, 0));
        }, Feels: Feeling.Kind, Towers: true),
        ["pulse"] = pulse,
        // He likes what he hears.
        ["pulse-smiling"] = pulse with { Feels = Feeling.Merry },
        ["wrist"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-66 -49,-58", "13,-79 26,-62 9,-54");
            b.Hand(-56, -56);
        }, Lean: 6),
        // On the way, with a brush and a booklet.
        ["jot"] = new(b => b.Sleeves("-13,-79 -32,-62 -34,-68", "13,-79 10,-60 -10,-66"), Held: b => b.Upper(() =>
        {
            b.Shape("-46,-81! -22,-79! -20,-64! -44,-66!", paper, 1.8f);
            Line(b.Canvas, "-33,-80 -32,-65", 1.4f, InkC.A(.5f), 0, 0);
            foreach (string word in (string[])["-28,-77 -28,-69", "-25,-77 -25,-72"])
                Line(b.Canvas, word, 1.7f, InkC, 0, .3f);
            b.Hand(-38, -66);
            Line(b.Canvas, "-12,-86 -24,-72", 3, Hex("#A98A5A"), 0, 0);
            Line(b.Canvas, "-21,-76 -26,-70", 4.2f, InkC, .1f, .7f);
            b.Fist(-15, -75);
        }), Nod: 9),
        // The same at a table where others sit close.
        ["jot-seated"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -30,-64 -20,-60", "13,-79 29,-66 13,-68");
            b.Shape("-22,-82! -1,-80! 1,-61! -21,-62!", paper, 1.8f);
            foreach (string word in (string[])["-16,-78 -16,-67", "-12,-77 -12,-70"])
                Line(b.Canvas, word, 1.7f, InkC, 0, .3f);
            b.Hand(-21, -62);
            Line(b.Canvas, "16,-86 -5,-73", 3, Hex("#A98A5A"), 0, 0);
            Line(b.Canvas, "0,-76 -7,-71", 4.2f, InkC, .1f, .7f);
            b.Fist(10, -78);
        }), 7),
        // Something has touched it.
        ["sleeve"] = new(b => b.Sleeves("-13,-79 -34,-76 -48,-74", "13,-79 10,-60 -18,-62"), Held: b => b.Upper(() =>
        {
            b.Hand(-53, -75);
            b.Hand(-23, -64);
        }), Nod: 17),
        // The flood has gone, and left something on them.
        ["earthy-hands"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -34,-60 -27,-56", "13,-79 33,-60 15,-56");
            foreach (int side in (int[])[-1, 1]) // palms up, as one looks at them
                At(b.Canvas, side * 18 - 5, -62, .74f, () =>
                {
                    foreach (var (x, y, tip) in ((float, float, float)[])[(-6.5f, -18, -9), (-2, -21, -3), (2.6f, -21, 3), (7, -17, 9)])
                        b.Limb(P($"{x * .8f},-6 {x},{y * .7f} {tip},{y}"), 4, b.Skin);
                    b.Limb("8,0 14,-5 17,-10", 4.2f, b.Skin);
                    b.Shape("-9,4 -10,-8 0,-11 10,-8 10,4 0,9", b.Skin, 1.6f);
                    foreach (string mud in (string[])
                             ["-9,3 -9,-7 0,-10 9,-7 8,2 2,6 -4,4", "-9,-10 -9,-17 -5,-16 -5,-9", "1,-10 2,-19 5,-18 5,-9", "10,-4 14,-8 14,-3"])
                        Fill(b.Canvas, mud, Hex("#5A3E26"), .5f);
                }, side);
        }), Nod: 22),
        // It used to wobble.
        ["try-stool"] = new(b => b.Sleeves("-13,-79 -30,-68 -43,-66", "13,-79 26,-62 10,-54"), Stance.Kneeling, Held: b =>
        {
            Item(b.Canvas, "stool", -60, 5, 46);
            b.Upper(() => b.Hand(-48, -66));
        }, Lean: 14, Nod: 6),
        // It was to be a letter.
        ["white-stone"] = new(b => b.Sleeves("-13,-79 -32,-70 -40,-82", "13,-79 30,-68 40,-58"), Held: b => b.Upper(() =>
        {
            b.Hand(44, -55); // nothing in that one
            Oval(b.Canvas, -49, -95, 5.4f, 4.8f, InkC);
            Oval(b.Canvas, -49, -95, 4, 3.4f, Hex("#FBF8EF"));
            b.Hand(-44, -88);
        }), Nod: 9),
        // A pinch more, into a bowl of noodles.
        ["salt"] = Salt("noodles", 30, 1.5f),
        // By the light of a fire one sees only large grains.
        ["salt-fish"] = Salt("roastfish", 46, 2.8f),
        // Half of a bookmark looks out of it, and is to go back in.
        ["bookmark"] = new(b =>
        {
            b.Shape("-46,-67! -36,-68! -39,-37! -49,-36!", Hex("#F4E8C8"), 1.8f);
            Line(b.Canvas, "-41,-62 -44,-43", 2.4f, Red, 0, .2f);
            foreach (float x in (float[])[-47, -45, -43])
                Line(b.Canvas, [x, -37, x - 1, -27], 1.8f, Red, 0, .2f, (int)x);
            b.Sleeves("-13,-79 -34,-76 -48,-74", "13,-79 10,-60 -18,-62");
        }, Held: b => b.Upper(() =>
        {
            b.Hand(-53, -75);
            b.Hand(-32, -62);
        }), Nod: 9),
        // Nobody is to see what is in it.
        ["hide-bowl"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Arm("-13,-79 -39,-68 -38,-57 -31,-56");
            Item(b.Canvas, "decoction", -24, -60, 36); // one still sees its rim
            b.Hand(-25, -57);
            b.Arm("13,-79 20,-62 -8,-66 -34,-70");
            b.Hand(-41, -70);
        }), Nod: 8),
        // He has come up from behind it, and is half there.
        ["over-stone"] = new(_ => { }, Held: b =>
        {
            b.Ground(() =>
            {
                b.Shape("-62,4! -66,-22 -52,-48 -30,-62 0,-66 30,-62 54,-44 64,-20 60,4!", Hex("#A79E90"), 2.6f);
                foreach (string crack in (string[])["-34,-52 -26,-34 -32,-18", "26,-54 34,-36 28,-22 36,-8", "-8,-22 8,-16"])
                    Line(b.Canvas, crack, 2, InkC.A(.45f), .2f, .5f);
            });
            b.Upper(() =>
            {
                b.Arm("-13,-79 -33,-66 -30,-46");
                b.Arm("13,-79 33,-66 28,-46");
                b.Hand(-30, -41);
                b.Hand(28, -41);
            });
        }, Legs: Stance.Hidden(66), Lean: 6, Nod: -2),
        // Rolled up, on one shoulder.
        ["shoulder-sail"] = new(b => b.Sleeves("-13,-79 -30,-70 -33,-80", "13,-79 26,-62 10,-54"), Behind: b => b.Upper(() =>
            At(b.Canvas, -5, -74, 1, () => BesidePeople.Paint(b.Canvas, "sail", 0, 0, 51), 1, 10)), Held: b => b.Upper(() =>
        {
            b.Fist(-35, -84);
            b.Hand(8, -52);
        }), Towers: true),
        // What is read upside down.
        ["askance"] = new(b => b.Sleeves("-13,-79 -26,-62 -10,-54", "13,-79 26,-62 9,-54"), Held: b => b.Upper(() => b.Hand(-2, -55)), Nod: 30),
        // Into a sail, and that is her last word.
        ["pin"] = new(b =>
        {
            b.Sleeves("-13,-79 -29,-62 -40,-42", "13,-79 33,-67 17,-54");
            Line(b.Canvas, "-45,-44 -47,-12", 2.8f, InkC, 0, 0);
            Line(b.Canvas, "-45,-44 -47,-13", 1.4f, Hex("#EEF2F4"), 0, 0);
            b.Fist(-44, -38);
            b.Hand(15, -54);
        }, Lean: 22, Nod: 4, Feels: Feeling.Cross),
        // What lies on the table between them, away from himself, as far as his hand lets him.
        ["push"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-66 -45,-54", "13,-79 26,-62 10,-54");
            b.Hand(-50, -49);
        }, Lean: 14, Nod: 8),
        // The wet cloth comes off, and they are still hot.
        ["unwrap"] = new(b => b.Sleeves("-13,-79 -31,-68 -37,-62", "13,-79 8,-62 -12,-60"), Held: b => b.Upper(() =>
        {
            b.Shape("-48,-60! -36,-62! -33,-44 -37,-30 -34,-18! -45,-15 -50,-20! -47,-34 -51,-46", Hex("#B9CDD2"), 2);
            foreach (string fold in (string[])["-43,-56 -41,-40 -44,-24", "-38,-52 -38,-38"])
                Line(b.Canvas, fold, 1.6f, InkC.A(.45f), .2f, .4f);
            foreach (var (x, y) in ((float, float)[])[(-46, -8), (-38, -10), (-42, 0)])
                Line(b.Canvas, [x, y - 3, x, y + 3], 3, Hex("#7FA3AE"), .7f, .1f);
            b.Fist(-42, -62);
            b.Hand(-17, -60);
            foreach (float x in (float[])[-43, -17])
                At(b.Canvas, x, -67, .55f, () => b.Steam(2, 0, Hex("#FBF7EC")));
        }), Nod: 10),
        // Behind his hand, to whoever stands nearest.
        ["whisper"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-62 10,-54"), Held: b => b.Upper(() =>
        {
            b.Hand(9, -51);
            b.Arm("-13,-79 -29,-74 -18,-86");
            b.Hand(-15, -92);
            foreach (string breath in (string[])["-26,-97 -31,-98", "-26,-92 -32,-91"])
                Line(b.Canvas, breath, 2, InkC.A(.6f), .2f, .4f);
        }), Lean: 10, Nod: 4),
        // In a door, neither in nor out.
        ["doorway"] = new(b => b.Sleeves("-13,-79 -27,-64 -6,-62", "13,-79 27,-64 4,-58"), Behind: b => b.Ground(() => Doorway(b)),
            Held: b => b.Upper(() =>
            {
                b.Hand(4, -62);
                b.Hand(-6, -57);
            }), Lean: -9, Nod: 7),
        // Asleep on a table that stands before him.
        ["slump"] = new(_ => { }, Stance.OnStool with { Waist = 36 }, Under: WorkPoses.Stool, Held: b => b.Upper(() =>
        {
            b.Arm("13,-79 32,-70 8,-74");
            b.Arm("-13,-79 -36,-72 -16,-76");
            b.Hand(-9, -77);
        }), X: 28, Lean: 24, Nod: 44, Feels: Feeling.Asleep), // his head between two plates
        // As far as one can see, or at whoever stands there, with open eyes for once.
        ["gaze"] = new(b => b.Sleeves("-13,-79 -13,-79", "13,-79 26,-62 10,-54"), Held: b => b.Upper(() =>
        {
            b.Hand(9, -51);
            b.Arm("-13,-79 -34,-86 -18,-103");
            b.Hand(-11, -107);
        }), Lean: 3, Nod: -2, Feels: Feeling.Amazed),
        // For the same thing as somebody else.
        ["reach"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-72 -47,-64", "13,-79 26,-62 10,-54");
            b.Hand(-53, -62);
        }, Lean: 7),
        // Somebody has put it around him while he slept.
        ["scarf"] = new(b => b.Sleeves("-13,-79 -28,-64 -17,-60", "13,-79 26,-62 9,-54"), Held: b => b.Upper(() =>
        {
            b.Shape("3,-76! 13,-78! 19,-50! 8,-47!", Hex("#7C8189"), 2);
            b.Shape("-12,-76! 0,-75! -2,-38! -14,-39!", Hex("#8A8F96"), 2);
            b.Shape("-18,-85 -8,-90 8,-90 18,-85 19,-77 8,-71 -8,-71 -19,-77", Hex("#8A8F96"), 2.2f);
            foreach (string row in (string[])["-12,-56 -2,-55", "-13,-48 -2,-47", "6,-60 16,-62", "-16,-80 0,-76 16,-80"])
                Line(b.Canvas, row, 2.4f, Hex("#C9B58A"), .1f, .1f);
            b.Hand(-16, -59);
        })),
        // One lies over him and the dog, who has got most of it.
        ["one-scarf"] = new(_ => { }, Stance.CrossLegged, Held: b =>
        {
            At(b.Canvas, -36, 3, .95f, () => Animals.Animal(b.Canvas, "dog-lying", 0, 0));
            b.Shape("44,-38 36,-50 26,-45 16,-50 6,-42 -6,-29 -24,-27 -44,-24 -56,-12 -58,4! -30,7 0,6! 6,-8 14,-20 26,-27 40,-26!", Hex("#8A8F96"), 2.2f);
            foreach (string row in (string[])["-46,-22 -50,-8 -49,5", "-34,-25 -38,-10 -37,6", "2,-39 10,-27 8,-12"])
                Line(b.Canvas, row, 2.6f, Hex("#C9B58A"), .05f, .05f);
            for (int i = 0; i < 10; i++) // its fringe
                Line(b.Canvas, [-57 + i * 6.2f, 5, -58 + i * 6.3f, 10], 1.9f, Hex("#C9B58A"), 0, .3f, i);
            b.Hand(27, -25);
        }, X: 26, Nod: 8),
        // Like shovels.
        ["great-hands"] = new(b => b.Sleeves("-13,-79 -30,-65 -36,-46", "13,-79 30,-65 36,-46"), Held: b => b.Upper(() =>
        {
            foreach (int side in (int[])[-1, 1])
                At(b.Canvas, side * 37, -37, 1.1f, () => Shovel(b), side);
        })),
        // What stands there: a horse, or a stone just set.
        ["touch"] = new(b =>
        {
            b.Sleeves("-13,-79 -34,-83 -50,-89", "13,-79 26,-62 10,-54");
            b.Hand(-56, -91);
        }, Lean: 6, Nod: 2),
        // A black one, and one hears it.
        ["set-stone"] = new(b =>
        {
            b.Sleeves("-13,-79 -34,-79 -50,-80", "13,-79 26,-62 10,-54");
            Oval(b.Canvas, -63, -74, 5.4f, 3.6f, InkC);
            b.Hand(-57, -79);
            foreach (string sound in (string[])["-72,-84 -78,-91", "-64,-88 -66,-97", "-75,-75 -84,-76"])
                Line(b.Canvas, sound, 3, InkC.A(.8f), .1f, .5f);
        }, Lean: 6, Nod: 4),
        ["pat"] = new(b =>
        {
            b.Sleeves("-13,-79 -24,-74 -32,-82", "13,-79 26,-62 10,-54");
            b.Hand(-37, -87);
        }, Lean: 5, Feels: Feeling.Kind),
        // It has stirred a pot for five hundred, and is taller than whoever stirs.
        ["long-ladle"] = new(b => b.Sleeves("-13,-79 -30,-68 -35,-72", "13,-79 26,-62 9,-54"), Held: b =>
        {
            b.Pole("-40,2 -39,-70 -38,-124");
            b.Shape("-54,-138! -54,-124 -46,-115 -38,-113 -30,-115 -22,-124 -22,-138!", Hex("#B58A5A"), 2);
            Oval(b.Canvas, -38, -138, 17, 5, InkC);
            Oval(b.Canvas, -38, -137.6f, 14.4f, 3.4f, Hex("#7A5636"));
            b.Upper(() => b.Fist(-39, -74));
        }),
        // The other hand is lent.
        ["left-handed"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Arm("13,-79 33,-68 36,-80");
            Line(b.Canvas, "38,-82 49,-117", 2.6f, Wood, 0, 0);
            Line(b.Canvas, "35,-82 41,-118", 2.6f, Wood, 0, 0);
            b.Fist(37, -83);
        }), 2),
        // He has lost, and never felt better.
        ["floor-laughing"] = MoodPoses.All["floor"] with { Feels = MoodPoses.All["laugh"].Feels },
        // His own, on his back.
        ["door"] = new(b =>
        {
            b.Sleeves("-13,-79 -27,-64 -14,-66", "13,-79 27,-64 10,-66");
        }, Held: Straps, Behind: b => b.Upper(() =>
        {
            b.Shape("-30,-138! 46,-142! 50,-18! -26,-14!", wood, 2.4f);
            foreach (string gap in (string[])["-5,-139 -1,-16", "20,-140 24,-17"])
                Line(b.Canvas, gap, 2, InkC.A(.6f), 0, 0);
            foreach (string bar in (string[])["-29,-122 46,-126", "-27,-36 49,-40"])
                Line(b.Canvas, bar, 6, Wood, .02f, .02f);
            Oval(b.Canvas, 36, -84, 4.4f, 6, InkC);
            Oval(b.Canvas, 36, -84, 2.2f, 3.6f, wood);
        }), Lean: 13, Nod: -5, Towers: true),
        // Five faces on his back, and none of them is like anybody.
        ["portraits"] = new(b => b.Sleeves("-13,-79 -27,-64 -14,-66", "13,-79 27,-64 10,-66"),
            Behind: b => Portraits(b, 0, 46, (0, -34, -82), (1, -34, -121), (2, 0, -121), (3, 34, -121), (4, 34, -82)),
            Held: Straps, Lean: 3, Towers: true),
        // One of them, held beside the face of whoever stands before him: that of the leader, which hangs there by itself.
        ["top-portrait"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-63 -35,-73", "13,-79 31,-70 17,-56");
            b.Fist(-37, -78);
            b.Hand(15, -54);
        }, Behind: b => Portraits(b, 30, 36, (0, 12, -121), (1, 47, -121), (3, 47, -82), (4, 47, -43)),
            Held: b => b.Upper(() => Strap(b, 1)), Lean: 3, Towers: true),
        // So that all see it, and not one bead has moved.
        ["raised-abacus"] = new(b => b.Sleeves("-13,-79 -31,-92 -24,-118", "13,-79 31,-92 24,-118"), Held: b => b.Upper(() =>
        {
            BesidePeople.Paint(b.Canvas, "abacus", 0, -120, 54);
            b.Fist(-24, -125);
            b.Fist(24, -125);
        }), Towers: true),
        // More than the bowl holds: while he eats the one that he has picked up, two more fall.
        ["pick-grains"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -30,-64 -17,-60", "13,-79 32,-70 20,-84");
            BesidePeople.Paint(b.Canvas, "heaped-ricebowl", -7, -62, 28);
            b.Hand(-12, -60);
            Grain(b, 5, -95);
            b.Hand(13, -91);
            Grain(b, 12, -74);
            Grain(b, 15, -63);
        }), 4),
        // The last word in the book, with a brush that is still wet.
        ["settle"] = new(b => b.Sleeves("-13,-79 -33,-62 -36,-52", "13,-79 16,-60 -2,-60"), Held: b => b.Upper(() =>
        {
            b.Shape("-50,-100! -8,-98! -6,-52! -49,-53!", Hex("#48617A"), 2);
            b.Shape("-47,-98! -10,-96! -8,-55! -46,-56!", paper, 1.6f);
            Letters.Write(b.Canvas, "讫", -28, -64, 36, InkC, SKTextAlign.Center, bold: true);
            b.Hand(-38, -52);
            Line(b.Canvas, "10,-86 -6,-66", 3, Hex("#A98A5A"), 0, 0);
            Line(b.Canvas, "-3,-70 -9,-62", 4.4f, InkC, .1f, .7f);
            b.Fist(4, -72);
        }), Nod: 8),
        // One, and no more.
        ["one-thread"] = new(b =>
        {
            b.Sleeves("-13,-79 -32,-82 -46,-98", "13,-79 31,-70 17,-56");
            Line(b.Canvas, "-51,-112 -49,-100 -52,-80 -47,-60 -53,-40 -48,-22 -52,-8", 2.2f, Red, 0, 0);
            b.Fist(-49, -102);
            b.Hand(15, -54);
        }),
        // He has something to offer.
        ["rub"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -29,-66 -22,-56 -8,-60", "13,-79 28,-66 20,-55 2,-57");
            b.Hand(-5, -62);
            b.Hand(1, -57);
            foreach (string way in (string[])["-16,-70 -10,-75 -2,-74", "12,-50 6,-46 -2,-47"])
                Line(b.Canvas, way, 2.4f, InkC.A(.7f), .2f, .4f);
        }), Lean: 6, Nod: 5, Feels: Feeling.Kind),
        // A curtain for somebody who minds the wind, and a flower that it didn't need.
        ["sew-flower"] = WorkPoses.All["sew"] with { Held = WorkPoses.All["sew"].Held + (b => At(b.Canvas, 12, -22, 1, () =>
        {
            for (int petal = 0; petal < 5; petal++)
                At(b.Canvas, 0, 0, 1, () => b.Shape("0,0! -4,-6 0,-10 4,-6", Hex("#F7DDE0"), 1.2f), 1, petal * 72);
            Spot(b.Canvas, 0, 0, 2.4f, Hex("#E9B94E"));
        })) },
        // Layer upon layer of cloth, and the needle has to go through all of them.
        ["sew-sole"] = WorkPoses.Seated(b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -29,-66 -20,-54", "13,-79 34,-76 32,-90"));
            At(b.Canvas, -5, -44, .6f, () =>
            {
                b.Shape("-26,5 -24,-7 -12,-9 2,-7 16,-11 28,-6 30,4 20,11 4,8 -12,10", Hex("#C9B48A"), 2.2f);
                b.Shape("-26,1 -24,-10 -12,-12 2,-10 16,-14 28,-9 30,0 20,7 4,4 -12,6", Hex("#F4EDDC"), 2.2f);
                for (int i = 0; i < 15; i++)
                {
                    float x = -18 + i % 8 * 5.4f, y = -6 + i / 8 * 5 - i % 8 * .4f;
                    Line(b.Canvas, [x, y, x + 3, y], 1.5f, InkC.A(.7f), 0, 0);
                }
            }, 1, -8);
            Line(b.Canvas, "6,-47 20,-60 34,-72", 1.4f, InkC, 0, 0);
            b.Fist(-21, -42);
            b.Fist(33, -73);
            Line(b.Canvas, "33,-82 35,-72", 2.2f, Hex("#5A5F63"), 0, 0);
        }),
        // With a silver needle, at the table before her.
        ["test-food"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -30,-80 -43,-86", "13,-79 27,-64 14,-52");
            Line(b.Canvas, "-47,-90 -74,-82", 3.4f, InkC, 0, 0);
            Line(b.Canvas, "-47,-90 -73,-82", 1.5f, Hex("#E6EBEE"), 0, 0);
            b.Hand(10, -50);
            b.Fist(-48, -88);
        })),
        // Only the feet.
        ["soak"] = RestingPoses.All["sit"] with { Under = b => b.Shape("-44,-2! -46,-18 -34,-30 0,-32 34,-30 46,-18 44,-2!", Hex("#A79E90")),
            Held = RestingPoses.All["sit"].Held + (b => FarPoses.Pool(b, 40)) },
        // Up to his chest, and in no hurry.
        ["soak-deep"] = new(b => b.Sleeves("-13,-79 -27,-70 -32,-60", "13,-79 27,-70 32,-60"), Stance.Hidden(-8), Held: b => FarPoses.Pool(b, 46)),
        // At one end of a bench; at the other one sits whoever is looked at.
        ["bench"] = RestingPoses.All["sit"] with { Under = EndOfBench },
        // He has just got up from there.
        ["risen"] = StandingPoses.All["stand"] with { Under = EndOfBench },
        // Half a flatbread, and the story can wait.
        ["nibble"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -31,-66 -18,-80", "13,-79 30,-66 12,-80");
            BesidePeople.Paint(b.Canvas, "halfbread", -3, -82, 18);
            b.Hand(-13, -87);
            b.Hand(7, -86);
        }), 4),
        // He asks others first whether they have eaten.
        ["alms"] = WorkPoses.Seated(b => b.Upper(() =>
        {
            b.Sleeves("-13,-79 -31,-64 -17,-52", "13,-79 31,-64 17,-52");
            BesidePeople.Paint(b.Canvas, "coinbowl", 0, -42, 28);
            b.Hand(-16, -50);
            b.Hand(16, -50);
        }), 4),
        // Both open on his knees, and his shoes somewhere else.
        ["accounts"] = new(b => b.Sleeves("-13,-79 -31,-62 -32,-48", "13,-79 31,-62 32,-48"), Stance.CrossLegged with { Paint = static b =>
        {
            b.Cross();
            foreach (int side in (int[])[-1, 1])
                b.Shape(P($"{side * 6},2! {side * 10},-4 {side * 20},-4 {side * 24},1 {side * 18},4!"), skin, 1.6f);
        } }, Held: b =>
        {
            foreach (int side in (int[])[-1, 1])
            {
                b.Shape(P($"{side * 5},-11! {side * 8},-27! {side * 24},-29! {side * 24},-13!"), paper, 1.8f);
                b.Shape(P($"{side * 24},-13! {side * 24},-29! {side * 41},-26! {side * 43},-10!"), paper, 1.8f);
                for (int i = 0; i < 5; i++)
                    Line(b.Canvas, [side * (11 + i * 6), -25, side * (11 + i * 6.4f), -15 - i % 2 * 3], 1.5f, InkC.A(.75f), 0, .2f, i);
            }
            b.Hand(-35, -11);
            b.Hand(35, -11);
        }, Nod: 13),
    };

    static Pose Salt(string dish, float size, float grain) => new(b => b.Sleeves("-13,-79 -30,-66 -36,-58", "13,-79 10,-70 -22,-84"), Held: b => b.Upper(() =>
    {
        Item(b.Canvas, dish, -44, -48, size);
        b.Hand(-38, -54);
        foreach (var (x, y) in ((float, float)[])[(-37, -82), (-41, -78), (-36, -76), (-43, -73), (-39, -71)])
            Spot(b.Canvas, x, y, grain, Hex("#FFFFFF"));
        b.Hand(-30, -87);
    }), Nod: 10);

    /// <summary>A hand that hangs, with the thumb towards the other one.</summary>
    public static void Shovel(Body b)
    {
        using var hand = Sp("-6,-10! 6,-10! 10,-3 10.6,9 9.8,18 7.4,20 5.2,18.6! 4.6,22 2.4,23.6 .4,21.4! -.6,23.4 -2.8,24 -4.6,21! -6,21.4 -8.4,20 -9.4,15 "
            + "-9.8,7! -12,13 -15,13.6 -16.4,10 -14,1!", closed: true);
        Fill(b.Canvas, hand, b.Skin);
        Fill(b.Canvas, "-8,-8! 8,-8! 10,4 4,-1 -4,0 -9,6", Mix(b.Skin, InkC, .3f).A(.3f), 2);
        Outline(b.Canvas, hand, 1.6f, InkC, 3, .3f);
        foreach (string gap in (string[])["5.2,18.6 5,8", ".4,21.4 .2,8", "-4.6,21 -4.6,8"])
            Line(b.Canvas, gap, 1.4f, InkC, 0, .5f);
    }

    static void Grain(Body b, float x, float y)
    {
        Oval(b.Canvas, x, y, 3, 4.4f, InkC);
        Oval(b.Canvas, x, y, 2, 3.3f, Hex("#FDFBF3"));
    }

    static void EndOfBench(Body b)
    {
        Beam(b.Canvas, 22, -30, 26, 1, 7, Wood);
        b.Shape("-68,-37! 34,-37! 34,-29! -68,-29!", Mix(Wood, Straw, .35f));
    }

    /// <summary>He has one of its posts at his back; the curtain is tied to the other one.</summary>
    static void Doorway(Body b)
    {
        Fill(b.Canvas, "-44,-156! 26,-156! 26,0! -44,0!", Hex("#4A382C"));
        b.Shape("-42,-154! -16,-154! -20,-112 -34,-84! -27,-60 -30,-30! -42,-28!", Hex("#4E6E88"), 1.8f);
        Line(b.Canvas, "-42,-84 -32,-84", 4.4f, Red, 0, 0);
        foreach (float x in (float[])[-46, 27])
            Beam(b.Canvas, x, 2, x, -158, 9, Wood);
        Beam(b.Canvas, -56, -158, 37, -158, 11, Wood);
        Beam(b.Canvas, -46, 0, 27, 0, 7, Mix(Wood, InkC, .2f));
    }

    /// <summary>Pinned to a frame that he has on his back.</summary>
    /// <param name="middle">Of the frame: whoever holds something ahead has it behind him.</param>
    /// <param name="faces">Which, and where the lower edge is.</param>
    static void Portraits(Body b, float middle, float half, params (int Which, float X, float Foot)[] faces) => b.Upper(() =>
    {
        var bamboo = Hex("#A9B06A");
        foreach (int side in (int[])[-1, 1])
            Beam(b.Canvas, middle + side * (half - 18), -34, middle + side * (half - 18), -161, 5, bamboo);
        foreach (float y in (float[])[-158, -119, -44])
            Beam(b.Canvas, middle - half, y, middle + half, y, 5, bamboo);
        foreach (var (which, x, foot) in faces)
            Item(b.Canvas, $"portrait-{which}", x, foot, 37);
    });

    /// <summary>What somebody has on his back hangs on them, and he holds on to them.</summary>
    static void Straps(Body b) => b.Upper(() =>
    {
        Strap(b, -1);
        Strap(b, 1);
        b.Fist(-11, -68);
        b.Fist(8, -68);
    });

    static void Strap(Body b, int side) => Line(b.Canvas, [side * 10, -85, side * 13, -70, side * 14, -50], 4.4f, Hex("#7A4A33"), .05f, .05f);
}
