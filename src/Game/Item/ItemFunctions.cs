namespace Songfeng.Game.Item;

/// <summary>What scripts ask about things and their kinds, and what they change about a thing.</summary>
static class ItemFunctions
{
    static ItemModel Items => ItemModel.Instance;

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Item);
        AddKinds(table);
        AddThings(table);
        AddOwners(table);
        AddChanges(table);
    }

    static void AddKinds(FunctionTable table)
    {
        table.Text("StringValue GetItemName(ItemInfo kind)", static (in c) => Kind(c)?.GetName() ?? "");
        table.Int("Value GetItemValue(ItemInfo kind)", static (in c) => Kind(c)?.GetProperty(ItemProperty.Value) ?? 0);
        table.Int("Value GetItemInfoProperty(ItemInfo kind, ItemProperty property)", static (in c) => Kind(c)?.GetProperty((ItemProperty)c.Int(1)) ?? 0);
        table.Int("ItemQuality GetRandomItemQuality()", static (in _) => GameRandom.Range(0, Items.GameData.QualityInfos.Count));
        table.Bool("SingleCondition CheckItemInfo(ItemInfo one, ItemInfo other, BoolValue state)", static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckItemCollected(ItemInfo kind)", static (in c) => Kind(c)?.CheckCollected() == true);
    }

    static void AddThings(FunctionTable table)
    {
        table.Int("Value GetItemDataAmount(ItemData item)", static (in c) => Find(c)?.Amount ?? 0);
        table.Text("ItemInfo GetItemDataInfoID(ItemData item)", static (in c) => Find(c)?.InfoID ?? "");
        table.Text("StringValue GetItemDataName(ItemData item)", static (in c) => Find(c)?.GetName() ?? "");
        table.Int("ItemQuality GetItemDataQuality(ItemData item)", static (in c) => Find(c)?.GetFinalProperty(ItemProperty.Quality) ?? 0);
        table.Int("Value GetItemWeight(ItemData item)", static (in c) => Find(c)?.GetFinalProperty(ItemProperty.Weight) ?? 0);
        table.Int("Value GetItemProperty(ItemData item, ItemProperty property)", static (in c) => Find(c)?.GetFinalProperty((ItemProperty)c.Int(1)) ?? 0);
        table.Bool("SingleCondition CheckItemType(ItemData item, BoolValue state, ItemType type)", static (in c) => (Find(c)?.Info is { } kind && (int)kind.Type == c.Int(2)) == c.Bool(1));
        table.Bool("SingleCondition CheckItemSubType(ItemData item, BoolValue state, ItemSubType type)", static (in c) => (Find(c)?.Info is { } kind && kind.SubType == c.Int(2)) == c.Bool(1));
        table.Bool("SingleCondition CheckItemPoisoned(ItemData item, BoolValue state)", static (in c) => Find(c) is { } item && item.IsPoisoned() == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterFavorItem(ItemData item, BoolValue state, Character who)", static (in c) => (Liking(c) == 2) == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterHateItem(ItemData item, BoolValue state, Character who)", static (in c) => (Liking(c) == 0) == c.Bool(1));
        table.Bool("SingleCondition CheckGivenItem(ItemInfo kind, ComparisonOperator how, Value amount)", static (in c) =>
            Items.GetItemDataByID(c.Context.GetIntArg(ContextArgType.ManipulatedItem, -1))?.InfoID == c.Text(0)
            && Comparing.Compare(c.Context.GetIntArg(ContextArgType.ManipulatedItemAmount, 0), c.Int(2), (CompareType)c.Int(1)));

        static int Liking(in Call c) => Find(c)?.Info is { } kind && CharacterModel.Instance.GetChrByID(c.Int(2)) is { } who ? who.GetItemPreferenceFlag(kind.SubType) : 1;
    }

    static void AddOwners(FunctionTable table)
    {
        table.Int("Character GetItemOwnerID(ItemData item)", static (in c) => Find(c)?.SelfMadeData?.PartOfChrID ?? -1);
        table.Text("CharacterInfoID GetItemOwnerInfoID(ItemData item)", static (in c) => Find(c)?.SelfMadeData?.PartOfChrInfoID ?? "");
        table.Text("StringValue GetItemOwnerName(ItemData item)", static (in c) => Find(c)?.SelfMadeData?.PartOfChrName ?? "");
        table.Bool("SingleCondition CheckItemOwnerID(ItemData item, Character who, BoolValue state)", static (in c) =>
            Find(c)?.SelfMadeData is { } made && (made.PartOfChrID == c.Int(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckItemOwnerInfoID(ItemData item, CharacterInfoID who, BoolValue state)", static (in c) =>
            Find(c)?.SelfMadeData is { } made && (made.PartOfChrInfoID == c.Text(1)) == c.Bool(2));
        table.Action("Null SetItemOwnerID(ItemData item, Character who)", static (in c) =>
        {
            if (Find(c) is { } item && CharacterModel.Instance.GetChrByID(c.Int(1)) is { } who)
                item.SelfMadeData = (item.SelfMadeData ?? new()) with { PartOfChrID = who.ID, PartOfChrInfoID = who.InfoID, PartOfChrName = who.Name };
        });
    }

    static void AddChanges(FunctionTable table)
    {
        table.Int("ItemData ClonedItem(ItemData item)", static (in c) => Find(c) is { } item ? Items.CloneItemData(item).ID : -1);
        table.Action("Null SetItemCustomName(ItemData item, StringValue name)", static (in c) =>
        {
            if (Find(c) is { } item)
                item.SelfMadeData = (item.SelfMadeData ?? new()) with { CustomName = c.Text(1) };
        });
        table.Action("Null SetItemCustomDesc(ItemData item, StringValue text)", static (in c) =>
        {
            if (Find(c) is { } item)
                item.SelfMadeData = (item.SelfMadeData ?? new()) with { CustomDesc = c.Text(1) };
        });
        table.Action("Null SetItemProperty(ItemData item, ItemProperty property, Value value)", static (in c) => Find(c)?.SetProperty((ItemProperty)c.Int(1), c.Int(2)));
        table.Action("Null ReduceItemDurability(ItemData item, Value amount)", static (in c) =>
        {
            if (Find(c) is { } item && c.Int(1) is > 0 and var wear)
                item.SetProperty(ItemProperty.Durability, Math.Max(0, item.GetBaseProperty(ItemProperty.Durability) - wear));
        });
    }

    static ItemInfo? Kind(in Call call) => Items.TryGetItemInfo(call.Text(0), out var kind) ? kind : null;

    static ItemData? Find(in Call call) => Items.GetItemDataByID(call.Int(0));
}
