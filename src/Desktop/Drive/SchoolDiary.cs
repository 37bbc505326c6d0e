namespace Songfeng.Desktop.Drive;

/// <summary>How a school grows, and how well it is matched with whoever comes to its gate.</summary>
sealed class SchoolDiary
{
    readonly List<string> years = [];
    readonly List<float> leads = [];

    /// <summary>As many of the strongest meet them as may stand in the gate.</summary>
    public void Attack()
    {
        var ours = CharacterModel.Instance.GetDispatchableChrList(null, leaderForbid: false).OrderByDescending(static id => CharacterModel.Instance.GetChrByID(id)!.rank).Take(BattleModel.Instance.GameData.TeamMemberMaxCount);
        leads.Add(BattleManager.CalcLead([.. ours], [.. SchoolModel.Instance.UserData.Invasion!.Intruders]));
    }

    public void EndOfYear(int year)
    {
        var (school, buildings, money) = (SchoolModel.Instance, BuildingModel.Instance, ItemModel.Instance.Money);
        years.Add($"year {year}: {CharacterModel.Instance.GetPlayerChrIDList().Count} people, {buildings.GetFinished(BuildingType.House).Count} of {buildings.GetBuildingMaxCount(BuildingType.House)} beds, renown {school.GetPrestige()}, "
            + $"goods worth {school.GetAllWealth() - money}, {TriggerModel.Instance.GetVariable("paid")?.IntValue ?? 0} paid off, "
            + (leads.Count == 0 ? "no attacks" : $"{leads.Count} attacks, the lead over them {leads.Min():0.0} to {leads.Max():0.0}"));
        leads.Clear();
    }

    public IEnumerable<string> Tell() => years;
}
