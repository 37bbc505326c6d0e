using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>People and things in their places: how much of the picture each of them takes, and who is how high beside whom.</summary>
/// <param name="stepping">The ID of whoever takes a step forward, and how far that is.</param>
sealed class Tableau(IEnumerable<Placed> placed, StoryGround floor, (string ID, float Way) stepping)
{
    /// <summary>Half the head and half the breast of a person in a street, and how high the eyes of the shortest are.</summary>
    const float HalfHead = 15, HalfBreast = 22, EyeLevel = 130;

    /// <summary>So far above the eyes a bun or a hat ends.</summary>
    const float Crown = 24;

    /// <summary>Nearer than this one compares them.</summary>
    const float Neighbours = 175;

    readonly List<Placed> all = [.. placed];

    public IReadOnlyList<Placed> All => all;

    public int People => all.Count(static one => one.ID != "");

    /// <summary>From the upper left corner of the picture as it was painted.</summary>
    public IEnumerable<SKRect> Boxes => all.Select(BoxOf);

    SKRect BoxOf(Placed one)
    {
        var picture = Pictures.Find(one.Look) ?? default;
        float scale = one.Size * floor.Size * PersonPictures.Fit(one.Look, picture.Height), foot = -floor.FeetOf(one).Y;
        return new(one.X - picture.Width * scale / 2, foot - picture.Height * scale, one.X + picture.Width * scale / 2, foot);
    }

    /// <summary>The same of people without their elbows, which nobody misses.</summary>
    public IEnumerable<SKRect> Bodies => all.Select(one => Pictures.Find(one.Look)?.Stands == true ? BodyOf(one) : BoxOf(one));

    /// <summary>Before so many of these somebody stands.</summary>
    public int CountHidden(IReadOnlyCollection<SKRect> signs) =>
        signs.Count(sign => all.Exists(one => one.ID != "" && BodyOf(one).IntersectsWith(sign)));

    SKRect BodyOf(Placed one)
    {
        var picture = Pictures.Find(one.Look) ?? default;
        var box = BoxOf(one);
        float scale = box.Height / picture.Height, middle = box.Left + picture.Eyes.X * scale, half = HalfBreast * scale;
        return new(middle - half, box.Top + (picture.Eyes.Y - Crown) * scale, middle + half, box.Bottom);
    }

    /// <summary>Those who stand and have their eyes more than half a head below those of a neighbour who does.</summary>
    public IEnumerable<string> FindSmall() => all.Where(one => FindLack(one) > 1).Select(static one => one.ID);

    /// <summary>Whoever is short or steps forward is seen so much larger that he doesn't look like a child among the others.</summary>
    public void Level()
    {
        for (int i = 0; i < all.Count; i++)
            if (FindLack(all[i]) is > 0 and var lack)
                all[i] = all[i] with { Size = all[i].Size + lack / (EyeLevel * floor.Size) };
    }

    /// <summary>By so much his eyes are too low; 0 or less if they aren't.</summary>
    float FindLack(Placed one)
    {
        if (FindEyes(one) is not var (eyes, halfHead))
            return 0;
        float highest = eyes;
        foreach (var other in all)
            if (MathF.Abs(other.X - one.X) < Neighbours && FindEyes(other) is var (theirs, _))
                highest = Math.Max(highest, theirs);
        return highest - eyes - halfHead;
    }

    /// <summary>How high they are in the picture, and half a head of him; null for whoever doesn't stand.</summary>
    (float Eyes, float HalfHead)? FindEyes(Placed one)
    {
        if (Pictures.Find(one.Look) is not { Stands: true } picture)
            return null;
        float scale = one.Size * floor.Size;
        return (floor.FeetOf(one).Y + (picture.Height - picture.Eyes.Y) * scale - (one.ID == stepping.ID ? stepping.Way : 0), HalfHead * scale);
    }
}
