using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Frames what keys have chosen, above all else. Cinnabar between two lines of paper is seen on any ground.</summary>
sealed class FocusMark : Graphic
{
    const float Line = 3, Rim = 2, Beside = Line + 2 * Rim;

    static readonly SKColor cinnabar = new(0xFFC0392B), paper = new(0xFFFDF3E0);
    static FocusMark? shown;

    protected internal override float Bleed => Beside;

    public static void Show()
    {
        if (shown is { IsDestroyed: false })
            return;
        var node = new RectNode("FocusMark", Stage.Root);
        node.Add<Canvas>().Order = int.MaxValue;
        shown = node.Add<FocusMark>();
    }

    protected internal override void OnLateUpdate()
    {
        var place = EventSystem.Marked;
        Rect.PlaceAt(place.Left, place.Top, place.Width, place.Height);
    }

    protected internal override void Draw(in Pen pen)
    {
        if (pen.Box.IsEmpty)
            return;
        float line = MathF.Max(2, MathF.Round(Line * pen.Scale)), rim = MathF.Max(1, MathF.Round(Rim * pen.Scale));
        Frame(pen, rim, rim, paper);
        Frame(pen, rim + line, line, cinnabar);
        Frame(pen, rim + line + rim, rim, paper);
    }

    /// <summary>So far outside, and so thick.</summary>
    static void Frame(in Pen pen, float outside, float thick, SKColor color)
    {
        var box = pen.Box;
        box.Inflate(outside, outside);
        var paint = pen.Paint(color);
        pen.Canvas.DrawRect(box with { Bottom = box.Top + thick }, paint);
        pen.Canvas.DrawRect(box with { Top = box.Bottom - thick }, paint);
        pen.Canvas.DrawRect(box with { Right = box.Left + thick }, paint);
        pen.Canvas.DrawRect(box with { Left = box.Right - thick }, paint);
    }
}
