using System.Globalization;

namespace Songfeng.Art.Portraits.Hair;

/// <summary>One head of hair while it is painted: its inks and the strokes that all hairstyles share.</summary>
/// <param name="fromBehind">There is no face below it.</param>
sealed class HairBrush(SKCanvas canvas, PartName part, bool fromBehind = false)
{
    /// <summary>The style of whoever has none; also what such a head has beside its hat.</summary>
    public const string Bald = "bald";

    readonly HairInk ink = Tones.Hair(part.SecondTone, part.Age);

    public SKCanvas Canvas => canvas;

    public HairInk Ink => ink;

    public SKColor Ribbon { get; } = Tones.Dyes[part.Tone];

    public Ageing Age => part.Age;

    public bool IsBald => part.Style == Bald || part.Extra == Bald;

    public void Strands(string from, string to, int count, int seed = 1, float width = 2.1f)
    {
        ReadOnlySpan<SKColor> tones = [ink.Light.A(.42f), ink.Dark.A(.6f), Mix(ink.Body, ink.Light, .4f).A(.55f)];
        Strokes.Strands(canvas, tones, from, to, count, seed, width);
    }

    /// <summary>A mass of hair with its contour. The strands must keep inside by themselves: clips are slow.</summary>
    /// <param name="sheen">Where the light lies.</param>
    public void Mass(string shape, Action strands, string? sheen = null)
    {
        using var path = Sp(shape, closed: true);
        Fill(canvas, path, ink.Body);
        if (sheen is not null)
            Fill(canvas, sheen, ink.Light.A(.5f), 5);
        strands();
        Outline(canvas, path, 2.6f, ink.Edge, 7, .6f);
    }

    /// <summary>A single lock: contour, body, gleam.</summary>
    public void Lock(string points, float width, int seed = 1)
    {
        using var path = Sp(points);
        Line(canvas, path, width + 1.6f, ink.Edge, .25f, .5f, seed, .6f);
        Line(canvas, path, width, ink.Body, .25f, .5f, seed, .6f);
        Line(canvas, path, width * .25f, ink.Light.A(.5f), .4f, .6f, seed + 4, .9f);
    }

    /// <summary>A few thin hairs that don't obey the comb.</summary>
    public void Stray(params ReadOnlySpan<string> hairs)
    {
        foreach (string hair in hairs)
            Line(canvas, hair, 1.7f, ink.Body.A(.85f), .2f, .7f);
    }

    public void At(float x, float y, float size, Action draw, float sx = 1, float deg = 0) => Brush.Ink.At(canvas, x, y, size, draw, sx, deg);

    /// <summary>The shadow of the hair on the brow.</summary>
    public void BrowShadow()
    {
        if (!fromBehind)
            Fill(canvas, "178,150 190,174 262,164 330,172 342,190 346,140 262,104 180,130", Tones.Shade.A(.42f), 7);
    }

    /// <summary>Combed back to the crown; a man's hairline recedes with the years.</summary>
    public void CombedBack()
    {
        string line = part switch
        {
            { Woman: true } => "341,198 332,170 306,150 256,142 212,150 190,170 180,196",
            { Age: < Ageing.Ageing } => "341,200 333,164 306,146 262,152 222,145 192,164 181,196",
            { Age: Ageing.Ageing } => "341,202 335,160 312,132 262,146 214,132 188,160 180,198",
            _ => "341,206 338,166 318,122 262,124 206,122 182,164 179,202",
        };
        Mass("175,212! 166,160 182,112 226,84 276,79 326,96 354,140 359,196 350,224! " + line, () =>
        {
            // from every point of the hairline to the crown
            string[] roots = ["352,218", .. line.Split(' '), "177,208"];
            string last = ToCrown(roots[0]);
            for (int i = 1; i < roots.Length; i++)
            {
                string next = ToCrown(roots[i]);
                Strands(last, next, 7, i);
                last = next;
            }
        }, "186,140 230,104 300,102 342,140 330,146 290,120 236,120 200,150");
        Hairline(line);
        if (part.Woman)
        {
            Line(canvas, "343,200 346,226 340,252 343,266", 3.2f, ink.Body, .1f, .6f);
            Line(canvas, "179,198 175,222 178,246", 2.6f, ink.Body, .1f, .6f);
        }
        else
        {
            Line(canvas, "344,198 347,216 344,234", 6, ink.Body, .1f, .6f);
            Line(canvas, "177,200 177,212 180,222", 4, ink.Body, .1f, .6f);
        }
    }

    static string ToCrown(string root)
    {
        int comma = root.IndexOf(',');
        float x = float.Parse(root.AsSpan(0, comma), CultureInfo.InvariantCulture) - 264,
            y = float.Parse(root.AsSpan(comma + 1), CultureInfo.InvariantCulture) - 76;
        return P($"{root} {264 + x * 1.1f},{76 + y * .6f} {264 + x * .62f},{76 + y * .2f} 264,76");
    }

    /// <summary>Short hairs that grow out of the brow towards the crown, so that the hair is no cap.</summary>
    void Hairline(string line)
    {
        using var path = Sp(line);
        using var measure = new SKPathMeasure(path, forceClosed: false);
        using var hairs = new SKPathBuilder();
        const int Count = 46;
        for (int i = 1; i < Count; i++)
        {
            measure.GetPositionAndTangent(measure.Length * i / Count, out var root, out _);
            var up = Norm(new(264 - root.X, 60 - root.Y));
            float length = 2 + 6 * Hash(i * 7), lean = 3 * (Hash(i * 3) - .5f);
            hairs.AddPoly(
            [
                new(root.X + up.X * 9 - up.Y * 2, root.Y + up.Y * 9 + up.X * 2), new(root.X - up.X * length + lean, root.Y - up.Y * length),
                new(root.X + up.X * 9 + up.Y * 2, root.Y + up.Y * 9 - up.X * 2),
            ], close: true);
        }
        using var fringe = hairs.Detach();
        Fill(canvas, fringe, ink.Body.A(.85f));
    }

    /// <summary>A drop of the ribbon's colour below the lobe.</summary>
    public void Earring()
    {
        Line(canvas, "349,264 350,276", 1.8f, Tones.Gold, 0, 0);
        Strokes.Bead(canvas, 349, 265, 2.4f, Tones.Gold);
        Strokes.Bead(canvas, 350, 280, 4, Ribbon);
    }

    /// <summary>
    /// Combed up from the neck. On somebody who is seen from head to foot grey hair would be a face without features: so it is darker there, a few
    /// strands are as broad as a nose, and a pin holds them.
    /// </summary>
    public void Nape()
    {
        using var path = Sp(Faces.BackOfHead, closed: true);
        // Grey hair is darker here: it would else be a face without features.
        Fill(canvas, path, Mix(ink.Body, Tones.Line, .55f));
        Fill(canvas, "196,150 230,110 296,110 334,150 300,190 230,190", ink.Light.A(.3f), 5);
        Strands("190,322 172,220 216,100", "262,346 258,230 262,100", 18, 3);
        Strands("262,346 266,230 264,100", "334,322 356,220 312,100", 18, 5);
        Broad("196,318 180,220 224,110", "232,336 222,230 246,110", "264,342 264,230 264,110", "298,336 308,230 284,110", "330,318 350,220 306,110");
        Outline(canvas, path, 4, ink.Edge, 7, .6f);
    }

    void Broad(params ReadOnlySpan<string> strands)
    {
        foreach (string strand in strands)
            Line(canvas, strand, 8, Mix(ink.Edge, Tones.Line, .6f).A(.75f), .5f, .3f);
    }

    /// <summary>Through the knot at the back of the head.</summary>
    public void Pin()
    {
        At(264, 150, 1.15f, () => Mass("-30,10 -36,-14 -16,-34 16,-34 36,-14 30,10 0,24", () =>
            Strands("-28,8 -20,-24 20,-26", "24,12 20,-8 -18,-14", 8, 7)));
        Line(canvas, "196,166 332,128", 11, Tones.Line, .1f, .1f);
        Line(canvas, "200,165 328,129", 6, Tones.Gold, .1f, .1f);
    }

    /// <summary>Parted in the middle and drawn over the temples.</summary>
    public void Parted()
    {
        Mass("173,232! 162,170 178,112 222,84 266,78 322,92 356,138 362,190 354,236! 344,204 330,176 292,152 258,128! 230,152 200,172 184,200", () =>
        {
            Strands("256,84 196,112 172,200 175,228", "256,126 232,146 198,168 184,196", 24, 3);
            Strands("258,84 336,108 358,190 354,232", "258,126 296,148 330,170 344,200", 27, 5);
        }, "186,150 216,112 256,100 310,108 344,146 300,126 250,116 214,134");
        Line(canvas, "344,204 349,230 344,258 349,280", 3.4f, ink.Body, .1f, .6f);
        Line(canvas, "181,200 175,226 179,252", 2.8f, ink.Body, .1f, .6f);
    }

    /// <summary>Parted at the side: a low wave over the brow.</summary>
    public void SideParted()
    {
        Mass("173,232! 160,172 176,112 222,82 268,77 324,91 358,138 363,190 354,238! 346,208 338,180 318,158 296,128! 262,158 218,170 190,186 182,206", () =>
        {
            Strands("296,90 216,96 166,180 175,230", "296,128 262,158 214,172 182,206", 30, 3);
            Strands("298,90 342,114 360,190 354,234", "298,128 320,154 338,180 348,206", 18, 5);
        }, "184,156 214,116 262,100 306,104 298,118 254,122 216,142");
        Line(canvas, "346,208 351,236 345,262 350,284", 3.4f, ink.Body, .1f, .6f);
        Line(canvas, "181,204 174,230 179,258", 3, ink.Body, .1f, .6f);
    }

    /// <summary>A knot on the crown.</summary>
    public void Knot(float size = 1) => At(264, 80, size, () => Mass("-26,6 -31,-20 -10,-42 16,-42 34,-20 28,6", () =>
    {
        Strands("-24,4 -28,-20 -6,-36", "24,4 4,-16 6,-40", 12, 7);
        Strands("-10,4 14,-6 30,-20", "20,4 26,-8 32,-16", 6, 9);
    }, "-20,-16 0,-34 20,-28 4,-20"));

    /// <summary>Falls behind the shoulders.</summary>
    public void LongBack(bool wide)
    {
        if (fromBehind)
        {
            Mass("196,130 168,220 162,300 180,334 158,400 168,470 206,492 262,504 322,492 362,470 374,400 350,334 368,300 364,210 334,130", Falling);
            Broad("200,190 186,260 206,334 184,480", "238,180 230,260 240,334 226,494", "292,180 300,260 288,334 304,494", "328,190 344,260 324,334 348,480");
            Strokes.Cord(canvas, "178,330 222,342 264,345 308,342 352,330", 13, Ribbon);
        }
        else if (wide)
            Mass("186,130 164,220 158,320 150,400 140,470! 386,470! 378,400 368,310 366,210 340,120", Falling);
        else
            Mass("190,130 168,220 160,320 148,400 150,455! 384,455! 380,390 370,310 364,210 340,120", Falling);

        void Falling()
        {
            Strands("180,180 166,300 152,460", "230,200 220,320 214,460", 22, 4);
            Strands("320,200 330,320 330,460", "358,180 368,300 384,460", 22, 6);
        }
    }

    /// <summary>Two curtains of long hair in front of the shoulders.</summary>
    public void Curtains()
    {
        Mass("178,196 172,250 168,320 156,400 164,470! 196,470! 196,400 190,330 180,260", () =>
            Strands("176,210 170,320 166,460", "182,210 190,330 194,460", 14, 4));
        Mass("344,200 350,250 346,320 350,400 346,470! 380,470! 380,390 368,300 358,220", () =>
            Strands("346,210 350,320 350,460", "356,210 368,320 378,460", 14, 6));
    }

    /// <summary>A plait that gets thinner from link to link.</summary>
    public void Plait(float x, float y, float size, int links, Func<int, float> swing)
    {
        for (int i = 0; i < links; i++)
        {
            int link = i;
            At(x + swing(i), y + i * 20 * size, size * (1 - i * .03f), () =>
                Mass("-15,-8 0,-14 14,-8 12,8 0,15 -13,8", () => Strands("-12,-6 -4,4 0,14", "12,-8 8,4 2,14", 6, link + 1, 1.8f)), deg: 12);
        }
    }
}
