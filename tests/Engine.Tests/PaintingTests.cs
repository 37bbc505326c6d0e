using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Brush;
using Songfeng.Art.Fighters;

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

    /// <summary>Fronts that still have to become narrower. None may join them.</summary>
    static readonly HashSet<string> tooWide =
    [
        "front_bridge", "front_bridge-桥当中", "front_carriage-大黑车马行", "front_chenchuan-斜甲板", "front_cliff", "front_cliff-后崖", "front_cliff-崖边",
        "front_cliff-站潮石", "front_cliff-风眼", "front_clinic-烫伤房", "front_daoisttemple", "front_escort", "front_fenxia-端菜道", "front_fenxia-陶厨间",
        "front_ferry-大码头", "front_ferry-第三渡", "front_flowers-灯归处", "front_forest", "front_hongshi-半边仓", "front_hotspring", "front_hotspring-甜泉",
        "front_house-埋坛屋", "front_house-铺盖舱", "front_island", "front_jiujiao-坛子巷", "front_lake", "front_laoqu-干石台", "front_ouhua-窄水",
        "front_ship-江心船", "front_site-三层田", "front_teahouse-茶舫", "front_temple", "front_temple-城隍庙", "front_temple-大殿", "front_temple-惜字炉",
        "front_temple-淡水龛", "front_theatre-水戏台", "front_waterfall",
    ];

    [Fact]
    public void NothingIsCutOffAtTheEdgeOfItsPicture()
    {
        string[][] names = [.. Painter.Names.Where(n => n.StartsWith("fighter_")).Select(n => n.Split('_', 3))];
        var frames =
            from who in names.Select(n => n[2]).Distinct()
            from movement in names.Select(n => n[1].Split('-')[0]).Distinct()
            from frame in Enumerable.Range(0, Timing.Of(movement, who)?.Frames ?? 0)
            select $"fighter_{movement}-{frame}_{who}";
        var people =
            from pose in Painter.Names.Where(n => n.StartsWith("figure_")).Select(n => n.Split('_')[1])
            from who in (string[])["man-13", "man-5", "woman-2", "woman-11"]
            select $"figure_{pose}_{who}";
        var fronts = Painter.Names.Where(static n => n.StartsWith("front_")).Except(tooWide);
        Assert.Empty(frames.Concat(people).Concat(fronts).AsParallel().Where(IsCut));

        static bool IsCut(string name)
        {
            const int faint = 60;
            var size = Painter.Find(name)!.Value;
            using var image = Painter.Paint(name, size.Width, size.Height, 1);
            using var pixels = image.PeekPixels();
            int right = image.Width - 1;
            int bottom = image.Height - 1;
            return Enumerable.Range(0, image.Width).Any(x => IsInk(x, 0) || IsInk(x, bottom))
                || Enumerable.Range(0, image.Height).Any(y => IsInk(0, y) || IsInk(right, y));

            bool IsInk(int x, int y) => pixels.GetPixelColor(x, y).Alpha > faint;
        }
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
    public void WindowsShineUnlessNobodyIsThere(string name, bool shine)
    {
        using var image = Painter.Paint(name, 600, 320, 1);
        using var pixels = image.PeekPixels();
        int red = Enumerable.Range(177, 10).Sum(x => pixels.GetPixelColor(x, 215).Red) / 10;
        Assert.Equal(shine, red > 180);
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
