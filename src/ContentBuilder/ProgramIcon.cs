using System.Buffers.Binary;
using SkiaSharp;
using Songfeng.Art;

namespace Songfeng.ContentBuilder;

/// <summary>The program's own icon as each system wants it. Windows and macOS take pictures of several sizes in one file.</summary>
static class ProgramIcon
{
    const string Picture = "title_icon";

    static readonly int[] windows = [16, 20, 24, 32, 40, 48, 64, 256];
    static readonly (string Kind, int Size)[] mac = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    public static void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, "songfeng.ico"), ForWindows());
        File.WriteAllBytes(Path.Combine(folder, "songfeng.icns"), ForMac());
        File.WriteAllBytes(Path.Combine(folder, "songfeng.png"), Paint(128));
    }

    static byte[] ForWindows()
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        var pictures = windows.Select(Paint).ToArray();
        writer.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        int start = 6 + 16 * pictures.Length;
        foreach (var (size, picture) in windows.Zip(pictures))
        {
            // 256 does not fit into a byte: nought stands for it.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(start);
            start += picture.Length;
        }
        foreach (var picture in pictures)
            writer.Write(picture);
        return file.ToArray();
    }

    static byte[] ForMac()
    {
        var parts = mac.Select(m => Part(m.Kind, Paint(m.Size))).ToArray();
        return Part("icns", [.. parts.SelectMany(p => p)]);

        static byte[] Part(string kind, byte[] content)
        {
            var length = new byte[4];
            BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
            return [.. kind.Select(c => (byte)c), .. length, .. content];
        }
    }

    static byte[] Paint(int size)
    {
        var info = Painter.Find(Picture)!.Value;
        using var image = Painter.Paint(Picture, info.Width, info.Height, size / info.Width);
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
