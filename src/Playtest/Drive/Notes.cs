namespace Songfeng.Playtest.Drive;

/// <summary>Reads in the player's notes what he should bring somebody or have ready, and how many of it: "背三十份新米".</summary>
static class Notes
{
    /// <summary>Nobody asks for more of a thing.</summary>
    const int Most = 30;

    const char Ready = '备';

    static readonly char[] bring = ['带', '背', '送'], ends = ['，', '。'], commas = ['，', '、'];

    public static int Count(ItemInfo thing, Func<Trace, bool>? among = null) =>
        Trace.All.Where(among ?? (static _ => true)).Select(task => Count(task, thing)).DefaultIfEmpty().Max();

    /// <summary>What a story wants to find at home: "备好八份三碗肉，两张八仙桌".</summary>
    public static int CountAtHome(ItemInfo thing) => Trace.All.SelectMany(static task => task.Desc.Split('。'))
        .Where(static sentence => sentence.Contains(Ready))
        .SelectMany(static sentence => sentence[sentence.IndexOf(Ready)..].Split(commas))
        .Select(clause => Read(clause, thing)).DefaultIfEmpty().Max();

    public static bool IsStory(Trace task) => Quests.GetQuestInfo(task.ID) is not null;

    /// <summary>He has it all with him.</summary>
    public static bool IsReady(Trace task) => Items.ItemInfoMap.Values.All(thing => Count(task, thing) <= Items.GetBackpackItemAmount(thing.ID));

    static int Count(Trace task, ItemInfo thing)
    {
        foreach (string clause in task.Desc.Split(ends))
            if (clause.IndexOfAny(bring) >= 0 && Read(clause, thing) is > 0 and var amount)
                return amount;
        return 0;
    }

    static int Read(string clause, ItemInfo thing) => clause.IndexOf(thing.GetName(), StringComparison.Ordinal) is > 0 and var name
        ? Enumerable.Range(1, Most).LastOrDefault(number => clause[..(name - 1)].EndsWith(Texts.GetChineseAmount(number)), 1)
        : 0;
}
