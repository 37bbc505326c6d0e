namespace Songfeng.Panels;

/// <summary>Whoever stands or sits still breathes, each in his own time.</summary>
static class Breathing
{
    /// <summary>All who move do so at the same moments: a whole yard then costs a few frames in a second.</summary>
    const double StepsPerSecond = 4;

    const float Share = .011f, Seconds = 3.4f, Slower = .35f;
    const int Kinds = 5;

    /// <summary>To be called in every frame; the picture only changes a few times in a breath.</summary>
    public static void Breathe(this Image image, int who)
    {
        double breaths = Math.Floor(Clock.Now * StepsPerSecond) / StepsPerSecond / (Seconds + who % Kinds * Slower) + who * .37;
        float full = image.Rect.Height * Stage.Scale * Share;
        image.Breath = (int)Math.Round(full * (.5 - .5 * Math.Cos(breaths * Math.Tau)));
    }
}
