using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Songfeng.Desktop.Sound;

/// <summary>
/// The sound device. A thread of its own opens it with the first sound and keeps half a second of every voice decoded
/// ahead, so that nothing the game does can make the music stumble.
/// </summary>
sealed unsafe class Loudspeaker : AudioOutput
{
    /// <summary>Music, a blow and a cheer at once stay below what the device can play.</summary>
    const float Headroom = .7f;

    const float SecondsAhead = .5f;

    /// <summary>What is left of the strength after a hundredth of a second, and what nobody hears any more: torn off it would click.</summary>
    const float Fading = .85f, Silent = .005f;

    /// <summary>
    /// Held while SDL's part for sound begins or ends. Whoever asks for events holds it, too, for SDL then looks into that part,
    /// and would use what is just being freed.
    /// </summary>
    public static readonly Lock Part = new();

    /// <summary>One that needs longer may never answer.</summary>
    static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(3);

    /// <summary>When the sound system of this machine was asked, as long as it hasn't answered; else 0.</summary>
    static long asked;

    readonly Lock gate = new();
    readonly List<Voice> voices = [];

    /// <summary>What was stopped, and how loud it still is.</summary>
    readonly List<(nint Stream, float Gain)> leaving = [];
    readonly AutoResetEvent wanted = new(initialState: false);
    readonly float[] buffer = new float[8192];
    Thread? feeder;
    SDL_AudioDeviceID device;
    bool closed;

    /// <summary>The sound system doesn't answer, and perhaps never will.</summary>
    public static bool IsStuck => asked is not 0 and var since && Stopwatch.GetElapsedTime(since) > longestAnswer;

    public override IVoice Play(AudioClip clip, long fromSample, bool loop, float volume)
    {
        var voice = new Voice(this, clip, fromSample, loop) { Volume = volume };
        lock (gate)
            voices.Add(voice);
        if (feeder is null)
            (feeder = new Thread(() => Guard.Call(Feed)) { IsBackground = true, Name = "sound" }).Start();
        wanted.Set();
        return voice;
    }

    /// <summary>False if the sound system has died or stands still: whoever waits for it then waits for ever.</summary>
    public bool TryClose()
    {
        closed = true;
        wanted.Set();
        return feeder?.Join(longestAnswer) != false;
    }

    void Feed()
    {
        device = Open();
        SDL_SetAudioDeviceGain(device, Headroom);
        while (!closed)
        {
            Voice[] now;
            lock (gate)
                now = [.. voices];
            bool more = false;
            foreach (var voice in now)
                more |= TryFill(voice);
            bool fades = Fade();
            foreach (var voice in now)
                fades |= voice.Fade();
            wanted.WaitOne(fades ? 10 : more ? (int)(SecondsAhead * 1000 / 4) : Timeout.Infinite);
        }
        End();
    }

    void End()
    {
        foreach (var voice in voices.ToArray())
            voice.Dispose();
        foreach (var (stream, _) in leaving)
            SDL_DestroyAudioStream((SDL_AudioStream*)stream);
        SDL_CloseAudioDevice(device);
        lock (Part)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>A fault on this thread would end the program: whatever fails falls silent.</summary>
    bool TryFill(Voice voice)
    {
        try
        {
            return voice.Fill(buffer);
        }
        catch (Exception e)
        {
            Log.ErrorOnce("A sound failed", e);
            voice.End();
            return false;
        }
    }

    /// <summary>True as long as something is on its way out.</summary>
    bool Fade()
    {
        lock (gate)
        {
            for (int i = leaving.Count - 1; i >= 0; i--)
            {
                var (stream, gain) = leaving[i];
                if (gain < Silent)
                {
                    SDL_DestroyAudioStream((SDL_AudioStream*)stream);
                    leaving.RemoveAt(i);
                    continue;
                }
                SDL_SetAudioStreamGain((SDL_AudioStream*)stream, gain);
                leaving[i] = (stream, gain * Fading);
            }
            return leaving.Count > 0;
        }
    }

    /// <summary>Without a device, or with a broken one, silence is played: time has to go on.</summary>
    static SDL_AudioDeviceID Open()
    {
        bool hasBegun;
        lock (Part)
        {
            asked = Stopwatch.GetTimestamp();
            hasBegun = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            asked = 0;
        }
        if (hasBegun && SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) is var found && found != 0)
            return found;
        Log.Info($"No sound: {SDL_GetError()}");
        lock (Part)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
            SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        return SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
    }

    sealed class Voice(Loudspeaker owner, AudioClip clip, long from, bool loop) : IVoice
    {
        readonly Lock gate = new();
        readonly int sampleBytes = clip.Channels * sizeof(float);
        AudioReader? reader;
        SDL_AudioStream* stream;
        long put;
        float volume = 1;

        /// <summary>How much of it is heard: 0 while it is paused.</summary>
        float share = 1;
        bool paused, complete, gone;

        public long Position
        {
            get
            {
                long heard = from + Heard;
                return loop ? heard % clip.Samples : Math.Min(heard, clip.Samples);
            }
        }

        public bool HasEnded
        {
            get
            {
                lock (gate)
                    return complete && SDL_GetAudioStreamQueued(stream) <= 0;
            }
        }

        public float Volume
        {
            set
            {
                lock (gate)
                {
                    volume = value;
                    if (stream is not null)
                        SDL_SetAudioStreamGain(stream, value * share);
                }
            }
        }

        public bool Paused
        {
            set
            {
                lock (gate)
                {
                    paused = value;
                    if (!value && share == 0 && stream is not null)
                    {
                        share = Silent;
                        SDL_BindAudioStream(owner.device, stream);
                    }
                }
                owner.wanted.Set();
            }
        }

        long Heard
        {
            get
            {
                lock (gate)
                    return stream is null ? 0 : put - SDL_GetAudioStreamQueued(stream) / sampleBytes;
            }
        }

        /// <summary>True if it will want more later.</summary>
        public bool Fill(float[] buffer)
        {
            // The game asks in every frame how far this is, and must not wait until something is decoded.
            reader ??= new(clip, from, loop);
            int samples = buffer.Length / clip.Channels * clip.Channels;
            while (WantsMore())
            {
                int read = reader.Read(buffer.AsSpan(0, samples));
                lock (gate)
                    if (!gone)
                        Put(buffer, read, isLast: read < samples);
            }
            lock (gate)
                return !gone && !complete;
        }

        /// <summary>Nothing more comes of it.</summary>
        public void End()
        {
            lock (gate)
                complete = !gone;
        }

        /// <summary>One step into the pause or out of it; true if there are more.</summary>
        public bool Fade()
        {
            lock (gate)
            {
                if (stream is null || share == (paused ? 0 : 1))
                    return false;
                share = paused ? share * Fading : Math.Min(1, share / Fading);
                if (share < Silent)
                {
                    share = 0;
                    SDL_UnbindAudioStream(stream);
                }
                SDL_SetAudioStreamGain(stream, volume * share);
                return true;
            }
        }

        public void Dispose()
        {
            nint left;
            lock (gate)
            {
                gone = true;
                left = (nint)stream;
                stream = null;
                complete = false;
            }
            lock (owner.gate)
            {
                owner.voices.Remove(this);
                if (left != 0)
                    owner.leaving.Add((left, volume * share));
            }
            owner.wanted.Set();
        }

        bool WantsMore()
        {
            lock (gate)
            {
                if (gone || complete)
                    return false;
                if (stream is null)
                    Begin();
                return SDL_GetAudioStreamQueued(stream) < SecondsAhead * clip.Rate * sampleBytes;
            }
        }

        void Put(float[] buffer, int samples, bool isLast)
        {
            put += samples / clip.Channels;
            // What the device doesn't take it never plays, and would always want more.
            fixed (float* start = buffer)
                complete = !SDL_PutAudioStreamData(stream, (nint)start, samples * sizeof(float)) || isLast;
            if (complete)
                SDL_FlushAudioStream(stream);
        }

        void Begin()
        {
            var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = clip.Channels, freq = clip.Rate };
            stream = SDL_CreateAudioStream(&spec, &spec);
            share = paused ? 0 : 1;
            SDL_SetAudioStreamGain(stream, volume * share);
            if (!paused)
                SDL_BindAudioStream(owner.device, stream);
        }
    }
}
