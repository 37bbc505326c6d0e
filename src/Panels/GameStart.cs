namespace Songfeng.Panels;

/// <summary>The way into the game, for its window and for scripts that play it.</summary>
public static class GameStart
{
    /// <summary>Brings up the title; the rest is read in the frames that follow.</summary>
    public static void Begin()
    {
        Tables.UsePackage();
        UI.Init();
        _ = GlobalManager.Instance;
    }

    /// <summary>Begins with what takes longest to paint, before the panel that shows it is read.</summary>
    public static void PaintTitle() => Pictures.Get("title_ground", Backdrop.Size.X, Backdrop.Size.Y);

    /// <summary>Lets frames pass that nobody sees, until its texts are read and its panel stands.</summary>
    public static void RaiseTitle()
    {
        for (; GlobalManager.Instance.State == GlobalState.CheckVersion; Thread.Sleep(1))
            Scene.Blink(0);
    }

    /// <summary>Everything is read: the menu of the title can be used.</summary>
    public static bool IsReady => GlobalManager.Instance.State == GlobalState.DataLoaded;
}
