namespace Songfeng.Playtest.Bench;

/// <summary>A function of two arguments, called by a script.</summary>
sealed class ScriptCall() : Figure("script.call", "ns", 50)
{
    public override double Measure() => ScriptSpeed.Call().Nanoseconds;
}

/// <summary>What such a call leaves to the garbage collector.</summary>
sealed class ScriptMemory() : Figure("script.call.memory", "bytes", 0)
{
    public override double Measure() => ScriptSpeed.Call().Bytes;
}

/// <summary>A formula of some length, with calls in it.</summary>
sealed class ScriptFormula() : Figure("script.formula", "ns", 100)
{
    public override double Measure() => ScriptSpeed.Formula().Nanoseconds;
}

/// <summary>Something happens that no trigger waits for.</summary>
sealed class IdleTrigger() : Figure("trigger.idle", "ns", 20)
{
    public override double Measure() => ScriptSpeed.IdleEvent().Nanoseconds;
}

/// <summary>All triggers ask whether their time has come, with a thousand people on the land. Nine times in ten it is quicker.</summary>
sealed class QuarterOfTriggers() : Figure("trigger.quarter", "ms", .5)
{
    public override double Measure() => LivingLand.EachQuarter(() => Milliseconds(Triggers.FireTimeEvents));
}
