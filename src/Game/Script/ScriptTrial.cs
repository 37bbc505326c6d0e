namespace Songfeng.Game.Script;

/// <summary>A call made by itself, for those who want to see what it does.</summary>
public static class ScriptTrial
{
    /// <summary>What it answers; nothing if it only does something.</summary>
    /// <param name="trigger">Whose texts it may name.</param>
    /// <exception cref="FormatException">It isn't written as a call, there is no such function, or it has failed.</exception>
    public static string Run(string text, Trigger? trigger = null)
    {
        var call = ScriptText.ReadCall(text);
        if (FindUnknown(call) is { } unknown)
            throw new FormatException(Spelling.Correct("function", unknown, FunctionModel.Functions.All.Select(static f => f.Name)));
        using var context = Contexts.Lend();
        if (trigger is not null)
            TriggerModel.Enter(trigger, context);
        string answer = $"{call.Execute(context)}";
        return call.HasFailed ? throw new FormatException($"'{text}' has failed.")
            : call.Function!.IsAction ? "" : answer;
    }

    static string? FindUnknown(CustomFunction call) => call.Function is null ? call.FuncType ?? ""
        : call.ArgList.Select(static arg => arg.FunctionValue is { } inner ? FindUnknown(inner) : null).FirstOrDefault(static name => name is not null);
}
