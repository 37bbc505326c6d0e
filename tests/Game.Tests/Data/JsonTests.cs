using System.Buffers;
using System.Numerics;
using System.Text;
using System.Text.Json;
using SkiaSharp;

namespace Songfeng.Game.Tests.Data;

public class JsonTests
{
    enum Kind { Sword, Staff }

    [Flags]
    enum Marks { Old = 1, Dear = 4 }

    sealed class Thing
    {
        public readonly HashSet<int> Marks = [];
        public OrderedDictionary<Kind, string>? Names;
        public float Weight;
        public Vector2 Place;
        public SKColorF Colour;
        public Kind Kind { get; set; }
        public Thing? Inner;
        public int[]? Unused { get; set; }
        public int Doubled => Marks.Count * 2;
    }

    static string Written<T>(T data)
    {
        var text = new ArrayBufferWriter<byte>();
        Json.Write(text, data);
        return Encoding.UTF8.GetString(text.WrittenSpan);
    }

    [Fact]
    public void WhatWasWrittenReadsBack()
    {
        var thing = new Thing
        {
            Marks = { 3, 1 },
            Names = new() { [Kind.Staff] = "竹杖\u3000\u0001\"\r\n", [Kind.Sword] = "青锋" },
            Weight = 0.1f,
            Place = new(1, -2.5f),
            Colour = new(0, 0.5f, 1, 1),
            Kind = Kind.Staff,
            Inner = new() { Weight = float.NaN },
        };
        string text = Written(thing);
        var back = Json.Read<Thing>(Encoding.UTF8.GetBytes(text));

        Assert.Equal(thing.Marks, back.Marks);
        Assert.Equal(thing.Names, back.Names!);
        Assert.Equal((0.1f, thing.Place, thing.Colour, Kind.Staff, 0), (back.Weight, back.Place, back.Colour, back.Kind, back.Inner!.Weight));
        Assert.Contains("\"Place\":{\"x\":1,\"y\":-2.5}", text);
        Assert.Contains("\"Kind\":1", text);
        Assert.DoesNotContain("Unused", text);
        Assert.DoesNotContain("Doubled", text);
    }

    /// <summary>Else the game would load, stumble later and never be saved again.</summary>
    [Fact]
    public void ValuesThatCannotBeAreLeftOut()
    {
        var thing = Json.Read<Thing>("""{ "Marks": null, "Names": null, "Weight": 1e99, "Place": { "x": -1e99, "y": 2 } }"""u8);
        Assert.Equal((0, 0, new(0, 2)), (thing.Marks.Count, thing.Weight, thing.Place));
        Assert.Null(thing.Names);
    }

    [Fact]
    public void AKeyWithoutAnythingIsAMistake() =>
        Assert.Throws<JsonException>(static () => Json.Read<Thing>("{ \"Names\": { \"0\": null } }"u8));

    [Fact]
    public void AuthorsMayWriteCommentsNumbersForKeysAndWholeNumbersForFractions()
    {
        var thing = Json.Read<Thing>("\uFEFF{ /* 一把剑 */ \"Weight\": 5, \"Names\": { \"1\": \"杖\" }, \"Unknown\": [1], }"u8);
        Assert.Equal(5, thing.Weight);
        Assert.Equal("杖", thing.Names![Kind.Staff]);
    }

    /// <summary>Null: it is told as a mistake.</summary>
    [Theory]
    [InlineData("{ 'Staff': 'Old, Dear' }", Kind.Staff, Marks.Old | Marks.Dear)]
    [InlineData("{ 'Staf': 'Old' }", null, null)]
    [InlineData("{ '1': 'Old' }", null, null)]
    [InlineData("{ 'Staff': 'Old, Deer' }", null, null)]
    [InlineData("{ 'Staff': 2 }", null, null)]
    public void TablesNameWhatTheyMean(string text, object? kind, object? marks)
    {
        var read = () => Json.Read<Dictionary<Kind, Marks>>(Encoding.UTF8.GetBytes(text.Replace('\'', '"')), allMembersKnown: true);
        if (kind is null)
            Assert.Throws<JsonException>(read);
        else
            Assert.Equal(((Kind)kind, (Marks)marks!), (read().Single().Key, read().Single().Value));
    }
}
