namespace Songfeng.Panels;

public sealed record MartialDetailArgs(MartialSkillInfo Skill, Character? Person);

/// <summary>All about a martial skill, beside the pointer.</summary>
public sealed class PanelMartialDetail : PanelBase<MartialDetailArgs>
{
    const float Edge = 14;

    MartialDetailUI detail = null!;

    protected override void Init()
    {
        detail = Node.GetBelow<MartialDetailUI>()!;
        detail.Init();
        Container["CloseBtn"].SetButtonOnClick(Close);
    }

    /// <summary>The skill, and whose it is.</summary>
    protected override void Show(MartialDetailArgs about)
    {
        detail.ShowInfo(about.Skill, about.Person);
        detail.Shrink();
        ((RectNode)detail.Node.Parent!).Height = detail.Rect.Height + Edge;
        SetRootPositionAccordingToMousePosition(0);
        UI.AddBlocker(this, Close);
    }
}
