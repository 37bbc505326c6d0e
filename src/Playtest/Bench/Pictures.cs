using Songfeng.Art;
using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Bench;

/// <summary>Every picture that the main screen of a new school shows, painted anew on all cores.</summary>
sealed class PaintedMainScreen() : Figure("art.main", "ms", 250)
{
    const int Times = 9;

    static readonly string[] panels = ["Map", "Main", "Record"];

    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        game.Begin();
        new Founding().Found(Founding.UsualName, newbieMode: false);
        Founding.BeginLife();
        game.Paint();
        var shown = new HashSet<(string Name, float Width, float Height)>();
        foreach (string panel in panels)
            Collect(Finder.Panel(panel) ?? throw new InvalidOperationException($"'{panel}' is not on the main screen."), shown);
        return MedianTime(Times, () => Parallel.ForEach(shown, picture => Painter.Paint(picture.Name, picture.Width, picture.Height, Stage.Scale).Dispose()));
    }

    static void Collect(Node node, HashSet<(string, float, float)> shown)
    {
        if (node is RectNode { IsLive: true } place && node.Get<Image>() is { Sprite: { Length: > 0 } name, Fill: > 0 })
            shown.Add((name, place.Width, place.Height));
        foreach (var child in node.Children)
            Collect(child, shown);
    }
}
