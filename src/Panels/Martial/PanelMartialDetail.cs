namespace Songfeng.Panels;

public sealed record MartialDetailArgs(MartialSkillInfo Skill, Character? Person);

/// <summary>All about a martial skill, beside the pointer.</summary>
public sealed class PanelMartialDetail : PanelBase<MartialDetailArgs>
{
    const float Edge = 14;

    MartialDetailUI Detail = null!;

    protected override void Init() => Detail.Init();

    /// <summary>The skill, and whose it is.</summary>
    protected override void Show(MartialDetailArgs about)
    {
        Detail.ShowInfo(about.Skill, about.Person);
        Detail.Shrink();
        ((RectNode)Detail.Node.Parent!).Height = Detail.Rect.Height + Edge;
        PlaceBesidePointer(0);
        UI.AddBlocker(this, Close);
    }
}
