namespace Songfeng.Panels;

/// <summary>The quiet room, where one can watch the true qi gather.</summary>
public sealed class PanelQuietroom : PanelBuilding
{
    protected override void Fill() => Listen(Events.GameUpdate, () => Workers.Show(Building));
}
