namespace Songfeng.Game.Data;

/// <summary>
/// Writes values into texts as usual, but money as "{0:money}" the way people say it, beside it what is counted as
/// "{0:count}" and a rank as "{0:number}" in words, too, and as "{0:words}" what is quoted, with single marks for
/// quotations within. What people remember keeps amounts as digits.
/// </summary>
sealed class ValueWriter : IFormatProvider, ICustomFormatter
{
    public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? value, IFormatProvider? provider) => format switch
    {
        "money" => Texts.GetMoneyText(Whole(value)),
        "count" => Texts.GetChineseAmount(Whole(value)),
        "number" => Texts.GetChineseNumber(Whole(value)),
        "words" => value?.ToString()?.Replace('“', '‘').Replace('”', '’') ?? "",
        _ => value is IFormattable number ? number.ToString(format, null) : value?.ToString() ?? "",
    };

    static int Whole(object? value) =>
        value is int number || int.TryParse(value?.ToString(), out number) ? number : throw new FormatException($"'{value}' is no whole number");
}
