namespace Songfeng.Game.Stories;

/// <summary>What needs the player's attention; what can wait longer stands farther down, for <see cref="TipData.Urgency"/> compares them.</summary>
public enum TipType
{
    Invasion,
    DeadlyPoison,
    FoodUseUp,
    FoodLack,
    KitchenUnDispatch,
    Recruit,
    NeedMedicine,
    FarmRipe,
    FarmLackSeed,
    FarmUnDispatch,
    EndsSoon,
    Announced,
    ChrStrike,
    ChrInjury,
    ChrLowHunger,
    ChrLowStamina,
    ChrLowLoyalty,
    UnAssignHouse,
    LackWeapon,
    LackTool,
    ChrIdle,
    MaxZhenqi,
    UnusedPotential,
    ConstructionUnDispatch,
    FarmStopGrowing,
    WineWorkshopUnDispatch,
    ResearchUnDispatch,
    ForestUnDispatch,
    MineUnDispatch,
    FarmBare,
    NoResearch,
    MuchStone,
    MuchWood,
    Homecoming,
    ForestClosed,
    MineClosed,
    ForestBare,
    FewFarms,
    ShopUnkept,
    ShopEmpty,
    IdleHands,
}

/// <summary>A notice, and whom it is about.</summary>
public sealed class TipData(TipType type)
{
    public TipType Type => type;

    /// <summary>2 can't wait, 0 is only worth knowing.</summary>
    public int Urgency => type <= TipType.ChrInjury && !CanWait ? 2 : type <= TipType.LackTool ? 1 : 0;

    /// <summary>Somebody dies, goes hungry or leaves if nobody does anything.</summary>
    public bool IsThreat => type is <= TipType.KitchenUnDispatch or TipType.ChrStrike && !CanWait;

    /// <summary>It hasn't come to that yet.</summary>
    public bool CanWait { get; internal set; }

    /// <summary>How many: people, or what is left.</summary>
    public int Amount { get; internal set; }

    public List<int> ChrIDList { get; } = [];

    /// <summary>Told instead of the usual words: what exactly it is about.</summary>
    public string? Words { get; internal set; }

    public string GetText() => Words ?? Texts.FormatTextID($"Tip.{type}", Amount);
}
