using System.Text.RegularExpressions;

namespace Songfeng.Panels;

/// <summary>What can stand in a call where an argument of some type is wanted.</summary>
public static partial class Choices
{
    const string NotBegun = "-1";

    /// <summary>Words, ids and variables come first, then calls that answer with it. Of most else there is what scripts already write.</summary>
    /// <param name="call">As far as it is written: with a quest in it, its stages can be picked.</param>
    public static IEnumerable<string> For(string type, string call)
    {
        if (type == "QuestStage" && StagesIn(call).ToList() is { Count: > 0 } stages)
            return stages.Append(NotBegun);
        string[] words = ArgumentType.WordsOf(type);
        List<string> choices =
        [
            .. words,
            .. ArgumentType.KindOf(type) == ValueKind.Bool ? ["true", "false"] : Enumerable.Empty<string>(),
            .. Quoted(Known.All(type) ?? []),
            .. type.EndsWith(ArgumentType.Variable, StringComparison.Ordinal) ? Quoted(VariablesFor(type)) : VariablesOf(type),
            .. CallsFor(answer => answer == type),
        ];
        if (words.Length == 0 && !ArgumentType.IsPlain(type))
            choices = [.. choices.Union(Written(type))];
        return choices.Count > 0 ? choices : CallsFor(answer => ArgumentType.Fits(answer, type));
    }

    static IEnumerable<string> Quoted(IEnumerable<string> ids) => ids.Select(static id => $"'{id}'");

    static IEnumerable<string> CallsFor(Predicate<string> answers) =>
        FunctionModel.Functions.All.Where(function => answers(function.ReturnType)).Select(static function => DeskPages.Skeleton(function));

    static IEnumerable<string> StagesIn(string call) =>
        QuestsIn(call).SelectMany(static quest => quest.QuestStageMap.Keys).Order().Select(static stage => $"{stage}");

    static IEnumerable<QuestInfo> QuestsIn(string call) => QuotedID().Matches(call).Select(static id => Quests.GetQuestInfo(id.Value)).OfType<QuestInfo>();

    /// <summary>What players call each of them; of a stage, with what it begins.</summary>
    public static Func<string, string> NamesFor(string type, string call)
    {
        if (type == "QuestStage")
            return stage => QuestsIn(call).Select(quest => BeginningOf(quest, stage)).FirstOrDefault(static words => words != "") ?? "";
        var ids = Known.All(type)?.ToHashSet() ?? [];
        // A past and a crop can both be '2', so the table that has just these ids comes first. Of what has no name there others may
        // know one; only pasts and traits are called like nobody else.
        var names =
            (from table in Known.Entries
             let isTheirs = ids.SetEquals(table.Entries.Select(static entry => entry.ID))
             orderby isTheirs descending
             from entry in table.Entries
             where ids.Contains(entry.ID) && (isTheirs || entry.Entry is not (CharacterSetting or Characteristic))
             group DeskPages.NameOf(entry.ID, entry.Entry) by entry.ID)
            .ToDictionary(static same => $"'{same.Key}'", static same => same.FirstOrDefault(static name => name != "") ?? "");
        return id => names.GetValueOrDefault(id, "");
    }

    static string BeginningOf(QuestInfo quest, string stage) => stage == NotBegun ? Texts.GetText("Desk.NotBegun")
        : int.TryParse(stage, out int number) && quest.QuestStageMap.GetValueOrDefault(number)?.MessageList is [var first, ..]
            ? quest.GetStageText(number, first.TextID) : "";

    /// <summary>Those that can be named as such an argument.</summary>
    static IEnumerable<string> VariablesFor(string type) =>
        Triggers.GameData.VariableMap.Keys.Where(name => ArgumentType.Fits(ArgumentType.KeptBy(type), Triggers.GetArgumentType(name)!));

    /// <summary>Those whose value is such an argument.</summary>
    static IEnumerable<string> VariablesOf(string type) => Triggers.GameData.VariableMap.Values
        .Where(variable => Triggers.GameData.TriggerVariableTypeInfoMap[variable.Type].FunctionArgType == type).Select(static variable => '$' + variable.ID);

    static IEnumerable<string> Written(string type) => Triggers.GetAllTriggers()
        .SelectMany(static trigger => trigger.Events.Concat(trigger.Conditions).Concat(trigger.Actions)).SelectMany(call => Written(call, type)).Distinct()
        .Order(StringComparer.Ordinal);

    static IEnumerable<string> Written(CustomFunction call, string type)
    {
        foreach (var arg in call.ArgList)
            if (arg.FunctionValue is { } inner)
                foreach (string found in Written(inner, type))
                    yield return found;
            else if (call.Function?.Parameters.ElementAtOrDefault(arg.ParamIndex).ArgType == type && arg.ValueType != FunctionValueType.Variable)
                yield return arg.ValueType == FunctionValueType.String ? $"'{arg.StringValue}'" : $"{arg.GetValue(null)}";
    }

    [GeneratedRegex("(?<=')[^']+(?=')")]
    private static partial Regex QuotedID();
}
