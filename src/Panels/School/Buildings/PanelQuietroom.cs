namespace Songfeng.Panels;

/// <summary>The quiet room.</summary>
public sealed class PanelQuietroom : PanelBuilding;
