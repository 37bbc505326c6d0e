namespace Songfeng.ContentBuilder.Sound;

/// <summary>What wood, skin and the air between them make of a tone: some they carry far, some they swallow.</summary>
sealed class Body
{
    const int Steps = 96;
    const double Lowest = 30;

    readonly float[] table = new float[Steps * 10 + 2];

    /// <param name="rough">How uneven the many small resonances between the great ones are.</param>
    /// <param name="hills">Hz, sharpness and strength of what everybody would know it by.</param>
    public Body(double rough, params (double Hz, double Q, double Gain)[] hills)
    {
        var chance = new Random((int)hills.Sum(h => h.Hz));
        var small = new List<(double Hz, double Q, double Gain)>();
        for (double hz = 170; hz < 12000; hz += 45 + hz * .05 * (.5 + chance.NextDouble()))
            small.Add((hz, 14 + 22 * chance.NextDouble(), 2.2 * chance.NextDouble()));
        for (int i = 0; i < table.Length; i++)
        {
            double hz = Lowest * Math.Pow(2, i / (double)Steps);
            table[i] = (float)(Sum(hills, hz, .12) * (1 - rough + rough * Sum(small, hz, .35)));
        }

        static double Sum(IEnumerable<(double Hz, double Q, double Gain)> all, double hz, double rest)
        {
            double power = rest * rest;
            foreach (var (middle, q, gain) in all)
            {
                double off = q * (hz / middle - middle / hz);
                power += gain * gain / (1 + off * off);
            }
            return Math.Sqrt(power);
        }
    }

    public float At(double hz) => AtOctave(Math.Log2(hz));

    /// <summary>The same for the binary logarithm of the frequency.</summary>
    public float AtOctave(double octave)
    {
        double at = Math.Clamp((octave - 4.906890595608519) * Steps, 0, table.Length - 2);
        int i = (int)at;
        return table[i] + (table[i + 1] - table[i]) * (float)(at - i);
    }
}
