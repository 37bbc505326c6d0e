/*
 * Draws the stable's own page and keeps both pages up to date. Init prepares the lists of both;
 * Fill sets the pictures, subscribes to the events and draws everything once. ShowStable ends with
 * ShowTravellers, so a change in the stable renews both pages, while news of one person goes to
 * ShowTraveller and the passing of time only to ShowProgress.
 */
namespace Songfeng.Panels;

/// <summary>The stable: its free horses, what they earn, and where the roads lead. On its other page are those who ride there.</summary>
public sealed partial class PanelStable : PanelBuilding
{
    /// <summary>So far apart they stand at most, and the last one leaves room for his tail.</summary>
    const float Apart = 226, Tail = 214;

    ItemList Horses = null!, Money = null!, StableItemList = null!;
    Node Yard = null!;
    /// <summary>
    /// Asked for anew at each use, so it is whatever Stables holds at that moment.
    /// </summary>
    static StableUserData Books => Stables.Books;

    protected override void Init()
    {
        base.Init();
        // The last three belong to the travellers' page but are made ready here, before anything
        // is shown in them.
        foreach (var list in (ItemList[])[Horses, Money, StableItemList, WorkerInfoList, FoodItemList, BackpackItemList])
            list.Init();
        Container["AddManPowerBtn"].SetButtonOnClick(BuyHorses);
        Container["ScheduleBtn"].SetButtonOnClick(ChooseRider);
        // Reads curChrID when clicked, so it calls back whoever is chosen then.
        Container["UnScheduleBtn"].SetButtonOnClick(() => Schedules.UnScheduleChr(curChrID));
    }

    protected override void Fill()
    {
        Container["Room"].Sprite = "room_stable-empty" + RegionLook.Outside;
        Container["Land"].Sprite = "scene_mountain" + RegionLook.InSeason;
        Container["GatePicture"].Sprite = RegionLook.GetGate(light: "");
        Workers.Node.Active = false;
        Listen(Events.Stable.UpdateStableInfo, ShowStable);
        Listen(Events.Stable.UpdateWorker, ShowTraveller);
        Listen(Events.Character.UpdateDispatch, ShowTraveller);
        Listen(Events.GameUpdate, ShowProgress);
        ShowStable();
    }

    /// <summary>
    /// Which page is open decides whether the yard is seen, so it is settled again at each turn.
    /// </summary>
    protected override void OnTurned(Node page) => ShowYard();

    /// <summary>On the page of those who are away one sees the road instead, if there is anybody.</summary>
    void ShowYard() => Yard.Active = !Container["TravelRoot"].Active || Stables.Trips.Count == 0;

    void ShowStable()
    {
        // Shares the width among the gaps, up to the widest. At a width of 1014 five horses get
        // (1014 - 214) / 4 = 200 each; at 1614 it would be 350, so 226 is used. The inner Max
        // keeps one horse or none from dividing by zero or less.
        float apart = Math.Min(Apart, (Horses.Rect.Width - Tail) / Math.Max(1, Stables.FreeHorses - 1));
        Horses.Show(Enumerable.Range(0, Stables.FreeHorses), (cell, index) =>
        {
            cell.Rect.Width = apart;
            // Of every three the second is white: index 1, 4, 7.
            cell["Horse"].Sprite = index % 3 == 1 ? "animal_horse-white" : "animal_horse";
        });
        Container["ManPowerText"].Text = $"{Stables.FreeHorses}/{Books.ManPower}";
        Container["StableAmountText"].Text = Stables.GetAreas().Count().ToString();
        // Given as a function and not as a finished text, because money and horses can change
        // while the page is open. A full stable is named before a lack of money; null allows it.
        Container["AddManPowerBtn"].AllowWhile(static () => Books.ManPower >= Stables.GameData.MaxManPower ? Texts.GetText("Stable.Full")
            : Items.Money < Stables.GameData.ManPowerPrice ? Texts.GetText("Stable.TooPoorToBuy")
            : null);
        Container["ScheduleBtn"].Allow(Stables.FreeHorses > 0 ? null : Books.ManPower > 0 ? "Stable.AllOut" : "Stable.NoHorses");
        // Profit is worked out here from the other two. An income of 300 and expenses of 450 make
        // -150, and a sum below zero today is written in red.
        Money.Show(((string, int, int)[])
        [
            ("Stable.Income", Books.IncomeToday, Books.IncomeYesterday), ("Stable.Expend", Books.ExpendToday, Books.ExpendYesterday),
            ("Stable.Profit", Books.IncomeToday - Books.ExpendToday, Books.IncomeYesterday - Books.ExpendYesterday),
        ], (cell, sum) =>
        {
            var (name, today, yesterday) = sum;
            cell["Name"].Text = Texts.GetText(name);
            cell["Today"].Text = Texts.FormatTextID("Money.Sum", today);
            cell["Today"].Label.Color = today < 0 ? Inks.Cinnabar : Label.Ink;
            cell["Yesterday"].Text = Texts.FormatTextID("Stable.Yesterday", yesterday);
        });
        // Collected once as a set, so each area below needs only a quick look.
        var open = Stables.GetAreas().ToHashSet();
        // Closed areas are listed too, but faded and with a hint how to open them; open ones get
        // an empty hint.
        StableItemList.Show(Stables.GameData.AreaInfoMap, (cell, area) =>
        {
            bool isOpen = open.Contains(area.Key);
            cell["Picture"].Sprite = RegionLook.Outdoors(area.Value.GetPicture());
            cell["Picture"].CanvasGroup.Alpha = isOpen ? 1 : .4f;
            cell["MapNameText"].Text = Map.GetMapInfo(area.Key)!.GetName();
            cell["Connected"].Text = Texts.GetText(isOpen ? "Stable.Open" : "Stable.NoRoad");
            cell["Connected"].Label.Color = isOpen ? Inks.Malachite : Inks.Soft;
            cell.ToolTip.Explain(isOpen ? "" : Texts.FormatTextID("Stable.HowToOpen", Map.GetMapInfo(area.Key)!.GetName()));
        });
        // The other page names the number of free horses too, so it has to follow.
        ShowTravellers();
    }

    static void BuyHorses()
    {
        // The smaller of the room left and what the money buys. With 7 of 10 horses and 500 at a
        // price of 200 that is min(3, 2) = 2. The button's conditions keep this at 1 or more.
        int price = Stables.GameData.ManPowerPrice, most = Math.Min(Stables.GameData.MaxManPower - Books.ManPower, Items.Money / price);
        UI.Open(Panel.EditAmount, new(1, 1, most, 1, Texts.GetText("Stable.BuyHorses"), static amount => Stables.AddManPower(amount),
            amount => Texts.FormatTextID("Stable.Price", amount * price, amount * Stables.GameData.ManPowerDailyCost, StableModel.MostHired)));
    }
}
