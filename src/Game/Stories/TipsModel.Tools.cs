namespace Songfeng.Game.Stories;

/// <summary>Who works with bare hands, and what he needs.</summary>
partial class TipsModel
{
    /// <summary>Who has worked without what; until when that is worth a word, and how many of it the school had.</summary>
    readonly Dictionary<(int Member, ItemInfo Tool), (int Until, int Had)> lacked = [];

    /// <summary>What somebody works without, and the storehouse has none of.</summary>
    public IEnumerable<ItemInfo> MissingTools => all[(int)TipType.LackTool].ChrIDList.SelectMany(FindMissingTools).Distinct();

    /// <summary>
    /// What he works without; and all that he lacked within a day, if it is still on his timetable and the school hasn't got enough of it
    /// since: whoever writes down what to buy reads the same at any hour.
    /// </summary>
    public static IEnumerable<ItemInfo> FindMissingTools(int chrID)
    {
        if (People.GetChrByID(chrID) is not { Work: { } work } member)
            yield break;
        var now = FindTool(work.Dispatch);
        if (now is not null && IsWithout(member, now))
            yield return now;
        foreach (var ((who, tool), (until, had)) in Tips.lacked)
            if (who == chrID && tool != now && Time.TotalMinutes < until && StillLacks(member, tool, had))
                yield return tool;
    }

    static bool StillLacks(Character member, ItemInfo tool, int had) => member.GetEquipItem(EquipmentPosition.Tool)?.InfoID != tool.ID
        && Schedules.GetScheduleData(member.ID)?.On.Any(type => FindTool(type) == tool) == true
        && CountInSchool(tool) - had < Tips.lacked.Count(other => other.Key.Tool == tool && Time.TotalMinutes < other.Value.Until);

    static int CountInSchool(ItemInfo tool) => Items.GetInventoryItemAmount(tool.ID)
        + People.Members.Count(member => member.GetEquipItem(EquipmentPosition.Tool)?.InfoID == tool.ID);

    static ItemInfo? FindTool(DispatchType work) => Items.TryGetItemInfo(People.GetDispatchInfo(work).RequiredTool ?? "", out var tool) ? tool : null;

    static bool IsWithout(Character member, ItemInfo tool) =>
        member.GetEquipItem(EquipmentPosition.Tool)?.InfoID != tool.ID && Items.GetInventoryItemAmount(tool.ID) == 0;

    /// <summary>Members who carry one about for nothing: first those at home, who can put it back at once.</summary>
    public static IEnumerable<Character> FindIdleBearers(ItemInfo tool) =>
        People.Members.Where(member => member.CarriesForNothing(tool.ID)).OrderByDescending(static member => member.IsInSchool);

    /// <summary>He works with bare hands, and finds nothing better in the storehouse.</summary>
    public static bool LacksTool(Character member) => FindMissingTools(member.ID).Any();

    void LookAtTools()
    {
        foreach (var member in People.Members)
            if (member.Work is { } work && FindTool(work.Dispatch) is { } tool)
                if (IsWithout(member, tool))
                    lacked[(member.ID, tool)] = (Time.TotalMinutes + TimeModel.MinutesPerDay, CountInSchool(tool));
                else
                    lacked.Remove((member.ID, tool));
    }
}
