namespace Songfeng.Panels;

/// <summary>The game from its title on, for its window and for scripts that play it.</summary>
public class GameStart : SceneStart
{
    /// <summary>Everything is read: the menu of the title can be used.</summary>
    public static bool IsReady => GlobalManager.Instance.State == GlobalState.DataLoaded;

    /// <summary>Begins with what takes longest to paint, before the panel that shows it is read.</summary>
    public static void PaintTitle() => Pictures.Get("title_ground", Backdrop.Size.X, Backdrop.Size.Y);

    /// <summary>Lets frames pass that nobody sees, until its texts are read and its panel stands.</summary>
    public static void RaiseTitle()
    {
        for (; GlobalManager.Instance.State == GlobalState.CheckVersion; Thread.Sleep(1))
            Scene.Blink(0);
    }

    protected override IEnumerator<Wait> Begin()
    {
        Tables.UsePackage();
        UI.Init();
        _ = GlobalManager.Instance;
        // Without its tables the game never gets there; who plays has been told.
        while (!IsReady || GlobalManager.HasError)
            yield return Wait.Frame;
    }

    protected override void Leave(Action go) => GlobalManager.Instance.SaveAndLeave(go);
}
