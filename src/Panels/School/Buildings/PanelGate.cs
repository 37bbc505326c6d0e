namespace Songfeng.Panels;

/// <summary>The gate. Nobody works there, it just stands.</summary>
public sealed class PanelGate : PanelBuilding;
