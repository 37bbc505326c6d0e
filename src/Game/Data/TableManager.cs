namespace Songfeng.Game.Data;

/// <summary>
/// Reads the game's tables. Files are read, deciphered and parsed by workers; the results are handed over on the main
/// thread, on a later frame, in the order in which they were asked for.
/// </summary>
public sealed class TableManager : Singleton<TableManager>
{
    readonly Queue<Request> requests = [];
    readonly TimeSlice slice = new();
    readonly Dictionary<string, IPack> packs = [];

    /// <summary>The text of each table as authors write it; null for the package, which holds what has been made of them.</summary>
    Func<string, byte[]?>? written;
    DataRequests current = new();

    /// <summary>Hears of every table as it was read, before anybody works with it.</summary>
    public event Action<string, object>? TableRead;

    sealed record Request(DataRequests Group, string Stem, Task Reading, Action HandOver);

    /// <summary>Takes the tables of the finished <see cref="Package"/>, as the game does when nobody says otherwise.</summary>
    public void UsePackage() => written = null;

    /// <summary>Takes the tables as authors write them, from "content/data" or a folder like it. A member that no code reads is an error then.</summary>
    public void UsePlain(string folder) => written = stem => PlainData.Read(folder, stem);

    /// <summary>
    /// Asks for a table. A missing or broken one is logged and fails the start of the game, unless it is optional:
    /// then <paramref name="use"/> is just not called.
    /// </summary>
    public void LoadGame<T>(string stem, Action<T> use, bool optional = false) where T : class
    {
        var source = written;
        var reading = Task.Run(() => source is null ? (T?)ReadPackage(stem) : source(stem) is { } text ? Json.Read<T>(text, allMembersKnown: true) : null);
        var group = current;
        group.Open++;
        requests.Enqueue(new(group, stem, reading, () =>
        {
            if (reading.GetAwaiter().GetResult() is { } data)
            {
                TableRead?.Invoke(stem, data);
                if (data is IPack pack)
                    packs[stem] = pack;
                use(data);
            }
            else if (!optional)
                throw new FileNotFoundException("There is no such table");
        }));
        if (TimeSlice.IsEndless)
            Scene.Post(HandOver);
        else
            reading.ContinueWith(_ => Scene.Post(HandOver), TaskContinuationOptions.ExecuteSynchronously);
    }

    /// <summary>Asks for a table of many entries, and takes up their texts.</summary>
    public void LoadEntries<T>(string stem, Action<OrderedDictionary<string, T>> use) where T : TableEntry =>
        LoadGame<BuildPackData<T>>(stem, pack =>
        {
            foreach (var (id, entry) in pack.DataMap)
            {
                entry.ID = id;
                if (pack.TextMap.TryGetValue(id, out var texts))
                    entry.Words = texts;
            }
            use(pack.DataMap);
        });

    /// <summary>Whether any entry has these words in its texts.</summary>
    public bool Contain(string words) => packs.Values.Any(pack => pack.Texts.Any(texts => texts.Contains(words)));

    /// <summary>Runs the action and tells how far what it asks for has come, and what that asks for in its turn.</summary>
    public DataRequests Follow(Action asking)
    {
        var group = new DataRequests();
        InGroup(group, "", asking);
        return group;
    }

    /// <summary>Where a table lies in the package.</summary>
    public static string GetPackedFile(string stem) => $"game_data/Game/{stem}.table";

    static object? ReadPackage(string stem)
    {
        string path = Package.PathOf(GetPackedFile(stem));
        return File.Exists(path) ? PackedTable.Read(PackedData.Decipher(File.ReadAllBytes(path))) : null;
    }

    void HandOver()
    {
        slice.Restart();
        while (requests.TryPeek(out var next) && (next.Reading.IsCompleted || TimeSlice.IsEndless))
        {
            if (slice.IsOver)
            {
                Scene.Post(HandOver);
                return;
            }
            requests.Dequeue();
            InGroup(next.Group, next.Stem, next.HandOver);
            next.Group.Open--;
        }
    }

    void InGroup(DataRequests group, string stem, Action action)
    {
        var outer = current;
        current = group;
        try
        {
            action();
        }
        catch (Exception e)
        {
            group.HasFailed = true;
            Log.Error($"{stem} 游戏数据加载失败", e);
        }
        finally
        {
            current = outer;
        }
    }
}

/// <summary>Some tables that were asked for together.</summary>
public sealed class DataRequests
{
    internal int Open;

    public bool IsDone => Open == 0;

    public bool HasFailed { get; internal set; }
}
