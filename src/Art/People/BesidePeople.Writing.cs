/*
 * Draws what carries writing: letters, books, lists, signs, pillars and paper lamps. Drawings with
 * a fixed text are rows in a table that the class gathers with its others; those whose text the
 * caller chooses are registered by AddNamed with a sample text. Either way Stand first moves the
 * canvas, so (0, 0) is the ground below the middle and whatever stands up has negative y. Later
 * strokes cover earlier ones, so the order of calls within a drawing decides what lies in front.
 * Pillars, lamps and loose letters each have one shared drawing that the others build on.
 */
using Songfeng.Art.Scenery;
using static Songfeng.Art.Places.Furniture;

namespace Songfeng.Art.People;

/// <summary>What is there to be read: letters and books, signs and flags.</summary>
static partial class BesidePeople
{
    /// <summary>
    /// Name, width, height, drawing. Height is more than the edge of the picture: Paint divides by
    /// height less Below, so a row made higher without a new drawing comes out smaller in a scene.
    /// Half the width is the room on either side of x 0.
    /// </summary>
    static readonly Thing[] writing =
    [
        new("letters", 190, 100, FallenLetters), new("letter-cabinet", 330, 236, LetterCabinet),
        new("note-at-eaves", 190, 222, NoteAtEaves), new("thick-book", 150, 120, ThickBook),
        new("drying-book", 190, 172, DryingBook), new("flag", 110, 250, static c => Flag(c, "")),
        new("named-flag", 110, 250, static c => Flag(c, "佟没数")), new("signpost", 130, 150, Signpost),
        new("marked-pole", 124, 190, MarkedPole), new("winter-list", 236, 250, static c => WinterList(c)),
        new("winter-list-begun", 236, 250, static c => WinterList(c, "柴")), new("dusty-shelf", 190, 170, DustyShelf),
        new("blotted-lamp", 120, 120, BlottedLamp), new("ink-shadow", 70, 70, InkShadow), new("paper-pile", 90, 120, PaperPile),
        new("lent-book", 130, 170, LentBook),
        new("named-pillar", 60, 180, NamedPillar),
    ];

    /// <summary>Those who died last are in front with their names, from the top down; of the others one sees the shoulders.</summary>
    static void NamedStones(SKCanvas c, string names)
    {
        const int most = 3;
        const float apart = 44, letter = 21;
        // The last three names at most; Math.Max keeps the range from starting below zero when
        // there are fewer. Of five names, the third to fifth get the front stones.
        string[] all = names.Split('、'), last = all[Math.Max(0, all.Length - most)..];
        Shadow(c, 62);
        // Drawn first, so the front row covers them. Five names leave two, at x -22 and 22, which
        // are the gaps between front stones at -44, 0 and 44; three names or fewer leave none.
        for (int i = 0; i < Math.Min(most - 1, all.Length - last.Length); i++)
            Stone(i * apart - apart / 2, -8, 94, "");
        // Centred for any number: one stone stands at 0, two at -22 and 22. Each grows with its
        // name, 24 + 2 * 21 = 66 for two letters, which leaves 10 above the writing and 14 below
        // it.
        foreach (var (i, name) in last.Index())
            Stone((i - (last.Length - 1) / 2f) * apart, i % 2 * 4, 24 + name.Length * letter, name);
        for (int i = 0; i < 9; i++) // needles fall on them all year
            Line(c, [-60 + i * 15, 4 + i % 3 * 3, -52 + i * 15, 1 + i % 2 * 5], 2, Pine, .1f, .3f, i);

        // Foot is the y on which the stone stands, and its top is reckoned up from there. The
        // letters are reckoned down from the top, so high must already allow for the length of the
        // name.
        void Stone(float x, float foot, float high, string name)
        {
            float top = foot - high;
            Shape(c, P($"{x - 19},{foot}! {x - 18},{top + 12} {x - 10},{top} {x + 9},{top + 1} {x + 18},{top + 13} {x + 19},{foot}!"),
                Mix(Pigments.Stone, InkC, name == "" ? .18f : .04f), 2.6f);
            foreach (var (i, sign) in name.Index())
                Letters.Write(c, sign.ToString(), x, top + 10 + letter * (i + .84f), letter - 1, Hex("#3A342C"), SKTextAlign.Center, bold: true);
        }
    }

    /// <summary>As they fell out of the cabinet.</summary>
    static void FallenLetters(SKCanvas c)
    {
        Shadow(c, 80);
        // Rows of 9, 7, 5, 3 and 1, each centred on 0 and drawn from the ground up, so the higher
        // letters lie over the lower ones.
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 9 - row * 2; i++)
                Letter(c, (i - (8 - row * 2) / 2f) * 17 + 6 * (Hash(i * 3 + row) - .5f), -8 - row * 12, i * 7 + row * 5);
    }

    /// <summary>
    /// Centred on (x, y), not standing on it. The seed alone settles both tilt and tint, so
    /// neighbours need different seeds or they look alike.
    /// </summary>
    static void Letter(SKCanvas c, float x, float y, int seed) => At(c, x, y, 1, () =>
    {
        Shape(c, "-11,-15! 11,-15! 11,15! -11,15!", Mix(Hex("#EFE2C0"), canvas, Hash(seed + 1)), 1.8f);
        Shape(c, "-4,-11! 4,-11! 4,11! -4,11!", Red, 1);
    }, 1, 150 * (Hash(seed) - .5f));

    /// <summary>Somebody has just opened it.</summary>
    static void LetterCabinet(SKCanvas c)
    {
        Shadow(c, 150);
        Box(c, -74, -214, 74, 0, Mix(plank, InkC, .62f), 3);
        foreach (float y in (float[])[-146, -78])
        {
            // Letters before their board, so that the board hides the lower corners of the tilted
            // ones. Every second letter sits 16 higher as a back layer, and y in the seed keeps
            // the two shelves from repeating each other.
            for (int i = 0; i < 12; i++)
                Letter(c, -60 + i * 11, y - 16 - 9 * Hash(i * 3) - i % 2 * 16, i * 5 + (int)y);
            Box(c, -74, y, 74, y + 8, plank, 2.2f);
        }
        Box(c, -84, -222, 84, -210, Wood, 2.6f);
        foreach (int side in (int[])[-1, 1]) // its doors
        {
            // Multiplying by side mirrors one door into both. The edge at 74 is the cabinet's own
            // side; the outer edge lies lower at top and bottom, so the door seems to swing
            // towards the viewer.
            Shape(c, $"{side * 74},-212! {side * 124},-198! {side * 124},12! {side * 74},0!", Wood, 3);
            Shape(c, $"{side * 84},-194! {side * 114},-184! {side * 114},-8! {side * 84},-14!", Mix(Wood, Cream, .16f), 1.8f);
            Spot(c, side * 117, -96, 4, Gold);
        }
        // Top row first, unlike in FallenLetters, so the lowest row lies in front. It has 19
        // letters from -144 to 144, close to the 165 that the picture has on each side; row 6 has
        // 7, set 11.2 apart instead of 16.
        for (int row = 6; row >= 0; row--) // what was in it comes out
            for (int i = 0; i < 19 - row * 2; i++)
                Letter(c, (i - (18 - row * 2) / 2f) * (16 - row * .8f) + 8 * (Hash(i * 3 + row) - .5f), -4 - row * 13, i * 7 + row * 5);
    }

    /// <summary>From the eaves. The plaque beside it has slipped long ago, the note hangs straight.</summary>
    static void NoteAtEaves(SKCanvas c) => At(c, 66, -148, 1, () =>
    {
        Line(c, "0,-30 0,-20", 2, InkC, 0, 0);
        Shape(c, "-13,-20! 13,-20! 13,20! -13,20!", sheet, 2.2f);
        // Columns at x 8, 2 and -4, the middle one shorter. The seal comes after them because it
        // lies over the foot of the last.
        for (int i = 0; i < 3; i++)
            Line(c, [8 - i * 6, -15, 8 - i * 6, i == 1 ? 2 : 13], 2, InkC, 0, .2f, i);
        Shape(c, "-10,8! -3,8! -3,15! -10,15!", Red, 1.2f);
    });

    /// <summary>On the wall, so large that no winter overlooks it.</summary>
    /// <param name="done">What they need no more of.</param>
    static void WinterList(SKCanvas c, string done = "")
    {
        Shape(c, "-108,-234! 60,-230! 58,-112! -106,-116!", sheet, 2.6f);
        foreach (var (x, need) in ((float, string)[])[(30, "吃食"), (-24, "柴"), (-78, "姜汤丸")]) // clear of whoever stands beside it
        {
            // Long words shrink to fit the sheet: two letters get the full 50, three get 108 / 3 =
            // 36. Top then centres the column on y -172, which is also where the stroke through a
            // finished need crosses it.
            float size = MathF.Min(50, 108f / need.Length), top = -172 - need.Length * size / 2;
            for (int i = 0; i < need.Length; i++)
                Letters.Write(c, need[i].ToString(), x, top + (i + .86f) * size, size, InkC, SKTextAlign.Center, bold: true);
            // Compared as whole text, so done must be written just as in the list above.
            if (need == done)
                Line(c, [x + 26, -208, x + 3, -172, x - 25, -138], 8, Red, .1f, .3f);
        }
    }

    /// <summary>One book is missing: in the dust is its place, and that is clean.</summary>
    static void DustyShelf(SKCanvas c)
    {
        Shadow(c, 78);
        Box(c, -80, -150, 80, 0, Mix(plank, InkC, .4f), 2.6f);
        foreach (float y in (float[])[-102, -52, -4])
        {
            Box(c, -84, y, 84, y + 8, plank, 2.2f);
            Fill(c, P($"-78,{y - 1}! 78,{y - 1}! 80,{y + 3}! -80,{y + 3}!"), Hex("#D9D3C4").A(.9f), 1);
        }
        for (int i = 0; i < 21; i++)
        {
            // Seven books to a board: i % 7 is the place and i / 7, a whole-number division, the
            // board. Book 9 is the third on the second board, at x -32 with its foot at -53.
            float x = -74 + i % 7 * 21, foot = -103 + i / 7 * 50, high = 32 + 8 * Hash(i * 3);
            // Places 4 and 5 on the top board stay empty, from x 10 to 49. The clean patch drawn
            // below has to match this gap, and must come after the dust to cover it.
            if (i is not (4 or 5))
                Box(c, x, foot - high, x + 18, foot, Mix(Hex("#48617A"), Hex("#8E5A34"), Hash(i * 7)), 1.9f);
        }
        Box(c, 10, -105, 48, -97, plank, 2);
        Line(c, "14,-101 44,-101", 2, Cream.A(.8f), .1f, .1f);
    }

    /// <summary>Three in one; without the stone it stands open.</summary>
    static void ThickBook(SKCanvas c)
    {
        Shadow(c, 58);
        Table(c, 62);
        At(c, 0, OnTable - 3, .46f, () =>
        {
            // Each volume is 15 high and so lies 15 above the last, from the bottom up. The pile
            // ends at -45, where the red bands stop and the stone rests; another volume would move
            // all three.
            foreach (var (y, turn) in ((float, float)[])[(0, 0), (-15, -3), (-30, 2)])
                At(c, 0, y, 1, () =>
                {
                    Shape(c, "-44,0! -46,-14! 42,-15! 45,-1!", Hex("#48617A"), 3);
                    Shape(c, "-40,-2! 47,-4! 46,-12! -41,-11!", Hex("#F3E7CB"), 2.4f);
                }, 1, turn);
            foreach (float x in (float[])[-36, -27])
                Line(c, [x, -1, x - 2, -24, x, -45], 4, Red, 0, 0);
            Shape(c, "-27,-45! -31,-56 -20,-67 6,-70 26,-62 29,-50 25,-45!", Pigments.Stone, 3.4f);
            Fill(c, "-22,-56 -8,-65 8,-66 2,-60 -14,-54", SKColors.White.A(.4f), 2);
        });
    }

    /// <summary>Open over a rope, as one hangs up a shirt.</summary>
    static void DryingBook(SKCanvas c)
    {
        Shadow(c, 70);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 76, 2, side * 73, -150, 7, Wood);
        const string rope = "-74,-140 -36,-131 0,-128 36,-131 74,-140";
        Beam(c, rope, 4.4f, 2.4f, Straw, 0, 0);
        // The rope sags to -128 in the middle, so the book's own y 0 is set there and not at the
        // height of the posts. It follows the rope in order to hang over it.
        At(c, 0, -130, .9f, () => HungBook(c));
    }

    /// <summary>Open over a rope, which is at y 0, and still wet.</summary>
    public static void HungBook(SKCanvas c)
    {
        // The far half comes first and hangs to 40, lower than the cover's 33, so that its edge
        // shows beneath. Callers need room for the drops as well, which fall to about 75 below the
        // rope.
        Shape(c, "-25,4! 24,5! 25,40! -23,39!", sheet, 2); // the pages behind
        Shape(c, "-28,-2! 0,-4 27,-1! 29,33! -26,32!", Hex("#48617A"), 2.2f);
        Shape(c, "-9,5! 11,6! 11,27! -9,26!", sheet, 1.4f);
        foreach (float x in (float[])[-3, 4])
            Line(c, [x, 10, x, 21], 2, InkC, 0, .2f, (int)x);
        Line(c, "-24,3 25,4", 1.4f, Cream.A(.8f), 0, 0);
        foreach (var (x, y) in ((float, float)[])[(-22, 58), (6, 72), (26, 54)])
        {
            // A dark stroke with a thinner, paler one on top leaves a rim of ink round each drop.
            Line(c, [x, y - 6, x, y + 3], 5.4f, InkC, .7f, .1f);
            Line(c, [x, y - 5, x, y + 2], 3.4f, water, .7f, .1f);
        }
    }

    /// <summary>The last of the row: nobody had embroidered it.</summary>
    static void Flag(SKCanvas c, string name)
    {
        Shadow(c, 18);
        Beam(c, -30, 2, -30, -228, 8, Wood);
        Shape(c, "-26,-222! 6,-216 34,-224! 30,-176 36,-128! 4,-136 -26,-130!", Cream, 2.8f);
        Line(c, "-18,-212 -18,-142", 2, InkC.A(.25f), .2f, .3f);
        // Letters stand 25 apart from -194, so the third is at -144. A fourth, at -119, would hang
        // below the cloth.
        Down(c, name, 5, -194, 24);
    }

    /// <summary>One of its ropes has slipped; whoever reads it slips, too.</summary>
    static void AskewPlaque(SKCanvas c, string school)
    {
        Shadow(c, 76);
        foreach (int side in (int[])[-1, 1])
            Beam(c, side * 80, 2, side * 78, -166, 9, Wood);
        Beam(c, -90, -160, 90, -163, 10, Wood);
        // The ropes end at -120 and -76, just behind the upper edge of the plaque once it is
        // turned by 21. Change the turn and these ends must move with it.
        Line(c, "-50,-158 -46,-120", 3, Straw, 0, 0);
        Line(c, "50,-160 56,-76", 3, Straw, 0, 0);
        At(c, 2, -86, 1, () =>
        {
            Shape(c, "-64,-24! 64,-24! 64,24! -64,24!", Hex("#3B2A22"), 3);
            using (var rim = Sp("-58,-18! 58,-18! 58,18! -58,18!", closed: true))
                Outline(c, rim, 2, Gold, 2, .2f);
            // Up to three letters keep the size of 34; four get 104 / 4 = 26 and still fit inside
            // the gold rim.
            Letters.Write(c, school, 0, 12, MathF.Min(34, 104f / Letters.Split(school).Length), Gold, SKTextAlign.Center, bold: true);
        }, 1, 21);
    }

    /// <summary>All three ways lead there.</summary>
    static void Signpost(SKCanvas c)
    {
        Shadow(c, 24);
        Beam(c, 0, 2, 1, -130, 9, Wood);
        Shape(c, "-58,-124! 58,-126! 57,-54! -57,-52!", plank, 2.6f);
        Letters.Write(c, "临江城", 0, -92, 31, InkC, SKTextAlign.Center, bold: true);
        // One arrow, drawn pointing up, is turned to the left, left as it is, and turned to the
        // right.
        foreach (var (x, turn) in ((float, float)[])[(-34, -90), (0, 0), (34, 90)])
            At(c, x, -71, 1, () =>
            {
                Line(c, "0,11 0,-6", 5, Red, .02f, .02f);
                Line(c, "-8,-2 0,-11 8,-2", 5, Red, .05f, .05f);
            }, 1, turn);
    }

    /// <summary>Three bricks fit between the marks.</summary>
    static void MarkedPole(SKCanvas c)
    {
        Shadow(c, 26);
        Beam(c, "-24,1 24,1", 8, 5, Wood, 0, 0); // it has a foot of its own
        Beam(c, "-12,0 0,-22 12,0", 6, 3.6f, Wood, 0, 0);
        Beam(c, "0,2 1,-80 -1,-172", 12, 8.4f, Hex("#8DA566"), 0, 0);
        foreach (float y in (float[])[-30, -66, -150])
            Line(c, [-6, y, 0, y + 2, 6, y], 2.4f, InkC, 0, 0);
        foreach (var (y, word) in ((float, string)[])[(-134, "水痕"), (-96, "堤")])
        {
            Shape(c, P($"-7,{y - 3}! 2,{y}! -7,{y + 3}!"), Hex("#F2E4BE"), 1.6f);
            // The label grows with its word: one letter ends at 33, two at 54. Three would end at
            // 75, beyond the 62 that the picture has on this side.
            float end = 12 + word.Length * 21;
            Shape(c, P($"9,{y - 13}! {end},{y - 13}! {end},{y + 13}! 9,{y + 13}!"), sheet, 1.6f);
            Letters.Write(c, word, (9 + end) / 2, y + 7, 20, InkC, SKTextAlign.Center, bold: true);
        }
        Line(c, "-5,-52 0,-49 6,-52", 3.4f, Red, 0, 0);
        At(c, 16, -36, 1, () =>
        {
            Shape(c, "-11,-14! 11,-13! 12,14! -10,15!", sheet, 1.8f);
            foreach (float x in (float[])[-5, 1, 7])
                Line(c, [x, -8, x, 8 - (x > 4 ? 6 : 0)], 2.2f, InkC, 0, .2f, (int)x);
        }, 1, 7);
    }

    /// <summary>
    /// Drawings that take a text belong here, since a row's Draw is given only the canvas. The last
    /// argument is the text shown when none is asked for.
    /// </summary>
    static void AddNamed(PictureTable t)
    {
        AddWritten(t, "named-stones", 146, 146, NamedStones, "松风");
        AddWritten(t, "half-carved-pillar", 60, 180, HalfCarvedPillar, "松风");
        AddWritten(t, "own-bowls", 440, 120, OwnBowls, "狠厉");
        AddWritten(t, "written-lamp", 120, 150, static (c, name) => NamedLamp(c, name), "松");
        AddWritten(t, "askew-plaque", 190, 190, AskewPlaque, "青岚");
        // The loop variables are new in each round, so every stored drawing keeps its own place,
        // size and turn.
        foreach (var (way, x, size, turn) in ((string, float, float, float)[])[("drifting", 0, .9f, 9), ("leading", 40, .7f, -19), ("leaving", 130, .5f, 16)])
            AddWritten(t, way + "-lamp", 340, 340, (c, name) => At(c, x, -176, size, () => NamedLamp(c, name), 1, turn), "松");
        // The smoke needs the tall picture: with four letters it rises to -158, which at .9 and
        // from -176 comes to about -318, and there are 326 above the ground.
        AddWritten(t, "smoking-lamp", 340, 340, (c, name) => At(c, 0, -176, .9f, () => NamedLamp(c, name, isLit: false), 1, 9), "松");
    }

    /// <summary>On the water behind the boat. Whoever wrote on it had a heavy hand, and no practice.</summary>
    static void NamedLamp(SKCanvas c, string name, bool isLit = true)
    {
        // Four letters at most; the rest are dropped, or the lamp would grow without limit.
        string[] letters = [.. Letters.Split(name).Take(4)];
        // At moves to each letter before turning it, so it tilts about its own foot and not about
        // the lamp's. Even and odd letters differ in place, size and tilt.
        PaperLamp(c, letters.Length, (i, y) => At(c, i % 2 * 3 - 2, y, 1,
            () => Letters.Write(c, letters[i], 0, 0, 22 + i % 2 * 3, InkC, SKTextAlign.Center, bold: true), 1, i % 2 * 18 - 10), isLit);
    }

    /// <summary>Three words, and nobody will ever read them.</summary>
    static void BlottedLamp(SKCanvas c)
    {
        Shadow(c, 42);
        At(c, 0, -12, 1, () => PaperLamp(c, 3, (i, y) =>
        {
            // The y handed over is the line a letter stands on, so a blot is centred 8 above it.
            // The pale oval goes first and shows as a soaked edge round the dark one.
            Oval(c, i % 2 * 3 - 2, y - 8, 12, 9.6f, InkC.A(.5f), 3);
            Oval(c, i % 2 * 4 - 2, y - 8, 9 + i % 2 * 2, 7.4f, InkC);
        }));
    }

    /// <param name="write">One word below the other: which, and on what line.</param>
    static void PaperLamp(SKCanvas c, int words, Action<int, float> write, bool isLit = true)
    {
        // The paper grows upwards by 22 a word, to -40 for one and -84 for three, while the last
        // word stays at -20, just above the boat. As top is negative, subtracting it makes the
        // glow taller.
        float top = -18 - 22 * words;
        if (isLit)
            Oval(c, 0, top / 2, 54, 12 - top * .6f, Hex("#FFA63E").A(.3f), 12);
        else
            Line(c, [0, top - 4, -9, top - 18, 7, top - 34, -4, top - 52], 5, Cream.A(.7f), .1f, .8f);
        Shape(c, P($"-16,-6! -18,{top + 6} -13,{top}! 13,{top}! 18,{top + 6} 16,-6!"), isLit ? Hex("#FFE2A0") : Hex("#8E8C90"), 2.4f);
        Shape(c, "-40,-14! -24,-9 -12,-14! 0,-5 12,-14! 24,-9 40,-14! 30,8 0,14 -30,8", isLit ? Hex("#C98A84") : Hex("#7F6068"), 2.4f);
        for (int i = 0; i < words; i++)
            write(i, top + 20 + i * 22);
    }

    /// <summary>Whoever has borrowed it has a new label, and time.</summary>
    static void LentBook(SKCanvas c)
    {
        Shadow(c, 50);
        Table(c, 50);
        At(c, 0, OnTable - 3, 1, () =>
        {
            // The pages lie 6 to the right of the cover and are drawn first, so only a strip of
            // them shows.
            Shape(c, "-31,0! -33,-78! 33,-78! 35,0!", Hex("#F3E7CB"), 2.6f);
            Shape(c, "-35,0! -37,-80! 27,-80! 29,0!", Hex("#48617A"), 2.8f);
            foreach (float y in (float[])[-70, -50, -30, -10])
                Line(c, [-36, y, -28, y], 2, Cream, 0, 0);
            Box(c, -25, -74, 24, -6, sheet, 2);
            foreach (var (words, y, size) in ((string, float, float)[])[("青岚派", -56, 15), ("常借", -37, 17)])
                Letters.Write(c, words, 0, y, size, InkC, SKTextAlign.Center, bold: true);
            Letters.Write(c, "不急", 2, -14, 15, Red, SKTextAlign.Center, bold: true);
        });
    }

    /// <summary>One name for each year: all who had an appointment here.</summary>
    static void NamedPillar(SKCanvas c)
    {
        BarePillar(c);
        // Seven letters 20 apart run from -142 to -22. An eighth would land on the stone foot.
        foreach (var (i, letter) in "鹿熊贺佟裴霍钱".Index())
            Letters.Write(c, letter.ToString(), i % 2 * 2 - 1, -142 + i * 20, 15, Hex("#F0D9B0"), SKTextAlign.Center, bold: true);
    }

    static void BarePillar(SKCanvas c)
    {
        // Both carved pillars write by these measures: a shaft 26 wide from -160 down, its lowest
        // 8 covered by the foot.
        Shadow(c, 20);
        Box(c, -13, -160, 13, 0, Red, 2.8f);
        Box(c, -19, -8, 19, 2, Hex("#A39A8C"), 2.4f);
    }

    /// <summary>Half of its first letter is done, and below stands the whole name, which somebody has cut there before.</summary>
    static void HalfCarvedPillar(SKCanvas c, string name)
    {
        BarePillar(c);
        var gold = Hex("#F0D9B0");
        // The name must give at least one letter, as the first is also the one being carved.
        string[] letters = [.. Letters.Split(name).Take(4)];
        foreach (var (i, other) in ((string[])["鹿", "熊"]).Index())
            Letters.Write(c, other, i * 2 - 1, -142 + i * 19, 15, gold, SKTextAlign.Center, bold: true);
        c.Save();
        // The letter stands on -88 but is cut off at -95, so only its upper part shows. Without
        // Restore the clip would also swallow the whole name further down.
        c.ClipRect(new(-13, -120, 13, -95));
        Letters.Write(c, letters[0], 0, -88, 18, Cream, SKTextAlign.Center, bold: true);
        c.Restore();
        // Three letters keep 20 apiece, four get 60 / 4 = 15, so the name ends above the ground.
        float pitch = Math.Min(20, 60f / letters.Length);
        foreach (var (i, letter) in letters.Index())
            Letters.Write(c, letter, 0, -51 + i * pitch, pitch - 1, gold, SKTextAlign.Center, bold: true);
    }

    static void Words(SKCanvas c, int count)
    {
        // Strokes in place of words, 7 apart from x -10, their lower ends at 9, 4 and -1 in turn.
        // Four of them are about centred on 0; more run on to the right.
        for (int i = 0; i < count; i++)
            Line(c, [-10 + i * 7, -10, -11 + i * 7, 9 - i % 3 * 5], 2.4f, InkC, 0, .2f, i);
    }

    /// <summary>One sign below the other, in red.</summary>
    static void Down(SKCanvas c, string words, float x, float y, float size)
    {
        // Here y is the line of the first letter, and each further one stands its size and 1 more
        // below.
        foreach (var (i, sign) in words.Index())
            Letters.Write(c, sign.ToString(), x, y + i * (size + 1), size, Red, SKTextAlign.Center, bold: true);
    }

    /// <summary>Behind paper, with a lamp at his back: somebody bent over an inkstone.</summary>
    static void InkShadow(SKCanvas c)
    {
        // A single outline for man and inkstone: the ink is translucent, and separate shapes would
        // show darker where they overlap.
        using var shadow = Sp("20,0! 22,-14 18,-25 8,-31! 5,-33 8,-40 5,-49 0,-51! 1,-56 -5,-57 -7,-51! -14,-47 -16,-40 -13,-33 -7,-30! -11,-24 -17,-15! "
            + "-18,-22! -22,-22! -22,-7! -28,-6! -28,0!", closed: true);
        Fill(c, shadow, InkC.A(.72f), .8f);
    }

    /// <summary>Four hundred sheets, and each was to be the last.</summary>
    static void PaperPile(SKCanvas c)
    {
        Shadow(c, 34);
        for (int i = 0; i < 15; i++)
        {
            // Each layer is 7 high but only 6 above the last, so no gap opens between them.
            // Fifteen reach up to -91.
            float x = 7 * Hash(i * 3) - 3.5f, y = -i * 6;
            Shape(c, P($"{x - 29},{y}! {x - 27},{y - 7}! {x + 28},{y - 7}! {x + 30},{y}!"), sheet, 1.7f);
        }
    }
}
