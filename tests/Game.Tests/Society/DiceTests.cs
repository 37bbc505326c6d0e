using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class DiceTests : IDisposable
{
    const string Banker = "linjiang-croupier";

    readonly WholeGame game = new();

    static GambleModel Dice => GambleModel.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>Over all first pairs and throws the banker wins a little, and no first pair makes a bet pay.</summary>
    [Fact]
    public void TheOddsAreALittleTheBankers()
    {
        DicePair[] pairs = [.. from a in Enumerable.Range(1, 6) from b in Enumerable.Range(1, 6) select new DicePair(a, b)];
        foreach (var bet in Enum.GetValues<BetType>().Where(static bet => bet != BetType.Nothing))
        {
            float[] returns = [.. pairs.Select(first => pairs.Count(thrown => thrown.GetWinner(first) == bet) * Dice.GetOdds(bet).Odds / (float)pairs.Length)];
            Assert.InRange(returns.Average(), .6f, .95f);
            Assert.InRange(returns.Max(), 0, 1);
        }
    }

    /// <summary>What was bet is settled once, also when the game was saved in mid-round; whoever has left has lost it.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, true)]
    [InlineData(5, true)]
    [InlineData(3, false)]
    public void ABetIsSettledOnce(int savedAfter, bool stays)
    {
        WholeGame.Found();
        GoTo("linjiang", "restaurant");
        var banker = (CharacterEntity)MapEntityModel.Instance.GetEntityData(Banker)!;
        banker.State = EntityState.Normal;
        ItemModel.Instance.Money = 100;
        Assert.False(Dice.Bet(Banker, BetType.Seven, 50)); // nothing lies there yet
        Quarter();
        Assert.False(Dice.Bet(Banker, BetType.Seven, 101));
        Assert.True(Dice.Bet(Banker, BetType.Seven, 60));
        Assert.False(Dice.Bet(Banker, BetType.Seven, 10));
        for (int quarter = 1; quarter < 6; quarter++)
        {
            if (quarter == savedAfter)
            {
                TestGame.Run(ArchiveModel.Instance.SaveData(0));
                TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
                if (!stays)
                    GoTo("linjiang", "yamen");
            }
            if (quarter == 5)
                Dice.GetGambleData(Banker)!.Result = new(3, 4);
            Dice.GetGambleData(Banker)!.FirstPrizeNumbers = new(1, 1);
            Quarter();
        }
        int after = stays ? 40 + 60 * Dice.GetOdds(BetType.Seven).Odds : 40;
        Assert.Equal(after, ItemModel.Instance.Money);
        for (int quarter = 0; quarter < 6; quarter++)
            Quarter();
        Assert.Equal(after, ItemModel.Instance.Money);
    }

    static void Quarter()
    {
        ((CharacterEntity)MapEntityModel.Instance.GetEntityData(Banker)!).ForceShow(true);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
    }

    static void GoTo(string mapID, string regionID)
    {
        MapModel.Instance.MoveTo(mapID, regionID);
        TestGame.RunUntil(static () => !MapModel.Instance.IsOnItsWay);
    }
}
