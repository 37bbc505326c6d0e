namespace Songfeng.Panels;

/// <summary>The clinic: the first of the sick lie in its two beds.</summary>
public sealed class PanelClinic : PanelBuilding
{
    protected override void Init()
    {
        base.Init();
        Workers.Beds[0] = new(-29, -97);
        Workers.Beds[3] = new(59, -97);
    }
}
