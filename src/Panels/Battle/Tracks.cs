using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What feet leave on the ground. After a minute it tells the fight.</summary>
sealed class Tracks(RectNode ground)
{
    const int Most = 120;
    const float Width = 60, Height = 20;

    readonly List<Image> left = [];
    int next;

    public Surface Surface { get; set; }

    /// <summary>Somebody has trodden here.</summary>
    public void Step(Vector2 place, bool isAnimal) => Leave(isAnimal ? "track_paws" : "track_feet", place, 1);

    /// <summary>Somebody has been thrown back, with his heels in the ground.</summary>
    public void Slide(Vector2 from, Vector2 to) => Leave("track_furrow", (from + to) / 2, MathF.Abs(to.X - from.X) / Width);

    public void Clear()
    {
        foreach (var track in left)
            track.Rect.Active = false;
    }

    void Leave(string picture, Vector2 place, float length)
    {
        if (Surface == Surface.Hard)
            return;
        if (left.Count < Most)
            left.Add(new RectNode("Track", ground) { ScaleAtRest = GroundDepth.Nearest }.PlaceAt(0, 0, Width, Height).Add(new Image { Sprite = "" }));
        var track = left[next];
        next = (next + 1) % Most;
        track.Sprite = Surface == Surface.Snow ? picture + "-snow" : picture;
        float size = GroundDepth.SizeAt(place.Y) * length;
        track.Rect.Scale = new(size);
        track.Rect.Position = new(place.X - Width / 2 * size, Height / 2 * size - place.Y);
        track.Rect.Active = true;
    }
}
