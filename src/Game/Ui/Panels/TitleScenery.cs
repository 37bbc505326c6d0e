namespace Songfeng.Game.Ui;

/// <summary>What moves on the title: mist drifts, cranes cross the sky, the boat rocks.</summary>
public sealed class TitleScenery : Component
{
    static readonly (string Picture, float Speed, float Height, float Start)[] mists =
        [("title_mist_0", 7, 560, .1f), ("title_mist_1", -10, 690, .45f), ("title_mist_2", 14, 470, .75f)];

    // Cranes come in on the left and leave on the right, each on its own height and with its own beat.
    static readonly (float Delay, float Height, float Size)[] cranes = [(0, 250, 1), (1.4f, 320, .8f), (2.3f, 290, .9f)];

    const float CraneSpeed = 46, Beat = .16f;

    readonly List<Image> mist = [], flying = [];
    Image boat = null!;
    double began;

    protected override void OnCreate()
    {
        boat = Add("title_boat", 1170, 836);
        foreach (var (picture, _, height, _) in mists)
            mist.Add(Add(picture, 0, height));
        foreach (var (_, height, _) in cranes)
            flying.Add(Add("title_crane_0", -200, height));
        began = Clock.Now;
    }

    protected override void OnUpdate()
    {
        // Ten steps a second: at this pace nobody sees more, and every step paints a good part of the screen.
        float time = MathF.Floor((float)(Clock.Now - began) * 10) / 10;
        float width = Rect.Width;
        for (int i = 0; i < mist.Count; i++)
        {
            float span = width + mist[i].Rect.Width;
            Move(mist[i], Wrap(mists[i].Start * span + time * mists[i].Speed, span) - mist[i].Rect.Width, mists[i].Height);
        }
        for (int i = 0; i < flying.Count; i++)
        {
            var (delay, height, _) = cranes[i];
            float way = Wrap((time - delay) * CraneSpeed + width * .55f, width + 600);
            Move(flying[i], way - 300, height + 14 * MathF.Sin(time * .7f + i * 2));
            flying[i].Sprite = $"title_crane_{(int)Wrap((time + delay) / Beat, 4)}";
        }
        Move(boat, 1170 + 6 * MathF.Sin(time * .25f), 836 + 2 * MathF.Sin(time * .9f));
    }

    Image Add(string picture, float x, float y)
    {
        var node = new RectNode(picture, Node).PlaceAt(x, y, 10, 10);
        var image = node.Add(new Image { Sprite = picture });
        image.UseNativeSize();
        return image;
    }

    static void Move(Image image, float x, float y) => image.Rect.Position = new(MathF.Round(x), -MathF.Round(y));

    static float Wrap(float value, float span) => value - MathF.Floor(value / span) * span;
}
