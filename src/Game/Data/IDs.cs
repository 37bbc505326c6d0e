namespace Songfeng.Game.Data;

/// <summary>
/// All that code names in the tables, each by its kind. The content builder checks that everything is there, and lets no
/// author call it otherwise. What code needs besides gets a line here.
/// </summary>
public static class IDs
{
    /// <summary>What a member wrote down himself; the skill stands in the thing, not in its kind.</summary>
    [Names("ItemInfo")]
    public const string WrittenRecord = "book-record", WrittenSummary = "book-summary";

    /// <summary>What everybody carries on the first day.</summary>
    [Names("ItemInfo")]
    public const string FirstWeapon = "tiejian";

    /// <summary>What every inn has.</summary>
    [Names("ItemInfo")]
    public const string PlainWine = "wine-rice";

    /// <summary>Whoever sweeps before the tower gives its key for it.</summary>
    [Names("ItemInfo")]
    public const string PresentForKey = "gift-cured";

    /// <summary>What is left of a weapon whose owner fell with it in his hand.</summary>
    [Names("ItemInfo")]
    public const string BrokenWeapon = "broken-weapon";

    /// <summary>It stands there to be struck.</summary>
    [Names("CharacterInfoID")]
    public const string WoodenMan = "wooden-man";

    /// <summary>Half a roof and some shelves, until somebody builds there.</summary>
    [Names("MapRegion")]
    public const string OldStudy = "home/31";

    [Names("EntityPlace")]
    public const string RareMedicineShop = "rare-medicine-shop";

    [Names("Family")]
    public const string OurSchool = "player";

    [Names("CharacterExperience")]
    public const string LeaderPast = "0";

    [Names("InjuryID")]
    public const string Bruises = "bruise", InnerHurt = "inner";

    [Names("KnowledgeID")]
    public const string Contact = "contact", Cooking = "cooking", Buddhism = "buddhism", Medicine = "medicine", Stealing = "stealing";

    [Names("MartialID")]
    public const string DrunkenSteps = "zuixiaoyao";

    /// <summary>Of whoever lets out horses and leaps on the first.</summary>
    [Names("Motion")]
    public const string OnHorseback = "on-horseback";

    /// <summary>The way up to the school, and where one falls and lands.</summary>
    [Names("Map")]
    public const string WayUp = "initialmap0", Air = "xukong", Abyss = "xuanya";

    [Names("RegionTemplate")]
    public const string InnRoom = "RestRoom0";

    [Names("Quest")]
    public const string LastNight = "newgame0", FirstSteps = "first-steps";

    [Names("Research")]
    public const string SecondBell = "research_upgrade1", FullTable = "fulltable";

    [Names("TechValue")]
    public const string
        SchoolLevel = "mainhall_schoollevel",
        RecoverySpeed = "clinic_recoverspeed",
        EscortLevel = "escort_level", EscortReward = "escort_rewardratio", EscortSpeed = "escort_speed",
        Fields = "farm_capacity", FieldGrowth = "farm_growspeed", FieldHarvest = "farm_harvest",
        ForestLoad = "forest_backpack_capacity", ForestFood = "forest_food_capacity",
        MineSpeed = "stope_workspeed", MineProspect = "stope_specialoreprospectlevel",
        CellarJars = "wineworkshop_capacity", CellarSpeed = "wineworkshop_speed";

    /// <summary>States that the game brings; which one it is stands in a table.</summary>
    [Names("OwnState")]
    public const string
        Hungry = "Hungry", Starved = "Starved", Tired = "Tired", NoRoom = "NoRoom", NoCloth = "NoCloth",
        EquipLoad = "EquipLoad", WeaponOverLoad = "WeaponOverLoad", Injured = "Injured", Ill = "Ill",
        Newbie = "Newbie", JoinSchool = "JoinSchool", Panicky = "Panicky", CompeteWin = "CompeteWin", CompeteLose = "CompeteLose",
        FavorFood = "FavorFood", HateFood = "HateFood", Drunk = "Drunk", EveningOut = "EveningOut", GoodNight = "GoodNight",
        RelativeLeave = "RelativeLeave", RelativeDie = "RelativeDie", StealSad = "StealSad", EmpoisonSad = "EmpoisonSad",
        ChaseFailed = "ChaseFailed", ChaseSuccess = "ChaseSuccess", Newlywed = "Newlywed", Heartbroken = "Heartbroken",
        Breakup = "Breakup", DivorceFemale = "DivorceFemale", DivorceMale = "DivorceMale",
        MarryHappy = "MarryHappy", MarrySad = "MarrySad", Hatred = "Hatred";

    [Names("ModifierInfoID")]
    public const string Lucky = "school-lucky", Together = "special-qingyimianmian";

    /// <summary>In fights.</summary>
    [Names("ModifierInfoID")]
    public const string
        Tipsy = "eot-hanchang", Spared = "buff-undead", Nameless = "buff-yimingboming",
        Carefree = "buff-xiaoyao", Merry = "buff-zuiyi", Selfless = "buff-wuwo",
        SnakeOnBlade = "buff-shedu", SnakeInBlood = "debuff-shedu",
        ToadOnBlade = "buff-chanchudu", ToadInBlood = "eot-chanchudu",
        FrostOnBlade = "buff-bingcandu", FrostInBlood = "debuff-bingcandu",
        CentipedeOnBlade = "buff-wugongdu", CentipedeInBlood = "debuff-wugongdu";

    /// <summary>In the tower.</summary>
    [Names("ModifierInfoID")]
    public const string
        FirstSlip = "wudao_item0", SecondSlip = "wudao_item1",
        Blessed = "wudao_tuteng2", Sneezing = "wudao_tuteng3", Generous = "wudao_tuteng4";

    /// <summary>Stories without a quest: what is heard and painted goes by these names.</summary>
    [Names("StoryMusic")]
    public const string Contest = "contest", Wedding = "wedding", GateHeld = "gate-held", GateLost = "gate-lost", Death = "death";

    /// <summary>Scripts set them, too: the day is left in peace, somebody has asked, the pedlar has knocked, two have married.</summary>
    [Names("CountdownFlag")]
    public const string Quiet = "quiet", Asked = "asked", Pedlar = "pedlar", Newlyweds = "newlyweds";

    /// <summary>Of a member the school has seen that he waits for the leader.</summary>
    [Names("CharacterFlag")]
    public const string HasWaited = "has-waited";
}
