namespace Songfeng.Game.Society;

public sealed class TieUserData
{
    public OrderedDictionary<int, ChrSocialData> ChrSocialMap = [];

    /// <summary>Until this minute nobody takes revenge on the player.</summary>
    public int PublicRevengeTime;

    /// <summary>With whom the leader has had a banquet.</summary>
    public HashSet<int> WeddingRecordMap = [];

    /// <summary>Who arranges the banquet that has been paid and isn't over.</summary>
    public string? Banquet;

    /// <summary>Who sits at its tables, once there is something to drink, and how many of them have drunk to the couple.</summary>
    public List<string> BanquetGuests = [];
    public int Toasts;
}

/// <summary>Who knows, loves or hates whom.</summary>
public sealed partial class TieModel : Model<TieModel, TieGameData, TieUserData>
{
    const int MourningMinutes = 10 * TimeModel.MinutesPerDay, LoversMinutes = TimeModel.DaysPerSeason * TimeModel.MinutesPerDay,
        WidowhoodMinutes = TimeModel.DaysPerYear * TimeModel.MinutesPerDay;

    /// <summary>Who of the school or of its friends has died just now, and whom there it grieves.</summary>
    readonly Dictionary<string, List<int>> mourned = [];

    protected override void Use(TieGameData table) => UseRules(table.Filters);

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
        {
            if (Time.GameDateTime is { Hours: TimeModel.Morning, Quarters: 0 })
            {
                GameRandom.Aside(BroodOverGrudges);
                HearAnswers();
            }
        });
        StoryEnd.Register(SentToKill, static (avenger, answer) => AnswerKillers(avenger, (Reply)answer, kills: true));
        StoryEnd.Register(SentToBeat, static (avenger, answer) => AnswerKillers(avenger, (Reply)answer, kills: false));
        RegisterAnswers();
    }

    /// <summary>Those who are gone are forgotten.</summary>
    public override void AfterLoadUserData()
    {
        // All at once: a game from elsewhere may know a million of them.
        UserData.ChrSocialMap = new(UserData.ChrSocialMap.Where(static known => People.GetChrByID(known.Key) is not null));
        foreach (var data in UserData.ChrSocialMap.Values)
        {
            data.LoverList.RemoveAll(static id => People.GetChrByID(id) is null);
            if (People.GetChrByID(data.MateID) is null)
                data.MateID = 0;
            for (int i = data.RelationMap.Count - 1; i >= 0; i--)
                if (People.GetChrByID(data.RelationMap.GetAt(i).Key) is null)
                    data.RelationMap.RemoveAt(i);
        }
        if (UserData.PublicRevengeTime == 0)
            UserData.PublicRevengeTime = Time.TotalMinutes + TimeModel.MinutesPerDay;
        RecallFallen();
        Wedding.Resume();
    }

    /// <summary>Everybody has some, from when he is first asked about.</summary>
    public ChrSocialData GetSocialData(int chrID)
    {
        if (!UserData.ChrSocialMap.TryGetValue(chrID, out var data))
            UserData.ChrSocialMap.Add(chrID, data = new() { ChrID = chrID });
        return data;
    }

    /// <summary>Null if nobody has asked about him yet.</summary>
    public ChrSocialData? FindSocialData(int chrID) => UserData.ChrSocialMap.GetValueOrDefault(chrID);

    public void AddRecord(int chrID, string textID, params ReadOnlySpan<string> args) => GetSocialData(chrID).AddRecord(textID, args);

    public void ChangeImpression(int chrID, int targetChrID, int value) => GetSocialData(chrID).ChangeImpression(targetChrID, value);

    /// <summary>Of who will come for one of the school the player is warned.</summary>
    public int ChangeHatred(int chrID, int targetChrID, int value)
    {
        var relation = GetSocialData(chrID).GetOrAddRelation(targetChrID);
        int before = relation.Hatred, hatred = relation.Hatred += value;
        if (before < DeadlyHatred
            && hatred >= DeadlyHatred
            && People.GetChrByID(targetChrID) is { IsJoinedSchool: true } member
            && People.GetChrByID(chrID) is { IsJoinedSchool: false, IsHuman: true } hater)
            RecordModel.Say(RecordType.Travel, "Hatred.Deadly", hater.Name, NameOrYou(member));
        return hatred;
    }

    /// <summary>His kin come to hate somebody so much more, and his friends think less of that one.</summary>
    /// <param name="except">They have their own opinion.</param>
    public void ShareHatred(int chrID, int targetChrID, int value, HashSet<int> except)
    {
        foreach (var (other, data) in UserData.ChrSocialMap)
            if (other != targetChrID
                && other != chrID
                && !except.Contains(other)
                && data.GetRelation(chrID) is { } relation
                && People.GetChrByID(other) is not null)
            {
                if (relation.IsRelative)
                    data.GetOrAddRelation(targetChrID).Hatred += value;
                else if (relation.IsFriend)
                    data.ChangeImpression(targetChrID, -1000 * value);
            }
    }

    /// <summary>Everybody who hates somebody, whether he knows of it or not.</summary>
    public IEnumerable<int> GetHaters(int chrID) =>
        UserData.ChrSocialMap.Where(other => other.Key != chrID && other.Value.GetHatred(chrID) > 0).Select(other => other.Key);

    /// <summary>Everybody who has an opinion of somebody.</summary>
    public IEnumerable<int> GetAcquaintances(int chrID) =>
        UserData.ChrSocialMap.Where(other => other.Value.GetRelation(chrID) is not null).Select(other => other.Key);

    /// <summary>Nothing, or a name for each fifth.</summary>
    public string GetImpressionName(int impression) =>
        GameData.ImpressionNames[impression == 0 ? 0 : Math.Clamp((impression - 1) / 20_000 + 1, 0, GameData.ImpressionNames.Count - 1)];

    public string GetHatredName(int hatred) => GameData.HatredNames[Math.Clamp((hatred - 1) / 20, 0, GameData.HatredNames.Count - 1)];

    /// <summary>
    /// He leaves everybody's life. The dead are mourned, and those of the school are remembered there by the leader and by whoever has lived
    /// with them for a year, friend or not.
    /// </summary>
    public void RemoveSocialData(int chrID, bool isDead, bool isOfSchool = false)
    {
        var gone = People.GetChrByID(chrID);
        if (isDead && gone is { PlayerData: not null })
            mourned[gone.Name] = [];
        if (isDead && isOfSchool && gone is not null)
            RememberFellow(gone);
        foreach (var (other, data) in UserData.ChrSocialMap)
        {
            if (other == chrID)
                continue;
            data.LoverList.Remove(chrID);
            bool wasMate = data.MateID == chrID;
            if (wasMate)
                data.MateID = 0;
            if (!data.RelationMap.Remove(chrID, out var relation))
                continue;
            if (isDead && gone is not null && relation.IsDear)
                Mourn(other, data, relation, gone, wasMate, isOfSchool);
            EventDispatcher.Broadcast(Events.Character.RelationChanged, chrID);
        }
        UserData.ChrSocialMap.Remove(chrID);
    }

    void Mourn(int chrID, ChrSocialData data, ChrRelation relation, Character gone, bool wasMate, bool isOfSchool)
    {
        data.DeadRelativeList.Add(new(gone.Name, relation.RelationList, data.AddRecord(gone.DiedOf, gone.Name),
            isOfSchool ? gone.ID : 0, relation.IsCloseFriend));
        if (wasMate || relation.RelationList.Exists(IsLove))
            WearWhite(data, wasMate ? WidowhoodMinutes : LoversMinutes);
        if (People.GetChrByID(chrID) is not { } mourner || !wasMate && !mourner.IsJoinedSchool)
            return;
        if (wasMate && mourner.IsLeader)
        {
            Talks.Forget(TalkModel.Wedding);
            Talks.Forget(TalkModel.LaterWedding);
        }
        mourner.AddStaticModifier(IDs.RelativeDie, MourningMinutes, relation.Grief);
        Talks.RememberSorrow(mourner, MourningMinutes / TimeModel.MinutesPerDay);
        if (mourner.IsJoinedSchool && !mourned.TryAdd(gone.Name, [chrID]))
            mourned[gone.Name].Add(chrID);
    }

    /// <summary>
    /// Those who fell in one fight leave one after the other, and may be each other's friends. So it is told when all are gone: what whoever
    /// loved one of them does. Of friends it is told if they have lost one alone; of several the fight has said enough.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (mourned.Count == 0)
            return;
        Sounds.PlayForStory(IDs.Death);
        foreach (var (name, friends) in mourned)
            if (friends.Select(People.GetChrByID).OfType<Character>().MaxBy(friend => (HasLoved(friend, name), friend.IsLeader)) is { } mourner
                && (mourned.Count == 1 || HasLoved(mourner, name)))
                RecordModel.Say(RecordType.School, mourner.IsLeader ? "Love.YouMourn" : "Love.Mourns", name, mourner.Name);
        mourned.Clear();

        bool HasLoved(Character friend, string name) => FindLostLove(friend.ID)?.Name == name;
    }
}
