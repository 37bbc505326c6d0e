namespace Songfeng.Engine;

/// <summary>Where sounds go. Without a device they go into silence, in which the time of frames goes on.</summary>
public abstract class AudioOutput
{
    public static AudioOutput Silence { get; } = new NoDevice();

    public static AudioOutput Current { get; set; } = Silence;

    /// <summary>Begins to play at once.</summary>
    public abstract IVoice Play(AudioClip clip, long fromSample, bool loop, float volume);

    sealed class NoDevice : AudioOutput
    {
        public override IVoice Play(AudioClip clip, long fromSample, bool loop, float volume) => new Voice(clip, fromSample, loop);

        sealed class Voice(AudioClip clip, long from, bool loop) : IVoice
        {
            double since = Clock.Now;
            long before = from;
            bool paused;

            public long Position
            {
                get
                {
                    long at = before + (paused ? 0 : (long)((Clock.Now - since) * clip.Rate));
                    return loop ? at % clip.Samples : Math.Min(at, clip.Samples);
                }
            }

            public bool HasEnded => !loop && Position == clip.Samples;

            public float Volume { set { } }

            public bool Paused
            {
                set
                {
                    before = Position;
                    since = Clock.Now;
                    paused = value;
                }
            }

            public void Dispose() { }
        }
    }
}

/// <summary>One sound that is being played; disposing it ends it at once.</summary>
public interface IVoice : IDisposable
{
    /// <summary>The sample that is heard now.</summary>
    long Position { get; }

    /// <summary>It was heard to its end.</summary>
    bool HasEnded { get; }

    float Volume { set; }

    bool Paused { set; }
}
