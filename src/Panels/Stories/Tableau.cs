using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>People and things in their places: how much of the picture each of them takes, and who is how high beside whom.</summary>
/// <param name="stepping">The ID of whoever takes a step forward, and how far that is.</param>
sealed class Tableau(IEnumerable<Placed> placed, StoryGround floor, (string ID, float Way) stepping)
{
    /// <summary>Half the head and half the breast of a person in a street, and how high the eyes of the shortest are.</summary>
    const float HalfHead = 15, HalfBreast = 22, EyeLevel = 130;

    const float HalfNeck = 7;

    /// <summary>So far above the eyes a bun or a hat ends, and so far below them the belt.</summary>
    const float Crown = 24, Belt = 70;

    /// <summary>What is wider than this stands behind people and not on them, as a table or a cart does.</summary>
    const float Load = 260;

    /// <summary>An animal that a blade or a finger comes nearer to than this seems to be what it is for.</summary>
    const float Shy = 14;

    /// <summary>Nearer than this one compares them.</summary>
    const float Neighbours = 175;

    /// <summary>Whoever stands so much higher in the picture is far behind, or on stairs, and no taller.</summary>
    const float Farther = 90;

    readonly List<Placed> all = [.. placed.Select(one => one.ID == "" ? one : one with { Size = floor.SizeOf(one) })];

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

    /// <summary>So many of these, and of what is written on things, cannot be read: a head, a hand or something else is before it.</summary>
    public int CountHidden(IReadOnlyCollection<SKRect> signs) =>
        signs.Count(sign => IsHidden(sign, 0)) + all.Index().Sum(one => FindWriting(one.Item).Count(sign => IsHidden(sign, one.Index + 1)));

    /// <summary>By any of those that are painted from this one on.</summary>
    bool IsHidden(SKRect sign, int from)
    {
        for (int i = from; i < all.Count; i++)
            if (Covers(all[i], sign))
                return true;
        return false;
    }

    bool Covers(Placed one, SKRect sign)
    {
        if (Pictures.Find(one.Look) is not { } picture)
            return false;
        var box = BoxOf(one);
        float scale = box.Height / picture.Height;
        sign.Offset(-box.Left, (one.ID == stepping.ID && picture.Stands ? -stepping.Way : 0) - box.Top);
        sign = new(sign.Left / scale, sign.Top / scale, sign.Right / scale, sign.Bottom / scale);
        float bleed = picture.Bleed;
        return new SKRect(-bleed, -bleed, picture.Width + bleed, picture.Height + bleed).IntersectsWith(sign) && Pictures.FindOutline(one.Look).Meets(sign);
    }

    /// <summary>Of a thing, in the picture.</summary>
    IEnumerable<SKRect> FindWriting(Placed thing)
    {
        if (thing.ID != "" || Pictures.FindWriting(thing.Look) is not { Count: > 0 } written)
            return [];
        var box = BoxOf(thing);
        float scale = box.Height / Pictures.Find(thing.Look)!.Value.Height;
        return written.Select(sign => new SKRect(
            box.Left + sign.Left * scale, box.Top + sign.Top * scale, box.Left + sign.Right * scale, box.Top + sign.Bottom * scale));
    }

    /// <summary>
    /// What is in this box behind them is seen beside the upper part of somebody, who seems to have it on him, or grows out of a thing,
    /// or it is an animal, however large, of which only a part is left. There is nothing odd about what is lower.
    /// </summary>
    public bool Spoil(SKRect thing, bool isAlive) => (isAlive || thing.Width < Load) && all.Exists(one => one.ID == "" ? BoxOf(one).IntersectsWith(thing)
        : (isAlive ? BodyOf(one) : UpperPartOf(one)) is var part && part.IntersectsWith(thing) && !Hides(one, part, thing)
            || isAlive && Covers(one, SKRect.Inflate(thing, Shy, Shy)));

    /// <summary>Nothing of it is seen, not even beside a neck, which is narrower than the head above it.</summary>
    bool Hides(Placed one, SKRect part, SKRect thing)
    {
        float scale = one.Size * floor.Size, neck = HalfNeck * scale;
        return (thing.Top < part.Top + (Crown + HalfHead) * scale ? part with { Left = part.MidX - neck, Right = part.MidX + neck } : part).Contains(thing);
    }

    SKRect UpperPartOf(Placed one)
    {
        var body = BodyOf(one);
        return body with { Bottom = body.Top + (Crown + Belt) * one.Size * floor.Size };
    }

    /// <summary>Whoever bows has his back where he stands and his head beside it.</summary>
    SKRect BodyOf(Placed one)
    {
        var picture = Pictures.Find(one.Look) ?? default;
        var box = BoxOf(one);
        float scale = box.Height / picture.Height, head = box.Left + picture.Eyes.X * scale, half = HalfBreast * scale;
        return new(MathF.Min(head, one.X) - half, box.Top + (picture.Eyes.Y - Crown) * scale, MathF.Max(head, one.X) + half, box.Bottom);
    }

    /// <summary>Those who stand and have their eyes more than half a head below those of a neighbour who does.</summary>
    public IEnumerable<string> FindSmall() => all.Where(one => FindLack(one) > 1).Select(static one => one.ID);

    /// <summary>
    /// Whoever is short or steps forward is seen so much larger that he doesn't look like a child among the others. They are compared as they were,
    /// or in a crowd each row would be larger than the one behind it, and whoever stands alone small beside the first.
    /// </summary>
    public void Level()
    {
        float[] lacks = [.. all.Select(FindLack)];
        for (int i = 0; i < all.Count; i++)
            if (lacks[i] > 0)
                all[i] = all[i] with { Size = all[i].Size + lacks[i] / (EyeLevel * floor.Size) };
    }

    /// <summary>By so much his eyes are too low; 0 or less if they aren't.</summary>
    float FindLack(Placed one)
    {
        if (FindEyes(one) is not var (eyes, halfHead))
            return 0;
        float highest = eyes;
        foreach (var other in all)
            if (MathF.Abs(other.X - one.X) < Neighbours && other.Up - one.Up < Farther && FindEyes(other) is var (theirs, _))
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
