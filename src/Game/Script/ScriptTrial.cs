namespace Songfeng.Game.Script;

/// <summary>A call made by itself, for those who want to see what it does.</summary>
public static class ScriptTrial
{
    /// <summary>What it answers; nothing if it only does something.</summary>
    /// <exception cref="FormatException">It isn't written as a call, there is no such function, or it has failed.</exception>
    public static string Run(string text)
    {
        var call = ScriptText.ReadCall(text);
        if (FunctionModel.Functions.Find(call.FuncType) is not { } function)
            throw new FormatException(Spelling.Correct("function", call.FuncType ?? "", FunctionModel.Functions.All.Select(static f => f.Name)));
        using var context = Contexts.Lend();
        string answer = $"{call.Execute(context)}";
        return call.HasFailed ? throw new FormatException($"'{text}' has failed.") : function.IsAction ? "" : answer;
    }
}
