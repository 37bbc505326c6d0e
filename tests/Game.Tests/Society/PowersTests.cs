using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class PowersTests : IDisposable
{
    readonly WholeGame game = new();

    static SchoolModel School => SchoolModel.Instance;

    public PowersTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    /// <summary>Enemies always, robbers while the school is small; and a grown one has enemies for what it is, as long as there is no friendship.</summary>
    [Theory]
    [InlineData("chizhen", -50, false, true)]
    [InlineData("chizhen", -49, true, false)]
    [InlineData("robber", -50, false, true)]
    [InlineData("robber", -50, true, false)]
    [InlineData("sanfen", -1, false, false)]
    [InlineData("sanfen", -1, true, true)]
    [InlineData("sanfen", null, true, true)]
    [InlineData("sanfen", 49, true, true)]
    [InlineData("sanfen", 50, true, false)]
    public void WhoAttacksHasAReason(string who, int? relation, bool isGrown, bool attacks)
    {
        if (relation is { } value)
            School.ChangeAllianceRelationValue(who, value, ValueAlterMode.Set, showMsg: false);
        foreach (int id in CharacterModel.Instance.GetPlayerChrIDList())
            CharacterModel.Instance.GetChrByID(id)!.SetStatRawValue(CharacterPropertyType.Moral, 40);
        School.UpdateMoral();
        if (isGrown)
            Grow();

        Assert.Equal(attacks, AllianceModel.Instance.WantsToInvade(AllianceModel.Instance.GetAllianceInfo(who)!));
    }

    /// <summary>They are seen two hours before. Who makes peace meanwhile sees them turn back.</summary>
    [Theory]
    [InlineData(-50, true)]
    [InlineData(-20, false)]
    public void PeaceInTimeTurnsThemBack(int relation, bool arrive)
    {
        School.ChangeAllianceRelationValue("chizhen", -50, ValueAlterMode.Set, showMsg: false);
        Wait();
        QuestModel.Instance.Messages.Clear(); // nobody attacks in the middle of a story
        School.UserData.NextInvadeTime = 0;
        Wait();
        Assert.Equal("chizhen", School.UserData.Invasion?.AllianceID);
        School.ChangeAllianceRelationValue("chizhen", relation, ValueAlterMode.Set, showMsg: false);
        for (int quarter = 0; quarter < 8; quarter++)
            Wait();

        Assert.Equal(arrive, School.UserData.Invasion is { Intruders.Count: > 0 });
    }

    /// <summary>A defeat costs what was told: those who fought, a part of the money and at most five dear things. All others live, and the enemy has had his fight.</summary>
    [Fact]
    public void ADefeatCostsWhatWasTold()
    {
        ItemModel.Instance.Money = 999;
        ItemModel.Instance.CreateItemInInventory("honey", 8, 0, false);
        ItemModel.Instance.CreateItemInInventory("silk", 8, 0, false);
        var members = CharacterModel.Instance.GetPlayerChrIDList().ToList();
        var here = new Invasion { AllianceID = "chizhen" };
        here.Intruders.AddRange(AllianceModel.Instance.Invade(here.Alliance!, 0));

        School.DefendFailed(here, members[3..]);

        Assert.Equal(members[..3], CharacterModel.Instance.GetPlayerChrIDList());
        Assert.Equal(999 - 99, ItemModel.Instance.Money);
        Assert.InRange(ItemModel.Instance.GetInventoryItemAmount("silk"), 3, 7);
        Assert.Equal(10, School.GetAllianceRelation("chizhen"));
        Assert.Equal(8, ItemModel.Instance.GetInventoryItemAmount("honey"));
        Assert.All(here.Intruders, static id => Assert.Null(CharacterModel.Instance.GetChrByID(id)));
    }

    /// <summary>What has been eaten while the player thought about it is not given away.</summary>
    [Fact]
    public void AGiftIsThereOrIsNone()
    {
        School.ChangeAllianceRelationValue("zhoushan", 10, ValueAlterMode.Set, showMsg: false);
        Wait();
        var school = AllianceModel.Instance.GetAllianceInfo("zhoushan")!;
        var (item, amount) = AllianceModel.Instance.GetDemand(school.ID)!.Value;
        ItemModel.Instance.ConsumeInventoryItemByInfoID(item.ID, ItemModel.Instance.GetInventoryItemAmount(item.ID), exceptPoisoned: false);
        ItemModel.Instance.CreateItemInInventory(item.ID, amount - 1, 0, false);
        Assert.False(AllianceModel.Instance.Give(school, item, amount));
        Assert.Equal(10, School.GetAllianceRelation(school.ID));

        ItemModel.Instance.CreateItemInInventory(item.ID, 1, 0, false);
        int worth = AllianceModel.Instance.Weigh(school, amount).Worth;
        Assert.True(worth > 0 && AllianceModel.Instance.Give(school, item, amount));
        Assert.Equal((10 + worth, worth, null), (School.GetAllianceRelation(school.ID), AllianceModel.Instance.GetOwnFavor(school.ID), AllianceModel.Instance.GetDemand(school.ID)));
    }

    /// <summary>Two days away, and back with a better place the more he knows.</summary>
    [Theory]
    [InlineData(0, 20)]
    [InlineData(600, 400)]
    public void AContestIsWonByWhoKnowsMore(int level, int money)
    {
        var who = CharacterModel.Instance.GetChrByID(CharacterModel.Instance.GetPlayerChrIDList()[1])!;
        who.ChangeKnowledgeSkillLevel("cooking", level, ValueAlterMode.Set);
        ItemModel.Instance.Money = 0;
        School.UserData.NextEventTime = int.MaxValue; // nobody digs up coins meanwhile
        AllianceModel.Instance.Send(who.ID, AllianceModel.Instance.GetAllianceInfo("zhoushan")!, "cooking");
        TestGame.Live(1);
        Assert.Equal((DispatchType.Outing, 0), (who.Work!.Dispatch, ItemModel.Instance.Money));
        TestGame.Live(1);
        Wait();
        Assert.NotEqual(DispatchType.Outing, who.Work!.Dispatch);
        Assert.Equal(money, ItemModel.Instance.Money);
    }

    /// <summary>An avenger finds the party wherever it is, but there are days before the next one; and who has won is content, also if others have won for him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHatesOneOfThePartyComesForHim(bool pays)
    {
        int leader = CharacterModel.Instance.LeaderChrID;
        MapModel.Instance.MoveTo("linjiang", "market");
        var avenger = (CharacterEntity)MapEntityModel.Instance.GetEntityData("linjiang-smith")!;
        SocialContactModel.Instance.ChangeHatred(avenger.TargetID, leader, 60);
        Assert.False(SocialContactModel.Instance.RevengePlayer(avenger, leader));

        TestGame.Live(2);
        Assert.True(SocialContactModel.Instance.RevengePlayer(avenger, leader));
        Assert.True(MapModel.Instance.IsPlayerPosition(avenger.LocationID, avenger.RegionID));
        Assert.False(SocialContactModel.Instance.RevengePlayer(avenger, leader));

        var winner = avenger;
        if (pays)
        {
            winner = (CharacterEntity)MapEntityModel.Instance.GetEntityData("linjiang-grocer")!;
            winner.SetTemporaryValue(EntityTempValue.HiredBy, avenger.TargetID);
        }
        SocialContactModel.Instance.Forgive(winner, [leader]);
        Assert.False(avenger.HatesLeader);
    }

    /// <summary>Deadly hatred has no price, and who feels it takes nothing from the leader. But he takes back his own note, once the hired knife is beaten.</summary>
    [Fact]
    public void WhoHatesToDeathTakesOnlyHisNoteBack()
    {
        MapModel.Instance.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !MapModel.Instance.IsMoving);
        var hater = (CharacterEntity)MapEntityModel.Instance.GetEntityData("linjiang-grocer")!;
        SocialContactModel.Instance.ChangeHatred(hater.TargetID, CharacterModel.Instance.LeaderChrID, 60);
        int money = ItemModel.Instance.Money;
        MapModel.Instance.InteractingEntity = hater;
        MapInteractionModel.Instance.GeneralInteraction(GeneralInteractionType.DissolveHatred);
        var errand = RandomQuestModel.Instance.GetQuestDataByEntityID(hater.ID)!;
        Assert.Equal((money, true, false), (ItemModel.Instance.Money, errand.Tracing, Offers(GeneralInteractionType.Give)));

        errand.FinishedStage.Add(0);
        Assert.True(Offers(GeneralInteractionType.Give));

        bool Offers(GeneralInteractionType deed)
        {
            var offered = new List<GeneralInteraction>();
            hater.GetGeneralInteractions(offered);
            return offered.Exists(one => one.Type == deed);
        }
    }

    /// <summary>Who hates somebody far away sharpens his knife, and one hears of it; who has him before his eyes has no need to.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void OldGrudgesAreHeardOf(bool areNeighbours, int errands)
    {
        TestGame.Live(1);
        var people = MapEntityModel.Instance.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
            .Where(static who => who.Character?.Alliance == "civilian" && MapEntityAIManager.Instance.GetMapEntityAI(who.ID)?.AIType == EntityAIType.Entity).GroupBy(static who => who.LocationID).ToList();
        var hater = people[0].First();
        SocialContactModel.Instance.ChangeHatred(hater.TargetID, (areNeighbours ? people[0].Last() : people[1].First()).TargetID, 60);
        MapEntityAIModel.Instance.GameData.KillRandomQuestRate = 1;
        EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        Assert.Equal(errands, RandomQuestModel.Instance.Quests.Count(errand => errand.InfoID == "old-grudge" && errand.IndexOf(hater.ID) == 0));
    }

    /// <summary>A quarter of an hour.</summary>
    static void Wait()
    {
        for (int now = TimeModel.Instance.TotalQuarters; TimeModel.Instance.TotalQuarters == now;)
            Scene.Frame(.1f);
    }

    static void Grow()
    {
        var saved = SaveFiles.None;
        saved.Write("Technology", new TechUserData { ResearchDataMap = { ["research_upgrade1"] = new() { Status = ResearchStatus.Completed } } });
        TechnologyModel.Instance.LoadUserData(saved);
    }
}
