namespace Songfeng.Game.Battle;

/// <summary>What a fight is about, and so what comes after it.</summary>
public enum BattleType
{
    /// <summary>In earnest, on the way.</summary>
    Kill = 0,

    /// <summary>A friendly bout: nobody keeps a wound.</summary>
    Compete = 1,

    /// <summary>In defence of the school.</summary>
    Invade = 2,

    /// <summary>A bout of the tournament.</summary>
    Tournament = 3,

    /// <summary>A bout in the tower.</summary>
    Tower = 4,
}

/// <summary>A fight that somebody wants: the people of both sides, the first in front.</summary>
/// <param name="BattleID">What scripts know it by; may be empty.</param>
public sealed record BattleData(BattleType Type, string BattleID, IReadOnlyList<int> Players, IReadOnlyList<int> Enemies)
{
    /// <summary>Whoever slips past his opponents gets away.</summary>
    public bool HasWayOut { get; init; } = true;

    /// <summary>The key of what a defeat costs, told before.</summary>
    public string? Stakes { get; init; }

    /// <summary>What the player was told to expect of it.</summary>
    public Prospect? Foreseen { get; init; }

    /// <summary>
    /// The game is saved while the player reads how it ended: whoever wanted it keeps that in mind, and takes it up with
    /// <see cref="BattleManager.Conclude"/>. False if it is to be fought again.
    /// </summary>
    public Func<BattleResult, bool>? Remember { get; init; }

    /// <summary>Whoever wanted it hears how it ended, when stories have heard it.</summary>
    public Action<BattleResult>? Ended { get; init; }

    /// <summary>If it is lost, nobody of the player's side lives on.</summary>
    public bool IsDeadly => Type == BattleType.Invade || Stakes is "Encounter.Last";

    /// <summary>Nobody is to keep a wound or a poison from it.</summary>
    public bool IsFriendly => Type is BattleType.Compete or BattleType.Tournament;

    /// <summary>The player has asked for it, and no story waits for its end. There are fifty in a town who would have one with him today.</summary>
    public bool IsPractice => Type == BattleType.Compete && BattleID.Length == 0;

    /// <summary>
    /// Where it is in earnest one learns from everybody; in a friendly bout not from the weaker, and from one a day. The wooden man has
    /// time for all.
    /// </summary>
    public bool CanTeach(Character opponent, Character member) =>
        !IsFriendly || opponent.IsDummy || opponent.Rank >= member.Rank && !HasLearntEnough(member);

    public bool HasLearntEnough(Character member) => IsPractice && Schedules.GetScheduleData(member.ID)?.HasSparred == true;
}
