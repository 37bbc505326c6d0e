using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Before people ride away: where to, and with what to eat and how much money each.</summary>
public sealed class PanelStablePrepare : PanelBase<List<int>>
{
    const int Step = 100;
    const float RideSeconds = .6f, RideWay = 900;

    readonly OrderedDictionary<int, int> foodMap = [];
    ItemList AreaItemList = null!, FoodItemList = null!;
    RectNode Ride = null!;
    Vector2 start;
    List<int> riders = [];
    bool isLeaving, hasChosen;

    /// <summary>They take the best meals along, or the plainest; null: none.</summary>
    bool? takeBest;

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

    protected override void Show(List<int> travellers)
    {
        riders = travellers;
        takeBest = null;
        isLeaving = hasChosen = false;
        var first = People.GetChrByID(riders[0])!;
        Ride.Position = start;
        Container["Land"].Sprite = "scene_mountain" + RegionLook.InSeason;
        Container["Yard"].Sprite = RegionLook.Outdoors("front_stable");
        Container["Rider"].Sprite = PersonPictures.GetFigure(first, "wave");
        Container["ChrText"].Text = riders.Count == 1 ? first.GetGroupOrName() : Texts.FormatTextID("Stable.Riders", first.GetGroupOrName(), riders.Count);
        foodMap.Clear();
        ShowFood();
        ShowMoney();
        ShowAreas();
    }

    /// <summary>They ride off at once; the panel only looks after them.</summary>
    public override void OnConfirm()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        if (!riders.ConvertAll(Leave).Contains(true))
            Close();
        else
        {
            Container["ChrText"].Text = "";
            Ride.Move(start with { X = start.X + RideWay }, RideSeconds).With(Ease.In).OnCompleted(Close);
        }
    }

    /// <summary>What the others have left of the meals. False if there is no horse for him any more.</summary>
    bool Leave(int rider)
    {
        if (takeBest is { } best)
            Stables.ChooseFood(rider, best, foodMap);
        return Stables.ScheduleChr(rider, foodMap);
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
        takeBest = best;
        Stables.ChooseFood(riders[0], best, foodMap);
        hasChosen = true;
        ShowFood();
    }

    void ShowFood()
    {
        FoodItemList.Show(foodMap.Select(static food => KeyValuePair.Create(Items.GetItemDataByID(food.Key)!.Info!, food.Value)), ThingCell.ShowCarried);
        Container["NoFood"].Active = foodMap.Count == 0;
        Container["FoodText"].Text = Texts.FormatTextID("Stable.Meals", foodMap.Values.Sum(), Stables.GameData.FoodCapacity);
    }

    void ShowMoney()
    {
        Container["WalletBtn"]["Text"].Text = Items.GetMoneyText(Stables.PrepareWallet);
        Container["WalletBtn"].Allow(StableModel.MostMoney == 0 ? "Stable.NoMoney" : null);
    }

    void ChooseMoney()
    {
        UI.Open(Panel.EditAmount, new(Stables.PrepareWallet / Step, 0, StableModel.MostMoney / Step, Step, Texts.GetText("Stable.HowMuch"), amount =>
        {
            Stables.PrepareWallet = amount;
            hasChosen = true;
            ShowMoney();
        }));
    }
}
