/*
 * Runs a knockout tournament one told step at a time. Tell queues a message whose end leads back
 * to NextStep, which looks up the next open pairing and announces it, fights it, passes a bye or
 * closes the contest. No pairing is stored: FindNextBout works it out afresh from each
 * competitor's Score and the order of CompetitorMap, so Draw must have set that order first. A
 * bout takes two steps, kept apart by IsCalled, and ends in RoundEnd, reached through the forecast
 * in Decide or through BattleEnd after a real battle.
 */
namespace Songfeng.Game.Martial;

/// <summary>
/// The gong has been beaten: bout follows bout as the player reads on. The leader fights his own, the others are watched. Who wins goes
/// on to the next round, until one is left.
/// </summary>
partial class TournamentModel
{
    /// <summary>What all lines of it are told under.</summary>
    public const string Story = IDs.Contest;

    /// <summary>
    /// A watched bout brings the leader his Wit times four, times a factor around one, rounded up:
    /// Wit 10 gives about 36 to 44 potential.
    /// </summary>
    const float LeastLearned = .9f, MostLearned = 1.1f, RemarkChance = .3f;
    const int LearnedPerWit = 4, NamedBesideChampion = 3;

    /// <summary>The two who are on the stage, or have just been; the first was called first.</summary>
    public (CompetitorData One, CompetitorData Other)? OnStage =>
        UserData.OnStage is [var one, var other] ? (UserData.CompetitorMap[one], UserData.CompetitorMap[other]) : null;

    /// <summary>The next bout is neither one of the player's people nor the last.</summary>
    public bool CanSkip => FindNextBout() is var (one, other, isFinal) && !isFinal && !one.IsOurs && other?.IsOurs != true;

    /// <summary>Who has won so many rounds, in the order of the draw.</summary>
    public IReadOnlyList<CompetitorData> GetField(int round) => [.. UserData.CompetitorMap.Values.Where(one => one.Score >= round)];

    /// <summary>The player's leader begins. Schools first meet others, and the young ones each other.</summary>
    void Draw()
    {
        // The order descends, so the leader with -1 ends up last, his school with 0 before him,
        // and guests with a higher Gen further to the front. The random second key only settles
        // ties.
        var order = UserData.CompetitorMap.Values.OrderByDescending(static one =>
            one.Character switch { { IsLeader: true } => -1, { IsJoinedSchool: true } => 0, var guest => guest!.Gen })
            .ThenBy(static _ => GameRandom.Value).ToList();
        // Neighbours are paired from the back. When both are of one school, the nearest earlier
        // entry of another school changes places with the second: B, B, A, A becomes B, A, B, A.
        // When no such entry is left, the pair stays as it is.
        for (int i = order.Count - 1; i > 0; i -= 2)
            if (GetSchool(order[i]) == GetSchool(order[i - 1])
                && order.FindLastIndex(i - 1, other => GetSchool(other) != GetSchool(order[i])) is >= 0 and var stranger)
                (order[i - 1], order[stranger]) = (order[stranger], order[i - 1]);
        // The map is filled anew so that its values run in the order of the draw, which GetField
        // and the positions in the bracket rely on.
        UserData.CompetitorMap.Clear();
        foreach (var one in order)
            UserData.CompetitorMap.Add(one.ChrID, one);
    }

    /// <summary>Null when only the champion is left; alone is who has no opponent.</summary>
    (CompetitorData One, CompetitorData? Other, bool IsFinal)? FindNextBout()
    {
        // The bracket is made again on each call from the number of competitors alone, so nobody
        // may be added or removed between bouts.
        var rounds = Bracket.Draw(UserData.CompetitorMap.Count);
        for (int round = 0; round < rounds.Count; round++)
        {
            // Losers keep the Score they went out with, so the field of a round still holds
            // everybody who reached it, and positions don't shift while it is being fought.
            var field = GetField(round);
            // A bout is open while both still have exactly this round's Score. With four entrants,
            // once the first has beaten the second the scores are 1, 0, 0, 0; the first pair no
            // longer matches, and the third meets the fourth. A negative position stands for no
            // opponent.
            foreach (var (one, other) in rounds[round])
                if (field[one].Score == round && (other < 0 || field[other].Score == round))
                    return (field[one], other < 0 ? null : field[other], field.Count == 2);
        }
        return null;
    }

    /// <summary>The player has read what was told.</summary>
    void NextStep()
    {
        // Without competitors there would be no pairing and no rank either, and TellRanks would
        // reach for a first place that doesn't exist.
        if (State != TournamentState.Started || UserData.CompetitorMap.Count == 0)
            return;
        // The order of the cases counts. With no bout left, ranks still at 0 mean the champion
        // hasn't been named; once that has been read, the ranks are set and the next step goes on
        // to AllRoundEnd. A bye has to be caught before Call and Fight, which need two
        // competitors.
        switch (FindNextBout())
        {
            case null when UserData.CompetitorMap.Values.All(static one => one.Rank == 0):
                TellRanks();
                break;
            case null:
                AllRoundEnd();
                break;
            case var (lucky, nobody, _) when nobody is null:
                lucky.Score++;
                Tell((GameData.HostEntityID, Texts.FormatTextID("Tournament.Bye", lucky.GetName())));
                break;
            case var (one, other, isFinal) when !UserData.IsCalled:
                Call(one, other!, isFinal);
                break;
            case var (one, other, _):
                Fight(one, other!);
                break;
        }
    }

    /// <summary>The player goes for a bowl of noodles until it concerns him again.</summary>
    public void SkipAhead()
    {
        while (CanSkip && FindNextBout() is var (one, other, _))
            if (other is null)
                one.Score++;
            else
            {
                // A bout that has been called was already counted by Call, so only an uncalled one
                // raises the number here.
                if (!UserData.IsCalled)
                    UserData.Round++;
                Decide(one, other);
            }
        // Nothing has been told of the skipped bouts, so the story is taken up again here by hand.
        NextStep();
    }

    void Call(CompetitorData one, CompetitorData other, bool isFinal)
    {
        // Kept in the user data, this makes the next step fight the same pair instead of calling
        // it again; RoundEnd takes it back.
        UserData.IsCalled = true;
        UserData.Round++;
        UserData.OnStage = [one.ChrID, other.ChrID];
        Tell((GameData.HostEntityID, Texts.FormatTextID(isFinal ? "Tournament.Final" : "Tournament.Pair", Texts.GetChineseNumber(UserData.Round),
            GetSchool(one), one.GetName(), GetSchool(other), other.GetName())));
    }

    /// <summary>
    /// Only a bout with the leader in it can become a real battle, and then the result comes later
    /// through BattleEnd. Every other bout is settled by forecast at once, as is the leader's own
    /// when his opponent has no entity or the battle can't be set.
    /// </summary>
    void Fight(CompetitorData one, CompetitorData other)
    {
        int leader = People.LeaderChrID;
        var opponent = one.ChrID == leader ? other : other.ChrID == leader ? one : null;
        if (opponent?.Entity is { } entity && Map.SetBattle(new()
        {
            Type = BattleType.Tournament, BattleID = TriggerModel.Scoped("tournament"), Players = [leader], Enemies = [entity.ID], NoDeath = true,
        }))
            return;
        var (winner, loser) = Decide(one, other);
        TellBout(winner, loser, isWatched: true);
    }

    /// <summary>As the forecast has it; whoever has left the world loses.</summary>
    (CompetitorData Winner, CompetitorData Loser) Decide(CompetitorData one, CompetitorData other) =>
        other.Character is null || one.Character is not null && BattleManager.PredictBattle([one.ChrID], [other.ChrID])
            ? RoundEnd(one, other)
            : RoundEnd(other, one);

    (CompetitorData Winner, CompetitorData Loser) RoundEnd(CompetitorData winner, CompetitorData loser)
    {
        // These writes close the bout: the winner moves past this round's Score while the loser
        // stays on it, so FindNextBout no longer finds the pair.
        UserData.IsCalled = false;
        winner.Score++;
        loser.IsOut = true;
        return (winner, loser);
    }

    /// <summary>The leader comes down from the stage.</summary>
    public void BattleEnd(CharacterEntity opponent, BattleResult result)
    {
        opponent.State = EntityState.Normal;
        // If either of them is no longer entered, nothing is scored or told.
        if (!UserData.CompetitorMap.TryGetValue(People.LeaderChrID, out var leader) || !UserData.CompetitorMap.TryGetValue(opponent.TargetID, out var other))
            return;
        foreach (var fighter in (ReadOnlySpan<CompetitorData>)[leader, other])
            fighter.Character?.Recover(clearInjuryAndPoison: false, refreshEquipment: true);
        // Any result but a win of the player counts as the leader's defeat.
        var (winner, loser) = result == BattleResult.PlayerWin ? RoundEnd(leader, other) : RoundEnd(other, leader);
        TellBout(winner, loser, isWatched: false);
    }

    void TellBout(CompetitorData winner, CompetitorData loser, bool isWatched)
    {
        var lines = new List<(string, string)>();
        // Moves are described and something is learned only when both fighters and the leader
        // still have a character; otherwise just the outcome is told.
        if (isWatched && winner.Character is { } best && loser.Character is { } beaten && People.GetLeader() is { } leader)
        {
            int learned = (int)MathF.Ceiling(
                GameRandom.Range(LeastLearned, MostLearned) * LearnedPerWit * leader.GetCurrentValue(CharacterPropertyType.Wit));
            leader.AddPotential(learned);
            lines.Add(("", $"{DescribeMove(beaten, best)}\n{DescribeMove(best, beaten)}\n{Texts.FormatTextID("Tournament.Watched", learned)}"));
        }
        string wins = Texts.FormatTextID("Tournament.Wins", winner.GetName());
        // A remark has its own speaker and so needs a line to itself, while the shout of the crowd
        // is joined to the line that names the winner.
        if (GetRemark() is { } remark)
            lines.AddRange([("", wins), remark]);
        else
            lines.Add(("", $"{wins}\n{GetComment(winner, loser)}"));
        Tell([.. lines]);
    }

    /// <summary>
    /// Empty for a fighter without an attack skill.
    /// </summary>
    static string DescribeMove(Character fighter, Character opponent) =>
        fighter.GetAtkMartialSkill() is { } skill ? MapModel.DescribeMove(fighter, skill, fighter.GetAtkMartialSkillType(), opponent) : "";

    /// <summary>Now and then one of the eight in the front row says something.</summary>
    (string Speaker, string Text)? GetRemark() => GameRandom.Value < RemarkChance && GameData.FrontRow.GetRandomValue() is { } seat
        && Entities.GetEntityData(seat) is CharacterEntity { State: EntityState.Normal } master && master.OwnWords() is { } words ? (seat, words) : null;

    /// <summary>What the crowd shouts.</summary>
    static string GetComment(CompetitorData winner, CompetitorData loser)
    {
        // An even chance decides between cheering the winner and pitying the loser. The name of
        // the skill is null if he has no character or no attack skill.
        var (text, about) = GameRandom.Value < .5f ? ("Tournament.Shout", winner) : ("Tournament.Sigh", loser);
        return Texts.FormatTextID(text, about.GetName(), about.Character?.GetAtkMartialSkill()?.Info?.GetName());
    }

    void TellRanks()
    {
        // The sort is stable, so equal scores keep the order of the draw: scores 2, 1, 0, 0 give
        // ranks 1 to 4, and no rank is shared. Ranks above 0 also tell NextStep that the champion
        // has been named.
        var places = UserData.CompetitorMap.Values.OrderByDescending(static one => one.Score).ToList();
        for (int i = 0; i < places.Count; i++)
            places[i].Rank = i + 1;
        if (places[0].IsOurs)
        {
            UserData.WonFirstPrize = true;
            // ChooseContestants picks the make-up of later fields by this count.
            UserData.TimesWon++;
        }
        Tell((GameData.HostEntityID, Texts.FormatTextID("Tournament.Champion", GetSchool(places[0]), places[0].GetName(),
            string.Join('、', places.Skip(1).Take(NamedBesideChampion).Select(static one => one.GetName())))),
            (GameData.KeeperEntityID, Texts.GetText("Tournament.Feast")));
    }

    /// <summary>
    /// Draw compares these names, so all guests without a known alliance pass for one school and
    /// are kept apart like schoolmates.
    /// </summary>
    static string GetSchool(CompetitorData one) => one.IsOurs ? OwnSchool.UserData.SchoolName
        : Alliances.GetAllianceInfo(one.Character?.Alliance)?.GetName() ?? Texts.GetText("Tournament.Stranger");

    static void Tell(params ReadOnlySpan<(string Speaker, string Text)> lines)
    {
        // The end carries the same ID that InitModel registers with StoryEnd, which is how reading
        // to the last line brings on the next step.
        var told = new QuestMessageData { ID = Story, End = new(Story) };
        foreach (var line in lines)
            told.Texts.Enqueue(line);
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, told);
    }
}
