/*
 * Checks the croupier's dice: what bets pay on average, when they are taken, how they are settled,
 * and who hears of it. The odds are counted out over all pairs without a game; the other tests
 * found one, go to the restaurant and drive the table by raising the quarter event themselves.
 * Where the outcome matters they write the dice straight into the gamble data kept for the banker,
 * so luck has no part in it.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

public sealed class DiceTests : IDisposable
{
    const string Banker = "linjiang-croupier";

    readonly WholeGame game = new();
    public void Dispose() => game.Dispose();

    /// <summary>Over all first pairs and throws the banker wins a little, and no first pair makes a bet pay.</summary>
    [Fact]
    public void TheOddsAreALittleTheBankers()
    {
        // All 36 ordered pairs, so that 1 and 2 count apart from 2 and 1, as they do with two real
        // dice.
        DicePair[] pairs = [.. from a in Enumerable.Range(1, 6) from b in Enumerable.Range(1, 6) select new DicePair(a, b)];
        foreach (var bet in Enum.GetValues<BetType>().Where(static bet => bet != BetType.Nothing))
        {
            // What one coin brings back on average for each first pair: winning throws times odds,
            // divided by all throws. A bet that wins 6 of 36 throws at odds of 5 would return 30 /
            // 36, about 0.83.
            float[] returns = [.. pairs.Select(first =>
                pairs.Count(thrown => thrown.GetWinner(first) == bet) * Gambles.GetOdds(bet).Odds / (float)pairs.Length)];
            // Over all first pairs the banker keeps between 5 and 40 percent of what is bet.
            Assert.InRange(returns.Average(), .6f, .95f);
            // Bets are laid when the first pair is already seen, so even the kindest pair must not
            // return more than the stake, or waiting for it would pay.
            Assert.InRange(returns.Max(), 0, 1);
        }
    }

    /// <summary>What was bet is settled once, also when the game was saved in mid-round; whoever has left has lost it, and hears so once.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, true)]
    [InlineData(5, true)]
    [InlineData(3, false)]
    public void ABetIsSettledOnce(int savedAfter, bool stays)
    {
        WholeGame.Found();
        GoTo("linjiang", "restaurant");
        var banker = (CharacterEntity)Entities.GetEntityData(Banker)!;
        banker.State = EntityState.Normal;
        Items.Money = 100;
        Assert.False(Gambles.Bet(Banker, BetType.Seven, 50)); // nothing lies there yet
        Quarter();
        // More than the purse of 100 is refused. The 60 are taken at once and leave 40, and a
        // further 10 are refused although he has them, for a bet already lies there.
        Assert.False(Gambles.Bet(Banker, BetType.Seven, 101));
        Assert.True(Gambles.Bet(Banker, BetType.Seven, 60));
        Assert.False(Gambles.Bet(Banker, BetType.Seven, 10));
        // Starts at 1 because one quarter has already passed before the bet; five more finish the
        // round.
        for (int quarter = 1; quarter < 6; quarter++)
        {
            if (quarter == savedAfter)
            {
                TestGame.Run(Archives.SaveData(0));
                TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
                if (!stays)
                    GoTo("linjiang", "yamen");
            }
            // Written just before the last quarter, so that this throw, a seven, is the one that
            // is settled.
            if (quarter == 5)
                Gambles.GetGambleData(Banker)!.Result = new(3, 4);
            Gambles.GetGambleData(Banker)!.FirstPrizeNumbers = new(1, 1);
            Quarter();
        }
        // The stake is gone from the purse, and a win pays the odds on all of it: at odds of 4
        // that would be 40 + 240 = 280. Who has left keeps his 40.
        int after = stays ? 40 + 60 * Gambles.GetOdds(BetType.Seven).Odds : 40;
        Assert.Equal(after, Items.Money);
        int told = 0;
        // Listens only from here on, and counts just the exact line about the lost 60.
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) => told += text == Texts.FormatTextID("Dice.Left", banker.GetName(), 60) ? 1 : 0);
        GoTo("linjiang", "restaurant");
        // Another whole round, in which the old bet must neither pay nor be spoken of a second
        // time.
        for (int quarter = 0; quarter < 6; quarter++)
            Quarter();
        Assert.Equal((after, stays ? 0 : 1), (Items.Money, told));
    }

    /// <summary>Bets are taken from when the first pair lies there until the cup is shaken.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    [InlineData(5, false)]
    public void NobodyBetsOnWhatHeSees(int quarters, bool isTaken)
    {
        WholeGame.Found();
        GoTo("linjiang", "restaurant");
        Items.Money = 1000;
        // Puts the table at the start of its round, so that the number of quarters alone decides
        // whether bets are open.
        Gambles.GetGambleData(Banker)!.Step = 0;
        for (; quarters > 0; quarters--)
            Quarter();
        int most = Gambles.GetMostStake(BetType.Seven);
        // One above the limit is refused at every step. The same bet at the limit then shows
        // whether it is the step that forbids it.
        Assert.False(Gambles.Bet(Banker, BetType.Seven, most + 1));
        Assert.Equal(isTaken, Gambles.Bet(Banker, BetType.Seven, most));
    }

    /// <summary>Somebody who always knows what comes, for he has loaded the game, still can't live on it.</summary>
    [Fact]
    public void WhoeverAlwaysWinsEmptiesTheTill()
    {
        const int days = 30, anHonestDay = 60;
        WholeGame.Found();
        GoTo("linjiang", "restaurant");
        Items.Money = 1000;
        for (int day = 0; day < days; day++)
        {
            for (int quarter = 0; quarter < TimeModel.QuartersPerDay; quarter++)
            {
                // The dice are overwritten after the bet and before the quarter passes. 1 and 2
                // make 3, so the bet on an odd sum wins each round.
                var game = Gambles.GetGambleData(Banker)!;
                if (Gambles.GetRefusal(Banker) is null)
                    Gambles.Bet(Banker, BetType.OddSum, Gambles.GetMostStake(BetType.OddSum));
                (game.FirstPrizeNumbers, game.Result) = (new(1, 1), new(1, 2));
                Quarter();
            }
            // Quarter raises no more than its own event, so the end of the day has to be announced
            // here.
            EventDispatcher.Broadcast(Events.Time.OnDayChanged);
        }
        TestContext.Current.TestOutputHelper!.WriteLine($"{Gambles.Won} coins in {days} days");
        // With 30 days at 60 coins the winnings must lie between 900 and 3600, from half to twice
        // an honest income.
        Assert.InRange(Gambles.Won, days * anHonestDay / 2, 2 * days * anHonestDay);
    }

    /// <summary>The banker speaks to whoever turns to him, not to passers-by.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyPlayersHearTheBanker(bool plays)
    {
        WholeGame.Found();
        GoTo("linjiang", "restaurant");
        var banker = Entities.GetEntityData(Banker)!;
        if (plays)
            Map.InteractingEntity = banker;
        bool isHeard = false;
        // Listens before the round begins, and knows the banker's words by his name at the start
        // of the line.
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) => isHeard |= text.StartsWith(banker.GetName(), StringComparison.Ordinal));
        for (int quarter = 0; quarter < 6; quarter++)
            Quarter();
        Assert.Equal(plays, isHeard);
    }

    /// <summary>
    /// Moves the table on by one step without running the clock. The banker is made to show himself
    /// each time, before the event is raised.
    /// </summary>
    static void Quarter()
    {
        ((CharacterEntity)Entities.GetEntityData(Banker)!).ForceShow(true);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
    }

    /// <summary>
    /// The move only sets out on the way, so this waits until the journey is over; otherwise the
    /// next quarters would pass with nobody at the table.
    /// </summary>
    static void GoTo(string mapID, string regionID)
    {
        Map.MoveTo(mapID, regionID);
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
    }
}
