/*
 * Carries one answer of a script function together with its kind. Numbers and truth values share
 * the integer field bits, which spares boxing them; text and objects go into ObjectValue. The
 * implicit conversions set the kind, and each reading property checks it first, so nothing is
 * converted between kinds: an int 2 read through FloatValue is 0.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Songfeng.Game.Script;

public enum FunctionReturnType : byte
{
    /// <summary>
    /// Being 0, this is the kind of a default value, which therefore holds an object that is null:
    /// the answer of a failed or skipped call.
    /// </summary>
    Object = 0,
    Int = 1,
    Float = 2,
    Bool = 3,
}

/// <summary>What a script function answers: one value. Asked for another kind than it holds, it is 0, false or nothing.</summary>
public readonly struct FunctionReturnData
{
    /// <summary>
    /// Holds the int itself, the bit pattern of the float, or 1 and 0 for true and false; it is 0
    /// for objects.
    /// </summary>
    readonly int bits;

    FunctionReturnData(FunctionReturnType type, int bits, object? value)
    {
        ReturnType = type;
        this.bits = bits;
        ObjectValue = value;
    }

    public FunctionReturnType ReturnType { get; }

    public object? ObjectValue { get; }

    public string? StringValue => ObjectValue as string;

    public int IntValue => ReturnType == FunctionReturnType.Int ? bits : 0;

    public float FloatValue => ReturnType == FunctionReturnType.Float ? Unsafe.BitCast<int, float>(bits) : 0;

    public bool BoolValue => ReturnType == FunctionReturnType.Bool && bits != 0;

    public static implicit operator FunctionReturnData(int value) => new(FunctionReturnType.Int, value, null);

    /// <summary>
    /// Keeps the bits, not the rounded number: 1.0 is stored as 1065353216 and comes back exactly
    /// through FloatValue.
    /// </summary>
    public static implicit operator FunctionReturnData(float value) => new(FunctionReturnType.Float, Unsafe.BitCast<float, int>(value), null);

    public static implicit operator FunctionReturnData(bool value) => new(FunctionReturnType.Bool, value ? 1 : 0, null);

    public static implicit operator FunctionReturnData(string? value) => Of(value);

    public override string ToString() => ReturnType switch
    {
        FunctionReturnType.Int => IntValue.ToString(CultureInfo.InvariantCulture),
        FunctionReturnType.Float => FloatValue.ToString(CultureInfo.InvariantCulture),
        FunctionReturnType.Bool => BoolValue ? "true" : "false",
        _ => ObjectValue is IEnumerable list and not string ? $"[{string.Join(", ", list.Cast<object>())}]" : ObjectValue?.ToString() ?? "nothing",
    };

    /// <summary>
    /// C# allows no implicit conversion from object, hence a method. A boxed int passed here stays
    /// an Object, and its IntValue is 0.
    /// </summary>
    public static FunctionReturnData Of(object? value) => new(FunctionReturnType.Object, 0, value);
}
