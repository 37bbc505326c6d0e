/*
 * Supplies the area panel of PanelAreas with the mines and adds a list of toggles for the ores
 * that are wanted. GetAreas, GetAreaOf and Send answer the base class out of Mines, and Fill shows
 * the toggles once the base has filled its part. Choices go straight to Mines, so no copy of them
 * is kept here.
 */
namespace Songfeng.Panels;

/// <summary>The mines: what lies in each, and where people dig.</summary>
public sealed class PanelMine : PanelAreas
{
    ItemList AutoOreOperationList = null!;

    protected override bool AutoSchedule { get => Mines.AutoSchedule; set => Mines.AutoSchedule = value; }

    protected override PanelKey<MenuArgs<List<int>>> Menu => Panel.SelectMineArea;

    protected override void Init()
    {
        base.Init();
        AutoOreOperationList.Init();
    }

    protected override void Fill()
    {
        Guides.TryGuide(GuideType.Mine);
        base.Fill();
        AutoOreOperationList.Show(Mines.GameData.OperationList, static (cell, ore) =>
        {
            cell["Text"].Text = Items.ItemInfoMap[ore].GetName();
            cell["Icon"].Sprite = Items.ItemInfoMap[ore].Icon;
            // Takes off the handler of an earlier fill first, so that setting the toggle can't
            // change what is wanted.
            cell.SetToggleOnValueChanged(null);
            cell.Toggle.SetQuietly(Mines.IsWanted(ore));
            cell.SetToggleOnValueChanged(on => Mines.SetWanted(ore, on));
        });
    }

    /// <summary>
    /// The area that FindArea gives comes first; the scheduled one counts when that is null.
    /// </summary>
    protected override string GetAreaOf(int chrID) => Mines.FindArea(chrID) ?? Mines.GetChrScheduleArea(chrID);

    protected override IEnumerable<Area> GetAreas()
    {
        foreach (var (id, data) in Mines.GetAreas())
        {
            var area = Mines.GameData.AreaInfoMap[id];
            // Stock and reserve count as one: 30 and 12 are told as 42, and the sum over the ores
            // adds them likewise.
            yield return new(id, area.GetName(),
                string.Join('\n', data.Ores.Select(static ore => $"{Items.ItemInfoMap[ore.Key].GetName()}　{ore.Value.Stock + ore.Value.Reserve:N0}")),
                area.Front, area.OreMap.Keys.Select(static ore => Items.ItemInfoMap[ore].Icon),
                data.Ores.Values.Sum(static ore => ore.Stock + ore.Reserve), HasMain: true, IsChosenByMost(Mines.GetChrScheduleArea, id));
        }
    }

    protected override void Send(int chrID, string areaID) => Mines.SetChrScheduleArea(chrID, areaID);
}
