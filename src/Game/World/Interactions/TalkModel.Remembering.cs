namespace Songfeng.Game.World;

/// <summary>What has happened that people talk about, who of them does, and for how long.</summary>
partial class TalkModel
{
    const int Ages = 100 * TimeModel.DaysPerYear, DaysOfMourning = 3, DaysOfPride = 2, DaysBetweenNames = 5, DaysBetweenLonging = 15;

    /// <summary>So much longer after each death nobody jokes yet, and not longer than that.</summary>
    const int DaysOfStillness = 2, MostStillness = 12;

    const string Built = "built", Returned = "returned", Victory = "victory", Defeat = "defeat";

    /// <summary>He has lost against the party.</summary>
    const string Beaten = "beaten";

    /// <summary>The leader has just married, for the first time or again.</summary>
    public const string Wedding = "wedding", LaterWedding = "later-wedding";

    /// <summary>The leader has a spouse, or is promised to somebody, and has just been teased with it.</summary>
    const string Married = "married", Promised = "promised", Teased = "teased";

    /// <summary>Somebody is sad.</summary>
    const string Sorrow = "sorrow";

    /// <summary>One of the school has just died; then the school begins to live again.</summary>
    const string Mourning = "mourning", Stillness = "stillness";

    /// <summary>One of the school has been dead for a while, and has just been spoken of.</summary>
    const string Fallen = "fallen", Recalled = "recalled";

    /// <summary>He has lost whom he loved, or else a close friend, and has just spoken of it.</summary>
    const string Bereaved = "bereaved", Friendless = "friendless", Longed = "longed";

    /// <summary>The leader has lost a love, not long ago, and has just been told something kind.</summary>
    const string Loss = "loss", Comforted = "comforted";

    /// <summary>The leader and somebody have gone their ways, and the leader has just been told something kind; it was he.</summary>
    const string Parted = "parted", Consoled = "consoled", Former = "former";

    /// <summary>A former spouse of the leader is dead.</summary>
    const string Widowed = "widowed";

    /// <summary>He has just said something of one of the others.</summary>
    const string Named = "named";

    /// <summary>Once somebody has spoken of the first, nobody does for so many days.</summary>
    static readonly (string What, string Said, int Days)[] rests = [(Fallen, Recalled, 30), (Married, Teased, 15), (Promised, Teased, 5),
        (Loss, Comforted, 4), (Parted, Consoled, 2)];

    /// <summary>From now on, and for so many days, people talk about it.</summary>
    /// <param name="chrID">Who alone knows of it; none for everybody.</param>
    public void Remember(string what, int days, int? chrID = null)
    {
        foreach (var (old, last) in UserData.TalkOfMap)
            if (last < Time.Today)
                UserData.TalkOfMap.Remove(old);
        UserData.TalkOfMap[chrID is null ? what : $"{what} {chrID}"] = Time.Today + days;
    }

    /// <summary>There are things of which people speak only now and then.</summary>
    void RememberSaying(TalkLine line, int speaker)
    {
        foreach (var (what, said, days) in rests)
            if (line.Names("after=" + what))
                Remember(said, days);
        if (line.Names("after=" + Bereaved) || line.Names("after=" + Friendless))
            Remember(Longed, IsStill(speaker) ? 1 : DaysBetweenLonging, speaker);
        if (line.Beside is not null)
            Remember(Named, DaysBetweenNames, speaker);
    }

    bool IsTalkOf(string what) => UserData.TalkOfMap.TryGetValue(what, out int last) && last >= Time.Today;

    public void Forget(string what) => UserData.TalkOfMap.Remove(what);

    /// <summary>A member has come home today.</summary>
    public void RememberReturn(int chrID) => Remember(Returned, 0, chrID);

    public void RememberGift(int chrID) => Remember("gift", Week, chrID);

    /// <summary>He still speaks of what the leader has brought him.</summary>
    public bool HasGift(int chrID) => IsTalkOf($"gift {chrID}");

    /// <summary>The leader has parted from somebody. Of the wedding nobody speaks any more, and these two have other words for each other.</summary>
    public void RememberParting(int formerID)
    {
        const int daysOfComfort = 10;
        Forget(Wedding);
        Forget(LaterWedding);
        RememberAbout(formerID, Parted, daysOfComfort);
        Remember(Former, TimeModel.DaysPerSeason, formerID);
    }

    /// <summary>The others in the school see that somebody is sad.</summary>
    /// <param name="because">Whoever has left him doesn't speak of it.</param>
    public void RememberSorrow(Character sad, int days, Character? because = null)
    {
        if (!sad.IsJoinedSchool)
            return;
        RememberAbout(sad.ID, Sorrow, days);
        Forget($"{Sorrow} {because?.ID}");
    }

    /// <summary>
    /// One of the school has died. For some days they speak of nothing else, or not at all, and nobody comes with what can wait. Then they take
    /// up their days again, and the more have gone, the later anybody jokes.
    /// </summary>
    public void Mourn()
    {
        foreach (int id in People.GetPlayerChrIDList())
        {
            int still = UserData.TalkOfMap.GetValueOrDefault($"{Stillness} {id}") - Time.Today;
            Remember(Mourning, DaysOfMourning, id);
            Remember(Stillness, Math.Min(MostStillness, Math.Max(still, DaysOfMourning) + DaysOfStillness), id);
        }
        Triggers.SetCountdownFlag(IDs.Quiet, DaysOfMourning * TimeModel.QuartersPerDay);
    }

    public bool IsSchoolMourning => IsTalkOf($"{Mourning} {People.LeaderChrID}");

    /// <summary>He has no heart for jokes and gossip: all are like that after a death, and who has lost his love for a season.</summary>
    public bool IsStill(int chrID) => IsTalkOf($"{Stillness} {People.LeaderChrID}") || Ties.HasJustLostLove(chrID);

    /// <summary>All others in the school talk about one of them.</summary>
    void RememberAbout(int chrID, string what, int days)
    {
        foreach (int other in People.GetPlayerChrIDList())
            if (other != chrID)
                Remember(what, days, other);
    }

    /// <summary>What a member eats or drinks now, or did last today. Of the dish before that he speaks no more.</summary>
    public void RememberMeal(int chrID, string dish)
    {
        string his = $" {chrID}";
        foreach (string old in UserData.TalkOfMap.Keys)
            if (old.EndsWith(his, StringComparison.Ordinal) && Items.ItemInfoMap.ContainsKey(old[..^his.Length]))
                Forget(old);
        Remember(dish, 0, chrID);
    }

    /// <summary>Where it was, all speak of it; those who were in it do so wherever they are.</summary>
    public void RememberFight(string mapID, IEnumerable<int> fighters, bool hasWon, bool isSeen)
    {
        foreach (int id in fighters)
            Remember(hasWon ? Victory : Defeat, 1, id);
        UserData.FightMapID = mapID;
        UserData.FightDay = Time.Today;
        UserData.HasWon = hasWon;
        UserData.WasSeen = isSeen;
    }

    /// <summary>Whoever has lost against the party knows it again for a season.</summary>
    public void RememberDefeat(int chrID) => Remember(Beaten, TimeModel.DaysPerSeason, chrID);

    public bool HasLost(int chrID) => IsTalkOf($"{Beaten} {chrID}");

    /// <summary>He has said something to the leader: from now on they know each other.</summary>
    public void Meet(int chrID)
    {
        if (!UserData.TalkOfMap.ContainsKey($"{Met} {chrID}"))
            Remember(Met, Ages, chrID);
    }
}
