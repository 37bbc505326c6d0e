namespace Songfeng.Playtest.Drive;

/// <summary>What the school wants to have lying at home: for research, for a feast, and whatever those are made of.</summary>
static class Needs
{
    static readonly Dictionary<string, int> amounts = [];
    static int asked = -1;

    /// <summary>What some shop or pedlar has now and then.</summary>
    static readonly Lazy<HashSet<string>> sold = new(static () =>
    [
        .. Shops.GameData.ShopInfoMap.Values.SelectMany(static shop => shop.GoodsList)
            .Concat(Shops.GameData.ShopTemplateList.SelectMany(static trade => trade.GoodsList))
            .Select(static ware => ware.InfoID),
    ]);

    public static bool IsSold(string thing) => sold.Value.Contains(thing);

    public static int Count(string thing)
    {
        if (asked != Time.TotalQuarters)
        {
            asked = Time.TotalQuarters;
            amounts.Clear();
            foreach (var info in Items.ItemInfoMap.Values)
                Add(info.ID, Notes.CountAtHome(info));
            foreach (var (lacking, amount) in Scholar.FindNeeds().Concat(Wisher.FindNeeds()).ToArray())
                Add(lacking, amount);
        }
        return amounts.GetValueOrDefault(thing);
    }

    /// <summary>What isn't in store has to be made.</summary>
    static void Add(string thing, int amount)
    {
        if (amount <= 0)
            return;
        int before = amounts.GetValueOrDefault(thing);
        amounts[thing] = before + amount;
        int more = FindLack(thing, before + amount) - FindLack(thing, before);
        if (more <= 0 || Recipes.GameData.RecipeInfoMap.Values.FirstOrDefault(Makes) is not { } recipe)
            return;
        foreach (var (material, each) in recipe.Materials)
            Add(material, (more + recipe.Amount - 1) / recipe.Amount * each);
        foreach (string furnishing in recipe.RelyDecorations.Where(furnishing => !Stands(furnishing, recipe)))
            Add(furnishing, 1);

        bool Makes(RecipeInfo known) => known.ItemInfoID == thing && Recipes.HasCollected(known.ID);
    }

    /// <summary>Where such things are made.</summary>
    static bool Stands(string furnishing, RecipeInfo recipe) => Buildings.GetAllBuildingData().Any(room =>
        room.Info.RecipeType == recipe.RecipeType && Buildings.HasDecoration(room.ID, furnishing));

    public static bool IsMissing(string thing) => CountMissing(thing) > 0;

    public static int CountMissing(string thing) => FindLack(thing, Count(thing));

    /// <summary>What the fields are sown with, nobody cooks.</summary>
    static int FindLack(string thing, int needed) => Math.Max(0, needed - Items.GetInventoryItemAmount(thing) + Farms.GetSeedReserve(thing));
}
