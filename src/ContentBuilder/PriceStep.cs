namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks that nothing is taken for an answer that the player can't be asked for before he gives it: <see cref="Price"/> reads it
/// out of the scripts, so it has to stand where it can be read.
/// </summary>
static class PriceStep
{
    public static void Run(Build build)
    {
        foreach (var trigger in Triggers.GetAllTriggers().Where(AnswersPlayer))
        {
            var settled = new HashSet<string>();
            for (int i = 0; i < trigger.Actions.Count; i++)
                if (FindFault(trigger.Actions[i], settled, isCertain: true) is { } fault)
                    build.AddProblem("Trigger/Triggers", $"{trigger.ID}.mActions[{i}]", fault);
        }
    }

    static bool AnswersPlayer(Trigger trigger) =>
        trigger.Events.Exists(static e => e.FuncType is nameof(CustomFunctionType.DialogClickEvent) or nameof(CustomFunctionType.QuestEvent));

    /// <param name="settled">Variables that the answer itself has set: before it they keep something else.</param>
    static string? FindFault(CustomFunction call, HashSet<string> settled, bool isCertain)
    {
        string name = call.FuncType ?? "";
        if (Takes(name))
            return !Price.Reads(name) ? $"nobody can be asked beforehand for what {name} takes: take things of one kind"
                : !isCertain ? $"{name} hangs on chance, or happens to several, so nobody can be asked for it: let it be lost instead"
                : Mentions(call, arg => arg.ValueType == FunctionValueType.Variable && settled.Contains(arg.StringValue!))
                    ? $"{name} takes what the answer has just worked out, so nobody can be asked for it: take it first"
                : null;
        if (name.StartsWith("Set", StringComparison.Ordinal) && call.GetArg(0) is { ValueType: FunctionValueType.String } variable)
            settled.Add(variable.StringValue!);
        isCertain &= Price.Reads(name) && !call.ArgList.Exists(static arg => arg.ParamIndex == 0 && IsChance(arg));
        return call.ArgList.Select(arg => arg.FunctionValue is { } inner ? FindFault(inner, settled, isCertain) : null)
            .FirstOrDefault(static fault => fault is not null);
    }

    static bool Takes(string function) => function.StartsWith("Consum", StringComparison.Ordinal)
        || function.StartsWith("RemoveInventoryItem", StringComparison.Ordinal)
        || function.StartsWith("RemoveBackpackItem", StringComparison.Ordinal);

    static bool IsChance(FunctionArg arg) => arg.FunctionValue is { } call && (call.FuncType == "Random" || call.ArgList.Exists(IsChance));

    static bool Mentions(CustomFunction call, Predicate<FunctionArg> what) =>
        call.ArgList.Exists(arg => what(arg) || arg.FunctionValue is { } inner && Mentions(inner, what));
}
