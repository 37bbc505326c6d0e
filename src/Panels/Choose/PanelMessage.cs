namespace Songfeng.Panels;

/// <summary>A notice that goes when the player has read it.</summary>
public sealed class PanelMessage : PanelBase<MessageArgs>
{
    Label Title = null!, Content = null!;
    Action? then;

    protected override void Init() => Container["OKBtn"].SetButtonOnClick(OnConfirm);

    protected override void Show(MessageArgs message) => (Title.Text, Content.Text, then) = message;

    public override void OnConfirm()
    {
        Close();
        then?.Invoke();
    }

    /// <summary>There is nothing else to answer.</summary>
    public override void OnCancel() => OnConfirm();
}
