using System.Text.RegularExpressions;
using Songfeng.Game.Data;

namespace Songfeng.ContentBuilder;

/// <summary>Checks that the main table has every text that panels and the code of the game name.</summary>
static partial class TextStep
{
    public static void Run(Build build)
    {
        foreach (var field in typeof(ConstText).GetFields())
            foreach (string key in Keys(field.GetValue(null)))
                Check(build, key, $"{nameof(ConstText)}.{field.Name}");
        foreach (string file in build.Files("panels", "*.xml"))
            foreach (Match text in InPanel().Matches(build.Read(file)))
                Check(build, text.Groups[1].Value, Path.GetFileName(file));
        foreach (string file in build.Sources())
            foreach (Match call in LookUp().Matches(File.ReadAllText(file)))
                Check(build, call.Groups[1].Value, Path.GetFileName(file));
    }

    static void Check(Build build, string key, string who)
    {
        if (!LocalizationManager.Instance.ContainsText(key))
            build.Problems.Add("texts", null, $"{who} needs the text '{key}'");
    }

    static IEnumerable<string> Keys(object? constant) => constant switch
    {
        string key => [key],
        string[] keys => keys,
        string[][] lists => lists.SelectMany(keys => keys),
        _ => [],
    };

    [GeneratedRegex("""
        "@([^"{}]+)"
        """)]
    private static partial Regex InPanel();

    /// <summary>In the code, "texts" is the main table; "Texts" are those of one thing.</summary>
    [GeneratedRegex("""(?:\b(?:LocalizationManager\.Instance|localization|texts)\.GetText\(|\.FormatTextID\(|\bSay\(RecordType\.\w+, )"([^"]+)"[,)]""")]
    private static partial Regex LookUp();
}
