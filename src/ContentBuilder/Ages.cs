using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Everybody in the game is grown up. So no text has a child, an age below that beside love or marriage, nor one of anybody who appears;
/// what somebody remembers of his childhood may have one.
/// </summary>
static partial class Ages
{
    const string Young = "(?<![一二两三四五六七八九十百千几\\d]|[大小长老差]了?)"
        + "(?:十[一二三四五六七几多来]?|[一二两三四五六七八九]|十?[一二三四五六七][二三四五六七八]|八九|1[0-7]|[1-9])岁";

    /// <summary>As people tell their own age, without the word for years: 我今年十七。</summary>
    const string Bare = "(?:十[一二三四五六七]|1[0-7])(?=了?(?:[，。、；！？…”]|$))";
    const string Now = $"(?:(?:[我你他她\\]]|姑娘|闺女|丫头|小子|女儿|儿子|徒弟|[弟妹])今年(?:才|刚满?)?|今年刚满|年方|芳龄){Bare}|年方二八|二八年华|豆蔻年华";
    const string Then = $"[我你他她](?:才|都|刚满?)?{Bare}|(?<![一二两三四五六七八九十百千几])十[一二三四五六七]那年";
    const string Wedded = "成亲|成婚|拜堂|嫁|娶|过门|夫妻";
    const string Loving = $"{Wedded}|新娘|新郎|洞房|提亲|说亲|定亲|订亲|相好|好上|私奔|情郎|情人|喜欢[上你她他]|爱上|看上|钟情|动心|心上人|媳妇|丈夫|妻";

    /// <summary>Not the fish that cries like one, a cabbage, what shops promise, nor grown people who are called so.</summary>
    const string Child = "小?孩(?!子气)|娃(?!娃?[鱼菜])|婴|襁褓|(?:[书牧琴学神小儿孩幼]|(?<!老)顽)童|童[子男女]"
        + "|(?<![多不])少[年女]|小(?:和尚|沙弥|道士|徒弟|厮)";

    /// <summary>What no text may say; null if this one doesn't.</summary>
    public static string? Judge(string text) => JudgeAge(text)
        ?? (Children().Match(text) is { Success: true } child ? $"'{child.Value}' is a child: whoever appears is {Character.AdultAge} or older" : null);

    static string? JudgeAge(string text) => !text.Contains('岁') && !Told().IsMatch(text) ? null
        : BesideLove().Match(text) is { Success: true } love
            ? $"'{love.Groups["age"]}' stands beside '{love.Groups["love"]}': nobody in the game is younger than {Character.AdultAge}"
        : Present().Match(text) is { Success: true } seen ? $"'{seen.Value}': whoever appears is {Character.AdultAge} or older"
        : null;

    /// <summary>The same of somebody who has been married for so many years.</summary>
    /// <param name="age">Of the youngest of whom this is said.</param>
    public static string? Judge(string text, int age)
    {
        foreach (Match told in Married().Matches(text))
            if (Math.Max(age, Character.AdultAge) - SpokenNumbers.Count(told.Groups["years"].Value) < Character.AdultAge)
                return $"'{told.Value}' wants somebody of {Character.AdultAge + SpokenNumbers.Count(told.Groups["years"].Value)} at least";
        return null;
    }

    [GeneratedRegex($"(?=[^。！？\n]*(?<age>{Young}|{Now}|{Then}))(?=[^。！？\n]*(?<love>{Loving}))")]
    private static partial Regex BesideLove();

    [GeneratedRegex(Child)]
    private static partial Regex Children();

    [GeneratedRegex($"{Now}|{Then}")]
    private static partial Regex Told();

    [GeneratedRegex($"{Now}|(?:今年|年方|年仅|刚满|未满|不满|不到){Young}|{Young}的(?:小(?!马|驴|牛|狗|猫|羊|鸡|鸭)|孩|娃|丫头|姑娘|闺女|少年|少女|童|女|男|儿子|徒弟|弟子)")]
    private static partial Regex Present();

    [GeneratedRegex($"(?:{Wedded})[^。！？\n]*?(?<years>[一二两三四五六七八九十]+)年|(?<years>[一二两三四五六七八九十]+)年[^。！？\n]*?(?:{Wedded})")]
    private static partial Regex Married();
}
