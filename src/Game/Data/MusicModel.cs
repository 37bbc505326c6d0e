namespace Songfeng.Game.Data;

public sealed class MusicGameData
{
    /// <summary>What plays while the game runs; the first that suits the moment.</summary>
    public List<BackgroundMusic> GameBgmList = [];

    /// <summary>The piece that begins with a story of this name, and then plays to its end.</summary>
    public Dictionary<string, string> StoryMusic = [];

    /// <summary>What is heard besides; all that suits the moment.</summary>
    public List<Ambience> Surroundings = [];

    /// <summary>Once, when a battle begins.</summary>
    public string BattleStart = "";

    /// <summary>Then, until it ends.</summary>
    public string BattleLoop = "";

    /// <summary>From beginning to end, when one person fights another.</summary>
    public string Duel = "";
    public string GameOver = "";
}

/// <summary>Which music plays when, and every sound that was heard before.</summary>
public sealed class MusicModel : ModelBase<MusicModel>
{
    readonly Dictionary<string, Task<AudioClip?>> clips = [];

    /// <summary>Whose pieces take turns here and now.</summary>
    public BackgroundMusic? Now => GameData.GameBgmList.Find(static music => music.IsNow());

    public MusicGameData GameData { get; private set; } = new();

    /// <summary>Null if there is no such sound; it is looked for once.</summary>
    public AudioClip? GetAudioClip(string name) => (clips.TryGetValue(name, out var clip) ? clip : clips[name] = Task.FromResult(AudioClip.Load(name))).Result;

    /// <summary>A worker reads what will soon be heard. The first sound of all takes longer than a frame.</summary>
    public void PrepareClip(string name)
    {
        if (!clips.ContainsKey(name))
            clips.Add(name, Task.Run(() => AudioClip.Load(name)));
    }

    /// <summary>Whether it can be heard at once. If not, a worker reads it.</summary>
    public bool IsReady(string name)
    {
        PrepareClip(name);
        return clips[name].IsCompleted || TimeSlice.IsEndless;
    }

    /// <summary>The next piece for the running game can begin at once, or there is none.</summary>
    public bool IsNextReady => Now?.Next is not { } piece || IsReady(piece);

    /// <summary>The next piece for the running game here and now, round and round.</summary>
    public AudioClip? GetNextGameBGM()
    {
        if (Now is not { Next: { } piece } music)
            return null;
        music.Last = (music.Last + 1) % music.Pieces.Count;
        PrepareClip(music.Next!);
        return GetAudioClip(piece);
    }

    /// <summary>The next piece will be the first, whatever the moment.</summary>
    public void BeginGameBGM() => GameData.GameBgmList.ForEach(static music => music.Last = -1);

    public override void LoadGameData() => Tables.LoadGame<MusicGameData>(FileStem, table => GameData = table);

    public override void UnloadUserData() => Sounds.StopStory();
}
