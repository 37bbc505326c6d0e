namespace Songfeng.ContentBuilder;

/// <summary>
/// Calls that ask for the one at whom a list is, or for the number of a count, where none is gone through: nobody is the
/// answer, and whatever is done to nobody is not done.
/// </summary>
sealed class AskedInVain
{
    static readonly ScriptFunction[] walks = [.. FunctionModel.Functions.All.Where(static function => function.Gives is not null)];

    /// <summary>By the call that asks. Null once it has an answer: a script that others set off knows what they go through.</summary>
    readonly Dictionary<CustomFunction, string?> faults = [];
    readonly HashSet<(object Script, ulong Given)> read = [];

    /// <summary>A condition that stands by itself is left out: the game asks it, and says about whom.</summary>
    public AskedInVain(FoundInTables found)
    {
        foreach (var (_, _, script) in found.Scripts)
            ReadScript(script, 0);
    }

    /// <summary>Null if it gets an answer.</summary>
    public string? Why(CustomFunction call) => faults.GetValueOrDefault(call);

    /// <param name="given">A bit for each <see cref="ContextArgType"/> that is gone through around it.</param>
    void ReadScript(object? script, ulong given)
    {
        if (script is null || !read.Add((script, given)))
            return;
        IEnumerable<CustomFunction> calls = script switch
        {
            Trigger trigger => trigger.Events.Concat(trigger.Conditions).Concat(trigger.Actions),
            Formula formula => formula.FormulaItemMap.Values.Select(static item => item.Function).OfType<CustomFunction>(),
            _ => [],
        };
        foreach (var call in calls)
            Read(call, given);
    }

    void Read(CustomFunction call, ulong given)
    {
        if (call.Function is not { } function)
            return;
        if (function.Finds is { } wanted && Array.Exists(walks, walk => walk.Gives == wanted))
            if (Has(given, wanted))
                faults[call] = null;
            else
                faults.TryAdd(call, Tell(function, given));
        foreach (var arg in call.ArgList)
        {
            string? type = function.Parameters.ElementAtOrDefault(arg.ParamIndex).ArgType;
            // The list itself is found before it is gone through.
            ulong inside = function.Gives is { } each && type is ArgumentType.Condition or ArgumentType.Action or "Formula" ? given | Bit(each) : given;
            if (arg.FunctionValue is { } inner)
                Read(inner, inside);
            else if (type == "Formula")
                ReadScript(Formulas.GetFormula(arg.StringValue), inside);
            // What runs later has forgotten it.
            else if (type == "Trigger" && !function.IsAbout("TimeQuarter"))
                ReadScript(Triggers.GetTrigger(arg.StringValue), inside);
        }
    }

    static string Tell(ScriptFunction asked, ulong given)
    {
        var meant = FunctionModel.Functions.All.FirstOrDefault(other =>
            other.ReturnType == asked.ReturnType && other.Finds is { } found && Has(given, found));
        return $"{asked.Name} has no answer here: " + (meant is not null ? $"it wants {meant.Name}"
            : $"it belongs into {string.Join(" or ", walks.Where(walk => walk.Gives == asked.Finds).Select(static walk => walk.Name))}");
    }

    static ulong Bit(ContextArgType kind) => 1ul << (int)kind;

    static bool Has(ulong given, ContextArgType kind) => (given & Bit(kind)) != 0;
}
