using System.Diagnostics;

namespace Songfeng.Game.Script;

/// <summary>What scripts cost, for "songfeng bench": nanoseconds, and bytes left behind, of one run.</summary>
public static class ScriptSpeed
{
    /// <summary>SumInt(3, 4).</summary>
    public static (double Nanoseconds, double Bytes) Call()
    {
        var call = Sum(new() { ValueType = FunctionValueType.Int, intValue = 3 });
        return Measure(call, static (call, context) => call.Execute(context).IntValue == 7);
    }

    /// <summary>(2 + SumInt(LoopInt(), 4)) * 3 - 8 / 2: eleven tokens, two calls among them.</summary>
    public static (double Nanoseconds, double Bytes) Formula()
    {
        var formula = new Formular { ID = "speed" };
        foreach (char token in "(2+s)*3-8/2")
        {
            int symbol = "+-*/()".IndexOf(token), id = formula.NextID++;
            formula.NifixStack.Add(id);
            formula.FormularItemMap.Add(id, new()
            {
                ID = id,
                Type = symbol >= 0 ? FormularItemType.Symbol : token == 's' ? FormularItemType.IntFunction : FormularItemType.Constant,
                Symbol = (FormularSymbolType)symbol,
                Value = token - '0',
                Function = token == 's' ? Sum(new() { functionValue = new() { FuncType = "LoopInt" } }) : null,
            });
        }
        formula.UpdatePostExpression();
        return Measure(formula, static (formula, context) => formula.Calculate(context) == 14);
    }

    /// <summary>An event that no trigger waits for.</summary>
    public static (double Nanoseconds, double Bytes) IdleEvent() =>
        Measure(TriggerModel.Instance, static (triggers, context) => !triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));

    static CustomFunction Sum(FunctionArg first) =>
        new() { FuncType = "SumInt", ArgList = [first, new() { ValueType = FunctionValueType.Int, intValue = 4 }] };

    static (double, double) Measure<T>(T what, Func<T, Context, bool> run)
    {
        const int rounds = 2_000_000;
        var context = new Context();
        // The compiler takes its time to make the best of it.
        for (long began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began).TotalSeconds < .5;)
            Run(rounds / 10);
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        Run(rounds);
        var took = Stopwatch.GetElapsedTime(start);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        return (took.TotalNanoseconds / rounds, (double)bytes / rounds);

        void Run(int count)
        {
            for (int i = 0; i < count; i++)
                if (!run(what, context))
                    throw new InvalidOperationException("The script gave a wrong answer.");
        }
    }
}
