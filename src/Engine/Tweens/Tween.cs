using System.Numerics;

namespace Songfeng.Engine;

/// <summary>
/// Changes something little by little. It plays from the frame after it was made, and can be played again as often as
/// somebody wants, from where it first began.
/// </summary>
public abstract class Tween
{
    // A tween that has not begun stands just before its beginning, so that even one without length has a way to go.
    const double NotBegun = -1e-9;

    static readonly List<Tween> running = [];

    bool listed, backwards, mirrored;
    double at = NotBegun;
    readonly float length;
    float delay;
    int rounds = 1;

    protected Tween(float seconds)
    {
        length = seconds;
        Play();
    }

    public Ease Ease { get; set; } = Ease.Out;

    /// <summary>Whether it stands still with the game. Off at first.</summary>
    public bool Scaled { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Runs each time it reaches its end.</summary>
    public event Action? Completed;

    /// <summary>Runs each time it comes back to its beginning.</summary>
    public event Action? Rewound;

    /// <summary>When this is gone, the tween is too.</summary>
    internal Node? Owner { get; init; }

    internal float Total => rounds < 0 ? float.PositiveInfinity : length * rounds;

    public Tween With(Ease ease)
    {
        Ease = ease;
        return this;
    }

    /// <summary>Waits so many seconds before the first round.</summary>
    public Tween After(float seconds)
    {
        delay = seconds;
        if (at <= 0)
            at = NotBegun - seconds;
        return this;
    }

    /// <summary>So many rounds, -1 without end; every second one backwards if it goes back and forth.</summary>
    public Tween Loop(int rounds = -1, bool backAndForth = true)
    {
        this.rounds = rounds;
        mirrored = backAndForth;
        return this;
    }

    public Tween InGameTime()
    {
        Scaled = true;
        return this;
    }

    public Tween OnCompleted(Action action)
    {
        Completed += action;
        return this;
    }

    /// <summary>Goes on, the way it went before.</summary>
    public void Play()
    {
        IsPlaying = true;
        if (listed)
            return;
        listed = true;
        running.Add(this);
    }

    public void PlayForward()
    {
        backwards = false;
        Play();
    }

    public void PlayBackward()
    {
        backwards = true;
        Play();
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Back at the beginning and on from there.</summary>
    public void Restart()
    {
        if (at > 0)
            Seek(0, tell: false);
        at = NotBegun - delay;
        PlayForward();
    }

    /// <summary>At once at its end.</summary>
    public void Complete()
    {
        Pause();
        if (at < Total && rounds > 0)
            Seek(Total, tell: true);
    }

    /// <summary>Stops where it is and never tells anybody anything again.</summary>
    public void Kill()
    {
        Pause();
        Completed = Rewound = null;
    }

    /// <summary>Shows this part of the way, 0 to 1.</summary>
    protected abstract void Show(float part);

    /// <summary>Goes to a moment, counted from the beginning in seconds.</summary>
    void Seek(double moment, bool tell)
    {
        double before = at;
        at = Math.Clamp(moment, 0, Total);
        int round = length > 0 ? (int)(at / length) : rounds;
        float part = length > 0 ? (float)(at / length - round) : 1;
        if (round > 0 && round == rounds)
        {
            round = rounds - 1;
            part = 1;
        }
        part = mirrored && round % 2 == 1 ? 1 - part : part;
        Show(Ease.Bend(part));
        if (tell && at >= Total && before < Total)
            Completed?.Invoke();
        else if (tell && at <= 0 && before > 0)
            Rewound?.Invoke();
    }

    internal static void Run()
    {
        int kept = 0, count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = running[i];
            if (tween.Owner is { IsDestroyed: true })
                tween.Kill();
            if (tween.IsPlaying)
                tween.Advance(tween.Scaled ? Clock.Delta : Clock.UnscaledDelta);
            if (tween.IsPlaying)
                running[kept++] = tween;
            else
                tween.listed = false;
        }
        running.RemoveRange(kept, count - kept);
    }

    internal static void Reset()
    {
        foreach (var tween in running)
            tween.listed = tween.IsPlaying = false;
        running.Clear();
    }

    void Advance(float seconds)
    {
        double next = backwards ? at - seconds : at + seconds;
        if (next < 0 && !backwards)
        {
            at = next; // still waiting
            return;
        }
        // The end of the way stops it first, so that a listener can send it on.
        if (backwards ? next <= 0 : next >= Total)
            IsPlaying = false;
        try
        {
            Seek(next, tell: true);
        }
        catch (Exception e)
        {
            Kill();
            Log.Error($"A tween{(Owner is null ? "" : $" of {Owner}")} failed", e);
        }
    }
}

/// <summary>Brings a value from what it is when the tween begins to another.</summary>
sealed class ValueTween<T>(Func<T> get, Action<T> set, T to, Func<T, T, float, T> mix, float seconds) : Tween(seconds)
{
    T from = default!;
    bool begun;

    protected override void Show(float part)
    {
        if (!begun)
        {
            from = get();
            begun = true;
        }
        set(mix(from, to, part));
    }
}

/// <summary>What can be changed little by little.</summary>
public static class Tweens
{
    public static Tween To(Func<float> get, Action<float> set, float to, float seconds, Node? owner = null) =>
        new ValueTween<float>(get, set, to, float.Lerp, seconds) { Owner = owner };

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds, Node? owner = null) =>
        new ValueTween<Vector2>(get, set, to, Vector2.Lerp, seconds) { Owner = owner };

    public static Tween Fade(this Group group, float alpha, float seconds) =>
        To(() => group.Alpha, a => group.Alpha = Math.Clamp(a, 0, 1), alpha, seconds, group.Node);

    public static Tween Fade(this Graphic graphic, float alpha, float seconds) =>
        To(() => graphic.Color.Alpha / 255f, a => graphic.Color = graphic.Color.WithAlpha(Part(a * 255)), alpha, seconds, graphic.Node);

    public static Tween Move(this RectNode node, Vector2 position, float seconds) =>
        To(() => node.Position, p => node.Position = p, position, seconds, node);

    static byte Part(float value) => (byte)Math.Clamp(value + .5f, 0, 255);
}
