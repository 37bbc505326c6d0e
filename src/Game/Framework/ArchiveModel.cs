using System.Buffers;
using System.Globalization;

namespace Songfeng.Game.Framework;

/// <summary>
/// The saved games: an archive for each school, with numbered slots that the player fills and some that the game fills
/// by itself. A slot is a folder with a header and a file for each model.
/// </summary>
public sealed partial class ArchiveModel : ModelBase<ArchiveModel>
{
    public const int MaxSlotCount = 10, MaxAutoSlotCount = 5;
    const int LargestHeader = 1 << 20;

    /// <summary>Numbers of automatic slots only grow. One that comes from elsewhere with such a number gets another.</summary>
    const int LargestSlot = 1_000_000_000;

    /// <summary>Spelt as players have it on their disks.</summary>
    const string ArchiveHeader = "Archieve.json";
    const string SlotHeader = "ArchiveSlot.json", Manual = "Manual", Auto = "Auto", Temp = "Temp";

    /// <summary>What the game has called otherwise over the years, the oldest first.</summary>
    public List<NewName> Renames { get; private set; } = [];

    /// <summary>All archives that have been saved, by id.</summary>
    public SortedDictionary<string, ArchiveData> ArchiveDataMap { get; } = new(StringComparer.Ordinal);

    /// <summary>The names of folders with a school that are links. None is followed.</summary>
    public IReadOnlyList<string> Linked { get; private set; } = [];

    /// <summary>The archive of the running game. Without one nothing is saved.</summary>
    public ArchiveData? CurArchiveData { get; private set; }

    /// <summary>The running game becomes one of its own. It is listed when it is first saved.</summary>
    public void BeginArchive(string schoolName, string leaderName, bool newbieMode) => CurArchiveData = new()
    {
        ID = DateTimeOffset.Now.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture),
        SchoolName = schoolName,
        LeaderName = leaderName,
        NewbieMode = newbieMode,
    };

    /// <summary>What was saved last of all that can be read, by the player or by the game; null if nothing was.</summary>
    public (ArchiveData Archive, ArchiveSlotData Slot, bool IsAuto)? FindLatest() => ArchiveDataMap.Values
        .SelectMany(static archive => archive.ManualSlots.Select(slot => (archive, slot, false))
            .Concat(archive.AutoSlots.Select(slot => (archive, slot: (ArchiveSlotData?)slot, true))))
        .Where(static saved => saved.slot is { IsDamaged: false })
        .OrderBy(static saved => saved.slot!.SavedAt)
        .Select(static saved => ((ArchiveData, ArchiveSlotData, bool)?)saved!).LastOrDefault();

    public ArchiveData? GetArchive(string id) => ArchiveDataMap.GetValueOrDefault(id);

    /// <summary>Keeps a header that the player has changed. A damaged one stays as it is: somebody may still mend it.</summary>
    public void SaveSlotData(string archiveID, ArchiveSlotData slotData, bool auto)
    {
        if (slotData.IsDamaged)
            return;
        // What he has noted he wants to find again.
        if (slotData == passing)
            passing = null;
        string folder = SlotFolder(archiveID, auto, slotData.Index);
        FileFailure.Try("Failed.Note", () =>
        {
            UserFolder.Return(folder);
            UserFolder.Replace(Path.Combine(folder, SlotHeader), Text(slotData));
        });
    }

    public void DeleteManualSlot(string id, int index) => FileFailure.Try("Failed.Delete", () =>
    {
        UserFolder.DeleteFolder(SlotFolder(id, auto: false, index));
        if (GetArchive(id) is { } archive)
            archive.ManualSlots[index] = null;
    });

    public void DeleteAutoSlot(string id, ArchiveSlotData slotData) => FileFailure.Try("Failed.Delete", () =>
    {
        UserFolder.DeleteFolder(SlotFolder(id, auto: true, slotData.Index));
        GetArchive(id)?.AutoSlots.Remove(slotData);
    });

    public void DeleteArchive(string id) => FileFailure.Try("Failed.Delete", () =>
    {
        UserFolder.DeleteFolder(ArchiveFolder(id));
        if (!ArchiveDataMap.Remove(id, out var archive))
            return;
        // The running game may belong to it, and lists it again when it is next saved.
        Array.Clear(archive.ManualSlots);
        archive.AutoSlots.Clear();
    });

    public override void InitModel() => FindArchives();

    public override void LoadGameData() => Tables.LoadGame<List<NewName>>("Renames", table => Renames = table);

    public override void UnloadUserData() => (CurArchiveData, passing, wentOn) = (null, null, null);

    /// <summary>The running game is lost. Whoever ends the program now doesn't save it.</summary>
    internal void GiveUp() => CurArchiveData = null;

    /// <summary>Looks for what is on the disk, and mends what was cut short.</summary>
    public void FindArchives()
    {
        ArchiveDataMap.Clear();
        string root = UserFolder.At("User");
        UserFolder.Sweep(root);
        foreach (string folder in UserFolder.Folders(root).Where(static folder => !UserFolder.IsGone(folder)))
            try
            {
                if (FindArchive(folder) is { } archive)
                    ArchiveDataMap.Add(archive.ID, archive);
            }
            catch (Exception e)
            {
                Log.Warning($"存档出错: {folder}: {e}");
            }
        Linked = [.. UserFolder.Links(root).Where(static link => File.Exists(Path.Combine(link, ArchiveHeader))).Select(Path.GetFileName)!];
        foreach (string link in Linked)
            Log.Warning($"The school in {link} isn't listed, for its folder is a link.");
    }

    static ArchiveData? FindArchive(string folder)
    {
        string unfinished = Path.Combine(folder, Temp);
        UserFolder.Tidy(Path.Combine(folder, Manual), unfinished);
        UserFolder.Tidy(Path.Combine(folder, Auto), unfinished);
        if (Slots(Path.Combine(folder, Auto)) is [.., >= LargestSlot] numbers)
            UserFolder.CountAnew(Path.Combine(folder, Auto), numbers);
        int[] manual = Slots(Path.Combine(folder, Manual)), auto = Slots(Path.Combine(folder, Auto));
        if (manual.Length + auto.Length == 0 && !File.Exists(Path.Combine(folder, ArchiveHeader)))
        {
            // A first save that was cut short.
            if (UserFolder.HasFolder(unfinished))
                UserFolder.DeleteFolder(folder);
            return null;
        }
        var archive = ReadHeader<ArchiveData>(Path.Combine(folder, ArchiveHeader)) ?? new() { SchoolName = Unknown, LeaderName = Unknown, IsDamaged = true };
        archive.ID = Path.GetFileName(folder);
        foreach (int index in manual)
            if (index < MaxSlotCount)
                archive.ManualSlots[index] = FindSlot(archive.ID, auto: false, index);
        foreach (int index in auto)
        {
            archive.AutoSlots.Add(FindSlot(archive.ID, auto: true, index));
            archive.MaxAutoSlotID = index;
        }
        return archive;
    }

    /// <summary>The numbers of the slots in a folder. Folders with other names are none of ours.</summary>
    static int[] Slots(string folder) =>
    [
        .. UserFolder.Folders(folder)
            .Select(f => int.TryParse(Path.GetFileName(f), NumberStyles.None, null, out int n) ? n : -1)
            .Where(n => n is >= 0 and < int.MaxValue).Order(),
    ];

    static ArchiveSlotData FindSlot(string archiveID, bool auto, int index)
    {
        var slot = ReadHeader<ArchiveSlotData>(Path.Combine(SlotFolder(archiveID, auto, index), SlotHeader));
        if (slot is null or { Files.Count: 0 })
            slot = new() { SchoolName = Unknown, LeaderName = Unknown, GameTime = Unknown, IsDamaged = true };
        slot.Index = index;
        if (slot.SavedAt == default)
            _ = DateTime.TryParseExact(slot.SaveTime, ArchiveSlotData.MinuteFormat, CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal, out slot.SavedAt);
        return slot;
    }

    static string Unknown => Texts.GetText("Archive.Unknown");

    static T? ReadHeader<T>(string file) where T : class
    {
        try
        {
            return Json.Read<T>(PlainFile.Read(new(file), LargestHeader));
        }
        catch (Exception e)
        {
            Log.Warning($"{file} is damaged: {e.Message}");
            return null;
        }
    }

    /// <exception cref="ArgumentException">The id is no plain folder name: it could lead anywhere.</exception>
    static string ArchiveFolder(string id) => id is "" or "." or ".." || id.AsSpan().ContainsAny('/', '\\', ':')
        ? throw new ArgumentException($"'{id}' is no archive.")
        : UserFolder.At("User", id);

    static string SlotFolder(string archiveID, bool auto, int index) =>
        Path.Combine(ArchiveFolder(archiveID), auto ? Auto : Manual, index.ToString(CultureInfo.InvariantCulture));

    static ReadOnlySpan<byte> Text<T>(T data)
    {
        var text = new ArrayBufferWriter<byte>();
        Json.Write(text, data);
        return text.WrittenSpan;
    }
}
