using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// Rain in thin strokes and snow in flakes, over all that lies below. Each is a small picture on its own way, so only little of the
/// screen is drawn again with each step.
/// </summary>
public sealed class FallingWeather : Component
{
    /// <param name="Picture">There are several, the smallest first. That one is the farthest and falls slowest.</param>
    /// <param name="Count">What more of them touch is drawn again as a whole.</param>
    /// <param name="Speed">Units a second of the farthest, and up to so many more of each that is nearer.</param>
    /// <param name="Aside">So much of its way down each also goes to the right.</param>
    /// <param name="Sway">So far the wind takes it to either side.</param>
    readonly record struct Kind(string Picture, int Sizes, int Count, double Speed, double Nearer, double Aside, double Sway);

    static readonly Dictionary<Weather, Kind> kinds = new()
    {
        [Weather.Rainy] = new("drift_rain_", 5, 80, 760, 70, -.22, 0),
        [Weather.Snow] = new("drift_flake_", 5, 140, 44, 13, -.12, 12),
    };

    /// <summary>A second, as in drawn films. People breathe with every second one, so no frame is drawn for that alone.</summary>
    const int Steps = 8;

    const double SwaySeconds = 7;

    /// <param name="Pace">From 0 to 1, how much faster it is than the slowest of its size. Did all of a size fall alike, they would line up in time.</param>
    readonly record struct Drop(Image Image, double Pace);

    readonly List<Drop> falling = [];
    Kind kind;
    Weather weather;
    double now;

    static double Step => Math.Floor(Clock.Now * Steps) / Steps;

    public Weather Weather
    {
        get => weather;
        set
        {
            if (weather == value)
                return;
            weather = value;
            foreach (var drop in falling)
                drop.Image.Node.Destroy();
            falling.Clear();
            kind = kinds.GetValueOrDefault(value);
            var lot = new Lot(nameof(FallingWeather));
            for (int i = 0; i < kind.Count; i++)
            {
                var image = new Image { Sprite = kind.Picture + i % kind.Sizes };
                new RectNode(kind.Picture, Node).PlaceAt(0, 0, 0, 0).Add(image);
                falling.Add(new(image, lot.Next()));
            }
            Fall();
        }
    }

    protected override void OnUpdate()
    {
        if (Step != now)
            Fall();
    }

    void Fall()
    {
        now = Step;
        for (int i = 0; i < falling.Count; i++)
        {
            var (image, pace) = falling[i];
            var rect = image.Rect;
            var size = rect.Size = image.NativeSize;
            double down = (kind.Speed + (i % kind.Sizes + pace) * kind.Nearer) * now;
            double sway = kind.Sway * Math.Sin((now / SwaySeconds + Spot(i, .618)) * Math.Tau);
            var at = new Vector2(Wrap(Spot(i, .7548777), down * kind.Aside + sway, Rect.Width, size.X), Wrap(Spot(i, .5698403), down, Rect.Height, size.Y));
            rect.Position = Stage.Snap(at with { Y = -at.Y });
        }
    }

    /// <summary>0 to 1. Even over the screen and without rows: the steps of two numbers that never meet.</summary>
    static double Spot(int index, double step) => index * step % 1;

    /// <summary>What has left the screen comes in again on the other side. In double: hours of rain leave no pixels over in a float.</summary>
    static float Wrap(double start, double way, float width, float own)
    {
        double span = width + own, place = start * span + way;
        return (float)(place - Math.Floor(place / span) * span) - own;
    }
}
