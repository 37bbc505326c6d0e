namespace Songfeng.Panels;

/// <summary>The woodcutters' shed, and the woods that people go to from there.</summary>
public sealed class PanelForest : PanelAreas
{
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
