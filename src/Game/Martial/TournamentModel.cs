/*
 * Moves the tournament through its states as the quarters pass, and lets the player enter it. When
 * its time comes, OnQuarterChanged chooses the guests and opens it; StartCompetition then adds the
 * party, makes the draw and tells the rules, whose end sets off the first bout. From there the
 * story carries it to AllRoundEnd. If time runs out before that, the guests settle it alone.
 * Either way EndCompetition sends them home and clears the entries for the next time.
 */
namespace Songfeng.Game.Martial;

/// <summary>
/// The great tournament. Once a year the schools send their people to the reef, and whoever of this school has come along takes part.
/// When nobody has the gong beaten, they fight it out among themselves.
/// </summary>
public sealed partial class TournamentModel : Model<TournamentModel, TournamentGameData, TournamentUserData>
{
    /// <summary>
    /// The same minimum decides whether the contest is announced or cancelled, may be started, and
    /// is settled without the player.
    /// </summary>
    const int FewestGuests = 3, FeastQuarters = 24;

    public TournamentState State => UserData.State;

    public bool WonFirstPrize => UserData.WonFirstPrize;

    /// <summary>The party is where the schools have met.</summary>
    public bool IsHere => State != TournamentState.NotStarted && RegionKey.Split(GameData.ArenaID)?.MapID == Map.CurMapID;

    /// <summary>Enough have come, and nobody has won yet.</summary>
    public bool IsOpen => State == TournamentState.Started && UserData.CompetitorMap.Count >= FewestGuests;

    /// <summary>Quarters until the schools go home; 0 if it isn't on.</summary>
    public int RemainTime =>
        Time.TotalQuarters - Time.CalcTotalQuarters(GameData.StartTime) is >= 0 and var since ? Math.Max(0, GameData.Duration - since) : 0;

    /// <summary>
    /// Before the start the elapsed time is negative and RemainTime is 0, as it is again once
    /// Duration has gone by. With a Duration of 40, ten quarters after the start leave 30.
    /// </summary>
    bool IsTime => RemainTime > 0;

    public override void InitModel()
    {
        // The clock opens and closes the contest, while the end of each told passage moves the
        // bouts along.
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);
        StoryEnd.Register(Story, _ => NextStep());
    }

    public bool IsCompetitor(int chrID) => UserData.CompetitorMap.ContainsKey(chrID);

    /// <summary>What somebody says who waits for his bout; null if he doesn't.</summary>
    public string? GetTalkMsg(int chrID) => State == TournamentState.Started && IsCompetitor(chrID) ? Texts.GetText(GameData.ChatList.GetRandomValue()) : null;

    /// <summary>The player asks for the gong.</summary>
    public void StartCompetition(MapEntityData host)
    {
        // The leader is entered only below, so finding him among the competitors means that the
        // gong has already been beaten.
        if (State != TournamentState.Started || IsCompetitor(People.LeaderChrID))
        {
            RecordModel.Say(State == TournamentState.NotStarted ? "Tournament.NotYet" : "Tournament.Over", host.GetName());
            return;
        }
        var entries = UserData.CompetitorMap;
        // Guests without an entity can't be sent to the arena. They go before the count, so that
        // only those present make up the minimum, and are copied first because the map changes in
        // the loop.
        foreach (var gone in entries.Values.Where(static guest => guest.Entity is null).ToArray())
            entries.Remove(gone.ChrID);
        if (entries.Count < FewestGuests)
        {
            RecordModel.Say("Tournament.TooFew", host.GetName());
            return;
        }
        // This runs before the party is entered, so only the guests are moved.
        foreach (var guest in entries.Values)
            Send(guest.Entity!, GameData.ArenaID);
        foreach (var member in Map.Party.Where(static member => member.IsHuman))
            entries[member.ID] = new() { ChrID = member.ID };
        // The draw comes after the last entry, since it fixes the order on which every later
        // pairing depends.
        Draw();
        Tell((host.ID, Texts.GetText("Tournament.Rules")));
    }

    void OnQuarterChanged()
    {
        switch (State)
        {
            case TournamentState.NotStarted when IsTime:
                UserData.State = TournamentState.Started;
                ChooseContestants();
                EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
                // With too few guests the state is Started all the same, which keeps them from
                // being chosen again each quarter until the time is up.
                Announce(UserData.CompetitorMap.Count >= FewestGuests ? "Tournament.Begins" : "Tournament.Cancelled");
                break;
            case TournamentState.Started when !IsTime:
                // The champion has to be found first, because EndCompetition empties the map.
                FightAlone();
                EndCompetition();
                break;
            // Guests stay until the contest's time is over and the feast has lasted its 24
            // quarters, whichever is later.
            case TournamentState.AllRoundEnd when !IsTime && Time.TotalQuarters >= UserData.RoundEndTime + FeastQuarters:
                EndCompetition();
                break;
        }
    }

    static void Announce(string textID)
    {
        string news = Texts.FormatNextLine(textID);
        Records.AddRecord(RecordType.Rumor, news);
        GlobalManager.Panels.Tell(news);
    }

    /// <summary>So many of each generation, from as many schools as possible.</summary>
    void ChooseContestants()
    {
        UserData.CompetitorMap.Clear();
        // Only those come who have a character, act by themselves, follow nobody and can be moved.
        var people = Alliances.GetSchools()
            .SelectMany(static school => Alliances.GetRandomEntityIDs(school.ID))
            .Select(Entities.GetEntityData)
            .OfType<CharacterEntity>()
            .Where(static one => one is { HaveAI: true, Character: not null } && !Entities.IsFollower(one.ID) && Errands.IsEntityMoveable(one.ID))
            .ToLookup(static one => one.Character!.Gen);
        // Counted across all generations, so a school that has sent an elder waits longer for its
        // turn among the younger.
        var sent = new Dictionary<string, int>();
        // The row goes by earlier victories and stops at the last one: with three rows, two wins
        // and five wins both take the third.
        foreach (var (generation, count) in GameData.CompetitorCountMaps[Math.Min(UserData.TimesWon, GameData.CompetitorCountMaps.Count - 1)])
        {
            var waiting = people[generation].ToList();
            // MinBy takes the first of equals, so the shuffle decides between schools that have
            // sent equally many. With two of school A and one of B waiting and none sent, two
            // places go to one of each. When nobody is left it gives null and the loop ends early.
            waiting.RandomSort();
            for (int i = 0; i < count && waiting.MinBy(one => sent.GetValueOrDefault(one.Character!.Alliance)) is { Character: { } chosen } guest; i++)
            {
                waiting.Remove(guest);
                sent[chosen.Alliance] = sent.GetValueOrDefault(chosen.Alliance) + 1;
                UserData.CompetitorMap.Add(chosen.ID, new() { ChrID = chosen.ID });
                if (guest.State != EntityState.Normal)
                    guest.Recover();
                // Keeps him from going about his own affairs until EndCompetition takes it away.
                guest.SetTemporaryValue(EntityTempValue.PauseAI, 1);
                string map = RegionKey.Split(GameData.ArenaID)!.Value.MapID;
                Map.MoveEntity(map, Map.GetRandomSpawnRegionID(map), guest);
            }
        }
    }

    /// <summary>Everybody goes home.</summary>
    void EndCompetition()
    {
        foreach (var guest in UserData.CompetitorMap.Values)
            if (guest is { IsOurs: false, Entity: { } entity })
            {
                entity.RemoveTemporaryValue(EntityTempValue.PauseAI);
                // Whoever follows the player by now stays with him, though his own will is given
                // back.
                if (!Entities.IsFollower(entity.ID) && RegionKey.Split(GameData.WayHomeID) is var (map, region))
                    entity.MoveTo(-1, map, region, executeMeetPlayer: false);
            }
        // Copied first, as those who leave drop out of the region while it is being read.
        foreach (var eater in RegionKey.GetEntities(GameData.HallID).ToArray())
            eater.ReturnHome();
        // Only what belongs to this contest is reset; WonFirstPrize and TimesWon outlast it.
        UserData.State = TournamentState.NotStarted;
        UserData.Round = 0;
        UserData.OnStage = [];
        UserData.CompetitorMap.Clear();
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>
    /// Does nothing if the place can't be split into a map and a region.
    /// </summary>
    static void Send(MapEntityData who, string place)
    {
        if (RegionKey.Split(place) is var (map, region))
            Map.MoveEntity(map, region, who);
    }
}
