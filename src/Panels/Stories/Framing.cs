using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Some pictures are seen past what stands nearest in their land, a trunk or the corner of a roof: at the side on which it hides nobody and nothing
/// that can be read.
/// </summary>
public sealed class Framing : Component
{
    const float Width = 1920, Height = 1080;

    /// <summary>So far from the other side of the screen begins a trunk, and from there and from above a bough.</summary>
    const float Trunk = 1690, BoughEnd = 1320, Bough = 340;

    /// <param name="thing">Its picture; null where nothing stands so near.</param>
    /// <param name="taken">The side at which somebody looks on, as that of <see cref="Onlooker"/>.</param>
    /// <param name="seen">Boxes on the screen that it may not cover.</param>
    internal void Show(string? thing, Moment moment, int taken, IReadOnlyCollection<SKRect> seen)
    {
        int first = moment.DrawForStory(2, 6) == 0 ? 1 : -1;
        int side = thing is null ? 0
            : new[] { first, -first }.FirstOrDefault(side => side != taken && !seen.Any(box => Hides(box, side)));
        Node.Active = side != 0;
        if (side == 0)
            return;
        var image = Node.Get<Image>()!;
        image.ChangeTo(side > 0 ? thing : AtLeft(thing!));
        Rect.Size = image.NativeSize * (Backdrop.Size.Y / Height);
        Rect.AnchorMin = Rect.AnchorMax = new((side + 1) / 2f, .5f);
        Rect.Position = new(-side * Rect.Width / 2, 0);
    }

    /// <summary>In its picture the land is the second word.</summary>
    static string AtLeft(string thing)
    {
        string[] words = thing.Split('_');
        words[1] += "-left";
        return string.Join('_', words);
    }

    static bool Hides(SKRect box, int side)
    {
        float reach = side > 0 ? box.Right : Width - box.Left;
        return box.Bottom > 0 && (reach > Trunk || box.Top < Bough && reach > BoughEnd);
    }
}
