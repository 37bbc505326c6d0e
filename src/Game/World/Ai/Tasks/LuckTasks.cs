/*
 * Gives a mind a random stroke of good or bad luck whenever its waiting time has run out.
 * Encounter checks and renews the NextEncounter time, then runs one entry of turns. A turn changes
 * the character, purse or bag directly and leaves a memory, or returns with nothing done when it
 * doesn't fit him; no other turn is drawn in its place.
 */
namespace Songfeng.Game.World;

/// <summary>What simply happens to people: something lies by the road, a purse has a hole, a stone is slippery.</summary>
static class LuckTasks
{
    static readonly Action<Mind>[] turns = [Find, Lose, WearOut, GetHurt, FallIll, DoGood, LetGo];

    static readonly EquipmentPosition[] exposed = [EquipmentPosition.Weapon, EquipmentPosition.Body, EquipmentPosition.Armor, EquipmentPosition.Tool];

    static HabitGameData Numbers => Habits.GameData;

    public static void Add(BehaviourTasks<Mind> tasks) => tasks.Add("Encounter", Encounter);

    /// <summary>One thing or another, every now and then. Nobody comes into the world with a cold.</summary>
    static bool Encounter(Mind me)
    {
        int now = Time.TotalMinutes, due = me.Social.GetTime(SocialTimeEnum.NextEncounter);
        if (now < due)
            return false;
        // Counted from now, not from due, so missed time isn't made up. A due time of 0 only plans
        // the first encounter and fails.
        me.Social.SetTime(SocialTimeEnum.NextEncounter, now + Numbers.EncounterCDTime.GetValue());
        if (due > 0)
            turns.GetRandomValue()!(me);
        return due > 0;
    }

    static void Find(Mind me)
    {
        // Make comes last, so nothing is created for a full bag or an empty draw.
        if (me.HasFullBag
            || Chance.GetRandomByWeight(Numbers.EncounterGetItemMap, static thing => thing.Value.Weight) is not { Key: { } kind, Value: var much }
            || Items.Make(kind, 0) is not { } found)
            return;
        found.Amount = GameRandom.Range(much.MinAmount, much.MaxAmount + 1);
        string name = found.GetFullName();
        // In the bag it may join others of its kind.
        Items.MoveItem(found, found.Amount, null, me.AIChr.Backpack);
        me.Remember(Memories.FoundByRoad, name);
    }

    /// <summary>The rich lose money, who carries much some of it.</summary>
    static void Lose(Mind me)
    {
        const int rich = 1000;
        const float least = .2f, most = .5f;
        int purse = me.AIEntity.GetMoney();
        // With Gen 2 the limit is 3000: a purse of 4000 loses between 800 and 2000, one of 3000
        // falls through to the bag.
        if (purse > (me.AIChr.Gen + 1) * rich)
        {
            int loss = (int)(GameRandom.Range(least, most) * purse);
            me.AIEntity.CostMoney(loss);
            me.Remember(Memories.LostByRoad, Items.GetMoneyText(loss));
        }
        else if (me.HasFullBag && Items.GetItemDataByID(me.AIChr.Backpack.GetRandomValue()) is { } item)
        {
            // Three to ten tenths of the stack, rounded down but at least one piece: 3 * 7 / 10
            // gives 2 of 7, and a single piece is lost whole. Clamp throws if Amount is below 1.
            int loss = Math.Clamp(GameRandom.Range(3, 11) * item.Amount / 10, 1, item.Amount);
            me.Remember(Memories.LostByRoad, Items.GetItemNameWithUnitByData(item, loss));
            if (loss < item.Amount)
                item.Amount -= loss;
            else
                me.AIChr.RemoveBackpackItem(item.ID);
        }
    }

    static void WearOut(Mind me)
    {
        const float least = .1f, most = .3f;
        // OfType drops the empty slots; with nothing worn the draw gives null and the turn passes.
        if (exposed.Select(me.AIChr.GetEquipItem).OfType<ItemData>().ToList().GetRandomValue() is not { } worn)
            return;
        me.Remember(Memories.SpoiltByRoad, worn.GetName());
        me.AIChr.WearOut(worn, (int)(GameRandom.Range(least, most) * worn.GetFinalProperty(ItemProperty.MaxDurability)));
    }

    static void GetHurt(Mind me)
    {
        me.AIChr.AddInjury(Numbers.EncounterHurtInjuryList.GetRandomValue()!, Numbers.EncounterHurtInjuryProgress.GetValue());
        me.Remember(Memories.HadAccident);
    }

    /// <summary>
    /// Illness shares AddInjury and EncounterHurtInjuryProgress with GetHurt, so a change to that
    /// number affects both.
    /// </summary>
    static void FallIll(Mind me)
    {
        string illness = Numbers.EncounterIllList.GetRandomValue()!;
        me.AIChr.AddInjury(illness, Numbers.EncounterHurtInjuryProgress.GetValue());
        me.Remember(Memories.FellIll, Injuries.GetInjuryInfoByID(illness)?.GetName() ?? "");
    }

    /// <summary>Whoever has something to make up for, and feels it.</summary>
    static void DoGood(Mind me)
    {
        if (!me.HasBadConscience)
            return;
        me.AIChr.ChangeStatRawValue(CharacterPropertyType.Moral, Numbers.EncounterIncreaseMoral.GetValue());
        me.Remember(Memories.DidGood);
    }

    /// <summary>An old grudge weighs less, a deadly one half.</summary>
    static void LetGo(Mind me)
    {
        const int deadly = 60;
        var hated = me.Social.RelationMap.Where(static known => known.Value.Hatred > 0).ToList();
        if (hated.Count == 0 || me.AIChr.ContainCharacteristicFlag(CharacteristicFlags.Unforgiving))
            return;
        var (enemy, grudge) = hated.GetRandomValue();
        // A grudge of 60 becomes 30. Below that the number is added, so only a negative
        // EncounterReduceHatred makes it smaller.
        grudge.Hatred = grudge.Hatred >= deadly ? grudge.Hatred / 2 : grudge.Hatred + Numbers.EncounterReduceHatred.GetValue();
        me.Remember(Memories.LetGo, People.GetChrByID(enemy)?.Name ?? "");
    }
}
