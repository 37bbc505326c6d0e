namespace Songfeng.Game.Data;

/// <summary>The languages, and the tokens that stand for values in texts.</summary>
public sealed class LocalizationGameData
{
    public List<LocalizationConfig> ConfigList = [];

    /// <summary>Tokens by name, beside those that are just the name in brackets.</summary>
    public Dictionary<string, string> PlaceholderMap = [];
}

/// <param name="File">The language's main table, below "Localizations".</param>
public sealed record LocalizationConfig(string Name, string File);

/// <summary>What names are made of.</summary>
public sealed class NameData
{
    public List<string> SurNameList = [];

    /// <summary>Given names by gender.</summary>
    public Dictionary<GenderType, List<string>> NameMap = [];

    /// <summary>The first character of a monk's name tells the generation.</summary>
    public Dictionary<int, string> MonkGenerationNameMap = [];
    public List<string> MonkNameList = [];

    /// <summary>By syllable, without its tone, the characters that are read so.</summary>
    public Dictionary<string, string> Sounds = [];

    /// <summary>What nobody is called: in syllables what is heard, however it is written; in characters what belongs to somebody else.</summary>
    public List<string> Misheard = [];
}
