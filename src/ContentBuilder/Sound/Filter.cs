namespace Songfeng.ContentBuilder.Sound;

/// <summary>Two poles and two zeros: lets a part of the tones through or lifts it.</summary>
struct Filter
{
    public const int Rate = 44100;

    double b0, b1, b2, a1, a2, z1, z2;

    public static Filter Low(double hz, double q = .707)
    {
        var (cos, alpha) = Turn(hz, q);
        return Of((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter High(double hz, double q = .707)
    {
        var (cos, alpha) = Turn(hz, q);
        return Of((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Full strength at its middle.</summary>
    public static Filter Band(double hz, double q)
    {
        var (cos, alpha) = Turn(hz, q);
        return Of(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter Of(double b0, double b1, double b2, double a0, double a1, double a2) =>
        new() { b0 = b0 / a0, b1 = b1 / a0, b2 = b2 / a0, a1 = a1 / a0, a2 = a2 / a0 };

    public float Next(float x)
    {
        double y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return (float)y;
    }

    /// <summary>Goes on from where it is with the shape of another.</summary>
    public void Become(in Filter other)
    {
        b0 = other.b0;
        b1 = other.b1;
        b2 = other.b2;
        a1 = other.a1;
        a2 = other.a2;
    }

    static (double Cos, double Alpha) Turn(double hz, double q)
    {
        double w = 2 * Math.PI * Math.Min(hz, Rate * .49) / Rate;
        return (Math.Cos(w), Math.Sin(w) / (2 * q));
    }
}
