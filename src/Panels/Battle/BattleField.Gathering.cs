using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What a school is known for gathers over somebody, and comes down on him.</summary>
partial class BattleField
{
    /// <summary>To each side of whom a great move is for, and above his feet.</summary>
    static readonly Vector2 gathers = new(128, 200);

    /// <summary>If it comes again at once, it is so much larger.</summary>
    const float Higher = .18f;

    (string School, BattleEntityView? Over, FighterView? Behind, FighterView? Before) gathering;
    float gatherLeft;

    /// <summary>What the last great move has covered.</summary>
    public SKRect Gathered { get; private set; }

    /// <summary>It lands in so many seconds. Until then what is large of it lies behind everybody.</summary>
    public void Gather(string school, BattleEntityView actor, BattleEntityView target, float seconds)
    {
        var place = target.Place;
        bool looksRight = place.X > actor.Place.X;
        if (school == Herd.School)
            herd.Set(actor, target, seconds);
        float size = 1 + Higher * (GreatMove.Times - 1);
        gathering = (school, target, Play(dust, $"{school}.behind", place, looksRight, size, seconds), Play(air, school, place, looksRight, size, seconds));
        gatherLeft = seconds;
        PutOver(target);
    }

    /// <summary>What has gathered lands on somebody, and presses him for so many seconds. Something of it may stay on him.</summary>
    public void Press(BattleEntityView struck, float seconds)
    {
        gatherLeft = 0;
        gathering.Behind?.Land(seconds);
        gathering.Before?.Land(seconds);
        struck.Mark.Show($"{gathering.School}.on", !struck.LooksRight, 1);
    }

    /// <summary>Until it lands it stays over him: he may still reel from the last blow.</summary>
    void FollowTarget()
    {
        if (gatherLeft <= 0)
            return;
        gatherLeft -= Clock.Delta;
        PutOver(gathering.Over!);
    }

    void PutOver(BattleEntityView over)
    {
        var half = gathers * over.Size;
        Gathered = new(over.Place.X - half.X, over.Place.Y - half.Y, over.Place.X + half.X, over.Place.Y);
        foreach (var seen in (ReadOnlySpan<FighterView?>)[gathering.Behind, gathering.Before])
            seen?.Rect.Position = over.Place with { Y = -over.Place.Y };
    }
}
