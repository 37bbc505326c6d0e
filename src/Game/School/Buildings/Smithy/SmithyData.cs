using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

/// <summary>What can be done at the fire and the anvil.</summary>
public enum SmithyOperationType
{
    AddCoal, Blast, Cooldown, ForgeTop, ForgeMiddle, ForgeBottom, RandomForge,
}

public sealed record SmithyOperation(string NameID, string DescID, int StaminaCost);

public sealed class SmithyGameData
{
    /// <summary>What a piece of coal adds, how many the furnace holds, and how far the bellows take it beyond them.</summary>
    public int CoalTemperature = 1, MaxCoal;
    public float MaxTemperatureRatio = 1;

    /// <summary>By how many percent the worst part may be off; each that is passed costs a quality.</summary>
    public int[] QualityInterval = [];
    public Dictionary<SmithyOperationType, SmithyOperation> OperationMap = [];

    /// <summary>By 25 levels of knowledge.</summary>
    public List<float> StaminaCostRatioTable = [], ExtraQualityChance = [], CriticalChance = [];

    /// <summary>To take one stone out again, by the grade of the thing.</summary>
    public List<int> ReforgeCostList = [];
    [Names("ItemInfo")]
    public string ReforgeMaterialID = "";
}

/// <summary>What lies in the fire and on the anvil of a smithy.</summary>
public sealed class SmithyData
{
    public const int Nobody = -1, Nothing = 0, PartCount = 3;

    /// <summary>In hundredths of what is right: less is no weapon, more breaks.</summary>
    const int Enough = 80, TooMuch = 120;

    /// <summary>So near nobody sees a difference.</summary>
    public const int RightFrom = 97, RightTo = 103;

    public int ID, ChrID = Nobody;
    public string? RecipeID;

    /// <summary>The fire burns, and the material is on the anvil.</summary>
    public bool Fired;

    /// <summary>Of the coal alone, and now.</summary>
    public int BaseTemperature, CurrentTemperature;

    /// <summary>How far point, middle and root are forged.</summary>
    public int[] PartValues = new int[PartCount];

    /// <summary>The next blow will be a good one.</summary>
    public bool Critical;

    /// <summary>It is done and waits for its name.</summary>
    public int WeaponID;

    [JsonIgnore]
    public Character? Smith => People.GetChrByID(ChrID);

    [JsonIgnore]
    public RecipeInfo? Recipe => Recipes.GetRecipeInfo(RecipeID);

    [JsonIgnore]
    public ItemInfo? Product => Items.ItemInfoMap.GetValueOrDefault(Recipe?.ItemInfoID ?? "");

    [JsonIgnore]
    public ItemData? Weapon => Items.GetItemDataByID(WeaponID);

    /// <summary>What each part should come to.</summary>
    [JsonIgnore]
    public int PerfectForgeValue => Recipe?.WorkToMake ?? 0;

    [JsonIgnore]
    public int LeastForgeValue => PerfectForgeValue * Enough / 100;

    [JsonIgnore]
    public int MaxForgeValue => PerfectForgeValue * TooMuch / 100;

    [JsonIgnore]
    public int MaxTemperature => (int)(Smithies.GameData.MaxTemperatureRatio * BaseTemperature);

    public int GetPercent(int part) => PartValues[part] * 100 / Math.Max(1, PerfectForgeValue);

    /// <summary>An empty anvil and a cold fire; the smith stays.</summary>
    public void Reset()
    {
        Fired = false;
        Critical = false;
        RecipeID = null;
        WeaponID = Nothing;
        BaseTemperature = CurrentTemperature = 0;
        Array.Clear(PartValues);
    }
}

public sealed class SmithyUserData
{
    /// <summary>By building.</summary>
    public OrderedDictionary<int, SmithyData> SmithyDataMap = [];

    /// <summary>The game ended while the iron was hot.</summary>
    internal SmithyData? Interrupted;
}
