namespace Songfeng.Game.Script;

/// <summary>All that tables and scripts can name, by the word that scripts have for its kind.</summary>
public static class Known
{
    static readonly Dictionary<string, IPack> packs = [];

    static readonly Dictionary<string, Func<ICollection<string>>> kinds = new()
    {
        ["AccumulatePoint"] = static () => MeritStores.GameData.AccumulatePointInfoMap.Keys,
        ["CharacterExperience"] = static () => People.GetChrSettings(ChrSettingType.Experience).Keys,
        ["CharacterInfoID"] = Entries("Character/ChrInfo"),
        ["Characteristic"] = static () => People.Characteristics.Keys,
        ["CommonRegion"] = static () => Estates.GameData.RegionInfoMap.Keys,
        ["EntityPlace"] = Entries("MapEntity/MapEntityData/MapEntityData"),
        ["EscortCargo"] = static () => Agencies.GameData.CargoMap.Keys,
        ["FairylandID"] = static () => HiddenRealms.GameData.FairylandInfoMap.Keys,
        ["Family"] = Entries("Alliance/AllianceInfo"),
        ["FamilyBackground"] = static () => People.GetChrSettings(ChrSettingType.Family).Keys,
        ["ForestArea"] = Entries("Forest/ForestAreaInfo/ForestAreaInfo"),
        ["ForestObject"] = Entries("Forest/ForestObjectInfo/ForestObjectInfo"),
        ["Formation"] = static () => FightTables.GameData.FormationMap.Keys,
        ["Formula"] = Entries("Formulas/Formulas"),
        ["InjuryID"] = Entries("InjuryInfo/InjuryInfo"),
        ["ItemInfo"] = Entries("ItemInfo/ItemInfo"),
        ["KnowledgeID"] = Entries("Knowledge/KnowledgeInfo"),
        ["Map"] = Entries("Map/MapInfo"),
        ["MapEntityData"] = Entries("MapEntity/MapEntityData/MapEntityData"),
        ["MapEntityInfo"] = Entries("MapEntity/MapEntityInfo/MapEntityInfo"),
        ["MapRegion"] = static () =>
            [.. Map.GetAllMapInfos().Values.SelectMany(static place => place.RegionDataDict.Keys.Select(region => RegionKey.Of(place.ID, region)))],
        ["MartialID"] = Entries("Martial/MartialInfo"),
        ["MartialMove"] = static () => Skills.MovePaths,
        ["ModifierInfoID"] = Entries("ModifierInfo/ModifierInfo"),
        ["OwnState"] = static () => States.GameData.StaticModifierIDMap.Keys,
        ["PoisonEffect"] = Entries("Poison/PoisonEffect"),
        ["Quest"] = Entries("QuestInfo/QuestInfo"),
        ["RandomQuest"] = Entries("RandomQuest/RandomQuestInfo"),
        ["Recipe"] = static () => Recipes.GameData.RecipeInfoMap.Keys,
        ["RegionTemplate"] = static () => Map.GameData.RegionTemplateMap.Keys,
        ["Research"] = Entries("Tech/Research/ResearchInfo"),
        ["SpecialInteraction"] = Entries("MapInteraction/MapInteractionInfo"),
        ["StoryMusic"] = static () => Music.GameData.StoryMusic.Keys,
        ["TechFlag"] = static () => Research.GameData.FlagMap.Keys,
        ["TechValue"] = static () => Research.GameData.ValueMap.Keys,
        ["Text"] = static () => Texts.Keys,
        ["Trigger"] = Entries("Trigger/Triggers"),
    };

    /// <summary>Keeps the tables as they are read, so it comes before the game.</summary>
    public static void Watch()
    {
        packs.Clear();
        Tables.TableRead -= Keep;
        Tables.TableRead += Keep;
    }

    static void Keep(string name, object table)
    {
        if (table is IPack pack)
            packs[name] = pack;
    }

    /// <summary>Tables of many entries, in the order of their names.</summary>
    public static IEnumerable<(string Name, IPack Table)> Packs =>
        packs.OrderBy(static pack => pack.Key, StringComparer.Ordinal).Select(static pack => (pack.Key, pack.Value));

    /// <summary>Null for a kind that has no table.</summary>
    public static ICollection<string>? All(string kind) => kinds.GetValueOrDefault(kind)?.Invoke();

    /// <summary>Null if it is there, and for a kind that has no table.</summary>
    public static string? WhyNot(string kind, string id) => All(kind) is { } all && !all.Contains(id) ? Spelling.Correct(kind, id, all) : null;

    static Func<ICollection<string>> Entries(string table) => () => packs.TryGetValue(table, out var pack) ? pack.IDs : [];
}
