/*
 * Supplies the area panel of PanelAreas from StopeModel: areas with their ores, where somebody is,
 * and the switch for automatic schedules. Fill lets the base class fill its part and then shows a
 * toggle for each ore in OperationList. The model holds all the state, so a change made here is
 * read back from it at the next Fill.
 */
namespace Songfeng.Panels;

/// <summary>The mines: what lies in each, and where people dig.</summary>
public sealed class PanelStope : PanelAreas
{
    ItemList mAutoOreOperationList = null!;

    protected override bool AutoSchedule { get => StopeModel.Instance.AutoSchedule; set => StopeModel.Instance.AutoSchedule = value; }

    protected override PanelEnum Menu => PanelEnum.SelectStopeArea;

    protected override void Init(object?[] args)
    {
        base.Init(args);
        mAutoOreOperationList.Init();
    }

    protected override void Fill()
    {
        GuideModel.Instance.TryGuide(GuideType.Stope);
        base.Fill();
        mAutoOreOperationList.Show(StopeModel.Instance.GameData.OperationList, static (cell, ore) =>
        {
            cell["Text"]!.Text!.Text = ItemModel.Instance.ItemInfoMap[ore].GetName();
            cell["Icon"]!.Image!.Sprite = ItemModel.Instance.ItemInfoMap[ore].Icon;
            // The cell may still have the handler of an earlier fill; without it, setting the
            // toggle can't call SetWanted.
            cell.SetToggleOnValueChanged(null);
            cell.Toggle!.SetQuietly(StopeModel.Instance.IsWanted(ore));
            cell.SetToggleOnValueChanged(on => StopeModel.Instance.SetWanted(ore, on));
        });
    }

    /// <summary>
    /// Falls back on the scheduled area when FindArea has none for this person.
    /// </summary>
    protected override string GetAreaOf(int chrID) => StopeModel.Instance.FindArea(chrID) ?? StopeModel.Instance.GetChrScheduleArea(chrID);

    protected override IEnumerable<Area> GetAreas()
    {
        var model = StopeModel.Instance;
        foreach (var (id, data) in model.GetAreas())
        {
            var area = model.GameData.AreaInfoMap[id];
            // Each ore has a line with stock and reserve added up, 5 and 7 giving 12; the sum
            // further on does the same over all ores of the area.
            yield return new(id, area.GetName(), string.Join('\n', data.Ores.Select(static ore => $"{ItemModel.Instance.ItemInfoMap[ore.Key].GetName()}　{ore.Value.Stock + ore.Value.Reserve}")),
                area.Front, area.OreMap.Keys.Select(static ore => ItemModel.Instance.ItemInfoMap[ore].Icon), data.Ores.Values.Sum(static ore => ore.Stock + ore.Reserve), IsChosenByMost(model.GetChrScheduleArea, id));
        }
    }

    protected override void Send(int chrID, string areaID) => StopeModel.Instance.SetChrScheduleArea(chrID, areaID);
}
