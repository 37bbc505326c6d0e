/*
 * Shows the hands and funds of one escort agency and the orders it can take, and sends out a
 * leader with the one that is chosen. Fill starts listening and calls ShowAgency, which redraws
 * everything, both lists of orders included, and runs again when the agency reports a change.
 * Between such changes a game update only rewrites the days and the progress in rows that already
 * exist. Both lists therefore have to keep the order of their maps.
 */
namespace Songfeng.Panels;

/// <summary>The escort agency: hands that are free, goods that wait for them, and on its other page how far the others are.</summary>
public sealed partial class PanelEscortAgency : PanelBuilding
{
    static readonly string[] poses = ["spear", "stand", "load", "sit", "staff", "talk"];

    ItemList Hands = null!, SelectableOrderList = null!;
    EscortAgencyData Agency => Agencies.GetEscortAgencyData(Building.ID);

    protected override void Init()
    {
        base.Init();
        // StartedOrderList is filled by ShowStarted, but it is made ready here with the others.
        foreach (var list in (ItemList[])[Hands, SelectableOrderList, StartedOrderList])
            list.Init();
        Container["PurchaseBtn"].SetButtonOnClick(() => UI.Open(Panel.EscortManpower, new(Building.ID, IsHiring: true)));
        Container["FireBtn"].SetButtonOnClick(() => UI.Open(Panel.EscortManpower, new(Building.ID, IsHiring: false)));
    }

    protected override void Fill()
    {
        // The base class has already shown its workers by now, so they are hidden here, at each
        // filling.
        Workers.Node.Active = false;
        Listen(Events.EscortAgency.UpdateInfo, buildingID =>
        {
            if (buildingID == Building.ID)
                ShowAgency();
        });
        // These two go through the rows by the count of the maps, and so rely on ShowAgency having
        // built a row for each order.
        Listen(Events.GameUpdate, ShowDays);
        Listen(Events.GameUpdate, ShowProgress);
        ShowAgency();
    }

    void ShowAgency()
    {
        // Whoever is on the road is missing here.
        Hands.Show(Agencies.GameData.HandLooks.Take(Agency.FreeManPower).Index(),
            static (cell, hand) => cell["Figure"].Sprite = $"figure_{poses[hand.Index % poses.Length]}_{hand.Item}");
        Container["FreeManPower"].Text = $"{Agency.FreeManPower}/{Agency.TotalManPower}";
        Container["MaintenanceCostText"].Text = Items.GetMoneyText(Agency.TotalManPower * Agencies.GameData.MaintenanceCost);
        Container["TotalMoney"].Text = Items.GetMoneyText(Agency.TotalMoney);
        // Handed over as a function, so that the reason can be asked for anew. A full agency is
        // named before lack of money, and the price of a single hand is enough to be let in.
        Container["PurchaseBtn"].AllowWhile(() => Agency.TotalManPower >= Agencies.GameData.MaxManPower ? Texts.GetText("Escort.Full")
            : Items.Money < Agencies.GameData.BaseManPowerPrice ? Texts.GetText("Escort.TooPoorToHire")
            : null);
        // Only free hands can be dismissed. With none free, the reason depends on whether the
        // others are on the road or there are none at all.
        Container["FireBtn"].Allow(Agency.FreeManPower > 0 ? null : Agency.TotalManPower > 0 ? "Escort.NobodyIn" : "Theatre.NoStaff");
        ShowOffered();
        ShowStarted();
    }

    void ShowOffered()
    {
        Container["NoOrders"].Active = Agency.SelectableOrderMap.Count == 0;
        SelectableOrderList.Show(Agency.SelectableOrderMap, (cell, offered) =>
        {
            var (id, order) = offered;
            var leaders = AskForLeader(id, order);
            // As many hands as the order needs are enough. Both answers hold for this drawing and
            // set the colours as well as the button.
            bool hasHands = order.ManPower <= Agency.FreeManPower, hasLeader = HasAnybody(leaders);
            ShowOrder(cell, order);
            cell["Town"].Text = Map.GetMapInfo(order.LocationID)!.GetName();
            cell["OrderDesc"].Text = Texts.FormatTextID("Escort.Goods", Agencies.GetCargo(order).Name, order.Value);
            int wanted = Agencies.GetOrderInfo(order.Level).RequiredRank;
            cell["RankDesc"].Text = Texts.FormatTextID("Escort.Leader", Skills.GetSkillRankName(wanted));
            cell["RankDesc"].ToolTip.Explain(Skills.TellRanks(wanted));
            cell["RankDesc"].Label.Color = hasLeader ? Label.Ink : Inks.Cinnabar;
            cell["ResultDesc"].Label.Color = hasHands ? Label.Ink : Inks.Cinnabar;
            // Only one reason is told, hands before leader: an order for 5 with 3 free speaks of
            // hands even if nobody is fit to lead.
            cell["DispatchBtn"].AllowSaying(!hasHands ? Texts.FormatTextID("Escort.TooFewHands", order.ManPower, Agency.FreeManPower)
                : !hasLeader ? Texts.FormatTextID("Escort.NobodyFit", Skills.GetSkillRankName(wanted)) : null);
            cell["DispatchBtn"].SetButtonOnClick(() => UI.Open(Panel.SelectCharacter, leaders));
        });
        ShowDays();
    }

    /// <summary>Who sets out later may arrive at night.</summary>
    void ShowDays()
    {
        // Row i belongs to order i of the map, as ShowOffered filled them in that order.
        for (int i = 0; i < Agency.SelectableOrderMap.Count; i++)
            if (Agency.SelectableOrderMap.GetAt(i).Value is var order)
                SelectableOrderList.Row(i)["ResultDesc"].Text =
                    Texts.FormatTextID("Escort.Hands", Texts.GetChineseAmount(order.ManPower), EscortAgencyModel.GetDays(order));
    }

    /// <summary>
    /// Used for offered and started orders alike, so the cells of both lists need a "Place" and a
    /// "Pay".
    /// </summary>
    static void ShowOrder(Part cell, OrderData order)
    {
        cell["Place"].Sprite = RegionLook.GetPlace(Map.GetMapInfo(order.LocationID)!);
        cell["Pay"].Text = Items.GetMoneyText(Agencies.GetReward(order));
    }

    /// <summary>
    /// A rank equal to the required one will do. Whoever is below it gets a text as refusal, and
    /// null means fit; HasAnybody counts on that. Only the first of those chosen is sent.
    /// </summary>
    SelectCharacterArgs AskForLeader(int orderID, OrderData order) => new()
    {
        Title = "Escort.Who", ForbidLeader = true, Callback = chosen => Agencies.AddChrSchedule(Building.ID, orderID, chosen[0]),
        Refusal = member => member.Rank < Agencies.GetOrderInfo(order.Level).RequiredRank ? Texts.GetText("Escort.TooWeak") : null,
    };

    static bool HasAnybody(SelectCharacterArgs asked) => asked.GetCandidates().Exists(static person => person.Refusal is null);
}
