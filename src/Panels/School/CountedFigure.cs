using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>A figure at the top of the screen. What comes is counted up in green, what goes down in red.</summary>
public sealed class CountedFigure : Component
{
    const float Seconds = .5f;

    static readonly SKColor gain = new(0xFFA9D18E), loss = new(0xFFF2937C);

    Label label = null!;
    SKColor usual;
    Tween? counting;
    float shown;
    int? value;

    protected override void OnCreate()
    {
        label = Node.Get<Label>()!;
        usual = label.Color;
    }

    public void Show(int now, Func<int, string> write)
    {
        if (now == value)
            return;
        counting?.Kill();
        if (value is { } before)
        {
            label.Color = now > before ? gain : loss;
            counting = Tweens.To(() => shown, next => label.Text = write((int)MathF.Round(shown = next)), now, Seconds, Node)
                .OnCompleted(() => label.Color = usual);
        }
        else
            label.Text = write((int)(shown = now));
        value = now;
    }

    /// <summary>Another school begins with what it has.</summary>
    public void Forget() => value = null;
}
