using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>
/// Whole people as they are about: "figure_" with a pose and the name of their look, as in "figure_stand_face_m_...". Behind
/// the pose, "-2" is the other half of the same movement, and "-r" lets them look right.
/// </summary>
sealed class Townsfolk : IPictureFamily
{
    public const float Width = 170, Height = 184;

    const string Second = "-2", Right = "-r";

    static readonly Dictionary<string, Pose> poses = new(StandingPoses.All.Concat(WorkPoses.All).Concat(RestingPoses.All));

    public IEnumerable<string> Names => poses.Keys.Select((pose, i) => $"figure_{pose}_{RandomLook.Create(i, i % 2 == 0, 24 + i % 8 * 7)}");

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, 28); // a spear stands higher

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (pose, looksRight, look) = Parse(name)!.Value;
        canvas.Scale(width / Width, height / Height);
        canvas.Translate(Width / 2, Height - 14);
        canvas.Scale(1.14f);
        new Body(canvas, look, pose, looksRight).Paint();
    }

    static (Pose Pose, bool LooksRight, Look Look)? Parse(string name)
    {
        if (name.Split('_', 3) is not [_, var pose, var who])
            return null;
        bool looksRight = pose.EndsWith(Right, StringComparison.Ordinal);
        return FindPose(looksRight ? pose[..^Right.Length] : pose) is { } found && (Look.Parse(who) ?? Stranger(who)) is { } look
            ? (found, looksRight, look)
            : null;
    }

    /// <summary>"man-3", "old-woman-0": somebody of whom a story knows no more.</summary>
    static Look? Stranger(string name) =>
        name.LastIndexOf('-') is > 0 and var end && int.TryParse(name[(end + 1)..], out int seed) && name[..end] is "man" or "woman" or "old-man" or "old-woman"
            ? RandomLook.Create(seed,
                name[..end].EndsWith("woman", StringComparison.Ordinal), name.StartsWith("old", StringComparison.Ordinal) ? 68 : 30 + seed % 16)
            : null;

    /// <summary>Whoever doesn't swing anything just bends a little further.</summary>
    static Pose? FindPose(string name) => poses.GetValueOrDefault(name)
        ?? (name.EndsWith(Second, StringComparison.Ordinal) && poses.GetValueOrDefault(name[..^Second.Length]) is { } first
            ? first with { Lean = first.Lean + 3, Nod = first.Nod + 6 }
            : null);
}
