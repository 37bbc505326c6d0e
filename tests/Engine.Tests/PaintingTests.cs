using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Brush;
using Songfeng.Art.Fighters;
using Songfeng.Art.Scenery;

namespace Songfeng.Engine.Tests;

public class PaintingTests
{
    [Fact]
    public void EveryPictureCanBePaintedAndShowsSomething()
    {
        var faults = new List<string>();
        foreach (string name in Painter.Names.Where(n => n != "empty"))
        {
            try
            {
                var info = Painter.Find(name + ".png")!.Value;
                float width = info.AnySize ? 240 : info.Width, height = info.AnySize ? 120 : info.Height;
                using var image = Painter.Paint(name, width, height, MathF.Min(1, 200 / width));
                using var pixels = image.PeekPixels();
                if (!pixels.GetPixelSpan<uint>().ContainsAnyExcept(0u))
                    faults.Add($"{name}: empty");
            }
            catch (Exception e)
            {
                faults.Add($"{name}: {e.Message}");
            }
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void WrongNamesHaveNoPicture()
    {
        var words = Painter.Names.Select(n => n.Split('_')[0]).Distinct().Where(n => n != "empty");
        Assert.DoesNotContain(words.SelectMany(w => new[] { w, w + "_", w + "_there_is-3_no_such-thing" }), n => Painter.Find(n) is not null);
    }

    /// <summary>A fight doesn't ask whom it frightens.</summary>
    [Fact]
    public void WhateverPeopleDoInAFightAnimalsDoInTheirOwnWay()
    {
        var movements = Painter.Names.Where(n => n.StartsWith("fighter_") && n.Contains("|face_")).Select(n => n.Split('_')[1].Split('-')[0])
            .Where(n => n.All(char.IsLetterOrDigit)).Distinct().ToList();
        Assert.Contains("strike", movements);
        Assert.DoesNotContain(movements, n => Timing.Of(n, "wolf") is null);
    }

    [Fact]
    public void NothingIsCutOffAtTheEdgeOfItsPicture()
    {
        string[][] names = [.. Painter.Names.Where(n => n.StartsWith("fighter_")).Select(n => n.Split('_', 3))];
        var frames = names.Where(n => n[1].Contains('@')).Select(n => string.Join('_', n)).Concat(
            from who in names.Select(n => n[2]).Distinct()
            from movement in names.Select(n => n[1].Split('-')[0]).Distinct()
            from frame in Enumerable.Range(0, Timing.Of(movement, who)?.Frames ?? 0)
            select $"fighter_{movement}-{frame}_{who}");
        var people =
            from pose in Painter.Names.Where(n => n.StartsWith("figure_")).Select(n => n.Split('_')[1])
            from who in (string[])["man-13", "man-5", "woman-2", "woman-11"]
            select $"figure_{pose}_{who}";
        var fronts = Painter.Names.Where(static n => n.StartsWith("front_"));
        Assert.Empty(frames.Concat(people).Concat(fronts).AsParallel().Where(IsCut));

        static bool IsCut(string name)
        {
            const int faint = 60;
            var size = Painter.Find(name)!.Value;
            using var image = Painter.Paint(name, size.Width * 2, size.Height * 2, .5f); // in stories people are so large
            using var pixels = image.PeekPixels();
            int right = image.Width - 1;
            int bottom = image.Height - 1;
            return Enumerable.Range(0, image.Width).Any(x => IsInk(x, 0) || IsInk(x, bottom))
                || Enumerable.Range(0, image.Height).Any(y => IsInk(0, y) || IsInk(right, y));

            bool IsInk(int x, int y) => pixels.GetPixelColor(x, y).Alpha > faint;
        }
    }

    /// <summary>
    /// Beside a bun as large as a chest anybody would be a child. Small things may be larger than life, so that one knows them; what people lie on and
    /// sit at may not, and a coat on its peg is as long as whoever wears it.
    /// </summary>
    [Fact]
    public void FurnitureIsMadeForThoseWhoStandBesideIt()
    {
        const float most = 2, mostOfFurniture = 1.4f, mostOfCoats = 3;
        var sizes = Painter.Names.Where(static n => n.StartsWith("room_") || n.StartsWith("scene_room-"))
            .SelectMany(static n => Painter.CompareSizes(n), static (room, one) => (room, one.Thing, one.Times)).ToList();
        Assert.Contains(sizes, static one => one.Thing == "bed");
        Assert.DoesNotContain(sizes, static one => one.Times > (one.Thing is "bed" or "tabletop" ? mostOfFurniture
            : one.Thing.StartsWith("cloth_", StringComparison.Ordinal) ? mostOfCoats : most));
    }

    /// <summary>Everybody is grown: whoever stands beside somebody else is not by half a head shorter.</summary>
    [Fact]
    public void PeopleAreOfAHeight()
    {
        const float halfHead = 15.5f;
        var eyes = (
            from kind in (string[])["man", "woman", "old-man", "old-woman"]
            from seed in Enumerable.Range(0, 250)
            select Painter.Find($"figure_stand_{kind}-{seed}")!.Value.Eyes.Y).ToList();
        Assert.InRange(eyes.Max() - eyes.Min(), 1, halfHead);
    }

    /// <summary>At any size and in any light, also where land is kept for the next picture of it.</summary>
    [Theory]
    [InlineData("front_training", "_snowed_dusk")]
    [InlineData("scene_room-kitchen", "_rain")]
    [InlineData("scene_citygate-wall-linjiang_summer", "", 1)]
    public void WhatStandsThereByItselfCanBeLeftOutAndAllElseStays(string picture, string light, float scale = .5f)
    {
        const float edge = 30; // their shadows reach so far
        var thing = Painter.FindLoose(picture)[^1].Box;
        var size = Painter.Find(picture)!.Value;
        using var whole = Paint(picture + light);
        using var lacking = Paint(Pictures.Without(picture + light, [thing]));
        var box = SKRect.Inflate(thing, edge, edge);
        var changed = Enumerable.Range(0, whole.Width * whole.Height).Select(i => (X: i % whole.Width, Y: i / whole.Width))
            .Where(dot => whole.GetPixel(dot.X, dot.Y) != lacking.GetPixel(dot.X, dot.Y)).ToList();
        Assert.NotEmpty(changed);
        Assert.All(changed, dot => Assert.True(box.Contains(dot.X / scale, dot.Y / scale)));

        SKBitmap Paint(string name)
        {
            using var image = Painter.Paint(name, size.Width, size.Height, scale);
            return SKBitmap.FromImage(image);
        }
    }

    /// <summary>The first thin moon of a month is lit on its right side, the last one on its left.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(6, false)]
    public void TheMoonGrowsOnTheRight(int phase, bool isRight)
    {
        using var image = Painter.Paint($"drift_moon_{phase}", 320, 320, 1);
        using var moon = SKBitmap.FromImage(image);
        long Light(int from) => Enumerable.Range(0, 160 * 320).Sum(i => (long)moon.GetPixel(from + i % 160, i / 160).Alpha);
        Assert.Equal(isRight, Light(160) > Light(0));
    }

    /// <summary>The next picture on the same canvas isn't in snow.</summary>
    [Fact]
    public void APainterWhoFailsLeavesNothingBehind()
    {
        using var canvas = new SKCanvas(new SKBitmap(1, 1));
        Assert.Throws<InvalidOperationException>(() => canvas.Tell(canvas.Told with { HasSnowed = true }, () =>
        {
            Assert.True(canvas.HasSnowed);
            throw new InvalidOperationException();
        }));
        Assert.False(canvas.HasSnowed);
    }

    [Theory]
    [InlineData("front_inn-枕水客栈", true)]
    [InlineData("front_inn-枕水客栈_dusk", true)]
    [InlineData("front_inn-名字太长的客栈", false)]
    public void APlaceMayBearItsOwnName(string name, bool found) => Assert.Equal(found, Painter.Find(name) is not null);

    [Theory]
    [InlineData("front_ferry-老锚湾_snowed_dusk", true)]
    [InlineData("front_ferry-第三渡", false)] // its pier has drifted away
    [InlineData("front_carriage", false)]
    [InlineData("front_carriage-大黑车马行", true)]
    public void APictureWithAPierSaysHowHighItsDeckIs(string name, bool has) => Assert.Equal(has, Painter.Find(name)!.Value.Floor > 0);

    [Theory]
    [InlineData("front_house_night", true)]
    [InlineData("front_house_dark", false)]
    [InlineData("front_house_snowed_rain_dark", false)]
    [InlineData("front_mansion_night", false)] // a wall stands before them
    [InlineData("front_house@wuqiao_night", true, 145, 192)] // a lantern under the eaves
    [InlineData("front_house@kuye_night", false, 145, 192)] // and where herbs hang there
    public void WindowsAndLampsShineUnlessNobodyIsThere(string name, bool shine, int left = 177, int y = 215)
    {
        using var image = Painter.Paint(name, 600, 320, 1);
        using var pixels = image.PeekPixels();
        int red = Enumerable.Range(left, 10).Sum(x => pixels.GetPixelColor(x, y).Red) / 10;
        Assert.Equal(shine, red > 180);
    }

    /// <summary>A light moves aside for what is read, and for animals, and stays in the picture.</summary>
    [Fact]
    public void NoLampStandsAtTheEdgeOfItsPicture()
    {
        string[] lit = [.. Painter.Names.Where(static name => name.StartsWith("front_", StringComparison.Ordinal) && Painter.Find(name + "_dark") is not null)];
        Assert.NotEmpty(lit);
        Assert.Empty(lit.AsParallel().Where(static name => FindChange(name + "_dark", name + "_night", 60) is var light
            && (light.Left < 10 || light.Right > Painter.Find(name)!.Value.Width - 10)));
    }

    /// <summary>A wheel, a row of sacks or a horse behind its post would be half a one.</summary>
    [Fact]
    public void NoLampStandsBeforeGoods()
    {
        const float ground = 262, lampHeight = 92;
        var lit = Painter.Names.Where(static name => name.StartsWith("front_", StringComparison.Ordinal) && Painter.Find(name + "_dark") is not null);
        var faults =
            from name in lit.AsParallel()
            let things = Painter.FindLoose(name)
            from lamp in Painter.FindLoose(name + "_night").Except(things)
            where things.Any(thing => !thing.IsAlive && thing.Box.Height < lampHeight && thing.Box.Bottom > ground
                && lamp.Box.MidX > thing.Box.Left && lamp.Box.MidX < thing.Box.Right)
            select name;
        Assert.Empty(faults);
    }

    /// <summary>Two things of a size are all that is different, so one sees how large they are.</summary>
    [Theory]
    [InlineData("egg", "chestnut", 15)]
    [InlineData("peach", "pear", 22)]
    [InlineData("cabbage", "vase", 36)]
    [InlineData("pumpkin", "gong", 44)]
    [InlineData("small-stove", "woodpile", 48)]
    public void WhatIsHeldIsAsLargeAsItIsOrAsSomebodyCanHold(string thing, string other, float size)
    {
        var box = FindChange($"figure_hold-{thing}_man-0", $"figure_hold-{other}_man-0", 40);
        Assert.InRange(box.Height, size * .7f, size * 1.2f);
    }

    /// <summary>Where something is otherwise in the second picture, by more than this.</summary>
    static SKRect FindChange(string name, string other, int least)
    {
        const float scale = .5f;
        var size = Painter.Find(name)!.Value;
        using var first = SKBitmap.FromImage(Painter.Paint(name, size.Width, size.Height, scale));
        using var second = SKBitmap.FromImage(Painter.Paint(other, size.Width, size.Height, scale));
        var box = SKRect.Empty;
        for (int y = 0; y < first.Height; y++)
            for (int x = 0; x < first.Width; x++)
                if (Math.Abs(Seen(first.GetPixel(x, y)) - Seen(second.GetPixel(x, y))) > least)
                    box = box.IsEmpty ? SKRect.Create(x / scale, y / scale, 1 / scale, 1 / scale)
                        : SKRect.Union(box, SKRect.Create(x / scale, y / scale, 1 / scale, 1 / scale));
        return box;

        // Before a dark wall.
        static int Seen(SKColor color) => (color.Red + color.Green + color.Blue) * color.Alpha / 255;
    }

    [Theory]
    [InlineData("scene_road", false)]
    [InlineData("scene_road_rain", true)]
    [InlineData("scene_road_rain_night", true)]
    [InlineData("scene_road_snowed_snowing", false)]
    public void RainLeavesPuddlesAndSnowDoesnt(string name, bool isWet)
    {
        bool found = false;
        var land = new PictureTable();
        land.Add("scene_road", 4, 4, static _ => { });
        using var canvas = new SKCanvas(new SKBitmap(4, 4));
        new LitPictures(land, puddles: (_, _) => found = true).Paint(canvas, name, 4, 4);
        Assert.Equal(isWet, found);
    }

    [Fact]
    public void NightFallsAlsoOnWhatReachesBeyondTheBoxOfAPicture()
    {
        var info = Painter.Find("place_farm")!.Value;
        using var day = Painter.Paint("place_farm", info.Width, info.Height, 1);
        using var night = Painter.Paint("place_farm_night", info.Width, info.Height, 1);
        using var light = day.PeekPixels();
        using var dark = night.PeekPixels();
        int grass = (int)(info.Height + info.Bleed + 4), middle = day.Width / 2;
        Assert.InRange(dark.GetPixelColor(middle, grass).Green, 1, light.GetPixelColor(middle, grass).Green * .7);
    }

    [Fact]
    public void WhereNoLampEverBurnsNoneCanBeMissing() => Assert.Null(Painter.Find("front_cliff_dark"));

    [Theory]
    [InlineData(0, 0, .35f, true)]
    [InlineData(1, 1, .35f, true)]
    [InlineData(5, 10, 1f, true)]
    [InlineData(0, 0, 0f, false)]
    public void InkRunsAlongEdgesAsWeakAsItIsSensitive(int downSample, int count, float sensitive, bool inked)
    {
        using var surface = SKSurface.Create(new SKImageInfo(201, 130, SKColorType.Bgra8888));
        surface.Canvas.Clear(new SKColor(150, 150, 150));
        surface.Canvas.DrawRect(100, 0, 101, 130, new SKPaint { Color = new SKColor(200, 200, 200) });
        using var plain = surface.Snapshot();
        using var washed = new InkEffect { DownSample = downSample, Count = count, Sensitive = sensitive }.Apply(plain);
        Assert.Equal((201, 130), (washed.Width, washed.Height));
        using var pixels = washed.PeekPixels();
        int edge = Enumerable.Range(80, 40).Min(x => pixels.GetPixelColor(x, 60).Red), far = pixels.GetPixelColor(20, 60).Red;
        Assert.Equal(inked, edge < far - 12);
    }
}
