using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

/// <summary>What something on the road changes.</summary>
public enum EscortEventEffectType
{
    None, Distance, CargoValue, Prestige,
}

/// <summary>Something that happens on the road, and what comes of it: a share of what it changes, and so much more.</summary>
public sealed class EscortEvent
{
    [Names("Text")]
    public string TriggeredDescID = "";

    /// <summary>The goods to which it happens; to all if none are named.</summary>
    [Names("EscortCargo")]
    public List<string> CargoList = [];
    public int Weight;
    public EscortEventEffectType EffectType;
    public float EffectRatio, EffectAmount;
}

/// <summary>Goods of an order of this size, and what is told of those who get them.</summary>
public sealed record EscortCargo(int Level, string Name, string Delivered);

/// <summary>A size of orders: what they are worth, what they need, and what people think afterwards.</summary>
public sealed class OrderInfo
{
    public RandomValueInt ValueInterval;
    public int ManPower, RequiredRank, GainPrestige, LostPrestige;
}

public sealed class EscortAgencyGameData
{
    /// <summary>Hired hands: who comes with a new agency, how many there can be, what one costs, and what he wants each day.</summary>
    public int BaseManPower, MaxManPower, BaseManPowerPrice, MaintenanceCost;

    /// <summary>What each who isn't paid tells in the teahouse.</summary>
    public int ArrearsLostPrestige;

    /// <summary>What they look like, as the pictures of people take it.</summary>
    public List<string> HandLooks = [];

    /// <summary>How many orders there are, and how many days they wait.</summary>
    public int RefreshOrderCount, RefreshOrderDays;

    /// <summary>Minutes to each place at the usual speed, and what one of them is paid.</summary>
    [Names("Map")]
    public OrderedDictionary<string, int> DistanceMap = [];
    public float UnitDistanceCost;

    public OrderedDictionary<string, EscortCargo> CargoMap = [];

    /// <summary>The smallest first.</summary>
    public List<OrderInfo> OrderInfoTable = [];

    /// <summary>How likely each size is, by what the school knows of escorts.</summary>
    public List<List<float>> OrderLevelProbability = [];
    public List<EscortEvent> EventTable = [];
}

/// <summary>Goods that want to go somewhere, or are on their way.</summary>
public sealed class OrderData
{
    public int Level, ManPower, Value, ObjectDistance;
    public string LocationID = "", CargoID = "";

    /// <summary>Who leads it, and how far he goes in a minute.</summary>
    public int ChrID;
    public float Speed, CurrentDistance;

    /// <summary>What has happened on the road, and what it has changed.</summary>
    public string? TriggeredDescID;
    public int ChangedDistance, ChangedValue, ChangedPrestige;

    [JsonIgnore]
    public int Distance => ObjectDistance + ChangedDistance;

    /// <summary>0 to 1.</summary>
    [JsonIgnore]
    public float Progress => Math.Min(1, CurrentDistance / Distance);
}

/// <summary>An agency: its hands at home, what is on offer, and what is on the road.</summary>
public sealed class EscortAgencyData
{
    public int FreeManPower, TotalMoney, ElapsedDays, NextOrderID;
    public OrderedDictionary<int, OrderData> SelectableOrderMap = [], StartedOrderMap = [];

    [JsonIgnore]
    public int TotalManPower => FreeManPower + StartedOrderMap.Values.Sum(static order => order.ManPower);
}

public sealed class EscortAgencyUserData
{
    /// <summary>By the building.</summary>
    public OrderedDictionary<int, EscortAgencyData> EscortAgencyDataMap = [];

    /// <summary>What has happened lately, the latest last.</summary>
    public List<string> ToldList = [];
}
