namespace Songfeng.Game.Data;

/// <summary>Rain and cicadas, the market, and the school at work: what is heard of the world beside the music.</summary>
public sealed class Surroundings : Component
{
    const float SecondsToFade = 2, SecondsBetweenLooks = .5f;

    /// <summary>How much louder the world is while no music plays.</summary>
    const float Nearest = 2;

    /// <summary>Steps of this never meet, so that nothing sounds like a clock. The world's own chance isn't for the ears.</summary>
    const float Uneven = .618034f;

    readonly List<Voice> voices = [];
    List<Ambience>? table;
    float sinceLook, chance, near = 1;

    sealed class Voice(Ambience sound, AudioSource? loop)
    {
        public readonly Ambience Sound = sound;
        public readonly AudioSource? Loop = loop;
        public bool IsNow;
        public float Wait, Fade;
    }

    protected override void OnUpdate()
    {
        if (table != Music.GameData.Surroundings)
            Begin(Music.GameData.Surroundings);
        sinceLook += Clock.UnscaledDelta;
        near = Math.Clamp(near + (Sounds.IsBetweenPieces ? 1 : -1) * Clock.UnscaledDelta / SecondsToFade, 1, Nearest);
        bool looks = sinceLook >= SecondsBetweenLooks;
        foreach (var voice in voices)
        {
            if (looks)
                Look(voice, sinceLook);
            if (voice.Loop is { } loop)
                Blend(voice, loop);
        }
        if (looks)
            sinceLook = 0;
    }

    void Begin(List<Ambience> sounds)
    {
        table = sounds;
        voices.Clear();
        foreach (var sound in sounds)
            voices.Add(new(sound, sound.Loop ? Node.Add<AudioSource>() : null));
    }

    void Look(Voice voice, float passed)
    {
        var sound = voice.Sound;
        bool begins = !voice.IsNow;
        voice.IsNow = sound.IsNow();
        if (begins && voice.IsNow)
            Music.PrepareClip(sound.Sound);
        if (sound.Loop || !voice.IsNow)
            return;
        if (sound.Seconds > 0 && begins)
            voice.Wait = sound.Seconds * Draw();
        else if (sound.Seconds > 0 ? (voice.Wait -= passed) <= 0 : begins)
        {
            voice.Wait = sound.Seconds * (.5f + Draw());
            if (Sounds.IsInWorld)
                Sounds.PlayAudio(sound.Sound, sound.Volume * near);
        }
    }

    float Draw() => chance = (chance + Uneven) % 1;

    void Blend(Voice voice, AudioSource loop)
    {
        float wanted = voice.IsNow && Sounds.IsInWorld ? 1 : 0;
        if (voice.Fade == 0 && wanted == 0)
            return;
        float step = Clock.UnscaledDelta / SecondsToFade;
        voice.Fade = Math.Clamp(wanted, voice.Fade - step, voice.Fade + step);
        loop.Volume = voice.Fade * voice.Sound.Volume * near * GlobalUserSettingManager.Setting.SoundVolume;
        if (voice.Fade == 0)
            loop.Stop();
        else if (!loop.IsPlaying && Music.IsReady(voice.Sound.Sound))
        {
            loop.Clip = Music.GetAudioClip(voice.Sound.Sound);
            loop.Loop = true;
            loop.Play();
        }
    }
}
