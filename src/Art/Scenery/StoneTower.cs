namespace Songfeng.Art.Scenery;

/// <summary>
/// A room of the stone tower, "scene_tower-FLOOR-WON-ROOM-SEASON", the room by the number of its kind (<see cref="TowerRooms"/>) or "gate".
/// Below there are thick walls with windows, from the sixth floor on pillars, from the eleventh nothing but a parapet before the sky. Each bout
/// that was won lights a lamp; the fifth makes the painted stairs real.
/// </summary>
static class StoneTower
{
    public const string First = "1-0-0-spring";
    public const int Longest = 20;

    const float W = 1920, H = 1080, Foot = 566, High = 480;
    const int Floors = 15, Lamps = 5, Gallery = 6, Terrace = 11;

    static readonly SKColor stone = Hex("#B3A894"), paleStone = Hex("#C6B89E"), darkStone = Hex("#8A7F6E");

    static readonly string[] gifts = ["censer", "ricebowl", "note", "bonsai", "book"];

    static readonly (float Left, float Right, float Top)[] windows = [(424, 690, 84), (742, 1178, 60), (1230, 1500, 84)];

    /// <summary>The kinds of rooms in which one can climb on.</summary>
    static readonly string[] stairs = ["18", "19"];

    /// <summary>What the gallery shows besides the first.</summary>
    public static readonly string[] Examples = ["4-1-gate-spring", "8-3-13-summer", "11-4-9-autumn", "15-5-19-winter"];

    public static void Paint(SKCanvas c, string name)
    {
        string[] words = name.Split('-');
        int floor = int.Parse(words[0]), won = int.Parse(words[1]);
        float height = HeightOf(floor);
        Outside(c, floor, words[3]);
        for (int i = 0; i < Lamps; i++)
            Lamp(c, i, i < won, floor);
        if (words[2] == "gate")
            Door(c, floor);
        else if (TowerRooms.All.TryGetValue(words[2], out var room))
        {
            Piece(c, floor, 412, 600);
            Piece(c, floor, 1320, 1508);
            At(c, 506, Foot, 1, () => room.Left(c));
            At(c, 1414, Foot, 1, () => room.Right(c));
        }
        if (stairs.Contains(words[2]))
            Stairs(c, won >= Lamps, floor);
        Ground(c, height, H);
        Light(c, height, SillOf(floor));
        if (floor > Terrace + 1) // clouds come in
            for (int i = 0; i < 9; i++)
                Mist(c, W * Hash(i * 3 + floor), Foot + 30 + 260 * Hash(i * 7), 200 + 120 * Hash(i), 20, SKColors.White, .3f, 24);
        for (int i = 0; i < won; i++)
            Spot(c, LampAt(i), GlowAt(floor), 74, Hex("#FFE3A0").A(.34f), 28);
    }

    /// <summary>The same floor from further away, as the ground of a fight.</summary>
    public static void PaintFight(SKCanvas c, string name)
    {
        const float sill = 134, edge = 272;
        string[] words = name.Split('-');
        int floor = int.Parse(words[0]);
        c.Save();
        c.Translate(0, sill - SillOf(floor));
        Outside(c, floor, words[3]);
        c.Restore();
        c.Save();
        c.Translate(0, edge - Foot);
        Ground(c, HeightOf(floor), H + Foot - edge);
        c.Restore();
        Light(c, HeightOf(floor), sill);
    }

    /// <summary>At night the lamps shine, and there are stars outside.</summary>
    public static void Shine(SKCanvas c, string name)
    {
        string[] words = name.Split('-');
        int floor = int.Parse(words[1]);
        for (int i = 0; i < 90; i++)
        {
            float x = W * Hash(i * 3 + 1), y = 60 + (SillOf(floor) - 200) * Hash(i * 5 + 2);
            if (floor >= Gallery || Array.Exists(windows, window => x > window.Left + 20 && x < window.Right - 20 && y > window.Top + 60))
                Spot(c, x, y, 1 + 1.3f * Hash(i), Hex("#FBF3DA").A(.35f + .5f * Hash(i + 7)));
        }
        for (int i = 0, won = int.Parse(words[2]); i < won; i++)
            Spot(c, LampAt(i), GlowAt(floor), 62, Hex("#FFD98A").A(.55f), 26);
    }

    static float HeightOf(int floor) => (floor - 1f) / (Floors - 1);

    /// <summary>How low one can look out.</summary>
    static float SillOf(int floor) => floor < Terrace ? 322 : 474;

    static float LampAt(int i) => 660 + i * 150;

    static float GlowAt(int floor) => floor < Terrace ? 400 : 384;

    static void Outside(SKCanvas c, int floor, string season)
    {
        float sill = SillOf(floor), height = HeightOf(floor);
        c.Save();
        c.ClipRect(new(0, sill - High, W, sill + 4));
        TowerView.Paint(c, Season.In(season), floor, height, sill);
        c.Restore();
        Masonry(c, sill, sill + High / 2);
        if (floor < Gallery)
            Walls(c, sill);
        else
            Pillars(c, height, sill, isOpen: floor >= Terrace);
        Box(c, -10, sill - 8, W + 10, sill + 16, Hex("#D3C7AE"), 4);
    }

    static void Masonry(SKCanvas c, float top, float foot)
    {
        Paper(c, new(0, top, W, foot + 6), stone, paleStone, .8f);
        for (float y = top + 22; y < foot; y += 62)
        {
            int row = (int)(y / 62);
            Line(c, [0, y, 960, y + 3, W, y], 3.2f, InkC.A(.24f), 0, 0, row, 1);
            for (int i = 0; i < 14; i++)
                Line(c, [i * 150 + row % 2 * 75, y, i * 150 + row % 2 * 75 + 2, y + 62], 3, InkC.A(.2f), 0, 0, i + row, 1);
        }
    }

    /// <summary>Only through arches does one see that there is a world.</summary>
    static void Walls(SKCanvas c, float sill)
    {
        using var arches = new SKPathBuilder();
        foreach (var (left, right, top) in windows)
            using (var arch = Arch(left, right, top, sill))
                arches.AddPath(arch);
        using var open = arches.Detach();
        c.Save();
        c.ClipPath(open, SKClipOperation.Difference, antialias: true);
        Masonry(c, sill - High, sill);
        using (var dim = new SKPaint { Color = Hex("#3A3A4A").A(.26f) })
            c.DrawRect(new(0, sill - High, W, sill), dim);
        c.Restore();
        foreach (var (left, right, top) in windows)
            using (var arch = Arch(left, right, top, sill))
            {
                Outline(c, arch, 20, darkStone.A(.9f), (int)left, .1f);
                Outline(c, arch, 5, InkC.A(.85f), (int)left + 1);
            }

        static SKPath Arch(float left, float right, float top, float sill) =>
            Sp(P($"{left},{sill}! {left},{top + 90} {(left * 3 + right) / 4},{top + 22} {(left + right) / 2},")
                + P($"{top} {(left + right * 3) / 4},{top + 22} {right},{top + 90} {right},{sill}!"), closed: true);
    }

    /// <summary>The ribbons on them tell how the wind blows.</summary>
    static void Pillars(SKCanvas c, float height, float sill, bool isOpen)
    {
        SKColor[] silk = [Hex("#A93A28"), Hex("#C29A4B"), Hex("#48617A"), Hex("#5F7F5B")];
        float[] at = isOpen ? [412, 1508] : [396, 706, 1214, 1524];
        for (int i = 0; i < at.Length; i++)
        {
            float x = at[i], half = isOpen ? 7 : 20, from = isOpen ? 150 : sill - 126;
            Shape(c, P($"{x - half},{sill - High}! {x - half},{sill - 6}! {x + half},{sill - 6}! {x + half},{sill - High}!"),
                isOpen ? Wood : Hex("#9A8F7D"), 4);
            if (!isOpen)
                Shape(c, P($"{x - 32},{sill - 4}! {x - 26},{sill - 26}! {x + 26},{sill - 26}! {x + 32},{sill - 4}!"), darkStone, 3.4f);
            float blown = .16f + 1.34f * height, length = isOpen ? 190 : 132;
            for (int ribbon = 0; ribbon < (isOpen ? 4 : 2); ribbon++)
            {
                float turn = blown + .1f * ribbon, y = from + ribbon * (isOpen ? 34 : 8), way = isOpen && i == 1 ? -1 : 1;
                float[] line = [x, y, x + way * length * .5f * MathF.Sin(turn * .8f), y + length * .5f * MathF.Cos(turn * .8f) + 12 * height,
                    x + way * length * MathF.Sin(turn), y + length * MathF.Cos(turn) - 20 * height];
                Line(c, line, 15, silk[(i + ribbon) % 4], .04f, .2f, i + ribbon);
                Line(c, line, 2, InkC.A(.4f), .04f, .2f, i + ribbon);
            }
        }
    }

    /// <summary>A niche in the wall, or a stone lantern before the sky.</summary>
    static void Lamp(SKCanvas c, int i, bool isLit, int floor)
    {
        float x = LampAt(i);
        bool isLantern = floor >= Terrace;
        if (isLantern)
            Shape(c, P($"{x - 14},{Foot}! {x - 9},424! {x + 9},424! {x + 14},{Foot}!"), stone, 3);
        using (var niche = Sp(isLantern
            ? P($"{x - 34},426! {x - 34},352! {x + 34},352! {x + 34},426!")
            : P($"{x - 40},452! {x - 40},386 {x},348 {x + 40},386 {x + 40},452!"),
            closed: true))
        {
            Wash(c, niche, isLit ? Hex("#FBE6B4") : Hex("#6E675E"), .5f, 14, .15f);
            Outline(c, niche, isLantern ? 8 : 4, isLantern ? darkStone : InkC, (int)x);
            Outline(c, niche, 3, InkC, (int)x + 1);
        }
        Item(c, gifts[i], x, isLantern ? 426 : 454, isLantern ? 46 : 50);
        if (isLantern)
            Shape(c, P($"{x - 58},356! {x - 30},340 {x - 8},318! {x},306 {x + 8},318! {x + 30},340 {x + 58},356!"), darkStone, 3.4f);
        Box(c, x - 46, isLantern ? 424 : 450, x + 46, isLantern ? 435 : 463, Hex("#958A78"), 2.8f);
    }

    /// <summary>The way down, and what somebody has left beside it.</summary>
    static void Door(SKCanvas c, int floor)
    {
        Piece(c, floor, 412, 600);
        using (var door = Sp("438,566! 438,452 506,398 574,452 574,566!", closed: true))
        {
            Wash(c, door, Hex("#EFE8D4"), .5f, 20);
            Outline(c, door, 6, InkC, 3);
        }
        for (int i = 0; i < 4; i++)
            Line(c, [446, 556 - i * 20, 566, 556 - i * 20], 3, InkC.A(.34f - .07f * i), 0, 0, i);
        if (!TowerFinds.All.TryGetValue(floor, out var left))
            return;
        Piece(c, floor, 1328, 1512);
        left(c);
    }

    /// <summary>Painted on the wall, so well that many have walked into it; or real at last.</summary>
    static void Stairs(SKCanvas c, bool isReal, int floor)
    {
        Piece(c, floor, 1302, 1526);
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

    /// <summary>Up there a piece of wall stands alone.</summary>
    static void Piece(SKCanvas c, int floor, float left, float right)
    {
        if (floor >= Terrace)
            Box(c, left, 372, right, Foot, paleStone, 4);
    }

    static void Ground(SKCanvas c, float height, float foot)
    {
        using (var floor = Gradient(0, Foot, 0, foot, Hex("#A2967F"), Mix(Hex("#C4B698"), Hex("#D8D2C0"), height)))
        using (var paint = new SKPaint { Shader = floor })
            c.DrawRect(0, Foot - 4, W, foot, paint);
        Texture(c, new(0, Foot - 4, W, foot), GroundTex, .7f);
        Line(c, [0, Foot - 2, 960, Foot, W, Foot - 2], 5, InkC.A(.75f), 0, 0);
        for (int i = -8; i < 28; i++)
            Line(c, [960 + (i * 110 - 960) * .9f, Foot, 960 + (i * 110 - 960) * 1.7f, foot], 3, InkC.A(.22f), 0, 0, i);
        foreach (float y in (ReadOnlySpan<float>)[606, 664, 744, 850])
            Line(c, [0, y, 960, y + 3, W, y], 3, InkC.A(.2f), 0, 0, (int)y, 1);
    }

    /// <summary>It falls through the windows onto the floor, more from floor to floor.</summary>
    static void Light(SKCanvas c, float height, float sill)
    {
        foreach (var (left, right, _) in windows)
            using (var beam = Sp(P($"{left + 20},{sill + 10}! {right - 20},{sill + 10}! {right - 140},860! {left - 210},860!"), closed: true))
                Fill(c, beam, Hex("#FFF6DA").A(.14f + .2f * height), 22);
        using var dim = SKShader.CreateRadialGradient(new(960, 420), 1180,
            [Hex("#3A3A4A").A(0), Hex("#3A3A4A").A(.24f - .2f * height), Hex("#2E2E40").A(.66f - .42f * height)], [0, .42f, 1], SKShaderTileMode.Clamp);
        using var dark = new SKPaint { Shader = dim };
        c.DrawRect(0, sill + 16, W, H, dark);
    }
}
