namespace Songfeng.Game.World;

/// <summary>What has happened that people talk about, who of them does, and for how long.</summary>
partial class TalkModel
{
    /// <summary>From now on, and for so many days, people talk about it.</summary>
    /// <param name="chrID">Who alone knows of it; none for everybody.</param>
    public void Remember(string what, int days, int? chrID = null)
    {
        foreach (var (old, last) in UserData.TalkOfMap)
            if (last < Time.Today)
                UserData.TalkOfMap.Remove(old);
        UserData.TalkOfMap[chrID is null ? what : $"{what} {chrID}"] = Time.Today + days;
    }

    bool IsTalkOf(string what) => UserData.TalkOfMap.GetValueOrDefault(what, -1) >= Time.Today;

    public void Forget(string what) => UserData.TalkOfMap.Remove(what);

    /// <summary>A member has come home today.</summary>
    public void RememberReturn(int chrID) => Remember(Returned, 0, chrID);

    public void RememberGift(int chrID) => Remember("gift", Week, chrID);

    /// <summary>He still speaks of what the leader has brought him.</summary>
    public bool HasGift(int chrID) => IsTalkOf($"gift {chrID}");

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

    /// <summary>What a member has eaten or drunk today.</summary>
    public void RememberMeal(int chrID, string dish) => Remember(dish, 0, chrID);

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
