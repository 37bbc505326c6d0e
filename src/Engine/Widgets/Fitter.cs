namespace Songfeng.Engine;

/// <summary>Gives its rectangle the size that its contents like best.</summary>
public sealed class Fitter : Component, ILayout
{
    public bool FitsWidth { get; set; }

    /// <summary>On at first.</summary>
    public bool FitsHeight { get; set; } = true;

    public void Arrange()
    {
        if (FitsWidth)
            Rect.Width = BoxLayout.WantedWidth(Rect);
        if (FitsHeight)
            Rect.Height = BoxLayout.WantedHeight(Rect);
    }

    protected internal override void OnEnable() => Layout.Ask(Rect);
}
