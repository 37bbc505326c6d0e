namespace Songfeng.Panels;

/// <summary>The training ground.</summary>
public sealed class PanelTrainingRoom : PanelBuilding;
