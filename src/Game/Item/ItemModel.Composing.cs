namespace Songfeng.Game.Item;

/// <summary>Small things that become a bigger one, what recipes take, and poisons that give away what they do.</summary>
public sealed partial class ItemModel
{
    /// <summary>So many of a kind make one of another, where the thing lies. False when they are too few; poisoned ones are spared.</summary>
    public bool ComposeItem(int srcItemID, bool inInventory)
    {
        if (GetItemDataByID(srcItemID) is not { Info: { } source }
            || !GameData.ComposeInfoMap.TryGetValue(source.ID, out var rule)
            || !TryGetItemInfo(rule.ProductID, out _))
            return false;
        if (GetComposeLack(source, inInventory) is not null)
            return false;
        var product = Make(rule.ProductID, 0)!;
        string made = product.GetFullName();
        if (inInventory)
        {
            ConsumeInventoryItemByInfoID(source.ID, rule.MaterialAmount, exceptPoisoned: true);
            AddInventoryItem(product, 1);
        }
        else
        {
            ConsumeBackpackItemByInfoID(source.ID, rule.MaterialAmount, exceptPoisoned: true, showMsg: true);
            AddBackpackItem(product, 1, showMsg: true);
        }
        RecordModel.Say(RecordType.School, "Compose.Done", rule.MaterialAmount, GetUnitName(source), source.GetName(), made);
        return true;
    }

    /// <summary>What is missing to make something of it; null if there is enough.</summary>
    public string? GetComposeLack(ItemInfo source, bool inInventory)
    {
        int there = inInventory ? GetInventoryItemAmount(source.ID, exceptPoisonedItem: true) : GetBackpackItemAmount(source.ID, exceptPoisonedItem: true);
        return GameData.ComposeInfoMap.TryGetValue(source.ID, out var rule) && there < rule.MaterialAmount
            ? Texts.FormatTextID("Compose.Lacks", rule.MaterialAmount, GetUnitName(source), source.GetName())
            : null;
    }

    /// <summary>Whether the storehouse has enough for one time.</summary>
    public bool CheckRecipeMaterial(RecipeInfo recipe)
    {
        foreach (var (material, amount) in recipe.Materials)
            if (GetInventoryItemAmount(material, exceptPoisonedItem: true) < amount)
                return false;
        return true;
    }

    /// <summary>Out of the store. What comes of it is for the maker to say.</summary>
    public void TakeMaterials(RecipeInfo recipe)
    {
        foreach (var (material, amount) in recipe.Materials)
            ConsumeInventoryItemByInfoID(material, amount, exceptPoisoned: true);
    }

    /// <summary>True when nobody knew yet that things of this kind do that.</summary>
    public bool UnlockPoisonEffect(string itemInfoID, string poisonEffectID)
    {
        if (string.IsNullOrEmpty(itemInfoID) || IsPoisonEffectUnlocked(itemInfoID, poisonEffectID))
            return false;
        var known = UserData.UnlockPoisonEffectMap ??= [];
        if (!known.TryGetValue(itemInfoID, out var effects))
            known.Add(itemInfoID, effects = []);
        effects.Add(poisonEffectID);
        return true;
    }

    public bool IsPoisonEffectUnlocked(string itemInfoID, string poisonEffectID) =>
        UserData.UnlockPoisonEffectMap?.GetValueOrDefault(itemInfoID)?.Contains(poisonEffectID) == true;
}
