namespace Songfeng.Game.Characters;

/// <summary>Who gains by what lies ready to be worn.</summary>
public static class Outfitting
{
    public static EquipmentPosition? PlaceOf(ItemData item) => Character.PositionOf(item.Info!);

    /// <summary>The key of why this isn't for him; null if he can put it on.</summary>
    public static string? WhyNotWear(Character person, ItemData item) => !item.Info!.GenderFlag.Matches(person.Gender) ? "Wear.WrongGender"
        : item.GetFinalProperty(ItemProperty.Durability) == 0 ? "Wear.Broken"
        : null;

    /// <summary>What he fights with it by, if it is a weapon.</summary>
    public static MartialSkillData? FindSkill(Character person, ItemData item) =>
        PlaceOf(item) == EquipmentPosition.Weapon ? person.GetMartialSkillByType(ArtOf(item.Info!), getDefault: true) : null;

    /// <summary>How far he has come with such a weapon, if it is one. Whoever has just taken up a finer skill has no worse hand for it.</summary>
    static int? JudgeHand(Character person, ItemData item) =>
        PlaceOf(item) == EquipmentPosition.Weapon ? person.GetBasicMartialSkillByType(ArtOf(item.Info!))?.Lvl ?? 0 : null;

    public static MartialSkillType ArtOf(ItemInfo weapon) => Skills.GetTypeByWeaponType(weapon.GetProperty(ItemProperty.EquipType));

    /// <summary>For each place what he gains most by.</summary>
    public static IEnumerable<ItemData> FindBest(Character person, IEnumerable<ItemData> things, Fitting fitting) =>
        things.Where(item => IsForHim(person, item, fitting)).GroupBy(PlaceOf).Select(place => place.MaxBy(fitting.GetGain)!);

    /// <summary>What he has put on of these. With the first one on, the next may bring him less than what he has.</summary>
    public static List<ItemData> Dress(Character person, IEnumerable<ItemData> things)
    {
        var worn = new List<ItemData>();
        foreach (var item in things.ToArray())
            if (worn.Count == 0 || IsForHim(person, item, new(person, [item])))
            {
                person.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
                worn.Add(item);
            }
        return worn;
    }

    /// <summary>Which weapon his art wants, and who sells it; null if he has one, or one lies ready, or what is better than bare hands.</summary>
    public static string? TellMissingWeapon(Character person)
    {
        if (person.GetWeapon() is not null || person.GetArmedArt() is not { } art)
            return null;
        var ready = Items.GetThings(inBackpack: !person.IsInSchool, ItemType.Equipment)
            .Where(static item => PlaceOf(item) == EquipmentPosition.Weapon).ToList();
        if (ready.Exists(item => IsMeant(item.Info!)) || FindBest(person, ready, new(person, ready)).Any())
            return null;
        var sold = Shops.FindSellers(IsMeant, now: true).GroupBy(static seller => seller.Thing, static seller => seller.Place)
            .MinBy(static ware => GetValue(ware.Key));
        var weapon = sold?.Key ?? Items.ItemInfoMap.Values.Where(IsMeant).MinBy(GetValue)!;
        return Texts.FormatTextID("Wear.NoWeapon", Skills.GetSkillTypeInfo(art).GetName(), weapon.GetName(),
            sold is null ? ItemDetail.Sources(weapon) : Texts.FormatTextID("Wear.Sold", string.Join('、', sold.Distinct())));

        bool IsMeant(ItemInfo thing) => ArtOf(thing) == art;
        static int GetValue(ItemInfo thing) => thing.GetProperty(ItemProperty.Value);
    }

    public static bool IsForHim(Character person, ItemData item, Fitting fitting) =>
        WhyNotWear(person, item) is null && (PlaceOf(item) == EquipmentPosition.Tool ? IsToolForHim(person, item, fitting) : fitting.IsBetter(item));

    /// <summary>What he works with stays in his hand. A tool lends him nothing, but without it he works with bare hands.</summary>
    static bool IsToolForHim(Character person, ItemData tool, Fitting fitting)
    {
        var held = person.GetEquipItem(EquipmentPosition.Tool);
        return TipsModel.FindMissingTools(person.ID).ToList() is { Count: > 0 } missing
            ? missing.Contains(tool.Info!) && (held is null || person.CarriesForNothing(held.InfoID))
            : held is null && fitting.IsBetter(tool);
    }

    /// <summary>
    /// All that lies in the storehouse is dealt out: a weapon to the best hand, of other things the higher rank chooses first, for he stands at
    /// the gate. Those who sleep get what is left.
    /// </summary>
    public static Dictionary<Character, List<ItemData>> Deal(IEnumerable<Character> people)
    {
        var things = new List<List<ItemData>>();
        ItemModel.GroupAlike(Items.GetThings(inBackpack: false, ItemType.Equipment).Where(static item => PlaceOf(item) is not null), things);
        var wishes = new List<(Character Person, List<ItemData> Alike, EquipmentPosition? Place, float Gain)>();
        foreach (var person in people)
        {
            var fitting = new Fitting(person, things.Select(static alike => alike[0]));
            foreach (var alike in things)
                if (IsForHim(person, alike[0], fitting))
                    wishes.Add((person, alike, PlaceOf(alike[0]), fitting.GetGain(alike[0])));
        }
        var dealt = new Dictionary<Character, List<ItemData>>();
        foreach (var (person, alike, place, _) in wishes.OrderBy(static wish => wish.Person.IsSleeping)
            .ThenByDescending(static wish => JudgeHand(wish.Person, wish.Alike[0])).ThenByDescending(static wish => wish.Person.Rank)
            .ThenByDescending(static wish => wish.Gain))
        {
            var his = dealt.GetValueOrDefault(person) ?? [];
            if (alike.Count == 0 || his.Exists(item => PlaceOf(item) == place))
                continue;
            his.Add(alike[^1]);
            alike.RemoveAt(alike.Count - 1);
            dealt[person] = his;
        }
        return dealt;
    }
}
