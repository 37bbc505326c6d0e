using System.Globalization;

namespace Songfeng.Game.Framework;

public sealed partial class ArchiveModel
{
    /// <summary>A game that fails within so many seconds after the player has gone on with it is likely to do so each time.</summary>
    const int Soon = 60;

    Routine? saving;

    /// <summary>The one that runs has no notice: the player goes on, and what he does meanwhile isn't in it.</summary>
    bool isUnseen;

    Task writing = Task.CompletedTask;

    /// <summary>What the player went on from last: it makes no room for new automatic saves.</summary>
    ArchiveSlotData? played;

    /// <summary>When the player went on with the running game; null for a new one, which may have no other save.</summary>
    double? wentOn;

    /// <summary>
    /// What was saved when the player turned away. The next automatic save takes its place: whoever turns back and forth keeps the older ones.
    /// </summary>
    ArchiveSlotData? passing;

    /// <summary>What had been told when the game was last saved.</summary>
    long told;

    /// <summary>Whether the last save came to a good end, also when there was nothing to save.</summary>
    public bool HasSaved { get; private set; }

    /// <summary>Saves into a slot of the player's.</summary>
    public Routine SaveData(int index) => Begin(index, auto: false);

    /// <summary>
    /// Saves into the next automatic slot and shows that it does. Below the notice of another save nothing happens: who asks meanwhile waits for that one.
    /// </summary>
    public Routine SaveAutoData() => IsSaving && !isUnseen ? saving! : Begin(0, auto: true);

    /// <summary>
    /// The player turns to another program. He may end the session there, and never come back: what he has played since the last save is
    /// kept, without a word.
    /// </summary>
    public void SaveInPassing()
    {
        // A fight that is saved goes on without its poison, and whoever looks through his saved games still finds what he sees.
        if (!IsSaving && GlobalUserSettingManager.Setting.AutoSave && Time.TimeStop == 0 && told != EventDispatcher.Told)
            Begin(0, auto: true, inPassing: true);
    }

    /// <summary>For a program that has no other frame to live.</summary>
    /// <param name="hasFailed">Then a game that the player has only just gone on with isn't saved: each time it fails it would cost an older save.</param>
    public void SaveNow(bool hasFailed = false)
    {
        TimeSlice.Length = TimeSpan.MaxValue;
        Task.WhenAny(writing).Wait();
        if (CurArchiveData is not { } archive || hasFailed && Clock.Now - wentOn < Soon)
            return;
        // Another save that this one cuts short isn't listed yet, and would be one too many.
        if (archive.MaxAutoSlotID < 0 || archive.GetSlotData(auto: true, archive.MaxAutoSlotID) is not null)
            archive.MaxAutoSlotID++;
        for (var steps = SaveGame(archive, archive.MaxAutoSlotID, auto: true); steps.MoveNext();)
        {
        }
    }

    bool IsSaving => saving is { IsDone: false };

    Routine Begin(int index, bool auto, bool inPassing = false)
    {
        isUnseen = inPassing;
        return saving = StartRoutine(Save(IsSaving ? saving : null, index, auto, inPassing));
    }

    /// <summary>One game is saved at a time, behind the one before.</summary>
    IEnumerator<Wait> Save(Routine? before, int index, bool auto, bool inPassing)
    {
        if (before is not null)
        {
            GlobalManager.Panels.Open(Panel.AutoSave);
            yield return Wait.Until(before);
        }
        HasSaved = CurArchiveData is null;
        if (CurArchiveData is not { } archive)
        {
            GlobalManager.Panels.Close(Panel.AutoSave);
            yield break;
        }
        if (!inPassing)
            GlobalManager.Panels.Open(Panel.AutoSave);
        if (auto)
            index = ++archive.MaxAutoSlotID;
        // The player goes on from what is saved.
        using (GlobalManager.PauseGame())
        {
            yield return Wait.Frame;
            // Whoever left twice has ended the game meanwhile: an empty world is no save.
            if (CurArchiveData == archive)
                yield return Wait.Until(StartRoutine(SaveGame(archive, index, auto, inPassing)));
            else
                HasSaved = true;
        }
        if (!auto)
            EventDispatcher.Broadcast(Events.SaveArchive.ShowArchives);
        if (!inPassing)
            GlobalManager.Panels.Close(Panel.AutoSave);
    }

    IEnumerator<Wait> SaveGame(ArchiveData archive, int index, bool auto, bool inPassing = false)
    {
        told = EventDispatcher.Told;
        Fight.KeepResult();
        if (archive.IsDamaged)
        {
            // Nobody else knows the names any more.
            var school = OwnSchool.UserData;
            archive.SchoolName = school.SchoolName;
            archive.LeaderName = school.LeaderSurname + school.LeaderPersonalName;
            archive.NewbieMode = school.NewbieMode;
        }
        var now = DateTime.Now;
        var header = new ArchiveSlotData
        {
            Index = index,
            SchoolName = archive.SchoolName,
            LeaderName = archive.LeaderName,
            SaveTime = now.ToString(ArchiveSlotData.MinuteFormat, CultureInfo.InvariantCulture),
            SavedAt = now.ToUniversalTime(),
            GameTime = OwnSchool.IsLastNight ? Quests.GetQuestInfo(IDs.LastNight)!.GetName() : Time.GetShortChineseDate(),
            Memory = Texts.FormatTextID("Archive.Memory", Map.GetCurLocation()?.GetName(),
                Map.GetCurLocation()?.GetRegionName(Map.CurRegionID), People.GetPlayerChrIDList().Count),
            Comment = archive.GetSlotData(auto, index)?.Comment,
            Renames = Renames.Count,
        };
        var files = new Task<SaveFiles>(WriteFiles);
        if (TimeSlice.IsEndless)
            files.RunSynchronously();
        else
        {
            Scene.StandStillFor(files);
            yield return Wait.Frame;
        }
        ArchiveSlotData? spare = null;
        writing = Task.Run(() =>
        {
            WriteSlot(archive, header, files.GetAwaiter().GetResult(), auto);
            // What the player went on from makes no room. Chosen only now, for meanwhile he may have gone on from another, or noted the last one.
            if (auto)
                spare = archive.AutoSlots.Find(slot => slot == passing && slot != played)
                    ?? (archive.AutoSlots.Count >= MaxAutoSlotCount ? archive.AutoSlots.Find(slot => slot != played) : null);
            if (spare is not null && !TryDelete(SlotFolder(archive.ID, auto, spare.Index)))
                spare = null;
        });
        while (!writing.IsCompleted && !TimeSlice.IsEndless)
            yield return Wait.Frame;
        try
        {
            writing.GetAwaiter().GetResult();
            Enter(archive, header, auto);
            if (spare is not null)
                archive.AutoSlots.Remove(spare);
            if (auto)
                passing = inPassing ? header : null;
            HasSaved = true;
        }
        catch (Exception e) when (inPassing)
        {
            // Whoever turns away ten times would find ten notices. If it stays so, the next save tells.
            Log.Warning($"Nothing was saved in passing: {e}");
        }
        catch (Exception e)
        {
            FileFailure.Tell("Failed.Save", e);
        }
    }

    static SaveFiles WriteFiles()
    {
        var files = new SaveFiles();
        foreach (var model in GlobalManager.ModelList)
            model.SaveGame(files);
        return files;
    }

    /// <summary>On a worker. The old slot stays whole until the new one is.</summary>
    static void WriteSlot(ArchiveData archive, ArchiveSlotData header, SaveFiles files, bool auto)
    {
        string folder = ArchiveFolder(archive.ID), temp = Path.Combine(folder, Temp);
        UserFolder.Empty(temp);
        files.Save(temp);
        header.Files = files.Fingerprints();
        UserFolder.Write(Path.Combine(temp, SlotHeader), Text(header));
        if (archive.IsDamaged || !File.Exists(Path.Combine(folder, ArchiveHeader)))
            UserFolder.Replace(Path.Combine(folder, ArchiveHeader), Text(archive));
        UserFolder.ReplaceFolder(temp, SlotFolder(archive.ID, auto, header.Index));
    }

    void Enter(ArchiveData archive, ArchiveSlotData header, bool auto)
    {
        archive.IsDamaged = false;
        ArchiveDataMap[archive.ID] = archive;
        if (!auto)
        {
            archive.ManualSlots[header.Index] = header;
            return;
        }
        archive.AutoSlots.Add(header);
    }

    /// <summary>On a worker: fifty files take longer than a frame.</summary>
    static bool TryDelete(string folder)
    {
        try
        {
            UserFolder.DeleteFolder(folder);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The oldest automatic save stays: {e.Message}");
            return false;
        }
    }
}
