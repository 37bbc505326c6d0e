using System.Globalization;
using System.Text;

namespace Songfeng.Art.Portraits;

/// <summary>One sprite of a portrait: how large and how far from its usual place, y upwards.</summary>
public readonly record struct LookPart(string? Sprite, float Size = 1, float X = 0, float Y = 0);

/// <summary>
/// What somebody looks like: a sprite for each of the twelve layers. <see cref="Painter"/> paints the whole person under
/// the name <see cref="Picture"/>, and the head alone with "head" in place of "portrait".
/// </summary>
public sealed class Look
{
    static readonly PortraitLayer[] hairy =
        [PortraitLayer.ForeHair, PortraitLayer.MiddleHair, PortraitLayer.BackHair, PortraitLayer.LEyebrow, PortraitLayer.REyebrow, PortraitLayer.Beard];

    readonly LookPart[] parts = new LookPart[PortraitLayers.Order.Length];

    public LookPart this[PortraitLayer layer]
    {
        get => parts[(int)layer];
        set => parts[(int)layer] = value;
    }

    /// <summary>The name of the portrait.</summary>
    public string Picture => "portrait_" + this;

    /// <summary>"sprite@size,x,y|sprite|..."; null when any of it is no sprite of a portrait.</summary>
    public static Look? Parse(ReadOnlySpan<char> text)
    {
        var look = new Look();
        foreach (var range in text.Split('|'))
        {
            var word = text[range];
            int at = word.IndexOf('@');
            string sprite = (at < 0 ? word : word[..at]).ToString();
            if (PartName.Parse(sprite) is not { } name || !PartPictures.Knows(name))
                return null;
            Span<float> place = [1, 0, 0];
            if (at >= 0)
            {
                var numbers = word[(at + 1)..];
                int i = 0;
                foreach (var number in numbers.Split(','))
                    if (i == 3 || !float.TryParse(numbers[number], NumberStyles.Float, CultureInfo.InvariantCulture, out place[i++]))
                        return null;
            }
            look[name.Layer] = new(sprite, place[0], place[1], place[2]);
        }
        look.Grizzle();
        return look;
    }

    /// <summary>Whoever has the face of fifty isn't black-haired as at twenty.</summary>
    void Grizzle()
    {
        if (PartName.Parse(this[PortraitLayer.Face].Sprite ?? "") is not { Age: >= Ageing.Ageing })
            return;
        foreach (var layer in hairy)
            if (PartName.Parse(this[layer].Sprite ?? "") is { Age: < Ageing.Ageing } part)
                this[layer] = this[layer] with { Sprite = (part with { Age = Ageing.Ageing }).ToString() };
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var part in parts)
        {
            if (part.Sprite is not { } sprite)
                continue;
            if (text.Length > 0)
                text.Append('|');
            text.Append(sprite.EndsWith(".png", StringComparison.Ordinal) ? sprite.AsSpan(0, sprite.Length - 4) : sprite);
            // added to 0, because the same place must not have two names
            float size = MathF.Round(part.Size, 3), x = 0 + MathF.Round(part.X, 2), y = 0 + MathF.Round(part.Y, 2);
            if ((size, x, y) != (1, 0, 0))
                text.Append(CultureInfo.InvariantCulture, $"@{size},{x},{y}");
        }
        return text.ToString();
    }
}
