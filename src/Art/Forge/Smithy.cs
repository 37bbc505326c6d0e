using Songfeng.Art.Controls;
using Songfeng.Art.Scenery;

namespace Songfeng.Art.Forge;

/// <summary>
/// Where swords are made, over the whole screen: the dark room, and what moves or changes in it as pictures of their own.
/// What ends in a number goes with the heat: 0 before the fire is lit, 3 when the iron is white.
/// </summary>
static class Smithy
{
    const float W = 1920, H = 1080, Floor = 690;

    static readonly SKColor brick = Hex("#7C4B38"), iron = Hex("#4C4B4C"), timber = Hex("#4A2C20");

    public static PictureTable Pictures { get; } = All();

    static PictureTable All()
    {
        var t = new PictureTable
        {
            { "forge_anvil", 1040, 330, Anvil, 20 },
            { "forge_scroll", 1600, 640, Scroll, 30 },
            { "forge_glint", 240, 200, Glint },
        };
        for (int i = 0; i < 4; i++)
        {
            int heat = i;
            t.Add("forge_fire_" + i, 300, 260, c => Fire(c, heat), 60);
            t.Add("forge_room_" + i, W, H, c =>
            {
                Room(c);
                Light(c, heat);
                Window(c, new(1196, 158, 1420, 366)); // its paper and the water keep their own colour
                Trough(c, 1640, 764);
            }, 0, opaque: true);
            t.Add("forge_flash_" + i, 900, 620, c => Flash(c, heat));
            t.Add("forge_sparks_" + i, 900, 620, c => Sparks(c, heat), 20);
        }
        return t;
    }

    static void Room(SKCanvas c)
    {
        Land.Paper(c, new(0, 0, W, Floor), Hex("#4E3A2E"), Hex("#80614A"), .42f);
        for (int row = 0; row < 17; row++) // plaster has come off here and there
            for (int i = 0; i < 24; i++)
                if (Noise1(i * .34f + row * .21f, 5) + Noise1(row * .5f, 9) * .6f > .34f)
                {
                    float x = i * 84 + row % 2 * 42, y = 116 + row * 34;
                    using var stone = RectPath(new(x, y, x + 78, y + 29), 3);
                    Fill(c, stone, Hex("#8A5F49").A(.34f));
                    Outline(c, stone, 1.8f, InkC.A(.36f), i + row, .6f);
                }

        foreach (float x in (float[])[568, 1466])
            Beam(c, x, 60, x, Floor + 8, 50, timber);
        Banner(c, 568, "急什么");
        Banner(c, 1466, "还没红");
        Box(c, -10, 74, W + 10, 122, timber, 4);
        Line(c, [0, 84, 960, 87, W, 84], 3, Hex("#A8765A").A(.4f), 0, 0);

        // What hangs from the beam, and what has been made here.
        foreach (var (item, x, drop, size) in ((string, float, float, float)[])[("sickle", 640, 46, 84), ("hoe", 1100, 40, 88), ("kitchenknife", 742, 30, 74)])
        {
            Line(c, [x, 118, x + 1, 126 + drop], 2.6f, InkC.A(.9f), 0, 0);
            Item(c, item, x, 118 + drop + size, size);
        }
        for (int i = 0; i < 4; i++)
            Item(c, ((string[])["sword_iron", "blade_steel", "sword_bronze", "blade_rings"])[i], 1562 + i * 94, 442, 104);
        Box(c, 1510, 432, 1900, 446, timber, 3);
        Box(c, 1510, 346, 1900, 358, timber, 3);

        using (var ground = Gradient(0, Floor, 0, H, Hex("#4A362B"), Hex("#6B5040"), Hex("#3A2A22")))
        using (var paint = new SKPaint { Shader = ground })
            c.DrawRect(0, Floor, W, H - Floor, paint);
        Texture(c, new(0, Floor, W, H), GroundTex, .5f);
        Line(c, [0, Floor, W / 2, Floor + 2, W, Floor], 5, InkC.A(.8f), 0, 0);
        for (int i = 0; i < 60; i++)
            Line(c, [W * Hash(i), Floor + 16 + 360 * Hash(i + 70), W * Hash(i) + 26 + 50 * Hash(i + 9), Floor + 16 + 360 * Hash(i + 70)],
                2.4f, InkC.A(.3f), .3f, .5f, i);

        At(c, 40, 0, 1, () => Furnace(c));
    }

    /// <summary>It is papered, so it tells neither hour nor weather.</summary>
    static void Window(SKCanvas c, SKRect r)
    {
        c.Save();
        c.ClipRect(r);
        Land.Paper(c, r, Hex("#9C8A6E"), Hex("#C2AE8C"), .6f);
        c.Restore();
        for (float x = r.Left + 37; x < r.Right - 10; x += 37)
            Line(c, [x, r.Top, x, r.Bottom], 6, timber, 0, 0);
        foreach (float y in (float[])[r.Top, r.Bottom])
            Beam(c, r.Left - 14, y, r.Right + 14, y, 20, timber);
        foreach (float x in (float[])[r.Left, r.Right])
            Beam(c, x, r.Top - 6, x, r.Bottom + 6, 18, timber);
    }

    static void Banner(SKCanvas c, float x, string words)
    {
        using var strip = RectPath(new(x - 30, 150, x + 30, 346), 2);
        using var paper = Rough(strip, 9, 1.6f, (int)x);
        Wash(c, paper, Red, .4f, 7, .3f);
        Outline(c, paper, 2.4f, InkC.A(.8f), 3);
        for (int i = 0; i < words.Length; i++)
            Letters.Write(c, words[i].ToString(), x, 202 + i * 60, 48, Palette.GoldLight, SKTextAlign.Center, bold: true);
    }

    static void Furnace(SKCanvas c)
    {
        Shape(c, "96,420! 188,112! 318,112! 412,420!", Hex("#6A4334"), 4);
        Box(c, 36, 412, 470, 772, brick, 4);
        for (int row = 0; row < 11; row++)
            for (int i = 0; i < 8; i++)
            {
                float x = 44 + i * 56 + row % 2 * 26, y = 436 + row * 31;
                if (x < 440)
                    Line(c, [x, y, x + 46, y], 2.2f, InkC.A(.42f), .1f, .1f, i + row);
            }
        for (int row = 0; row < 8; row++)
            Line(c, [188 - row * 11.5f, 140 + row * 36, 254, 144 + row * 36, 318 + row * 11.5f, 140 + row * 36], 2, InkC.A(.36f), .1f, .1f, row);
        Box(c, 22, 404, 484, 432, Hex("#5B4A40"), 3.6f);
        Shape(c, "104,716! 104,560 178,472 252,460 326,472 400,560 400,716!", Hex("#35211A"), 5);
        Box(c, 62, 714, 442, 738, Hex("#5B4A40"), 3.4f);
    }

    /// <summary>Water to quench in.</summary>
    static void Trough(SKCanvas c, float x, float y)
    {
        Oval(c, x, y + 4, 150, 18, SKColors.Black.A(.35f), 8);
        Shape(c, P($"{x - 128},{y - 150}! {x - 112},{y}! {x + 112},{y}! {x + 128},{y - 150}!"), Hex("#5E3826"), 4);
        for (int i = 1; i < 7; i++)
            Line(c, [x - 128 + i * 37, y - 146, x - 112 + i * 32, y - 2], 2.6f, InkC.A(.5f), 0, 0, i);
        foreach (float h in (float[])[38, 112])
            Line(c, [x - 126 + (150 - h) * .1f, y - h, x, y - h + 8, x + 126 - (150 - h) * .1f, y - h], 11, Hex("#35332F"), 0, 0);
        Oval(c, x, y - 150, 131, 25, InkC);
        Oval(c, x, y - 150, 124, 20, Hex("#5C7F88"));
        Line(c, [x - 80, y - 154, x - 20, y - 158, x + 40, y - 154], 3, Hex("#DCE9E4").A(.7f), .3f, .5f);
        Line(c, [x - 20, y - 144, x + 30, y - 141, x + 80, y - 146], 3, Hex("#DCE9E4").A(.5f), .3f, .5f);
        Letters.Write(c, "水", x, y - 52, 56, Hex("#E0C79A"), SKTextAlign.Center, bold: true);
    }

    /// <summary>Its face is at y 40; the stump goes below the notes.</summary>
    static void Anvil(SKCanvas c)
    {
        Oval(c, 520, 306, 330, 24, SKColors.Black.A(.4f), 10);
        Shape(c, "300,170! 290,324! 750,324! 740,170!", Hex("#6E4A33"), 4.4f);
        for (int i = 0; i < 9; i++)
            Line(c, [318 + i * 51, 178, 314 + i * 52, 250, 310 + i * 52.5f, 320], 2.6f, InkC.A(.4f), .1f, .4f, i, 2);
        Shape(c, "360,112! 336,176! 704,176! 680,112!", Mix(iron, InkC, .3f), 4.4f);
        Shape(c, "20,52! 150,30! 1010,30! 1010,84! 820,92 730,116! 310,116! 220,88 110,74!", iron, 4.8f);
        Line(c, "150,38 580,36 1004,38", 7, Hex("#A9A49A").A(.75f), .05f, .05f);
        Line(c, "60,56 150,66 260,90", 4, Hex("#A9A49A").A(.3f), .2f, .5f);
        // What holds the tang.
        Shape(c, "952,-6! 984,-6! 986,66! 950,66!", Mix(iron, InkC, .45f), 3.6f);
        Spot(c, 968, 10, 6, Hex("#A9A49A"));
    }

    static void Fire(SKCanvas c, int heat)
    {
        float strength = .46f + heat * .18f;
        Heat.Shine(c, 150, 180, 230, Heat.Colour(.55f + heat * .1f), .7f + heat * .1f);
        for (int layer = 0; layer < 4; layer++)
            for (int i = 0; i < 12 - layer * 2; i++)
            {
                float t = (i + .5f) / (12 - layer * 2), x = 20 + layer * 16 + (260 - layer * 32) * t;
                float bow = MathF.Sin(t * MathF.PI);
                float tall = (96 + 74 * Hash(i * 3 + layer * 11)) * (.45f + .75f * bow) * strength * (1.18f - layer * .24f);
                float sway = 16 * (Hash(i * 5 + layer) - .5f);
                Line(c, [x, 250, x - sway, 250 - tall * .35f, x + sway, 250 - tall * .7f, x - sway * .6f, 250 - tall], 46 - layer * 9,
                    Heat.Colour(.4f + layer * .15f + heat * .06f).A(.8f), .2f, .92f, i + layer, 2, 1.8f);
            }
        for (int i = 0; i < 44; i++)
            Oval(c, 10 + 280 * Hash(i), 236 + 20 * Hash(i + 40), 9 + 8 * Hash(i + 4), 8, Mix(Hex("#2B1B16"), Heat.Colour(.34f + strength * .5f), Hash(i + 7)));
        for (int i = 0; i < 10 + heat * 8; i++)
            Spot(c, 40 + 220 * Hash(i + 3), 150 - 190 * Hash(i + 13) * strength, 1.6f + 1.6f * Hash(i), Hex("#FFC978").A(.9f), .6f);
    }

    /// <summary>Darkness in the corners, and the glow of the fire and of the iron on the anvil.</summary>
    static void Light(SKCanvas c, int heat)
    {
        float warm = heat / 3f;
        Lay(860, 580, 1300, SKBlendMode.Multiply, Mix(Hex("#B8A190"), Hex("#FFF2DC"), warm), Mix(Hex("#7A6558"), Hex("#D2A684"), warm),
            Mix(Hex("#2E2420"), Hex("#54392E"), warm));
        if (heat == 0)
            return;
        Lay(292, 640, 760, SKBlendMode.SoftLight, Hex("#FFB45C").A(.85f), Hex("#F08A36").A(.42f), Hex("#F08A36").A(0));
        Lay(900, 600, 560 + heat * 150, SKBlendMode.SoftLight, Hex("#FFD08A").A(.2f + .8f * warm * warm),
            Hex("#FF9E45").A(.12f + .62f * warm * warm), Hex("#FF9E45").A(0));
        Lay(292, 640, 420, SKBlendMode.Screen, Hex("#C2551C").A(.55f + .2f * warm), Hex("#8A3512").A(.24f), SKColors.Black.A(0));
        Lay(900, 610, 340 + heat * 110, SKBlendMode.Screen, Hex("#D98A3A").A(.12f + .58f * warm * warm),
            Hex("#8A4A1C").A(.05f + .3f * warm * warm), SKColors.Black.A(0));

        void Lay(float x, float y, float r, SKBlendMode mode, params SKColor[] colours)
        {
            using var shade = SKShader.CreateRadialGradient(new(x, y), r, colours, [0f, .42f, 1f], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade, BlendMode = mode };
            c.DrawRect(0, 0, W, H, paint);
        }
    }

    /// <summary>On the hammer, when the next blow will be a good one.</summary>
    static void Glint(SKCanvas c)
    {
        Heat.Shine(c, 120, 100, 100, Hex("#FFE3A0"), .8f);
        for (int i = 0; i < 8; i++)
        {
            float turn = i * MathF.PI / 4 + .2f, reach = i % 2 == 0 ? 92 : 46;
            Line(c, [120, 100, 120 + reach * .5f * MathF.Cos(turn),
                100 + reach * .5f * MathF.Sin(turn), 120 + reach * MathF.Cos(turn), 100 + reach * MathF.Sin(turn)], 9,
                Hex("#FFF6DC"), 0, .95f, i, 0);
        }
    }

    /// <summary>What a blow throws onto the wall behind the smith.</summary>
    static void Flash(SKCanvas c, int heat)
    {
        Heat.Shine(c, 450, 440, 260 + heat * 60, Hex("#FFB653"), .5f + heat * .13f, .9f);
        for (int i = 0; i < 15; i++)
        {
            float turn = MathF.PI * (1.03f + .94f * (i + .3f * Hash(i)) / 14), reach = 240 + heat * 40 + 90 * Hash(i + 5), wide = .022f + .03f * Hash(i + 9);
            Fill(c, P($"{450 + 40 * MathF.Cos(turn)},{440 + 40 * MathF.Sin(turn)}! {450 + reach * MathF.Cos(turn - wide)},")
                + P($"{440 + reach * MathF.Sin(turn - wide)}! {450 + reach * MathF.Cos(turn + wide)},{440 + reach * MathF.Sin(turn + wide)}!"),
                Hex("#FFCB73").A(.34f), 7);
        }
    }

    /// <summary>The finished sword lies on it: a hand scroll with a broad stroke of the brush.</summary>
    static void Scroll(SKCanvas c)
    {
        var r = new SKRect(40, 24, 1560, 616);
        Sheets.Shadow(c, r, 22, 14, .6f);
        Sheets.Silk(c, r);
        Land.Paper(c, new(r.Left, r.Top + 34, r.Right, r.Bottom - 34), Hex("#FBF6E9"), Hex("#EADDBF"), .8f);
        foreach (float y in (float[])[r.Top + 32, r.Bottom - 32])
            Line(c, [r.Left, y, r.MidX, y, r.Right, y], 4, Palette.Gold, 0, 0);
        c.Save();
        c.ClipRect(new(r.Left, r.Top + 34, r.Right, r.Bottom - 34));
        Spot(c, 1010, 176, 60, Hex("#E5A48F").A(.55f), 1);
        Mountains.Mountain(c, r.Left, r.Right, 560, "210,170,170 470,260,200 760,200,190 1040,150,180 1400,120,200", Hex("#93A9B0"),
            Hex("#D6CFAE"), .46f, 5, 1.6f, .8f);
        Land.Mist(c, 700, 520, 760, 40, Hex("#F3EAD2"), .9f, 30);
        Trees.PineTree(c, 112, 574, 1.25f, 3);
        Trees.PineTree(c, 190, 580, .8f, 5);
        Figures.Crane(c, 760, 120, .5f, -8);
        Figures.Crane(c, 830, 148, .36f, -6, .4f);
        c.Restore();
        foreach (float x in (float[])[r.Left, r.Right])
        {
            using var rod = RectPath(new(x - 24, r.Top - 6, x + 24, r.Bottom + 6), 6);
            using (var round = Gradient(x - 24, 0, x + 24, 0, Hex("#8E8467"), Hex("#FBF6E4"), Hex("#D9CCA8"), Hex("#7A6F55")))
            using (var paint = new SKPaint { IsAntialias = true, Shader = round })
                c.DrawPath(rod, paint);
            Outline(c, rod, 4, InkC, 3, .4f);
            foreach (float y in (float[])[r.Top - 14, r.Bottom + 14])
                Box(c, x - 15, y - 12, x + 15, y + 12, Hex("#6B2E20"), 3.4f);
        }
    }

    /// <summary>They fly from (450, 440), where the hammer meets the iron.</summary>
    static void Sparks(SKCanvas c, int many)
    {
        const float X = 450, Y = 440;
        Heat.Shine(c, X, Y + 6, 90 + many * 16, Hex("#FFF3CC"), .8f, .5f);
        for (int i = 0; i < 50 + many * 70; i++)
        {
            float turn = MathF.PI * (1.01f + .98f * Hash(i * 3 + 1));
            float reach = (50 + 400 * Hash(i * 7 + 2) * Hash(i * 11 + 5)) * (.55f + many * .2f) + 30;
            float near = reach * (.72f - .3f * Hash(i * 5)), fall = 150 * Hash(i + 31);
            if (turn is > 4.85f and < 5.75f && reach > 170) // not into the face of the smith
                continue;
            SKPoint At(float r) => new(X + MathF.Cos(turn) * r * 1.2f, Y + MathF.Sin(turn) * r * .95f + fall * (r / 400) * (r / 400));
            SKPoint from = At(near), middle = At((near + reach) / 2), to = At(reach);
            var colour = Mix(Hex("#FFE9AE"), Hex("#F08427"), Math.Clamp(reach / 420 + .3f * Hash(i) - .1f, 0, 1));
            Line(c, [from.X, from.Y, middle.X, middle.Y, to.X, to.Y], 8, colour.A(.3f), .5f, .2f, i, 0, 4);
            Line(c, [from.X, from.Y, middle.X, middle.Y, to.X, to.Y], 2.4f + 2.8f * Hash(i + 3), colour, .8f, .1f, i, 0);
            Spot(c, to.X, to.Y, 1.6f + 1.8f * Hash(i + 6), Hex("#FFF7DC"));
            if (i % 6 == 0) // some burst
                for (int k = 0; k < 6; k++)
                    Line(c, [to.X, to.Y, to.X + 17 * MathF.Cos(k * 1.05f + i), to.Y + 17 * MathF.Sin(k * 1.05f + i)], 2.4f, Hex("#FFD98A"), 0, .7f, k);
        }
    }
}
