namespace Songfeng.Game.Tests.World;

/// <summary>What takes a moment is over at once.</summary>
sealed class Patient : PanelHost
{
    protected override bool Open(PanelKeyBase panel, object? what)
    {
        if (what is InteractionProgressArgs progress)
            progress.FinishCallback!();
        return true;
    }
}
