using System.Collections;

namespace Songfeng.Game.Script;

/// <summary>All that tables and scripts can name, by the word that scripts have for its kind.</summary>
public static class Known
{
    static readonly SortedDictionary<string, object> tables = new(StringComparer.Ordinal);

    static readonly Dictionary<string, Func<ICollection<string>>> kinds = new()
    {
        ["AccumulatePoint"] = static () => PointStores.GameData.AccumulatePointInfoMap.Keys,
        ["CharacterExperience"] = static () => People.GetChrSettings(ChrSettingType.Experience).Keys,
        ["CharacterInfoID"] = In("Character/ChrInfo"),
        ["Characteristic"] = static () => People.Characteristics.Keys,
        ["Estate"] = static () => Estates.GameData.RegionInfoMap.Keys,
        ["Fixture"] = In("Fixture/FixtureInfo"),
        ["EntityPlace"] = In("MapEntity/MapEntityData/MapEntityData"),
        ["EscortCargo"] = static () => Agencies.GameData.CargoMap.Keys,
        ["FairylandID"] = static () => Fairylands.GameData.FairylandInfoMap.Keys,
        ["Family"] = In("Alliance/AllianceInfo"),
        ["FamilyBackground"] = static () => People.GetChrSettings(ChrSettingType.Family).Keys,
        ["ForestArea"] = In("Forest/ForestAreaInfo/ForestAreaInfo"),
        ["ForestObject"] = In("Forest/ForestObjectInfo/ForestObjectInfo"),
        ["Formation"] = static () => Battles.GameData.FormationMap.Keys,
        ["Formula"] = In("Formulas/Formulas"),
        ["InjuryID"] = In("InjuryInfo/InjuryInfo"),
        ["ItemInfo"] = In("ItemInfo/ItemInfo"),
        ["KnowledgeID"] = In("Knowledge/KnowledgeInfo"),
        ["Map"] = In("Map/MapInfo"),
        ["MapEntityData"] = In("MapEntity/MapEntityData/MapEntityData"),
        ["MapEntityInfo"] = In("MapEntity/MapEntityInfo/MapEntityInfo"),
        ["MapRegion"] = static () =>
            [.. Map.GetAllMapInfos().Values.SelectMany(static place => place.RegionDataDict.Keys.Select(region => RegionKey.Of(place.ID, region)))],
        ["MartialID"] = In("Martial/MartialInfo"),
        ["MartialMove"] = static () => Skills.MovePaths,
        ["ModifierInfoID"] = In("ModifierInfo/ModifierInfo"),
        ["Motion"] = static () => [.. Skills.Motions.Keys],
        ["OwnState"] = static () => Modifiers.GameData.StaticModifierIDMap.Keys,
        ["PoisonEffect"] = In("Poison/PoisonEffect"),
        ["Quest"] = In("QuestInfo/QuestInfo"),
        ["Errand"] = In("Errand/ErrandInfo"),
        ["Recipe"] = static () => Recipes.GameData.RecipeInfoMap.Keys,
        ["RegionTemplate"] = static () => Map.GameData.RegionTemplateMap.Keys,
        ["Research"] = In("Research/ResearchInfo"),
        ["SpecialInteraction"] = In("MapInteraction/MapInteractionInfo"),
        ["StoryMusic"] = static () => Music.GameData.StoryMusic.Keys,
        ["TechFlag"] = static () => Research.GameData.FlagMap.Keys,
        ["TechValue"] = static () => Research.GameData.ValueMap.Keys,
        ["Text"] = static () => Texts.Keys,
        ["TalkTopic"] = static () => [.. TalkModel.Topics],
        ["TalkWord"] = static () => Talks.Lines.SelectMany(static line => line.After?.Split(' ', '|') ?? []).ToHashSet(),
        ["Trigger"] = In("Trigger/Triggers"),
        ["TriggerCatalog"] = static () => Triggers.GetAllTriggers().Select(static trigger => trigger.Catalog).OfType<string>().ToHashSet(),
    };

    /// <summary>Keeps the tables as they are read, so it comes before the game.</summary>
    public static void Watch()
    {
        tables.Clear();
        Tables.TableRead -= Keep;
        Tables.TableRead += Keep;
    }

    static void Keep(string name, object table) => tables[name] = table;

    /// <summary>All that is written out: the tables of many entries, and each part of the others that has some.</summary>
    public static IEnumerable<(string Table, IEnumerable<(string ID, object Entry)> Entries)> Entries => tables.SelectMany(static table =>
        table.Value is IPack pack ? [(table.Key, pack.Entries)]
        : from part in PartsOf(table.Key, table.Value)
          where part.Value is IDictionary or IList
          let entries = EntriesIn(part.Value)
          where entries.FirstOrDefault() is { Entry: not (null or string or IEnumerable or ValueType) }
          select (part.Name, entries));

    /// <summary>Pasts and traits are all that their tables have.</summary>
    static IEnumerable<(string Name, object? Value)> PartsOf(string name, object table) =>
        table is IDictionary ? [(name, table)] : table.GetType().GetFields().Select(part => ($"{name}/{part.Name}", part.GetValue(table)));

    static IEnumerable<(string ID, object Entry)> EntriesIn(object part) => part is IDictionary map
        ? map.Keys.Cast<object>().Select(key => ($"{key}", map[key]!))
        : ((IList)part).Cast<object>().Select(static (row, i) => (row is TalkLine line ? line.ID : $"{i}", row));

    /// <summary>Null for a kind that has no table.</summary>
    public static ICollection<string>? All(string kind) => kinds.GetValueOrDefault(kind)?.Invoke();

    /// <summary>Null if it is there, and for a kind that has no table.</summary>
    public static string? WhyNot(string kind, string id) => All(kind) is { } all && !all.Contains(id) ? Spelling.Correct(kind, id, all) : null;

    static Func<ICollection<string>> In(string table) => () => tables.GetValueOrDefault(table) is IPack pack ? pack.IDs : [];
}
