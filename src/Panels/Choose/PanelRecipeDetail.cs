namespace Songfeng.Panels;

/// <summary>Beside the pointer: what something in the queue needs.</summary>
public sealed class PanelRecipeDetail : PanelNote
{
    protected override void Tell(object?[] about, Note note)
    {
        var recipe = (RecipeInfo)about[0]!;
        var items = ItemModel.Instance;
        note.Name = items.ItemInfoMap[recipe.ItemInfoID].GetName();
        note.Kind = recipe.GetSkillText();
        foreach (var (id, need) in recipe.Materials)
        {
            int there = items.GetInventoryItemAmount(id, true);
            note.Add(items.ItemInfoMap[id].GetName(), there < need ? $"<color=#A93A28>{there}</color>/{need}" : $"{there}/{need}");
        }
        foreach (string id in recipe.RelyDecorations)
            note.Add(items.ItemInfoMap[id].GetName(), BuildingModel.Instance.HasDecoration((int)about[1]!, id) ? "" : $"<color=#A93A28>{Text("Recipe.NotThere")}</color>");
    }
}
