using System.Globalization;

namespace Songfeng.Game.Script;

/// <summary>
/// The lines of a trigger's texts. They come in their order, so a later one may speak of an earlier visit. A question that comes back
/// is another scene: its answers and what becomes of them have a line for each, too, or one for all.
/// </summary>
public static class Scenes
{
    const string Question = "Ask";

    /// <summary>The next line of the text. An answer, which goes by its number, is that of the question as it was asked last.</summary>
    public static string Tell(Trigger trigger, string? name)
    {
        string[] lines = GetLines(trigger, name);
        if (lines.Length == 1)
            return lines[0];
        if (IsAnswer(name))
            return ChooseAsked(lines, KeyOf(FindQuestion(trigger), Question));
        string about = KeyOf(trigger.ID, name);
        int told = CountTold(about);
        Texts.Turns[about] = told + 1;
        return lines[told % lines.Length];
    }

    /// <summary>What is seen beside it: of several, what belongs to the question as it was asked last.</summary>
    public static string? FindSeen(Trigger? trigger) =>
        trigger?.Seen is { } seen && seen.Contains('\n') ? ChooseAsked(seen.Split('\n'), KeyOf(trigger.ID, Question)) : trigger?.Seen;

    /// <summary>What is seen when its question has been answered: the same, and what comes of the answer.</summary>
    public static string? FindSeenAfter(Trigger? question, int answer) => question?.SeenAfter?.GetValueOrDefault(answer) is { } more
        ? SeeAnew(FindSeen(question) ?? "", more) : FindSeen(question);

    /// <summary>A dog that sat and lies down is one dog: whoever and whatever is named again has changed.</summary>
    public static string SeeAnew(string seen, string more)
    {
        var changed = more.Split(',').Select(KindOf).ToHashSet();
        return string.Join(", ", seen.Split(',', StringSplitOptions.TrimEntries).Where(word => !changed.Contains(KindOf(word))).Append(more));

        static string KindOf(string word) => word.Trim().Split(' ', '-')[0];
    }

    /// <summary>Whether it has words that this school has yet to hear.</summary>
    public static bool HasUnheard(Trigger trigger) => trigger.GetLanguageData().Map.Keys.Any(name =>
        !IsAnswer(name) && GetLines(trigger, name).Length is > 1 and var lines && CountTold(KeyOf(trigger.ID, name)) < lines);

    /// <summary>What was settled may come up again, in words that nobody has heard. Whoever was asked when it had only one way has heard that.</summary>
    public static void AskAnew(Trigger trigger, List<string> settled)
    {
        string about = KeyOf(trigger.ID, Question);
        if (HasUnheard(trigger) && settled.Remove(trigger.ID))
            Texts.Turns[about] = Math.Max(1, CountTold(about));
    }

    /// <summary>In how many ways the question is asked to which the answers of this trigger belong.</summary>
    public static int CountWays(Trigger trigger) => Triggers.GetTrigger(FindQuestion(trigger)) is { } question ? GetLines(question, Question).Length : 1;

    public static bool IsAnswer(string? name) => int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out _);

    /// <summary>The trigger that asks what this one answers, called like its dialog; else it asks itself.</summary>
    static string FindQuestion(Trigger trigger) =>
        trigger.Events.Find(static waited => waited.FuncType == nameof(CustomFunctionType.DialogClickEvent))?.GetArg(0)?.StringValue ?? trigger.ID;

    static string ChooseAsked(string[] lines, string question) => lines[Math.Max(0, CountTold(question) - 1) % lines.Length];

    static string[] GetLines(Trigger trigger, string? name) => trigger.GetLanguageData().GetText(name).Split('\n');

    static string KeyOf(string trigger, string? name) => $"{trigger}.{name}";

    /// <summary>Until version 1.2 there were two lines of each, and the key had a blank: who plays on from there has heard them.</summary>
    static int CountTold(string about) => Texts.Turns.GetValueOrDefault(about, Texts.Turns.ContainsKey(about.Replace('.', ' ')) ? 2 : 0);
}
