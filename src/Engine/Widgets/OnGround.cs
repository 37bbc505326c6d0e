using System.Numerics;

namespace Songfeng.Engine;

/// <summary>Its node stands on this line of the land behind it, see <see cref="Backdrop"/>: in a tall window it follows the picture down.</summary>
public sealed class OnGround(float line) : Component
{
    float lowered;

    protected internal override void OnEnable()
    {
        Stage.Resized += Place;
        Place();
    }

    protected internal override void OnDisable() => Stage.Resized -= Place;

    void Place()
    {
        float lower = Backdrop.Lowers(line);
        Rect.Position -= new Vector2(0, lower - lowered);
        lowered = lower;
    }
}
