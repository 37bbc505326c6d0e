namespace Songfeng.Game.Script;

/// <summary>Puts names and values into authored texts.</summary>
public static class ScriptTexts
{
    /// <summary>What rooms can fill in: each takes a text and what set the script off.</summary>
    public static List<Func<string, Context, string>> Fillers { get; } = [];

    public static string Fill(string text, Context context)
    {
        foreach (var fill in Fillers)
            text = fill(text, context);
        return text;
    }
}
