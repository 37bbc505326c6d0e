namespace Songfeng.Game.Data;

/// <summary>Plays music and sounds by their names, and the pieces that take turns while the game runs.</summary>
public sealed class SoundManager : SingletonComponent<SoundManager>
{
    const string Title = "title_theme.ogg", Click = "click.ogg";
    const int MaxPlayers = 32;
    const float SecondsToFade = 3;

    /// <summary>Long enough to hear the brook and the hammers, so that the next piece is welcome.</summary>
    const float PauseBetweenPieces = 30;

    /// <summary>What begins within so many seconds is heard as one.</summary>
    const float AtOnce = .05f;

    readonly List<Player> music = [], sounds = [];

    /// <summary>What will be heard as soon as a worker has read it: no frame waits for a file.</summary>
    readonly List<Coming> coming = [];
    readonly Stack<AudioSource> idle = [];
    AudioSource background = null!;
    AudioPlace place;

    /// <summary>The moment whose piece plays; null for one that belongs to a story.</summary>
    BackgroundMusic? moment;
    float pause, fade = 1;

    /// <summary>The player has just used a button, and nothing was heard of it yet.</summary>
    bool clicked;

    /// <param name="Volume">Beside others of its kind.</param>
    readonly record struct Player(AudioSource Source, float Volume, Action? OnEnd);

    readonly record struct Coming(List<Player> Players, string Name, Action Begin);

    static GlobalUserSetting Setting => GlobalUserSettingManager.Setting;

    /// <summary>The running game is heard, and not a fight or a story.</summary>
    public bool IsInWorld { get; private set; }

    /// <summary>Nothing is heard but the world itself.</summary>
    public bool IsBetweenPieces => IsInWorld && !background.IsPlaying;

    /// <summary>
    /// Instead of any other piece. The callback comes when it has ended by itself; at once if there is no such piece.
    /// </summary>
    public void PlayMusic(string name, bool loop, Action? onEnd = null)
    {
        coming.RemoveAll(next => next.Players == music);
        WhenRead(music, name, () =>
        {
            StopAllMusic();
            Play(music, name, 1, loop, onEnd);
        });
    }

    /// <param name="volume">Beside other sounds.</param>
    public void PlayAudio(string name, float volume = 1)
    {
        clicked = false;
        WhenRead(sounds, name, () => PlayRead(name, volume));
    }

    void PlayRead(string name, float volume)
    {
        // One stroke that meets six is not six times as loud, whatever they do.
        var clip = Music.GetAudioClip(name);
        int together = 1;
        foreach (var player in sounds)
            if (player.Source is { IsPlaying: true, Time: < AtOnce })
            {
                if (player.Source.Clip == clip)
                    return;
                together++;
            }
        Play(sounds, name, volume / MathF.Sqrt(together), loop: false, null);
    }

    public void PrepareLoginBgm() => Music.PrepareClip(Title);

    public void PlayLoginBgm() => PlayMusic(Title, loop: true);

    public void PlayGameOverMusic()
    {
        StopAll();
        PlayMusic(Music.GameData.GameOver, loop: true);
    }

    /// <summary>The pieces of the running game go on where they were.</summary>
    public void PlayGameBGM()
    {
        StopAllMusic();
        IsInWorld = true;
        background.Resume();
    }

    /// <summary>A story has its own piece, if it has any. After that the others take turns again.</summary>
    public void PlayForStory(string? story)
    {
        if (story is null
            || !Music.GameData.StoryMusic.TryGetValue(story, out string? piece)
            || Music.GetAudioClip(piece) is var clip && clip == background.Clip && background.IsPlaying)
            return;
        moment = null;
        Begin(clip);
        // Whoever dies in a fight is mourned after it.
        if (!IsInWorld)
            background.Pause();
    }

    /// <summary>The next game doesn't begin with the piece of a story that was told in this one.</summary>
    internal void StopStory()
    {
        if (moment is null)
            background.Stop();
    }

    public void PauseGameBGM()
    {
        IsInWorld = false;
        background.Pause();
    }

    public void StopAllMusic() => Stop(music);

    public void StopAll()
    {
        IsInWorld = false;
        if (background.Clip is not null)
        {
            background.Clip = null;
            Music.BeginGameBGM();
        }
        Stop(music);
        Stop(sounds);
    }

    /// <summary>Volumes were changed: what plays follows at once.</summary>
    public void LoadAudioSetting()
    {
        background.Volume = fade * Setting.MusicVolume;
        foreach (var players in (ReadOnlySpan<List<Player>>)[music, sounds])
            foreach (var player in players)
                player.Source.Volume = player.Volume * VolumeOf(players);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        background = Node.Add<AudioSource>();
        background.Volume = Setting.MusicVolume;
        Node.Add<Surroundings>();
        EventSystem.Used += OnUsed;
    }

    protected override void OnDestroy() => EventSystem.Used -= OnUsed;

    void OnUsed() => clicked = true;

    protected override void OnUpdate()
    {
        if (clicked)
            PlayAudio(Click);
        for (int i = 0; i < coming.Count; i++)
            if (Music.IsReady(coming[i].Name))
            {
                var begin = coming[i].Begin;
                coming.RemoveAt(i--);
                begin();
            }
        if (IsInWorld)
            PlayOn();
        RecycleEnded(music);
        RecycleEnded(sounds);
    }

    float VolumeOf(List<Player> players) => players == music ? Setting.MusicVolume : Setting.SoundVolume;

    /// <summary>
    /// One piece after the other. Who comes to town doesn't wait for the end of a tune from the road, nor does the night for one of the
    /// day's, unless the hours fly.
    /// </summary>
    void PlayOn()
    {
        bool isElsewhere = AudioMoment.CurPlace != place || Time.PlayerTimeScale <= 1 && moment?.IsNow() == false;
        if (background.IsPlaying)
        {
            if (!isElsewhere && fade == 1)
                return;
            fade = Math.Clamp(fade + (isElsewhere ? -1 : 1) * Clock.UnscaledDelta / SecondsToFade, 0, 1);
            background.Volume = fade * Setting.MusicVolume;
            if (fade > 0)
                return;
        }
        else if (background.Clip is not null && !isElsewhere && (pause += Clock.UnscaledDelta) < PauseBetweenPieces)
            return;
        if (!Music.IsNextReady)
            return;
        place = AudioMoment.CurPlace;
        moment = Music.Now;
        Begin(Music.GetNextGameBGM());
    }

    void Begin(AudioClip? clip)
    {
        pause = 0;
        fade = 1;
        background.Clip = clip;
        background.Volume = Setting.MusicVolume;
        background.Play();
    }

    void WhenRead(List<Player> players, string name, Action begin)
    {
        if (Music.IsReady(name))
            begin();
        else
            coming.Add(new(players, name, begin));
    }

    void Play(List<Player> players, string name, float volume, bool loop, Action? onEnd)
    {
        if (players.Count > 0 && music.Count + sounds.Count >= MaxPlayers)
            Recycle(players, 0);
        var source = idle.Count > 0 ? idle.Pop() : Node.Add<AudioSource>();
        source.Clip = Music.GetAudioClip(name);
        source.Volume = volume * VolumeOf(players);
        source.Loop = loop;
        source.Play();
        players.Add(new(source, volume, onEnd));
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
        coming.RemoveAll(next => next.Players == players);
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
