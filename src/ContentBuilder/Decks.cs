namespace Songfeng.ContentBuilder;

/// <summary>
/// The lists from which scripts draw what happens next: each text there is a trigger. Other lists only keep what has been.
/// </summary>
public sealed class Decks
{
    readonly HashSet<string> lists, cards;

    public Decks(FoundInTables found)
    {
        // A card lies in a variable before it is played, and a whole deck may lie in the place of another.
        var played = Calls("ExecuteTrigger").Select(static call => Inner(call, 0, "StringVariableValue")).ToHashSet();
        lists = [.. Calls("SetStringVariable").Where(call => played.Contains(Text(call, 0)))
            .Select(static call => Inner(call, 1, "GetStringValueFromListByIndex")).OfType<string>()];
        lists.UnionWith([.. Calls("SetTriggerVariable").Where(call => lists.Contains(Text(call, 0) ?? "")).Select(static call => Text(call, 1)!)]);
        cards = [.. Calls("AddStringValue").Where(Deals).Select(static call => Text(call, 0)).OfType<string>()];

        List<CustomFunction> Calls(string function) => found.CallsOf(function);
    }

    public bool Has(string trigger) => cards.Contains(trigger);

    /// <summary>This call puts a card into one of them.</summary>
    public bool Deals(CustomFunction call) => call.FuncType == "AddStringValue" && lists.Contains(Text(call, 1) ?? "");

    static string? Text(CustomFunction call, int arg) => call.GetArg(arg)?.StringValue;

    /// <summary>What this function is called with inside the call.</summary>
    static string? Inner(CustomFunction call, int arg, string function) =>
        call.GetArg(arg)?.FunctionValue is { } inner && inner.FuncType == function ? Text(inner, 0) : null;
}
