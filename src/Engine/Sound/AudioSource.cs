namespace Songfeng.Engine;

/// <summary>Plays one clip at a time. It falls silent with its node.</summary>
public sealed class AudioSource : Component
{
    AudioClip? clip;
    IVoice? voice;
    float volume = 1;
    long start;
    bool paused;

    /// <summary>What <see cref="Play"/> plays. Another clip ends the one that plays.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            clip = value;
        }
    }

    /// <summary>Round and round. Takes effect with the next <see cref="Play"/>.</summary>
    public bool Loop { get; set; }

    /// <summary>0 to 1, heard at once.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (voice is not null)
                voice.Volume = volume;
        }
    }

    /// <summary>Seconds into the clip. While nothing plays: where it will begin.</summary>
    public float Time
    {
        get => clip is null ? 0 : (voice?.Position ?? start) / (float)clip.Rate;
        set
        {
            start = clip is null ? 0 : Math.Clamp((long)(value * clip.Rate), 0, Math.Max(0, clip.Samples - 1));
            if (voice is null)
                return;
            bool held = paused;
            Play();
            if (held)
                Pause();
        }
    }

    /// <summary>It can be heard: neither ended nor stopped nor paused.</summary>
    public bool IsPlaying => voice is { HasEnded: false } && !paused;

    /// <summary>The clip was played to its end. False after <see cref="Stop"/>.</summary>
    public bool HasEnded => voice is { HasEnded: true };

    /// <summary>From the beginning, or from <see cref="Time"/> if that was set before.</summary>
    public void Play()
    {
        long from = start;
        Stop();
        if (clip is not null && IsLive)
            voice = AudioOutput.Current.Play(clip, from, Loop, volume);
    }

    public void Stop()
    {
        voice?.Dispose();
        voice = null;
        start = 0;
        paused = false;
    }

    public void Pause() => Hold(true);

    public void Resume() => Hold(false);

    protected internal override void OnDisable() => Stop();

    protected internal override void OnCopied(CopyMap map)
    {
        voice = null;
        paused = false;
    }

    void Hold(bool hold)
    {
        if (voice is null || paused == hold)
            return;
        voice.Paused = paused = hold;
    }
}
