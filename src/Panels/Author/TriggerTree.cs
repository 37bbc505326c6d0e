namespace Songfeng.Panels;

/// <summary>What a trigger waits for, asks and does, each call with those in it.</summary>
static class TriggerTree
{
    public static IReadOnlyList<Branch> Of(Trigger trigger) =>
    [
        .. Calls(trigger, trigger.Events, "mEvents", "Desk.When", isTried: false),
        .. Calls(trigger, trigger.Conditions, "mConditions", "Desk.If", isTried: true),
        .. Calls(trigger, trigger.Actions, "mActions", "Desk.Then", isTried: true),
    ];

    static IEnumerable<Branch> Calls(Trigger trigger, List<CustomFunction> calls, string member, string mark, bool isTried) =>
        calls.Select((call, i) => Of(trigger, call, () => Find(trigger, $"{member}[{i}]"), Texts.GetText(mark), isTried));

    /// <summary>Those of a state stand with it.</summary>
    static string? Find(Trigger trigger, string path) => trigger.ID.Split('/') is [var state, var what]
        ? TableText.Find("ModifierInfo", state, $"{nameof(ModifierInfo.TriggerMap)}.{what}.{path}") : TableText.Find("Trigger", trigger.ID, path);

    /// <param name="isTried">An event comes by itself, all others can be called.</param>
    static Branch Of(Trigger trigger, CustomFunction call, Func<string?> where, string mark, bool isTried)
    {
        string written = ScriptText.Write(call);
        var inside = call.ArgList.Select(static arg => arg.FunctionValue).OfType<CustomFunction>();
        string head = inside.Aggregate(written, static (text, inner) => text.Replace(ScriptText.Write(inner), "…"));
        return new($"{mark}{written}{Told(trigger, call)}", mark + head, where, isTried ? () => ScriptTrial.Run(written, trigger) : null,
            [.. inside.Select(inner => Of(trigger, inner, where, "", isTried))])
        { IsOpen = false };
    }

    /// <summary>The words that it names by their key.</summary>
    static string Told(Trigger trigger, CustomFunction call) =>
        call.GetArg("LanguageText")?.StringValue is { } key && trigger.LanguageData?.GetText(key) is { Length: > 0 } text ? $"　“{text}”" : "";
}
