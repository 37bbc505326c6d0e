/*
 * Registers the steps by which people come by clothes, weapons, armour and medicine, and by which
 * they use tonics. Wear handles what is worn and BuyOne ordinary medicine; both end in Pay, which
 * charges nothing at home. Rare medicine takes two steps: FindRareMedicine points his target at
 * the seller and starts the pause, then BuyRareMedicine picks and pays there by its own price.
 * Steps answer false when nothing came of them, and leave what they did in his memory, his bag or
 * his money.
 */
namespace Songfeng.Game.World;

/// <summary>What people buy besides food. Among their own people it costs them nothing.</summary>
static class ShopTasks
{
    /// <summary>
    /// Multiplies the value, and the result is rounded up: 101 becomes 151.5 and so costs 152. It
    /// is owed at home too, since BuyRareMedicine asks neither CanPay nor Pay.
    /// </summary>
    const float RarePrice = 1.5f;

    static HabitGameData Numbers => Habits.GameData;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        // Nobody goes without clothes: who can't pay for them gives what he has.
        tasks.Add("BuyCloth", static me => Wear(me, People.GameData.DefaultClothsMap.GetValueOrDefault(me.AIChr.Gender) ?? [], static (_, _) => true));
        tasks.Add("BuyWeapon", static me =>
        {
            // Fetched once here and then asked for each weapon in the list.
            var suited = me.AIChr.GetMatchedWeaponTypes();
            return Wear(me, Numbers.PurchaseWeaponList, (me, kind) => CanPay(me, kind) && suited.Contains(kind.SubType));
        });
        tasks.Add("BuyArmor", static me => Wear(me, Numbers.PurchaseArmorList, CanPay));
        tasks.Add("HasMedicine", HasMedicine);
        tasks.Add("BuyMedicine", BuyMedicine);
        tasks.Add("FindRareMedicine", FindRareMedicine);
        tasks.Add("BuyRareMedicine", BuyRareMedicine);
        tasks.Add("TakeTonics", TakeTonics);
    }

    /// <summary>
    /// The price may take his last coin: a value of 50 passes with 50 in hand.
    /// </summary>
    static bool CanPay(Mind me, ItemInfo kind) => PlaceTasks.IsAtHome(me) || kind.GetProperty(ItemProperty.Value) <= me.AIEntity.GetMoney();

    /// <summary>
    /// The price comes from the kind, not from the thing made, so a better quality drawn by Wear
    /// costs no more. At home he returns before the line as well, so no purchase is told there.
    /// </summary>
    static void Pay(Mind me, ItemInfo kind, ItemData bought)
    {
        if (PlaceTasks.IsAtHome(me))
            return;
        me.AIEntity.CostMoney(kind.GetProperty(ItemProperty.Value));
        me.Tell("Lives.Buys", me.AIChr.Name, Items.GetItemNameWithUnitByData(bought, 1));
    }

    /// <summary>
    /// Gathers the goods that are known and suit him, draws one of them and makes it in a random
    /// quality. If none is drawn or it can't be made, he answers false before anything is worn or
    /// paid.
    /// </summary>
    static bool Wear(Mind me, List<string> goods, Func<Mind, ItemInfo, bool> suits)
    {
        using var choice = ListPool<ItemInfo>.Lend();
        foreach (string id in goods)
            if (Items.TryGetItemInfo(id, out var kind) && suits(me, kind))
                choice.Add(kind);
        var chosen = choice.GetRandomValue();
        if (chosen is null || Items.Make(chosen.ID, Items.RandomQuality()) is not { } bought)
            return false;
        me.AIChr.EquipItem(bought, equipFromList: false, reserveTakenDownItem: true);
        Pay(me, chosen, bought);
        // Only types of equipment with a text of their own get this line; he remembers the
        // purchase either way.
        if (Items.GetEquipmentTypeInfo(bought.GetBaseProperty(ItemProperty.EquipType)) is { NPCEquipTextID: { } text })
            me.Tell(text, me.AIChr.Name, bought.GetName());
        me.Remember("Lives.Bought", bought.GetName());
        me.RestFromOthers();
        return true;
    }

    /// <summary>He carries enough of it.</summary>
    static bool HasMedicine(Mind me)
    {
        const int enough = 3;
        int count = 0;
        // Each entry in the bag counts once, whatever its amount. Tonics don't count.
        foreach (int id in me.AIChr.Backpack)
            if (Items.GetItemDataByID(id)?.Info is { SubType: ItemKind.HealMedicine or ItemKind.BattleMedicine })
                count++;
        return count >= enough;
    }

    /// <summary>One for what ails him, and two for the next fight; he keeps something back for his meals.</summary>
    static bool BuyMedicine(Mind me)
    {
        // The reserve is checked before each purchase, not after it: with 300 he may buy for 280,
        // and the 20 left then stop the second. What he needs for wounds or poison is bought
        // without asking for it.
        const int reserve = 300, most = 2;
        bool any = NeedsMedicine(me.AIChr) && BuyOne(me, Numbers.PurchaseHealMedicineList, HealthTasks.Helps);
        for (int count = 0; count < most
            && (PlaceTasks.IsAtHome(me) || me.AIEntity.GetMoney() >= reserve)
            && BuyOne(me, Numbers.PurchaseBattleMedicineList, static (_, _) => true); count++)
            any = true;
        me.RestFromOthers();
        return any;

        static bool NeedsMedicine(Character who) => who.InjuryMap.Count > 0 || who.PoisonList.Count > 0;
    }

    /// <summary>
    /// Starts at a random place and goes round the list once, so that the first entries aren't
    /// favoured: of four goods with start 2 it tries 2, 3, 0, 1. The thing is made last, when kind,
    /// use and price are already settled.
    /// </summary>
    static bool BuyOne(Mind me, List<string> goods, Func<Character, ItemInfo, bool> suits)
    {
        int start = GameRandom.Range(0, goods.Count);
        for (int i = 0; i < goods.Count; i++)
            if (Items.TryGetItemInfo(goods[(start + i) % goods.Count], out var kind)
                && suits(me.AIChr, kind)
                && CanPay(me, kind)
                && Items.Make(kind.ID, 0) is { } bought)
            {
                Pay(me, kind, bought);
                Items.MoveItem(bought, 1, null, me.AIChr.Backpack);
                return true;
            }
        return false;
    }

    /// <summary>Whoever can afford such things looks in every five days.</summary>
    static bool FindRareMedicine(Mind me)
    {
        const int pause = 5 * TimeModel.MinutesPerDay;
        int now = Time.TotalMinutes;
        if (now < me.Social.GetTime(SocialTimeEnum.NextBuyRareMedicine)
            || Entities.GetEntityData(IDs.RareMedicineShop) is not { State: EntityState.Normal } seller)
            return false;
        // Set when he sets out, not when he buys, so a visit without a purchase also uses up the
        // five days. While the seller can't be found it stays as it was, and he may ask again at
        // once.
        me.Social.SetTime(SocialTimeEnum.NextBuyRareMedicine, now + pause);
        me.TargetMapID = seller.LocationID;
        me.TargetRegionID = seller.RegionID;
        return true;
    }

    /// <summary>He takes it at the counter, before anybody else hears of it.</summary>
    static bool BuyRareMedicine(Mind me)
    {
        // Asked again, because the seller's state may have changed while he was on his way.
        if (Entities.GetEntityData(IDs.RareMedicineShop) is not CharacterEntity { State: EntityState.Normal, Character: { } seller })
            return false;
        var goods = Numbers.PurchaseRareMedicineList;
        int start = GameRandom.Range(0, goods.Count);
        for (int i = 0; i < goods.Count; i++)
        {
            // The "is var price" part fits any number and only names it for the comparison and for
            // the payment below.
            if (!Items.TryGetItemInfo(goods[(start + i) % goods.Count], out var kind)
                || (int)MathF.Ceiling(kind.GetProperty(ItemProperty.Value) * RarePrice) is var price && price > me.AIEntity.GetMoney()
                || Items.Make(kind.ID, 0) is not { } medicine)
                continue;
            // He pays only for what worked: one without effect is released and the next is tried.
            bool helps = me.AIChr.NPCUseItem(medicine);
            medicine.Release();
            if (!helps)
                continue;
            me.AIEntity.CostMoney(price);
            me.Tell("Lives.SellsMedicine", seller.Name, me.AIChr.Name, Texts.GetRespectAppellation(seller.Addressed, me.AIChr.Addressed));
            me.Remember("Lives.Tonic", kind.GetName());
            return true;
        }
        return false;
    }

    /// <summary>One of each that he carries and that still does him good.</summary>
    static bool TakeTonics(Mind me)
    {
        bool any = false;
        // From the end, so that an entry which ConsumeItem removes doesn't shift those still to
        // come. NPCUseItem already takes effect within the condition and must stay its last part.
        for (int i = me.AIChr.Backpack.Count - 1; i >= 0; i--)
            if (Items.GetItemDataByID(me.AIChr.Backpack[i]) is { Info: { SubType: ItemKind.Tonic } kind } tonic
                && kind.CheckAttributes(ItemInfoAttributes.Useable)
                && me.AIChr.NPCUseItem(tonic))
            {
                me.Tell("Lives.TakesTonic", me.AIChr.Name, kind.GetName());
                me.Remember("Lives.TookTonic", kind.GetName());
                me.AIEntity.ConsumeItem(tonic);
                any = true;
            }
        return any;
    }
}
