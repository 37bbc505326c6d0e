namespace Songfeng.Game.Data;

/// <summary>Writes values into texts as usual, but money as "{0:money}" the way people say it. What people remember keeps amounts as digits.</summary>
sealed class MoneyWriter : IFormatProvider, ICustomFormatter
{
    public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? value, IFormatProvider? provider) =>
        format != "money" ? value is IFormattable number ? number.ToString(format, null) : value?.ToString() ?? ""
        : value is int coins || int.TryParse(value?.ToString(), out coins) ? LocalizationManager.Instance.GetMoneyText(coins)
        : throw new FormatException($"'{value}' is no money");
}
