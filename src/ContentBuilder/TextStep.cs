using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks that the main table has every text that panels and the code of the game name, and that they name it in words.
/// Whatever looks like "Boat.Arrived" in the code is a text, unless it is an event or a file; of $"Boat.{state}" there must
/// be some.
/// </summary>
public sealed partial class TextStep(Build build)
{
    public static void Run(Build build)
    {
        var step = new TextStep(build);
        step.CheckWords();
        foreach (string file in build.Files("panels", "*.xml"))
        {
            step.Check(file, build.Read(file), InPanel());
            step.CheckPages(file);
        }
        foreach (var file in build.Sources)
        {
            step.Check(file.Path, file.Code, Key());
            step.Check(file.Path, file.Code, LookUp());
            step.CheckPlaces(file.Code);
        }
        foreach (var memory in typeof(Memories).GetFields())
            if (!Texts.ContainsText((string)memory.GetValue(null)!))
                build.Problems.Add("texts", null, $"{nameof(Memories)} needs the text '{memory.GetValue(null)}'");
    }

    void Check(string file, string text, Regex names)
    {
        foreach (Match found in names.Matches(text))
        {
            string key = found.Groups["key"].Value, start = found.Groups["start"].Value;
            string? problem = int.TryParse(key, out _) ? $"the text {key} is named by its number; give it a key in words"
                : key != "" && !Texts.ContainsText(key) ? $"there is no text '{key}'"
                : start != "" && !Texts.ContainsTexts(start) ? $"there is no text that begins with '{start}'"
                : null;
            if (problem is not null)
                build.Problems.Add(file, Source.LineOf(text, found.Index), problem);
        }
    }

    /// <summary>Places that the code doesn't fill are read as they are written: "{1}". What it puts where no place is, nobody reads.</summary>
    void CheckPlaces(string code)
    {
        foreach (Match call in Filling().Matches(code))
            if (call.Groups["key"].Value is var key && Texts.ContainsText(key))
            {
                int values = CountValues(code.AsSpan(call.Index + call.Length));
                var places = Place().Matches(Texts.GetText(key)).Select(static place => place.Value[1] - '0').ToHashSet();
                if (places.Count > 0 && places.Max() is var last && last >= values)
                    build.AddProblem(PlainData.Texts, key, $"it has a place {{{last}}}, and the game puts nothing there");
                else if (places.Count < values && call.Value.StartsWith("Format", StringComparison.Ordinal))
                    build.AddProblem(PlainData.Texts, key,
                        $"it has no place {{{Enumerable.Range(0, values).Except(places).First()}}} for what the game puts there", canWait: true);
            }
    }

    /// <summary>How many follow up to the end of the call.</summary>
    static int CountValues(ReadOnlySpan<char> rest)
    {
        int values = 0, inside = 0;
        bool isText = false;
        foreach (char sign in rest)
            if (sign == '"')
                isText = !isText;
            else if (isText)
                continue;
            else if (sign is '(' or '[' or '{')
                inside++;
            else if (sign is ')' or ']' or '}' && inside-- == 0)
                break;
            else if (sign == ',' && inside == 0)
                values++;
        return values;
    }

    /// <summary>What stands in brackets is put there by code that knows the word: "[NAME]". Any other stays as it is written.</summary>
    void CheckWords()
    {
        var known = build.Sources.SelectMany(static file => Word().Matches(file.Code)).Select(static word => word.Value).ToHashSet();
        string[] files = build.Sources.Count == 0 ? [] : [.. build.Files("data", "*.json"), .. build.Files("texts", "*.json")];
        var found = files.Where(static file => file.StartsWith("texts/", StringComparison.Ordinal)).SelectMany(file => FindAll(file, Bracketed())).ToList();
        // Code has "Name" for other things, too.
        var usual = found.CountBy(static one => one.Word).OrderByDescending(static word => word.Value)
            .DistinctBy(static word => word.Key, StringComparer.OrdinalIgnoreCase).Select(static word => word.Key).ToHashSet();
        foreach (var (file, line, word, written) in found)
            if (!known.Contains(word) || !usual.Contains(word))
                build.Problems.Add(file, line, $"nobody knows what {written} means");
        foreach (var (file, line, way, written) in files.SelectMany(file => FindAll(file, Written())))
            if (Texts.Format($"{{0:{way}}}", 7) == way)
                build.Problems.Add(file, line, $"nobody knows how to write {written}");
    }

    IEnumerable<(string File, int Line, string Word, string Written)> FindAll(string file, Regex what)
    {
        string text = build.Read(file);
        return what.Matches(text).Select(found => (file, Source.LineOf(text, found.Index), found.Groups[1].Value, found.Value));
    }

    /// <summary>The slip of each page of a building says what the page is called by.</summary>
    void CheckPages(string file)
    {
        foreach (var page in XDocument.Parse(build.Read(file), LoadOptions.SetLineInfo).Descendants("use")
            .Where(static use => (string?)use.Attribute("frame") == "building").Elements())
            if ((string?)page.Attribute("name") is { } key && !Texts.ContainsText(key))
                build.Problems.Add(file, ((IXmlLineInfo)page).LineNumber, $"there is no text '{key}' for the slip of this page");
    }

    /// <summary>A whole text, or what one looks for in it: "[DURATION{i}]".</summary>
    [GeneratedRegex("""(?<=")[A-Z][A-Za-z]*(?=")|(?<=\[)[A-Z][A-Za-z]*(?=[\]{])""")]
    private static partial Regex Word();

    [GeneratedRegex(@"\[([A-Z][A-Za-z]*)\d*\]")]
    private static partial Regex Bracketed();

    [GeneratedRegex("""
        "@(?<key>[^"{}]+)"
        """)]
    private static partial Regex InPanel();

    [GeneratedRegex("""
        (?<!= new\(|cref=)"(?:(?<key>[A-Z]\w*(?!\.json")(?:\.[\w-]+)+)"(?!u8)|(?<start>[A-Z]\w*\.[\w.-]*)\{)
        """)]
    private static partial Regex Key();

    /// <summary>A call that fills a text with what follows its key.</summary>
    [GeneratedRegex("""
        \b(?:FormatTextID|FormatNextLine|Say)\((?:RecordType\.\w+,\s*)?"(?<key>[^"{]+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Filling();

    [GeneratedRegex(@"\{\d")]
    private static partial Regex Place();

    /// <summary>A place with the way in which it is filled: "{0:money}".</summary>
    [GeneratedRegex(@"\{\d:([A-Za-z]+)\}")]
    private static partial Regex Written();

    /// <summary>Keys of one word are only known by who takes them. "Texts" alone is the main table; those of one thing stand behind its name.</summary>
    [GeneratedRegex("""
        (?: (?: (?<!\.)\bTexts | \bModels\.Texts ) \. (?: GetText\( | GetLines\( | Format\((?=\d) )
          | \.(?:FormatTextID|FormatLine)\( | \bSay\((?:RecordType\.\w+,[ ])? )
        (?: "(?<key>[^".]+)"[,)] | (?<key>\d+)[,)] | \$"(?<start>\w+)\{ )
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex LookUp();
}
