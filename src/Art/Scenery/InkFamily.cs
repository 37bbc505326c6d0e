namespace Songfeng.Art.Scenery;

/// <summary>Any other picture as an ink wash, "ink_" before its name: what stands behind a pause, a prologue or the end of a game.</summary>
public sealed class InkFamily : IPictureFamily
{
    const string First = "ink_";

    static readonly InkEffect effect = new();

    public IEnumerable<string> Names => ["ink_scene_home_spring", "ink_battle_bg_school0"];

    public PictureInfo? Find(string name) =>
        name.StartsWith(First, StringComparison.Ordinal) && Painter.Find(Inner(name)) is { } info ? info with { Bleed = 0 } : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        using var plain = Painter.Paint(Inner(name), width, height, 1);
        using var washed = effect.Apply(plain);
        canvas.DrawImage(washed, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear));
    }

    static string Inner(string name) => name[First.Length..];
}
