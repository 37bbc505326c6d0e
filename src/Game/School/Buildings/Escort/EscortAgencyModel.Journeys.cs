namespace Songfeng.Game.School;

/// <summary>On the road: who leads the goods, what happens to them half way, and what he comes home with.</summary>
public sealed partial class EscortAgencyModel
{
    public OrderInfo GetOrderInfo(int level) => GameData.OrderInfoTable[level - 1];

    public EscortCargo GetCargo(OrderData order) => GameData.CargoMap[order.CargoID];

    /// <summary>What it pays, as far as one knows. Whatever is missing is paid for once more.</summary>
    public int GetReward(OrderData order) =>
        (int)(Research.GetValue(IDs.EscortReward) * (order.Value + order.ChangedValue) + GameData.UnitDistanceCost * order.ObjectDistance)
        + Math.Min(0, order.ChangedValue);

    /// <summary>How long it takes until he is back, if he sets out now or has done so: who arrives at night waits for the morning.</summary>
    public static float GetDays(OrderData order)
    {
        float left = Math.Max(0, order.Distance - order.CurrentDistance) / GetSpeed(order);
        return GetDaysGone(order) + (left + TimeModel.GetRestOfNight(Time.TotalMinutes + (int)MathF.Ceiling(left))) / TimeModel.MinutesPerDay;
    }

    public static float GetDaysGone(OrderData order) => order.CurrentDistance / GetSpeed(order) / TimeModel.MinutesPerDay;

    /// <summary>Those who have set out go as fast as they did then.</summary>
    static float GetSpeed(OrderData order) => order.Speed > 0 ? order.Speed : Research.GetValue(IDs.EscortSpeed);

    /// <summary>Somebody sets out with it. False, with a word about why, if it can't be any more.</summary>
    public bool AddChrSchedule(int buildingID, int orderID, int chrID)
    {
        var agency = GetEscortAgencyData(buildingID);
        if (!agency.SelectableOrderMap.TryGetValue(orderID, out var order) || order.ManPower > agency.FreeManPower
            || People.GetChrByID(chrID) is not { Work.Dispatchable: true } leader)
        {
            RecordModel.Say(RecordType.System, "Escort.Gone");
            return false;
        }
        agency.SelectableOrderMap.Remove(orderID);
        agency.StartedOrderMap.Add(orderID, order);
        agency.FreeManPower -= order.ManPower;
        order.Speed = Research.GetValue(IDs.EscortSpeed);
        order.ChrID = chrID;
        Schedules.ScheduleChr(chrID, DispatchType.Escort, buildingID);
        BuildingModel.Say(buildingID, "Escort.Leaves", leader.Name, GetCargo(order).Name, PlaceOf(order));
        EventDispatcher.Broadcast(Events.EscortAgency.UpdateInfo, buildingID);
        return true;
    }

    /// <summary>He won't come home. His hands do, and bring the goods back to whoever owns them.</summary>
    public void Forget(Character leader)
    {
        foreach (var (buildingID, agency) in UserData.EscortAgencyDataMap)
            if (FindOrder(agency, leader.ID) is { Value: { } order, Key: var id })
            {
                agency.StartedOrderMap.Remove(id);
                agency.FreeManPower += order.ManPower;
                string news = Texts.FormatTextID("Escort.Leaderless", leader.Name, GetCargo(order).Name, order.ManPower);
                Buildings.AddRecord(buildingID, news);
                Records.AddRecord(RecordType.School, news);
                EventDispatcher.Broadcast(Events.EscortAgency.UpdateInfo, buildingID);
            }
    }

    public string GetDispatchName(int buildingID, int chrID) =>
        FindOrder(GetEscortAgencyData(buildingID), chrID).Value is { } order
            ? Texts.FormatTextID("Escort.OnTheWay", PlaceOf(order))
            : People.GetDispatchingNameByChrID(chrID);

    static string PlaceOf(OrderData order) => Map.GetMapInfo(order.LocationID)!.GetName();

    static KeyValuePair<int, OrderData> FindOrder(EscortAgencyData agency, int chrID) =>
        agency.StartedOrderMap.FirstOrDefault(order => order.Value.ChrID == chrID, new(-1, null!));

    float Travel(Character leader, float speed)
    {
        int buildingID = leader.Work!.ScheduleBuildingID;
        var order = FindOrder(GetEscortAgencyData(buildingID), leader.ID).Value;
        order.CurrentDistance += order.Speed;
        if (order.TriggeredDescID is null && order.CurrentDistance * 2 >= order.ObjectDistance)
            Happen(buildingID, leader, order);
        // Who would knock at the gate at night waits for the morning.
        if (order.Progress >= 1 && !Time.IsTimeToSleep)
            Schedules.UnScheduleChr(leader.ID);
        return order.Progress;
    }

    /// <summary>Nothing of what has been told lately happens again.</summary>
    void Happen(int buildingID, Character leader, OrderData order)
    {
        var told = UserData.ToldList;
        var story = Chance.GetRandomByWeight(GameData.EventTable.Where(each =>
            (each.CargoList.Count == 0 || each.CargoList.Contains(order.CargoID)) && !told.Contains(each.TriggeredDescID)),
            static each => each.Weight)!;
        told.Add(story.TriggeredDescID);
        if (told.Count > GameData.EventTable.Count / 2)
            told.RemoveAt(0);
        order.TriggeredDescID = story.TriggeredDescID;
        int Change(float of) => (int)(story.EffectRatio * of + story.EffectAmount);
        switch (story.EffectType)
        {
            case EscortEventEffectType.Distance:
                order.ChangedDistance = Change(order.ObjectDistance);
                break;
            case EscortEventEffectType.CargoValue:
                order.ChangedValue = Change(order.Value);
                break;
            case EscortEventEffectType.Prestige:
                order.ChangedPrestige = Change(0);
                break;
        }
        string news = Texts.GetText(story.TriggeredDescID);
        BuildingModel.Say(buildingID, "Escort.Writes", leader.Name, news);
        Ties.AddRecord(leader.ID, "Escort.Memory", PlaceOf(order), news);
        EventDispatcher.Broadcast(Events.EscortAgency.UpdateInfo, buildingID);
    }

    /// <summary>He is back with his hands. Who was called home before he had arrived brings nothing.</summary>
    void ComeHome(Character leader)
    {
        int buildingID = leader.Work!.ScheduleBuildingID;
        var agency = GetEscortAgencyData(buildingID);
        var (id, order) = FindOrder(agency, leader.ID);
        if (!agency.StartedOrderMap.Remove(id))
            return;
        agency.FreeManPower += order.ManPower;
        if (order.Progress >= 1)
            Settle(buildingID, agency, leader, order);
        EventDispatcher.Broadcast(Events.EscortAgency.UpdateInfo, buildingID);
    }

    /// <summary>He is paid, and tells how it was.</summary>
    void Settle(int buildingID, EscortAgencyData agency, Character leader, OrderData order)
    {
        var size = GetOrderInfo(order.Level);
        bool isWhole = order.ChangedValue >= 0;
        int money = GetReward(order), prestige = order.ChangedPrestige + (isWhole ? size.GainPrestige : -size.LostPrestige);
        Items.AddMoney(money, showMsg: false);
        OwnSchool.ChangePrestige(prestige, showMsg: false);
        agency.TotalMoney = Math.Max(0, agency.TotalMoney + money);
        string news = Texts.FormatTextID("Escort.Back", leader.Name, PlaceOf(order)), story = Texts.GetText(order.TriggeredDescID!),
            pay = Texts.FormatTextID(money < 0 ? "Escort.Lost" : "Escort.Earned", Math.Abs(money)),
            fame = prestige == 0 ? "" : Texts.FormatTextID(prestige < 0 ? "Escort.Disgrace" : "Escort.Fame", Math.Abs(prestige));
        Buildings.AddRecord(buildingID, news + pay + fame);
        Records.AddRecord(RecordType.School, news + story + pay + fame);
        if (GlobalUserSettingManager.Setting.ShowEscortAgencyPrompt)
            Tips.Welcome(new(leader, "donkey", news, isWhole ? [story, GetCargo(order).Delivered] : [story],
                money > 0 ? [new(Items.ItemInfoMap[Items.GameData.MoneyID], money)] : [], money < 0 ? pay + fame : fame));
    }
}
