namespace Songfeng.Art.People;

/// <summary>A hand that comes out of a sleeve at the left, at x -5, with the thumb above.</summary>
sealed class HandShape
{
    public static readonly HandShape Open = new("-5,-2.6! -2.2,-3.4 .6,-5 3.6,-5.6 4.8,-4.4 3.2,-3! 6,-2.6 8.8,-.9 8,1 4,2.7 0,3.4 -5,2.7!",
        "3.2,-.9 7.2,-.2", "2.8,1.1 6.4,1.3");

    /// <summary>It holds something.</summary>
    public static readonly HandShape Fist = new("-5,-2.8! -2,-4.3 2,-4.9 5.2,-3.4 6,0 4.8,3.4 1.5,4.6 -2,4.2 -5,2.8!",
        "1,-4.4 3,-2.2 5.6,-1.8", "-1.6,-.8 2,.4 5.6,1", "1,4 3,2.8 5,2.8");

    public static readonly HandShape Pointing = new(
        "-5,-2.8! -2.4,-3.6 .2,-5.6 2.6,-5.8 4,-4.4! 10.6,-3.6 12.2,-2.2 10.6,-1! 5.6,-.6 5.4,2.6 2,4.2 -2,4 -5,2.8!",
        "5.4,-.8 2,-.4", "5,1 2.4,1.2");

    readonly SKPath shape, contour, shade = Sp("-5,3.2! 0,4 6,2 2,0 -5,.6!", closed: true);
    readonly SKPath[] fingers;

    HandShape(string shape, params string[] fingers)
    {
        this.shape = Sp(shape, closed: true);
        contour = Sp(shape);
        this.fingers = [.. fingers.Select(static finger =>
        {
            using var line = Sp(finger);
            return Band(line, .9f, .1f, .5f);
        })];
    }

    /// <param name="degrees">By which it is turned.</param>
    /// <param name="thumb">-1: it is below.</param>
    public void Paint(SKCanvas c, float x, float y, float degrees, int thumb, bool woman, SKColor skin)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(degrees);
        float size = woman ? .9f : 1.04f;
        c.Scale(size, size * thumb);
        Fill(c, shape, skin);
        Fill(c, shade, Mix(skin, InkC, .3f).A(.3f));
        Contour(c, contour, 1.3f, Mix(InkC, skin, .14f), LightOn(c));
        foreach (var finger in fingers)
            Fill(c, finger, InkC.A(.6f));
        c.Restore();
    }
}
