namespace Songfeng.Panels;

/// <summary>How a line is read for what everybody does in it.</summary>
static partial class ToldDeeds
{
    /// <summary>From one of these on it is only said, thought or left undone, or somebody else does it.</summary>
    const string Unreal = "说问想没不别像给让叫替等看比教把";

    /// <summary>What follows isn't done but said, unless he has only agreed or said nothing: "他说好，坐下了".</summary>
    const string Saying = "说问", Not = "没不";

    /// <summary>Whoever agrees says no more than two characters, and the last of these.</summary>
    const string Agreeing = "好行是哦成";

    /// <summary>A name that goes on so is somebody else's, or that of a thing.</summary>
    const string Others = "们的家俩";

    /// <summary>The name of a thing that goes on so is that of a place.</summary>
    const string Places = "里上下边";

    /// <summary>So soon after a name, or after a pause, comes what he does.</summary>
    const int AfterName = 6, AfterPause = 2;

    /// <summary>Then it is told first where he does it.</summary>
    const char Where = '在';

    /// <summary>So soon after a word for taking something up comes what that is.</summary>
    const int AfterTaking = 7;

    static readonly char[] ends = ['。', '！', '？', '；', '：', '…', '\n'];

    /// <summary>
    /// What each of them does, a pose; null for those of whom the line tells nothing that can be seen. Of several deeds it is the one that stands
    /// first in the table: whoever thinks it over and writes is writing.
    /// </summary>
    /// <param name="names">How the line may call each of them.</param>
    public static string?[] Find(string line, IReadOnlyList<string[]> names)
    {
        var found = new (int Rank, string? Pose)[names.Count];
        Array.Fill(found, (int.MaxValue, null));
        foreach (string sentence in WithoutQuotes(line).Split(ends))
        {
            int[] told = [];
            foreach (var (place, part) in sentence.Split('，').Index())
            {
                var (named, length) = FindNamed(part, names);
                if (place > 0 && named.Length > 1) // "都" are then those of whom it has told already
                    (named, length) = ([], 0);
                told = length > 0 ? named : told;
                var deed = FindDeed(part.AsSpan(length), length > 0 || part.StartsWith(Where) ? AfterName : AfterPause);
                foreach (int who in told)
                    if (deed.Rank < found[who].Rank)
                        found[who] = deed;
                if (IsFollowedByWords(part))
                    told = [];
            }
        }
        return Array.ConvertAll(found, static one => one.Pose);
    }

    static bool IsFollowedByWords(string part) => part.AsSpan().IndexOfAny(Saying) is >= 0 and var says
        && !(says > 0 && Not.Contains(part[says - 1])) && !(part.Length - says is 2 or 3 && Agreeing.Contains(part[^1]));

    static string WithoutQuotes(string line) => string.Concat(line.Split('“').Select(static (part, i) => i == 0 ? part : part[(part.IndexOf('”') + 1)..]));

    /// <summary>Whom this part of a sentence begins with, by their places.</summary>
    static (int[] Who, int Length) FindNamed(string part, IReadOnlyList<string[]> names)
    {
        string? name = names.SelectMany(static own => own).FirstOrDefault(name =>
            part.StartsWith(name, StringComparison.Ordinal) && !(part.Length > name.Length && Others.Contains(part[name.Length])));
        return name is null ? ([], 0) : ([.. names.Index().Where(own => own.Item.Contains(name)).Select(static own => own.Index)], name.Length);
    }

    static (int Rank, string? Pose) FindDeed(ReadOnlySpan<char> part, int within)
    {
        (int Rank, string? Pose) first = (int.MaxValue, null);
        for (int at = 0; at <= Math.Min(within, part.Length - 1); at++)
        {
            foreach (var (rank, (pose, words)) in Quests.GameData.Deeds.Index())
                foreach (string word in words)
                    if (rank < first.Rank && part[at..].StartsWith(word)
                        && (pose != QuestModel.Holds ? pose : FindHeld(part[(at + word.Length)..])) is { } seen)
                        first = (rank, seen);
            if (Unreal.Contains(part[at]))
                break;
        }
        return first;
    }

    /// <summary>The first thing that is named there, in somebody's hands.</summary>
    static string? FindHeld(ReadOnlySpan<char> part)
    {
        for (int at = 0; at <= Math.Min(AfterTaking, part.Length - 1); at++)
            foreach (var (thing, words) in Quests.GameData.Held)
                foreach (string word in words)
                    if (part[at..].StartsWith(word) && !(part.Length > at + word.Length && Places.Contains(part[at + word.Length])))
                        return Holding + thing;
        return null;
    }
}
