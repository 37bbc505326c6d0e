using System.Text;

namespace Songfeng.Game.Data;

public sealed partial class LocalizationManager
{
    /// <summary>Values of units, and the place of each unit's word in <see cref="ConstText.ChineseDigt"/>.</summary>
    static readonly (int Value, int Word)[] units = [(100_000_000, 7), (10_000, 3), (1000, 2), (100, 1), (10, 0)];

    /// <summary>Dates and amounts ask for the same few again and again.</summary>
    readonly string?[] smallNumbers = new string[1000];

    /// <summary>十二, 一百零五, 三万二千.</summary>
    public string GetChineseNumber(int number)
    {
        if ((uint)number < smallNumbers.Length)
            return smallNumbers[number] ??= Write(number);
        return number < 0 ? GetText("Minus") + Write(-(long)number) : Write(number);
    }

    /// <summary>A number before a unit: 两斤, but 二十斤.</summary>
    public string GetChineseAmount(int amount) => amount == 2 ? GetText("Two") : GetChineseNumber(amount);

    /// <summary>一贯零八十文</summary>
    public string GetMoneyText(int money)
    {
        const int coinsOnString = 1000, tenth = 100;
        int strings = money / coinsOnString, coins = money % coinsOnString;
        string many = strings == 0 ? "" : FormatTextID("Money.Strings", GetChineseAmount(strings));
        return coins == 0 && strings > 0 ? many
            : many + (strings > 0 && coins < tenth ? GetChineseNumber(0) : "") + FormatTextID(ConstText.CurrencyFormat, GetChineseAmount(coins));
    }

    /// <summary>A quarter within its double hour.</summary>
    public string GetChineseQuarter(int quarter) => quarter == 0 ? GetText("FirstQuarter") : GetChineseNumber(quarter);

    /// <summary>The double hour in which an hour lies. The first begins at 23:00.</summary>
    public string GetChineseHour(int hour) => GetText(ConstText.DiZhi[(hour + 1) % 24 / 2]);

    /// <summary>How old somebody looks.</summary>
    public string GetAgeDesc(int age) => FormatTextID(ConstText.AgeDesc, GetChineseNumber(age));

    string Write(long number)
    {
        var words = new StringBuilder();
        Append(words, number);
        // 十五, not 一十五.
        string text = words.ToString(), one = Digit(1);
        return text.StartsWith(one + GetText(ConstText.ChineseDigt[0]), StringComparison.Ordinal) ? text[one.Length..] : text;
    }

    void Append(StringBuilder words, long number)
    {
        foreach (var (value, word) in units)
        {
            if (number < value)
                continue;
            Append(words, number / value);
            words.Append(GetText(ConstText.ChineseDigt[word]));
            long rest = number % value;
            if (rest == 0)
                return;
            if (rest < value / 10)
                words.Append(Digit(0));
            Append(words, rest);
            return;
        }
        words.Append(Digit((int)number));
    }

    string Digit(int digit) => GetText(ConstText.ChineseNum[digit]);
}
