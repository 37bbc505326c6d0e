namespace Songfeng.Game.Item;

/// <summary>What scripts ask about things and their kinds, and what they change about a thing.</summary>
static class ItemFunctions
{
    /// <summary>The thing that an argument names; null for none.</summary>
    public static ItemData? Thing(this in Call call, int argument) => Items.GetItemDataByID(call.Int(argument));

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
        table.Text("StringValue GetItemName(ItemInfo kind)", "What things of this kind are called.", static (in c) => Kind(c)?.GetName() ?? "");
        table.Int("Value GetItemValue(ItemInfo kind)", "What a thing of this kind is worth.", static (in c) => Kind(c)?.GetProperty(ItemProperty.Value) ?? 0);
        table.Int("Value GetItemInfoProperty(ItemInfo kind, ItemProperty property)", "A property that all things of this kind have.",
            static (in c) => Kind(c)?.GetProperty((ItemProperty)c.Int(1)) ?? 0);
        table.Int("ItemQuality GetRandomItemQuality()", "Any quality that a thing can have.",
            static (in _) => GameRandom.Range(0, Items.GameData.QualityInfos.Count));
        table.Bool("SingleCondition CheckItemInfo(ItemInfo one, ItemInfo other, BoolValue state)",
            "Whether both are the same kind of thing, or with false, are not.",
            static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckItemCollected(ItemInfo kind)", "Whether the school already keeps what this book teaches.",
            static (in c) => Kind(c)?.CheckCollected() == true);
    }

    static void AddThings(FunctionTable table)
    {
        table.Int("Amount GetItemDataAmount(ItemData item)", "How many things are in this heap.", static (in c) => c.Thing(0)?.Amount ?? 0);
        table.Text("ItemInfo GetItemDataInfoID(ItemData item)", "The kind to which the thing belongs.", static (in c) => c.Thing(0)?.InfoID ?? "");
        table.Text("StringValue GetItemDataName(ItemData item)", "What the thing is called.", static (in c) => c.Thing(0)?.GetName() ?? "");
        table.Int("ItemQuality GetItemDataQuality(ItemData item)", "How well the thing is made.",
            static (in c) => c.Thing(0)?.GetFinalProperty(ItemProperty.Quality) ?? 0);
        table.Int("Value GetItemWeight(ItemData item)", "How heavy the thing is.", static (in c) => c.Thing(0)?.GetFinalProperty(ItemProperty.Weight) ?? 0);
        table.Int("Value GetItemProperty(ItemData item, ItemProperty property)", "A property of the thing, with all that was added to it.",
            static (in c) => c.Thing(0)?.GetFinalProperty((ItemProperty)c.Int(1)) ?? 0);
        table.Bool("SingleCondition CheckItemType(ItemData item, BoolValue state, ItemType type)", "Whether the thing is of this type, or with false, is not.",
            static (in c) => (c.Thing(0)?.Info is { } kind && (int)kind.Type == c.Int(2)) == c.Bool(1));
        table.Bool("SingleCondition CheckItemSubType(ItemData item, BoolValue state, ItemSubType type)",
            "Whether the thing is of this subtype, or with false, is not.",
            static (in c) => (c.Thing(0)?.Info is { } kind && (int)kind.SubType == c.Int(2)) == c.Bool(1));
        table.Bool("SingleCondition CheckItemPoisoned(ItemData item, BoolValue state)", "Whether the thing is poisoned, or with false, is not.",
            static (in c) => c.Thing(0) is { } item && item.IsPoisoned() == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterFavorItem(ItemData item, BoolValue state, Character who)",
            "Whether somebody is fond of such things, or with false, is not.",
            static (in c) => (Liking(c) == 2) == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterHateItem(ItemData item, BoolValue state, Character who)",
            "Whether somebody can't stand such things, or with false, can.",
            static (in c) => (Liking(c) == 0) == c.Bool(1));
        table.Bool("SingleCondition CheckGivenItem(ItemInfo kind, ComparisonOperator how, Value amount)",
            "Whether what was just given is of this kind, and more, less or so many of it.",
            static (in c) =>
                Items.GetItemDataByID(c.Context.GetIntArg(ContextArgType.ManipulatedItem, -1))?.InfoID == c.Text(0)
                && Comparing.Compare(c.Context.GetIntArg(ContextArgType.ManipulatedItemAmount, 0), c.Int(2), (CompareType)c.Int(1)));

        static int Liking(in Call c) => c.Thing(0)?.Info is { } kind && c.Person(2) is { } who ? who.GetItemPreferenceFlag(kind.SubType) : 1;
    }

    static void AddOwners(FunctionTable table)
    {
        table.Int("Character GetItemOwnerID(ItemData item)", "The person whose part or work the thing is; nobody if it is nobody's.",
            static (in c) => c.Thing(0)?.SelfMadeData?.PartOfChrID ?? -1);
        table.Text("CharacterInfoID GetItemOwnerInfoID(ItemData item)", "What kind of person it is whose part or work the thing is.",
            static (in c) => c.Thing(0)?.SelfMadeData?.PartOfChrInfoID ?? "");
        table.Text("StringValue GetItemOwnerName(ItemData item)", "The name of the person whose part or work the thing is.",
            static (in c) => c.Thing(0)?.SelfMadeData?.PartOfChrName ?? "");
        table.Bool("SingleCondition CheckItemOwnerID(ItemData item, Character who, BoolValue state)",
            "Whether the thing is this person's part or work, or with false, is not.",
            static (in c) =>
                c.Thing(0)?.SelfMadeData is { } made && (made.PartOfChrID == c.Int(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckItemOwnerInfoID(ItemData item, CharacterInfoID who, BoolValue state)",
            "Whether the thing is such a person's part or work, or with false, is not.",
            static (in c) =>
                c.Thing(0)?.SelfMadeData is { } made && (made.PartOfChrInfoID == c.Text(1)) == c.Bool(2));
        table.Action("Null SetItemOwnerID(ItemData item, Character who)", "The thing counts as this person's part or work from now on.", static (in c) =>
        {
            if (c.Thing(0) is { } item && c.Person(1) is { } who)
                item.SelfMadeData = (item.SelfMadeData ?? new()) with { PartOfChrID = who.ID, PartOfChrInfoID = who.InfoID, PartOfChrName = who.Name };
        });
    }

    static void AddChanges(FunctionTable table)
    {
        table.Int("ItemData ClonedItem(ItemData item)", "A new thing just like this one.",
            static (in c) => c.Thing(0) is { } item ? Items.CloneItemData(item).ID : -1);
        table.Action("Null SetItemCustomName(ItemData item, StringValue name)", "Gives the thing a name of its own.", static (in c) =>
        {
            if (c.Thing(0) is { } item)
                item.SelfMadeData = (item.SelfMadeData ?? new()) with { CustomName = ScriptTexts.Fill(c.Text(1) ?? "", c.Context) };
        });
        table.Action("Null SetItemCustomDesc(ItemData item, StringValue text)", "Changes what is told of the thing.", static (in c) =>
        {
            if (c.Thing(0) is { } item)
                item.SelfMadeData = (item.SelfMadeData ?? new()) with { CustomDesc = ScriptTexts.Fill(c.Text(1) ?? "", c.Context) };
        });
        table.Action("Null SetItemProperty(ItemData item, ItemProperty property, Value value)", "Changes a property of the thing.",
            static (in c) => c.Thing(0)?.SetProperty((ItemProperty)c.Int(1), c.Int(2)));
        table.Action("Null ReduceItemDurability(ItemData item, Amount amount)", "Wears the thing by so much.", static (in c) =>
        {
            if (c.Thing(0) is { } item && c.Int(1) is > 0 and var wear)
                item.SetProperty(ItemProperty.Durability, Math.Max(0, item.GetBaseProperty(ItemProperty.Durability) - wear));
        });
    }

    static ItemInfo? Kind(in Call call) => Items.TryGetItemInfo(call.Text(0), out var kind) ? kind : null;
}
