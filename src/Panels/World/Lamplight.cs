using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>At night whoever stands near the lanterns of a house, or carries one, stands in their light.</summary>
static class Lamplight
{
    /// <summary>Where it lies on the ground of a region, and how far it reaches.</summary>
    static readonly Vector2 middle = new(960, 486), reach = new(470, 280);

    const float Carried = .55f, Strongest = .95f, BeforeHouse = .4f;

    static readonly SKColor flame = new(0xFFFFE3BC);

    /// <param name="feet">From the upper left corner of the scene; none if no lantern stands there.</param>
    public static SKColor On(SKColor dark, Vector2? feet, bool carriesOne)
    {
        float near = feet is { } at ? Math.Clamp(1.2f - ((at - middle) / reach).Length(), 0, Strongest) : 0;
        return Mix(dark, Math.Max(near, carriesOne ? Carried : 0));
    }

    /// <summary>In a picture of people before their house.</summary>
    public static SKColor Before(string? front, SKColor dark) => RegionLook.HasLamps(front ?? "") ? Mix(dark, BeforeHouse) : dark;

    static SKColor Mix(SKColor dark, float share) => new(Part(dark.Red, flame.Red, share), Part(dark.Green, flame.Green, share),
        Part(dark.Blue, flame.Blue, share), dark.Alpha);

    static byte Part(byte dark, byte lit, float share) => (byte)(dark + (lit - dark) * share);
}
