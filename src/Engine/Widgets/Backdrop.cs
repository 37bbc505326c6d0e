using System.Numerics;

namespace Songfeng.Engine;

/// <summary>Keeps the image of its node so large that it covers the whole screen, whatever shape the window has.</summary>
public sealed class Backdrop : Component
{
    /// <summary>A picture made for a screen of the reference size, as large as this screen needs it.</summary>
    public static Vector2 Size => Stage.Reference * Math.Max(Stage.Size.X / Stage.Reference.X, Stage.Size.Y / Stage.Reference.Y);

    /// <summary>Where a line of such a picture lies on this screen, from the upper edge.</summary>
    public static float LineAt(float y) => (y / Stage.Reference.Y - .5f) * Size.Y + Stage.Size.Y / 2;

    /// <summary>Up to this height of the screen its picture hardly grows, and what stands on it stays.</summary>
    const float Usual = 1200;

    /// <summary>So much lower than on a screen of the reference shape hangs what has its foot on this line of the picture.</summary>
    public static float Lowers(float line) => Math.Clamp(LineAt(line) - line, 0, Math.Max(0, Stage.Size.Y - Usual));

    protected internal override void OnEnable()
    {
        Stage.Resized += Place;
        Place();
    }

    protected internal override void OnDisable() => Stage.Resized -= Place;

    void Place()
    {
        Rect.AnchorMin = Rect.AnchorMax = Rect.Pivot = new(.5f);
        Rect.Position = Vector2.Zero;
        Rect.SizeDelta = Size;
    }
}
