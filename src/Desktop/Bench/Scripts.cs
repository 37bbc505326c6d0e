namespace Songfeng.Desktop.Bench;

/// <summary>A function of two arguments, called by a script.</summary>
sealed class ScriptCall() : Figure("script.call", "ns", 150)
{
    public override double Measure() => ScriptSpeed.Call().Nanoseconds;
}

/// <summary>What such a call leaves to the garbage collector.</summary>
sealed class ScriptMemory() : Figure("script.call.memory", "bytes", 0)
{
    public override double Measure() => ScriptSpeed.Call().Bytes;
}

/// <summary>A formula of some length, with calls in it.</summary>
sealed class ScriptFormula() : Figure("script.formula", "ns", 400)
{
    public override double Measure() => ScriptSpeed.Formula().Nanoseconds;
}

/// <summary>Something happens that no trigger waits for.</summary>
sealed class IdleTrigger() : Figure("trigger.idle", "ns", 20)
{
    public override double Measure() => ScriptSpeed.IdleEvent().Nanoseconds;
}

/// <summary>All triggers ask whether their time has come, with a thousand people on the land. Nine times in ten it is quicker.</summary>
sealed class QuarterOfTriggers() : Figure("trigger.quarter", "ms", 2)
{
    public override double Measure()
    {
        const int day = 96;
        using var game = LivingLand.Make();
        TimeModel.Instance.PlayerTimeScale = 5;
        var quarters = new List<double>();
        for (int now = 0; quarters.Count < day; now = TimeModel.Instance.TotalQuarters)
        {
            while (TimeModel.Instance.TotalQuarters == now)
                Scene.Frame(.1f);
            quarters.Add(Milliseconds(TriggerModel.Instance.FireTimeEvents));
        }
        quarters.Sort();
        return quarters[day * 9 / 10];
    }
}
