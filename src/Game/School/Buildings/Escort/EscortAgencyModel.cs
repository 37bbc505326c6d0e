namespace Songfeng.Game.School;

/// <summary>Other people's goods want to go elsewhere. Somebody of the school leads hired hands there, who are paid by the day.</summary>
public sealed partial class EscortAgencyModel : Model<EscortAgencyModel, EscortAgencyGameData, EscortAgencyUserData>, IBuildingModel
{
    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.EscortAgency, this);
        Schedules.AddHandler(new(DispatchType.Escort) { Work = Travel, End = ComeHome });
        EventDispatcher.AddListener(Events.Time.OnDayChanged, OnDayChanged);
    }

    public EscortAgencyData GetEscortAgencyData(int buildingID) => UserData.EscortAgencyDataMap[buildingID];

    public void AddBuilding(int buildingID)
    {
        var agency = UserData.EscortAgencyDataMap[buildingID] = new() { FreeManPower = GameData.BaseManPower };
        RefreshOrder(agency);
    }

    /// <summary>Each leads some of the hands.</summary>
    public int GetMaxWorkerCount(int buildingID) => GetEscortAgencyData(buildingID).TotalManPower;

    /// <summary>False, with a word about why, if the money isn't there.</summary>
    public bool PurchaseManPower(int buildingID, int amount)
    {
        var agency = GetEscortAgencyData(buildingID);
        int price = amount * GameData.BaseManPowerPrice;
        if (agency.TotalManPower + amount > GameData.MaxManPower)
            return false;
        if (Items.Money < price)
        {
            RecordModel.Say(RecordType.System, "Escort.TooPoorToHire");
            return false;
        }
        Items.AddMoney(-price, showMsg: true);
        agency.FreeManPower += amount;
        EventDispatcher.Broadcast(Events.EscortAgency.UpdateInfo, buildingID);
        return true;
    }

    public void FireManPower(int buildingID, int amount)
    {
        var agency = GetEscortAgencyData(buildingID);
        agency.FreeManPower = Math.Max(0, agency.FreeManPower - amount);
        EventDispatcher.Broadcast(Events.EscortAgency.UpdateInfo, buildingID);
    }

    /// <summary>What all hands together get each day, also those who have nothing to do.</summary>
    public int DailyWages => UserData.EscortAgencyDataMap.Values.Sum(static agency => agency.TotalManPower) * GameData.MaintenanceCost;

    /// <summary>Those who sit at home for their wages, where that is most of them: a few always wait for a larger cart.</summary>
    public int IdleHands => UserData.EscortAgencyDataMap.Values.Where(static agency => agency.FreeManPower * 2 > agency.TotalManPower)
        .Sum(static agency => agency.FreeManPower);

    /// <summary>Wages are due, also for those on the road, and now and then there are other goods.</summary>
    void OnDayChanged()
    {
        int unpaid = 0, wage = GameData.MaintenanceCost, purse = Items.Money;
        foreach (var (buildingID, agency) in UserData.EscortAgencyDataMap)
        {
            if (++agency.ElapsedDays >= GameData.RefreshOrderDays)
                RefreshOrder(agency);
            int hands = agency.TotalManPower, paid = wage == 0 ? hands : Math.Min(hands, Items.Money / wage);
            unpaid += hands - paid;
            Items.AddMoney(-paid * wage, showMsg: false);
            EventDispatcher.Broadcast(Events.EscortAgency.UpdateInfo, buildingID);
        }
        if (purse > Items.Money)
            RecordModel.Mention(RecordType.School, "Escort.Paid", Items.GetMoneyText(purse - Items.Money));
        if (unpaid == 0)
            return;
        OwnSchool.ChangePrestige(-unpaid * GameData.ArrearsLostPrestige, showMsg: false);
        RecordModel.Say(RecordType.School, "Escort.Unpaid", unpaid * GameData.ArrearsLostPrestige);
    }

    /// <summary>Each wants to go somewhere else.</summary>
    void RefreshOrder(EscortAgencyData agency)
    {
        agency.ElapsedDays = 0;
        agency.SelectableOrderMap.Clear();
        var chances = GameData.OrderLevelProbability[Math.Min((int)Research.GetValue(IDs.EscortLevel), GameData.OrderLevelProbability.Count - 1)];
        foreach (var (place, distance) in GameData.DistanceMap.OrderBy(static _ => GameRandom.Value).Take(GameData.RefreshOrderCount))
        {
            int level = 1 + Chance.GetRandomIdxByWeight(chances, chances.Sum());
            var size = GetOrderInfo(level);
            agency.SelectableOrderMap.Add(agency.NextOrderID++, new()
            {
                Level = level, ManPower = size.ManPower, Value = size.ValueInterval.GetValue(), LocationID = place, ObjectDistance = distance,
                CargoID = GameData.CargoMap.Where(cargo => cargo.Value.Level == level
                    && agency.SelectableOrderMap.Values.All(other => other.CargoID != cargo.Key)).ToList().GetRandomValue().Key,
            });
        }
    }
}
