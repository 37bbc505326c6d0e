/*
 * Looks for martial skills that one person doesn't know yet but could learn. Tell gives at most
 * one hint for each source, bottlenecks and schools' gifts included, while Find lists skill by
 * skill what shelf, store and affordable shops hold. Both lean on IsNew, directly or through
 * Teaches, and both are iterators, so they read the game's state only while they are enumerated.
 */
namespace Songfeng.Game.Martial;

/// <summary>Where somebody finds something new who can't get any better at what he knows.</summary>
public sealed class NextSkill(Character who)
{
    public static bool IsWantedBy(Character who) => who.Work is not null && who.GetNextTrainMartialID() is null;

    /// <summary>What there is at the moment, the nearest first.</summary>
    public IEnumerable<string> Tell()
    {
        if (who.FindStuckSkill() is { } stuck)
            yield return Texts.FormatTextID("Next.Bottleneck", stuck.Info!.GetName(), who.TellLacking(stuck));
        if (FindOnShelf().FirstOrDefault() is { } shelved)
            yield return Texts.FormatTextID("Next.Shelf", Skills.GetSkillInfoByID(shelved)!.GetName());
        if (Items.GetBooksToShelve().Find(book => IsNew(ContentOf(book))) is { } stored)
            yield return Texts.FormatTextID("Next.Store", stored.GetName());
        // The pattern fails on null, so no gift means no line. A negative RelationValue is shown
        // as 0.
        if (FindGift() is var (school, goods))
            yield return Texts.FormatTextID(Lacking(school, goods) > 0 ? "Next.SchoolLater" : "Next.School", school.GetName(),
                Items.ItemInfoMap[goods.ItemInfoID].GetName(), Math.Max(0, goods.RelationValue), goods.Price);
        // With nothing for sale FirstOrDefault gives an empty tuple, not null, so it is Thing that
        // must be tested.
        if (FindForSale().FirstOrDefault() is { Thing: { } book, Place: var place })
            yield return Texts.FormatTextID("Next.Shop", place, book.GetName());
    }

    /// <summary>All that he could learn within a day or two without going hungry for it, and in a word where it is.</summary>
    public IEnumerable<(string Skill, string Where)> Find()
    {
        foreach (string shelved in FindOnShelf())
            yield return (shelved, Texts.GetText("Next.OnShelf"));
        // IsNew turns down null, so books without a skill drop out here; two books of one skill
        // give it twice.
        foreach (string? stored in Items.GetBooksToShelve().Select(ContentOf).Where(IsNew))
            yield return (stored!, Texts.GetText("Next.InStore"));
        foreach (var (_, place, book) in FindForSale().Where(static offer => offer.Thing.GetProperty(ItemProperty.Value) <= AimModel.Purse))
            yield return (book.ContainMartial!, Texts.FormatTextID("Next.InShop", place));
    }

    public IEnumerable<string> FindOnShelf() => Skills.CollectedSkills.Where(IsNew);

    /// <summary>Near home, on a good day.</summary>
    public IEnumerable<(MapEntityData Keeper, string Place, ItemInfo Thing)> FindForSale() =>
        Shops.FindSellers(Teaches).Select(static seller => (seller.Keeper, seller.Place, seller.Thing));

    /// <summary>
    /// A self-made book's own skill goes before that of its item kind.
    /// </summary>
    static string? ContentOf(ItemData book) => book.SelfMadeData?.RelateMartialID ?? book.Info!.ContainMartial;

    /// <summary>Of what the great schools give for favours, whatever is nearest.</summary>
    (AllianceInfo School, AllianceGoodsInfo Goods)? FindGift() => Alliances.GetSchools()
        .SelectMany(static school => school.GoodsInfoList, static (school, goods) => (School: school, Goods: goods))
        .Where(offer => Teaches(Items.ItemInfoMap[offer.Goods.ItemInfoID]))
        .OrderBy(static offer => Lacking(offer.School, offer.Goods))
        .Select(static offer => ((AllianceInfo, AllianceGoodsInfo)?)offer).FirstOrDefault();

    /// <summary>
    /// Each shortfall stops at 0, so plenty of one can't make up for the other: relation 300 of 500
    /// and favour 90 of 80 give 200 + 0 = 200.
    /// </summary>
    static int Lacking(AllianceInfo school, AllianceGoodsInfo goods) =>
        Math.Max(0, goods.RelationValue - OwnSchool.GetAllianceRelation(school.ID)) + Math.Max(0, goods.Price - Alliances.GetOwnFavor(school.ID));

    public bool Teaches(ItemInfo book) => !Skills.HasCollectMartial(book.ContainMartial) && IsNew(book.ContainMartial);

    /// <summary>
    /// A ConversionFactor of 0 rules a skill out, since practice would never better it.
    /// </summary>
    bool IsNew(string? skill) =>
        Skills.GetSkillInfoByID(skill) is { ConversionFactor: > 0 } && !who.MartialSkills.ContainsKey(skill!) && who.CanLearnMartial(skill!);
}
