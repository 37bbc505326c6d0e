namespace Songfeng.Panels;

/// <summary>A menu beside the button that asked: where somebody goes from now on.</summary>
public abstract class PanelSelectArea : PanelBase
{
    ItemList mItemList = null!;

    protected abstract IEnumerable<(string ID, string Name)> GetAreas();

    protected abstract void Send(int chrID, string areaID);

    protected override void Init(object?[] args)
    {
        mItemList.Init();
        Container["CloseBtn"]!.SetButtonOnClick(Close);
    }

    /// <param name="args">The button, and who is to go.</param>
    protected override void Show(object?[] args)
    {
        int[] people = [.. (List<int>)args[1]!];
        mItemList.Show(GetAreas(), (cell, area) =>
        {
            cell["Text"]!.Text!.Text = LocalizationManager.Instance.FormatTextID("Areas.GoTo", area.Name);
            cell.SetButtonOnClick(() =>
            {
                foreach (int id in people)
                    Send(id, area.ID);
                Close();
            });
        });
        var button = ((RectNode)args[0]!).CanvasBox;
        SetRootPositionAccordingToPosition(new(button.Right, button.Bottom), 1, 1);
    }
}

public sealed class PanelSelectForest : PanelSelectArea
{
    protected override IEnumerable<(string ID, string Name)> GetAreas() => ForestModel.Instance.GetAreas().Select(static id => (id, ForestModel.Instance.Areas[id].GetName()));

    protected override void Send(int chrID, string areaID) => ForestModel.Instance.SetChosenArea(chrID, areaID);
}

public sealed class PanelSelectStopeArea : PanelSelectArea
{
    protected override IEnumerable<(string ID, string Name)> GetAreas() => StopeModel.Instance.GetAreas().Keys.Select(static id => (id, StopeModel.Instance.GameData.AreaInfoMap[id].GetName()));

    protected override void Send(int chrID, string areaID)
    {
        StopeModel.Instance.SetChrScheduleArea(chrID, areaID);
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, chrID);
    }
}
