namespace Songfeng.Game.School;

/// <summary>
/// Horses. Free ones are hired out at the ends of the coach roads, the others carry members there, who come back with
/// stories and with whatever they have found.
/// </summary>
public sealed partial class StableModel : ModelBase<StableModel>, IBuildingModel
{
    StableUserData mUserData = new();

    public StableGameData GameData { get; private set; } = new();

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.Stable, this);
        Timetable.AddHandler(new(DispatchType.StableTravel) { Work = Travel, End = Unpack });
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, HireOut);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, CloseBooks);
    }

    public override void LoadGameData() => Tables.LoadGame<StableGameData>(mName, table => GameData = table);

    public override void LoadUserData(SaveFiles saved)
    {
        mUserData = saved.Read<StableUserData>(mName) ?? new();
        foreach (var trip in mUserData.WorkDataMap.Values)
            if (!GameData.AreaInfoMap.ContainsKey(trip.AreaID))
                trip.AreaID = GameData.DefaultArea;
        if (mUserData.mPrepareArea is { } next && !GameData.AreaInfoMap.ContainsKey(next))
            mUserData.mPrepareArea = null;
    }

    public override void UnloadUserData() => mUserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(mName, mUserData);

    /// <summary>What the horses have earned and cost.</summary>
    public StableUserData Books => mUserData;

    public int FreeHorses => mUserData.ManPower - mUserData.WorkDataMap.Count;

    /// <summary>Each needs a horse.</summary>
    public int GetMaxWorkerCount(int buildingID) => mUserData.ManPower;

    /// <summary>False, with a word about why, if the money isn't there.</summary>
    public bool AddManPower(int amount)
    {
        int price = amount * GameData.ManPowerPrice;
        if (mUserData.ManPower + amount > GameData.MaxManPower)
            return false;
        if (Items.Money < price)
        {
            RecordModel.Say(RecordType.System, "Stable.TooPoorToBuy");
            return false;
        }
        Items.AddMoney(-price, true);
        mUserData.ManPower += amount;
        mUserData.ExpendToday += price;
        EventDispatcher.Broadcast(Events.Stable.UpdateStableInfo);
        return true;
    }

    /// <summary>The more people pass on the school's roads, the more horses are wanted.</summary>
    void HireOut()
    {
        if (++mUserData.UpdateCountdown < GameData.UpdateInterval)
            return;
        mUserData.UpdateCountdown = 0;
        int passing = Estates.GetOwned(CommonRegionType.Stable).Sum(static road => road.PedestrianVolume);
        int hired = Math.Min(GameRandom.Range(0, passing), FreeHorses);
        if (hired < 1)
            return;
        int income = hired * GameData.BorrowPrice;
        mUserData.IncomeToday += income;
        Items.AddMoney(income, false);
        EventDispatcher.Broadcast(Events.Stable.UpdateStableInfo);
    }

    /// <summary>Horses eat once a day. Those for whom there is no money left find something by themselves.</summary>
    void CloseBooks()
    {
        (mUserData.IncomeYesterday, mUserData.IncomeToday, mUserData.ExpendYesterday) = (mUserData.IncomeToday, 0, mUserData.ExpendToday);
        int feed = Math.Min(mUserData.ManPower, GameData.ManPowerDailyCost > 0 ? Items.Money / GameData.ManPowerDailyCost : 0) * GameData.ManPowerDailyCost;
        mUserData.ExpendToday = feed;
        if (mUserData.IncomeYesterday > 0)
            Note(Texts.FormatTextID("Stable.Rented", mUserData.IncomeYesterday / GameData.BorrowPrice, mUserData.IncomeYesterday));
        if (feed > 0)
        {
            Items.AddMoney(-feed, false);
            Note(Texts.FormatTextID("Stable.Fodder", feed));
        }
        foreach (var trip in mUserData.WorkDataMap.Values)
            trip.IsNightPaid = false;
        EventDispatcher.Broadcast(Events.Stable.UpdateStableInfo);
    }

    /// <summary>A line in the log of the stable.</summary>
    static void Note(string line)
    {
        if (Buildings.GetAvailableBuilding(BuildingType.Stable) is { } stable)
            Buildings.AddRecord(stable, line);
    }
}
