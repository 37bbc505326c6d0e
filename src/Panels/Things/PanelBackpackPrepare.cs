namespace Songfeng.Panels;

/// <summary>Packing for a journey: it is told who is going.</summary>
public sealed class PanelBackpackPrepare : PanelBase<List<int>>
{
    Stores Stores = null!;

    protected override void Init() => Stores.Init(this);

    protected override void Show(List<int> travellers) => Stores.Show(travellers);

    protected internal override void KeepUp() => Stores.KeepUp();
}
