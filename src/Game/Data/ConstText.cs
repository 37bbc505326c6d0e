namespace Songfeng.Game.Data;

/// <summary>The texts that code names, by their ids in content/texts. Each folder has its own.</summary>
public static partial class ConstText
{
    public const string AllText = "113";
    public const string Cancel = "115";
    public static readonly string[] ChineseDigt = ["11", "12", "13", "14", "15", "16", "49", "50"];
    public static readonly string[] ChineseNum = ["10", "17", "18", "19", "20", "21", "22", "23", "24", "25"];
    public const string Comma = "980";
    public const string Confirm = "146";
    public const string CurrencyFormat = "356";
    public static readonly string[] DiZhi = ["36", "37", "38", "39", "40", "41", "42", "43", "44", "45", "46", "47"];
    public const string GainMoneyText = "733";
    public const string LostMoneyText = "734";
    public const string No = "77";
    public const string NotEnoughMoney = "122";
    public const string NotEnoughMoneyAtTravel = "247";
    public const string ShortChineseDate = "305";
    public const string TimeFormat = "48";
    public const string Unknown = "85";
    public const string Yes = "76";
    public const string You = "1154";
}
