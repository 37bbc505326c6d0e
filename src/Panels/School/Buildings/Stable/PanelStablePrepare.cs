using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Before somebody rides away: where to, with what to eat, and with how much money.</summary>
public sealed class PanelStablePrepare : PanelBase<int>
{
    const int Step = 100;
    const float RideSeconds = .6f, RideWay = 900;

    readonly OrderedDictionary<int, int> foodMap = [];
    ItemList AreaItemList = null!, FoodItemList = null!;
    RectNode Ride = null!;
    Vector2 start;
    int curChrID;
    bool isLeaving, hasChosen;

    protected override void Init()
    {
        AreaItemList.Init();
        FoodItemList.Init();
        start = Ride.Position;
        Container["CancelBtn"].SetButtonOnClick(OnCancel);
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirm);
        Container["ConfirmBtn"].WaitForChoice(() => hasChosen);
        Container["HighGradeBtn"].SetButtonOnClick(() => Pack(best: true));
        Container["LowGradeBtn"].SetButtonOnClick(() => Pack(best: false));
        Container["WalletBtn"].SetButtonOnClick(ChooseMoney);
    }

    protected override void Show(int traveller)
    {
        curChrID = traveller;
        isLeaving = hasChosen = false;
        var member = People.GetChrByID(curChrID)!;
        Ride.Position = start;
        Container["Land"].Sprite = "scene_mountain" + RegionLook.InSeason;
        Container["Yard"].Sprite = RegionLook.Outdoors("front_stable");
        Container["Rider"].Sprite = PersonPictures.GetFigure(member, "wave");
        Container["ChrText"].Text = member.GetGroupOrName();
        foodMap.Clear();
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
        if (!Stables.ScheduleChr(curChrID, foodMap))
            Close();
        else
        {
            Container["ChrText"].Text = "";
            Ride.Move(start with { X = start.X + RideWay }, RideSeconds).With(Ease.In).OnCompleted(Close);
        }
    }

    void ShowAreas()
    {
        AreaItemList.Show(Stables.GetAreas(), (cell, id) =>
        {
            var area = Stables.GameData.AreaInfoMap[id];
            cell["Picture"].Sprite = RegionLook.Outdoors(area.GetPicture());
            cell["Name"].Text = Map.GetMapInfo(id)!.GetName();
            cell["Cost"].Text = Texts.FormatTextID("Stable.Night", Items.GetMoneyText(area.SleepCost));
            string known = string.Join('、', area.GetCommonAlliances());
            cell["alliance"].Text = known == "" ? "" : Texts.FormatTextID("Stable.Known", known);
            cell.Toggle.SetQuietly(id == Stables.PrepareArea);
            cell.SetToggleOnValueChanged(_ =>
            {
                Stables.PrepareArea = id;
                hasChosen = true;
                ShowAreas();
            });
        });
        Container["Goal"].Sprite = RegionLook.Outdoors(Stables.GameData.AreaInfoMap[Stables.PrepareArea].GetPicture());
        Container["AreaText"].Text = Map.GetMapInfo(Stables.PrepareArea)!.GetName();
    }

    void Pack(bool best)
    {
        Stables.ChooseFood(curChrID, best, foodMap);
        hasChosen = true;
        ShowFood();
    }

    void ShowFood()
    {
        FoodItemList.Show(foodMap.Select(static food => KeyValuePair.Create(Items.GetItemDataByID(food.Key)!.Info!, food.Value)), ThingCell.ShowCarried);
        Container["FoodText"].Text = Texts.FormatTextID("Stable.Meals", foodMap.Values.Sum(), Stables.GameData.FoodCapacity);
    }

    void ShowMoney()
    {
        Container["WalletBtn"]["Text"].Text = Items.GetMoneyText(Stables.PrepareWallet);
        Container["WalletBtn"].Allow(StableModel.MostMoney == 0 ? "Stable.NoMoney" : null);
    }

    void ChooseMoney()
    {
        UI.Open(Panel.EditAmount, new(Stables.PrepareWallet / Step, 0, StableModel.MostMoney / Step, Step, Texts.GetText("Stable.Purse"), amount =>
        {
            Stables.PrepareWallet = amount;
            hasChosen = true;
            ShowMoney();
        }));
    }
}
