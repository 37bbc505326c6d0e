/*
 * Registers arithmetic for whole numbers and then for floats: operators, limits, rounding, chance,
 * choices and formulas. The delegates take their arguments from the call by place and keep nothing
 * between calls. Both Calculate functions read their operator through the constants of this class,
 * but they treat a division by zero differently.
 */
namespace Songfeng.Game.Script.Functions;

static class MathFunctions
{
    /// <summary>
    /// The numbers that an ArithmeticOperator argument may have. Scripts hand them over as plain
    /// ints, so changing one changes what such a script works out. Any other number makes both
    /// Calculate functions give 0.
    /// </summary>
    const int Plus = 0, Minus = 1, Times = 2, Division = 3;

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Int);
        table.Int("Value MinInt(Value a, Value b)", "The smaller number.", static (in c) => Math.Min(c.Int(0), c.Int(1)));
        table.Int("Value MaxInt(Value a, Value b)", "The larger number.", static (in c) => Math.Max(c.Int(0), c.Int(1)));
        table.Int("Value SumInt(Value a, Value b)", "Both numbers together.", static (in c) => c.Int(0) + c.Int(1));
        table.Int("Value MultiplyInt(Value a, Value b)", "One number times the other.", static (in c) => c.Int(0) * c.Int(1));
        table.Int("Value CalculateInt(Value a, ArithmeticOperator how, Value b)", "What comes of both numbers, without the rest of a division.",
            static (in c) =>
            {
                int a = c.Int(0), how = c.Int(1), b = c.Int(2);
                // Dividing by 0 gives 0 instead of throwing. The case of -1 is apart because
                // int.MinValue / -1 throws in .NET, even where overflow is unchecked. Otherwise
                // the rest is dropped towards zero: 7 / 2 is 3 and -7 / 2 is -3.
                return how switch { Plus => a + b, Minus => a - b, Times => a * b, Division => b == 0 ? 0 : b == -1 ? -a : a / b, _ => 0 };
            });
        table.Int("Value Random(Value low, Value high)", "Any number from the first up to the second, without it.",
            static (in c) => GameRandom.Range(c.Int(0), c.Int(1)));
        table.Int("Value ClampInt(Value value, Value min, Value max)", "The number, but not below the least nor above the most.",
            static (in c) => Comparing.Clamp(c.Int(0), c.Int(1), c.Int(2)));
        // Floor comes before the cast because a cast alone cuts towards zero: -1.5 gives -2 here,
        // not -1.
        table.Int("Value FloorValue(FloatValue x)", "The number without what is behind the point, rounded down.",
            static (in c) => (int)MathF.Floor(c.Float(0)));
        table.Int("Value CeilValue(FloatValue x)", "The number rounded up.", static (in c) => (int)MathF.Ceiling(c.Float(0)));
        // A half goes to the even neighbour: 2.5 gives 2, and 3.5 gives 4.
        table.Int("Value RoundValue(FloatValue x)", "The nearest whole number.", static (in c) => (int)MathF.Round(c.Float(0), MidpointRounding.ToEven));
        // Does the same as CeilValue, unlike a cast in C#: 1.2 gives 2, and -1.2 gives -1.
        table.Int("Value FloatToInt(FloatValue x)", "The number rounded up.", static (in c) => (int)MathF.Ceiling(c.Float(0)));
        // The comparison picks the place of the argument, 2 or 3, and only that one is then read.
        // Equal numbers give y.
        table.Int("Value ConditionInt(Value a, Value b, Value x, Value y)", "x if a is larger than b, else y.",
            static (in c) => c.Int(c.Int(0) > c.Int(1) ? 2 : 3));
        table.Int("Value FloatConditionInt(FloatValue a, FloatValue b, Value x, Value y)", "x if a is larger than b, else y.",
            static (in c) => c.Int(c.Float(0) > c.Float(1) ? 2 : 3));
        table.Int("Value ConditionalInt(SingleCondition condition, Value x, Value y)", "x if the condition holds, else y.",
            static (in c) => c.Int(c.Bool(0) ? 1 : 2));

        table.In(FunctionCatalog.Float);
        // The int turns into a float by itself. Above 16777216 a float can't hold each whole
        // number, so 16777217 becomes 16777216.
        table.Float("FloatValue IntToFloat(Value n)", "The same number, where a broken one is wanted.", static (in c) => c.Int(0));
        table.Float("FloatValue ConditionalFloat(SingleCondition condition, FloatValue x, FloatValue y)", "x if the condition holds, else y.",
            static (in c) => c.Float(c.Bool(0) ? 1 : 2));
        // Float division doesn't throw: 1 / 0 is infinity and 0 / 0 is NaN, where CalculateInt
        // would give 0.
        table.Float("FloatValue CalculateFloat(FloatValue a, ArithmeticOperator how, FloatValue b)", "What comes of both numbers.", static (in c) =>
        {
            float a = c.Float(0), b = c.Float(2);
            return c.Int(1) switch { Plus => a + b, Minus => a - b, Times => a * b, Division => a / b, _ => 0 };
        });
        table.Float("FloatValue FloorFloat(FloatValue x)", "The number rounded down.", static (in c) => MathF.Floor(c.Float(0)));
        table.Float("FloatValue CeilFloat(FloatValue x)", "The number rounded up.", static (in c) => MathF.Ceiling(c.Float(0)));
        table.Float("FloatValue MinFloat(FloatValue a, FloatValue b)", "The smaller number.",
            static (in c) => Math.Min(c.Float(0), c.Float(1)));
        table.Float("FloatValue MaxFloat(FloatValue a, FloatValue b)", "The larger number.",
            static (in c) => Math.Max(c.Float(0), c.Float(1)));
        table.Float("FloatValue ClampFloat(FloatValue value, FloatValue min, FloatValue max)", "The number, but not below the least nor above the most.",
            static (in c) => Comparing.Clamp(c.Float(0), c.Float(1), c.Float(2)));
        table.Float("FloatValue RandFloat(FloatValue low, FloatValue high)", "Any number between the two.",
            static (in c) => GameRandom.Range(c.Float(0), c.Float(1)));
        // The formula is worked out with the context of this run. A name without a formula gives
        // 0.
        table.Float("FloatValue Formular(Formula id)", "What the formula comes to.",
            static (in c) => Formulas.GetFormula(c.Text(0))?.Calculate(c.Context) ?? 0);
    }
}
