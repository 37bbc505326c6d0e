namespace Songfeng.Panels;

/// <summary>Where coins come from, for whoever lacks them: what lies in store and sells, and the easiest case on the board.</summary>
static class MoneyAdvice
{
    /// <summary>What brings less altogether isn't worth the way. Of several things the best are named.</summary>
    const int WorthIt = 40, Most = 5;

    public static IEnumerable<string> Tell()
    {
        if (TellSales() is { } sales)
            yield return sales;
        if (TellWanted() is { } wanted)
            yield return wanted;
    }

    /// <summary>What the storehouse can spare, in this sentence; null if that is nothing.</summary>
    public static string? TellGoods(string sentence, int most = Most) =>
        string.Join('、', FindGoods().Take(most)) is { Length: > 0 } goods ? Texts.FormatTextID(sentence, goods) : null;

    /// <summary>For whoever has no time to choose: what brings most, or else whom to look for, or what somebody could bring home.</summary>
    public static string TellBest() => TellSales(most: 1) ?? TellWanted() ?? Texts.GetText("Tip.Earn");

    /// <summary>What a heap in store would bring, for whoever sees only that it grows; null if that isn't worth the way.</summary>
    public static int? CountWorth(ResourceType heap) =>
        FindSales().FirstOrDefault(sale => (ResourceType)sale.Item.Info!.GetProperty(ItemProperty.ResourceType) == heap)
            is { Item: not null, Price: var price, Amount: var amount } ? price * amount : null;

    /// <summary>Whoever can't carry it all may wait for the pedlar.</summary>
    public static string? TellSales(int most = Most) => TellGoods("Tip.Sells", most) is { } goods
        ? goods + (FindSales().Take(most).Any(static sale => Shops.IsBoughtByPedlar(sale.Item)) ? Texts.GetText("Tip.PedlarBuys") : "") : null;

    static string? TellWanted() => Bounties.FindEasiest() is { } wanted
        ? Texts.FormatTextID("Tip.Wanted", wanted.TargetName, BountyModel.GetPlace(wanted), Bounties.GetReward(wanted).Money) : null;

    static IEnumerable<string> FindGoods() => FindSales().Select(static sale => Texts.FormatTextID(sale.Amount == 1 ? "Tip.FoodGood" : "Tip.FoodHeap",
        sale.Amount == 1 ? sale.Item.GetName() : Items.GetItemNameWithUnitByData(sale.Item, sale.Amount),
        sale.Place, Items.GetMoneyText(sale.Price), Items.GetUnitName(sale.Item.Info!)));

    /// <summary>What brings most first, who buys it, for how much, and how many: no more than the party can carry at once, and his till can pay for.</summary>
    static IEnumerable<(ItemData Item, string Place, int Price, int Amount)> FindSales()
    {
        int room = Items.MaxBackpackLoad;
        var spent = new Dictionary<string, int>();
        var sales = new List<(ItemData Item, string Place, int Price, int Amount)>();
        foreach (var (item, spare, buyers) in
            from item in Items.GetThings(inBackpack: false).DistinctBy(static item => item.InfoID)
            let spare = CountSpare(item)
            where spare > 0
            let buyers = Shops.FindBuyers(item).ToList()
            where buyers.Count > 0
            orderby (float)buyers[0].Price / item.GetPracticalWeight() descending
            select (item, spare, buyers))
        {
            int weight = Math.Max(1, item.GetPracticalWeight()), most = Math.Min(spare, room / weight);
            var (place, price, amount) = buyers
                .Select(buyer => (buyer.Place, buyer.Price, Amount: Math.Min(most, (buyer.Till - spent.GetValueOrDefault(buyer.Place)) / buyer.Price)))
                .MaxBy(static sale => sale.Price * sale.Amount);
            if (price * amount < WorthIt)
                continue;
            spent[place] = spent.GetValueOrDefault(place) + price * amount;
            room -= amount * weight;
            sales.Add((item, place, price, amount));
        }
        return sales.OrderByDescending(static sale => sale.Price * sale.Amount);
    }

    /// <summary>Nobody sells what the school eats, is healed with, reads, works with or wears.</summary>
    static int CountSpare(ItemData item) => item.Info!.Type is ItemType.CookedFood or ItemType.Medicine or ItemType.Book || IsTool(item) ? 0
        : Keeping.CountSpare(item, [], keepsFinest: false);

    static bool IsTool(ItemData item) => item.Info!.Type == ItemType.Equipment
        && Items.GetEquipmentTypeInfo(item.Info.GetProperty(ItemProperty.EquipType))?.EquipPos == (int)EquipmentPosition.Tool;
}
