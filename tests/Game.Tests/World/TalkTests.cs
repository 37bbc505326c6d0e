/*
 * Checks which lines people choose to say, and that these are true of the speaker, the place, the
 * day and what has happened. Nearly all tests make a WholeGame, call Found, bring about an event
 * through Talks, Ties, People or Schedules, and move the clock with Set. They then look either at
 * the words that Talks.Describe gives for a speaker, such as "after=gift", or at the lines that
 * Greet and Choose pick by them. Game state is reached through static classes, so the game has to
 * exist before anything is looked up, and is disposed of at the end of the test. The last test
 * runs the content builder on a small file of lines instead.
 */
using Songfeng.ContentBuilder;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class TalkTests
{
    /// <summary>Whoever says it, the player has not heard it this week; and people never run out of words.</summary>
    [Fact]
    public void SeventyTalksInAWeekRepeatNoLine()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var townsfolk = new[] { "linjiang", "duanqiao", "yangtangpu" }.SelectMany(map => Entities.GetMapEntities(map))
            .OfType<CharacterEntity>().Where(one => one.Character?.IsHuman == true).ToList();
        // The remainder lets the townsfolk take turns, starting again with the first when all have
        // spoken. The clock stands still meanwhile, so all seventy greetings fall within the same
        // week.
        var heard = Enumerable.Range(0, 70).Select(talk => Talks.Greet(townsfolk[talk % townsfolk.Count])?.ID).ToList();
        // A null is somebody without words. It is ruled out first, so that the count below
        // compares real lines only.
        Assert.DoesNotContain(null, heard);
        Assert.Equal(heard.Count, heard.Distinct().Count());
    }

    /// <summary>Whoever is seen once in two years, always on the same morning, doesn't greet with the same words as last time.</summary>
    [Fact]
    public void WhoIsSeldomSeenSaysSomethingElse()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // Comparing with false also passes over entities without a character, for which the left
        // side is null.
        var monk = Entities.GetMapEntities("zhoushan").OfType<CharacterEntity>().First(static one => one.Character?.InfoID.EndsWith("-leader") == false);
        var heard = new List<string?>();
        for (int visit = 0; visit < 6; visit++)
        {
            // Visit 0 is at eight on the first day, visit 1 at the same hour two years later, and
            // so on. Season and hour are thus alike each time and can't be what changes the
            // greeting.
            Set((visit * 2 * TimeModel.DaysPerYear * 24 + 8) * 3600.0);
            heard.Add(Talks.Greet(monk)?.ID);
        }
        // Zip pairs each visit with the next, five pairs for six visits. Only neighbours are
        // compared, so an older line may come back; two silent visits in a row would fail as well.
        Assert.DoesNotContain(heard.Zip(heard.Skip(1)), static pair => pair.First == pair.Second);
    }

    /// <summary>The dog on the bridge and the one that sees guests off are dogs, and each still does something of its own.</summary>
    [Fact]
    public void EachBeastOfTheLandBehavesLikeItsKind()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // One animal for each InfoID is enough, as the last check greets every one of them and
        // wants an answer.
        var beasts = Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Where(static one => one.Character?.IsHuman == false)
            .DistinctBy(static one => one.Character!.InfoID).ToList();
        // Nine greetings of the same dog must bring up both lines written for it alone and lines
        // for dogs in general, so neither kind may crowd out the other.
        var heard = Enumerable.Range(0, 9).Select(_ => Talks.Greet(beasts.Find(static one => one.ID == "oucheng-dog")!)!).ToList();
        Assert.Contains(heard, static line => line.Names("who=oucheng-dog"));
        Assert.Contains(heard, static line => line.Names("who=dog"));
        Assert.DoesNotContain(beasts, static beast => Talks.Greet(beast) is null);
    }

    /// <summary>Only whom it concerns speaks of it, and only for a while.</summary>
    [Fact]
    public void PeopleTalkOfWhatHasJustHappened()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var one = Ours().First();
        var other = Ours().Last();
        // The gift and the meal belong to one person each, while "paid" names nobody and shows up
        // with both.
        Talks.RememberGift(one.TargetID);
        Talks.RememberMeal(other.TargetID, "food-crab");
        Talks.Remember("paid", 3);

        Assert.Equal("gift paid", Topics(one));
        Assert.Equal("food-crab paid", Topics(other));
        // The days add up. After two the crab is forgotten, but gift and payment are not; after
        // ten the first member has none of the three left.
        Live(2);
        Assert.Equal("gift paid", Topics(one));
        Assert.Equal("paid", Topics(other));
        Live(8);
        Assert.Equal("", Topics(one));

        static IEnumerable<CharacterEntity> Ours() => People.GetPlayerChrIDList().Select(id => Entities.GetEntityByChrID(id)!);

        // Keeps only the three topics of this test, since a description holds other words too, and
        // sorts them, so that the expected text doesn't depend on the order in which Describe
        // gives them.
        static string Topics(CharacterEntity who) => string.Join(' ', Talks.Describe(who, who.Character!)
            .Where(word => word is "after=gift" or "after=paid" or "after=food-crab").Select(word => word["after=".Length..]).Order());

        static void Live(int days) => Set(Time.NowGame + days * 86_400);
    }

    /// <summary>He speaks of the dish before him, no longer of his breakfast.</summary>
    [Fact]
    public void AtTableTheySpeakOfWhatTheyEat()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var eater = People.Members.Last();
        // Both dishes are eaten at the same game time, so the bun isn't forgotten through age: the
        // later meal takes its place. The check wants the crab as the one food word.
        foreach (string dish in (string[])["food-bun", "food-crab"])
            Kitchens.DispatchChrDining(eater, Items.Make(dish, 0)!);
        Assert.Equal(["after=food-crab"], Talks.Describe(Entities.GetEntityByChrID(eater.ID)!, eater)
            .Where(static word => word.StartsWith("after=food-", StringComparison.Ordinal)));
    }

    /// <summary>Nobody has kept a bowl warm for whom he has walked home with.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void WhoWaitedSpeaksOfWhoHasComeHome(bool haveWalkedTogether, bool isHeard)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (one, other) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        // Both are put in the same region, because "beside=" words tell of whoever stands near the
        // speaker.
        foreach (var member in (Character[])[one, other])
            Map.MoveEntity(Map.GameData.HomeMapID, "pinewoods", Entities.GetEntityByChrID(member.ID)!);
        Talks.RememberReturn(other.ID);
        // Once the speaker has come home himself, the other's return is no news to him, and the
        // word is gone although they still stand together.
        if (haveWalkedTogether)
            Talks.RememberReturn(one.ID);
        Assert.Equal(isHeard, Talks.Describe(Entities.GetEntityByChrID(one.ID)!, one).Contains("beside=returned"));
    }

    /// <summary>A house bought in town is no new one at home.</summary>
    [Theory]
    [InlineData("linjiang", false)]
    [InlineData("home", true)]
    public void OnlyWhatTheyHaveBuiltIsNew(string place, bool isNew)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // The same kind of building is taken over in both rows, in the first region of the map, so
        // only the place can make the difference.
        Buildings.TakeOver(BuildingType.SchoolShop, place, Map.GetRegions(place).First().ID);
        Assert.Equal(isNew, Talks.Describe(Entities.GetEntityByChrID(People.Members.Last().ID)!, People.Members.Last()).Contains("after=built"));
    }

    /// <summary>Who has just come asks where things are, and no longer speaks of his shop; the others talk about him.</summary>
    [Fact]
    public void WhoHasComeSpeaksForHimself()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Set(2 * 86_400);
        var newcomer = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().First(static one => one.CanEnroll());
        int host = People.GetPlayerChrIDList()[1];
        Assert.True(OwnSchool.EnrollChr(newcomer.ID, byTrigger: true));
        // One arrival gives two words: "arrived" for him who came and "newcomer" for a member who
        // was there before.
        Assert.Equal(("arrived", "newcomer"), (Word(newcomer), Word(Entities.GetEntityByChrID(host)!)));
        Assert.DoesNotContain("who=" + newcomer.InfoID, Talks.Describe(newcomer, newcomer.Character!));
        // With the newcomer at eighty the address must still contain 师兄 or 师姐, the words for an
        // elder brother or sister of the same school, so his age doesn't turn it into something
        // else.
        newcomer.Character!.Age = 80;
        Assert.Matches("师[兄姐]", ScriptTexts.GetRespect(newcomer.Character, People.GetChrByID(host)!));

        // Single throws if a speaker has neither word or both, so this also checks that the two
        // exclude each other.
        static string Word(CharacterEntity who) =>
            Talks.Describe(who, who.Character!).Single(static word => word is "after=arrived" or "after=newcomer")["after=".Length..];
    }

    /// <summary>Somebody who has never seen the leader may say so, but only once.</summary>
    [Fact]
    public void NobodyIsAStrangerTwice()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // Collected by text, not by ID, because the event below hands over only the spoken words.
        var strange = Talks.Lines.Where(static line => line.Names("thinks=stranger") && line.Say == "greet").Select(static line => line.Text).ToHashSet();
        string said = "";
        int strangers = 0;
        EventDispatcher.AddListener(Events.Map.EntitySays, (_, words) => said = words);
        // The list is made before the first greeting, so that whom the loop visits is settled
        // before any talk can change what somebody thinks of the leader.
        foreach (var keeper in ((string[])["linjiang", "sanfen", "duanqiao"]).SelectMany(static map => Entities.GetMapEntities(map)).OfType<CharacterEntity>()
            .Where(static one => one.Character?.IsHuman == true && !one.HatesLeader).ToList())
            for (int visit = 0; visit < 8; visit++)
            {
                // Emptied before each visit. Otherwise a silent visit would leave the last words
                // standing and count them as said again.
                said = "";
                keeper.GreetParty();
                strangers += strange.Contains(said) ? 1 : 0;
                // On visit 0 a stranger's line is allowed; on the seven after it, such a line from
                // the same person fails.
                Assert.False(visit > 0 && strange.Contains(said), $"{keeper.GetName()}, visit {visit + 1}: {said}");
            }
        // If nobody had ever used such a line, the loop would have proved nothing.
        Assert.NotEqual(0, strangers);
    }

    /// <summary>Among themselves people don't borrow each other's words, and who asks to join has words of his own as long as there are some.</summary>
    [Fact]
    public void WhatSomebodyHasSaidIsHis()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var members = People.GetPlayerChrIDList().Skip(1).Select(static id => Entities.GetEntityByChrID(id)!).ToList();
        // From the ID of a line to whoever said it first.
        var said = new Dictionary<string, int>();
        for (int season = 0; season < 10; season++)
        {
            // The first to say a line becomes its owner through TryAdd. When the line turns up
            // again, TryAdd fails and the recorded owner must be the one who speaks now. He may
            // repeat himself, but others may not use it.
            foreach (var member in members)
                for (int i = 0; i < 10; i++)
                    if (Talks.Choose(member, "among") is { } line)
                        Assert.Equal(member.TargetID, said.TryAdd(line.ID, member.TargetID) ? member.TargetID : said[line.ID]);
            // A season passes between the rounds, so the ownership has to outlast the time after
            // which a line may be used again.
            Set(Time.NowGame + TimeModel.DaysPerSeason * 86_400);
        }
        int ways = Texts.GetLines("Join.Ask").Length;
        // As many people ask as there are ways to ask, so each must get his own.
        var asked = Enumerable.Range(1, ways).Select(static id => Talks.ChooseWay("Join.Ask", id)).ToList();
        Assert.Equal(ways, asked.Distinct().Count());
        // Index 4 holds the answer for ID 5. Asking again for the same ID gives the same way, even
        // now that all are taken.
        Assert.Equal(asked[4], Talks.ChooseWay("Join.Ask", 5));
    }

    /// <summary>Members at home speak of the moon and the sun as they are, and of yesterday's fight on the next day.</summary>
    [Theory]
    [InlineData("月亮这么圆", Season.Autumn, 2, 21, false)]
    [InlineData("月亮这么圆", Season.Autumn, 15, 21, true)]
    [InlineData("守岁不许睡", Season.Winter, 29, 21, false)]
    [InlineData("守岁不许睡", Season.Winter, 30, 21, true)]
    [InlineData("影子就剩脚底下一点", Season.Winter, 10, 12, false)]
    [InlineData("昨天我也挥了两下", Season.Spring, 10, 12, false)]
    [InlineData("昨天我也挥了两下", Season.Spring, 11, 12, true)]
    [InlineData("昨天我也挥了两下", Season.Spring, 12, 12, false)]
    [InlineData("昨天我也挥了两下", Season.Spring, 11, 12, false, false)]
    [InlineData("昨天打赢的事", Season.Spring, 11, 12, true, false)]
    public void WhatTheySayIsTrue(string words, Season season, int day, int hour, bool isTrue, bool hasFought = true)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = Entities.GetEntityByChrID(People.GetPlayerChrIDList()[1])!;
        // Eight in the morning of the tenth day. The clock must stand there when the fight is
        // remembered, since the line about yesterday counts from it.
        Set((9 * 24 + 8) * 3600);
        // An empty list means that the member himself didn't fight. He then can't speak of his own
        // blows, though the line about yesterday's victory is still true.
        Talks.RememberFight(Map.CurMapID, hasFought ? [member.TargetID] : [], hasWon: true, isSeen: true);
        // Days are counted from 1 in the rows but from 0 on the clock. Day 11 at noon is thus ten
        // full days and twelve hours, the day after the fight; day 10 is the same day and day 12
        // too late.
        Set((((int)season * TimeModel.DaysPerSeason + day - 1) * 24 + hour) * 3600);
        var situation = Talks.Describe(member, member.Character!);
        // Single demands that the words occur in exactly one line, so a fragment has to be chosen
        // that no other line contains.
        Assert.Equal(isTrue, Talks.Lines.Single(line => line.Text.Contains(words)).Fits(situation));
    }

    /// <summary>Townspeople speak of a fight that one of them saw, from the next day on, but of nothing else than the dead if there are any.</summary>
    [Theory]
    [InlineData(true, 10, false)]
    [InlineData(true, 11, true)]
    [InlineData(false, 11, false)]
    [InlineData(true, 11, false, true)]
    public void NobodySpeaksOfAFightThatNobodySaw(bool isSeen, int day, bool isSaid, bool hasDead = false)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Set((9 * 24 + 8) * 3600);
        // The party must have arrived before the fight is remembered, because the fight is filed
        // under the current map and the grocer who is asked lives in this town.
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsOnItsWay);
        Talks.RememberFight(Map.CurMapID, [], hasWon: true, isSeen);
        if (hasDead)
            People.RemoveChr(People.Members.ElementAt(1).ID, isDead: true);
        // The fight was on the tenth at eight. Day 10 gives noon of the same day, still too early
        // to be talked about, and day 11 the noon after.
        Set(((day - 1) * 24 + 12) * 3600);
        var keeper = (CharacterEntity)Entities.GetEntityData("linjiang-grocer")!;
        var situation = Talks.Describe(keeper, keeper.Character!);
        // In the last row the fight was seen and a day has passed, yet "after=won" is missing:
        // mourning pushes it out.
        Assert.Equal((isSaid, hasDead), (situation.Contains("after=won"), situation.Contains("after=mourning")));
    }

    /// <summary>Whoever has come home has something to say today, and so has who stands beside him.</summary>
    [Fact]
    public void WhoHasComeHomeIsNewsForADay()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (one, other) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        // Asked once before anything happens, to show that standing together is not enough for
        // either word.
        Assert.Equal((false, false), News());
        // Sent out and called back without any time passing, which already counts as a return.
        Schedules.ScheduleChr(one.ID, DispatchType.Outing, WorkData.Nowhere);
        Schedules.UnScheduleChr(one.ID);
        Assert.Equal((true, true), News());
        Set(Time.NowGame + 86_400);
        Assert.Equal((false, false), News());

        (bool, bool) News()
        {
            // Both are brought together anew for each question, as an outing or a passing day may
            // have taken them elsewhere.
            foreach (var member in (Character[])[one, other])
                Map.MoveEntity(Map.GameData.HomeMapID, "pinewoods", Entities.GetEntityByChrID(member.ID)!);
            return (Describe(one).Contains("after=returned"), Describe(other).Contains("beside=returned"));
        }

        static HashSet<string> Describe(Character who) => Talks.Describe(Entities.GetEntityByChrID(who.ID)!, who);
    }

    /// <summary>
    /// Takes game time in seconds from the start, not a span, so callers who want to wait add to
    /// Time.NowGame. For example, 9 * 86,400 + 12 * 3,600 = 820,800 is noon on the tenth day.
    /// </summary>
    static void Set(double now) => TestGame.SetTime(now);

    /// <summary>
    /// The love is entered on one side only, in the data of the one who speaks, and that is enough.
    /// The kind of line is known by the start of its ID; the other member, who feels nothing of the
    /// sort, is the counter-check.
    /// </summary>
    [Fact]
    public void WhoLovesTheLeaderSpeaksLikeIt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var members = People.GetPlayerChrIDList().Select(static id => Entities.GetEntityByChrID(id)!).ToList();
        var (beloved, other) = (members[1], members[2]);
        Ties.GetSocialData(beloved.TargetID).LoverList.Add(People.LeaderChrID);
        Assert.StartsWith("beloved-", Talks.Greet(beloved)!.ID, StringComparison.Ordinal);
        Assert.False(Talks.Greet(other)!.ID.StartsWith("beloved-", StringComparison.Ordinal));
    }

    /// <summary>
    /// After a death members speak of nothing else for some days, also to the leader, and then don't joke yet; whoever comes to stay knows nothing
    /// of it and makes no jokes either. A lover waits until nobody wears white any more.
    /// </summary>
    [Fact]
    public void AHouseThatMournsIsQuiet()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Male, GenderType.Female);
        Set(9 * 86_400 + 12 * 3600);
        var (gone, suitor) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        // The leader's tie to the dead man is cut before he dies, so that the leader doesn't
        // grieve as a friend. The check for "friend-died" below relies on it.
        Ties.GetSocialData(People.LeaderChrID).RelationMap.Remove(gone.ID);
        People.RemoveChr(gone.ID, isDead: true);
        var speaker = Entities.GetEntityByChrID(suitor.ID)!;
        // All six occasions are offered at once, so that no kind of talk escapes the mourning.
        // Silence is dropped by OfType, hence the check that something was said at all.
        var said = Enumerable.Range(0, 20).Select(_ => Talks.Choose(speaker, "greet", "among", "ask", "rumour", "back", "bye")).OfType<TalkLine>().ToList();
        Assert.NotEmpty(said);
        Assert.All(said, static line => Assert.True(line.Names("after=mourning"), line.Text));
        var newcomer = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().First(static one => one.CanEnroll());
        Assert.True(OwnSchool.EnrollChr(newcomer.ID, byTrigger: true));
        // The newcomer never knew the dead man, so mourning lines aren't true for him, and the
        // house keeps him from merry ones. Nothing is left to say.
        Assert.Null(Talks.Choose(newcomer, "greet", "among"));

        Assert.Equal(gone.Name, Ties.NameFallen(days: 1));
        Assert.False(People.GetLeader()!.HaveModifier("friend-died"));
        Assert.False(IsWooed());
        // Each pass adds four days: on the fourth day after the death talk is still subdued, on
        // the eighth no longer.
        foreach (bool isStill in (bool[])[true, false])
        {
            Set(Time.NowGame + 4 * 86_400);
            Assert.Equal(isStill, Talks.Choose(speaker, "greet", "among")!.Names("after=stillness"));
        }
        // Three days more make eleven since the death, and now the courtship that failed on the
        // first day succeeds.
        Assert.True(Later());

        bool Later()
        {
            Set(Time.NowGame + 3 * 86_400);
            return IsWooed();
        }

        bool IsWooed()
        {
            // Liking and flag are set afresh at every call, so that between the two calls only the
            // time since the death differs.
            Ties.GetSocialData(suitor.ID).SetImpression(People.LeaderChrID, ChrRelation.MostImpression);
            Triggers.SetCharacterFlag(suitor.ID, IDs.HasWaited, 1);
            // One tick of the plan is enough for the question to be put, if it is put at all.
            Thinkers.Plan(Minds.GetMind(speaker.ID)!, "WooLeader").Tick();
            return Ties.IsLeaderAsked;
        }
    }

    /// <summary>
    /// Who has lost the one whom he loved speaks of her, and of nothing merry for a season; her friend misses her, too. To a leader who has, the
    /// others say so, and at a later wedding nobody speaks as at the first.
    /// </summary>
    [Fact]
    public void WhoeverHasLostHisLoveIsSpokenToOfIt()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Male, GenderType.Female, GenderType.Female);
        Set(9 * 86_400 + 12 * 3600);
        // Two couples are parted: the leader loses his wife, the friend his beloved. The second
        // was close to the beloved and later marries the leader, so she serves both as the
        // bereaved friend and as the later bride.
        Character leader = People.GetLeader()!, wife = At(1), friend = At(2), beloved = At(3), second = At(4);
        Ties.OnChaseSuccess(friend.ID, beloved.ID);
        // The tie runs from her to the dead woman, as it is she who will miss her.
        Ties.GetSocialData(second.ID).GetOrAddRelation(beloved.ID).Impression = ChrRelation.MostImpression;
        Assert.True(Ties.OnMarrySuccess(leader.ID, wife.ID, withoutWitness: false));
        People.RemoveChr(beloved.ID, isDead: true);
        People.RemoveChr(wife.ID, isDead: true);
        Set(Time.NowGame + 15 * 86_400);
        var said = Hear(friend);
        // The text of a line has a placeholder where the name belongs, so it must be filled in
        // before the name can be looked for.
        Assert.Contains(said, line => ScriptTexts.Fill(line.Text, friend, leader).Contains(beloved.Name));
        // Each line must name at least one of these four topics; a single merry one among them
        // fails.
        Assert.All(said, static line => Assert.True(Array.Exists(["after=stillness", "after=bereaved", "after=fallen", "after=loss"], line.Names), line.Text));
        var kind = Hear(second);
        // She has two things to say, one about the leader's loss and one about her own, and both
        // must come up.
        Assert.Equal((true, true), (kind.Exists(static line => line.Names("after=loss")), kind.Exists(static line => line.Names("after=friendless"))));

        Set(Time.NowGame + (TimeModel.DaysPerYear + 1) * 86_400.0);
        Assert.True(Ties.OnMarrySuccess(leader.ID, second.ID, withoutWitness: false));
        // The leader has been married before, so the same event now gives "after=later-wedding",
        // and lines for a first wedding stay away.
        var later = Hear(friend);
        Assert.Equal((true, false), (later.Exists(static line => line.Names("after=later-wedding")), later.Exists(static line => line.Names("after=wedding"))));

        static Character At(int place) => People.Members.ElementAt(place);

        // Every try moves the clock on by six hours, thirty tries by seven and a half days.
        // Whoever is heard second therefore speaks a week later than the first, still within the
        // season.
        static List<TalkLine> Hear(Character speaker) => [.. Enumerable.Range(0, 30).Select(_ =>
        {
            Set(Time.NowGame + 6 * 3600);
            return Talks.Choose(Entities.GetEntityByChrID(speaker.ID)!, "greet", "among");
        }).OfType<TalkLine>()];
    }

    /// <summary>What one has told of his dead love is true of nobody else's, however long ago it was.</summary>
    [Fact]
    public void EachMissesHisOwnLove()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Male, GenderType.Female, GenderType.Male, GenderType.Female);
        Set(9 * 86_400 + 12 * 3600);
        // Copied before anybody dies, because the dead leave People.Members and the places of the
        // others would shift.
        Character[] all = [.. People.Members];
        // Members 1 and 3 each lose the one who follows them in the list, so two people have the
        // same kind of grief and could use the same lines.
        foreach (int i in (int[])[1, 3])
        {
            Ties.OnChaseSuccess(all[i].ID, all[i + 1].ID);
            People.RemoveChr(all[i + 1].ID, isDead: true);
        }
        var told = Hear(all[1]);
        // Four years pass between the two speakers, so it isn't a recent use that keeps the second
        // from the lines of the first.
        Set(Time.NowGame + 4 * TimeModel.DaysPerYear * 86_400.0);
        Assert.NotEmpty(told);
        Assert.Empty(told.Intersect(Hear(all[3])));

        // Tries three hundred times, sixteen days apart, which is 4,800 days for each speaker. So
        // many are needed to draw out nearly everything he has to tell; lines on other matters are
        // dropped.
        static List<string> Hear(Character speaker) => [.. Enumerable.Range(0, 300).Select(_ =>
        {
            Set(Time.NowGame + 16 * 86_400);
            return Talks.Choose(Entities.GetEntityByChrID(speaker.ID)!, "greet", "among");
        }).OfType<TalkLine>().Where(static line => line.Names("after=bereaved")).Select(static line => line.ID)];
    }

    /// <summary>All have something to say of the leader's wedding, each thing once, but not who has married the leader.</summary>
    [Fact]
    public void OthersSpeakOfTheWedding()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Male);
        Set(9 * 86_400 + 12 * 3600);
        int spouse = People.Members.ElementAt(1).ID, friend = People.Members.ElementAt(2).ID;
        Assert.True(Ties.OnMarrySuccess(People.LeaderChrID, spouse, withoutWitness: false));
        // The spouse may talk of other things: Hear keeps only lines on the wedding, and of those
        // there must be none.
        Assert.Empty(Hear(spouse));
        var heard = Hear(friend);
        // After more than a year the wedding is remembered anew. Both hearings go into one list,
        // so a line used the first time may not return the second time either.
        Set(Time.NowGame + (TimeModel.DaysPerYear + 1) * 86_400.0);
        Talks.Remember(TalkModel.Wedding, 9);
        heard.AddRange(Hear(friend));
        Assert.NotEmpty(heard);
        // Distinct keeps the first of each, so the two sequences are equal only if no line came
        // twice.
        Assert.Equal(heard.Distinct(), heard);

        static List<string> Hear(int speaker) => [.. Enumerable.Range(0, 30)
            .Select(_ => Talks.Choose(Entities.GetEntityByChrID(speaker)!, "greet", "among")).OfType<TalkLine>()
            .Where(static line => line.Names("after=wedding") || line.Names("after=married")).Select(static line => line.ID)];
    }

    /// <summary>
    /// Who has lived with somebody for a year speaks of him when some time has passed, now and then; who came later doesn't know him. Who has
    /// left is known again, once in a year.
    /// </summary>
    [Fact]
    public void TheyRememberWhomTheyHaveKnown()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // More than a year must have passed before the death and the dismissal, because only who
        // has lived with somebody that long remembers him.
        Set((TimeModel.DaysPerYear + 9) * 86_400 + 12 * 3600);
        var gone = People.Members.ElementAt(1);
        var former = People.Members.ElementAt(2);
        var friend = People.Members.ElementAt(3);
        People.RemoveChr(gone.ID, isDead: true);
        People.Dismiss(former);
        var newcomer = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().First(static one => one.CanEnroll());
        Assert.True(OwnSchool.EnrollChr(newcomer.ID, byTrigger: true));
        // Right after the death this kind of memory isn't there yet, and the placeholder is filled
        // with nothing.
        Assert.Equal((false, ""), (Recalls(friend), Named(friend)));
        Set(Time.NowGame + 12 * 86_400);
        // Twelve days later the friend remembers, while the newcomer, who stands in the same
        // house, never knew him.
        Assert.Equal((true, false), (Recalls(friend), Recalls(newcomer.Character!)));
        Assert.Equal(gone.Name, Named(friend));
        TalkLine his;
        // Until he tells of the dead man he must go on having it in mind; once he has told of him,
        // the word is gone. That is the "now and then".
        while (!(his = Talks.Choose(Entities.GetEntityByChrID(friend.ID)!, "among")!).Names("after=fallen"))
            Assert.True(Recalls(friend));
        Assert.False(Recalls(friend));

        Assert.Contains(former.Name, Ties.RecallFormer(former));
        // The first call has used up the recognition for this year. Joining the two results checks
        // in one go that both are empty.
        Assert.Equal("", Ties.RecallFormer(former) + Ties.RecallFormer(friend));

        // What he has told of the dead is his memory, and in all the years nobody else's.
        var other = Entities.GetEntityByChrID(People.LeaderChrID)!;
        var told = new List<TalkLine?>();
        // Sixty steps of 31 days are about five years. The leader must tell of the dead at some
        // time, but never in the line that the friend has used.
        for (int month = 0; month < 60; month++)
        {
            Set(Time.NowGame + 31 * 86_400.0);
            told.Add(Talks.Choose(other, "among"));
        }
        Assert.Contains(told, static line => line?.Names("after=fallen") == true);
        Assert.DoesNotContain(his, told);

        static bool Recalls(Character who) => Talks.Describe(Entities.GetEntityByChrID(who.ID)!, who).Contains("after=fallen");

        static string Named(Character who) => ScriptTexts.Fill("[FALLEN]", who, null);
    }

    /// <summary>Whoever is asked what he has been up to uses no words twice in a season, and tells nothing of an evening with the dead.</summary>
    [Fact]
    public void TheDeadAreNoCompany()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Set(9 * 86_400 + 12 * 3600);
        var (gone, friend) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        var said = new List<string>();
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) => said.Add(text));
        // The tuple is evaluated from left to right, and that order matters: the second telling
        // fails because the first has just used the words. A memory of another kind has its own
        // words and can be told at once.
        Assert.Equal((true, false, true), (Tells(Memories.Talked), Tells(Memories.Talked), Tells(Memories.TalkedAsFriends)));
        People.RemoveChr(gone.ID, isDead: true);
        Set(Time.NowGame + 30 * 86_400);
        // Asks for a third kind of memory, a month later, so that the silence comes from the death
        // and not from words already used.
        Assert.False(Tells(Memories.Avoided));

        bool Tells(string memory)
        {
            const string place = "酒楼";
            // All other records are cleared, so that the one memory of an evening with the dead
            // man is the only thing he could tell.
            Ties.GetSocialData(friend.ID).Records.Clear();
            Ties.GetSocialData(friend.ID).Records.Add(new(Time.GameDateTime.Date, memory, ["临江城", place, gone.Name], Turn: 0));
            said.Clear();
            var speaker = Entities.GetEntityByChrID(friend.ID)!;
            // Starts the count of today's talks again, since every call talks to the same person
            // six times.
            speaker.SetTemporaryValue(EntityTempValue.TalkTimes, 0);
            for (int i = 0; i < 6; i++) // a greeting, and each of the five things that he can tell
                speaker.OnTalk(People.GetLeader()!);
            return said.Exists(text => text.Contains(place));
        }
    }

    /// <summary>Whoever lies asleep at an inn tells no stories, and doesn't like anybody better for talking at him.</summary>
    [Theory]
    [InlineData(AIStatus.Normal, true)]
    [InlineData(AIStatus.Sleeping, false)]
    public void OnlyWhoIsAwakeTalks(AIStatus status, bool talks)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // Needs somebody with a mind, as that is where sleeping and waking are switched.
        var stranger = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().First(static one => one.Mind is not null && one.CanEnroll());
        stranger.Mind!.SwitchStatus(status);
        bool hasSpoken = false;
        EventDispatcher.AddListener(Events.Map.EntitySays, (_, _) => hasSpoken = true);
        stranger.OnTalk(People.GetLeader()!);
        // Words and liking go together: awake he does both, asleep neither. Liking must not be
        // above 0 beforehand, or the sleeper would fail.
        Assert.Equal((talks, talks), (hasSpoken, stranger.LikingForLeader > 0));
    }

    /// <summary>In the snow that never melts it is no summer, whatever month it is below.</summary>
    [Theory]
    [InlineData("shita", "snowpeak", false)]
    [InlineData("linjiang", "market", true)]
    public void NobodySpeaksOfSummerInTheSnow(string map, string region, bool isSummer)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // Noon on the tenth day of the second season, which is summer by the calendar in both
        // rows.
        Set((TimeModel.DaysPerSeason + 9) * 86_400 + 12 * 3600);
        var speaker = Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().First(static one => one.CanEnroll());
        // The speaker comes from linjiang in both rows and is merely moved, so that only the
        // region can take summer away.
        Map.MoveEntity(map, region, speaker);
        Assert.Equal(isSummer, Talks.Describe(speaker, speaker.Character!).Contains("when=summer"));
    }

    /// <summary>What they say of the leader, or of somebody who is sad, they don't say to the leader.</summary>
    [Fact]
    public void NobodyIsSpokenOfToHisFace()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var speaker = Entities.GetEntityByChrID(People.GetPlayerChrIDList()[1])!;
        Ties.GetSocialData(speaker.TargetID).LoverList.Add(People.LeaderChrID);
        Talks.RememberSorrow(People.GetLeader()!, 5);
        // All lines that are meant for the others only, whatever they are about.
        var behind = Talks.Lines.Where(static line => line.IsAmongThem).Select(static line => line.ID).ToList();
        var to = Enumerable.Range(0, 40).Select(_ => Talks.Greet(speaker)?.ID).ToList();
        Assert.Empty(to.Intersect(behind));
        // The same speaker uses such a line as soon as he is among the others, so the forty
        // greetings didn't lack it for want of a reason. Silence would fail here, as null is not
        // in the list.
        Assert.Contains(Talks.Choose(speaker, "among")?.ID, behind);
    }

    /// <summary>One hears who stands beside his friend and who beside his enemy, and to whom he speaks.</summary>
    [Theory]
    [InlineData(100_000, 0, "friend")]
    [InlineData(100_000, 60, "enemy")]
    [InlineData(100_000, 0, "beloved", true)]
    [InlineData(0, 0, null)]
    public void WhatTheyFeelForEachOtherIsHeard(int liking, int hatred, string? heard, bool isCouple = false)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Male, isCouple ? GenderType.Female : GenderType.Male);
        var (one, other) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        var speaker = Entities.GetEntityByChrID(one.ID)!;
        foreach (var member in (Character[])[one, other])
            Map.MoveEntity(Map.GameData.HomeMapID, "pinewoods", Entities.GetEntityByChrID(member.ID)!);
        var relation = Ties.GetSocialData(one.ID).GetOrAddRelation(other.ID);
        (relation.Impression, relation.Hatred) = (liking, hatred);
        if (isCouple)
            Ties.OnChaseSuccess(one.ID, other.ID);
        // Compares the whole list, so a second word such as "friend" next to "beloved" fails.
        Assert.Equal(heard is null ? [] : [$"beside={heard}"],
            Talks.Describe(speaker, one).Where(static word => word.StartsWith("beside=", StringComparison.Ordinal)));
        if (heard is null)
            return;
        string? said = null;
        EventDispatcher.AddListener(Events.Map.EntitySays, (_, words) => said = words);
        speaker.Chat();
        // The name shows that he speaks to the one whom his feeling concerns, and silence fails
        // too.
        Assert.Contains(other.Name, said);
    }

    /// <summary>Nobody says of the next friend, in the same words, what he has said of the first.</summary>
    [Fact]
    public void WhatOneSaysOfAFriendIsOfThatFriendAlone()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Male, GenderType.Male, GenderType.Male);
        var members = People.Members.Skip(1).Take(3).ToList();
        var speaker = Entities.GetEntityByChrID(members[0].ID)!;
        foreach (var friend in members.Skip(1))
            Ties.GetSocialData(members[0].ID).GetOrAddRelation(friend.ID).Impression = 100_000;
        Gather(members);
        var said = Talks.Choose(speaker, "among")!;
        Assert.Equal("friend", said.Beside);
        var named = Talks.FindNamed(speaker, said);
        Gather(members.Where(member => member != named));
        // Gather moves only those it is given, so the named friend has to be sent away separately.
        Map.MoveEntity("linjiang", "inn", Entities.GetEntityByChrID(named!.ID)!);
        // The other friend still stands there, yet the line isn't passed on to him: it is bound to
        // the first one named.
        Assert.Null(Talks.FindNamed(speaker, said));
        Gather(members);
        Assert.Equal(named, Talks.FindNamed(speaker, said));
        Assert.NotEqual("friend", Talks.Choose(speaker, "among")?.Beside); // nor does he speak of his friends all day

        static void Gather(IEnumerable<Character> members)
        {
            foreach (var member in members)
                Map.MoveEntity(Map.GameData.HomeMapID, "pinewoods", Entities.GetEntityByChrID(member.ID)!);
        }
    }

    /// <summary>
    /// Two things keep somebody from saying goodbye: being the party's mate, and a dialog still
    /// waiting. Each is removed before the next check, so every silence has one cause. The list is
    /// never emptied, so the single entry at the end shows that he spoke only when both were gone.
    /// </summary>
    [Fact]
    public void WhoeverComesAlongOrHasMoreToTellSaysNoGoodbye()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var drifters = new List<MapEntityData>();
        // CreateEntityData puts what it makes into the list it is given, which is where the
        // drifter is taken from.
        Entities.CreateEntityData("idle-swordsman", 1, drifters);
        var drifter = (CharacterEntity)drifters[0];
        var said = new List<string>();
        EventDispatcher.AddListener(Events.Map.EntitySays, (_, words) => said.Add(words));
        Entities.SetMate(drifter.ID);
        drifter.SayGoodbye();
        Assert.Empty(said);
        Entities.UnsetMate();
        Quests.Dialogs.Enqueue(new() { DialogID = "story", Content = "" });
        drifter.SayGoodbye();
        Assert.Empty(said);
        Quests.Dialogs.Clear();
        drifter.SayGoodbye();
        Assert.Single(said);
    }

    /// <summary>On a journey nobody speaks as if the kitchen were next door, and in a cell nobody speaks of the road.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TravellersSpeakOfWhatIsThere(bool isLockedUp)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int member = People.GetPlayerChrIDList()[1];
        Schedules.ScheduleChr(member, DispatchType.Travel, WorkData.Nowhere);
        var who = Entities.GetEntityByChrID(member)!;
        if (isLockedUp)
        {
            var police = new List<MapEntityData>();
            Entities.CreateEntityData("constable", 1, police);
            Crimes.Imprison((CharacterEntity)police[0]);
            // The member travels on his own, so the test puts him into the cell itself.
            Map.MoveEntity("prison", "0", who);
        }
        var said = Enumerable.Range(0, 12).Select(_ => Talks.Choose(who, "greet", "among")).OfType<TalkLine>().ToList();
        Assert.NotEmpty(said);
        // In a cell every line must be about the prison. On the road a line may be about the
        // journey or walking, or be marked as fit for being away; a line that is none of these
        // fails.
        Assert.All(said, line => Assert.True(isLockedUp ? line.Names("where=prison")
            : line.Away || line.Names("where=journey") || line.Names("where=afoot"), line.Text));
    }

    /// <summary>Who has a room at the inn speaks neither of the road nor of the clouds.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodySeesTheSkyFromHisBed(bool hasRoom)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => !Map.IsMoving);
        if (hasRoom)
            Map.TakeRoom();
        // Taking a room may set the leader walking. Without a room nothing moves, and this returns
        // at once.
        TestGame.RunUntil(static () => !Map.IsMoving);
        var leader = People.GetLeader()!;
        var holds = Talks.Describe(Entities.GetEntityByChrID(leader.ID)!, leader);
        // Any of the four kinds of weather will do, so the test doesn't depend on which one the
        // game has just now. Without a room the leader counts as out on the road, even at the inn.
        Assert.Equal((!hasRoom, !hasRoom), (holds.Contains("where=afoot"), holds.Overlaps(["when=sunny", "when=wind", "when=rain", "when=snow"])));
    }

    /// <summary>
    /// Two lines about the same quest, one true until it is over and one true since then. Reaching
    /// a stage changes neither; only IsOver swaps them. Said asks both lines anew each time, so the
    /// three checks see the quest as it then stands.
    /// </summary>
    [Fact]
    public void WhatAQuestHasSettledIsSpokenOfOtherwise()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TalkLine before = new("before", "greet", "", "player", Until: "dinner"), since = new("since", "greet", "", "player", Since: "dinner");
        Assert.Equal((true, false), Said());
        Quests.SetQuestStage("dinner", 3);
        Assert.Equal((true, false), Said());
        Quests.GetQuestData("dinner")!.IsOver = true;
        Assert.Equal((false, true), Said());

        (bool Before, bool Since) Said() => (before.Fits(["who=player"]), since.Fits(["who=player"]));
    }

    [Fact]
    public void TheBuilderTellsWhichWordNobodyKnowsAndWhichIsMeant()
    {
        using var game = new TestGame(("data/Talk.json", """
            { "Lines": [
              { "id": "fine", "say": "greet", "who": "player", "when": "winter night|evening", "text": "火在里头。" },
              { "id": "who", "say": "greet", "who": "plaier", "text": "进来。" },
              { "id": "when", "say": "gret", "who": "player", "when": "night|winer", "text": "关门。" }
            ] }
            """));
        Scene.Reset(); // the builder starts it by itself
        var build = new Build(game.Folder, "", checkOnly: true);
        Builder.RunSteps(build);
        var told = new StringWriter();
        build.Problems.Print(told);
        Assert.Equal("""
            data/Talk.json:3: 'plaier' is nothing that 'who' knows; 'player' is the nearest
            data/Talk.json:4: 'gret' is nothing that 'say' knows; 'greet' is the nearest
            data/Talk.json:4: 'winer' is nothing that 'when' knows; 'winter' is the nearest
            """, told.ToString().Trim());
    }
}
