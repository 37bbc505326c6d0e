using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>Checks that the main table has every text that panels and the code of the game name, and that they name it in words.</summary>
sealed partial class TextStep(Build build)
{
    /// <summary>The first words of keys like "Boat.Arrived". Whatever begins with one of them in the code is a key.</summary>
    readonly HashSet<string> subjects = [.. build.Files("texts", "*.json").SelectMany(file => PlainData.EntriesOf(Path.Combine(build.Content, file)))
        .Where(key => key.Contains('.')).Select(key => key[..key.IndexOf('.')])];

    public static void Run(Build build)
    {
        var step = new TextStep(build);
        foreach (var memory in typeof(Memories).GetFields())
            step.Check((string)memory.GetValue(null)!, nameof(Memories));
        foreach (string file in build.Files("panels", "*.xml"))
            foreach (Match text in InPanel().Matches(build.Read(file)))
                step.CheckWords(text.Groups[1].Value, Path.GetFileName(file));
        foreach (string file in build.Sources())
            step.CheckCode(File.ReadAllText(file), Path.GetFileName(file));
    }

    void CheckCode(string code, string file)
    {
        foreach (Match call in LookUp().Matches(code))
            CheckWords(call.Groups["key"].Value, file);
        foreach (Match key in Key().Matches(code))
            if (subjects.Contains(key.Groups[1].Value))
                Check(key.Value.Trim('"'), file);
    }

    void CheckWords(string key, string who)
    {
        if (int.TryParse(key, out _))
            build.Problems.Add("texts", null, $"{who} names the text {key} by its number; give it a key in words");
        else
            Check(key, who);
    }

    void Check(string key, string who)
    {
        if (!Texts.ContainsText(key))
            build.Problems.Add("texts", null, $"{who} needs the text '{key}'");
    }

    [GeneratedRegex("""
        "@([^"{}]+)"
        """)]
    private static partial Regex InPanel();

    /// <summary>"Texts" alone is the main table; those of one thing stand behind its name.</summary>
    [GeneratedRegex("""(?:(?:(?<!\.)\bTexts|\bModels\.Texts)\.(?:GetText\(|GetLines\(|Format\((?=\d))|\.(?:FormatTextID|FormatLine)\(|\bSay\((?:RecordType\.\w+, )?)(?:"(?<key>[^"]+)"|(?<key>\d+))[,)]""")]
    private static partial Regex LookUp();

    /// <summary>Names of events and files look the same.</summary>
    [GeneratedRegex("""
        (?<!= new\()"(\w+)\.(?!json)\w+"
        """)]
    private static partial Regex Key();
}
