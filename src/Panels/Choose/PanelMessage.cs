namespace Songfeng.Panels;

/// <summary>A notice that goes when the player has read it.</summary>
public sealed class PanelMessage : PanelBase
{
    Label Title = null!, Content = null!;
    Action? then;

    protected override void Init(object?[] args) => Container["OKBtn"].SetButtonOnClick(OnConfirm);

    /// <summary>Title, text, and if need be what follows when it has been read.</summary>
    protected override void Show(object?[] args) =>
        (Title.Text, Content.Text, then) = (args[0] as string ?? "", args[1] as string ?? "", args.ElementAtOrDefault(2) as Action);

    public override void OnConfirm()
    {
        Close();
        then?.Invoke();
    }

    public override void OnCancel() { }
}
