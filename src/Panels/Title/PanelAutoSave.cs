namespace Songfeng.Panels;

/// <summary>Says that a game is being saved. It goes by itself.</summary>
public sealed class PanelAutoSave : PanelBase
{
    Label Content = null!;

    protected override void Init(object?[] args) { }

    protected override void Show(object?[] args) =>
        Content.Text = args.Length == 1 ? args[0] as string ?? "" : Texts.GetText("Saving");

    public override void OnCancel() { }
}
