namespace Songfeng.ContentBuilder;

/// <summary>Which numbers an argument can come to, where that can be read out of the script.</summary>
sealed class PossibleNumbers
{
    /// <summary>By question, the numbers of its answers.</summary>
    readonly Dictionary<string, HashSet<int>> answers = [];
    int[]? loop, clicked;

    public PossibleNumbers(FoundInTables found)
    {
        foreach (var trigger in found.Scripts.Select(static script => script.Script).OfType<Trigger>())
            foreach (var call in trigger.Actions)
                FindAnswers(call);
    }

    /// <summary>The answers that the trigger may have heard; none if it hears none.</summary>
    public IReadOnlyList<int> Clicked => clicked ?? [];

    /// <summary>The only answer for which this is done: "ConditionalControl(CompareValue(ClickedDialogButtonID(), =, 2), ...)".</summary>
    public static int? AnswerFor(CustomFunction call) => call.FuncType == "ConditionalControl"
        && call.GetArg(0)?.FunctionValue is { FuncType: "CompareValue", ArgList: [{ FunctionValue.Function.ReturnType: "Answer" }, var how, var number] }
        && how.IntValue == (int)CompareType.Equal ? number.IntValue : null;

    /// <summary>The numbers of the answers to a question.</summary>
    public IReadOnlyCollection<int> AnswersTo(string question) => answers.GetValueOrDefault(question) ?? [];

    /// <summary>What a trigger does who hears the answer to a question.</summary>
    public void Enter(Trigger? trigger) =>
        clicked = trigger?.Events is [{ FuncType: nameof(CustomFunctionType.DialogClickEvent) } waited]
            && answers.GetValueOrDefault(waited.GetArg(0)?.StringValue ?? "") is { } numbers ? [.. numbers] : null;

    /// <summary>Looks at the arguments of a call, which may go through numbers one by one, or only do something for some of them.</summary>
    public void Inside(CustomFunction call, Action look)
    {
        var (outerLoop, outerClicked) = (loop, clicked);
        if (call.FuncType == "ForeachDoAction")
            loop = Range(call, isLastMeant: true);
        else if (call.GetArg(ArgumentType.Condition) is not null)
            clicked = null;
        look();
        (loop, clicked) = (outerLoop, outerClicked);
    }

    /// <summary>None if it may be any.</summary>
    public IReadOnlyList<int> Of(FunctionArg? arg) => arg switch
    {
        { ValueType: FunctionValueType.Int } => [arg.IntValue],
        { FunctionValue: { FuncType: "LoopInt" } } => loop ?? [],
        { FunctionValue.Function.ReturnType: "Answer" } => clicked ?? [],
        { FunctionValue: { FuncType: "Random" } draw } => Range(draw, isLastMeant: false) ?? [],
        _ => [],
    };

    int[]? Range(CustomFunction call, bool isLastMeant) => Of(call.GetArg(0)) is [var first] && Of(call.GetArg(1)) is [var last] && last >= first
        ? [.. Enumerable.Range(first, last - first + (isLastMeant ? 1 : 0))] : null;

    void FindAnswers(CustomFunction call)
    {
        if (call.GetNew("Answer") is { } answer && call.GetArg("Dialog")?.StringValue is { } question)
        {
            if (!answers.TryGetValue(question, out var numbers))
                answers.Add(question, numbers = []);
            numbers.UnionWith(Of(answer));
        }
        Inside(call, () =>
        {
            foreach (var arg in call.ArgList)
                if (arg.FunctionValue is { } inner)
                    FindAnswers(inner);
        });
    }
}
