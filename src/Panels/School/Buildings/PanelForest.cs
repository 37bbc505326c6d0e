namespace Songfeng.Panels;

/// <summary>The woodcutters' shed, and the woods that people go to from there.</summary>
public sealed class PanelForest : PanelAreas
{
    const int InLine = 3;

    Label AutoFoodText = null!;

    protected override bool AutoSchedule { get => ForestModel.Instance.AutoSchedule; set => ForestModel.Instance.AutoSchedule = value; }

    protected override PanelEnum Menu => PanelEnum.SelectForest;

    protected override void Init(object?[] args)
    {
        base.Init(args);
        Container["AutoFoodDownBtn"]!.SetButtonOnClick(() => Pack(-1));
        Container["AutoFoodUPBtn"]!.SetButtonOnClick(() => Pack(1));
    }

    protected override void Fill()
    {
        GuideModel.Instance.TryGuide(GuideType.Forest);
        base.Fill();
        Pack(0);
    }

    /// <summary>Each takes so many more meals along.</summary>
    void Pack(int more)
    {
        if (more != 0)
            ForestModel.Instance.AutoFoodAmount += more;
        AutoFoodText.Text = $"{ForestModel.Instance.AutoFoodAmount}/{ForestModel.GetFoodCapacity()}";
    }

    protected override string GetAreaOf(int chrID) => ForestModel.Instance.GetWorkData(chrID)?.AreaID ?? ForestModel.Instance.GetChosenArea(chrID);

    protected override string GetBag(int chrID)
    {
        if (ForestModel.Instance.GetWorkData(chrID) is not { } trip)
            return "";
        string food = string.Join('、', trip.FoodList.Select(static id => ItemModel.Instance.GetItemDataByID(id)?.GetName() ?? "").CountBy(static name => name).Select(static meal => $"{meal.Key}×{meal.Value}"));
        string finds = string.Join('、', trip.Backpack.Select(static find => $"{ItemModel.Instance.ItemInfoMap[find.Key].GetName()}×{find.Value}"));
        return Line("Areas.Packed", food) + Line("Areas.Found", finds);

        static string Line(string key, string things) => things == "" ? "" : "\n" + LocalizationManager.Instance.FormatTextID(key, things);
    }

    protected override IEnumerable<Area> GetAreas()
    {
        var model = ForestModel.Instance;
        foreach (string id in model.GetAreas())
        {
            var area = model.Areas[id];
            var finds = area.ObjectMap.SelectMany(static things => things.Keys).SelectMany(thing => model.Objects[thing].ProductList)
                .Select(static product => ItemModel.Instance.ItemInfoMap.GetValueOrDefault(product.ItemInfoID)?.Icon);
            var left = model.GetLeft(id).Select(thing => $"{model.Objects[thing.Key].GetName()} {thing.Value}").Chunk(InLine).Select(static some => string.Join('　', some));
            yield return new(id, area.GetName(), string.Join('\n', left.Prepend(area.GetDesc())), area.Front, finds, null, IsChosenByMost(model.GetChosenArea, id));
        }
    }

    protected override void Send(int chrID, string areaID) => ForestModel.Instance.SetChosenArea(chrID, areaID);
}
