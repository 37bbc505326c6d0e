namespace Songfeng.Game.Society;

/// <summary>One pan of the balance: which things, and how many of each.</summary>
/// <param name="accept">Whether a thing may lie there at all.</param>
public sealed class DealPan(Func<ItemData, bool> accept, Func<ItemData, int> price)
{
    readonly OrderedDictionary<int, int> amounts = [];

    public IEnumerable<(ItemData Item, int Amount)> Things
    {
        get
        {
            foreach (var (id, amount) in amounts)
                if (Items.GetItemDataByID(id) is { } item)
                    yield return (item, Math.Min(amount, item.Amount));
        }
    }

    public long Value => Things.Sum(thing => (long)thing.Amount * price(thing.Item));

    public long Weight => Things.Sum(static thing => (long)thing.Amount * thing.Item.GetPracticalWeight());

    public bool IsEmpty => amounts.Count == 0;

    public bool Accepts(ItemData item) => accept(item);

    /// <summary>Whoever stands behind the counter has no use for it, and pays next to nothing.</summary>
    public Func<ItemData, bool> IsOdd { get; init; } = static _ => false;

    /// <summary>For one of them.</summary>
    public int GetPrice(ItemData item) => price(item);

    public int GetAmount(ItemData item) => amounts.GetValueOrDefault(item.ID);

    /// <summary>So many more, as far as there are any; below 0 they go back.</summary>
    public void Add(ItemData item, int amount)
    {
        if (!accept(item))
            return;
        int laid = (int)Math.Clamp((long)GetAmount(item) + amount, 0, item.Amount);
        if (laid > 0)
            amounts[item.ID] = laid;
        else
            amounts.Remove(item.ID);
    }

    /// <summary>The same with things that are all alike.</summary>
    public void Add(List<ItemData> alike, int amount)
    {
        foreach (var item in alike)
        {
            int before = GetAmount(item);
            Add(item, amount);
            amount -= GetAmount(item) - before;
        }
    }

    /// <summary>So many of them don't lie here yet.</summary>
    public int CountLeft(List<ItemData> alike) => alike.Sum(item => item.Amount - GetAmount(item));

    public void Clear() => amounts.Clear();
}

/// <summary>
/// What the party and a shop put on the balance. All of it stays where it is until both agree, so whoever leaves before has
/// lost nothing.
/// </summary>
public sealed class Deal
{
    const int WorthAWord = 10;
    const string KeeperTooPoor = "Trade.KeeperTooPoor";

    readonly ShopData shop;
    readonly bool isAtHome;

    /// <param name="isAtHome">The school trades out of its storehouse, not the party out of its bags.</param>
    public Deal(ShopInfo info, ShopData shop, bool isAtHome = false)
    {
        this.shop = shop;
        this.isAtHome = isAtHome;
        Talker = (isAtHome ? People.GetDispatchableChrList(leaderForbid: false) : Map.DispatchedChrIDList)
            .Select(People.GetChrByID).OfType<Character>().MaxBy(static member => member.GetKnowledgeLevel(IDs.Contact));
        ContactFactor = ShopModel.CalcContactFactor(Talker?.GetKnowledgeLevel(IDs.Contact) ?? 0);
        Given = new(item => info.PurchasePlayerItem && item.Info?.CheckAttributes(ItemInfoAttributes.Salable) == true,
            item => Shops.CalcSellPrice(info, item, ContactFactor))
        {
            IsOdd = item => Shops.GetPurchaseRatio(info, item) == 0,
        };
        Taken = new(static _ => true, item => ShopModel.CalcBuyPrice(item, ContactFactor));
    }

    /// <summary>Who bargains: whoever knows best how to talk.</summary>
    public Character? Talker { get; }

    /// <summary>By how much of their value things are cheaper, because somebody in the party knows how to talk.</summary>
    public float ContactFactor { get; }

    public DealPan Given { get; }
    public DealPan Taken { get; }

    /// <summary>Stories hear of it when he has bought or sold something.</summary>
    public MapEntityData? Keeper { get; init; }

    /// <summary>What the party gets; below 0 it pays.</summary>
    public long Balance => Given.Value - Taken.Value;

    public bool IsOddOffer => Given.Things.Any(thing => Given.IsOdd(thing.Item));

    /// <summary>The dearest thing that would be given away for next to nothing; null if none is worth a word.</summary>
    public ItemData? Squandered => Given.Things.Select(static thing => thing.Item)
        .Where(item => Given.IsOdd(item) && item.GetPracticalValue() >= WorthAWord)
        .MaxBy(static item => item.GetPracticalValue());

    /// <summary>
    /// As much of it as can be paid for and carried. What the keeper has no use for goes for next to nothing, so it is only given away
    /// one by one, and nobody needs a book twice. The school keeps what it needs itself, and a party its meals.
    /// </summary>
    public void LayAll(DealPan pan, IEnumerable<List<ItemData>> things)
    {
        bool buys = pan == Taken;
        foreach (var alike in things)
        {
            var one = alike[0];
            bool isBook = buys && one.CheckCollectable();
            if (pan.IsOdd(one) || isBook && HasAlready(pan, one))
                continue;
            int most = Math.Min(isBook ? 1 : int.MaxValue, CountFitting(pan, one));
            pan.Add(alike, buys ? most : Math.Min(most, Keeping.CountSpare(one, [.. pan.Things], isAtHome)));
        }
    }

    static bool HasAlready(DealPan pan, ItemData book) => book.CheckCollected() || pan.Things.Any(thing => thing.Item.InfoID == book.InfoID)
        || Items.GetBackpackItemAmount(book.InfoID) + Items.GetInventoryItemAmount(book.InfoID) > 0;

    /// <summary>So many more of it can be paid for and carried.</summary>
    int CountFitting(DealPan pan, ItemData one)
    {
        bool buys = pan == Taken;
        long most = Fits(buys ? Items.Money + Balance : shop.CurrentMoney - Balance, pan.GetPrice(one));
        if (buys && !isAtHome)
            most = Math.Min(most, Fits(Items.GetSpareLoad() + Given.Weight - Taken.Weight, one.GetPracticalWeight()));
        return (int)Math.Min(most, int.MaxValue);

        static long Fits(long room, int each) => room <= 0 ? 0 : each <= 0 ? int.MaxValue : room / each;
    }

    /// <summary>He would like some of these things, and has no money left for a single one.</summary>
    public bool IsTillEmptyFor(IEnumerable<List<ItemData>> things)
    {
        var wanted = things.Select(static alike => alike[0]).Where(item => Given.Accepts(item) && !Given.IsOdd(item)).ToList();
        return wanted.Count > 0 && wanted.TrueForAll(item => CountFitting(Given, item) == 0);
    }

    /// <summary>The text that tells why it can't be; null if it can.</summary>
    public string? Refusal =>
        !isAtHome && Taken.Weight - Given.Weight is > 0 and var more && more > Items.GetSpareLoad() ? "Trade.TooHeavy"
        : Balance > shop.CurrentMoney ? KeeperTooPoor
        : -Balance > Items.Money ? "Trade.TooPoor"
        : null;

    /// <summary>What the party would go without if it took all that the till has; 0 if there is enough in it, or nothing.</summary>
    public long Waived => Refusal == KeeperTooPoor && shop.CurrentMoney > 0 ? Balance - shop.CurrentMoney : 0;

    /// <summary>
    /// Things and money change hands, without a notice: both sides look on. False, and nothing happens, if there is
    /// nothing to agree on or it can't be.
    /// </summary>
    /// <param name="waives">The party doesn't ask for what the till hasn't got.</param>
    public bool Close(bool waives = false)
    {
        long waived = waives ? Waived : 0;
        if (Given.IsEmpty && Taken.IsEmpty || Refusal is not null && waived == 0)
            return false;
        int balance = (int)(Balance - waived);
        bool sells = !Given.IsEmpty;
        Items.AddMoney(balance, showMsg: false);
        shop.CurrentMoney -= balance;
        foreach (var (item, amount) in Given.Things)
        {
            Note(item, -amount);
            Items.HandOver(item, amount, shop.GoodsList, isAtHome);
        }
        foreach (var (item, amount) in Taken.Things)
        {
            Note(item, amount);
            Items.Receive(item, amount, shop.GoodsList, isAtHome);
        }
        Given.Clear();
        Taken.Clear();
        Keeper?.FireEvent(EntityEvent.Trade, People.LeaderChrID);
        if (sells)
            Keeper?.FireEvent(EntityEvent.Sell, People.LeaderChrID);
        return true;
    }

    void Note(ItemData item, int amount)
    {
        if (!isAtHome)
            Shops.NoteBought(item.InfoID, amount);
    }
}
