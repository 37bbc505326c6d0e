/*
 * Registers 64-square icons in a PictureTable, most of them from three static tables of rows.
 * AddTo turns each row into a coloured disc that carries filled shapes, brush strokes or a written
 * character, and any disc from the tables can show a character handed in at drawing time instead.
 * The poisoned state, the skies and the seasons are drawn by hand through the local Add, which
 * Skies and Seasons receive as a delegate so that prefix and size stay in one place. A new plain
 * sign needs just a row in the fitting table.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>
/// Small signs in a square of 64: weather and seasons, what a person feels, suffers and is able to do.
/// A coloured disc tells at a glance: green good, red wounds, violet poison, grey tired, blue inner force, ochre the body's needs.
/// </summary>
static class Signs
{
    /// <summary>
    /// These must stay above the three tables. Static field initialisers run in the order they are
    /// written, and the rows copy the colours as values, so a table placed earlier would be filled
    /// with empty colours.
    /// </summary>
    static readonly SKColor pale = Hex("#FBF3E0"), good = Hex("#4F7F62"), wound = Hex("#A9482F"), venom = Hex("#6C4A7E"), tired = Hex("#7C7466"),
        inner = Hex("#35607E"), need = Hex("#A8773A"), heart = Hex("#A8475C"), cold = Hex("#4B7C96"), earth = Hex("#6E5A44");

    /// <summary>Discs with one shape; the last column holds outlines to fill.</summary>
    static readonly (string Name, SKColor Disc, string[] Shapes)[] filled =
    [
        ("state_good", good, ["32,13! 49,33! 38,33! 38,50! 26,50! 26,33! 15,33!"]),
        ("state_bad", wound, ["32,51! 49,31! 38,31! 38,14! 26,14! 26,31! 15,31!"]),
        ("state_shield", good, ["32,12! 48,18! 47,34 32,52! 17,34 16,18!"]),
        ("state_exposed", wound, ["30,13! 16,18! 17,34 29,49! 25,38! 32,30! 25,22!", "35,12! 48,18! 47,34 34,51! 31,39! 38,30! 31,23!"]),
        ("state_strong", good, ["14,44! 18,26 28,14! 36,16 34,26! 46,26 51,38 42,50 22,50"]),
        ("state_haste", good, ["12,16! 30,32! 12,48! 18,32!", "30,16! 50,32! 30,48! 37,32!"]),
        ("state_slow", tired, ["18,12! 46,12! 34,32! 46,52! 18,52! 30,32!"]),
        ("state_healing", good, ["27,14! 37,14! 37,27! 50,27! 50,37! 37,37! 37,50! 27,50! 27,37! 14,37! 14,27! 27,27!"]),
        ("state_fury", wound, ["32,52 18,44 18,30 26,34! 24,20 34,10! 36,24 44,22! 47,38 42,48"]),
        ("state_burning", Hex("#BF5A2A"), ["32,52 18,44 18,30 26,34! 24,20 34,10! 36,24 44,22! 47,38 42,48"]),
        ("state_bleeding", wound, ["32,10! 44,30 45,42 32,51 19,42 20,30!"]),
        ("state_love", heart, ["32,50! 14,32 16,18 26,16 32,25! 38,16 48,18 50,32"]),
        ("state_hungry", need, ["16,30! 48,30! 42,46 32,49 22,46", "15,24! 45,8! 47,11! 17,27!", "20,28! 50,16! 52,19! 24,29!"]),
        ("state_music", good, ["26,14! 46,10! 46,38 40,44 34,40 38,34 42,35! 42,20! 30,22! 30,44 24,50 17,46 21,39 26,40!"]),
        ("state_sleeping", tired, ["34,12 20,16 14,32 22,46 36,51 48,44! 34,42 27,30 34,12!"]),
        ("state_frozen", cold, ["32,10! 38,26! 54,32! 38,38! 32,54! 26,38! 10,32! 26,26!"]),
        ("state_stone", earth, ["14,46! 18,28! 28,18! 42,20! 50,34! 46,48!"]),
        ("injury_bone", wound, ["20,14 25,18! 27,25! 44,42! 50,44 47,50! 43,51 41,46! 24,29! 17,27 15,21! 17,18"]),
        ("poison_drop", venom, ["32,10! 44,30 45,42 32,51 19,42 20,30!"]),
    ];

    /// <summary>Discs with a few brush strokes: "line|width".</summary>
    static readonly (string Name, SKColor Disc, string[] Strokes)[] stroked =
    [
        ("state_tired", tired, ["16,28 22,32 29,28|5", "36,28 42,32 49,28|5", "25,45 32,42 40,45|4.4"]),
        ("state_happy", good, ["16,28 22,23 29,28|5", "36,28 42,23 49,28|5", "20,38 32,49 45,38|5"]),
        ("state_sad", cold, ["17,23 23,26 29,24|4.6", "36,24 42,26 48,23|4.6", "21,47 32,38 44,47|5", "46,30 47,37|5"]),
        ("state_angry", wound, ["15,20 29,28|5.4", "50,20 36,28|5.4", "21,46 32,40 44,46|5"]),
        ("state_qi", inner, ["32,14 46,22 44,40 30,44 22,34 30,26 38,32|6"]),
        ("state_dizzy", tired, ["34,32 30,28 28,34 35,38 42,32 36,22 24,24 20,36 28,47 42,46|5"]),
        ("state_bound", earth, ["12,24 32,30 52,24|5.4", "12,40 32,34 52,40|5.4", "32,12 32,52|5"]),
        ("state_silent", tired, ["14,32 32,36 50,32|5.4", "22,26 24,42|4", "32,28 32,44|4", "42,26 40,42|4"]),
        ("state_blind", tired, ["12,32 32,42 52,32|5.4", "20,38 16,46|4", "32,42 32,50|4", "44,38 48,46|4"]),
        ("injury_cut", wound, ["39,14 29,32 17,44|6", "46,18 35,34 24,47|6", "53,22 41,36 31,50|6"]),
        ("injury_bruise", wound, ["32,14 46,20 50,34 42,48 26,48 15,36 18,22 30,15|4.6", "24,32 40,32|5", "32,24 32,40|5"]),
        ("injury_burn", Hex("#BF5A2A"), ["20,46 16,34 24,24 20,14|5", "33,50 28,36 37,26 32,12|5", "46,46 42,34 50,26 45,16|5"]),
        ("injury_frost", cold, ["32,12 32,52|5", "15,22 49,42|5", "49,22 15,42|5"]),
        ("injury_inner", Hex("#8A3A48"), ["12,32 22,32 27,18 35,46 41,32 52,32|5"]),
        ("injury_sprain", wound, ["24,12 26,30 40,36 52,46|6.4", "12,24 18,30|4", "12,38 19,37|4", "20,50 24,43|4"]),
        ("poison_snake", venom, ["44,14 28,14 22,24 40,32 44,42 28,50 16,46|7", "44,14 51,18|3"]),
        ("poison_spider", venom, ["32,22 32,44|13", "14,16 26,28|3.6", "50,16 38,28|3.6", "10,32 26,33|3.6", "54,32 38,33|3.6",
            "14,50 26,39|3.6", "50,50 38,39|3.6"]),
    ];

    /// <summary>Discs with a written character.</summary>
    static readonly (string Name, SKColor Disc, string Sign)[] written =
    [
        ("property_strength", wound, "力"), ("property_agility", good, "敏"), ("property_body", need, "体"), ("property_mind", inner, "悟"),
        ("property_bones", earth, "骨"), ("property_luck", Hex("#B08A2E"), "运"), ("property_charm", heart, "魅"), ("property_courage", wound, "胆"),
        ("property_life", wound, "命"), ("property_qi", inner, "气"), ("property_stamina", good, "精"), ("property_food", need, "食"),
        ("property_mood", heart, "心"), ("property_attack", wound, "攻"), ("property_defence", good, "防"), ("property_hit", inner, "准"),
        ("property_dodge", good, "闪"), ("property_parry", earth, "架"), ("property_critical", Hex("#BF5A2A"), "暴"), ("property_speed", cold, "速"),
        ("property_load", earth, "负"), ("property_fame", Hex("#B08A2E"), "名"), ("property_virtue", good, "侠"), ("property_potential", venom, "潜"),
        ("martial_fist", need, "拳"), ("martial_sword", inner, "剑"), ("martial_blade", wound, "刀"), ("martial_staff", earth, "棍"),
        ("martial_hidden", venom, "暗"), ("martial_inner", cold, "内"), ("martial_light", good, "轻"), ("martial_special", heart, "绝"),
        ("state_drunk", need, "醉"), ("state_learning", inner, "学"), ("state_working", earth, "工"), ("state_training", wound, "练"),
        ("state_blessed", good, "福"), ("state_unlucky", tired, "厄"), ("state_sick", venom, "病"), ("state_charmed", heart, "惑"),
        ("injury_head", wound, "头"), ("injury_chest", wound, "胸"), ("injury_arm", wound, "臂"), ("injury_leg", wound, "腿"),
        ("poison_heat", Hex("#8E3A5E"), "热"), ("poison_cold", Hex("#4A5A8E"), "寒"), ("poison_numb", venom, "麻"), ("poison_heart", Hex("#7A3048"), "蛊"),
        ("poison_sleep", Hex("#5A5478"), "眠"), ("poison_weak", Hex("#6E6A3A"), "软"),
    ];

    /// <summary>
    /// Registers delegates that are run by whoever holds them. Each foreach pass has its own name,
    /// disc and shapes variables, so every delegate keeps the row it was made from.
    /// </summary>
    public static void AddTo(PictureTable t)
    {
        foreach (var (name, disc, shapes) in filled)
            AddDisc(name, disc, "", c =>
            {
                // The outlines of a row are filled one by one and without a contour. A gap between
                // two of them shows the disc, which is how the shield of state_exposed comes to
                // look split.
                foreach (string shape in shapes)
                    Fill(c, shape, pale);
            });
        foreach (var (name, disc, strokes) in stroked)
            AddDisc(name, disc, "", c =>
            {
                // The index goes to Line as its last argument, so the strokes of one sign differ
                // in their irregularities.
                for (int i = 0; i < strokes.Length; i++)
                {
                    // Splits a stroke at its bar: "12,32 32,42 52,32|5.4" gives the points before
                    // it and a width of 5.4 after it. Each stroke in the table needs a bar;
                    // without one IndexOf returns -1 and the slice throws, though not until the
                    // icon is drawn.
                    int bar = strokes[i].IndexOf('|');
                    Line(c, strokes[i][..bar], float.Parse(strokes[i][(bar + 1)..]), pale, .2f, .3f, i);
                }
            });
        // These rows pass no shape, so if such an icon is called with an empty text, the disc
        // alone is painted.
        foreach (var (name, disc, sign) in written)
            AddDisc(name, disc, sign);
        Add("state_poisoned", c =>
        {
            // Made by hand because it needs a second layer: eyes and mouth in the colour of the
            // disc, painted over the pale drop so that they look cut out. Being registered through
            // Add, it takes no character.
            Round(c, venom);
            Fill(c, "32,12! 44,32 44,42 32,50 20,42 20,32!", pale);
            Spot(c, 27, 36, 3.6f, venom);
            Spot(c, 37, 36, 3.6f, venom);
            Line(c, "27,45 32,43 37,45", 2.4f, venom);
        });
        // The local function is passed as a delegate, so the names used in Skies and Seasons also
        // get the prefix and the size of 64.
        Skies(Add);
        Seasons(Add);

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 64, 64, draw, 2);

        // There are more reasons to be sad than faces: a character of its own takes the place of the shape.
        void AddDisc(string name, SKColor disc, string usual, Action<SKCanvas>? shape = null) => t.AddWritten("icon_" + name, 64, 64, (c, sign) =>
        {
            // Comes before the choice, because both the shape and the character stand on the disc.
            Round(c, disc);
            // Decides on the text handed in at drawing time. The usual text of state_good is
            // empty, so its arrow appears; property_qi has a character as its usual text; and a
            // state that is given one of its own shows that, with its shape skipped.
            if (sign == "")
                shape?.Invoke(c);
            else
                Sign(c, sign, 32, 44.5f, 36, pale);
        }, usual, 2);
    }

    /// <summary>
    /// A radius of 28 about 32,32 leaves 4 free on every side of the square, room for the contour
    /// of width 3. The path is disposed when the method returns.
    /// </summary>
    static void Round(SKCanvas c, SKColor colour)
    {
        using var disc = OvalPath(32, 32, 28, 28);
        Wash(c, disc, colour, .45f, 9, .35f);
        Outline(c, disc, 3, K, 4, .5f);
    }

    static void Skies(Action<string, Action<SKCanvas>> add)
    {
        add("weather_sunny", c =>
        {
            for (int i = 0; i < 12; i++)
            {
                // .5236 is about a twelfth of a full turn in radians, so x and y form a direction
                // of length 1. The rays run from 19 to 29 away from the centre, leaving a gap of 5
                // around the sun's disc of 14. At i = 3 the ray goes from about 32,51 to 32,61.
                float x = MathF.Cos(i * .5236f), y = MathF.Sin(i * .5236f);
                Line(c, [32 + x * 19, 32 + y * 19, 32 + x * 29, 32 + y * 29], 4, Hex("#C9792E"), .1f, .6f, i);
            }
            Disc(c, 32, 32, 14, 14, Hex("#D9573C"), 2.4f);
        });
        add("weather_rainy", c =>
        {
            Cloud(c, Hex("#7F949C"));
            // Drops stand 9 apart and slant 4 to the left; odd ones hang 4 lower. For i = 1 the
            // line runs from 25,46 to 21,60.
            for (int i = 0; i < 5; i++)
                Line(c, [16 + i * 9, 42 + i % 2 * 4, 12 + i * 9, 56 + i % 2 * 4], 3.6f, Hex("#2F6287"), .5f, .2f, i);
        });
        add("weather_windy", c =>
        {
            foreach (string gust in (string[])["6,24 28,26 44,22 48,12 38,10 36,18", "4,36 30,38 54,34 60,26 52,24", "10,48 30,49 42,52 40,60 32,57"])
                Line(c, gust, 5, Hex("#56757C"), .2f, .35f);
        });
        add("weather_snow", c =>
        {
            // One arm with its two twigs is drawn along the x axis and repeated every 60 degrees.
            // The lambda reads the shared loop variable i, which works as long as At runs it
            // before the next pass.
            for (int i = 0; i < 6; i++)
                At(c, 32, 32, 1, () =>
                {
                    Line(c, "2,0 28,0", 5, cold, .1f, .3f, i);
                    Line(c, "16,0 24,8", 3.6f, cold, .1f, .3f, i);
                    Line(c, "16,0 24,-8", 3.6f, cold, .1f, .3f, i);
                }, 1, i * 60);
        });
        // Makes one icon per phase, numbered from time_night_0, so the set of names follows
        // Scenery.Moon.Phases.
        for (int i = 0; i < Scenery.Moon.Phases; i++)
        {
            // The copy is needed: the delegate may run after the loop, and a for loop has a single
            // i, which would by then equal Phases for each of the icons. A variable declared
            // inside the body is new in every pass.
            int phase = i;
            add($"time_night_{phase}", c =>
            {
                // Tilts all that follows in this drawing, the stars as well as the moon, so their
                // places relative to each other don't change.
                c.RotateDegrees(18, 32, 32);
                Spot(c, 32, 32, 20, Hex("#E3C978").A(.3f), 1); // the rest of it
                using var moon = Scenery.Moon.Face(32, 32, 20, phase);
                Wash(c, moon, Hex("#E3C978"), .45f, 6);
                Outline(c, moon, 2.6f, K, 2, .5f);
                // Up to and including the middle phase the stars go to the left, after it to the
                // right, the side this code treats as unlit. With eight phases, 0 to 4 would give
                // -1 and 5 to 7 would give 1.
                float dark = phase <= Scenery.Moon.Phases / 2 ? -1 : 1;
                // Offsets from the centre, each about 27 to 29 long, so the stars stay outside the
                // moon's radius of 20. The factor mirrors x alone: 24 becomes 8 or 56.
                foreach (var (x, y) in ((float, float)[])[(24, -16), (27, 0), (21, 17)])
                    Spot(c, 32 + dark * x, 32 + y, 2.2f, inner);
            });
        }
    }

    static void Cloud(SKCanvas c, SKColor colour) =>
        S(c, "8,38! 6,28 16,22 20,12 34,8 44,16 56,20 58,32 54,38!", colour, 2.6f);

    static void Seasons(Action<string, Action<SKCanvas>> add)
    {
        add("season_spring", c =>
        {
            // Five petals a fifth of a turn apart, each drawn upwards from near 0,0 and placed
            // about the centre.
            for (int i = 0; i < 5; i++)
                At(c, 32, 32, 1, () => S(c, "0,-2! -11,-14 -7,-26 0,-23! 7,-26 11,-14", Hex("#E3A19C"), 2.2f, .3f), 1, i * 72);
            // A loop of its own, so that the stamens lie over all the petals; in one loop, later
            // petals would cover earlier stamens. The extra 36 degrees is half a step and puts
            // them between the petals.
            for (int i = 0; i < 5; i++)
                At(c, 32, 32, 1, () =>
                {
                    Line(c, "0,0 0,-10", 1.6f, Red, 0, 0);
                    Spot(c, 0, -11, 1.8f, Gold);
                }, 1, i * 72 + 36);
            Spot(c, 32, 32, 3, Gold);
        });
        add("season_summer", c =>
        {
            S(c, "4,44 18,38 32,46 46,38 60,44 48,56 16,56", Green, 2.4f);
            // The leaf is already painted, and the petals rise from 32,44 on it, fanned from -56
            // to 56 degrees in steps of 28.
            for (int i = 0; i < 5; i++)
                At(c, 32, 44, 1, () => S(c, "0,0! -8,-18 0,-34! 8,-18", Hex("#D98C94"), 2.2f, .3f), 1, -56 + i * 28);
        });
        add("season_autumn", c =>
        {
            S(c, "32,50! 20,52 22,44! 6,42 12,34! 4,22 18,24! 20,14 27,20! 32,4! 37,20! 44,14 46,24! 60,22 52,34! 58,42 42,44! 44,52", Hex("#C8553D"), 2.4f);
            // Runs from inside the leaf to y 62, below its edge, so one stroke serves as both
            // middle vein and stalk.
            Line(c, "32,16 32,62", 2.4f, K.A(.7f), .1f, .1f);
            Ln(c, "32,44 16,28", 1.8f, .5f);
            Ln(c, "32,44 48,28", 1.8f, .5f);
        });
        add("season_winter", c => // plum in the snow
        {
            Line(c, "4,54 22,42 40,34 60,8", 6.4f, Hex("#4B3628"), 0, .5f);
            Line(c, "30,38 34,52 46,58", 4, Hex("#4B3628"), .1f, .5f);
            // The snow strokes follow the branch a few units higher and are painted after it, so
            // the dark wood still shows beneath them. The blossoms come last and lie over both.
            Line(c, "10,46 24,37 39,29", 5.4f, Hex("#FBFAF4"), .3f, .4f);
            Line(c, "46,24 56,10", 4.4f, Hex("#FBFAF4"), .3f, .4f);
            foreach (var (x, y) in ((float, float)[])[(20, 28), (48, 38), (40, 14), (44, 54)])
            {
                // 1.257 is about a fifth of a full turn in radians. Spots of radius 4 set 4.6 from
                // the middle are about 5.4 apart, so neighbours merge into one flower; the small
                // gap left at the centre is closed by the yellow spot, which therefore has to
                // follow the loop.
                for (int i = 0; i < 5; i++)
                    Spot(c, x + MathF.Cos(i * 1.257f) * 4.6f, y + MathF.Sin(i * 1.257f) * 4.6f, 4, Red);
                Spot(c, x, y, 2.4f, Hex("#F3D98E"));
            }
        });
    }
}
