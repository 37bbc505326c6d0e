using System.Text.Json;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Item;

public sealed class WorthTests : IDisposable
{
    readonly TestGame game = FewThings.Game();
    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 100, "", 100, 7, 0)]
    [InlineData(0, 50, "light", 50, 4, 50)]
    [InlineData(1, 50, "dear", 150, 7, 150)]
    [InlineData(0, 99, "heavy", 99, 11, 10)]
    [InlineData(0, 0, "", 0, 7, 100)]
    public void WearAndTraitsTellInThePrice(int quality, int durability, string trait, int value, int weight, int repair)
    {
        var sword = JsonSerializer.Deserialize<ItemData>($$"""
            { "0": [7, "sword", 1], "1": { "Quality": {{quality}}, "Durability": {{durability}}, "MaxDurability": 100 }, "5": [["gone", 1], ["{{trait}}", 0]] }
            """, Json.Options)!;
        Assert.Equal((value, weight, repair), (sword.GetPracticalValue(), sword.GetPracticalWeight(), sword.CalcRepairCost()));
        Assert.Equal(quality * 3, sword.GetAvailableHoleCount());
    }

    /// <summary>What a sword that lasts 100 today had left, of how much, when it was saved.</summary>
    [Theory]
    [InlineData(30, 60, 50)]
    [InlineData(7, 100, 7)]
    [InlineData(1, 3, 34)]
    [InlineData(5, 0, 100)]
    public void WearKeepsItsPartWhenTheTablesChange(int now, int most, int after)
    {
        var sword = Items.Make("sword", 0)!;
        sword.SetProperty(ItemProperty.Durability, now);
        sword.SetProperty(ItemProperty.MaxDurability, most);
        Items.AfterLoadUserData();
        Assert.Equal((after, 100), (sword.GetBaseProperty(ItemProperty.Durability), sword.GetBaseProperty(ItemProperty.MaxDurability)));
    }

    [Fact]
    public void WhatIsWellMadeLastsLonger() =>
        Assert.Equal([100, 120], ((int[])[0, 1]).Select(static quality => Items.Make("sword", quality)!.GetBaseProperty(ItemProperty.Durability)));

    [Fact]
    public void MoneyThatIsTakenUpIsNeitherMadeNorLost()
    {
        var found = Items.Make("coin", 0)!;
        found.Amount = 300;
        Items.AddBackpackItem(found, 100, showMsg: false);
        Assert.Equal((100, 200), (Items.Money, found.Amount));
        Items.AddInventoryItem(found, 500);
        Assert.Equal(300, Items.Money);
        Assert.Null(Items.GetItemDataByID(found.ID));
        Items.AddMoney(int.MaxValue, showMsg: false);
        Assert.Equal(100_000_000, Items.Money);
        Items.AddMoney(int.MinValue, showMsg: false);
        Assert.Equal(0, Items.Money);
    }

    [Fact]
    public void NobodyCountsOnWhatIsPoisoned()
    {
        Items.CreateItemInInventory("herb", 5, 0, showLog: false);
        Assert.Equal((5, 5, 5), Count());
        Items.GetItemDataByID(Items.GetInventoryList(ItemType.ProduceMaterial)[0])!.ContainPoison = new() { EmpoisonChrID = 4 };
        Assert.Equal((5, 0, 0), Count());

        static (int, int, int) Count() =>
            (Items.GetInventoryItemAmount("herb"), Items.GetInventoryItemAmount("herb", exceptPoisonedItem: true), Items.GetResourceCount(ResourceType.Herb));
    }

    [Fact]
    public void ThePartOfAStackSharesNothingWithTheRest()
    {
        var herb = Items.Make("herb", 0)!;
        herb.Amount = 9;
        herb.SetCustomIntValue("age", 3);
        herb.ContainPoison = new() { EmpoisonChrID = 4, RemainTimes = 2, Effects = [new("soft", 1)] };
        Items.MoveItem(herb, 4, null, []);
        var part = Items.GetItemDataByID(herb.ID + 1)!;
        part.SetCustomIntValue("age", 5);
        part.ContainPoison!.Effects.Clear();
        Assert.Equal((5, 4, 3, 2, 1),
            (herb.Amount, part.Amount, herb.GetCustomIntValue("age"), part.ContainPoison.RemainTimes, herb.ContainPoison.Effects.Count));
    }
}
