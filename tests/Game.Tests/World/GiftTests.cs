/*
 * Tries what becomes of a gift: whether it is taken, used or left in the bags, how it changes the
 * liking for the leader, and whether it ends in a fight. Each test founds its own game, readies
 * somebody by setting traits, skills or needs, puts the thing in the bags and mostly hands it over
 * with OnGivenItem, where null stands for money and the amount for the coins. One test instead has
 * the party arrive at a gate, and another goes through the window for giving. Liking is set before
 * the gift and read after it, and ForetellGift, where it is tried, is asked before the thing
 * changes hands.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class GiftTests
{
    /// <summary>
    /// Where the tests that expect a loss begin. It is high enough for the greatest one: 60_000
    /// less 50_000 still leaves 10_000.
    /// </summary>
    const int Liking = 60_000;

    /// <summary>What is taken changes hands to the last piece, what isn't stays in the bags, and what is liked counts more.</summary>
    [Fact]
    public void AGiftIsTakenForWhatItIs()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var who = (CharacterEntity)Entities.GetEntityData("linjiang-grocer")!;
        var self = who.Character!;
        self.Characteristics.Clear();
        // Takes the first trait with a favourite kind for which Gift finds something, so the test
        // is tied to no particular trait or thing. The traits of the grocer are cleared before, so
        // that the first gift is measured without any preference.
        var trait = People.Characteristics.First(one => one.Value.FavorItemType > 0 && Gift(one.Value.FavorItemType) is not null);
        string liked = Gift(trait.Value.FavorItemType)!.ID;

        int plain = Give(liked, 3, taken: 3);
        self.Characteristics.Add(trait.Key);
        // The same three pieces now count double, with one either way for rounding: 100 before
        // allows 199 to 201.
        Assert.InRange(Give(liked, 3, taken: 3), plain * 2 - 1, plain * 2 + 1);
        self.ChrClass = CharacterClass.Bonze;
        // Refused goods stay in the bags to the last piece and bring no liking, hence 0 for both.
        Assert.Equal(0, Give(Items.ItemInfoMap.Values.First(kind => kind.SubType == ItemKind.Fish).ID, 3, taken: 0));

        Items.Money = 500;
        int had = who.GetMoney();
        who.OnGivenItem(null, 200);
        Assert.Equal((300, had + 200), (Items.Money, who.GetMoney()));

        // The stack must hold more than three, so that the three given can come from one. Useable
        // things are left out, since one that is used on the spot would be missing from the count.
        // Null when nothing fits, which makes the search above pass on to the next trait.
        ItemInfo? Gift(ItemKind kind) =>
            Items.ItemInfoMap.Values.FirstOrDefault(info => info.SubType == kind
                && info.MaxStack > 3
                && !info.CheckAttributes(ItemInfoAttributes.Useable)
                && info.GetProperty(ItemProperty.Value) is > 5 and < 100);

        // Gives from a fresh supply, checks that both sides add up, and returns the liking won.
        int Give(string thing, int amount, int taken)
        {
            var opinion = Ties.GetSocialData(self.ID).GetOrAddRelation(People.LeaderChrID);
            // Back to zero for each gift, so that what is returned is the gain of this one alone.
            opinion.Impression = 0;
            Items.CreateItemInBackpack(thing, 5, 0, showMsg: false);
            var list = Items.GetBackpackList(Items.ItemInfoMap[thing].Type);
            // Counted after the supply is made, because earlier gifts leave some behind: five made
            // and three taken leave two, so the next gift of the same thing begins with seven.
            int before = Owned(self.Backpack), bags = Items.GetBackpackItemAmount(thing);
            who.OnGivenItem(Items.GetItemDataByID(list.First(id => Items.GetItemDataByID(id)!.InfoID == thing)), amount);
            // Two sentences are compared instead of two numbers, so that a failure tells who was
            // given what, and on which side the count is off.
            Assert.Equal($"{self.ChrClass}, given {thing}: takes {taken} and leaves {bags - taken}",
                $"{self.ChrClass}, given {thing}: takes {Owned(self.Backpack) - before} and leaves {Items.GetBackpackItemAmount(thing)}");
            return opinion.Impression;

            // Adds up amounts and not entries, as the pieces may lie in several stacks. An ID
            // without an item is passed over.
            int Owned(List<int> ids) => ids.Select(Items.GetItemDataByID).Where(item => item?.InfoID == thing).Sum(item => item!.Amount);
        }
    }

    /// <summary>The same money wins some faster than others: beggars most, the great least, and from half way on everybody more slowly.</summary>
    [Theory]
    [InlineData("linjiang-grocer", "", 0, 5000)]
    [InlineData("linjiang-grocer", "cool", 0, 2500)]
    [InlineData("linjiang-grocer", "warm", 0, 7500)]
    [InlineData("linjiang-grocer", "", 47_500, 4000)]
    [InlineData("linjiang-watch", "", 0, 20_000)]
    [InlineData("zhifei-leader", "", 0, 625)]
    public void HeartsAreWonAtTheirOwnPace(string who, string trait, int before, int change)
    {
        // The same 1000 coins in each row: 5000 for a plain grocer, half of that when he is cool,
        // half as much again when he is warm. From 47_500 they add 4000, so he ends at 51_500 and
        // not at 52_500.
        using var game = new WholeGame();
        WholeGame.Found();
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(who, 1, made);
        var entity = (CharacterEntity)made[0];
        entity.Character!.Gen = 2;
        // His own traits go first, so that the one in the row works alone. An empty string splits
        // into no entries and leaves him without any.
        entity.Character.Characteristics.Clear();
        entity.Character.Characteristics.AddRange(trait.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Ties.GetSocialData(entity.TargetID).SetImpression(People.LeaderChrID, before);
        Items.Money = 1000;

        entity.OnGivenItem(null, 1000);

        Assert.Equal(change, entity.LikingForLeader - before);
    }

    /// <summary>Nobody wants what is broken, or thinks better of who gives it.</summary>
    [Fact]
    public void ABrokenGiftIsAnInsult()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var who = (CharacterEntity)Entities.GetEntityData("linjiang-grocer")!;
        Ties.GetSocialData(who.TargetID).SetImpression(People.LeaderChrID, Liking);
        Items.CreateItemInBackpack("tool-rope", 1, 0, showMsg: false);
        var rope = Items.GetItemDataByID(Items.GetBackpackList(Items.ItemInfoMap["tool-rope"].Type)[0])!;
        rope.SetProperty(ItemProperty.Durability, 0);
        who.OnGivenItem(rope, 1);
        // 60_000 less 5000 makes 55_000, and the rope is still in the bags: he refuses it and is
        // offended all the same.
        Assert.Equal((Liking - 5000, 1), (who.LikingForLeader, Items.GetBackpackItemAmount("tool-rope")));
    }

    /// <summary>The hungry eat at once; others put it away.</summary>
    [Theory]
    [InlineData(30_000, 0)]
    [InlineData(30_001, 1)]
    public void TheHungryEatWhatTheyAreGiven(int hunger, int kept)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var who = (CharacterEntity)Entities.GetEntityData("linjiang-grocer")!;
        // The figure falls as hunger grows: at 30_000 he eats the bun and keeps none, and with one
        // point more he puts it away.
        who.Character!.SetStatRawValue(CharacterPropertyType.Hunger, hunger);
        Items.CreateItemInBackpack("food-bun", 1, 0, showMsg: false);
        who.OnGivenItem(Items.GetItemDataByID(Items.GetBackpackList(ItemType.CookedFood)[0]), 1);
        Assert.Equal(kept, who.Character.Backpack.Count(static id => Items.GetItemDataByID(id)!.InfoID == "food-bun"));
    }

    /// <summary>The gatekeeper of the horse breeders wants a present. Without being asked which, he takes the cheapest, and one hears of it.</summary>
    [Fact]
    public void NobodyTakesTheDearestUnasked()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (string gift in (string[])["gift-cake", "gift-fan", "gift-box"])
            Items.CreateItemInBackpack(gift, 1, 0, showMsg: false);
        Map.MoveTo("lujia", "gate");
        // Nobody calls OnGivenItem here. The present is taken while the party arrives, so the test
        // has to wait until both the walk and the change of place are over.
        TestGame.RunUntil(static () => !Map.IsMoving && !Map.IsTeleporting);
        Assert.Equal((0, 1, 1), (Items.GetBackpackItemAmount("gift-cake"), Items.GetBackpackItemAmount("gift-fan"), Items.GetBackpackItemAmount("gift-box")));
        Assert.True(Records.Keeps(Items.ItemInfoMap["gift-cake"].GetName()));
    }

    /// <summary>Whose hands are empty takes a weapon that he knows at once, and one sees it.</summary>
    [Fact]
    public void AGivenWeaponIsTakenInHand()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var who = Thinkers.Settle("zhifei-2").AIEntity;
        // His own weapon is taken from him and another of the same kind made, so his hands are
        // empty and the gift is surely of a kind that he has carried.
        var old = who.Character!.GetWeapon()!;
        who.Character.UnEquipItem(old);
        Items.CreateItemInBackpack(old.InfoID, 1, 0, showMsg: false);
        var given = Items.GetBackpackList(ItemType.Equipment).Select(Items.GetItemDataByID).Single(item => item!.InfoID == old.InfoID)!;
        who.OnGivenItem(given, 1);
        // Compares the thing itself and not its kind, as the weapon that he laid down has the same
        // InfoID.
        Assert.Equal(given, who.Character.GetWeapon());
        // Reads the last line of the records, so taking up the weapon has to be the last thing
        // told.
        Assert.Contains("提起了", Records.Lines[^1].Text);
    }

    /// <summary>
    /// Who knows nothing special arms himself, too, with what he fights best with: masters with whatever comes near it. Who can't fight,
    /// or gets what is broken, puts it away.
    /// </summary>
    [Theory]
    [InlineData("basic-sword 20", "tiejian", true)]
    [InlineData("basic-sword 20, basic-fist 21", "tiejian", false)]
    [InlineData("basic-sword 100, basic-fist 149", "tiejian", false)]
    [InlineData("basic-sword 100, basic-fist 150", "tiejian", true)]
    [InlineData("basic-sword 20", "broken tiejian", false)]
    [InlineData("", "tiejian", false)]
    public void AGivenWeaponIsTakenByWhomItSuits(string skills, string gift, bool takes)
    {
        // A single level decides among the less skilled: sword 20 is enough alone, but not beside
        // fist 21. Masters are freer: sword 100 is refused beside fist 149 and accepted beside
        // 150, although the gap is greater.
        using var game = new WholeGame();
        WholeGame.Found();
        // Beggars alone accept what is broken.
        var who = Thinkers.Settle("town-0").AIEntity;
        var self = who.Character!;
        self.ChrClass = CharacterClass.Beggar;
        self.UnEquipItem(self.GetWeapon());
        // The keys are copied first, because removing skills while walking through the
        // dictionary's own keys could break the loop.
        foreach (string known in self.MartialSkills.Keys.ToArray())
            self.RemoveMartialSkill(known);
        // "basic-sword 20, basic-fist 21" becomes two pairs of name and level; an empty string
        // gives none, and he can't fight.
        foreach (string[] skill in skills.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(static skill => skill.Split(' ')))
            self.ChangeMartialSkillLevel(skill[0], int.Parse(skill[1]), ValueAlterMode.Set);
        // The last word is the kind, so "broken tiejian" and "tiejian" make the same weapon, and
        // the first word merely decides on its durability.
        var given = Items.Make(gift.Split(' ')[^1], 0)!;
        if (gift.StartsWith("broken"))
            given.SetProperty(ItemProperty.Durability, 0);
        Items.AddBackpackItem(given, 1, showMsg: false);

        who.OnGivenItem(given, 1);

        // The weapon has to be in exactly one place, in his hand or in his backpack. One that was
        // refused, or was in both, would fail.
        Assert.Equal((takes, !takes), (self.GetWeapon() == given, self.Backpack.Contains(given.ID)));
    }

    /// <summary>When all change their clothes no man is dealt a skirt. Whoever is given one wears it all the same.</summary>
    [Fact]
    public void AGivenSkirtIsWorn()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var man = People.Members.First(static one => one is { Gender: GenderType.Male, IsLeader: false });
        man.UnEquipItem(man.GetCloth());
        // Done after he has undressed and before the skirt is made, so that the skirt is the one
        // piece of equipment in store. Deal then has nothing else to give him, and Single below
        // finds it.
        foreach (var item in Items.GetThings(inBackpack: false, ItemType.Equipment))
            Items.ConsumeStack(item.ID, item.Amount);
        Items.CreateItemInInventory("cloth-skirt", 1, 0, showLog: false);
        Assert.Empty(Outfitting.Deal([man]));
        Entities.GetEntityByChrID(man.ID)!.OnGivenItem(Items.GetThings(inBackpack: false, ItemType.Equipment).Single(), 1);
        Assert.Equal("cloth-skirt", man.GetCloth()?.InfoID);
    }

    /// <summary>Animals take what they can eat, and thank nobody.</summary>
    [Theory]
    [InlineData("food-bun", 1)]
    [InlineData("cloth-hemp", 0)]
    [InlineData(null, 0)]
    public void AnimalsWantSomethingToEat(string? thing, int taken)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var dog = (CharacterEntity)Entities.GetEntityData("oucheng-dog")!;
        // One coin, which is just what is offered when there is no thing. It has to be there
        // afterwards in each row, as a dog has no use for money.
        Items.Money = 1;
        if (thing is not null)
            Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);

        dog.OnGivenItem(thing is null ? null : Items.GetItemDataByID(Items.GetBackpackList(Items.ItemInfoMap[thing].Type)[0]), 1);

        // Without a thing there is nothing to count, so a 1 stands in to match 1 - 0.
        Assert.Equal((1, 1 - taken), (Items.Money, thing is null ? 1 : Items.GetBackpackItemAmount(thing)));
        // Speech in the records begins with this quotation mark, so a last line without it means
        // that nobody has said anything.
        Assert.DoesNotContain('“', Records.Lines[^1].Text);
    }

    /// <summary>Nobody wants a head but who bears grudges, and whoever has known the dead well turns on the giver.</summary>
    [Theory]
    [InlineData("zhifei-leader", "", -50_000, true)]
    [InlineData("zhifei-3", "", -30_000, true)]
    [InlineData("zhifei-3", "grudge-bearer", -30_000, true)]
    [InlineData("lu-3", "", -20_000, false)]
    [InlineData("lu-3", "grudge-bearer", 0, false)]
    public void AHeadIsNoPresentLikeAnyOther(string dead, string trait, int offence, bool endsInAFight)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var made = new List<MapEntityData>();
        Map.DispatchedChrIDList.Add(People.LeaderChrID);
        Entities.CreateEntityData("zhifei-2", 1, made);
        var who = (CharacterEntity)made[0];
        // He is moved to where the party stands, since some of the rows end in a fight between
        // them.
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, who);
        who.Character!.Characteristics.Clear();
        who.Character.Characteristics.AddRange(trait.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Items.CreateItemInBackpack("head", 1, 0, showMsg: false);
        var head = Items.GetItemDataByID(Items.GetBackpackList(Items.ItemInfoMap["head"].Type)[0])!;
        // All heads are the same kind of item; whose it was is written here, and the rows differ
        // by it.
        head.SelfMadeData = new() { PartOfChrInfoID = dead };
        var opinion = Ties.GetSocialData(who.TargetID).GetOrAddRelation(People.LeaderChrID);
        opinion.Impression = Liking;

        // The expected words follow from the row: a fight is foretold with what losing it means, a
        // mere offence with one sentence, and otherwise the favour that the head would win is
        // counted out.
        string warning = endsInAFight ? Texts.GetText("Gift.Foretold.Outrage") + '\n' + Texts.GetText("Encounter.Last") + '。'
            : offence < 0 ? Texts.GetText("Gift.Foretold.Offence")
            : Texts.FormatTextID("Gift.Foretold", "一颗人头", who.CountFavor(head));
        Assert.Equal(warning, who.ForetellGift(head, 1));

        who.OnGivenItem(head, 1);

        int change = opinion.Impression - Liking;
        // Math.Min cuts a gain down to 0, so the rows state losses exactly but not how much a
        // bearer of grudges is pleased. The pattern is false without a battle as well as in one
        // where nobody may die.
        Assert.Equal((offence, endsInAFight), (Math.Min(0, change), Map.Battle is { NoDeath: false }));
        // The head leaves the bags only when it has pleased him; after an offence it is still
        // there.
        Assert.Equal(change > 0 ? 0 : 1, Items.GetBackpackItemAmount("head"));
    }

    /// <summary>Nobody buys a lost hat, but somebody waits for it, and isn't said to care nothing for it. What nobody would take isn't offered.</summary>
    [Fact]
    public void WhatIsNotForSaleCanBeGiven()
    {
        using var game = new WholeGame();
        var screen = GlobalManager.Panels;
        WholeGame.Found();
        // The panels from before Found are put back, because this test needs the real window for
        // giving, which UI.Find looks up below.
        GlobalManager.Panels = screen;
        Map.MoveTo("fengkou", "site");
        TestGame.RunUntil(static () => !Map.IsMoving);
        foreach (string thing in (string[])["tower-key", "tower-slip-0", "deco-go", "wedding-gift", "broken-weapon", "straw-hat-lost"])
            Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);
        var keeper = (CharacterEntity)Entities.GetEntityData("fengkou-hats")!;
        keeper.ForceShow(true);

        // The interaction is given no partner, so the one it is meant for has to be set before it
        // begins.
        Map.InteractingEntity = keeper;
        Interactions.GeneralInteraction(GeneralInteractionType.Give);
        var bags = UI.Find(Panel.SelectBackpack)!;
        Scene.Frame(.5f);
        // Six things are in the bags and one row is shown, so what he would not take has been left
        // out of the list.
        Assert.Equal(1, bags.Container["ItemList"].ItemList.RowCount);
        Part.Of(bags.Container["ItemList"].ItemList.GetItem(0)!).Toggle.Flip();
        var hat = Items.GetThings(inBackpack: true).First(static thing => thing.InfoID == "straw-hat-lost");
        // The same hat is foretold for two people: for the keeper, who waits for it, no warning
        // comes, and for the grocer the one that it means nothing. Both are asked before the
        // window is confirmed, while the hat is still in the bags.
        Assert.Equal(("", Texts.GetText("Gift.Foretold.Nothing")),
            (keeper.ForetellGift(hat, 1), ((CharacterEntity)Entities.GetEntityData("linjiang-grocer")!).ForetellGift(hat, 1)));
        bags.OnConfirm();

        Assert.Equal((0, true), (Items.GetBackpackItemAmount("straw-hat-lost"), Records.Keeps("绣歪了")));
    }

    /// <summary>
    /// The rows build on one another and keep their order: the second leaves the grocer unable to
    /// carry anything, and the third has to undo that before he can take the medicine.
    /// </summary>
    [Fact]
    public void WhatIsGivenFindsItsUseOrComesBack()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var who = (CharacterEntity)Entities.GetEntityData("linjiang-grocer")!;
        var self = who.Character!;
        self.Characteristics.Clear();
        Rulebook.Hold(
            ("what a story needs isn't given away", 1, () => Give(Items.ItemInfoMap.First(static thing => thing.Value.Type == ItemType.Task).Key)),
            ("nobody takes more than he can carry, not even in coins", (1, 100), () =>
            {
                // With a load of 0 even one stone and the coins are too much, so the stone comes
                // back and the 100 coins stay in the purse.
                self.SetStatRawValue(CharacterPropertyType.MaxLoad, 0);
                Items.Money = 100;
                who.OnGivenItem(null, 100);
                return (Give("stone"), Items.Money);
            }),
            ("who is hurt takes the medicine that he is given", (0, false), () =>
            {
                self.GetStat(CharacterPropertyType.MaxLoad)!.ChangeConstant(100_000);
                self.AddInjury("bruise", 40_000);
                // Gone from the bags and not in his backpack either, so he has used it and not put
                // it away.
                return (Give("med-bruise"), self.Backpack.Exists(static id => Items.GetItemDataByID(id)!.InfoID == "med-bruise"));
            }),
            ("what somebody can't stand wins him half as much", true, () =>
            {
                int plain = Please();
                self.Characteristics.Add("sober");
                // Half is rounded down and one point allowed: 101 before permits up to 51. It has
                // to stay above 0, so the gift still pleases him a little.
                return Please() is var little && little > 0 && little <= plain / 2 + 1;
            }));

        // Returns how many are left in the bags: 0 when the thing was taken, 1 when it came back.
        int Give(string thing)
        {
            Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);
            who.OnGivenItem(Items.GetBackpackList(Items.ItemInfoMap[thing].Type).Select(Items.GetItemDataByID).First(item => item!.InfoID == thing), 1);
            return Items.GetBackpackItemAmount(thing);
        }

        int Please()
        {
            // Set to 0 before each bottle, so that the second is measured like the first and not
            // on top of it.
            Ties.GetSocialData(self.ID).SetImpression(People.LeaderChrID, 0);
            Give("wine-plum");
            return who.LikingForLeader;
        }
    }

    /// <summary>
    /// Who knows more of poisons than it took to mix one smells it, and turns on the giver if he isn't of the peaceful kind. One reads before
    /// what that would cost, and not who smells it.
    /// </summary>
    [Theory]
    [InlineData("idle-scholar", 50, true, false, "叫人察觉，就是一场架。\n输了，就没有以后了。")]
    [InlineData("idle-scholar", 150, false, true, "叫人察觉，就是一场架。\n输了，就没有以后了。")]
    [InlineData("linjiang-guard", 150, false, true, "叫人察觉，就是一场架。\n输了：罚钱，坐牢。")]
    [InlineData("linjiang-grocer", 150, false, false, "")]
    [InlineData("linjiang-dog", 150, false, false, "")]
    public void APoisonedGiftIsSmelled(string kind, int knowledge, bool isTaken, bool endsInAFight, string told)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int leader = People.LeaderChrID;
        var made = new List<MapEntityData>();
        Map.DispatchedChrIDList.Add(leader);
        Entities.CreateEntityData(kind, 1, made);
        var who = (CharacterEntity)made[0];
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, who);
        // The poison below is mixed with a skill of 100, so a knowledge of 50 misses it and 150
        // smells it.
        who.Character!.LearnKnowledgeSkill("poison").Lvl = knowledge;
        Items.CreateItemInBackpack("mushroom", 1, 0, showMsg: false);
        var gift = Items.GetItemDataByID(Items.GetBackpackList(Items.ItemInfoMap["mushroom"].Type)[0])!;
        gift.ContainPoison = new() { SkillLevel = 100, EmpoisonChrID = leader };
        // The scholar who knows too little gets the same warning as the one who knows enough, so
        // the words don't give away who will notice. The grocer and the dog get none, for they
        // refuse the gift without a fight.
        Assert.Equal(told, who.ForetellGift(gift, 1));

        who.OnGivenItem(gift, 1);

        // The two don't exclude each other's opposite: a peaceful one neither keeps the mushroom
        // nor fights, which gives (false, false).
        Assert.Equal((isTaken, endsInAFight), (who.Character.Backpack.Contains(gift.ID), Map.Battle is not null));
    }
}
