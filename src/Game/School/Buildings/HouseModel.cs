namespace Songfeng.Game.School;

public sealed class HouseUserData
{
    /// <summary>Who lives in which house; nobody's houses are missing.</summary>
    public Dictionary<int, int> HouseOwnerMap = [];
}

/// <summary>Who lives where. A couple shares the house of one of the two.</summary>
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
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
        {
            if (Time.GameDateTime is { Hours: TimeModel.Evening, Quarters: 0 })
                PrepareForNight();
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

    /// <summary>Whoever shared the house with him stays in it.</summary>
    public void OnDiscipleQuitSchool(int chrID)
    {
        if (FindOwn(chrID) is { } house)
        {
            SetHouseOwner(house, null);
            if (Ties.GetSpouse(chrID) is { } left && OwnSchool.GetWorkData(left) is not null && FindOwn(left) is null)
                SetHouseOwner(house, left);
            else
                GiveAway(house);
        }
        Feel(chrID);
    }

    /// <summary>Newlyweds move together, one couple an evening.</summary>
    void PrepareForNight()
    {
        foreach (var member in People.Members)
            if (member.IsInSchool && FindOwn(member.ID) is not null && Ties.GetSpouse(member.ID) is { } id && FindOwn(id) is not null
                && People.GetChrByID(id) is { IsInSchool: true } spouse)
            {
                MoveTogether(member, spouse);
                break;
            }
        foreach (var member in People.Members)
            Feel(member.ID);
    }

    /// <summary>Into the more comfortable of their two houses; if there is none, the second gives up his.</summary>
    void MoveTogether(Character first, Character second)
    {
        var (host, guest) = ComfortOf(FindOwn(second.ID)) > ComfortOf(FindOwn(first.ID)) ? (second, first) : (first, second);
        int left = FindOwn(guest.ID)!.Value;
        SetHouseOwner(left, null);
        RecordModel.Say(RecordType.School, "House.Together", guest.Name, host.Name);
        GiveAway(left);
    }

    /// <summary>They have parted: whoever had come to the other takes a house that is free.</summary>
    public void MoveApart(params ReadOnlySpan<int> couple)
    {
        foreach (int id in couple)
            if (OwnSchool.GetWorkData(id) is not null)
            {
                MoveIn(id);
                Feel(id);
            }
    }

    static int ComfortOf(int? house) => house is { } id ? Buildings.GetBuildingDataByID(id)?.GetProperty(BuildingProperty.Comfort) ?? 0 : 0;

    /// <summary>Whoever has waited for a bed longest gets it.</summary>
    void GiveAway(int house)
    {
        if (GetHomelessChrList() is [var first, ..])
            SetHouseOwner(house, first);
    }

    public int? GetOwner(int buildingID) => UserData.HouseOwnerMap.TryGetValue(buildingID, out int owner) ? owner : null;

    /// <summary>His own, or that of his spouse.</summary>
    public int? GetHouseByChrID(int chrID) => FindOwn(chrID) ?? (Ties.GetSpouse(chrID) is { } spouse ? FindOwn(spouse) : null);

    int? FindOwn(int chrID)
    {
        foreach (var (building, owner) in UserData.HouseOwnerMap)
            if (owner == chrID)
                return building;
        return null;
    }

    /// <summary>Who sleeps there: nobody, one, or a couple.</summary>
    public IEnumerable<Character> GetPeople(int buildingID)
    {
        if (GetOwner(buildingID) is not { } id || People.GetChrByID(id) is not { } owner)
            yield break;
        yield return owner;
        if (Ties.GetSpouse(id) is { } mate && People.GetChrByID(mate) is { IsJoinedSchool: true } spouse && FindOwn(mate) is null)
            yield return spouse;
    }

    /// <summary>So many houses the members need.</summary>
    public int CountHouseholds() => People.GetPlayerChrIDList().Count(id => FindOwn(id) is not null || GetHouseByChrID(id) is null);

    /// <summary>Who moves in leaves his old house. Null: nobody lives here.</summary>
    public void SetHouseOwner(int buildingID, int? chrID)
    {
        int? before = GetOwner(buildingID);
        if (chrID is { } owner)
        {
            if (FindOwn(owner) is { } old)
                SetHouseOwner(old, null);
            UserData.HouseOwnerMap[buildingID] = owner;
        }
        else
            UserData.HouseOwnerMap.Remove(buildingID);
        foreach (int? changed in (ReadOnlySpan<int?>)[before, chrID])
            if (changed is { } who)
            {
                Feel(who);
                if (Ties.GetSpouse(who) is { } spouse)
                    Feel(spouse);
            }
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
    public string? WhyNotSleep(Character member, int buildingID) => GetHouseByChrID(member.ID) != buildingID ? "House.NotYourBed"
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
        if (GetHouseByChrID(chrID) is null && GetEmptyHouse() is { } house)
            SetHouseOwner(house, chrID);
    }
}
