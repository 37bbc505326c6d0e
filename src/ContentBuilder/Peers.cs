using System.Collections;

namespace Songfeng.ContentBuilder;

/// <summary>All things of one type side by side: their numbers, and the words by which some of them are alike.</summary>
public sealed class Peers
{
    /// <summary>Numbers that only say which, and so are neither much nor little.</summary>
    static readonly string[] names = ["ID", "Idx", "ItemUnit", "Stage"];

    readonly List<(string Table, string Path)> rows = [];
    readonly List<(string Table, (string Path, float Number)[] Row)> lists = [];
    readonly Dictionary<string, Dictionary<int, float>> numbers = [];
    readonly Dictionary<(string Member, string Word), HashSet<int>> alike = [];

    public IReadOnlyList<(string Table, string Path)> Rows => rows;

    /// <summary>By member, what each row has there that has anything.</summary>
    public IReadOnlyDictionary<string, Dictionary<int, float>> Numbers => numbers;

    public IReadOnlyDictionary<(string Member, string Word), HashSet<int>> Alike => alike;

    /// <summary>Numbers that stand in a row, inside of one thing or one behind the other: whose they are, and how many each has.</summary>
    public IEnumerable<(string Table, (string Path, float Number)[] Row)> InRows =>
    [
        .. lists,
        .. from member in numbers
           from row in member.Value.GroupBy(number => (rows[number.Key].Table, Path: ListOf(rows[number.Key].Path))).Where(static row => row.Key.Path != "")
           select (row.Key.Table, row.Select(number => (PathOf(number.Key, member.Key), number.Value)).ToArray()),
    ];

    /// <summary>A table that is one thing has no path of its own.</summary>
    public string PathOf(int row, string member) => rows[row].Path == "" ? member : $"{rows[row].Path}.{member}";

    public static bool IsName(string member) => Array.Exists(names, name => member.EndsWith(name, StringComparison.Ordinal));

    static string ListOf(string path) => path.EndsWith(']') ? path[..path.LastIndexOf('[')] : "";

    public static IEnumerable<Peers> Find(IReadOnlyList<(string Table, string Path, object Thing)> things)
    {
        var inside = new HashSet<(string Table, string Path)>();
        var kinds = new OrderedDictionary<Type, Peers>();
        foreach (var (table, path, thing) in things)
        {
            if (inside.Contains((table, path)))
                continue;
            if (!kinds.TryGetValue(thing.GetType(), out var kind))
                kinds.Add(thing.GetType(), kind = new());
            kind.rows.Add((table, path));
            foreach (var (key, text) in (thing as TableEntry)?.Words.Map ?? [])
                if (!int.TryParse(key, out _))
                    kind.KeepWord($"Texts.{key}", text);
            kind.Read(thing, "", member => inside.Add((table, kind.PathOf(kind.rows.Count - 1, member))));
        }
        return kinds.Values;
    }

    /// <summary>The calls of all scripts, each kind by itself: how much is given, and to whom.</summary>
    public static IEnumerable<Peers> FindCalls(FoundInTables found)
    {
        var kinds = new OrderedDictionary<string, Peers>();
        foreach (var (table, path, trigger) in found.AllTriggers)
            foreach (var (list, calls) in (ReadOnlySpan<(string, List<CustomFunction>)>)[("mConditions", trigger.Conditions), ("mActions", trigger.Actions)])
                for (int i = 0; i < calls.Count; i++)
                    Read(calls[i], (table, $"{path}.{list}[{i}]"));
        return kinds.Values;

        void Read(CustomFunction call, (string, string) row)
        {
            if (!kinds.TryGetValue(call.FuncType ?? "", out var kind))
                kinds.Add(call.FuncType ?? "", kind = new());
            kind.rows.Add(row);
            foreach (var arg in call.ArgList)
            {
                var (type, name, _, _) = call.Function?.Parameters.ElementAtOrDefault(arg.ParamIndex) ?? default;
                if ((type is "Amount" or "Limit" or "TimeNumber" || name == "amount") && arg.ValueType == FunctionValueType.Int)
                    kind.Keep($"{call.FuncType}, {name}", arg.IntValue);
                else if ((arg.FunctionValue?.FuncType ?? arg.StringValue) is { } word)
                    kind.KeepWord(name, word);
            }
            foreach (var arg in call.ArgList)
                if (arg.FunctionValue is { } inner)
                    Read(inner, row);
        }
    }

    /// <param name="enter">Hears of what stands in a member of its own, and so is no row of its own.</param>
    void Read(object thing, string around, Action<string> enter)
    {
        foreach (var member in FoundInTables.MembersOf(thing.GetType()))
        {
            string name = around + member.Name;
            switch (member.Get!(thing))
            {
                case { } word when word is string or Enum:
                    KeepWord(name, $"{word}");
                    break;
                case VariableValue { Type: VariableValueType.Value, Value: var written } when int.TryParse(written, out int number):
                    Keep(name, number);
                    break;
                case IDictionary map:
                    foreach (DictionaryEntry entry in map)
                        Keep($"{name}.{entry.Key}", entry.Value);
                    break;
                case IList<string> ids:
                    foreach (string id in ids)
                        KeepWord($"{name}[]", id);
                    break;
                case IList<int> list:
                    KeepRow(name, list.Select(static number => (float)number));
                    break;
                case IList<float> list:
                    KeepRow(name, list);
                    break;
                case { } value when Keep(name, value):
                    break;
                case { } part and not (IEnumerable or LanguageData or Trigger or Formula or CustomFunction or VariableValue)
                    when FoundInTables.HasMembers(part):
                    enter(name);
                    Read(part, name + ".", enter);
                    break;
            }
        }
    }

    void KeepWord(string member, string word)
    {
        if (!alike.TryGetValue((member, word), out var same))
            alike.Add((member, word), same = []);
        same.Add(rows.Count - 1);
    }

    void KeepRow(string member, IEnumerable<float> row) =>
        lists.Add((rows[^1].Table, [.. row.Select((number, i) => ($"{PathOf(rows.Count - 1, member)}[{i}]", number))]));

    /// <summary>What is 0 or -1 says that there is nothing, or anything.</summary>
    bool Keep(string member, object? value)
    {
        if (value is not (int or float))
            return false;
        if (Convert.ToSingle(value) is not (0 or -1) and var number && !IsName(member))
        {
            if (!numbers.TryGetValue(member, out var all))
                numbers.Add(member, all = []);
            all.TryAdd(rows.Count - 1, number);
        }
        return true;
    }
}
