namespace Songfeng.Art.Brush;

/// <summary>The brush: everything that shows is made of these few strokes, washes and papers.</summary>
/// <remarks>All chance comes from seeds, so a picture looks the same whenever and wherever it is painted.</remarks>
public static partial class Ink
{
    /// <summary>An even spread of values from 0 to 1, one for each number.</summary>
    public static float Hash(int n)
    {
        unchecked
        {
            uint x = (uint)n * 747796405u + 2891336453u;
            x = ((x >> (int)((x >> 28) + 4)) ^ x) * 277803737u;
            x = (x >> 22) ^ x;
            return x / 4294967295f;
        }
    }

    /// <summary>A smooth line from -1 to 1 with a new turn at every whole number.</summary>
    public static float Noise1(float x, int seed)
    {
        int i = (int)MathF.Floor(x);
        float t = x - i;
        t = t * t * (3 - 2 * t);
        return (Hash(i + seed * 7919) * (1 - t) + Hash(i + 1 + seed * 7919) * t) * 2 - 1;
    }

    /// <summary>Several layers of <see cref="Noise1"/>, each finer and weaker: a ridge of hills.</summary>
    public static float Fbm(float x, int seed, int oct = 5, float gain = .5f)
    {
        float sum = 0, weight = 1, pitch = 1, weights = 0;
        for (int o = 0; o < oct; o++)
        {
            sum += weight * Noise1(x * pitch, seed + o * 31);
            weights += weight;
            weight *= gain;
            pitch *= 2.03f;
        }
        return sum / weights;
    }
}
