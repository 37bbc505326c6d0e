using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// What flashes where a blow has met somebody. It is a part of him: it goes where he is thrown, and the hand that has struck him lies
/// before it.
/// </summary>
public sealed class BlowMark : Component
{
    /// <summary>So high above the ground the middle of what flashes is painted.</summary>
    const float Middle = 76;

    /// <summary>So far below the place where he is met it lies: his chin is free.</summary>
    const float Lower = 10;

    FighterView flash = null!;

    public required FighterView On { get; init; }

    protected override void OnCreate()
    {
        flash = Node.Add(new FighterView { Who = "flash" });
        Rect.Active = false;
    }

    /// <param name="effect">Nothing is seen if there is none of this name.</param>
    /// <param name="size">1 is as large as he is.</param>
    public void Show(string effect, bool looksRight, float size)
    {
        Rect.Active = Film.FindEffect(effect) is not null;
        if (!Rect.Active)
            return;
        Rect.Scale = new(size);
        flash.LooksRight = looksRight;
        flash.Play(effect);
        Follow();
    }

    protected override void OnLateUpdate()
    {
        if (flash.HasEnded)
            Rect.Active = false;
        else
            Follow();
    }

    void Follow()
    {
        // What has no such place is met where it stands.
        var at = On.Breast is { Y: < 0 } breast ? breast + new Vector2(0, Lower + Middle * Rect.Scale.Y) : default;
        Rect.Position = at with { Y = -at.Y };
    }
}
