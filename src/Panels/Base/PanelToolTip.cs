namespace Songfeng.Panels;

/// <summary>A few words beside the pointer, until the next click.</summary>
public sealed class PanelToolTip : PanelBase<string>
{
    const float Widest = 500;

    Label DescText = null!;
    LayoutElement LayoutElement = null!;

    protected override void Init() => Node.Add<Button>().Click.Add(OnCancel);

    protected override void Show(string text)
    {
        DescText.Tell(text);
        LayoutElement.Width = Math.Min(DescText.PreferredWidth, Widest);
        PlaceBesidePointer(0);
    }
}
