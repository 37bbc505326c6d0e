using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class LivesTests
{
    /// <summary>Everybody is where he was when the game is loaded, and goes on with what he was at.</summary>
    [Fact]
    public void LifeGoesOnWhereItWas()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(1, .05f);
        var before = Doings();
        Assert.Contains(before, line => line.Contains("Sleep"));
        Assert.Contains(before, line => line.Contains("WalkThere"));

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(before, Doings());
    }

    /// <summary>
    /// Whoever is called out of his bed, to the tournament for example, doesn't sleep on for ever when he is let go; and who goes with
    /// the party doesn't walk on to where he wanted to go.
    /// </summary>
    [Theory]
    [InlineData("Sleep", false)]
    [InlineData("WalkThere", true)]
    public void WhoeverIsCalledAwayLeavesOffWhatHeDid(string activity, bool follows)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(1, .05f);
        var who = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
            .First(who => Minds.GetMind(who.ID) is { AIType: EntityAIType.Entity } mind && mind.Activity == activity);
        if (follows)
            Entities.SetFollower(who.ID, true);
        else
            who.SetTemporaryValue(EntityTempValue.PauseAI, 1);
        string place = RegionKey.Of(who.LocationID, who.RegionID);
        for (int group = 0; group < 10; group++)
            Minds.ActNextGroup();
        Assert.Equal((null, place), (Minds.GetMind(who.ID)!.Activity, RegionKey.Of(who.LocationID, who.RegionID)));
    }

    /// <summary>Whoever thinks of company has forgotten whom he has hardly known, but not his own.</summary>
    [Fact]
    public void OnlyStrangersAreForgotten()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var me = Thinkers.Settle("town-0");
        int father = Thinkers.Settle("town-1").AIChr.ID, stranger = Thinkers.Settle("town-1").AIChr.ID;
        Ties.SetRelation(me.AIChr.ID, father, "f", setRelateSocial: false, randomRelateImpression: false);
        me.Social.SetImpression(father, 1000);
        me.Social.SetImpression(stranger, 1000);
        Habits.GameData.EntityInteractionWeightMap = new() { [AIInteractionType.Social] = 1 };
        var mood = Thinkers.Plan(me, "IsInTheMood");
        TestGame.Repeat(() => mood.Tick(), () => me.Social.GetRelation(stranger) is null);
        Assert.Equal(1000, me.Social.GetImpression(father));
    }

    /// <summary>Whoever can hardly close his bag sells the last things in it until it is half empty, but no medicine.</summary>
    [Fact]
    public void NobodySellsHisMedicine()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var me = Thinkers.Settle("town-0");
        me.AIChr.Backpack.Clear();
        foreach (string thing in Enumerable.Repeat("tiejian", 11).Append("med-wound"))
            me.AIChr.AddBackpackItem(Items.Make(thing, 0)!.ID);
        Thinkers.Plan(me, "SellGoods").Tick();
        var left = me.AIChr.Backpack.Select(static id => Items.GetItemDataByID(id)!.InfoID).CountBy(static kind => kind).ToDictionary();
        Assert.Equal((4, 1), (left["tiejian"], left.GetValueOrDefault("med-wound")));
        Assert.True(me.AIEntity.GetMoney() > 0);
    }

    /// <summary>Whoever has repented is no worse than others, and no better.</summary>
    [Fact]
    public void RepentingMakesNobodyASaint()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var me = Thinkers.Settle("town-0");
        me.AIChr.ChangeStatRawValue(CharacterPropertyType.Moral, -2 - me.AIChr.GetCurrentValue(CharacterPropertyType.Moral));
        var confession = Thinkers.Plan(me, "Confession");
        confession.Tick();
        me.EndTime = Time.TotalMinutes;
        confession.Tick();
        Assert.Equal(0, me.AIChr.GetCurrentValue(CharacterPropertyType.Moral));
    }

    /// <summary>People get into a coach where it stops, and out of one where there are any; else they walk, and come by boat to where no road leads.</summary>
    [Theory]
    [InlineData("linjiang/carriage", "oucheng", "Lives.TakesCoach")]
    [InlineData("linjiang/market", "oucheng", "Lives.LeavesOnFoot")]
    [InlineData("zhifei/gate", "xiemaji", "Lives.LeavesOnFoot", "Lives.ComesByCoach")]
    [InlineData("oucheng/carriage", "zhifei", "Lives.ComesOnFoot")]
    [InlineData("oucheng/carriage", "dengjiao", "Lives.Lands")]
    public void EverybodyTravelsAsOneCanThere(string from, string home, params string[] told)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var me = Thinkers.Settle("town-0");
        me.AIEntity.OriginLocationID = home;
        var (town, region) = RegionKey.Split(from)!.Value;
        Assert.True(Map.MoveEntity(town, region, me.AIEntity));
        me.IsWatched = true;
        var lines = new List<string>();
        EventDispatcher.AddListener(Events.MapEntity.Watched, (_, line) => lines.Add(line));
        Thinkers.Plan(me, "Travel").Tick();
        Assert.Equal(home, me.AIEntity.LocationID);
        Assert.Equal(told, lines.Select(line => ((string[])["Lives.TakesCoach", "Lives.LeavesOnFoot", "Lives.ComesByCoach", "Lives.ComesOnFoot", "Lives.Lands"])
            .First(way => Texts.GetLines(way).Any(one => Texts.Format(one, me.AIChr.Name) == line))));
    }

    /// <summary>He never leaves his forge, so nobody would ever see him dressed again.</summary>
    [Fact]
    public void AKeeperGetsNewThingsForWhatHeHasLost()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var smith = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().First(static who => who.InfoID == "linjiang-smith");
        smith.Character!.UnEquipItem(smith.Character.GetCloth());
        smith.OnDayUpdated();
        Assert.NotNull(smith.Character.GetCloth());
    }

    /// <summary>Whoever needs something looks for it, pays for it and has it a day later; who can't pay works first.</summary>
    [Theory]
    [InlineData("town-0", 300, CharacterPropertyType.Hunger, null, "fed, poorer")]
    [InlineData("town-0", 0, CharacterPropertyType.Hunger, null, "fed")]
    [InlineData("town-0", 50, CharacterPropertyType.Stamina, null, "rested")]
    [InlineData("town-0", 300, null, "bruise", "treated, poorer")]
    [InlineData("town-0", 0, null, "bruise", "treated")]
    public void PeopleLookAfterThemselves(string kind, int money, CharacterPropertyType? lacks, string? injury, string result)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var who = Settle(kind, "linjiang", "inn");
        who.CostMoney(who.GetMoney());
        who.AddMoney(money);
        if (lacks is { } property)
            who.Character!.SetStatRawValue(property, 1000);
        if (injury is not null)
            who.Character!.AddInjury(injury, 40_000);
        // Nothing else comes to his mind.
        Ties.GetSocialData(who.TargetID).SetTime(SocialTimeEnum.NextInteraction, int.MaxValue);
        Ties.GetSocialData(who.TargetID).SetTime(SocialTimeEnum.NextTravel, int.MaxValue);
        TestGame.Live(1, .05f);

        const int enough = 30_000;
        var person = who.Character!;
        string[] now =
        [
            .. lacks == CharacterPropertyType.Hunger && person.GetCurrentValue(CharacterPropertyType.Hunger) > enough ? ["fed"] : Array.Empty<string>(),
            .. lacks == CharacterPropertyType.Stamina && person.GetCurrentValue(CharacterPropertyType.Stamina) > enough ? ["rested"] : Array.Empty<string>(),
            .. injury is null ? [] : person.NeedTreat() ? ["hurt"] : new[] { "treated" },
            .. money > 0 && lacks != CharacterPropertyType.Stamina && who.GetMoney() < money ? ["poorer"] : Array.Empty<string>(),
        ];
        Assert.Equal(result, string.Join(", ", now));
    }

    /// <summary>The dearest that he can fight with and that isn't broken; what he has on stays when nothing is better.</summary>
    [Theory]
    [InlineData("qinglan-sword", "tiejian", "saoye", "saoye")]
    [InlineData("qinglan-sword", "tiejian", "huiduo", "tiejian")]
    [InlineData("qinglan-sword", "saoye", "tiejian", "saoye")]
    [InlineData("qinglan-sword", "tiejian", "broken saoye", "tiejian")]
    [InlineData(null, "tiejian", "saoye", "tiejian")]
    public void PeopleArmThemselvesWell(string? skill, string worn, string carried, string chosen)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var who = Settle("town-0", "linjiang", "inn");
        var person = who.Character!;
        foreach (string known in person.MartialSkills.Keys.ToArray())
            person.RemoveMartialSkill(known);
        if (skill is not null)
            person.LearnMartialSkill(skill, showLog: false);
        person.EquipItem(Items.Make(worn, 0), equipFromList: false, reserveTakenDownItem: false);
        var other = Items.Make(carried.Split(' ')[^1], 0)!;
        if (carried.StartsWith("broken"))
            other.SetProperty(ItemProperty.Durability, 0);
        person.AddBackpackItem(other.ID);
        who.CheckMartialAndEquip();
        Assert.Equal(chosen, person.GetWeapon()?.InfoID);
        Assert.Equal(skill, person.EquipMartials[(int)MartialSkillType.Sword]);
    }

    /// <summary>
    /// A week on the whole land: nobody starves, everybody sleeps and works now and then, and some have money to spare
    /// for dice, songs and presents.
    /// </summary>
    [Fact]
    public void EverybodyGetsBy()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var told = new HashSet<string>();
        EventDispatcher.AddListener(Events.Character.AddContactRecord, (_, memory) => told.Add(memory.Text));
        TestGame.Live(6, .05f);
        CharacterEntity[] all = [.. Entities.GetAllEntityDataMap().Values
            .OfType<CharacterEntity>()
            .Where(who => who is { HaveAI: true, State: EntityState.Normal, Character.IsJoinedSchool: false })];
        Assert.True(all.Length > 300);
        Assert.DoesNotContain(all, who => who.GetMoney() > 100 && who.Character!.GetCurrentValue(CharacterPropertyType.Hunger) == 0);
        Assert.True(all.Count(who => who.Character!.GetCurrentValue(CharacterPropertyType.Stamina) < 30_000) < all.Length / 5);
        Assert.True(all.Select(who => who.LocationID).Distinct().Count() > 10);
        // Who came this morning has nothing to tell yet.
        Assert.True(all.Count(who => Ties.GetSocialData(who.TargetID).Records.Count == 0) < all.Length / 20);
        Assert.Empty(new[] { Memories.WonAtDice, Memories.LostAtDice, Memories.HeardMusic, Memories.GaveGift, Memories.Repented }.Except(told));
        CharacterEntity[] keepers = [.. Entities.GetAllEntityDataMap().Values
            .OfType<CharacterEntity>()
            .Where(who => Minds.GetMind(who.ID)?.AIType == EntityAIType.Keeper)];
        Assert.True(keepers.Length > 50);
        Assert.DoesNotContain(keepers, who => (who.LocationID, who.RegionID) != (who.OriginLocationID, who.OriginRegionID));
    }

    /// <summary>Whoever no longer speaks to somebody has words with him each time, until he wants more than words; the weak swallow it.</summary>
    [Theory]
    [InlineData("sanfen-3", "town-0", 14, 14)]
    [InlineData("sanfen-3", "town-0", 15, 20)]
    [InlineData("sanfen-3", "town-0", 49, 54)]
    [InlineData("sanfen-3", "town-0", 50, 50)]
    [InlineData("town-0", "sanfen-3", 30, 30)]
    public void AGrudgeGrowsWhereverTheyMeet(string who, string enemy, int before, int after)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var me = Thinkers.Settle(who);
        var other = Thinkers.Settle(enemy);
        me.Social.GetOrAddRelation(other.AIChr.ID).Hatred = before;

        Thinkers.Plan(me, "FaceEnemy").Tick();

        Assert.Equal((after, after - before), (me.Social.GetHatred(other.AIChr.ID), other.Social.GetHatred(me.AIChr.ID)));
    }

    /// <summary>Whoever sits in the busiest inn hears something all day, but not everything.</summary>
    [Fact]
    public void ACrowdIsHeardInParts()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "restaurant");
        int lines = 0;
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, _) => lines++);
        TestGame.Live(1, .05f);
        Assert.InRange(lines, 20, 150);
    }

    /// <summary>Half a quarrel would be a riddle.</summary>
    [Fact]
    public void ASceneIsToldWholeOrNotAtAll()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => !Map.IsMoving);
        var (me, other) = (Settle("town-0", "linjiang", "inn").Mind!, Settle("town-1", "linjiang", "inn").Character!.Name);
        var told = new List<string>();
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, line) => told.Add(line));
        Assert.Equal((2, 0), (Quarrel(), Quarrel()));

        int Quarrel()
        {
            TestGame.SetTime(Time.NowGame + 3600);
            told.Clear();
            me.Tell("Lives.Quarrel", me.AIChr.Name, other);
            me.TellOn("Lives.QuarrelEnds", me.AIChr.Name);
            return told.Count;
        }
    }

    /// <summary>One hears what acquaintances have done of late, if not everybody does it, and nothing that one was in oneself.</summary>
    [Theory]
    [InlineData(Memories.WonSparring, false, 2, true)]
    [InlineData(Memories.WonSparring, false, 9, false)]
    [InlineData(Memories.WonSparring, true, 2, false)]
    [InlineData(Memories.Worked, false, 2, false)]
    [InlineData(Memories.WonBet, false, 2, false, "3")]
    [InlineData(Memories.WonBet, false, 2, true, "18")]
    public void PeopleTellOfOthers(string deed, bool withListener, int daysAgo, bool isTold, string stake = "")
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        CharacterEntity teller = Settle("town-0", "linjiang", "inn"), doer = Settle("town-1", "linjiang", "inn");
        CharacterEntity listener = Settle("town-2", "linjiang", "inn");
        Ties.AddRecord(doer.TargetID, deed, withListener ? listener.Character!.Name : "", stake, "");
        var memories = Ties.GetSocialData(doer.TargetID).Records;
        memories[^1] = memories[^1] with { Time = GameDateTime.At((Time.TotalMinutes - daysAgo * 1440) * 60.0).Date };
        Assert.Null(Gossip.Tell(teller.TargetID, listener.TargetID));
        Ties.ChangeImpression(teller.TargetID, doer.TargetID, 1);
        Assert.Equal(isTold, Gossip.Tell(teller.TargetID, listener.TargetID)?.Contains(doer.Character!.Name) == true);
    }

    /// <summary>Who won beside somebody needn't be told of it, and what only the days after a fight have shown is told when they have passed.</summary>
    [Fact]
    public void NobodyHearsOfHisOwnFightNorOfDaysToCome()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        int teller = Settle("town-0", "linjiang", "inn").TargetID, doer = Settle("town-1", "linjiang", "inn").TargetID;
        int fellow = Settle("town-2", "linjiang", "inn").TargetID, stranger = Settle("town-3", "linjiang", "inn").TargetID;
        var memory = Ties.GetSocialData(doer).AddRecord(Memories.WonDuel, "焦川");
        Ties.AddRecord(fellow, Memories.WonDuel, "焦川");
        Ties.ChangeImpression(teller, doer, 1);
        Assert.Null(Gossip.Tell(teller, fellow));
        Assert.NotNull(Gossip.Tell(teller, stranger));

        memory = memory with { Turn = Array.FindIndex(Texts.GetLines(Memories.WonDuel), static line => line.Contains("[Later=3]")) };
        string atOnce = memory.Tell();
        TestGame.SetTime(Time.NowGame + 3 * 86_400);
        Assert.Matches($"^{atOnce}.+三天。$", memory.Tell());
    }

    /// <summary>Both remember it, each from his side.</summary>
    [Fact]
    public void OfTheSameTwoOneHearsOnce()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        int teller = Settle("town-0", "linjiang", "inn").TargetID, listener = Settle("town-1", "linjiang", "inn").TargetID;
        int one = Settle("town-2", "linjiang", "inn").TargetID, other = Settle("town-3", "linjiang", "inn").TargetID;
        foreach (var (who, deed, with) in new[] { (one, Memories.PaidCompliment, other), (other, Memories.HeardCompliment, one) })
        {
            Ties.AddRecord(who, deed, "临江城", "客栈", People.GetChrByID(with)!.Name);
            Ties.ChangeImpression(who, with, 1);
            Ties.ChangeImpression(teller, who, 1);
        }
        Assert.NotNull(Gossip.Tell(teller, listener));
        Assert.Null(Gossip.Tell(teller, listener));
    }

    /// <summary>What he thinks of others stands nowhere, so whoever knows him is his acquaintance; his own people he sees himself.</summary>
    [Fact]
    public void TheLeaderHearsOfThoseWhoKnowHim()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int member = People.GetPlayerChrIDList().First(id => id != People.LeaderChrID), townsman = Settle("town-0", "linjiang", "inn").TargetID;
        foreach (int id in (int[])[member, townsman])
            Ties.AddRecord(id, Memories.WonSparring, "", "", "");
        Ties.ChangeImpression(member, People.LeaderChrID, 1);
        Assert.Null(Gossip.TellLeader());
        Ties.ChangeImpression(townsman, People.LeaderChrID, 1);
        Assert.Contains(People.GetChrByID(townsman)!.Name, Gossip.TellLeader());
    }

    /// <summary>He can follow what two others say if he knows whom they mean.</summary>
    [Fact]
    public void TheLeaderOverhearsNothingOfStrangers()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int teller = Settle("town-0", "linjiang", "inn").TargetID, listener = Settle("town-1", "linjiang", "inn").TargetID;
        int doer = Settle("town-2", "linjiang", "inn").TargetID;
        Ties.AddRecord(doer, Memories.WonSparring, "", "", "");
        Ties.ChangeImpression(teller, doer, 1);
        Assert.Null(Gossip.LetOverhear(teller, listener));
        Ties.ChangeImpression(doer, People.LeaderChrID, 1);
        Assert.Contains(People.GetChrByID(doer)!.Name, Gossip.LetOverhear(teller, listener));
    }

    static CharacterEntity Settle(string kind, string map, string region)
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(kind, 1, made);
        Map.MoveEntity(map, region, made[0]);
        return (CharacterEntity)made[0];
    }

    static List<string> Doings() => [.. Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>()
        .Select(who => (Who: who, Life: Minds.GetMind(who.ID))).Where(each => each.Life is not null)
        .Select(each => $"{each.Who.GetFullName()} {each.Who.LocationID}/{each.Who.RegionID} {each.Life!.Status} "
            + $"{(each.Life.Activity is { } doing ? $"{doing} {each.Life.TargetMapID}/{each.Life.TargetRegionID}" : "")}")];
}
