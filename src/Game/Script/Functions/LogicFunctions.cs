/*
 * Registers the conditions that join, turn round and compare other values. The delegates read
 * their arguments from the call by place, and the comparisons of numbers go through Comparing with
 * the operator as a CompareType. Conditions about variables and triggers ask Triggers.
 */
namespace Songfeng.Game.Script.Functions;

static class LogicFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Common);
        table.Bool("SingleCondition Not(SingleCondition condition)", "Whether the condition doesn't hold.", static (in c) => !c.Bool(0));
        // The second condition isn't asked for if the first fails; OrCondition likewise stops at a
        // first that holds.
        table.Bool("SingleCondition AndCondition(SingleCondition a, SingleCondition b)", "Whether both conditions hold.",
            static (in c) => c.Bool(0) && c.Bool(1));
        table.Bool("SingleCondition OrCondition(SingleCondition a, SingleCondition b)", "Whether one of the conditions holds.",
            static (in c) => c.Bool(0) || c.Bool(1));
        table.Bool("SingleCondition MultipleAndCondition(SingleCondition conditions...)", "Whether all conditions hold.", static (in c) => c.All(0));
        table.Bool("SingleCondition MultipleOrCondition(SingleCondition conditions...)", "Whether any of the conditions holds.", static (in c) => c.Any(0));
        // Reads from the left: (a == b) == (how == 0). For true and false with how 0, that is
        // false == true, so it doesn't hold; with how 1, false == false, so it does.
        table.Bool("SingleCondition BooleanComparison(BoolValue a, EqualOperator how, BoolValue b)", "Whether both are the same, or are not.",
            static (in c) => c.Bool(0) == c.Bool(2) == (c.Int(1) == 0));
        // The operator stands between the numbers, so they are arguments 0 and 2. Its number is
        // cast as it is and must agree with the values of CompareType.
        table.Bool("SingleCondition CompareValue(Value a, ComparisonOperator how, Value b)", "Whether the first number is larger, smaller or as large.",
            static (in c) => Comparing.Compare(c.Int(0), c.Int(2), (CompareType)c.Int(1)));
        table.Bool("SingleCondition CompareFloat(FloatValue a, ComparisonOperator how, FloatValue b)",
            "Whether the first number is larger, smaller or as large.",
            static (in c) => Comparing.Compare(c.Float(0), c.Float(2), (CompareType)c.Int(1)));
        // A variable that isn't there counts as 0, so comparing it with 0 for equality holds.
        table.Bool("SingleCondition CheckVariable(IntVariable variable, ComparisonOperator how, Value b)",
            "Whether the number that the variable keeps is larger, smaller or as large.",
            static (in c) =>
                Comparing.Compare(Triggers.GetVariable(c.Text(0))?.IntValue ?? 0, c.Int(2), (CompareType)c.Int(1)));
        table.Bool("SingleCondition CompareStringValue(StringValue a, StringValue b)", "Whether both texts are the same.",
            static (in c) => c.Text(0) == c.Text(1));
        // Both ways compare by character code, so upper and lower case differ. Without exact, an
        // empty part is found in any text.
        table.Bool("SingleCondition CheckString(StringValue text, StringValue part, BoolValue exact)",
            "Whether the text has this part, or with true, is nothing else.",
            static (in c) =>
                c.Bool(2) ? c.Text(0) == c.Text(1) : c.Text(0)!.Contains(c.Text(1)!, StringComparison.Ordinal));
        table.Bool("SingleCondition CheckTrigger(Trigger trigger, BoolValue state)", "Whether the trigger is switched on, or with false, off.",
            static (in c) => Triggers.IsTriggerEnabled(c.Text(0)) == c.Bool(1));
        // Hands on the context of this run, so the conditions are judged with its arguments.
        table.Bool("SingleCondition CheckConditions(Trigger trigger)", "Whether all conditions of the trigger hold.",
            static (in c) => Triggers.CheckCondition(c.Text(0), showFailedMsg: false, c.Context));
    }
}
