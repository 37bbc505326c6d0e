using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Finds the texts that nobody can read as they stand: those that are left out in part, that are cut at a side, and that lie on each other.</summary>
public static class TextFaults
{
    /// <summary>So much of its height the letters of a line fill, and so far two lines may reach into each other.</summary>
    const float InkShare = .8f, Touch = 3;

    /// <summary>Below what is half faded nobody reads yet.</summary>
    const float Seen = .5f;

    /// <param name="hasMenu">One may be open within: nobody reads what lies under its sheet.</param>
    public static List<string> Find(Node within, bool hasMenu = false)
    {
        var found = new List<string>();
        var lines = new List<(Label Text, SKRect Ink)>();
        Look(within, SKRect.Create(Stage.Size.X, Stage.Size.Y), lines, found);
        for (int i = 0; i < lines.Count; i++)
            for (int k = i + 1; k < lines.Count; k++)
                if (lines[i].Text != lines[k].Text && SKRect.Intersect(lines[i].Ink, lines[k].Ink) is { Width: > Touch, Height: > Touch } both
                    && !(hasMenu && IsUnderSheet(lines[i].Text, lines[k].Text, both)))
                    found.Add($"{Name(lines[i].Text)} lies on {Name(lines[k].Text)}");
        return found;
    }

    /// <summary>It hides what lies behind it, from the pointer too, and is no button itself.</summary>
    public static bool IsSheet(Node node) =>
        node is { Active: true, Graphic: Image { Enabled: true, TakesPointer: true, Sprite: not (null or "") } } && node.Get<Selectable>() is null;

    static bool IsUnderSheet(Label one, Label other, SKRect area)
    {
        Stage.Order();
        var (below, above) = one.Place < other.Place ? (one, other) : (other, one);
        for (var node = above.Node; node is not null && !below.Node.IsBelow(node); node = node.Parent)
        {
            if (Hides(node))
                return true;
            foreach (var child in node.Children)
                if (Hides(child))
                    return true;
        }
        return false;

        bool Hides(Node node) => IsSheet(node) && ((RectNode)node).CanvasBox.Contains(area);
    }

    static void Look(Node node, SKRect view, List<(Label Text, SKRect Ink)> lines, List<string> found)
    {
        if (!node.Active || node.Get<Group>() is { Alpha: < Seen })
            return;
        if (node is RectNode rect && node.Get<Clip>() is { Enabled: true })
            view = SKRect.Intersect(view, rect.CanvasBox);
        if (node.Graphic is Label { Enabled: true, Vertical: false } label)
            Look(label, view, lines, found);
        foreach (var child in node.Children)
            Look(child, view, lines, found);
    }

    static void Look(Label label, SKRect view, List<(Label Text, SKRect Ink)> lines, List<string> found)
    {
        var layout = label.Arrangement;
        var box = label.Rect.CanvasBox;
        float zoom = label.Rect.Zoom;
        if (label.EndsEarly && view.IntersectsWith(box))
            found.Add($"{Name(label)} ends early");
        foreach (ref readonly var line in layout.Lines)
        {
            float height = layout.FontSize * InkShare, top = line.Top + (line.Height - height) / 2;
            var ink = SKRect.Create(box.Left + line.X * zoom, box.Top + top * zoom, line.Width * zoom, height * zoom);
            // Lists show whole lines alone.
            if (ink.Width < 1 || ink.Top < view.Top || ink.Bottom > view.Bottom || ink.Right < view.Left || ink.Left > view.Right)
                continue;
            if (ink.Left < view.Left - Touch || ink.Right > view.Right + Touch)
                found.Add($"{Name(label)} is cut");
            lines.Add((label, ink));
        }
    }

    static string Name(Label label) => $"{label.Node.Parent?.Name}/{label.Node.Name} '{label.Text.ReplaceLineEndings("|")}'";
}
