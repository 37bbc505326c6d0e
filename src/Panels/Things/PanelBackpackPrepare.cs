namespace Songfeng.Panels;

/// <summary>Packing for a journey: it is told who is going, and where.</summary>
public sealed class PanelBackpackPrepare : PanelBase<Provisions>
{
    Stores Stores = null!;

    protected override void Init() => Stores.Init(this);

    protected override void Show(Provisions provisions) => Stores.Show(provisions);

    protected internal override void KeepUp() => Stores.KeepUp();
}
