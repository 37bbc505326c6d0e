using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks that as much is paid as an answer says: 给五文 takes five coins, and 不给 none. What is asked for stands beside the answer
/// by itself, so only what doesn't fit it is told.
/// </summary>
static partial class SumStep
{
    public static void Run(Build build)
    {
        CheckQuestions(build);
        var read = build.Found.AllTriggers.SelectMany(static found =>
            found.Trigger.Events.Where(static waited => waited.FuncType == nameof(CustomFunctionType.QuestEvent)),
                static (found, waited) => (waited, found.Trigger))
            .ToLookup(static heard => (heard.waited.GetArg("Quest")?.StringValue, heard.waited.GetArg("QuestStage")?.IntValue),
                static heard => heard.Trigger);
        foreach (var (id, quest) in Quests.QuestInfos)
            foreach (var (number, stage) in quest.QuestStageMap)
                foreach (var option in stage.Options ?? [])
                {
                    var followed = read[(id, option.LinkStage)].SelectMany(static told => told.Actions).SelectMany(After);
                    if (Judge(quest.GetStageText(number, option.TextID), [.. followed]) is { } fault)
                        build.AddProblem("QuestInfo/QuestInfo", $"{id}.Texts.{number}.{option.TextID}", fault);
                }
    }

    static void CheckQuestions(Build build)
    {
        var numbers = new PossibleNumbers(build.Found);
        var heard = build.Found.AllTriggers.ToLookup(static found => found.Trigger.Events is [{ FuncType: nameof(CustomFunctionType.DialogClickEvent) } waited]
            ? waited.GetArg(0)?.StringValue : null, static found => found.Trigger);
        foreach (var (table, path, trigger) in build.Found.AllTriggers)
        {
            string? question = trigger.Actions.Select(static call => call.GetNew("Dialog")?.StringValue).FirstOrDefault(static asked => asked is not null);
            if (question is null || !heard[question].Any() || trigger.LanguageData?.Map is not { } texts)
                continue;
            var followed = heard[question].SelectMany(static told => told.Actions).ToList();
            foreach (int number in numbers.AnswersTo(question))
            {
                List<CustomFunction> calls = [.. followed.Where(call => PossibleNumbers.AnswerFor(call) is not { } other || other == number).SelectMany(After)];
                foreach (string answer in texts.GetValueOrDefault($"{number}")?.Split('\n') ?? [])
                    if (Judge(answer, calls) is { } fault)
                        build.AddProblem(table, $"{path}.Texts.{number}", fault);
            }
            if (texts.Values.Any(static text => Sum().IsMatch(text)) && !followed.SelectMany(After).Any(IsMoney))
                build.AddProblem(table, path, "it speaks of money, and whatever one answers, none changes hands");
        }
    }

    static string? Judge(string answer, List<CustomFunction> calls)
    {
        var paid = calls.Where(static call => call.FuncType == "ConsumeMoney").ToList();
        return Sum().Match(answer) is not { Success: true, Value: var sum }
            ? paid.Count > 0 && No().IsMatch(answer) ? "it declines, and costs money all the same" : null
            : !calls.Exists(IsMoney) ? $"it speaks of {sum}, and no money changes hands"
            : paid is [{ ArgList: [{ ValueType: FunctionValueType.Int, IntValue: var amount }] }]
                && !answer.Contains(Texts.GetMoneyText(amount), StringComparison.Ordinal) ? $"it speaks of {sum}, and costs {amount}"
            : null;
    }

    static IEnumerable<CustomFunction> After(CustomFunction call) =>
        call.ArgList.SelectMany(static arg => arg.FunctionValue is { } inner ? After(inner) : []).Prepend(call);

    static bool IsMoney(CustomFunction call) =>
        call.FuncType?.EndsWith("Money", StringComparison.Ordinal) == true
        || call.GetArg("ItemInfo")?.StringValue is { } thing && thing == Items.GameData.MoneyID;

    /// <summary>What each of many gives isn't paid by the school.</summary>
    [GeneratedRegex("(?<!一人)[一二两三四五六七八九十百千万]+(?:文|贯)")]
    private static partial Regex Sum();

    [GeneratedRegex("^(?:不给|不买|不用|不了|不要|谢谢)")]
    private static partial Regex No();
}
