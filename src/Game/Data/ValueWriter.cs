namespace Songfeng.Game.Data;

/// <summary>
/// Writes values into texts as usual, but money as "{0:money}" the way people say it, and as "{0:words}" what is
/// quoted, with single marks for quotations within. What people remember keeps amounts as digits.
/// </summary>
sealed class ValueWriter : IFormatProvider, ICustomFormatter
{
    public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? value, IFormatProvider? provider) => format switch
    {
        "money" =>
            value is int coins || int.TryParse(value?.ToString(), out coins) ? Texts.GetMoneyText(coins) : throw new FormatException($"'{value}' is no money"),
        "words" => value?.ToString()?.Replace('“', '‘').Replace('”', '’') ?? "",
        _ => value is IFormattable number ? number.ToString(format, null) : value?.ToString() ?? "",
    };
}
