using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json.Serialization.Metadata;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Goes through every table for what scripts are made of, wherever a table has it: triggers, formulas, calls, and numbers
/// that may be formulas; and for what it names in other tables.
/// </summary>
public sealed class FoundInTables
{
    const string Text = "Text", Region = "MapRegion";

    /// <summary>By these words scripts mean somebody or something that stands on the land.</summary>
    static readonly string[] onLand = ["MapEntityData", "CharacterEntity", "CorpseEntity", "ItemEntity", "FixtureEntity"];
    static readonly string[] textMembers = ["NameID", "DescID", "RainID"];

    /// <summary>Asked for each of the many things, and always the same.</summary>
    static readonly ConcurrentDictionary<Type, JsonPropertyInfo[]> members = [];
    static readonly ConcurrentDictionary<JsonPropertyInfo, string?> kinds = [];

    readonly List<(string Table, string Path, object Script)> scripts = [];
    readonly List<(string Table, string Path, string Kind, string ID)> names = [];
    readonly HashSet<string> mentioned = [], setOff = [];
    readonly Dictionary<string, List<CustomFunction>> calls = [], makers = [];
    readonly Dictionary<string, HashSet<string>> made = [], known = [];
    readonly HashSet<string> written = [], beginnings = [];
    readonly List<(string Table, string Path, object Thing)> things = [];
    readonly List<string> path = [];
    Decks? decks;
    HashSet<(string Kind, string ID)>? brought;

    /// <summary>Whatever has members, wherever it stands.</summary>
    public IReadOnlyList<(string Table, string Path, object Thing)> Things => things;

    public IReadOnlyList<(string Table, string Path, object Script)> Scripts => scripts;

    /// <summary>Also those that belong to something else.</summary>
    public IEnumerable<(string Table, string Path, Trigger Trigger)> AllTriggers =>
        scripts.Where(static found => found.Script is Trigger).Select(static found => (found.Table, found.Path, (Trigger)found.Script));

    /// <summary>What members with <see cref="NamesAttribute"/> hold, the keys of texts, and regions with their place.</summary>
    public IReadOnlyList<(string Table, string Path, string Kind, string ID)> Names => names;

    /// <summary>Whether any table or script names this. What a thing says of itself doesn't count.</summary>
    public bool IsMentioned(string? id) => id is not null && mentioned.Contains(id);

    /// <summary>Once all tables have been read.</summary>
    public Decks Decks => decks ??= new(this);

    /// <summary>Whether any table names this trigger, or all of this catalogue, or a script sets it off or puts it into a deck.</summary>
    public bool IsSetOff(string? trigger) =>
        trigger is not null && (written.Contains(trigger) || setOff.Contains(trigger) || Decks.Has(trigger) || IsPutTogether(trigger));

    /// <summary>Whether a script makes words that begin like it: "flag linjiang/ferry" for each region where one has been.</summary>
    public bool IsPutTogether(string word) =>
        beginnings.Any(start => start.Length > 1 && word.StartsWith(start, StringComparison.Ordinal));

    /// <summary>Whether any script calls this function with this text first.</summary>
    public bool IsCalled(string function, string first) =>
        calls.GetValueOrDefault(function)?.Exists(call => call.ArgList.Exists(arg => arg.ParamIndex == 0 && arg.StringValue == first)) == true;

    public IEnumerable<CustomFunction> Calls => calls.Values.SelectMany(static all => all);

    /// <summary>Wherever a script brings about something of this type.</summary>
    public List<CustomFunction> Making(string type) => makers.GetValueOrDefault(type) ?? [];

    /// <summary>The names of all that scripts bring about of this type.</summary>
    public HashSet<string> Made(string type) => made.GetValueOrDefault(type) ?? [];

    /// <summary>Whether it stands in a table outside of scripts, as a text of its own.</summary>
    public bool IsWritten(string text) => written.Contains(text);

    /// <summary>
    /// What is wrong with an id where something of this kind is named; null if nothing is. On the land are also those whom a
    /// script makes under a name of their own, and the leader.
    /// </summary>
    public string? WhyNot(string kind, string id) =>
        IsKnown(kind, id) ? null
        : !onLand.Contains(kind) ? ScriptWords.WhyNot(kind, id, this) ?? Known.WhyNot(kind, id)
        : id == QuestMessageData.Leader || Made(onLand[0]).Contains(id) || Known.WhyNot(onLand[0], id) is null ? null
        : Spelling.Correct(onLand[0], id, Known.All(onLand[0])!.Concat(Made(onLand[0])).Append(QuestMessageData.Leader));

    /// <summary>Most are, and some lists are long to make.</summary>
    bool IsKnown(string kind, string id)
    {
        if (!known.TryGetValue(kind, out var all))
            known.Add(kind, all = Known.All(kind)?.ToHashSet() ?? []);
        return all.Contains(id);
    }

    /// <summary>Whether a table or an action of a script names it, so that it can come about in play.</summary>
    public bool IsBrought(string kind, string id) => IsWritten(id) || IsPutTogether(id) || (brought ??=
        [
            .. names.Select(static name => (name.Kind, name.ID)),
            .. Calls.Where(static call => call.Function is { ReturnType: not (ArgumentType.Event or ArgumentType.Condition) })
                .SelectMany(static call => call.ArgList.Select(arg =>
                    (call.Function!.Parameters.ElementAtOrDefault(arg.ParamIndex).ArgType, arg.StringValue!))),
        ]).Contains((kind, id));

    public void Find(string table, object data) => Walk(table, data);

    void Walk(string table, object? value)
    {
        switch (value)
        {
            case null or LanguageData:
                break;
            case string text:
                mentioned.Add(text);
                written.Add(text);
                break;
            case Trigger trigger:
                Keep();
                foreach (var call in trigger.Events.Concat(trigger.Conditions).Concat(trigger.Actions))
                    Mention(call, path[^1]);
                break;
            case Formula formula:
                Keep();
                foreach (var item in formula.FormulaItemMap.Values)
                    Mention(item.Function, "");
                break;
            case CustomFunction call:
                Keep();
                Mention(call, "");
                break;
            case VariableValue:
                Keep();
                break;
            case IDictionary map:
                foreach (DictionaryEntry entry in map)
                    Step($".{entry.Key}", entry.Value);
                break;
            case IEnumerable list:
                int i = 0;
                foreach (object? item in list)
                    Step($"[{i++}]", item);
                break;
            default:
                if (HasMembers(value))
                {
                    things.Add((table, Path(), value));
                    var members = MembersOf(value.GetType()).Select(member => (Member: member, Value: member.Get!(value))).ToList();
                    foreach (var (member, inner) in members)
                    {
                        if (KindOf(member) is { } kind)
                            foreach (string id in IDs(inner, kind == Text))
                                names.Add((table, Path($".{member.Name}"), kind, id));
                        else if (inner is string { Length: > 0 } region
                            && RegionInTable.PlaceBeside(member.Name, members.Where(static beside => beside.Value is string { Length: > 0 })
                                .Select(static beside => beside.Member.Name)) is { } place)
                            names.Add((table, Path($".{member.Name}"), Region, $"{members.Find(beside => beside.Member.Name == place).Value}/{region}"));
                        Step($".{member.Name}", inner);
                    }
                }
                break;
        }

        void Step(string name, object? inner)
        {
            path.Add(name);
            Walk(table, inner);
            path.RemoveAt(path.Count - 1);
        }

        void Keep() => scripts.Add((table, Path(), value));

        string Path(string member = "") => (string.Concat(path) + member).TrimStart('.');
    }

    public static bool HasMembers(object value) => !value.GetType().IsPrimitive && Json.Options.GetTypeInfo(value.GetType()).Kind == JsonTypeInfoKind.Object;

    /// <summary>What an author can write of such a thing; the rest is worked out from that.</summary>
    public static IReadOnlyList<JsonPropertyInfo> MembersOf(Type type) => members.GetOrAdd(type, static type =>
        [.. Json.Options.GetTypeInfo(type).Properties.Where(static member => member.Get is not null
            && (member.Set is not null || member.AttributeProvider is FieldInfo))]);

    /// <summary>What the member names; null if it names nothing.</summary>
    public static string? KindOf(JsonPropertyInfo member) => kinds.GetOrAdd(member, static member =>
        member.AttributeProvider?.GetCustomAttributes(typeof(NamesAttribute), inherit: false) is [NamesAttribute names] ? names.Kind
        : member.PropertyType == typeof(string) && Array.Exists(textMembers, end => member.Name.EndsWith(end, StringComparison.OrdinalIgnoreCase)) ? Text
        : null);

    /// <summary>All words in a member, also those by which it keeps something, which are never texts.</summary>
    static IEnumerable<string> IDs(object? value, bool texts) => value switch
    {
        string id => id == "" ? [] : [id],
        SkillProgress skill => [skill.ID],
        IDictionary map => (texts ? [] : map.Keys.OfType<string>()).Concat(map.Values.Cast<object?>().SelectMany(inner => IDs(inner, texts))),
        IEnumerable list => list.Cast<object?>().SelectMany(inner => IDs(inner, texts)),
        _ => [],
    };

    void Mention(CustomFunction? call, string self)
    {
        var parameters = call?.Function?.Parameters ?? [];
        if (call is null)
            return;
        At(calls, call.FuncType ?? "").Add(call);
        foreach (var arg in call.ArgList)
        {
            var parameter = parameters.ElementAtOrDefault(arg.ParamIndex);
            if (parameter.IsNew)
                At(makers, parameter.ArgType).Add(call);
            if (arg.StringValue is { } text)
            {
                if (parameter.IsNew)
                    At(made, parameter.ArgType).Add(text);
                if (parameter.ArgType == "StringValue" && call.Function!.ReturnType == "StringValue")
                    beginnings.Add(text);
                if ('.' + text != self)
                {
                    mentioned.Add(text);
                    // The same word may also be a question's, somebody's or a flag's.
                    if (parameter.ArgType is "Trigger" or "TriggerCatalog")
                        setOff.Add(text);
                }
            }
            Mention(arg.FunctionValue, self);
        }

        static T At<T>(Dictionary<string, T> all, string key) where T : new()
        {
            if (!all.TryGetValue(key, out var found))
                all.Add(key, found = new());
            return found;
        }
    }
}
