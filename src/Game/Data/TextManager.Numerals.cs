using System.Text;

namespace Songfeng.Game.Data;

public sealed partial class TextManager
{
    static readonly int[] units = [100_000_000, 10_000, 1000, 100, 10];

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

    /// <summary>一贯零八十文. Whoever has borrowed more than he has paid back has paid 负十贯六百文.</summary>
    public string GetMoneyText(int money)
    {
        if (money < 0)
            return GetText("Minus") + GetMoneyText(-money);
        const int coinsOnString = 1000, tenth = 100;
        int strings = money / coinsOnString, coins = money % coinsOnString;
        string many = strings == 0 ? "" : FormatTextID("Money.Strings", GetChineseAmount(strings));
        return coins == 0 && strings > 0 ? many
            : many + (strings > 0 && coins < tenth ? GetChineseNumber(0) : "") + FormatTextID("Money.Coins", GetChineseAmount(coins));
    }

    /// <summary>A quarter within its double hour.</summary>
    public string GetChineseQuarter(int quarter) => quarter == 0 ? GetText("FirstQuarter") : GetChineseNumber(quarter);

    /// <summary>The double hour in which an hour lies. The first begins at 23:00.</summary>
    public string GetChineseHour(int hour) => GetText($"Hour.{(hour + 1) % 24 / 2}");

    /// <summary>How old somebody looks.</summary>
    public string GetAgeDesc(int age) => FormatTextID("Time.Age", GetChineseNumber(age));

    string Write(long number)
    {
        var words = new StringBuilder();
        Append(words, number);
        // 十五, not 一十五.
        string text = words.ToString(), one = Word(1);
        return text.StartsWith(one + Word(10), StringComparison.Ordinal) ? text[one.Length..] : text;
    }

    void Append(StringBuilder words, long number)
    {
        foreach (int unit in units)
        {
            if (number < unit)
                continue;
            Append(words, number / unit);
            words.Append(Word(unit));
            long rest = number % unit;
            if (rest == 0)
                return;
            if (rest < unit / 10)
                words.Append(Word(0));
            Append(words, rest);
            return;
        }
        words.Append(Word((int)number));
    }

    /// <summary>Of a digit or a unit.</summary>
    string Word(int number) => GetText($"Number.{number}");
}
