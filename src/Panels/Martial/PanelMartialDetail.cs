namespace Songfeng.Panels;

/// <summary>All about a martial skill, beside the pointer.</summary>
public sealed class PanelMartialDetail : PanelBase
{
    const float Edge = 14;

    MartialDetailUI detail = null!;

    protected override void Init(object?[] args)
    {
        detail = Node.GetBelow<MartialDetailUI>()!;
        detail.Init();
        Container["CloseBtn"].SetButtonOnClick(Close);
    }

    /// <summary>The skill, and whose it is.</summary>
    protected override void Show(object?[] args)
    {
        detail.ShowInfo((MartialSkillInfo)args[0]!, (Character?)args[1]);
        detail.Shrink();
        ((RectNode)detail.Node.Parent!).Height = detail.Rect.Height + Edge;
        SetRootPositionAccordingToMousePosition(0);
        UI.AddBlocker(this, Close);
    }
}
