/*
 * Registers script functions and finds them by name. A file of functions calls In to set the
 * group, then one adding method for each function, chosen by what its body answers. These methods
 * wrap the body so that it returns FunctionReturnData and pass it to the private Add, which builds
 * the ScriptFunction and stores it. Find serves the calls, and falls back on renamed words when
 * the name as written isn't there.
 */
using System.Runtime.CompilerServices;

namespace Songfeng.Game.Script;

/// <summary>All functions by name. Every room of the game adds its own, in a file of functions beside its models.</summary>
public sealed class FunctionTable
{
    /// <summary>
    /// One delegate for each kind of answer, so that the compiler checks a lambda against the
    /// method that adds it.
    /// </summary>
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
    /// <summary>
    /// Set by In and given to each function as it is added; a later In doesn't touch those already
    /// there.
    /// </summary>
    FunctionCatalog catalog;

    public IEnumerable<ScriptFunction> All => all.Values;

    /// <summary>
    /// The name as written wins. Only if it is missing are the former words replaced, one after
    /// another on the result so far: GenereateWudaoFu is looked up as GenerateTowerSlip. Null and
    /// unknown names give null.
    /// </summary>
    public ScriptFunction? Find(string? name) => name is null ? null
        : all.GetValueOrDefault(name) ?? all.GetValueOrDefault(formerWords.Aggregate(name, static (now, word) => now.Replace(word.Old, word.New)));

    /// <summary>The functions by which something of this type comes about.</summary>
    public IEnumerable<ScriptFunction> Making(string type) => All.Where(function => function.Makes(type));

    /// <summary>The group of the functions that are added next.</summary>
    public void In(FunctionCatalog group) => catalog = group;

    /// <summary>
    /// The conversion from int marks the answer as Int, so a caller that reads FloatValue gets 0.
    /// The compiler fills in file and line with the place of the call; callers leave them out.
    /// </summary>
    public void Int(string head, string tells, IntBody body, ContextArgType? finds = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c), finds: finds);

    public void Float(string head, string tells, FloatBody body, ContextArgType? gives = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c), gives: gives);

    public void Bool(string head, string tells, BoolBody body, ContextArgType? gives = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c), gives: gives);

    public void Text(string head, string tells, TextBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c));

    /// <summary>
    /// Goes through Of because an object doesn't convert by itself. Whatever the body returns is
    /// kept as an Object, even a boxed number.
    /// </summary>
    public void Object(string head, string tells, ObjectBody body, ContextArgType? gives = null, ContextArgType? finds = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => FunctionReturnData.Of(body(c)), gives: gives, finds: finds);

    /// <summary>
    /// The body chooses the kind itself, and its answer is passed on unchanged. This suits
    /// functions whose kind is known only when they run.
    /// </summary>
    public void Any(string head, string tells, AnyBody body, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) => body(c));

    /// <summary>
    /// The body returns nothing, so the wrapper answers default, an Object that is null.
    /// </summary>
    public void Action(string head, string tells, ActionBody body, Cost? costs = null, Cost? leads = null, ContextArgType? gives = null,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add(head, tells, (file, line), (in c) =>
        {
            body(c);
            return default;
        }, costs, leads, gives);

    /// <summary>Something that triggers can wait for. It isn't called: it comes.</summary>
    public void Event(string head, string tells, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Add($"{ArgumentType.Event} {head}", tells, (file, line), static (in _) => default);

    void Add(string head, string tells, (string File, int Line) place, ScriptFunction.Body body, Cost? costs = null, Cost? leads = null,
        ContextArgType? gives = null, ContextArgType? finds = null)
    {
        var function = new ScriptFunction(head, tells, catalog, body, place) { Costs = costs, Leads = leads, Gives = gives, Finds = finds };
        // Dictionary.Add throws on a name that is already there, so a duplicate shows while the
        // table is built and doesn't silently replace the first function.
        all.Add(function.Name, function);
    }
}
