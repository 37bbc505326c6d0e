using Songfeng.Desktop.Window;
using Songfeng.Engine;
using Songfeng.Game;
using Songfeng.Game.Data;

namespace Songfeng.Desktop.Commands;

/// <summary>The game as its players know it.</summary>
static class PlayCommand
{
    public static int Run(string[] words)
    {
        Log.UseFile(UserFolder.At("logs", "songfeng.log"));
        using var window = Open();
        while (!Host.Current.HasQuit)
            window.Frame();
        return 0;
    }

    public static GameWindow Open()
    {
        Pictures.Source = new PaintedPictures();
        GameStart.Begin();
        // The first frame sends workers to read, which they do while the window is made.
        Scene.Frame(0);
        var window = new GameWindow();
        GameStart.PaintTitle();
        return window;
    }
}
