namespace Songfeng.Playtest.Drive;

/// <summary>How a school grows, and how well it is matched with whoever comes to its gate.</summary>
sealed class SchoolDiary
{
    readonly List<string> years = [];

    /// <summary>So many fights tell how often the gate would fall.</summary>
    const int Fights = 24, OtherLuck = 1000;

    /// <summary>Of what lies unsold so many kinds are named.</summary>
    const int KindsTold = 15;

    readonly List<string> attacks = [], roads = [], fights = [];
    readonly List<Prospect> atGate = [], onRoad = [];
    readonly HashSet<string> reached = [.. Reached];
    readonly List<string> news = [];

    /// <summary>The fight by the road that is on or just over: what was told of it, how it ended, and what the school had before.</summary>
    (string Told, BattleResult? Result, int Money, int Renown)? fight;

    public SchoolDiary() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, Settle);

    static IEnumerable<string> Reached =>
        Research.ResearchInfos.Keys.Where(Research.IsCompleted).Concat(Estates.GameData.RegionInfoMap.Keys.Where(Estates.IsOwned));

    /// <summary>What is told at the gate about the best of the school, and how it would really end for them.</summary>
    public void Attack()
    {
        var coming = OwnSchool.UserData.Invasion!;
        var fight = new BattleData(BattleType.Invade, "", SchoolModel.GetBestDefenders(), coming.Intruders);
        if (fight.Players.Count == 0)
            return;
        var told = Rehearsal.Foresee(fight);
        var tried = new Rehearsal(fight, luck: OtherLuck).Hold(Fights);
        atGate.Add(told);
        var now = Time.GameDateTime;
        attacks.Add($"{now.Years}.{now.Months}.{now.Days:00} {coming.Alliance!.GetName()}{(coming.IsChallenge ? "!" : "")}: {fight.Players.Count} against "
            + $"{fight.Enemies.Count}, {told}, {100 * (1 - tried.Won):0} % lost, {tried.Turns} own turns");
    }

    /// <summary>Somebody has fallen upon the party.</summary>
    public void Meet(MapBattle battle)
    {
        var place = Map.GetMapInfo(Map.CurMapID)!;
        roads.Add($"{place.GetName()} {place.GetRegionName(Map.CurRegionID)}");
        var foes = battle.Enemies.Select(static id => Entities.GetEntityData(id)!).ToList();
        var rehearsal = new Rehearsal(new(battle.Type, "", battle.Players, [.. foes.Select(static foe => foe.TargetID)])).HoldAll();
        onRoad.Add(rehearsal.Prospect);
        var now = Time.GameDateTime;
        fight = ($"{now.Years}.{now.Months}.{now.Days:00} {roads[^1]}: {battle.Players.Count} against {foes.Count} {foes[0].InfoID}, "
            + $"{rehearsal.Prospect}, {rehearsal.Wounded} hurt", null, Items.Money, OwnSchool.GetPrestige());
    }

    /// <summary>A fight is over, and nothing has come of it yet. A bout soon after it isn't told.</summary>
    public void End(BattleResult result)
    {
        if (fight is not { Result: null } last)
            return;
        int hurt = Fight.Entities.Count(static one => one.Team == 0 && one.GetWounds(isFriendly: false).Count > 0);
        fight = last with { Result = result, Told = $"{last.Told}: {result}, {hurt} hurt" };
    }

    /// <summary>Within a quarter nobody has spent anything else.</summary>
    void Settle()
    {
        if (fight is not { Result: not null } last)
            return;
        fights.Add($"{last.Told}, {Items.Money - last.Money} coins, {OwnSchool.GetPrestige() - last.Renown} renown");
        fight = null;
    }

    /// <summary>What has been learnt and bought, each with its season.</summary>
    public void EndOfDay()
    {
        foreach (string one in Reached.Where(reached.Add))
            news.Add($"{one} {PlayedYear.Yesterday.Months}");
    }

    public void EndOfYear()
    {
        var unsold = GetUnsold();
        years.Add($"year {PlayedYear.Yesterday.Years}: {People.GetPlayerChrIDList().Count} people, {Buildings.GetFinished(BuildingType.House).Count} "
            + $"of {Buildings.GetBuildingMaxCount(BuildingType.House)} beds, renown {OwnSchool.GetPrestige()}, "
            + $"goods worth {unsold.Sum(static kind => kind.Worth)}, {Triggers.GetVariable("paid")?.IntValue ?? 0} paid off, "
            + $"attacks {Tell(atGate)}, on the road {Tell(onRoad)}"
            + $"; {Items.Money} coins left; learnt and bought: {string.Join(", ", news)}"
            + $"; unsold: {string.Join(", ", unsold.Take(KindsTold).Select(static kind => $"{kind.Kind} {kind.Worth}"))}");
        atGate.Clear();
        onRoad.Clear();
        news.Clear();
    }

    /// <summary>What the storehouse would bring, kind by kind. The best of each kind of weapon or garment somebody keeps, however dear it is.</summary>
    static List<(string Kind, long Worth)> GetUnsold() =>
        [.. Items.GetThings(inBackpack: false).Where(static item => item.Info!.CheckAttributes(ItemInfoAttributes.Salable))
            .GroupBy(static item => item.InfoID, static item => (item.Amount, Worth: item.GetPracticalValue() / 2, Kept: item.IsEquipment ? 1 : 0))
            .Select(static kind => (kind.Key, kind.Sum(static one => (long)one.Amount * one.Worth) - kind.Max(static one => one.Kept * one.Worth)))
            .OrderByDescending(static kind => kind.Item2)];

    public IEnumerable<string> Tell() => years.Concat(attacks).Concat(fights)
        .Append("met on the road: " + string.Join(", ", roads.CountBy(static place => place).OrderByDescending(static met => met.Value)
            .Select(static met => $"{met.Key} {met.Value}")));

    static string Tell(List<Prospect> fights) => fights.Count == 0 ? "none"
        : $"{fights.Count} ("
            + string.Join(", ", fights.CountBy(static told => told).OrderBy(static told => told.Key).Select(static told => $"{told.Key} {told.Value}")) + ")";
}
