namespace Songfeng.Game.Society;

/// <summary>Days in prison. The wall has a hole, but whoever leaves through it is missed.</summary>
partial class CrimeModel
{
    const int QuartersPerDay = 96, MostDays = 5, FinePerDay = 2000, ReminderInterval = 24, ShameOfEscape = 10, ForEscaping = 50;

    /// <summary>Where the party sits: the town that has locked it up; null for free people.</summary>
    public string? PrisonTown => IsInPrison ? UserData.LastLocationID : null;

    /// <summary>Also whoever has put up his tent there.</summary>
    bool IsInside => RegionKey.Split(GameData.PrisonRegion)?.MapID == Map.CurMapID;

    public void Imprison(CharacterEntity police)
    {
        int term = DaysInPrison * QuartersPerDay;
        UserData.RemainingPrisonTerm = Time.TotalQuarters + term;
        UserData.LastLocationID = Map.CurMapID;
        RecordModel.Say("Crime.Imprisoned", police.GetName());
        if (FineInPrison is > 0 and var fine)
        {
            Items.AddMoney(-fine, showMsg: true);
            RecordModel.Say("Crime.FineTaken", police.GetName());
        }
        var food = new List<MapEntityData>();
        Entities.CreateEntityData(GameData.PrisonFood, Party.Count, food);
        foreach (var bowl in food)
            Move(GameData.PrisonRegion, (mapID, regionID) => Map.MoveEntity(mapID, regionID, bowl));
        Move(GameData.PrisonRegion, static (mapID, regionID) => Map.MoveTo(mapID, regionID));
        Settle();
        TellTerm(term);
    }

    /// <summary>Whoever sits pays, too, as far as his purse goes: else stealing would cost a day and nothing more.</summary>
    int FineInPrison => Math.Min(Fine, Items.Money);

    /// <summary>What he can't pay he sits off: else the worst of them would be glad to be caught with an empty purse.</summary>
    int DaysInPrison => Math.Min(MostDays, 1 + (Fine - FineInPrison) / FinePerDay);

    /// <summary>What there is to eat for whoever sits in prison, from the floor if it still stands there; null for free people.</summary>
    public ItemInfo? TakePrisonMeal()
    {
        if (!IsInPrison || !IsInside)
            return null;
        foreach (var bowl in RegionKey.GetEntities(GameData.PrisonRegion).Where(thing => thing.InfoID == GameData.PrisonFood))
            Entities.AddToDestructionList(bowl.ID, isDead: false);
        return Items.ItemInfoMap.GetValueOrDefault(GameData.PrisonFood);
    }

    static void TellTerm(int quarters) =>
        RecordModel.Say(RecordType.Travel, "Crime.Left", TimeModel.GetDurationChineseDate(quarters * TimeModel.MinutesPerQuarter));

    static void Move(string region, Action<string, string> move)
    {
        if (RegionKey.Split(region) is var (mapID, regionID))
            move(mapID, regionID);
    }

    void CheckPrison()
    {
        // On the way there it isn't there yet.
        bool isInside = IsInside;
        if (!IsInPrison && !isInside || Map.IsOnItsWay)
            return;
        int left = UserData.RemainingPrisonTerm - Time.TotalQuarters;
        if (isInside && left > 0)
        {
            if (left % ReminderInterval == 0)
                TellTerm(left);
            return;
        }
        UserData.RemainingPrisonTerm = 0;
        if (isInside)
        {
            RecordModel.Say(RecordType.Travel, "Crime.Released");
            Move(GameData.PrisonDoors.Find(door => RegionKey.Split(door)?.MapID == UserData.LastLocationID) ?? GameData.PrisonDoors[0],
                static (mapID, regionID) => Map.MoveTo(mapID, regionID));
        }
        else
            Escape();
        foreach (var thing in RegionKey.GetEntities(GameData.PrisonRegion).Where(static entity => entity is not CharacterEntity))
            Entities.AddToDestructionList(thing.ID, isDead: false);
    }

    static void Escape()
    {
        RecordModel.Say(RecordType.Travel, "Crime.Escaped");
        foreach (int id in Party)
            if (People.GetChrByID(id) is { } fugitive)
            {
                fugitive.ChangeStatRawValue(CharacterPropertyType.Moral, -ShameOfEscape);
                fugitive.ChangeStatRawValue(CharacterPropertyType.Criminal, ForEscaping);
            }
    }
}
