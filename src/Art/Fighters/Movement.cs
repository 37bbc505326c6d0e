using System.Numerics;
using System.Runtime.InteropServices;

namespace Songfeng.Art.Fighters;

/// <summary>A pose at a frame. A blow gathers speed until it lands; everything else sets off and arrives gently.</summary>
readonly record struct Key<T>(int Frame, T Pose, bool Lands = false) where T : unmanaged
{
    public static implicit operator Key<T>((int Frame, T Pose) key) => new(key.Frame, key.Pose);
}

/// <summary>
/// A movement: poses and the frames at which they are reached. What loops ends with its first pose. A pose is a struct of
/// nothing but <see cref="float"/>, so that any two can be mixed.
/// </summary>
/// <param name="Wind">What blows through cloth and hair from the front.</param>
/// <param name="Pace">Frames a second.</param>
/// <param name="Cuts">The weapon leaves its way in the air when it lands.</param>
sealed record Movement<T>(bool Loops, float Wind, float Pace, Key<T>[] Keys, bool Cuts = false) where T : unmanaged
{
    public Timing Timing => new(Frames, Frames / Pace, Array.Find(Keys, key => key.Lands) is { Lands: true } key ? key.Frame : -1, Loops);

    public int Frames => Keys[^1].Frame + (Loops ? 0 : 1);

    /// <summary>How long ago a blow has landed, in frames; null when that is over or still to come.</summary>
    public float? Landed(float frame)
    {
        foreach (var key in Keys)
            if (key.Lands && frame >= key.Frame && frame <= key.Frame + 1)
                return frame - key.Frame;
        return null;
    }

    public T At(float frame)
    {
        frame = Loops ? (frame % Keys[^1].Frame + Keys[^1].Frame) % Keys[^1].Frame : Math.Clamp(frame, 0, Keys[^1].Frame);
        int next = 1;
        while (Keys[next].Frame < frame)
            next++;
        Key<T> a = Keys[next - 1], b = Keys[next];
        float t = (frame - a.Frame) / (b.Frame - a.Frame);
        return Mix(a.Pose, b.Pose, b.Lands ? t * t * t : t * t * (3 - 2 * t));
    }

    static T Mix(T a, T b, float t)
    {
        Span<float> from = MemoryMarshal.Cast<T, float>(new Span<T>(ref a)), to = MemoryMarshal.Cast<T, float>(new Span<T>(ref b));
        for (int i = 0; i < from.Length; i++)
            from[i] = float.Lerp(from[i], to[i], t);
        return a;
    }
}

/// <summary>Ways to write movements down.</summary>
static class Movement
{
    public static Movement<T> Once<T>(params Key<T>[] keys) where T : unmanaged => new(Loops: false, 0, 20, keys);

    public static Movement<T> Loop<T>(float wind, float pace, params Key<T>[] keys) where T : unmanaged => new(Loops: true, wind, pace, keys);
}

/// <summary>What hangs from a body and follows it late: cloth and hair.</summary>
enum Hanging { Sleeve1, Sleeve2, Sash, Skirt, Hair, Cloak }

/// <summary>One painted moment: the joints, where hanging things have got to, and the way the weapon has just come.</summary>
sealed class Moment
{
    const int Steps = 4, Ropes = 6, Trail = 22;
    const float Gravity = .5f, Drag = .86f;

    /// <summary>Middle and end of each rope, seen from where it hangs; all are 24 long.</summary>
    public readonly (Vector2 Middle, Vector2 End)[] Hang = new (Vector2, Vector2)[Ropes];

    /// <summary>Root and tip of the weapon on its way to the blow, the latest first; empty unless that has just landed.</summary>
    public (Vector2 Root, Vector2 Tip)[] Way = [];

    /// <summary>How much of that has faded.</summary>
    public float Faded;

    public Joints Joints { get; private init; }

    /// <summary>All frames of a movement, with cloth that swings through them.</summary>
    public static Moment[] Of(Movement<Pose> movement, Weapon weapon, float stoop)
    {
        var moments = new Moment[movement.Frames];
        var points = new (Vector2 At, Vector2 Before)[Ropes * 2];
        var start = new Joints(movement.At(0), weapon, stoop);
        for (int i = 0; i < points.Length; i++)
            points[i].At = points[i].Before = Anchor(start, (Hanging)(i / 2)) + new Vector2(0, i % 2 * 12 + 12);
        // A loop is run through twice, so that its end swings into its beginning.
        for (int step = movement.Loops ? -moments.Length * Steps * 2 : -24; step <= (moments.Length - 1) * Steps; step++)
        {
            float frame = step / (float)Steps;
            var joints = new Joints(movement.At(frame), weapon, stoop);
            float wind = movement.Wind + .05f + .04f * MathF.Sin(MathF.Tau * frame / moments.Length);
            for (int i = 0; i < points.Length; i++)
            {
                var (at, before) = points[i];
                var next = at + (at - before) * Drag + new Vector2(wind, Gravity);
                var anchor = i % 2 == 0 ? Anchor(joints, (Hanging)(i / 2)) : points[i - 1].At;
                next = anchor + Vector2.Normalize(next - anchor + new Vector2(0, .01f)) * 12;
                next.Y = Math.Min(next.Y, -1);
                points[i] = (next, at);
            }
            if (step < 0 || step % Steps != 0)
                continue;
            var moment = moments[step / Steps] = new() { Joints = joints };
            for (int i = 0; i < Ropes; i++)
            {
                var anchor = Anchor(joints, (Hanging)i);
                moment.Hang[i] = (points[i * 2].At - anchor, points[i * 2 + 1].At - anchor);
                // Hair and cloaks stay behind the back.
                if ((Hanging)i is Hanging.Hair or Hanging.Cloak)
                    moment.Hang[i] = (Behind(moment.Hang[i].Middle, 12), Behind(moment.Hang[i].End, 24));
            }
            if (movement.Cuts && movement.Landed(frame) is { } ago)
            {
                moment.Way = WayOf(movement, weapon, stoop, frame - ago);
                moment.Faded = ago * .6f;
            }
        }
        return moments;
    }

    public static Vector2 Anchor(in Joints j, Hanging what) => what switch
    {
        Hanging.Sleeve1 => j.Hand1,
        Hanging.Sleeve2 => j.Hand2,
        Hanging.Sash => j.Hip + j.Up * 9 - j.Side * 5,
        Hanging.Skirt => j.Hip,
        Hanging.Hair => j.Neck + j.Up * 24 + j.Side * 6,
        _ => j.Neck,
    };

    static Vector2 Behind(Vector2 hang, float length)
    {
        float x = Math.Clamp(hang.X, -.08f * length, .5f * length);
        return new(x, MathF.Sqrt(length * length - x * x));
    }

    static (Vector2, Vector2)[] WayOf(Movement<Pose> movement, Weapon weapon, float stoop, float frame)
    {
        if (weapon.Trail is null)
            return [];
        var way = new (Vector2 Root, Vector2 Tip)[Trail];
        for (int i = 0; i < way.Length; i++)
        {
            float ago = i / (Trail - 1f); // close together where it is fast
            var pose = movement.At(frame - 1.5f * ago * ago);
            var j = new Joints(pose, weapon, stoop);
            var towards = Joints.Towards(i == 0 ? j.Weapon : pose.Weapon);
            way[i] = (OnGround(j.Hand1 + towards * weapon.Front * weapon.Edge), OnGround(j.Hand1 + towards * weapon.Front));
        }
        return way;

        // What passes below the feet is seen lying on the ground before them.
        static Vector2 OnGround(Vector2 p) => p with { Y = p.Y > 0 ? p.Y * .25f : p.Y };
    }

    /// <summary>What is foremost: a weapon, also on its way to the blow, a fist, or a foot that kicks.</summary>
    public Vector2 Tip(Weapon weapon)
    {
        const float Fist = 7, Toes = 9, Kick = -24;
        var j = Joints;
        var tip = j.Hand1 - new Vector2(Fist, 0);
        if (j.Stowed <= .5f)
            Add(j.Hand1 + Joints.Towards(j.Weapon) * weapon.Front);
        Add(j.Hand2 - new Vector2(Fist, 0));
        foreach (var foot in (ReadOnlySpan<Vector2>)[j.Foot1, j.Foot2])
            if (foot.Y < Kick)
                Add(foot - new Vector2(Toes, 0));
        foreach (var (_, end) in Way)
            Add(end);
        return tip;

        void Add(Vector2 p) => tip = p.X < tip.X ? p : tip;
    }

    /// <summary>What the painted body covers, told without painting it.</summary>
    public SKRect Box(Weapon weapon, Build build)
    {
        const float Around = 14;
        var j = Joints;
        var box = new SKRect(j.Hip.X - 34, -10, j.Hip.X + 34, 9); // the shadow
        foreach (var joint in (ReadOnlySpan<Vector2>)[j.Hip, j.Neck, j.Elbow1, j.Hand1, j.Elbow2, j.Hand2])
            Add(joint, Around);
        var head = Joints.Towards(j.Tilt - 90);
        Add(j.Neck + head * 32, 27);
        Add(j.Neck + head * 12, 24);
        var hem = new Vector2(Hang[(int)Hanging.Skirt].End.X * .85f, 0);
        foreach (var joint in (ReadOnlySpan<Vector2>)[j.Knee1, j.Knee2, j.Foot1, j.Foot2])
        {
            Add(joint, Around);
            Add(joint + hem, Around + 6);
        }
        for (var what = Hanging.Sleeve1; what <= Hanging.Cloak; what++)
            if (what < Hanging.Hair)
                Add(Anchor(j, what) + Hang[(int)what].End * 1.4f, 7);
            else if (what == Hanging.Hair ? build.LongHair || build.Tail : build.Outfit.Extra is "cloak" or "straw" or "scarf")
                Add(Anchor(j, what) + Hang[(int)what].End * (what == Hanging.Hair ? 2.3f : 3.6f), what == Hanging.Hair ? 14 : 34);
        var towards = Joints.Towards(j.Weapon);
        if (j.Stowed <= .5f)
        {
            Add(j.Hand1 + towards * weapon.Front, weapon.Broad);
            Add(j.Hand1 - towards * weapon.Back, 10);
        }
        else
            Add(j.Neck - j.Up * 13, (weapon.Front + weapon.Back) * .45f + 12);
        foreach (var (root, tip) in Way)
        {
            Add(root, 4);
            Add(tip, weapon.Edge < 0 ? 34 : 7);
        }
        return new(MathF.Floor(box.Left), MathF.Floor(box.Top), MathF.Ceiling(box.Right), MathF.Ceiling(Math.Min(box.Bottom, 34)));

        void Add(Vector2 p, float r) => box.Union(new(p.X - r, p.Y - r, p.X + r, p.Y + r));
    }
}
