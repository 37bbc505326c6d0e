using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>What happens in the school by itself, and what the player is told about.</summary>
public sealed class SurpriseTests
{
    static SchoolModel School => SchoolModel.Instance;

    static Character[] Members => [.. CharacterModel.Instance.GetPlayerChrIDList().Select(static id => CharacterModel.Instance.GetChrByID(id)!)];

    /// <summary>While everybody digs, and nothing else can happen.</summary>
    [Theory]
    [InlineData("DiseaseEvent")]
    [InlineData("TalentEvent")]
    [InlineData("DiscoverOre")]
    [InlineData("GainRandomWeapon")]
    [InlineData("GainSkillExp")]
    public void EachBringsSomething(string surprise)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        WholeGame.Build(BuildingType.Stope);
        foreach (var member in Members)
            member.GetStat(CharacterPropertyType.LvLi)!.SetCurrentRawValue(20); // who is strong already has nothing to learn from a pickaxe
        foreach (var member in Members)
            if (ScheduleModel.Instance.GetScheduleData(member.ID) is { } timetable)
            {
                timetable.TrainTime = 0;
                timetable.On.Clear();
                timetable.Set(DispatchType.Mine, true);
            }
        School.GameData.SchoolEvents = new() { ["only"] = [new("only", "", Weight: 1, Interval: 0, surprise)] };
        (School.GameData.EventProbability, School.GameData.EventUpdateIntervalMin, School.GameData.EventUpdateIntervalMax) = (1, 4, 4);
        int before = Count();
        TestGame.Live(2);
        Assert.True(Count() > before);

        int Count() => surprise switch
        {
            "DiseaseEvent" => Members.Count(static member => member.InjuryMap.ContainsKey("cough")),
            "TalentEvent" => Members.Sum(static member => member.GetCurrentValue(CharacterPropertyType.LvLi)),
            "DiscoverOre" => StopeModel.Instance.GetAreas().Values.Sum(static area => area.Ores.Values.Sum(static ore => ore.Reserve)),
            "GainRandomWeapon" => ItemModel.Instance.GetInventoryList(ItemType.Equipment).Count,
            _ => Members.Count(static member => member.GetKnowledgeLevel("mining") > 20),
        };
    }

    [Theory]
    [InlineData(TipType.FarmRipe, CropState.Riped)]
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
            ScheduleModel.Instance.GetScheduleData(member.ID)?.Set(DispatchType.Cultivate, false);
        var crop = FarmModel.Instance.GameData.CropInfoMap.Values.First(static crop => crop.CanGrowIn(Season.Spring));
        foreach (string used in ClinicModel.Instance.GameData.MedicineEffectValueMap.Keys.Append(crop.SeedID))
            ItemModel.Instance.ConsumeInventoryItemByInfoID(used, ItemModel.Instance.GetInventoryItemAmount(used), true);
        TestGame.RunUntil(static () => TimeModel.Instance.GameDateTime.Hours == 7);
        Assert.DoesNotContain(TipsModel.Instance.Live, live => live.Type == tip);
        if (state is { } now)
        {
            FarmModel.Instance.Sow(farm, 0, crop);
            FarmModel.Instance.GetFields(farm)[0].Crop!.Status = now;
        }
        else
        {
            Members[1].AddInjury("bruise", 50_000);
            TechnologyModel.Instance.SetCurResearch(TechnologyModel.Instance.ResearchInfos["posts"]);
        }
        TestGame.RunUntil(() => TipsModel.Instance.Live.Any(live => live.Type == tip && live.Amount == 1));
    }

    /// <summary>The usual timetable sends nobody into the woods: a new shed would stand empty, and there would never be wood.</summary>
    [Fact]
    public void AShedToWhichNobodyIsSentIsSpokenOf()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.RunUntil(static () => TimeModel.Instance.GameDateTime.Hours == 7);
        Assert.False(IsSpokenOf());
        WholeGame.Build(BuildingType.Forest);
        TestGame.RunUntil(IsSpokenOf);
        ScheduleModel.Instance.GetScheduleData(Members[1].ID)!.Set(DispatchType.Cutdown, true);
        TestGame.RunUntil(static () => !IsSpokenOf());

        static bool IsSpokenOf() => TipsModel.Instance.Live.Any(static live => live.Type == TipType.ForestUnDispatch);
    }

    /// <summary>It is on everybody's timetable, but nobody gets up from his bed for it.</summary>
    [Fact]
    public void WhoeverLiesInBedDoesNotCook()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        ItemModel.Instance.ConsumeInventoryItemByInfoID("food-bun", ItemModel.Instance.GetInventoryItemAmount("food-bun"), true);
        Assert.False(KitchenModel.IsDeserted);
        foreach (var member in Members)
            member.AddInjury("bruise", 90_000);
        TestGame.RunUntil(static () => TipsModel.Instance.Live.Any(static live => live.Type == TipType.KitchenUnDispatch));
    }

    /// <summary>The first rice lasts for the fifteen days that the first morning speaks of. Eggs without rice feed nobody.</summary>
    [Fact]
    public void FoodLastsAsLongAsTheKitchenCanMakeOfIt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Assert.Equal(15, KitchenModel.GetDaysOfFood());
        foreach (string food in (string[])["food-bun", "rice", "flour", "greens"])
            ItemModel.Instance.ConsumeInventoryItemByInfoID(food, ItemModel.Instance.GetInventoryItemAmount(food), true);
        ItemModel.Instance.CreateItemInInventory("egg", 500, 0, false);
        TestGame.RunUntil(static () => TipsModel.Instance.Live.Any(static live => live.Type == TipType.FoodUseUp));
        ItemModel.Instance.CreateItemInInventory("food-bun", 70, 0, false);
        TestGame.RunUntil(static () => TipsModel.Instance.Live.Any(static live => live is { Type: TipType.FoodLack, Amount: 3 }));
    }
}
