namespace Songfeng.Game.Framework;

public sealed partial class GlobalManager
{
    static readonly Holds pauses = new();

    /// <summary>
    /// Nothing of the game moves until every token is given back: neither models nor anything in scaled time. For as long
    /// as a game is saved or loaded.
    /// </summary>
    public static IDisposable PauseGame() => new Pause();

    /// <summary>Brings a loaded game onto the screen.</summary>
    public void StartGame()
    {
        GameTempValue.Reset();
        Time.StartTime();
        ShowGame();
        Quests.GoOn();
    }

    /// <summary>The party stands somewhere, and the player sees it.</summary>
    public static void ShowGame()
    {
        Panels.Open(Panel.Main);
        Panels.Open(Panel.FloatingMsg);
        Panels.Open(Panel.Map, Paint.Colours);
        Panels.Open(Panel.Record);
        Map.EnterMap();
        Sounds.PlayGameBGM();
        memory?.Settle();
    }

    /// <summary>Drops the running game. One model that fails doesn't keep the others from it.</summary>
    public void UnLoadUserData()
    {
        foreach (var model in ModelList)
            try
            {
                model.UnloadUserData();
            }
            catch (Exception e)
            {
                Log.Error($"{model.FileStem} could not be unloaded", e);
            }
        GameTempValue.Reset();
        EventDispatcher.Broadcast(Events.UnloadUserData);
        memory?.Settle();
    }

    /// <summary>Goes back to the title when this frame has ended; a lost game is told first.</summary>
    public void EndGame(bool showPrompt)
    {
        if (showPrompt)
            Archives.GiveUp();
        StartRoutine(AtFrameEnd());

        IEnumerator<Wait> AtFrameEnd()
        {
            yield return Wait.FrameEnd;
            if (showPrompt)
                TellDefeat();
            else
                EndGameImmediate();
        }
    }

    public void EndGameImmediate()
    {
        Panels.CloseAll();
        UnLoadUserData();
        Panels.Open(Panel.Login);
        Sounds.StopAll();
        Sounds.PlayLoginBgm();
    }

    /// <summary>Ends the program if the player means it. A running game is saved first.</summary>
    public void RequestQuitConfirmation()
    {
        if (IsFounding)
            Panels.Confirm(Texts.GetText("Founding.AskToLeave"), Quit);
        else
            Panels.Confirm(Texts.GetText(Archives.CurArchiveData is null ? "AskQuit" : "AskQuitPlaying"), () => SaveAndLeave(Quit));
    }

    /// <summary>Saves the running game before the player leaves it. If that fails, he decides.</summary>
    public void SaveAndLeave(Action leave)
    {
        StartRoutine(AfterSaving());

        IEnumerator<Wait> AfterSaving()
        {
            yield return Wait.Until(Archives.SaveAutoData());
            if (Archives.HasSaved)
                leave();
            else
                Panels.Confirm(Texts.GetText("AskLeaveUnsaved"), leave);
        }
    }

    /// <summary>The system ends the program: what can be saved is, and nobody is asked.</summary>
    public void SaveAndQuit()
    {
        StartRoutine(AfterSaving());

        IEnumerator<Wait> AfterSaving()
        {
            if (State == GlobalState.DataLoaded)
                yield return Wait.Until(Archives.SaveAutoData());
            Quit();
        }
    }

    /// <summary>What the player has set holds the next time, too, if the window in which he did is still open.</summary>
    static void Quit()
    {
        GlobalUserSettingManager.Save();
        Host.Current.Quit();
    }

    /// <summary>The five have met, and don't know yet what to call themselves.</summary>
    static bool IsFounding => Archives.CurArchiveData is null && People.UserData.ChrMap.Count > 0 && OwnSchool.UserData.SchoolName == "";

    /// <summary>Whoever closes the window on the title leaves nothing behind. If the question can't be asked, the answer is yes.</summary>
    bool AskBeforeClosing()
    {
        if (Archives.CurArchiveData is null && !IsFounding)
        {
            Quit();
            return true;
        }
        Guard.Call(RequestQuitConfirmation);
        if (!Panels.IsAsking)
            SaveAndQuit();
        return true;
    }

    void TellDefeat()
    {
        Sounds.PlayGameOverMusic();
        Panels.Open(Panel.Map, Paint.Ink);
        Quests.Messages.Clear();
        var told = new QuestMessageData { Callback = EndGameImmediate };
        told.Texts.Enqueue(Quests.GetLine("School.Over", OwnSchool.UserData.SchoolName));
        Quests.Messages.Enqueue(told);
        Quests.GoOn();
    }

    sealed class Pause : IDisposable
    {
        readonly IDisposable stop = Clock.Stops.Take(), pause = pauses.Take();

        public Pause() => SetEnabled();

        public void Dispose()
        {
            stop.Dispose();
            pause.Dispose();
            SetEnabled();
        }

        static void SetEnabled()
        {
            foreach (var model in ModelList)
                ((Component)model).Enabled = !pauses.Any;
        }
    }
}
