namespace Songfeng.Game.Tests.Framework;

public class ChanceTests
{
    [Fact]
    public void WhatWeighsMoreIsDrawnOftener()
    {
        var drawn = Enumerable.Range(0, 4000).Select(static _ => Chance.GetRandomByWeight(["rare", "usual", "never"], Weigh)!)
            .CountBy(static one => one).ToDictionary();
        Assert.Equal(3, (float)drawn["usual"] / drawn["rare"], .6f);
        Assert.DoesNotContain("never", drawn.Keys);

        static int Weigh(string one) => one switch { "rare" => 1, "usual" => 3, _ => 0 };
    }

    [Fact]
    public void ARangeHasBothItsEnds() =>
        Assert.Equal([2, 3, 4], Enumerable.Range(0, 200).Select(static _ => new RandomValueInt(2, 4).GetValue()).Distinct().Order());

    [Fact]
    public void NothingStaysInItsPlaceWhenItIsShuffled()
    {
        for (int i = 0; i < 100; i++)
        {
            int[] cards = [0, 1, 2, 3, 4];
            cards.RandomSort();
            Assert.DoesNotContain(cards.Index(), static card => card.Index == card.Item);
            Assert.Equal([0, 1, 2, 3, 4], cards.Order());
        }
    }

    [Fact]
    public void PartsKeepTheirBoundsAndMakeUpTheWhole()
    {
        for (int i = 0; i < 100; i++)
        {
            var parts = new List<int>();
            Assert.True(Chance.GetRandomNumbers(100, 15, 40, 4, parts));
            Assert.Equal((4, 100), (parts.Count, parts.Sum()));
            Assert.All(parts, static part => Assert.InRange(part, 15, 40));
        }
        Assert.False(Chance.GetRandomNumbers(100, 30, 40, 4, []));
    }
}
