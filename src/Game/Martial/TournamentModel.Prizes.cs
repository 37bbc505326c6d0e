/*
 * Settles the contest once the champion has been told, or without the player when time runs out.
 * AllRoundEnd lets the rest of the day pass, rewards everybody by Score and Rank, moves the guests
 * from the arena to the hall, serves food there and spreads the news. It needs the ranks that
 * TellRanks has set and at least one competitor of the player's own. FightAlone only finds a
 * winner by forecast and announces him; it hands out nothing.
 */
namespace Songfeng.Game.Martial;

/// <summary>What it brings: cakes for everybody, merits and a name for the school, a night at the lamp for its first champion, and food.</summary>
partial class TournamentModel
{
    const int MostCakes = 5, PointsPerWin = 3, LeastPoints = 2, PrestigePerWin = 40, ChampionPrestige = 100, Dishes = 3, LeastServed = 2,
        MostServed = 3, DaysOfTalk = 20;

    /// <summary>It has taken the whole day.</summary>
    void AllRoundEnd()
    {
        // The state changes before time passes, so a quarter that ends meanwhile finds the contest
        // over and doesn't set off FightAlone.
        UserData.State = TournamentState.AllRoundEnd;
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
        // Whole hours left until closing, in minutes: five hours before it gives 300. Outside the
        // day nothing is added.
        int lasted = Time.GameDateTime.Hours is >= TimeModel.Dawn and < TimeModel.Closing and var hour ? (TimeModel.Closing - hour) * 60 : 0;
        // Worked out before the clock moves, this is the moment at which the passing of time will
        // end. The food and the guests' departure are both reckoned from it.
        UserData.RoundEndTime = Time.TotalQuarters + lasted / TimeModel.MinutesPerQuarter;
        Time.Pass(lasted);
        // The leader is left out here because his cakes go into the backpack below.
        foreach (var one in UserData.CompetitorMap.Values)
            if (one.Character is { IsLeader: false } guest)
                GiveCakes(guest, CountCakes(one));
        // The best placed of the player's people stands for the school; cakes, points and prestige
        // below go by his result alone.
        var ours = UserData.CompetitorMap.Values.Where(static one => one.IsOurs).MinBy(static one => one.Rank)!;
        Items.CreateItemInBackpack(GameData.CommonPrizeID, CountCakes(ours), 0, showMsg: true);
        // A champion with three wins brings 3 * 3 + 2 = 11 points, and below (3 + 1) * 40 + 100 =
        // 260 prestige.
        PointStores.SetAccumulatePoint(GameData.TournamentPointID, PointsPerWin * ours.Score + LeastPoints, ValueAlterMode.Increase, showMsg: true);
        OwnSchool.ChangePrestige((ours.Score + 1) * PrestigePerWin + (ours.Rank == 1 ? ChampionPrestige : 0), showMsg: true);
        // The list is copied first because Send moves guests out of the region being read.
        foreach (var guest in RegionKey.GetEntities(GameData.ArenaID).OfType<CharacterEntity>().ToArray())
            if (!Map.DispatchedChrIDList.Contains(guest.TargetID) && !Entities.IsFollower(guest.ID)) // who came with the leader stays with him
                Send(guest, GameData.HallID);
        ServeFood();
        var champion = UserData.CompetitorMap.Values.First(static one => one.Rank == 1);
        if (champion == ours)
        {
            RecordModel.Say(RecordType.Rumor, "Tournament.Won", champion.GetName());
            Ties.AddRecord(champion.ChrID, Memories.WonTournament);
            MainHallModel.WriteDown(Texts.FormatTextID("Hall.WonTournament", champion.GetName()));
        }
        else
            RecordModel.Say(RecordType.Rumor, "Tournament.OurNews", GetSchool(champion), champion.GetName(), ours.GetName(), Texts.GetChineseNumber(ours.Rank));
        Talks.Remember(ours.Rank == 1 ? "champion" : "contest", DaysOfTalk);
        // The quest is begun only if there is no record of it yet, so a later victory doesn't set
        // it back.
        if (ours.Rank == 1 && Quests.GetQuestData(GameData.TrialQuestID) is null)
            Quests.SetQuestStage(GameData.TrialQuestID, 0);
    }

    /// <summary>Nobody had the gong beaten, or to the end: the guests did it themselves, and the land hears who was best.</summary>
    void FightAlone()
    {
        // Whoever has already lost a bout is left out. The rest are taken in turn, each forecast
        // against the best so far and replacing him if he would win.
        if (UserData.CompetitorMap.Count >= FewestGuests
            && UserData.CompetitorMap.Values.Where(static one => one is { IsOut: false, Character: not null }).ToList() is { Count: > 0 } guests)
            TellNews(guests.Aggregate(static (best, next) => BattleManager.PredictBattle([next.ChrID], [best.ChrID]) ? next : best));
    }

    static void TellNews(CompetitorData champion) => RecordModel.Say(RecordType.Rumor, "Tournament.News", GetSchool(champion), champion.GetName());

    /// <summary>
    /// One for coming and one for each win, up to five: no win gives 1, four wins give 5, and six
    /// still give 5.
    /// </summary>
    static int CountCakes(CompetitorData one) => Math.Clamp(one.Score + 1, 1, MostCakes);

    /// <summary>He eats as many as do him good, and keeps the others.</summary>
    void GiveCakes(Character guest, int count)
    {
        if (Items.Make(GameData.CommonPrizeID, quality: 0) is not { } cakes)
            return;
        cakes.Amount = count;
        // He eats until none are left or he refuses one.
        while (cakes.Amount > 0 && guest.NPCUseItem(cakes))
            cakes.Amount--;
        // What is left is kept under the item's ID; an item that has been eaten up is released
        // instead.
        if (cakes.Amount > 0)
            guest.Backpack.Add(cakes.ID);
        else
            cakes.Release();
    }

    void ServeFood()
    {
        var served = new List<MapEntityData>();
        foreach (var dishes in GameData.FoodPool)
            for (int i = 0; i < Dishes; i++)
                Entities.CreateEntityData(dishes.GetRandomValue()!, GameRandom.Range(LeastServed, MostServed + 1), served);
        foreach (var dish in served)
        {
            // The dishes vanish at the same count of quarters from which EndCompetition may send
            // the guests home.
            dish.SetTemporaryValue(EntityTempValue.DestructTime, UserData.RoundEndTime + FeastQuarters);
            Send(dish, GameData.HallID);
        }
    }
}
