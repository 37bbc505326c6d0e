using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Looks at texts as they are written: whether something has fallen out of them, whether one stands where another belongs, a sentence
/// where all others are names, and whether two side by side say the same.
/// </summary>
static partial class WordingStep
{
    /// <summary>So many have to be alike.</summary>
    const int Many = 11;

    /// <summary>In signs. Shorter texts may come again.</summary>
    const int Short = 3, ShortAmongAll = 6;

    /// <summary>Signs that never stand side by side, a comma of another script, and a blank at an edge.</summary>
    const string Signs = @"[，、：；][，。、！？；]|。[，。、；]|“”|（）|(?<=[\u4e00-\u9fff])[,;:!?](?! )|^ | $|  ";

    /// <summary>What was written twice; 打听着打听着 only goes on and on.</summary>
    const string Twice = @"|([的都就也])\1|([\u4e00-\u9fff]{3,4})(?<!着)\2";

    static readonly string[] pairs = ["{}", "[]", "<>", "“”", "（）", "〔〕"];

    public static void Run(Build build)
    {
        var columns = new Dictionary<(string Table, string Key), (List<Action<string>> Sentences, List<Action<string>> Others)>();
        foreach (string file in build.Files("data", "*.json").Concat(build.Files("texts", "*.json")))
        {
            var (json, parts) = build.ReadTable(file);
            string table = string.Join('/', file.Split('/')[..^1]);
            foreach (var part in parts.Root.All)
            {
                var texts = part.Parts.Where(static one => one.Text is { } text && Chinese().IsMatch(text) && !Call().IsMatch(text)).ToList();
                foreach (var one in texts)
                {
                    // What begins with a comma is put behind something else.
                    if ((part.Around is null ? Among() : Alone()).Match(one.Text!) is { Success: true, Value: var signs })
                        Tell(one, $"it can't be right at '{signs}'");
                    if (Array.Find(pairs, pair => one.Text!.Count(sign => sign == pair[0]) != one.Text!.Count(sign => sign == pair[1])) is { } pair)
                        Tell(one, $"one half of {pair} is missing");
                    if (one.Key == "" || part.Around is null)
                        continue;
                    var (sentences, others) = columns.TryGetValue((table, Number().Replace(one.Key, "")), out var column) ? column
                        : columns[(table, Number().Replace(one.Key, ""))] = ([], []);
                    (Sentence().IsMatch(one.Text!) ? sentences : others).Add(what => Tell(one, what));
                }
                foreach (var same in texts.Where(one => IsOwn(one, part.Around is null)).GroupBy(static one => one.Text))
                    foreach (var again in same.Skip(1))
                        Tell(again, $"it says the same as '{NameOf(same.First())}' beside it");
            }

            void Tell(JsonPart one, string what)
            {
                int line = json.AsSpan(..one.At.Start.Value).Count((byte)'\n') + 1;
                if (!Build.IsMeant(json, line, one.Key))
                    build.Problems.Add(file, line, $"{NameOf(one)} “{one.Text}”: {what}", canWait: true);
            }
        }
        foreach (var (sentences, others) in columns.Values)
            if (sentences is [var sentence] && others.Count > Many)
                sentence("no other one there is a whole sentence");
            else if (others is [var other] && sentences.Count > Many)
                other("all others there are whole sentences");
    }

    /// <summary>Keys of texts have dots.</summary>
    static string NameOf(JsonPart one) => one.Key == "" ? Slips.NameOf(one) : one.Key;

    /// <summary>Among all texts what is filled may come again with other names. Something is called the same whether it is on or off.</summary>
    static bool IsOwn(JsonPart one, bool amongAll) =>
        one.Text!.Length >= (amongAll ? ShortAmongAll : Short) && !(amongAll && one.Text.Contains('{'))
            && !one.Key.StartsWith("Switch", StringComparison.Ordinal);

    [GeneratedRegex("[\u4e00-\u9fff]")]
    private static partial Regex Chinese();

    [GeneratedRegex(@"^\w+\(")]
    private static partial Regex Call();

    [GeneratedRegex(@"\d+[a-z]?$")]
    private static partial Regex Number();

    [GeneratedRegex(@"[。！？”…’；：—）]\s*$")]
    private static partial Regex Sentence();

    [GeneratedRegex(Signs + Twice)]
    private static partial Regex Among();

    [GeneratedRegex("^[，。：、！？”；]|" + Signs + Twice)]
    private static partial Regex Alone();
}
