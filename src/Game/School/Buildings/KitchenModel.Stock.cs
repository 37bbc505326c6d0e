namespace Songfeng.Game.School;

/// <summary>How far the food goes: what is cooked, what the party has with it, and what somebody can still make of the store.</summary>
partial class KitchenModel
{
    (int Stock, int Meals, float Rations) counted = (-1, 0, 0);

    /// <summary>Not everybody would get a meal now.</summary>
    public static bool ArePotsEmpty => CountMeals() < People.GetPlayerChrIDList().Count;

    /// <summary>What is cooked won't last for a day.</summary>
    public static bool IsRunningLow => CountRations() < People.GetPlayerChrIDList().Count;

    /// <summary>So long there is something for everybody: what is cooked, and what somebody can cook of the rest. One day if it is for less.</summary>
    /// <param name="newcomers">So many more would eat, too.</param>
    public static int GetDaysOfFood(int newcomers = 0)
    {
        float rations = CountAllRations();
        return rations == 0 ? 0 : Math.Max(1, (int)(rations / Math.Max(1, People.GetPlayerChrIDList().Count + newcomers)));
    }

    /// <summary>For so many there is enough for a day, cooked or to be cooked.</summary>
    public static float CountAllRations() => CountRations() + CountCookableRations();

    /// <summary>For so many there is enough for a day in what somebody can make of the store.</summary>
    /// <param name="gone">So much of it is meant for something else.</param>
    public static float CountCookableRations(Dictionary<string, int>? gone = null) =>
        FindCookable(gone).Sum(static dish => dish.Meals * Items.ItemInfoMap[dish.Dish.ItemInfoID].Ration);

    /// <summary>The meals that somebody can make of what lies in the store. Seeds are kept.</summary>
    public static int CountCookable() => FindCookable().Sum(static dish => dish.Meals);

    /// <summary>The school cooks something that fills with it.</summary>
    public static bool IsIngredient(ItemInfo thing) => Recipes.GetCollectedRecipeList(RecipeType.Cooking).Select(Recipes.GetRecipeInfo)
        .Any(dish => dish?.Materials.ContainsKey(thing.ID) == true && IsFood(Items.ItemInfoMap.GetValueOrDefault(dish.ItemInfoID)));

    /// <summary>What can be cooked one dish after the other, and how many meals of each.</summary>
    public static List<(RecipeInfo Dish, int Meals)> FindCookable(Dictionary<string, int>? gone = null)
    {
        var members = People.Members.ToList();
        var dishes = new List<(RecipeInfo, int)>();
        var used = new Dictionary<string, int>(gone ?? []);
        foreach (string id in Recipes.GetCollectedRecipeList(RecipeType.Cooking))
            if (Recipes.GetRecipeInfo(id) is { } recipe && ProduceModel.CountPossible(recipe, used) is > 0 and var times
                && IsFood(Items.ItemInfoMap.GetValueOrDefault(recipe.ItemInfoID)) && HasCook(members, recipe))
            {
                dishes.Add((recipe, times * ProduceModel.CountMade(recipe)));
                foreach (var (thing, amount) in recipe.Materials)
                    used[thing] = used.GetValueOrDefault(thing) + times * amount;
            }
        return dishes;
    }

    /// <summary>So many somebody here can feed for a day with one of these alone.</summary>
    public static float CountRationsOf(string itemInfoID)
    {
        var members = People.Members.ToList();
        return Recipes.GetCollectedRecipeList(RecipeType.Cooking).Select(Recipes.GetRecipeInfo).OfType<RecipeInfo>()
            .Where(recipe => recipe.Materials.Count == 1 && recipe.Materials.ContainsKey(itemInfoID)
                && IsFood(Items.ItemInfoMap.GetValueOrDefault(recipe.ItemInfoID)) && HasCook(members, recipe))
            .Select(recipe => Items.ItemInfoMap[recipe.ItemInfoID].Ration * ProduceModel.CountMade(recipe) / recipe.Materials[itemInfoID])
            .DefaultIfEmpty().Max();
    }

    static bool HasCook(List<Character> members, RecipeInfo recipe)
    {
        foreach (var member in members)
            if (ProduceModel.IsSkilled(member, recipe))
                return true;
        return false;
    }

    /// <summary>Everybody asks each minute, so they are counted again only when something in the storehouse has moved.</summary>
    public static int CountMeals() => Instance.CountStock().Meals;

    /// <summary>For so many they are enough for a day.</summary>
    public static float CountRations() => Instance.CountStock().Rations;

    public static int CountPackedMeals() => Count(Items.GetBackpackList(ItemType.CookedFood)).Meals;

    public static float CountPackedRations() => Count(Items.GetBackpackList(ItemType.CookedFood)).Rations;

    (int Stock, int Meals, float Rations) CountStock()
    {
        if (counted.Stock != Items.StockState)
        {
            var (meals, rations) = Count(Items.GetInventoryList(ItemType.CookedFood));
            counted = (Items.StockState, meals, rations);
        }
        return counted;
    }

    static (int Meals, float Rations) Count(List<int> things)
    {
        int meals = 0;
        float rations = 0;
        foreach (int id in things)
            if (Items.GetItemDataByID(id) is { } food && IsMeal(food))
            {
                meals += food.Amount;
                rations += food.Amount * food.Info!.Ration;
            }
        return (meals, rations);
    }

    /// <summary>What is in the pots, or what the party has with it.</summary>
    public static IEnumerable<ItemData> FindMeals(bool arePacked = false) =>
        (arePacked ? Items.GetBackpackList(ItemType.CookedFood) : Items.GetInventoryList(ItemType.CookedFood))
            .Select(Items.GetItemDataByID).OfType<ItemData>().Where(IsMeal);

    /// <summary>Nobody counts on what is poisoned.</summary>
    public static bool IsMeal(ItemData food) => IsFood(food.Info) && !food.IsPoisoned();

    /// <summary>Tea and cakes fill nobody.</summary>
    public static bool IsFood(ItemInfo? dish) => dish is { Type: ItemType.CookedFood } && dish.GetProperty(ItemProperty.ResourceType) == (int)ResourceType.Food;
}
