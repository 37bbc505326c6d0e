namespace Songfeng.Panels;

/// <summary>The mines: what lies in each, and where people dig.</summary>
public sealed class PanelStope : PanelAreas
{
    protected override IEnumerable<Area> GetAreas()
    {
        var model = StopeModel.Instance;
        foreach (var (id, data) in model.GetAreas())
        {
            var area = model.GameData.AreaInfoMap[id];
            yield return new(id, area.GetName(), string.Join('\n', data.Ores.Select(static ore => $"{ItemModel.Instance.ItemInfoMap[ore.Key].GetName()}　{ore.Value.Stock + ore.Value.Reserve}")),
                area.Front, area.OreMap.Keys.Select(static ore => ItemModel.Instance.ItemInfoMap[ore].Icon), data.Ores.Values.Sum(static ore => ore.Stock + ore.Reserve).ToString(), IsChosenByMost(model.GetChrScheduleArea, id));
        }
    }

    protected override void Send(int chrID, string areaID) => StopeModel.Instance.SetChrScheduleArea(chrID, areaID);
}
