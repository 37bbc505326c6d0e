namespace Songfeng.Art.Forge;

/// <summary>The colours of iron in the fire: 0 is cold, 1 as white as it gets.</summary>
static class Heat
{
    /// <summary>So many steps there are in the names of pictures.</summary>
    public const int Steps = 10;

    static readonly (float At, SKColor Colour)[] colours =
    [
        (0, Hex("#57524D")), (.16f, Hex("#5E3B30")), (.32f, Hex("#93301E")), (.48f, Hex("#C9431E")), (.64f, Hex("#EC7A29")),
        (.82f, Hex("#F9BE4C")), (1, Hex("#FFF3CF")),
    ];

    public static SKColor Colour(float heat)
    {
        heat = Math.Clamp(heat, 0, 1);
        int i = 1;
        while (i < colours.Length - 1 && heat > colours[i].At)
            i++;
        var from = colours[i - 1];
        var to = colours[i];
        return Mix(from.Colour, to.Colour, (heat - from.At) / (to.At - from.At));
    }

    public static void Shine(SKCanvas c, float x, float y, float r, SKColor colour, float strength, float flat = 1)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(1, flat);
        using var light = SKShader.CreateRadialGradient(new(0, 0), r,
            [colour.A(strength), colour.A(strength * .42f), colour.A(strength * .12f), colour.A(0)], [0f, .3f, .65f, 1f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        c.DrawCircle(0, 0, r, paint);
        c.Restore();
    }
}
