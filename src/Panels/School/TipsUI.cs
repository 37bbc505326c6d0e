namespace Songfeng.Panels;

/// <summary>The page of notices on the main screen.</summary>
public sealed class TipsUI : Component, IPanelPart
{
    ItemList mTipItemList = null!;
    Label NoneText = null!;

    protected override void OnEnable()
    {
        EventDispatcher.AddListener(Events.Tips.UpdateTips, ShowTipList);
        ShowTipList();
    }

    protected override void OnDisable() => EventDispatcher.RemoveListener(Events.Tips.UpdateTips, ShowTipList);

    void ShowTipList()
    {
        if (mTipItemList is null)
            return;
        mTipItemList.Init();
        mTipItemList.Show(TipsModel.Instance.Live, (cell, tip) =>
        {
            cell["Content"]!.Text!.Text = tip.GetText();
            cell["Icon"]!.Image!.Sprite = $"icon_tip_{(tip.Type <= TipType.ChrInjury ? 2 : tip.Type <= TipType.LackTool ? 1 : 0)}";
            cell.ToolTip.Init(PanelEnum.ToolTip, string.Join('、', tip.ChrIDList.Select(id => CharacterModel.Instance.GetChrByID(id)?.Name)));
            cell.SetButtonOnClick(tip.Type == TipType.Recruit ? GoToHall
                : tip.ChrIDList.Count == 0 ? null : () => UIManager.Instance.OpenUnique(PanelEnum.CharacterDetailWithList, tip.ChrIDList, tip.ChrIDList[0]));
        });
        NoneText.Node.Active = mTipItemList.Count == 0;
    }

    static void GoToHall()
    {
        if (BuildingModel.Instance.GetFinished(BuildingType.MainHall) is not [var hall, ..])
            return;
        hall.SelectedPage = PanelMainHall.EnrolmentPage;
        BuildingModel.Instance.OpenBuildingUI(hall.ID);
    }
}
