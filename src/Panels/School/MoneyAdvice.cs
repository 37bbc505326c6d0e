namespace Songfeng.Panels;

/// <summary>Where coins come from, for whoever lacks them: what lies in store and sells, and the easiest case on the board.</summary>
static class MoneyAdvice
{
    /// <summary>What sells for less isn't worth the way.</summary>
    const int WorthIt = 15;

    /// <summary>One stone buys nothing, so many do.</summary>
    const int Heap = 100;

    public static IEnumerable<string> Tell()
    {
        if (TellGoods("Tip.Sells") is { } goods)
            yield return goods;
        if (Bounties.FindEasiest() is { } wanted)
            yield return Texts.FormatTextID("Tip.Wanted", wanted.TargetName, BountyModel.GetPlace(wanted), Bounties.GetReward(wanted).Money);
    }

    /// <summary>What the storehouse can spare, in this sentence; null if that is nothing.</summary>
    public static string? TellGoods(string sentence) =>
        string.Join('、', ListGoods()) is { Length: > 0 } goods ? Texts.FormatTextID(sentence, goods) : null;

    /// <summary>The dearest first, and who buys it.</summary>
    static IEnumerable<string> ListGoods()
    {
        var store = Items.GetThings(inBackpack: false);
        foreach (var (item, buyer) in store.Where(CanSpare)
            .Select(static item => (Item: item, Buyer: Shops.FindBuyers(item).FirstOrDefault())).Where(static good => good.Buyer.Price >= WorthIt)
            .OrderByDescending(static good => good.Buyer.Price).DistinctBy(static good => good.Item.InfoID).Take(3))
            yield return Texts.FormatTextID("Tip.FoodGood", item.GetName(), buyer.Place, Items.GetMoneyText(buyer.Price));
        foreach (var resource in (ResourceType[])[ResourceType.Stone, ResourceType.Wood])
            if (Items.GetResourceItems(resource).MaxBy(static heap => heap.Amount) is { Amount: >= Heap } heap
                && Shops.FindBuyers(heap).FirstOrDefault() is { Price: > 0 } buyer)
                yield return Texts.FormatTextID("Tip.FoodHeap", heap.GetName(), buyer.Place, Items.GetMoneyText(buyer.Price), Items.GetUnitName(heap.Info!));
    }

    static bool CanSpare(ItemData item) => item.Info!.Type is not (ItemType.CookedFood or ItemType.Medicine or ItemType.Book) && !IsTool(item);

    static bool IsTool(ItemData item) => item.Info!.Type == ItemType.Equipment
        && Items.GetEquipmentTypeInfo(item.Info.GetProperty(ItemProperty.EquipType))?.EquipPos == (int)EquipmentPosition.Tool;
}
