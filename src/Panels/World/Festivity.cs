using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// What moves on the ground of a festival or of a place below the land: fires flicker, lanterns drift, stars and drops
/// fall. On the land it is little, and in winter only the moon.
/// </summary>
public sealed class Festivity : Component
{
    /// <param name="Picture">With a "_" behind it there are three of them, which take turns.</param>
    /// <param name="At">Its middle on the painted ground.</param>
    /// <param name="Way">How far it comes in so many <paramref name="Seconds"/>. After the pause it begins anew.</param>
    /// <param name="Late">Seconds behind the others.</param>
    readonly record struct Mover(string Picture, Vector2 At, float Size, Vector2 Way = default, float Seconds = 1, float Pause = 0, float Late = 0);

    /// <summary>Whoever walks about there sees everything higher.</summary>
    const string Around = "-around";
    const float Raised = 150;
    const string ClosedDoor = "scene_" + Wedding.Night;

    const float Beat = .14f, Fade = 6, Fast = 100;
    const int FastSteps = 60, Steps = 30;

    static readonly Dictionary<string, Mover[]> all = new()
    {
        ["scene_black-water"] = [Flame(420, 606, .6f), Flame(760, 566, .42f), Flame(1190, 568, .42f), Flame(1530, 612, .62f),
            Flame(190, 750, .84f), Flame(1740, 754, .84f), Flame(960, 728, 1.16f)],
        ["scene_black-water" + Around] = [Flame(420, 606, .6f), Flame(760, 566, .42f), Flame(1190, 568, .42f), Flame(1530, 612, .62f),
            Flame(190, 750, .84f), Flame(1740, 754, .84f), Flame(960, 638, .8f)],
        ["scene_shadows"] = [new("title_mist_0", new(500, 270), 1, new(900, 0), 120), new("title_mist_1", new(1500, 240), 1, new(-900, 0), 150, Late: 60)],
        ["scene_shadows_3"] = [], // without fog there are none
        // Those nearby pass between the people who kneel and stand there.
        ["scene_lanterns"] = [Lantern(420, 470, 140), Lantern(1250, 470, -140), Lantern(920, 510, 90), Lantern(1450, 520, -80),
            Lantern(1000, 570, -70), Lantern(585, 640, -70)],
        ["scene_tide"] = [Spray(760, 430, 1.3f), Spray(1440, 450, 1), Spray(470, 480, .9f), Spray(1100, 420, .8f)],
        ["scene_hongshi"] = [Sand(700, 120, 7), Sand(1190, 140, 11), Sand(520, 160, 17)],
        ["scene_fenxia"] = [Flame(576, 402, .42f), Flame(1336, 402, .42f)],
        ["scene_shadi"] = [Sand(430, 0, 0), Sand(430, 0, 0, .5f), Sand(1500, 0, 0), Sand(1500, 0, 0, .5f)],
        ["scene_chenchuan"] = [.. Enumerable.Range(0, 9).Select(Fish), .. Enumerable.Range(0, 6)
            .Select(static i => new Mover("drift_bubbles", new(500 + i * 180, 640 - i % 2 * 70), .7f + i % 3 * .2f, new(24, -470), 9, 3, i * 5.3f))],
        ["scene_shuisheng"] = [Drop(330, 300, 3), Drop(1590, 320, 4.4f), Drop(1700, 270, 7), Drop(230, 290, 5.2f)],
        ["scene_laoqu"] = [Drop(350, 300, 3.4f), Drop(1570, 320, 5), Drop(1650, 290, 7)],
        ["scene_dashui"] = [.. Enumerable.Range(0, 12)
            .Select(static i => new Mover("drift_lamp", new(420, 130), .7f + i % 3 * .1f, new(270, 240), 96, Late: i * 8))],
        ["scene_ouhua"] = [Moon(new(1270, 150), 1), .. Enumerable.Range(0, 10).Select(Firefly)],
        ["scene_wushi"] = [new("title_mist_0", new(400, 560), .6f, new(1000, 0), 110), new("title_mist_1", new(1500, 480), .6f, new(-1000, 0), 140, Late: 50)],
        ["scene_maohui"] = [.. Enumerable.Range(0, 7).Select(static i => new Mover(i % 3 == 2 ? "icon_umbrella" : "icon_bamboohat",
            new(330, 210 + i * 83 % 190), .8f + i % 4 * .15f, new(1250, 60 - i * 37 % 120), 24 + i % 3 * 5, Late: i * 4.1f))],
        ["scene_stars"] = [Star(1240, -70, 0), Star(760, -60, 4), Star(1480, -70, 8), Star(1700, -60, 12)],
    };

    static readonly Mover[] cranes = [new("drift_crane", new(470, 250), 1, new(980, -90), 34, 40),
        new("drift_crane", new(420, 290), .76f, new(980, -90), 34, 40)];

    /// <summary>They peck beside the buttons, and then elsewhere.</summary>
    static readonly Mover[] sparrows = [new("animal_sparrows", new(1590, 850), .8f, new(10, 2), 26, 21),
        new("animal_sparrows-r", new(1550, 868), .8f, new(-8, 2), 17, 30, 20)];

    /// <summary>By the land whose water they are on.</summary>
    static readonly Dictionary<string, Mover[]> boats = new()
    {
        ["river"] = [new("drift_boat", new(430, 388), .8f, new(1060, 0), 150, 10), .. Enumerable.Range(0, 7)
            .Select(static i => new Mover("drift_waves", new(470 + i * 149, 370 + i * 23 % 41), .7f + i % 3 * .2f, new(24, 0), 5, 2 + i % 3, i * 1.7f))],
    };

    /// <summary>On a map nothing moves.</summary>
    static readonly string[] fromAbove = ["estate", "wide-estate", "country", "sands"];

    /// <summary>With the pictures that take turns.</summary>
    readonly List<(Mover Mover, Image Image, string[] Turns)> moving = [];
    string? shown;
    int moon;
    bool isAround;

    /// <summary>No bird comes by itself: a story says who is there, and who has just flown off.</summary>
    public bool IsTold { get; set; }

    static Mover Flame(float x, float foot, float size) => new("feast_flame_", new(x, foot - 51 * size), size);

    static Mover Lantern(float x, float y, float way) => new("feast_lantern", new(x, y), .2f + (y - 430) / 330, new(way, 10), 40 + x / 50, Late: x / 40);

    static Mover Spray(float x, float y, float size) => new("feast_spray_", new(x, y), size, new(24, -36), 1.6f, 2.6f, Late: x / 300);

    static Mover Fish(int i) => new(i % 4 == 1 ? "drift_carp" : "drift_fish", new(380, 190 + i * 71 % 190), .7f + i % 3 * .3f,
        new(1150, 30 - i * 29 % 70), 38 + i % 4 * 7, Late: i * 5.7f);

    static Mover Sand(float x, float y, float pause, float late = 0) => new("drift_sand", new(x, y), 1, new(0, 470 - y), 1, pause, late + pause / 3);

    static Mover Firefly(int i) =>
        new("drift_firefly", new(480 + i * 106, 300 + i * 67 % 260), 1, new(90 - i * 47 % 180, -60 + i * 31 % 90), 14, i % 3, i * 3.7f);

    static Mover Moon(Vector2 at, float size) => new($"drift_moon_{Time.Moon}", at, size);

    /// <summary>Petals and leaves, blown from the right.</summary>
    static Mover Blown(string picture, int i) =>
        new(picture, new(1560 - i * 143, 210 + i * 71 % 190), .9f + i % 3 * .15f, new(-260 - i % 4 * 40, 330 + i % 3 * 70), 9 + i % 4 * 2, i % 3, i * 2.3f);

    static Mover Drop(float x, float y, float pause) => new("drift_drop", new(x, y), .8f, new(0, 660 - y), .7f, pause, pause / 2);

    /// <summary>One every four seconds. It burns out above the mountains.</summary>
    static Mover Star(float x, float y, float late) => new("feast_star", new(x, y), 1, new(-380, 182), .6f, 15.4f, late);

    /// <summary>
    /// On the land, on any day: petals in spring, leaves in autumn, fireflies on summer nights; by day cranes and boats pass now and
    /// then. In the rain only the boats do. On clear nights the moon of this night shines.
    /// </summary>
    /// <param name="ground">"scene_", the land, its season, then what falls from the sky, and the light unless it is day.</param>
    IEnumerable<Mover> OnAnyDay(string ground)
    {
        if (ground.Split('_') is not [_, var land, var season, .. var light] || land.Split('-')[0] is "cave" or "room" or "well"
            || season is not ("spring" or "summer" or "autumn" or "winter"))
            return [];
        land = land.Split(RegionLook.At)[0];
        bool isNight = light is [.., "night"], isDry = light is [] or ["dawn" or "dusk" or "night"];
        var air = Enumerable.Range(0, 9);
        Mover[] moon = isNight && isDry ? [Moon(new(1256, 126), 1)] : [];
        return fromAbove.Contains(land) ? moon :
        [
            .. moon,
            .. !isDry || land == "desert" ? [] : season switch
            {
                "spring" => air.Select(static i => Blown("drift_petal", i)),
                "autumn" => air.Select(static i => Blown(i % 3 == 0 ? "drift_gold" : "drift_leaf", i)),
                "summer" when isNight => air.Select(Firefly),
                _ => [],
            },
            .. isNight || !isDry || IsTold || season == "winter" ? [] : cranes,
            .. isNight || !isDry || IsTold || land.Split('-')[0] is not ("home" or "village" or "street" or "town") ? [] : sparrows,
            .. isNight || season == "winter" ? [] : boats.GetValueOrDefault(land.Split('-')[0], []),
        ];
    }

    protected override void OnUpdate()
    {
        if (Node.Get<Image>()!.Sprite != shown || Time.Moon != moon)
            Begin(Pictures.Whole((shown = Node.Get<Image>()!.Sprite) ?? ""));
        float scale = Rect.Width / Stage.Reference.X;
        foreach (var (mover, image, turns) in moving)
        {
            // At a slow pace nobody sees more steps.
            float steps = mover.Way.Length() / mover.Seconds > Fast ? FastSteps : Steps, now = MathF.Floor((float)(Clock.Now + mover.Late) * steps) / steps;
            float way = now % (mover.Seconds + mover.Pause) / mover.Seconds;
            image.Node.Active = way < 1;
            if (way >= 1)
                continue;
            image.ChangeTo(turns[(int)(now / Beat + mover.At.X) % turns.Length]);
            if (mover.Way != default)
                image.Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(Math.Min(way, 1 - way) * Fade, 0, 1)));
            var size = image.NativeSize * mover.Size;
            var at = mover.At + mover.Way * way - size / 2 - new Vector2(0, isAround ? Raised : 0);
            image.Rect.Size = size * scale;
            image.Rect.Position = new(MathF.Round(at.X * scale), -MathF.Round(at.Y * scale));
        }
    }

    void Begin(string ground)
    {
        foreach (var (_, image, _) in moving)
            image.Node.Destroy();
        moving.Clear();
        moon = Time.Moon;
        isAround = ground.EndsWith(Around, StringComparison.Ordinal);
        string picture = isAround ? ground[..^Around.Length] : ground, name = picture.TrimEnd('_', '1', '2', '3', '4', '5');
        // The places of a secret one lie under the same sky: "scene_dashui-roof".
        string whole = name[..Math.Max(0, name.LastIndexOf('-'))];
        var movers = all.GetValueOrDefault(ground) ?? all.GetValueOrDefault(picture) ?? all.GetValueOrDefault(name) ?? all.GetValueOrDefault(whole)
            ?? (!name.StartsWith(ClosedDoor, StringComparison.Ordinal) ? OnAnyDay(name)
                : name.EndsWith(RegionLook.Wet, StringComparison.Ordinal) ? [] : [Moon(new(1560, 150), 1.8f)]);
        foreach (var mover in movers)
        {
            string[] turns = mover.Picture.EndsWith('_') ? [mover.Picture + 0, mover.Picture + 1, mover.Picture + 2] : [mover.Picture];
            moving.Add((mover, new RectNode(mover.Picture, Node).PlaceAt(0, 0, 10, 10).Add(new Image { Sprite = turns[0] }), turns));
        }
    }
}
