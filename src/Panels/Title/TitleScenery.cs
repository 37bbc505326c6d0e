namespace Songfeng.Panels;

/// <summary>What moves on the title: mist drifts, cranes cross the sky, the boat rocks. It lies on the painted ground and is as large.</summary>
public sealed class TitleScenery : Component
{
    static readonly (string Picture, float Speed, float Height, float Start)[] mists =
        [("title_mist_0", 7, 560, .1f), ("title_mist_1", -10, 690, .45f), ("title_mist_2", 14, 470, .75f)];

    // Cranes come in on the left and leave on the right, each on its own height and with its own beat.
    static readonly (float Delay, float Height)[] cranes = [(0, 250), (1.4f, 320), (2.3f, 290)];

    static readonly string[] beats = ["title_crane_0", "title_crane_1", "title_crane_2", "title_crane_3"];

    const float CraneSpeed = 46, Beat = .16f;

    Image[] mist = [], flying = [];
    Image boat = null!;
    double began;

    protected override void OnCreate()
    {
        boat = Add("title_boat");
        mist = Array.ConvertAll(mists, m => Add(m.Picture));
        flying = Array.ConvertAll(cranes, _ => Add(beats[0]));
        began = Clock.Now;
    }

    /// <summary>Late in the frame, so that it stands in its place, at its size, in the frame in which the title opens.</summary>
    protected override void OnLateUpdate()
    {
        // Of mist and boat nobody sees more than ten steps a second, and each paints a good part of the screen. Cranes are small.
        float now = (float)(Clock.Now - began), time = MathF.Floor(now * 10) / 10, width = Stage.Reference.X;
        for (int i = 0; i < mist.Length; i++)
        {
            float own = mist[i].NativeSize.X, span = width + own;
            Place(mist[i], Wrap(mists[i].Start * span + time * mists[i].Speed, span) - own, mists[i].Height);
        }
        for (int i = 0; i < flying.Length; i++)
        {
            var (delay, height) = cranes[i];
            float way = Wrap((now - delay) * CraneSpeed + width * .55f, width + 600);
            flying[i].Sprite = beats[(int)Wrap((now + delay) / Beat, beats.Length)];
            Place(flying[i], way - 300, height + 14 * MathF.Sin(now * .7f + i * 2));
        }
        Place(boat, 1170 + 6 * MathF.Sin(time * .25f), 836 + 2 * MathF.Sin(time * .9f));
    }

    Image Add(string picture) => new RectNode(picture, Node).PlaceAt(0, 0, 10, 10).Add(new Image { Sprite = picture });

    /// <summary>At this point of the ground as it was painted for the reference screen, grown with it.</summary>
    void Place(Image image, float x, float y)
    {
        float scale = Rect.Width / Stage.Reference.X;
        image.Rect.Size = image.NativeSize * scale;
        image.Rect.Position = new(MathF.Round(x * scale), -MathF.Round(y * scale));
    }

    static float Wrap(float value, float span) => value - MathF.Floor(value / span) * span;
}
