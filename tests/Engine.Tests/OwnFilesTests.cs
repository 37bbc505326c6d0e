using System.Buffers.Binary;
using SkiaSharp;

namespace Songfeng.Engine.Tests;

/// <summary>What players put into their own folder.</summary>
public sealed class OwnFilesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("own").FullName;

    public void Dispose()
    {
        OwnFiles.Use("");
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void APictureTakesTheBoxOfTheOneWithItsNameAndANewOneKeepsItsSizeAndASoundIsHeard()
    {
        Put("bell.ogg", SoundTests.Encode(new float[SoundTests.Rate], SoundTests.Rate));
        Put("painted.png", Png(8, 8));
        Put("new.png", Png(30, 20));
        OwnFiles.Use(folder);
        var pictures = new OwnPictures(new Painter());
        Assert.Equal(new PictureSize(100, 50, 5, AnySize: false), pictures.Find("painted"));
        using var image = pictures.Paint("painted", 100, 50, 2);
        Assert.Equal((220, 120), (image.Width, image.Height));
        Assert.Equal(SKColors.Red, SKBitmap.FromImage(image).GetPixel(110, 60));
        Assert.Equal(new PictureSize(30, 20, 0, AnySize: false), pictures.Find("new.png"));
        Assert.Equal(1, AudioClip.Load("bell.ogg")?.Seconds);
    }

    /// <summary>People in a story step aside for what the painter has written, whatever the player has brought.</summary>
    [Fact]
    public void WhatIsInThePicturesOfTheGameIsFoundBesideOwnOnes()
    {
        Put("new.png", Png(30, 20));
        OwnFiles.Use(folder);
        var pictures = new OwnPictures(new Painter());
        Assert.Single(pictures.FindWriting("painted"));
        Assert.Single(pictures.FindLoose("painted"));
        using var whole = pictures.Paint(Pictures.Without("new", [new(1, 1, 5, 5)]), 30, 20, 1);
        Assert.Equal(SKColors.Red, SKBitmap.FromImage(whole).GetPixel(3, 3));
    }

    [Fact]
    public void WhatIsBrokenHugeOrALinkIsLeftOutAndTheGamePaintsItsOwn()
    {
        byte[] good = Png(64, 64), boast = [.. good];
        BinaryPrimitives.WriteInt32BigEndian(boast.AsSpan(16), 60000);
        BinaryPrimitives.WriteUInt32BigEndian(boast.AsSpan(29), Crc(boast.AsSpan(12, 17)));
        Put("text.png", "no picture"u8);
        Put("half.png", good.AsSpan(0, good.Length / 2));
        Put("boast.png", boast);
        Put("empty.png", []);
        using (var large = File.Create(Path.Combine(folder, "large.png")))
            large.SetLength(200 << 20);
        string outside = Path.GetTempFileName();
        File.WriteAllBytes(outside, good);
        File.CreateSymbolicLink(Path.Combine(folder, "link.png"), outside);
        Directory.CreateDirectory(Path.Combine(folder, "folder.png"));
        Put("noise.ogg", [.. "OggS"u8, 1, 2, 3]);
        Put("torn.ogg", "SAMPLES=5 \x01vorbis"u8);
        Put("endless.ogg", SoundTests.Encode(new float[SoundTests.Rate], long.MaxValue));
        OwnFiles.Use(folder);
        var pictures = new OwnPictures(new Painter());

        foreach (string name in (string[])["text", "half", "boast", "empty", "large", "link", "folder", $"../{Path.GetFileName(folder)}/text"])
            Assert.True(pictures.Find(name) is null, name);
        Assert.Null(OwnFiles.Read(outside));
        foreach (string name in (string[])["noise.ogg", "torn.ogg", "endless.ogg"])
            Assert.True(AudioClip.Load(name) is null, name);
        File.Delete(outside);
    }

    void Put(string name, ReadOnlySpan<byte> content) => File.WriteAllBytes(Path.Combine(folder, name), content);

    static byte[] Png(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Red);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>A header with a wrong sum would be refused for that alone.</summary>
    static uint Crc(ReadOnlySpan<byte> chunk)
    {
        uint crc = uint.MaxValue;
        foreach (byte next in chunk)
        {
            crc ^= next;
            for (int i = 0; i < 8; i++)
                crc = (crc >> 1) ^ ((crc & 1) * 0xEDB88320);
        }
        return ~crc;
    }

    sealed class Painter : IPictureSource
    {
        public IEnumerable<string> Names => ["painted"];

        public PictureSize? Find(string name) => name == "painted" ? new(100, 50, 5, AnySize: false) : null;

        public IReadOnlyList<SKRect> FindWriting(string name) => [new(10, 10, 90, 40)];

        public IReadOnlyList<(SKRect Box, bool IsAlive)> FindLoose(string name) => [(new(10, 10, 90, 40), true)];

        public SKImage Paint(string name, float width, float height, float scale) => throw new NotSupportedException();
    }
}
