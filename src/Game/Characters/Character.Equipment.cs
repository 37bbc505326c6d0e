using System.Text;

namespace Songfeng.Game.Characters;

/// <summary>What a person wears and carries.</summary>
public sealed partial class Character
{
    internal const int WeightPerStrength = 10;
    const int Nothing = -1;

    /// <summary>So many coins weigh 1.</summary>
    internal const int CoinsPerWeight = 50;

    int[] equips = [Nothing, Nothing, Nothing, Nothing, Nothing];

    /// <summary>Ids of things, by position; -1 where there is nothing.</summary>
    public ReadOnlySpan<int> EquipMap => equips;

    public List<int> Backpack { get; private set; } = [];

    public int TotalEquipWeight { get; private set; }

    /// <summary>For loops: what is worn, without what is gone.</summary>
    public Worn WornItems => new(equips);

    public int GetEquip(EquipmentPosition equipPos) => equips[(int)equipPos];

    public ItemData? GetEquipItem(EquipmentPosition equipPos) => Items.GetItemDataByID(equips[(int)equipPos]);

    public ItemData? GetWeapon() => GetEquipItem(EquipmentPosition.Weapon);

    /// <summary>He has nothing in his hand, and fights worse without.</summary>
    public bool LacksWeapon => GetWeapon() is null && GetArmedArt() is not null;

    /// <summary>What he fights best with, if that isn't his bare fists.</summary>
    public MartialSkillType? GetArmedArt()
    {
        var best = MartialSkillType.Fist;
        for (var type = best + 1; type <= MartialSkillType.Hidden; type++)
            if (GetMartialSkillEffectiveLevel(type) > GetMartialSkillEffectiveLevel(best))
                best = type;
        return best == MartialSkillType.Fist ? null : best;
    }

    public ItemData? GetCloth() => GetEquipItem(EquipmentPosition.Body);

    public ItemData? GetArmor() => GetEquipItem(EquipmentPosition.Armor);

    /// <summary>What everybody sees of his things, a sentence for each.</summary>
    public string GetOutfit()
    {
        var told = new StringBuilder();
        if (IsHuman && GetCloth() is null)
            told.Append(Texts.FormatTextID("Card.NoCoat", IsLeader ? Texts.GetText("You") : GetPersonalPronoun()));
        foreach (var position in Items.GameData.EquipmentPositionInfos)
            if (GetEquipItem((EquipmentPosition)position.ID) is { } item
                && Items.GetEquipmentTypeInfo(item.GetBaseProperty(ItemProperty.EquipType)) is { ShowFormatTextID: { } text })
                told.Append(Texts.FormatLine(text, ID, item.GetName()));
        return told.ToString();
    }

    public string GetWeaponName() => GetWeapon()?.GetName() ?? Texts.GetText(Gender == GenderType.Animal ? "Battle.Claws" : "Battle.Fists");

    /// <summary>
    /// Puts it on. From the list, it leaves where it lay: his own bag, the party's on the way, or the storehouse. What it
    /// replaces goes there, or is gone.
    /// </summary>
    public void EquipItem(ItemData? itemData, bool equipFromList, bool reserveTakenDownItem)
    {
        if (itemData?.Info is not { } info || PositionOf(info) is not { } position || equips[(int)position] == itemData.ID)
            return;
        if (GetEquipItem(position) is { } old)
        {
            old.Properties.Remove(ItemProperty.WearerID);
            old.EquipmentApply(this, SetPropertiesAction.UnUse, updateRelateProperty: true);
            if (reserveTakenDownItem)
                Items.Insert(Container(info.Type), old);
            else
                Items.RemoveItem(old.ID);
        }
        itemData.SetProperty(ItemProperty.WearerID, ID);
        equips[(int)position] = itemData.ID;
        if (equipFromList && Work is null)
            Backpack.Remove(itemData.ID);
        else if (equipFromList)
            Items.TakeOut(itemData);
        if (Work is not null)
            EventDispatcher.Broadcast(IsTraveling ? Events.Inventory.OnBackpackChanged : Events.Inventory.OnInventoryChanged, (int)info.Type);
        if (info.CheckAttributes(ItemInfoAttributes.IsWeapon))
            CharacterStatUtility.UpdateAllStat(this);
        else
        {
            if (position == EquipmentPosition.Body)
                RemoveStaticModifier(IDs.NoCloth);
            itemData.EquipmentApply(this, SetPropertiesAction.Use, updateRelateProperty: true);
            UpdateEquipWeight();
        }
        EventDispatcher.Broadcast(Events.Character.OnEquipChanged, ID);
    }

    /// <summary>What broke in his hands is mended: he takes it up again, if it is at hand and he has found nothing else.</summary>
    public void TakeBack(ItemData item)
    {
        if (item.Info is { } info && PositionOf(info) is { } position && GetEquipItem(position) is null)
            TakeUpAgain(item);
    }

    /// <summary>He had it before, and takes it again in place of whatever he has now, unless it is gone or broken.</summary>
    public void TakeUpAgain(ItemData item)
    {
        if (item is { IsBroken: false, Info: { } info } && Container(info.Type).Contains(item.ID))
            EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
    }

    /// <summary>Takes it off. Whoever calls puts it somewhere.</summary>
    public void UnEquipItem(ItemData? itemData)
    {
        if (itemData is null)
            return;
        int position = Array.IndexOf(equips, itemData.ID);
        if (position < 0)
            return;
        equips[position] = Nothing;
        itemData.Properties.Remove(ItemProperty.WearerID);
        if (itemData.Info?.CheckAttributes(ItemInfoAttributes.IsWeapon) != false)
            CharacterStatUtility.UpdateAllStat(this);
        else
        {
            itemData.EquipmentApply(this, SetPropertiesAction.UnUse, updateRelateProperty: true);
            if (position == (int)EquipmentPosition.Body)
                AddStaticModifier(IDs.NoCloth);
            UpdateEquipWeight();
        }
        EventDispatcher.Broadcast(Events.Character.OnEquipChanged, ID);
    }

    /// <summary>What he has taken off goes to his things; members share the school's.</summary>
    public void PutAway(ItemData item)
    {
        if (Work is null)
            AddBackpackItem(item.ID);
        else if (IsTraveling)
            Items.AddBackpackItem(item, 1, showMsg: false);
        else
            Items.AddInventoryItem(item, 1);
    }

    /// <summary>He has such a tool with him, but isn't sent to work that takes it.</summary>
    public bool CarriesForNothing(string tool) =>
        GetEquipItem(EquipmentPosition.Tool)?.InfoID == tool && Work is { } work && People.GetDispatchInfo(work.Schedule).RequiredTool != tool;

    /// <summary>Work wears the tool in his hands. True when it breaks.</summary>
    public bool WearTool(int wear) => GetEquipItem(EquipmentPosition.Tool) is { } tool && WearOut(tool, wear);

    /// <summary>Something that he wears suffers. True when it breaks, and he is rid of it.</summary>
    public bool WearOut(ItemData worn, int wear)
    {
        int left = worn.GetBaseProperty(ItemProperty.Durability) - wear;
        worn.SetProperty(ItemProperty.Durability, left);
        if (left > 0)
            return false;
        UnEquipItem(worn);
        Items.RemoveItem(worn.ID);
        return true;
    }

    public void AddBackpackItem(int itemID)
    {
        if (!Backpack.Contains(itemID))
            Backpack.Add(itemID);
    }

    public void RemoveBackpackItem(int itemID)
    {
        Backpack.Remove(itemID);
        Items.RemoveItem(itemID);
    }

    public int GetBackpackWeight()
    {
        int sum = 0;
        foreach (int id in Backpack)
            if (Items.GetItemDataByID(id) is { Info: { } info } item)
                sum += info.CheckAttributes(ItemInfoAttributes.IsMoney) ? item.Amount / CoinsPerWeight : item.GetPracticalWeight() * item.Amount;
        return sum;
    }

    public void UpdateEquipWeight()
    {
        TotalEquipWeight = 0;
        foreach (var item in WornItems)
            TotalEquipWeight += item.GetPracticalWeight();
        SetStaticModifier(IDs.EquipLoad, IsJoinedSchool && GetCurrentValue(CharacterPropertyType.EquipLoad) < TotalEquipWeight);
    }

    /// <summary>A heavy weapon wants a strong arm.</summary>
    public void UpdateWeaponOverLoadModifier() => SetStaticModifier(IDs.WeaponOverLoad,
        IsJoinedSchool && GetCurrentValue(CharacterPropertyType.Strength) < (GetWeapon()?.GetPracticalWeight() ?? 0) / WeightPerStrength);

    /// <summary>Those outside the school get new things for what they have lost.</summary>
    public void RefreshEquipment(bool showMsg)
    {
        if (Info is not { } template)
            return;
        foreach (var position in Enum.GetValues<EquipmentPosition>())
        {
            if (equips[(int)position] != Nothing)
                continue;
            var made = template.Preset?.Choice(position, Gender) is { } choice
                ? Items.Make(choice.GetRandomValue(), Items.RandomQuality())
                : template.EquipMap.TryGetValue(position, out var model) ? Items.Make(model.InfoID, model.Quality) : null;
            if (made is null)
                continue;
            EquipItem(made, equipFromList: false, reserveTakenDownItem: false);
            if (showMsg)
                TellOfWearing(made);
        }
    }

    /// <summary>One sees him put it on.</summary>
    public void TellOfWearing(ItemData item)
    {
        if (Items.GetEquipmentTypeInfo(item.GetBaseProperty(ItemProperty.EquipType)) is { NPCEquipTextID: { } text })
            Records.AddRecord(CustomColor.Normal, Texts.FormatTextID(text, Name, Items.GetItemNameWithUnitByData(item, 1)));
    }

    /// <summary>The thing itself is gone already.</summary>
    internal void ForgetEquip(int itemID)
    {
        if (Array.IndexOf(equips, itemID) is not (>= 0 and var position))
            return;
        equips[position] = Nothing;
        CharacterStatUtility.UpdateAllStat(this);
        EventDispatcher.Broadcast(Events.Character.OnEquipChanged, ID);
    }

    /// <summary>For somebody who is being made: nothing is worked out, and what was there is gone.</summary>
    internal void Dress(EquipmentPosition position, ItemData? item)
    {
        if (item is null)
            return;
        if (equips[(int)position] != Nothing)
            Items.RemoveItem(equips[(int)position]);
        PutEquip(position, item.ID);
        item.SetProperty(ItemProperty.WearerID, ID);
    }

    internal void PutEquip(EquipmentPosition position, int itemID) => equips[(int)position] = itemID;

    internal void CheckClothes()
    {
        if (IsHuman)
            SetStaticModifier(IDs.NoCloth, GetCloth() is null);
    }

    /// <summary>Where it is worn; null if it isn't.</summary>
    public static EquipmentPosition? PositionOf(ItemInfo info) =>
        Items.GetEquipmentTypeInfo(info.GetProperty(ItemProperty.EquipType)) is { } type ? (EquipmentPosition)type.EquipPos : null;

    /// <summary>Where his things lie: members share the school's.</summary>
    List<int> Container(ItemType type) => Work is null ? Backpack
        : IsTraveling ? Items.GetBackpackList(type)
        : Items.GetInventoryList(type);

    /// <summary>Goes over what is worn without making anything.</summary>
    public ref struct Worn(int[] equips)
    {
        int next;

        public ItemData Current { get; private set; } = null!;

        public readonly Worn GetEnumerator() => this;

        public bool MoveNext()
        {
            while (next < equips.Length)
                if (Items.GetItemDataByID(equips[next++]) is { } item)
                {
                    Current = item;
                    return true;
                }
            return false;
        }
    }
}
