using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>What happens in the school by itself, and what the player is told about.</summary>
public sealed class SurpriseTests
{
    static Character[] Members => [.. People.Members];

    /// <summary>While everybody is at the same work, and nothing else can happen. Nobody here has any luck.</summary>
    [Theory]
    [InlineData("DiseaseEvent")]
    [InlineData("TalentEvent")]
    [InlineData("DiscoverOre")]
    [InlineData("GainRandomWeapon")]
    [InlineData("GainRandomMedicine", BuildingType.Forest, DispatchType.Gather)]
    [InlineData("GainSkillExp")]
    public void EachBringsSomething(string surprise, BuildingType place = BuildingType.Mine, DispatchType work = DispatchType.Mine)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.Build(place);
        foreach (var member in Members)
        {
            member.GetStat(CharacterPropertyType.Strength)!.SetCurrentRawValue(20); // who is strong already has nothing to learn from a pickaxe
            member.ChangeKnowledgeSkillLevel("mining", 0, ValueAlterMode.Set);
        }
        foreach (var member in Members)
            if (Schedules.GetScheduleData(member.ID) is { } timetable)
            {
                timetable.TrainTime = 0;
                timetable.On.Clear();
                timetable.Set(work, true);
            }
        OwnSchool.GameData.SchoolEvents = new() { ["only"] = [new("only", "", Weight: 1, Interval: 0, surprise)] };
        OwnSchool.GameData.EventProbability = 1;
        OwnSchool.GameData.EventUpdateIntervalMin = 4;
        OwnSchool.GameData.EventUpdateIntervalMax = 4;
        int before = Count();
        TestGame.Live(4);
        Assert.True(Count() > before);

        static int CountWorn(Character member) => Enum.GetValues<EquipmentPosition>().Count(at => member.GetEquipItem(at) is not null);

        int Count() => surprise switch
        {
            "DiseaseEvent" => Members.Count(static member => member.InjuryMap.ContainsKey("cough")),
            "TalentEvent" => Members.Sum(static member => member.GetCurrentValue(CharacterPropertyType.Strength)),
            "DiscoverOre" => Mines.GetAreas().Values.Sum(static area => area.Ores.Values.Sum(static ore => ore.Reserve)),
            "GainRandomWeapon" => Items.GetInventoryList(ItemType.Equipment).Count + Members.Sum(CountWorn), // some take tools out of the storehouse
            "GainRandomMedicine" => OwnSchool.GameData.RandomMedicineList.Sum(static medicine => Items.GetInventoryItemAmount(medicine)),
            _ => Members.Count(static member => member.GetKnowledgeLevel("mining") > 15), // a day's work teaches a level or two
        };
    }

    /// <summary>They come while people are at their work, and what has just happened doesn't happen again.</summary>
    [Fact]
    public void NoSurpriseComesTwiceInARowOrAtNight()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Assert.Equal([true, false], Enumerable.Range(0, 2).Select(static _ =>
        {
            OwnSchool.UserData.BorrowerComesAlone = null;
            Happen("AllianceDemand", interval: 960);
            Assert.InRange(OwnSchool.UserData.NextEventTime % TimeModel.QuartersPerDay,
                TimeModel.Noon * TimeModel.QuartersPerHour, TimeModel.Evening * TimeModel.QuartersPerHour - 1);
            return OwnSchool.UserData.BorrowerComesAlone is not null;
        }));
    }

    /// <summary>Whoever fights well is seldom ill, and who is strong already gets no stronger with a pickaxe.</summary>
    [Fact]
    public void SurprisesGoByWhatPeopleAreLike()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int mine = WholeGame.Build(BuildingType.Mine);
        Members[1].TrainAll(500);
        OwnSchool.GameData.DiseaseChance = [.. Enumerable.Range(0, 12).Select(static rank => rank < 6 ? 1 : 0)];
        Happen("DiseaseEvent");
        Assert.Equal([true, false, true, true, true], Members.Select(static member => member.InjuryMap.ContainsKey("cough")));
        foreach (var (talent, learns) in ((int, bool)[])[(20, true), (60, false)])
        {
            foreach (var member in Members)
            {
                member.Work!.Dispatch = DispatchType.Mine;
                foreach (var property in People.GameData.TalentPropertyList)
                    member.ChangeAttribute(property, talent, ValueAlterMode.Set);
            }
            int before = Talents();
            Happen("TalentEvent");
            Assert.Equal(learns, Talents() > before);
        }
        static int Talents() => Members.Sum(static member => People.GameData.TalentPropertyList.Sum(member.GetCurrentValue));
    }

    /// <summary>Nothing else can, and at once.</summary>
    static void Happen(string surprise, int interval = 0)
    {
        Triggers.RemoveCountdownFlag(IDs.Quiet);
        OwnSchool.GameData.SchoolEvents = new() { ["only"] = [new("only", "", Weight: 1, interval, surprise)] };
        OwnSchool.GameData.EventProbability = 1;
        OwnSchool.UserData.NextEventTime = 1;
        EventDispatcher.Broadcast(Events.Time.LateUpdateQuarter);
    }

    /// <summary>Somebody else has just asked something, so the neighbour comes on one of the next days.</summary>
    [Fact]
    public void WhoeverWantsToBorrowWaitsForHisHour()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Triggers.SetCountdownFlag("asked", 90);
        OwnSchool.UserData.BorrowerComesAlone = 0;
        Time.PlayerTimeScale = 5;
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 18);
        Assert.Null(OwnSchool.UserData.Loan);
        TestGame.LiveUntil(static () => OwnSchool.UserData.Loan is not null, 3);
        Assert.Null(OwnSchool.UserData.BorrowerComesAlone);
    }

    /// <summary>Who can choose his day comes on one without stories and nobody with him; on others only when he has waited for long.</summary>
    [Fact]
    public void VisitorsFillTheFreeDays()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.RunUntil(static () => Time.AreDoorsOpen);
        Assert.False(ComesBefore(int.MaxValue));
        Triggers.SetCountdownFlag(IDs.Quiet, 90);
        Assert.True(ComesBefore(int.MaxValue));
        Assert.False(ComesBefore(0));
        Triggers.RemoveCountdownFlag(IDs.Asked);
        Triggers.RemoveCountdownFlag(IDs.Quiet);
        Assert.True(ComesBefore(0));

        static bool ComesBefore(int latest) => Enumerable.Range(0, 1000).Any(_ => Triggers.TryVisit(latest));
    }

    [Theory]
    [InlineData(TipType.FarmRipe, CropState.Ripe)]
    [InlineData(TipType.FarmUnDispatch, CropState.Seeding)]
    [InlineData(TipType.FarmLackSeed, CropState.WaitSeeding)]
    [InlineData(TipType.FarmStopGrowing, CropState.StopGrowing)]
    [InlineData(TipType.NeedMedicine, null)]
    [InlineData(TipType.ResearchUnDispatch, null)]
    public void TheMainScreenTellsWhatIsWrong(TipType tip, CropState? state)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int farm = WholeGame.Build(BuildingType.Farm);
        foreach (var member in Members)
            Schedules.GetScheduleData(member.ID)?.Set(DispatchType.Cultivate, false);
        var crop = Farms.GameData.CropInfoMap.Values.First(static crop => crop.CanGrowIn(Season.Spring));
        foreach (string used in Clinics.GameData.MedicineEffectValueMap.Keys.Concat(Farms.GameData.CropInfoMap.Values.Select(static crop => crop.SeedID)))
            Items.ConsumeInventoryItemByInfoID(used, Items.GetInventoryItemAmount(used), exceptPoisoned: true);
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 7);
        Assert.DoesNotContain(Tips.Live, live => live.Type == tip);
        if (state is { } now)
        {
            Farms.Sow(farm, 0, crop);
            Farms.GetFields(farm)[0].Crop!.Status = now;
        }
        else
        {
            Members[1].AddInjury("bruise", 50_000);
            Research.SetCurResearch(Research.ResearchInfos["posts"]);
        }
        TestGame.RunUntil(() => Tips.Live.Any(live => live.Type == tip && live.Amount == 1));
    }

    /// <summary>Whoever has twelve fields to himself leaves most of them lying for days.</summary>
    [Theory]
    [InlineData(1, 12)]
    [InlineData(4, 0)]
    public void FieldsForWhichThereAreTooFewHandsAreSpokenOf(int farmers, int neglected)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var crop = Farms.GameData.CropInfoMap.Values.First(static crop => crop.CanGrowIn(Season.Spring));
        foreach (int farm in new[] { 1, 2, 3 }.Select(static _ => WholeGame.Build(BuildingType.Farm)).ToArray())
            for (int field = 0; field < 4; field++)
            {
                Farms.Sow(farm, field, crop);
                Farms.GetFields(farm)[field].Crop!.Status = CropState.Seeding;
            }
        foreach (var (i, member) in People.Members.Where(static member => !member.IsLeader).Index())
            Schedules.GetScheduleData(member.ID)!.Set(DispatchType.Cultivate, i < farmers);
        Assert.Equal(neglected, Farms.CountNeglected());
    }

    /// <summary>It has been paid for, and somebody is to think about it; but other work always comes first.</summary>
    [Fact]
    public void ResearchForWhichNobodyFindsTimeIsSpokenOf()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var timetable = Schedules.GetScheduleData(Members[1].ID)!;
        timetable.Set(DispatchType.Technology, true);
        timetable.TrainTime = 12;
        var posts = Research.ResearchInfos["posts"];
        Research.StartResearch(posts);
        Research.SetCurResearch(posts);
        TestGame.Live(1);
        Assert.False(IsSpokenOf());
        TestGame.Live(1);
        Assert.True(IsSpokenOf());
        timetable.On.IntersectWith([DispatchType.Technology]);
        TestGame.RunUntil(static () => !IsSpokenOf());

        static bool IsSpokenOf() => Tips.Live.Any(static live => live.Type == TipType.ResearchUnDispatch);
    }

    /// <summary>The usual timetable sends nobody into the woods or the mine: a new shed would stand empty, and there would never be wood.</summary>
    [Theory]
    [InlineData(BuildingType.Forest, DispatchType.CutDown, TipType.ForestUnDispatch)]
    [InlineData(BuildingType.Mine, DispatchType.Mine, TipType.MineUnDispatch)]
    public void AShedToWhichNobodyIsSentIsSpokenOf(BuildingType shed, DispatchType work, TipType tip)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 7);
        Assert.False(IsSpokenOf());
        WholeGame.Build(shed);
        TestGame.RunUntil(IsSpokenOf);
        Schedules.GetScheduleData(Members[1].ID)!.Set(work, true);
        TestGame.RunUntil(() => !IsSpokenOf());

        bool IsSpokenOf() => Tips.Live.Any(live => live.Type == tip);
    }

    /// <summary>All are to fell trees, but a stamp further left keeps them on the fields, day after day.</summary>
    [Fact]
    public void AShedThatNobodyEverGetsToIsSpokenOf()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.Build(BuildingType.Forest);
        foreach (var member in Members.Where(static member => !member.IsLeader))
        {
            var timetable = Schedules.GetScheduleData(member.ID)!;
            timetable.On.Clear();
            timetable.On.UnionWith([DispatchType.Cultivate, DispatchType.CutDown]);
        }
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 10);
        Assert.False(ForestModel.IsDeserted);
        var crop = Farms.GameData.CropInfoMap.Values.First(static crop => crop.Ripens);
        Items.CreateItemInInventory(crop.SeedID, 500, 0, showLog: false);
        for (int i = 0; i < 12; i++)
        {
            int farm = WholeGame.Build(BuildingType.Farm);
            for (int field = 0; field < Farms.GetFields(farm).Count; field++)
                Farms.Sow(farm, field, crop);
        }
        int today = Time.Today;
        TestGame.LiveUntil(static () => ForestModel.IsDeserted, 4);
        Assert.NotEqual(today, Time.Today);
        Assert.Contains("“种田”排在“砍柴”左边", Schedules.TellRival(DispatchType.CutDown));
        // One who hunts there brings no wood.
        Schedules.GetScheduleData(Members[1].ID)!.On.IntersectWith([]);
        Schedules.GetScheduleData(Members[1].ID)!.Set(DispatchType.Hunt, true);
        TestGame.LiveUntil(static () => Tips.Live.Any(static live => live.Words == "砍柴的腾不出手"), 2);
    }

    /// <summary>Nothing can be thought about for want of money, then there is only what the next rice costs, then stone is missing, then it can.</summary>
    [Fact]
    public void WhoCannotThinkIsToldWhatIsMissing()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (string id in Research.ResearchInfos.Keys)
            if (id != "furnace" && Research.GetResearchData(id) is { Status: ResearchStatus.Unlocked } other)
                other.Status = ResearchStatus.Locked;
        Items.Money = 0;
        TestGame.RunUntil(static () => Tell() == "琢磨小药炉，差铜钱");
        Items.Money = Research.ResearchInfos["furnace"].Cost;
        TestGame.RunUntil(static () => Tell() is null);
        int stone = Items.GetInventoryItemAmount("stone");
        Items.ConsumeInventoryItemByInfoID("stone", stone, exceptPoisoned: true);
        Items.Money = 1000;
        TestGame.RunUntil(static () => Tell() == "琢磨小药炉，差青石");
        Items.CreateItemInInventory("stone", stone, 0, showLog: false);
        TestGame.RunUntil(static () => Tell() == "可以琢磨小药炉了");
    }

    /// <summary>What a quest waits for is named before all else, unless it takes what the next rice costs.</summary>
    [Theory]
    [InlineData(60, "可以琢磨小药炉了")]
    [InlineData(59, "可以琢磨立木桩了")]
    public void WhatAQuestWaitsForIsNamedFirst(int purse, string told)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Quests.SetQuestStage("first-days", 5);
        Items.Money = 1000;
        Items.Money += purse - AimModel.Purse;
        Tips.Evaluate();
        Assert.Equal(told, Tell());
    }

    static string? Tell() => Tips.Live.FirstOrDefault(static live => live.Type == TipType.NoResearch)?.GetText();

    /// <summary>It is on everybody's timetable, but nobody gets up from his bed for it.</summary>
    [Fact]
    public void WhoeverLiesInBedDoesNotCook()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Items.ConsumeInventoryItemByInfoID("food-bun", Items.GetInventoryItemAmount("food-bun"), exceptPoisoned: true);
        Assert.False(KitchenModel.IsDeserted);
        foreach (var member in Members)
            member.AddInjury("bruise", 90_000);
        TestGame.RunUntil(static () => Tips.Live.Any(static live => live.Type == TipType.KitchenUnDispatch));
    }

    /// <summary>The first rice lasts for the twelve days that the first morning speaks of. Eggs without rice feed nobody.</summary>
    [Fact]
    public void FoodLastsAsLongAsTheKitchenCanMakeOfIt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Assert.Equal(12, KitchenModel.GetDaysOfFood());
        foreach (string food in (string[])["food-bun", "rice", "flour", "greens"])
            Items.ConsumeInventoryItemByInfoID(food, Items.GetInventoryItemAmount(food), exceptPoisoned: true);
        Items.CreateItemInInventory("egg", 500, 0, showLog: false);
        TestGame.RunUntil(static () => Tips.Live.Any(static live => live.Type == TipType.FoodUseUp));
        Items.CreateItemInInventory("food-bun", 70, 0, showLog: false);
        TestGame.RunUntil(static () => Tips.Live.Any(static live => live is { Type: TipType.FoodLack, Amount: 3 }));
    }

    /// <summary>However much or little a dish fills, a store of it lasts as long as the bar says.</summary>
    [Theory]
    [InlineData("food-porridge")]
    [InlineData("food-bun")]
    [InlineData("food-braised")]
    public void AMealCountsForWhatItFills(string dish)
    {
        const int stock = 400, days = 3;
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (var thing in Items.GetThings(inBackpack: false).ToList())
            Items.ConsumeStack(thing.ID, thing.Amount);
        Items.CreateItemInInventory(dish, stock, 0, showLog: false);
        TestGame.Live(1);
        int before = KitchenModel.CountMeals();
        float told = KitchenModel.CountRations() / People.GetPlayerChrIDList().Count;
        TestGame.Live(days);
        Assert.InRange((float)days * before / (before - KitchenModel.CountMeals()) / told, .85f, 1.15f);
    }

    /// <summary>Of rice one makes a little more than of flour; who knows how to make tea and cakes isn't fed by that.</summary>
    [Fact]
    public void FoodComesByTheFieldsAndThePot()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int meals = KitchenModel.CountCookable();
        Items.CreateItemInInventory("tea-leaf", 90, 0, showLog: false);
        Assert.Equal(meals, KitchenModel.CountCookable());
        Assert.Equal([27, 30, 0], ((string[])["flour", "rice", "tea-leaf"]).Select(static thing => MathF.Round(100 * KitchenModel.CountRationsOf(thing))));

        int farm = WholeGame.Build(BuildingType.Farm);
        Assert.Equal((0, 0), (Farms.CountFedByCrops(), Kitchens.FedYesterday));
        foreach (int field in (int[])[0, 1])
            Farms.Sow(farm, field, Farms.GameData.CropInfoMap[1]);
        Items.ConsumeInventoryItemByInfoID("food-bun", Items.GetInventoryItemAmount("food-bun"), exceptPoisoned: true);
        TestGame.Live(2);
        Assert.Equal(3, Farms.CountFedByCrops()); // two times 60 in nine days and the work
        Assert.InRange(Kitchens.FedYesterday, 1, 40);
    }

    /// <summary>
    /// While there is time to harvest, not when the last rice is in the pot. Five people need a second farm; but the goals of the first days have
    /// a bed built before it.
    /// </summary>
    [Fact]
    public void WhoHasTooFewFieldsHearsOfItInTime()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Items.ConsumeInventoryItemByInfoID("rice", 40, exceptPoisoned: true);
        Assert.Equal(0, FarmModel.CountMissing());
        WholeGame.Build(BuildingType.Farm);
        Quests.SetQuestStage(IDs.FirstSteps, 3);
        Tips.Evaluate();
        Assert.DoesNotContain(Tips.Live, static live => live.Type == TipType.FewFarms);
        WholeGame.Build(BuildingType.House);
        TestGame.RunUntil(static () => Tips.Live.Any(static live => live is { Type: TipType.FewFarms, Amount: 1 }));
        WholeGame.Build(BuildingType.Farm);
        TestGame.RunUntil(static () => Tips.Live.All(static live => live.Type != TipType.FewFarms));
    }

    /// <summary>Ripe cotton fills nobody.</summary>
    [Fact]
    public void WhoeverIsHungryHearsOfTheNextFood()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var field = Farms.GetFields(WholeGame.Build(BuildingType.Farm))[0];
        CropData Grow(string what) => field.Crop = new()
        {
            CropType = Farms.GameData.CropInfoMap.Values.First(crop => crop.ItemInfoID == what).ID, Status = CropState.Ripe, Harvest = 60,
        };
        Grow("cotton");
        Assert.Null(Farms.FindNextHarvest());
        var crop = Grow("flour");
        Assert.Equal((crop, 0), Farms.FindNextHarvest());
    }
}
