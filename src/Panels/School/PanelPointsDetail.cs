namespace Songfeng.Panels;

/// <summary>The merits of the school, kind by kind, and what they are good for, until the next click.</summary>
public sealed class PanelPointsDetail : PanelBase
{
    ItemList PointsList = null!;

    protected override void Init()
    {
        PointsList.Init();
        Node.Add<Button>().Click.Add(OnCancel);
    }

    protected override void Show()
    {
        KeepUp();
        PlaceBesidePointer(0);
    }

    protected internal override void KeepUp() => PointsList.Show(PointStores.GameData.AccumulatePointInfoMap, static (cell, kind) =>
    {
        cell["Name"].Text = kind.Value.GetName();
        cell["Value"].Text = PointStores.GetAccumulatePoint(kind.Key).ToString();
        cell["Store"].Text = string.Join('\n', PointStores.GameData.StoreInfoMap.Where(store => store.Value.AccumulatePointID == kind.Key)
            .Select(static store => TellStore(store.Key, store.Value)));
    });

    /// <summary>Who takes them, and the dearest of what he has for them.</summary>
    static string TellStore(string keeper, PointStoreInfo store)
    {
        const int some = 3;
        string unit = PointStores.GameData.AccumulatePointInfoMap[store.AccumulatePointID].GetUnit();
        var goods = store.ExchangeGoodsList.OrderByDescending(static goods => goods.Point).Take(some)
            .Select(goods => Texts.FormatTextID("Points.For", Items.ItemInfoMap[goods.ItemInfoID].GetName(), goods.Point, unit));
        var who = Entities.GetEntityData(keeper);
        return Texts.FormatTextID("Points.Store", who is null ? "" : Entities.GetPlaceName(who.TargetID), who?.GetName(), string.Join('、', goods));
    }
}
