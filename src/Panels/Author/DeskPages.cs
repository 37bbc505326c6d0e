using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Panels;

/// <summary>Something that an author looks up: what it is called, and what there is to tell when he wants to know.</summary>
/// <param name="Hint">Told while the pointer rests on it.</param>
/// <param name="Grow">What follows from what in it, if it is a story or a rule.</param>
sealed record DeskRow(string ID, string Name, Func<string> Tell, string Hint = "", Func<IReadOnlyList<Branch>>? Grow = null)
{
    public bool Has(string words) => ID.Contains(words, StringComparison.OrdinalIgnoreCase) || Name.Contains(words, StringComparison.OrdinalIgnoreCase);
}

/// <summary>
/// All that the author's desk can show, by subject: what the tables hold, what scripts can call, what research has brought,
/// and what can be painted.
/// </summary>
static class DeskPages
{
    static readonly JsonSerializerOptions written = new(Json.Options) { WriteIndented = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

    /// <summary>Calls and words as their authors have written them; saved games have another form.</summary>
    static DeskPages()
    {
        written.Converters.Insert(0, new CallConverter());
        written.Converters.Insert(0, new JsonStringEnumConverter());
    }

    /// <summary>Controls, and parts of faces, say nothing alone.</summary>
    static readonly string[] alone = ["ui", "forehair", "midhair", "backhair", "face", "lbrow", "rbrow", "leye", "reye", "nose", "mouth", "beard", "cloth"];

    /// <summary>By the slips at the side of the desk.</summary>
    public static readonly Func<IEnumerable<(string Subject, IEnumerable<DeskRow> Rows)>>[] All = [ListTables, ListCalls, ListResearch, ListPictures];

    /// <summary>Of triggers there are so many that each catalogue of them is a subject.</summary>
    static IEnumerable<(string, IEnumerable<DeskRow>)> ListTables() =>
        from table in Known.Entries
        from subject in table.Entries.GroupBy(entry => entry.Entry is Trigger { Catalog: { } catalog } ? $"{table.Table} {catalog}" : table.Table)
        select (subject.Key, subject.Select(static entry =>
            new DeskRow(entry.ID, NameOf(entry.ID, entry.Entry), () => Tell(entry.Entry), Grow: GrowerOf(entry.Entry))));

    static Func<IReadOnlyList<Branch>>? GrowerOf(object entry) => entry switch
    {
        QuestInfo quest => () => QuestTree.Of(quest),
        Trigger trigger => () => TriggerTree.Of(trigger),
        _ => null,
    };

    static string Tell(object entry)
    {
        var texts = entry is Trigger trigger ? trigger.LanguageData : (entry as TableEntry)?.Words;
        return (entry is Formula { Expression: { } formula } ? formula : JsonSerializer.Serialize(entry, written))
            + (texts is { Map.Count: > 0 } ? '\n' + JsonSerializer.Serialize(texts.Map, written) : "");
    }

    /// <summary>What has no name of its own is called as who keeps it, a shop, or as what comes of it, a recipe and a field.</summary>
    public static string NameOf(string id, object entry) => entry switch
    {
        Trigger { TriggerName: { } name } => name,
        TableEntry named when named.GetName() is { Length: > 0 } name => name,
        FestivalInfo festival => festival.GetName(),
        BuildingInfo building => building.GetName(),
        EscortCargo cargo => cargo.Name,
        CharacterSetting past => past.Name,
        Characteristic trait => trait.Name,
        TalkLine line => line.Text,
        CropInfo crop => crop.Product?.GetName() ?? "",
        _ => People.GetChrInfoByID(id)?.GetName() ?? Items.ItemInfoMap.GetValueOrDefault(id)?.GetName() ?? Map.GetMapInfo(id)?.GetName() ?? "",
    };

    static IEnumerable<(string, IEnumerable<DeskRow>)> ListCalls() =>
        FunctionModel.Functions.All.GroupBy(static function => function.Catalog).Select(static group =>
            (group.Key.ToString(), group.Select(static function =>
                new DeskRow(function.Name, "", () => $"{function.Head}\n{function.Tells}", function.Tells))));

    static IEnumerable<(string, IEnumerable<DeskRow>)> ListResearch()
    {
        yield return ("Value", Research.GameData.ValueMap.Select(value =>
            new DeskRow(value.Key, $"{Research.GetValue(value.Key):0.###}", () => $"{value.Value:0.###} → {Research.GetValue(value.Key):0.###}")));
        yield return ("Flag", Research.GameData.FlagMap.Select(flag =>
            new DeskRow(flag.Key, $"{Research.GetFlag(flag.Key)}", () => $"{flag.Value} → {Research.GetFlag(flag.Key)}")));
    }

    static IEnumerable<(string, IEnumerable<DeskRow>)> ListPictures() => (Pictures.Source?.Names ?? [])
        .GroupBy(static name => name.Split('_')[0]).Where(static family => !alone.Contains(family.Key))
        .Select(static family => (family.Key, family.Select(static name => new DeskRow(name, "", static () => ""))));

    /// <summary>The call with the name of each argument in its place.</summary>
    public static string Skeleton(ScriptFunction function) =>
        $"{function.Name}({string.Join(", ", function.Parameters.Select(static parameter => parameter.Name))})";

    sealed class CallConverter : JsonConverter<CustomFunction>
    {
        public override CustomFunction Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, CustomFunction call, JsonSerializerOptions options) =>
            writer.WriteStringValue(ScriptText.Write(call));
    }
}
