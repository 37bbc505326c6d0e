using System.Text.Json;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Item;

public sealed class UseTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Character member;
    public UseTests()
    {
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        GlobalManager.Instance.StartGame();
        member = People.GenerateCharacter("disciple")!;
        People.AddPlayerChr(member);
        People.AddPlayerChr(People.GenerateCharacter("disciple")!);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatIsWornCountsUntilItIsTakenOff()
    {
        Scene.Frame(.25f); // his first minute gives him his mood
        var equipment = Items.GetInventoryList(ItemType.Equipment);
        foreach (int id in member.EquipMap)
            member.UnEquipItem(Items.GetItemDataByID(id));
        int[] before = Body();
        foreach (string id in (string[])["songsheng", "armor-snow", "charm-heart", "cloth-night"])
        {
            int had = Items.GetInventoryItemAmount(id);
            Items.CreateItemInInventory(id, 1, 3, showLog: false);
            var item = Items.GetItemDataByID(equipment.Find(other => Items.GetItemDataByID(other)!.InfoID == id))!;
            Assert.Equal(had + 1, Items.GetInventoryItemAmount(id));
            member.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
            Assert.Equal(had, Items.GetInventoryItemAmount(id));
        }
        int[] armed = Body();
        Assert.True(Of(armed, CharacterPropertyType.Atk) >= Of(before, CharacterPropertyType.Atk) + 150);
        Assert.True(Of(armed, CharacterPropertyType.Def) >= Of(before, CharacterPropertyType.Def) + (300 + 90) * 1.5);

        // What breaks in a fight is gone from the hand when the minute is over.
        Items.RemoveItem(member.GetEquip(EquipmentPosition.Weapon));
        Scene.Frame(.25f);
        foreach (int id in member.EquipMap)
            member.UnEquipItem(Items.GetItemDataByID(id));
        Assert.Equal(before, Body());

        static int Of(int[] body, CharacterPropertyType property) =>
            body[Enum.GetValues<CharacterPropertyType>().Where(p => p >= 0).ToList().IndexOf(property)];
    }

    int[] Body() => [.. Enum.GetValues<CharacterPropertyType>().Where(property => property >= 0).Select(property =>
        People.GetPropertyInfo(property)?.HasFlag(ChrPropertyFlags.ComplexStat) == true ? member.GetMaxValue(property) : member.GetCurrentValue(property))];

    /// <summary>And the chronicle tells who has used it.</summary>
    [Fact]
    public void MedicineFoodAndPagesDoWhatTheySay()
    {
        Assert.False(Use("med-wound"));
        member.AddInjury("cut", 30_000);
        Assert.True(Use("med-wound"));
        Assert.Equal(10_000, member.GetInjuryData("cut")!.Progress);
        member.AddInjury("cut", 80_000);
        Assert.True(Use("med-wound"));
        Assert.Equal(86_000, member.GetInjuryData("cut")!.Progress);

        member.GetStat(CharacterPropertyType.Hunger)!.SetCurrentRawValue(1_000);
        Assert.True(Use("food-noodles"));
        Assert.False(Use("food-noodles")); // he is still at table
        for (int minute = 0; minute < 22; minute++)
            Scene.Frame(.25f);
        Assert.InRange(member.GetCurrentValue(CharacterPropertyType.Hunger), 40_000, 41_000);

        int strength = member.GetCurrentValue(CharacterPropertyType.Strength);
        Assert.Equal([true, true, true, true, true, false], Enumerable.Range(0, 6).Select(_ => Use("med-talent-0")));
        Assert.Equal(strength + 5, member.GetCurrentValue(CharacterPropertyType.Strength));

        float potential = member.Potential;
        Assert.True(Use("med-insight-1"));
        Assert.Equal(potential + 300, member.Potential);

        int attack = member.GetCurrentValue(CharacterPropertyType.Atk);
        Assert.True(Use("med-strong"));
        Assert.InRange(member.GetCurrentValue(CharacterPropertyType.Atk), attack * 1.15, attack * 1.25);
        Assert.Equal(Modifier.Lasting, member.FirstModifier("strong-arm")!.Duration); // until the next fight is over, however late that is

        var sword = member.LearnMartialSkill("basic-sword", showLog: false);
        sword.Lvl = 9;
        Assert.False(Use("page-sword"));
        sword.Lvl = 10;
        Assert.True(Use("page-sword"));
        Assert.Equal(13, sword.Lvl);
        sword.Lvl = Items.ItemInfoMap["page-sword"].GetProperty(ItemProperty.PaperMaxLevel);
        Assert.False(Use("page-sword")); // he could have written it

        Assert.False(Use("tent"));

        bool Use(string id)
        {
            int had = Items.GetInventoryItemAmount(id);
            Items.CreateItemInInventory(id, 1, 0, showLog: false);
            var item = Enum.GetValues<ItemType>().SelectMany(Items.GetInventoryList).Select(Items.GetItemDataByID).First(thing => thing!.InfoID == id);
            bool used = member.UseItem(item, triggerEvent: true, showMsg: true);
            Assert.Equal(used ? had : had + 1, Items.GetInventoryItemAmount(id));
            if (used)
                Assert.Contains(member.Name, Records.Lines[^1].Text);
            return used;
        }
    }

    [Theory]
    [InlineData("med-wound", true)]
    [InlineData("food-noodles", true)]
    [InlineData("page-sword", false)]
    public void SomeThingsAreWorthWakingUpFor(string thing, bool wakes)
    {
        member.AddInjury("cut", 30_000);
        member.LearnMartialSkill("basic-sword", showLog: false).Lvl = 10;
        People.DispatchChr(member.ID, DispatchType.Sleeping, WorkData.Nowhere);
        Assert.Equal(wakes, member.WhyNotUse(Items.ItemInfoMap[thing]) is null);
    }

    /// <summary>
    /// Of what is in the pots he takes what he likes, else what is plain, and a dish lifts or spoils his day. The fish of which there is one a
    /// year is left.
    /// </summary>
    [Theory]
    [InlineData("meat-lover", "food-pork", "good-meal")]
    [InlineData("vegetarian", "food-bun", "bad-meal")]
    [InlineData("any-bed", "food-bun", null)]
    public void EverybodyHasHisTaste(string trait, string chosen, string? mood)
    {
        foreach (int id in Items.GetInventoryList(ItemType.CookedFood).ToArray())
            Items.RemoveItem(id);
        foreach (string dish in (string[])["food-black-fish", "food-pork", "food-bun"])
            Items.CreateItemInInventory(dish, 1, 0, showLog: false);
        member.Characteristics.Clear();
        member.Characteristics.Add(trait);
        Assert.Equal(chosen, member.ChooseFood(fromBackpack: false)?.InfoID);
        foreach (int id in Items.GetInventoryList(ItemType.CookedFood))
            Items.GetItemDataByID(id)!.ContainPoison = new() { EmpoisonChrID = member.ID };
        Assert.Null(member.ChooseFood(fromBackpack: false));
        member.Eat(Items.Make("food-pork", 0)!);
        Assert.Equal([mood == "good-meal", mood == "bad-meal"], ((string[])["good-meal", "bad-meal"]).Select(member.HaveModifier));
    }

    /// <summary>What the school saves up for something to find out is eaten last, however good it is; what is more than enough isn't spared.</summary>
    [Theory]
    [InlineData(30, "food-bun")]
    [InlineData(31, "food-five-bowls")]
    public void NobodyEatsWhatIsSavedUp(int saved, string chosen)
    {
        foreach (int id in Items.GetInventoryList(ItemType.CookedFood).ToArray())
            Items.RemoveItem(id);
        Items.CreateItemInInventory("food-bun", 1, 0, showLog: false);
        Items.CreateItemInInventory("food-five-bowls", saved, 0, showLog: false);
        member.Characteristics.Clear();
        member.Characteristics.Add("meat-lover");
        Assert.Equal("food-five-bowls", member.ChooseFood(fromBackpack: false)?.InfoID);
        Research.GetResearchData("fulltable")!.Status = ResearchStatus.Unlocked;
        Assert.Equal(chosen, member.ChooseFood(fromBackpack: false)?.InfoID);
    }

    /// <summary>Nor does anybody ride away with it, as long as other meals are there.</summary>
    [Theory]
    [InlineData(40, "food-bun")]
    [InlineData(60, "food-five-bowls")]
    public void NobodyPacksWhatIsSavedUp(int saved, string chosen)
    {
        foreach (int id in Items.GetInventoryList(ItemType.CookedFood).ToArray())
            Items.RemoveItem(id);
        Items.CreateItemInInventory("food-bun", 30, 0, showLog: false);
        Items.CreateItemInInventory("food-five-bowls", saved, 0, showLog: false);
        member.Characteristics.Clear();
        Research.GetResearchData("fulltable")!.Status = ResearchStatus.Unlocked;
        var packed = new Dictionary<int, int>();
        Stables.ChooseFood(member.ID, best: true, packed);
        Assert.Equal(chosen, Items.GetItemDataByID(Assert.Single(packed).Key)!.InfoID);
    }

    /// <summary>Whoever has no coat, or more on him than he can bear, feels it until he has changed.</summary>
    [Theory]
    [InlineData("cloth-night", false, "NoCloth")]
    [InlineData("armor-steel", true, "EquipLoad")]
    [InlineData("zhenzhi", true, "WeaponOverLoad")]
    public void WhatSomebodyWearsWeighsOnHim(string thing, bool burdens, string feeling)
    {
        foreach (int id in member.EquipMap)
            member.UnEquipItem(Items.GetItemDataByID(id));
        // Neither habits nor what he has been through make him stronger than others.
        member.Characteristics.Clear();
        member.CharacterSettings.Clear();
        CharacterStatUtility.UpdateAllStat(member);
        member.SetStatRawValue(CharacterPropertyType.Strength, 1 - member.GetCurrentValue(CharacterPropertyType.Strength));
        var worn = Items.Make(thing, 0)!;
        bool[] feels = [.. ((bool[])[true, false]).Select(isWorn =>
        {
            if (isWorn)
                member.EquipItem(worn, equipFromList: false, reserveTakenDownItem: true);
            else
                member.UnEquipItem(worn);
            return member.HaveModifier(Modifiers.GetStaticModifierID(feeling));
        })];
        Assert.Equal([burdens, !burdens], feels);
    }

    [Fact]
    public void MonksEatNoMeat()
    {
        member.Gender = GenderType.Male;
        member.Tonsure(tonsure: true);
        Assert.Equal([false, true], ((string[])["food-pork", "food-bun"]).Select(dish => member.MayEat(Items.ItemInfoMap[dish])));
    }

    /// <summary>It counts for its wearer, and only as long as he wears the sword.</summary>
    [Fact]
    public void AStoneInASwordHelps()
    {
        var sword = Items.Make("tiejian", 4)!;
        int without = Wear();
        member.PutAway(sword);
        Items.CreateItemInInventory("amber", 1, 0, showLog: false);
        Assert.True(SmithyModel.Enchase(sword, SmithyModel.GetStones().First()));
        Assert.Equal(without + 60, Wear());

        int Wear()
        {
            member.EquipItem(sword, equipFromList: false, reserveTakenDownItem: false);
            int life = member.GetMaxValue(CharacterPropertyType.HP);
            member.UnEquipItem(sword);
            return life;
        }
    }

    [Fact]
    public void ToolsWearOut()
    {
        var tool = Items.Make("tool-pickaxe", 0)!;
        member.EquipItem(tool, equipFromList: false, reserveTakenDownItem: false);
        Assert.False(member.WearTool(tool.GetBaseProperty(ItemProperty.Durability) - 1));
        Assert.True(member.WearTool(1));
        Assert.Null(member.GetEquipItem(EquipmentPosition.Tool));
    }

    /// <summary>Whatever strikes breaks one day; what is thrown is picked up as it was.</summary>
    [Theory]
    [InlineData("tiejian", true)]
    [InlineData("feihuangshi", false)]
    [InlineData("heishui", false)]
    public void WeaponsWearOut(string kind, bool breaks)
    {
        var weapon = Items.Make(kind, 0)!;
        Assert.Equal((breaks, breaks), (Enumerable.Range(0, 5000).Any(_ => weapon.OnCollision(null)), weapon.CheckDamaged()));
    }

    /// <summary>A book on the shelf teaches nobody by itself: whoever puts it there reads that somebody can learn from it now.</summary>
    [Theory]
    [InlineData("manual-wander-brawl", true)]
    [InlineData("manual-zhifei-sword-2", false)]
    [InlineData("book-literacy-2", false)]
    public void OfANewBookItIsToldWhoCanLearnFromIt(string book, bool isTold)
    {
        member.ChangeMartialSkillLevel("basic-fist", 20, ValueAlterMode.Set);
        Items.Make(book, 0)!.Collect();
        Assert.Equal(isTold, Records.Lines.Last(static line => line.Text.Contains("收进了")).Text.Contains("人能学"));
    }

    [Fact]
    public void BooksAreCollectedOnceAndOreBecomesIron()
    {
        var manual = Items.Make("manual-zhifei-sword", 0)!;
        Assert.Equal((true, false, true), (manual.Collect(), manual.Collect(), manual.CheckCollected()));
        var book = Items.Make("book-literacy-2", 0)!;
        Assert.Equal((true, false), (book.Collect(), book.Collect()));
        Assert.True(Knowledge.HasCollectKnowledgeBook("book-literacy-2"));
        var record = Items.Make("book-record", 0)!;
        record.SelfMadeData = new() { RelateMartialID = "kuye-hidden" };
        Assert.Equal((false, true, true), (record.CheckCollected(), record.Collect(), Skills.HasCollectMartial("kuye-hidden")));

        var summary = Items.Make("book-summary", 0)!;
        summary.SelfMadeData = new() { RelateMartialID = "kuye-hidden" };
        Assert.Equal((true, false, 2), (summary.Collect(), summary.Collect(), TrainingRooms.GetSummaryFactor("kuye-hidden")));

        Items.CreateItemInInventory("iron-ore", 4, 0, showLog: false);
        int ore = Items.GetInventoryList(ItemType.ProduceMaterial).Find(id => Items.GetItemDataByID(id)!.InfoID == "iron-ore");
        Assert.Equal((true, false), (Items.ComposeItem(ore, inInventory: true), Items.ComposeItem(ore, inInventory: true)));
        Assert.Equal((1, 1), (Items.GetInventoryItemAmount("iron-ore"), Items.GetInventoryItemAmount("iron-ingot")));
    }

    [Fact]
    public void ASwordTellsWhatHasBeenDoneToIt()
    {
        var sword = JsonSerializer.Deserialize<ItemData>($$"""
            { "0": [1, "songsheng", 1], "1": { "Quality": 4, "Durability": 0, "MaxDurability": 500 }, "4": ["amber", "gone"], "5": [["atk", 12], ["light", 0]],
              "7": { "0": [100, 3, {{member.ID}}], "1": [["soft", 1]] } }
            """, Json.Options)!;
        Assert.Equal("损坏的松声", sword.GetName());
        Assert.Equal("""
            耐久：0/500
            成色：<color=#9E4F08>传世</color>
            能镶：1处
            """, ItemDetail.Base(sword.Info!, sword));
        Assert.Equal("分量：63\n硬度：85\n韧性：180", ItemDetail.Material(sword.Info!, sword));
        Assert.StartsWith("要有膂力：6\n<color=#A8E283>外劲 +270</color>", sword.GetExtraDetail(out _));
        Assert.Equal("<color=#FFFF00>★</color>琥珀\n<indent=1em><color=#A8E283>气血上限 +60</color></indent>", ItemDetail.Enchased(sword));
        Assert.Equal("·<color=#A8E283>外劲 +12</color>\n·比看上去轻一半。", ItemDetail.Traits(sword));
        Assert.Equal($"{member.Name}下的毒\n还能毒3回\n毒术100级配的\n·<indent=1em><color=#FF4F4F>外劲 -16%</color></indent>", ItemDetail.Empoisoned(sword));
    }

    /// <summary>So many blows until it breaks.</summary>
    [Fact]
    public void AToughBladeLastsLonger()
    {
        int[] blows = [.. ((int[])[20, 200]).Select(static toughness =>
        {
            var sword = Items.Make("tiejian", 0)!;
            sword.SetProperty(ItemProperty.Tenacity, toughness);
            return Enumerable.Range(0, 100_000).First(_ => sword.OnCollision(null));
        })];
        Assert.True(blows[1] > 2 * blows[0], string.Join(' ', blows));
    }

    /// <summary>Of two that teach the same, one stays in the store.</summary>
    [Fact]
    public void AShelvedBookLeavesTheStore()
    {
        const string book = "manual-zhifei-sword";
        int had = Items.GetInventoryItemAmount(book);
        Items.CreateItemInInventory(book, 2, 0, showLog: false);
        Items.ShelveAll();
        Assert.Equal(had + 1, Items.GetInventoryItemAmount(book));
    }

    /// <summary>With a weapon goes a skill.</summary>
    [Fact]
    public void ABetterSwordIsForWhoFightsWithSwords()
    {
        var other = People.Members.First(one => one != member);
        member.EquipItem(Items.Make("tiejian", 0), equipFromList: false, reserveTakenDownItem: false);
        other.EquipItem(Items.Make("tiedao", 0), equipFromList: false, reserveTakenDownItem: false);
        Assert.Equal([member], Items.Make("songsheng", 0)!.FindGainers([other, member]).Select(static gainer => gainer.Who));
        Assert.Empty(Items.Make("tiejian", 0)!.FindGainers([other, member]));
    }

    /// <summary>One figure more isn't worth a mirror. A sword that drinks can't be weighed, so the player hears of a better one.</summary>
    [Theory]
    [InlineData("charm-hat", "charm-heart", false)]
    [InlineData("charm-heart", "charm-hat", true)]
    [InlineData("songsheng", "tiejian", true)]
    public void WhoeverIsNamedForAThingIsBetterOffWithIt(string thing, string worn, bool isNamed)
    {
        member.EquipItem(Make(worn, worn == "tiejian" ? "drink" : null), equipFromList: false, reserveTakenDownItem: false);
        Assert.Equal(isNamed, ItemDetail.FindGainers(Items.Make(thing, 0)!).Any(gainer => gainer.Who == member));
    }

    /// <summary>He knows swords, fists and nothing else. What he is told before, he finds when he has put it on.</summary>
    [Theory]
    [InlineData("tool-rope", 4, "tool-rope", true)]
    [InlineData("tool-rope", 0, "tool-rope", false)]
    [InlineData("tool-rope", 0, null, true)]
    [InlineData("zhouliu", 4, "tiejian", false)]
    [InlineData("tiejian", 0, "zhouliu", true)]
    [InlineData("sword-wood", 0, "tiejian", false)]
    [InlineData("tiejian", 0, null, true)]
    [InlineData("tiedao", 0, null, false)]
    [InlineData("charm-mask", 0, "charm-peace", true)]
    [InlineData("cloth-apron", 0, "cloth-skirt", true)]
    [InlineData("charm-sandbag", 0, "charm-pin", false)]
    public void AThingIsWorthWhatItMakesOfWhoeverWearsIt(string thing, int quality, string? worn, bool isBetter)
    {
        foreach (int id in member.EquipMap)
            member.UnEquipItem(Items.GetItemDataByID(id));
        member.MartialSkills.Clear();
        member.MartialSkills["basic-sword"] = new("basic-sword", 200);
        member.MartialSkills["basic-fist"] = new("basic-fist", 100);
        member.EquipItem(worn is null ? null : Plain(worn, 0), equipFromList: false, reserveTakenDownItem: false);
        CharacterStatUtility.UpdateAllStat(member); // nobody tells him that he has forgotten a skill
        int[] before = Body();
        var tried = Plain(thing, quality);
        var fitting = new Fitting(member, [tried]);
        Assert.Equal(isBetter, fitting.IsBetter(tried));
        Assert.Equal(before, Body());
        Assert.Equal(tried.ID + 1, Items.Make(thing, quality)!.ID);

        member.EquipItem(tried, equipFromList: false, reserveTakenDownItem: false);
        Assert.All(fitting[tried], change => Assert.Equal(change.After, change.Of.HasFlag(ChrPropertyFlags.ComplexStat)
            ? member.GetMaxValue(change.Of.Property) : member.GetCurrentValue(change.Of.Property)));

        static ItemData Plain(string kind, int quality)
        {
            var item = Items.Make(kind, quality)!;
            item.RandomPropertyList?.Clear();
            return item;
        }
    }

    /// <summary>One kind of defence instead of the other is better in one place, and too much of it in both.</summary>
    [Fact]
    public void WhoeverHasPutOnTheBestDoesntTakeItOffAgain()
    {
        var things = new List<ItemData>();
        foreach (string kind in (string[])["armor-paper", "charm-hat"])
            foreach (string trait in (string[])["def", "forcedef"])
            {
                things.Add(Make(kind, trait, 2000));
                member.EquipItem(things[^1], equipFromList: false, reserveTakenDownItem: true);
            }
        var best = FindBest();
        Assert.Equal((2, 1, 0), (best.Count, Outfitting.Dress(member, best).Count, FindBest().Count));

        List<ItemData> FindBest() => [.. Outfitting.FindBest(member, things, new(member, things))];
    }

    static ItemData Make(string kind, string? trait, int value = 0)
    {
        var item = Enumerable.Repeat(kind, 100).Select(static kind => Items.Make(kind, 0)!).First(static item => item.RandomPropertyList is not null);
        item.RandomPropertyList!.Clear();
        if (trait is not null)
            item.RandomPropertyList.Add(new(trait, value));
        return item;
    }

    [Fact]
    public void FineFurnitureDoesMore()
    {
        int[] comfort = [.. ((int[])[0, 4]).Select(static quality => Items.Make("deco-quilt", quality)!.GetBuildingProperty(BuildingProperty.Comfort))];
        Assert.True(comfort[1] > comfort[0], string.Join(' ', comfort));
    }

    [Fact]
    public void NobodyPicksUpMoreThanThePartyCanCarry()
    {
        Map.DispatchedChrIDList.Add(member.ID);
        var wood = Items.Make("wood", 0)!;
        wood.Amount = Items.GetSpareLoad() / wood.GetPracticalWeight();
        Assert.False(Items.TryAddBackpackItem(wood, wood.Amount + 1, showMsg: false));
        Assert.True(Items.TryAddBackpackItem(wood, wood.Amount, showMsg: false));
        Assert.False(Items.TryAddBackpackItem(Items.Make("wood", 0)!, 1, showMsg: false));
    }

    /// <summary>What a story needs stays in the bags.</summary>
    [Fact]
    public void ComingHomeThePartyUnpacksWhatNobodyWaitsFor()
    {
        string[] things = ["note-pot", "rice"];
        foreach (string thing in things)
            Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);
        Items.MoveAllBackpackItemToInventory(moveTaskItem: false);
        Assert.Equal([1, 0], things.Select(static thing => Items.GetBackpackItemAmount(thing)));
    }

    /// <summary>Neither to make something of it nor to give it away.</summary>
    [Fact]
    public void NobodyTakesWhatIsPoisoned()
    {
        Items.CreateItemInInventory("iron-ore", 4, 0, showLog: false);
        Items.CreateItemInInventory("gift-cake", 1, 0, showLog: false);
        var ore = Find("iron-ore");
        var cake = Find("gift-cake");
        var kind = cake.Info!.SubType;
        Assert.NotNull(Items.GetBestBySubType(kind, inBackpack: false));
        foreach (var thing in (ItemType[])[ItemType.ProduceMaterial, cake.Info.Type])
            foreach (int id in Items.GetInventoryList(thing))
                Items.GetItemDataByID(id)!.ContainPoison = new() { EmpoisonChrID = member.ID, RemainTimes = 3 };
        Assert.Null(Items.GetBestBySubType(kind, inBackpack: false));
        Assert.False(Items.ComposeItem(ore.ID, inInventory: true));

        static ItemData Find(string kind) =>
            Enum.GetValues<ItemType>().SelectMany(Items.GetInventoryList).Select(Items.GetItemDataByID).First(thing => thing!.InfoID == kind)!;
    }

    /// <summary>As they stand in every list: the order that a player learns.</summary>
    [Fact]
    public void GradesStandTogetherInAList()
    {
        foreach (string sword in (string[])["songsheng", "tiejian", "gaizi", "zhouliu", "saoye"])
            Items.CreateItemInInventory(sword, 1, 0, showLog: false);
        var things = Items.GetThings(inBackpack: false, ItemType.Equipment);
        int[] grades = [.. things.Select(static thing => thing.Info!.Grade)];
        Assert.Equal(grades.OrderDescending(), grades);
    }

    [Fact]
    public void ASwordHasOneTraitOfAKind()
    {
        for (int i = 0; i < 300; i++)
            if (Items.Make("songsheng", 4)!.RandomPropertyList is { } traits)
            {
                var kinds = traits.Select(static trait => trait.Info!.GroupID).Where(static kind => !string.IsNullOrEmpty(kind)).ToList();
                Assert.Equal(kinds.Distinct(), kinds);
            }
    }
}
