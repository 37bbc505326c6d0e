namespace Songfeng.Panels;

/// <summary>The main hall.</summary>
public sealed class PanelMainHall : PanelBuilding;
