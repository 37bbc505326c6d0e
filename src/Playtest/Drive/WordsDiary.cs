using System.Text.RegularExpressions;

namespace Songfeng.Playtest.Drive;

/// <summary>How much of what the player is asked, and of what people say, he hasn't read before in this life. Writers see here which year runs dry.</summary>
sealed partial class WordsDiary
{
    readonly Kind questions = new(), sentences = new();
    string before = "";

    /// <summary>Whoever turns back from a list reads his question once more.</summary>
    public void Ask(DialogData question)
    {
        if (question.Content != before)
            questions.Read(question.Content);
        before = question.Content;
    }

    public void Tell(string text)
    {
        if (Spoken().Match(text) is { Success: true } spoken)
            sentences.Read(spoken.Groups[1].Value);
    }

    public void EndOfYear()
    {
        questions.EndOfYear();
        sentences.EndOfYear();
    }

    public IEnumerable<string> Tell() =>
    [
        $"questions in each year, and those in words that stood there before: {questions}",
        $"sentences of people in each year, and how many of 100 were new: {sentences.Shares}",
    ];

    /// <summary>As the chronicle has it: "谁：“……”".</summary>
    [GeneratedRegex("^[^：“”【】]{2,6}：“(.*)”$")]
    private static partial Regex Spoken();

    sealed class Kind
    {
        /// <summary>Names and sums differ, and it is still the same: whoever has a third of its runs of characters new is new.</summary>
        const int Run = 5, Third = 3;

        readonly HashSet<string> known = [];
        readonly List<(int Read, int Old)> years = [];
        int read, old;

        public void Read(string text)
        {
            string plain = string.Concat(Plain(text).Where(char.IsLetter));
            var runs = Enumerable.Range(0, Math.Max(1, plain.Length - Run + 1)).Select(start => plain[start..Math.Min(plain.Length, start + Run)]).ToHashSet();
            int count = runs.Count;
            runs.ExceptWith(known);
            read++;
            old += runs.Count * Third > count ? 0 : 1;
            known.UnionWith(runs);
        }

        public void EndOfYear()
        {
            years.Add((read, old));
            read = old = 0;
        }

        public string Shares => string.Join("; ", years.Select(static year => $"{year.Read}, {100 * (year.Read - year.Old) / Math.Max(1, year.Read)}"));

        public override string ToString() => string.Join("; ", years.Select(static year => $"{year.Read}, {year.Old}"));

        static string Plain(string text) => Commands.ReadCommand.Plain(text);
    }
}
