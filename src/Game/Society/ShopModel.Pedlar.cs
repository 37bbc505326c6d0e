namespace Songfeng.Game.Society;

/// <summary>
/// A pedlar climbs the hill every few days, the larger the school the better provided, and comes when the leader is back. If he has
/// something that is wanted there today, he says so and asks; else he sits down at the gate, and whoever needs thread goes there.
/// </summary>
partial class ShopModel
{
    /// <summary>In quarters: his first way up, how long he rests in the yard, and by how much he is early or late for a free day.</summary>
    const int FirstVisit = 192, Rest = 48, Leeway = 192;
    const int FirstLevel = 1;

    /// <summary>He carries so much of what the school lacks, by its value; and with food for more days than these nobody waits for his rice.</summary>
    const int Armful = 100, LittleFood = 5;

    /// <summary>
    /// For so many days he has no question of the same kind: else he asks each time whether he may buy cabbage. With little food any
    /// money is welcome.
    /// </summary>
    const int DaysOfRest = 40;
    const string Buys = "Pedlar.Buys";

    /// <summary>What he has come for today, and in which words he tells of it.</summary>
    /// <param name="IsSpecial">He has brought it for this school, beside what he always has.</param>
    /// <param name="For">Who is fond of it, if that is why.</param>
    sealed record Offer(string Words, ItemInfo Thing, int Amount, bool IsSpecial = false, string For = "");

    void LateUpdateQuarter()
    {
        int now = Time.TotalQuarters;
        // In the first days he is awaited, and who closed the game before his nose finds him there again.
        bool isBack = UserData.IsPedlarAtGate;
        int leeway = isBack || now < 2 * FirstVisit ? 0 : Leeway;
        if (now < UserData.NextTravelShop - leeway || !Time.AreDoorsOpen || !Time.Running || !GlobalManager.Panels.CanInterrupt
            || Map.Battle is not null || !Map.IsLeaderIn || !isBack && Triggers.CheckCountdownFlag(IDs.Asked)
            || leeway > 0 && !Triggers.MayVisit(UserData.NextTravelShop + leeway))
            return;
        Triggers.SetCountdownFlag(IDs.Pedlar, TriggerModel.Peace);
        UserData.NextTravelShop = now + GameRandom.Range(GameData.TravelShopIntervalMin, GameData.TravelShopIntervalMax + 1);
        if (People.GetDispatchableChrList(leaderForbid: false).Count == 0)
            Records.Announce(RecordType.School, Texts.GetText("Pedlar.NobodyFree"));
        else if (FindOffer() is { } offer)
        {
            UserData.IsPedlarAtGate = true;
            string goods = Items.GetItemNameWithUnitByInfo(offer.Thing, offer.Amount);
            GlobalManager.Panels.Ask(Texts.FormatNextLine(offer.Words, goods, offer.For), canRefuse: true, isWelcome => Answer(offer, isWelcome));
        }
        else
        {
            UserData.IsPedlarAtGate = false;
            SitDown();
            string rests = Texts.FormatNextLine("Pedlar.Rests");
            Records.AddRecord(RecordType.School, rests + (CountStaple() is > 0 and var sacks
                ? Texts.FormatNextLine("Pedlar.Rice", Items.GetItemNameWithUnitByInfo(Items.ItemInfoMap[GameData.PedlarsStaple], sacks)) : ""));
            // With the rice it would lie across the whole screen.
            EventDispatcher.Broadcast(Events.Record.AddFloatText, rests);
        }
    }

    /// <summary>
    /// Rice if there is little left, what some work stands still for, money for a heap that is worth more than the purse, or what
    /// somebody is fond of; null if nobody waits for any.
    /// </summary>
    Offer? FindOffer()
    {
        bool isShort = KitchenModel.GetDaysOfFood() <= LittleFood;
        if (isShort && CountStaple() is > 0 and var sacks)
            return new("Pedlar.Feeds", Items.ItemInfoMap[GameData.PedlarsStaple], sacks);
        var wares = GameData.ShopTemplateList.SelectMany(static shop => shop.GoodsList).Where(static ware => ware.Constant || IsOfNow(ware))
            .Select(static ware => Items.ItemInfoMap[ware.InfoID]).Distinct()
            .Where(static thing => Items.GetInventoryItemAmount(thing.ID) == 0 && thing.GetProperty(ItemProperty.Value) * Profit <= Items.Money).ToList();
        if (!isShort && Records.HaveRested("Pedlar.Helps", DaysOfRest) && wares.FindAll(Keeping.FindLacking().Contains).GetRandomValue() is { } lacked)
            return new("Pedlar.Helps", lacked, CountInArms(lacked), IsSpecial: true);
        // Who needs how many takes long to find out, and few heaps are worth so much.
        var heaps = Items.GetThings(inBackpack: false).Where(item => IsWorthMore(item, item.Amount) && IsBoughtByPedlar(item))
            .Select(static item => (Item: item, Spare: Math.Min(item.Amount, Keeping.CountSpare(item, []))))
            .Where(static heap => IsWorthMore(heap.Item, heap.Spare));
        if ((isShort || Records.HaveRested(Buys, DaysOfRest)) && heaps.ToList().GetRandomValue() is { Item.Info: { } goods, Spare: var spare })
            return new(Buys, goods, spare);
        var pleasing = from member in People.Members
            where member is { IsLeader: false, IsInSchool: true }
            from thing in wares
            where member.GetItemPreferenceFlag(thing.SubType) == 2
            select new Offer("Pedlar.Pleases", thing, 1, IsSpecial: true, For: member.Name);
        return !isShort && Records.HaveRested("Pedlar.Pleases", DaysOfRest) ? pleasing.ToList().GetRandomValue() : null;
    }

    /// <summary>So many of it than there is money in the purse.</summary>
    static bool IsWorthMore(ItemData item, int amount) => (long)amount * item.GetPracticalValue() > Items.Money;

    static int CountInArms(ItemInfo thing) =>
        thing.Type == ItemType.Equipment ? 1 : Math.Max(1, Armful / Math.Max(1, thing.GetProperty(ItemProperty.Value)));

    /// <summary>Whoever comes up next has a use for it.</summary>
    public bool IsBoughtByPedlar(ItemData item) => GetShopInfo(NextPedlar) is { PurchasePlayerItem: true } info && GetPurchaseRatio(info, item) > 0;

    string NextPedlar => GameData.TravelShopIDs[Math.Clamp(OwnSchool.GetSchoolLevel() - FirstLevel, 0, GameData.TravelShopIDs.Count - 1)];

    void Answer(Offer offer, bool isWelcome)
    {
        UserData.IsPedlarAtGate = false;
        Records.Wear(offer.Words, DaysOfRest);
        if (!isWelcome)
            RecordModel.Say(RecordType.School, "Pedlar.Leaves");
        else if (SitDown(offer) is { } pedlar)
        {
            Announce(pedlar.ID, new(offer.Thing, offer.Amount, IsSold: offer.Words == Buys));
            GlobalManager.Panels.Open(Panel.Trade, pedlar.ID);
        }
    }

    /// <summary>The player knows what this one wants, and will trade with him now.</summary>
    public void Announce(string keeper, Business business) => UserData.Business = (keeper, business);

    /// <summary>What somebody has come for, told once; null if he is just there.</summary>
    public Business? TakeBusiness(string keeper)
    {
        var (who, business) = UserData.Business;
        if (who != keeper)
            return null;
        UserData.Business = default;
        return business;
    }

    MapEntityData? SitDown(Offer? offer = null)
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(NextPedlar, 1, made);
        if (made is not [var pedlar])
            return null;
        Map.MoveEntity(Map.GameData.HomeMapID, Buildings.GateRegionID, pedlar);
        pedlar.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + Rest);
        Bring(pedlar, GameData.PedlarsStaple, CountStaple());
        if (offer is { IsSpecial: true })
            Bring(pedlar, offer.Thing.ID, offer.Amount);
        return pedlar;
    }

    /// <summary>He has counted the bowls. Whoever can't have more fields buys at his own gate what they don't bring, until he comes again.</summary>
    int CountStaple()
    {
        float days = (float)GameData.TravelShopIntervalMax / TimeModel.QuartersPerDay, each = KitchenModel.CountRationsOf(GameData.PedlarsStaple);
        return each == 0 ? 0 : (int)MathF.Ceiling(FarmModel.CountUnfed() * days / each);
    }

    void Bring(MapEntityData pedlar, string thing, int amount)
    {
        if (amount == 0 || GetShopData(pedlar.ID) is not { } shop)
            return;
        var made = new List<ItemData>();
        Items.GenerateItemDataFromInfo(thing, made, amount, 0);
        foreach (var item in made)
            Items.Insert(shop.GoodsList, item);
    }
}
