using System.Runtime.InteropServices;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>The pixels to draw again, as a few rectangles that don't overlap much.</summary>
sealed class DirtyAreas
{
    const int Most = 250;

    // Drawing an area costs about as much as so many pixels, so near neighbours are drawn together.
    const long CostOfOne = 1_000;

    readonly List<SKRectI> areas = [];

    public int Count => areas.Count;

    public ReadOnlySpan<SKRectI> Areas => CollectionsMarshal.AsSpan(areas);

    public void Clear() => areas.Clear();

    public void Add(SKRectI area)
    {
        if (area.IsEmpty)
            return;
        for (int i = 0; i < areas.Count;)
        {
            var both = SKRectI.Union(areas[i], area);
            if (Pixels(both) > Pixels(areas[i]) + Pixels(area) + CostOfOne && areas.Count < Most)
            {
                i++;
                continue;
            }
            // The union may now be worth joining with those that were passed.
            area = both;
            areas.RemoveAt(i);
            i = 0;
        }
        areas.Add(area);
    }

    static long Pixels(SKRectI r) => (long)r.Width * r.Height;
}
