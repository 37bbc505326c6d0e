namespace Songfeng.Game.Framework;

public sealed partial class ArchiveModel
{
    Routine? loading;

    /// <summary>Saves the running game, if there is one, and goes on with another that was saved.</summary>
    public void ChangeTo(string archiveID, ArchiveSlotData slot, bool auto)
    {
        played = slot;
        GlobalManager.Instance.SaveAndLeave(() => LoadSlot(archiveID, slot.Index, auto));
    }

    /// <summary>Goes on with a saved game. The running one, if there is one, ends when the other has been read.</summary>
    public Routine LoadSlot(string archiveID, int slotIndex, bool auto) => Begin(() =>
    {
        var archive = GetArchive(archiveID) ?? throw new UnreadableDataException(archiveID);
        var slot = archive.GetSlotData(auto, slotIndex);
        if (slot is null or { IsDamaged: true })
            throw new UnreadableDataException($"{archiveID}/{slotIndex}");
        string folder = SlotFolder(archiveID, auto, slotIndex);
        return Task.Run(() =>
        {
            UserFolder.Return(folder);
            var files = SaveFiles.Load(folder, slot.Files);
            files.Change(Renames.Skip(slot.Renames));
            return files;
        });
    }, () =>
    {
        // Not earlier: who closes the program while it loads must not save half a game.
        CurArchiveData = GetArchive(archiveID);
        wentOn = Clock.Now;
        Founding.GoOn();
    });

    /// <summary>Makes a new world and asks the player for the school.</summary>
    public Routine LoadOnStart() => Begin(
        () => Task.FromResult(SaveFiles.None),
        () => GlobalManager.Panels.Open(Panel.CreateSchool));

    /// <summary>One game is loaded at a time: who asks meanwhile waits for that one.</summary>
    Routine Begin(Func<Task<SaveFiles>> read, Action begin) => loading is { IsDone: false } ? loading : loading = StartRoutine(Load(read, begin));

    /// <summary>Takes all models through the passes of a game that begins. If that fails, it ends at the title.</summary>
    IEnumerator<Wait> Load(Func<Task<SaveFiles>> read, Action begin)
    {
        while (saving is { IsDone: false })
            yield return Wait.Frame;
        GlobalManager.BeginProgress(2 * GlobalManager.ModelList.Count);
        GlobalManager.Panels.Open(Panel.Loading);
        using var pause = GlobalManager.PauseGame();
        yield return Wait.Frame;

        // The running game ends only when the other one has been read.
        Exception? failure = null;
        var files = SaveFiles.None;
        var reading = Try(read, ref failure);
        while (reading is { IsCompleted: false } && !TimeSlice.IsEndless)
            yield return Wait.Frame;
        if (reading is not null)
            files = Try(() => reading.GetAwaiter().GetResult(), ref failure);
        if (failure is not null)
        {
            GlobalManager.Panels.Close(Panel.Loading);
            Tell(failure);
            yield break;
        }

        // Whoever closed the program meanwhile is still being saved.
        while (saving is { IsDone: false })
            yield return Wait.Frame;
        GlobalManager.Panels.CloseAll();
        GlobalManager.Instance.UnLoadUserData();
        GlobalManager.Panels.Open(Panel.Loading);
        var slice = new TimeSlice();
        Action<IModel>[] passes = [m => m.LoadUserData(files!), m => m.AfterLoadUserData()];
        foreach (var pass in passes)
            foreach (var model in GlobalManager.ModelList)
            {
                if (failure is not null)
                    break;
                Try(() => pass(model), ref failure);
                GlobalManager.CountProgress();
                if (slice.IsOver)
                {
                    yield return Wait.Frame;
                    slice.Restart();
                }
            }

        pause.Dispose();
        if (failure is null)
            Try(begin, ref failure);
        // What has begun stands still until it lies whole on the screen, two frames long. Scripts never lack a picture.
        using (GlobalManager.PauseGame())
            for (int whole = 0; whole < 2 && failure is null && !TimeSlice.IsEndless; whole = Pictures.AreMissing ? 0 : whole + 1)
                yield return Wait.Frame;
        GlobalManager.Panels.Close(Panel.Loading);
        if (failure is null)
            yield break;
        GlobalManager.Instance.EndGameImmediate();
        Tell(failure);

        // A damaged file is nobody's fault; whatever else fails is one of the game, and is told as what it is.
        static void Tell(Exception failure)
        {
            if (failure is UnreadableDataException)
                Log.Warning($"The game could not be loaded: {failure}");
            else
                Log.Error("The game could not be loaded", failure);
            GlobalManager.ShowError(Texts.GetText("LoadFailed"));
        }
    }

    static void Try(Action step, ref Exception? failure) => Try(() =>
    {
        step();
        return true;
    }, ref failure);

    static T? Try<T>(Func<T> step, ref Exception? failure)
    {
        try
        {
            return step();
        }
        catch (Exception e)
        {
            failure = e;
            return default;
        }
    }
}
