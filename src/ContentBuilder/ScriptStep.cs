using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks the scripts of all tables. Running ones never complain: a slip of the pen there only shows as a 0, or as
/// something that never happens.
/// </summary>
sealed partial class ScriptStep(Action<string, string> problem, FoundInTables found, PossibleNumbers numbers, AskedInVain inVain, Trigger? trigger)
{
    /// <summary>The events that the code of the game raises; none where its sources are missing.</summary>
    static HashSet<string> raised = [];

    static SeasonInfo[] seasons = [];

    public static void Run(Build build)
    {
        raised = [.. build.Sources.SelectMany(file => Raising().Matches(file.Code)).Select(call => call.Groups[1].Value)];
        seasons = [.. build.Found.Things.Select(static one => one.Thing).OfType<SeasonInfo>()];
        var numbers = new PossibleNumbers(build.Found);
        var inVain = new AskedInVain(build.Found);
        foreach (var (table, path, script) in build.Found.Scripts)
        {
            var step = new ScriptStep((where, what) => build.AddProblem(table, path + where, what), build.Found, numbers, inVain, script as Trigger);
            switch (script)
            {
                case Trigger: step.CheckTrigger(isRule: table == "Trigger/Triggers"); break;
                case Formula formula: step.CheckFormula(formula); break;
                case VariableValue value: step.CheckValue(value); break;
                case CustomFunction call: step.CheckCall(call, ArgumentType.Condition, ""); break;
            }
        }
        foreach (var function in FunctionModel.Functions.All)
            foreach (string type in function.Parameters.Select(p => p.ArgType).Append(function.ReturnType))
                if (ArgumentType.KindOf(type) is null)
                    build.Problems.Add(Path.GetRelativePath(build.Content, function.Place.File), function.Place.Line,
                        $"{function.Name}: there is no type '{type}'");
    }

    /// <param name="isRule">It waits for events by itself; others belong to something that sets them off.</param>
    void CheckTrigger(bool isRule)
    {
        numbers.Enter(trigger);
        CheckCalls(trigger!.Events, ArgumentType.Event, ".mEvents");
        CheckCalls(trigger.Conditions, ArgumentType.Condition, ".mConditions");
        CheckCalls(trigger.Actions, ArgumentType.Action, ".mActions");
        foreach (string contradiction in FindContradictions(trigger.Conditions))
            problem(".mConditions", $"it can never run: {contradiction}");
        int[] answered = [.. trigger.Actions.Select(PossibleNumbers.AnswerFor).OfType<int>()];
        if (answered.CountBy(static answer => answer).FirstOrDefault(static same => same.Value > 1) is { Value: > 0, Key: var twice }
            && numbers.Clicked.Except(answered).ToArray() is [var never, ..])
            problem(".mActions", $"two actions are for the answer {twice}, and none for {never}");
        foreach (var (key, text) in trigger.LanguageData?.Map ?? [])
            foreach (string word in ScriptTexts.UnknownIn(text))
                problem($".Texts.{key}", $"nobody knows what [{word}] means");
        for (int i = 0; i < trigger.Events.Count; i++)
            if (trigger.Events[i] is { FuncType: nameof(CustomFunctionType.SpecificEntityEvent), ArgList: [{ StringValue: { } who }, var what, ..] }
                && OfferedDeeds.WhyNot(found, who, (EntityEvent)what.IntValue) is { } lack)
                problem($".mEvents[{i}]", $"it can never come: {lack}");
        for (int i = 0; i < trigger.Events.Count && isRule && !trigger.Ignore; i++)
            if (WhyNever(trigger.Events[i]) is { } why)
                problem($".mEvents[{i}]", $"it can never come: {why}");
        if (!isRule || found.IsSetOff(trigger.ID))
            return;
        if (trigger.Ignore || trigger.Events.Count == 0)
            problem("", "it can never run: it waits for no event, no script calls it, and it is in no deck");
        else if (!trigger.Enable && !found.IsSetOff(trigger.Catalog))
            problem("", "it can never run: it is off, and nobody switches it on");
    }

    /// <summary>Conditions that can't hold at the same time.</summary>
    static IEnumerable<string> FindContradictions(List<CustomFunction> conditions)
    {
        foreach (var both in conditions.Count < 2 ? [] : conditions.Select(Claim).GroupBy(static claim => claim.What))
            if (both.Select(static claim => claim.Holds).Distinct().Count() > 1)
                yield return $"{both.Key} would have to hold and not to hold";
        var all = conditions.Select(LimitsOf).OfType<(string What, int Least, int Most)>().ToList();
        foreach (var limits in all.GroupBy(static limits => limits.What))
            if (limits.Count() > 1 && limits.Max(static limit => limit.Least) > limits.Min(static limit => limit.Most))
                yield return $"{limits.Key} can't be as much and as little as that";
        if (all.Find(static limits => limits.What == "NowTimeSeason()") is (not null, var first, var last) && first <= last
            && conditions.Find(condition => condition is { FuncType: "CheckWeather", ArgList: [{ BoolValue: true }, { IntValue: var sky }] }
                && !seasons.Take(last).Skip(first - 1).Any(season => season.ContainWeathers.Contains((Weather)sky))) is { } weather)
            yield return $"{ScriptText.Write(weather)} doesn't hold in that season";
    }

    void CheckCalls(List<CustomFunction> calls, string wanted, string where)
    {
        for (int i = 0; i < calls.Count; i++)
        {
            CheckCall(calls[i], wanted, $"{where}[{i}]");
            if (calls[i].FailedTextID is not { } key)
                continue;
            if (!HasText(key) && !Texts.ContainsText(key))
                problem($"{where}[{i}]", $"neither the trigger nor anybody else has a text '{key}'");
            CheckTelling(key, Telling.ByNobody);
        }
    }

    /// <summary>What a condition is about, and whether it wants that to be so: "Not(IsOpen())", "CheckCountdownFlag(false, 'rain')".</summary>
    static (string What, bool Holds) Claim(CustomFunction condition)
    {
        if (condition is { FuncType: "Not" } && condition.GetArg(0)?.FunctionValue is { } inner)
        {
            var (what, isSo) = Claim(inner);
            return (what, !isSo);
        }
        string text = ScriptText.Write(condition).Split(" else ")[0];
        // Only of the condition's own argument: two lists may well be asked for people who are and who aren't.
        return condition.ArgList.Find(static arg => arg.ValueType == FunctionValueType.Bool) is { BoolValue: var holds } && TrueOrFalse().Count(text) == 1
            ? (TrueOrFalse().Replace(text, "true"), holds) : (text, true);
    }

    /// <summary>Between what a condition wants a number to be: "CompareValue(GetMoney(), >=, 10)".</summary>
    public static (string What, int Least, int Most)? LimitsOf(CustomFunction condition)
    {
        if (condition is not { FuncType: "CompareValue", ArgList: [{ FunctionValue: { } counted }, { IntValue: var how }, var limit] }
            || limit is not { ValueType: FunctionValueType.Int, IntValue: var than })
            return null;
        var (least, most) = ArgumentType.RangeOf(counted.Function?.ReturnType ?? "");
        return (ScriptText.Write(counted), Math.Max(least, (CompareType)how switch
        {
            CompareType.Larger => than + 1,
            CompareType.LargerEqual or CompareType.Equal => than,
            _ => least,
        }), Math.Min(most, (CompareType)how switch
        {
            CompareType.Less => than - 1,
            CompareType.LessEqual or CompareType.Equal => than,
            _ => most,
        }));
    }

    static string? WhyNever(CustomFunction node)
    {
        if (!Enum.TryParse<CustomFunctionType>(node.FuncType, out var type) || node.Function is not { } waited)
            return null;
        if (node.ArgList.Exists(a => a.ValueType == FunctionValueType.Function))
            return "its particulars must be written out, not worked out";
        return type switch
        {
            CustomFunctionType.ElapsedTimeEvent => "only AddDynamicTrigger works out the quarter that it waits for: it wants TimeElapsedEvent or TimeEvent",
            CustomFunctionType.TimeEvent => (CompareType)(node.GetArg(0)?.IntValue ?? 0)
                is not (CompareType.Equal or CompareType.LargerEqual or CompareType.Larger)
                ? "time goes on, so it would come before, and not then" : WhyNever(node.GetArg(1)?.IntValue ?? 0),
            CustomFunctionType.MapActionWithPositionEvent when node.GetArg(0)?.StringValue is null or "" => "it names no place",
            _ => waited.Parameters.Length > 0 && !TriggerModel.Facts.ContainsKey(type) || raised.Count > 0 && !raised.Contains(node.FuncType)
                ? "the game doesn't tell of it: no code has it in a call of TriggerEvent, Fire or Tell..."
                : null,
        };
    }

    /// <summary>An even hour is the second half of a double hour: it begins with the fourth quarter.</summary>
    static string? WhyNever(int date)
    {
        int hour = date / 10 % 100, quarter = date % 10;
        return date / 100_000 % 10 > 4 || date / 1000 % 100 > 30 || hour > 24 ? "there is no such date"
            : quarter > 7 || quarter < 4 && hour % 2 == 0 && hour < 24 && date > 0 ? "that hour has no such quarter, an even one begins with 4"
            : null;
    }

    void CheckFormula(Formula formula)
    {
        int values = 0;
        foreach (int id in formula.PostStack)
        {
            var item = formula.FormulaItemMap[id];
            if (item.Type == FormulaItemType.Symbol)
                values = values < 2 ? int.MinValue : values - 1;
            else
                values++;
            if (item.Type is FormulaItemType.Function or FormulaItemType.IntFunction)
                CheckCall(item.Function, item.Type == FormulaItemType.Function ? "FloatValue" : "Value", "");
            else if (item.Type is FormulaItemType.IntVariable or FormulaItemType.FloatVariable)
                CheckVariable(item.VariableID, item.Type == FormulaItemType.IntVariable ? "Value" : "FloatValue", "");
        }
        if (values != 1)
            problem("", "the formula has no result: operators and values don't match");
    }

    void CheckValue(VariableValue value)
    {
        if (value.Type == VariableValueType.Formula && Formulas.GetFormula(value.Value) is null)
            problem("", $"there is no formula '{value.Value}'");
        else if (value.Type == VariableValueType.Value
            && value.Value is { } text
            && !float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _))
            problem("", $"'{text}' is no number");
    }

    void CheckCall(CustomFunction? call, string? wanted, string where)
    {
        if (call?.Function is not { } function)
        {
            problem(where, Spelling.Correct("function", call?.FuncType ?? "", FunctionModel.Functions.All.Select(static f => f.Name)));
            return;
        }
        if (wanted is not null && !ArgumentType.Fits(function.ReturnType, wanted))
            problem(where, $"{function.Name} gives {function.ReturnType}, but {wanted} is wanted");
        if (inVain.Why(call) is { } nobody)
            problem(where, nobody);
        var given = new int[function.Parameters.Length];
        int last = 0;
        foreach (var arg in call!.ArgList)
        {
            if (arg.ParamIndex >= given.Length)
            {
                problem(where, $"too many arguments for {function.Head}");
                return;
            }
            if (arg.ParamIndex < last)
                problem(where, $"the arguments of {function.Head} are out of order");
            last = arg.ParamIndex;
            given[last]++;
            string type = function.Parameters[last].ArgType;
            if (type == "TriggerVariableValue")
                type = Triggers.GetArgumentType(call.GetArg(0)?.StringValue) ?? type;
            // Whether something is done is asked before that.
            if (type == ArgumentType.Condition)
                CheckArgument(arg, type, $"{function.Name}, {function.Parameters[last].Name}", where);
            else
                numbers.Inside(call, () => CheckArgument(arg, type, $"{function.Name}, {function.Parameters[last].Name}", where));
        }
        CheckPlaces(call, where);
        CheckTelling(call);
        if (call.GetArg(0) is { ValueType: FunctionValueType.Int, IntValue: var from }
            && call.GetArg(1) is { ValueType: FunctionValueType.Int, IntValue: var to }
            && from > to && function.Parameters is [{ Name: "from" }, { Name: "to" }, ..])
            problem(where, $"{function.Name} goes from {from} to {to}");
        if (LimitsOf(call) is var (_, least, most) && (least > most
            || numbers.Of(call.GetArg(0)) is { Count: > 0 } possible && !possible.Any(number => number >= least && number <= most)))
            problem(where, $"this can never hold: {ScriptText.Write(call)}");
        if (found.Decks.Deals(call) && call.GetArg("ListedText")?.StringValue is { } card && Known.WhyNot("Trigger", card) is { } unknown)
            problem(where, unknown);
        if (call.GetNew("QueueMessage")?.StringValue is { } story && WhyUnheard(story) is { } fault)
            problem(where, fault);
        if (call.GetArg("Dialog")?.StringValue is { } dialog && WhyAlone(dialog, isAsked: function.Makes("Dialog")) is { } why)
            problem(where, why);
        if (function.Parameters is [("Quest", _, _, _), ("QuestStage", _, _, _), ..]
            && call.GetArg(1) is { ValueType: FunctionValueType.Int, IntValue: >= 0 and var stage }
            && Quests.GetQuestInfo(call.GetArg(0)?.StringValue)?.QuestStageMap.ContainsKey(stage) == false)
            problem(where, $"the quest '{call.GetArg(0)!.StringValue}' has no stage {stage}");
        for (int i = 0; i < given.Length; i++)
            if (!function.Parameters[i].Multi && given[i] != 1 && !(given[i] == 0 && i == given.Length - 1 && function.IsLastOptional))
                problem(where, given[i] == 0
                    ? $"'{function.Parameters[i].Name}' is missing for {function.Head}"
                    : $"'{function.Parameters[i].Name}' is there twice for {function.Head}");
    }

    /// <summary>Places that nothing fills are read as they are written: "{1}".</summary>
    void CheckPlaces(CustomFunction call, string where)
    {
        int filled = call.Function!.Parameters is [{ Name: "format" }, ..] ? call.ArgList.Count - 1 : 0;
        foreach (string name in call.ArgList.SelectMany(arg => NamesOf(arg.FunctionValue)))
            if (trigger?.LanguageData?.Map.GetValueOrDefault(name) is { } text
                && Place().Matches(text).Select(static place => place.Value[1] - '0').DefaultIfEmpty(-1).Max() is var last && last >= filled)
                problem(where, $"the text '{name}' has a place {{{last}}}, and {call.FuncType} puts nothing there");
    }

    /// <summary>The texts of the trigger that this call may give.</summary>
    IEnumerable<string> NamesOf(CustomFunction? call) =>
        call is not { Function.Parameters: [{ ArgType: "LanguageText" }], ArgList: [var name] } ? []
        : name.FunctionValue is { FuncType: "IntToString" } number ? numbers.Of(number.GetArg(0)).Select(static one => $"{one}")
        : name.StringValue is { } written ? [written] : [];

    /// <summary>The trigger or the quest of its name tells a story, or several calls do, or something follows when it has been told.</summary>
    string? WhyUnheard(string story)
    {
        var told = found.Making("QueueMessage").CountBy(static call => call.GetArg("QueueMessage")?.StringValue ?? "").ToList();
        bool isKnown = story == "" || trigger?.ID == story || Quests.GetQuestInfo(story) is not null || !told.Contains(new(story, 1))
            || found.IsCalled(nameof(CustomFunctionType.QueueMessageEnd), story);
        return isKnown ? null : Spelling.Correct("story", story, told.Select(static one => one.Key).Where(one => one != story && one != ""));
    }

    /// <summary>A question needs answers, and an answer its question.</summary>
    string? WhyAlone(string dialog, bool isAsked)
    {
        if (!isAsked)
            return found.Made("Dialog").Contains(dialog) ? null : $"nobody asks '{dialog}'";
        bool hasAnswers = found.Making("Answer").Exists(answer => answer.GetArg("Dialog")?.StringValue == dialog)
            || trigger?.Actions.Exists(AnswersLast) == true;
        return !hasAnswers ? $"'{dialog}' has no answers"
            : !found.IsCalled(nameof(CustomFunctionType.DialogClickEvent), dialog)
            ? $"nothing comes of its answers: no trigger waits for DialogClickEvent('{dialog}')"
            : null;

        static bool AnswersLast(CustomFunction call) =>
            call.GetNew("Answer") is not null && call.GetArg("Dialog") is null
            || call.ArgList.Exists(arg => arg.FunctionValue is { } inner && AnswersLast(inner));
    }

    void CheckArgument(FunctionArg arg, string type, string name, string where)
    {
        var kind = ArgumentType.KindOf(type) ?? ValueKind.Any;
        switch (arg.ValueType)
        {
            case FunctionValueType.Function:
                CheckCall(arg.FunctionValue, type, where);
                if (type == "LanguageText" && arg.FunctionValue is { FuncType: "IntToString" } key)
                    foreach (int number in numbers.Of(key.GetArg(0)))
                        if (!HasText($"{number}"))
                            problem(where, $"the trigger has no text '{number}'");
                return;
            case FunctionValueType.Variable:
                CheckVariable(arg.StringValue, type, where);
                return;
        }
        var given = arg.ValueType switch
        {
            FunctionValueType.Int => ValueKind.Int,
            FunctionValueType.Float => ValueKind.Float,
            FunctionValueType.Bool => ValueKind.Bool,
            _ => ValueKind.Text,
        };
        if (kind != ValueKind.Any && kind != given)
            problem(where, $"{name}: {type} is wanted, not a written {given}");
        else if (given == ValueKind.Int && ArgumentType.RangeOf(type).Least is var least && arg.IntValue < least)
            problem(where, $"{name}: it is {least} at least, and here it is {arg.IntValue}");
        else if (given == ValueKind.Text && type.EndsWith(ArgumentType.Variable, StringComparison.Ordinal))
            CheckVariable(arg.StringValue, ArgumentType.KeptBy(type), where, isSet: true);
        else if (type == "LanguageText" && trigger is not null && !HasText(arg.StringValue))
            problem(where, $"the trigger has no text '{arg.StringValue}'");
        else if (type == "TextColor" && arg.StringValue is { Length: > 0 } colour && !SKColor.TryParse(colour, out _))
            problem(where, $"{name}: '{colour}' is no colour: it wants six digits, '#C83296', or '' for the usual one");
        else if (given == ValueKind.Text && found.WhyNot(type, arg.StringValue ?? "") is { } fault)
            problem(where, $"{name}: {fault}");
    }

    /// <param name="isSet">It is named itself: what is wanted will also be put into it.</param>
    void CheckVariable(string? id, string wanted, string where, bool isSet = false)
    {
        if (Triggers.GetArgumentType(id) is not { } kept)
            problem(where, $"no table declares the variable '{id}'; '{Spelling.Nearest(id ?? "", Triggers.GameData.VariableMap.Keys)}' is the nearest");
        else if (!ArgumentType.Fits(kept, wanted) || isSet && !ArgumentType.Fits(wanted, kept))
            problem(where, $"the variable '{id}' keeps {kept}, but {wanted} is wanted");
    }

    [GeneratedRegex(@"(?<=\b(?:TriggerEvent|Fire|Tell\w*)\([^;,]*)CustomFunctionType\.(\w+)")]
    private static partial Regex Raising();

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Place();

    [GeneratedRegex(@"\b(?:true|false)\b")]
    private static partial Regex TrueOrFalse();

    bool HasText(string? key) => key is not null && trigger?.LanguageData?.Map.ContainsKey(key) == true;
}
