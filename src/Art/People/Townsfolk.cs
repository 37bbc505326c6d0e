using SkiaSharp;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>
/// Whole people as they are about: "figure_" with a pose and the name of their look, as in "figure_stand_face_m_...".
/// </summary>
sealed class Townsfolk : IPictureFamily
{
    public const float Width = 170, Height = 184;

    static readonly Dictionary<string, Pose> poses = new(StandingPoses.All.Concat(WorkPoses.All).Concat(RestingPoses.All));

    public IEnumerable<string> Names => poses.Keys.Select((pose, i) => $"figure_{pose}_{RandomLook.Create(i, i % 2 == 0, 24 + i % 8 * 7)}");

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, 28); // a spear stands higher

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (pose, look) = Parse(name)!.Value;
        canvas.Scale(width / Width, height / Height);
        canvas.Translate(Width / 2, Height - 14);
        canvas.Scale(1.14f);
        new Body(canvas, look, poses[pose]).Paint();
    }

    static (string Pose, Look Look)? Parse(string name)
    {
        var words = name.Split('_', 3);
        return words.Length == 3 && poses.ContainsKey(words[1]) && Look.Parse(words[2]) is { } look ? (words[1], look) : null;
    }
}
