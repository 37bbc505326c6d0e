namespace Songfeng.Panels;

/// <summary>The woodcutters' shed, and the woods that people go to from there.</summary>
public sealed class PanelForest : PanelAreas
{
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

    protected override string Tell(int chrID)
    {
        var (model, items, texts) = (ForestModel.Instance, ItemModel.Instance, LocalizationManager.Instance);
        if (model.GetWorkData(chrID) is not { } trip)
            return model.Areas[model.GetChosenArea(chrID)].GetName();
        string food = string.Join('、', trip.FoodList.Select(id => items.GetItemDataByID(id)?.GetName() ?? "").CountBy(static name => name).Select(static meal => $"{meal.Key}×{meal.Value}"));
        string finds = string.Join('、', trip.Backpack.Select(find => $"{items.ItemInfoMap[find.Key].GetName()}×{find.Value}"));
        return model.Areas[trip.AreaID].GetName() + (food == "" ? "" : "\n" + texts.FormatTextID("Areas.Packed", food)) + (finds == "" ? "" : "\n" + texts.FormatTextID("Areas.Found", finds));
    }

    protected override IEnumerable<Area> GetAreas()
    {
        var model = ForestModel.Instance;
        foreach (string id in model.GetAreas())
        {
            var area = model.Areas[id];
            var finds = area.ObjectMap.SelectMany(static things => things.Keys).SelectMany(thing => model.Objects[thing].ProductList)
                .Select(static product => ItemModel.Instance.ItemInfoMap.GetValueOrDefault(product.ItemInfoID)?.Icon);
            yield return new(id, area.GetName(), area.GetDesc(), area.Front, finds, "", IsChosenByMost(model.GetChosenArea, id));
        }
    }

    protected override void Send(int chrID, string areaID) => ForestModel.Instance.SetChosenArea(chrID, areaID);
}
