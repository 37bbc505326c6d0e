namespace Songfeng.Game.Martial;

/// <summary>
/// What is seen of a move, written down by frames: a movement of people, made of poses that they know, or an effect that flashes or
/// flies, made of any pictures.
/// </summary>
public sealed class MotionInfo : TableEntry
{
    /// <summary>Frames are counted as on a screen; one picture is painted for every third of them.</summary>
    public const int FramesPerSecond = 60, FramesPerPicture = 3;

    /// <summary>The event of a key at which the blow lands. Every other one is a sound.</summary>
    public const string Lands = "lands";

    /// <summary>By their frames; the last one is its length.</summary>
    public OrderedDictionary<int, MotionKey> Keys = [];

    /// <summary>An effect that flies from the hand to whom it is for, for as long as that takes.</summary>
    public bool Loops;

    public bool IsEffect => Keys.Values.Any(static key => key.Picture is not null);

    public bool HasSounds => Keys.Values.Any(static key => key.Sound is not null);

    public Movement Timing
    {
        get
        {
            int pictures = Keys.Keys.Max() / FramesPerPicture + (Loops ? 0 : 1);
            int blow = Keys.FirstOrDefault(static key => key.Value.Event == Lands, new(-1, null!)).Key;
            return new(pictures, (float)pictures * FramesPerPicture / FramesPerSecond, blow < 0 ? -1 : blow / FramesPerPicture, Loops);
        }
    }

    /// <summary>Seconds until the blow lands.</summary>
    public float WindUp => (float)Timing.Contact * FramesPerPicture / FramesPerSecond;

    /// <summary>What a key leaves out goes on evenly to the next one that says it, and rests after the last.</summary>
    /// <param name="rest">What it is at the beginning, unless that is said.</param>
    public float At(int frame, Func<MotionKey, float?> member, float rest)
    {
        var (before, value) = (0, rest);
        foreach (var (at, key) in Keys)
            if (member(key) is { } next)
            {
                if (at >= frame)
                    return at == before ? next : float.Lerp(value, next, (float)(frame - before) / (at - before));
                (before, value) = (at, next);
            }
        return value;
    }
}

/// <summary>What is said for one frame.</summary>
public sealed class MotionKey
{
    /// <summary>A movement of people and its picture, "strike-5".</summary>
    public string? Pose;

    /// <summary>It stays until another one is named.</summary>
    public string? Picture;

    /// <summary>Where it is, from the feet and with y downwards, for somebody who looks left.</summary>
    public float? X, Y;

    /// <summary>In degrees; a body turns around its hips.</summary>
    public float? Turn;
    public float? Size;

    /// <summary>How much of its colours is left, from 0 to 1.</summary>
    public float? Red, Green, Blue, Alpha;

    /// <summary><see cref="MotionInfo.Lands"/>, or a sound.</summary>
    public string? Event;

    public string? Sound => Event == MotionInfo.Lands ? null : Event;
}
