using Songfeng.Art.People;
using Songfeng.Art.Places.Lodgings;
using Songfeng.Art.Scenery;

namespace Songfeng.Art.Places;

/// <summary>
/// Buildings from the inside, "room_" and the place, as the banner of their panels. All share one shell; people stand on the
/// floor in front of the furniture, from y <see cref="Floor"/> on.
/// </summary>
static class Rooms
{
    public const float Width = 1400, Height = 400, Floor = 300;

    /// <summary>Where people stand on the ground of a story: a step before the wall.</summary>
    public const float StageFloor = StageTop + Floor * StageScale + 13;

    const float StageTop = 210, StageScale = 1920 / Width;

    const float Known = 1.9f;

    /// <summary>Those of stories, as they stand in the banner of a panel.</summary>
    static readonly PeopleSeen people = PeopleSeen.InStory with { Horizon = (PeopleSeen.InStory.Horizon - StageTop) / StageScale };

    /// <summary>Farther to the right a cat would lie behind whoever stands there, and look like a loaf in his hand.</summary>
    const float CatCorner = 96;

    /// <summary>Whoever stands before it in the main hall has it at the hip.</summary>
    const float HallTable = 272;

    static readonly SKColor brick = Hex("#B98A68"), iron = Hex("#3D3B39");

    /// <summary>Where people eat: behind the name may stand how many, for a bowl for each.</summary>
    public static readonly Dictionary<string, Action<SKCanvas, string>> Laid = new()
    {
        ["kitchen"] = static (c, bowls) => Kitchen(c, bowls, 2), ["kitchen_grown"] = static (c, bowls) => Kitchen(c, bowls, 3),
        ["hall"] = static (c, bowls) => Hall(c, bowls, isDry: false), ["hall_grown"] = static (c, bowls) => Hall(c, bowls, isDry: true),
        ["hall_long"] = static (c, bowls) => LongHall(c, bowls, isFull: false),
        ["hall_full"] = static (c, bowls) => LongHall(c, bowls, isFull: true),
    };

    static readonly Dictionary<string, Action<SKCanvas>> all = new(
        new Dictionary<string, Action<SKCanvas>>
            {
                ["banquet"] = Banquet, ["feast"] = Feast, ["together"] = Together,
                ["bare-kitchen"] = static c => Kitchen(c, "0", 2, isBare: true),
            }
            .Concat(Laid.Select(static room => KeyValuePair.Create<string, Action<SKCanvas>>(room.Key, c => room.Value(c, ""))))
            .Concat(LivingRooms.All).Concat(WorkRooms.All).Concat(OpenRooms.All)
            .Concat(TownRooms.All).Concat(ShopRooms.All).Concat(TravelRooms.All).Concat(StoneRooms.All));

    public static PictureTable Pictures { get; } = All();

    /// <summary>Those with a wall behind and boards below.</summary>
    public static IEnumerable<string> Inside => all.Keys.Except(OpenRooms.All.Keys);

    /// <summary>How much more floor a room has in which something lies there: people stand before it.</summary>
    static readonly Dictionary<string, float> deeper = new()
    {
        ["towertop"] = 110, ["bare-towertop"] = 110, ["guestroom"] = 46, ["cabin"] = 46, ["coach"] = 46,
    };

    /// <summary>Where a lamp hangs in them. At night the corners are dark.</summary>
    static readonly Dictionary<string, SKPoint> lamps = new() { ["guestroom"] = GuestRoom.Lamp };

    /// <summary>As a ground on which people stand.</summary>
    public static void PaintStage(SKCanvas c, string room)
    {
        PaintStage(c, all[room], deeper.GetValueOrDefault(room));
        if (c.Told.Hour is not null && lamps.TryGetValue(room, out var lamp))
            Darken(c, lamp);
    }

    static void Darken(SKCanvas c, SKPoint lamp)
    {
        using var shade = SKShader.CreateRadialGradient(lamp, 900, [SKColors.White, Hex("#F2E4CC"), Hex("#A58F86")], [.08f, .34f, 1], SKShaderTileMode.Clamp);
        using var corners = new SKPaint { Shader = shade, BlendMode = SKBlendMode.Multiply };
        c.DrawPaint(corners);
        Spot(c, lamp.X, lamp.Y, 62, Hex("#FFC66A").A(.42f), 26);
        Spot(c, lamp.X, lamp.Y, 15, Hex("#FFE9A8").A(.8f), 7);
    }

    /// <summary>From farther away, for fights.</summary>
    public static void PaintField(SKCanvas c, string room) => PaintStage(c, all[room], raised: 349);

    /// <summary>The ground of a story that happens inside: the same room under its rafters, with more floor before it.</summary>
    /// <param name="raised">So much higher its walls end: there is more floor.</param>
    public static void PaintStage(SKCanvas c, Action<SKCanvas> room, float raised = 0)
    {
        float bottom = (1080 - StageTop + raised) / StageScale;
        c.Translate(0, StageTop - raised);
        c.Scale(StageScale);
        using (var boards = Gradient(0, Height, 0, bottom, Trodden(c, Hex("#CDB083")), Trodden(c, Hex("#A98A62"))))
        using (var paint = new SKPaint { Shader = boards })
            c.DrawRect(0, Height - 2, Width, bottom - Height + 4, paint);
        Texture(c, new(0, Height, Width, bottom), GroundTex, .8f);
        for (int i = -9; i < 22; i++)
            Line(c, [700 + (i * 110 - 700) * 1.2f, Height, 700 + (i * 110 - 700) * (.86f + .0034f * (bottom - Floor)), bottom], 2.4f, InkC.A(.26f), 0, 0, i);
        c.Save();
        c.ClipRect(new(0, 0, Width, Height));
        room(c);
        c.Restore();
        Oval(c, Width / 2, Height, Width * .7f, 12, Trodden(c, Hex("#CDB083")).A(.55f), 8); // nobody sees where the one floor ends
        using (var dark = Gradient(0, -StageTop / StageScale, 0, 8, Hex("#2B1D18"), Hex("#5A3C2E")))
        using (var paint = new SKPaint { Shader = dark })
            c.DrawRect(0, -StageTop / StageScale, Width, StageTop / StageScale, paint);
        for (int i = -3; i < 18; i++)
            Beam(c, 700 + (i * 100 - 700) * 1.5f, -StageTop / StageScale, i * 100, -6, 13, Mix(Timber(c), InkC, .35f));
        Box(c, -6, -16, Width + 6, 10, Timber(c), 3);
    }

    static PictureTable All()
    {
        var t = new PictureTable();
        foreach (var (name, draw) in all)
            if (!Laid.ContainsKey(name))
                t.Add("room_" + name, Width, Height, draw, 0, opaque: true, floor: Floor, horizon: people.Horizon);
        foreach (var (name, draw) in Laid)
        {
            t.AddWritten("room_" + name, Width, Height, draw, "", opaque: true, floor: Floor, horizon: people.Horizon);
            if (name.StartsWith("hall", StringComparison.Ordinal))
                t.AddWritten("room_main" + name, Width, Height, draw, "", opaque: true);
        }
        return t;
    }

    /// <param name="woks">With a third one everything else moves up.</param>
    /// <param name="isBare">Nothing is left but hot water, and a mouse that can't believe it.</param>
    static void Kitchen(SKCanvas c, string bowls, int woks, bool isBare = false)
    {
        const float apart = 164;
        float more = (woks - 2) * apart;
        Shell(c, Hex("#E9DBBD"), 770, 990);
        foreach (var (item, x, size) in ((string, float, float)[])
                 [("ladle", 410, 56), ("pork", 478, 58), ("fish", 544, 60), ("radish", 660, 54)])
        {
            Line(c, [x, 52, x + 1, 66], 2, InkC.A(.8f), 0, 0);
            if (!isBare || item == "ladle")
                Furniture.Hung(c, item, x, 58, SizeThere(item, size)); // above all heads
            else
                Line(c, [x + 1, 64, x + 2, 78, x - 7, 80, x - 8, 72], 3.4f, InkC, 0, .2f); // its hook
        }
        for (int i = 0; i < 9 && !isBare; i++) // a string of chillies
            Line(c, [602 + i % 2 * 7, 56 + i * 9, 598 + i % 2 * 13, 66 + i * 9], 7, Red, .2f, .6f, i);

        // The stove: woks with fire under them, and the kitchen god on the wall above.
        At(c, 210, 116, 1, () =>
        {
            Shape(c, "-30,0! 0,-34! 30,0! 0,34!", Red, 2.4f);
            Letters.Write(c, "灶", 0, 13, 36, Hex("#F3D58A"), SKTextAlign.Center, bold: true);
        });
        Box(c, 40, 226, 380 + more, 330, brick, 3);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 4 * woks; i++)
                Line(c, [48 + i * 38 + row % 2 * 18, 250 + row * 20, 80 + i * 38 + row % 2 * 18, 250 + row * 20], 1.6f, InkC.A(.28f), .1f, .1f, i + row);
        Box(c, 28, 214, 392 + more, 232, Hex("#8E7A68"), 2.8f);
        SKColor[] foods = [Hex("#7E9A62"), Hex("#F1E9D8"), Hex("#B9683C")];
        for (int wok = 0; wok < woks; wok++)
        {
            float x = 128 + wok * apart;
            var food = foods[wok];
            Shape(c, $"{x - 62},206! {x - 40},222 {x},228 {x + 40},222 {x + 62},206!", iron, 2.6f);
            Oval(c, x, 206, 60, 11, iron);
            Oval(c, x, 206, 50, 7.5f, c.Told.IsCold ? Hex("#565250") : isBare ? Hex("#A9C0C2") : food);
            Furniture.Fire(c, x, 330, 34);
            Furniture.Steam(c, x, 196, Hex("#FBF7EC"));
        }

        float aside = more * .66f;
        Table(c, 470 + aside, 820 + aside, 236);
        SetBowls(c, bowls, 710 + aside, 240, 168);

        Shelf(c, 1084, 1360, 134, isBare ? [] : ["bottle_white", "salt", "honey", "wine"]);
        Shelf(c, 1084, 1360, 208, isBare ? [] : ["oil", "pickle", "tea", "eggplant"]);
        if (isBare)
            Animals.Animal(c, "mouse", 1270, 209, 1.2f);
        else
        {
            Lay(c, 520 + aside, 238, 58, 0, "bambooshoot");
            Item(c, "cabbage", 1236, 336, 66); // on the table somebody would seem to wear it as a hat
        }
        foreach (var (x, r, sign) in ((float, float, string)[])[(1130, 50, "米"), (1340, 42, "水")])
            At(c, x, 334, 1, () =>
            {
                if (isBare && x < 1200) // somebody has turned it over, to be sure
                {
                    c.Translate(-40, -r * .86f);
                    c.RotateDegrees(90);
                }
                Jar(c, 0, 0, r);
                Letters.Write(c, sign, 0, -r * .66f, r * .7f, Hex("#E9D9B6"), SKTextAlign.Center, bold: true);
            });
        for (int i = 0; i < 10; i++)
            At(c, 862 + i % 4 * 46 + i / 4 * 22, 326 - i / 4 * 20, 1, () =>
            {
                Beam(c, "-20,0 20,0", 21, 17, Mix(Wood, Straw, Hash(i) * .5f), 0, 0);
                Spot(c, 19, 0, 7.6f, Hex("#D9BE8C"));
            });
        Cat(c, CatCorner, 348);
    }

    /// <summary>The wall of the main hall, with a pine over the high table.</summary>
    static void HallWall(SKCanvas c)
    {
        Shell(c, Hex("#E6D8BA"), 110, 330);
        foreach (var (x, words) in ((float, string)[])[(598, "起风早"), (802, "落叶迟")])
        {
            Box(c, x - 23, 62, x + 23, 186, Hex("#4A2F25"), 3);
            for (int i = 0; i < 3; i++)
                Letters.Write(c, words[i].ToString(), x, 98 + i * 38, 34, Hex("#E3C27C"), SKTextAlign.Center, bold: true);
        }
        Box(c, 630, 56, 770, 214, Hex("#5F7F88"), 3);
        Box(c, 638, 72, 762, 200, Hex("#F6EEDA"), 2);
        c.Save();
        c.ClipRect(new(639, 73, 761, 199));
        Mountains.Mountain(c, 630, 770, 204, "660,50,50 740,64,60", Hex("#7C9690"), Hex("#D8D2AE"), .6f, 4, 1, .6f);
        c.Tell(c.Told with { IsWhole = true }, () => Trees.PineTree(c, 694, 200, .82f, 3));
        Spot(c, 742, 92, 10, Red.A(.85f));
        c.Restore();
        Box(c, 618, 208, 782, 220, Hex("#4A2F25"), 2.6f);
    }

    /// <summary>The main hall: a table with a bowl for each, and a roof that lets the rain in until it is mended.</summary>
    static void Hall(SKCanvas c, string bowls, bool isDry)
    {
        const int fewEnough = 16; // more would hide what is written above them
        HallWall(c);
        float half = CountBowls(bowls) > fewEnough ? 260 : 160;
        Table(c, 700 - half, 700 + half, HallTable, high: 84);
        SetBowls(c, bowls, 700, HallTable + 2, 2 * half - 50);

        // Chairs along the wall, and a bucket under the leak; where it stood there is room for one more to sit.
        foreach (float x in isDry ? (float[])[1060, 1190, 1320] : [1060, 1190])
            Chair(c, x);
        Cat(c, CatCorner, 348);
        if (isDry)
            return;
        if (RoomFamily.LightOver(c).StartsWith("rain", StringComparison.Ordinal))
            for (int i = 0; i < 4; i++)
                Line(c, [1318, 60 + i * 64, 1318, 76 + i * 64], 4.4f, Hex("#7FA3AE"), .6f, .1f, i);
        Shape(c, "1286,290! 1294,336! 1342,336! 1350,290!", Hex("#8A5A3C"), 3);
        Oval(c, 1318, 290, 32, 8, InkC);
        Oval(c, 1318, 290, 28, 6, Hex("#8FB0B4"));
    }

    /// <summary>The main hall since eight schools have eaten there: tables of five woods, and the last one stands outside.</summary>
    /// <param name="isFull">No chair stands aside any more, and the two that were missing are newer than the others.</param>
    static void LongHall(SKCanvas c, string bowls, bool isFull)
    {
        HallWall(c);
        SKColor[] woods = [Hex("#9A6A45"), Hex("#C79A68"), Hex("#5A3426"), Hex("#B0845A"), Hex("#7D4A36")];
        foreach (float x in isFull ? (float[])[450, 560, 850, 960, 1070, 1180, 1290] : [])
            Chair(c, x);
        for (int i = 0; i < woods.Length; i++)
            Table(c, 390 + i * 212, 604 + i * 212, HallTable + i % 2 * 3, woods[i], 84);
        SetBowls(c, bowls, 900, HallTable + 2, 960);
        foreach (float x in isFull ? (float[])[640, 1110] : [])
        {
            Beam(c, x - 24, 300, x - 30, 348, 9, Straw);
            Beam(c, x + 24, 300, x + 30, 348, 9, Straw);
            Box(c, x - 36, 292, x + 36, 306, Mix(Wood, Straw, .75f), 2.8f);
        }
        Cat(c, CatCorner, 348);
    }

    static void Chair(SKCanvas c, float x) => At(c, x, 344, .7f, () =>
    {
        Beam(c, -34, -146, -34, 0, 11, Wood);
        Beam(c, 34, -146, 34, 0, 11, Wood);
        Box(c, -36, -142, 36, -126, Mix(Wood, InkC, .2f), 2.6f);
        Box(c, -30, -118, 30, -82, Mix(Wood, Straw, .3f), 2.4f);
        Box(c, -42, -64, 42, -50, Mix(Wood, InkC, .1f), 2.8f);
    });

    /// <summary>Five if nobody has counted.</summary>
    static int CountBowls(string counted) => int.TryParse(counted, out int count) ? count : 5;

    /// <param name="wide">So much room there is on the table.</param>
    static void SetBowls(SKCanvas c, string counted, float middle, float foot, float wide)
    {
        int eaters = CountBowls(counted);
        // Where there are too many for a row they stand in each other.
        const float least = 21, rim = 6, size = 28;
        int places = Math.Min(eaters, (int)(wide / least) + 1);
        float apart = Math.Min(40, wide / Math.Max(1, places - 1));
        for (int i = 0; i < eaters; i++)
            Item(c, "ricebowl", middle + (i % places - (places - 1) / 2f) * apart, foot - i / places * rim, size);
    }

    /// <summary>The same hall when eight schools eat at one table.</summary>
    static void Banquet(SKCanvas c)
    {
        Hall(c, "0", isDry: true);
        HangLanterns(c);
        Table(c, 130, 1270, HallTable, high: 84);
        string[] dishes =
        [
            "bamboopork", "ricebowl", "fishhead", "dumplings", "wine", "roastchicken", "ricebowl", "tofu",
            "soup", "bamboopork", "ricebowl", "fish", "wine", "dumplings", "vegetables", "ricebowl",
        ];
        for (int i = 0; i < dishes.Length; i++)
            Item(c, dishes[i], 172 + i * 70, HallTable + 4, 40);
    }

    /// <summary>The same, with the table in the middle, where everybody sits at it.</summary>
    static void Feast(SKCanvas c)
    {
        Together(c);
        HangLanterns(c);
    }

    /// <summary>One for each school that eats there.</summary>
    static void HangLanterns(SKCanvas c)
    {
        for (int i = 0; i < 8; i++)
            At(c, 90 + i * 174, 4, 1, () => Fronts.StreetThings.Lantern(c, 0, 0, 1.3f));
    }

    /// <summary>The main hall when nothing stands along its walls any more: all of it has been pulled up to one table.</summary>
    static void Together(SKCanvas c)
    {
        HallWall(c);
        Cat(c, CatCorner, 348);
    }

    /// <summary>Posts, beams and legs of tables, as people like them there.</summary>
    public static SKColor Timber(SKCanvas c) => c.Told.Manner.Wood ?? Wood;

    /// <summary>Wall, beams, floor boards and a window.</summary>
    /// <param name="view">What looks in; without any it is the valley.</param>
    public static void Shell(SKCanvas c, SKColor wall, float left, float right, Outlook? view = null)
    {
        var wood = Timber(c);
        Land.Paper(c, new(0, 0, Width, Floor), Mix(wall, SKColors.White, .2f), wall, .9f);
        SKRect window = new(left, 84, right, 206);
        int seed = (int)(left + right) / 10;
        float pane = view is null ? 30 : (right - left) / 3; // guests want to see something
        if (view is null)
            RoomFamily.Valley(c, window, seed);
        else
            RoomFamily.LookOut(c, window, seed, season => view(c, window, season));
        using (var bar = new SKPaint { IsAntialias = true, StrokeWidth = 4, Color = Mix(wood, InkC, .3f) })
            for (float x = left + pane; x < right - 1; x += pane)
                c.DrawLine(x, 84, x, 206, bar);
        foreach (float y in (float[])[84, 206])
            Beam(c, left - 10, y, right + 10, y, 11, wood);
        foreach (float x in (float[])[left, right])
            Beam(c, x, 80, x, 210, 11, wood);

        Boards(c);
        Box(c, -6, 22, Width + 6, 52, wood, 3);
        for (float x = 8; x < Width; x += 346)
            Beam(c, x, 0, x, Floor + 4, 24, wood);
        using var dim = Gradient(0, 0, 0, 130, InkC.A(.42f), InkC.A(0));
        using var shade = new SKPaint { Shader = dim };
        c.DrawRect(0, 0, Width, 130, shade);
    }

    /// <summary>People bring in the ground of the place under their shoes.</summary>
    static SKColor Trodden(SKCanvas c, SKColor boards) => c.Told.Manner.Earth is { } earth ? Mix(boards, earth, .55f) : boards;

    /// <summary>The floor, up to the wall.</summary>
    public static void Boards(SKCanvas c)
    {
        using (var floor = Gradient(0, Floor, 0, Height, Trodden(c, Hex("#B7966C")), Trodden(c, Hex("#CDB083"))))
        using (var paint = new SKPaint { Shader = floor })
            c.DrawRect(0, Floor, Width, Height - Floor, paint);
        Texture(c, new(0, Floor, Width, Height), GroundTex, .8f);
        for (int i = -9; i < 22; i++)
            Line(c, [700 + (i * 110 - 700) * .86f, Floor, 700 + (i * 110 - 700) * 1.2f, Height], 2.2f, InkC.A(.26f), 0, 0, i);
        Line(c, [0, Floor, Width / 2, Floor + 1, Width, Floor], 4, InkC.A(.7f), 0, 0);
    }

    public static void Table(SKCanvas c, float left, float right, float top, SKColor? wood = null, float high = 96)
    {
        Survey.Measure(c, "tabletop", high, left, top + high);
        foreach (float x in (float[])[left + 22, right - 22])
            Beam(c, x, top, x, top + high, 15, wood ?? Timber(c));
        Box(c, left, top - 4, right, top + 14, wood ?? Mix(Timber(c), Straw, .35f), 3);
    }

    public static void Shelf(SKCanvas c, float left, float right, float y, string[] things)
    {
        float apart = (right - left) / Math.Max(1, things.Length);
        Lay(c, left + apart / 2, y + 1, 54, apart, things);
        Box(c, left, y, right, y + 11, Timber(c), 2.6f);
    }

    /// <summary>Small things side by side on a table, a shelf or the floor by the wall.</summary>
    /// <param name="room">None is larger.</param>
    public static void Lay(SKCanvas c, float x, float y, float room, float step, params ReadOnlySpan<string> things)
    {
        foreach (string thing in things)
        {
            Row(c, x, y, SizeThere(thing, room), 0, thing);
            x += step;
        }
    }

    /// <summary>At the wall a thing is so much larger than life that one knows it from the door, if there is room.</summary>
    public static float SizeThere(string thing, float room) => Math.Min(room, Known * TrueSizes.Beside(people.TallAt(Floor), thing));

    /// <summary>Asleep where it is warm.</summary>
    public static void Cat(SKCanvas c, float x, float y) => Animals.Animal(c, "cat-lying", x, y, 1.15f);
}
