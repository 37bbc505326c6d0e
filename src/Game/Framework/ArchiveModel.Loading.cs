namespace Songfeng.Game.Framework;

public sealed partial class ArchiveModel
{
    /// <summary>Ends the running game, if there is one, and goes on with a saved one.</summary>
    public Routine LoadSlot(string archiveID, int slotIndex, bool auto) => StartRoutine(Load(() =>
    {
        var archive = GetArchive(archiveID) ?? throw new UnreadableDataException(archiveID);
        var slot = archive.GetSlotData(auto, slotIndex);
        if (slot is null or { IsDamaged: true })
            throw new UnreadableDataException($"{archiveID}/{slotIndex}");
        string folder = SlotFolder(archiveID, auto, slotIndex);
        return Task.Run(() => SaveFiles.Load(folder, slot.Files));
    }, () =>
    {
        // Not earlier: who closes the program while it loads must not save half a game.
        mCurArchiveData = GetArchive(archiveID);
        GlobalManager.Instance.StartGame();
    }));

    /// <summary>Makes a new world and asks the player for the school.</summary>
    public Routine LoadOnStart() => StartRoutine(Load(
        () => Task.FromResult(SaveFiles.None),
        () => GlobalManager.Panels.OpenUnique(PanelEnum.CreateSchool)));

    /// <summary>Takes all models through the passes of a game that begins. Whatever fails ends at the title.</summary>
    IEnumerator<Wait> Load(Func<Task<SaveFiles>> read, Action begin)
    {
        while (saving is { IsDone: false })
            yield return Wait.Frame;
        GlobalManager.Panels.CloseAll();
        GlobalManager.Instance.UnLoadUserData();
        GlobalManager.BeginProgress(2 * GlobalManager.ModelList.Count);
        GlobalManager.Panels.OpenUnique(PanelEnum.Loading);
        var pause = GlobalManager.PauseGame();
        yield return Wait.Frame;

        Exception? failure = null;
        var files = SaveFiles.None;
        var reading = Try(read, ref failure);
        while (reading is { IsCompleted: false } && !TimeSlice.IsEndless)
            yield return Wait.Frame;
        if (reading is not null)
            files = Try(() => reading.GetAwaiter().GetResult(), ref failure);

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
        GlobalManager.Panels.CloseUnique(PanelEnum.Loading);
        if (failure is null)
            yield break;
        Log.Warning($"The game could not be loaded: {failure}");
        GlobalManager.Instance.EndGameImmediate();
        GlobalManager.ShowError(LocalizationManager.Instance.GetText("LoadFailed"));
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
