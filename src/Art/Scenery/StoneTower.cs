using static Songfeng.Art.Fronts.StreetThings;
using static Songfeng.Art.Places.Props;
using static Songfeng.Art.Scenery.Buildings;
using static Songfeng.Art.Scenery.Land;
using static Songfeng.Art.Scenery.Mountains;
using static Songfeng.Art.Scenery.Pigments;

namespace Songfeng.Art.Scenery;

/// <summary>
/// A room of the stone tower, "scene_tower-FLOOR-WON-ROOM-SEASON". The higher the floor, the lower lies the land, the stronger
/// is the wind, and the more light comes in. Each bout that was won there lights a niche; the fifth makes the painted stairs real.
/// </summary>
static class StoneTower
{
    public const string First = "1-0-room-spring";
    public const int Longest = 20;

    const float W = 1920, H = 1080, Sill = 322, Foot = 566;
    const int Floors = 15, Niches = 5;

    static readonly string[] gifts = ["censer", "ricebowl", "note", "bonsai", "book"];

    /// <summary>What the gallery shows besides the first.</summary>
    public static readonly string[] Examples = ["4-1-gate-spring", "8-3-room-summer", "11-4-room-autumn", "15-5-stair-winter"];

    public static void Paint(SKCanvas c, string name)
    {
        string[] words = name.Split('-');
        int floor = int.Parse(words[0]), won = int.Parse(words[1]);
        float height = HeightOf(words);
        c.Save();
        c.ClipRect(new(0, 0, W, Sill + 4));
        View(c, Season.In(words[3]), floor, height);
        c.Restore();
        Masonry(c);
        Pillars(c, height);
        for (int i = 0; i < Niches; i++)
            Niche(c, i, i < won);
        if (words[2] == "gate")
            Door(c, floor);
        else if (words[2] == "stair")
            Stairs(c, won >= Niches);
        Ground(c, height, H);
        Light(c, height, Sill, won);
    }

    /// <summary>The same room from further away, as the ground of a fight.</summary>
    public static void PaintFight(SKCanvas c, string name)
    {
        const float up = 188, edge = 272;
        string[] words = name.Split('-');
        float height = HeightOf(words);
        c.Save();
        c.Translate(0, -up);
        c.Save();
        c.ClipRect(new(0, 0, W, Sill + 4));
        View(c, Season.In(words[3]), int.Parse(words[0]), height);
        c.Restore();
        Masonry(c);
        Pillars(c, height);
        c.Restore();
        c.Save();
        c.Translate(0, edge - Foot);
        Ground(c, height, H + Foot - edge);
        c.Restore();
        Light(c, height, Sill - up, 0);
    }

    static float HeightOf(string[] words) => (int.Parse(words[0]) - 1f) / (Floors - 1);

    /// <summary>At night the lamps in the niches shine, and there are stars behind the pillars.</summary>
    public static void Shine(SKCanvas c, string name)
    {
        for (int i = 0; i < 60; i++)
            Spot(c, W * Hash(i * 3 + 1), 60 + 120 * Hash(i * 5 + 2), 1 + 1.3f * Hash(i), Hex("#FBF3DA").A(.35f + .5f * Hash(i + 7)));
        for (int i = 0, won = int.Parse(name.Split('-')[2]); i < won; i++)
            Spot(c, NicheAt(i), 396, 62, Hex("#FFD98A").A(.5f), 26);
    }

    static float NicheAt(int i) => 660 + i * 150;

    /// <summary>First trees and snow before the window, then their tops, ridges, the river far below, and at last nothing but clouds.</summary>
    static void View(SKCanvas c, Season s, int floor, float height)
    {
        float sinks = (floor - 1) * 13;
        Paper(c, new(0, 0, W, Sill + 10), Mix(s.Sky, Hex("#A9C6D6"), .25f + .6f * height), Mix(s.Sky, Hex("#F6EFD9"), .5f), .7f);
        if (floor > 12)
            Spot(c, 1330, 128, 90, Hex("#FFF6D8").A(.7f), 34);
        Mountain(c, -40, W + 40, 260 + sinks * .42f, "180,150,240 560,120,220 980,170,260 1420,130,240 1780,180,260", s.Far, s.Foot, .46f, 5, 1.8f, .8f);
        if (floor > 4)
            Plain(c, s, height);
        Mist(c, 960, 262 + sinks * .4f, 1000, 20, s.Sky, .7f, 22);
        Mountain(c, -60, 720, 340 + sinks, "80,170,240 420,130,220", s.Near, s.Foot, .62f, 11, .7f, 1, true);
        Mountain(c, 1180, W + 60, 340 + sinks, "1460,150,210 1820,200,240", s.Near, s.Foot, .62f, 17, .7f, 1, true);
        for (int i = 0; i < 9 && floor < 7; i++) // pines before the window; one climbs past them
            s.Pine(c, 440 + i * 136 + 40 * Hash(i), 330 + (floor - 1) * 46 + 24 * Hash(i + 4), 1.25f + .5f * Hash(i + 8), i + 1);
        if (floor < 3)
            using (var snow = Sp(P($"-20,{330 + (floor - 1) * 30}! 300,{296 + (floor - 1) * 30} 800,{306 + (floor - 1) * 30} 1300,{294 + (floor - 1) * 30} 1940,{304 + (floor - 1) * 30}! 1940,420! -20,420!"), true))
                Wash(c, snow, Hex("#EEF0EC"), .3f, 8);
        Clouds(c, floor);
        if (floor == 11) // somebody's washing
            Socks(c);
        for (int i = 0; i < floor - 5; i++) // what the wind carries
        {
            float x = W * Hash(i * 7 + floor), y = 80 + 220 * Hash(i * 3 + 5), length = 60 + 130 * height;
            Line(c, [x, y, x + length * .5f, y - 5, x + length, y + 3], 2.4f, SKColors.White.A(.6f), .4f, .6f, i);
        }
    }

    /// <summary>The fields between the mountains, with the river, smaller from floor to floor.</summary>
    static void Plain(SKCanvas c, Season s, float height)
    {
        float far = 214 + 20 * height;
        using (var land = Sp(P($"-20,{far + 14}! 500,{far} 1000,{far + 6} 1500,{far} 1940,{far + 12}! 1940,360! -20,360!"), true))
            Fill(c, land, Mix(s.Grass, s.Sky, .3f).A(.85f), 6);
        for (int i = 0; i < 70; i++) // fields
        {
            float t = Hash(i * 5 + 1), x = W * Hash(i * 3), y = far + 12 + (Sill - far) * t, w = (10 + 46 * t) * (1.3f - .6f * height);
            Line(c, [x, y, x + w, y - 1.5f], 5 * (.4f + t), Mix(s.Grass, i % 3 == 0 ? s.Leaf : s.Ground, .7f).A(.6f), .1f, .1f, i);
        }
        float wide = 1.5f - .8f * height;
        using (var river = Sp(P($"1010,{far + 4}! 930,{far + 22} 1120,{far + 40} 900,{far + 66} 760,340! {760 + 150 * wide},340! {930 + 90 * wide},{far + 68} {1150 + 46 * wide},{far + 42} {950 + 26 * wide},{far + 22} 1022,{far + 4}!"), true))
        {
            Fill(c, river, Hex("#EAF1EE"), 2);
            Fill(c, river, s.Water.A(.5f), 1);
        }
        for (int i = 0; i < 16; i++) // roofs
        {
            float x = 820 + 380 * Hash(i * 11 + 3), y = far + 16 + 50 * Hash(i * 5 + 2), r = 3.4f * (1.3f - .7f * height);
            Shape(c, P($"{x - r * 1.6f},{y}! {x},{y - r}! {x + r * 1.6f},{y}!"), RoofTile.A(.8f), .8f);
        }
    }

    /// <summary>They come into sight above, one goes through them, and then they lie below like a sea.</summary>
    static void Clouds(SKCanvas c, int floor)
    {
        if (floor < 8)
            return;
        float top = 120 + (floor - 8) * 22;
        int count = 6 + (floor - 8) * 3;
        for (int i = 0; i < count; i++)
        {
            // A gap stays in the middle, through which one sees the river.
            float x = (i + Hash(i * 3 + floor)) * W / count, y = top + 34 + (Sill - top) * Hash(i * 7 + 1), r = 70 + 60 * Hash(i + 5);
            if (MathF.Abs(x - 960) < 170)
                y = Sill + 20;
            Oval(c, x, y + 10, r * 1.7f, r * .34f, Hex("#B9CAD2").A(.5f), 16);
            for (int puff = 0; puff < 4; puff++)
                Oval(c, x + (puff - 1.5f) * r * .62f, y - r * .16f * (puff % 3), r * .56f, r * .3f, Hex("#FCFAF2").A(.9f), 7);
        }
    }

    static void Socks(SKCanvas c)
    {
        Line(c, [402, 214, 500, 232, 600, 222], 3, InkC, 0, 0);
        Line(c, [1320, 222, 1420, 234, 1518, 212], 3, InkC, 0, 0);
        SKColor[] wool = [Hex("#C8553D"), Hex("#EFE7D2"), Hex("#48617A"), Hex("#B08A3E")];
        for (int i = 0; i < 6; i++)
        {
            float x = i < 3 ? 428 + i * 52 : 1346 + (i - 3) * 52;
            At(c, x, 226 + 4 * (i % 3 % 2), 1, () => Shape(c, "-8,0! 8,0! 10,30 26,38 24,50! 0,50 -8,38!", wool[i % 4], 2.4f), 1, -24);
        }
    }

    static void Masonry(SKCanvas c)
    {
        Paper(c, new(0, Sill, W, Foot + 6), Hex("#B3A894"), Hex("#C6B89E"), .8f);
        for (int row = 0; row < 4; row++)
        {
            float y = Sill + 22 + row * 62;
            Line(c, [0, y, 960, y + 3, W, y], 3.2f, InkC.A(.24f), 0, 0, row, 1);
            for (int i = 0; i < 14; i++)
                Line(c, [i * 150 + row % 2 * 75, y, i * 150 + row % 2 * 75 + 2, y + 62], 3, InkC.A(.2f), 0, 0, i + row, 1);
        }
        Box(c, -10, Sill - 8, W + 10, Sill + 16, Hex("#D3C7AE"), 4);
    }

    /// <summary>Between them one looks out; the ribbons on them tell how the wind blows.</summary>
    static void Pillars(SKCanvas c, float height)
    {
        SKColor[] silk = [Hex("#A93A28"), Hex("#C29A4B"), Hex("#48617A"), Hex("#5F7F5B")];
        float[] at = [396, 706, 1214, 1524];
        for (int i = 0; i < at.Length; i++)
        {
            float x = at[i];
            Shape(c, P($"{x - 22},0! {x - 20},{Sill - 6}! {x + 20},{Sill - 6}! {x + 22},0!"), Hex("#9A8F7D"), 4);
            Shape(c, P($"{x - 32},{Sill - 4}! {x - 26},{Sill - 26}! {x + 26},{Sill - 26}! {x + 32},{Sill - 4}!"), Hex("#8A7F6E"), 3.4f);
            float up = .16f + 1.3f * height, length = 132;
            for (int ribbon = 0; ribbon < 2; ribbon++)
            {
                float a = up + .16f * ribbon, x1 = x + 14 + length * .5f * MathF.Sin(a * .8f), y1 = 196 + ribbon * 8 + length * .5f * MathF.Cos(a * .8f),
                    x2 = x + 14 + length * MathF.Sin(a), y2 = 196 + ribbon * 8 + length * MathF.Cos(a) - 18 * height;
                Line(c, [x + 12, 196 + ribbon * 8, x1, y1 + 10 * height, x2, y2], 15, silk[(i + ribbon) % 4], .04f, .2f, i + ribbon);
                Line(c, [x + 12, 196 + ribbon * 8, x1, y1 + 10 * height, x2, y2], 2, InkC.A(.4f), .04f, .2f, i + ribbon);
            }
        }
    }

    static void Niche(SKCanvas c, int i, bool isLit)
    {
        float x = NicheAt(i);
        using (var niche = Sp(P($"{x - 40},452! {x - 40},386 {x},348 {x + 40},386 {x + 40},452!"), true))
        {
            Wash(c, niche, isLit ? Hex("#FBE6B4") : Hex("#6E675E"), .5f, 14, .15f);
            Outline(c, niche, 4, InkC, (int)x);
        }
        Item(c, gifts[i], x, 454, 50);
        Box(c, x - 50, 450, x + 50, 463, Hex("#958A78"), 2.8f);
    }

    /// <summary>The way down, and what somebody has left beside it.</summary>
    static void Door(SKCanvas c, int floor)
    {
        using (var door = Sp("438,566! 438,452 506,398 574,452 574,566!", true))
        {
            Wash(c, door, Hex("#EFE8D4"), .5f, 20);
            Outline(c, door, 6, InkC, 3);
        }
        for (int i = 0; i < 4; i++)
            Line(c, [446, 556 - i * 20, 566, 556 - i * 20], 3, InkC.A(.34f - .07f * i), 0, 0, i);
        switch (floor)
        {
            case 3:
                foreach (float x in (ReadOnlySpan<float>)[1352, 1384]) // they point downstairs
                    Shape(c, P($"{x - 13},560! {x - 10},540 {x},532 {x + 10},540 {x + 13},560! {x},566"), Hex("#4A4038"), 2.4f);
                break;
            case 7:
                Item(c, "noodles", 1420, 548, 76);
                for (int i = 0; i < 3; i++)
                    Line(c, [1400 + i * 20, 476, 1390 + i * 22, 440, 1408 + i * 20, 410, 1396 + i * 22, 380], 4, InkC.A(.5f), .2f, .6f, i);
                break;
            case 13:
                Letters.Write(c, "慢", 1420, 476, 92, InkC.A(.8f), SKTextAlign.Center, true);
                Letters.Write(c, "点", 1440, 540, 44, Hex("#7D2A1D").A(.8f), SKTextAlign.Center, true);
                break;
        }
    }

    /// <summary>Painted on the wall, so well that many have walked into it; or real at last.</summary>
    static void Stairs(SKCanvas c, bool isReal)
    {
        using var wall = RectPath(new(1322, 396, 1506, Foot));
        c.Save();
        c.ClipPath(wall);
        Fill(c, wall, isReal ? Hex("#FBF0D0") : Hex("#C9BDA2"));
        for (int i = 0; i < 7; i++)
            Box(c, 1328 + i * 25, 540 - i * 25, 1530, 566 - i * 25, isReal ? Mix(Hex("#A89A7E"), Hex("#FBF0D0"), i * .12f) : Hex("#C9BDA2"), isReal ? 3.4f : 2);
        if (isReal)
            Beam(c, 1332, 502, 1512, 320, 11, Wood);
        c.Restore();
        Outline(c, wall, isReal ? 6 : 3, InkC.A(isReal ? 1 : .5f), 4);
    }

    static void Ground(SKCanvas c, float height, float foot)
    {
        using (var floor = Gradient(0, Foot, 0, foot, Hex("#A2967F"), Mix(Hex("#C4B698"), Hex("#D8D2C0"), height)))
        using (var paint = new SKPaint { Shader = floor })
            c.DrawRect(0, Foot - 4, W, H, paint);
        Texture(c, new(0, Foot - 4, W, foot), GroundTex, .7f);
        Line(c, [0, Foot - 2, 960, Foot, W, Foot - 2], 5, InkC.A(.75f), 0, 0);
        for (int i = -8; i < 28; i++)
            Line(c, [960 + (i * 110 - 960) * .9f, Foot, 960 + (i * 110 - 960) * 1.7f, foot], 3, InkC.A(.22f), 0, 0, i);
        foreach (float y in (ReadOnlySpan<float>)[606, 664, 744, 850])
            Line(c, [0, y, 960, y + 3, W, y], 3, InkC.A(.2f), 0, 0, (int)y, 1);
    }

    /// <summary>It falls through the windows onto the floor, and in the niches somebody has lit a lamp.</summary>
    static void Light(SKCanvas c, float height, float sill, int won)
    {
        foreach (var (left, right) in ((float, float)[])[(430, 680), (740, 1180), (1250, 1500)])
            using (var beam = Sp(P($"{left},{sill + 10}! {right},{sill + 10}! {right - 120},860! {left - 220},860!"), true))
                Fill(c, beam, Hex("#FFF6DA").A(.1f + .22f * height), 22);
        using (var dim = SKShader.CreateRadialGradient(new(960, 420), 1180, [Hex("#3A3A4A").A(0), Hex("#3A3A4A").A(.2f - .14f * height), Hex("#2E2E40").A(.6f - .3f * height)], [0, .42f, 1], SKShaderTileMode.Clamp))
        using (var dark = new SKPaint { Shader = dim })
            c.DrawRect(0, sill + 16, W, H, dark);
        for (int i = 0; i < won; i++)
            Spot(c, NicheAt(i), 400, 74, Hex("#FFE3A0").A(.34f), 28);
    }
}
