using System.Text.Json;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Item;

public sealed class StorehouseTests
{
    /// <summary>Enough to be there and back and no more, nothing that they couldn't carry, and nothing that those at home will miss.</summary>
    [Fact]
    public void APartyPacksWhatItNeedsToEat()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int[] party = [People.LeaderChrID];
        Provisions town = new(party, Map.GameData.StartLocationID), far = new(party, "chizhen");
        Assert.Equal([2, 0, 1, 0], ((Provisions[])[town, town, far, far]).Select(static journey => journey.Pack()));

        Items.MoveAllBackpackItemToInventory(moveTaskItem: true);
        Items.CreateItemInBackpack("stone", Items.GetSpareLoad() / Items.ItemInfoMap["stone"].GetProperty(ItemProperty.Weight), 0, showMsg: false);
        Assert.InRange(far.Pack(), 0, 4);

        Items.MoveAllBackpackItemToInventory(moveTaskItem: true);
        foreach (var item in Items.GetThings(inBackpack: false).ToList())
            Items.ConsumeStack(item.ID, item.Amount);
        Items.CreateItemInInventory("food-bun", 6, 0, showLog: false);
        Assert.Equal((0, "Things.HomeEats"), (town.Pack(), town.WhyNotPack));
        Items.CreateItemInInventory("food-bun", 1, 0, showLog: false);
        Assert.Equal(1, town.Pack());
    }

    /// <summary>Open bags and the bar at the upper edge show only what they hear of.</summary>
    [Fact]
    public void WhateverComesHomeOrIsGoneIsHeardOf()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var heard = new List<string>();
        EventDispatcher.AddListener(Events.Inventory.OnBackpackChanged, _ => heard.Add("bags"));
        EventDispatcher.AddListener(Events.Main.UpdateResource, _ => heard.Add("bar"));
        Items.CreateItemInBackpack("wood", 50, 0, showMsg: false);
        heard.Clear();
        Items.MoveAllBackpackItemToInventory(moveTaskItem: true);
        Assert.Contains("bar", heard);
        Items.CreateItemInBackpack("food-bun", 1, 0, showMsg: false);
        heard.Clear();
        Items.RemoveItem(Items.GetThings(inBackpack: true).Single().ID);
        Assert.Equal(["bags"], heard);
    }

    [Fact]
    public void TwentyThousandThingsAreTheSameAfterMovingAndALoad()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        var kinds = Items.ItemInfoMap.Values.Where(kind => !kind.CheckAttributes(ItemInfoAttributes.IsMoney)).ToArray();
        for (int i = 0; All().Count() < 20_000; i++)
            foreach (var kind in kinds)
                Items.CreateItemInInventory(kind.ID, kind.MaxStack > 1 ? kind.MaxStack - 1 : 1, i % 5, showLog: false);
        foreach (var (i, item) in All().Index())
            if (i % 10 == 0)
                item.ContainPoison = new() { EmpoisonChrID = i % 20 == 0 ? 7 : -1, SkillLevel = 3, RemainTimes = 2, Effects = [new("soft", 1.5f)] };
            else if (i % 10 == 5)
                item.SelfMadeData = new() { CustomName = $"第{i}件" };
        var amounts = Amounts();

        // A part of each stack goes on a journey, and comes back to where it fits.
        foreach (var item in All().ToArray())
            Items.MoveItemToBackpack(item, item.Amount / 3 + 1);
        Assert.Equal(amounts, Amounts());
        Items.MoveAllBackpackItemToInventory(moveTaskItem: true);
        Assert.Equal(amounts, Amounts());
        Assert.All(kinds, kind => Assert.Equal(amounts[kind.ID], Items.GetInventoryItemAmount(kind.ID)));

        string before = Everything();
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(before, Everything());

        static IEnumerable<ItemData> All() =>
            from type in Enum.GetValues<ItemType>()
            from id in Items.GetInventoryList(type).Concat(Items.GetBackpackList(type))
            select Items.GetItemDataByID(id);

        static Dictionary<string, int> Amounts() => All().GroupBy(item => item.InfoID).ToDictionary(kind => kind.Key, kind => kind.Sum(item => item.Amount));

        static string Everything() => string.Join('\n', All().Select(item => JsonSerializer.Serialize(item, Json.Options)));
    }

    /// <summary>A saved game had it in the storehouse and in the bags, and whoever sold one would have lost both.</summary>
    [Fact]
    public void WhatWasSavedInTwoPlacesIsInOne()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Items.CreateItemInInventory("wood", 1, 0, showLog: false);
        var wood = Items.GetThings(inBackpack: false).First(static item => item.InfoID == "wood");
        Items.GetBackpackList(wood.Info!.Type).Add(wood.ID);
        Items.AfterLoadUserData();
        Assert.Equal((true, false), (Items.GetThings(inBackpack: false).Contains(wood), Items.GetThings(inBackpack: true).Contains(wood)));
    }

    /// <summary>What lies there, what comes, how much of it; then what is there, and what is left of what came.</summary>
    [Theory]
    [InlineData("18 15", 20, 10, "20 20 3", 10)]
    [InlineData("18 15", 20, 20, "20 20 13", 13)]
    [InlineData("5", 12, 99, "17", 0)]
    [InlineData("20", 4, 0, "20", 4)]
    public void StacksFillFromTheEnd(string there, int coming, int amount, string after, int left)
    {
        using var game = FewThings.Game();
        var list = Items.GetInventoryList(ItemType.ProduceMaterial);
        string[] sizes = there.Split(' ');
        Items.CreateItemInInventory("herb", 20 * sizes.Length, 0, showLog: false);
        foreach (var (i, size) in sizes.Index())
            Items.GetItemDataByID(list[i])!.Amount = int.Parse(size);
        var made = new List<ItemData>();
        Items.GenerateItemDataFromInfo("herb", made, coming, 0);
        Items.AddInventoryItem(made[0], amount);
        Assert.Equal(after, string.Join(' ', list.Select(id => Items.GetItemDataByID(id)!.Amount)));
        Assert.Equal(left, made[0].Amount);
    }

    /// <summary>Chances and kinds of a chest, and the stacks that it holds.</summary>
    [Theory]
    [InlineData(0, "1 herb, 0 herb, 1 gone, 1 sword", "20 20 5 1 1 1")]
    [InlineData(1, "0 gone, 1 herb, 1 sword", "20 20 5")]
    [InlineData(1, "1 gone, 1 herb", "")]
    public void ChestsHoldWhatChanceLeavesInThem(int type, string entries, string stacks)
    {
        using var game = FewThings.Game();
        var pool = new ItemPool { PoolType = (ItemPoolType)type };
        foreach (string entry in entries.Split(", "))
            pool.ItemList.Add(new(entry[2..], entry.EndsWith("herb") ? 45 : 3, entry.EndsWith("herb") ? 45 : 3, entry[0] - '0'));
        var found = new List<int>();
        pool.GenerateItem(found);
        Assert.Equal(stacks, string.Join(' ', found.Select(id => Items.GetItemDataByID(id)!.Amount)));
    }
}
