using System.Numerics;
using SkiaSharp;
using Songfeng.Art;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>All places of the land: who stands there stands on the ground, and sees where the ways lead.</summary>
public sealed class FloorTests : IDisposable
{
    readonly WholeGame game = new();
    readonly RegionScene scene;

    public FloorTests()
    {
        WholeGame.Found();
        Pictures.Source = new Paintings();
        scene = PanelTemplates.CreatePart<RegionScene>(Stage.Root);
        scene.Init();
    }

    public void Dispose()
    {
        Pictures.Source = null;
        game.Dispose();
    }

    static IEnumerable<(string Place, RegionInfo Region)> Regions =>
        Map.GetAllMapInfos().Values.SelectMany(static place => place.RegionDataDict.Values, static (place, region) => (place.ID, region));

    /// <summary>Nobody stands on water or in a tree, nor does a neighbour's house stand in a river.</summary>
    [Fact]
    public void WherePeopleStandNothingIsPainted()
    {
        var lands = new Dictionary<string, (Floor Floor, bool HasNeighbors)>();
        foreach (var season in Enum.GetValues<Season>())
        {
            SetNoon(season);
            foreach (var (place, region) in Regions)
                if (RegionLook.GetGround(place, region, light: "") is var land && Painter.Find(land)!.Value.Floor == 0
                    && land.EndsWith(RegionLook.InSeason, StringComparison.Ordinal) && !lands.ContainsKey(land))
                {
                    scene.Enter(place, region);
                    lands.Add(land, (scene.Floor, RegionLook.GetFront(place, region.ID) != ""));
                }
        }
        Assert.True(lands.Count > 60);
        Assert.Empty(lands.AsParallel().SelectMany(static land => FindFaults(land.Key, land.Value.Floor, land.Value.HasNeighbors)));
    }

    static void SetNoon(Season season)
    {
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { GameNow = ((int)season * TimeModel.DaysPerSeason * 24 + 12) * 3600 });
        Time.LoadUserData(saved);
    }

    static IEnumerable<string> FindFaults(string land, Floor floor, bool hasNeighbors)
    {
        const float scale = .5f, neighborsTop = 440, neighborsFoot = 500;
        const int ink = 330, blue = 4;
        const float someInk = .0003f, someWater = .05f; // of a strip; in the distance other things are blue too
        using var image = Painter.Paint(land, Stage.Reference.X, Stage.Reference.Y, scale);
        using var pixels = image.PeekPixels();
        if (Share(floor.Top, floor.EndAt, static c => c.Red + c.Green + c.Blue < ink) is > someInk and var dark)
            yield return $"{land}: {dark:P2} ink";
        if (Share(floor.Top, floor.EndAt, IsWater) is > someWater and var wet)
            yield return $"{land}: {wet:P2} water";
        if (hasNeighbors && Share(neighborsTop, static _ => neighborsFoot, IsWater) is > someWater and var river)
            yield return $"{land}: {river:P2} water under its neighbours";

        static bool IsWater(SKColor c) => c.Blue > c.Red + blue;

        float Share(float top, Func<float, float> foot, Func<SKColor, bool> isFault)
        {
            int all = 0, faults = 0;
            for (int x = (int)(Floor.Left * scale); x < Floor.Right * scale; x++)
                for (int y = (int)(top * scale); y < foot(x / scale) * scale; y++, all++)
                    if (isFault(pixels.GetPixelColor(x, y)))
                        faults++;
            return (float)faults / all;
        }
    }

    /// <summary>However many are in the room of an inn, on a ship or in a cell, all are as tall there as in a story; else its table reaches too high.</summary>
    [Fact]
    public void InARoomPeopleAreAsTallAsItsFurnitureAsks()
    {
        const float some = 8;
        const int most = 7, inns = 35;
        var lodgings = Regions
            .Where(static one => one.Region.GetEntities().Any(static who => who.Info?.HaveFunctionValue(EntityFunctionType.InnWaiter) == true))
            .Select(static inn => (inn.Place, Map.OpenRoom(inn.Place, inn.Region))).ToList();
        var rooms = Regions.Where(static one => RegionLook.GetGround(one.Place, one.Region).StartsWith("scene_room-", StringComparison.Ordinal))
            .Concat(lodgings).ToList();
        Assert.True(rooms.Count > inns);
        var people = new List<MapEntityData>();
        for (int count = 1; count <= most; count++)
        {
            Entities.CreateEntityData("town-0", 1, people);
            foreach (var (place, room) in rooms)
            {
                foreach (var one in people)
                    Map.MoveEntity(place, room.ID, one);
                scene.Enter(place, room);
                Assert.All(Standing, one => Assert.Equal(PersonPictures.SizeAt(one.At.Y) * PersonPictures.Tall, one.Height, some));
            }
        }
    }

    /// <summary>However many are there: each place has one more of them.</summary>
    [Fact]
    public void NobodyStandsBeforeWhatIsReadOrPicked()
    {
        const float shoulder = .2f, nameHeight = 40, writing = 14, writingTop = 402, writingFoot = 465;
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("town-0", Crowd.Most, people);
        var faults = new List<string>();
        var sizes = Regions.Index().GroupBy(static one => one.Index % Crowd.Most, static one => one.Item).OrderBy(static one => one.Key);
        foreach (var (count, places) in sizes.Index())
        {
            Entities.SetFollower(people[count].ID, true);
            foreach (var (place, region) in places)
            {
                scene.Enter(place, region);
                var seen = Seen(scene.Node).ToList();
                var boards = seen.Where(static node => node.Parent?.Name is "Far" or "Aside" or "Near" or "Things")
                    .Select(static node => ((RectNode)node).CanvasBox).ToList();
                if (scene.Floor.Stone is > 0 and var stone)
                    boards.Add(new(stone - writing, writingTop, stone + writing, writingFoot));
                foreach (var person in seen.Select(static node => node.Get<RegionPerson>()).OfType<RegionPerson>())
                {
                    float half = person.Height * shoulder;
                    var box = new SKRect(person.At.X - half, person.At.Y - person.Height * person.Rise, person.At.X + half, person.At.Y + nameHeight);
                    if (boards.Exists(board => board.IntersectsWith(box)))
                        faults.Add($"{place} {region.ID}: {person.Entity.GetName()} at {person.At}");
                }
            }
        }
        Assert.Empty(faults);
    }

    /// <summary>
    /// A post, a branch or a horse behind somebody's head: nobody goes to stand there, and what is small and there all the same isn't painted. What
    /// counts is what is seen in the end, also the edge of stairs or of a field, which nobody minds.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(9)]
    [InlineData(20)]
    public void HardlyAnythingGrowsOutOfHeads(int count)
    {
        const float head = .1f, crown = .02f, chin = .25f, some = .08f, small = 60;
        const int most = 25, few = 5;
        SetNoon(Season.Spring);
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("town-0", count, people);
        List<string> faults = [], hats = [];
        foreach (var (place, region) in Regions)
        {
            foreach (var one in people)
                Map.MoveEntity(place, region.ID, one);
            scene.Enter(place, region);
            var house = Seen(scene.Node).First(static node => node.Name == "House").Get<Image>()!;
            string front = house.Sprite ?? "";
            var box = house.Rect.CanvasBox;
            float scale = front == "" ? 1 : Painter.Find(front)!.Value.Width / box.Width;
            Slender near = front == "" ? Slender.None : Pictures.FindSlender(front), land = Pictures.FindSlender(RegionLook.GetGround(place, region));
            var loose = front == "" ? [] : Painter.FindLoose(front).Select(static thing => thing.Box).Where(static thing => thing.Width < small).ToList();
            SKRect[] pots = [.. Standing.Select(static one => one.Circle).OfType<Circle>().Distinct().Where(static circle => circle.Pastime?.Thing is not null)
                .Select(BoxOfThing)];
            foreach (var one in Standing.Where(static one => one.Entity.GetTarget<Character>()!.IsHuman))
            {
                float half = one.Height * head, top = one.At.Y - one.Height * one.Rise;
                var face = new SKRect(one.At.X - half, top + one.Height * crown, one.At.X + half, top + one.Height * chin);
                if (Array.Exists(pots, pot => pot.Bottom < one.At.Y && pot.IntersectsWith(face)))
                    hats.Add($"{place} {region.ID}");
                var inFront = new SKRect((face.Left - box.Left) * scale, (face.Top - box.Top) * scale, (face.Right - box.Left) * scale,
                    (face.Bottom - box.Top) * scale);
                if (near.ShareOf(inFront) + land.ShareOf(face) * (1 - near.Hides(inFront)) > some || loose.Exists(inFront.IntersectsWith))
                {
                    faults.Add($"{place} {region.ID}");
                    break;
                }
            }
        }
        Assert.True(faults.Count <= most, $"{faults.Count}: {string.Join(", ", faults)}");
        Assert.True(hats.Count <= few, $"{hats.Count} pots: {string.Join(", ", hats)}");

        static SKRect BoxOfThing(Circle circle)
        {
            var (feet, height, _) = circle.Thing;
            var size = Painter.Find(circle.Pastime!.Thing!)!.Value;
            float scale = height / PersonPictures.Tall;
            return new(feet.X - size.Width * scale / 2, feet.Y - size.Height * scale, feet.X + size.Width * scale / 2, feet.Y);
        }
    }

    /// <summary>A ridge, a post or a bough next door is no part of whoever stands before it: the air between them takes its lines.</summary>
    [Fact]
    public void NobodyWearsWhatIsFarAway()
    {
        const float head = .1f, chin = .25f;
        const int most = 50; // of 255, within two pixels
        SetNoon(Season.Spring);
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("town-0", 20, people);
        foreach (var (place, region) in Regions)
            Map.SetRegionExplored(place, region.ID);
        var pictures = new Dictionary<string, SKBitmap>();
        var faults = new List<string>();
        foreach (var (_, (place, region)) in Regions.Index().Where(static one => one.Index % 4 == 0))
        {
            foreach (var one in people)
                Map.MoveEntity(place, region.ID, one);
            scene.Enter(place, region);
            foreach (var image in Seen(scene.Node).Where(static node => node.Parent?.Name == "Beyond").Select(static node => node.Get<Image>()!))
                if (image.Sprite is { Length: > 0 } neighbor)
                {
                    var box = image.Rect.CanvasBox;
                    if (!pictures.TryGetValue(neighbor, out var seen))
                        pictures[neighbor] = seen = See(neighbor, box.Size, image.Color.Alpha);
                    foreach (var one in Standing)
                    {
                        float half = one.Height * head, x = one.At.X - box.Left, top = one.At.Y - one.Height * one.Rise - box.Top;
                        if (Sharpest(seen, new((int)(x - half), (int)top, (int)(x + half), (int)(top + one.Height * chin))) > most)
                            faults.Add($"{place} {region.ID}: {neighbor}");
                    }
                }
        }
        Assert.Empty(faults);

        static SKBitmap See(string picture, SKSize size, byte alpha)
        {
            using var image = Painter.Paint(picture, size.Width, size.Height, 1);
            var seen = new SKBitmap(image.Width, image.Height);
            using var canvas = new SKCanvas(seen);
            using var pale = new SKPaint { Color = SKColors.White.WithAlpha(alpha) };
            canvas.Clear(new(0xFFE4DFC8));
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, pale);
            return seen;
        }

        static int Sharpest(SKBitmap seen, SKRectI face)
        {
            const int near = 2;
            int sharpest = 0;
            for (int y = Math.Max(near, face.Top); y < Math.Min(seen.Height, face.Bottom); y++)
                for (int x = Math.Max(near, face.Left); x < Math.Min(seen.Width, face.Right); x++)
                    sharpest = Math.Max(sharpest, Math.Max(Math.Abs(seen.GetPixel(x, y).Green - seen.GetPixel(x - near, y).Green),
                        Math.Abs(seen.GetPixel(x, y).Green - seen.GetPixel(x, y - near).Green)));
            return sharpest;
        }
    }

    /// <summary>The same nine stand otherwise wherever one goes, and one sees the face of each and reads nearly all names, also among umbrellas.</summary>
    [Fact]
    public void EveryPlaceIsComposedAndHidesNobody()
    {
        const float shoulder = .16f, paper = .28f, head = .07f, chin = .15f;
        const int few = 3;
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("town-0", 8, people);
        foreach (var one in people)
            Entities.SetFollower(one.ID, true);
        var places = new Dictionary<string, string>();
        int all = 0, unread = 0;
        List<string> alike = [], hidden = [];
        foreach (var (i, (place, region)) in Regions.Index())
        {
            Time.SetWeather(i % 2 == 0 ? Weather.Sunny : Weather.Rainy);
            scene.Enter(place, region);
            var standing = Standing;
            Assert.True(standing.Length > people.Count);
            all += standing.Length;
            string name = $"{place} {region.ID}", look = string.Join(' ', standing.Select(static person => person.At));
            if (!places.TryAdd(look, name))
                alike.Add($"{name} looks like {places[look]}");
            foreach (var one in standing)
                if (standing.Any(other => other.At.Y > one.At.Y && other.At.Y - other.Height * (1 + other.Above) < one.At.Y - one.Height * (1 - chin)
                    && MathF.Abs(other.At.X - one.At.X) < other.Height * (other.Above > 0 ? paper : shoulder) + one.Height * head))
                    hidden.Add($"{name}: nobody sees the face of {one.Entity.GetName()}");
            foreach (var one in standing)
                if (standing.Any(other => other.HidesName(one)))
                    unread++;
        }
        Assert.Empty(alike);
        // Some places have people of their own, and lanterns need room.
        Assert.True(hidden.Count <= few, string.Join(", ", hidden));
        Assert.InRange(unread, 0, all / 50);
    }

    /// <summary>Forty people are no heap: whoever talks with others stands nearer to one of them than to anybody else.</summary>
    [Fact]
    public void InACrowdOneSeesWhoBelongsTogether()
    {
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("town-0", Crowd.Most - 1, people);
        int all = 0, lost = 0;
        foreach (var (_, (place, region)) in Regions.Index().Where(static one => one.Index % 4 == 0))
        {
            foreach (var one in people)
                Map.MoveEntity(place, region.ID, one);
            scene.Enter(place, region);
            var standing = Standing;
            foreach (var one in standing.Where(static one => one.Circle!.People.Count > 2))
            {
                all++;
                if (standing.Where(other => other != one).MinBy(other => Vector2.Distance(other.At, one.At))!.Circle != one.Circle)
                    lost++;
            }
        }
        Assert.InRange(lost, 0, all / 15);
    }

    /// <summary>A cabin hardly has room for so many: rather one hides the name of another.</summary>
    [Fact]
    public void HoweverFullItIsNobodyStandsInAnother()
    {
        const float thick = .1f, broad = .2f;
        const int draws = 25;
        var (cabin, town) = (Map.GetMapInfo("ship")!.RegionDataDict["0"], Map.GetMapInfo("linjiang")!.RegionDataDict["market"]);
        for (int draw = 0; draw < draws; draw++)
        {
            var people = new List<MapEntityData>();
            Entities.CreateEntityData("town-0", Crowd.MostInside, people);
            Enter("ship", cabin);
            var standing = Standing;
            Assert.Equal(Crowd.MostInside, standing.Length);
            foreach (var one in standing)
                Assert.DoesNotContain(standing, other => other != one && one.At.Y <= other.At.Y
                    && other.At.Y - one.At.Y < thick * one.Height && MathF.Abs(other.At.X - one.At.X) < broad * one.Height);
            Enter("linjiang", town);

            void Enter(string place, RegionInfo region)
            {
                foreach (var one in people)
                    Map.MoveEntity(place, region.ID, one);
                scene.Enter(place, region);
            }
        }
    }

    RegionPerson[] Standing => [.. Seen(scene.Node).Select(static node => node.Get<RegionPerson>()).OfType<RegionPerson>()];

    static IEnumerable<Node> Seen(Node node) => node.Active ? node.Children.ToArray().SelectMany(Seen).Append(node) : [];
}
