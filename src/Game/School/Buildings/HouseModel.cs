namespace Songfeng.Game.School;

public sealed class HouseUserData
{
    /// <summary>Who lives in which house; nobody's houses are missing.</summary>
    public Dictionary<int, int> HouseOwnerMap = [];
}

/// <summary>Who lives where.</summary>
public sealed class HouseModel : Model<HouseModel, HouseUserData>, IBuildingModel
{
    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.House, this);
        Schedules.AddHandler(new(DispatchType.Sleeping) { Work = Sleep });
        EventDispatcher.AddListener(Events.Character.AddPlayerChr, chrID =>
        {
            MoveIn(chrID);
            Feel(chrID);
        });
    }

    public override void AfterLoadUserData()
    {
        foreach (var (building, owner) in UserData.HouseOwnerMap)
            if (Buildings.GetBuildingDataByID(building) is null || OwnSchool.GetWorkData(owner) is null)
                UserData.HouseOwnerMap.Remove(building);
        if (IsNew)
            foreach (int id in GetHomelessChrList())
            {
                MoveIn(id);
                Feel(id);
            }
    }

    public void AddBuilding(int buildingID) => GiveAway(buildingID);

    public void OnDiscipleQuitSchool(int chrID)
    {
        if (GetHouseByChrID(chrID) is { } house)
        {
            SetHouseOwner(house, null);
            GiveAway(house);
        }
        Feel(chrID);
    }

    /// <summary>Whoever has waited for a bed longest gets it.</summary>
    void GiveAway(int house)
    {
        if (GetHomelessChrList() is [var first, ..])
            SetHouseOwner(house, first);
    }

    public int? GetOwner(int buildingID) => UserData.HouseOwnerMap.TryGetValue(buildingID, out int owner) ? owner : null;

    public int? GetHouseByChrID(int chrID)
    {
        foreach (var (building, owner) in UserData.HouseOwnerMap)
            if (owner == chrID)
                return building;
        return null;
    }

    /// <summary>Who moves in leaves his old house. Null: nobody lives here.</summary>
    public void SetHouseOwner(int buildingID, int? chrID)
    {
        int? before = GetOwner(buildingID);
        if (chrID is { } owner)
        {
            if (GetHouseByChrID(owner) is { } old)
                SetHouseOwner(old, null);
            UserData.HouseOwnerMap[buildingID] = owner;
        }
        else
            UserData.HouseOwnerMap.Remove(buildingID);
        foreach (int? changed in (ReadOnlySpan<int?>)[before, chrID])
            if (changed is { } who)
                Feel(who);
        EventDispatcher.Broadcast(Events.House.UpdateHouseInfo, buildingID);
    }

    /// <summary>A house where nobody lives.</summary>
    int? GetEmptyHouse()
    {
        foreach (var house in Buildings.GetFinished(BuildingType.House))
            if (!UserData.HouseOwnerMap.ContainsKey(house.ID))
                return house.ID;
        return null;
    }

    public List<int> GetHomelessChrList() => [.. People.GetPlayerChrIDList().Where(id => GetHouseByChrID(id) is null)];

    /// <summary>By the key of a text; null if he can go to bed there.</summary>
    public string? WhyNotSleep(Character member, int buildingID) => GetOwner(buildingID) != member.ID ? "House.NotYourBed"
        : member.IsRested ? "House.NotTired"
        : null;

    /// <summary>He is sent to bed at any time of the day.</summary>
    public void GoToBed(Character member, int buildingID)
    {
        if (WhyNotSleep(member, buildingID) is not null)
            return;
        Schedules.UnScheduleChr(member.ID);
        RecordModel.Say("House.FallsAsleep");
        People.DispatchChr(member.ID, DispatchType.Sleeping, buildingID);
    }

    /// <summary>The bar tells how rested he is. Whoever sleeps until the morning isn't done with it before.</summary>
    static float Sleep(Character member, float speed)
    {
        const float wideAwake = .99f;
        return MathF.Min(wideAwake, (float)member.GetCurrentValue(CharacterPropertyType.Stamina) / member.GetMaxValue(CharacterPropertyType.Stamina));
    }

    /// <summary>How well he rests where he lies.</summary>
    public float GetStaminaRecoverSpeed(Character member)
    {
        const float withoutBed = .7f;
        return GetHouseByChrID(member.ID) is { } house && house == member.Work?.DispatchBuildingID && Buildings.GetBuildingDataByID(house) is { } building
            ? 1 + building.GetProperty(BuildingProperty.Comfort) * .01f : withoutBed;
    }

    /// <summary>Nobody likes to sleep on the floor. Who has left sleeps where he likes.</summary>
    void Feel(int chrID)
    {
        if (People.GetChrByID(chrID) is { } member)
            member.SetStaticModifier(IDs.NoRoom, member.IsJoinedSchool && GetHouseByChrID(chrID) is null);
    }

    void MoveIn(int chrID)
    {
        if (GetEmptyHouse() is { } house)
            SetHouseOwner(house, chrID);
    }
}
