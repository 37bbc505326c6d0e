namespace Songfeng.Game.School;

/// <summary>
/// What passes between a person and the school. Its members share all there is: whoever joins brings what he carries, whoever is given
/// something puts back what he has no use for, and whoever leaves or dies leaves behind what he wears, carries and was at work on. One line
/// in the log tells each.
/// </summary>
public static class Belongings
{
    /// <summary>
    /// All that he has is the school's from now on: he goes on wearing his sword, his bag goes into the storehouse, his coins into the purse.
    /// </summary>
    public static void Bring(Character newcomer)
    {
        var brought = Find(newcomer);
        Unpack(newcomer);
        if (!brought.IsEmpty)
            RecordModel.Say(RecordType.School, "Join.Brings", newcomer.Name, brought);
    }

    /// <summary>Sweets, wine and presents are for whoever gets them. All else is the school's, whoever has it in his hands.</summary>
    public static bool IsTreat(ItemInfo? gift) => gift is { Type: ItemType.CookedFood } or { SubType: ItemKind.Souvenir };

    /// <summary>He has use for it now: it is better than what he wears, or heals him.</summary>
    public static bool HasUseFor(Character member, ItemData? gift) => gift?.Info is { } kind && kind.Type switch
    {
        ItemType.Equipment => Character.PositionOf(kind) is { } place
            && (member.GetEquipItem(place) is null ? !gift.IsBroken : new Fitting(member, [gift]).IsBetter(gift)),
        ItemType.Medicine => kind.SubType is ItemKind.HealMedicine or ItemKind.Antidote or ItemKind.Tonic && member.WhyNotUse(kind) is null,
        _ => false,
    };

    /// <summary>Whoever is dismissed or walks out leaves all but his coat behind.</summary>
    public static void Leave(Character member)
    {
        string things = Foretell(member);
        TakeBack(member, keepsCoat: true);
        if (things.Length > 0)
            RecordModel.Gain("Leave.Things", things);
    }

    /// <summary>What would stay here and what would go if he were dismissed now.</summary>
    public static string Foretell(Character member)
    {
        var left = Find(member, keepsCoat: true);
        return string.Join('，', ((string[])[
            left.IsEmpty ? "" : Texts.FormatTextID("Leave.Stays", left),
            member.GetCloth() is { } coat ? Texts.FormatTextID("Leave.Goes", coat.GetFullName()) : "",
        ]).Where(static part => part.Length > 0));
    }

    /// <summary>The dead leave everything. Those at home put it away, those who were on their way with him divide it among them.</summary>
    public static void Bequeath(Character dead)
    {
        string told = dead.IsTraveling ? "Death.ThingsOnTheWay" : "Death.Things";
        if (TakeBack(dead) is { IsEmpty: false } left)
            RecordModel.Say(RecordType.School, told, dead.Name, left);
    }

    /// <summary>All of it goes to where the others find it: into the storehouse, or the bags of the party that he was with.</summary>
    public static Goods TakeBack(Character member, bool keepsCoat = false)
    {
        var found = Find(member, keepsCoat);
        Stables.Forget(member.ID);
        Forests.Forget(member.ID);
        Agencies.Forget(member);
        Produce.Forget(member.ID);
        foreach (var thing in Worn(member, keepsCoat))
        {
            member.UnEquipItem(thing);
            member.PutAway(thing);
        }
        Unpack(member);
        return found;
    }

    /// <summary>
    /// Of those who fall together one weapon breaks, the plainest. Nobody buys it or mends it: it lies in the hall, if there is room, else in
    /// the storehouse.
    /// </summary>
    public static void KeepBroken(IEnumerable<Character> fallen)
    {
        if (fallen.Select(static who => (Who: who, Weapon: who.GetWeapon())).Where(static each => each.Weapon is not null)
            .OrderBy(static each => each.Weapon!.GetPracticalValue()).FirstOrDefault() is not { Weapon: { } weapon, Who: var hero })
            return;
        string name = weapon.GetName();
        Records.AddRecordAfterwards(RecordType.School, Texts.FormatNextLine("Death.Breaks", weapon.GetFullName(), hero.Name));
        hero.UnEquipItem(weapon);
        Items.RemoveItem(weapon.ID);
        var broken = Items.Make(IDs.BrokenWeapon, 0)!;
        broken.SelfMadeData = new()
        {
            CustomName = Texts.FormatTextID("Death.Broken", hero.Name, name), CustomDesc = Texts.FormatNextLine("Death.BrokenDesc", hero.Name),
        };
        Items.AddInventoryItem(broken, 1);
        if (Buildings.GetFinished(BuildingType.MainHall) is [var hall, ..] && Buildings.CanTake(hall, broken.Info!))
            Buildings.AddDecorationItem(hall.ID, broken.ID);
    }

    /// <summary>What he has with him, at home or on his way, and the material of what he has begun.</summary>
    static Goods Find(Character person, bool keepsCoat = false)
    {
        var found = new Goods();
        AddAll(Worn(person, keepsCoat));
        AddAll(Carried(person));
        foreach (var (material, amount) in Produce.GetPieces(person.ID).SelectMany(static piece => piece.Materials))
            found.Add(material, amount);
        if (Forests.GetWorkData(person.ID) is { } woods)
        {
            foreach (var (thing, amount) in woods.Backpack)
                found.Add(thing, amount);
            AddAll(Get(woods.FoodList));
        }
        if (Stables.GetWorkData(person.ID) is { } trip)
        {
            AddAll(Get(trip.FoodList.Concat(trip.Backpack)));
            found.AddMoney(trip.Wallet);
        }
        return found;

        void AddAll(IEnumerable<ItemData> things)
        {
            foreach (var thing in things)
                found.Add(thing, thing.Amount);
        }
    }

    static List<ItemData> Worn(Character person, bool keepsCoat)
    {
        var worn = new List<ItemData>();
        foreach (var thing in person.WornItems)
            if (!keepsCoat || thing != person.GetCloth())
                worn.Add(thing);
        return worn;
    }

    static IEnumerable<ItemData> Carried(Character person) => Get(person.Backpack);

    static IEnumerable<ItemData> Get(IEnumerable<int> ids) => ids.Select(Items.GetItemDataByID).OfType<ItemData>();

    static void Unpack(Character member)
    {
        foreach (var thing in Carried(member).ToList())
            if (member.IsTraveling)
                Items.AddBackpackItem(thing, thing.Amount, showMsg: false);
            else
                Items.AddInventoryItem(thing, thing.Amount);
        member.Backpack.Clear();
    }
}
