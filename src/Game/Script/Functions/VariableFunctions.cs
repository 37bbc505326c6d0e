namespace Songfeng.Game.Script.Functions;

/// <summary>What authored content remembers: variables, and flags that lapse by themselves.</summary>
static class VariableFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Variable);
        table.Int("Value VariableValue(IntVariable variable)", static (in c) => Triggers.GetVariable(c.Text(0))?.IntValue ?? 0);
        table.Float("FloatValue FloatVariableValue(FloatVariable variable)", static (in c) => Triggers.GetVariable(c.Text(0))?.FloatValue ?? 0);
        table.Bool("SingleCondition BoolVariableValue(BoolVariable variable)", static (in c) => Triggers.GetVariable(c.Text(0))?.BoolValue ?? false);
        table.Text("StringValue StringVariableValue(StringVariable variable)", static (in c) => Triggers.GetVariable(c.Text(0))?.StringValue ?? "");
        table.Action("Null SetTriggerVariable(TriggerVariable variable, TriggerVariableValue value)",
            static (in c) => Triggers.SetVariableValue(c.Text(0), c.Arg(1)));
        table.Action("Null SetVariable(IntVariable variable, Value value)", static (in c) => Triggers.AddVariable(c.Text(0)).IntValue = c.Int(1));
        table.Action("Null SetFloatVariable(FloatVariable variable, FloatValue value)",
            static (in c) => Triggers.AddVariable(c.Text(0)).FloatValue = c.Float(1));
        table.Action("Null SetStringVariable(StringVariable variable, StringValue value)",
            static (in c) => Triggers.AddVariable(c.Text(0)).StringValue = c.Text(1));
        table.Action("Null SetBoolVariable(BoolVariable variable, BoolValue value)", static (in c) => Triggers.AddVariable(c.Text(0)).BoolValue = c.Bool(1));
        table.Action("Null SetVariableByFormular(IntVariable variable, Formula formula)", static (in c) =>
        {
            if (Formulas.GetFormula(c.Text(1)) is { } formula)
                Triggers.AddVariable(c.Text(0)).IntValue = (int)formula.Calculate(c.Context);
        });

        table.Action("Null SetCountdownFlag(StringValue flag, TimeQuarter quarters)", static (in c) => Triggers.SetCountdownFlag(c.Text(0), c.Int(1)));
        table.Action("Null RemoveCountdownFlag(StringValue flag)", static (in c) => Triggers.RemoveCountdownFlag(c.Text(0)));
        table.Bool("SingleCondition CheckCountdownFlag(BoolValue state, StringValue flag)",
            static (in c) => Triggers.CheckCountdownFlag(c.Text(1)) == c.Bool(0));
        table.Int("TimeQuarter GetCountdownFlagValue(StringValue flag)", static (in c) => Triggers.GetCountdownValue(c.Text(0)));
    }
}
