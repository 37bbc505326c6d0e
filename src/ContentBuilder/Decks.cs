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
        var played = found.Calls.Select(static call => Inner(call, "Trigger", "StringVariable")).OfType<string>().ToHashSet();
        var changes = found.Calls.Where(static call => call.Function?.IsAction == true).ToList();
        lists = [.. changes.Where(call => played.Contains(Text(call, "StringVariable") ?? "")).Select(static call => Inner(call, "StringValue", "StringList"))
            .OfType<string>()];
        lists.UnionWith([.. changes.Where(call => lists.Contains(Text(call, "TriggerVariable") ?? ""))
            .Select(static call => Text(call, "TriggerVariableValue")).OfType<string>()]);
        cards = [.. found.Making("ListedText").Where(Deals).Select(static call => Text(call, "ListedText")).OfType<string>()];
    }

    public bool Has(string trigger) => cards.Contains(trigger);

    /// <summary>This call puts a card into one of them.</summary>
    public bool Deals(CustomFunction call) => call.GetNew("ListedText") is not null && lists.Contains(Text(call, "StringList") ?? "");

    static string? Text(CustomFunction call, string type) => call.GetArg(type)?.StringValue;

    /// <summary>What the call has inside the argument of one type for one of another.</summary>
    static string? Inner(CustomFunction call, string type, string inside) =>
        call.GetArg(type)?.FunctionValue is { } inner ? Text(inner, inside) : null;
}
