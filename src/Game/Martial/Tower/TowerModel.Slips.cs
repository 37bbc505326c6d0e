namespace Songfeng.Game.Martial;

/// <summary>Slips of paper that are worth something only inside.</summary>
partial class TowerModel
{
    const float MorePoints = .5f;

    /// <summary>By their numbers. Those that aren't here help everybody in the party.</summary>
    /// <returns>The key of why it would be wasted; null if it has worked.</returns>
    static readonly Dictionary<int, Func<TowerModel, string?>> slips = new()
    {
        [0] = static tower => tower.Weaken(IDs.FirstSlip),
        [1] = static tower => tower.Weaken(IDs.SecondSlip),
        [2] = static tower =>
        {
            if (tower.UserData.TrapRegionMap.Count == 0)
                return "Tower.NoTraps";
            tower.UserData.TrapRegionMap.Clear();
            return null;
        },
        [3] = static tower =>
        {
            if (tower.UserData.BonusFactor > 0)
                return "Tower.StillWorks";
            tower.UserData.BonusFactor = MorePoints;
            return null;
        },
        [11] = static tower =>
        {
            string map = tower.GameData.MapID;
            var unseen = Map.GetRegions(map).Where(region => !Map.IsRegionExplored(map, region.ID)).ToList();
            unseen.ForEach(region => Map.SetRegionExplored(map, region.ID));
            return unseen.Count == 0 ? "Tower.AllSeen" : null;
        },
    };

    /// <summary>It is used up if it helps.</summary>
    public void UseTowerSlip(int number, int itemID)
    {
        if (Items.GetItemDataByID(itemID) is not { } slip)
            return;
        string? refusal = Map.CurMapID != GameData.MapID ? "Tower.SlipOutside" : !IsStageOn ? "Tower.SlipTooEarly" : null;
        if (refusal is null && slips.TryGetValue(number, out var work))
            refusal = work(this);
        else if (refusal is null)
            refusal = Give("wudao_item" + number, Map.Party);
        if (refusal is not null)
        {
            RecordModel.Say(RecordType.System, refusal);
            return;
        }
        if (GameData.FuUseDescMap.GetValueOrDefault(slip.InfoID) is { } told)
            RecordModel.Say(told, Items.GetItemNameWithUnitByData(slip, 1));
        Items.ConsumeStack(itemID, 1, showMsg: true);
    }

    string? Weaken(string modifierID) =>
        UserData.EnemyIDMap.Count == 0 ? "Tower.NoShades" : Give(modifierID, UserData.EnemyIDMap.Keys.SelectMany(Shades));

    /// <summary>Nobody feels the same slip twice.</summary>
    static string? Give(string modifierID, IEnumerable<Character> people)
    {
        var others = people.Where(one => !one.HaveModifier(modifierID)).ToList();
        others.ForEach(one => one.AddModifier(modifierID, Modifier.Lasting, 1));
        return others.Count == 0 ? "Tower.StillWorks" : null;
    }
}
