namespace Songfeng.Game.Item;

public sealed partial class ItemModel
{
    const int LeastDurability = 80;

    /// <summary>So many of a kind, in as few stacks as they need.</summary>
    public void GenerateItemDataFromInfo(string itemInfoID, List<ItemData> itemDatas, int amount, int quality)
    {
        if (!TryGetItemInfo(itemInfoID, out var info))
            return;
        for (int left = amount, most = Math.Max(1, info.MaxStack); left > 0; left -= most)
        {
            var item = Register(new() { InfoID = itemInfoID, Stored = Math.Min(left, most) });
            item.SetProperty(ItemProperty.Quality, quality);
            item.GenerateRandomProperty();
            int durability = item.IsEquipment ? item.CalcMaxDurability() : 1;
            item.SetProperty(ItemProperty.Durability, durability);
            item.SetProperty(ItemProperty.MaxDurability, durability);
            itemDatas.Add(item);
        }
    }

    /// <summary>One of a kind, for somebody to wear. Null when there is no such kind.</summary>
    public ItemData? Make(string? itemInfoID, int quality)
    {
        if (string.IsNullOrEmpty(itemInfoID))
            return null;
        using var made = ListPool<ItemData>.Lend();
        GenerateItemDataFromInfo(itemInfoID, made, 1, quality);
        return made.FirstOrDefault();
    }

    public static int CalcMaxDurability(int tenacity, double factor) => (int)(tenacity * factor + LeastDurability);

    /// <summary>The same again under an id of its own, for a part of a stack. Nothing is shared between the two.</summary>
    public ItemData CloneItemData(ItemData origin) => Register(new()
    {
        InfoID = origin.InfoID,
        Stored = origin.Stored,
        Properties = new(origin.Properties.Where(static property => property.Key != ItemProperty.WearerID)), // it isn't worn, too
        CustomStringValues = origin.CustomStringValues is { } texts ? new(texts) : null,
        CustomIntValues = origin.CustomIntValues is { } numbers ? new(numbers) : null,
        EnchaseList = origin.EnchaseList is { } enchased ? [.. enchased] : null,
        RandomPropertyList = origin.RandomPropertyList is { } traits ? [.. traits] : null,
        ContainPoison = origin.ContainPoison?.Clone(),
        SelfMadeData = origin.SelfMadeData is { } made ? made with { } : null,
    });

    internal int LastID => UserData.NextItemID - 1;

    /// <summary>As if nothing had been made since this thing, whoever wears it.</summary>
    internal void ForgetAfter(int itemID)
    {
        for (; LastID > itemID; UserData.NextItemID--)
        {
            GetItemDataByID(LastID)?.Properties.Remove(ItemProperty.WearerID);
            RemoveItem(LastID);
        }
    }

    public void CreateItemInInventory(string itemInfoID, int amount, int quality, bool showLog) =>
        Create(itemInfoID, amount, quality, showLog, inBackpack: false);

    public void CreateItemInBackpack(string itemInfoID, int amount, int quality, bool showMsg) =>
        Create(itemInfoID, amount, quality, showMsg, inBackpack: true);

    void Create(string itemInfoID, int amount, int quality, bool showMsg, bool inBackpack)
    {
        if (amount <= 0 || !TryGetItemInfo(itemInfoID, out var info))
            return;
        if (info.CheckAttributes(ItemInfoAttributes.IsMoney))
        {
            AddMoney(amount, showMsg);
            return;
        }
        if (showMsg && (!inBackpack || Map.IsTraveling))
            RecordModel.Gain(inBackpack ? "Things.PackGains" : "Things.StoreGains", amount, GetUnitName(info), info.GetName());
        Create(info, amount, quality, GetOwnList(info.Type, inBackpack));
        Changed(info, inBackpack);
    }

    /// <summary>Only if the party can carry them; else the player reads why it is left behind.</summary>
    public void TryCreateItemInBackpack(string itemInfoID, int amount, int quality)
    {
        if (!TryGetItemInfo(itemInfoID, out var info))
            return;
        if (!info.CheckAttributes(ItemInfoAttributes.IsMoney) && (long)amount * info.GetProperty(ItemProperty.Weight) > GetSpareLoad())
            SayNoRoomFor(info.GetName());
        else
            CreateItemInBackpack(itemInfoID, amount, quality, showMsg: true);
    }

    internal static void SayNoRoomFor(string name)
    {
        Records.AddRecord(CustomColor.Normal, Texts.ReplaceParam(Texts.GetText("Things.NoRoomFor"), "ITEM", name));
    }

    public int RandomQuality() => Chance.GetRandomIdxByWeight(GameData.QualityInfos.ConvertAll(static quality => quality.GenerateChance), 1);

    public BaseRandomProperty? GetRandomProperty(string? key) =>
        string.IsNullOrEmpty(key) ? null
        : GameData.RandomPropertyMap.TryGetValue(key, out var found) ? found
        : GameData.SpecialRandomPropertyList.Find(p => p.ID == key);

    /// <summary>The traits that a thing of this kind can have.</summary>
    internal List<BaseRandomProperty> GetRandomProperties(ItemInfo info) =>
        [.. GameData.RandomPropertyMap.Values.Where(p => p.Type != RandomPropertyType.Special && info.Grade >= p.MinGrade && info.Grade <= p.MaxGrade
            && p.AvailableTypeList?.Contains(info.SubType) != false)];

    /// <summary>The fewest and the most traits of a grade.</summary>
    internal int[] GetRandomPropertyCountList(int grade) => GameData.GradeRandomPropertyCountMap.GetValueOrDefault(grade, [0, 0]);

    ItemData Register(ItemData item)
    {
        item.ID = UserData.NextItemID++;
        items.Add(item.ID, item);
        return item;
    }

    /// <summary>Fills stacks that have room, from the end of the list, and makes new ones for the rest.</summary>
    internal void Create(ItemInfo info, int amount, int quality, List<int> list)
    {
        for (int i = list.Count - 1; i >= 0 && amount > 0 && info.MaxStack > 1; i--)
            if (GetItemDataByID(list[i]) is not { } stack)
                list.RemoveAt(i);
            else if (CanMerge(info, quality, stack) && Math.Min(info.MaxStack - stack.Amount, amount) is > 0 and var taken)
            {
                stack.Amount += taken;
                amount -= taken;
            }
        using var made = ListPool<ItemData>.Lend();
        GenerateItemDataFromInfo(info.ID, made, amount, quality);
        foreach (var item in made)
            Insert(list, item);
    }
}
