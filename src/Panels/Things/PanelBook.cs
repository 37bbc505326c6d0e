namespace Songfeng.Panels;

/// <summary>Something to read: its title and its words.</summary>
public sealed class PanelBook : PanelBase
{
    Label Content = null!;
    ScrollView Room = null!;
    GrowingSheet sheet = null!;

    protected override string OpenSound => "paper.ogg";

    protected override void Init(object?[] args)
    {
        Container["CloseBtn"].SetButtonOnClick(Close);
        sheet = new((RectNode)Container["bg"].Node, Room.Rect);
    }

    protected override void Show(object?[] args)
    {
        Container["Title"].Text.Text = (string)args[0]!;
        Content.Text = (string)args[1]!;
        sheet.Fit(Room);
    }

    public override void OnConfirm() => Close();
}
