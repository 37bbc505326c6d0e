using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.Society;

public sealed class PowersTests : IDisposable
{
    readonly WholeGame game = new();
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
            OwnSchool.ChangeAllianceRelationValue(who, value, ValueAlterMode.Set, showMsg: false);
        foreach (int id in People.GetPlayerChrIDList())
            People.GetChrByID(id)!.SetStatRawValue(CharacterPropertyType.Moral, 40);
        OwnSchool.UpdateMoral();
        if (isGrown)
            Grow();

        Assert.Equal(attacks, Alliances.WantsToInvade(Alliances.GetAllianceInfo(who)!));
    }

    /// <summary>Who can't stand a friend of the school comes, too, until he is one himself; he still brings his good wishes.</summary>
    [Theory]
    [InlineData(49, 0, false)]
    [InlineData(50, 0, true)]
    [InlineData(50, 50, false)]
    public void AFriendBringsHisEnemies(int friend, int relation, bool attacks)
    {
        var smiths = Alliances.GetAllianceInfo("chizhen")!;
        Grow();
        OwnSchool.ChangeAllianceRelationValue("lu", friend, ValueAlterMode.Set, showMsg: false);
        OwnSchool.ChangeAllianceRelationValue("chizhen", relation, ValueAlterMode.Set, showMsg: false);
        Assert.Equal((attacks, true), (Alliances.WantsToInvade(smiths), Alliances.WishesWell(smiths)));
    }

    /// <summary>Whoever has attacked lets the others come first.</summary>
    [Fact]
    public void EnemiesTakeTurns()
    {
        string[] enemies = ["chizhen", "kuye", "robber"];
        foreach (string enemy in enemies)
            OwnSchool.ChangeAllianceRelationValue(enemy, -100, ValueAlterMode.Set, showMsg: false);
        TestGame.RunUntil(static () => Map.IsAtPeace);
        var came = new List<string>();
        for (int day = 1; day <= 2 * enemies.Length; day++)
        {
            TestGame.SetTime(day * 86_400L);
            Quests.Messages.Clear();
            came.Add(Alliances.TryInvade()!.AllianceID);
        }
        Assert.Equal(enemies, came.Take(3).Order());
        Assert.Equal(came.Take(3), came.Skip(3));
    }

    /// <summary>They come for another reason each time, and only for one that holds: nobody takes the shoes of five people for a shop.</summary>
    [Fact]
    public void WhoComesAgainHasAnotherReason()
    {
        Alliances.GetAllianceInfo("drifters")!.Causes = ["raid-smoke", "raid-tip", "raid-shoes"];
        OwnSchool.ChangeAllianceRelationValue("drifters", -100, ValueAlterMode.Set, showMsg: false);
        TestGame.RunUntil(static () => Map.IsAtPeace);
        Quests.Messages.Clear();
        string?[] came = [.. Enumerable.Range(0, 4).Select(static _ => Alliances.TryInvade()!.CauseID)];
        Assert.Equal(["raid-smoke", "raid-tip"], came.Take(2).Order());
        Assert.Equal(came.Take(2), came.Skip(2));
    }

    /// <summary>Whoever has sat at the table on New Year's Eve puts up with how different the school is, but with no new blow.</summary>
    [Fact]
    public void AnOldDebtIsPaidForGood()
    {
        foreach (int id in People.GetPlayerChrIDList())
            People.GetChrByID(id)!.SetStatRawValue(CharacterPropertyType.Moral, 40);
        OwnSchool.UpdateMoral();
        Grow();
        var lenders = Alliances.GetAllianceInfo("sanfen")!;
        foreach (string story in (ReadOnlySpan<string>)["two-books", "dinner"])
        {
            Assert.True(Alliances.WantsToInvade(lenders));
            Quests.SetQuestStage(story, 40);
            while (Quests.Messages.TryDequeue(out var lines))
                Quests.FinishStage(lines);
        }
        Assert.False(Alliances.WantsToInvade(lenders));
        Alliances.OnMemberHitByPlayer("sanfen", 0);
        Assert.True(Alliances.WantsToInvade(lenders));
    }

    /// <summary>The first blow makes an enemy of a school, whatever it has thought until then.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(-1)]
    [InlineData(-49)]
    public void ABlowIsNeverForgiven(int before)
    {
        OwnSchool.ChangeAllianceRelationValue("chizhen", before, ValueAlterMode.Set, showMsg: false);
        Alliances.OnMemberHitByPlayer("chizhen", 0);
        Assert.Equal(Alliances.GameData.InvadeRelationValue, OwnSchool.GetAllianceRelation("chizhen"));
    }

    /// <summary>Later blows count by rank, and twice at the school's own gate.</summary>
    [Theory]
    [InlineData("linjiang", "inn", 7, -60)]
    [InlineData("zhifei", "library", 7, -70)]
    [InlineData("zhifei", "library", 3, -60)]
    public void ABlowAtTheGateCountsTwice(string place, string region, int rank, int relation)
    {
        Map.MoveTo(place, region);
        TestGame.RunUntil(static () => !Map.IsMoving);
        OwnSchool.ChangeAllianceRelationValue("zhifei", -50, ValueAlterMode.Set, showMsg: false);
        Alliances.OnMemberHitByPlayer("zhifei", rank);
        Assert.Equal(relation, OwnSchool.GetAllianceRelation("zhifei"));
    }

    /// <summary>They are seen two hours before, which don't fly by. Who makes peace meanwhile sees them turn back.</summary>
    [Theory]
    [InlineData(-50, true)]
    [InlineData(-20, false)]
    public void PeaceInTimeTurnsThemBack(int relation, bool arrive)
    {
        OwnSchool.ChangeAllianceRelationValue("chizhen", -50, ValueAlterMode.Set, showMsg: false);
        Wait();
        Quests.Messages.Clear(); // nobody attacks in the middle of a story
        OwnSchool.UserData.NextInvadeTime = 0;
        EventDispatcher.AddListener(Events.Main.SetTime, static speed => Time.PlayerTimeScale = speed);
        Time.PlayerTimeScale = 5;
        Wait();
        Assert.Equal(("chizhen", 1), (OwnSchool.UserData.Invasion?.AllianceID, Time.PlayerTimeScale));
        OwnSchool.ChangeAllianceRelationValue("chizhen", relation, ValueAlterMode.Set, showMsg: false);
        for (int quarter = 0; quarter < 8; quarter++)
            Wait();

        Assert.Equal(arrive, OwnSchool.UserData.Invasion is { Intruders.Count: > 0 });
    }

    /// <summary>Nobody is sent to give presents that he doesn't have, or that wouldn't be enough.</summary>
    [Theory]
    [InlineData(-50, true, true)]
    [InlineData(-50, false, false)]
    [InlineData(-100, true, false)]
    public void APresentIsOnlySpokenOfWhereItHelps(int relation, bool hasIt, bool helps)
    {
        Wait();
        OwnSchool.ChangeAllianceRelationValue("chizhen", relation, ValueAlterMode.Set, showMsg: false);
        var (wanted, amount) = Alliances.GetDemand("chizhen")!.Value;
        Items.ConsumeInventoryItemByInfoID(wanted.ID, Items.GetInventoryItemAmount(wanted.ID), exceptPoisoned: false);
        if (hasIt)
            Items.CreateItemInInventory(wanted.ID, amount, 0, showLog: false);
        OwnSchool.UserData.Invasion = new() { AllianceID = "chizhen" };
        Assert.Equal(helps, OwnSchool.CanReconcile);
        Assert.NotNull(OwnSchool.TellComing());
        if (!helps)
            return;
        Alliances.Give(OwnSchool.UserData.Invasion.Alliance!, wanted, amount);
        Assert.Null(OwnSchool.TellComing());
    }

    /// <summary>Once the school has a name, each of the great ones has its reason, friends as well, one a year.</summary>
    [Fact]
    public void EachSchoolWantsToKnowWhoIsBetter()
    {
        var came = new List<string>();
        TestGame.RunUntil(static () => Map.IsAtPeace);
        Quests.Messages.Clear();
        Assert.Null(Alliances.TryInvade());
        OwnSchool.ChangePrestige(1200, showMsg: false);
        foreach (var school in Alliances.GetSchools())
            OwnSchool.ChangeAllianceRelationValue(school.ID, 100, ValueAlterMode.Set, showMsg: false);
        for (int year = 4; year < 12; year++)
        {
            TestGame.SetTime((year - 1L) * TimeModel.DaysPerYear * 86_400);
            Quests.Messages.Clear();
            if (Alliances.TryInvade() is not { IsChallenge: true } challenge)
                continue;
            came.Add(challenge.AllianceID);
            Assert.Null(Alliances.TryInvade());
            Assert.NotEmpty(challenge.Alliance!.Words.GetText("Challenge"));
        }
        Assert.Equal(Alliances.GetSchools().Select(static school => school.ID).Order(), came.Order());
    }

    /// <summary>Who attacks has heard who stands in the gate: beginners aren't wiped out, masters have a fight. Robbers stay what they are.</summary>
    [Theory]
    [InlineData("sanfen", "zhifei-1", false)]
    [InlineData("sanfen", "zhifei-5", false)]
    [InlineData("kuye", "zhifei-5", false)]
    [InlineData("robber", "zhifei-5", true)]
    public void AttackersAreAMatch(string who, string skills, bool isEasy)
    {
        OwnSchool.ChangePrestige(50_000, showMsg: false);
        foreach (var member in People.Members.ToArray())
        {
            member.Imitate(People.GenerateCharacter(skills)!);
            member.Recover(clearInjuryAndPoison: true, refreshEquipment: false);
        }
        Fight.AutoBattle = true;
        var told = Enumerable.Range(0, 6).Select(_ =>
        {
            var coming = new Invasion { AllianceID = who, IntruderIdx = 9, IsChallenge = who != "robber" };
            Alliances.Muster(coming);
            return Rehearsal.Foresee(new(BattleType.Invade, "", SchoolModel.GetBestDefenders(), coming.Intruders));
        }).ToList();
        // Those who come have only heard of the school: one of them may be too much for it, but not one after the other.
        Assert.InRange(told.Count(static prospect => prospect == Prospect.Hopeless), 0, 2);
        Assert.Equal(isEasy, told.TrueForAll(static prospect => prospect == Prospect.Sure));
    }

    /// <summary>Who attacks reckons with the best of whom he has heard. That they lie in bed, and others will meet him, he doesn't know.</summary>
    [Fact]
    public void NobodyElsewhereKnowsWhoIsHurt()
    {
        for (int i = 0; i < 6; i++)
            People.AddPlayerChr(People.GenerateCharacter("disciple")!);
        foreach (var (i, member) in People.Members.Where(static member => !member.IsLeader).Index())
        {
            member.Imitate(People.GenerateCharacter("zhifei-5")!);
            if (i < 5)
                foreach (string hurt in (string[])["cut", "bruise", "inner", "bone"])
                    member.AddInjury(hurt, 99_000);
        }
        Invasion coming = new() { AllianceID = "chizhen", IntruderIdx = 9 }, knowing = new() { AllianceID = "chizhen", IntruderIdx = 9 };
        Alliances.Muster(coming);
        Alliances.Muster(knowing, SchoolModel.GetBestDefenders());
        Assert.InRange(coming.IntruderIdx, 0, knowing.IntruderIdx - 1);
    }

    /// <summary>
    /// A defeat costs what was told: those who fought, a part of the money and at most five dear things. All others
    /// live, the enemy has had his fight, and who fell there stands on the leader's list, whom he liked also among his memories.
    /// </summary>
    [Fact]
    public void ADefeatCostsWhatWasTold()
    {
        Items.Money = 999;
        Items.CreateItemInInventory("honey", 8, 0, showLog: false);
        Items.CreateItemInInventory("silk", 8, 0, showLog: false);
        var members = People.GetPlayerChrIDList().ToList();
        // What they wear would be dearer to the enemy than silk.
        foreach (var defender in members[3..].Select(People.GetChrByID))
            foreach (var worn in defender!.EquipMap.ToArray().Select(Items.GetItemDataByID).OfType<ItemData>())
            {
                defender.UnEquipItem(worn);
                Items.RemoveItem(worn.ID);
            }
        var here = new Invasion { AllianceID = "chizhen" };
        Alliances.Muster(here);
        var friend = Ties.GetSocialData(members[0]);
        friend.SetImpression(members[3], 80_000);
        // Nothing that lies there afterwards is dearer than silk.
        foreach (var fallen in members[3..].Select(static id => People.GetChrByID(id)!))
            foreach (var worn in fallen.EquipMap.ToArray().Select(Items.GetItemDataByID).OfType<ItemData>())
                fallen.UnEquipItem(worn);

        OwnSchool.UserData.NextInvadeTime = 0;
        OwnSchool.DefendFailed(here, members[3..]);

        Assert.Equal(members[..3], People.GetPlayerChrIDList());
        // The dead are named before anybody counts what is gone.
        Assert.Contains(friend.DeadRelativeList[0].Name, Quests.Messages.Peek().Texts.Peek().Text);
        Assert.DoesNotContain(Records.Lines, static line => line.Text.Contains("丢了"));
        Assert.Equal(members[3..], friend.DeadRelativeList.Select(static dead => dead.MemberID));
        Assert.All(friend.DeadRelativeList, static dead => Assert.Equal(Memories.FellAtGate, dead.Memory?.Text));
        Assert.Equal([true, false], friend.DeadRelativeList.Select(dead => friend.Records.Contains(dead.Memory!)));
        Assert.Equal(999 - 99, Items.Money);
        Assert.True(OwnSchool.UserData.NextInvadeTime > Time.TotalQuarters + 20 * TimeModel.QuartersPerDay); // the school may get up
        Assert.InRange(Items.GetInventoryItemAmount("silk"), 3, 7);
        Assert.Equal(10, OwnSchool.GetAllianceRelation("chizhen"));
        Assert.Equal(8, Items.GetInventoryItemAmount("honey"));
        Assert.All(here.Intruders, static id => Assert.Null(People.GetChrByID(id)));
    }

    /// <summary>Who doesn't take up a challenge pays by what the school earns. What he has spent on the same morning is taken in goods.</summary>
    [Theory]
    [InlineData(5000)]
    [InlineData(300)]
    public void AnEmptyPurseBuysNobodyOff(int money)
    {
        Items.AddMoney(20_000, showMsg: false);
        var nextSeason = SaveFiles.None;
        nextSeason.Write("Time", new TimeUserData { GameNow = TimeModel.DaysPerSeason * 24 * 3600 });
        Time.LoadUserData(nextSeason);
        Items.Money = money;
        Items.CreateItemInInventory("silk", 20, 0, showLog: false);
        var here = new Invasion { AllianceID = "chizhen", IsChallenge = true };
        int price = OwnSchool.GetPrice(here), before = CountWorth();

        OwnSchool.DefendFailed(here, []);

        Assert.Equal(2600, price);
        Assert.Equal(Math.Max(0, money - price), Items.Money);
        Assert.InRange(before - CountWorth(), price - 99, price);

        static int CountWorth() => Items.Money + Items.GetThings(inBackpack: false).ToArray().Sum(static thing => thing.Amount * thing.GetPracticalValue());
    }

    /// <summary>Who has held the gate is known for it and keeps the weapons, worn as they are, and the enemy has had his fight.</summary>
    [Fact]
    public void AHeldGateIsWorthIt()
    {
        var here = new Invasion { AllianceID = "chizhen" };
        Alliances.Muster(here);
        var left = here.Intruders.Select(static id => People.GetChrByID(id)!.GetWeapon()).OfType<ItemData>().ToList();
        int weapons = Count(), renown = OwnSchool.GetPrestige();
        (here.Result, here.Defenders) = (BattleResult.PlayerWin, [.. People.GetPlayerChrIDList().Skip(3)]);
        OwnSchool.UserData.Invasion = here;
        TestGame.RunUntil(static () => OwnSchool.UserData.Invasion is null);
        Assert.Equal((weapons + left.Count, 10), (Count(), OwnSchool.GetAllianceRelation("chizhen")));
        Assert.True(left.Count > 0 && OwnSchool.GetPrestige() > renown);
        Assert.All(left, static weapon => Assert.InRange(weapon.GetPracticalValue(), 1, weapon.GetPracticalValue(ignoreDurability: true) / 2));

        static int Count() => Items.GetInventoryList(ItemType.Equipment).Count;
    }

    /// <summary>Whoever comes onto the land is as strong as his rank and his age make him, not only after his next birthday.</summary>
    [Fact]
    public void WhoIsNewIsAsStrongAsHeWillBeTomorrow()
    {
        TestGame.Live(1);
        foreach (var person in People.UserData.ChrMap.Values.ToArray())
        {
            int life = person.GetMaxValue(CharacterPropertyType.HP);
            CharacterStatUtility.UpdateAllStat(person);
            Assert.Equal((person.Name, person.GetMaxValue(CharacterPropertyType.HP)), (person.Name, life));
        }
    }

    /// <summary>What has been eaten while the player thought about it is not given away.</summary>
    [Fact]
    public void AGiftIsThereOrIsNone()
    {
        OwnSchool.ChangeAllianceRelationValue("zhoushan", 10, ValueAlterMode.Set, showMsg: false);
        Wait();
        var school = Alliances.GetAllianceInfo("zhoushan")!;
        var (item, amount) = Alliances.GetDemand(school.ID)!.Value;
        Items.ConsumeInventoryItemByInfoID(item.ID, Items.GetInventoryItemAmount(item.ID), exceptPoisoned: false);
        Items.CreateItemInInventory(item.ID, amount - 1, 0, showLog: false);
        Assert.False(Alliances.Give(school, item, amount));
        Assert.Equal(10, OwnSchool.GetAllianceRelation(school.ID));

        Items.CreateItemInInventory(item.ID, 1, 0, showLog: false);
        int worth = Alliances.Weigh(school, amount).Worth;
        Assert.True(worth > 0 && Alliances.Give(school, item, amount));
        Assert.Equal((10 + worth, worth, null), (OwnSchool.GetAllianceRelation(school.ID), Alliances.GetOwnFavor(school.ID), Alliances.GetDemand(school.ID)));
    }

    /// <summary>What a school is brought counts half from somebody whom nobody knows, and half from an enemy.</summary>
    [Theory]
    [InlineData(5000, 0, 1)]
    [InlineData(0, 0, .5f)]
    [InlineData(5000, -1, .5f)]
    [InlineData(0, -1, .25f)]
    public void AGiftCountsByWhoGivesIt(int renown, int relation, float part)
    {
        OwnSchool.ChangePrestige(renown, showMsg: false);
        OwnSchool.ChangeAllianceRelationValue("zhoushan", relation, ValueAlterMode.Set, showMsg: false);
        Wait();
        var school = Alliances.GetAllianceInfo("zhoushan")!;
        var (item, amount) = Alliances.GetDemand(school.ID)!.Value;
        Assert.Equal((int)MathF.Ceiling(part * Alliances.GetPresentBonus(item, amount)), Alliances.Weigh(school, amount).Worth);
    }

    /// <summary>A school gives its books to friends to whom it owes enough.</summary>
    [Theory]
    [InlineData(15, 60, true)]
    [InlineData(14, 60, false)]
    [InlineData(15, 59, false)]
    public void BooksAreForFriends(int relation, int favours, bool isGiven)
    {
        const string book = "book-literacy-2";
        OwnSchool.ChangeAllianceRelationValue("zhifei", relation, ValueAlterMode.Set, showMsg: false);
        Alliances.ChangeAllianceOwnFavor("zhifei", favours, ValueAlterMode.Set, showMsg: false);
        var goods = Alliances.GetAllianceInfo("zhifei")!.GoodsInfoList.Find(static goods => goods.ItemInfoID == book)!;
        Assert.Equal(isGiven, Alliances.BuyGoods(People.GenerateCharacter("zhifei-2")!, goods));
        Assert.Equal(isGiven ? (1, 0) : (0, favours), (Items.GetBackpackItemAmount(book), Alliances.GetOwnFavor("zhifei")));
    }

    /// <summary>A skill that has a contest needs words for who invites to it.</summary>
    [Fact]
    public void EachContestHasItsInvitation() =>
        Assert.All(Knowledge.GameData.SkillCompeteNameMap.Values, static contest => Assert.True(Texts.ContainsText($"{contest}.Ask")));

    /// <summary>Two days away, and back with a better place the more he knows: a master comes first, and that isn't forgotten.</summary>
    [Theory]
    [InlineData(0, 0, 20)]
    [InlineData(199, 0, 200)]
    [InlineData(238, 0, 400)]
    [InlineData(600, 5000, 1800)]
    public void AContestIsWonByWhoKnowsMoreAndPaysAsTheSchoolIsKnown(int level, int renown, int money)
    {
        OwnSchool.ChangePrestige(renown, showMsg: false);
        var who = People.Members.ElementAt(1);
        who.ChangeKnowledgeSkillLevel("cooking", level, ValueAlterMode.Set);
        Items.Money = 0;
        OwnSchool.UserData.NextEventTime = int.MaxValue; // nobody digs up coins meanwhile
        Alliances.Send(who.ID, Alliances.GetAllianceInfo("zhoushan")!, "cooking");
        TestGame.Live(1);
        Assert.Equal((DispatchType.Outing, 0), (who.Work!.Dispatch, Items.Money));
        TestGame.Live(1);
        Wait();
        Assert.NotEqual(DispatchType.Outing, who.Work!.Dispatch);
        Assert.Equal(money, Items.Money);
        Assert.Equal(level > 0, OwnSchool.GetPrestige() > renown);
        Assert.Equal(level > 200, Ties.GetSocialData(who.ID).Recall(Memories.WonContest) is not null);
    }

    /// <summary>
    /// An avenger finds the party wherever it is, but there are days before the next one; and who has won is content,
    /// also if others have won for him.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHatesOneOfThePartyComesForHim(bool pays)
    {
        int leader = People.LeaderChrID;
        Map.MoveTo("linjiang", "market");
        var avenger = (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
        Ties.ChangeHatred(avenger.TargetID, leader, 60);
        Assert.False(Ties.RevengePlayer(avenger, leader));

        TestGame.Live(2);
        Assert.True(Ties.RevengePlayer(avenger, leader));
        Assert.True(Map.IsPlayerPosition(avenger.LocationID, avenger.RegionID));
        Assert.False(Ties.RevengePlayer(avenger, leader));

        var winner = avenger;
        if (pays)
        {
            winner = (CharacterEntity)Entities.GetEntityData("linjiang-grocer")!;
            winner.SetTemporaryValue(EntityTempValue.HiredBy, avenger.TargetID);
        }
        Ties.Forgive(winner, [leader]);
        Assert.False(avenger.HatesLeader);
    }

    /// <summary>
    /// Deadly hatred has no price, and who feels it takes nothing from the leader. But he takes back his own note, once
    /// the hired knife is beaten.
    /// </summary>
    [Fact]
    public void WhoHatesToDeathTakesOnlyHisNoteBack()
    {
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsMoving);
        var hater = (CharacterEntity)Entities.GetEntityData("linjiang-grocer")!;
        Ties.ChangeHatred(hater.TargetID, People.LeaderChrID, 60);
        int money = Items.Money;
        Map.InteractingEntity = hater;
        Interactions.GeneralInteraction(GeneralInteractionType.DissolveHatred);
        var errand = Errands.GetQuestDataByEntityID(hater.ID)!;
        Assert.Equal((money, true, false), (Items.Money, errand.Tracing, Offers(GeneralInteractionType.Give)));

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
        var people = Entities.GetAllEntityDataMap().Values
            .OfType<CharacterEntity>()
            .Where(static who => who.Character?.Alliance == "civilian" && Minds.GetMind(who.ID)?.AIType == EntityAIType.Entity)
            .GroupBy(static who => who.LocationID).ToList();
        var hater = people[0].First();
        var enemy = areNeighbours ? people[0].Last() : people[1].First();
        foreach (var one in (ReadOnlySpan<CharacterEntity>)[hater, enemy])
            one.SetTemporaryValue(EntityTempValue.PauseAI, 1); // neither goes anywhere meanwhile
        Ties.ChangeHatred(hater.TargetID, enemy.TargetID, 60);
        Habits.GameData.KillErrandRate = 1;
        TestGame.Live(1);
        Assert.Equal(errands, Errands.Running.Count(errand => errand.InfoID == "old-grudge" && errand.IndexOf(hater.ID) == 0));
    }

    [Fact]
    public void AFamilyComesInPeaceOrNotAsItsHeadDoes()
    {
        var ranks = Alliances.GetAllianceInfo("lu")!.MemberPrestigeList;
        ranks[^1] = ranks[^1] with { ActiveAttack = true };
        TestGame.RunUntil(static () => Alliances.GetRandomEntityIDs("lu").Count > 0);
        Assert.All(Alliances.GetRandomEntityIDs("lu"), static id => Assert.True(((CharacterEntity)Entities.GetEntityData(id)!).ActiveAttack));
    }

    /// <summary>Scripts ask what his people think of others. Whoever has left them thinks nothing of any, and members think what the school does.</summary>
    [Fact]
    public void SchoolsHaveAnOpinionOfEachOther()
    {
        OwnSchool.ChangeAllianceRelationValue("sanfen", 60, ValueAlterMode.Set, showMsg: false);
        var traitor = Bring("zhoushan-1");
        Alliances.EntityBetray(traitor);

        Calls.Expect(
            ($"CheckCharacterFamilyRelation({Bring("zhoushan-1").TargetID}, 'sanfen', <=, -2)", "true"),
            ($"CheckCharacterFamilyRelation({Bring("sanfen-1").TargetID}, 'zhoushan', <=, -2)", "true"),
            ($"CheckCharacterFamilyRelation({Bring("zhoushan-1").TargetID}, 'zhoushan', >=, -3)", "false"),
            ($"CheckCharacterFamilyRelation({Bring("linjiang-grocer").TargetID}, 'sanfen', =, 0)", "true"),
            ($"CheckCharacterFamilyRelation({traitor.TargetID}, 'sanfen', =, 0)", "true"),
            ($"CheckCharacterFamilyRelation({People.LeaderChrID}, 'sanfen', =, 2)", "true"));
    }

    /// <summary>An errand may lead from one school to another that is at odds with it.</summary>
    [Fact]
    public void ErrandsFindSchoolsThatAreAtOdds()
    {
        TestGame.Live(1);
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 10);
        var pairs = new HashSet<(string, string)>();
        for (int i = 0; i < 40; i++)
            if (Errands.GenerateQuestData("wrong-umbrella") is { } errand)
            {
                pairs.Add((errand.AllianceIDList[0], errand.AllianceIDList[1]));
                Errands.RemoveQuest(errand.ID);
            }
        Assert.True(pairs.Count > 2);
        Assert.All(pairs, static pair => Assert.InRange(Alliances.GetRelation(pair.Item1, pair.Item2), -100, -15));
    }

    /// <summary>By one's own trade, else by one's rank; and a traitor by nothing but that.</summary>
    [Theory]
    [InlineData("zhifei-1", 1, false, "<color=#3B6E4C>学长</color>")]
    [InlineData("zhifei-1", 3, false, "<color=#2A6093>讲书</color>")]
    [InlineData("zhifei-1", 1, true, "知非书院叛徒")]
    [InlineData("zhifei-1", 9, false, "")]
    [InlineData("linjiang-grocer", 0, true, "米行掌柜")]
    [InlineData("disciple", 2, false, "<color=#1F6B6B>先打听再来的</color>")]
    public void PeopleAreCalledByWhatTheyAre(string kind, int rank, bool isTraitor, string title)
    {
        var who = Bring(kind).Character!;
        if (kind == "disciple")
            Alliances.ChangeSides(who, Alliances.GameData.IdleManAllianceID);
        who.Gen = rank;
        who.Betrayed = isTraitor;
        Assert.Equal(title, who.GetTitle());
    }

    static CharacterEntity Bring(string kind)
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(kind, 1, made);
        return (CharacterEntity)made[0];
    }

    /// <summary>A quarter of an hour.</summary>
    static void Wait()
    {
        for (int now = Time.TotalQuarters; Time.TotalQuarters == now;)
            Scene.Frame(.1f);
    }

    static void Grow()
    {
        var saved = SaveFiles.None;
        saved.Write("Research", new ResearchUserData { ResearchDataMap = { ["research_upgrade1"] = new() { Status = ResearchStatus.Completed } } });
        Research.LoadUserData(saved);
    }
}
