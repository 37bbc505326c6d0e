namespace Songfeng.Game.School;

/// <summary>What is in a house of the school in town, and what it brought.</summary>
public class TownHouseData
{
    /// <summary>Things for sale. They are in no list of the storehouse.</summary>
    public List<int> GoodsList = [];
    public int IncomeToday, IncomeYesterday;

    /// <summary>What was bought today, and how often.</summary>
    public OrderedDictionary<string, int> SoldToday = [];
}

/// <summary>A kind of house in town that passers-by spend money in.</summary>
public interface ITownHouse : IBuildingModel
{
    TownHouseData? GetHouse(int buildingID);

    string GetName(int buildingID);

    /// <summary>Whether such things lie on its shelf.</summary>
    bool Sells(int buildingID, ItemInfo thing);

    /// <summary>Whether any customer could buy it.</summary>
    bool IsWanted(int buildingID, ItemData item);

    void AddGoodsItem(int buildingID, ItemData item, int amount);

    void RemoveGoodsItem(int buildingID, ItemData item, int amount);

    /// <summary>A wave of customers comes by.</summary>
    void Consume(EstateInfo region, int buildingID);

    /// <summary>Those of the school that are closed because nobody keeps them, and those in which nothing lies on the shelf.</summary>
    static IEnumerable<int> Unkept => SchoolShops.FindUnkept().Concat(Theatres.FindUnkept());

    static IEnumerable<int> Empty => SchoolShops.FindEmpty().Concat(Theatres.FindEmpty());

    /// <summary>Who has a post there.</summary>
    static Character? GetHolder(int buildingID, DispatchType post)
    {
        foreach (var member in People.Members)
            if (member.Work is { } work && work.ScheduleBuildingID == buildingID && work.Schedule == post)
                return member;
        return null;
    }

    /// <summary>Gives somebody a post, or nobody. Whoever had it is free again, also if he is away just now.</summary>
    static void Appoint(int buildingID, DispatchType post, int? chrID)
    {
        if (GetHolder(buildingID, post) is { } former)
        {
            if (former.ID == chrID)
                return;
            Schedules.UnScheduleChr(former.ID);
        }
        if (chrID is { } next)
            Schedules.ScheduleChr(next, post, buildingID);
        foreach (var member in People.Members)
            if (member.Work is { } work && (member.ID == chrID || work.PostBuildingID == buildingID && work.Post == post))
                (work.Post, work.PostBuildingID) = (DispatchType.None, WorkData.Nowhere);
        EventDispatcher.Broadcast(Events.TownHouse.UpdateHouse, buildingID);
    }
}
