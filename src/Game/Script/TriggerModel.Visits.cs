namespace Songfeng.Game.Script;

/// <summary>When somebody may come with news or a question, so that neither hours are crowded nor days empty.</summary>
public sealed partial class TriggerModel
{
    /// <summary>Somebody has asked the school something, and for so many quarters nobody else does.</summary>
    public const int Peace = 72;

    /// <summary>He comes in one of about so many quarters, and not when the gate opens.</summary>
    const int Choice = 24;

    /// <summary>The stories leave this day to breathe. What can wait comes tomorrow.</summary>
    public bool IsQuietDay => CheckCountdownFlag(IDs.Quiet);

    /// <summary>What happens down there, and is heard of at once: at night nobody nails up a notice or stands on a stage.</summary>
    public bool MayNewsCome => !IsQuietDay && Time.AreDoorsOpen;

    /// <summary>
    /// Whoever can choose his day comes up to the gate alone, and when the stories leave it free, so that no hour is crowded and few
    /// days are empty. If he has found none until the latest quarter, he takes any.
    /// </summary>
    public bool MayVisit(int latest) => Map.IsLeaderIn && Time.AreDoorsOpen && !CheckCountdownFlag(IDs.Asked) && !CheckCountdownFlag(IDs.Pedlar)
        && (IsQuietDay && !Talks.IsSchoolMourning || Time.TotalQuarters >= latest) && GameRandom.Range(0, Choice) == 0;

    /// <summary>The same with a question, so that the next one waits.</summary>
    public bool TryVisit(int latest)
    {
        if (!MayVisit(latest))
            return false;
        SetCountdownFlag(IDs.Asked, Peace);
        return true;
    }

    /// <summary>Somebody may come with a question now: by day, when the last one was some time ago. If so, the next waits, too.</summary>
    public bool TryAsk()
    {
        if (IsQuietDay || CheckCountdownFlag(IDs.Asked) || !Time.AreDoorsOpen)
            return false;
        SetCountdownFlag(IDs.Asked, Peace);
        return true;
    }
}
