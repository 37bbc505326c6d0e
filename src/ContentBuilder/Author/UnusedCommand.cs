using System.Collections;
using System.Reflection;
using System.Text.Json.Serialization.Metadata;

namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// Lists what tables and scripts could say and never do: a rule that no content asks for is one that no player ever meets.
/// Words that the game itself says are left out. What else may stay so, some words or all of a kind, has a line with its
/// reason in <see cref="Reasons"/>.
/// </summary>
sealed class UnusedCommand(SaidByCode code)
{
    const string Reasons = "unused.txt";

    readonly Dictionary<(string Kind, string Name), bool> members = [];
    readonly Dictionary<Type, HashSet<string>> words = [];
    readonly HashSet<Type> inTables = [];
    readonly HashSet<string> functions = [];

    /// <param name="calls">
    /// Of script functions, and of words that only they take, there are many that wait for authors. They are a list of their own.
    /// </param>
    public static int Run(string content, bool calls)
    {
        var tables = new List<object>();
        var build = new Build(content, "", checkOnly: true);
        Tables.TableRead += Keep;
        bool isRead = Builder.RunSteps(build, tellsTimes: false);
        Tables.TableRead -= Keep;
        if (!isRead)
        {
            build.Problems.Print(Console.Error, Path.GetRelativePath(".", content));
            return 1;
        }
        var used = new UnusedCommand(new(build.Sources));
        tables.ForEach(used.Walk);
        foreach (var (_, _, script) in build.Found.Scripts)
            used.Read(script);
        if (calls)
        {
            Print("No script calls", FunctionModel.Functions.All.Where(function => !used.functions.Contains(function.Name))
                .Select(static function => (function.Catalog.ToString(), function.Name)));
            Print("No script says", used.Unsaid(inTables: false));
        }
        else
            used.Tell(Path.Combine(content, Reasons));
        return 0;

        void Keep(string name, object table) => tables.Add(table);
    }

    void Tell(string file)
    {
        var reasons = File.Exists(file) ? File.ReadLines(file).Where(static line => line.Contains(": ", StringComparison.Ordinal))
            .SelectMany(static line => line.Split(": ")[0].Split(", ")).ToHashSet() : [];
        var fields = members.Where(static member => !member.Value).Select(static member => member.Key).ToList();
        var unsaid = Unsaid(inTables: true).ToList();
        Print("No table writes", fields.Where(IsWithoutReason));
        Print("No table and no script says", unsaid.Where(IsWithoutReason));
        foreach (string wrong in reasons.Except(fields.Concat(unsaid).SelectMany(static one => (string[])[one.Kind, $"{one.Kind}.{one.Name}"])))
            Console.WriteLine($"'{wrong}' has a reason to be unused, and is used or gone.\n");
        Console.WriteLine($"What else may stay unused stands in {Path.GetRelativePath(".", file)}, with the reason.");

        bool IsWithoutReason((string Kind, string Name) one) => !reasons.Contains(one.Kind) && !reasons.Contains($"{one.Kind}.{one.Name}");
    }

    IEnumerable<(string Kind, string Name)> Unsaid(bool inTables) => words.Where(kind => this.inTables.Contains(kind.Key) == inTables)
        .SelectMany(kind => Enum.GetNames(kind.Key).Except(kind.Value).Except(code.Of(kind.Key.Name)).Where(static word => !IsNoWord(word))
            .Select(word => (kind.Key.Name, word)));

    static void Print(string what, IEnumerable<(string Kind, string Name)> all)
    {
        var kinds = all.GroupBy(static one => one.Kind, static one => one.Name).OrderBy(static kind => kind.Key, StringComparer.Ordinal).ToList();
        if (kinds.Count == 0)
            return;
        Console.WriteLine(what + ":");
        foreach (var kind in kinds)
            Console.WriteLine($"  {kind.Key}: {string.Join(", ", kind.Order(StringComparer.Ordinal))}");
        Console.WriteLine();
    }

    void Walk(object? value)
    {
        switch (value)
        {
            case null or string or LanguageData or Trigger or Formula or CustomFunction:
                break;
            case Enum word:
                inTables.Add(word.GetType());
                Say(word.GetType(), word.ToString());
                break;
            case IDictionary map:
                foreach (DictionaryEntry entry in map)
                {
                    if (!NamesAll(map))
                        Walk(entry.Key);
                    Walk(entry.Value);
                }
                break;
            case IEnumerable list:
                foreach (object? item in list)
                    Walk(item);
                break;
            default:
                if (!value.GetType().IsPrimitive && Json.Options.GetTypeInfo(value.GetType()) is { Kind: JsonTypeInfoKind.Object } type)
                    WalkMembers(type, value);
                break;
        }
    }

    /// <summary>It only says what each word is called, and that nobody uses it.</summary>
    static bool NamesAll(IDictionary map) =>
        map.GetType().GetGenericArguments()[0] is { IsEnum: true } type && map.Count >= Enum.GetNames(type).Count(static word => !IsNoWord(word));

    static bool IsNoWord(string word) => word is "None" or "Count";

    void WalkMembers(JsonTypeInfo type, object owner)
    {
        object? fresh = type.CreateObject?.Invoke();
        foreach (var member in type.Properties)
            if (member is { Get: { } get, AttributeProvider: MemberInfo { DeclaringType: { } declaring } source }
                && (member.Set is not null || source is FieldInfo))
            {
                object? value = get(owner), usual = fresh is null ? member.AssociatedParameter?.DefaultValue : get(fresh);
                var name = (declaring.Name, member.Name);
                members[name] = members.GetValueOrDefault(name) || member.AssociatedParameter is { HasDefaultValue: false }
                    || IsWritten(value, usual, member.PropertyType);
                Walk(value);
            }
    }

    /// <summary>Whether it says anything but what holds without it. Where nothing holds, false and 0 say something, too.</summary>
    static bool IsWritten(object? value, object? usual, Type type) => value switch
    {
        null => false,
        string text => text != (usual as string ?? ""),
        ICollection list => list.Count > 0,
        ValueType => !value.Equals(usual ?? Activator.CreateInstance(type)),
        _ => true,
    };

    void Read(object script)
    {
        switch (script)
        {
            case Trigger trigger:
                foreach (var call in trigger.Events.Concat(trigger.Conditions).Concat(trigger.Actions))
                    Read(call);
                break;
            case Formula formula:
                foreach (var item in formula.FormulaItemMap.Values)
                    if (item.Function is { } inner)
                        Read(inner);
                break;
            case CustomFunction { Function: { } function } call:
                functions.Add(function.Name);
                foreach (var arg in call.ArgList)
                    if (arg.FunctionValue is { } inner)
                        Read(inner);
                    else if (arg.ValueType == FunctionValueType.Int && ArgumentType.EnumOf(function.Parameters[arg.ParamIndex].ArgType) is { } type)
                        Say(type, Enum.ToObject(type, arg.IntValue).ToString()!);
                break;
        }
    }

    void Say(Type type, string text)
    {
        if (!words.TryGetValue(type, out var said))
            words.Add(type, said = []);
        said.UnionWith(text.Split(", "));
    }
}
