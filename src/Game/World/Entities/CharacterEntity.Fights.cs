namespace Songfeng.Game.World;

/// <summary>How somebody on the land comes to fight the party, and how he takes its end.</summary>
partial class CharacterEntity
{
    const int MostTogether = 12, RanksAbove = 2, FriendsThatScare = 3;

    /// <summary>So many go to town together.</summary>
    internal const int UsualParty = 3;

    /// <summary>Two wolves are no better off against the head of a school, or against three travellers of the third year.</summary>
    const float Hopeless = 30, Better = 1.6f;

    /// <summary>
    /// On sight. A bully thinks twice before many and before somebody who is much better; then he and his kind have thought enough for
    /// today.
    /// </summary>
    void FallUponParty(Character character)
    {
        // Whoever comes upon a fight lets it be.
        if (Map.Battle is not null || Info is not null && Map.IsAttackedByOthers(Info))
            return;
        var party = Map.DispatchedChrIDList;
        bool isRival = Info?.HaveProperty(EntityProperty.Rival) == true;
        if (isRival && !Map.IsAttacked)
            StepForward(party);
        if (Info?.HaveProperty(EntityProperty.Bully) == true
            && (party.Count > FriendsThatScare || party.Exists(id => People.GetChrByID(id)?.Rank - character.Rank > RanksAbove))
            || !isRival && IsNoMatchFor(party))
        {
            LetPass(!character.IsHuman ? "Beast.FearsParty"
                : Talks.HasLost(TargetID) ? "Robber.Remembers"
                : Map.IsKnownTo(InfoID) ? "Robber.KnowsParty"
                : party.Count > 1 ? "Robber.FearsParty"
                : "Robber.FearsLeader");
            return;
        }
        // One speaks for all.
        string line = Map.IsAttacked ? "" : GetAttackLine();
        if (line.Length > 0)
            Records.AddRecord(CustomColor.Normal, line);
        if (ActiveAttack || line.Length > 0)
            TellAttack();
        Map.AddActiveAttackEntity(ID, line);
    }

    /// <summary>
    /// All of them against three, against fewer only some. Each fights as is their way, and is as gifted as one of those whom he has come
    /// for, unless they have met before. Whoever comes back meets the same ones.
    /// </summary>
    void StepForward(List<int> party)
    {
        var way = People.GetChrInfoByID(Info!.Contest?.Way);
        var pack = Pack.OrderByDescending(other => other == this).ToArray();
        int count = Math.Min(pack.Length, (pack.Length * party.Count + UsualParty - 1) / UsualParty);
        foreach (var other in pack[count..])
            other.SetTemporaryValue(EntityTempValue.LetsPass, 1);
        for (int i = 0; i < count; i++)
            if (pack[i] is CharacterEntity { Character: { } rival } && People.GetChrByID(party[i % party.Count]) is { } model
                && !pack[i].TempValues.ContainsKey(EntityTempValue.PractisedFor))
                People.InitKiller(rival, model, model.Rank, way);
    }

    /// <summary>He and his kind do nothing to the party today, and one reads why.</summary>
    void LetPass(string why)
    {
        foreach (var other in Pack)
            other.SetTemporaryValue(EntityTempValue.LetsPass, 1);
        Records.AddRecord(CustomColor.Normal, ToParty(Texts.FormatNextLine(why, GetName())));
    }

    /// <summary>He and those of his kind who are with him.</summary>
    IEnumerable<MapEntityData> Pack => AllHere
        .Where(other => other.InfoID == InfoID && other.State == EntityState.Normal);

    List<int> PackIDs => [.. Pack.Select(static other => other.TargetID)];

    /// <summary>
    /// Beasts and robbers make way for masters, and for whoever is clearly better and has beaten them or enough of their kind already,
    /// unless somebody has been sent after them.
    /// </summary>
    bool IsNoMatchFor(List<int> party) => Info?.HaveProperty(EntityProperty.Spares) == true && Errands.GetQuestDataByEntityID(ID) is null
        && (BattleManager.CalcLead([.. party], [.. PackIDs]) > Hopeless
            || (Talks.HasLost(TargetID) || Map.IsKnownTo(InfoID)) && IsOutmatchedBy(party));

    /// <summary>He does his sums. Who falls strikes no more, which helps the smaller side.</summary>
    bool IsOutmatchedBy(List<int> party)
    {
        var pack = PackIDs;
        return BattleManager.CalcLead([.. party], [.. pack]) * Falling(pack.Count) / Falling(party.Count) >= Better;

        static float Falling(int count) => 2f * count / (count + 1);
    }

    /// <summary>What he says when he bars somebody's way; many say nothing.</summary>
    public string GetAttackLine()
    {
        string? said = KeepsPartyOut ? Texts.GetText(ForParty("Fight.Intruder", "Fight.Intruders"))
            : Info?.Words["AttackText"]?.Map.Values.ToList() is { Count: > 0 } lines ? Texts.GetNext("Attack." + InfoID, lines) : null;
        return said is null ? "" : ScriptTexts.Fill(ToParty(said), Character, People.GetLeader());
    }

    /// <summary>Whoever is struck, and all around who stand by him.</summary>
    public List<CharacterEntity> FindSide()
    {
        var together = new List<CharacterEntity> { this };
        foreach (var one in AllHere)
            if (together.Count < MostTogether
                && one != this
                && one is CharacterEntity { Character: { IsJoinedSchool: false } other, State: EntityState.Normal } near
                && !Entities.IsFollower(near.ID)
                && StandsBy(near, other))
                together.Add(near);
        return together;
    }

    /// <summary>What it would come to with him and all on his side.</summary>
    /// <param name="isStruck">The party strikes first, and that makes an enemy of his school.</param>
    public MapBattle ForeseeFight(List<CharacterEntity> side, bool isStruck)
    {
        var battle = new MapBattle
        {
            Players = [.. Map.DispatchedChrIDList.Union(Entities.GetAssistants().Except(side).Select(static friend => friend.TargetID))],
            Enemies = [.. side.Select(static one => one.ID)], PlayerProvoke = true,
        };
        battle.NoDeath = MapModel.IsSpared(battle, isStruck ? Character : null);
        return battle;
    }

    /// <summary>Whoever notices what is done to him strikes, so one reads before that it ends so, and what it costs to lose.</summary>
    public string ForetellAnger(string why) => Texts.GetText(why) + '\n' + Map.TellStakes(ForeseeFight(FindSide(), isStruck: false)) + '。';

    /// <summary>He and his side strike back.</summary>
    public void FightPlayer()
    {
        TellAttack();
        var together = FindSide();
        var friends = new HashSet<string>();
        foreach (var near in together.Skip(1))
            if (near.Character is { IsHuman: true } other)
            {
                RecordModel.Say("Fight.Helper", near.GetName());
                if (other.Alliance != Character?.Alliance && Alliances.GetAllianceInfo(other.Alliance) is { IsFamily: true } school)
                    friends.Add(school.GetName());
            }
        Map.SetBattle(new()
        {
            Players = [.. Map.DispatchedChrIDList], Enemies = [.. together.Select(static one => one.ID)], PlayerProvoke = true,
            Line = friends.Count > 0 ? Texts.FormatNextLine("Fight.HasFriends", GetName(), string.Join('、', friends)) : "",
        });
    }

    /// <summary>A friendly bout with one of the party.</summary>
    public void CompetePlayer(int playerID) =>
        Map.SetBattle(new() { Type = BattleType.Compete, Players = [playerID], Enemies = [ID], PlayerProvoke = true, NoDeath = true });

    internal void BeginToFight()
    {
        Entities.SetFollower(ID, false);
        // Who has asked to be taken in doesn't stay for more.
        if (OwnSchool.StopAsking(TargetID))
            SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + 1);
        FireEvent(EntityEvent.FightPlayer, People.LeaderChrID);
    }

    internal void OnBattleEnd(MapBattle battle, BattleResult result)
    {
        State = EntityState.Normal;
        bool hasWon = result == BattleResult.PlayerLose;
        // However it ended, he has had enough for today.
        if (battle.Type == BattleType.Kill)
            SetTemporaryValue(EntityTempValue.LetsPass, 1);
        // Nobody has paid them to wait.
        if (result == BattleResult.PlayerEscape && TempValues.ContainsKey(EntityTempValue.HiredBy))
            Entities.AddToDestructionList(ID, isDead: false);
        if (result == BattleResult.PlayerEscape)
            return;
        string parting = hasWon ? "Spar.Won" : ChooseAdmission(battle.Players[0]);
        StayInMind(battle, hasWon);
        if (battle.Type == BattleType.Compete)
        {
            SetTemporaryValue(EntityTempValue.CompeteFlag, 1);
            People.GetChrByID(battle.Players[0])?.TakeToHeart(!hasWon, isSeen: true);
            Character?.TakeToHeart(hasWon, isSeen: true);
            if (!FireEvent(hasWon ? EntityEvent.WinCompete : EntityEvent.Defeated, battle.Players[0])
                && !Challenges.EndBout(this, battle.Players[0], hasWon)
                && Character is { IsHuman: true } character)
            {
                Tell(Texts.FormatNextLine(parting));
                // It is no fun with whoever gives up.
                if (Fight.Result != BattleResult.PlayerSurrender)
                    LikeBout(People.GetChrByID(battle.Players[0]), character, hasWon);
            }
            return;
        }
        FireEvent(hasWon ? EntityEvent.WinDuel : EntityEvent.LoseDuel, People.LeaderChrID);
        if (hasWon)
        {
            Ties.Forgive(this, battle.Players);
            if (MovesOn)
                Entities.AddToDestructionList(ID, isDead: false);
            return;
        }
        if (Info?.HaveProperty(EntityProperty.NoFaint) == true)
        {
            Die(killByPlayer: true);
            if (battle.PlayerProvoke && Character is { Betrayed: false } dead)
                Alliances.OnMemberKilledByPlayer(dead.Alliance, dead.Gen);
        }
        else
        {
            Talks.RememberDefeat(TargetID);
            Faint(byTrigger: false);
        }
    }

    /// <summary>Who has met the same one before sees what has become of him since: last time it was the other who lay there, or it took longer.</summary>
    string ChooseAdmission(int fighter) => GetLastBout(fighter) switch
    {
        Memories.LostDuel or Memories.LostSparring => "Spar.Turned",
        not null when BattleManager.CalcLead([fighter], [TargetID]) >= Better => "Spar.LostAgain",
        _ => "Spar.Lost",
    };

    string? GetLastBout(int fighter) => Ties.FindSocialData(fighter)?
        .RecallWith(GetName(), Memories.WonDuel, Memories.LostDuel, Memories.WonSparring, Memories.LostSparring)?.Text;

    /// <summary>
    /// To have fought somebody of name makes up a life. Of other bouts one speaks for some days. Whoever lay on the ground while the others won
    /// keeps quiet about it.
    /// </summary>
    void StayInMind(MapBattle battle, bool hasWon)
    {
        bool isGreat = Info?.HaveProperty(EntityProperty.Rival) == true || Challenges.IsChallenger(ID);
        if (battle.Enemies[0] == ID && (isGreat || battle.Type == BattleType.Compete && Character?.IsHuman == true))
            foreach (int fighter in battle.Players.Where(fighter => hasWon || !Fight.FallenChrIDs.Contains(fighter)))
                Ties.AddRecord(fighter, isGreat ? hasWon ? Memories.LostDuel : Memories.WonDuel : hasWon ? Memories.LostSparring : Memories.WonSparring,
                    GetName());
    }

    /// <summary>Schools stand by their own and their friends, guards by townspeople, who go home themselves. No traitor is helped, or helps.</summary>
    bool StandsBy(CharacterEntity near, Character other) =>
        Team != 0 && near.Team == Team
        || Character is { Betrayed: false, Alliance: var attacked } && !other.Betrayed
            && (other.Alliance == attacked ? attacked != Alliances.GameData.CivilianID : Alliances.StandsBy(other.Alliance, attacked));

    void TellAttack() => Records.AddRecord(CustomColor.Red, Texts.ReplaceParam(
        Texts.FormatNextLine(ForParty("Fight.RunsAtYou", "Fight.RunsAtAll")), "ENTITY", GetName()));

    /// <summary>The first text is for somebody alone, the second for several.</summary>
    static string ForParty(string alone, string together) => Map.DispatchedChrIDList.Count > 1 ? together : alone;

    /// <summary>What is written for several, as somebody who walks alone hears it.</summary>
    static string ToParty(string said) => ForParty(said.Replace(Texts.GetText("Word.YouAll"), Texts.GetText("Word.You")), said);
}
