namespace Songfeng.Desktop.Drive;

/// <summary>How a school grows, and how well it is matched with whoever comes to its gate.</summary>
sealed class SchoolDiary
{
    readonly List<string> years = [];
    readonly List<float> leads = [];
    readonly HashSet<string> reached = [.. Reached];
    readonly List<string> news = [];

    static IEnumerable<string> Reached =>
        Research.ResearchInfos.Keys.Where(Research.IsCompleted).Concat(Estates.GameData.RegionInfoMap.Keys.Where(Estates.IsOwned));

    /// <summary>As many of the strongest meet them as may stand in the gate. The leader doesn't: if he falls, everything is over.</summary>
    public void Attack()
    {
        var ours = People.GetDispatchableChrList(null, leaderForbid: true)
            .OrderByDescending(static id => People.GetChrByID(id)!.Rank)
            .Take(FightTables.GameData.TeamMemberMaxCount);
        leads.Add(BattleManager.CalcLead([.. ours], [.. OwnSchool.UserData.Invasion!.Intruders]));
    }

    /// <summary>What has been learnt and bought, each with its season.</summary>
    public void EndOfDay()
    {
        foreach (string one in Reached.Where(reached.Add))
            news.Add($"{one} {PlayedYear.Yesterday.Months}");
    }

    public void EndOfYear()
    {
        int money = Items.Money;
        years.Add($"year {PlayedYear.Yesterday.Years}: {People.GetPlayerChrIDList().Count} people, {Buildings.GetFinished(BuildingType.House).Count} "
            + $"of {Buildings.GetBuildingMaxCount(BuildingType.House)} beds, renown {OwnSchool.GetPrestige()}, "
            + $"goods worth {OwnSchool.GetAllWealth() - money}, {Triggers.GetVariable("paid")?.IntValue ?? 0} paid off, "
            + (leads.Count == 0 ? "no attacks" : $"{leads.Count} attacks, the lead over them {leads.Min():0.0} to {leads.Max():0.0}")
            + $"; {money} coins left; learnt and bought: {string.Join(", ", news)}");
        leads.Clear();
        news.Clear();
    }

    public IEnumerable<string> Tell() => years;
}
