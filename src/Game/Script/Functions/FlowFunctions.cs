/*
 * Registers actions that steer a run: leaving out the rest, choosing between two groups of
 * actions, and repeating a group.
 */
namespace Songfeng.Game.Script.Functions;

static class FlowFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Common);
        table.Action("Null SkipRestAction()", "No more actions in this run.", static (in c) => c.Context.Skip = true);
        // The number given to Do is the place of the parameter: 1 for then, 2 for else. The price
        // makes the same choice, so both must change together.
        table.Action("Null ConditionalControl(SingleCondition if..., Null then..., Null else...)",
            "Does the first actions if all conditions hold, else the others.",
            static (in c) => c.Do(c.All(0) ? 1 : 2),
            leads: static (price, in c) => price.AddActions(c, c.All(0) ? 1 : 2));
        table.Action("Null ForeachDoAction(Value from, Value to, Null actions...)",
            "Does all of this for each number from the first to the last; LoopInt gives the number.",
            static (in c) =>
            {
                // Both ends count, and the step follows their order: 3 to 1 gives 3, 2, 1, and 4
                // to 4 runs once.
                int from = c.Int(0), to = c.Int(1), step = to >= from ? 1 : -1;
                // Kept and put back afterwards, so that a loop within a loop doesn't spoil the
                // outer LoopInt.
                var outer = c.Context.Keep(ContextArgType.LoopInt);
                // The counter is long because an int would wrap after int.MaxValue and the loop
                // would not end.
                for (long i = from; step > 0 ? i <= to : i >= to; i += step)
                {
                    c.Context.SetIntArg(ContextArgType.LoopInt, (int)i);
                    c.Do(2);
                }
                c.Context.Restore(ContextArgType.LoopInt, outer);
            }, gives: ContextArgType.LoopInt);
    }
}
