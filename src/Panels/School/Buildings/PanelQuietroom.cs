namespace Songfeng.Panels;

/// <summary>The quiet room, where one can watch the true qi gather.</summary>
public sealed class PanelQuietroom : PanelBuilding
{
    /// <summary>The introduction, where the leader can sit down himself.</summary>
    protected override string? FirstPage => null;

    protected override void Fill() => Listen(Events.GameUpdate, () => Workers.Show(Building));
}
