namespace Songfeng.Panels;

/// <summary>The gate. Nobody works there; whoever leaves goes through it.</summary>
public sealed class PanelGate : PanelBuilding
{
    protected override void Init()
    {
        base.Init();
        Container["LeaveBtn"].SetButtonOnClick(static () => UI.Open(Panel.Location, null));
    }
}
