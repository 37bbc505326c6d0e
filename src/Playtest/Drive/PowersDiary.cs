namespace Songfeng.Playtest.Drive;

/// <summary>How the powers get on with the school and with life: who attacks and when, who is a friend in the end, and whether any of them dies out.</summary>
sealed class PowersDiary
{
    /// <summary>By then all have their people.</summary>
    const int Settled = 20;

    readonly Dictionary<string, (int AtFirst, int Least)> people = [];
    readonly List<(int Day, string Who)> attacks = [];

    static IEnumerable<AllianceInfo> Powers => Alliances.GetSchools().Append(Alliances.GetAllianceInfo("robber")!);

    public void Attack(int day) => attacks.Add((day, OwnSchool.UserData.Invasion!.Alliance!.GetName()));

    public void EndOfDay(int day)
    {
        if (day < Settled)
            return;
        var counts = Entities.GetAllEntityDataMap().Values
            .OfType<CharacterEntity>()
            .Where(static who => who is { State: not EntityState.Dead, Character.Betrayed: false })
            .CountBy(static who => who.Character!.Alliance).ToDictionary();
        foreach (var power in Powers)
        {
            int now = counts.GetValueOrDefault(power.ID);
            people[power.ID] = people.TryGetValue(power.ID, out var before) ? (before.AtFirst, Math.Min(before.Least, now)) : (now, now);
        }
    }

    public IEnumerable<string> Tell()
    {
        yield return "relations: " + string.Join(", ", Powers.Select(static power => $"{power.GetName()} {OwnSchool.GetAllianceRelation(power.ID)}"));
        int shortest = attacks.Zip(attacks.Skip(1), static (one, next) => next.Day - one.Day).DefaultIfEmpty().Min();
        yield return $"attacks: {attacks.Count}, shortest gap {shortest} days"
            + string.Concat(attacks.CountBy(static attack => attack.Who).Select(static who => $", {who.Key} {who.Value}"));
        yield return "people, at first and at least: " + string.Join(", ",
            Powers.Where(power => people.ContainsKey(power.ID)).Select(power => $"{power.GetName()} {people[power.ID].AtFirst}/{people[power.ID].Least}"));
    }
}
