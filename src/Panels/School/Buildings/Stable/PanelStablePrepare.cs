/*
 * Gathers goal, meals and purse for a group of riders and sends them off. Goal and purse are
 * written to Stables as soon as they are chosen, while the meals stay here in foodMap and takeBest
 * until SendOff. Choosing any of the three sets hasChosen, which the confirm button waits for.
 * OnConfirm sends the riders off first and only then plays the ride that ends in closing the
 * panel.
 */
using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Before people ride away: where to, and with what to eat and how much money each.</summary>
public sealed class PanelStablePrepare : PanelBase<List<int>>
{
    const int Step = 100;
    const float RideSeconds = .6f, RideWay = 900;

    /// <summary>
    /// Item IDs with the number of each, for a single rider. Stables.ChooseFood fills it, once for
    /// the preview and again for each rider on leaving.
    /// </summary>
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
        // Kept because the ride moves the picture away; Show puts it back here.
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
        // The first rider stands for the group in picture and name, so the list must not be empty.
        var first = People.GetChrByID(riders[0])!;
        Ride.Position = start;
        Container["Land"].Sprite = "scene_mountain" + RegionLook.InSeason;
        Container["Yard"].Sprite = RegionLook.Outdoors("front_stable");
        Container["Rider"].Sprite = PersonPictures.GetFigure(first, "wave");
        Container["ChrText"].Text = riders.Count == 1 ? first.GetGroupOrName() : Texts.FormatTextID("Stable.Riders", first.GetGroupOrName(), riders.Count);
        Container["With"]["HeadingText"].Text = Texts.GetText(riders.Count == 1 ? "Stable.With" : "Stable.WithEach");
        // Goes together with takeBest = null: without a choice of meals the map is empty, and so
        // they ride without food.
        foodMap.Clear();
        ShowFood();
        ShowMoney();
        ShowAreas();
    }

    /// <summary>They ride off at once; the panel only looks after them.</summary>
    public override void OnConfirm()
    {
        // The panel stays open while the picture rides off; a second press in that time would send
        // everybody again.
        if (isLeaving)
            return;
        isLeaving = true;
        // If nobody got away there is nothing to look after, and the panel closes without the
        // ride.
        if (!SendOff())
            Close();
        else
        {
            Container["ChrText"].Text = "";
            Ride.Move(start with { X = start.X + RideWay }, RideSeconds).With(Ease.In).OnCompleted(Close);
        }
    }

    /// <summary>Each with as much as stands here. False if there is no horse for any of them.</summary>
    bool SendOff()
    {
        // Both are fixed before the loop, so that all get the same. The sum in particular has to
        // be taken now, since ChooseFood works on the same map for each rider.
        int money = Stables.GetWallet(riders.Count), meals = foodMap.Values.Sum();
        bool hasAnyLeft = false;
        for (int i = 0; i < riders.Count; i++)
        {
            // The number passed on is of those still to be provided for, this one included: with
            // three riders 3, 2, 1. Without a choice the empty map is used as it is.
            if (takeBest is { } best)
                Stables.ChooseFood(riders[i], best, foodMap, riders.Count - i, meals);
            // The |= still calls ScheduleChr after an earlier success, so each rider gets his
            // turn; one who leaves is enough for true.
            hasAnyLeft |= Stables.ScheduleChr(riders[i], foodMap, money);
        }
        return hasAnyLeft;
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
                // Draws all areas again, which moves the mark and also renews the goal's picture
                // and name below.
                ShowAreas();
            });
        });
        // Shows the area held in Stables even before a click; that alone doesn't count as a
        // choice.
        Container["Goal"].Sprite = RegionLook.Outdoors(Stables.GameData.AreaInfoMap[Stables.PrepareArea].GetPicture());
        Container["AreaText"].Text = Map.GetMapInfo(Stables.PrepareArea)!.GetName();
    }

    void Pack(bool best)
    {
        takeBest = best;
        // Only the first rider's meals are picked here, as a sample of what each gets. The kind is
        // remembered in takeBest so that SendOff can pick for the others.
        Stables.ChooseFood(riders[0], best, foodMap, riders.Count);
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
        Container["WalletBtn"]["Text"].Text = Items.GetMoneyText(Stables.GetWallet(riders.Count));
        // With nothing to give the button is closed and says why.
        Container["WalletBtn"].Allow(StableModel.GetMostMoney(riders.Count) == 0 ? "Stable.NoMoney" : null);
    }

    void ChooseMoney()
    {
        string title = Texts.GetText(riders.Count == 1 ? "Stable.TakePurse" : "Stable.WithEach");
        // Present amount and limit are counted in steps of 100, and the rest is dropped: a purse
        // of 350 becomes 3, a limit of 1250 becomes 12.
        UI.Open(Panel.EditAmount, new(Stables.GetWallet(riders.Count) / Step, 0, StableModel.GetMostMoney(riders.Count) / Step, Step, title, amount =>
        {
            Stables.PrepareWallet = amount;
            hasChosen = true;
            ShowMoney();
        }));
    }
}
