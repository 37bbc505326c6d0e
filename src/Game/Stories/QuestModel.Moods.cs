namespace Songfeng.Game.Stories;

/// <summary>How people take what they hear.</summary>
partial class QuestModel
{
    /// <summary>The mood of whoever isn't in any other one.</summary>
    public const string Calm = "calm";

    /// <summary>That of whoever hears a question, which most lines are.</summary>
    public const string Puzzled = "puzzled";

    /// <summary>Before the name of a thing it is the pose of whoever has it in his hands.</summary>
    public const string Holds = "hold";

    /// <summary>The first in the table of which the line has a word.</summary>
    /// <param name="isSaid">Somebody tells it, and nobody has seen it.</param>
    public string FindMood(string line, bool isSaid)
    {
        var found = new HashSet<string>();
        for (int at = 0; at < line.Length; at++)
        {
            var (name, length) = FindWord(line.AsSpan(at));
            if (length == 0)
                continue;
            found.Add(name);
            at += length - 1;
        }
        return GameData.Moods.Where(mood => found.Contains(mood.Key) && !(isSaid && mood.Value.IsOnlySeen)).Select(static mood => mood.Key)
            .FirstOrDefault(Calm);
    }

    /// <summary>The hour that is seen beside a line of which no author has said what is; null if it tells of none.</summary>
    public string? FindHour(string line) =>
        GameData.Hours.FirstOrDefault(hour => hour.Value.Exists(word => line.Contains(word, StringComparison.Ordinal))).Key;

    /// <summary>The longest with which it begins.</summary>
    (string Mood, int Length) FindWord(ReadOnlySpan<char> line)
    {
        (string Mood, int Length) longest = ("", 0);
        foreach (var (name, mood) in GameData.Moods)
            foreach (string word in mood.Words)
                if (word.Length > longest.Length && line.StartsWith(word))
                    longest = (name, word.Length);
        return longest;
    }
}
