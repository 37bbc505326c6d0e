using System.Text.Json;
using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Portraits;

namespace Songfeng.Engine.Tests;

public sealed class PortraitTests
{
    /// <summary>The sprites of one gender that the game may give to a layer.</summary>
    static string[] Listed(PortraitLayer layer, int gender) =>
        [.. Data($"CL/{layer}").GetProperty("SpLongNameLists")[gender].EnumerateArray().Select(name => name.GetString()!)];

    static JsonElement Data(string file)
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Songfeng.slnx")))
            root = Path.GetDirectoryName(root)!;
        return JsonDocument.Parse(File.ReadAllText(Path.Combine(root, "content", "data", file + ".json"))).RootElement;
    }

    [Fact]
    public void EveryListedSpriteShowsSomething()
    {
        var names = PortraitLayers.Order.SelectMany(layer => Enumerable.Range(0, 5).SelectMany(gender => Listed(layer, gender)))
            .Concat(new[] { "CL/SpNameInPair", "CL/SpNameOld" }.SelectMany(file => Data(file).EnumerateObject().Select(row => row.Value.GetString()!)))
            .Concat(Data("CIC").GetProperty("HairDataMap").EnumerateObject()
                .SelectMany(row => row.Value.EnumerateObject().Select(hair => hair.Value.GetString()!)));
        var blank = names.Distinct().AsParallel().Where(name =>
        {
            var info = Painter.Find(name);
            if (info is null)
                return true;
            using var image = Painter.Paint(name, info.Value.Width, info.Value.Height, .2f);
            using var pixels = SKBitmap.FromImage(image);
            return pixels.Pixels.All(pixel => pixel.Alpha < 8);
        });
        Assert.Empty(blank);
    }

    // The game draws every part by itself, so what must not meet must not be listed.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void NobodyLooksLikeAChildOrWearsTrimThatIsLostOnTheCloth(int gender)
    {
        Assert.False(Has(PortraitLayer.Face, "round") && Has(PortraitLayer.LEye, "round") && Has(PortraitLayer.Mouth, "small"));
        Assert.All(Listed(PortraitLayer.Cloth, gender), name => Assert.True(PartName.Parse(name) is { } part && part.Tone != part.SecondTone));
        Assert.All(Listed(PortraitLayer.LEye, gender), left => Assert.True(Data("CL/SpNameInPair").TryGetProperty(left, out _)));

        bool Has(PortraitLayer layer, string style) => Listed(layer, gender).Any(name => PartName.Parse(name)!.Value.Style == style);
    }

    /// <summary>Who doesn't want to see faces still sees people, whatever they do.</summary>
    [Theory]
    [InlineData("shade_man.png")]
    [InlineData("shade_woman.png")]
    public void AShadeTakesEveryPose(string shade)
    {
        var poses = Painter.Names.Where(name => name.StartsWith("figure_", StringComparison.Ordinal)).Select(name => name.Split('_')[1]).ToList();
        Assert.Contains("sick", poses);
        Assert.DoesNotContain(poses, pose => Painter.Find($"figure_{pose}_{shade}") is null);
    }

    [Fact]
    public void APersonIsPaintedFromANameAndComesFromTheLists()
    {
        for (int seed = 0; seed < 300; seed++)
        {
            bool woman = seed % 2 == 0;
            var look = RandomLook.Create(seed, woman, 18 + seed % 63);
            Assert.NotNull(Painter.Find(look.Picture));
            Assert.Equal(look.ToString(), Look.Parse(look.ToString())!.ToString());
            Assert.Equal(PartLists.Pair(look[PortraitLayer.LEye].Sprite!), look[PortraitLayer.REye].Sprite);
            Assert.Contains(look[PortraitLayer.Cloth].Sprite, Listed(PortraitLayer.Cloth, woman ? 1 : 0));
            Assert.DoesNotContain(woman ? "_m_" : "_f_", look.ToString());
        }
    }

    [Theory]
    [InlineData("face_m_oval_9_0")]
    [InlineData("face_m_oval_1_4")]
    [InlineData("face_x_oval_1_0")]
    [InlineData("cloth_f_lady_3-3_0")]
    [InlineData("cloth_f_lady_-1-3_0")]
    [InlineData("beard_f_full_0_0")]
    [InlineData("backhair_m_knot_0_0")]
    [InlineData("head_face_m_oval_1_0@1,2,3,4")]
    [InlineData("portrait_")]
    [InlineData("icon_sword_iron-剑")]
    [InlineData("icon_packet-")]
    public void WhatCannotBePaintedIsNotFound(string name) => Assert.Null(Painter.Find(name));
}
