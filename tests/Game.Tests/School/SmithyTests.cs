/*
 * Follows a piece of iron through the forge, and finished gear through stones, reforging and
 * repair. Lit supplies a burning furnace with a smith, materials and a recipe; from there
 * PerformOperation changes heat and parts, GetQuality judges the parts, FinishSmithing makes the
 * weapon and OverSmithing names it and clears the furnace. The game's state is reached through
 * static classes, so each test opens its own WholeGame first and keeps it to the end. Careful,
 * Greedy and Careless are ways to play that SkillPays compares. After Reload only the returned
 * smithy counts.
 */
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.School.SmithyOperationType;

namespace Songfeng.Game.Tests.School;

public sealed class SmithyTests
{
    /// <summary>
    /// How much of each material, coal included, is left in store once Lit has fed the furnace.
    /// Tests compare with it to see whether something was used twice or given back.
    /// </summary>
    const int Spare = 4;
    /// <summary>The part that is farthest off decides; too little is no sword.</summary>
    [Theory]
    [InlineData(79, 95, 104, null)]
    [InlineData(80, 100, 100, 0)]
    [InlineData(85, 95, 110, 1)]
    [InlineData(92, 100, 108, 2)]
    [InlineData(97, 103, 100, 3)]
    public void TheWorstPartDecides(int top, int middle, int bottom, int? quality)
    {
        using var game = new WholeGame();
        var (smithy, _) = Lit("tiejian", 6, 100000);
        // The parts are set directly, so no blow or heat plays a part. What counts is the greatest
        // distance from 100, above or below: 85, 95, 110 are 15, 5 and 10 off, so 15 decides and
        // gives quality 1. 20 off is still 0, while 21 off is no sword.
        smithy.PartValues[0] = top;
        smithy.PartValues[1] = middle;
        smithy.PartValues[2] = bottom;
        Assert.Equal(quality, Smithies.GetQuality(smithy));
        Smithies.FinishSmithing(smithy);
        Assert.Equal(quality, smithy.Weapon?.GetBaseProperty(ItemProperty.Quality));
        // With a sword made, the smithy stays fired until OverSmithing takes it. A piece that is
        // no sword leaves no weapon, so the line above compares null with null, and the fire is
        // out.
        Assert.Equal(quality is not null, smithy.Fired);
    }

    /// <summary>Wherever the game is left, the piece is there afterwards, and nothing is used twice.</summary>
    [Fact]
    public void HotIronWaitsInASavedGame()
    {
        using var game = new WholeGame();
        var (smithy, smith) = Lit("tiejian", 6, 100000);
        Assert.Equal((Spare, Spare), (Items.GetInventoryItemAmount("iron-ingot"), Items.GetInventoryItemAmount("coal")));
        Smithies.PerformOperation(ForgeTop, smithy);
        // Kept for the comparison after loading, because the gain of a blow varies within the
        // range below.
        int forged = smithy.PartValues[0];
        Assert.InRange(forged, 29, 35);

        smithy = Reload(smithy);
        Assert.Equal((forged, 55, smith.ID), (smithy.PartValues[0], smithy.CurrentTemperature, smithy.ChrID));
        // All three parts perfect, which is why quality 3 is expected further down.
        Array.Fill(smithy.PartValues, 100);
        Smithies.FinishSmithing(smithy);

        // The second reload falls between finishing and naming, when the sword is held by the
        // smithy; it must still be there afterwards.
        smithy = Reload(smithy);
        var sword = smithy.Weapon!;
        // Leader and sword now bear the same name, and CallLeaderYou must still give this text
        // back unchanged.
        People.GetLeader()!.Rename("开饭");
        Smithies.OverSmithing(smithy, "开饭", "敲一下，满山的人都回来。");
        Assert.Equal("开饭", RecordModel.CallLeaderYou("开饭"));
        Assert.Contains(sword.ID, Items.GetInventoryList(ItemType.Equipment));
        Assert.Equal(("开饭", 3), (sword.GetName(), sword.GetBaseProperty(ItemProperty.Quality)));
        // Taking the sword clears fire and parts. The iron is still at Spare after two loads, so
        // the piece was not paid for again.
        Assert.Equal((false, 0, Spare), (smithy.Fired, smithy.PartValues.Sum(), Items.GetInventoryItemAmount("iron-ingot")));

        // Coal that was never lit goes back.
        Smithies.PerformOperation(AddCoal, smithy);
        Smithies.Leave(smithy);
        Assert.Equal(Spare, Items.GetInventoryItemAmount("coal"));
    }

    /// <summary>A part that goes too far breaks, and a smith without strength drops his hammer.</summary>
    [Theory]
    [InlineData(56, 100000, 89, false)]
    [InlineData(56, 100000, 85, true)]
    [InlineData(10, 6000, 0, false)]
    [InlineData(10, 6001, 0, true)]
    public void WhatCanBeLost(int heat, int stamina, int forged, bool survives)
    {
        using var game = new WholeGame();
        var (smithy, smith) = Lit("tiejian", 1, stamina);
        // Set directly, so that each row starts at exactly its heat. At 56 the strongest blow
        // breaks a part at 89 but not one at 85; at 10 a strength of 6000 loses the piece and 6001
        // keeps it.
        smithy.CurrentTemperature = heat;
        smithy.PartValues[1] = forged;
        GameRandom.Override = static () => ulong.MaxValue; // the strongest blow
        Smithies.PerformOperation(ForgeMiddle, smithy);
        // The override is static and would make later draws the largest as well, so it is taken
        // back once the blow is done.
        GameRandom.Override = null;
        Assert.Equal(survives, smithy.Fired);
    }

    /// <summary>
    /// Who looks at the notes makes better swords than who just strikes. Blows at random, while they can't break anything, are worth
    /// their risk. The figures of each way to play are in the output.
    /// </summary>
    [Fact]
    public void SkillPays()
    {
        const int swords = 150;
        using var game = new WholeGame();
        var output = TestContext.Current.TestOutputHelper!;
        // Sums, for each way to play, its average worth over the four recipes; only these sums are
        // compared at the end.
        var worth = new Dictionary<string, float>();
        foreach (var (recipe, level) in ((string, int)[])[("tiejian", 0), ("saoye", 100), ("gaizi", 200), ("xuexian", 300)])
            foreach (var (name, play) in ((string, Action<SmithyData, Character>)[])[("careful", Careful), ("greedy", Greedy), ("careless", Careless)])
            {
                // The same seed before each way to play makes the run repeatable and lets none of
                // them start with better luck.
                GameRandom.Seed(7);
                float value = 0, spent = 0;
                int lost = 0;
                for (int i = 0; i < swords; i++)
                {
                    // Lit also refills strength and materials, so no sword pays for the one before
                    // it.
                    var (smithy, smith) = Lit(recipe, 12, 100000, level);
                    play(smithy, smith);
                    // Strength is kept in thousandths: 100000 is 100, so a smith left with 64000
                    // has spent 36.
                    spent += 100 - smith.GetCurrentValue(CharacterPropertyType.Stamina) * .001f;
                    // Judges the parts without finishing the piece, so the extra quality that
                    // FinishSmithing may give stays out of the figures. A broken piece and one
                    // with too little forged both count as lost; they add nothing to the value but
                    // still count in the average.
                    if (smithy.Fired && Smithies.GetQuality(smithy) is { } quality)
                        value += Items.GetQualityInfo(quality).GetEffectFactor(QualityEffect.Value);
                    else
                        lost++;
                }
                worth[name] = worth.GetValueOrDefault(name) + value / swords;
                output.WriteLine($"{recipe,-8} {name,-9} worth {value / swords:0.00}  stamina {spent / swords:0}  lost {lost * 100 / swords}%");
            }
        // The lower bound says that care pays, the upper one that it doesn't pay out of all
        // proportion.
        Assert.InRange(worth["careful"], 1.5f * worth["careless"], 4 * worth["careless"]);
        Assert.InRange(worth["greedy"], 1.3f * worth["careless"], 4 * worth["careless"]);
    }

    /// <summary>Nobody gets more out of a piece than he understands; who does sometimes finds it better than he forged it.</summary>
    [Theory]
    [InlineData(99, 0)]
    [InlineData(100, 1)]
    public void ABeginnersSwordIsPlain(int level, int luck)
    {
        using var game = new WholeGame();
        bool hasTraits = false;
        // Traits come by chance, so one sword proves little: among twenty at least one must have
        // them at level 100, and none at 99.
        for (int sword = 0; sword < 20; sword++)
        {
            var (smithy, _) = Lit("saoye", 6, 100000, level);
            // A chance of 1 raises the piece by one quality and 0 leaves it alone. Parts at the
            // least value give quality 0 by themselves, so the expected quality is the same number
            // as luck.
            Smithies.GameData.ExtraQualityChance = [luck];
            Array.Fill(smithy.PartValues, smithy.LeastForgeValue);
            Smithies.FinishSmithing(smithy);
            Assert.Equal(luck, smithy.Weapon!.GetBaseProperty(ItemProperty.Quality));
            hasTraits |= smithy.Weapon.RandomPropertyList is { Count: > 0 };
        }
        Assert.Equal(luck == 1, hasTraits);
    }

    [Fact]
    public void AFullFurnaceTakesNoMoreCoal()
    {
        using var game = new WholeGame();
        var (smithy, _) = Lit("tiejian", 1, 100000);
        Items.CreateItemInInventory("coal", 99, 0, showLog: false);
        // One piece is in already from Lit, and these tries go well past the limit; what is too
        // much must be refused without an error.
        for (int piece = 0; piece < 99; piece++)
            Smithies.PerformOperation(AddCoal, smithy);
        Assert.Equal(Smithies.GameData.MaxCoal, Smithies.GetCoal(smithy));
    }

    /// <summary>Whoever wears a thing has what a stone gives as long as it is in, and neither more nor less afterwards.</summary>
    [Theory]
    [InlineData("tiejian")]
    [InlineData("armor-leather")]
    public void AStoneWorksAtOnce(string kind)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var wearer = People.GetLeader()!;
        var gear = Items.Make(kind, 2)!;
        wearer.EquipItem(gear, equipFromList: false, reserveTakenDownItem: true);
        // Read with the gear already on, so that the later difference of 60 is the stone's alone.
        int life = wearer.GetMaxValue(CharacterPropertyType.HP);
        Items.CreateItemInInventory("amber", 1, 0, showLog: false);
        // Exactly the price for gear of this grade, so that none being left shows it was paid in
        // full.
        Items.CreateItemInInventory("whetstone", Smithies.GameData.ReforgeCostList[gear.Info!.Grade], 0, showLog: false);
        // Single() throws unless the amber is the only stone in store.
        var stone = SmithyModel.GetStones().Single();
        Assert.True(SmithyModel.Enchase(gear, stone));
        Assert.False(SmithyModel.Enchase(gear, stone));
        Assert.Equal((life + 60, 0), (wearer.GetMaxValue(CharacterPropertyType.HP), Items.GetInventoryItemAmount("amber")));
        Assert.True(Smithies.Reforge(gear));
        // Reforging takes the 60 away again while the gear is worn, and the hole is free for
        // another stone.
        Assert.Equal((life, 0, 1), (wearer.GetMaxValue(CharacterPropertyType.HP), Items.GetInventoryItemAmount("whetstone"), gear.GetAvailableHoleCount()));
    }

    /// <summary>
    /// To free a weapon of its stone, or to mend it when nothing is left of it, costs less than another one; and a sword with a name takes no
    /// more iron than others.
    /// </summary>
    [Theory]
    [InlineData("tiejian")]
    [InlineData("zhenzhi")]
    [InlineData("songsheng")]
    public void TheOldOneIsCheaperThanANewOne(string kind)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var weapon = Items.Make(kind, 2)!;
        // Taken before the stone goes in, so that its worth can't loosen the bounds below.
        int worth = weapon.GetPracticalValue();
        Items.CreateItemInInventory("amber", 1, 0, showLog: false);
        Assert.True(SmithyModel.Enchase(weapon, SmithyModel.GetStones().Single()));
        // The cost is a number of pieces, so it is multiplied by the value of one to compare it
        // with money. It must not be free, nor more than half the weapon's worth.
        Assert.InRange(Smithies.GetReforgeCost(weapon) * Smithies.ReforgeMaterial.GetProperty(ItemProperty.Value), 1, worth / 2);
        // Worn down to nothing is the dearest case. Even then mending costs no more than the
        // weapon's worth, and 10000 at most: for a worth of 25000 the limit is 10000.
        weapon.SetProperty(ItemProperty.Durability, 0);
        Assert.InRange(weapon.CalcRepairCost(), 1, Math.Min(worth, 10_000));
    }

    /// <summary>All or nothing, and those who are away take their gear along.</summary>
    [Fact]
    public void GearIsMendedForMoney()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.GetLeader()!;
        var worn = member.GetWeapon()!;
        var stored = Items.Make("tiejian", 0)!;
        Items.AddInventoryItem(stored, 1);
        // Half the durability is enough for both to be listed as damaged, the stored one before
        // the worn one.
        foreach (var item in (ReadOnlySpan<ItemData>)[worn, stored])
            item.SetProperty(ItemProperty.Durability, item.GetBaseProperty(ItemProperty.MaxDurability) / 2);
        var damaged = SmithyModel.GetDamaged(onTheWay: false).ToList();
        Assert.Equal([stored, worn], damaged);
        // Both sums are taken while the gear is still damaged, as the cost depends on its state.
        int cost = damaged.Sum(item => item.CalcRepairCost()), ofWorn = worn.CalcRepairCost();
        // One coin too few for both: neither is mended, and the money stays as it was.
        Items.Money = cost - 1;
        Assert.False(SmithyModel.Repair(damaged));
        Assert.Equal((2, cost - 1), (SmithyModel.GetDamaged(onTheWay: false).Count(), Items.Money));

        // Once the leader travels, his weapon is no longer in the list. Only the stored one is
        // paid for, so from the cost of both exactly the share of the worn one is left.
        Schedules.ScheduleChr(member.ID, DispatchType.Travel, WorkData.Nowhere);
        Items.Money = cost;
        Assert.True(SmithyModel.Repair(SmithyModel.GetDamaged(onTheWay: false).ToList()));
        Assert.Equal(ofWorn, Items.Money);
        Assert.True(worn.CheckDamaged());
    }

    /// <summary>Whoever has another one by then keeps that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatBrokeGoesBackToItsOwner(bool hasAnother)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var (own, other) = (leader.GetWeapon()!, Items.Make("tiejian", 0)!);
        // Taken off and put away first, so that the leader's hand is empty unless he is given
        // another weapon below.
        leader.UnEquipItem(own);
        leader.PutAway(own);
        own.SetProperty(ItemProperty.Durability, 0);
        // The owner's ID on the broken weapon is what Repair has to go by, since he no longer
        // wears it.
        own.SetProperty(ItemProperty.BrokenBy, leader.ID);
        if (hasAnother)
            leader.EquipItem(other, equipFromList: false, reserveTakenDownItem: true);
        Items.Money = own.CalcRepairCost();
        Assert.True(SmithyModel.Repair([own]));
        Assert.Equal(hasAnother ? other : own, leader.GetWeapon());
    }

    /// <summary>For each part as few blows as the fire allows, each as hot as what is missing wants it.</summary>
    static void Careful(SmithyData smithy, Character smith)
    {
        // At 97 of 100 a part is 3 off, which still earns the best quality, so more blows would
        // only cost strength. The loop also stops at the last blow the smith has strength for.
        const float right = .97f;
        while (smithy.Fired && smithy.PartValues.Min() < smithy.PerfectForgeValue * right && Smithies.CountBlows(smith) > 1)
        {
            // Takes the part that is furthest behind, the upper one if two are equal. Its index is
            // added to ForgeTop below, so the forge operations must follow each other in the order
            // of PartValues.
            int part = Array.IndexOf(smithy.PartValues, smithy.PartValues.Min()), missing = smithy.PerfectForgeValue - smithy.PartValues[part];
            // A blow is reckoned to give half the heat plus 2. The missing amount is divided by
            // the gain at full heat and rounded up to get the number of blows, and the share of
            // each is turned back into heat. If full heat is 100, a blow gives 52: 100 missing
            // takes 2 blows of 50, and 50 * 2 - 4 = 96. Something is missing whenever the loop
            // runs, so the divisor is at least 1.
            int wanted = missing / (int)MathF.Ceiling(missing / (smithy.MaxTemperature * .5f + 2)) * 2 - 4;
            // Heat changes in steps, so half a step either way is accepted; otherwise he could go
            // on cooling and blowing in turn without a blow. The bounds 10 and MaxTemperature keep
            // him from waiting for a heat below or above them. When it is critical he strikes at
            // any heat.
            if (!smithy.Critical && smithy.CurrentTemperature > Math.Max(wanted, 10) + SmithyModel.TemperatureStep / 2)
                Smithies.PerformOperation(Cooldown, smithy);
            else if (!smithy.Critical && smithy.CurrentTemperature < Math.Min(wanted, smithy.MaxTemperature) - SmithyModel.TemperatureStep / 2)
                Smithies.PerformOperation(Blast, smithy);
            else
                Smithies.PerformOperation(ForgeTop + part, smithy);
        }
    }

    /// <summary>Blows at random as long as none can go too far, and then with care.</summary>
    static void Greedy(SmithyData smithy, Character smith)
    {
        // Even if the fullest part got the largest gain, it would not pass perfect: with 100 as
        // perfect and 20 at most, he strikes at random up to 80. The gain is asked for anew each
        // time, as it comes from the smithy's present state.
        while (smithy.PartValues.Max() + Smithies.GetRandomGain(smithy).Most <= smithy.PerfectForgeValue)
            Smithies.PerformOperation(RandomForge, smithy);
        Careful(smithy, smith);
    }

    /// <summary>One part after the other, until it is just enough.</summary>
    static void Careless(SmithyData smithy, Character smith)
    {
        // FindIndex gives -1 when no part is below the least value, and that ends the loop.
        // Otherwise the first such part is struck, whatever it lacks, and the fire is blown only
        // below half the base heat.
        while (smithy.Fired && Array.FindIndex(smithy.PartValues, value => value < smithy.LeastForgeValue) is >= 0 and var part)
            Smithies.PerformOperation(smithy.CurrentTemperature < smithy.BaseTemperature / 2 ? Blast : ForgeTop + part, smithy);
    }

    /// <summary>Somebody stands at the fire with all he needs, and with so much left that it can be counted.</summary>
    static (SmithyData Smithy, Character Smith) Lit(string recipe, int coal, int stamina, int level = 0)
    {
        // Founds the school and builds the smithy only once in a game, since SkillPays comes here
        // for every sword.
        if (Buildings.GetAvailableBuilding(BuildingType.Smithy) is null)
        {
            WholeGame.Found();
            WholeGame.Build(BuildingType.Smithy);
        }
        var smithy = Smithies.GetSmithyData(Buildings.GetAvailableBuilding(BuildingType.Smithy)!.Value);
        var smith = People.GetLeader()!;
        smith.ChangeKnowledgeSkillLevel("smithing", level, ValueAlterMode.Set);
        // The method takes a change and not a target, so the present strength is subtracted first.
        smith.ChangeStatRawValue(CharacterPropertyType.Stamina, stamina - smith.GetCurrentValue(CharacterPropertyType.Stamina));
        // Clears what the last piece left, so that coal and parts start from nothing.
        smithy.Reset();
        // Fills the store up to the need plus Spare, whatever is there: with 4 coal left and 6
        // wanted, 6 + 4 - 4 = 6 are added, which makes 10.
        foreach (var (material, amount) in Recipes.GetRecipeInfo(recipe)!.Materials.Append(new("coal", coal)))
            Items.CreateItemInInventory(material, amount + Spare - Items.GetInventoryItemAmount(material), 0, showLog: false);
        Assert.True(Smithies.ScheduleChr(smithy, smith.ID));
        for (int i = 0; i < coal; i++)
            Smithies.PerformOperation(AddCoal, smithy);
        smithy.RecipeID = recipe;
        // Comes after smith, coal and recipe are in place. The check after it stops a test here if
        // the furnace didn't light.
        Smithies.Fire(smithy);
        Assert.True(smithy.Fired);
        return (smithy, smith);
    }

    /// <summary>
    /// Saves to slot 0 and loads it again. Loading makes new objects, which the check proves, so
    /// callers must go on with the returned smithy and fetch anything else afresh.
    /// </summary>
    static SmithyData Reload(SmithyData smithy)
    {
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        var loaded = Smithies.GetSmithyData(smithy.ID);
        Assert.NotSame(smithy, loaded);
        return loaded;
    }
}
