using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Finds texts of an entry that nobody reads: "Decs" for "Desc", a line that no stage tells. They are asked for by code, named
/// by the entry itself, also in its calls, or only counted: "0", "1". Scripts put the names of theirs together in many ways, so those
/// of triggers are left alone.
/// </summary>
public static partial class UnreadStep
{
    public static void Run(Build build)
    {
        if (build.Sources.Count == 0)
            return;
        var asked = build.Sources.SelectMany(static file => Literal().Matches(file.Code)).Select(static found => found.Value).ToHashSet();
        foreach (string file in build.Files("data", "*.json").Where(static file => !file.StartsWith("data/Trigger/", StringComparison.Ordinal)))
        {
            byte[] text = PlainData.ReadFile(Path.Combine(build.Content, file));
            foreach (var texts in new JsonText(text).Root.All.Where(static part => part is { Key: "Texts", Text: null }))
            {
                var named = texts.Around!.Parts.Where(part => part != texts).SelectMany(static part => part.All)
                    .SelectMany(static part => Quoted().Matches(part.Text ?? "").Select(static word => word.Value).Append(part.Key).Append(part.Text))
                    .ToHashSet();
                foreach (var left in texts.All.Where(part => part != texts && !int.TryParse(part.Key, out _)
                    && !named.Contains(part.Key) && !asked.Contains(part.Key) && !asked.Contains(Number().Replace(part.Key, "{"))))
                    build.Problems.Add(file, text.AsSpan(..left.KeyAt.Start).Count((byte)'\n') + 1, $"nobody reads the text '{left.Key}'");
            }
        }
    }

    /// <summary>A word, or the beginning of one to which code adds a number: "option{".</summary>
    [GeneratedRegex("""(?<=")[A-Za-z]\w*(?:\{|(?="))""")]
    private static partial Regex Literal();

    [GeneratedRegex(@"(?<=')[\w-]+(?=')")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\d+$")]
    private static partial Regex Number();
}
