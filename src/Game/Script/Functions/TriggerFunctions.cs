namespace Songfeng.Game.Script.Functions;

static class TriggerFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Trigger);
        table.Action("Null DelayTrigger(TimeQuarter quarters, Trigger trigger)", static (in c) =>
            Triggers.LastCreateDelayTriggerID = Triggers.AddDelayTrigger(DelayTriggerType.Execute, c.Int(0), c.Text(1)!).ID);
        table.Action("Null DelayActiveTrigger(TimeQuarter quarters, BoolValue enable, Trigger trigger)", static (in c) =>
            Triggers.AddDelayTrigger(DelayTriggerType.Switch, c.Int(0), c.Text(2)!, c.Bool(1)));
        table.Action("Null DelayTriggerRemove(DelayTrigger id)", static (in c) => Triggers.RemoveDelayTrigger(c.Int(0)));
        table.Int("DelayTrigger LastDelayTrigger()", static (in _) => Triggers.LastCreateDelayTriggerID);
        table.Action("Null SetTriggerState(Trigger trigger, BoolValue enable)", static (in c) => Triggers.SetTriggerState(c.Text(0)!, c.Bool(1)));
        table.Action("Null SetTriggersState(BoolValue enable, StringValue catalog)", static (in c) =>
        {
            bool enable = c.Bool(0);
            string? catalog = c.Text(1);
            foreach (var trigger in Triggers.GetAllTriggers())
                if (trigger.Catalog is { } group && group == catalog)
                    Triggers.SetTriggerState(trigger.ID, enable);
        });
        table.Action("Null ExecuteTrigger(Trigger trigger)",
            static (in c) => Triggers.ExecuteIgnoreEvent(c.Text(0), showFailedMsg: false, c.Context, ignoreCondition: false));
        table.Action("Null AddDynamicTrigger(Trigger trigger, TriggerEvent events...)", static (in c) =>
        {
            if (Triggers.GetTrigger(c.Text(0)) is not { } trigger)
                return;
            var events = new List<CustomFunction>();
            foreach (var arg in c.Node.ArgList)
                if (arg.ParamIndex == 1)
                    events.Add(arg.FunctionValue!);
            c.Context.SetIntArg(ContextArgType.LastDynamicTrigger, Triggers.AddDynamicTrigger(trigger.ID, c.Context, events).ID);
        });
        table.Action("Null RemoveDynamicTrigger(DynamicTrigger id)", static (in c) => Triggers.RemoveDynamicTrigger(c.Int(0)));
        table.Any("DynamicTrigger GetDynamicTrggerByID(Value id)", static (in c) => c.Arg(0));
    }
}
