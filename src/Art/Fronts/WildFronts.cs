using static Songfeng.Art.Fronts.LandFronts;
using static Songfeng.Art.Fronts.StreetThings;

namespace Songfeng.Art.Fronts;

/// <summary>Woods, mountains and what is under them.</summary>
static class WildFronts
{
    /// <summary>A rock that hangs over on its right side.</summary>
    const string Beak = "-286,22! -270,-30 -256,-58! -242,-106 -206,-124! -80,-119 46,-130! 118,-127 160,-111! 114,-95 80,-84! 88,-60 54,-38! 68,-10 42,22!";

    public static readonly Dictionary<string, Front> All = new()
    {
        ["woods"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            foreach (var (x, y, size, leaf) in ((float, float, float, string)[])
            [
                (-216, -4, 1.3f, "#6B8A5A"), (-62, -14, 1.7f, "#7F9A62"), (206, -2, 1.4f, c.IsBlossomTime ? "#B8743C" : "#8C8A4E"),
            ])
                LeafTree(c, x, y, size, Hex(leaf), (int)x + 300);
            Growths.Beside(c, -138, -10, 1.2f, 3, Growths.Pine);
            Growths.Beside(c, 90, -8, 1.4f, 8, Growths.Pine);
            Rock(c, 20, 14, .8f, 3);
            if (bare)
                return;
            for (int i = 0; i < 7; i++) // old prints that are in no hurry
                Oval(c, -120 + i * 34, 20 + i % 2 * 8, 5, 2.4f, InkC.A(.34f));
            Item(c, "mushroom", -18, 20, 28);
        }, Stone: 252),
        ["pinewoods"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            foreach (var (x, y, size) in ((float, float, float)[])[(-192, -4, 1.04f), (186, -6, 1.06f), (-108, -12, 1.5f), (100, -10, 1.46f), (-4, -18, 1.1f)])
                PineTree(c, x, y, size, (int)x + 300);
            for (int i = 0; i < 60; i++) // needles, deep enough to sleep on
                Line(c, [-230 + 460 * Hash(i), 6 + 24 * Hash(i + 7), -222 + 460 * Hash(i), 3 + 24 * Hash(i + 7)], 1.8f, Hex("#8A5A32").A(.6f), .1f, .4f, i);
            if (bare)
                return;
            Animal(c, "deer", 34, 10, .76f);
        }, Stone: -252),
        ["bamboowoods"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            for (int i = 0; i < 9; i++)
                Bamboo(c, -226 + i * 56, i % 2 * 8 - 8, 1.34f + .12f * (i % 3), 4, i * 3 + 1);
            Rock(c, 60, 16, .8f, 3);
            if (bare)
                return;
            Item(c, "bambooshoot", -30, 20, 40);
            Item(c, "bamboohat", -30, -12, 30); // lay on the ground last night
        }, Stone: -252),
        ["peachwoods"] = new("", (c, sign, bare) =>
        {
            Yard(c, Grass, 285);
            foreach (var (x, y, size) in ((float, float, float)[])[(-206, -4, 1.6f), (-86, -12, 1.9f), (60, -8, 1.8f), (196, -2, 1.6f)])
                Peach(c, x, y, size, (int)x + 300);
            OwnThings.Petals(c, -240, 240, 50);
            if (bare)
                return;
            Row(c, 128, 18, 30, 28, "basket");
        }, Stone: -150),
        ["mountain"] = new("", (c, sign, bare) =>
        {
            Hill(c, "-140,160,130 30,206,170 186,140,120", Hex("#587A82"), 7, trees: true);
            Yard(c, Grass, 250);
            Line(c, "-60,30 30,6 -30,-14 36,-40 6,-62 34,-86", 8, Hex("#DCCBA0"), .1f, .8f, 3, 2);
            Lookout(c, 44, -84, .42f);
            Growths.Beside(c, -206, 6, .92f, 4, Growths.Pine);
            Growths.Beside(c, 212, 6, .84f, 6, Growths.Pine);
            if (bare)
                return;
            Animal(c, "goat", 108, 10, .62f); // made the path
        }, Stone: -110),
        ["snowpeak"] = new("", (c, sign, bare) =>
        {
            Hill(c, "-120,168,140 40,206,160 190,130,110", Hex("#8FA6B4"), 9);
            Fill(c, "40,-190! 26,-172 12,-151 22,-155 30,-142 40,-156 50,-143 58,-154 67,-151 54,-172!", Cream.A(.95f), 1.4f);
            Yard(c, Snow, 285);
            Lookout(c, 158, -34, .5f);
            Growths.Beside(c, -206, 8, 1.0f, 5, BareTree);
            if (bare)
                return;
            At(c, 96, 12, 1, () => Snowman(c)); // no one has come down yet to say who made him
            for (int i = 0; i < 9; i++)
                Oval(c, -140 + i * 24, 18 + i % 2 * 8, 4.6f, 2.2f, Hex("#8FA0A8").A(.7f));
        }, Stone: -110),
        ["cliff"] = new("", (c, sign, bare) =>
        {
            Oval(c, -90, 20, 214, 17, InkC.A(.2f), 7);
            using (var rock = Sp(Beak, closed: true))
            {
                Wash(c, rock, c.Of(Hex("#A0967C")), .5f, 12, .3f, 4);
                c.Save();
                c.ClipPath(rock, SKClipOperation.Intersect, antialias: true);
                Fill(c, "20,-140! 170,-130! 170,30! -20,30! 4,-24 -12,-66 26,-100", InkC.A(.24f), 5); // what hangs over lies in its own shade
                for (int i = 0; i < 22; i++)
                    Line(c, [-270 + i * 16, -112 + 8 * Hash(i), -276 + i * 16, -52, -266 + i * 16 + 8 * Hash(i + 3), 16 - 40 * Hash(i + 2)], 6,
                        InkC.A(.15f), .1f, .6f, i, 3);
                foreach (string crack in (string[])["-216,-118 -204,-72 -220,-26 -212,8", "-148,-120 -136,-66 -152,-30 -140,16",
                    "-72,-116 -86,-66 -66,-22 -78,14", "-12,-66 -28,-40 -14,-4", "-206,-70 -170,-78 -136,-66", "-86,-52 -50,-44 -28,-40",
                    "-152,-22 -110,-16 -78,-20"])
                    Line(c, crack, 3.6f, InkC.A(.26f), .2f, .5f, crack.Length); // pale, for heads are before them
                Fill(c, "-290,-70! -240,-112 -206,-127! -80,-122 46,-133! 124,-129! 100,-116 -40,-106 -200,-108 -252,-78",
                    c.Meadow("#8F9A68").A(.85f), 2);
                c.Restore();
                Outline(c, rock, 3.4f, InkC, 4, .8f);
            }
            foreach (var (x, size) in ((float, float)[])[(-262, .62f), (-196, .4f), (58, .7f), (104, .42f)]) // it stands on what has fallen from it
                Rock(c, x, 26, size, (int)x);
            PineBranch(c, "30,-66 84,-96 140,-92 178,-104", 15, 9, 34, 5, Pine); // a hand, held out
            At(c, -170, -122, .82f, () => Stele(c, 0, sign));
            if (bare)
                return;
            Animal(c, "eagle", -60, -120, .7f);
        }),
        ["cave"] = new("", (c, sign, bare) =>
        {
            // One is inside already: it goes on deeper into the rock.
            Shape(c, "-132,12! -126,-70 -70,-134 10,-146 92,-96 116,12!", Hex("#8E867A"), 3);
            Shape(c, "-88,10! -84,-60 -44,-104 14,-110 60,-70 72,10!", Hex("#2B2520"), 5);
            Rock(c, 116, 12, 1, 3);
            Rock(c, -140, 12, .84f, 5);
            if (bare)
                return;
            Campfire(c);
            Row(c, 190, 10, 40, 34, "wood");
        }, Stone: -220),
        ["tunnel"] = new("", (c, sign, bare) =>
        {
            Yard(c, Hex("#8C8676"), 270);
            Shape(c, "-220,12! -226,-96 -150,-166 0,-186 150,-166 226,-96 220,12!", Hex("#6E6A62"), 3.4f);
            for (int i = 0; i < 14; i++)
                Line(c, [-196 + i * 30, -40 - 90 * Hash(i), -180 + i * 30, -46 - 90 * Hash(i), -176 + i * 30, -30 - 90 * Hash(i)],
                    2.4f, InkC.A(.4f), .2f, .5f, i);
            Shape(c, "-104,12! -100,-76 -44,-122 44,-122 100,-76 104,12!", Hex("#26221E"), 2.8f);
            Shape(c, "-46,6! -44,-38 -18,-58 18,-58 44,-38 46,6!", Hex("#14110F"), 0);
            foreach (float x in (float[])[-146, 146])
            {
                Glow(c, x, -66, 40);
                Item(c, "torch", x, -36, 52);
            }
            if (sign != "")
                Board(c, 0, -144, sign, 22);
            if (bare)
                return;
            Row(c, 20, 10, 26, 0, "ricebowl"); // dry, but somebody put it there
        }),
        ["stoneroom"] = new("", (c, sign, bare) =>
        {
            Yard(c, Hex("#8C8676"), 270);
            Shape(c, "-216,10! -216,-150! 216,-150! 216,10!", Hex("#8A857A"), 3.2f);
            for (int row = 0; row < 7; row++)
                for (int i = 0; i < 7; i++)
                    Line(c, [-204 + i * 54 + row % 2 * 24, -130 + row * 22, -164 + i * 54 + row % 2 * 24, -130 + row * 22], 1.9f, InkC.A(.34f), 0, 0, row + i);
            Shape(c, "-52,10! -52,-104! 52,-104! 52,10!", Hex("#5E5A54"), 3);
            Line(c, "0,-102 0,8", 3, InkC, 0, 0);
            foreach (float x in (float[])[-11, 11])
                Spot(c, x, -44, 5, Hex("#C9A24E"));
            Item(c, "torch", -80, -70, 40);
            Item(c, "torch", 80, -70, 40);
            if (sign != "")
                Board(c, 0, -126, sign, 22);
            if (bare)
                return;
            // Somebody has drawn a whole school of fists on the wall.
            foreach (var (x, pose) in ((float, string)[])[(-172, "0,-20 0,-40"), (-112, "0,-20 -3,-40"), (112, "0,-20 4,-40"), (172, "0,-20 0,-40")])
                At(c, x, -46, 1.1f, () =>
                {
                    Line(c, pose, 4, InkC.A(.65f), 0, .1f);
                    Spot(c, 0, -48, 6, InkC.A(.65f));
                    Line(c, x < -140 || x > 140 ? "-20,-40 0,-36 18,-26" : "-20,-30 0,-36 20,-44", 3.4f, InkC.A(.65f), .1f, .3f);
                    Line(c, x is > -140 and < 140 ? "-18,0 0,-20 16,-4" : "-9,0 0,-20 20,-14", 3.4f, InkC.A(.65f), .1f, .3f);
                });
        }),
        ["treasury"] = new("", (c, sign, bare) =>
        {
            Yard(c, Hex("#8C8676"), 270);
            Shape(c, "-216,10! -206,-120 -110,-166 110,-166 206,-120 216,10!", Hex("#5E5A54"), 3.4f);
            Glow(c, 0, -46, 74);
            Item(c, "chest", 0, 8, 104);
            Row(c, -150, 8, 62, 62, "chest", "gold");
            Row(c, 90, 8, 18, 62, "coins", "silver");
            if (sign != "")
                Board(c, 0, -130, sign, 22);
            if (bare)
                return;
            foreach (float x in (float[])[-30, 0, 30]) // three locks, three keys, three people who owe each other
                Item(c, "lock", x, -4, 30);
        }),
    };

    /// <summary>High up, where a town has somebody who looks down on it.</summary>
    public static void Lookout(SKCanvas c, float x, float y, float size)
    {
        if (c.Told.Manner.Roof is null)
            return;
        At(c, x, y, size, () =>
        {
            Shape(c, "-112,30 -100,-2! 100,-2! 116,30 60,22 0,34 -50,24", c.Of(Stone), 3);
            Hut(c, 66, 74);
        });
    }

    /// <summary>Whoever leaves puts a log on it.</summary>
    public static void Campfire(SKCanvas c)
    {
        Line(c, "-26,4 -8,-6", 7, Wood, 0, 0);
        Line(c, "10,4 -8,-7", 7, Wood, 0, 0);
        Glow(c, -8, -14, 34);
        for (int i = 0; i < 3; i++)
            Line(c, [-14 + i * 6, -6, -16 + i * 8, -20, -9 + i * 3, -34], 9, Mix(Hex("#E0642C"), Hex("#FFD27A"), i * .4f), .2f, .8f, i);
    }

    public static void Snowman(SKCanvas c)
    {
        if (!LooseThings.IsThere(c, new(-24, -84, 24, 4)))
            return;
        Spot(c, 0, -20, 24, InkC.A(.8f));
        Spot(c, 0, -20, 22, Cream);
        Spot(c, 0, -52, 16, InkC.A(.8f));
        Spot(c, 0, -52, 14, Cream);
        Spot(c, -6, -54, 2, InkC);
        Spot(c, 3, -54, 2, InkC);
        Line(c, "-2,-50 -14,-48", 4, Hex("#D98A3C"), 0, .6f);
        Item(c, "bamboohat", 0, -52, 40);
    }
}
