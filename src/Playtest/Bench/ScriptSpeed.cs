using System.Diagnostics;

namespace Songfeng.Playtest.Bench;

/// <summary>What scripts cost: nanoseconds, and bytes left behind, of one run.</summary>
static class ScriptSpeed
{
    /// <summary>A function of two arguments.</summary>
    public static (double Nanoseconds, double Bytes) Call() =>
        Measure(ScriptText.ReadCall("SumInt(3, 4)"), static (call, context) => call.Execute(context).IntValue == 7);

    /// <summary>Eleven numbers, signs and calls.</summary>
    public static (double Nanoseconds, double Bytes) Formula()
    {
        var formula = new Formula { ID = "speed" };
        ScriptText.ReadFormula("(2 + SumInt(LoopInt(), 4)) * 3 - 8 / 2", formula);
        return Measure(formula, static (formula, context) => formula.Calculate(context) == 14);
    }

    /// <summary>An event that no trigger waits for.</summary>
    public static (double Nanoseconds, double Bytes) IdleEvent() =>
        Measure(Triggers, static (triggers, context) => !triggers.TriggerEvent(CustomFunctionType.QuestEvent, context));

    static (double, double) Measure<T>(T what, Func<T, Context, bool> run)
    {
        const int rounds = 2_000_000;
        var context = new Context();
        // The compiler takes its time to make the best of it.
        for (long began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began).TotalSeconds < .5;)
            Run(rounds / 10);
        double start = OwnTime.Now;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Run(rounds);
        double took = OwnTime.Now - start;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        return (took * 1e6 / rounds, (double)bytes / rounds);

        void Run(int count)
        {
            for (int i = 0; i < count; i++)
                if (!run(what, context))
                    throw new InvalidOperationException("The script gave a wrong answer.");
        }
    }
}
