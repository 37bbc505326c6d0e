namespace Songfeng.Art.People;

/// <summary>What somebody does with his legs, and how high above the ground that leaves his waist.</summary>
sealed record Stance(float Waist, Action<Body> Paint)
{
    public static readonly Stance Upright = new(82, static b => b.Stand()), NearFootAhead = new(82, static b => b.Stride(1)),
        FarFootAhead = new(82, static b => b.Stride(-1)), Lunging = new(68, static b => b.Lunge()),
        OnStool = new(43, static b => b.Sit()) { Back = static b => b.SitAway() },
        Kneeling = new(28, static b => b.Kneel()), Squatting = new(25, static b => b.Squat()), CrossLegged = new(19, static b => b.Cross()),
        Sprawling = new(17, static b => b.Sprawl());

    /// <summary>The same from behind, where that is something else.</summary>
    public Action<Body>? Back { get; init; }

    /// <summary>Nobody sees the legs: they are under water or a quilt.</summary>
    public static Stance Hidden(float waist) => new(waist, static _ => { });
}
