/*
 * Supplies a shared area panel with what belongs to the woods and adds a control for the meals
 * packed for a trip. The overrides answer for the panel: GetAreas lists the woods, GetAreaOf and
 * GetBag look up one person, and Send stores his choice. All of it is read from Forests at each
 * call, so nothing about a trip is kept here.
 */
namespace Songfeng.Panels;

/// <summary>The woodcutters' shed, and the woods that people go to from there.</summary>
public sealed class PanelForest : PanelAreas
{
    const int InLine = 3;

    Label AutoFoodText = null!;

    protected override bool AutoSchedule { get => Forests.AutoSchedule; set => Forests.AutoSchedule = value; }

    protected override PanelKey<MenuArgs<List<int>>> Menu => Panel.SelectForest;

    protected override void Init()
    {
        base.Init();
        Container["AutoFoodDownBtn"].SetButtonOnClick(() => Pack(-1));
        Container["AutoFoodUPBtn"].SetButtonOnClick(() => Pack(1));
    }

    protected override void Fill()
    {
        Guides.TryGuide(GuideType.Forest);
        base.Fill();
        Pack(0);
    }

    /// <summary>Each takes so many more meals along.</summary>
    void Pack(int more)
    {
        // Zero only refreshes the label, as Fill does. The amount is read back afterwards, so the
        // label shows what Forests kept.
        if (more != 0)
            Forests.AutoFoodAmount += more;
        AutoFoodText.Text = $"{Forests.AutoFoodAmount}/{ForestModel.GetFoodCapacity()}";
    }

    /// <summary>
    /// A trip under way goes before the chosen area, which counts only when there is no trip or it
    /// names no area.
    /// </summary>
    protected override string GetAreaOf(int chrID) => Forests.GetWorkData(chrID)?.AreaID ?? Forests.GetChosenArea(chrID);

    protected override string GetBag(int chrID)
    {
        if (Forests.GetWorkData(chrID) is not { } trip)
            return "";
        // FoodList holds one ID for each meal, so equal names are counted: A, B, A becomes
        // A×2、B×1.
        string food = string.Join('、', trip.FoodList.Select(static id => Items.GetItemDataByID(id)?.GetName() ?? "")
            .CountBy(static name => name)
            .Select(static meal => $"{meal.Key}×{meal.Value}"));
        string finds = string.Join('、', trip.Backpack.Select(static find => $"{Items.ItemInfoMap[find.Key].GetName()}×{find.Value}"));
        return Line("Areas.Packed", food) + Line("Areas.Found", finds);

        static string Line(string key, string things) => things == "" ? "" : "\n" + Texts.FormatTextID(key, things);
    }

    protected override IEnumerable<Area> GetAreas()
    {
        foreach (string id in Forests.GetAreas())
        {
            var area = Forests.Areas[id];
            var finds = area.ObjectMap.SelectMany(static things => things.Keys).SelectMany(thing => Forests.Objects[thing].ProductList)
                .Select(static product => Items.ItemInfoMap.GetValueOrDefault(product.ItemInfoID)?.Icon);
            // Seven kinds left make rows of three, three and one under the description.
            var left = Forests.GetLeft(id)
                .Select(thing => $"{Forests.Objects[thing.Key].GetName()} {thing.Value}")
                .Chunk(InLine)
                .Select(static some => string.Join('　', some));
            yield return new(id, area.GetName(), string.Join('\n', left.Prepend(area.GetDesc())), area.Front, finds,
                Forests.GetLeft(id).Sum(static thing => thing.Value), Forests.HasTrees(id), IsChosenByMost(Forests.GetChosenArea, id));
        }
    }

    protected override void Send(int chrID, string areaID) => Forests.SetChosenArea(chrID, areaID);
}
