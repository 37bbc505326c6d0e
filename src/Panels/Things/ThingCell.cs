namespace Songfeng.Panels;

/// <summary>How a thing looks wherever it lies: its picture in the frame of its quality, its name, and how many there are.</summary>
public static class ThingCell
{
    public static void ShowThing(this Part cell, ItemData item) => cell.ShowThings([item]);

    /// <summary>Things that are alike, of which one sees one and reads how many there are.</summary>
    public static void ShowThings(this Part cell, IReadOnlyList<ItemData> alike)
    {
        var info = alike[0].Info!;
        cell.ShowThing(info, alike[0]);
        cell["Amount"].Text = info.MaxStack > 1 || alike.Count > 1 ? $"×{alike.Sum(static one => one.Amount)}" : "";
    }

    /// <summary>The cell of the frame "carried": so many of a kind that somebody has with him.</summary>
    public static void ShowCarried(Part cell, KeyValuePair<ItemInfo, int> thing)
    {
        cell["Icon"].Sprite = thing.Key.Icon;
        cell["Amount"].Text = $"×{thing.Value}";
        cell.ToolTip.Explain(thing.Key.GetName());
    }

    /// <summary>The cell of the frame "recipe": what comes of it, and what is missing, if anything. It can be chosen ahead.</summary>
    public static void ShowRecipe(this Part cell, RecipeInfo recipe, string? lacks)
    {
        const float pale = .5f;
        var product = Items.ItemInfoMap[recipe.ItemInfoID];
        cell["Icon"].Sprite = product.Icon;
        cell["Icon"].CanvasGroup.Alpha = lacks is null ? 1 : pale;
        cell["Text"].Text = product.GetName();
        cell["Text"].Label.Color = lacks is null ? Label.Ink : Inks.Soft;
        cell["Lacks"].Active = lacks is not null;
        cell["Lacks"].Text = lacks ?? "";
    }

    public static void ShowThing(this Part cell, ItemInfo info, ItemData? item = null)
    {
        // How well it is made. Before it is made nobody knows that, however rare its kind is.
        int quality = info.Type is ItemType.Equipment or ItemType.Decoration ? item?.GetBaseProperty(ItemProperty.Quality) ?? 0 : info.Grade;
        cell["Quality"].Sprite = Items.GetQualityInfo(quality).Sprite;
        cell["Icon"].Sprite = info.Icon;
        string name = item?.GetName() ?? info.GetName();
        // Of two swords of one name nobody sells this one for half of what it is worth.
        if (item?.IsPrized == true)
            name += "★".In(Inks.Ochre);
        cell["Name"].Text = item?.IsPoisoned() == true ? Texts.FormatTextID("Things.Poisoned", name) : name;
    }
}
