namespace Songfeng.Game.World;

/// <summary>What the party eats on the way: out of its bags, or where somebody cooks for whoever comes.</summary>
partial class MapModel
{
    const int MealMinutes = 60, MostHelpings = 3, MealsWithoutWorry = 3;

    /// <summary>Cook-shops, inns and schools feed whoever comes.</summary>
    public bool IsCookedIn(string mapID) => GetMapRegionsByShopType(mapID, ShopType.Food) is { Count: > 0 }
        || GetRegions(mapID).Any(static region => region.CheckAttributes(RegionAttributes.AllianceKitchen))
        || Entities.GetMapEntities(mapID, EntityFunctionType.InnWaiter).Any();

    /// <summary>Where somebody ladles out food for nothing, whoever is hungry sits down before he opens his bags or his purse.</summary>
    public bool EatGiven()
    {
        if (GetRegions(CurMapID).Select(static region => region.FreeMeal).FirstOrDefault(static dish => dish is not null) is not { } given
            || !Items.TryGetItemInfo(given, out var dish))
            return false;
        var party = Company.Where(member => People.IsStillHungry(member) && member.MayEat(dish)).ToList();
        if (Serve(party, dish, int.MaxValue) == 0)
            return false;
        RecordModel.Say(RecordType.Travel, "Travel.Given", Texts.GetChineseAmount(party.Count), dish.GetName());
        return true;
    }

    /// <summary>
    /// In a place with a kitchen nobody starves who has a few coins: the party eats something plain together, the
    /// hungriest first if they are short, and the leader's companion with them. In prison the guard brings it. False if there is nothing to
    /// be had.
    /// </summary>
    public bool EatOut()
    {
        var party = Company.OrderBy(static member => member.GetCurrentValue(CharacterPropertyType.Hunger)).ToList();
        if (Crimes.TakePrisonMeal() is { } brought)
        {
            RecordModel.Say(RecordType.Travel, "Crime.Fed", brought.GetName());
            Serve(party, brought, int.MaxValue);
            return true;
        }
        if (!IsCookedIn(CurMapID))
            return false;
        party.RemoveAll(static member => !People.IsStillHungry(member));
        var menu = Habits.GameData.PurchaseFoodList.Select(dish => Items.ItemInfoMap.GetValueOrDefault(dish))
            .OfType<ItemInfo>()
            .Where(dish => party.TrueForAll(member => member.MayEat(dish))).ToList();
        if ((menu.Find(dish => PriceOf(dish) * party.Count <= Items.Money) ?? menu.MinBy(PriceOf)) is not { } chosen
            || Serve(party, chosen, Items.Money / PriceOf(chosen)) is not (> 0 and var meals))
            return false;
        // First what was still in the bags.
        Now.MealEnds = Time.TotalMinutes;
        TellMeal();
        int bill = meals * PriceOf(chosen), low = MealsWithoutWorry * bill;
        Items.AddMoney(-bill, showMsg: false);
        int eaters = Math.Min(meals, party.Count);
        RecordModel.Account(RecordType.Travel, "Travel.EatsOut" + HowMany(eaters), "Travel.Bought", Texts.GetChineseAmount(eaters),
            chosen.GetName(), Items.GetMoneyText(bill), Items.GetItemNameWithUnitByInfo(chosen, meals));
        // Days that fly by would empty it unseen.
        if (Items.Money < low && Items.Money + bill >= low)
        {
            EventDispatcher.Broadcast(Events.Main.SetTime, 0);
            RecordModel.Say(RecordType.System, "Travel.PurseLow");
        }
        return true;

        static int PriceOf(ItemInfo dish) => dish.GetProperty(ItemProperty.Value);
    }

    /// <summary>Somebody has taken something out of the bags in the last hour.</summary>
    public bool IsEating => Now.Eaten.Count > 0;

    /// <summary>He eats of what the party carries. What goes out of the bags within an hour is told together.</summary>
    public void EatPacked(Character member, ItemData food)
    {
        if (food.Info is not { } dish || !member.UseItem(food, triggerEvent: false, showMsg: false))
            return;
        if (Now.Eaten.Count == 0)
            Now.MealEnds = Time.TotalMinutes + MealMinutes;
        Now.Eaten[dish] = Now.Eaten.GetValueOrDefault(dish) + 1;
    }

    void TellMeal()
    {
        if (Now.Eaten.Count == 0 || Time.TotalMinutes < Now.MealEnds)
            return;
        string eaten = string.Join('、', Now.Eaten.Select(static meal => Items.GetItemNameWithUnitByInfo(meal.Key, meal.Value)));
        int left = KitchenModel.CountPackedMeals();
        Now.Eaten.Clear();
        string told = (left > 0 ? "Travel.Ate" : "Travel.AteLast") + HowMany(DispatchedChrIDList.Count);
        RecordModel.Say(RecordType.Travel, told, eaten, Texts.GetChineseAmount(left));
    }

    /// <summary>One alone shares nothing and looks at nobody. The same lines hold in a room, where no road is seen.</summary>
    string HowMany(int eaters) => eaters > 1 && !HasRoom ? "" : "Alone";

    /// <summary>Each has one of these, and whoever is still hungry another. The answer is how many they ate.</summary>
    static int Serve(List<Character> party, ItemInfo dish, int most)
    {
        int eaten = 0;
        for (int helping = 1; helping <= MostHelpings; helping++)
            foreach (var member in party)
                if (eaten < most && (helping == 1 || People.IsStillHungry(member)) && Items.Make(dish.ID, 0) is { } meal)
                {
                    member.Eat(meal);
                    Items.RemoveItem(meal.ID);
                    eaten++;
                }
        return eaten;
    }
}
