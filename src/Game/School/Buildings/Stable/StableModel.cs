namespace Songfeng.Game.School;

/// <summary>
/// Horses. Free ones are hired out at the ends of the coach roads, the others carry members there, who come back with
/// stories and with whatever they have found.
/// </summary>
public sealed partial class StableModel : Model<StableModel, StableGameData, StableUserData>, IBuildingModel
{
    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.Stable, this);
        Schedules.AddHandler(new(DispatchType.StableTravel) { Work = Travel, End = Unpack });
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, HireOut);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, CloseBooks);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (var trip in UserData.WorkDataMap.Values)
            if (!GameData.AreaInfoMap.ContainsKey(trip.AreaID))
                trip.AreaID = GameData.DefaultArea;
        if (UserData.PrepareArea is { } next && !GameData.AreaInfoMap.ContainsKey(next))
            UserData.PrepareArea = null;
    }

    /// <summary>What the horses have earned and cost.</summary>
    public StableUserData Books => UserData;

    public int FreeHorses => UserData.ManPower - UserData.WorkDataMap.Count;

    /// <summary>Each needs a horse.</summary>
    public int GetMaxWorkerCount(int buildingID) => UserData.ManPower;

    /// <summary>False, with a word about why, if the money isn't there.</summary>
    public bool AddManPower(int amount)
    {
        int price = amount * GameData.ManPowerPrice;
        if (UserData.ManPower + amount > GameData.MaxManPower)
            return false;
        if (Items.Money < price)
        {
            RecordModel.Say(RecordType.System, "Stable.TooPoorToBuy");
            return false;
        }
        Items.AddMoney(-price, showMsg: true);
        UserData.ManPower += amount;
        UserData.ExpendToday += price;
        EventDispatcher.Broadcast(Events.Stable.UpdateStableInfo);
        return true;
    }

    /// <summary>As many as are wanted at once when most people pass on the school's roads.</summary>
    public static int MostHired => Math.Max(0, Estates.GetOwned(EstateType.Stable).Sum(static road => road.PedestrianVolume) - 1);

    /// <summary>The more people pass on the school's roads, the more horses are wanted.</summary>
    void HireOut()
    {
        if (++UserData.UpdateCountdown < GameData.UpdateInterval)
            return;
        UserData.UpdateCountdown = 0;
        int hired = Math.Min(GameRandom.Range(0, MostHired + 1), FreeHorses);
        if (hired < 1)
            return;
        int income = hired * GameData.BorrowPrice;
        UserData.IncomeToday += income;
        Items.AddMoney(income, showMsg: false);
        EventDispatcher.Broadcast(Events.Stable.UpdateStableInfo);
    }

    /// <summary>Horses eat once a day. Those for whom there is no money left find something by themselves.</summary>
    void CloseBooks()
    {
        UserData.IncomeYesterday = UserData.IncomeToday;
        UserData.IncomeToday = 0;
        UserData.ExpendYesterday = UserData.ExpendToday;
        int feed = Math.Min(UserData.ManPower, GameData.ManPowerDailyCost > 0 ? Items.Money / GameData.ManPowerDailyCost : 0) * GameData.ManPowerDailyCost;
        UserData.ExpendToday = feed;
        if (UserData.IncomeYesterday > 0)
            Note(Texts.FormatTextID("Stable.Rented", UserData.IncomeYesterday / GameData.BorrowPrice, UserData.IncomeYesterday));
        if (feed > 0)
        {
            Items.AddMoney(-feed, showMsg: false);
            Note(Texts.FormatTextID("Stable.Fodder", feed));
        }
        foreach (var trip in UserData.WorkDataMap.Values)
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
