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
        PointsList.Clear();
        foreach (var (id, kind) in MeritStores.GameData.AccumulatePointInfoMap)
        {
            var cell = PointsList.AddRow();
            cell["Name"].Text = kind.GetName();
            cell["Value"].Text = MeritStores.GetAccumulatePoint(id).ToString();
        }
        SetRootPositionAccordingToMousePosition(0);
    }
}
