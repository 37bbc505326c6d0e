/*
 * Draws men's hair and hats, one painter for each style, and lists them by style name. Hairstyles
 * looks a style up by name, picks the painter for the wanted layer and hands it a new HairBrush.
 * Later strokes cover earlier ones, so the order of calls inside a painter is what puts a ribbon
 * over hair or hair over the foot of a knot. Apart from the bald head, front painters begin with
 * the shadow on the brow. PaintBack runs the back painter and then the front one for a figure
 * turned away, so a change to either shows there too.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits.Hair;

static class MensHair
{
    /// <summary>
    /// The arguments are the painters for the head, before the shoulders and behind them. A null
    /// one makes Knows refuse that part, and Paint relies on the painter being there. The keys are
    /// the style names that parts carry, and a key given twice would silently keep the later entry.
    /// PaintBack adds a pin where IsPinned is set, and the hats leave it unset.
    /// </summary>
    public static readonly Dictionary<string, Hairstyle> Styles = new()
    {
        ["knot"] = new(Knot, IsPinned: true),
        ["crown"] = new(Crown),
        ["half"] = new(Half, h =>
        {
            h.Lock("178,196 170,240 168,290 160,340", 7, 2);
            h.Lock("347,206 354,250 350,300 356,356", 8, 5);
        }, h => h.LongBack(wide: false), IsPinned: true),
        ["swept"] = new(Swept, h => h.Lock("347,206 356,250 350,300 358,350", 9, 5), h => h.LongBack(wide: false), IsPinned: true),
        ["band"] = new(Band, null, h => h.LongBack(wide: false)),
        ["tail"] = new(Tail, null, TailBack),
        ["wild"] = new(Wild, h =>
        {
            h.Lock("178,180 160,230 166,290 148,340", 11, 2);
            h.Lock("182,190 172,240 178,280", 6, 3);
            h.Lock("348,190 370,250 360,310 380,362", 13, 5);
            h.Lock("344,196 352,250 346,296", 7, 7);
        }, h => h.LongBack(wide: false)),
        ["loose"] = new(Loose, h =>
        {
            h.Lock("180,180 168,240 172,310 158,370", 12, 2);
            h.Lock("344,190 360,250 352,320 364,384", 13, 5);
            h.Lock("350,200 366,270 372,330 380,380", 9, 6);
        }, h => h.LongBack(wide: false)),
        ["crop"] = new(Crop, IsPinned: true),
        ["bald"] = new(h =>
        {
            // Integer division splits the six spots into two rows of three: x is 244, 261, 278 and
            // y is 112, then 127.
            for (int i = 0; i < 6; i++)
                Spot(h.Canvas, 244 + i % 3 * 17, 112 + i / 3 * 15, 3.2f, Tones.Shade.A(.9f));
        }),
        ["lotus"] = new(Lotus, h =>
        {
            h.Lock("178,196 170,240 170,300 164,352", 6, 2);
            h.Lock("347,206 354,250 350,310 355,362", 7, 5);
        }, h => h.LongBack(wide: false)),
        ["cap"] = new(Cap),
        ["official"] = new(Official),
        ["scarf"] = new(Scarf, null, ScarfBack),
        ["wrap"] = new(Wrap),
        ["hat"] = new(h => Headwear.BambooHat(h)),
        ["fur"] = new(FurCap, h =>
        {
            h.Lock("182,168 171,214 173,292", 18, 2);
            h.Lock("348,168 357,216 354,300", 19, 5);
            // The plaits start at y 262 and 268, above the ends of the locks at 292 and 300, so
            // they cover those ends. Their offsets have opposite signs, -12 and 12 at i = 5, which
            // makes the two sides mirror each other.
            h.Plait(174, 262, .8f, 7, i => -i * 2.4f);
            h.Plait(352, 268, .86f, 7, i => i * 2.4f);
        }),
    };

    static void Knot(HairBrush h)
    {
        h.BrowShadow();
        // The knot comes before the combed hair, which then covers its foot. The other knotted
        // styles keep the same order.
        h.Knot();
        h.CombedBack();
        // The dark shape is about 2 units larger all round than the ribbon painted over it, and
        // what remains visible is the ribbon's outline.
        Fill(h.Canvas, "238,74 264,80 290,74 292,88 264,95 236,88", Tones.Line);
        Fill(h.Canvas, "240,76 264,82 288,76 290,86 264,92 238,86", h.Ribbon);
        h.Stray("214,90 196,84 186,88", "318,94 334,92 342,100");
    }

    static void Crown(HairBrush h)
    {
        h.BrowShadow();
        h.Knot(.92f);
        h.CombedBack();
        // The pin is painted before the crown, which spans 234 to 295, so only its ends at 214 and
        // 316 stick out.
        Cord(h.Canvas, "214,60 264,56 316,50", 4.5f, Tones.Jade);
        Piece(h.Canvas, "238,88! 234,58 246,44! 264,34 282,43! 295,58 290,88! 264,95", Tones.Gold);
        Line(h.Canvas, "248,84 246,60 264,46 282,60 280,84", 1.8f, Hex("#7A5A20"));
        Bead(h.Canvas, 264, 66, 5, h.Ribbon);
    }

    static void Half(HairBrush h)
    {
        h.BrowShadow();
        h.Knot(.8f);
        h.CombedBack();
        Cord(h.Canvas, "242,78 264,84 287,78", 6.5f, h.Ribbon, tail: .05f);
        // The comparison relies on the order of the enum: from Ageing onwards the two locks over
        // the brow are left out. Anything added below this point is missing on older men as well.
        if (h.Age >= Ageing.Ageing)
            return;
        h.Lock("262,150 246,160 232,178", 3, 3);
        h.Lock("256,150 236,152 216,170 206,190", 4.5f, 4);
    }

    static void Swept(HairBrush h)
    {
        h.BrowShadow();
        h.Knot(.72f);
        h.SideParted();
        Cord(h.Canvas, "244,80 264,85 285,80", 5.5f, h.Ribbon, tail: .05f);
        // The three locks spring from almost the same spot, near 300,116; two sweep left across
        // the brow and one falls to the right.
        h.Lock("298,118 262,140 222,160 188,212 186,240", 12, 3);
        h.Lock("300,116 270,148 236,172 210,206", 8, 8);
        h.Lock("302,116 322,150 340,186 343,226", 8, 5);
        h.Stray("240,92 214,76 196,82", "300,112 260,150 236,190");
    }

    static void Band(HairBrush h)
    {
        h.BrowShadow();
        h.Knot(.85f);
        h.CombedBack();
        // The outline runs along the upper edge and returns along the lower one, making a strip 18
        // deep at the ends and 16 in the middle.
        Piece(h.Canvas, "174,182! 196,160 262,152 330,158 358,186! 358,204! 330,176 262,168 198,176 174,200!", h.Ribbon, 2.4f);
        // The loose end starts at 357,194, within the right end of the band, so it seems tied
        // there.
        Cord(h.Canvas, "357,194 384,206 398,240 392,270", 6.5f, h.Ribbon, tail: .5f);
        // These locks start at y 112, above the band, and are painted after it so that they fall
        // over the cloth.
        h.Lock("316,112 336,146 346,186 345,226", 8, 5);
        h.Lock("212,112 190,142 180,180 178,222", 8, 6);
    }

    static void Tail(HairBrush h)
    {
        h.BrowShadow();
        h.CombedBack();
        // This is only the gathered root of the tail; the hanging length belongs to TailBack, on
        // the layer behind the shoulders.
        h.Mass("272,84 276,50 308,36 342,50 338,84 304,96", () => h.Strands("276,82 286,52 334,46", "304,92 324,74 336,66", 10, 3));
        Cord(h.Canvas, "276,88 302,76 328,86", 9, h.Ribbon, .1f);
        h.Lock("262,150 244,158 226,182 220,206", 5, 3);
        h.Lock("268,150 282,160 292,176", 3.4f, 4);
        h.Stray("206,106 184,108 170,122", "340,116 356,120 364,136");
    }

    /// <summary>
    /// The tail begins at 296,70, inside the bundle that Tail paints on the head, so the two layers
    /// join. Move one and the other has to follow.
    /// </summary>
    static void TailBack(HairBrush h) =>
        h.Mass("296,70 346,50 396,84 414,160 402,250 412,330 396,404! 378,330 372,240 364,160 326,108", () =>
            h.Strands("306,78 380,124 384,240 394,392", "340,60 408,130 402,240 400,380", 20, 4));

    static void Wild(HairBrush h)
    {
        h.BrowShadow();
        h.Knot(.8f);
        for (int i = 0; i < 15; i++)
        {
            // t runs from 0 to 1 over the 15 locks. Locks 0 to 6 flick left, while lock 7, at
            // exactly .5, and those after it flick right.
            float t = i / 14f, r = 84 + 12 * Hash(i * 5), out_ = t < .5f ? -1 : 1;
            // The angle goes from about 191 degrees at the left, through 90 at the crown, to about
            // -11 at the right. The sine is subtracted from y below because y grows downwards.
            var (sin, cos) = MathF.SinCos(MathF.PI * (1.06f - t * 1.12f));
            float x = 264 + cos * r * 1.02f, y = 172 - sin * r * .98f;
            h.Lock(P($"{264 + cos * 82},{160 - sin * 72} {x},{y} {x + out_ * (10 + 10 * Hash(i))},{y + 16 + 22 * Hash(i + 3)}"), 15 + 6 * Hash(i * 3), i);
        }
        // The mass follows the fan of locks and hides their roots, which lie on an oval of 82 by
        // 72 about 264,160.
        h.Mass("174,226! 166,180 176,124 216,88 268,78 322,90 354,134 362,186 352,230! 344,190 332,156 304,134 262,140 222,133 194,156 182,196", () =>
        {
            h.Strands("264,80 205,110 174,214", "262,82 258,104 250,136", 24, 3);
            h.Strands("268,80 276,104 280,134", "268,80 340,116 356,220", 24, 5);
        }, "190,130 230,100 300,100 344,136 300,114 236,114");
        Cord(h.Canvas, "242,78 264,84 287,78", 6.5f, h.Ribbon, tail: .05f);
        // what has come loose hangs beside the face, never over the brow
        h.Lock("214,116 190,150 178,190 176,234", 10, 3);
        h.Lock("312,116 338,150 348,190 348,236", 11, 6);
        h.Stray("222,112 196,138 186,172", "304,110 330,136 338,170");
    }

    static void Loose(HairBrush h)
    {
        h.BrowShadow();
        // The lower edge climbs to a point at 262,118, which is the parting. The strands on both
        // sides and the stray hairs start close to it, so they move with it.
        h.Mass("172,236! 160,170 176,112 222,80 270,76 322,88 358,134 364,190 356,240! 346,200 326,168 280,140 262,118! 240,144 206,168 186,196", () =>
        {
            h.Strands("262,80 200,110 176,226", "262,100 240,140 196,196", 24, 3);
            h.Strands("264,80 330,110 358,230", "264,100 290,140 340,190", 24, 5);
        }, "186,140 226,104 300,100 344,136 300,116 236,118");
        h.Stray("262,118 250,140 240,176", "268,120 286,146 292,172");
    }

    static void Crop(HairBrush h)
    {
        h.BrowShadow();
        h.Mass("176,206! 168,160 182,112 224,84 272,78 324,92 354,138 358,196 348,222! 343,196 335,160 310,134 262,142 216,133 190,160 181,194", () =>
        {
            h.Strands("180,190 178,150 200,118 236,100", "206,138 210,128 224,114 246,104", 9, 2);
            h.Strands("244,100 240,112 236,130", "300,98 306,112 312,128", 16, 4);
            h.Strands("304,98 332,118 350,150 354,200", "290,110 318,128 334,156 342,192", 12, 6);
        });
        for (int i = 0; i < 26; i++)
        {
            // The 26 tufts stand along an arc from 189 degrees at the left to -9 at the right,
            // with the middle of the run at the crown.
            var (sin, cos) = MathF.SinCos(MathF.PI * (1.05f - i / 25f * 1.1f));
            float x = 265 + cos * 86, y = 166 - sin * 85, length = 13 + 10 * Hash(i * 7), lean = 12 * (Hash(i * 3) - .3f);
            // Each tuft starts 14 units inside the arc, so it is rooted in the mass already
            // painted. The lean is multiplied by the sine: full at the crown and almost nothing at
            // the temples.
            Line(h.Canvas,
                P($"{x - cos * 14},{y + sin * 14} {x + cos * length * .6f},{y - sin * length * .6f} {x + cos * length + lean * sin},{y - sin * length + 4}"),
                15, h.Ink.Body, 0, .9f, i);
        }
    }

    static void Lotus(HairBrush h)
    {
        h.BrowShadow();
        h.Knot(.8f);
        h.CombedBack();
        // The middle petal comes last so that it overlaps the two at the sides.
        foreach (string petal in new[]
        {
            "226,90! 214,64 226,46! 246,62 250,90!", "302,90! 314,64 302,46! 282,62 278,90!", "244,92! 236,56 264,30! 292,56 284,92!",
        })
            Piece(h.Canvas, petal, Mix(h.Ribbon, Hex("#EFE6D0"), .62f), 2.4f);
        // Unlike the pin of the crown, this one passes in front of what it holds, and it is a
        // little longer than the petals are wide.
        Cord(h.Canvas, "206,72 264,74 324,70", 3.8f, Tones.Wood);
    }

    static void Cap(HairBrush h)
    {
        h.BrowShadow();
        h.CombedBack();
        var gauze = Hex("#35322F");
        Piece(h.Canvas, "180,146! 186,96 206,50! 262,34 326,48! 350,96 354,148! 262,126", gauze, 2.8f);
        // The cord keeps within 2 units of the cap's front edge and covers it, so both need the
        // same change of shape.
        Cord(h.Canvas, "182,144 262,124 353,146", 5.5f, Hex("#57524D"), 0, 0);
        Line(h.Canvas, "206,52 262,74 326,50", 2.2f, Hex("#6F6962"), .1f, .1f);
        Line(h.Canvas, "262,74 262,122", 1.8f, Hex("#6F6962").A(.7f));
        Bead(h.Canvas, 262, 128, 7, Tones.Jade);
        Line(h.Canvas, "352,134 384,160 388,214", 10, gauze, .1f, .3f);
    }

    static void Official(HairBrush h)
    {
        h.BrowShadow();
        h.CombedBack();
        var gauze = Hex("#2F2C2B");
        // The wings go first, because the front of the cap then covers their roots near x 188 and
        // 344.
        foreach (string wing in new[] { "186,112! 120,100 60,108 56,118 66,126 126,122 190,128!", "346,112! 410,100 470,108 474,118 464,126 404,122 342,128!" })
            Piece(h.Canvas, wing, gauze, 2.4f);
        Piece(h.Canvas, "218,92! 216,50 240,28 284,28 310,50 308,92!", gauze);
        // The front rises to y 76 and so overlaps the foot of the tall part, which ends at 92.
        Piece(h.Canvas, "176,158! 172,118 196,88 262,76 330,88 358,118 358,160! 262,136", gauze, 2.8f, () =>
            Line(h.Canvas, "190,126 226,100 300,98 340,120", 5, Hex("#6F6962").A(.4f)));
        Line(h.Canvas, "178,154 262,132 356,156", 2, Hex("#7D766D"), .1f, .1f);
        Bead(h.Canvas, 262, 116, 6.5f, Tones.Jade);
    }

    static void Scarf(HairBrush h)
    {
        h.BrowShadow();
        h.CombedBack();
        Piece(h.Canvas, "172,170! 168,116 200,66 250,40 306,46 346,86 362,134 360,186! 334,150 262,136 198,146", h.Ribbon, 2.8f, () =>
        {
            Line(h.Canvas, "214,64 236,96 232,138", 3, Tones.Line.A(.45f));
            Line(h.Canvas, "250,42 276,84 330,116 356,170", 3, Tones.Line.A(.45f));
            Line(h.Canvas, "262,56 300,84 346,116", 2, SKColors.White.A(.3f));
        });
        Line(h.Canvas, "174,166 200,144 262,134 334,148 358,180", 5, Mix(h.Ribbon, SKColors.Black, .35f), .05f, .05f);
    }

    /// <summary>
    /// The hanging end starts at 330,90, under the edge of the cloth that Scarf paints, and takes
    /// the same colour, so the two read as one piece.
    /// </summary>
    static void ScarfBack(HairBrush h) =>
        Piece(h.Canvas, "330,90 368,130 384,220 380,320 392,400! 344,400! 346,300 340,200", h.Ribbon, 2.8f, () =>
            Line(h.Canvas, "356,150 366,260 366,396", 3, Tones.Line.A(.4f)));

    static void Wrap(HairBrush h)
    {
        h.BrowShadow();
        h.CombedBack();
        Piece(h.Canvas, "168,176! 166,120 204,76 264,66 330,78 360,126 360,178! 330,150 262,140 200,152", h.Ribbon, 2.8f, () =>
        {
            Line(h.Canvas, "180,140 230,110 290,104 350,128", 2, Tones.Line.A(.5f));
            Line(h.Canvas, "190,110 250,88 320,92", 2, Tones.Line.A(.4f));
        });
        // Both ends start at x 354, just inside the right edge of the cloth, and are painted over
        // it like a knot tied at the side.
        Cord(h.Canvas, "354,160 384,150 402,168", 11, h.Ribbon, .2f, .3f);
        Cord(h.Canvas, "354,166 380,184 386,208", 9.5f, h.Ribbon, .2f, .3f);
    }

    static void FurCap(HairBrush h)
    {
        h.BrowShadow();
        h.CombedBack();
        Piece(h.Canvas, "190,132! 196,74 232,44 264,30 298,44 336,76 342,132! 262,112", h.Ribbon, 2.8f, () =>
        {
            Line(h.Canvas, "264,32 262,116", 2.4f, Tones.Line.A(.6f));
            Line(h.Canvas, "262,34 214,72 206,130", 2, Tones.Gold.A(.8f));
            Line(h.Canvas, "266,34 316,72 326,130", 2, Tones.Gold.A(.8f));
        });
        Bead(h.Canvas, 264, 30, 7, Tones.Red);
        // The fur goes last to hide the lower edge of the cap, which its line follows 8 units
        // below at the middle.
        Headwear.Fur(h.Canvas, "166,166 192,132 262,120 334,132 364,168", 27, 30);
    }
}
