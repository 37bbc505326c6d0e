namespace Songfeng.Panels;

/// <summary>How a thing looks wherever it lies: its picture in the frame of its quality, its name, and how many there are.</summary>
public static class ThingCell
{
    public static void ShowThing(this Part cell, ItemData item)
    {
        cell.ShowThing(item.Info!, item);
        cell["Amount"].Text = item.Info!.MaxStack > 1 ? $"×{item.Amount}" : "";
    }

    /// <summary>The cell of the frame "carried": so many of a kind that somebody has with him.</summary>
    public static void ShowCarried(Part cell, KeyValuePair<ItemInfo, int> thing)
    {
        cell["Icon"].Sprite = thing.Key.Icon;
        cell["Amount"].Text = $"×{thing.Value}";
        cell.ToolTip.Explain(thing.Key.GetName());
    }

    public static void ShowThing(this Part cell, ItemInfo info, ItemData? item = null)
    {
        int quality = item is not null && info.Type is ItemType.Equipment or ItemType.Decoration
            ? item?.GetBaseProperty(ItemProperty.Quality) ?? 0
            : info.Grade;
        cell["Quality"].Sprite = Items.GetQualityInfo(quality).Sprite;
        cell["Icon"].Sprite = info.Icon;
        string name = item?.GetName() ?? info.GetName();
        cell["Name"].Text = item?.IsPoisoned() == true ? Texts.FormatTextID("Things.Poisoned", name) : name;
    }
}
