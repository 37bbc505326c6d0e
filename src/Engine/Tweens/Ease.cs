namespace Songfeng.Engine;

/// <summary>How something gets from here to there.</summary>
public enum Ease : byte
{
    Linear,
    /// <summary>Slow at first.</summary>
    In,
    /// <summary>Slow at last.</summary>
    Out,
    InOut,
    InExpo,
    OutExpo,
    /// <summary>A little too far, and back.</summary>
    OutBack,
}

static class Eases
{
    public static float Bend(this Ease ease, float t) => ease switch
    {
        Ease.In => t * t,
        Ease.Out => 1 - (1 - t) * (1 - t),
        Ease.InOut => t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InExpo => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * t - 10),
        Ease.OutExpo => t <= 0 ? 0 : t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
        Ease.OutBack => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2),
        _ => t,
    };
}
