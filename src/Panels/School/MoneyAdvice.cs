namespace Songfeng.Panels;

/// <summary>Where coins come from, for whoever lacks them: what lies in store and sells, and the easiest case on the board.</summary>
static class MoneyAdvice
{
    /// <summary>What sells for less isn't worth the way.</summary>
    const int WorthIt = 15;

    /// <summary>One stone buys nothing, so many do; and grain that would last longer than this isn't needed.</summary>
    const int Heap = 100, DaysOfFood = 15;

    public static IEnumerable<string> Tell()
    {
        if (TellGoods("Tip.Sells") is { } goods)
            yield return goods;
        if (TellWanted() is { } wanted)
            yield return wanted;
    }

    /// <summary>What the storehouse can spare, in this sentence; null if that is nothing.</summary>
    public static string? TellGoods(string sentence) =>
        string.Join('、', FindDear().Take(3).Concat(FindHeaps()).Select(Name)) is { Length: > 0 } goods ? Texts.FormatTextID(sentence, goods) : null;

    /// <summary>For whoever has no time to choose: what brings most, or else whom to look for.</summary>
    public static string? TellBest() => FindDear().Concat(FindHeaps()).OrderByDescending(static good => good.Price * good.Item.Amount)
        .Select(static good => Texts.FormatTextID("Tip.Sells", Name(good))).FirstOrDefault() ?? TellWanted();

    static string? TellWanted() => Bounties.FindEasiest() is { } wanted
        ? Texts.FormatTextID("Tip.Wanted", wanted.TargetName, BountyModel.GetPlace(wanted), Bounties.GetReward(wanted).Money) : null;

    static string Name((ItemData Item, string Place, int Price) good) => good.Price >= WorthIt
        ? Texts.FormatTextID("Tip.FoodGood", good.Item.GetName(), good.Place, Items.GetMoneyText(good.Price))
        : Texts.FormatTextID("Tip.FoodHeap", good.Item.GetName(), good.Place, Items.GetMoneyText(good.Price), Items.GetUnitName(good.Item.Info!));

    /// <summary>The dearest first, and who buys it.</summary>
    static IEnumerable<(ItemData Item, string Place, int Price)> FindDear() =>
        FindBuyers(Items.GetThings(inBackpack: false).Where(CanSpare)).Where(static good => good.Price >= WorthIt)
            .OrderByDescending(static good => good.Price).DistinctBy(static good => good.Item.InfoID);

    static IEnumerable<(ItemData Item, string Place, int Price)> FindHeaps() => FindBuyers(
        new[] { Items.GetResourceItems(ResourceType.Stone), Items.GetResourceItems(ResourceType.Wood), FindGrain() }
            .Select(static heaps => heaps.MaxBy(static heap => heap.Amount)).OfType<ItemData>().Where(static heap => heap.Amount >= Heap));

    static IEnumerable<ItemData> FindGrain() => KitchenModel.GetDaysOfFood() <= DaysOfFood ? []
        : Items.GetThings(inBackpack: false).Where(static item => item.Info!.Type != ItemType.CookedFood && KitchenModel.CountRationsOf(item.InfoID) > 0);

    static IEnumerable<(ItemData Item, string Place, int Price)> FindBuyers(IEnumerable<ItemData> things) =>
        from item in things
        let buyer = Shops.FindBuyers(item).FirstOrDefault()
        where buyer.Price > 0
        select (item, buyer.Place, buyer.Price);

    static bool CanSpare(ItemData item) => item.Info!.Type is not (ItemType.CookedFood or ItemType.Medicine or ItemType.Book) && !IsTool(item);

    static bool IsTool(ItemData item) => item.Info!.Type == ItemType.Equipment
        && Items.GetEquipmentTypeInfo(item.Info.GetProperty(ItemProperty.EquipType))?.EquipPos == (int)EquipmentPosition.Tool;
}
