namespace Songfeng.Game.School;

/// <summary>
/// A kind of work, as its model hands it to <see cref="ScheduleModel.AddHandler"/>: who finds something to do, and what a
/// minute of it brings. <see cref="ScheduleModel"/> sends people there and takes them away.
/// </summary>
public sealed class WorkHandler(DispatchType type)
{
    public DispatchType Type { get; } = type;

    /// <summary>
    /// The building where he has something to do, also while he is at it; null if there is none. Work that nobody is
    /// sent to by the timetable doesn't need it.
    /// </summary>
    public Func<Character, int?>? FindPlace { get; init; }

    /// <summary>What he is said to be doing, if that isn't the work itself: who sees the doctor lies in bed.</summary>
    public DispatchType Activity { get; init; } = type;

    /// <summary>What he does first if that is on his timetable, too, and there is some of it; null while this is wanted as much.</summary>
    public Func<Character, DispatchType?>? Before { get; init; }

    /// <summary>He has been sent there; he is taken away, and his record still says from where.</summary>
    public Action<Character>? Begin { get; init; }
    public Action<Character>? End { get; init; }

    /// <summary>He is too far off to be called to something else before he comes home by himself.</summary>
    public Func<Character, bool>? IsOut { get; init; }

    /// <summary>It goes before his practice.</summary>
    public Func<Character, bool>? IsUrgent { get; init; }

    /// <summary>He works for a minute, at this speed. The answer is how far his piece of work is, 0 to 1.</summary>
    public Func<Character, float, float>? Work { get; init; }

    /// <summary>What makes the work faster that is in its building.</summary>
    public BuildingProperty? Speed { get; init; }
}
