using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Panels;

/// <summary>Something that an author looks up: what it is called, and what there is to tell when he wants to know.</summary>
sealed record DeskRow(string ID, string Name, Func<string> Tell)
{
    public bool Has(string words) => ID.Contains(words, StringComparison.OrdinalIgnoreCase) || Name.Contains(words, StringComparison.OrdinalIgnoreCase);
}

/// <summary>All that the author's desk can show, by subject: what the tables hold, what scripts can call, and what research has brought.</summary>
static class DeskPages
{
    static readonly JsonSerializerOptions written = new(Json.Options) { WriteIndented = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };
    static readonly SortedDictionary<string, IPack> tables = new(StringComparer.Ordinal);

    /// <summary>By the slips at the side of the desk.</summary>
    public static readonly Func<IEnumerable<(string Subject, IEnumerable<DeskRow> Rows)>>[] All = [ListTables, ListCalls, ListResearch];

    /// <summary>Keeps the tables as they are read, so it comes before the game.</summary>
    public static void Watch() => Tables.TableRead += static (name, table) =>
    {
        if (table is IPack pack)
            tables[name] = pack;
    };

    static IEnumerable<(string, IEnumerable<DeskRow>)> ListTables() =>
        tables.Select(static table => (table.Key, table.Value.Entries.Select(static entry =>
            new DeskRow(entry.ID, (entry.Entry as TableEntry)?.GetName() ?? "", () => JsonSerializer.Serialize(entry.Entry, written)))));

    static IEnumerable<(string, IEnumerable<DeskRow>)> ListCalls() =>
        FunctionModel.Functions.All.GroupBy(static function => function.Catalog).Select(static group =>
            (group.Key.ToString(), group.Select(static function => new DeskRow(function.Name, "", () => function.Head))));

    static IEnumerable<(string, IEnumerable<DeskRow>)> ListResearch()
    {
        yield return ("Value", Research.GameData.ValueMap.Select(value =>
            new DeskRow(value.Key, $"{Research.GetValue(value.Key):0.###}", () => $"{value.Value:0.###} → {Research.GetValue(value.Key):0.###}")));
        yield return ("Flag", Research.GameData.FlagMap.Select(flag =>
            new DeskRow(flag.Key, $"{Research.GetFlag(flag.Key)}", () => $"{flag.Value} → {Research.GetFlag(flag.Key)}")));
    }

    /// <summary>What can stand in a call where this type is wanted: words, ids, and calls that answer with it.</summary>
    public static IEnumerable<string> Choices(string type) => ArgumentType.WordsOf(type)
        .Concat(TablesOf(type).SelectMany(static table => table.Entries.Select(static entry => $"'{entry.ID}'")))
        .Concat(FunctionModel.Functions.All.Where(function => function.ReturnType == type).Select(static function => Skeleton(function)));

    /// <summary>The call with the name of each argument in its place.</summary>
    public static string Skeleton(ScriptFunction function) =>
        $"{function.Name}({string.Join(", ", function.Parameters.Select(static parameter => parameter.Name))})";

    static IEnumerable<IPack> TablesOf(string type) => type switch
    {
        "CharacterInfoID" => Table("Character/ChrInfo"),
        "Family" => Table("Alliance/AllianceInfo"),
        "Formula" => Table("Formulas/Formulas"),
        "ItemInfo" => Table("ItemInfo/ItemInfo"),
        "KnowledgeID" => Table("Knowledge/KnowledgeInfo"),
        "Map" => Table("Map/MapInfo"),
        "MapEntityData" => Table("MapEntity/MapEntityData/MapEntityData"),
        "MapEntityInfo" => Table("MapEntity/MapEntityInfo/MapEntityInfo"),
        "MartialID" => Table("Martial/MartialInfo"),
        "ModifierInfoID" => Table("ModifierInfo/ModifierInfo"),
        "Quest" => Table("QuestInfo/QuestInfo"),
        "Trigger" => Table("Trigger/Triggers"),
        _ => [],
    };

    static IEnumerable<IPack> Table(string name) => tables.TryGetValue(name, out var table) ? [table] : [];
}
