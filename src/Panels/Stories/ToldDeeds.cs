namespace Songfeng.Panels;

/// <summary>
/// Whoever sits down, drinks or takes something up in the words of a line does so in its picture, too, unless its author has given him something
/// else to do.
/// </summary>
static partial class ToldDeeds
{
    const string Holding = QuestModel.Holds + "-";

    /// <summary>Before the name of a single thing.</summary>
    const string OnTable = "beside_laid-1-";

    /// <param name="isOutcome">Then people have done what their author says when they were asked.</param>
    /// <param name="things">What is there beside them; whatever somebody takes up no longer is.</param>
    public static (Actor[] Own, Actor[] Others) Show(Moment moment, bool isOutcome, Actor[] own, Actor[] others, List<string> things)
    {
        if (moment.IsSaid)
            return (own, others);
        Actor[] all = [.. own, .. others];
        var guest = others.FirstOrDefault(static one =>
            one.Who is null ? Seen.IsStranger(one.ID) && !Seen.IsGap(one.ID) : one.Who is { IsHuman: true, Work: null });
        string?[] deeds = Find(moment.Text, [.. all.Select(one => NamesOf(one, isGuest: one == guest))]);
        Actor[] shown = [.. all.Select((one, i) => !IsFree(one, isOutcome) ? one
            : deeds[i] is { } deed && Suits(deed, moment.Sky) && TakeUp(deed, one, things) is { } pose
                ? new Actor(one.ID, one.Who, pose, IsApart: deeds.Count(other => other == deed) == 1)
            : one.Doing.Passes ? new Actor(one.ID, one.Who, Bearing.Stands)
            : one)];
        return (shown[..own.Length], shown[own.Length..]);
    }

    /// <summary>What is eaten and written in bad weather is so under some roof.</summary>
    static bool Suits(string deed, string? sky) => sky is not ("rain" or "snow") || Doing.Of(deed) is { IsForDryDays: false, IsAtTable: false };

    /// <summary>Whoever sits at his work does all of it there.</summary>
    static bool IsFree(Actor one, bool isOutcome) => !one.IsInRed && (one.Who is null or { IsHuman: true }) && !Seen.IsGap(one.ID) && !Seen.IsShadow(one.ID)
        && (one.Pose is null or Bearing.Speaks or Bearing.Stands || isOutcome && one.Doing is { IsLow: false, Lies: false, IsInWater: false });

    /// <summary>He takes what lies there alone; where there is more of it all of it stays, and then his hands do something else.</summary>
    static string? TakeUp(string deed, Actor one, List<string> things)
    {
        if (one.Pose?.StartsWith(deed, StringComparison.Ordinal) == true) // it has a name of its own in his hands
            return one.Pose;
        if (!deed.StartsWith(Holding, StringComparison.Ordinal))
            return deed;
        string thing = deed[Holding.Length..].Replace('.', '_');
        if (things.Find(there => FindAlone(there) is { } name && (name.StartsWith(thing, StringComparison.Ordinal)
            || name.EndsWith(thing, StringComparison.Ordinal))) is not { } taken)
            return things.Exists(IsSuch) ? null : deed;
        things.Remove(taken);
        return Holding + FindAlone(taken)!.Replace('_', '.');

        bool IsSuch(string there) =>
            there.Contains(thing, StringComparison.Ordinal) || thing.EndsWith(there.Split('_', '-')[^1], StringComparison.Ordinal);
    }

    /// <summary>What one can take away without leaving anything, as it is called.</summary>
    static string? FindAlone(string there) =>
        Seen.IsThing(there) ? Seen.NameOf(there) : there.StartsWith(OnTable, StringComparison.Ordinal) ? there[OnTable.Length..] : null;

    static string[] NamesOf(Actor one, bool isGuest) =>
    [
        .. Quests.GameData.NamesOfAll,
        .. one.ID == QuestMessageData.Leader ? Quests.GameData.NamesOfLeader : isGuest ? Quests.GameData.NamesOfGuest : [],
        .. one.Who is { IsLeader: false } who ? [who.Name] : (string[])[],
    ];
}
