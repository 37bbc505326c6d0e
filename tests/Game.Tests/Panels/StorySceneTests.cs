using System.Numerics;
using SkiaSharp;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>Who is seen beside a line, where and how.</summary>
public sealed class StorySceneTests : IDisposable
{
    readonly WholeGame game = new();
    readonly StoryScene scene;

    public StorySceneTests()
    {
        WholeGame.Found();
        Pictures.Source = new Paintings();
        scene = UI.Open(Panel.QuestMessage)!.Node.GetBelow<StoryScene>()!;
    }

    public void Dispose()
    {
        Pictures.Source = null;
        game.Dispose();
    }

    void Tell(string story, string seen)
    {
        var lines = new QuestMessageData { ID = story };
        lines.Texts.Enqueue(new("", "有人敲门。", seen));
        scene.Begin(lines);
        scene.Bring(lines);
    }

    /// <summary>In the order in which they are painted: what each does, and where his feet are.</summary>
    (string Pose, string Look, Vector2 Feet)[] Show(string seen, string? story = null)
    {
        if (story is null)
            scene.Show(seen);
        else
            Tell(story, seen);
        return [.. scene.Node.Find("View/Place/People")!.Children.ToArray().Where(static one => one.Active).Select(static one =>
        {
            string[] name = one.Get<Image>()!.Sprite!.Split('_', 3);
            return (name[1], name[^1], ((RectNode)one).Position);
        })];
    }

    [Theory]
    [InlineData("home/3, man, woman point, old-man", "point")]
    [InlineData("home/3, one write, man", "write")]
    [InlineData("home/3, man, woman scold, old-man, monk scold", null)]
    public void EverybodyTurnsToWhoeverDoesSomethingAndWhoQuarrelsToHisOpponent(string seen, string? watched)
    {
        var people = Show(seen);
        var seenByAll = people.First(one => one.Pose.StartsWith(watched ?? "scold", StringComparison.Ordinal));
        Assert.All(people.Where(one => one != seenByAll), one =>
            Assert.Equal(one.Feet.X < seenByAll.Feet.X, one.Pose.EndsWith("-r", StringComparison.Ordinal)));
        if (watched is null)
            Assert.Equal(2, people.Where(static one => one.Pose.StartsWith("scold", StringComparison.Ordinal))
                .Select(static one => one.Pose.EndsWith("-r", StringComparison.Ordinal)).Distinct().Count());
    }

    /// <param name="looksRight">Of those who bow, from left to right.</param>
    [Theory]
    [InlineData("home/3, nobody, man salute, woman salute", new[] { true, false })]
    [InlineData("home/3, alone, leader salute, man salute, woman salute", new[] { true, false, false })]
    public void NobodyBowsToABack(string seen, bool[] looksRight) =>
        Assert.Equal(looksRight, Show(seen).OrderBy(static one => one.Feet.X).Select(static one => one.Pose.Contains("-r", StringComparison.Ordinal)));

    /// <param name="leader">What he does; null if it is only what suits the moment.</param>
    [Theory]
    [InlineData("home/3, alone, man", "你喝完，说不苦。来人看了看碗底，坐下了。", "sip", "sit")]
    [InlineData("home/3, alone, man", "你提笔想了半天。他说，喝了再写。", "jot", null)]
    [InlineData("home/3, alone, man", "你没坐下。“他坐下了？”门外问。", null, null)]
    [InlineData("home/3, alone, man", "你们坐下了，他的狗也蹲着。", null, null)]
    [InlineData("home/3, alone, leader sweep, man", "你坐下了。", "sweep", null)]
    [InlineData("home/3, rain, alone, man", "你吃了两碗，他道了谢。", null, "bow")]
    [InlineData("home/3, alone, man", "来人想了想，把碗放下。都坐下了。", "sit", "sit")]
    [InlineData("home/3, alone, man", "来人想了想，把碗放下，笑了。", null, "hold-emptybowl")]
    [InlineData("home/3, alone, man talk, key", "来人接过钥匙。", null, "hold-key")]
    [InlineData("home/3, alone, man talk, key laid, book laid", "来人接过钥匙。", null, null)]
    [InlineData("home/3, alone, man", "来人想了想，说这话，得坐下说。他没说话，坐下了。", null, "sit")]
    [InlineData("home/3, alone, man", "来人说这话，得坐下说。", null, null)]
    public void WhatALineTellsOfSomebodyIsSeen(string seen, string line, string? leader, string? guest)
    {
        string[] told = ["jot", "sip", "eat", "sit", "crouch", "bow", "hold-emptybowl", "hold-key", "sweep"];
        scene.Show(seen, line);
        var doing = scene.Describe().Split(", ").Where(static one => one.Contains(' ')).Select(static one => one.Split(' ')[^2..])
            .ToLookup(static one => one[0], one => told.FirstOrDefault(pose => one[1].StartsWith(pose + "-", StringComparison.Ordinal)));
        Assert.Equal((leader, guest), (doing["player"].Single(), doing.Single(static one => one.Key.StartsWith("man-", StringComparison.Ordinal)).Single()));
    }

    /// <summary>His arm would go through his neighbour.</summary>
    [Fact]
    public void WhoeverPointsDoesSoWhereNobodyStands()
    {
        const float arm = 150;
        string[] crowd = ["man", "woman", "old-man", "monk", "man-2", "woman-2", "old-woman", "man-3", "woman-3"];
        Assert.All(crowd, one =>
        {
            var people = Show($"home/3, nobody, {string.Join(", ", crowd.Select(other => other == one ? one + " point" : other))}");
            var (pose, _, feet) = people.Single(static other => other.Pose.StartsWith("point", StringComparison.Ordinal));
            bool right = pose.EndsWith("-r", StringComparison.Ordinal);
            Assert.True(IsFree(right) || !IsFree(!right));

            bool IsFree(bool right) => !people.Any(other => (other.Feet.X - feet.X) * (right ? 1 : -1) is > 0 and < arm);
        });
    }

    /// <summary>
    /// What hangs or stands behind a head isn't there, and is again when he has gone; neither is a horse of which only the back would be left,
    /// nor what stands in the land behind a house.
    /// </summary>
    [Theory]
    [InlineData("kitchen, man, woman, old-man", "View/Ground", true)]
    [InlineData("kitchen, nobody", "View/Ground", false)]
    [InlineData("lujia/stable-shoes, man, man, man", "View/Place/House", true)]
    [InlineData("maohui/ring, man, man, man", "View/Ground", true)]
    public void NobodySeemsToWearWhatIsBehindHim(string seen, string behind, bool isMissing)
    {
        Show(seen);
        Assert.Equal(isMissing, scene.Node.Find(behind)!.Get<Image>()!.Sprite!.Contains("_without-"));
    }

    /// <summary>Hats fly there all the same.</summary>
    [Fact]
    public void WhatFliesBehindPeopleIsntLeftOutWithWhatStandsThere()
    {
        Show("maohui/ring, man, man, man");
        Scene.Frame(.1f);
        Assert.NotEmpty(scene.Node.Find("View/Ground")!.Children.ToArray());
    }

    [Fact]
    public void WhoeverLiesDoesSoBeforeTheOthers()
    {
        var people = Show("clinic, man sick, woman, old-man");
        Assert.StartsWith("sick", people[^1].Pose);
        Assert.All(people[..^1], one => Assert.True(one.Feet.Y > people[^1].Feet.Y));
    }

    [Theory]
    [InlineData("home/3, man, horse")]
    [InlineData("home/3, horse, wood")]
    [InlineData("home/3, man, woman, old-man, cart")]
    [InlineData("home/3, man, dog, horse")]
    public void NobodyStandsBeforeWhatIsLarge(string seen)
    {
        var people = Show(seen);
        var large = people.First(static one => one.Look is "horse" or "cart");
        Assert.All(people.Where(static one => one.Pose.Contains('-')), one => Assert.True(MathF.Abs(one.Feet.X - large.Feet.X) > 200, $"{one} before {large}"));
        Assert.All(people, static one => Assert.InRange(one.Feet.X, 60, 1860));
    }

    /// <summary>Those of the school and the others step aside for it, each as far as they have to.</summary>
    [Theory]
    [InlineData("home/well, man sit, monk")]
    [InlineData("house, man write")]
    [InlineData("lujia/stable-shoes, lu-shoes, man, man")]
    public void NobodyStandsBeforeWhatIsWritten(string seen)
    {
        Show(seen);
        Assert.DoesNotContain("hidden", scene.Describe());
    }

    /// <param name="left">Of a character at the height of a shoulder.</param>
    [Theory]
    [InlineData("point", 10, true)]
    [InlineData("stand", 10, false)]
    [InlineData("stand", 75, true)]
    public void AHandHidesWhatIsBehindItAndTheAirBesideSomebodyDoesNot(string pose, float left, bool isHidden) =>
        Assert.Equal(isHidden, Pictures.FindOutline($"figure_{pose}_man-0").Meets(SKRect.Create(left, 42, 20, 20)));

    [Fact]
    public void WhoeverSitsBehindOthersStaysBehindThem() =>
        Assert.Equal(2, Show($"home/3, nobody{string.Concat(Enumerable.Repeat(", man eat", 8))}").DistinctBy(static one => one.Feet.Y).Count());

    [Fact]
    public void WhatAPlaceHasBecomeIsSeenInStoriesToo()
    {
        Assert.StartsWith("front_gate-山门关着", new Seen("home/3, front_gate-山门关着").House);
        ((EnvironmentEntity)BuildingModel.GetEntity(Buildings.GetFinished(BuildingType.Gate)[0])!).Switch(isOn: true);
        Assert.StartsWith("front_gate-钟门关着", new Seen("home/3, front_gate-山门关着").House);
    }

    [Fact]
    public void AHandReachesWhatItTouches()
    {
        Assert.True(Apart("touch") < Apart("stand") - 50);

        float Apart(string does)
        {
            var all = Show($"home/3, alone, man {does}, horse-r");
            return MathF.Abs(all.First(static one => one.Look.StartsWith("man-", StringComparison.Ordinal)).Feet.X
                - all.First(static one => one.Look == "horse-r").Feet.X);
        }
    }

    /// <summary>The next line may come before whoever spoke has taken his step.</summary>
    [Fact]
    public void WhoeverReadsFastSeesNobodyInAnothersPlace()
    {
        Show("home/3, man, woman, old-man");
        var lines = new QuestMessageData { ID = "well" };
        lines.Texts.Enqueue((QuestMessageData.Leader, "来了。"));
        scene.Bring(lines);
        float[] places = [.. Show("home/3, man blanket, abacus, lantern").Select(static one => one.Feet.X)];
        Scene.Frame(.5f);
        var figures = scene.Node.Find("View/Place/People")!.Children.ToArray().Where(static one => one.Active);
        Assert.Equal(places, figures.Select(static one => ((RectNode)one).Position.X));
    }

    /// <summary>Unless his author gives him something else to do.</summary>
    [Theory]
    [InlineData("home/3, letter", "hold-letter")]
    [InlineData("home/3, all stand-away, letter", "laid-1-letter")]
    [InlineData("home/3, letter, letter, grain, coin", "laid-2-letter+coin")]
    [InlineData("home/3, grain", "stood-1-grain")]
    [InlineData("home/3, all stand-away, hoe", "dropped-1-hoe")]
    public void WhatFitsAHandIsHeld(string seen, string found) =>
        Assert.Single(Show(seen), one => one.Pose.StartsWith(found, StringComparison.Ordinal));

    /// <summary>Nobody takes it up, and no table is longer than its picture.</summary>
    [Theory]
    [InlineData("home/3, alone, man, book laid, coins laid", "laid-2-book+coins")]
    [InlineData("home/3, alone, man, bell hung", "hung-1-bell")]
    [InlineData("home/3, alone, man, note posted, note posted", "posted-2-note+note")]
    [InlineData("hall, alone, man, note posted", "pinned-1-note")]
    [InlineData("home/3, alone, man, ricebowl laid each", "laid-1-ricebowl")]
    public void WhatLiesOrHangsDoesSoSideBySide(string seen, string found)
    {
        var seenThings = Show(seen).Where(static one => one.Pose == one.Look);
        Assert.Equal(found, Assert.Single(seenThings).Pose);
    }

    [Fact]
    public void WhatIsWrittenSomewhereCanBeTheNameOfTheLeader() =>
        Assert.Contains(Show("home/3, half-carved-pillar-[PLAYER]"), static one => one.Pose == $"half-carved-pillar-{People.GetLeader()!.Name}");

    [Theory]
    [InlineData("feast, alone, man sit, woman sit", "feast-table-3")]
    [InlineData("feast, alone, man sit, woman sit, man sit, man sit, man sit, man sit, man sit, man sit", "feast-table-9")]
    [InlineData("together, alone, leader eat, man eat", "shared-table-2")]
    [InlineData("together, alone, leader eat", "shared-table-1")]
    public void AtATableEverybodyHasAPlace(string seen, string table)
    {
        var all = Show(seen);
        Assert.Equal((table, 960), (all[^1].Pose, all[^1].Feet.X));
        float[] places = [.. all[..^1].Select(static one => one.Feet.X).Order()];
        Assert.Equal(int.Parse(table.Split('-')[^1]), places.Length);
        Assert.Equal(960, places.Average(), .1f);
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.Equal(131, pair.Second - pair.First, .1f));
    }

    [Fact]
    public void WhoeverWhispersHasComeCloseAndTurnsToWhomHeTellsIt()
    {
        var people = Show("home/3, man call, woman whisper");
        var low = people.Single(static one => one.Pose.StartsWith("whisper", StringComparison.Ordinal));
        Assert.DoesNotContain("-r", low.Pose);
        Assert.Equal(142, low.Feet.X - people.Where(one => one.Feet.X < low.Feet.X).Max(static one => one.Feet.X), .1f);
    }

    [Fact]
    public void WhoeverWaitsForABoatDoesSoOnThePier()
    {
        var people = Show("dijiudu/ferry-25, nobody, man call, woman, old-man, monk");
        Assert.True(people.Single(static one => one.Pose.StartsWith("call", StringComparison.Ordinal)).Feet.X > 960);
        Assert.Equal(3, people.Count(static one => one.Feet.X < 960));
    }

    /// <summary>Between the pier and the boat and beyond both of them is water.</summary>
    [Theory]
    [InlineData("home/ferry, man, woman, old-man, old-woman, monk", 5)]
    [InlineData("home/ferry, leader sign, one sign, man clap, woman clap, old-man clap, old-woman clap, monk clap, beggar clap, man clap", 5)]
    [InlineData("home/ferry, nobody, man call, woman, old-man, monk, beggar, old-woman", 4)]
    public void NobodyStandsOnTheWater(string seen, int guests)
    {
        string[] own = [.. People.Members.Select(static one => one.IsLeader ? QuestMessageData.Leader : Entities.GetEntityByChrID(one.ID)!.ID)];
        Show(seen);
        var people = scene.Node.Find("View/Place/People")!.Children.ToArray().Where(static one => one.Active).ToList();
        Assert.Equal(guests, people.Count(one => !own.Contains(one.Name)));
        Assert.All(people, static one => Assert.True(((RectNode)one).Position.X is > 500 and < 980 or > 1050 and < 1490));
        Assert.Equal(people.Count, people.DistinctBy(static one => ((RectNode)one).Position.X).Count());
    }

    /// <summary>Elsewhere they stand closer together; there they would do so on the water.</summary>
    [Fact]
    public void WhomTheLeaderLovesComesToThePierByBoat()
    {
        var beloved = People.Members.Last();
        Ties.GetSocialData(People.LeaderChrID).LoverList.Add(beloved.ID);
        Assert.Equal(FindPlace("man"), FindPlace(Entities.GetEntityByChrID(beloved.ID)!.ID));

        float FindPlace(string who) => Show($"home/ferry, alone, {who}").Max(static one => one.Feet.X);
    }

    /// <summary>Whoever sleeps gets up for it, or a newcomer would stand in his place.</summary>
    [Fact]
    public void WhatIsAboutTheFoundersIsSeenByAllOfThemAndNobodyElse()
    {
        var founders = People.Members.ToList();
        founders[1].Work!.Dispatch = DispatchType.Sleeping;
        People.AddPlayerChr(People.GenerateCharacter("disciple")!);
        Show("home/3, founders");
        Assert.Equal(founders.Select(static one => one.IsLeader ? QuestMessageData.Leader : Entities.GetEntityByChrID(one.ID)!.ID).Order(),
            scene.Node.Find("View/Place/People")!.Children.ToArray().Where(static one => one.Active).Select(static one => one.Name).Order());
    }

    /// <summary>Whom an author names may have joined the school since: he does what the author says, and doesn't stand there twice.</summary>
    [Theory]
    [InlineData(DispatchType.None)]
    [InlineData(DispatchType.Sleeping)]
    [InlineData(DispatchType.Travel)]
    public void WhoeverIsNamedIsThereWhereverHeBelongs(DispatchType work)
    {
        var member = People.Members.Last();
        member.Work!.Dispatch = work;
        string id = Entities.GetEntityByChrID(member.ID)!.ID;
        Show($"home/3, {id} read-letter");
        var named = Assert.Single(scene.Node.Find("View/Place/People")!.Children.ToArray(), one => one.Active && one.Name == id);
        Assert.Contains("_read-letter", named.Get<Image>()!.Sprite);
    }

    [Fact]
    public void WhoeverFollowsATrailStandsOnIt()
    {
        var people = Show("home/3, footprints, dog");
        Assert.Equal("footprints", people[0].Pose);
        Assert.Equal(people[0].Feet.X, people.Single(static one => one.Pose == "dog").Feet.X);
    }

    [Fact]
    public void AllThatIsCountedIsThere() =>
        Assert.Equal(11, Show($"home/3, alone{string.Concat(Enumerable.Repeat(", duck", 11))}").Count(static one => one.Pose == "duck"));

    [Fact]
    public void BetweenTwoIsRoomForWhoeverIsMissing()
    {
        float[] together = Apart("home/3, nobody, old-man, old-woman"), apart = Apart("home/3, nobody, old-man, gap, old-woman");
        Assert.True(apart[1] - apart[0] > 1.5f * (together[1] - together[0]));

        float[] Apart(string seen) => [.. Show(seen).Select(static one => one.Feet.X).Order()];
    }

    [Fact]
    public void WhatTwoHaveBetweenThemLiesThere()
    {
        var people = Show("home/3, alone, man eat, gap, woman eat, salt laid");
        float[] eating = [.. people.Where(static one => one.Pose.StartsWith("eat", StringComparison.Ordinal)).Select(static one => one.Feet.X).Order()];
        Assert.InRange(people.Single(static one => one.Pose.StartsWith("laid", StringComparison.Ordinal)).Feet.X, eating[0], eating[1]);
    }

    [Fact]
    public void TwoSitBehindALongTable()
    {
        var people = Show("home/3, alone, man eat, gap, woman eat, salt laid, tofu laid, soup laid").ToList();
        int table = people.FindIndex(static one => one.Pose.StartsWith("laid", StringComparison.Ordinal));
        float half = Pictures.Find("beside_laid-3-salt+tofu+soup")!.Value.Width;
        var eating = people.Where(static one => one.Pose.StartsWith("eat", StringComparison.Ordinal)).ToList();
        Assert.Equal(2, eating.Count);
        Assert.All(eating, one => Assert.True(people.IndexOf(one) < table && MathF.Abs(one.Feet.X - people[table].Feet.X) < half));
    }

    [Fact]
    public void NobodyHasHisBackToWhatHeEats()
    {
        var people = Show("all soup, man sit, woman sit, old-man sit, old-woman sit, monk sit", "dinner").ToList();
        int table = people.FindIndex(static one => one.Pose == "year-table");
        Assert.True(table > 2);
        Assert.DoesNotContain(people[table..], static one => one.Pose.Split('-')[0] is "soup" or "sit");
    }

    [Fact]
    public void WhatAStoryHasChangedStandsInItsPlace() =>
        Assert.StartsWith("front_dashui-劈开的锁", new Seen("home/3, front_dashui-劈开的锁").House);

    [Theory]
    [InlineData("black-water", "scene_black-water_gone")]
    [InlineData("ferry", null)]
    public void WhatIsOverIsSeenNoMore(string story, string? scene)
    {
        var seen = new Seen("home/3, gone", story);
        Assert.Equal((scene, ""), (seen.Scene, seen.House));
    }

    [Fact]
    public void ACopiedFestivalIsSeenAsItsOriginal()
    {
        Quests.QuestInfos["ebb"] = new() { ID = "ebb", LooksLike = "tide" };
        Assert.Equal((RegionLook.GetScene("tide"), 0), (RegionLook.GetScene("ebb"), new Seen("swell", "ebb").Problems.Count));
    }

    /// <summary>How people look is a word of its own; nobody could be painted with two faces.</summary>
    [Theory]
    [InlineData("home/3, man sit, calm", 0)]
    [InlineData("home/3, man sit-calm", 1)]
    public void NobodyHasTwoFaces(string seen, int problems) => Assert.Equal(problems, new Seen(seen).Problems.Count);

    /// <summary>Nobody's ink runs because it happens to rain. If his author lets it rain on him, the author is told.</summary>
    [Theory]
    [InlineData("home/3, man write", Weather.Sunny, 0)]
    [InlineData("home/3, asker sew", Weather.Sunny, 0)]
    [InlineData("home/3, man", Weather.Rainy, 0)]
    [InlineData("home/3, man sweep-snow", Weather.Rainy, 0)]
    [InlineData("home/3, rain, man write", Weather.Rainy, 1)]
    public void WhoWritesInTheOpenDoesSoOnADryDay(string seen, Weather sky, int problems)
    {
        Time.SetWeather(Weather.Rainy);
        var shown = new Seen(seen);
        Assert.Equal((sky, problems), (shown.Sky, shown.Problems.Count));
    }

    [Fact]
    public void AShadowIsThatOfTheLeader()
    {
        var people = Show("home/3, alone, leader eat, shadow walk");
        Assert.Single(people.Select(static one => one.Look.Replace("shadow-", "")).Distinct());
    }

    [Theory]
    [InlineData("三个人坐到天黑，谁也没说话。", "night")]
    [InlineData("天亮了？那我起了！", null)]
    public void ALineTellsItsHour(string line, string? hour) => Assert.Equal(hour, Quests.FindHour(line));

    /// <summary>What stands on the table of a room seems to be in the hands of whoever stands before it.</summary>
    [Theory]
    [InlineData("kitchen, all eat")]
    [InlineData("hall, man")]
    public void NoBowlIsSeenBehindAnybody(string seen) => Assert.Contains("-0", new Seen(seen).Ground, StringComparison.Ordinal);

    [Theory]
    [InlineData("home/3, man", "-calm")]
    [InlineData("home/3, man laugh", "-glad")]
    [InlineData("home/3, man mourn", "-grave")]
    [InlineData("home/3, man mourn, glad", "-glad")]
    public void NobodyLaughsWithoutAReason(string seen, string mood) => Assert.All(Show(seen), one => Assert.Contains(mood, one.Pose));

    [Fact]
    public void OthersComeAlongInEachStoryAndTheSameAsLongAsItLasts()
    {
        string[][] companies = [.. new[] { "ferry", "ferry", "well", "bridge", "tower", "kitchen", "shoes" }.Select(story =>
        {
            Tell(story, "home/3, man");
            return scene.Node.Find("View/Place/People")!.Children.ToArray().Where(static one => one.Active)
                .Select(static one => one.Get<Image>()!.Sprite!.Split('_', 3)[^1]).Order().ToArray();
        })];
        Assert.Equal(companies[0], companies[1]);
        Assert.True(companies.DistinctBy(static company => string.Concat(company)).Count() > 2);
    }

    /// <summary>A longer word hides what it holds, the first mood of the table counts, and nobody starts back at what he is only told.</summary>
    [Theory]
    [InlineData("他笑了。", false, "glad")]
    [InlineData("他没笑。", false, "calm")]
    [InlineData("屋塌了，他笑了。", false, "startled")]
    [InlineData("屋塌了，他笑了。", true, "glad")]
    [InlineData("他坐下了。", false, "calm")]
    public void ALineMovesPeopleByItsWords(string line, bool isSaid, string mood)
    {
        Quests.GameData.Moods = new()
        {
            ["startled"] = new() { Words = ["塌"], IsOnlySeen = true },
            ["glad"] = new() { Words = ["笑"] },
            ["calm"] = new() { Words = ["没笑"] },
        };
        Assert.Equal(mood, Quests.FindMood(line, isSaid));
    }

    [Fact]
    public void NeighboursListenEachInTheirWayAndTheSameWhenThePictureComesBack()
    {
        string[] poses = Listen();
        Assert.True(poses.Length > 2);
        Assert.All(poses.Zip(poses.Skip(1)), static pair => Assert.NotEqual(pair.First, pair.Second));
        Show("hall, man");
        Assert.Equal(poses, Listen());

        string[] Listen()
        {
            scene.Show("home/3", "井里少了一只桶。");
            return [.. scene.Node.Find("View/Place/People")!.Children.ToArray().Where(static one => one.Active)
                .OrderBy(static one => ((RectNode)one).Position.X).Select(static one => one.Get<Image>()!.Sprite!.Split('_', '-')[1])];
        }
    }

    /// <summary>One sees all of the feast at first, and in the end those two whom it is about.</summary>
    [Theory]
    [InlineData("lanterns", "yaoshi-doctor, yaoshi-grocer, decoction")]
    [InlineData("tide", "swell, dongmingkou-captain hold-sail, dongmingkou-tailor")]
    public void TheLastLineOfAFeastIsNearest(string feast, string seen)
    {
        var lines = new QuestMessageData { ID = feast };
        lines.Texts.Enqueue(new("", "两个人站着。", seen));
        lines.Texts.Enqueue(new("", "谁也没说话。", seen));
        scene.Begin(lines);
        scene.Bring(lines);
        Assert.Equal("1.0", ZoomOf(scene));
        lines.Texts.Dequeue();
        scene.Bring(lines);
        Assert.Equal("1.7", ZoomOf(scene));

        static string ZoomOf(StoryScene scene) => scene.Describe().Split(' ')[1];
    }

    /// <summary>Whoever stands is seen to be grown beside the others, and all who are there are in the picture, the leader once.</summary>
    [Fact]
    public void InEveryStoryPeopleAreSeenAsTheyShould()
    {
        List<string> faults = [];
        foreach (var quest in Quests.QuestInfos.Values)
            foreach (var (number, stage) in quest.QuestStageMap)
                foreach (var line in stage.MessageList.Where(static line => line.Seen is not null))
                {
                    var said = QuestModel.GetLine(quest, number, line);
                    var lines = new QuestMessageData { ID = quest.ID };
                    lines.Texts.Enqueue(new(said.EntityID, said.Text, line.Seen));
                    scene.Begin(lines);
                    scene.Bring(lines);
                    var people = scene.Node.Find("View/Place/People")!.Children.ToArray().Where(static one => one.Active).ToList();
                    string where = $"{quest.ID}-{number}-{line.TextID}: ";
                    if (scene.Describe().Contains('!'))
                        faults.Add(where + scene.Describe());
                    faults.AddRange(people.Where(static one => ((RectNode)one).CanvasBox is not { MidX: > 0 and < 1920, Top: > -1 })
                        .Select(one => $"{where}{one.Name} is cut off"));
                    if (people.Count(static one => one.Name == QuestMessageData.Leader) + (scene.Node.Find("Onlooker")!.Active ? 1 : 0) > 1)
                        faults.Add(where + "the leader is there twice");
                }
        Assert.Equal("", string.Join('\n', faults));
    }
}
