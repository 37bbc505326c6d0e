namespace Songfeng.Game.Society;

/// <summary>How people find each other.</summary>
public sealed partial class TieModel
{
    const int LoversPain = 10_000, MatesPain = 25_000, HappyMinutes = TimeModel.MinutesPerDay;

    /// <summary>How readily somebody who has a lover looks at others, by his nature.</summary>
    static readonly float[] fickleness = [.1f, .4f, .2f, .4f, .1f];

    /// <summary>Whether there can be love between these two at all. Whoever has said no once isn't asked again, and doesn't ask.</summary>
    public bool CanLove(Character one, Character other)
    {
        var own = GetSocialData(one.ID);
        var others = GetSocialData(other.ID);
        return IsOpenToLove(one)
            && IsOpenToLove(other)
            && (one.Gender, other.Gender) is (GenderType.Male, GenderType.Female) or (GenderType.Female, GenderType.Male)
            && !own.DeclinedSet.Contains(other.ID)
            && !own.BloodSet.Overlaps(others.BloodSet)
            && (own.MateID == other.ID || own.GetRelation(other.ID)?.IsKin != true);
    }

    static bool IsOpenToLove(Character who) => who is { IsHuman: true, Age: >= Character.AdultAge, ChrClass: not CharacterClass.Bonze };

    /// <summary>Where nothing can ever come of it, a good friend tells the leader so, and only once: nobody shall hope for years.</summary>
    public void SettleFriendship(Character who)
    {
        var data = GetSocialData(who.ID);
        if (People.GetLeader() is { } leader
            && data.GetRelation(leader.ID) is { IsFriend: true, IsKin: false }
            && who is { IsHuman: true, Age: >= Character.AdultAge }
            && IsOpenToLove(leader)
            && (who.ChrClass == CharacterClass.Bonze ? "Love.HasVowed" : who.Gender == leader.Gender ? "Love.IsFriendship" : null) is { } why
            && data.DeclinedSet.Add(leader.ID))
            RecordModel.Say(why, who.Name);
    }

    /// <summary>He likes the other well enough to be asked.</summary>
    public bool CanBeWooed(Character who, Character wooer)
    {
        var data = GetSocialData(who.ID);
        return data.GetImpression(wooer.ID) >= GameData.ChaseAgreeImpressionMin && !data.Loves(wooer.ID) && CanLove(who, wooer);
    }

    /// <summary>Only the faithful have eyes for nobody else.</summary>
    public static bool CanDevelopNewRelationships(Character who, ChrSocialData data) =>
        !who.ContainCharacteristicFlag(CharacteristicFlags.Loyal) || data.IsFree;

    public bool CheckWooCommonCondition(Character who)
    {
        const float married = .2f;
        var data = GetSocialData(who.ID);
        return IsOpenToLove(who) && data.LoverList.Count < 2 && CanDevelopNewRelationships(who, data) && !IsMourning(data)
            && GameRandom.Value <= (data.LoverList.Count == 0 ? 1 : fickleness[(int)who.Nature]) - (data.MateID > 0 ? married : 0);
    }

    public static bool IsMourning(ChrSocialData data) => Time.TotalMinutes < data.GetTime(SocialTimeEnum.Mourning);

    /// <summary>Whoever mourns tells the leader that he does, and for how long, if it was his own spouse; false if nothing keeps him.</summary>
    public bool PutsOff(Character who)
    {
        int left = GetSocialData(who.ID).GetTime(SocialTimeEnum.Mourning) - Time.TotalMinutes;
        if (left <= 0)
            return false;
        string says = left > MourningMinutes ? "Love.IsWidowed" : who.Gender == GenderType.Female ? "Love.SheMourns" : "Love.HeMourns";
        Records.AddRecord(CustomColor.Teal, ScriptTexts.Fill(Texts.FormatNextLine(says), who, People.GetLeader()));
        return true;
    }

    /// <summary>One opens his heart to the other, who feels the same or doesn't.</summary>
    public bool Chase(int selfID, int targetID)
    {
        bool isWon = People.GetChrByID(selfID) is { } self && People.GetChrByID(targetID) is { } target
            && (self.IsLeader ? WeighCourtship(self, target) >= 0 : IsWon(target, selfID));
        Answer(selfID, targetID, isWon);
        return isWon;
    }

    public void Answer(int suitorID, int targetID, bool isWon)
    {
        if (isWon)
            OnChaseSuccess(suitorID, targetID);
        else
            Decline(suitorID, targetID);
    }

    /// <summary>The more somebody likes another, the likelier he says yes.</summary>
    public bool IsWon(Character who, int suitorID)
    {
        var data = GetSocialData(who.ID);
        int above = data.GetImpression(suitorID) - GameData.ChaseAgreeImpressionMin;
        return above > 0 && CanDevelopNewRelationships(who, data)
            && GameRandom.Value < GameData.ChaseAgreeImpressionBaseRate + GameData.ChaseAgreeImpressionFactor * above;
    }

    /// <summary>A no is for good, whoever of the two has said it, and even if they forget each other.</summary>
    void Decline(int askerID, int targetID)
    {
        GetSocialData(askerID).DeclinedSet.Add(targetID);
        GetSocialData(targetID).DeclinedSet.Add(askerID);
        AddRecord(askerID, Memories.WasDeclined, NameOf(targetID));
        AddRecord(targetID, Memories.Declined, NameOf(askerID));
        People.GetChrByID(askerID)?.AddStaticModifier(IDs.ChaseFailed, HappyMinutes);
    }

    /// <summary>One has opened his heart to the other, who feels the same. Whoever loved one of them before thinks less of him.</summary>
    public void OnChaseSuccess(int selfID, int targetID)
    {
        if (selfID == targetID || People.GetChrByID(selfID) is not { } self || People.GetChrByID(targetID) is not { } target || !CanLove(self, target))
            return;
        // Whoever still belongs to another keeps it to himself.
        if (!GetSocialData(selfID).Beloved.Concat(GetSocialData(targetID).Beloved).Any())
            WriteDown("Love.Found", self, target, HowTheyMet(self.ID, target.Name));
        Disappoint(selfID, targetID, LoversPain, MatesPain);
        Disappoint(targetID, selfID, LoversPain, MatesPain);
        Reconcile(selfID, targetID, GameData.ChaseAgreeImpressionMin);
        SetRelation(selfID, targetID, LoverCode(target), setRelateSocial: false, randomRelateImpression: false);
        self.AddStaticModifier(IDs.ChaseSuccess, HappyMinutes, 1);
        AddRecord(selfID, Memories.FoundLove, target.Name);
        AddRecord(targetID, Memories.ReturnedLove, self.Name);
        TellOfDeceit(self, target);
        TellOfDeceit(target, self);
    }

    /// <summary>Whoever belongs to him and has to share him now; the player is told what his own love does.</summary>
    void Disappoint(int chrID, int newLoverID, int loversPain, int matesPain)
    {
        var data = GetSocialData(chrID);
        foreach (var (others, id) in data.Beloved.Where(id => id != newLoverID).Index())
        {
            ChangeImpression(id, chrID, -(id == data.MateID ? matesPain : loversPain));
            AddRecord(id, Memories.HadToShare, NameOf(chrID), NameOf(newLoverID));
            // They hear of it the next day, and not all at once.
            if (chrID == LeaderID)
                Records.AnnounceLater(others + 1, RecordType.School, Texts.FormatNextLine("Love.Hurts", NameOf(id)));
        }
    }

    /// <summary>Before the leader gives his heart to somebody: whom that hurts, also whoever has married that one. Nothing if nobody has either yet.</summary>
    public string ForetellPain(int newLoverID)
    {
        var spouse = People.GetChrByID(GetSocialData(newLoverID).MateID);
        // Nobody would know otherwise whose husband it is.
        var names = GetSocialData(LeaderID).Beloved.Where(id => id != newLoverID).Select(NameOf)
            .Concat(TellWhose(spouse, People.GetLeader()!).Select(whose => whose + spouse!.Name));
        return string.Join('、', names) is { Length: > 0 } hurt ? Texts.FormatTextID("Love.WouldHurt", hurt) : "";
    }

    /// <summary>Nothing stands between them any more, and one thinks at least so much of the other.</summary>
    void Reconcile(int selfID, int targetID, int least)
    {
        var own = GetSocialData(selfID);
        own.GetOrAddRelation(targetID).Hatred = GetSocialData(targetID).GetOrAddRelation(selfID).Hatred = 0;
        own.SetImpression(targetID, Math.Max(own.GetImpression(targetID), least));
    }

    /// <summary>The school tells of its members, and why it came so. The leader knows it already.</summary>
    static void WriteDown(string textID, Character one, Character other, string why)
    {
        if ((one.IsJoinedSchool || other.IsJoinedSchool) && !one.IsLeader && !other.IsLeader)
            Records.AddRecord(RecordType.School, Texts.FormatNextLine(textID, one.Name, other.Name, Texts.FormatNextLine(why)));
    }

    /// <summary>The last that they did together.</summary>
    string HowTheyMet(int chrID, string other) => GetSocialData(chrID).Records.FindLast(memory => memory.IsWith(other))?.Text switch
    {
        Memories.WonSparring or Memories.LostSparring => "Love.BySparring",
        Memories.VisitedFriend => "Love.ByVisits",
        Memories.WonBet or Memories.LostBet => "Love.ByBets",
        _ => "Love.ByTalk",
    };

    static string NameOf(int chrID) => People.GetChrByID(chrID)?.Name ?? "";
}
