namespace Songfeng.Panels;

/// <summary>Says that a game is being saved. It goes by itself.</summary>
public sealed class PanelAutoSave : PanelBase
{
    Label Content = null!;

    protected override void Show() => Content.Text = Texts.GetText("Saving");

    public override void OnCancel() { }
}
