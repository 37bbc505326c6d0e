/*
 * Registers what scripts can do to triggers: run them now or later, switch them, and make them
 * wait for further events. The delegates find a trigger by its text ID and leave the work to
 * Triggers, or to Scenes for spoken lines. Numbers of delayed and dynamic triggers are kept after
 * they are made, so that a later step can name them for removal.
 */
namespace Songfeng.Game.Script.Functions;

static class TriggerFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Trigger);
        // Keeps the ID for LastDelayTrigger. The next DelayTrigger writes over it, so a script
        // that wants to cancel this one must read it before.
        table.Action("Null DelayTrigger(TimeQuarter quarters, Trigger trigger)", "The trigger runs after so many quarters of an hour.", static (in c) =>
            Triggers.LastCreateDelayTriggerID = Triggers.AddDelayTrigger(DelayTriggerType.Execute, c.Int(0), c.Text(1)!).ID);
        // The trigger is argument 2 and the state argument 1, but AddDelayTrigger takes them the
        // other way round. The ID isn't kept for LastDelayTrigger.
        table.Action("Null DelayActiveTrigger(TimeQuarter quarters, BoolValue enable, Trigger trigger)",
            "The trigger is switched on, or with false, off after so many quarters of an hour.",
            static (in c) =>
                Triggers.AddDelayTrigger(DelayTriggerType.Switch, c.Int(0), c.Text(2)!, c.Bool(1)));
        table.Action("Null DelayTriggerRemove(DelayTrigger id)", "What was to run later doesn't.", static (in c) => Triggers.RemoveDelayTrigger(c.Int(0)));
        table.Int("DelayTrigger LastDelayTrigger()", "What was last told to run later.", static (in _) => Triggers.LastCreateDelayTriggerID);
        table.Action("Null SetTriggerState(Trigger trigger, BoolValue enable)", "Switches a trigger on or off.",
            static (in c) => Triggers.SetTriggerState(c.Text(0)!, c.Bool(1)));
        table.Action("Null SetTriggersState(BoolValue enable, TriggerCatalog catalog)", "Switches all triggers of a catalogue on or off.", static (in c) =>
        {
            // Both arguments are read once, before the loop switches anything. A trigger without a
            // catalogue is passed over, even if the text asked for is null.
            bool enable = c.Bool(0);
            string? catalog = c.Text(1);
            foreach (var trigger in Triggers.GetAllTriggers())
                if (trigger.Catalog is { } group && group == catalog)
                    Triggers.SetTriggerState(trigger.ID, enable);
        });
        // Only the event is ignored, while the conditions still count. The other trigger runs with
        // this context, and its price is reckoned with the same one.
        table.Action("Null ExecuteTrigger(Trigger trigger)", "Runs a trigger now, if its conditions hold.",
            static (in c) => Triggers.ExecuteIgnoreEvent(c.Text(0), showFailedMsg: false, c.Context, ignoreCondition: false),
            leads: static (price, in c) => price.Add(Triggers.GetTrigger(c.Text(0)), c.Context));
        table.Bool("SingleCondition HasUnheardWords(Trigger trigger)", "Whether it has several lines, and the school has yet to hear some.",
            static (in c) => Triggers.GetTrigger(c.Text(0)) is { } trigger && Scenes.HasUnheard(trigger));
        table.Action("Null AskAnew(Trigger trigger, StringList settled)", "Takes a question out of the list, if it has words that the school has yet to hear.",
            static (in c) =>
            {
                if (Triggers.GetTrigger(c.Text(0)) is { } trigger && c.Object<List<string>>(1) is { } settled)
                    Scenes.AskAnew(trigger, settled);
            });
        table.Action("Null AddDynamicTrigger(Trigger trigger, TriggerEvent events...)",
            "The trigger waits for these events, besides its own, and knows what this run is about.",
            static (in c) =>
            {
                // Without such a trigger nothing is added, and LastDynamicTrigger stays as it was.
                if (Triggers.GetTrigger(c.Text(0)) is not { } trigger)
                    return;
                // The events are taken as functions from the node, not worked out like other
                // arguments. Parameter 0 is the trigger and 1 the open list: with two events, two
                // arguments have ParamIndex 1, and both are gathered.
                var events = new List<CustomFunction>();
                foreach (var arg in c.Node.ArgList)
                    if (arg.ParamIndex == 1)
                        events.Add(arg.FunctionValue!);
                // The number goes into the context of this run, where later actions can find it
                // for RemoveDynamicTrigger.
                c.Context.SetIntArg(ContextArgType.LastDynamicTrigger, Triggers.AddDynamicTrigger(trigger.ID, c.Context, events).ID);
            });
        table.Action("Null RemoveDynamicTrigger(DynamicTrigger id)", "A trigger that was added no longer waits.",
            static (in c) => Triggers.RemoveDynamicTrigger(c.Int(0)));
        // Hands the argument back as it is, so that a plain number can stand where a
        // DynamicTrigger is wanted. Whether such a trigger exists isn't looked up.
        table.Any("DynamicTrigger GetDynamicTrggerByID(Value id)", "The trigger that was added under this number.", static (in c) => c.Arg(0));
    }
}
