using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks that what is told is true at that moment: the hour and the weather that a story begins with, that news of somebody
/// isn't told when he is gone, and that the words of a text fit what its row says of it.
/// </summary>
static partial class MomentStep
{
    public static void Run(Build build)
    {
        CheckWords(build);
        var delayed = build.Found.Calls.Where(static call => call.GetArg("TimeQuarter") is not null)
            .Select(static call => call.GetArg("Trigger")?.StringValue).ToHashSet();
        foreach (var (table, path, trigger) in build.Found.AllTriggers)
        {
            var calls = trigger.Conditions.Concat(trigger.Actions).SelectMany(All).ToList();
            foreach (var begun in calls.Where(static call => call.GetNew("QuestStage") is not null))
                CheckStage(begun);
            if (delayed.Contains(trigger.ID) && calls.Find(IsNewsOfSomebodyGone) is { } news)
                build.AddProblem(table, path,
                    $"it tells of ${VariableOf(news)} later, and doesn't ask whether he is still there: CheckCharacterListContainCharacter does");

            void CheckStage(CustomFunction begun)
            {
                if (begun.GetArg("Quest")?.StringValue is not { } id
                    || begun.GetNew("QuestStage") is not { ValueType: FunctionValueType.Int, IntValue: var number }
                    || Quests.GetQuestInfo(id) is not { } quest || quest.QuestStageMap.GetValueOrDefault(number) is not { } stage)
                    return;
                IEnumerable<string>[] moment = [.. FindMoment(trigger)];
                bool knowsHour = trigger.Events.Exists(static waited => waited.FuncType == nameof(CustomFunctionType.TimeEvent))
                    || calls.Exists(static call => call.Function?.IsAbout("Hour") == true);
                bool knowsWeather = calls.Exists(static call => call.Function?.IsAbout("WeatherType") == true);
                foreach (var line in stage.MessageList)
                {
                    knowsHour |= Triggers.GetTrigger(line.TriggerID)?.Actions.Exists(static call => call.GetNew("Hour") is not null) == true;
                    string text = quest.GetStageText(number, line.TextID);
                    Compare(build, "QuestInfo/QuestInfo", $"{id}.QuestStageMap.{number}", text, moment);
                    if (!knowsHour && Hour().IsMatch(text))
                        Problem("it names the hour", "Hour");
                    if (!knowsWeather && Weather().IsMatch(text))
                        Problem("it names the weather", "WeatherType");
                }

                void Problem(string what, string type)
                {
                    var remedies = FunctionModel.Functions.All.Where(function => function.IsAbout(type)).Select(static function => function.Name);
                    build.AddProblem("QuestInfo/QuestInfo", $"{id}.QuestStageMap.{number}",
                        $"{what}, but '{trigger.ID}' begins it at any: it wants {string.Join(" or ", remedies)}");
                }
            }

            bool IsNewsOfSomebodyGone(CustomFunction call) => call is { Function: { ReturnType: "StringValue", Parameters: [("Character", _, _, _)] } }
                && VariableOf(call) is { } who
                && !calls.Exists(asked => asked.Function?.ReturnType == ArgumentType.Condition && asked.ArgList.Exists(arg => IsVariable(arg, who)));
        }
    }

    static IEnumerable<CustomFunction> All(CustomFunction call) =>
        call.ArgList.SelectMany(static arg => arg.FunctionValue is { } inner ? All(inner) : []).Prepend(call);

    static string? VariableOf(CustomFunction call) => call.GetArg(0) is { ValueType: FunctionValueType.Variable, StringValue: var variable } ? variable : null;

    static bool IsVariable(FunctionArg arg, string name) => arg.ValueType == FunctionValueType.Variable && arg.StringValue == name;

    [GeneratedRegex("傍晚|天刚[亮黑]|天快[亮黑]|天还?没亮|天[亮黑]了|天亮开门")]
    private static partial Regex Hour();

    [GeneratedRegex("躲[雨雪]|[雨雪]到|下着[雨雪]|[雨雪](还在下|停了)")]
    private static partial Regex Weather();
}
