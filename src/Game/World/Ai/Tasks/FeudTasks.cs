namespace Songfeng.Game.World;

/// <summary>What people do to each other out of greed, anger or a sense of justice. Fights among them are settled at once.</summary>
static class FeudTasks
{
    const int Guilt = 5, Anger = 5;

    static MapEntityGameData Grudges => Entities.GameData;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("Hatred", PickQuarrel);
        tasks.Add("FaceEnemy", FaceEnemy);
        tasks.Add("Punish", Punish);
        tasks.Add("Stole", Steal);
        tasks.Add("Rob", Rob);
        tasks.Add("Revenge", TakeRevenge);
        tasks.Add("RevengePlayer", SeekParty);
    }

    /// <summary>Both remember it, whatever else they make of it.</summary>
    public static void Quarrel(Mind me, Mind other)
    {
        me.Tell("Lives.Quarrel", me.AIChr.Name, other.AIChr.Name);
        me.TellOn("Lives.QuarrelOn", me.AIChr.Name, other.AIChr.Name);
        me.TellOn("Lives.QuarrelEnds", me.AIChr.Name);
        me.RememberHere(Memories.Quarrelled, other.AIChr.Name);
        other.RememberHere(Memories.Quarrelled, me.AIChr.Name);
    }

    /// <summary>The good and the wicked get on each other's nerves twice as easily.</summary>
    static bool PickQuarrel(Mind me)
    {
        const float usual = .05f;
        if (CompanyTasks.FindAnybody(me,
            static (me, other) => GameRandom.Value < ((long)MoralOf(me) * MoralOf(other) < 0 ? 2 * usual : usual)) is not { } other)
            return false;
        me.RestFromOthers();
        FallOut(me, other);
        return true;
    }

    /// <summary>
    /// With whom he no longer talks, he has words when they meet, unless he is afraid of him; and each time it gets worse, until it is
    /// past words.
    /// </summary>
    static bool FaceEnemy(Mind me)
    {
        if (CompanyTasks.FindWorstEnemy(me, static (me, other) =>
            other.AIType != EntityAIType.Disciple
            && me.Social.GetHatred(other.AIChr.ID) is var hatred && hatred >= CompanyTasks.Hated && hatred < Grudges.RevengeHatred) is not { } enemy
            || !Beats(me, enemy))
            return false;
        me.RestFromOthers();
        FallOut(me, enemy);
        return true;
    }

    static void FallOut(Mind me, Mind other)
    {
        Quarrel(me, other);
        Resent(me, other, Anger);
        Resent(other, me, Anger);
    }

    /// <summary>Somebody wicked whom he neither likes nor is bound to. Trying is good for the conscience, too.</summary>
    static bool Punish(Mind me)
    {
        const int liked = 30_000, leastPause = TimeModel.MinutesPerDay / 2, mostPause = TimeModel.MinutesPerDay;
        int now = Time.TotalMinutes;
        if (!me.HasConscience
            || now < me.Social.GetTime(SocialTimeEnum.NextPunish)
            || CompanyTasks.FindAnybody(me, static (me, other) => other.AIType != EntityAIType.Disciple
                && MoralOf(other) < AllianceModel.Wicked
                && me.Social.GetRelation(other.AIChr.ID) is null or { RelationList: null or [] }
                && me.Social.GetImpression(other.AIChr.ID) <= liked, Intent.Harm) is not { } villain)
            return false;
        me.RestFromOthers();
        villain.Restart();
        me.Social.SetTime(SocialTimeEnum.NextPunish, now + GameRandom.Range(leastPause, mostPause));
        int merit = -MoralOf(villain) / 8 + 1;
        string self = me.AIChr.Name, other = villain.AIChr.Name;
        me.Tell("Lives.Punish", self, other);
        bool wins = Beats(me, villain);
        me.AIChr.ChangeStatRawValue(CharacterPropertyType.Moral, wins ? merit : Math.Max(1, merit / 2));
        me.RememberHere(wins ? Memories.Punished : Memories.FailedToPunish, other);
        villain.RememberHere(wins ? Memories.WasPunished : Memories.BeatPunisher, self);
        (wins ? villain : me).AIChr.AddInjury(IDs.InnerHurt, GameRandom.Range(25_000, 40_001));
        if (wins)
        {
            Resent(villain, me, GameRandom.Range(4, 10));
            me.TellOn("Lives.PunishWins", self, other);
            me.TellOn("Lives.PunishWarns", self, other);
        }
        else
        {
            me.TellOn("Lives.PunishLoses", other, self);
            me.TellOn("Lives.PunishMocked", other, self, Texts.GetSelfRudeAppellation(villain.AIChr.Addressed));
        }
        return true;
    }

    /// <summary>From somebody here, or out of the party's bags if one of it is here.</summary>
    static bool Steal(Mind me)
    {
        const int liked = 30_000, poor = 50;
        if (CompanyTasks.FindAnybody(me, intent: Intent.Theft,
            suits: static (me, other) => (me.Social.GetHatred(other.AIChr.ID) > 0 || me.Social.GetImpression(other.AIChr.ID) <= liked)
                && (other.AIType != EntityAIType.Disciple || other.AIChr.IsTraveling)
                && GetThings(other).Count > 0) is not { } victim)
            return false;
        me.RestFromOthers();
        BurdenConscience(me);
        var thing = GetThings(victim).GetRandomValue()!;
        string self = me.AIChr.Name, other = victim.AIChr.Name, name = thing.GetName();
        int amount = thing.InfoID == Items.GameData.MoneyID ? thing.Amount : 1;
        if (GameRandom.Value >= MapInteractionModel.GetThiefsChance(me.AIChr, victim.AIEntity, thing, amount))
        {
            me.RememberHere(Memories.WasCaughtStealing, other, name);
            victim.RememberHere(Memories.CaughtThief, self, name);
            if (victim.AIType == EntityAIType.Disciple)
                RecordModel.Announce("Lives.CatchesThief", other, self);
            else
                me.Tell("Lives.CatchesThief", other, self);
            Resent(victim, me, Grudges.HatredForStealing);
            return true;
        }
        me.RememberHere(Memories.Stole, other, name);
        victim.RememberHere(Memories.WasStolenFrom, self, name);
        if (victim.AIType == EntityAIType.Disciple)
        {
            Items.HandOver(thing, 1, me.AIChr.Backpack);
            string why = me.Social.GetHatred(victim.AIChr.ID) > 0 ? "Theft.Spite" : me.AIEntity.GetMoney() < poor ? "Theft.Need" : "Theft.Habit";
            string told = Texts.FormatTextID("Theft.Party", other, name) + Texts.FormatNextLine(why, self);
            Records.Announce(RecordType.Travel, told);
            return true;
        }
        me.Tell("Lives.Steals", self, other, name);
        Take(me, victim, thing, ofPurse: thing.Amount);
        return true;
    }

    /// <summary>Openly; and whoever has done it, or tried, had better go elsewhere.</summary>
    static bool Rob(Mind me)
    {
        const int liked = 15_000, forgiven = 14;
        if (CompanyTasks.FindAnybody(me, static (me, other) => other.AIType != EntityAIType.Disciple
            && !Entities.IsFollower(other.AIEntity.ID)
            && (me.Social.GetHatred(other.AIChr.ID) > forgiven || me.Social.GetImpression(other.AIChr.ID) <= liked)
            && GetThings(other).Count > 0, Intent.Harm) is not { } victim)
            return false;
        me.RestFromOthers();
        victim.Restart();
        BurdenConscience(me);
        var thing = GetThings(victim).GetRandomValue()!;
        string self = me.AIChr.Name, other = victim.AIChr.Name, name = thing.GetName();
        bool wins = Beats(me, victim);
        me.RememberHere(wins ? Memories.Robbed : Memories.FailedToRob, other, name);
        victim.RememberHere(wins ? Memories.WasRobbed : Memories.BeatRobber, self, name);
        me.Tell(wins ? "Lives.Robs" : "Lives.FailsToRob", self, other, name);
        (wins ? victim : me).AIChr.AddInjury(IDs.Bruises, GameRandom.Range(10_000, 30_001));
        if (wins)
        {
            Take(me, victim, thing, ofPurse: thing.Amount / 2 + 1);
            Resent(victim, me, Grudges.HatredForStealing);
        }
        TravelTasks.Leave(me);
        return true;
    }

    /// <summary>On the one whom he hates most, unless that one keeps a place and could never leave it. Who wins is content, who loses leaves.</summary>
    static bool TakeRevenge(Mind me)
    {
        const int scratches = 20_000, beaten = 60_000;
        if (CompanyTasks.FindWorstEnemy(me, static (me, other) =>
            other.AIType == EntityAIType.Entity && !Entities.IsFollower(other.AIEntity.ID)
            && me.Social.GetHatred(other.AIChr.ID) >= Grudges.RevengeHatred, Intent.Harm) is not { } enemy)
            return false;
        me.RestFromOthers();
        enemy.Restart();
        me.Tell("Lives.MeetsEnemy", me.AIChr.Name, enemy.AIChr.Name);
        var (winner, loser) = Beats(me, enemy) ? (me, enemy) : (enemy, me);
        winner.RememberHere(Memories.WonRevenge, loser.AIChr.Name);
        loser.RememberHere(Memories.LostRevenge, winner.AIChr.Name);
        me.TellOn("Lives.BeatsEnemy", winner.AIChr.Name, loser.AIChr.Name);
        winner.AIChr.AddInjury(IDs.Bruises, scratches);
        loser.AIChr.AddInjury(IDs.Bruises, beaten);
        if (winner == me)
        {
            var relation = me.Social.GetOrAddRelation(enemy.AIChr.ID);
            relation.Impression = 0;
            relation.Hatred = 0;
        }
        TravelTasks.Leave(loser);
        return true;
    }

    /// <summary>He goes after whoever of the party has wronged him, when he feels well and the party is on its way.</summary>
    static bool SeekParty(Mind me)
    {
        const int well = 84;
        if (!MindModel.CanChasePlayer || me.AIChr.GetStat(CharacterPropertyType.HP)?.GetEffectivePercentage() <= well)
            return false;
        int enemy = Entities.GetCompany().Where(id => me.Social.GetHatred(id) >= Grudges.RevengeHatred).ToList().GetRandomValue();
        if (!Ties.RevengePlayer(me.AIEntity, enemy))
            return false;
        me.RestFromOthers();
        return true;
    }

    static void BurdenConscience(Mind me)
    {
        if (me.HasConscience)
            me.AIChr.ChangeStatRawValue(CharacterPropertyType.Moral, -Guilt);
    }

    static int MoralOf(Mind who) => who.AIChr.GetCurrentValue(CharacterPropertyType.Moral);

    static bool Beats(Mind me, Mind other) => BattleManager.PredictBattle([me.AIChr.ID], [other.AIChr.ID]);

    static void Resent(Mind who, Mind whom, int hatred) => who.Social.GetOrAddRelation(whom.AIChr.ID).Hatred += hatred;

    /// <summary>What somebody has with him; one of the party has its bags, where keys and their like lie at the bottom.</summary>
    static List<ItemData> GetThings(Mind who)
    {
        var things = who.AIType == EntityAIType.Disciple
            ? Items.GetThings(inBackpack: true).Where(static thing => thing.Info?.SubType != ItemKind.Sundry)
            : who.AIChr.Backpack.Select(Items.GetItemDataByID).OfType<ItemData>();
        return [.. things.Where(static thing => thing.Info is not (null or { Type: ItemType.Task }))];
    }

    /// <summary>A thief has the whole purse, a robber leaves enough for supper. Of anything else they take one.</summary>
    static void Take(Mind me, Mind victim, ItemData thing, int ofPurse) =>
        Items.MoveItem(thing, thing.InfoID == Items.GameData.MoneyID ? ofPurse : 1, victim.AIChr.Backpack, me.AIChr.Backpack);
}
