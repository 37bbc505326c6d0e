namespace Songfeng.Panels;

/// <summary>How far a game has been read, and something to read meanwhile.</summary>
public sealed class PanelLoading : PanelBase
{
    readonly TipRotation tips = new();
    Label Tips = null!;
    ProgressBar Bar = null!;

    protected override void Show()
    {
        Bar.Set(0);
        tips.Begin(Tips);
    }

    /// <summary>It ends by itself.</summary>
    public override void OnCancel() { }

    protected override void OnUpdate()
    {
        Bar.Set(GlobalManager.CurProgress, GlobalManager.MaxProgress);
        tips.Go(Clock.UnscaledDelta);
    }
}
