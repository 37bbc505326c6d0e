namespace Songfeng.Game.Tests.Data;

public class LocalizationTests
{
    [Fact]
    public void NumbersReadAsTheyAreSpoken()
    {
        using var game = new Framework.TestGame();
        (int Number, string Words)[] numbers =
        [
            (0, "零"), (9, "九"), (10, "十"), (15, "十五"), (20, "二十"), (101, "一百零一"), (110, "一百一十"), (1001, "一千零一"),
            (1010, "一千零一十"), (10500, "一万零五百"), (99_999, "九万九千九百九十九"), (100_000, "十万"), (120_000, "十二万"),
            (1_050_000, "一百零五万"), (100_000_001, "一亿零一"), (int.MaxValue, "二十一亿四千七百四十八万三千六百四十七"), (-3, "负三"), (-15, "负十五"),
        ];
        foreach (var (number, words) in numbers)
            Assert.Equal(words, Texts.GetChineseNumber(number));
    }

    [Fact]
    public void TextsTellMoneyAndWhatIsCountedAsItIsSpoken()
    {
        using var game = new Framework.TestGame(("texts/money.json", """{ "Money.Coins": "{0}文", "Money.Strings": "{0}贯", "Two": "两" }"""));
        Assert.Equal("一贯零八十文，六十文，负十五贯六百文，1080", Texts.Format("{0:money}，{1:money}，{2:money}，{0}", 1080, "60", -15_600));
        Assert.Equal("两位客人，第二名，十二位", Texts.Format("{0:count}位客人，第{0:number}名，{1:count}位", 2, "12"));
    }

    [Fact]
    public void QuotationsWithinWordsHaveSingleMarks()
    {
        using var game = new Framework.TestGame();
        Assert.Equal("沈青：“我写了‘早点回’。”", Texts.Format("{0}：“{1:words}”", "沈青", "我写了“早点回”。"));
    }

    [Fact, MeantToFail]
    public void WhatIsMissingShowsAndNeverFails()
    {
        using var game = new Framework.TestGame();
        Assert.Equal(["（缺少文本）", "（缺少文本）", "（缺少文本）"], [Texts.GetText(""), Texts.GetText(null), Texts.FormatTextID("no such text", "a")]);
        Assert.Equal("ba {0}", Texts.Format("{1}{0} {{0}}", "a", "b"));
        Assert.Equal("{0} and {1}", Texts.Format("{0} and {1}", "a"));
        Assert.Equal("沈青来了", Texts.ReplaceParam("[ENTITY]来了", "ENTITY", Texts.GenerateChineseName(GenderType.Eunuch, "")));
    }

    /// <summary>By age and sex of both: the speaker's first, "M30"; "B30" is a monk.</summary>
    [Fact]
    public void PeopleAddressEachOtherByAge()
    {
        var words = File.ReadLines(Path.Combine(Framework.WholeGame.Content(), "texts/frame.json")).Where(static line => line.Contains("\"Address."));
        using var game = new Framework.TestGame(("texts/words.json", $"{{ {string.Concat(words)} }}"));
        (Func<Addressed, Addressed, string> How, string Speaker, string Other, string Word)[] rows =
        [
            (Texts.GetSibling, "M31", "M30", "师弟"), (Texts.GetSibling, "M30", "F20", "师妹"),
            (Texts.GetSibling, "F30", "M30", "师兄"), (Texts.GetSibling, "F20", "F30", "师姐"),
            (Texts.GetRespectAppellation, "M60", "M25", "小兄弟"), (Texts.GetRespectAppellation, "M25", "M40", "少侠"),
            (Texts.GetRespectAppellation, "F25", "M25", "公子"), (Texts.GetRespectAppellation, "M25", "F40", "姑娘"),
            (Texts.GetFamiliarAppellation, "M30", "M25", "兄弟"), (Texts.GetFamiliarAppellation, "M25", "M30", "大哥"),
            (Texts.GetFamiliarAppellation, "F30", "F25", "妹妹"), (Texts.GetFamiliarAppellation, "M25", "F30", "姐姐"),
            (Texts.GetRudeAppellation, "M40", "M20", "小滑头"), (Texts.GetRudeAppellation, "M20", "M40", "贼骨头"),
            (Texts.GetRudeAppellation, "M20", "F20", "黑心肝"), (Texts.GetRespectAppellation, "F25", "B25", "师父"),
        ];
        Assert.Equal(
            rows.Select(static row => (row.Speaker, row.Other, row.Word)),
            rows.Select(static row => (row.Speaker, row.Other, row.How(Who(row.Speaker), Who(row.Other)))));

        static Addressed Who(string who) => new(int.Parse(who[1..]), who[0] == 'F' ? GenderType.Female : GenderType.Male,
            who[0] == 'B' ? CharacterClass.Bonze : CharacterClass.Default);
    }

    [Theory]
    [InlineData("沈青", "沈青", false)]
    [InlineData("<b>沈|青\n", "b沈青", false)]
    [InlineData("a恶人恶人", "a**", true)]
    [InlineData("恶[人", "*", true)]
    [InlineData("\u200B\u3164沈", "沈", false)]
    public void TypedNamesCannotGarbleTexts(string typed, string expected, bool isBanned)
    {
        using var game = new Framework.TestGame(("data/TextFilter.json", """{ "WordList": ["", "恶人"] }"""));
        Assert.Equal(isBanned, TextFilterManager.ApplyFilter(typed, out string result));
        Assert.Equal(expected, result);
    }

    /// <summary>Whoever is called by somebody else's name, or by a man's, is asked about it all day.</summary>
    [Fact]
    public void EverybodyIsNamedAsHisPeopleAre()
    {
        using var game = new Framework.TestGame(("data/Localizations/NameData.json", """
            { "SurNameList": ["司", "司马"], "NameMap": { "Male": ["青"], "Female": ["荷"] }, "MonkGenerationNameMap": { "1": "慧", "2": "觉" }, "MonkNameList": ["空"] }
            """));
        Assert.Equal(["司马", "司", "沈"], ((string[])["司马青", "司青", "沈青"]).Select(Texts.GetSurname));
        Assert.Equal(["沈青", "沈荷"], ((GenderType[])[GenderType.Male, GenderType.Female]).Select(static gender => Texts.GenerateChineseName(gender, "沈")));
        Assert.Equal(["慧空", "觉空"], ((int[])[1, 2]).Select(Texts.GenerateMonkName));
    }

    /// <summary>The modest word, and that of somebody who thinks much of himself.</summary>
    [Fact]
    public void PeopleSpeakOfThemselvesByAgeAndCalling()
    {
        using var game = new Framework.WholeGame();
        (int Age, GenderType Gender, CharacterClass Class, string Modest, string Proud)[] rows =
        [
            (19, GenderType.Female, CharacterClass.Default, "小女子", "我"), (60, GenderType.Male, CharacterClass.Default, "老朽", "老子"),
            (19, GenderType.Male, CharacterClass.Default, "在下", "小爷"), (30, GenderType.Male, CharacterClass.Default, "在下", "大爷"),
            (30, GenderType.Male, CharacterClass.Bonze, "贫僧", "佛爷"), (60, GenderType.Male, CharacterClass.Taoist, "老道", "老道我"),
        ];
        Assert.Equal(rows, rows.Select(static row => row with
        {
            Modest = Texts.GetSelfPoliteAppellation(new(row.Age, row.Gender, row.Class)),
            Proud = Texts.GetSelfRudeAppellation(new(row.Age, row.Gender, row.Class)),
        }));
        Assert.Equal(["长得很有决心", "眉清目秀", "俊得让人让路"], ((int[])[1, 30, 99]).Select(static looks => Texts.GetAppearanceDesc(GenderType.Male, looks)));
    }

    /// <summary>The first double hour begins an hour before midnight.</summary>
    [Fact]
    public void HoursHaveTheirNames()
    {
        using var game = new Framework.WholeGame();
        Assert.Equal(["亥", "子", "子", "丑", "午"], ((int[])[22, 23, 0, 1, 12]).Select(Texts.GetChineseHour));
        Assert.Equal(["初", "三"], ((int[])[0, 3]).Select(Texts.GetChineseQuarter));
    }

    /// <summary>Nobody says the same twice in a row, and of the same thing always the same is said.</summary>
    [Fact]
    public void LinesTakeTurns()
    {
        using var game = new Framework.TestGame(("texts/lines.json", """{ "Greeting": "早\n好\n来了" }"""));
        Assert.Equal(3, Enumerable.Range(0, 3).Select(static _ => Texts.FormatNextLine("Greeting")).Distinct().Count());
        Assert.Equal(["早", "好", "来了", "早"], Enumerable.Range(0, 4).Select(static which => Texts.FormatLine("Greeting", which)));
    }
}
