namespace Songfeng.Panels;

/// <summary>Whoever stands, sits or sleeps breathes, each in his own time.</summary>
static class Breathing
{
    const float Share = .011f, Seconds = 3.4f, Slower = .35f;
    const int Kinds = 5;

    /// <summary>To be called in every frame; the picture only changes a few times in a breath.</summary>
    public static void Breathe(this Image image, int who)
    {
        double breaths = Clock.Now / (Seconds + who % Kinds * Slower) + who * .37;
        float full = image.Rect.Height * Stage.Scale * Share;
        image.Breath = (int)Math.Round(full * (.5 - .5 * Math.Cos(breaths * Math.Tau)));
    }
}
