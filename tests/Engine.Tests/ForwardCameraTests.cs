using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine.Tests;

public sealed class ForwardCameraTests
{
    static readonly ForwardCamera camera = new(new(3, 4, -5), Angle: 90, Aspect: 2, Nearest: 6, Farthest: 7);

    /// <summary>With a right angle it sees twice as high as it is away.</summary>
    [Theory]
    [InlineData(40, 10, -10, 6, 10)] // wider than the view
    [InlineData(40, 30, -15, 6, 15)] // higher
    [InlineData(4, 4, -2, 2, 7)]
    public void AllOfTheTargetIsSeen(float width, float height, float z, float nearest, float farthest) =>
        AssertClose(camera with { Place = new(1, 2, z), Nearest = nearest, Farthest = farthest }, camera.Contain(new(1, 2, 0), new(width, height)));

    [Fact]
    public void ItTakesTheShapeOfTheTargetWhichFillsItsView()
    {
        var near = camera.Match(new(1, 2, 0), new(30, 40));
        AssertClose(camera with { Place = new(1, 2, -20), Aspect = .75f, Farthest = 20 }, near);
        Assert.Equal(new SKRect(0, 0, 1, 1), near.ToView(new(1, 2, 0), new(30, 40)));
    }

    [Fact]
    public void WhatIsBeforeItIsFoundInItsViewAndBack()
    {
        Assert.Equal(.1f, camera.LengthAt(0)!.Value, 1e-5f);
        Assert.Equal(new Vector3(3, 4, 20), camera.ToLand(new(.5f), 20));
        var seen = camera.ToView(new Vector3(8, 2, 0))!.Value;
        Assert.True(Vector2.Distance(new(.75f, .3f), seen) < 1e-5f, $"{seen}");
        Assert.True(Vector3.Distance(new(8, 2, 0), camera.ToLand(seen, 0)!.Value) < 1e-4f);
    }

    [Theory]
    [InlineData(-5)]
    [InlineData(-9)]
    public void NothingIsSeenAtItsOwnDepthNorBehindIt(float z)
    {
        Assert.Null(camera.LengthAt(z));
        Assert.Null(camera.ToView(new Vector3(3, 4, z)));
        Assert.Null(camera.ToView(new(3, 4, z), new(1, 1)));
        Assert.Null(camera.ToLand(new(.5f), z));
    }

    static void AssertClose(ForwardCamera wanted, ForwardCamera camera)
    {
        Assert.True(Vector3.Distance(wanted.Place, camera.Place) < 1e-4f, $"{camera}");
        Assert.Equal((wanted.Aspect, wanted.Angle), (camera.Aspect, camera.Angle));
        Assert.Equal(wanted.Nearest, camera.Nearest, 1e-4f);
        Assert.Equal(wanted.Farthest, camera.Farthest, 1e-4f);
    }
}
