using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>What looks like a slip in what has been written since the last commit. Who does the same again and again means it.</summary>
sealed partial class Slips(Build build)
{
    readonly List<(string File, int Line, string What, string Again)> all = [];

    /// <param name="value">A comment that names it says that it is meant.</param>
    public void Add(string file, JsonPart part, string value, string what)
    {
        byte[] text = build.ReadTable(file).Text;
        // An id becomes another everywhere; a number or a "true" is the same only in the same place.
        Add(file, text, text.AsSpan(..part.At.Start.Value).Count((byte)'\n') + 1, value, $"{PathOf(part)}: {what}",
            Plain().IsMatch(value) ? $"{PlaceOf(part)}: {what}" : what);
    }

    public void Add(string file, byte[] text, int line, string value, string what, string again)
    {
        if (!Build.IsMeant(text, line, value))
            all.Add((file, line, what, again));
    }

    public void Tell()
    {
        foreach (var alike in all.GroupBy(static slip => slip.Again))
            if (alike.Count() == 1)
                build.Problems.Add(alike.First().File, alike.First().Line, alike.First().What, canWait: true);
    }

    static string PathOf(JsonPart part) => part.Around is not { } around ? ""
        : $"{PathOf(around)}{(part.Key == "" ? $"[{around.Parts.IndexOf(part)}]" : $".{part.Key}")}".TrimStart('.');

    /// <summary>Its key, or which one it is in a list.</summary>
    public static string NameOf(JsonPart part) => PathOf(part).Split('.')[^1];

    /// <summary>The member, and what is called there.</summary>
    static string PlaceOf(JsonPart part) => part.Key == "" ? $"{part.Around?.Key}, {part.Text?.Split('(')[0]}" : part.Key;

    [GeneratedRegex(@"^(?:-?[\d.]+|true|false)$")]
    private static partial Regex Plain();
}
