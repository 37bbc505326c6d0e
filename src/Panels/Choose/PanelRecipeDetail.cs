namespace Songfeng.Panels;

/// <summary>With the building in which it is made.</summary>
public sealed record RecipeDetailArgs(RecipeInfo Recipe, int Building);

/// <summary>Beside the pointer: what something in the queue needs.</summary>
public sealed class PanelRecipeDetail : PanelNote<RecipeDetailArgs>
{
    const int MostRivals = 3;

    protected override void Tell(RecipeDetailArgs about, Note note)
    {
        var (recipe, building) = about;
        note.Name = Items.ItemInfoMap[recipe.ItemInfoID].GetName();
        note.Kind = recipe.GetSkillText();
        foreach (var (id, need) in recipe.Materials)
        {
            int there = Items.GetInventoryItemAmount(id, exceptPoisonedItem: true);
            note.Add(Items.ItemInfoMap[id].GetName(), there < need ? $"{there.ToString().In(Inks.Cinnabar)}/{need}" : $"{there}/{need}");
        }
        foreach (var thing in recipe.RelyDecorations.Select(static id => Items.ItemInfoMap[id]))
            note.Add(Buildings.HasDecoration(building, thing.ID) ? thing.GetName()
                : Text("Recipe.NotThere", thing.GetName(), string.Join('、', Recipes.GetMakers(thing).Select(static maker => maker.Room).Distinct())));
        var order = Produce.GetProduceData(building).ProductList.Find(order => order.RecipeID == recipe.ID);
        if (order is not null && PanelProduce.IsTooHard(recipe))
            note.Add(Text("Produce.Unskilled"));
        if (order is { PlanType: ProducePlanType.Once, PlannedAmount: > 0 })
            note.Desc = string.Join('\n', recipe.Materials.Keys.Select(TellRivals).OfType<string>());
    }

    /// <summary>Who buys or saves it for one purpose should know what else will be made of it.</summary>
    internal static string? TellRivals(string material)
    {
        var rivals = Produce.GetRivals(used => used == material).Take(MostRivals)
            .Select(static product => Items.ItemInfoMap[product.Recipe.ItemInfoID].GetName()).ToList();
        return rivals.Count == 0 ? null : Text("Recipe.Rivals", Items.ItemInfoMap[material].GetName(), string.Join('、', rivals));
    }
}
