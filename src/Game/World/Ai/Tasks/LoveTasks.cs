namespace Songfeng.Game.World;

/// <summary>
/// People take a liking to each other, court, marry, quarrel and part. The player answers for the leader, and who keeps
/// an inn or a forge has a story of his own.
/// </summary>
static class LoveTasks
{
    /// <summary>What somebody carries with him whom another has left.</summary>
    static readonly string[] sorrows = [IDs.RelativeDie, IDs.Breakup, IDs.DivorceFemale, IDs.DivorceMale, IDs.Heartbroken];

    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("Favor", TakeLiking);
        tasks.Add("PayCompliment", PayCompliment);
        tasks.Add("SitWithDearest", SitWithDearest);
        tasks.Add("Chase", Court);
        tasks.Add("WooLeader", WooLeader);
        tasks.Add("Marry", static me => IsSeen(me) && Marry(me));
        tasks.Add("Quarrel", Quarrel);
        tasks.Add("Breakup", static me => IsSeen(me) && BreakUp(me));
        tasks.Add("Divorce", static me => IsSeen(me) && Divorce(me));
        tasks.Add("Comfort", Comfort);
        tasks.Add("Mourns", static me => me.AIChr.IsJoinedSchool && Talks.IsSchoolMourning);
        tasks.Add("LeaveCompany", LeaveCompany);
    }

    /// <summary>What a whole school hears of at once doesn't happen there before breakfast.</summary>
    static bool IsSeen(Mind me) => me.AIType != EntityAIType.Disciple || Time.ArePeopleTogether;

    /// <summary>To a stranger with a pleasant face, who knows nothing of it.</summary>
    static bool TakeLiking(Mind me)
    {
        const int liking = 10_000, handsome = 44;
        const float perCharm = .015f;
        if (CompanyTasks.FindPartner(me,
            static (me, other) => IsOnesOwnMaster(other)
                && me.Social.GetRelation(other.AIChr.ID) is null
                && Ties.CanLove(me.AIChr, other.AIChr)
                && other.AIChr.GetCurrentValue(CharacterPropertyType.Appearance) is var charm
                && (charm > handsome || GameRandom.Value <= charm * perCharm)) is not { } stranger)
            return false;
        me.RememberHere(Memories.TookLiking, stranger.AIChr.Name);
        me.Social.ChangeImpression(stranger.AIChr.ID, liking);
        me.RestFromOthers();
        return true;
    }

    /// <summary>
    /// A clumsy one, to somebody whom he hardly knows, and seldom by who loves another already. Whoever walks on isn't troubled again.
    /// </summary>
    static bool PayCompliment(Mind me)
    {
        const int known = 5000, old = 40, handsome = 25, hardToPlease = 41, change = 5000;
        const float perLevel = .1f;
        if (Ties.IsSpokenFor(me.AIChr) || !Ties.CheckWooCommonCondition(me.AIChr)
            || CompanyTasks.FindAnybody(me, static (me, other) => IsOnesOwnMaster(other) && other.AIChr.Age < old
                && !EitherMourns(me, other) && !Ties.IsSpokenFor(other.AIChr)
                && me.Social.GetRelation(other.AIChr.ID) is { Impression: >= known, IsRelative: false } && !other.Social.RebuffedSet.Contains(me.AIChr.ID)
                && other.AIChr.GetCurrentValue(CharacterPropertyType.Appearance) >= handsome && Ties.CanLove(me.AIChr, other.AIChr)) is not { } other)
            return false;
        me.RestFromOthers();
        int wit = (int)MathF.Ceiling(perLevel * me.AIChr.GetKnowledgeLevel(IDs.Contact)) + me.AIChr.GetCurrentValue(CharacterPropertyType.Appearance);
        bool pleases = GameRandom.Range(0, wit) >= hardToPlease;
        if (!pleases)
            other.Social.RebuffedSet.Add(me.AIChr.ID);
        me.RememberHere(pleases ? Memories.PaidCompliment : Memories.FlatteredIdly, other.AIChr.Name);
        other.RememberHere(pleases ? Memories.HeardCompliment : Memories.IgnoredFlattery, me.AIChr.Name);
        me.Social.ChangeImpression(other.AIChr.ID, change);
        other.Social.ChangeImpression(me.AIChr.ID, pleases ? change : -change);
        me.Tell(me.AIChr.Gender == GenderType.Male ? "Lives.HeFlatters" : "Lives.SheFlatters", me.AIChr.Name, other.AIChr.Name,
            ScriptTexts.GetRespect(me.AIChr, other.AIChr));
        me.TellOn(pleases ? "Lives.Flattered" : "Lives.WalksOn", other.AIChr.Name, me.AIChr.Name);
        return true;
    }

    /// <summary>
    /// Whoever is free sits down beside whom he likes best of those who are, too. Where a few dozen people live together and talk with
    /// everybody, no two would find each other else.
    /// </summary>
    static bool SitWithDearest(Mind me)
    {
        const int warmth = 6000;
        if (!me.Social.IsFree || CompanyTasks.FindDearest(me, static (me, other) => Suits(me, other) && other.Social.IsFree
                && me.Social.GetHatred(other.AIChr.ID) == 0 && Ties.CanLove(me.AIChr, other.AIChr)) is not { } dearest)
            return false;
        CompanyTasks.TalkWith(me, dearest);
        me.Social.ChangeImpression(dearest.AIChr.ID, warmth);
        dearest.Social.ChangeImpression(me.AIChr.ID, warmth);
        return true;
    }

    static bool Suits(Mind me, Mind other)
    {
        const int mostYearsApart = 20;
        return IsOnesOwnMaster(other) && Math.Abs(me.AIChr.Age - other.AIChr.Age) <= mostYearsApart && !EitherMourns(me, other);
    }

    static bool EitherMourns(Mind me, Mind other) => TieModel.IsMourning(me.Social) || TieModel.IsMourning(other.Social);

    /// <summary>
    /// A no is for good, so nobody asks before he is liked as much as by somebody who would marry him. Many of those who ask their
    /// neighbours earlier have nobody left to ask after some years.
    /// </summary>
    static bool Court(Mind me)
    {
        if (Ties.IsSpokenFor(me.AIChr) || !Ties.CheckWooCommonCondition(me.AIChr)
            || CompanyTasks.FindDearest(me, static (me, other) =>
                Suits(me, other)
                && !Ties.IsSpokenFor(other.AIChr)
                && other.Social.GetImpression(me.AIChr.ID) >= Ties.GameData.MarryAgreeImpressionMin
                && Ties.CanBeWooed(other.AIChr, me.AIChr)) is not { } loved)
            return false;
        // Who deceives somebody doesn't do it where people see him, but they hear of it.
        bool isOpen = me.Social.MateID == 0 && loved.Social.MateID == 0;
        if (!isOpen && !IsSeen(me))
            return false;
        me.RestFromOthers();
        bool isWon = Ties.IsWon(loved.AIChr, me.AIChr.ID);
        if (isOpen)
        {
            me.Tell("Lives.Court", me.AIChr.Name, loved.AIChr.Name);
            me.TellOn(isWon ? "Lives.CourtYes" : "Lives.CourtNo", loved.AIChr.Name, me.AIChr.Name);
        }
        Ties.Answer(me.AIChr.ID, loved.AIChr.ID, isWon);
        return true;
    }

    /// <summary>
    /// Who is fond enough of the leader says so, and some weeks later asks for the leader's hand, at an hour at which people sit together. Who
    /// belongs to somebody else doesn't come, and one of the school has been seen waiting before.
    /// </summary>
    static bool WooLeader(Mind me)
    {
        if (People.GetLeader() is not { } leader || me.AIEntity.LocationID != Map.CurMapID || Ties.IsLeaderAsked || !Time.ArePeopleTogether
            || !Ties.CanLove(me.AIChr, leader) || TieModel.IsMourning(Ties.GetSocialData(leader.ID))
            || me.Social.MateID > 0 || me.Social.LoverList.Exists(id => id != leader.ID))
            return false;
        bool proposes = me.Social.LoverList.Contains(leader.ID);
        if (!(proposes ? WouldMarry(me, leader) : WouldWoo(me, leader)))
            return false;
        if (Entities.GetEntityByChrID(leader.ID)?.Mind is { } there)
            GoTo(me, there);
        Ties.AskLeader(me.AIChr, proposes);
        return true;
    }

    static bool WouldWoo(Mind me, Character leader) =>
        me.Social.GetImpression(leader.ID) >= Ties.GameData.ChaseAgreeImpressionMin
        && (me.AIType != EntityAIType.Disciple || Triggers.GetCharacterFlagValue(me.AIChr.ID, IDs.HasWaited) > 0)
        && TieModel.CanDevelopNewRelationships(leader, Ties.GetSocialData(leader.ID)) && !Ties.IsSpokenFor(leader) && Ties.CheckWooCommonCondition(me.AIChr);

    static bool WouldMarry(Mind me, Character leader)
    {
        const int fewestDays = 20;
        return Ties.GetSocialData(leader.ID).MateID == 0 && !TieModel.IsMourning(me.Social) && Ties.CanMarry(me.AIChr, leader)
            && Ties.HaveBelongedTogether(me.Social, leader, fewestDays);
    }

    /// <summary>Nobody marries on the evening on which he has been accepted.</summary>
    static bool Marry(Mind me)
    {
        const int fewestDays = 5;
        if (!TieModel.CheckProposalCommonCondition(me.Social))
            return false;
        Mind? lover = null;
        foreach (int id in me.Social.LoverList)
            if (Reach(me, id) is { AIChr: { IsLeader: false } loved } other && !TieModel.IsMourning(other.Social) && Ties.CanMarry(loved, me.AIChr)
                && Ties.HaveBelongedTogether(me.Social, loved, fewestDays)
                && (lover is null || Liking(me, other) > Liking(me, lover)))
                lover = other;
        if (lover is null)
            return false;
        GoTo(me, lover);
        me.Tell("Lives.Propose", me.AIChr.Name, lover.AIChr.Name);
        me.TellOn("Lives.ProposeYes", lover.AIChr.Name, me.AIChr.Name);
        return Ties.OnMarrySuccess(me.AIChr.ID, lover.AIChr.ID, withoutWitness: true);
    }

    /// <summary>Over a trifle, as only lovers can. They think less of each other for it.</summary>
    static bool Quarrel(Mind me)
    {
        const int anger = 15_000;
        if (CompanyTasks.FindDearest(me, static (me, other) =>
            IsOnesOwnMaster(other) && me.Social.Loves(other.AIChr.ID)) is not { } dear)
            return false;
        me.RestFromOthers();
        FeudTasks.Quarrel(me, dear);
        me.Social.ChangeImpression(dear.AIChr.ID, -anger);
        dear.Social.ChangeImpression(me.AIChr.ID, -anger);
        return true;
    }

    /// <summary>With the one whom he likes least, if that isn't much. Three are too many in any case.</summary>
    static bool BreakUp(Mind me)
    {
        const int many = 2;
        int enough = me.Social.LoverList.Count > many ? ChrRelation.MostImpression : Habits.GameData.SeparateImpressionThreshold;
        Mind? lover = null;
        foreach (int id in me.Social.LoverList)
            if (ReachToPart(me, id) is { } other && Liking(me, other) <= enough && (lover is null || Liking(me, other) < Liking(me, lover)))
                lover = other;
        if (lover is null)
            return false;
        Leave(me, lover, isDivorce: false);
        return true;
    }

    static bool Divorce(Mind me)
    {
        if (me.Social.MateID == 0 || ReachToPart(me, me.Social.MateID) is not { } mate || Liking(me, mate) > Habits.GameData.DivorceImpressionThreshold)
            return false;
        Leave(me, mate, isDivorce: true);
        return true;
    }

    static void Leave(Mind me, Mind other, bool isDivorce)
    {
        if (other.AIChr.IsLeader)
            TieModel.TellLeaderOfParting(me.AIChr, isDivorce);
        else if (IsAtWork(me, other))
            me.RestFromOthers();
        else
        {
            GoTo(me, other);
            me.Tell(isDivorce ? "Lives.Divorce" : "Lives.BreakUp", me.AIChr.Name, other.AIChr.Name);
            me.TellOn(TieModel.GetFarewell(other.AIChr), other.AIChr.Name, me.AIChr.Name);
        }
        if (isDivorce)
            Ties.OnDivorce(me.AIChr, other.AIChr);
        else
            Ties.OnBreakup(me.AIChr, other.AIChr);
    }

    /// <summary>One sees that somebody has lost somebody, and sits down beside him, once.</summary>
    static bool Comfort(Mind me)
    {
        const int liking = 5000;
        // Few are sad, so that is asked first.
        if (CompanyTasks.FindPartner(me, static (me, other) => IsSad(other.AIChr) && me.Social.GetHatred(other.AIChr.ID) == 0
            && me.Social.RecallWith(other.AIChr.Name, Memories.Comforted) is null) is not { } sad)
            return false;
        me.RestFromOthers();
        if (me.IsNoticed)
            TellComfort(me, sad);
        me.RememberHere(Memories.Comforted, sad.AIChr.Name);
        sad.RememberHere(Memories.WasComforted, me.AIChr.Name);
        me.Social.ChangeImpression(sad.AIChr.ID, liking);
        sad.Social.ChangeImpression(me.AIChr.ID, liking);
        return true;
    }

    static void TellComfort(Mind me, Mind sad) => GameRandom.Aside(() =>
    {
        if (Talks.ChooseForTwo(TalkModel.Comfort, me.AIChr, sad.AIChr) is { Length: > 0 } seen)
            me.TellLine(seen);
    });

    static bool IsSad(Character who)
    {
        if (who.ModifierIDMap.Count > 0)
            foreach (string sorrow in sorrows)
                if (who.HaveModifier(Modifiers.GetStaticModifierID(sorrow)))
                    return true;
        return false;
    }

    /// <summary>The leader's companion goes his own way when he thinks no more of the leader.</summary>
    static bool LeaveCompany(Mind me)
    {
        const int hated = 24;
        int leader = People.LeaderChrID;
        if (!Entities.IsMate(me.AIChr.ID) || me.Social.GetImpression(leader) >= Ties.GameData.ChaseAgreeImpressionMin && me.Social.GetHatred(leader) <= hated)
            return false;
        RecordModel.Say("Companion.Leaves", me.AIChr.Name, Texts.GetSelfPoliteAppellation(me.AIChr.Addressed));
        Entities.UnsetMate();
        // Whoever keeps a place has gone back to it.
        if (me.AIType != EntityAIType.Keeper)
            TravelTasks.Leave(me);
        return true;
    }

    static void GoTo(Mind me, Mind other)
    {
        me.RestFromOthers();
        // Members stay at their work, and see each other anyway.
        if (me.AIType == EntityAIType.Entity)
            me.AIEntity.MoveTo(-1, other.AIEntity.LocationID, other.AIEntity.RegionID, executeMeetPlayer: false);
    }

    /// <summary>
    /// Members of the school are left by letter, unless they are on a journey: then one has to find them. Nobody is left while he mourns.
    /// </summary>
    static Mind? ReachToPart(Mind me, int chrID) => Entities.GetEntityByChrID(chrID)?.Mind is not { } other || TieModel.IsMourning(other.Social) ? null
        : IsAtWork(me, other) ? other
        : Reach(me, chrID);

    static bool IsAtWork(Mind me, Mind member) => me.AIType == EntityAIType.Entity
        && member.AIChr is { IsLeader: false, IsInSchool: true, IsTraveling: false };

    /// <summary>Who is in the same place and can be talked to; null otherwise. The leader can be written to.</summary>
    static Mind? Reach(Mind me, int chrID) =>
        Entities.GetEntityByChrID(chrID) is { State: EntityState.Normal, Mind: { } other } entity
            && (other.AIChr.IsLeader || IsOnesOwnMaster(other) && entity.LocationID == me.AIEntity.LocationID
                && PlaceTasks.CanBeVisited(entity)) ? other : null;

    static bool IsOnesOwnMaster(Mind who) => who.AIType != EntityAIType.Keeper && !who.AIChr.IsLeader;

    static int Liking(Mind me, Mind other) => me.Social.GetImpression(other.AIChr.ID);
}
