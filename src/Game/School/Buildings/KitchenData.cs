using System.Text.Json.Serialization;

namespace Songfeng.Game.School;

public sealed class KitchenGameData
{
    /// <summary>How long a meal is, and how much of it is eaten in a minute.</summary>
    public int DiningProgress = 1, DiningSpeed = 1;

    /// <summary>What is worth no more than this makes somebody ill now and then; so ill, and it is told.</summary>
    public int PoisoningFoodValue;
    public float PoisoningProbability;
    [Names("InjuryID")]
    public string PoisoningInjuryID = "";
    public int PoisoningProgressMin, PoisoningProgressMax;
    [Names("Text")]
    public string PoisoningDescID = "";

    /// <summary>How a meal of each grade leaves whoever has eaten it.</summary>
    [Names("ModifierInfoID")]
    public Dictionary<int, string> MealGradeMood = [];
}

public sealed class KitchenUserData
{
    /// <summary>What each of those who are at table has before him.</summary>
    public Dictionary<int, int> EaterDataMap = [];

    /// <summary>So many the cooks have fed for a day.</summary>
    [JsonPropertyName("CookedToday")]
    public float FedToday;

    [JsonPropertyName("CookedYesterday")]
    public float FedYesterday;

    /// <summary>The player has been told that food lasts for a day or two.</summary>
    internal bool HasRunLow;
}
