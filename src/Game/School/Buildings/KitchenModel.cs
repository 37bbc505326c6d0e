namespace Songfeng.Game.School;

/// <summary>Mealtimes: whoever is hungry sits down, and a meal takes its time. What is cooked belongs to <see cref="ProduceModel"/>.</summary>
public sealed partial class KitchenModel : Model<KitchenModel, KitchenGameData, KitchenUserData>
{
    const int AfterBreakfast = 7, Normal = 1, LastDays = 2;

    (int Stock, int Meals, float Rations) counted = (-1, 0, 0);

    public override void InitModel()
    {
        Schedules.AddHandler(new(DispatchType.Dining) { Work = Eat, End = ClearTable });
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
        {
            if (Time.GameDateTime is { Hours: AfterBreakfast, Quarters: 0 })
                CountHungry();
        });
        EventDispatcher.AddListener(Events.Time.OnDayChanged,
            () => (UserData.FedYesterday, UserData.FedToday) = (UserData.FedToday, 0));
    }

    /// <summary>So many the dishes of yesterday feed for a day.</summary>
    public int FedYesterday => (int)UserData.FedYesterday;

    public void NoteCooked(ItemInfo dish, int amount) => UserData.FedToday += IsFood(dish) ? amount * dish.Ration : 0;

    /// <summary>Not everybody would get a meal now.</summary>
    public static bool ArePotsEmpty => CountMeals() < People.GetPlayerChrIDList().Count;

    /// <summary>What is cooked won't last for a day.</summary>
    public static bool IsRunningLow => CountRations() < People.GetPlayerChrIDList().Count;

    /// <summary>There is something to cook, and nobody will.</summary>
    public static bool IsDeserted => IsRunningLow && !Schedules.GetFreeHands(DispatchType.Cooking).Any() && CountCookable() > 0;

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
    static bool IsFood(ItemInfo? dish) => dish is { Type: ItemType.CookedFood } && dish.GetProperty(ItemProperty.ResourceType) == (int)ResourceType.Food;

    /// <summary>
    /// Somebody is hungry. Whoever is out eats what he has with him; when that is gone he comes home, from the woods only
    /// if there is something in the pots.
    /// </summary>
    public void Feed(Character member)
    {
        if ((Forests.TakeFood(member.ID) ?? Stables.TakeFood(member)) is { } packed)
            Serve(member, packed, member.Work!.ScheduleBuildingID);
        else if (member.ChooseFood(fromBackpack: false) is { } food)
        {
            if (Forests.IsOut(member.ID))
                Schedules.UnScheduleChr(member.ID);
            DispatchChrDining(member, food);
        }
    }

    /// <summary>He sits down to one of these from the storehouse.</summary>
    public void DispatchChrDining(Character member, ItemData food)
    {
        int kitchen = Buildings.GetAvailableBuilding(BuildingType.Kitchen) ?? WorkData.Nowhere;
        BuildingModel.Say(kitchen, "Kitchen.Eaten", member.Name, food.GetName());
        Serve(member, Items.TakeOne(food), kitchen);
    }

    /// <summary>Who has had no breakfast is told of, and bears it worse each day.</summary>
    static void CountHungry()
    {
        var members = People.Members.Where(static member => member.IsInSchool).ToList();
        string[] hungry = Starve(members);
        int days = GetDaysOfFood();
        bool runsOut = days <= LastDays;
        // There is still time to buy some, but not at this pace.
        if (runsOut && !Instance.UserData.HasRunLow && days > 0 && Time.PlayerTimeScale > Normal)
        {
            EventDispatcher.Broadcast(Events.Main.SetTime, Normal);
            RecordModel.Say(RecordType.System, "Hunger.FewDaysLeft", Texts.GetChineseAmount(days));
        }
        Instance.UserData.HasRunLow = runsOut;
        // Days that fly by are no help to whoever has nothing left, and one line tells it.
        bool isAllGone = hungry.Length > 0 && Time.PlayerTimeScale > Normal && days == 0;
        if (isAllGone)
        {
            EventDispatcher.Broadcast(Events.Main.SetTime, Normal);
            RecordModel.Say(RecordType.System, "Hunger.NothingLeft");
        }
        else if (hungry.Length > 0)
            RecordModel.Say(RecordType.School, hungry.Length == members.Count ? "Hunger.Everybody" : "Hunger.Some", string.Join('、', hungry));
        if (Map.IsTraveling && Starve(Map.Party) is { Length: > 0 } away)
        {
            RecordModel.Say(RecordType.Travel, "Hunger.OnTheWay", string.Join('、', away));
            Modifiers.GetModifierInfoByID(Modifiers.GetStaticModifierID(IDs.Starved))?.TellWhatItDoes();
        }

        // The names of those of them who are hungry.
        static string[] Starve(IEnumerable<Character> people)
        {
            var hungry = people.Where(static one => one.IsHungry).ToList();
            hungry.ForEach(static one => one.AddStaticModifier(IDs.Starved, 2 * TimeModel.MinutesPerDay));
            return [.. hungry.Select(static one => one.Name)];
        }
    }

    /// <summary>What a meal does besides filling the stomach.</summary>
    public void Digest(Character eater, ItemInfo food)
    {
        eater.AddModifier(GameData.MealGradeMood.GetValueOrDefault(food.Grade), TimeModel.MinutesPerDay, 1);
        if (food.GetProperty(ItemProperty.Value) > GameData.PoisoningFoodValue || GameRandom.Value >= GameData.PoisoningProbability)
            return;
        eater.AddInjury(GameData.PoisoningInjuryID, GameRandom.Range(GameData.PoisoningProgressMin, GameData.PoisoningProgressMax));
        RecordModel.Say(RecordType.School, GameData.PoisoningDescID, eater.Name);
    }

    void Serve(Character member, ItemData meal, int buildingID)
    {
        ClearTable(member);
        UserData.EaterDataMap.Add(member.ID, meal.ID);
        People.DispatchChr(member.ID, DispatchType.Dining, buildingID);
        member.Work!.Progress = 0;
    }

    float Eat(Character member, float speed)
    {
        float done = member.Work!.Progress + (float)GameData.DiningSpeed / GameData.DiningProgress;
        if (done < .999f)
            return done;
        if (UserData.EaterDataMap.Remove(member.ID, out int id) && Items.GetItemDataByID(id) is { } meal)
        {
            member.Eat(meal);
            Items.RemoveItem(id);
        }
        member.Work.Progress = 0;
        People.RecoverSchedule(member.ID);
        return 0;
    }

    /// <summary>Who is called away hasn't eaten: his meal goes back into the pot, or to what he has with him.</summary>
    void ClearTable(Character member)
    {
        if (!UserData.EaterDataMap.Remove(member.ID, out int id) || Items.GetItemDataByID(id) is not { } meal)
            return;
        if ((Forests.GetWorkData(member.ID)?.FoodList ?? Stables.GetWorkData(member.ID)?.FoodList) is { } packed)
            packed.Insert(0, id);
        else
            Items.AddInventoryItem(meal, meal.Amount);
    }
}
