namespace Songfeng.Game.Script;

/// <summary>The groups in which authors look for functions.</summary>
public enum FunctionCatalog
{
    Common, Player, Item, ItemGroup, Character, CharacterGroup, Map, MapEntity, MapEntityGroup, Fixture, Trigger, Dialog,
    Message, Quest, Errand, Battle, BattleEntity, BattleEntityGroup, Martial, Modifier, ModifierGroup, Building, Time, Math,
    Variable, String, Int, Float, Weather, Hide, Formation, Tournament, Instance, Tower, Obsolete,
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

    /// <summary>As what its conditions and actions find the one that it is at; null if it goes through nothing.</summary>
    public ContextArgType? Gives { get; internal init; }

    /// <summary>What of the run it answers with, and nothing else; null if it does more than that.</summary>
    public ContextArgType? Finds { get; internal init; }

    internal Body Run { get; }

    /// <summary>Kind, name, whether it takes any number of arguments, and whether the call brings about what it names.</summary>
    public (string ArgType, string Name, bool Multi, bool IsNew)[] Parameters { get; }

    public bool IsLastOptional { get; }

    /// <summary>Whether it takes or gives anything of this type.</summary>
    public bool IsAbout(string type) => ReturnType == type || Array.Exists(Parameters, parameter => parameter.ArgType == type);

    /// <summary>Whether something of this type comes about by it.</summary>
    public bool Makes(string type) => Array.Exists(Parameters, parameter => parameter.IsNew && parameter.ArgType == type);
}
