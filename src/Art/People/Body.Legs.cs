namespace Songfeng.Art.People;

sealed partial class Body
{
    static void Stand(Body b)
    {
        if (b.Long)
        {
            b.Feet(9.5f);
            b.Skirt("-13,-56! -22,-30 -25,-6! -10,-2 10,-2 26,-6! 23,-30 12,-56!", -48, -8);
            return;
        }
        b.Leg("7,-32 8,-20 8,-7", far: true);
        b.Leg("-7,-32 -8,-20 -8,-7");
        b.Feet(9.5f);
        b.Skirt("-14,-56! -21,-34 -24,-14! -8,-9 8,-9 25,-14! 22,-34 13,-56!", -48, -15);
    }

    /// <summary>On the way, with this foot ahead: 1 the near one, -1 the far one.</summary>
    public void Stride(int ahead)
    {
        if (Long)
        {
            Shoe(15 * ahead, 0, ahead > 0 ? 0 : 14);
            Shoe(-15 * ahead, 0, ahead > 0 ? 14 : 0);
            Skirt(ahead > 0 ? "-13,-56! -25,-30 -30,-8! -12,-3 8,-5 24,-8! 22,-30 12,-56!" : "-13,-56! -24,-30 -24,-8! -8,-4 12,-2 31,-7! 25,-30 12,-56!",
                -48, -8);
            return;
        }
        Leg("4,-32 15,-20 20,-8", far: ahead > 0);
        Shoe(21, -1, 22);
        Leg("-4,-32 -14,-20 -15,-7", far: ahead < 0);
        Shoe(-16, 0);
        Skirt("-14,-56! -24,-34 -29,-16! -10,-10 8,-11 28,-16! 23,-34 13,-56!", -48, -16);
    }

    /// <summary>On something knee-high; the waist is 20 lower.</summary>
    public void Sit()
    {
        if (!Long)
            foreach (int side in (int[])[1, -1])
                Leg(P($"{side * 12},-20 {side * 11.5f},-13 {side * 11},-7"), far: side > 0);
        Feet(11);
        Skirt(Long
            ? "-13,-36! -27,-30 -30,-14 -27,-5! -8,-2 10,-2 28,-5! 30,-14 26,-30 12,-36!"
            : "-13,-36! -27,-31 -31,-18 -26,-12! -3,-10 3,-10 26,-12! 31,-18 26,-31 12,-36!",
            -28, -12);
        Line(Canvas, "-27,-27 -16,-31 -6,-27", 1.7f, InkC.A(.5f), .2f, .5f);
        Line(Canvas, "27,-27 16,-31 6,-27", 1.7f, InkC.A(.5f), .2f, .5f);
    }

    /// <summary>With crossed legs; the waist is 38 lower.</summary>
    public void Cross()
    {
        Skirt("-13,-19! -32,-14 -44,-4 -30,3 0,2 30,3 44,-4 32,-14 12,-19!", -14, -1);
        Line(Canvas, "-38,-4 -14,-8 8,-1", 1.8f, InkC.A(.6f), .2f, .4f);
        Line(Canvas, "38,-4 16,-8 2,-5", 1.8f, InkC.A(.6f), .2f, .4f);
    }

    /// <summary>On the heels, or crouching; the waist is 28 lower.</summary>
    public void Kneel()
    {
        Shoe(27, -1, 64);
        Skirt("-13,-29! -29,-20 -32,-4 -22,2! 16,3! 29,-3 24,-18 12,-29!", -22, -2);
        Line(Canvas, "-28,-8 -12,-14 8,-6", 1.8f, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>On the soles, with the knees drawn up; the waist is 30 lower.</summary>
    public void Squat()
    {
        Feet(13);
        Skirt("-12,-26! -22,-34 -33,-29 -33,-12 -27,-5! -6,-5 6,-5 27,-5! 34,-12 33,-29 22,-34 12,-26!", -22, -6);
        Line(Canvas, "-31,-25 -22,-30 -14,-22 -12,-8", 1.8f, InkC.A(.55f), .2f, .4f);
        Line(Canvas, "31,-25 22,-30 14,-22 12,-8", 1.8f, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>On the bare ground, the legs somewhere ahead; the waist is 38 lower.</summary>
    public void Sprawl()
    {
        Shoe(-43, -15, -72);
        Shoe(-49, -13, -80);
        Skirt("-13,-17! -30,-19 -48,-13 -53,-2! -34,3 4,3 28,2! 28,-9 12,-17!", -13, 0);
        Line(Canvas, "-46,-8 -24,-12 0,-8", 1.8f, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>Feet apart, knees bent; the waist is 8 lower.</summary>
    public void Lunge()
    {
        Leg("8,-42 24,-26 33,-8", far: true);
        Shoe(34, 0);
        Leg("-8,-42 -28,-30 -27,-8");
        Shoe(-28, 0);
        Skirt("-14,-48! -28,-34 -33,-20! -10,-22 0,-16! 14,-18 28,-12! 24,-30 13,-48!", -40, -20);
    }

    bool Long => build.Woman && cut is not ("armour" or "strap" or "straw") || cut is "dao" or "official" or "round" or "parallel" or "monk" or "collar";

    /// <summary>From the hip over the knee to the ankle, with a band around the shin.</summary>
    public void Leg(string line, bool far = false)
    {
        using var path = Sp(line);
        using var measure = new SKPathMeasure(path, forceClosed: false);
        using var leg = Band(path, 12, 0, 0, 3, .3f, 1, 0, .04f);
        var colour = far ? Mix(trousers, InkC, .22f) : trousers;
        Fill(Canvas, leg, colour);
        Canvas.Save();
        Canvas.ClipPath(leg, SKClipOperation.Intersect, antialias: true);
        measure.GetPositionAndTangent(measure.Length - 3, out var shin, out var along);
        Line(Canvas, [shin.X - along.Y * 9, shin.Y + along.X * 9, shin.X + along.Y * 9, shin.Y - along.X * 9], 7,
            IsMuddy ? mud : Mix(linen, colour, .25f), 0, 0);
        Canvas.Restore();
        Outline(Canvas, leg, Contour, InkC, 3, .5f);
    }

    void Feet(float apart)
    {
        Shoe(apart, 0);
        Shoe(-apart, 0);
    }

    /// <summary>A cloth shoe with a white sole that points to the left; its heel may be lifted by some degrees.</summary>
    public void Shoe(float x, float y, float lifted = 0) => At(Canvas, x - 7, y, 1, () =>
    {
        Fill(Canvas, "13.4,-1! 13.6,2.6! -3.6,2.8 -5,.4 -3,-1!", InkC);
        Fill(Canvas, "13,-.2! 12.8,1.6! -3,1.9 -3.8,.4!", IsMuddy ? Mix(mud, linen, .2f) : linen);
        using var upper = Sp("12.6,-8! 13.4,-3 12.8,0! -4,.4! -4.2,-2 0,-4.2 4,-5.4 5,-8!", closed: true);
        Fill(Canvas, upper, IsMuddy ? mud : build.Woman ? Mix(build.Trim, boot, .45f) : boot);
        Outline(Canvas, upper, 1.5f, InkC, 3, .4f);
    }, 1, -lifted);
}
