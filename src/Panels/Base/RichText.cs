using SkiaSharp;

namespace Songfeng.Panels;

static class RichText
{
    /// <summary>Some words of a text in an ink of their own.</summary>
    public static string In(this string words, SKColor ink) => $"<color=#{(uint)ink & 0xFFFFFF:X6}>{words}</color>";
}
