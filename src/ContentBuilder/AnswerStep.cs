/*
 * Reports to the build what texts tell too early and what actions take without a price that can be
 * asked beforehand. Run goes through the quest stages first, then through the triggers: their
 * texts in any case, their actions just where the trigger waits for an answer. Both FindFault
 * methods return the first fault as a sentence, or null, and Run adds where it stands. The one for
 * calls descends into nested calls and hands down the variables set so far and whether the call is
 * certain.
 */
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks what follows an answer. Nothing is taken that the player can't be asked for before he gives it: <see cref="Price"/>
/// reads it out of the scripts, so it has to stand where it can be read. And nothing is told before it can have happened.
/// </summary>
static partial class AnswerStep
{
    public static void Run(Build build)
    {
        CheckQuests(build);
        foreach (var (table, path, trigger) in build.Found.AllTriggers)
        {
            bool isAnswer = trigger.Events.Exists(static waited =>
                waited.FuncType is nameof(CustomFunctionType.DialogClickEvent) or nameof(CustomFunctionType.QuestEvent));
            foreach (var (key, text) in trigger.LanguageData?.Map ?? [])
            {
                string[] lines = text.Split('\n');
                if (lines.Select(line => FindFault(line, isAnswer)).FirstOrDefault(static fault => fault is not null) is { } untimely)
                    build.AddProblem(table, $"{path}.Texts.{key}", untimely);
                // A single line serves for all ways, so the count matters from two lines on: three
                // lines to a question with two ways are a problem.
                if (lines.Length > 1 && Scenes.IsAnswer(key) && Scenes.CountWays(trigger) is var ways && ways != lines.Length)
                    build.AddProblem(table, $"{path}.Texts.{key}", $"it has {lines.Length} lines, and its question {ways}: one for each, or one for all");
            }
            if (!isAnswer)
                continue;
            // Shared by the actions of one trigger and filled in their order: taking a variable's
            // amount before it is set passes, and after it doesn't.
            var settled = new HashSet<string>();
            for (int i = 0; i < trigger.Actions.Count; i++)
                if (FindFault(trigger.Actions[i], settled, isCertain: true) is { } fault)
                    build.AddProblem(table, $"{path}.mActions[{i}]", fault);
        }
    }

    /// <summary>The stages that come with an answer and what follows them by itself: meanwhile the clock stands.</summary>
    static void CheckQuests(Build build)
    {
        foreach (var (id, quest) in Quests.QuestInfos)
        {
            var stages = quest.QuestStageMap;
            // Numbers that an option or a preceding stage leads to. A stage that nothing leads to
            // isn't checked, and a number without a stage does no harm, since it is just looked up
            // here.
            var led = stages.Values.SelectMany(static stage => (stage.Options ?? []).Select(static option => option.LinkStage).Append(stage.NextStage))
                .ToHashSet();
            foreach (var (number, stage) in stages)
                if (led.Contains(number) && stage.MessageList.Exists(line =>
                    !LetsTimePass(line) && OtherDay().IsMatch(quest.GetStageText(number, line.TextID))))
                    build.AddProblem("QuestInfo/QuestInfo", $"{id}.QuestStageMap.{number}",
                        "it tells of another hour or day, but no time has passed since the answer: a trigger at the line can GoOnUntil that hour");
        }
    }

    /// <summary>
    /// A line is excused by its own trigger alone, if one of the outermost actions sets an Hour. No
    /// trigger counts as no time passed.
    /// </summary>
    static bool LetsTimePass(QuestMessage line) => Triggers.GetTrigger(line.TriggerID)?.Actions.Exists(static call => call.GetNew("Hour") is not null) == true;

    static string? FindFault(string line, bool isAnswer)
    {
        var (atOnce, nights, _) = ScriptTexts.SplitByNights(line);
        // For an answer just the part before the first night is searched, so 次日 is a fault there
        // but may stand after [Later=1]. Elsewhere such words are free, but nights are not.
        return nights > 0 && !isAnswer ? "only what comes of an answer can be told later"
            : isAnswer && OtherDay().IsMatch(atOnce) ? "it tells of another hour or day: with [Later=1] in front it comes after a night"
            : null;
    }

    /// <param name="settled">Variables that the answer itself has set: before it they keep something else.</param>
    static string? FindFault(CustomFunction call, HashSet<string> settled, bool isCertain)
    {
        if (call.Function is not { } function)
            return null;
        string name = function.Name;
        // A call that costs something ends the search here: what is nested in it isn't looked at,
        // and it settles no variables.
        if (function.Costs is { } cost)
            return cost == Price.Untold ? $"nobody can be asked beforehand for what {name} takes: take things of one kind"
                : !isCertain ? $"{name} hangs on chance, or happens to several, so nobody can be asked for it: let it be lost instead"
                : Mentions(call, arg => arg.ValueType == FunctionValueType.Variable && settled.Contains(arg.StringValue!))
                    ? $"{name} takes what the answer has just worked out, so nobody can be asked for it: take it first"
                : null;
        // The type is compared by its end, so longer names that end in Variable count too. An
        // index beyond the parameters gives no type and is passed over.
        foreach (var arg in call.ArgList)
            if (function.IsAction && arg.ValueType == FunctionValueType.String
                && function.Parameters.ElementAtOrDefault(arg.ParamIndex).ArgType?.EndsWith(ArgumentType.Variable, StringComparison.Ordinal) == true)
                settled.Add(arg.StringValue!);
        // Once false it stays false for whatever lies deeper. It holds through calls that have
        // Leads, unless their first argument contains a Random at any depth.
        isCertain &= function.Leads is not null && !call.ArgList.Exists(static arg => arg.ParamIndex == 0 && IsChance(arg));
        return call.ArgList.Select(arg => arg.FunctionValue is { } inner ? FindFault(inner, settled, isCertain) : null)
            .FirstOrDefault(static fault => fault is not null);
    }

    static bool IsChance(FunctionArg arg) => arg.FunctionValue is { } call && (call.FuncType == "Random" || call.ArgList.Exists(IsChance));

    static bool Mentions(CustomFunction call, Predicate<FunctionArg> what) =>
        call.ArgList.Exists(arg => what(arg) || arg.FunctionValue is { } inner && Mentions(inner, what));

    /// <summary>
    /// Found anywhere in the text, so 几天 also hits 这几天. 第一天 passes, as the numbers begin with 二,
    /// and 天亮 counts just before a comma, a full stop or 时.
    /// </summary>
    [GeneratedRegex("第二年|第[二三四五六七八九十]+天|次日|隔天|几天|天亮[，。时]|下午|日落|散集|天黑|晚上|当晚|半夜|一夜|睡得很|如今")]
    private static partial Regex OtherDay();
}
