using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Martial;

public sealed class TournamentTests : IDisposable
{
    /// <summary>Fights end like this, or are fought; what is asked gets no answer.</summary>
    sealed class Fights(BattleResult? result) : PanelHost
    {
        public int Count;

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (panel != Panel.MapEnemyMessage)
                return true;
            Count++;
            var fight = (BattleData)what!;
            if (result is { } told)
                fight.Ended!(told);
            else
                FightOut(fight);
            return true;
        }
    }

    static void FightOut(BattleData fight)
    {
        Fight.AutoBattle = true;
        Fight.EnterBattle(fight);
        TestGame.Repeat(() => Fight.Step(10), until: () => !Fight.StartedBattle);
        Fight.Exit();
    }

    readonly WholeGame game = new();
    static MapEntityData Host => Entities.GetEntityData("dengjiao-gong")!;

    public void Dispose() => game.Dispose();

    /// <summary>Saved and loaded after each bout it goes on; everybody but one loses once, and the better one gets, the more it brings.</summary>
    [Theory]
    [InlineData(BattleResult.PlayerWin, 1)]
    [InlineData(BattleResult.PlayerLose, 0)]
    public void TheLeaderFightsHisWay(BattleResult result, int champions)
    {
        Gather();
        var fights = new Fights(result);
        GlobalManager.Panels = fights;
        int prestige = OwnSchool.GetPrestige();
        float potential = People.GetLeader()!.Potential = 0;
        Tournament.StartCompetition(Host);
        int guests = Tournament.GetField(0).Count;
        ReadOn(step =>
        {
            if (step % 5 == 4)
                Reload(fights);
        });
        Assert.Equal(14, guests);
        var leader = Tournament.GetField(0).Single(static one => one.IsOurs);
        Assert.Equal((4, 1), (Tournament.GetField(0).Max(static one => one.Score), Tournament.GetField(4).Count));
        Assert.Equal(champions == 1, leader.Rank == 1);
        Assert.True(Map.IsPlayerPosition(leader.Entity!.LocationID, leader.Entity.RegionID));
        Assert.Equal(champions == 1, Tournament.WonFirstPrize);
        Assert.Equal(champions == 1, Ties.GetSocialData(leader.ChrID).Recall(Memories.WonTournament) is not null);
        Assert.Equal(champions == 1, Quests.GetQuestData("keeper-night") is not null);
        Assert.Equal($"{(champions == 1 ? leader.Score : 1)} fights, {3 * leader.Score + 2} merits, {(leader.Score + 1) * 40 + 100 * champions} prestige",
            $"{fights.Count} fights, {PointStores.GetAccumulatePoint("tournament")} merits, {OwnSchool.GetPrestige() - prestige} prestige");

        Assert.Equal(Math.Min(5, leader.Score + 1), Items.GetBackpackItemAmount(Tournament.GameData.CommonPrizeID));
        Assert.True(People.GetLeader()!.Potential > potential, "Whoever watches masters learns something.");
        // Nobody beats the gong twice in a year, and after four days all go home.
        Tournament.StartCompetition(Host);
        Assert.DoesNotContain(Quests.Messages, static lines => lines.ID == TournamentModel.Story);
        var people = Tournament.GetField(0).Select(static one => one.Entity!).ToList();
        Time.Pass(4 * 1440);
        TestGame.RunUntil(static () => Tournament.State == TournamentState.NotStarted);
        Assert.DoesNotContain(people, static one => one.TempValues.ContainsKey(EntityTempValue.PauseAI));
    }

    /// <summary>The schools want their lamp back: whoever has won it often meets nobody who has just begun. None of them sends half of the guests.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 2)]
    public void WhoHasWonMeetsBetterGuests(int timesWon, int youngest)
    {
        Gather(timesWon);
        Tournament.StartCompetition(Host);
        var guests = Tournament.GetField(0).Where(static one => !one.IsOurs).Select(static one => one.Character!).ToList();
        Assert.Equal(youngest, guests.Min(static one => one.Gen));
        Assert.All(guests.CountBy(static one => one.Alliance), static school => Assert.InRange(school.Value, 1, 3));
    }

    /// <summary>However many they are, one is left, each has met somebody in all rounds but one at most, and nobody's branch crosses another.</summary>
    [Fact]
    public void NobodyIsSparedTwice()
    {
        for (int count = 2; count <= 40; count++)
        {
            // The lucky always win.
            var field = new int[count];
            foreach (var round in Bracket.Draw(count))
            {
                var places = round.SelectMany(static pair => pair.Other < 0 ? [pair.One] : (int[])[pair.One, pair.Other]);
                Assert.Equal(Enumerable.Range(0, field.Length).Reverse(), places);
                field = [.. round.Select(pair => pair.Other < 0 ? field[pair.One] + 1 : Math.Max(field[pair.One], field[pair.Other])).Reverse()];
            }
            Assert.InRange(Assert.Single(field), 0, 1);
        }
    }

    /// <summary>Whoever has come along takes part. Masters of one school meet others first, then each other, and all go home well.</summary>
    [Fact]
    public void ASchoolOfMastersWins()
    {
        Gather();
        GlobalManager.Panels = new Fights(null);
        foreach (var member in People.GetPlayerChrIDList().Select(static id => People.GetChrByID(id)!))
        {
            foreach (string skill in member.MartialSkills.Keys.ToArray())
                member.ChangeMartialSkillLevel(skill, 500, ValueAlterMode.Set);
            // Chance has no say in it.
            foreach (var strength in (ReadOnlySpan<CharacterPropertyType>)[CharacterPropertyType.Atk, CharacterPropertyType.HitChance])
                member.ChangeAttribute(strength, 5000, ValueAlterMode.Increase);
        }
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList());
        Tournament.StartCompetition(Host);
        var field = Tournament.GetField(0);
        Assert.Equal((18, true), (field.Count, field[^1].Character!.IsLeader));
        for (int i = field.Count - 1; i > 0; i -= 2)
            Assert.False(field[i].IsOurs && field[i - 1].IsOurs);

        ReadOn(static _ => { });
        Assert.True(Tournament.GetField(0).Single(static one => one.Rank == 1).IsOurs);
        Assert.True(Triggers.GetVariable("bouts-won")?.IntValue > 0); // the yard at home shows it
        Assert.All(Tournament.GetField(0).Where(static one => one.IsOurs),
            static one => Assert.Equal((EntityState.Normal, one.Character!.GetMaxValue(CharacterPropertyType.HP)),
                (one.Entity!.State, one.Character.GetCurrentValue(CharacterPropertyType.HP))));
        // Until all go home the guests have no time for anybody; whoever has come along has.
        People.GetLeader()!.Work!.Dispatch = DispatchType.Travel;
        Assert.All(Tournament.GetField(0), static one => Assert.Equal(!one.IsOurs,
            MapInteractionModel.WhyNot(GeneralInteractionType.SpendNight, one.Entity!) == Texts.FormatTextID("Tournament.Busy", one.Entity!.GetName())));
    }

    /// <summary>The player may go for a bowl of noodles, but not when the last two are called.</summary>
    [Fact]
    public void NobodyMissesTheFinal()
    {
        Gather();
        GlobalManager.Panels = new Fights(BattleResult.PlayerLose);
        Tournament.StartCompetition(Host);
        int skipped = 0;
        ReadOn(_ =>
        {
            if (!Tournament.CanSkip)
                return;
            Quests.Messages.Clear();
            Tournament.SkipAhead();
            skipped++;
            Assert.Empty(Tournament.GetField(4));
        });
        Assert.NotEqual(0, skipped);
    }

    [Fact]
    public void DogsAreNotCalled()
    {
        Gather();
        GlobalManager.Panels = new Fights(BattleResult.PlayerLose);
        var dog = People.Members.First(static member => !member.IsLeader);
        dog.Gender = GenderType.Animal;
        Map.DispatchedChrIDList.Add(dog.ID);
        Tournament.StartCompetition(Host);
        Assert.Equal((true, false), (Tournament.IsCompetitor(People.LeaderChrID), Tournament.IsCompetitor(dog.ID)));
    }

    [Fact]
    public void TwoGuestsAreTooFew()
    {
        Gather();
        GlobalManager.Panels = new Fights(BattleResult.PlayerLose);
        foreach (var guest in Tournament.GetField(0).Skip(2))
            Entities.AddToDestructionList(guest.Entity!.ID, isDead: false);
        Scene.Frame(0);
        Tournament.StartCompetition(Host);
        Assert.False(Tournament.IsCompetitor(People.LeaderChrID));
    }

    /// <summary>The schools go home before the last bout.</summary>
    [Fact]
    public void NobodyWinsAfterAllWhoHasLost()
    {
        Gather();
        var left = Tournament.GetField(0).MinBy(static one => one.Character!.GetCurrentValue(CharacterPropertyType.Atk))!;
        string name = left.GetName();
        foreach (var other in Tournament.GetField(0))
            other.IsOut = other != left;
        Time.Pass(Tournament.RemainTime * TimeModel.MinutesPerQuarter);
        TestGame.RunUntil(static () => Tournament.State == TournamentState.NotStarted);
        Assert.Contains(Records.Lines, line => line.Text.Contains("头名是") && line.Text.Contains(name));
    }

    /// <summary>When the schools go home from the feast, whoever has come with the party stays with it.</summary>
    [Fact]
    public void NobodyOfThePartyLeavesWithTheGuests()
    {
        Gather();
        Map.MoveTo("dengjiao", RegionKey.Split(Tournament.GameData.HallID)!.Value.RegionID);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Time.Pass((Tournament.RemainTime - 2) * TimeModel.MinutesPerQuarter);
        TestGame.RunUntil(static () => Tournament.RemainTime == 2);
        var companion = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
            .First(static one => one is { Dynamic: false, HaveAI: true, State: EntityState.Normal } && !Tournament.IsCompetitor(one.TargetID));
        Ties.GetSocialData(companion.TargetID).SetImpression(People.LeaderChrID, ChrRelation.MostImpression);
        Entities.SetMate(companion.ID);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, companion);
        var member = Entities.GetEntityData("yingzuiya-hunter")!;
        OwnSchool.EnrollChr(member.ID, byTrigger: true);
        Map.DispatchedChrIDList.Add(member.TargetID);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, member);
        TestGame.RunUntil(static () => Tournament.State == TournamentState.NotStarted);
        Assert.Equal((true, true), (companion.IsBesideParty, member.IsBesideParty));
    }

    /// <summary>As a player does, until all is over.</summary>
    static void ReadOn(Action<int> meanwhile)
    {
        for (int step = 0; Tournament.State == TournamentState.Started; step++)
        {
            Assert.True(step < 150, "It never ends.");
            meanwhile(step);
            if (Quests.Messages.TryDequeue(out var lines))
                lines.End?.Happen();
            Scene.Frame(0);
        }
    }

    /// <summary>The morning on which all have come, with the party among them.</summary>
    static void Gather(int timesWon = 0)
    {
        WholeGame.Found();
        var saved = SaveFiles.None;
        saved.Write(Time.FileStem, new TimeUserData { GameNow = 80 * 86400 });
        saved.Write(Tournament.FileStem, new TournamentUserData { TimesWon = timesWon });
        Time.LoadUserData(saved);
        Tournament.LoadUserData(saved);
        Time.StartTime();
        Time.Pass(2 * 1440);
        TestGame.RunUntil(static () => Tournament.State == TournamentState.Started);
        Map.MoveTo("dengjiao", "training");
    }

    static void Reload(PanelHost panels)
    {
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        GlobalManager.Panels = panels;
    }
}
