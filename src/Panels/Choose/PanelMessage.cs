namespace Songfeng.Panels;

/// <summary>A notice that goes when the player has read it.</summary>
public sealed class PanelMessage : PanelBase<MessageArgs>
{
    Label Title = null!, Content = null!;
    ScrollView Words = null!;
    GrowingSheet sheet = null!;
    Action? then;

    protected override void Init()
    {
        sheet = new(Container["bg"].Rect, Words.Rect);
        Container["OKBtn"].SetButtonOnClick(OnConfirm);
    }

    protected override void Show(MessageArgs message)
    {
        (Title.Text, Content.Text, then) = message;
        sheet.Fit(Words);
    }

    public override void OnConfirm()
    {
        Close();
        then?.Invoke();
    }

    /// <summary>There is nothing else to answer.</summary>
    public override void OnCancel() => OnConfirm();
}
