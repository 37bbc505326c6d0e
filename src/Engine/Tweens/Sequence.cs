namespace Songfeng.Engine;

/// <summary>Several tweens on one line of time. It takes them over: they no longer play by themselves.</summary>
public sealed class Sequence : Tween
{
    readonly List<(float Start, Tween Tween)> parts = [];
    float shown;

    public Sequence() : base(0) => Ease = Ease.Linear;

    public Sequence Append(Tween tween) => Insert(Seconds, tween);

    /// <summary>Beside the one that was added last.</summary>
    public Sequence Join(Tween tween) => Insert(parts.Count > 0 ? parts[^1].Start : 0, tween);

    public Sequence Insert(float at, Tween tween)
    {
        if (float.IsInfinity(tween.Total))
            throw new ArgumentException("A tween without end has no place in a sequence.", nameof(tween));
        tween.Pause();
        parts.Add((at, tween));
        Seconds = Math.Max(Seconds, at + tween.Total);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        Seconds += seconds;
        return this;
    }

    protected override void BeginRound()
    {
        Go(Seconds, tell: true);
        Go(0, tell: false);
    }

    protected override void Show(float part) => Go(part * Seconds, tell: true);

    void Go(float moment, bool tell)
    {
        if (moment >= shown)
        {
            foreach (var (start, tween) in parts)
                if (moment >= start && !tween.IsComplete)
                    tween.Seek(moment - start, tell);
        }
        else
            for (int i = parts.Count - 1; i >= 0; i--)
                if (parts[i].Start is var start && shown > start && moment < start + parts[i].Tween.Total)
                    parts[i].Tween.Seek(moment - start, tell);
        shown = moment;
    }
}
