using Songfeng.Game.Characters;
using Songfeng.Game.World;

namespace Songfeng.Game.Item;

/// <summary>What smiths do for money: weapons and armour are as good as new.</summary>
public static class Mending
{
    const int Armour = 39;

    /// <summary>What has suffered of all that the party carries, and of what it wears.</summary>
    public static List<ItemData> FindInParty()
    {
        var carried = ItemModel.Instance.GetBackpackList(ItemType.Equipment).Select(ItemModel.Instance.GetItemDataByID)
            .Where(static item => item?.Info is { } kind && (kind.SubType == Armour || kind.CheckAttributes(ItemInfoAttributes.IsWeapon)));
        var worn = from id in MapModel.Instance.DispatchedChrIDList
            let member = CharacterModel.Instance.GetChrByID(id)
            where member is not null
            from position in (EquipmentPosition[])[EquipmentPosition.Weapon, EquipmentPosition.Armor]
            select member.GetEquipItem(position);
        return [.. carried.Concat(worn).OfType<ItemData>().Where(static item => item.CheckDamaged())];
    }

    public static int GetPrice(IEnumerable<ItemData> gear) => gear.Sum(static item => item.CalcRepairCost());

    /// <summary>All of it or, if the purse doesn't hold the price, nothing.</summary>
    public static bool Mend(IReadOnlyCollection<ItemData> gear)
    {
        int price = GetPrice(gear);
        if (ItemModel.Instance.Money < price)
            return false;
        ItemModel.Instance.AddMoney(-price, true);
        foreach (var item in gear)
            item.SetProperty(ItemProperty.Durability, item.GetBaseProperty(ItemProperty.MaxDurability));
        return true;
    }
}
