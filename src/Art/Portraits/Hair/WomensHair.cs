/*
 * Draws women's hair, hats and hoods, and lists them by style name for Hairstyles to look up. Each
 * style has a painter for the head and may have others for the hair or cloth that hangs before and
 * behind the shoulders. Front painters begin with the shadow on the brow; coils and knots mostly
 * follow, then the hair on the skull that hides their feet, and last the ornaments. Some styles
 * are split across layers, so their painters share coordinates or colours that must be changed
 * together. The painters keep nothing between calls: the brush brings the canvas, colours and age.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits.Hair;

static class WomensHair
{
    /// <summary>
    /// PaintBack tests for the key hood by its literal text to add the cloth seen from behind, so
    /// renaming that key here would silently lose it. Entries without a painter for a layer are
    /// refused by Knows on that layer.
    /// </summary>
    public static readonly Dictionary<string, Hairstyle> Styles = new()
    {
        ["bun"] = new(Bun, IsPinned: true),
        ["half"] = new(Half, h => h.Curtains(), h => h.LongBack(wide: true), IsPinned: true),
        ["tail"] = new(Tail, h =>
        {
            h.Lock("179,190 172,232 178,276 170,310", 6, 2);
            h.Lock("345,200 350,240 345,286 350,318", 6, 5);
        }, h => h.Mass("300,70 352,56 398,92 412,170 400,260 410,330 392,392! 378,330 372,240 366,160 330,110", () =>
            h.Strands("310,80 380,130 384,240 392,380", "340,66 404,130 402,240 396,370", 18, 4))),
        ["chignon"] = new(Chignon, IsPinned: true),
        ["braid"] = new(h =>
        {
            h.BrowShadow();
            h.Parted();
            Flower(h.Canvas, 336, 150, 10, Mix(h.Ribbon, Hex("#F2D58A"), .5f));
        }, h =>
        {
            // The lock ends at 366,300, exactly where the plait starts, so loose hair runs on into
            // the braid.
            h.Lock("348,214 362,260 366,300", 20, 3);
            // The squared term swings the braid inwards ever faster: the offset is -3.7 at i = 1
            // and -55.3 at i = 7. That brings it from x 366 to about 311, where the cord below
            // ties it off; a new curve needs the cord moved.
            h.Plait(366, 300, 1, 8, i => -i * 3 - i * i * .7f);
            Cord(h.Canvas, "298,446 308,450 318,448", 6, h.Ribbon);
        }),
        ["cloud"] = new(Cloud, IsPinned: true),
        ["fallen"] = new(Fallen, h => h.Lock("346,206 358,250 354,300 362,340", 7, 5)),
        ["coronet"] = new(Coronet),
        ["veil"] = new(Veil, null, VeilBack),
        ["loose"] = new(Loose, h => h.Curtains(), h => h.LongBack(wide: true)),
        ["topknot"] = new(Topknot, IsPinned: true),
        ["wreath"] = new(Wreath),
        ["hood"] = new(Hood, null, HoodBack),
        ["kerchief"] = new(Kerchief),
        ["hat"] = new(h => Headwear.BambooHat(h), h => h.Plait(356, 268, .8f, 8, i => i * 1.5f)),
    };

    static void Bun(HairBrush h)
    {
        h.BrowShadow();
        // The coil is painted before the parted hair, which covers its foot; the ribbon then goes
        // over the join.
        h.Mass("214,96 200,52 226,20 268,14 312,24 330,58 312,96", () =>
        {
            h.Strands("220,92 206,50 262,18", "262,92 240,56 268,28", 16, 2);
            h.Strands("264,92 290,56 270,28", "310,92 326,56 276,18", 16, 4);
        }, "220,50 262,26 310,46 262,42");
        h.Parted();
        h.Earring();
        Cord(h.Canvas, "223,90 264,98 305,90", 5, h.Ribbon, .1f);
        Cord(h.Canvas, "306,70 350,48 368,42", 3.6f, Tones.Gold);
        Bead(h.Canvas, 370, 42, 5, Tones.Red);
        // The beads hang below the head of the pin at y 56, 67, 78 and 89, alternately gold and
        // pale, and the x shifts by one unit so that the string is not quite straight.
        for (int i = 0; i < 4; i++)
            Bead(h.Canvas, 364 + i % 2, 56 + i * 11, 2.4f, i % 2 == 0 ? Tones.Gold : Hex("#E9DFC8"));
        Flower(h.Canvas, 214, 78, 13, Hex("#D98C84"));
        Flower(h.Canvas, 232, 62, 9, Hex("#F0D9C8"));
    }

    static void Half(HairBrush h)
    {
        h.BrowShadow();
        h.Mass("238,88 228,60 246,42 278,42 296,60 288,88", () => h.Strands("238,86 234,60 262,46", "288,86 290,60 264,46", 12, 2));
        h.Parted();
        Flower(h.Canvas, 300, 80, 11, Mix(h.Ribbon, Hex("#F4ECDC"), .6f));
        Cord(h.Canvas, "236,66 300,60 326,54", 3.2f, Tones.Jade);
    }

    static void Tail(HairBrush h)
    {
        h.BrowShadow();
        h.CombedBack();
        h.Mass("284,84 288,52 320,40 348,54 344,84 312,98", () => h.Strands("288,82 296,54 340,50", "312,94 330,76 342,70", 10, 3));
        Cord(h.Canvas, "288,88 308,76 330,84", 8, h.Ribbon, .1f);
        // The ribbon's long end starts at 330,84, the last point of the tie, so the two must move
        // together.
        Cord(h.Canvas, "330,84 372,84 404,110 398,150", 5.6f, h.Ribbon, tail: .5f);
        // The locks come after the combed hair and fall across it from one spot near 262,120.
        h.Lock("262,120 240,144 212,164 196,196", 8, 3);
        h.Lock("262,120 236,136 200,158 184,186", 7, 6);
        h.Lock("266,120 300,146 326,168 338,200", 8, 5);
    }

    static void Chignon(HairBrush h)
    {
        h.BrowShadow();
        // This knot sits low at the right side of the head rather than on top. The hair painted
        // next overlaps its inner edge.
        h.Mass("318,150 360,140 386,166 384,206 356,222 336,200", () =>
            h.Strands("330,150 372,160 380,200", "340,190 352,196 362,212", 12, 3), "346,150 374,164 376,184 358,166");
        h.SideParted();
        h.Earring();
        // Only the age Old gets the plain brownish pin; all other ages have jade.
        Cord(h.Canvas, "350,150 392,136 408,132", 3.6f, h.Age == Ageing.Old ? Hex("#A98A5A") : Tones.Jade);
        Bead(h.Canvas, 410, 131, 4.5f, h.Ribbon);
    }

    /// <summary>One high coil: two loops are for girls, and there are none here.</summary>
    static void Cloud(HairBrush h)
    {
        h.BrowShadow();
        // The callback draws with this path, so the using block has to enclose the whole call.
        using (var coil = Sp("0,34 -32,14 -34,-24 -8,-44 22,-30 26,4", closed: true))
            h.At(268, 62, 1.1f, () =>
            {
                Fill(h.Canvas, coil, h.Ink.Body);
                // The same path is stroked three times, from wide to thin. The 20 wide body colour
                // over the 23 wide edge colour leaves a 1.5 rim on both sides, and the thin light
                // line runs along the middle. In another order the wide strokes would bury the
                // others.
                foreach (var (width, col) in new[] { (23f, h.Ink.Edge), (20f, h.Ink.Body), (2f, h.Ink.Light.A(.45f)) })
                {
                    using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = width, Color = col };
                    h.Canvas.DrawPath(coil, paint);
                }
            });
        h.Parted();
        h.Earring();
        // The gold piece is painted after the parted hair and covers the place where the coil
        // meets it.
        Piece(h.Canvas, "222,98! 236,80 250,88 264,62! 278,88 292,80 306,98! 264,106", Tones.Gold, 2.4f);
        Bead(h.Canvas, 264, 88, 5, h.Ribbon);
        Line(h.Canvas, "262,108 262,146", 1.6f, Tones.Gold);
        Bead(h.Canvas, 262, 150, 4, Tones.Red);
    }

    // a heavy knot that seems to slide off the head
    static void Fallen(HairBrush h)
    {
        h.BrowShadow();
        h.Mass("270,92 282,44 326,22 376,36 398,80 384,122 346,132 318,112", () =>
        {
            h.Strands("276,90 300,40 372,44", "316,104 340,70 386,80", 20, 2);
            h.Strands("318,110 356,124 388,96", "320,106 350,100 384,84", 9, 4);
        }, "306,48 346,38 380,62 340,62");
        h.SideParted();
        h.Earring();
        // The ribbon lies along the lower left edge of the knot, where it meets the head, and so
        // follows the knot if that is moved.
        Cord(h.Canvas, "292,92 318,106 346,126", 6.5f, h.Ribbon, .1f);
        Flower(h.Canvas, 300, 84, 15, Mix(h.Ribbon, Hex("#F3D9CF"), .55f));
        Flower(h.Canvas, 324, 102, 9, Hex("#F0E2C4"));
        h.Stray("182,204 170,240 176,272", "296,128 270,160 262,176");
    }

    static void Coronet(HairBrush h)
    {
        h.BrowShadow();
        h.Mass("206,100 188,56 222,24 266,12 314,24 342,58 322,100", () =>
        {
            h.Strands("212,96 198,54 262,16", "262,96 236,56 268,28", 16, 2);
            h.Strands("264,96 294,56 270,28", "318,96 336,56 276,16", 16, 4);
        });
        h.Parted();
        h.Earring();
        // The coronet reaches from y 30 down to 114, over the foot of the coil at 100, and hides
        // the join with the parted hair.
        Piece(h.Canvas, "204,104! 194,88 206,74 222,82 222,62 240,56 250,68 250,42 264,30 278,42 278,68 290,56 306,62 306,82 322,74 334,88 324,104! 264,114",
            Tones.Gold, 2.5f, () =>
            {
                Line(h.Canvas, "214,98 240,86 264,92 290,86 316,98", 2, Hex("#7A5A20"));
                Line(h.Canvas, "264,40 264,90", 1.8f, Hex("#7A5A20"));
            });
        // Only the middle bead, with its radius of 6.5, passes the test for red; the three smaller
        // ones take the ribbon's colour.
        foreach (var (x, y, r) in new[] { (264f, 78f, 6.5f), (232f, 84f, 4f), (298f, 84f, 4f), (264f, 32f, 3.5f) })
            Bead(h.Canvas, x, y, r, r > 6 ? Tones.Red : h.Ribbon);
        // A string of nine beads hangs at each side, from y 106 to 210. Beads 2, 5 and 8 are red,
        // and 8 is also the larger end bead, so a change of count needs a change of that test.
        foreach (float x in new[] { 188f, 350f })
            for (int i = 0; i < 9; i++)
                Bead(h.Canvas, x + MathF.Sin(i * .5f) * 1.6f, 106 + i * 13, i == 8 ? 4 : 2.5f, i % 3 == 2 ? Tones.Red : Tones.Gold);
    }

    // a wide hat with gauze to the shoulders, thrown open in front
    static void Veil(HairBrush h)
    {
        h.BrowShadow();
        h.Parted();
        foreach (string side in new[]
        {
            "112,150! 104,230 112,320 96,420! 158,436! 166,330 172,230 190,152!", "412,150! 422,230 412,320 430,420! 368,436! 362,330 358,230 340,152!",
        })
        {
            using var gauze = Sp(side, closed: true);
            Fill(h.Canvas, gauze, Mix(h.Ribbon, Hex("#FBF5E8"), .72f).A(.62f));
            Within(h.Canvas, gauze, () =>
            {
                for (int i = 0; i < 6; i++)
                {
                    // The first character of the outline tells the sides apart: the left panel
                    // starts at 112 and gets folds from x 116 to 176, the right at 412 and gets
                    // them from 346 to 411. A new first point must keep that difference.
                    float x = side[0] == '1' ? 116 + i * 12 : 346 + i * 13;
                    Line(h.Canvas, P($"{x},150 {x - 4},280 {x + 3},440"), 3, SKColors.White.A(.4f), .1f, .3f, i);
                }
            });
            Outline(h.Canvas, gauze, 1.6f, Tones.Line.A(.6f));
        }
        // The hat comes after the gauze, so its brim covers the upper edges of both panels.
        Piece(h.Canvas, "92,152! 170,108 214,92 222,60 262,46 304,60 312,92 358,108 434,150! 350,158 262,152 176,160",
            Mix(h.Ribbon, Hex("#E9DEC6"), .5f), 2.8f, () =>
            {
                Line(h.Canvas, "212,94 262,106 314,94", 7, h.Ribbon, .05f, .05f);
                Line(h.Canvas, "130,140 262,128 396,140", 2, Tones.Line.A(.35f));
            });
    }

    /// <summary>
    /// The colour is mixed exactly as for the front panels in Veil, so that front and back look
    /// like one cloth; change both mixes together.
    /// </summary>
    static void VeilBack(HairBrush h) =>
        Fill(h.Canvas, "120,140! 104,300 108,420! 420,420! 420,300 404,140!", Mix(h.Ribbon, Hex("#FBF5E8"), .72f).A(.5f));

    static void Loose(HairBrush h)
    {
        h.BrowShadow();
        h.SideParted();
        // The pendant below hangs from the middle of this band, at 262,150, and would come loose
        // if the band were moved alone.
        Line(h.Canvas, "176,186 204,160 262,150 326,156 358,186", 3.4f, Tones.Gold, .02f, .02f);
        Line(h.Canvas, "262,151 262,166", 1.6f, Tones.Gold);
        Bead(h.Canvas, 262, 170, 4.4f, h.Ribbon);
        h.Stray("296,128 244,164 216,196", "196,104 178,110 164,132");
    }

    // dressed like a man on the road
    static void Topknot(HairBrush h)
    {
        h.BrowShadow();
        h.Knot(.95f);
        h.CombedBack();
        Piece(h.Canvas, "240,88! 238,64 264,56 290,64 288,88! 264,94", Mix(h.Ribbon, Hex("#DDE2DA"), .35f), 2.4f);
        // The pin goes over the sleeve round the knot and sticks out more than 20 units on either
        // side.
        Cord(h.Canvas, "216,78 264,74 314,70", 3.4f, Tones.Gold);
        h.Lock("258,142 236,152 212,176 204,206", 5, 3);
        h.Lock("262,142 278,154 288,172", 3, 4);
        h.Stray("186,170 176,200 182,232", "343,200 356,226 350,262");
    }

    static void Wreath(HairBrush h)
    {
        h.BrowShadow();
        h.Parted();
        h.Earring();
        for (int i = 0; i < 13; i++)
        {
            // Thirteen links follow an arc from about 176 degrees at the left to 4 at the right.
            // Link 6 lies at the top, at 264,80.
            var (sin, cos) = MathF.SinCos(MathF.PI * (.98f - i / 12f * .96f));
            // A for loop has one variable that closures share, so the copy fixes the number each
            // callback sees, whenever it runs.
            int link = i;
            h.At(264 + cos * 84, 140 - sin * 60, 1.02f, () =>
                h.Mass("-15,-8 0,-14 14,-8 12,8 0,15 -13,8", () => h.Strands("-12,-6 -4,4 0,14", "12,-8 8,4 2,14", 6, link + 1, 1.8f)),
                deg: 90 + (i - 6) * 14);
        }
        foreach (var (x, y) in new[] { (200f, 92f), (236f, 76f), (332f, 94f) })
            Flower(h.Canvas, x, y, 9, Mix(h.Ribbon, Hex("#F6E3C2"), .5f));
        h.Stray("258,128 246,150 240,170", "260,128 276,150 282,166");
    }

    static void Hood(HairBrush h)
    {
        h.BrowShadow();
        h.Parted();
        // The outline goes up and over the outside of the hood and comes back along the opening,
        // which leaves the face uncovered. The space at the end of the first string keeps the last
        // point of one half apart from the first point of the next.
        Piece(h.Canvas, "150,420! 136,300 142,180 172,96 226,48 274,38 336,56 380,110 396,200 392,310 384,420! "
            + "352,392 366,300 364,214 346,146 306,110 262,98 214,112 182,148 166,214 164,300 178,396",
            h.Ribbon, 3, () =>
            {
                Line(h.Canvas, "162,380 150,280 160,180 200,100 262,64", 3, Tones.Line.A(.4f));
                Line(h.Canvas, "372,380 380,280 372,180 330,96 282,66", 3, Tones.Line.A(.45f));
            });
        // The trim runs through the points of the opening above in reverse order, so a change to
        // one must be made in the other.
        Line(h.Canvas, "178,396 164,300 166,214 182,148 214,112 262,98 306,110 346,146 364,214 366,300 352,392", 6,
            Mix(h.Ribbon, Hex("#F1E7D2"), .65f), .03f, .03f);
    }

    /// <summary>
    /// The ribbon's colour mixed with black makes the inside of the hood, behind the head and
    /// shoulders.
    /// </summary>
    static void HoodBack(HairBrush h) => Fill(h.Canvas, "170,110 150,260 160,420! 376,420! 384,260 356,110", Mix(h.Ribbon, SKColors.Black, .55f));

    static void Kerchief(HairBrush h)
    {
        h.BrowShadow();
        h.Mass("306,96 336,70 368,84 372,122 346,142", () => h.Strands("312,96 350,84 366,120", "320,110 340,110 350,136", 10, 3));
        h.Parted();
        // The band is drawn along its upper edge and back along its lower one, 24 deep at the ends
        // and 26 in the middle, where the jade bead sits halfway down.
        Piece(h.Canvas, "172,188! 204,156 262,146 326,154 360,186! 360,210! 326,180 262,172 204,182 172,212!", Mix(h.Ribbon, Hex("#2E2A28"), .6f), 2.4f);
        Bead(h.Canvas, 262, 160, 7, Tones.Jade);
    }
}
