namespace Songfeng.Panels;

/// <summary>
/// Whoever sits down, drinks or writes in the words of a line does so in its picture, too, unless its author has given him something else to do.
/// </summary>
static class ToldDeeds
{
    /// <summary>From one of these on it is only said, thought or left undone, or somebody else does it.</summary>
    const string Unreal = "说问想没不别像给让叫替等看比教把";

    /// <summary>What follows isn't done but said.</summary>
    const string Saying = "说问";

    /// <summary>A name that goes on so is somebody else's, or that of a thing.</summary>
    const string Others = "们的家俩";

    /// <summary>So soon after a name, or after a pause, comes what he does.</summary>
    const int AfterName = 6, AfterPause = 2;

    static readonly char[] ends = ['。', '！', '？', '；', '：', '…', '\n'];

    /// <param name="isOutcome">Then people have done what their author says when they were asked.</param>
    public static (Actor[] Own, Actor[] Others) Show(Moment moment, bool isOutcome, Actor[] own, Actor[] others)
    {
        if (moment.IsSaid)
            return (own, others);
        Actor[] all = [.. own, .. others];
        var guest = others.FirstOrDefault(static one =>
            one.Who is null ? Seen.IsStranger(one.ID) && !Seen.IsGap(one.ID) : one.Who is { IsHuman: true, Work: null });
        string?[] deeds = Find(moment.Text, [.. all.Select(one => NamesOf(one, isGuest: one == guest))]);
        Actor[] shown = [.. all.Select((one, i) =>
            deeds[i] is { } deed && IsFree(one, isOutcome) && Suits(deed, moment.Sky) ? new Actor(one.ID, one.Who, deed, IsApart: true) : one)];
        return (shown[..own.Length], shown[own.Length..]);
    }

    /// <summary>What is eaten and written in bad weather is so under some roof.</summary>
    static bool Suits(string deed, string? sky) => sky is not ("rain" or "snow") || Doing.Of(deed) is { IsForDryDays: false, IsAtTable: false };

    /// <summary>Whoever sits at his work does all of it there.</summary>
    static bool IsFree(Actor one, bool isOutcome) =>
        !one.IsInRed && (one.Pose is null or Bearing.Speaks or Bearing.Stands || isOutcome && one.Doing is { IsLow: false, Lies: false, IsInWater: false });

    static IEnumerable<string> NamesOf(Actor one, bool isGuest) =>
        one.ID == QuestMessageData.Leader ? Quests.GameData.NamesOfLeader
        : (isGuest ? Quests.GameData.NamesOfGuest : []).Concat(one.Who is { } who ? [who.Name] : []);

    /// <summary>What each of them does, a pose; null for those of whom the line tells nothing that can be seen.</summary>
    /// <param name="names">How the line may call each of them.</param>
    public static string?[] Find(string line, IReadOnlyList<IEnumerable<string>> names)
    {
        var found = new string?[names.Count];
        foreach (string sentence in WithoutQuotes(line).Split(ends))
        {
            int who = -1;
            foreach (string part in sentence.Split('，'))
            {
                var (named, length) = FindNamed(part, names);
                who = length > 0 ? named : who;
                if (who >= 0)
                    found[who] ??= FindDeed(part.AsSpan(length), length > 0 ? AfterName : AfterPause);
                if (part.AsSpan().ContainsAny(Saying))
                    who = -1;
            }
        }
        return found;
    }

    static string WithoutQuotes(string line) => string.Concat(line.Split('“').Select(static (part, i) => i == 0 ? part : part[(part.IndexOf('”') + 1)..]));

    static (int Who, int Length) FindNamed(string part, IReadOnlyList<IEnumerable<string>> names)
    {
        for (int who = 0; who < names.Count; who++)
            foreach (string name in names[who])
                if (part.StartsWith(name, StringComparison.Ordinal) && !(part.Length > name.Length && Others.Contains(part[name.Length])))
                    return (who, name.Length);
        return (-1, 0);
    }

    static string? FindDeed(ReadOnlySpan<char> part, int within)
    {
        for (int at = 0; at <= Math.Min(within, part.Length - 1); at++)
        {
            foreach (var (pose, words) in Quests.GameData.Deeds)
                foreach (string word in words)
                    if (part[at..].StartsWith(word))
                        return pose;
            if (Unreal.Contains(part[at]))
                break;
        }
        return null;
    }
}
