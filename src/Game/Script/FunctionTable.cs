using System.Runtime.CompilerServices;

namespace Songfeng.Game.Script;

/// <summary>The groups in which authors look for functions.</summary>
public enum FunctionCatalog
{
    Common, Player, Item, ItemGroup, Character, CharacterGroup, Map, MapEntity, MapEntityGroup, Fixture, Trigger, Dialog,
    Message, Quest, Errand, Battle, BattleEntity, BattleEntityGroup, Martial, Modifier, ModifierGroup, Building, Time, Math,
    Variable, String, Int, Float, Weather, Hide, Formation, Tournament, Instance, Tower, Obsolete,
}

/// <summary>What a running function sees of its call: the arguments, each worked out when it is asked for.</summary>
public readonly ref struct Call(CustomFunction node, Context? context)
{
    public Context Context => context ?? throw new InvalidOperationException("Nothing has set this off.");

    public CustomFunction Node => node;

    public int Count => node.ArgList.Count;

    /// <exception cref="ArgumentException">The call has no such argument. The interpreter then answers with nothing.</exception>
    public FunctionReturnData Arg(int index) =>
        (node.GetArg(index) ?? throw new ArgumentException($"argument {index} is missing")).GetValue(context);

    public int Int(int index) => Arg(index).IntValue;

    public float Float(int index) => Arg(index).FloatValue;

    public bool Bool(int index) => Arg(index).BoolValue;

    /// <summary>A last argument that authors may leave out: then it is false.</summary>
    public bool BoolIfGiven(int index) => index < Count && Bool(index);

    public string? Text(int index) => Arg(index).StringValue;

    public T? Object<T>(int index) where T : class => Arg(index).ObjectValue as T;

    /// <summary>Whether all conditions that fill this parameter hold; the first that fails ends it.</summary>
    public bool All(int parameter)
    {
        foreach (var arg in node.ArgList)
            if (arg.ParamIndex == parameter && !arg.GetValue(context).BoolValue)
                return false;
        return true;
    }

    public bool Any(int parameter)
    {
        foreach (var arg in node.ArgList)
            if (arg.ParamIndex == parameter && arg.GetValue(context).BoolValue)
                return true;
        return false;
    }

    /// <summary>Goes through a list; the calls inside find in this slot the one that it is at.</summary>
    public Walk<T> Through<T>(IEnumerable<T>? list, ContextArgType slot) => new(Context, list, slot);

    /// <summary>Those for whom all conditions that fill this parameter hold.</summary>
    public List<T> Matching<T>(IEnumerable<T>? list, ContextArgType slot, int parameter)
    {
        var matching = Context.GetList<T>();
        foreach (var one in Through(list, slot))
            if (All(parameter))
                matching.Add(one);
        return matching;
    }

    /// <summary>Whether all conditions that fill this parameter hold for one of them.</summary>
    public bool AnyMatches<T>(IEnumerable<T>? list, ContextArgType slot, int parameter)
    {
        foreach (var _ in Through(list, slot))
            if (All(parameter))
                return true;
        return false;
    }

    /// <summary>The same for each of them; also when there is nobody.</summary>
    public bool AllMatch<T>(IEnumerable<T>? list, ContextArgType slot, int parameter)
    {
        foreach (var _ in Through(list, slot))
            if (!All(parameter))
                return false;
        return true;
    }

    /// <summary>Runs all actions that fill this parameter for each of them.</summary>
    public void DoForEach<T>(IEnumerable<T>? list, ContextArgType slot, int parameter)
    {
        foreach (var _ in Through(list, slot))
            Do(parameter);
    }

    /// <summary>Runs all actions that fill this parameter.</summary>
    public void Do(int parameter)
    {
        foreach (var arg in node.ArgList)
            if (arg.ParamIndex == parameter)
                arg.GetValue(context);
    }
}

/// <summary>Adds to the price of an answer what a call behind it will come to.</summary>
public delegate void Cost(Price price, in Call call);

/// <summary>
/// A function that scripts can call. Its head, "Value SumInt(Value a, Value b)", is what authors and the content
/// builder know of it: the kind of its answer (Null for an action), its name, and the kind and name of each parameter;
/// "..." behind a parameter lets it take any number of arguments, "?" behind the last one lets authors leave it out,
/// "new" before it says that what it names comes about by the call.
/// </summary>
public sealed class ScriptFunction
{
    internal delegate FunctionReturnData Body(in Call call);

    internal ScriptFunction(string head, string tells, FunctionCatalog catalog, Body run, (string File, int Line) place)
    {
        int blank = head.IndexOf(' '), open = head.IndexOf('(');
        Head = head;
        Tells = tells;
        Catalog = catalog;
        Run = run;
        Place = place;
        ReturnType = head[..blank];
        Name = head[(blank + 1)..open];
        IsAction = ReturnType == ArgumentType.Action;
        string inside = head[(open + 1)..^1];
        IsLastOptional = inside.EndsWith('?');
        Parameters = inside == "" ? [] : Array.ConvertAll(inside.Split(", "), p =>
        {
            string[] words = p.Split(' ');
            return (words[^2], words[^1].TrimEnd('.', '?'), words[^1].EndsWith("...", StringComparison.Ordinal), words.Length > 2);
        });
    }

    public string Head { get; }

    /// <summary>What it does, or gives back, or what has happened when it comes: one line for authors.</summary>
    public string Tells { get; }
    public string Name { get; }
    public string ReturnType { get; }
    public FunctionCatalog Catalog { get; }
    public bool IsAction { get; }

    /// <summary>It acts on fighters and on nobody else, or only leads to other calls. Flags that are set in a rehearsal are forgotten with it.</summary>
    public bool StaysInFight => Leads is not null
        || Catalog is FunctionCatalog.BattleEntity or FunctionCatalog.BattleEntityGroup or FunctionCatalog.Formation
        || Makes("CountdownFlag")
        || Array.Exists(Parameters, static parameter => parameter.ArgType is "BattleEntity" or ArgumentType.Action);

    /// <summary>The file and the line that have it. Some names are put together there, so that no search finds them.</summary>
    public (string File, int Line) Place { get; }

    /// <summary>
    /// What it takes: whoever sets it off by an answer has to have that. <see cref="Price.Untold"/> if nobody can say it
    /// beforehand; null if it takes nothing.
    /// </summary>
    public Cost? Costs { get; internal init; }

    /// <summary>Which calls it makes in its turn, where that can be told beforehand: they cost what they cost by themselves.</summary>
    public Cost? Leads { get; internal init; }

    internal Body Run { get; }

    /// <summary>Kind, name, whether it takes any number of arguments, and whether the call brings about what it names.</summary>
    public (string ArgType, string Name, bool Multi, bool IsNew)[] Parameters { get; }

    public bool IsLastOptional { get; }

    /// <summary>Whether it takes or gives anything of this type.</summary>
    public bool IsAbout(string type) => ReturnType == type || Array.Exists(Parameters, parameter => parameter.ArgType == type);

    /// <summary>Whether something of this type comes about by it.</summary>
    public bool Makes(string type) => Array.Exists(Parameters, parameter => parameter.IsNew && parameter.ArgType == type);
}

/// <summary>All functions by name. Every room of the game adds its own, in a file of functions beside its models.</summary>
public sealed class FunctionTable
{
    public delegate int IntBody(in Call call);
    public delegate float FloatBody(in Call call);
    public delegate bool BoolBody(in Call call);
    public delegate string? TextBody(in Call call);
    public delegate object? ObjectBody(in Call call);
    public delegate void ActionBody(in Call call);
    public delegate FunctionReturnData AnyBody(in Call call);

    /// <summary>Words that stood in the names of functions once: what authors have written with them still runs.</summary>
    static readonly (string Old, string New)[] formerWords =
    [
        ("RandomQuest", "Errand"), ("ByDTrigger", "ByTrigger"), ("Appreciate", "Thanks"), ("WudaoFu", "TowerSlip"), ("Genereate", "Generate"),
        ("MapnEvent", "MapEvent"),
    ];

    readonly Dictionary<string, ScriptFunction> all = [];
    FunctionCatalog catalog;

    public IEnumerable<ScriptFunction> All => all.Values;

    public ScriptFunction? Find(string? name) => name is null ? null
        : all.GetValueOrDefault(name) ?? all.GetValueOrDefault(formerWords.Aggregate(name, static (now, word) => now.Replace(word.Old, word.New)));

    /// <summary>The functions by which something of this type comes about.</summary>
    public IEnumerable<ScriptFunction> Making(string type) => All.Where(function => function.Makes(type));

    /// <summary>The group of the functions that are added next.</summary>
    public void In(FunctionCatalog group) => catalog = group;

    public void Int(string head, string tells, IntBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c));

    public void Float(string head, string tells, FloatBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c));

    public void Bool(string head, string tells, BoolBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c));

    public void Text(string head, string tells, TextBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c));

    public void Object(string head, string tells, ObjectBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => FunctionReturnData.Of(body(c)));

    public void Any(string head, string tells, AnyBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c));

    public void Action(string head, string tells, ActionBody body, Cost? costs = null, Cost? leads = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) =>
        {
            body(c);
            return default;
        }, costs, leads);

    /// <summary>Something that triggers can wait for. It isn't called: it comes.</summary>
    public void Event(string head, string tells, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add($"{ArgumentType.Event} {head}", tells, (file, line), static (in _) => default);

    void Add(string head, string tells, (string File, int Line) place, ScriptFunction.Body body, Cost? costs = null, Cost? leads = null)
    {
        var function = new ScriptFunction(head, tells, catalog, body, place) { Costs = costs, Leads = leads };
        all.Add(function.Name, function);
    }
}
