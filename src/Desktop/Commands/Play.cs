using Songfeng.Desktop.Window;
using Songfeng.Engine;

namespace Songfeng.Desktop.Commands;

/// <summary>The game as its players know it.</summary>
static class Play
{
    public static int Run(string[] words)
    {
        Pictures.Source = new PaintedPictures();
        using var window = new GameWindow();
        window.Run();
        return 0;
    }
}
