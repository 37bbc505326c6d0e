using Songfeng.Art.Fronts;

namespace Songfeng.Art.Scenery;

partial class Evenings
{
    /// <summary>The posts of the lanterns; the last one stands at the edge, beyond all blankets.</summary>
    static readonly float[] posts = [150, 268, 386, 1580];

    /// <summary>Stars fall on the snow. Lanterns look north, one for each who is still away.</summary>
    /// <param name="isHanging">The last one is only being hung.</param>
    /// <param name="isHigher">So much more of its post is seen than in other years.</param>
    /// <param name="isBurntDown">Its wick is about to go out.</param>
    /// <param name="isTurned">The last one shines on whoever stands under it.</param>
    static void Stars(
        SKCanvas c, Evening e, int away, bool isHanging = false, bool isHigher = false, bool isBurntDown = false, bool isTurned = false)
    {
        // The last one hangs over the heads of those who speak under it.
        float TopOf(int post) => 400 - post % 2 * 12 - (post < posts.Length - 1 || isHanging ? 0 : isHigher ? 180 : 84);
        const float tower = 965; // nobody stands before it
        var s = Season.In("winter");
        Paper(c, new(0, 0, W, Low), s.Sky, s.Ground, .8f);
        e.Darken("#2E3F7C", "#7484BC");
        e.MilkyWay(-60, 60, 1500, 520, 230);
        e.Stars(320, 470);
        for (int i = 0; i < 46; i++) // all come from one corner of the sky
        {
            float t = Hash(i * 5 + 3), x = 40 + 1500 * t, y = 24 + 330 * Hash(i * 3 + 1), far = .35f + .9f * Hash(i * 7);
            Falling(c, x, y, (1500 - x + 900) * .13f * far, far, i);
        }
        e.In("#5F71AC", () =>
        {
            Mountain(c, -40, W + 40, 600, "180,350,260 560,280,220 900,390,260 1340,300,240 1760,390,280", s.Far, s.Foot, 1, 5, 1, .9f);
            Mist(c, 960, 590, 1000, 40, s.Sky, .9f, 30);
        });
        e.In("#8FA0D6", () =>
        {
            using (var snow = Sp("-40,600! 240,588 620,600 1020,584 1460,600 1960,588! 1960,1290! -40,1290!", closed: true))
                Wash(c, snow, Hex("#F2F2EC"), .25f, 20, .3f);
            c.Save();
            c.ClipRect(new(tower + 330, 0, W, 648), SKClipOperation.Difference); // people stand where the monkey sweeps, and before a dry tree
            c.InSnow(() => At(c, tower, 640, 1160 / 600f, () => FrontFamily.Kind(c, "pagoda")));
            c.Restore();
            foreach (var (i, x) in posts.Index())
            {
                Beam(c, x, 668, x, TopOf(i), 8, Wood);
                Beam(c, x - 4, TopOf(i) + 4, x + 40, TopOf(i) + 2, 6, Wood);
            }
        });
        Watchers(c, e);
        if (away > 0) // in the year without lanterns nobody has lit another lamp either
        {
            e.Shine(hasLamps: false); // nobody is to count them among the lanterns
            foreach (float x in (float[])[tower - 18, tower, tower + 18]) // on top, somebody cooks
            {
                e.Light(x, 318, 34);
                Oval(c, x, 318, 5, 8, Hex("#FFD98A"));
            }
        }
        for (int i = posts.Length - away; i < posts.Length - (isHanging ? 1 : 0); i++)
        {
            float x = posts[i] + 36;
            e.Light(x, TopOf(i) + 56, 170);
            e.Light(x, 690, 150, "#7A4A20", .3f);
            At(c, x, TopOf(i) + 92, 1, () => People.BesidePeople.Paint(c, "north-lantern", 0, 0, 88), isTurned ? -1 : 1);
            if (isTurned)
                e.Light(x - 50, TopOf(i) + 150, 84);
        }
        if (away == 0 && !e.IsGone) // the last one only lights the way down
        {
            e.Light(1640, 718, isBurntDown ? 60 : 240);
            People.BesidePeople.Paint(c, isBurntDown ? "dim-lantern" : "lit-lantern", 1640, 740, 110);
        }
        e.Light(930, 700, 560, "#5A3A20", .3f);
    }

    /// <summary>Each blanket has room for one more. Whoever comes near to those who speak at the right has none of them in the picture.</summary>
    static void Watchers(SKCanvas c, Evening e) => e.In("#8D93C4", () =>
    {
        string[] rugs = ["#AD5A45", "#48617A", "#818E5A", "#A5845F", "#716384", "#64806F"];
        (float X, float Y, string One, string Other)[] watching =
        [
            (212, 668, "blanket-away", "sit-away"), (466, 664, "sit-away", "point-away"), (722, 668, "blanket-away", ""),
            (88, 744, "sit-away", "sit-away"), (346, 748, "sit-away", "blanket-away"), (604, 744, "sit-away", "blanket-away"),
        ];
        const float half = 118;
        foreach (var (i, (x, y, one, other)) in watching.Index())
        {
            if (e.IsWalkedOn && x + half > Evening.Left)
                continue;
            Oval(c, x, y + 2, half, 18, Mix(Hex(rugs[i]), SKColors.White, .1f));
            e.Person(one, i * 3 + 4, x - 50, y);
            if (other != "")
                e.Person(other, i * 7 + 5, x + 54, y + 3, right: true);
        }
    });

    /// <summary>From the upper right, bright where it is now.</summary>
    internal static void Falling(SKCanvas c, float x, float y, float length, float size, int seed)
    {
        Line(c, [x, y, x + length * .5f, y - length * .24f, x + length, y - length * .48f], 9 * size, Hex("#8FB4FF").A(.22f), 0, .96f, seed, 0, 4);
        Line(c, [x, y, x + length * .5f, y - length * .24f, x + length, y - length * .48f], 4.6f * size, Hex("#FFF6DA").A(.9f), 0, .96f, seed, 0);
        Spot(c, x, y, 11 * size, Hex("#FFF1C8").A(.5f), 5);
        Spot(c, x, y, 3.6f * size, Hex("#FFFDF2"));
    }
}
