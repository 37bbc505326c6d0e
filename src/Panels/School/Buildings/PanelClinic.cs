namespace Songfeng.Panels;

/// <summary>The clinic.</summary>
public sealed class PanelClinic : PanelBuilding;
