namespace Songfeng.Game.Data;

/// <summary>
/// All texts that the player reads. Code names them by key; the words stand in tables. A text that is missing shows as
/// the one of key <see cref="Missing"/>.
/// </summary>
public sealed partial class TextManager : Singleton<TextManager>
{
    const string Missing = "Word.Missing";

    static readonly ValueWriter valueWriter = new();

    readonly Dictionary<string, int> unheard = [];
    LocalizationGameData localizationGameData = new();
    Dictionary<string, string> texts = [];

    /// <summary>How often there has been a line about each. It is saved with the game, so that whoever comes back doesn't hear yesterday's.</summary>
    public Dictionary<string, int> Turns { get; set; } = [];

    /// <summary>Asks for the tables of the first language.</summary>
    public void Init()
    {
        Tables.LoadGame<LocalizationGameData>("Localizations/LocalizationConfig", config =>
        {
            localizationGameData = config;
            Tables.LoadGame<LanguageData>("Localizations/" + config.ConfigList[0].File, main => UseTexts(main.Map));
        });
        Tables.LoadGame<NameData>("Localizations/NameData", names => (nameData, NameSounds) = (names, new(names)));
    }

    public string GetText(string? key) => string.IsNullOrEmpty(key) ? Lacking(null) : texts.TryGetValue(key, out var text) ? text : Lacking(key);

    /// <summary>Ways to say the same, or what is said of one after the other.</summary>
    public string[] GetLines(string key) => GetText(key).Split('\n');

    public ICollection<string> Keys => texts.Keys;

    public bool ContainsText(string? key) => key is not null && texts.ContainsKey(key);

    /// <summary>Whether any key begins so.</summary>
    public bool ContainsTexts(string start) => texts.Keys.Any(key => key.StartsWith(start, StringComparison.Ordinal));

    /// <summary>Whether the player may read these words in any text, also in one of an entry.</summary>
    public bool Contain(string words) => texts.Values.Any(text => text.Contains(words, StringComparison.Ordinal)) || Tables.Contain(words);

    /// <summary>
    /// Fills "{0}", "{1}" … of the text with this key; "{0:money}" writes an amount of money as people say it,
    /// "{0:words}" what stands in quotation marks already.
    /// </summary>
    public string FormatTextID(string textID, params ReadOnlySpan<object?> args) => Format(GetText(textID), args);

    /// <summary>The same with one of its lines: always the same for the same number.</summary>
    public string FormatLine(string textID, int which, params ReadOnlySpan<object?> args) => Format(GetLine(textID, which), args);

    public string GetLine(string textID, int which)
    {
        string[] lines = GetLines(textID);
        return lines[(uint)which % lines.Length];
    }

    /// <summary>The same with the line whose turn it is.</summary>
    public string FormatNextLine(string textID, params ReadOnlySpan<object?> args) => Format(GetNext(textID, GetLines(textID)), args);

    /// <summary>One of several lines about the same: all others come before it is heard again.</summary>
    public string GetNext(string about, IReadOnlyList<string> lines) => lines[TakeTurn(about) % lines.Count];

    /// <summary>The number of the line whose turn it is, for what is read again later.</summary>
    public int TakeTurn(string about)
    {
        int turn = Turns.GetValueOrDefault(about, Turns.Count); // they don't all begin with their first
        Turns[about] = turn + 1;
        return turn;
    }

    /// <summary>Nobody hears what is told meanwhile, so it takes nobody's turn.</summary>
    public void Aside(Action tell)
    {
        var kept = Turns;
        unheard.Clear();
        Turns = unheard;
        try
        {
            tell();
        }
        finally
        {
            Turns = kept;
        }
    }

    /// <summary>Fills "{0}", "{1}" … of the text itself. One that cannot be filled shows as it stands.</summary>
    public string Format(string text, params ReadOnlySpan<object?> args)
    {
        try
        {
            return string.Format(valueWriter, text, args);
        }
        catch (FormatException e)
        {
            Log.ErrorOnce($"'{text}' cannot be filled with {args.Length} values", e);
            return text;
        }
    }

    /// <summary>Puts the value where the text has the name in brackets.</summary>
    public string ReplaceParam(string text, string name, string value) =>
        text.Replace(localizationGameData.PlaceholderMap.GetValueOrDefault(name) ?? $"[{name}]", value);

    /// <summary>Somebody has asked for a text that isn't there: an error, unless he knew that he has none.</summary>
    string Lacking(object? key)
    {
        if (key is not null && texts.Count > 0)
            Log.ErrorOnce($"There is no text '{key}'", new KeyNotFoundException());
        return texts.GetValueOrDefault(Missing, "");
    }

    void UseTexts(Dictionary<string, string> map)
    {
        texts = map;
        Array.Clear(smallNumbers);
        Typefaces.Prepare(map.Values);
    }
}
