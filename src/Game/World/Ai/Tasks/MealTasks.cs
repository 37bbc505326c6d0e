/*
 * Feeds people from their bag or from the pot at home, and lets those who like wine drink. Eat and
 * Drink share UseUp, which consumes a carried item. The three buying tasks share Buy, which only
 * pays and puts the goods into the bag, so a later Eat or Drink has to consume them.
 */
namespace Songfeng.Game.World;

/// <summary>Eating and drinking.</summary>
static class MealTasks
{
    static HabitGameData Numbers => Habits.GameData;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("Eat", Eat);
        tasks.Add("EatAtHome", EatAtHome);
        tasks.Add("LikesWine", LikesWine);
        tasks.Add("Drink", Drink);
        tasks.Add("BuyFood", static me => Buy(me, Numbers.PurchaseFoodList, static (me, kind) => me.AIChr.MayEat(kind)));
        tasks.Add("PackFood", static me => Buy(me, Numbers.PurchaseFoodList, static (me, kind) => me.AIChr.MayEat(kind), "Lives.Pack"));
        tasks.Add("BuyWine", static me => Buy(me, Numbers.PurchaseWineList, static (_, _) => true));
    }

    public static bool Eat(Mind me) =>
        NeedTasks.IsHungry(me)
        && UseUp(me, static (me, kind) => kind.Type == ItemType.CookedFood && kind.SubType is not (ItemKind.Wine or ItemKind.Tea) && me.AIChr.MayEat(kind),
            "Lives.Eat");

    static bool LikesWine(Mind me) => me.AIChr.ChrClass != CharacterClass.Bonze && me.AIChr.GetItemPreferenceFlag(ItemKind.Wine) != 0;

    static bool Drink(Mind me)
    {
        // Order matters: UseUp already consumes the wine, so his taste must be asked before it.
        if (!LikesWine(me) || !UseUp(me, static (_, kind) => kind.SubType == ItemKind.Wine, "Lives.Drink"))
            return false;
        me.RememberHere("Lives.Drank");
        me.RestFromOthers();
        return true;
    }

    /// <summary>Until he is full; there is always a pot on the fire.</summary>
    static bool EatAtHome(Mind me)
    {
        // Adds the whole maximum, whatever is missing: at 30 of 100 it still adds 100. Whether he
        // is hungry isn't asked here.
        me.AIChr.ChangeStatRawValue(CharacterPropertyType.Hunger, me.AIChr.GetMaxValue(CharacterPropertyType.Hunger));
        me.TellNowAndThen("Lives.EatAtHome", me.AIChr.Name);
        return true;
    }

    /// <summary>One of the first such thing that he carries.</summary>
    public static bool UseUp(Mind me, Func<Mind, ItemInfo, bool> suits, string text)
    {
        // The loop ends as soon as one item is used, so a change to the bag can't disturb the
        // enumeration.
        foreach (int id in me.AIChr.Backpack)
            if (Items.GetItemDataByID(id) is { Info: { } kind } item && suits(me, kind))
            {
                me.Tell(text, me.AIChr.Name, item.GetName());
                me.AIEntity.UseItemWithoutCheck(item);
                return true;
            }
        return false;
    }

    /// <summary>The usual, if he can pay for it; now and then something else. What he has at once is told when he has it.</summary>
    static bool Buy(Mind me, List<string> menu, Func<Mind, ItemInfo, bool> suits, string? text = null)
    {
        const float usual = .5f;
        // His ID gives a steady first choice: ID 17 on a menu of 5 starts at 17 % 5 = 2 and goes
        // on with 3, 4, 0, 1 until something is affordable and suits him.
        int money = me.AIEntity.GetMoney(), start = GameRandom.Value < usual ? me.AIChr.ID : GameRandom.Range(0, menu.Count);
        // Make is the last condition, so nothing is created that he can't pay for. An empty menu
        // skips the loop and fails.
        for (int i = 0; i < menu.Count; i++)
            if (Items.TryGetItemInfo(menu[(start + i) % menu.Count], out var kind)
                && kind.GetProperty(ItemProperty.Value) is var price
                && price <= money
                && suits(me, kind)
                && Items.Make(kind.ID, 0) is { } bought)
            {
                me.AIEntity.CostMoney(price);
                if (text is not null)
                    me.Tell(text, me.AIChr.Name, bought.GetFullName());
                Items.MoveItem(bought, 1, null, me.AIChr.Backpack);
                return true;
            }
        return false;
    }
}
