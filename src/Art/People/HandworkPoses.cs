namespace Songfeng.Art.People;

/// <summary>What hands do with something small that a line is about: a seal, a needle, a spoon.</summary>
static class HandworkPoses
{
    static readonly SKColor paper = Hex("#F8F1DF"), straw = Hex("#D8BC78");

    public static readonly Dictionary<string, Pose> All = new()
    {
        // On a letter that lies on the table.
        ["stamp"] = new(b =>
        {
            b.Sleeves("-13,-79 -31,-74 -38,-70", "13,-79 27,-64 16,-50");
            At(b.Canvas, -43, -56, 1, () =>
            {
                b.Shape("-4,-26! 4,-26! 6,-8! 6,2! -6,2! -6,-8!", Hex("#8A5A3C"), 1.8f);
                b.Shape("-8,1! 8,1! 8,7! -8,7!", Red, 1.6f);
            }, 1, 15);
            b.Fist(-42, -70);
            b.Hand(14, -48);
        }, Lean: 15, Nod: 8),
        // The tip of a brush: with this one nobody will write again.
        ["snip"] = new(b => b.Sleeves("-13,-79 -36,-62 -51,-66", "13,-79 14,-60 -8,-62"), Held: b => b.Upper(() =>
        {
            Beam(b.Canvas, "-66,-73 -36,-75", 6, 4.6f, Hex("#7A4A6E"), 0, 0);
            b.Shape("-37,-80! -28,-80 -24,-77! -24,-73! -28,-70 -37,-70!", Hex("#F3EBDB"), 1.6f);
            foreach (string blade in (string[])["-8,-67 -29,-84", "-8,-74 -27,-62"])
                Beam(b.Canvas, blade, 4.6f, 2.6f, Hex("#C9D1D2"), 0, .6f);
            At(b.Canvas, -27, -48, 1, () => b.Shape("-3,-5! 3,-5! 3,1 0,8! -3,1", InkC, 1.2f), 1, -28);
            b.Fist(-55, -72);
            b.Fist(-8, -69);
        }), Nod: 12),
        // Where he has come to sit, with the book on his knees.
        ["floor-write"] = new(b => b.Sleeves("-13,-79 -31,-62 -33,-50", "13,-79 31,-64 16,-70"), Stance.CrossLegged, Held: b =>
        {
            foreach (string page in (string[])["-38,-7! -33,-27! -7,-31! -6,-10!", "-6,-10! -7,-31! 19,-28! 24,-8!"])
                b.Shape(page, paper, 1.9f);
            Line(b.Canvas, "-39,-5 -6,-8 25,-6", 3.4f, Hex("#48617A"), 0, 0);
            for (int i = 0; i < 4; i++)
            {
                Line(b.Canvas, [-29 + i * 5.4f, -24 - i, -31 + i * 5.8f, -12], 1.6f, InkC.A(.8f), 0, .2f, i);
                if (i > 1)
                    Line(b.Canvas, [-2 + i * 5.2f, -28, -1 + i * 5.4f, -14 - i % 2 * 4], 1.6f, InkC.A(.8f), 0, .2f, i);
            }
            Line(b.Canvas, "19,-55 5,-26", 3.2f, Hex("#A98A5A"), 0, 0);
            Line(b.Canvas, "8,-31 3,-22", 4.8f, InkC, .1f, .7f);
            b.Hand(-37, -14);
            b.Fist(13, -39);
        }, Nod: 14),
        // Two of them, where whoever sews has them at hand.
        ["needled-cuff"] = new(b => b.Sleeves("-13,-79 -35,-68 -46,-86", "13,-79 26,-62 9,-54"), Held: b => b.Upper(() =>
        {
            b.Hand(-49, -92);
            b.Hand(4, -53);
            foreach (float y in (float[])[0, 5])
                Line(b.Canvas, [-48 + y * .6f, -77.6f + y, -34 + y * .6f, -82.7f + y], 1.7f, InkC, 0, .6f);
        }), Nod: 10),
        // Whoever lies there, spoon by spoon.
        ["feed"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("13,-79 10,-60 -18,-58", "-13,-79 -31,-72 -35,-64"));
            b.Shape("-36,-38! -33,-28 -28,-25! -19,-25! -14,-28 -11,-38!", Hex("#4E7C9C"), 1.9f);
            Oval(b.Canvas, -23.5f, -38, 12, 3, Hex("#F7F1E0"));
            b.Hand(-19, -27);
            Line(b.Canvas, "-41,-38 -63,-16", 4.6f, InkC, 0, 0);
            Line(b.Canvas, "-41,-38 -62,-16.4", 2.6f, Hex("#E9E2D0"), 0, 0);
            Oval(b.Canvas, -65, -14, 5, 3.4f, InkC);
            Oval(b.Canvas, -65, -14.4f, 3.8f, 2.2f, Hex("#F7F1E0"));
            b.Fist(-41, -39);
        }, Lean: 18, Nod: 14, Feels: Feeling.Kind),
        // The rest of the sail is under his arm; he doesn't let go of this.
        ["pinch-sail"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            BesidePeople.SailCorner(b.Canvas);
            BesidePeople.Paint(b.Canvas, "sail", -5, -44, BesidePeople.SizeInHands("sail"));
            b.Arm("-13,-79 -36,-62 -40,-36");
            b.Fist(-42, -28);
            b.Arm("13,-79 33,-62 19,-46 6,-43");
            b.Hand(0, -41);
        }), Lean: -3),
        // One end of what somebody else holds at the other.
        ["heave"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-66 -41,-54", "13,-79 8,-60 -22,-50");
            b.Hand(-46, -50);
            b.Hand(-28, -47);
        }, Lean: 12, Nod: 6),
        // What was in the pulp shows: half a lotus root.
        ["against-light"] = new(b => b.Sleeves("-13,-79 -34,-84 -48,-98", "13,-79 2,-70 -20,-84"), Held: b => b.Upper(() =>
        {
            var shade = Hex("#D3BF98");
            Oval(b.Canvas, -39, -118, 34, 30, Hex("#FFF6D0").A(.8f), 8);
            b.Shape("-62,-138! -16,-138! -16,-98! -62,-98!", Hex("#FFFDF2"), 2);
            Fill(b.Canvas, "-60,-118 -57,-124 -52,-124 -49,-120 -45,-126 -38,-129 -28,-128! -28,-108! -38,-107 -45,-110 -49,-116 -52,-112 -57,-112", shade, 1);
            Oval(b.Canvas, -27, -118, 7.6f, 10.2f, Mix(shade, InkC, .16f));
            for (int hole = 0; hole < 6; hole++)
                Oval(b.Canvas, -27 + 4.4f * MathF.Cos(hole * MathF.PI / 3), -118 + 6.2f * MathF.Sin(hole * MathF.PI / 3), 1.5f, 2, Hex("#FFFDF2"));
            b.Hand(-56, -99);
            b.Hand(-25, -97);
        }), Nod: -6, Towers: true),
        // Somebody pulls him up by his hand.
        ["floor-raised"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-74 -42,-78", "13,-79 31,-64 30,-46");
            b.Hand(-47, -80);
            b.Hand(31, -42);
        }, Stance.Kneeling, Lean: -4),
        ["raise"] = MoodPoses.All["help-up"],
        // So high up that nobody else gets there, with a cloth over half his face.
        ["masked"] = new(b =>
        {
            b.Sleeves("-13,-79 -33,-92 -40,-110", "13,-79 26,-62 10,-54");
            b.Hand(-42, -116);
            b.Hand(8, -52);
        }, Held: b => b.Head(() =>
        {
            b.Shape("-10,-102! 0,-99 10,-102! 10,-92 5,-84 0,-76! -6,-84 -10,-92", Hex("#3E4A56"), 1.8f);
            Line(b.Canvas, "-7,-95 0,-92 7,-95", 1.4f, InkC.A(.6f), .2f, .4f);
        }), Nod: -4),
        // It follows, slack, and knows the way better.
        ["lead"] = new(b =>
        {
            b.Sleeves("-13,-79 -28,-66 -35,-56", "13,-79 26,-66 24,-50");
            b.Fist(-39, -52);
            b.Hand(24, -47);
        }),
        // So thin is its bottom by now: somebody stands behind it.
        ["pot-against-light"] = new(b => b.Sleeves("-13,-79 -34,-82 -48,-95", "13,-79 8,-84 -10,-94"), Held: b => b.Upper(() =>
        {
            Oval(b.Canvas, -31, -119, 39, 37, Hex("#FFF3C4").A(.75f), 9);
            Oval(b.Canvas, -31, -119, 34, 32, InkC);
            Oval(b.Canvas, -31, -119, 31.5f, 29.5f, Hex("#4A4643"));
            Oval(b.Canvas, -31, -119, 22, 21, Hex("#F0B44C"), 3);
            Oval(b.Canvas, -31, -119, 17, 16, Hex("#FFF1B8"), 3);
            Oval(b.Canvas, -31, -125, 5, 5.6f, Hex("#6E4A32"));
            Fill(b.Canvas, "-42,-104 -40,-115 -31,-119 -22,-115 -20,-104 -31,-102", Hex("#6E4A32"), .6f);
            b.Hand(-57, -97);
            b.Hand(-9, -97);
        }), Lean: -3, Nod: -10, Towers: true),
        // And whoever sits there is his own master still.
        ["razor"] = new(b =>
        {
            b.Sleeves("-13,-79 -34,-77 -42,-92", "13,-79 26,-62 10,-54");
            b.Shape("-50,-97! -68,-104! -70,-98! -53,-92!", Hex("#D5DCDD"), 1.8f);
            b.Fist(-45, -95);
            b.Hand(8, -52);
        }, Lean: 4, Nod: 4, Feels: Feeling.Kind),
        ["hold-key-ring"] = new(b =>
        {
            b.Sleeves("-13,-79 -33,-76 -38,-90", "13,-79 26,-62 10,-54");
            BesidePeople.Paint(b.Canvas, "key-ring", -41, -70, 34);
            b.Fist(-41, -96);
            b.Hand(8, -52);
        }),
        // An eye sees through what is no longer whole.
        ["peer-hat"] = new(b =>
        {
            b.Sleeves("-13,-79 -30,-66 -38,-74", "13,-79 26,-62 9,-54");
            Item(b.Canvas, "blackhat_holed", -43, -66, 44);
            b.Fist(-38, -75);
            b.Hand(4, -53);
        }, Lean: 5, Nod: 4),
        // Candied fruit on sticks, and one hand free to call louder than others.
        ["call-sweets"] = new(b =>
        {
            b.Ground(() =>
            {
                b.Pole("-38,4 -38,-128", Wood);
                b.Shape("-50,-112! -52,-140 -47,-154 -38,-158 -29,-154 -24,-140 -26,-112!", straw, 2);
                foreach (float y in (float[])[-118, -134])
                    Line(b.Canvas, [-51, y, -38, y + 2, -25, y], 2.4f, Mix(straw, InkC, .5f), 0, 0);
                foreach (var (x, y, turn) in ((float, float, float)[])[(-49, -146, -52), (-27, -146, 52), (-51, -126, -66), (-25, -126, 66), (-38, -156, 0)])
                    At(b.Canvas, x, y, 1, () =>
                    {
                        Line(b.Canvas, "0,4 0,-19", 1.8f, Wood, 0, 0);
                        for (int i = 0; i < 3; i++)
                        {
                            Spot(b.Canvas, 0, -4 - i * 6, 4, InkC);
                            Spot(b.Canvas, 0, -4 - i * 6, 3, Hex("#C63A2A"));
                        }
                    }, 1, turn);
            });
            b.Sleeves("-13,-79 -28,-66 -35,-72", "13,-79 30,-72 16,-88");
            b.Fist(-37, -74);
        }, Held: b => b.Upper(() =>
        {
            b.Hand(14, -91);
            StandingPoses.Shout(b, 1);
        }), Lean: -3, Nod: -5, Towers: true),
        // On a rock before the shore, and the sea has come to listen.
        ["sing-on-reef"] = new(b =>
        {
            b.Sleeves("-13,-79 -34,-80 -47,-96", "13,-79 30,-66 36,-52");
            b.Hand(-50, -101);
            b.Hand(38, -48);
        }, new(82 + Reef, static b => At(b.Canvas, 0, -Reef, 1, b.Stand)), Under: b =>
        {
            FarPoses.Pool(b, 74);
            b.Shape("-58,4! -52,-12 -38,-18 -34,-32! -10,-37 18,-36 32,-31! 38,-16 54,-10 60,4! 20,9 -20,9", Hex("#8F938E"), 2.4f);
            Fill(b.Canvas, "-34,-30! -10,-35 18,-34 31,-29! 8,-25 -16,-25", SKColors.White.A(.3f), 2);
            foreach (string crack in (string[])["-30,-24 -24,-10 -30,0", "14,-26 20,-14 12,-2", "36,-14 34,-4"])
                Line(b.Canvas, crack, 2, InkC.A(.5f), .2f, .5f);
            foreach (string wave in (string[])["-74,3 -58,-3 -44,5 -28,1 -14,8", "0,9 16,3 32,8 48,0 74,4"])
                Line(b.Canvas, wave, 5, Hex("#F4F8F4"), .3f, .3f);
        }, Feels: Feeling.Blissful, Aloft: true, Towers: true),
    };

    /// <summary>How high it is.</summary>
    const float Reef = 30;
}
