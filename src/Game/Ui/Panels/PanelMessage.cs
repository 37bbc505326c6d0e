namespace Songfeng.Game.Ui;

/// <summary>A notice that goes when the player has read it.</summary>
public sealed class PanelMessage : PanelBase
{
    Label Title = null!, Content = null!;

    protected override void Init(object?[] args) => Container["OKBtn"]!.SetButtonOnClick(Close);

    protected override void Show(object?[] args) => (Title.Text, Content.Text) = (args[0] as string ?? "", args[1] as string ?? "");

    public override void OnConfirm() => Close();

    public override void OnCancel() { }
}
