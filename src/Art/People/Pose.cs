namespace Songfeng.Art.People;

/// <summary>How somebody stands, sits or lies, and what they do. The parts are painted in this order, the head after the arms.</summary>
/// <param name="Arms">Sleeves, hands and what they hold; they bend with the upper body.</param>
/// <param name="Legs">Those of somebody who stands if there are none.</param>
/// <param name="Behind">What hangs at the back or stands beyond them.</param>
/// <param name="Held">What covers the body: a table, a quilt, a bowl at the mouth.</param>
/// <param name="X">How far the waist is from the middle.</param>
/// <param name="Lean">Degrees by which they bend ahead, to the left.</param>
/// <param name="Nod">Degrees by which the head bends further.</param>
/// <param name="Feels">What their face shows.</param>
/// <param name="Averted">The head looks the other way.</param>
/// <param name="Away">One sees only their back.</param>
/// <param name="Under">What they sit or lie on, from wherever one sees them.</param>
/// <param name="Cloth">What they wear in place of their own robe, a garment of portraits.</param>
/// <param name="Aloft">There is no ground on which their shadow could fall.</param>
/// <param name="Towers">It reaches far above the head of a tall man.</param>
sealed record Pose(
    Action<Body> Arms, Stance? Legs = null, Action<Body>? Behind = null, Action<Body>? Held = null, float X = 0, float Lean = 0,
    float Nod = 0, Feeling Feels = Feeling.None, bool Averted = false, bool Away = false, Action<Body>? Under = null, bool Aloft = false,
    string? Cloth = null, bool Towers = false)
{
    /// <summary>Who sits so low has nothing below the belt that could show a step.</summary>
    const float Lap = 30, Lying = 40, Flat = 60;

    public Stance Legs { get; init; } = Legs ?? Stance.Upright;

    /// <summary>Without what they wear on their heads by day. Who has only fallen down keeps what is tied around his.</summary>
    public bool IsAbed { get; init; } = Lean > Flat;

    /// <summary>On both feet and as tall as they are; bent at most a little.</summary>
    public bool Stands => Legs.Waist == Stance.Upright.Waist && MathF.Abs(Lean) < 15;

    /// <summary>Above it they rise when they breathe in; 0 if nobody sees that. Where lines are steep, a pixel more is no step in them.</summary>
    public float Breath => Lean > Lying || Legs.Waist < 10 ? 0 : Legs.Waist > Lap ? 12 - Legs.Waist : -Legs.Waist;
}
