/*
 * Shows the map panel with people in it and checks where they stand and walk, what they wear and
 * say, and whether their names can be read. FillMarket founds a game, opens the map, brings
 * strangers to the market and lets time pass; Seen then collects the figures on the screen from
 * the node tree. Tests that depend on the look of a place set Pictures.Source before the panel is
 * filled. Time moves only through Scene.Frame, mostly by way of Pass, so a change in the data has
 * to be followed by frames before the screen is read.
 */
using System.Numerics;
using SkiaSharp;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>Whom the party sees around it.</summary>
public sealed class CrowdTests : IDisposable
{
    readonly WholeGame game = new();
    /// <summary>
    /// Filled by Entities.CreateEntityData, and empty in tests that create nobody that way.
    /// </summary>
    readonly List<MapEntityData> strangers = [];

    public void Dispose()
    {
        // The source is static and would outlive the game, so the next test would start with these
        // paintings.
        Pictures.Source = null;
        game.Dispose();
    }

    /// <summary>A market full of people, each in his place.</summary>
    Node FillMarket(int people = 18)
    {
        // The panel is open and the party has arrived before the strangers are moved in. Their own
        // plans are paused, so nobody leaves the market by himself in the middle of a test.
        WholeGame.Found();
        var panel = UI.Open(Panel.Map, Paint.Colours)!;
        Map.MoveTo("linjiang", "market");
        Entities.CreateEntityData("town-0", people, strangers);
        foreach (var stranger in strangers)
        {
            stranger.SetTemporaryValue(EntityTempValue.PauseAI, 1);
            Map.MoveEntity("linjiang", "market", stranger);
        }
        // Time for everybody to reach his place; positions read earlier could be those of people
        // still walking.
        Pass(12);
        return panel.Node;
    }

    /// <summary>
    /// Cuts the time into frames of a twentieth of a second, so that walking and fading go through
    /// their steps instead of one leap. Pass(.1f) is two frames.
    /// </summary>
    static void Pass(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += .05f)
            Scene.Frame(.05f);
    }

    /// <summary>
    /// Walks down from the node and leaves out whatever hangs under an inactive one. The result is
    /// lazy: each enumeration reads the tree anew, so whoever lets frames pass while going through
    /// it has to copy it first.
    /// </summary>
    static IEnumerable<RegionPerson> Seen(Node node) => !node.Active ? []
        : (node.Get<RegionPerson>() is { } person ? [person] : Array.Empty<RegionPerson>()).Concat(node.Children.ToArray().SelectMany(Seen));

    /// <summary>Nobody has looked yet at what stands there: no frame waits for that, and who speaks meanwhile is heard on arrival.</summary>
    [Fact]
    public void WhoeverIsPutSomewhereSeesItWhenItIsReady()
    {
        var paintings = new Paintings();
        Pictures.Source = paintings;
        var panel = FillMarket(people: 1).Get<PanelMap>()!;
        // The old title serves as the mark that the new place isn't shown yet.
        string market = Title();
        TimeSlice.Length = TimeSpan.FromMilliseconds(8);
        paintings.Gate.Reset();
        // Should a frame wait at the gate after all, this opens it after thirty seconds, so the
        // test fails instead of hanging.
        using var patience = new Timer(_ => paintings.Gate.Set(), null, TimeSpan.FromSeconds(30), Timeout.InfiniteTimeSpan);
        Map.MoveTo("oucheng", Map.GetMapInfo("oucheng")!.StartRegionID);
        // He arrives and speaks while the screen still shows the market, so his words have to be
        // kept until the new place appears.
        var host = WholeGame.Bring("town-0");
        EventDispatcher.Broadcast(Events.Map.EntitySays, host.ID, "来了？坐。");
        Pass(.1f);
        // Only the timer could have opened the gate by now. That it is still shut shows that no
        // frame waited for it.
        Assert.False(paintings.Gate.IsSet);
        Assert.Equal(market, Title());

        paintings.Gate.Set();
        // Frames advance only the game's time. The sleep gives real time to the work that was held
        // up at the gate.
        TestGame.Repeat(() =>
        {
            Thread.Sleep(10);
            Scene.Frame(.01f);
        }, () => Title() != market);
        Assert.Contains("来了？坐。", Written(panel.Node));

        string Title() => panel.Container["Title"].Text;

        static IEnumerable<string> Written(Node node) => !node.Active ? []
            : (node.Get<Label>() is { } label ? [label.Text] : Array.Empty<string>()).Concat(node.Children.ToArray().SelectMany(Written));
    }

    [Fact]
    public void WhoLeavesTheWorldWalksOffAndWhoFallsIsGone()
    {
        var market = FillMarket();
        Entities.AddToDestructionList(strangers[0].ID, isDead: false);
        Entities.AddToDestructionList(strangers[1].ID, isDead: true);
        // Read before any frame has passed, so this is still the place where he stood.
        var place = Seen(market).Single(person => person.Entity == strangers[0]).At;
        Pass(.1f);

        // His data is gone after two frames, while his figure is still on its way out. The figure
        // therefore has to manage without the data.
        Assert.Null(Entities.GetEntityData(strangers[0].ID));
        Assert.NotEqual(place, Seen(market).Single(person => person.Entity == strangers[0]).At);
        Assert.DoesNotContain(Seen(market), person => person.Entity == strangers[1]);
        Pass(10);
        Assert.DoesNotContain(Seen(market), person => person.Entity == strangers[0]);
    }

    /// <summary>One walks out of sight while others vanish: whoever closes up after him counts only who is still there.</summary>
    [Fact]
    public void WhoeverVanishesWhileAnotherWalksOffIsMissedByNobody()
    {
        // The other 59 vanish one by one every .2 seconds, nearly twelve seconds in all, so that
        // some go while the first is still walking.
        FillMarket(people: 60);
        string faults = "";
        // Listens only from here on, so errors from filling the market don't count. The event
        // outlives the test, hence the unsubscribing below.
        Log.ErrorLogged += Hear;
        Entities.AddToDestructionList(strangers[0].ID, isDead: false);
        foreach (var stranger in strangers.Skip(1))
        {
            Scene.Frame(.2f);
            Entities.AddToDestructionList(stranger.ID, isDead: true);
        }
        Log.ErrorLogged -= Hear;
        Assert.Equal("", faults);

        // Nobody paints here, and whatever has no picture is told without a trace.
        void Hear(string text, string trace) => faults += trace == "" ? "" : $"{text}\n{trace}\n";
    }

    /// <summary>He had come out from under his card for the leader, and doesn't walk back to lie down there.</summary>
    [Fact]
    public void WhoeverIsBeatenStaysWhereHeFell()
    {
        var market = FillMarket();
        foreach (var stranger in strangers)
        {
            var before = At(stranger);
            // Whom the player turns to steps forward if a card covers him. Whoever doesn't move
            // had no need to, and the next one is tried.
            Map.InteractingEntity = stranger;
            Pass(6);
            var met = At(stranger);
            if (met == before)
                continue;
            // No frame passes between these three steps, so he is never both free and on his feet,
            // which would send him back to his old place.
            stranger.State = EntityState.Comatose;
            Map.InteractingEntity = null;
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, stranger.ID);
            Pass(6);
            Assert.Equal(met, At(stranger));
            return;
        }
        Assert.Fail("Nobody stood under his card.");

        // Single also makes sure that he is shown exactly once.
        Vector2 At(MapEntityData who) => Seen(market).Single(person => person.Entity == who).At;
    }

    /// <summary>It has a name there and no second figure; while it is out, nobody stands in for it.</summary>
    [Fact]
    public void TheDonkeyInThePictureOfAPlaceIsTheOneThatLivesThere()
    {
        WholeGame.Found();
        Pictures.Source = new Paintings();
        var panel = UI.Open(Panel.Map, Paint.Colours)!;
        var donkey = Entities.GetEntityData("chapeng-donkey")!;
        Map.MoveTo("chapeng", "stable");
        Pass(12);

        // The donkey has its own entry among the people, but its figure is switched off because
        // the picture of the stable already contains it.
        var seen = Seen(panel.Node).Single(person => person.Entity == donkey);
        Assert.False(seen.Node.Find("Person/Figure")!.Active);
        // The name of the picture tells which version is shown: while the donkey is in, it lacks
        // the part \"_without-\", and once the donkey hides, a picture with that part has to take
        // its place.
        Assert.Contains(Houses(panel.Node), static house => house.StartsWith("front_stable-拴驴桩", StringComparison.Ordinal) && !house.Contains("_without-"));

        // Else its habits bring it back within the minute.
        donkey.SetTemporaryValue(EntityTempValue.ShowFlag, 1);
        donkey.State = EntityState.Hide;
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, donkey.ID);
        Pass(1);
        Assert.Contains(Houses(panel.Node), static house => house.Contains("_without-"));

        static IEnumerable<string> Houses(Node node) => !node.Active ? []
            : (node.Name == "House" && node.Get<Image>()?.Sprite is { } house ? [house] : Array.Empty<string>())
                .Concat(node.Children.ToArray().SelectMany(Houses));
    }

    /// <summary>Wherever he stands: he is drawn last, with his mark.</summary>
    [Fact]
    public void NobodyHidesWhoHasSomethingForThePlayer()
    {
        var market = FillMarket();
        // The smallest Y is farthest up the screen, where others usually stand in front. The check
        // below makes sure that he isn't drawn last already, or the test would prove nothing.
        var last = Seen(market).Where(person => strangers.Contains(person.Entity)).MinBy(static person => person.At.Y)!;
        Assert.NotEqual(last.Node.Parent!.Children.Length - 1, last.Node.Index);
        // The list of those who want to enroll holds IDs of characters, whereas the event below
        // takes the ID of the entity.
        OwnSchool.UserData.EnrollChrIDList.Add(last.Entity.TargetID);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, last.Entity.ID);
        Pass(1);
        Assert.Equal(last.Node.Parent!.Children.Length - 1, last.Node.Index);
    }

    /// <summary>One of two who sat at a board goes to others, and the board doesn't stay behind.</summary>
    [Fact]
    public void WhatTheyHadBetweenThemGoesWhenTheyPart()
    {
        var market = FillMarket(people: 8);
        var counts = new HashSet<int>();
        // Up to 6000 frames, five minutes of the game, until two different numbers of boards have
        // been seen.
        for (int i = 0; i < 6000 && counts.Count < 2; i++)
        {
            Scene.Frame(.05f);
            // Several people share one circle, so circles are counted once each. The number has to
            // match the things on the ground in every single frame, also in the one in which
            // somebody leaves.
            int circles = Seen(market).Select(static person => person.Circle).Distinct().Count(static circle => circle?.Pastime?.Thing is not null);
            Assert.Equal(circles, CountThings(market));
            counts.Add(circles);
        }
        // Without any change in the number, the comparison above would have passed without testing
        // a parting.
        Assert.True(counts.Count > 1, "Nobody has left a board.");

        static int CountThings(Node node) => !node.Active ? 0 : node.Name == "Between" ? 1 : node.Children.ToArray().Sum(CountThings);
    }

    /// <summary>He was aimed at, so nobody else is chosen who has his row by now. A moment later it belongs to the next one.</summary>
    [Theory]
    [InlineData(.1f, false)]
    [InlineData(.5f, true)]
    public void WhoeverLeavesIsNotTakenForTheNext(float later, bool choosesNext)
    {
        FillMarket();
        var list = UI.Find(Panel.Map)!.Container["EntityList"].ItemList;
        // Where the player aims is measured before the row changes hands, and the click goes there
        // whoever stands in it by then.
        var box = ((RectNode)list.GetItemInList(1)!).CanvasBox;
        var second = Map.GetRegionInfo("linjiang", "market")!.EntityIDList.Select(Entities.GetEntityData).First(one => one!.GetName() == NameAt(1))!;
        Map.MoveEntity("linjiang", "inn", second);
        Pass(later);
        // The next one has already moved up, so the click after .1 seconds does hit somebody
        // else's row and still must choose nobody. After .5 seconds the same click counts.
        Assert.NotEqual(second.GetName(), NameAt(1));

        Input.Push(new(InputKind.PointerDown) { Point = new(box.MidX, box.MidY), Clicks = 1 });
        Input.Push(new(InputKind.PointerUp) { Point = new(box.MidX, box.MidY) });
        Scene.Frame(.05f);
        Assert.Equal(choosesNext, Map.InteractingEntity is not null);

        string NameAt(int row) => Part.Of(list.GetItemInList(row)!)["Name"].Text;
    }

    [Theory]
    [InlineData("linjiang", "market", true)]
    [InlineData("shita", "cave", false)]
    public void OnlyUnderTheSkyAnybodyOpensAnUmbrella(string map, string region, bool opens)
    {
        WholeGame.Found();
        var panel = UI.Open(Panel.Map, Paint.Colours)!;
        // The rain starts before the party arrives, so the leader is placed with the weather
        // already known.
        Time.SetWeather(Weather.Rainy);
        Map.MoveTo(map, region);
        Pass(12);

        var leader = Seen(panel.Node).Single(static person => person.Entity.TargetID == People.LeaderChrID);
        Assert.Equal(opens, PoseOf(leader).StartsWith("figure_umbrella", StringComparison.Ordinal));
    }

    /// <summary>Members without a bed sleep where they are, and whoever lies there takes more room than he did on his feet.</summary>
    [Fact]
    public void NobodyLiesOnHisNeighbour()
    {
        // For a height of 200, two sleepers are too close when they are less than 30 apart up and
        // down and also less than 150 apart sideways.
        const float length = .75f, thick = .15f; // of his height
        WholeGame.Found();
        var panel = UI.Open(Panel.Map, Paint.Colours)!;
        Entities.CreateEntityData("town-0", 16, strangers);
        // Each stranger becomes a member and is sent to sleep at no particular place, which leaves
        // him without a bed.
        foreach (var sleeper in strangers)
        {
            People.AddPlayerChr(People.GetChrByID(sleeper.TargetID)!);
            Schedules.ScheduleChr(sleeper.TargetID, DispatchType.Sleeping, WorkData.Nowhere);
        }
        Map.MoveTo(strangers[0].LocationID, strangers[0].RegionID);
        Pass(12);

        RegionPerson[] lying = [.. Seen(panel.Node).Where(static person => PoseOf(person).StartsWith("figure_sleep", StringComparison.Ordinal))];
        // At least three have to lie there, or the comparison of pairs would say little.
        Assert.True(lying.Length > 2);
        Assert.DoesNotContain(lying, one => lying.Any(other => other != one && MathF.Abs(other.At.Y - one.At.Y) < one.Height * thick
            && MathF.Abs(other.At.X - one.At.X) < one.Height * length));
    }

    /// <summary>
    /// Gives an empty string where there is no figure or no picture, so comparing the beginning of
    /// the name fails quietly instead of throwing.
    /// </summary>
    static string PoseOf(RegionPerson person) => person.Node.Find("Person/Figure")?.Get<Image>()?.Sprite ?? "";

    [Fact]
    public void WhoeverComesAfterAnotherLikesAnotherColour()
    {
        WholeGame.Found();
        Entities.CreateEntityData("bandit", 30, strangers);
        char?[] hues = [.. strangers.Select(static robber => HueOf(robber.TargetID))];

        // Comes first because a missing hue next to a real one would count as different in the
        // comparison below.
        Assert.DoesNotContain(null, hues);
        // Pairs each robber with the one created right after him, 29 pairs for 30 people. The same
        // colour may return later in the row.
        Assert.All(hues.Zip(hues.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void NobodyWhomAStoryBringsWearsTheColourOfTheLeader()
    {
        WholeGame.Found();
        var leaders = HueOf(People.LeaderChrID);

        for (int i = 0; i < 30; i++)
        {
            // Goes through the script command, not through CreateEntityData, and each guest is
            // checked as soon as he is there.
            ScriptTrial.Run($"CreateMapEntityWithID('linjiang/market', 'guest-{i}', 'bandit')");
            Assert.NotEqual(leaders, HueOf(Entities.GetEntityData($"guest-{i}")!.TargetID));
        }
    }

    [Fact]
    public void NobodyWhoComesHasTheHairOfAFounder()
    {
        WholeGame.Found();
        // Hair is compared by the first three parts of its picture's name: a_b_c_d and a_b_c_e
        // count as the same.
        string[] founders = [.. People.Members.Select(static member => HairOf(member.ID))];
        Entities.CreateEntityData("bandit", 30, strangers);
        Assert.Empty(strangers.Select(static robber => HairOf(robber.TargetID)).Intersect(founders));

        // Without its colour.
        static string HairOf(int person) => string.Join('_', People.GetChrImage(person).GetSP(CharacterImagePartType.ForeHair)!.Split('_')[..3]);
    }

    /// <summary>
    /// Reads the hue from the name of the cloth picture. It takes the ID of a character, not of an
    /// entity, and gives null when the picture tells no hue.
    /// </summary>
    static char? HueOf(int person) => CharacterImageSet.HueOf(People.GetChrImage(person).GetSP(CharacterImagePartType.Cloth));

    [Fact]
    public void NeighborsWearDifferentColours()
    {
        // The ground says how much room there is.
        Pictures.Source = new Paintings();
        RegionPerson[] people = [.. Seen(FillMarket())];

        // The members of the party are among them too, not just the strangers.
        Assert.True(people.Length > strangers.Count);
        // Counts people, not pairs: two neighbours in the same colour make 2. The limit below
        // therefore allows one such pair within 90 of each other.
        int alike = people.Count(one => one.Hue is not null && people.Any(other => other != one && other.Hue == one.Hue
            && Vector2.Distance(other.Spot.Feet, one.Spot.Feet) < 90));
        Assert.InRange(alike, 0, 2);
    }

    /// <summary>Whatever people do there for ten minutes, each walks to where he stands next, and nobody stands in another.</summary>
    [Fact]
    public void NobodyJumpsOrStandsInAnother()
    {
        // A frame of .05 seconds at 480 a second makes 24, and 2 more are allowed for rounding, so
        // a move of over 26 in one frame is a jump.
        const float frame = .05f, step = 480 * frame + 2, thick = .1f, broad = .2f;
        GameRandom.Seed(1); // somebody comes late, and finds hardly any room
        Pictures.Source = new Paintings();
        var market = FillMarket();
        // FillMarket has paused them; here they are meant to go about their own business.
        foreach (var stranger in strangers)
            stranger.SetTemporaryValue(EntityTempValue.PauseAI, 0);
        var faults = new List<string>();
        // For each figure: whom it showed last, where, for how many frames it hasn't moved, and in
        // which frame it was last seen.
        var places = new Dictionary<RegionPerson, (MapEntityData Entity, Vector2 At, int Still, int Seen)>();
        for (int i = 0; i < 600 / frame; i++)
        {
            Scene.Frame(frame);
            RegionPerson[] seen = [.. Seen(market)];
            foreach (var one in seen)
            {
                // A figure can show somebody else later or be away for a while. Only the same
                // entity in the frame directly before can be said to have jumped.
                bool isKnown = places.TryGetValue(one, out var before) && before.Entity == one.Entity && before.Seen == i - 1;
                if (isKnown && Vector2.Distance(before.At, one.At) > step)
                    faults.Add($"{i * frame:F1} {one.Entity.GetName()} jumps from {before.At} to {one.At}");
                places[one] = (one.Entity, one.At, isKnown && before.At == one.At ? before.Still + 1 : 0, i);
            }
            // Every five seconds, pairs are compared of whom both have stood still for more than a
            // second, so passers-by don't count. For a height of 200, less than 20 up and down
            // together with less than 40 sideways is standing in another.
            if (i % 100 == 0)
                foreach (var one in seen)
                    foreach (var other in seen)
                        if (one != other && places[one].Still > 20 && places[other].Still > 20 && one.At.Y <= other.At.Y
                            && other.At.Y - one.At.Y < thick * one.Height && MathF.Abs(other.At.X - one.At.X) < broad * one.Height)
                            faults.Add($"{i * frame:F1} {one.Entity.GetName()} {one.At} stands in {other.Entity.GetName()}");
        }
        // Faults are gathered with their time instead of stopping at the first, so one run shows
        // them all.
        Assert.Empty(faults);
    }

    /// <summary>A table, a pot, a board: it stands there as long as those two do who began it, and then nobody sits before nothing.</summary>
    [Fact]
    public void WhatPeopleHaveBetweenThemGoesWithThem()
    {
        Pictures.Source = new Paintings();
        var market = FillMarket();
        // The host is the first in his circle, whose going has to end the pastime.
        var host = Seen(market).First(static person => person.Circle is { Pastime.Thing: not null } circle && circle.People[0] == person);
        // Copied before he goes, because the circle may change when he leaves it.
        var others = host.Circle!.People.Where(other => other != host).ToList();
        int before = CountThings();
        Map.MoveEntity("linjiang", "inn", host.Entity);
        Pass(1);
        Assert.Equal(before - 1, CountThings());
        // Whoever has no seat any more passes as well; only sitting on is wrong.
        Assert.DoesNotContain(others, static other => other.Seat is { Sits: true });

        // Counts among the siblings of the host's node, also after he has gone, so it relies on
        // that node still hanging in the tree.
        int CountThings() => host.Node.Parent!.Children.ToArray().Count(static node =>
            node.Active && node.Get<Image>() is { Sprite: { } picture } && picture.StartsWith("beside_", StringComparison.Ordinal));
    }

    /// <summary>Whoever says something, and wherever the leader stands then.</summary>
    [Fact]
    public void NoWordsHideTheFaceOfTheLeader()
    {
        // The head is taken as the top fifth of the leader, .08 of his height to each side. At a
        // height of 200 that is 32 wide and 40 high.
        const float face = .08f, chin = .2f;
        Pictures.Source = new Paintings();
        var market = FillMarket();
        var leader = Seen(market).Single(static person => person.Entity.TargetID == People.LeaderChrID);
        var scene = leader.Node.Parent!.Parent!.Get<RegionScene>()!;
        // One bubble serves whoever speaks; Single fails if there are more.
        var bubble = (RectNode)scene.Node.Children.ToArray().Select(static node => node.Find("Bubble")).OfType<Node>().Single();
        var faults = new List<string>();
        foreach (var speaker in Seen(market).Where(one => one != leader).ToList())
        {
            // The long sentence makes a large bubble, and Say has to confirm that it found the
            // speaker.
            Assert.True(scene.Say(speaker.Entity.ID, "今年的米比去年贵，明年的米比今年贵，后年的谁也不敢问。"));
            Pass(.1f);
            var box = ((RectNode)scene.Node).CanvasBox;
            var head = new SKRect(leader.At.X - face * leader.Height, leader.At.Y - leader.Height, leader.At.X + face * leader.Height,
                leader.At.Y - leader.Height * (1 - chin));
            // Positions of people count from the corner of the scene, the bubble's box from that
            // of the canvas, so the head is shifted before they are compared.
            head.Offset(box.Left, box.Top);
            if (bubble.CanvasBox.IntersectsWith(head))
                faults.Add($"{speaker.At}: {bubble.CanvasBox} {head}");
        }
        Assert.Empty(faults);
    }

    /// <summary>Long enough to be read, and no longer.</summary>
    [Fact]
    public void WordsHangOverTheirSpeakerForAWhile()
    {
        var market = FillMarket(people: 3);
        var scene = Seen(market).First().Node.Parent!.Parent!;
        var bubble = scene.Children.ToArray().Select(static node => node.Find("Bubble")).OfType<Node>().Single();
        scene.Parent!.Get<RegionStage>()!.Say(strangers[0].ID, "伞，新的，只淋过一回。");
        // Still there after two seconds and gone after twelve; the exact length in between is left
        // open.
        Pass(2);
        Assert.True(bubble.Active);
        Pass(10);
        Assert.False(bubble.Active);
    }

    /// <summary>A signpost that is put up below somebody's feet lies on his name, one that stands farther down doesn't.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(60, false)]
    public void NobodyStaysWithASignpostOnHisName(int below, bool isInTheWay)
    {
        var person = Seen(FillMarket(people: 3)).First(person => strangers.Contains(person.Entity));
        // A sign 40 wide, centred under his feet. With 12 it covers the strip from 12 to 32 below
        // them, where the name is, and with 60 it begins beneath the name.
        var sign = SKRect.Create(person.Spot.Feet.X - 20, person.Spot.Feet.Y + below, 40, 20);
        Assert.Equal(isInTheWay, new Crowd(default, "", [sign], new(), [], isSheltered: false).IsInTheWay(person));
    }

    /// <summary>A horse looks as odd behind a head as a basket, however large it is; nobody could wear so large a basket.</summary>
    [Fact]
    public void NobodyWearsAHorse()
    {
        Pictures.Source = new Paintings();
        const string stable = "front_stable";
        var size = Pictures.Source.Find(stable)!.Value;
        var behind = new Behind();
        // Laid out at its own size from the origin, so the boxes that FindLoose gives for the
        // picture fit without scaling.
        behind.Look(stable, SKRect.Create(size.Width, size.Height), land: "", default);
        var horse = Pictures.FindLoose(stable).First(static thing => thing.IsAlive).Box;
        // Asks about a spot one unit large in the middle of the horse, with half the horse's width
        // as the measure. A horse has to spoil it fully even though it is so large.
        Assert.True(behind.Spoils(SKRect.Create(horse.MidX, horse.MidY, 1, 1), horse.Width / 2) >= 1);
    }

    /// <summary>As many as there is room for; the others aren't written at all, also while somebody passes before them.</summary>
    [Fact]
    public void InACrowdEveryNameThatIsWrittenCanBeRead()
    {
        const float chest = .14f, edge = 6;
        const int least = 11, seconds = 60;
        Pictures.Source = new Paintings();
        WholeGame.Found();
        // Fills the party up to forty, so that there are more names than room. They are settled
        // before the map opens.
        while (People.GetPlayerChrIDList().Count < 40)
            People.AddPlayerChr(People.GenerateCharacter(People.GameData.PlayerChrInfoID)!);
        Entities.SettleMembers();
        var yard = UI.Open(Panel.Map, Paint.Colours)!;
        Map.MoveTo(Map.GameData.HomeMapID, "0");
        Pass(12);

        var scene = Seen(yard.Node).First().Node.Parent!.Parent!;
        SKRect[] signs = [.. scene.Find("Near")!.Children.ToArray().Where(static post => post.Active).Select(static post => ((RectNode)post).CanvasBox)];
        // Without any sign in sight, the check against signs would pass for nothing.
        Assert.NotEmpty(signs);
        int written = 0;
        var faults = new List<string>();
        for (int i = 0; i < seconds; i++)
        {
            Pass(1);
            RegionPerson[] seen = [.. Seen(yard.Node)];
            Assert.DoesNotContain(seen, one => signs.Any(WrittenName(one).IntersectsWith));
            // Whoever has something for the player is drawn before all others.
            foreach (var one in seen.Where(static one => !one.IsAsker))
                faults.AddRange(seen.Where(other => other.At.Y > one.At.Y && Chest(other).IntersectsWith(WrittenName(one)))
                    .Select(other => $"{i}: {other.Entity.GetName()} {other.At} hides {one.Entity.GetName()} {one.At}"));
            // Added up once a second and compared with the minimum at the end. Otherwise writing
            // no names at all would meet every other check.
            written += seen.Count(static one => !WrittenName(one).IsEmpty);
        }
        Assert.Empty(faults);
        // Eleven names a second on average, so 660 over the sixty looks. Single moments may have
        // fewer.
        Assert.InRange(written, least * seconds, int.MaxValue);
        // Nor under the card of whom the player clicks.
        Map.InteractingEntity = Seen(yard.Node).First().Entity;
        var card = UI.Open(Panel.EntityDetail)!.Container["Card"].Rect.CanvasBox;
        // Made smaller by one on each side, so a name that merely touches the card's edge is let
        // through.
        card.Inflate(-1, -1);
        Pass(2);
        Assert.DoesNotContain(Seen(yard.Node), one => WrittenName(one).IntersectsWith(card));

        // The part of a figure that would cover a name behind it, in canvas coordinates. With a
        // height of 200 and a Rise of 1 it is 56 by 200, and 44 by 188 after 6 are taken off each
        // side, so a slight touch doesn't count.
        SKRect Chest(RegionPerson person)
        {
            float half = person.Height * chest, tall = person.Height * person.Rise;
            var box = SKRect.Create(person.At.X - half, person.At.Y - tall, 2 * half, tall);
            box.Offset(((RectNode)scene).CanvasBox.Location);
            box.Inflate(-edge, -edge);
            return box;
        }

        static SKRect WrittenName(RegionPerson person)
        {
            var name = Part.Of(person.Node)["Name"];
            // A name under the pointer, one faded below half and an empty one all count as not
            // written.
            if (person.HasPointer || name.CanvasGroup.Alpha < .5f || name.Text == "")
                return SKRect.Empty;
            var box = name.Label.Rect.CanvasBox;
            // Uses the width of the text, not of the label: if 80 are written in a label 200 wide,
            // only the middle 80 count.
            return SKRect.Create(box.MidX - name.Label.PreferredWidth / 2, box.Top, name.Label.PreferredWidth, box.Height);
        }
    }

    /// <summary>From where one stands, without anything else having changed.</summary>
    [Fact]
    public void WhatIsBuiltNextDoorIsSeenAtOnce()
    {
        const int north = 1;
        Pictures.Source = new Paintings();
        WholeGame.Found();
        var land = UI.Open(Panel.Map, Paint.Colours)!;
        Map.MoveTo(Map.GameData.HomeMapID, "0");
        var before = Beyond();
        var farm = Buildings.AddBuilding(BuildingType.Farm, Map.GameData.HomeMapID, Map.GetCurRegionInfo()!.GetPassableExitInfo(north)!.RegionID)!;
        var site = Beyond();
        Buildings.FinishBuilding(farm);

        // Each step has to bring exactly one picture that wasn't there before: first the building
        // site, then the finished farm, which must differ from both earlier states.
        Assert.Single(site.Except(before));
        Assert.Single(Beyond().Except(site).Except(before));

        List<string> Beyond()
        {
            Pass(1);
            // Find is lazy, so the names are copied now. Otherwise Except would read the tree
            // later, when the building has already moved on.
            return Find(land.Node).ToList();
        }

        static IEnumerable<string> Find(Node node) => !node.Active ? []
            : node.Name.StartsWith("Neighbor", StringComparison.Ordinal) ? [node.Get<Image>()!.Sprite ?? ""]
            : node.Children.ToArray().SelectMany(Find);
    }

    /// <summary>The party looks into the inn, and somebody has gone meanwhile.</summary>
    [Fact]
    public void WhoeverIsStillThereStandsWhereHeStood()
    {
        Pictures.Source = new Paintings();
        var market = FillMarket();
        // Noted by entity, not by figure, because figures may be handed out anew when the party
        // comes back.
        var before = Seen(market).Where(person => strangers.Contains(person.Entity)).ToDictionary(static person => person.Entity, static person => person.Spot);
        Map.MoveTo("linjiang", "inn");
        Pass(3);
        // He goes while the market isn't shown, so nobody sees him walk off and his place simply
        // has to stay empty.
        Map.MoveEntity("linjiang", "inn", strangers[0]);
        Map.MoveTo("linjiang", "market");
        // Two frames are too short to walk anywhere, so the others have to be put straight into
        // their old places. Of 18 strangers 17 are left.
        Pass(.1f);
        var after = Seen(market).Where(person => strangers.Contains(person.Entity)).ToDictionary(static person => person.Entity, static person => person.Spot);
        Assert.Equal(strangers.Count - 1, after.Count);
        Assert.All(after, one => Assert.Equal(before[one.Key], one.Value));
    }
}
