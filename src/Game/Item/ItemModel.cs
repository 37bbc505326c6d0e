using System.Diagnostics.CodeAnalysis;

namespace Songfeng.Game.Item;

/// <summary>What the school owns: its storehouse, what the party carries, and its purse.</summary>
public sealed class ItemUserData
{
    /// <summary>Ids of things by type, sorted.</summary>
    public OrderedDictionary<ItemType, List<int>> InventoryDict = [], BackpackDict = [];

    /// <summary>The poison effects that were found out, by the kind of thing.</summary>
    public Dictionary<string, List<string>>? UnlockPoisonEffectMap;
    public int NextItemID = 1;
    public int Money;

    /// <summary>What has come in, by the season since the founding.</summary>
    public OrderedDictionary<int, int> EarnedMap = [];
}

/// <summary>All kinds of things, all things there are, and what the school owns of them.</summary>
public sealed partial class ItemModel : Model<ItemModel, ItemGameData, ItemUserData>
{
    public const int MostMoney = 100_000_000;
    const string ListFile = "ItemList";

    readonly List<(int Wearer, int Item)> removedWorn = [];

    /// <summary>What is earned and spent now is told when all of it is there.</summary>
    bool isAddingUp;

    /// <summary>What was counted in the storehouse since something of the kind has moved: all of it, and what is without poison.</summary>
    readonly Dictionary<string, (int All, int Clean)> stock = [];
    readonly Dictionary<ResourceType, int> resources = [];
    OrderedDictionary<string, ItemInfo> infos = [];
    Dictionary<int, ItemData> items = [];

    public IReadOnlyDictionary<string, ItemInfo> ItemInfoMap => infos;

    /// <summary>The purse. It holds from nothing to a hundred million.</summary>
    public int Money
    {
        get => UserData.Money;
        set
        {
            UserData.Money = Math.Clamp(value, 0, MostMoney);
            EventDispatcher.Broadcast(Events.Main.UpdateResource, (int)ResourceType.Money);
        }
    }

    public override void InitModel() => EventDispatcher.AddListener(Events.Time.LateGameUpdate, CheckRemovedEquip);

    protected override string TableStem => "Item/Item";

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<ItemInfo>("ItemInfo/ItemInfo", map => infos = map);
    }

    protected override void Use(ItemGameData table)
    {
        foreach (var (id, property) in table.RandomPropertyMap)
            property.ID = id;
    }

    /// <summary>What follows from what a thing is need not stand in its table, where it is easily forgotten.</summary>
    public override void AfterLoadGameData()
    {
        foreach (var (id, info) in infos)
        {
            if (id == GameData.MoneyID)
                info.Attributes |= ItemInfoAttributes.IsMoney;
            if (info.Type == ItemType.Equipment && GetEquipmentTypeInfo(info.GetProperty(ItemProperty.EquipType))?.EquipPos == (int)EquipmentPosition.Weapon)
                info.Attributes |= ItemInfoAttributes.IsWeapon;
            if ((info.ContainMartial ?? info.ContainKnowledge ?? info.ContainRecipe) is not null)
                info.Attributes |= ItemInfoAttributes.Collectable;
            if (GameData.ComposeInfoMap.ContainsKey(id))
                info.Attributes |= ItemInfoAttributes.Composable;
        }
    }

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        items = saved.Read<Dictionary<int, ItemData>>(ListFile) ?? [];
        foreach (var (id, item) in items)
            item.ID = id;
        foreach (var type in Enum.GetValues<ItemType>())
        {
            UserData.InventoryDict.TryAdd(type, []);
            UserData.BackpackDict.TryAdd(type, []);
        }
        removedWorn.Clear();
        StockChanged();
    }

    public override void UnloadUserData()
    {
        base.UnloadUserData();
        items = [];
        StockChanged();
    }

    public override void SaveGame(SaveFiles save)
    {
        base.SaveGame(save);
        save.Write(ListFile, items);
    }

    /// <summary>Ids of all things of a type in the storehouse, and in the party's bags.</summary>
    public List<int> GetInventoryList(ItemType type) => UserData.InventoryDict[type];

    public List<int> GetBackpackList(ItemType type) => UserData.BackpackDict[type];

    List<int> GetOwnList(ItemType type, bool inBackpack) => (inBackpack ? UserData.BackpackDict : UserData.InventoryDict)[type];

    public ItemData? GetItemDataByID(int dataID) => items.GetValueOrDefault(dataID);

    public bool TryGetItemInfo(string? infoID, [NotNullWhen(true)] out ItemInfo? itemInfo)
    {
        itemInfo = null;
        return !string.IsNullOrEmpty(infoID) && infos.TryGetValue(infoID, out itemInfo);
    }

    /// <summary>Nobody loses more than he has, nor hears of it.</summary>
    /// <param name="lost">The key of what one reads of money that is gone.</param>
    /// <param name="isLent">Then nobody has earned it, and nobody fights the school for a day's worth of it.</param>
    public void AddMoney(int amount, bool showMsg, string lost = "Money.Spent", bool isLent = false)
    {
        int before = Money;
        Money = (int)Math.Clamp((long)before + amount, 0, MostMoney);
        amount = Money - before;
        if (amount > 0 && !isLent)
            UserData.EarnedMap[Season] = UserData.EarnedMap.GetValueOrDefault(Season) + amount;
        if (showMsg && amount != 0 && !isAddingUp)
            TellMoney(amount, lost);
    }

    static void TellMoney(int amount, string lost)
    {
        RecordModel.Gain(amount > 0 ? "Money.Gained" : lost, Math.Abs(amount));
        Sounds.PlayAudio(amount > 0 ? "coins.ogg" : "pay.ogg");
    }

    /// <summary>However many sums come of it, the chronicle tells one.</summary>
    public void AddUp(Action deed)
    {
        int before = Money;
        isAddingUp = true;
        try
        {
            deed();
        }
        finally
        {
            isAddingUp = false;
        }
        if (Money != before)
            TellMoney(Money - before, "Money.Spent");
    }

    /// <summary>In the last four whole seasons.</summary>
    public int EarnedInYear =>
        Enumerable.Range(Season - TimeModel.SeasonsPerYear, TimeModel.SeasonsPerYear).Sum(season => UserData.EarnedMap.GetValueOrDefault(season));

    static int Season => Time.Today / TimeModel.DaysPerSeason;

    public string GetMoneyName() => TryGetItemInfo(GameData.MoneyID, out var money) ? money.GetName() : "";

    public string GetMoneyText(int money) => Texts.GetMoneyText(money);

    /// <summary>What the party can carry, and what it does.</summary>
    public int MaxBackpackLoad => Map.Party.Sum(static member => member.GetCurrentValue(CharacterPropertyType.MaxLoad));

    public int CurrentBackpackLoad
    {
        get
        {
            int load = 0;
            foreach (var list in UserData.BackpackDict.Values)
                foreach (int id in list)
                    if (GetItemDataByID(id) is { } item)
                        load += item.GetPracticalWeight() * item.Amount;
            return load;
        }
    }

    public int GetSpareLoad() => MaxBackpackLoad - CurrentBackpackLoad;

    /// <summary>Takes worn things that were deleted off their wearers, when a frame's work is done.</summary>
    void CheckRemovedEquip()
    {
        if (removedWorn.Count == 0)
            return;
        foreach (var (wearer, item) in removedWorn)
            People.GetChrByID(wearer)?.ForgetEquip(item);
        removedWorn.Clear();
    }

    /// <summary>Another number whenever something may have moved: what others have worked out from the storehouse holds as long as it is the same.</summary>
    public int StockState { get; private set; }

    /// <summary>What was counted of this kind has to be counted again; without any, all of it.</summary>
    internal void StockChanged(string? kind = null)
    {
        StockState++;
        if (kind is null)
            stock.Clear();
        else
            stock.Remove(kind);
        resources.Clear();
    }
}
