using SkiaSharp;

namespace Songfeng.Game.Data;

/// <summary>The colours of log lines and floating texts.</summary>
public static class CustomColor
{
    public static readonly SKColorF Teal = new(0, .78431f, .78431f);
    public static readonly SKColorF Cyan = new(0, 1, 1);
    public static readonly SKColorF Maroon = new(128 / 255f, 0, 0);
    public static readonly SKColorF Red = new(1, 0, 0);
    public static readonly SKColorF Olive = new(128 / 255f, 128 / 255f, 0);
    public static readonly SKColorF Yellow = new(1, 235 / 255f, 4 / 255f);
    public static readonly SKColorF Purple = new(128 / 255f, 0, 128 / 255f);
    public static readonly SKColorF Magenta = new(1, 0, 1);
    public static readonly SKColorF Navy = new(0, 0, 128 / 255f);
    public static readonly SKColorF Blue = new(0, 0, 1);
    public static readonly SKColorF Grey = new(.5f, .5f, .5f);
    public static readonly SKColorF Silver = new(192 / 255f, 192 / 255f, 192 / 255f);
    public static readonly SKColorF White = new(1, 1, 1);
    public static readonly SKColorF Green = new(0, 128 / 255f, 0);
    public static readonly SKColorF Lime = new(0, 1, 0);
    public static readonly SKColorF Orange = new(1, 165 / 255f, 0);

    /// <summary>No colour of its own: whoever shows the text takes the usual one.</summary>
    public static readonly SKColorF Normal = new(0, 0, 0, 0);
}
