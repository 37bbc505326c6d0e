using SkiaSharp;

namespace Songfeng.Game.Data;

/// <summary>The colours of log lines and floating texts.</summary>
public static class CustomColor
{
    public static readonly SKColorF Teal = new(0, .78431f, .78431f);
    public static readonly SKColorF Cyan = new(0, 1, 1);
    public static readonly SKColorF Red = new(1, 0, 0);
    public static readonly SKColorF Yellow = new(1, 235 / 255f, 4 / 255f);
    public static readonly SKColorF White = new(1, 1, 1);

    /// <summary>No colour of its own: whoever shows the text takes the usual one.</summary>
    public static readonly SKColorF Normal = new(0, 0, 0, 0);
}
