namespace Songfeng.Panels;

/// <summary>A few words beside the pointer, until the next click.</summary>
public sealed class PanelToolTip : PanelBase
{
    const float Widest = 500;

    Label DescText = null!;
    LayoutElement LayoutElement = null!;

    protected override void Init(object?[] args) => Node.Add<Button>().Click.Add(OnCancel);

    /// <summary>A text, or what makes one.</summary>
    protected override void Show(object?[] args)
    {
        DescText.Text = args[0] switch
        {
            string text => text,
            Func<string> write => write(),
            _ => DescText.Text,
        };
        LayoutElement.Width = Math.Min(DescText.PreferredWidth, Widest);
        SetRootPositionAccordingToMousePosition(0);
    }
}
