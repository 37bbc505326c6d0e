using System.Globalization;

namespace Songfeng.Game.Script;

/// <summary>What a value is made of, whatever it stands for.</summary>
public enum ValueKind
{
    Nothing,
    Any,
    Int,
    Float,
    Bool,
    Text,
    IntList,
    TextList,
    Object,
}

/// <summary>What the head of a script function says of an argument or an answer: its type, "Character", and so what it is made of.</summary>
public static partial class ArgumentType
{
    public const string Event = "TriggerEvent", Condition = "SingleCondition", Action = "Null", Any = "Any", Variable = "Variable";

    static readonly Dictionary<string, ValueKind> kinds = new (ValueKind Kind, string Types)[]
    {
        (ValueKind.Nothing, $"{Event} {Action}"),
        (ValueKind.Any, $"{Any} TriggerVariableValue"),
        (ValueKind.Bool, $"{Condition} BoolValue SwitchState"),
        (ValueKind.Float, "FloatValue"),
        (ValueKind.Int, """
            Value Amount Limit ArithmeticOperator ComparisonOperator EqualOperator ValueAlterMode TimeNumber TimeQuarter Year Season Day Hour QuarterOfHour Answer DynamicTrigger DelayTrigger
            Character ChrProperty DispatchType Gender Nature FamilyRelationLevel
            ItemData ItemType ItemSubType ItemQuality ItemProperty EquipmentPosition Modifier ModifierState ModifierFlag
            MartialType MartialProperty MovesProperty MartialFeature
            EntityEvent QuestEntityEvent PlayerEvent MapAction EntityType EntityFunctionType MapEntityState EntityTempValue GeneralInteractionType
            FairylandState TileType WeatherType RecordType BuildingInfoID Building QuestStage ErrandStage
            BattleResult BattleTeam BattleDamageType BattleActionResult BattleActionType BattleActionTargetType TournamentState
            """),
        (ValueKind.Text, """
            StringValue LanguageText TextColor Trigger Formula Dialog QueueMessage
            Variable TriggerVariable IntVariable FloatVariable StringVariable BoolVariable CharacterVariable CharacterListVariable
            CharacterEntityListVariable MapEntityVariable MartialIDVariable ItemInfoVariable ItemInfoListVariable
            CharacterInfoID CharacterExperience FamilyBackground Family KnowledgeID Skill InjuryID MartialID MartialMove
            EntityFlag CharacterFlag CountdownFlag ListedText TriggerCatalog TalkWord TalkTopic
            ItemInfo ModifierInfoID ModifierGroup Map MapRegion MapFlag MapEntityData MapEntityInfo TechFlag
            CharacterEntity CorpseEntity ItemEntity FixtureEntity FairylandID Quest BattleID AccumulatePoint WeiqiKifu Formation
            """),
        (ValueKind.IntList, "ValueList CharacterList ItemDataList ModifierList"),
        (ValueKind.TextList, "StringList CharacterEntityList MapEntityList ItemInfoList ModifierInfoIDList"),
        (ValueKind.Object, "MartialData Errand ErrandItemData BattleEntity BattleEntityList"),
    }.SelectMany(row => row.Types.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), (row, type) => (type, row.Kind)).ToDictionary();

    /// <summary>Types that say only what a value is made of: they go with every other type of that kind.</summary>
    static readonly HashSet<string> plain = ["Value", "Amount", "Limit", "FloatValue", "BoolValue", Condition, "StringValue", "ValueList", "StringList"];

    /// <summary>Their numbers are given by the game: none that somebody has worked out is one of them, and none says how much there is of something.</summary>
    static readonly HashSet<string> numbered = ["Character", "ItemData", "Modifier", "Building"];

    /// <summary>Where their numbers end; those of other types may be any.</summary>
    static readonly Dictionary<string, (int Least, int Most)> ranges = new()
    {
        ["Amount"] = (0, int.MaxValue), ["Limit"] = (-1, int.MaxValue), ["Year"] = (1, int.MaxValue),
        ["Season"] = (1, TimeModel.SeasonsPerYear), ["Day"] = (1, TimeModel.DaysPerSeason), ["Hour"] = (0, 23), ["QuarterOfHour"] = (0, 7),
    };

    public static (int Least, int Most) RangeOf(string type) => ranges.GetValueOrDefault(type, (int.MinValue, int.MaxValue));

    public static bool IsPlain(string type) => plain.Contains(type);

    static readonly Dictionary<string, string[]> signs = new()
    {
        ["ArithmeticOperator"] = ["+", "-", "*", "/"],
        ["ComparisonOperator"] = ["<", "<=", ">", ">=", "=", "!="],
        ["EqualOperator"] = ["=", "!="],
        ["ValueAlterMode"] = ["+", "-", "="],
    };

    /// <summary>Null for a type that there isn't.</summary>
    public static ValueKind? KindOf(string type) => kinds.TryGetValue(type, out var kind) ? kind : null;

    /// <summary>What a variable keeps that is named as an argument of this type: a "FloatVariable" keeps a FloatValue.</summary>
    public static string KeptBy(string type) => type[..^Variable.Length] switch
    {
        "" or "Trigger" => Any,
        "Int" => "Value",
        "MapEntity" => "MapEntityData",
        var name => KindOf(name) is null ? name + "Value" : name,
    };

    /// <summary>Whether an answer of one type can be an argument of another.</summary>
    public static bool Fits(string answer, string wanted) =>
        answer == wanted || KindOf(answer) is { } kind && KindOf(wanted) is { } other && kind != ValueKind.Nothing && other != ValueKind.Nothing
        && (kind == ValueKind.Any || other == ValueKind.Any
            || kind == other && (numbered.Contains(answer) ? plain.Contains(wanted) && wanted is not ("Amount" or "Limit")
                : plain.Contains(answer) && !numbered.Contains(wanted) || plain.Contains(wanted)));

    /// <summary>The number behind a word or sign: "Talk" of an EntityEvent, ">=" of a ComparisonOperator.</summary>
    public static int? NumberOf(string type, string word)
    {
        if (enums.TryGetValue(type, out var names))
            return Enum.TryParse(names, word, out object? value) ? Convert.ToInt32(value) : null;
        return signs.TryGetValue(type, out var list) && Array.IndexOf(list, word) is >= 0 and var i ? i : null;
    }

    /// <summary>What the words of a type mean to the game; null where it has none.</summary>
    public static Type? EnumOf(string type) => enums.GetValueOrDefault(type);

    /// <summary>All words and signs of a type; none where it has only numbers or texts.</summary>
    public static string[] WordsOf(string type) => enums.TryGetValue(type, out var names) ? Enum.GetNames(names) : signs.GetValueOrDefault(type, []);

    /// <summary>The word or sign for a number; its digits where the type has none.</summary>
    public static string WordOf(string type, int number) => enums.TryGetValue(type, out var names) ? Enum.ToObject(names, number).ToString()!
        : signs.GetValueOrDefault(type)?.ElementAtOrDefault(number) ?? number.ToString(CultureInfo.InvariantCulture);
}
