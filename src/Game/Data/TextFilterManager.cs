using System.Globalization;
using System.Text;

namespace Songfeng.Game.Data;

/// <summary>Looks through what the player types as a name.</summary>
public static class TextFilterManager
{
    /// <summary>These mean something in texts that names are put into.</summary>
    const string Markup = "|<>[]{}";

    /// <summary>Letters and signs that show nothing.</summary>
    const string Blank = "\u115F\u1160\u2800\u3164\uFFA0";

    static FilterTable filterTable = new();

    sealed class FilterTable
    {
        public List<string> WordList = [];
    }

    public static void Load() => Tables.LoadGame<FilterTable>("TextFilter", table => filterTable = table, optional: true);

    /// <summary>Drops what could garble texts, and puts a "*" for each banned word. True if there was any.</summary>
    public static bool ApplyFilter(string s, out string result)
    {
        var text = new StringBuilder(s.Length);
        foreach (var c in s.EnumerateRunes())
            if (Shows(c))
                text.Append(c.ToString());
        string clean = text.ToString();
        foreach (string word in filterTable.WordList)
            if (word.Length > 0)
                text.Replace(word, "*");
        result = text.ToString();
        return result != clean;

        static bool Shows(Rune c) => !Markup.Contains(c.ToString()) && !Blank.Contains(c.ToString())
            && Rune.GetUnicodeCategory(c) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse
                or UnicodeCategory.OtherNotAssigned);
    }
}
