/*
 * Checks how marriage binds people, both those who act by themselves and those of the leader's
 * school. Marriages are made directly through Ties and likings are then set by hand, so that a
 * known balance decides each case. The first test lets two minds carry out their plan to chase and
 * looks for a trace in memory; the others report a successful chase and look at the question put
 * to the leader, or at the line written down.
 */
using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.World;

namespace Songfeng.Game.Tests.Society;

/// <summary>Who is married belongs to somebody, and whoever forgets it is asked.</summary>
public sealed class FaithTests : IDisposable
{
    /// <summary>
    /// They lie on either side of where a fickle one strays: at 90000 he stays faithful, at 60000
    /// he doesn't. An honest one stays even at 0.
    /// </summary>
    const int Warm = 90_000, Cold = 60_000;

    readonly WholeGame game = new();

    static Character Leader => People.GetLeader()!;

    /// <summary>
    /// Taken by place among the members, so the genders given to Found must come in the same order:
    /// leader, spouse, other.
    /// </summary>
    static Character Spouse => People.Members.ElementAt(1);

    static Character Other => People.Members.ElementAt(2);

    public void Dispose() => game.Dispose();

    /// <summary>However much two adore each other, a marriage keeps them from saying so, unless a fickle one has let it grow cold.</summary>
    [Theory]
    [InlineData(ChrNature.Honest, Warm, false)]
    [InlineData(ChrNature.Honest, 0, false)]
    [InlineData(ChrNature.Cruel, Warm, false)]
    [InlineData(ChrNature.Cruel, Cold, true)]
    public void TheMarriedNeitherAskNorAreAsked(ChrNature nature, int liking, bool asks)
    {
        WholeGame.Begin();
        var husband = Thinkers.Settle("town-2");
        husband.AIChr.Gender = GenderType.Male;
        husband.AIChr.Nature = nature;
        Mind wife = SettleWoman(), third = SettleWoman();
        Assert.True(Ties.OnMarrySuccess(husband.AIChr.ID, wife.AIChr.ID, withoutWitness: true));
        Map.MoveEntity("oucheng", "inn", wife.AIEntity);
        husband.Social.SetImpression(wife.AIChr.ID, liking);
        // Both adore each other as much as can be, and traits and age are evened out, so that the
        // marriage is what can keep them apart.
        foreach (var (one, other) in new[] { (husband, third), (third, husband) })
        {
            one.AIChr.Characteristics.Clear();
            one.AIChr.Age = 30;
            one.Social.SetImpression(other.AIChr.ID, ChrRelation.MostImpression);
        }
        // The husband goes first and then the third, to cover asking as well as being asked.
        // Twenty ticks give each plan time to get to the point.
        foreach (var one in new[] { husband, third })
        {
            var chase = Thinkers.Plan(one, "Chase");
            for (int time = 0; time < 20; time++)
                chase.Tick();
        }
        // Any of the four memories will do: a refusal also proves that somebody asked.
        Assert.Equal(asks, third.Social.RecallWith(husband.AIChr.Name,
            Memories.FoundLove, Memories.ReturnedLove, Memories.Declined, Memories.WasDeclined) is not null);

        static Mind SettleWoman()
        {
            var one = Thinkers.Settle("town-2");
            one.AIChr.Gender = GenderType.Female;
            return one;
        }
    }

    /// <summary>The leader hears of it and is asked once. Whom the spouse likes better decides what comes of an open word, and it holds.</summary>
    [Theory]
    [InlineData(0, Warm, true, false)]
    [InlineData(0, Cold, false, true)]
    [InlineData(1, Warm, true, true)]
    [InlineData(2, Warm, false, true)]
    public void TheLeaderIsAskedWhenTheSpouseStrays(int answer, int liking, bool isMarried, bool areLovers)
    {
        WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Male);
        // Keeps the question waiting in the queue, where the test picks the answer itself.
        GlobalManager.Panels = new NobodyAnswers();
        Assert.True(Ties.OnMarrySuccess(Leader.ID, Spouse.ID, withoutWitness: true));
        Ties.OnChaseSuccess(Spouse.ID, Other.ID);
        var own = Ties.GetSocialData(Spouse.ID);
        // The lover stands at 75000, between the two: a leader liked at 90000 is put before him,
        // one at 60000 behind him.
        own.SetImpression(Other.ID, (Warm + Cold) / 2);
        own.SetImpression(Leader.ID, liking);
        Assert.False(Ties.IsDevoted(Spouse, Leader));

        // Single also proves that the question was put just once. Answer 0 leaves it to her
        // liking, 1 keeps both marriage and lover, and 2 ends the marriage even though she likes
        // the leader better.
        Quests.Dialogs.Single().ContentMap[answer].End!.Happen();

        Assert.Equal((isMarried, areLovers), (own.MateID == Leader.ID, own.LoverList.Contains(Other.ID)));
        Assert.Equal(areLovers, Ties.CanLove(Spouse, Other));
        // She counts as devoted again only where the marriage lasts and the lover is gone.
        Assert.Equal(isMarried && !areLovers, Ties.IsSpokenFor(Spouse) && Ties.IsDevoted(Spouse, Leader));
    }

    /// <summary>The yard hears of a deceit as the story of whom it hurts, and of the sweet beginning nothing.</summary>
    [Fact]
    public void ADeceitIsTheStoryOfTheDeceived()
    {
        WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Male, GenderType.Male);
        GlobalManager.Panels = new NobodyAnswers();
        // Here the spouse is married to the other and not to the leader, so the deceit is no
        // affair of his.
        Assert.True(Ties.OnMarrySuccess(Spouse.ID, Other.ID, withoutWitness: true));
        var third = People.Members.ElementAt(3);
        // Counted after the wedding, so that the single line found below comes from the chase.
        int before = Records.Lines.Count;
        Ties.OnChaseSuccess(Spouse.ID, third.ID);
        string told = Assert.Single(Records.Lines.Skip(before)).Text;
        // The wording is picked from several, so one match is enough, but the names must come in
        // order: the deceived, the deceiver, the third.
        Assert.Contains(Texts.GetLines("Love.Deceived"), way => told.Contains(Texts.Format(way, Other.Name, Spouse.Name, third.Name)));
        Assert.Empty(Quests.Dialogs);
    }
}
