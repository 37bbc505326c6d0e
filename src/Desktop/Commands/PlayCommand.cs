using Songfeng.Desktop.Window;
using Songfeng.Engine;
using Songfeng.Game;

namespace Songfeng.Desktop.Commands;

/// <summary>The game as its players know it.</summary>
static class PlayCommand
{
    public static int Run(string[] words)
    {
        Pictures.Source = new PaintedPictures();
        using var window = new GameWindow();
        GameStart.Begin();
        while (!Host.Current.HasQuit)
            window.Frame();
        return 0;
    }
}
