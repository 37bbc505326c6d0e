namespace Songfeng.Art.People;

/// <summary>The stances: places are those on the ground, and each ends at the waist that its <see cref="Stance"/> tells.</summary>
sealed partial class Body
{
    const float Ankle = -7;

    public void Stand()
    {
        if (build.IsLong)
        {
            Feet(8.5f);
            Skirt("-12,-84! -18,-62 -21,-34 -23,-6! -9,-2 10,-2 24,-6! 22,-34 18,-62 11,-84!", -76, -7);
            return;
        }
        Leg(P($"6,-52 7.5,-30 7.5,{Ankle}"), far: true);
        Leg(P($"-6,-52 -7.5,-30 -7.5,{Ankle}"));
        Feet(8.5f);
        Skirt("-12,-84! -18,-62 -20,-42 -21,-24! -8,-19 8,-19 22,-24! 20,-42 18,-62 11,-84!", -76, -24);
    }

    /// <summary>On the way, with this foot ahead: 1 the near one, -1 the far one.</summary>
    public void Stride(int ahead)
    {
        if (build.IsLong)
        {
            Shoe(15 * ahead, 0, ahead > 0 ? 0 : 14);
            Shoe(-15 * ahead, 0, ahead > 0 ? 14 : 0);
            Skirt(ahead > 0 ? "-12,-84! -20,-58 -25,-32 -29,-8! -12,-3 8,-5 24,-8! 22,-34 18,-60 11,-84!"
                : "-12,-84! -19,-60 -22,-32 -24,-8! -8,-4 12,-2 30,-7! 25,-32 19,-60 11,-84!", -76, -8);
            return;
        }
        Leg(P($"4,-52 13,-32 20,{Ankle - 1}"), far: ahead > 0);
        Shoe(21, -1, 22);
        Leg(P($"-4,-52 -12,-32 -15,{Ankle}"), far: ahead < 0);
        Shoe(-16, 0);
        Skirt("-12,-84! -19,-62 -23,-42 -26,-25! -10,-19 8,-20 25,-25! 22,-44 18,-62 11,-84!", -76, -25);
    }

    /// <summary>On something knee-high.</summary>
    public void Sit()
    {
        if (!build.IsLong)
            foreach (int side in (int[])[1, -1])
                Leg(P($"{side * 13},-28 {side * 12},-18 {side * 11},{Ankle}"), far: side > 0);
        Feet(11);
        float hem = build.IsLong ? -5 : -13;
        Skirt(P($"-12,-45! -21,-43 -26,-36 -25.5,-26 -24,{hem}! -13,{hem + 3} 0,{hem - 1} 13,{hem + 3} 24,{hem}! 25.5,-26 26,-36 21,-43 11,-45!"), -35, hem);
        foreach (int side in (int[])[-1, 1]) // the knees, and how the cloth hangs from them
        {
            Line(Canvas, [side * 25, -33, side * 17, -39, side * 7, -33, side * 5, -24], 1.5f, InkC.A(.5f), .2f, .6f);
            Line(Canvas, [side * 19, -30, side * 20, -20, side * 18, hem - 1], 1.2f, InkC.A(.4f), .3f, .5f);
            Line(Canvas, [side * 10, -28, side * 9, -20, side * 10, hem - 4], 1.2f, InkC.A(.36f), .3f, .5f, 2);
        }
        Line(Canvas, [0, -32, 1, -20, 0, hem], 2, InkC.A(.45f), .3f, .3f);
    }

    /// <summary>What they sit on is under the robe, and their feet are beyond it.</summary>
    public void SitAway()
    {
        Skirt("-12,-45! -21,-42 -27,-32 -26,-16! -12,-12 12,-12 26,-16! 27,-32 21,-42 11,-45!", -35, -15);
        Line(Canvas, "0,-38 1,-26 0,-14", 1.6f, InkC.A(.45f), .3f, .4f);
    }

    public void Cross()
    {
        foreach (int side in (int[])[-1, 1]) // of each foot the tip looks out under the other shin
            At(Canvas, 0, 0, 1, () => Shoe(-20, 5), side);
        Skirt("-12,-21! -27,-19 -40,-13 -44,-5 -38,1 -22,0 0,-2 22,0 38,1 44,-5 40,-13 27,-19 11,-21!", -14, -2);
        Line(Canvas, "-40,-9 -26,-12 -8,-7 10,1", 1.6f, InkC.A(.6f), .2f, .3f); // one shin over the other
        Line(Canvas, "40,-9 26,-12 12,-8 2,-4", 1.6f, InkC.A(.6f), .2f, .4f);
        Line(Canvas, "-14,-18 -22,-13 -30,-12", 1.2f, InkC.A(.4f), .3f, .5f);
        Line(Canvas, "14,-18 22,-13 30,-12", 1.2f, InkC.A(.4f), .3f, .5f);
    }

    /// <summary>On the heels, or crouching.</summary>
    public void Kneel()
    {
        Shoe(27, -1, 64);
        Skirt("-12,-30! -30,-21 -34,-4 -23,2! 16,3! 30,-3 25,-19 11,-30!", -22, -2);
        Line(Canvas, "-29,-8 -12,-14 8,-6", 1.8f, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>On the soles, with the knees drawn up.</summary>
    public void Squat()
    {
        Feet(13);
        Skirt("-9,-26! -14,-38 -22,-42 -29,-36 -29,-20 -25,-5! -14,-3 0,-9 14,-3 25,-5! 29,-20 29,-36 22,-42 14,-38 9,-26!", -22, -6);
        foreach (int side in (int[])[-1, 1])
        {
            Line(Canvas, [side * 28, -33, side * 20, -38, side * 12, -29, side * 10, -14], 1.5f, InkC.A(.5f), .2f, .5f);
            Line(Canvas, [side * 21, -30, side * 22, -18, side * 19, -6], 1.2f, InkC.A(.4f), .3f, .5f);
        }
        Line(Canvas, "0,-24 1,-16 0,-9", 2, InkC.A(.45f), .3f, .3f);
    }

    /// <summary>On the bare ground, one leg stretched out and the other knee up.</summary>
    public void Sprawl()
    {
        Leg(P($"-8,-8 -40,-8 -66,{Ankle}"), far: true);
        Shoe(-64, -14, -78);
        Shoe(-42, 1);
        Skirt("-12,-19! -22,-30 -33,-38 -42,-33 -46,-18 -50,-5! -38,-1 -29,-14 -18,1 4,3 27,2! 27,-9 11,-19!", -13, -2);
        Line(Canvas, "-34,-32 -26,-20 -12,-8", 1.8f, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>Feet apart, knees bent.</summary>
    public void Lunge()
    {
        Leg(P($"7,-56 26,-38 34,{Ankle - 1}"), far: true);
        Shoe(35, 0);
        Leg(P($"-7,-56 -31,-40 -29,{Ankle - 1}"));
        Shoe(-30, 0);
        Skirt("-12,-70! -26,-54 -36,-36 -35,-24! -14,-25 0,-18! 14,-20 33,-22! 29,-40 22,-56 11,-70!", -60, -24);
    }

    /// <summary>From the hip over the knee to the ankle, with a band around the shin.</summary>
    public void Leg(string line, bool far = false)
    {
        using var path = Sp(line);
        using var measure = new SKPathMeasure(path, forceClosed: false);
        using var leg = Band(path, 10.5f, 0, 0, 3, .3f, 1, 0, .04f);
        var colour = far ? Mix(trousers, InkC, .22f) : trousers;
        Fill(Canvas, leg, colour);
        Canvas.Save();
        Canvas.ClipPath(leg, SKClipOperation.Intersect, antialias: true);
        measure.GetPositionAndTangent(measure.Length - 4, out var shin, out var along);
        Line(Canvas, [shin.X - along.Y * 9, shin.Y + along.X * 9, shin.X + along.Y * 9, shin.Y - along.X * 9], 9,
            IsMuddy ? mud : Mix(linen, colour, .25f), 0, 0);
        Canvas.Restore();
        Contour(Canvas, leg, Outlined, Edge(colour), Light);
    }

    void Feet(float apart)
    {
        Shoe(apart, 0);
        Shoe(-apart, 0);
    }

    /// <summary>A cloth shoe with a white sole that points to the left; its heel may be lifted by some degrees.</summary>
    public void Shoe(float x, float y, float lifted = 0) => At(Canvas, x - 6, y, .9f, () =>
    {
        Fill(Canvas, "13.4,-1! 13.6,2.6! -3.6,2.8 -5,.4 -3,-1!", InkC);
        Fill(Canvas, "13,-.2! 12.8,1.6! -3,1.9 -3.8,.4!", IsMuddy ? Mix(mud, linen, .2f) : linen);
        using var upper = Sp("12.6,-8! 13.4,-3 12.8,0! -4,.4! -4.2,-2 0,-4.2 4,-5.4 5,-8!", closed: true);
        Fill(Canvas, upper, IsMuddy ? mud : build.Woman ? Mix(build.Trim, boot, .45f) : boot);
        Contour(Canvas, upper, 1.4f, InkC, Light);
    }, 1, -lifted);
}
