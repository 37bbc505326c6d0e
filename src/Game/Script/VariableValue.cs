using System.Globalization;

namespace Songfeng.Game.Script;

public enum VariableValueType
{
    Value = 0,
    Formula = 1,
}

/// <summary>A number in a table: written out, or the name of a formula.</summary>
public sealed class VariableValue
{
    public VariableValueType Type;
    public string? Value;

    float number;
    string? parsed;

    public VariableValue() { }

    public VariableValue(float value) => this.Value = value.ToString(CultureInfo.InvariantCulture);

    /// <summary>A formula may come to a fraction, of which the whole part counts; a fraction that a table writes is no such number, and 0.</summary>
    public int GetValue(Context? context)
    {
        float value = GetFloatValue(context);
        return Type == VariableValueType.Value && value != MathF.Truncate(value) ? 0 : (int)value;
    }

    public float GetFloatValue(Context? context)
    {
        if (Type == VariableValueType.Value)
            return Number();
        try
        {
            return Formulas.GetFormula(Value)?.Calculate(context) ?? 0;
        }
        catch (Exception e)
        {
            Log.Warning($"The formula '{Value}' failed: {e.Message}\n{e.StackTrace}");
            return 0;
        }
    }

    /// <summary>Read once: tables are asked in every hit of a battle.</summary>
    float Number()
    {
        if ((object?)parsed != Value)
        {
            parsed = Value;
            number = float.TryParse(Value, NumberStyles.Float, CultureInfo.InvariantCulture, out float read) ? read : 0;
        }
        return number;
    }
}
