using System.Numerics;

namespace Songfeng.Engine;

/// <summary>The attributes by which every element says where it lies.</summary>
static class Placement
{
    /// <summary>Where on the parent the rectangle hangs, and by which point of its own. y upwards.</summary>
    static readonly Dictionary<string, Vector2> corners = new()
    {
        ["top-left"] = new(0, 1), ["top"] = new(.5f, 1), ["top-right"] = new(1, 1),
        ["left"] = new(0, .5f), ["middle"] = new(.5f, .5f), ["right"] = new(1, .5f),
        ["bottom-left"] = new(0, 0), ["bottom"] = new(.5f, 0), ["bottom-right"] = new(1, 0),
    };

    static readonly Dictionary<string, Action<RectNode, string>> setters = new()
    {
        // Comes first in the order of attributes, so that "at" and "size" count from it.
        ["corner"] = (r, v) => r.AnchorMin = r.AnchorMax = r.Pivot =
            corners.TryGetValue(v, out var c) ? c : throw new FormatException($"'{v}' is none of: {string.Join(", ", corners.Keys)}"),
        ["anchors"] = (r, v) =>
        {
            var n = Values.Numbers(v, 4);
            (r.AnchorMin, r.AnchorMax) = (new(n[0], n[1]), new(n[2], n[3]));
        },
        ["pivot"] = (r, v) => r.Pivot = Values.Pair(v),
        ["size"] = (r, v) => r.SizeDelta = Values.Pair(v),
        // Distances inwards from the corner; from a middle they go right and down.
        ["at"] = (r, v) =>
        {
            var parts = v.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var n = Values.Numbers(v, parts.Length == 2 ? 2 : 4);
            r.Position = new(r.AnchorMin.X == 1 ? -n[0] : n[0], r.AnchorMin.Y == 0 ? n[1] : -n[1]);
            if (n.Length == 4)
                r.SizeDelta = new(n[2], n[3]);
        },
        // Stretched over the parent with these distances: left top right bottom.
        ["fill"] = (r, v) =>
        {
            var n = v == "" ? [0, 0, 0, 0] : Values.Numbers(v, 4);
            r.Fill(n[0], n[1], n[2], n[3]);
        },
        ["offsets"] = (r, v) =>
        {
            var n = Values.Numbers(v, 4);
            (r.OffsetMin, r.OffsetMax) = (new(n[0], n[1]), new(n[2], n[3]));
        },
        ["rotation"] = (r, v) => r.Rotation = Values.Number(v),
        ["scale"] = (r, v) => r.Scale = new(Values.Number(v)),
        ["active"] = (r, v) => r.Active = Values.Flag(v),
        ["alpha"] = (r, v) => r.GetOrAdd<Group>().Alpha = Values.Number(v),
        ["group"] = (r, v) => r.GetOrAdd<Group>().BlocksPointer = v != "through",
        // What rows, columns and grids around it should know.
        ["weight"] = (r, v) => r.GetOrAdd<LayoutElement>().Weight = Values.Number(v),
        ["min-width"] = (r, v) => r.GetOrAdd<LayoutElement>().MinWidth = Values.Number(v),
        ["min-height"] = (r, v) => r.GetOrAdd<LayoutElement>().MinHeight = Values.Number(v),
        ["free"] = (r, v) => r.GetOrAdd<LayoutElement>().Ignored = Values.Flag(v),
        // As large as what it holds: "width", "height" or both.
        ["fit"] = (r, v) =>
        {
            r.GetOrAdd<Fitter>().FitsWidth = v.Contains("width");
            r.GetOrAdd<Fitter>().FitsHeight = v.Contains("height");
        },
        // Its first child is a cell that code copies as often as it likes.
        ["items"] = (r, v) =>
        {
            if (Values.Flag(v))
                r.Add<ItemList>();
        },
        // On a line of the land behind it, and lower where that is larger.
        ["ground"] = (r, v) => r.Add(new OnGround(Values.Number(v))),
        ["clip"] = (r, v) =>
        {
            if (Values.Flag(v))
                r.Add<Clip>();
        },
    };

    public static bool Set(RectNode rect, string attribute, string value)
    {
        if (!setters.TryGetValue(attribute, out var set))
            return false;
        set(rect, value);
        return true;
    }

    /// <summary>A rectangle hangs on the upper left corner unless it says otherwise.</summary>
    public static void Begin(RectNode rect) => rect.AnchorMin = rect.AnchorMax = rect.Pivot = corners["top-left"];
}
