/*
 * Gathers a table of love and marriage over the years. The constructor starts listening for new
 * memories and counts them by their text; EndOfDay, to be called once for each day, turns the
 * counts into a row at the end of a year and starts them anew. Once a season it also checks all
 * couples, and Tell returns the rows and then what was wrong.
 */
namespace Songfeng.Playtest.Drive;

/// <summary>Year by year, who on the land has found, married and left each other.</summary>
sealed class CoupleDiary
{
    readonly Dictionary<string, int> told = [];
    readonly List<string> years = [], wrong = [];
    int day, affairs;

    public CoupleDiary() => EventDispatcher.AddListener(Events.Character.AddContactRecord, (who, memory) =>
    {
        told[memory.Text] = told.GetValueOrDefault(memory.Text) + 1;
        // An affair is a love found or returned while the character has a mate at that moment.
        if (memory.Text is Memories.FoundLove or Memories.ReturnedLove && Ties.GetSocialData(who).MateID > 0)
            affairs++;
    });

    static IEnumerable<(Character Who, ChrSocialData Data)> Land =>
        from entity in Entities.GetAllEntityDataMap().Values
        where entity is CharacterEntity { HaveAI: true, Character.IsHuman: true }
        let who = entity.GetTarget<Character>()
        select (who, Ties.GetSocialData(who.ID));

    public void EndOfDay()
    {
        day++;
        // Faults aren't merged: one that lasts is listed again each season, with its day.
        if (day % TimeModel.DaysPerSeason == 0)
            wrong.AddRange(from one in Land
                           from problem in FindWrongs(one.Who, one.Data)
                           select $"day {day}: {one.Who.Name} {problem}");
        if (day % PlayedYear.Days != 0)
            return;
        var land = Land.ToList();
        var married = land.FindAll(static one => one.Data.MateID > 0);
        // Weddings and partings are halved to count couples instead of memories, and odd counts
        // round down: 3 gives 1. Loves are not halved. The lower bound of 1 makes the last column
        // 0 % when nobody is married.
        years.Add($"{day / PlayedYear.Days,4}  {Count(Memories.FoundLove),7}  {Count(Memories.Married) / 2,8}  "
            + $"{(Count(Memories.BrokeUp) + Count(Memories.Divorced)) / 2,8}  {100f * married.Count / land.Count,6:0} %  {affairs,7}  "
            + $"{100f * married.Count(static one => one.Data.LoverList.Count > 0) / Math.Max(1, married.Count),10:0} %");
        told.Clear();
        affairs = 0;
    }

    /// <summary>A line for each year, and one for each couple that isn't as it should be.</summary>
    public IEnumerable<string> Tell() => ["year  couples  weddings  partings   married  affairs  with a lover", .. years, .. wrong];

    static IEnumerable<string> FindWrongs(Character who, ChrSocialData data)
    {
        if (data.MateID > 0 && Ties.GetSocialData(data.MateID).MateID != who.ID)
            yield return "is married to somebody who isn't";
        if (data.RelationMap.Values.Count(static known => known.RelationList.Exists(static code => code is "h" or "w")) > 1)
            yield return "is married twice";
        // An ID of 0 means no mate and is skipped. An ID that finds nobody fails the pattern and
        // is reported.
        foreach (int dear in data.LoverList.Append(data.MateID))
            if (dear > 0 && !(who.Age >= Character.AdultAge && People.GetChrByID(dear) is { IsHuman: true, Age: >= Character.AdultAge }))
                yield return "loves somebody who can't be loved";
    }

    int Count(string memory) => told.GetValueOrDefault(memory);
}
