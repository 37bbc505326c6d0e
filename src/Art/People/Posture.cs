using Songfeng.Art.Fighters;

namespace Songfeng.Art.People;

/// <summary>Where somebody's upper body, his head and his eyes are in a pose; who looks right is the same mirrored.</summary>
readonly record struct Posture
{
    /// <summary>Places on the upper body, the same in every pose: there it bends, and there the neck begins.</summary>
    public const float Belt = -54, Shoulders = -84;

    /// <summary>From the places of the upper body and of the head, which are the same as long as it doesn't nod, to those on the ground.</summary>
    public readonly SKMatrix Upper, Head;

    /// <summary>The middle between them, from the ground below him.</summary>
    public readonly SKPoint Eyes;

    public Posture(Pose pose, Build build)
    {
        float stoop = pose.Lean is > -10 and < 30 ? build.Stoop : 0;
        Upper = SKMatrix.CreateTranslation(pose.X, -pose.Legs.Waist)
            .PreConcat(SKMatrix.CreateRotationDegrees(-pose.Lean - stoop))
            .PreConcat(SKMatrix.CreateTranslation(0, -Belt));
        Head = Upper.PreConcat(SKMatrix.CreateRotationDegrees(-pose.Nod, 0, Shoulders)).PreConcat(SKMatrix.CreateScale(pose.Averted ? -1 : 1, 1));
        var eyes = Head.MapPoint(0, Shoulders - build.Neck - Heads.Eyes);
        Eyes = new(eyes.X * build.Tall, eyes.Y * build.Tall);
    }
}
