using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>Whoever comes and goes, what is the school's stays the school's, or the log says where it went.</summary>
public sealed class BelongingsTests : IDisposable
{
    const string Sword = "songsheng", Peasant = "cloth-hemp";

    readonly WholeGame game = new();
    readonly Character member;

    public BelongingsTests()
    {
        WholeGame.Found();
        member = People.GetChrByID(People.GetPlayerChrIDList()[2])!;
        Put(Peasant);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Ways to go, where he is then, and what the log says of what he had.</summary>
    static readonly Dictionary<string, (Action<Character> Go, string Told)> ways = new()
    {
        ["is dismissed"] = (static who => People.Dismiss(who), "留下一把松声、两个大馒头，穿走一件麻布衣裳"),
        ["walks out after a strike"] = (static who => People.OnDiscipleQuit(who, DiscipleQuitType.Betray), "留下一把松声、两个大馒头，穿走一件麻布衣裳"),
        ["dies at home"] = (Die, "留下的一把松声、一件麻布衣裳、两个大馒头，收回了库房"),
        ["dies on the way"] = (static who =>
        {
            Map.DispatchedChrIDList.Add(who.ID);
            Schedules.ScheduleChr(who.ID, DispatchType.Travel, WorkData.Nowhere);
            Die(who);
        }, "留下的一把松声、一件麻布衣裳、两个大馒头，大家分着背上了"),
        ["falls at the gate"] = (static who => OwnSchool.DefendFailed(new() { AllianceID = "robber" }, [who.ID]), "一把松声"),
    };

    public static TheoryData<string> Ways => [.. ways.Keys];

    [Theory]
    [MemberData(nameof(Ways))]
    public void WhoGoesLeavesTheSchoolsThingsBehind(string how)
    {
        Wear(Sword);
        Items.CreateItemInInventory("food-bun", 2, 0, showLog: false);
        Items.HandOver(Find("food-bun"), 2, member.Backpack, atHome: true);
        var (go, told) = ways[how];
        Assert.Contains(told, Estate.Account(() => go(member)));
    }

    /// <summary>The player does everything wrong, and whatever the school has less or more afterwards stands in the log, to the piece.</summary>
    [Fact]
    public void AClumsyMorningIsAccountedFor()
    {
        var people = People.Members.Skip(1).ToList();
        int workshop = WholeGame.Build(BuildingType.Workshop);
        WholeGame.Build(BuildingType.House);
        Items.CreateItemInInventory("wood", 200, 0, showLog: false);
        Items.CreateItemInInventory("stone", 200, 0, showLog: false);
        Items.CreateItemInInventory(Sword, 1, 0, showLog: false);
        Items.Money = 5000;
        var stranger = WholeGame.Bring("idle-boatman");
        Action[] deeds =
        [
            () => Give(Sword, 1),
            () => Give("med-wound", 5),
            () => Give(null, 300),
            static () => Buildings.CancelConstruct(Buildings.AddBuilding(BuildingType.House, Map.GameData.HomeMapID, Buildings.FreeSite!)!.ID),
            () =>
            {
                Produce.GetProduceData(workshop).DispatchedChrMap.Add(people[1].ID, new() { RecipeID = "planks" });
                Items.TakeMaterials(Recipes.GetRecipeInfo("planks")!);
            },
            () => People.Dismiss(people[1]),
            () => Die(people[0]),
            () => OwnSchool.EnrollChr(stranger.ID, byTrigger: true),
            () => People.Dismiss(stranger.Character!),
            // What breaks in his hand is told apart from what the enemy takes.
            () =>
            {
                var weapon = people[2].GetWeapon()!;
                people[2].UnEquipItem(weapon);
                people[2].PutAway(weapon);
            },
            () => OwnSchool.DefendFailed(new() { AllianceID = "robber" }, [people[2].ID]),
            () => OwnSchool.DefendFailed(new() { AllianceID = "robber" }, []),
        ];
        foreach (var deed in deeds)
            Estate.Account(deed);
    }

    /// <summary>However clumsily somebody trades, out of the storehouse or the bags: what one side has less, the other has more.</summary>
    [Fact]
    public void NothingIsLostOnTheScales()
    {
        const string grocer = "linjiang-grocer";
        var shop = Shops.GetShopData(grocer)!;
        foreach (string thing in (string[])["wood", "egg", "cloth-night", Sword])
        {
            Items.CreateItemInInventory(thing, 30, 0, showLog: false);
            Items.CreateItemInBackpack(thing, 3, 0, showMsg: false);
        }
        Items.Money = 3000;
        var before = Sum();
        int closed = 0;
        for (int i = 0; i < 200; i++)
        {
            bool isAtHome = i % 2 == 0;
            var deal = new Deal(Shops.GetShopInfo(grocer)!, shop, isAtHome);
            Lay(deal.Given, Items.GetThings(inBackpack: !isAtHome).ToList());
            Lay(deal.Taken, [.. shop.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>()]);
            closed += deal.Close() ? 1 : 0;
        }
        Assert.Equal(before, Sum());
        Assert.InRange(closed, 20, 199);

        static void Lay(DealPan pan, List<ItemData> things)
        {
            for (int some = GameRandom.Range(0, 4); some > 0 && things.Count > 0; some--)
                if (things[GameRandom.Range(0, things.Count)] is var thing && pan.Accepts(thing) && pan.GetAmount(thing) == 0)
                    pan.Add(thing, GameRandom.Range(1, thing.Amount + 1));
        }

        IEnumerable<(string, int)> Sum()
        {
            var all = Estate.Count();
            all[Items.GameData.MoneyID] += shop.CurrentMoney;
            foreach (var thing in shop.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>())
                all[thing.InfoID] = all.GetValueOrDefault(thing.InfoID) + thing.Amount;
            return [.. all.Where(static thing => thing.Value > 0).Select(static thing => (thing.Key, thing.Value))];
        }
    }

    /// <summary>Of those who fell together one weapon has broken. It lies in the hall under his name, and nobody can sell it.</summary>
    [Fact]
    public void OneSwordOfTheFallenStaysInTheHall()
    {
        Wear(Sword);
        OwnSchool.DefendFailed(new() { AllianceID = "robber" }, [member.ID, People.GetPlayerChrIDList()[3]]);
        Estate.ReadOn();
        var broken = Buildings.GetFinished(BuildingType.MainHall)[0].DecorationList.Select(Items.GetItemDataByID)
            .Concat(Items.GetThings(inBackpack: false)).Single(static thing => thing?.InfoID == IDs.BrokenWeapon)!;
        Assert.Contains(Records.Lines, line => line.Text.Contains('断') && broken.GetName().Contains(line.Text.Contains(member.Name) ? member.Name : "的"));
        Assert.False(broken.Info!.CheckAttributes(ItemInfoAttributes.Salable));
    }

    /// <summary>Whoever falls with a good sword leaves it to the next one, if another has fallen with a plain one.</summary>
    [Fact]
    public void OfTwoSwordsThePlainOneBreaks()
    {
        var other = People.GetChrByID(People.GetPlayerChrIDList()[3])!;
        Wear(Sword);
        other.EquipItem(Items.Make("tiejian", 0), equipFromList: false, reserveTakenDownItem: false);
        Belongings.KeepBroken([member, other]);
        Assert.Equal((Sword, null), (member.GetWeapon()?.InfoID, other.GetWeapon()));
    }

    /// <summary>Of what a member is given he puts on what is better, takes what heals him, and puts back the rest.</summary>
    [Theory]
    [InlineData(Sword, 1, Sword)]
    [InlineData("tiejian", 1, "tiejian")]
    [InlineData("med-wound", 5, "tiejian")]
    [InlineData(null, 100, "tiejian")]
    public void AGiftToAMemberIsStillTheSchools(string? thing, int amount, string weapon)
    {
        Wear("tiejian");
        member.GetWeapon()!.RandomPropertyList?.Clear(); // nobody changes what strikes by itself
        Items.Money = 500;
        if (thing is not null)
            Items.CreateItemInInventory(thing, amount, 0, showLog: false);
        var before = Estate.Count();
        int liking = Who.LikingForLeader;
        Give(thing, amount);
        Give(thing, amount);
        Assert.Equal(before, Estate.Count());
        Assert.Equal((weapon, liking), (member.GetWeapon()!.InfoID, Who.LikingForLeader));
        Assert.True(Items.IsNothingPacked);
    }

    /// <summary>Whoever stands there with bare hands takes what is whole; what is broken the school can have mended or sell.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void NobodyPutsOnWhatIsBroken(int durability, bool wears)
    {
        member.UnEquipItem(member.GetWeapon());
        var sword = Items.Make(Sword, 0)!;
        sword.SetProperty(ItemProperty.Durability, durability);
        Assert.Equal(wears, Belongings.HasUseFor(member, sword));
    }

    /// <summary>Sweets are for whoever gets them, and one dose heals a small wound.</summary>
    [Theory]
    [InlineData("gift-cake", 3)]
    [InlineData("med-wound", 1)]
    public void WhatAMemberHasUseForIsUsedUp(string thing, int used)
    {
        member.AddInjury("cut", 1000);
        Items.CreateItemInInventory(thing, 3, 0, showLog: false);
        int before = Items.GetInventoryItemAmount(thing);
        Give(thing, 3);
        Assert.Equal(before - used, Items.GetInventoryItemAmount(thing));
    }

    /// <summary>The player reads what has come with a newcomer, and has it.</summary>
    [Fact]
    public void WhoeverJoinsBringsWhatHeCarries()
    {
        WholeGame.Build(BuildingType.House);
        var stranger = WholeGame.Bring("idle-boatman");
        var carried = stranger.Character!.Backpack;
        foreach (int id in carried.ToArray())
            stranger.Character.RemoveBackpackItem(id);
        stranger.AddMoney(236);
        carried.Add(Items.Make(Sword, 0)!.ID);
        int money = Items.Money;
        Assert.True(OwnSchool.EnrollChr(stranger.ID, byTrigger: true));
        Assert.Equal((money + 236, 1, 0), (Items.Money, Items.GetInventoryItemAmount(Sword), carried.Count));
        string news = string.Concat(Records.Lines.Select(static line => line.Text));
        Assert.Contains($"{stranger.GetName()}入门时带来了", news);
        Assert.Contains($"{Items.GetMoneyText(236)}、一把松声", news);
    }

    /// <summary>Dismissed at his work, he leaves the material, and another begins anew.</summary>
    [Fact]
    public void TheMaterialOfAnUnfinishedPieceComesBack()
    {
        int room = WholeGame.Build(BuildingType.Workshop);
        Items.CreateItemInInventory("wood", 100, 0, showLog: false);
        var before = Estate.Count();
        Produce.GetProduceData(room).DispatchedChrMap.Add(member.ID, new() { RecipeID = "planks", CurrentWorkAmount = 10 });
        Items.TakeMaterials(Recipes.GetRecipeInfo("planks")!);
        Assert.Equal(before, Estate.Count());
        People.Dismiss(member);
        Assert.Equal(before["wood"], Items.GetInventoryItemAmount("wood"));
        Assert.True(Records.Keeps("松木，穿走"));
    }

    /// <summary>Dismissed with his axe in a tree, he leaves what he has felled so far, and the tree stands.</summary>
    [Fact]
    public void NobodyFinishesATreeWhenHeHasBeenDismissed()
    {
        WholeGame.Build(BuildingType.Forest);
        Schedules.GetScheduleData(member.ID)!.On.Clear();
        Schedules.GetScheduleData(member.ID)!.Set(DispatchType.CutDown, true);
        TestGame.RunUntil(() => Forests.IsOut(member.ID));
        var trip = Forests.GetWorkData(member.ID)!;
        trip.Status = ForestWorkStatus.Working;
        trip.ObjectID = "pine";
        trip.Progress = Forests.Objects["pine"].Progress - 1;
        trip.Backpack["wood"] = 3;
        int before = Items.GetInventoryItemAmount("wood");
        Assert.Contains("三根松木", Estate.Account(() => People.Dismiss(member)));
        Assert.Equal(before + 3, Items.GetInventoryItemAmount("wood"));
    }

    CharacterEntity Who => Entities.GetEntityByChrID(member.ID)!;

    static void Die(Character who) => Entities.DestructEntityImmediate(Entities.GetEntityByChrID(who.ID), isDead: true);

    static ItemData Find(string thing) => Items.GetThings(inBackpack: false).First(item => item.InfoID == thing);

    void Wear(string thing)
    {
        Items.CreateItemInInventory(thing, 1, 0, showLog: false);
        member.EquipItem(Find(thing), equipFromList: true, reserveTakenDownItem: false);
    }

    void Put(string coat)
    {
        foreach (var place in Enum.GetValues<EquipmentPosition>())
            if (member.GetEquipItem(place) is { } worn)
            {
                member.UnEquipItem(worn);
                worn.Release();
            }
        Wear(coat);
    }

    /// <summary>As the window of gifts does it: out of the storehouse, and back there.</summary>
    void Give(string? thing, int amount)
    {
        if (thing is null)
            Who.OnGivenItem(null, amount);
        else if (Items.GetInventoryItemAmount(thing) > 0)
            Items.HoldOut(Find(thing), amount, held => Who.OnGivenItem(held, amount));
    }
}
