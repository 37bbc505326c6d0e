namespace Songfeng.Panels;

/// <summary>The kitchen: what is cooked, and how much of it is kept.</summary>
public sealed class PanelKitchen : PanelProduce;
