namespace Songfeng.Engine;

/// <summary>The one source of chance. Seeded, the same game runs twice.</summary>
public static class GameRandom
{
    /// <summary>SONGFENG_LUCK=1 ./test moves every seed by one: what holds in one course of chance alone is luck.</summary>
    static readonly int luck = int.TryParse(Environment.GetEnvironmentVariable("SONGFENG_LUCK"), out int moved) ? moved : 0;

    /// <summary>Where chance stands: who comes back here meets the same.</summary>
    public static ulong State { get; set; } = (ulong)Environment.TickCount64 * 0x9E3779B97F4A7C15 | 1;

    /// <summary>Answers for the generator in tests that need a certain draw; null gives chance back its place.</summary>
    public static Func<ulong>? Override { get; set; }

    /// <summary>Neighbours lie far apart, so that none goes through the other's draws.</summary>
    public static void Seed(int seed) => State = Mix((uint)(seed + luck) + 0xD1B54A32D192ED03);

    /// <summary>Draws of its own: however many they are, chance goes on outside as if there had been none.</summary>
    public static void Aside(Action draws)
    {
        ulong before = State;
        draws();
        State = before;
    }

    /// <summary>From low up to, but without, high. Equal or reversed bounds give the lower one.</summary>
    public static int Range(int low, int high) =>
        high <= low ? Math.Min(low, high) : (int)(low + (long)(Next() % (ulong)((long)high - low)));

    /// <summary>Both ends included.</summary>
    public static float Range(float low, float high) => low + (high - low) * Value;

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => (Next() >> 40) / (float)0xFFFFFF;

    static ulong Next()
    {
        if (Override is { } answer)
            return answer();
        return Mix(State += 0x9E3779B97F4A7C15);
    }

    static ulong Mix(ulong z)
    {
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}
