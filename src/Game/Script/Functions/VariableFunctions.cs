/*
 * Registers reading and writing of script variables and of countdown flags, which Triggers keeps
 * by name. Readers use GetVariable and fall back to a default, while the typed setters assign to
 * what AddVariable returns. SetVariable and SetVariableByFormular both go through SetNumber, which
 * also has the shown traces brought up to date when a number changes that they may name.
 */
namespace Songfeng.Game.Script.Functions;

/// <summary>What authored content remembers: variables, and flags that lapse by themselves.</summary>
static class VariableFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Variable);
        // A variable that isn't there reads as 0. The readers below do likewise with 0, false and
        // an empty text, so a script can ask before anything was set.
        table.Int("Value VariableValue(IntVariable variable)", "The number that the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.IntValue ?? 0);
        table.Float("FloatValue FloatVariableValue(FloatVariable variable)", "The number that the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.FloatValue ?? 0);
        table.Bool("SingleCondition BoolVariableValue(BoolVariable variable)", "Whether the variable says yes.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.BoolValue ?? false);
        table.Text("StringValue StringVariableValue(StringVariable variable)", "The text that the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.StringValue ?? "");
        // Passes the whole argument on instead of picking a number or text from it, which is how
        // one function serves several types.
        table.Action("Null SetTriggerVariable(TriggerVariable variable, TriggerVariableValue value)", "The variable keeps this from now on, whatever its type.",
            static (in c) => Triggers.SetVariableValue(c.Text(0), c.Arg(1)));
        table.Action("Null SetVariable(IntVariable variable, Value value)", "The variable keeps this number from now on.",
            static (in c) => SetNumber(c.Text(0), c.Int(1)));
        table.Action("Null SetFloatVariable(FloatVariable variable, FloatValue value)", "The variable keeps this number from now on.",
            static (in c) => Triggers.AddVariable(c.Text(0)).FloatValue = c.Float(1));
        table.Action("Null SetStringVariable(StringVariable variable, StringValue value)", "The variable keeps this text from now on.",
            static (in c) => Triggers.AddVariable(c.Text(0)).StringValue = c.Text(1));
        table.Action("Null SetBoolVariable(BoolVariable variable, BoolValue value)", "The variable says yes or no from now on.",
            static (in c) => Triggers.AddVariable(c.Text(0)).BoolValue = c.Bool(1));
        table.Action("Null SetVariableByFormular(IntVariable variable, Formula formula)", "The variable keeps what the formula comes to.", static (in c) =>
        {
            // If there is no such formula, the variable keeps its old number. The cast drops what
            // is behind the point: 2.9 becomes 2, and -2.9 becomes -2.
            if (Formulas.GetFormula(c.Text(1)) is { } formula)
                SetNumber(c.Text(0), (int)formula.Calculate(c.Context));
        });

        table.Action("Null SetCountdownFlag(new CountdownFlag flag, TimeQuarter quarters)",
            "Sets a flag that goes by itself after so many quarters of an hour.",
            static (in c) => Triggers.SetCountdownFlag(c.Text(0), c.Int(1)));
        table.Action("Null RemoveCountdownFlag(CountdownFlag flag)", "Takes a flag away before its time.",
            static (in c) => Triggers.RemoveCountdownFlag(c.Text(0)));
        // Compares the flag with the wanted state, so with false this holds when the flag is not
        // set.
        table.Bool("SingleCondition CheckCountdownFlag(BoolValue state, CountdownFlag flag)", "Whether the flag is set, or with false, is not.",
            static (in c) => Triggers.CheckCountdownFlag(c.Text(1)) == c.Bool(0));
        table.Int("TimeQuarter GetCountdownFlagValue(CountdownFlag flag)", "The quarters of an hour for which the flag is still set.",
            static (in c) => Triggers.GetCountdownValue(c.Text(0)));
    }

    /// <summary>What the player has written down may name it, as money or as a number. Names that only begin so cost one look more.</summary>
    static void SetNumber(string? variable, int value)
    {
        // The number is written before the broadcast, so that whoever listens reads the new one.
        Triggers.AddVariable(variable).IntValue = value;
        // The bracket is left open on purpose of the search: for a variable Gold it looks for
        // "[$Gold", which fits whatever follows the name. If nothing written down has it, the
        // broadcast is spared.
        if (Quests.IsWrittenDown($"[${variable}"))
            EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }
}
