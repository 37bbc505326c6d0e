using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Before somebody rides away: where to, with what to eat, and with how much money.</summary>
public sealed class PanelStablePrepare : PanelBase
{
    const int Step = 100;
    const float RideSeconds = .6f, RideWay = 900;

    readonly OrderedDictionary<int, int> FoodMap = [];
    ItemList AreaItemList = null!, FoodItemList = null!;
    Node Ride = null!;
    Vector2 start;
    int mCurChrID;
    bool isLeaving;

    static StableModel Stable => StableModel.Instance;

    protected override void Init(object?[] args)
    {
        AreaItemList.Init();
        FoodItemList.Init();
        start = ((RectNode)Ride).Position;
        Container["CancelBtn"]!.SetButtonOnClick(OnCancel);
        Container["ConfirmBtn"]!.SetButtonOnClick(OnConfirm);
        Container["HighGradeBtn"]!.SetButtonOnClick(() => Pack(best: true));
        Container["LowGradeBtn"]!.SetButtonOnClick(() => Pack(best: false));
        Container["WalletBtn"]!.SetButtonOnClick(ChooseMoney);
    }

    protected override void Show(object?[] args)
    {
        mCurChrID = (int)args[0]!;
        isLeaving = false;
        var member = CharacterModel.Instance.GetChrByID(mCurChrID)!;
        ((RectNode)Ride).Position = start;
        Container["Rider"]!.Image!.Sprite = CharacterImageItem.GetFigure(member, "wave");
        Container["ChrText"]!.Text!.Text = member.GetGroupOrName();
        FoodMap.Clear();
        ShowFood();
        ShowMoney();
        ShowAreas();
    }

    /// <summary>He rides off at once; the panel only looks after him.</summary>
    public override void OnConfirm()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        if (!Stable.ScheduleChr(mCurChrID, FoodMap))
            Close();
        else
            ((RectNode)Ride).Move(start with { X = start.X + RideWay }, RideSeconds).With(Ease.In).OnCompleted(Close);
    }

    void ShowAreas()
    {
        var texts = LocalizationManager.Instance;
        AreaItemList.Show(Stable.GetAreas(), (cell, id) =>
        {
            var area = Stable.GameData.AreaInfoMap[id];
            cell["Picture"]!.Image!.Sprite = area.GetPicture();
            cell["Name"]!.Text!.Text = MapModel.Instance.GetMapInfo(id)!.GetName();
            cell["Cost"]!.Text!.Text = texts.FormatTextID("Stable.Night", ItemModel.Instance.GetMoneyText(area.SleepCost));
            string known = string.Join('、', area.GetCommonAlliances());
            cell["alliance"]!.Text!.Text = known == "" ? "" : texts.FormatTextID("Stable.Known", known);
            cell.Toggle!.SetQuietly(id == Stable.PrepareArea);
            cell.SetToggleOnValueChanged(_ =>
            {
                Stable.PrepareArea = id;
                ShowAreas();
            });
        });
        Container["Goal"]!.Image!.Sprite = Stable.GameData.AreaInfoMap[Stable.PrepareArea].GetPicture();
        Container["AreaText"]!.Text!.Text = MapModel.Instance.GetMapInfo(Stable.PrepareArea)!.GetName();
    }

    void Pack(bool best)
    {
        Stable.ChooseFood(mCurChrID, best, FoodMap);
        ShowFood();
    }

    void ShowFood()
    {
        FoodItemList.Show(FoodMap.Select(static food => KeyValuePair.Create(ItemModel.Instance.GetItemDataByID(food.Key)!.Info!, food.Value)), ThingCell.ShowCarried);
        Container["FoodText"]!.Text!.Text = LocalizationManager.Instance.FormatTextID("Stable.Meals", FoodMap.Values.Sum(), Stable.GameData.FoodCapacity);
    }

    void ShowMoney() => Container["WalletBtn"]!["Text"]!.Text!.Text = ItemModel.Instance.GetMoneyText(Stable.PrepareWallet);

    void ChooseMoney()
    {
        if (StableModel.MostMoney == 0)
        {
            UIManager.Instance.ShowFloating(LocalizationManager.Instance.GetText("Stable.NoMoney"));
            return;
        }
        PanelEditAmount.SetArgs(Stable.PrepareWallet / Step, 0, StableModel.MostMoney / Step, Step, LocalizationManager.Instance.GetText("Stable.Purse"), amount =>
        {
            Stable.PrepareWallet = amount;
            ShowMoney();
        });
        UIManager.Instance.OpenUnique(PanelEnum.EditAmount);
    }
}
