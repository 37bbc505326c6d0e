namespace Songfeng.Game.Society;

/// <summary>How lovers marry and part.</summary>
public sealed partial class TieModel
{
    const int RivalsPain = 20_000, SorrowMinutes = 3 * TimeModel.MinutesPerDay, HoneymoonMinutes = 10 * TimeModel.MinutesPerDay;

    public static bool CheckProposalCommonCondition(ChrSocialData data) => data is { MateID: 0, LoverList.Count: > 0 } && !IsMourning(data);

    /// <summary>He loves this one, and is married to nobody.</summary>
    public bool IsFreeFor(Character who, Character lover) =>
        CanLove(who, lover) && GetSocialData(who.ID) is { MateID: 0 } data && data.LoverList.Contains(lover.ID);

    /// <summary>He is free, and would say yes to this lover, if not in these days: who mourns can still be asked.</summary>
    public bool CanMarry(Character who, Character lover) =>
        IsFreeFor(who, lover) && GetSocialData(who.ID).GetImpression(lover.ID) >= GameData.MarryAgreeImpressionMin;

    /// <summary>They found each other so many days ago. Who doesn't remember it any more has had time.</summary>
    public bool HaveBelongedTogether(ChrSocialData data, Character lover, int days) =>
        !(data.RecallWith(lover.Name, Memories.FoundLove, Memories.ReturnedLove)?.Time > DateBefore(days));

    /// <summary>Whatever was arranged before, it is tested again now: both must still be free.</summary>
    public bool OnMarrySuccess(int selfID, int targetID, bool withoutWitness)
    {
        if (selfID == targetID || People.GetChrByID(selfID) is not { } self || People.GetChrByID(targetID) is not { } target
            || !CanLove(self, target) || GetSocialData(selfID) is not { MateID: 0 } own || GetSocialData(targetID) is not { MateID: 0 } other)
            return false;
        if (!LeavesLeader(self, target) && !LeavesLeader(target, self))
            WriteDown("Love.Married", self, target, "Love.MarriedBecause");
        foreach (int rival in own.LoverList.Where(id => id != targetID).Concat(other.LoverList.Where(id => id != selfID)))
            People.GetChrByID(rival)?.AddStaticModifier(IDs.Heartbroken, SorrowMinutes);
        Disappoint(selfID, targetID, RivalsPain, 0);
        Disappoint(targetID, selfID, RivalsPain, 0);
        Reconcile(selfID, targetID, GameData.MarryAgreeImpressionMin);
        UnsetRelation(selfID, targetID, LoverCode(target));
        SetRelation(selfID, targetID, SpouseCode(target), setRelateSocial: false, randomRelateImpression: false);
        own.MateFlag = other.MateFlag = !withoutWitness;
        self.AddStaticModifier(IDs.Newlywed, HoneymoonMinutes);
        target.AddStaticModifier(IDs.Newlywed, HoneymoonMinutes);
        if (self.IsJoinedSchool || target.IsJoinedSchool)
            MainHallModel.WriteDown(Texts.FormatTextID("Hall.Married", self.Name, target.Name));
        AddRecord(selfID, Memories.Married, target.Name);
        AddRecord(targetID, Memories.Married, self.Name);
        if (self.IsLeader || target.IsLeader)
            TalkOfWedding();
        else if (self.IsJoinedSchool || target.IsJoinedSchool)
            Triggers.SetCountdownFlag(IDs.Newlyweds, TimeModel.QuartersPerDay);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
        return true;
    }

    /// <summary>People do once the leader has his papers: before that he is only promised.</summary>
    public void TalkOfWedding()
    {
        if (!IsOnlyPromised)
            Talks.Remember(HasMarriedBefore(LeaderID) ? TalkModel.LaterWedding : TalkModel.Wedding, HoneymoonMinutes / TimeModel.MinutesPerDay);
    }

    /// <summary>Whoever marries somebody else has left the leader, and of that wedding the leader isn't told as the others are.</summary>
    bool LeavesLeader(Character who, Character spouse)
    {
        if (spouse.IsLeader || People.GetLeader() is not { } leader || !GetSocialData(who.ID).LoverList.Contains(leader.ID))
            return false;
        RecordModel.Say(RecordType.School, "Love.MarriesAnother", who.Name, spouse.Name);
        LeaveLover(who, leader);
        return true;
    }

    bool HasMarriedBefore(int chrID) => GetSocialData(chrID).Records.Count(static memory => memory.Text == Memories.Married) > 1;

    public void OnBreakup(Character self, Character target)
    {
        WriteDown("Love.Parted", self, target, WhyTheyPart(self, target));
        LeaveLover(self, target);
    }

    void LeaveLover(Character self, Character target) => Part(self, target, LoverCode(target), Memories.BrokeUp, IDs.Breakup);

    public void OnDivorce(Character self, Character target)
    {
        WriteDown("Love.Divorced", self, target, WhyTheyPart(self, target));
        if ((self.IsLeader || target.IsLeader) && IsOnlyPromised)
            Part(self, target, SpouseCode(target), Memories.BrokeUp, IDs.Breakup);
        else
            Part(self, target, SpouseCode(target), Memories.Divorced, target.Gender == GenderType.Female ? IDs.DivorceFemale : IDs.DivorceMale);
    }

    /// <summary>They go their ways as strangers. Whoever is left carries it for a while.</summary>
    void Part(Character self, Character target, string relation, string memory, string sorrow)
    {
        UnsetRelation(self.ID, target.ID, relation);
        GetSocialData(self.ID).SetImpression(target.ID, 0);
        GetSocialData(target.ID).SetImpression(self.ID, 0);
        AddRecord(self.ID, memory, target.Name);
        AddRecord(target.ID, memory, self.Name);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
        target.AddStaticModifier(sorrow, TimeModel.MinutesPerDay);
        if (self.IsLeader || target.IsLeader)
            Talks.RememberParting(self.IsLeader ? target.ID : self.ID);
        Talks.RememberSorrow(target, SorrowMinutes / TimeModel.MinutesPerDay, because: self);
    }

    string WhyTheyPart(Character self, Character target) =>
        HasAnother(self, target) || HasAnother(target, self) ? "Love.OverAnother"
        : GetSocialData(self.ID).RecallWith(target.Name, Memories.Quarrelled) is not null ? "Love.OverQuarrels"
        : "Love.OverSilence";

    /// <summary>Who arranges the leader's banquet that has been paid and isn't over.</summary>
    public string? Banquet { get => UserData.Banquet; set => UserData.Banquet = value; }

    public List<string> BanquetGuests => UserData.BanquetGuests;

    public int Toasts { get => UserData.Toasts; set => UserData.Toasts = value; }

    public void RecordWedding(int spouseID) => UserData.WeddingRecordMap.Add(spouseID);

    public bool HadBanquet(int spouseID) => UserData.WeddingRecordMap.Contains(spouseID);

    /// <summary>The text of what somebody says who is left.</summary>
    public static string GetFarewell(Character who) =>
        who.Nature switch { ChrNature.Sinister or ChrNature.Cruel => "Lives.LeftBadly", ChrNature.Cunning => "Lives.LeftLightly", _ => "Lives.LeftSadly" };

    static string LoverCode(Character target) => target.Gender == GenderType.Female ? "g" : "b";

    static string SpouseCode(Character target) => target.Gender == GenderType.Female ? "w" : "h";
}
