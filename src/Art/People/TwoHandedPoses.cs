namespace Songfeng.Art.People;

/// <summary>What takes both hands: to pour, to row, to pull something out, to greet as monks do.</summary>
static class TwoHandedPoses
{
    static readonly SKColor iron = Hex("#4A4A4A"), hot = Hex("#DCEBEC"), soup = Hex("#C98F3E");

    public static readonly Dictionary<string, Pose> All = new()
    {
        // Hot water, for somebody who lies there.
        ["pour"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Upper(() => b.Sleeves("-13,-79 -28,-62 -40,-48", "13,-79 2,-74 -20,-84"));
            Line(b.Canvas, "-60,-48 -63,-38 -62,-20", 3.6f, InkC.A(.5f), 0, .1f);
            Line(b.Canvas, "-60,-48 -63,-38 -62,-20", 2.4f, hot, 0, .1f);
            At(b.Canvas, -38, -50, 1, () => Kettle(b), 1, -16);
            b.Shape("-74,-21! -71,-12 -65,-8! -57,-8! -51,-12 -48,-21!", Hex("#4E7C9C"), 1.8f);
            Oval(b.Canvas, -61, -21, 12, 2.6f, hot);
            b.Steam(-66, -34, Hex("#FBF7EC"));
            b.Fist(-34, -68);
            b.Hand(-49, -13);
        }, Lean: 14, Nod: 10, Feels: Feeling.Kind),
        // Over the side, where the boat ends.
        ["row"] = new(b =>
        {
            b.Ground(() =>
            {
                b.Pole("-6,-118 -28,-84 -66,-16", Wood);
                b.Shape("-64,-23! -73,-17 -85,-2 -84,4! -76,1 -65,-10 -60,-18!", Mix(Wood, Straw, .4f), 2);
                foreach (string ripple in (string[])["-88,3 -80,6 -70,3", "-89,8 -78,11 -64,8"])
                    Line(b.Canvas, ripple, 2.6f, Hex("#DCE6E2").A(.8f), .3f, .4f);
            });
            b.Sleeves("-13,-79 -31,-72 -27,-62", "13,-79 8,-64 -4,-74");
            b.Fist(-26, -58);
            b.Fist(-10, -79);
        }, Stance.NearFootAhead, Lean: 10, Nod: 3),
        // A book, out from under the leg of a table on which there was soup.
        ["tug"] = new(_ => { }, Stance.Kneeling, Held: b =>
        {
            b.Canvas.SaveLayer(null);
            b.Upper(() => b.Sleeves("-13,-79 -27,-66 -28,-50", "13,-79 4,-56 -14,-48"));
            using (var wet = Sp("-60,-40! -34,-46 -28,-36 -20,-40 -14,-30! -14,0! -60,0!", closed: true))
                b.Canvas.ClipPath(wet, SKClipOperation.Intersect, antialias: true);
            b.Canvas.DrawColor(soup.A(.6f), SKBlendMode.SrcATop);
            b.Canvas.Restore();
            b.Shape("-74,-6! -40,-12! -30,-3! -66,4!", Hex("#F4E8C8"), 1.8f);
            b.Shape("-74,-9! -40,-15! -30,-6! -66,1!", Hex("#48617A"), 1.8f);
            b.Shape("-58,-9! -47,-11! -43,-7! -54,-5!", Hex("#F4E8C8"), 1.2f);
            b.Hand(-37, -8);
            b.Hand(-24, -4);
        }, Lean: 30, Nod: 14),
        // Away with it.
        ["shoulder-bar"] = new(b =>
        {
            At(b.Canvas, 2, -90, 1, () => StandingPoses.Bar(b, 0), 1, 74);
            b.Sleeves("-13,-79 -33,-66 -38,-74", "13,-79 26,-66 24,-50");
            b.Fist(-40, -79);
            b.Hand(24, -47);
        }, Stance.NearFootAhead, Lean: 4),
        ["palms"] = new(_ => { }, Held: b => b.Upper(() =>
        {
            b.Sleeves("13,-79 28,-64 4,-62", "-13,-79 -28,-64 -5,-62");
            b.Shape("-6,-62! -7,-72 -5,-82 -1.5,-89! 1.5,-89! 4,-82 5,-72 4,-62!", b.Skin, 1.5f);
            Line(b.Canvas, "-1,-87 -1.4,-76 -1,-64", 1.4f, InkC.A(.8f), 0, .1f);
        }), Lean: 6, Nod: 8, Feels: Feeling.Kind),
    };

    /// <summary>Its spout points to the left.</summary>
    static void Kettle(Body b)
    {
        Line(b.Canvas, "-12,-8 -12,-20 0,-23 11,-20 11,-8", 3.4f, InkC, 0, 0);
        b.Shape("-13,-3! -20,-9 -25,-10 -24,-5 -15,7!", iron, 1.8f);
        b.Shape("-14,-8! -16,2 -12,10! 11,10! 15,2 13,-8!", iron, 1.8f);
        Oval(b.Canvas, -.5f, -8, 13, 3, Mix(iron, Cream, .25f));
        Line(b.Canvas, "-9,-2 -10,5", 2, Cream.A(.4f), .1f, .3f);
    }
}
