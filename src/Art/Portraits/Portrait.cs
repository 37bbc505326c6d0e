namespace Songfeng.Art.Portraits;

/// <summary>Whole people: all layers painted onto one canvas.</summary>
public static class Portrait
{
    /// <summary>What small pictures show of a portrait.</summary>
    public static readonly SKRect Head = SKRect.Create(91, 72, 330, 330);

    /// <summary>Fills the square of <see cref="PortraitLayers.Side"/> units. Clothes are cut for whoever wears them.</summary>
    public static void Paint(SKCanvas canvas, Look look)
    {
        var face = PartName.Parse(look[PortraitLayer.Face].Sprite ?? "");
        foreach (var layer in PortraitLayers.Order)
        {
            var part = look[layer];
            if (part.Sprite is null || PartName.Parse(part.Sprite) is not { } name)
                continue;
            canvas.Save();
            if (part is not { Size: 1, X: 0, Y: 0 })
            {
                const float Half = PortraitLayers.Side / 2;
                var middle = layer.Middle();
                canvas.Translate(Half + middle.X + part.X, Half - middle.Y - part.Y);
                canvas.Scale(part.Size);
                canvas.Translate(-Half - middle.X, middle.Y - Half);
            }
            PartPictures.PaintInPlace(canvas, layer == PortraitLayer.Cloth ? name with { Woman = face?.Woman ?? name.Woman } : name);
            canvas.Restore();
        }
    }
}
