namespace Songfeng.Art.Scenery;

/// <summary>
/// What one sees from the stone tower: first snow and trees before the window, then their tops, ridges, the river far below, and at
/// last nothing but clouds.
/// </summary>
static class TowerView
{
    const float W = 1920, Sill = 322;

    /// <param name="sill">The lower edge of what can be seen.</param>
    public static void Paint(SKCanvas c, Season s, int floor, float height, float sill)
    {
        float sinks = (floor - 1) * 13;
        Paper(c, new(0, sill - 480, W, sill + 10), Mix(s.Sky, Hex("#8FB4CC"), .25f + .65f * height), Mix(s.Sky, Hex("#F6EFD9"), .5f), .7f);
        c.Save();
        c.Translate(0, sill - Sill);
        if (floor > 12)
        {
            Spot(c, 1300, 60, 130, Hex("#FFF3CC").A(.7f), 40);
            Spot(c, 1300, 60, 34, Hex("#FFFBEB"), 2);
        }
        Mountain(c, -40, W + 40, 260 + sinks * .42f, "180,150,240 560,120,220 980,170,260 1420,130,240 1780,180,260", s.Far, s.Foot, .46f, 5, 1.8f, .8f);
        if (floor > 4)
            Plain(c, s, height);
        Mist(c, 960, 262 + sinks * .4f, 1000, 20, s.Sky, .7f, 22);
        Mountain(c, -60, 720, 340 + sinks, "80,170,240 420,130,220", s.Near, s.Foot, .62f, 11, .7f, 1, trees: true);
        Mountain(c, 1180, W + 60, 340 + sinks, "1460,150,210 1820,200,240", s.Near, s.Foot, .62f, 17, .7f, 1, trees: true);
        for (int i = 0; i < 9 && floor < 7; i++) // one climbs past them
            s.Pine(c, 440 + i * 136 + 40 * Hash(i), 330 + (floor - 1) * 46 + 24 * Hash(i + 4), 1.25f + .5f * Hash(i + 8), i + 1);
        if (floor < 3)
            using (var snow = Sp(P($"-20,{330 + (floor - 1) * 30}! 300,{296 + (floor - 1) * 30} 800,{306 + (floor - 1) * 30} ")
                + P($"1300,{294 + (floor - 1) * 30} 1940,{304 + (floor - 1) * 30}! 1940,420! -20,420!"), closed: true))
                Wash(c, snow, Hex("#EEF0EC"), .3f, 8);
        if (floor > 7)
            Clouds(c, floor);
        if (floor == 11)
            Socks(c);
        for (int i = 0; i < floor - 5; i++) // what the wind carries
        {
            float x = W * Hash(i * 7 + floor), y = 60 + 230 * Hash(i * 3 + 5), length = 60 + 130 * height;
            Line(c, [x, y, x + length * .5f, y - 5, x + length, y + 3], 2.4f, SKColors.White.A(.6f), .4f, .6f, i);
        }
        if (floor is > 4 and < 13)
            foreach (var (x, y, size) in ((float, float, float)[])[(520, 150, .5f), (590, 176, .38f), (1330, 160, .44f)]) // at first above, then below
                Figures.Crane(c, x, y + (floor - 5) * 12, size, -8);
        c.Restore();
    }

    /// <summary>The fields between the mountains, with the river, smaller from floor to floor.</summary>
    static void Plain(SKCanvas c, Season s, float height)
    {
        float far = 214 + 20 * height;
        using (var land = Sp(P($"-20,{far + 14}! 500,{far} 1000,{far + 6} 1500,{far} 1940,{far + 12}! 1940,360! -20,360!"), closed: true))
            Fill(c, land, Mix(s.Grass, s.Sky, .3f).A(.85f), 6);
        for (int i = 0; i < 70; i++)
        {
            float t = Hash(i * 5 + 1), x = W * Hash(i * 3), y = far + 12 + (Sill - far) * t, w = (10 + 46 * t) * (1.3f - .6f * height);
            Line(c, [x, y, x + w, y - 1.5f], 5 * (.4f + t), Mix(s.Grass, i % 3 == 0 ? s.Leaf : s.Ground, .7f).A(.6f), .1f, .1f, i);
        }
        float wide = 1.5f - .8f * height;
        using (var river = Sp(P($"1010,{far + 4}! 930,{far + 22} 1120,{far + 40} 900,{far + 66} 760,340! {760 + 150 * wide},340! ")
            + P($"{930 + 90 * wide},{far + 68} {1150 + 46 * wide},{far + 42} {950 + 26 * wide},{far + 22} 1022,{far + 4}!"), closed: true))
        {
            Fill(c, river, Hex("#F4FAF8"), 2);
            Fill(c, river, s.Water.A(.5f), 1);
            Outline(c, river, 2, InkC.A(.3f), 3);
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
        float top = 100 + (floor - 8) * 20;
        int count = 6 + (floor - 8) * 3;
        for (int i = 0; i < count; i++)
        {
            // Through a gap in the middle one still sees the river.
            float x = (i + Hash(i * 3 + floor)) * W / count;
            float y = top + 34 + (Sill - top) * (i + .5f) % count / count + 30 * Hash(i * 7 + 1);
            float r = 70 + 60 * Hash(i + 5);
            if (MathF.Abs(x - 960) < 170)
                y = Sill + 20;
            Oval(c, x, y + 14, r * 1.7f, r * .3f, Hex("#8FA9B8").A(.55f), 14);
            for (int puff = 0; puff < 5; puff++)
                Oval(c, x + (puff - 2) * r * .56f, y - r * .2f * (puff == 2 ? 1.6f : puff % 2), r * .5f, r * .3f, Hex("#FDFBF4").A(.92f), 5);
        }
    }

    /// <summary>Somebody's washing.</summary>
    static void Socks(SKCanvas c)
    {
        SKColor[] wool = [Hex("#C8553D"), Hex("#EFE7D2"), Hex("#48617A"), Hex("#B08A3E")];
        Line(c, [412, 6, 700, 62, 960, 74, 1220, 62, 1508, 6], 3, InkC, 0, 0);
        for (int i = 0; i < 11; i++)
        {
            float x = 660 + i * 60, sag = (x - 960) * (x - 960) * .00019f;
            At(c, x, 74 - sag, 1, () => Shape(c, "-8,0! 8,0! 10,30 26,38 24,50! 0,50 -8,38!", wool[i * 3 % 4], 2.4f), 1, -30);
        }
    }
}
