namespace Songfeng.Panels;

/// <summary>The merits of the school, kind by kind, until the next click.</summary>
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
        SetRootPositionAccordingToMousePosition(0);
    }

    protected internal override void KeepUp() => PointsList.Show(MeritStores.GameData.AccumulatePointInfoMap, static (cell, kind) =>
    {
        cell["Name"].Text = kind.Value.GetName();
        cell["Value"].Text = MeritStores.GetAccumulatePoint(kind.Key).ToString();
    });
}
