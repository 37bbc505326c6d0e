namespace Songfeng.Game.Data;

/// <summary>Plays music and sounds by their names, and the pieces that take turns while the game runs.</summary>
public sealed class AudioManager : SingletonComponent<AudioManager>
{
    const string Title = "title_theme.ogg";
    const int MaxPlayers = 32;
    const float PauseBetweenPieces = 5;

    readonly List<Player> music = [], sounds = [];
    readonly Stack<AudioSource> idle = [];
    AudioSource background = null!;
    bool backgroundRuns;
    float pause;

    readonly record struct Player(AudioSource Source, Action? OnEnd);

    static GlobalUserSetting Setting => GlobalUserSettingManager.Setting;

    /// <summary>The callback comes when the piece has ended by itself; at once if there is no such piece.</summary>
    public void PlayMusic(string name, bool loop, Action? onEnd = null) => Play(music, name, Setting.MusicVolume, loop, onEnd);

    public void PlayAudio(string name) => Play(sounds, name, Setting.SoundVolume, false, null);

    public void PrepareLoginBgm() => AudioModel.Instance.PrepareClip(Title);

    public void PlayLoginBgm() => PlayMusic(Title, loop: true);

    public void PlayGameOverMusic()
    {
        StopAll();
        PlayMusic(AudioModel.Instance.mGameData.Gameover, loop: true);
    }

    /// <summary>The pieces of the running game go on where they were.</summary>
    public void PlayGameBGM()
    {
        StopAllMusic();
        backgroundRuns = true;
        background.Resume();
    }

    public void PauseGameBGM()
    {
        backgroundRuns = false;
        background.Pause();
    }

    public void StopAllMusic() => Stop(music);

    public void StopAll()
    {
        backgroundRuns = false;
        if (background.Clip is not null)
        {
            background.Clip = null;
            AudioModel.Instance.BeginGameBGM();
        }
        Stop(music);
        Stop(sounds);
    }

    /// <summary>Volumes were changed: what plays follows at once.</summary>
    public void LoadAudioSetting()
    {
        background.Volume = Setting.MusicVolume;
        foreach (var player in music)
            player.Source.Volume = Setting.MusicVolume;
        foreach (var player in sounds)
            player.Source.Volume = Setting.SoundVolume;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        background = Node.Add<AudioSource>();
        background.Volume = Setting.MusicVolume;
    }

    protected override void OnUpdate()
    {
        if (backgroundRuns && !background.IsPlaying)
            ChangePiece();
        RecycleEnded(music);
        RecycleEnded(sounds);
    }

    void ChangePiece()
    {
        if (background.Clip is not null && (pause += Clock.Delta) < PauseBetweenPieces)
            return;
        pause = 0;
        background.Clip = AudioModel.Instance.GetNextGameBGM();
        background.Play();
    }

    void Play(List<Player> players, string name, float volume, bool loop, Action? onEnd)
    {
        if (players.Count > 0 && music.Count + sounds.Count >= MaxPlayers)
            Recycle(players, 0);
        var source = idle.Count > 0 ? idle.Pop() : Node.Add<AudioSource>();
        (source.Clip, source.Volume, source.Loop) = (AudioModel.Instance.GetAudioClip(name), volume, loop);
        source.Play();
        players.Add(new(source, onEnd));
    }

    void RecycleEnded(List<Player> players)
    {
        for (int i = players.Count - 1; i >= 0; i--)
            if (i < players.Count && players[i] is { Source.IsPlaying: false, OnEnd: var onEnd })
            {
                Recycle(players, i);
                onEnd?.Invoke();
            }
    }

    void Stop(List<Player> players)
    {
        while (players.Count > 0)
            Recycle(players, players.Count - 1);
    }

    void Recycle(List<Player> players, int index)
    {
        var source = players[index].Source;
        players.RemoveAt(index);
        source.Stop();
        idle.Push(source);
    }
}
