using System.Numerics;

namespace Songfeng.Art.Fighters;

/// <summary>
/// How somebody holds himself, in canvas units from the ground between the feet and in degrees. Everybody looks left:
/// 180 points ahead, 270 up, 90 down, 0 behind. Only numbers, so that any two poses can be mixed.
/// </summary>
/// <param name="Height">Of the hips above the ground.</param>
/// <param name="Lean">Of the spine, ahead.</param>
/// <param name="Arm1">Where the arm with the weapon points; <paramref name="Reach1"/> is 1 when it is stretched.</param>
/// <param name="Foot1">Where the front foot stands.</param>
/// <param name="Weapon">Where it points.</param>
/// <param name="Nod">Of the head, ahead.</param>
/// <param name="Lift1">Of the front foot above the ground.</param>
/// <param name="Turn">Of the chest: 1 draws the front shoulder back, -1 thrusts it ahead.</param>
/// <param name="Both">1: the other hand is at the weapon too.</param>
/// <param name="Stowed">1: the weapon hangs on the back.</param>
/// <param name="Bend1">-1 bends an elbow the other way.</param>
/// <param name="Splay">1: the back knee points backwards, -1: ahead as in walking.</param>
readonly record struct Pose(
    float X, float Height, float Lean, float Arm1, float Reach1, float Arm2, float Reach2, float Foot1, float Foot2, float Weapon,
    float Nod = 0, float Lift1 = 0, float Lift2 = 0, float Turn = 0, float Both = 0, float Stowed = 0, float Bend1 = 1, float Bend2 = 1, float Splay = 1);

/// <summary>Where the joints are in a pose. Limbs keep their lengths, whatever the pose asks for.</summary>
readonly record struct Joints
{
    const float Spine = 38, UpperArm = 20.5f, Forearm = 21, Thigh = 37, Shin = 36, Shoulder = 12;

    /// <summary>Hips that poses put so low are those of somebody who sits or lies; higher ones leave room for the legs of a grown man.</summary>
    const float Low = 14, Standing = 36, Legs = 27, Apart = 1.1f;

    public readonly Vector2 Hip, Neck, Up, Side, Shoulder1, Shoulder2, Elbow1, Elbow2, Hand1, Hand2, Knee1, Knee2, Foot1, Foot2;
    public readonly float Weapon, Tilt, Stowed;

    /// <param name="stoop">Degrees by which somebody always leans ahead.</param>
    public Joints(in Pose p, Weapon weapon, float stoop)
    {
        Hip = new(p.X, -p.Height * 1.09f - Legs * Math.Clamp((p.Height - Low) / (Standing - Low), 0, 1));
        float lean = p.Lean + stoop;
        Up = -Towards(90 - lean);
        Side = new(-Up.Y, Up.X);
        Neck = Hip + Up * Spine;
        Shoulder1 = Neck + Side * (p.Turn * 9 - Shoulder) - Up * 4.5f;
        Shoulder2 = Neck + Side * (p.Turn * 5 + Shoulder) - Up * 4.5f;
        Stowed = p.Stowed;
        Tilt = -lean * .45f - p.Nod;
        const float Arm = UpperArm + Forearm;
        (Elbow1, Hand1) = Limb(Shoulder1, Shoulder1 + Towards(p.Arm1) * p.Reach1 * Arm, UpperArm, Forearm, -p.Bend1);
        Weapon = AboveGround(p.Weapon, (4 - Hand1.Y) / weapon.Front);
        var free = Shoulder2 + Towards(p.Arm2) * p.Reach2 * Arm;
        (Elbow2, Hand2) = Limb(Shoulder2, Vector2.Lerp(free, Hand1 - Towards(Weapon) * weapon.Grip, p.Both), UpperArm, Forearm, -p.Bend2);
        (Knee1, Foot1) = Limb(Hip - Side * 5, new(p.Foot1 * Apart, -3 - p.Lift1), Thigh, Shin, 1);
        (Knee2, Foot2) = Limb(Hip + Side * 5, new(p.Foot2 * Apart, -3 - p.Lift2), Thigh, Shin, -p.Splay);
        Knee1.Y = Math.Min(Knee1.Y, -5);
        Knee2.Y = Math.Min(Knee2.Y, -5);
    }

    /// <summary>The nearest direction in which a weapon doesn't reach into the ground.</summary>
    /// <param name="steepest">The sine of the steepest one.</param>
    static float AboveGround(float degrees, float steepest)
    {
        if (MathF.Sin(degrees * MathF.PI / 180) <= steepest)
            return degrees;
        float limit = MathF.Asin(steepest) * 180 / MathF.PI, turns = MathF.Round((degrees - 90) / 360) * 360;
        return turns + (degrees - turns < 90 ? limit : 180 - limit);
    }

    public static Vector2 Towards(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos, sin);
    }

    /// <summary>Two bones from a joint towards a point: the joint between them and the end.</summary>
    public static (Vector2 Middle, Vector2 End) Limb(Vector2 from, Vector2 to, float first, float second, float bend)
    {
        var way = to - from;
        float length = Math.Clamp(way.Length(), MathF.Abs(first - second) + 2, first + second - .2f);
        way = way == default ? new(0, 1) : Vector2.Normalize(way);
        float along = (length * length + first * first - second * second) / (2 * length);
        float off = MathF.Sqrt(Math.Max(0, first * first - along * along)) * bend;
        return (from + way * along + new Vector2(-way.Y, way.X) * off, from + way * length);
    }
}
