namespace Songfeng.Game.World;

/// <summary>What somebody wants of another, which decides who is there for him.</summary>
enum Intent
{
    /// <summary>Whoever sleeps or is at something has no time for it.</summary>
    Company,

    /// <summary>Sleep protects nobody, but whoever is awaited where he is is left alone.</summary>
    Harm,

    /// <summary>Nor is anybody safe who lies unconscious, nor the leader on the way.</summary>
    Theft,
}

/// <summary>People among themselves.</summary>
static class CompanyTasks
{
    /// <summary>From here on people no longer speak to each other.</summary>
    public const int Hated = 15;

    const int Topics = 3;

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("Talk", Talk);
        tasks.Add("Compete", Compete);
        tasks.Add("Bet", Bet);
        tasks.Add("Preach", Preach);
    }

    /// <summary>With somebody here who has time and isn't hated.</summary>
    static bool Talk(Mind me)
    {
        if (FindWorstEnemy(me, static (me, other) => me.Social.GetHatred(other.AIChr.ID) >= Hated) is { AIChr.Name: var enemy }
            && me.Social.RecallWith(enemy, Memories.Avoided) is null)
            me.RememberHere(Memories.Avoided, enemy);
        if (FindPartner(me, static (me, other) => me.Social.GetHatred(other.AIChr.ID) < Hated) is not { } partner)
            return false;
        TalkWith(me, partner);
        return true;
    }

    /// <summary>They like each other more for it, the better their natures match.</summary>
    public static void TalkWith(Mind me, Mind partner)
    {
        const int landsman = 5, member = 2;
        me.RestFromOthers();
        partner.Listen();
        var self = me.AIChr;
        var other = partner.AIChr;
        self.UpdateSchoolKnowledgeExp(IDs.Contact, CharacterEntity.LearntFromTalk);
        int liking =
            CharacterEntity.CalcTalkFavor(self, other) * People.GameData.CharacterNatureTable[(int)self.Nature].FactorMap.GetValueOrDefault(other.Nature);
        liking = me.AIType == EntityAIType.Entity ? liking * landsman : (int)MathF.Ceiling(liking * member * Warmth(self));
        if (self.GetCurrentValue(CharacterPropertyType.Moral) * Alliances.GetAllianceInfo(other.Alliance)?.Moral < 0)
            liking /= 2;
        me.Social.ChangeImpression(other.ID, liking);
        partner.Social.ChangeImpression(self.ID, liking);
        RememberTalk(me, other);
        RememberTalk(partner, self);
        if (me.IsNoticed)
            TellTopic(me, partner);
    }

    static void RememberTalk(Mind who, Character other) =>
        who.RememberHere(who.Social.GetRelation(other.ID)?.IsCloseFriend == true ? Memories.TalkedAsFriends : Memories.Talked, other.Name);

    /// <summary>A friendly bout with somebody whom he knows a little, settled at once. Both learn from it, and like each other the better.</summary>
    static bool Compete(Mind me)
    {
        const int liking = 8000, experience = 10, potential = 100, known = 5000;
        if (FindPartner(me, static (me, other) => other.AIType != EntityAIType.Keeper && me.Social.GetHatred(other.AIChr.ID) < Hated
            && (me.AIType == EntityAIType.Disciple || me.Social.GetImpression(other.AIChr.ID) >= known)) is not { } partner)
            return false;
        me.RestFromOthers();
        var self = me.AIChr;
        var other = partner.AIChr;
        bool wins = BattleManager.PredictBattle([self.ID], [other.ID]);
        if (me.IsNoticed)
        {
            me.Tell("Lives.SparAsk", self.Name, NameOf(partner), ScriptTexts.GetRespect(self, other));
            me.TellOn("Lives.SparAgree", NameOf(partner), ScriptTexts.GetRespect(other, self));
            me.TellOn("Lives.Spar");
            me.TellOn("Lives.SparWon", wins ? self.Name : NameOf(partner));
            me.TellOn((wins ? other : self).Nature is ChrNature.Sinister or ChrNature.Cruel ? "Lives.SparLostBadly" : "Lives.SparLostWell",
                wins ? NameOf(partner) : self.Name);
        }
        Learn(me, other, wins);
        Learn(partner, self, !wins);
        return true;

        static void Learn(Mind who, Character other, bool hasWon)
        {
            int share = hasWon ? 2 : 1;
            who.Remember(hasWon ? Memories.WonSparring : Memories.LostSparring, other.Name);
            who.AIChr.TakeToHeart(hasWon, isSeen: false);
            who.AIChr.ChangeStatRawValue(CharacterPropertyType.Experience, share * experience);
            // Who has nobody to spend it for him would pile it up until he joins a school, and be a master there on the first day.
            if (who.AIChr.IsJoinedSchool)
                who.AIChr.AddPotential(share * potential);
            if (!who.AIChr.Begrudges(hasWon))
                who.Social.ChangeImpression(other.ID, (int)(liking * Warmth(who.AIChr)));
        }
    }

    /// <summary>For the fun of it: the stake is only talked about.</summary>
    static bool Bet(Mind me)
    {
        if (FindPartner(me, static (me, other) => me.Social.GetHatred(other.AIChr.ID) == 0) is not { } partner)
            return false;
        string stake = Habits.GameData.BetMoney.GetValue().ToString();
        bool wins = GameRandom.Range(0, 2) == 0;
        me.Remember(wins ? Memories.WonBet : Memories.LostBet, partner.AIChr.Name, stake);
        partner.Remember(wins ? Memories.LostBet : Memories.WonBet, me.AIChr.Name, stake);
        me.RestFromOthers();
        return true;
    }

    /// <summary>A monk talks to the conscience of somebody who has one to spare.</summary>
    static bool Preach(Mind me)
    {
        const float perLevel = .005f, open = .2f;
        const int liking = 5000, betterment = 10, hardened = -30;
        if (me.AIChr.ChrClass != CharacterClass.Bonze || me.AIChr.GetKnowledgeLevel(IDs.Buddhism) == 0
            || FindPartner(me, static (me, other) =>
                other.AIChr.Alliance != me.AIChr.Alliance && other.AIChr.GetCurrentValue(CharacterPropertyType.Moral) < 0) is not { } listener)
            return false;
        me.RestFromOthers();
        var other = listener.AIChr;
        float chance = perLevel * me.AIChr.GetKnowledgeLevel(IDs.Buddhism)
            + other.Nature switch { ChrNature.Frank or ChrNature.Honest => open, ChrNature.Sinister or ChrNature.Cruel => -open, _ => 0 };
        bool listens = GameRandom.Value < chance && listener.HasConscience;
        me.RememberHere(listens ? Memories.PreachedWell : Memories.PreachedIdly, other.Name);
        listener.RememberHere(listens ? Memories.HeardSermon : Memories.IgnoredSermon, me.AIChr.Name);
        listener.Social.ChangeImpression(me.AIChr.ID, listens ? liking : -liking);
        if (listens)
            other.ChangeStatRawValue(CharacterPropertyType.Moral, betterment);
        me.Tell(other.GetCurrentValue(CharacterPropertyType.Moral) < hardened ? "Lives.PreachToHardened" : "Lives.Preach", me.AIChr.Name, other.Name);
        me.TellOn("Lives.PreachOn", me.AIChr.Name, other.Name);
        me.TellOn(listens ? "Lives.PreachHeard" : "Lives.PreachIdle", other.Name, me.AIChr.Name);
        return true;
    }

    /// <summary>
    /// Somebody here who has time and suits; of two whom chance offers, the one whom he likes better. Members off work
    /// keep to each other; nobody else of the land troubles the leader.
    /// </summary>
    public static Mind? FindPartner(Mind me, Func<Mind, Mind, bool> suits)
    {
        using var near = FindAll(me, suits);
        var one = near.GetRandomValue();
        var other = near.GetRandomValue();
        return one is null || DrawTo(me, one) >= DrawTo(me, other!) ? one : other;
    }

    /// <summary>He likes whom he likes, but after a no one turns to others.</summary>
    static int DrawTo(Mind me, Mind other) =>
        me.Social.DeclinedSet.Contains(other.AIChr.ID) ? 0 : me.Social.GetImpression(other.AIChr.ID);

    /// <summary>The same without liking: whoever is unlucky.</summary>
    public static Mind? FindAnybody(Mind me, Func<Mind, Mind, bool> suits, Intent intent = Intent.Company)
    {
        using var near = FindAll(me, suits, intent);
        return near.GetRandomValue();
    }

    /// <summary>Of all who suit the one whom he hates most.</summary>
    public static Mind? FindWorstEnemy(Mind me, Func<Mind, Mind, bool> suits, Intent intent = Intent.Company) =>
        FindMost(me, suits, static (me, there) => me.Social.GetHatred(there.AIChr.ID), intent);

    /// <summary>Of all who suit the one whom he likes best.</summary>
    public static Mind? FindDearest(Mind me, Func<Mind, Mind, bool> suits) =>
        FindMost(me, suits, static (me, there) => me.Social.GetImpression(there.AIChr.ID));

    static Mind? FindMost(Mind me, Func<Mind, Mind, bool> suits, Func<Mind, Mind, int> feeling,
        Intent intent = Intent.Company)
    {
        using var near = FindAll(me, suits, intent);
        Mind? most = null;
        foreach (var there in near)
            if (most is null || feeling(me, there) > feeling(me, most))
                most = there;
        return most;
    }

    /// <summary>Borrowed; whoever asks gives it back.</summary>
    static ListPool<Mind>.Lent FindAll(Mind me, Func<Mind, Mind, bool> suits, Intent intent = Intent.Company)
    {
        var near = ListPool<Mind>.Lend();
        foreach (var one in me.AIEntity.AllHere)
            if (one != me.AIEntity
                && one is CharacterEntity { Mind: { } there }
                && (there.Status == AIStatus.Normal || intent > Intent.Company)
                && (there.AIEntity.State == EntityState.Normal || intent == Intent.Theft && there.AIEntity.State == EntityState.Comatose)
                && IsFree(me, there, evenLeader: intent == Intent.Theft)
                && !(intent > Intent.Company && MindModel.IsAwaited(there))
                && suits(me, there))
                near.Add(there);
        return near;
    }

    static bool IsFree(Mind me, Mind there, bool evenLeader)
    {
        if (there.AIType != EntityAIType.Disciple)
            return me.AIType != EntityAIType.Disciple;
        bool isMember = me.AIType == EntityAIType.Disciple, isPartyBusy = Map.IsMoving || Map.IsTeleporting || Map.IsNapping || Map.IsAbed;
        return there.AIChr is { Work: { Dispatch: not DispatchType.Sleeping } work } member
            && (isMember || evenLeader || !member.IsLeader)
            && !(isPartyBusy && (member.IsLeader || member.IsTraveling))
            && (!isMember
                || work.Schedule is not (DispatchType.Escort or DispatchType.Travel or DispatchType.Strike or DispatchType.KeepShop
                    or DispatchType.Show or DispatchType.StableTravel or DispatchType.Outing));
    }

    static float Warmth(Character who)
    {
        const float cold = .5f, usual = 1, warm = 1.5f;
        return who.ContainCharacteristicFlag(CharacteristicFlags.Cold) ? cold : who.ContainCharacteristicFlag(CharacteristicFlags.Ebullient) ? warm : usual;
    }

    static string NameOf(Mind who) => who.AIChr.IsLeader ? Texts.GetText("Word.You") : who.AIChr.Name;

    /// <summary>Best of all one talks about others. Else he has a sentence to say of a school, of a craft, or of nothing much.</summary>
    static void TellTopic(Mind me, Mind partner) => GameRandom.Aside(() =>
    {
        if (GameRandom.Range(0, 2) == 0 && Gossip.LetOverhear(me.AIChr.ID, partner.AIChr.ID) is { } news)
            me.Tell("Lives.Tells", me.AIChr.Name, NameOf(partner), me.AIEntity.SpokenHere(news));
        else
        {
            string topic = Topic(me);
            me.TellLine(Texts.FormatTextID("Lives.Chat", me.AIChr.Name, NameOf(partner), topic), topic);
        }
    });

    static string Topic(Mind me)
    {
        return GameRandom.Range(0, Topics) switch
        {
            0 => Texts.FormatNextLine("Lives.ChatOfSchool",
                Alliances.GetSchools().Where(school => school.ID != me.AIChr.Alliance).ToList().GetRandomValue()?.GetName()),
            1 => Texts.FormatNextLine("Lives.ChatOfDays"),
            _ => Texts.FormatNextLine("Lives.ChatOfCraft",
                Knowledge.GetKnowledgeInfoByID(Knowledge.GameData.SchoolKnowledgeIDList.GetRandomValue())?.GetName()),
        };
    }
}
