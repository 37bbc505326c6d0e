namespace Songfeng.Game.World;

/// <summary>How quickly people tire and hunger, what they earn, and what they buy. Times are in minutes.</summary>
public sealed class HabitGameData
{
    /// <summary>People live in ten groups, and one of them acts every so many minutes.</summary>
    public int TickTime = 1;

    /// <summary>What goes with each time somebody acts, and what comes back with each time he sleeps through.</summary>
    public int HungerCost, StaminaCost, RestStaminaRecover;

    /// <summary>Below these one is hungry, and so tired that one leaves off.</summary>
    public int HungerThreshold, RestStaminaThreshold;

    /// <summary>The pay for a minute of casual work.</summary>
    public float WorkMoney;

    /// <summary>So long somebody minds his own business after company or a pleasure.</summary>
    public int InteractionCDTime;

    /// <summary>Whom one likes no better than this one leaves: a lover, a spouse.</summary>
    public int SeparateImpressionThreshold, DivorceImpressionThreshold;

    /// <summary>How long practice and meditation last; how long somebody stays at home, away from it, and with a friend.</summary>
    public RandomValueInt TrainTime, ZazenTime, TravelInterval, BackFamilyInterval, VisitTime;

    /// <summary>How long one tip lasts.</summary>
    public RandomValueInt GiveTipTime;

    /// <summary>How long somebody waits before he brings the next present: to his friends, and to the school.</summary>
    public RandomValueInt GiftTime, GiftPlayerTime;

    /// <summary>What people give each other: for every three ranks better things, each time the cheapest first.</summary>
    [Names("ItemInfo")]
    public List<List<string>> GiftList = [];

    /// <summary>
    /// How long until the next thing happens to somebody, and what it may be: goods by the road, wounds and illnesses
    /// and how bad, a good deed, and what it takes from a grudge.
    /// </summary>
    public RandomValueInt EncounterCDTime, EncounterHurtInjuryProgress, EncounterIncreaseMoral, EncounterReduceHatred;

    [Names("ItemInfo")]
    public OrderedDictionary<string, ErrandItemWeightItem> EncounterGetItemMap = [];

    [Names("InjuryID")]
    public List<string> EncounterHurtInjuryList = [], EncounterIllList = [];

    /// <summary>What members bet, and what somebody gets who comes home, by his generation.</summary>
    public RandomValueInt BetMoney;
    public List<RandomValueInt> AIMoneyList = [];

    /// <summary>What people are in the mood for, by weight.</summary>
    public OrderedDictionary<AIInteractionType, int> EntityInteractionWeightMap = [], DiscipleInteractionWeightMap = [];

    /// <summary>The errand about somebody whom hatred doesn't let sleep, and the one about two who live apart.</summary>
    [Names("Errand")]
    public List<string> DissolveHatredQuestIDs = [];
    [Names("Errand")]
    public string KillErrandID = "";

    /// <summary>Of those who hate so much, so many sharpen their knives on a day.</summary>
    public float KillErrandRate;

    /// <summary>Whom people hire, and what he carries in his boot.</summary>
    [Names("MapEntityInfo")]
    public string KillerInfoID = "";
    [Names("ItemInfo")]
    public string KillerPaperID = "";

    /// <summary>What somebody buys when he needs such a thing.</summary>
    [Names("ItemInfo")]
    public List<string> PurchaseFoodList = [], PurchaseWineList = [], PurchaseWeaponList = [], PurchaseArmorList = [],
        PurchaseHealMedicineList = [], PurchaseBattleMedicineList = [], PurchaseRareMedicineList = [];

    /// <summary>What the high ones of a school find at home when they have nothing of the kind.</summary>
    [Names("ItemInfo")]
    public List<string> HighLevelWeaponList = [], HighLevelArmorList = [];
}
