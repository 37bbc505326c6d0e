using Songfeng.Art.Portraits;

namespace Songfeng.Desktop.Bench;

/// <summary>All layers of a new face, painted at full size on one core.</summary>
sealed class PaintedPortrait() : Figure("art.portrait", "ms", 20)
{
    public override double Measure() => PortraitSpeed.Paint();
}

/// <summary>A finished portrait, shown once more.</summary>
sealed class ShownPortrait() : Figure("art.portrait.shown", "ms", .05)
{
    public override double Measure() => PortraitSpeed.Draw();
}
