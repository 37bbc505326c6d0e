namespace Songfeng.Game.World;

/// <summary>What people hear of those whom they know, and pass on.</summary>
public static class Gossip
{
    /// <summary>Everybody does these every day, so nobody talks about them.</summary>
    static readonly string[] everyday = [Memories.Talked, Memories.TalkedAsFriends, Memories.Avoided, Memories.Worked, Memories.Trained, Memories.Meditated];

    /// <summary>For fewer coins nobody tells of a bet.</summary>
    const int StakeWorthTelling = 15;

    /// <summary>So long the leader hears of others than of the same one again.</summary>
    const int DaysBetweenNews = 15;

    /// <summary>After six days it has been told often enough.</summary>
    const int FreshMinutes = 6 * TimeModel.MinutesPerDay;

    /// <summary>
    /// Something that one of his acquaintances has done, in a sentence with the name; null if there is nothing to tell.
    /// Neither of the two was in it.
    /// </summary>
    public static string? Tell(int teller, int listener) =>
        Ties.FindSocialData(teller) is { } ties ? Tell(ties.RelationMap.Keys, teller, listener) : null;

    /// <summary>The same where the leader only overhears it: of people whom he has never met he couldn't follow a word.</summary>
    public static string? LetOverhear(int teller, int listener) => Ties.FindSocialData(teller) is { } ties
        ? Tell([.. ties.RelationMap.Keys.Where(IsKnownToLeader)], teller, listener) : null;

    /// <summary>One of his own people, or somebody who has an opinion of him.</summary>
    public static bool IsKnownToLeader(int id) =>
        People.GetChrByID(id)?.IsJoinedSchool == true || Ties.FindSocialData(id)?.GetRelation(People.LeaderChrID) is not null;

    /// <summary>
    /// What the leader hears from afar of those who know him; null if there is nothing. What he thinks of them stands nowhere,
    /// and whoever is in the school he sees himself.
    /// </summary>
    public static string? TellLeader() =>
        Tell([.. Ties.GetAcquaintances(People.LeaderChrID).Where(static id => People.GetChrByID(id) is { IsJoinedSchool: false })],
            People.LeaderChrID, People.LeaderChrID);

    static string? Tell(IReadOnlyList<int> known, int teller, int listener)
    {
        if (known.Count == 0)
            return null;
        Character tells = People.GetChrByID(teller)!, hears = People.GetChrByID(listener)!;
        int start = GameRandom.Range(0, known.Count);
        for (int i = 0; i < known.Count; i++)
        {
            int id = known[(start + i) % known.Count];
            if (id != listener
                && People.GetChrByID(id) is { IsLeader: false } person
                && Choose(person, tells, hears) is { } news
                && Records.Wear(TellPair(person, news))
                && (!hears.IsLeader || Talks.TryHear($"news of {id}", DaysBetweenNews) && Talks.TryHear(news.Words, TimeModel.DaysPerSeason)))
                return Texts.FormatNextLine(person.IsJoinedSchool ? "Lives.GossipOfMember" : "Lives.Gossip", person.Name,
                        news.Tell(leader: tells.IsJoinedSchool ? People.GetLeader() : null))
                    + (hears.IsLeader ? Ties.RecallFormer(person) : "");
        }
        return null;
    }

    /// <summary>Of the same two one hears once in three seasons, whichever of them it is told of.</summary>
    static string TellPair(Character person, SocialRecord news)
    {
        string? other = Ties.GetSocialData(person.ID).RelationMap.Keys.Select(static id => People.GetChrByID(id)?.Name).FirstOrDefault(news.IsWith);
        return "Lives.Gossip " + string.Join(' ', ((string[])[person.Name, other ?? news.Text]).Order(StringComparer.Ordinal));
    }

    /// <summary>What stands in the chronicle is no news, nor what one of the two has seen himself, or somebody whom he has lost.</summary>
    static SocialRecord? Choose(Character person, Character teller, Character listener)
    {
        if (Ties.FindSocialData(person.ID)?.Records is not { Count: > 0 } memories)
            return null;
        int since = GameDateTime.At((Time.TotalMinutes - FreshMinutes) * 60.0).Date, first = memories.FindIndex(memory => memory.Time >= since);
        if (first < 0)
            return null;
        for (int i = GameRandom.Range(first, memories.Count); i >= first; i--)
            if (memories[i] is var memory && !everyday.Contains(memory.Text) && !IsSmallBet(memory)
                && !memory.IsWith(teller.Name) && !memory.IsWith(listener.Name)
                && !Ties.GetSocialData(teller.ID).Shares(memory) && !Ties.GetSocialData(listener.ID).Shares(memory)
                && !Ties.GetSocialData(teller.ID).IsOfLost(memory) && !Ties.GetSocialData(listener.ID).IsOfLost(memory)
                && memory.Tell() is var told && !Records.Keeps(told))
                return memory;
        return null;
    }

    static bool IsSmallBet(SocialRecord memory) => memory.Text is Memories.WonBet or Memories.LostBet
        && int.TryParse(memory.Args?.ElementAtOrDefault(1), out int stake) && stake < StakeWorthTelling;
}
