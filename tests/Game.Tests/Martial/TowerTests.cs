using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Martial;

public sealed class TowerTests : IDisposable
{
    /// <summary>Who sits down has waited already, fights end as he likes, and each question gets the same answer.</summary>
    sealed class Visitor : PanelHost
    {
        public BattleResult? Result = BattleResult.PlayerWin;
        public List<string> Floors = [];
        public int Warnings;

        public string Asked = "";
        public Action<bool> Answer = static _ => { };

        public override void Ask(string content, bool canRefuse, Action<bool> answer)
        {
            Warnings++;
            Asked = content;
            Answer = answer;
        }

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            switch (what)
            {
                case InteractionProgressArgs progress: progress.FinishCallback!(); break;
                case BattleData fight when Result is { } result: fight.Ended!(result); break;
                case DialogData { DialogID: "wudao_start" } question:
                    Floors = [.. question.ContentMap.Values.Select(static answer => answer.Text)];
                    question.ContentMap[0].Action!();
                    break;
            }
            return true;
        }
    }

    readonly WholeGame game = new();
    readonly Visitor visitor = new();
    static Character Leader => People.GetLeader()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void FifteenTimesFiveCushionsLeadToTheTop()
    {
        Enter();
        int talent = Leader.GetCurrentValue(CharacterPropertyType.Vigour);
        for (int floor = 0; floor < 15; floor++)
        {
            Assert.Equal(floor, Tower.CurrentStage);
            var (stage, shades) = (Tower.GetStageInfo(floor), Inside.OfType<CharacterEntity>().Where(static one => !one.Character!.IsJoinedSchool).ToList());
            Assert.All(shades, shade => // they are stronger on each floor
                Assert.Equal(stage.DifficultyModifierStack, shade.Character!.FirstModifier(Tower.GameData.DifficultyModifierID)?.Stack ?? 0));
            if (stage.Guardian is { } keeper)
                Assert.Contains(shades, shade => shade.InfoID == Tower.GetEnemyInfo(keeper).EntityInfoID);
            for (int bout = 0; bout < 5; bout++)
            {
                Tower.NextStage();
                Assert.Equal(floor, Tower.CurrentStage);
                SitDown();
                Assert.Equal(bout + 1, Tower.FinishedCountInCurrentStage);
            }
            if (floor == 7)
                Reload();
            Tower.NextStage();
            Arrive();
        }
        var story = Quests.Messages.Single(static lines => lines.End is not null);
        Assert.DoesNotContain(story.Texts, static line => line.Text.Contains('\n')); // of several endings one is told
        var top = story.End!;
        top.Happen();
        Quests.Messages.Clear();
        Arrive();
        Assert.Equal(("shita", "pagoda", false), (Map.CurMapID, Map.CurRegionID, Tower.IsStageOn));
        Assert.Equal(talent + 5, Leader.GetCurrentValue(CharacterPropertyType.Vigour));
        Assert.Empty(Inside);
        Assert.InRange(Points, 500, 5000);
        Items.CreateItemInBackpack("tower-key", 1, 0, showMsg: false);
        Tower.EnterTower();
        Assert.Equal(["第一层", "第六层", "第十一层", "今天算了"], visitor.Floors);
        Arrive();
        Assert.True(Tower.IsStageOn);
        top.Happen();
        Assert.Equal(talent + 5, Leader.GetCurrentValue(CharacterPropertyType.Vigour)); // the land looks the same the second time
    }

    /// <summary>What is sure is over at once, on the whole floor, and the next one is told before one climbs.</summary>
    [Fact]
    public void NobodyFightsWhatIsSure()
    {
        Enter();
        foreach (var strength in (ReadOnlySpan<CharacterPropertyType>)[CharacterPropertyType.Atk, CharacterPropertyType.HitChance, CharacterPropertyType.Def,
            CharacterPropertyType.ForceDef])
            Leader.ChangeAttribute(strength, 9000, ValueAlterMode.Increase);
        int learnt = Leader.GetCurrentValue(CharacterPropertyType.Experience);
        visitor.Result = null;
        SitDown();
        Assert.NotNull(Map.Battle);
        Map.SitThrough();
        Assert.Equal((null, true, learnt), (Map.Battle, Tower.CanClimb, Leader.GetCurrentValue(CharacterPropertyType.Experience)));
        Assert.True(Points > 0);
        Tower.AskToClimb();
        Assert.Contains("稳赢", visitor.Asked);
    }

    /// <summary>Also when the party is sent home from inside.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NothingComesAlongFromInside(bool isBeaten)
    {
        Enter();
        SitDown();
        int points = Points;
        Items.CreateItemInBackpack("tower-bun", 3, 0, showMsg: false);
        Use("tower-slip-5");
        Assert.True(Leader.HaveModifier("wudao_item5"));
        visitor.Result = BattleResult.PlayerLose;
        if (isBeaten)
            SitDown();
        else
            Map.MoveTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        Arrive();
        Assert.False(Tower.IsStageOn || Leader.HaveModifier("wudao_item5"));
        Assert.Equal((0, 0, points), (Items.GetBackpackItemAmount("tower-bun"), Items.GetInventoryItemAmount("tower-bun", exceptPoisonedItem: false), Points));
        Assert.Empty(Inside);
    }

    /// <summary>Whoever was beaten there hears at home when he is good enough for it, and again when he has won, but not at each cushion.</summary>
    [Fact]
    public void AFloorThatWasTooHighIsnt()
    {
        string[] words = Texts.GetLines("Tower.WonAtLast");
        Enter();
        Sit(BattleResult.PlayerLose);
        Items.CreateItemInBackpack(Tower.GameData.KeyID, 1, 0, showMsg: false);
        TestGame.SetTime(40 * 86_400.0);
        foreach (var member in People.Members)
            member.GetStat(CharacterPropertyType.HP)!.SetCurrentRawValue(1);
        bool isWeak = !IsWithinReach();
        foreach (var member in People.Members)
            member.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
        Assert.True(isWeak && IsWithinReach());
        Enter();
        Assert.Equal((1, 0), (Sit(BattleResult.PlayerWin), Sit(BattleResult.PlayerWin)));

        static bool IsWithinReach() => Aims.Kinds.First(static kind => kind.Name == "Tower").Find()
            .Any(static aim => aim.Words[^1].Contains(Texts.GetText("Aim.Tower.WithinReach")));

        int Sit(BattleResult result)
        {
            int before = CountTold();
            visitor.Result = result;
            SitDown();
            Arrive();
            return CountTold() - before;
        }

        int CountTold() => Records.Lines.Count(line => words.Any(line.Text.Contains));
    }

    /// <summary>The route takes him on at once from the place before the tower.</summary>
    [Fact]
    public void WhoWalksHomeHasLeft()
    {
        Enter();
        Use("tower-slip-5");
        Map.StartNavigation(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        TestGame.RunUntil(static () => Map.CurMapID is not ("shita-tower" or "shita"));
        Assert.False(Tower.IsStageOn || Leader.HaveModifier("wudao_item5"));
    }

    /// <summary>Whoever says on the map where he wants to go hears what he leaves behind, and then goes there.</summary>
    [Fact]
    public void TheMapAsksAsTheDoorDoes()
    {
        Enter();
        Map.GoTo("xiemaji", Map.GetMapInfo("xiemaji")!.StartRegionID);
        Arrive();
        Assert.Equal((1, true, "shita-tower"), (visitor.Warnings, Tower.IsStageOn, Map.CurMapID));
        visitor.Answer(true);
        Assert.False(Tower.IsStageOn);
        TestGame.RunUntil(static () => Map.CurMapID is not ("shita-tower" or "shita"));
        Assert.True(Map.IsPassingThrough || Map.CurMapID == "xiemaji");
    }

    /// <summary>Where a slip would be wasted it stays in the bag.</summary>
    [Fact]
    public void SlipsAreUsedUpWhereTheyHelp()
    {
        WholeGame.Found();
        Assert.False(Use("tower-slip-0"));
        Enter();
        for (int i = 0; i < 14; i++)
            Assert.True(Use("tower-slip-" + i), $"slip {i}");
        Assert.DoesNotContain(Enumerable.Range(0, 14), static i => Use("tower-slip-" + i));
        Assert.All(Inside.OfType<CharacterEntity>().Where(static one => !one.Character!.IsJoinedSchool),
            static shade => Assert.True(shade.Character!.HaveModifier("wudao_item0")));
        Assert.All(Map.GetRegions("shita-tower"), static room => Assert.True(Map.IsRegionExplored("shita-tower", room.ID)));
    }

    /// <summary>Each of them once.</summary>
    [Fact]
    public void TrapsMonksAndChestsActOnce()
    {
        Enter();
        var rooms = Map.GetRegions("shita-tower").ToList();
        rooms.ForEach(static room => Tower.TriggerTrap(room.ID));
        Assert.InRange(visitor.Warnings, 2, 6);
        Assert.NotEqual(0, Leader.InjuryMap.Count + Leader.PoisonList.Count);
        int sprung = visitor.Warnings;
        rooms.ForEach(static room => Tower.TriggerTrap(room.ID));
        Assert.Equal(sprung, visitor.Warnings);

        var made = new List<MapEntityData>();
        for (int kind = 0; kind < 6; kind++)
            Entities.CreateEntityData("wudaota-tuteng" + kind, 1, made);
        float potential = Leader.Potential;
        for (int times = 0; times < 2; times++)
            made.ForEach(static monk => Tower.TouchTotem((EnvironmentEntity)monk));
        // A cold stays: that is no wound.
        Assert.Equal(0, Leader.InjuryMap.Values.Count(static hurt => hurt.Info?.Type != InjuryType.Disease) + Leader.PoisonList.Count);
        Assert.InRange(Points, 100, 200);
        Assert.InRange(Leader.Potential - potential, 40, 80);
        Assert.Equal((1, 3, 3), (Stacks(2), Stacks(3), Stacks(4)));

        // Whoever thinks better of it hasn't had his bout yet.
        visitor.Result = null;
        SitDown();
        Map.TurnBack();
        visitor.Result = BattleResult.PlayerWin;
        SitDown();
        foreach (var box in Inside.Where(static thing => thing.InfoID == "tower-box"))
            Tower.OpenBox((EnvironmentEntity)box);
        Assert.Equal((2, 0), (Stacks(3), Stacks(4)));

        static int Stacks(int kind) => Leader.FirstModifier("wudao_tuteng" + kind)?.Stack ?? 0;
    }

    /// <summary>Where no shade has more strength than its own, a monk who takes some of it would be touched for nothing.</summary>
    [Fact]
    public void NoMonkSneezesWhereNobodyIsStrengthened()
    {
        var tables = Tower.GameData;
        int monk = tables.TotemIDList.IndexOf("wudaota-tuteng3"), floors = tables.TowerStageInfos.Count / tables.TotemProbabilityList.Count;
        float[] chances = [.. tables.TowerStageInfos.Select((_, floor) => tables.TotemProbabilityList[floor / floors][monk])];
        Assert.All(tables.TowerStageInfos.Zip(chances), static floor => Assert.True(floor.First.DifficultyModifierStack > 0 || floor.Second == 0));
        Assert.Contains(chances, static chance => chance > 0);
    }

    [Fact]
    public void WhoHasClimbedFiveFloorsMayBeginAboveThemWithAnotherKey()
    {
        WholeGame.Found();
        var saved = SaveFiles.None;
        saved.Write(Tower.FileStem, new TowerUserData { MaxFinishedStage = 4 });
        Tower.LoadUserData(saved);
        Enter();
        Assert.Equal(["第一层", "第六层", "今天算了"], visitor.Floors);
        Map.MoveTo("shita", "pagoda");
        Arrive();
        Tower.EnterTower();
        Arrive();
        Assert.Equal("shita", Map.CurMapID);
    }

    /// <summary>What one shade is worth.</summary>
    [Fact]
    public void HigherFloorsAndASlipBringMoreMerits()
    {
        Enter();
        var kinds = Tower.GameData.TowerEnemyInfos;
        for (int i = 0; i < kinds.Count; i++)
            kinds[i] = kinds[i] with { Bonus = 10 };
        Assert.Equal(10, Win());
        Tower.GameData.TowerStageInfos[0] = Tower.GetStageInfo(0) with { BonusFactor = 1 };
        Assert.Equal(20, Win());
        Use("tower-slip-3");
        Assert.Equal(30, Win());

        static int Win()
        {
            int points = Points, shades = Inside.OfType<CharacterEntity>().Count();
            SitDown();
            return (Points - points) / (shades - Inside.OfType<CharacterEntity>().Count());
        }
    }

    static int Points => PointStores.GetAccumulatePoint("tower");

    static List<MapEntityData> Inside => [.. Entities.GetMapEntities("shita-tower")];

    void Enter()
    {
        if (People.GetLeader() is null)
            WholeGame.Found();
        GlobalManager.Panels = visitor;
        Map.MoveTo("shita", "pagoda");
        Arrive();
        Tower.EnterTower();
        Arrive();
        Assert.Equal(("shita-tower", false), (Map.CurMapID, Tower.HasKey)); // it opens once
    }

    static void SitDown()
    {
        Tower.StartBattle(Inside.First(static thing => thing is { InfoID: "tower-cushion", State: EntityState.Normal }));
        Scene.Frame(.1f);
    }

    static void Arrive()
    {
        for (int i = 0; i < 5; i++)
            Scene.Frame(.1f);
    }

    /// <summary>True if it is used up.</summary>
    static bool Use(string slip)
    {
        Items.CreateItemInBackpack(slip, 1, 0, showMsg: false);
        int before = Items.GetBackpackItemAmount(slip);
        Leader.UseItem(Items.GetBackpackList(ItemType.Other).Select(Items.GetItemDataByID).First(item => item!.InfoID == slip),
            triggerEvent: true, showMsg: false);
        return Items.GetBackpackItemAmount(slip) < before;
    }

    void Reload()
    {
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        GlobalManager.Panels = visitor;
    }
}
