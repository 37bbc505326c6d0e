namespace Songfeng.Panels;

/// <summary>Beside the pointer: what something in the queue needs.</summary>
public sealed class PanelRecipeDetail : PanelNote
{
    protected override void Tell(object?[] about, Note note)
    {
        var recipe = (RecipeInfo)about[0]!;
        note.Name = Items.ItemInfoMap[recipe.ItemInfoID].GetName();
        note.Kind = recipe.GetSkillText();
        foreach (var (id, need) in recipe.Materials)
        {
            int there = Items.GetInventoryItemAmount(id, true);
            note.Add(Items.ItemInfoMap[id].GetName(), there < need ? $"<color=#A93A28>{there}</color>/{need}" : $"{there}/{need}");
        }
        foreach (string id in recipe.RelyDecorations)
            note.Add(Items.ItemInfoMap[id].GetName(), Buildings.HasDecoration((int)about[1]!, id) ? "" : $"<color=#A93A28>{Text("Recipe.NotThere")}</color>");
    }
}
