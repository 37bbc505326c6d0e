namespace Songfeng.Game.World;

/// <summary>Something that somebody of the party wants to take from somebody who doesn't offer it.</summary>
/// <param name="Chance">That nobody notices, from 0 to 1.</param>
/// <param name="IsWorn">He doesn't carry it, but has it on.</param>
public readonly record struct Theft(Character Thief, string VictimID, ItemData Item, float Chance, bool IsWorn);

/// <summary>Stealing weighs on everybody's conscience, and the third time nobody only warns.</summary>
partial class MapInteractionModel
{
    /// <summary>What a theft costs the thief in morals, whether anybody notices or not.</summary>
    public const int Guilt = 5;

    const int Warnings = 3, LieQuarters = 48, MostWitnesses = 10, MasterRank = 10;
    const float LeastChance = .01f, MostChance = .9f, LightestThing = .2f, LearntWhenCaught = .025f, LearntWhenDone = .125f;

    /// <summary>Who is nimble and takes what is small and cheap where nobody looks is seldom caught. Nobody is sure, but before a sleeper.</summary>
    public static float GetStealingChance(Character thief, CharacterEntity victim, ItemData item)
    {
        if (victim.State == EntityState.Comatose)
            return 1;
        int rank = RankOf(thief);
        int witnesses = rank >= MasterRank
            ? 0
            : victim.AllHere.Count(one => one != victim && !Entities.IsFollower(one.ID)
                && one is CharacterEntity { State: EntityState.Normal, Character.IsJoinedSchool: false });
        float skill = 1 + .1f * (rank - RankOf(victim.Character)) - .1f * Math.Min(witnesses, MostWitnesses);
        return Math.Clamp(skill * (.4f + GetEase(thief, item, item.Amount, item.Amount)), LeastChance, MostChance);
    }

    /// <summary>Strangers among themselves look away, and the thief has done it before: only a victim who knows the trade notices more.</summary>
    public static float GetThiefsChance(Character thief, CharacterEntity victim, ItemData item, int amount) => victim.State == EntityState.Comatose
        ? 1
        : Math.Clamp((1 - .1f * RankOf(victim.Character)) * (.5f + GetEase(thief, item, amount, 1)), LeastChance, MostChance);

    static int RankOf(Character? who) => who?.GetKnowledgeData(IDs.Stealing)?.Rank ?? 0;

    /// <summary>What nimble fingers make easier, and what is dear or heavy harder.</summary>
    static float GetEase(Character thief, ItemData item, int valued, int carried)
    {
        float weight = item.GetFinalProperty(ItemProperty.Weight) is >= 1 and var heavy ? heavy : LightestThing;
        return .002f * thief.GetCurrentValue(CharacterPropertyType.Agility)
            - .05f * MathF.Log10(Math.Max(1, item.GetFinalProperty(ItemProperty.Value)) * valued) - .025f * MathF.Log10(weight * carried);
    }

    /// <summary>What can be reached of somebody's things, the newest first: what he carries, and from sleepers or by masters also what he wears.</summary>
    public static IEnumerable<ItemData> GetStealable(Character thief, CharacterEntity victim)
    {
        var items = victim.GetBackpackList()!.AsEnumerable().Reverse();
        if (victim.State == EntityState.Comatose || thief.GetKnowledgeLevel(IDs.Stealing) == KnowledgeSkillData.MaxLevel)
            items = items.Concat(victim.Character!.EquipMap.ToArray());
        return items.Select(Items.GetItemDataByID).OfType<ItemData>().Where(static item => item.Info is not null);
    }

    /// <summary>What comes of it if he notices this time; "" if he only warns, lies there, or leaves it to others.</summary>
    public static string ForetellAnger(CharacterEntity victim) =>
        victim.State == EntityState.Comatose
        || victim.TempValues.GetValueOrDefault(EntityTempValue.StolenTimes) + 1 < Warnings
        || Crimes.FindWitness(victim) is not null
        || Challenges.IsChallenger(victim.ID)
            ? ""
            : victim.ForetellAnger("Deed.Noticed");

    static void Steal(CharacterEntity who, Character leader) => GlobalManager.Panels.Open(Panel.SelectStolenItem, new(who, Reach));

    /// <summary>His hand is on its way; it takes a moment.</summary>
    static void Reach(Theft theft)
    {
        var thief = theft.Thief;
        var victim = Entities.GetEntityData(theft.VictimID) as CharacterEntity;
        string beginning = victim?.State == EntityState.Comatose ? Of(thief, "Steal.BeginLying", "Steal.BeginLyingOther")
            : Of(thief, "Steal.Begin", "Steal.BeginOther");
        GlobalManager.Panels.Open(Panel.InteractionProgress, new()
        {
            Texts = [ScriptTexts.Fill(beginning, victim?.Character, thief, thief.ID)],
            FinishCallback = () => Take(theft),
        });
        Regret(thief, Guilt, "Steal.Remorse", IDs.StealSad);
    }

    /// <summary>A bad deed costs morals, and good people have it on their mind.</summary>
    static void Regret(Character who, int guilt, string remorse, string state)
    {
        who.ChangeStatRawValue(CharacterPropertyType.Moral, -guilt);
        RecordModel.Announce("Moral.OneFalls", who.Name, guilt);
        if (who.Nature is not (ChrNature.Frank or ChrNature.Honest))
            return;
        RecordModel.Say(RecordType.System, remorse, who.Name);
        who.AddStaticModifier(state, TimeModel.MinutesPerDay);
    }

    static void Take(Theft theft)
    {
        if (Entities.GetEntityData(theft.VictimID) is not CharacterEntity { Character: { } owner } victim
            || !victim.IsBesideParty
            || victim.FireEvent(EntityEvent.Steal, theft.Thief.ID, (ContextArgType.ManipulatedItem, theft.Item.ID)))
            RecordModel.Announce("Steal.Gone");
        else if (!GetStealable(theft.Thief, victim).Contains(theft.Item))
            RecordModel.Announce("Steal.Missing");
        else if (GetLuck(theft.Thief) < theft.Chance)
            GetAwayWith(theft, victim, owner);
        else
            BeCaught(theft, victim, owner);
    }

    /// <summary>
    /// His luck turns with each theft, for it teaches him something and weighs on him, and with the day; not with whom he tries it on after
    /// the game was loaded.
    /// </summary>
    static float GetLuck(Character thief) =>
        Chance.GetLuckOfToday($"{thief.ID} {thief.GetKnowledgeData(IDs.Stealing)?.Exp} {thief.GetCurrentValue(CharacterPropertyType.Moral)}");

    static void GetAwayWith(Theft theft, CharacterEntity victim, Character owner)
    {
        var thief = theft.Thief;
        var item = theft.Item;
        if (theft.IsWorn)
            owner.UnEquipItem(item);
        else
            victim.GetBackpackList()!.Remove(item.ID);
        RecordModel.Announce("Steal.Done", Items.GetItemNameWithUnitByData(item, item.Amount));
        if (victim.State == EntityState.Comatose && Talks.HasLost(owner.ID))
            BeMissed(theft, victim, owner);
        Learn(thief, LearntWhenDone,
            (int)(5000 * MathF.Log10(Math.Max(1, item.GetFinalProperty(ItemProperty.Value)))) + 1000 * item.Info!.Grade * item.Info.Grade);
        if (!Items.TryAddBackpackItem(item, item.Amount, showMsg: false)
            && Entities.CreateEntityDataWithTargetID(item.InfoID, item.ID, item.Amount) is { } dropped)
        {
            dropped.SetTemporaryValue(EntityTempValue.DropFromCharacter, 1);
            dropped.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + LieQuarters);
            Map.MoveEntity(victim.LocationID, victim.RegionID, dropped);
            Records.AddRecord(CustomColor.Normal, ScriptTexts.Fill(Of(thief, "Steal.PackFull", "Steal.PackFullOfOther"), owner, thief, thief.ID));
        }
        EventDispatcher.Broadcast(Events.SelectStolenItem.RefreshItemList);
    }

    /// <summary>Whoever was beaten before he was robbed knows who did it, and constables want their things back.</summary>
    static void BeMissed(Theft theft, CharacterEntity victim, Character owner)
    {
        if (CrimeModel.IsPolice(victim))
            Crimes.LookFor(theft.Item);
        if (victim.TempValues.ContainsKey(EntityTempValue.StolenTimes))
            return;
        victim.SetTemporaryValue(EntityTempValue.StolenTimes, 1);
        victim.IncreaseHatredOfLeader(Entities.GameData.HatredForStealing, Memories.WasRobbed, theft.Thief.Name, theft.Item.GetName());
        if (Alliances.GetAllianceInfo(owner.Alliance) is { } side)
            Crimes.AddCriminalValue(side.GainCriminalValue, theft.Thief.ID);
    }

    static void BeCaught(Theft theft, CharacterEntity victim, Character owner)
    {
        var thief = theft.Thief;
        GlobalManager.Panels.Close(Panel.SelectStolenItem);
        Learn(thief, LearntWhenCaught, 0);
        Records.AddRecord(CustomColor.Yellow,
            ScriptTexts.Fill(Texts.ReplaceParam(Of(thief, "Steal.Caught", "Steal.CaughtOther"), "ITEM", theft.Item.GetName()), owner, thief, thief.ID));
        if (Alliances.GetAllianceInfo(owner.Alliance) is { } side)
            Crimes.AddCriminalValue(side.GainCriminalValue, thief.ID);
        if (Crimes.CrimeInFrontOfPolice(victim, thief.ID) || Challenges.Shame(victim, thief, "Challenge.Robbed"))
            return;
        victim.IncreaseHatredOfLeader(Entities.GameData.HatredForStealing, Memories.CaughtThief, thief.Name, theft.Item.GetName());
        int times = victim.TempValues.GetValueOrDefault(EntityTempValue.StolenTimes) + 1;
        victim.SetTemporaryValue(EntityTempValue.StolenTimes, times);
        if (times < Warnings)
        {
            RecordModel.Say("Steal.Warned", thief.ID == People.LeaderChrID ? Texts.GetText("Word.You") : thief.Name, owner.Name);
            return;
        }
        RecordModel.Say("Steal.Attacked", owner.Name);
        victim.FightPlayer();
    }

    static void Learn(Character thief, float part, int more)
    {
        if (thief.GetKnowledgeData(IDs.Stealing) is not { } skill || skill.Lvl >= KnowledgeSkillData.MaxLevel)
            return;
        int level = skill.Lvl;
        skill.GainExp(thief, (int)MathF.Ceiling(part * skill.GetRequireExp()) + more);
        if (skill.Lvl > level)
            RecordModel.Announce("Steal.Learned", thief.Name, Knowledge.GetKnowledgeInfoByID(IDs.Stealing)!.GetName(), skill.Lvl);
    }

    /// <summary>The first text is about the leader, the second about anybody else.</summary>
    static string Of(Character who, string leader, string other)
    {
        string key = who.ID == People.LeaderChrID ? leader : other;
        return Texts.GetNext(key, Texts.GetLines(key));
    }
}

/// <summary>From whom, and who hears what the player reaches for.</summary>
public sealed record SelectStolenItemArgs(CharacterEntity Victim, Action<Theft> Reach);
