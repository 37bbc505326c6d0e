namespace Songfeng.Panels;

/// <summary>What is there beside the people: held, between them, or at both ends.</summary>
sealed partial class Grouping
{
    const float ThingsApart = 150, Edge = 72, Elbow = 88, Hem = 62;

    /// <summary>Nobody makes room farther to the left.</summary>
    const float Outermost = 330;

    const string Prints = "prints", Road = "road", Laid = "beside_laid-";

    /// <summary>So much farther than somebody's feet reaches whoever lies, to both sides.</summary>
    const float Lying = 80;

    /// <summary>Half as wide as what hangs over all of them, and as a table behind which they stand.</summary>
    const float Roof = 500, LongTable = 215;

    /// <summary>As high as that of somebody who stands there.</summary>
    const float Hip = 96;

    /// <summary>Small pictures of what nobody just holds in his hands.</summary>
    static readonly string[] heavy = ["grain", "wood", "stone", "bricks", "planks", "banquet", "table", "gambling", "box", "go"];

    /// <summary>Small pictures of what stands or lies on the ground if nobody holds it. Everything else is on a table then.</summary>
    static readonly string[] standing = [.. heavy, "beans", "boots", "shoe", "basket", "lantern", "purse", "bundle", "rope", "bamboohat", "felthat", "blackhat",
        "redveil", "bambooshoot", "nest", "roastfish", "halffish", "fishbone"],
        flat = ["abacus", "sword", "blade", "hammer", "pickaxe", "hoe", "doorbar", "torch", "bone"];

    static bool FitsHands(string thing) =>
        Seen.IsThing(thing) && !heavy.Contains(Seen.NameOf(thing))
        && RegionLook.IfPainted(Seen.PaintStranger("man-0", Hold(thing), looksRight: false)) is not null;

    /// <summary>Whatever belongs on a table shares one, where the first of them would be.</summary>
    static List<string> LayDown(List<string> things)
    {
        string[] served = [.. things.Where(BelongsOnTable).Select(Seen.NameOf)];
        List<string> laid = [.. things.Where(static thing => !BelongsOnTable(thing)).Select(static thing => !Seen.IsThing(thing) ? thing
            : Seen.Bear(flat.Contains(WordOf(thing)) ? "dropped" : "stood", [Seen.NameOf(thing)]))];
        if (served.Length > 0)
            laid.Insert(things.FindIndex(BelongsOnTable), Seen.Bear("laid", served));
        return laid;
    }

    static bool BelongsOnTable(string thing) => Seen.IsThing(thing) && !standing.Contains(WordOf(thing)) && !flat.Contains(WordOf(thing));

    static string WordOf(string thing) => Seen.NameOf(thing).Split('-', '_')[0];

    /// <summary>Whatever else lies there lies on it.</summary>
    static bool IsTrodden(string thing) => thing.EndsWith(Prints, StringComparison.Ordinal) || IsRoad(thing);

    /// <summary>It goes on under whatever covers the ground.</summary>
    static bool IsRoad(string thing) => thing.EndsWith(Road, StringComparison.Ordinal);

    static bool IsTall(string thing) => !Seen.IsThing(thing) && Pictures.Find(thing)?.Height > Hip;

    float[] EndsOf(Standing one)
    {
        float x = one.X;
        return IsLying(one) ? [x - Lying, x + Lying] : [x];
    }

    /// <summary>
    /// Nobody stands before what is tall, or on what lies there, as far as the picture has room for all; under a roof and at a long table
    /// they do.
    /// </summary>
    /// <param name="isBehind">They would hide it.</param>
    void MakeRoom(string thing, bool isBehind)
    {
        float half = Pictures.Find(thing)?.Width ?? 0, beside = isBehind ? Elbow : Hem;
        if (mats > 0 || others.Exists(static one => one.Actor.Does == Pulse) || half >= (isBehind ? Roof : LongTable)
            || setting.Spots.ContainsKey(Seen.NameOf(thing)) || FindGap() is not var (left, right))
            return;
        float lacking = Math.Max(0, 2 * (half + beside) - (right - left));
        float[] places = [.. own.Concat(others).Select(static one => one.X)];
        float split = Split, atLeft = setting.IsOpen ? Math.Clamp(places.Min() - Outermost, 0, lacking / 2) : 0,
            atRight = Math.Clamp(Math.Min(setting.End, 2 * Middle - Edge) - places.Max(), 0, lacking - atLeft);
        foreach (var group in Sides)
            for (int i = 0; i < group.Count; i++)
                group[i] = group[i] with { X = group[i].X < split ? group[i].X - atLeft : group[i].X + atRight };
        if (gap is not null)
            gap = (left - atLeft + right + atRight) / 2;
    }

    /// <summary>An underscore would end the word in the name of a picture.</summary>
    static string Hold(string thing) => $"{QuestModel.Holds}-{Seen.NameOf(thing).Replace('_', '.')}";

    /// <summary>The first between the two groups, the next ones by turns at both ends. Footprints and roads lie under everybody's feet.</summary>
    /// <param name="ground">How far away what is small lies.</param>
    IEnumerable<(float Depth, Placed Thing)> PutThings(List<string> things, float ground)
    {
        float[] taken = [.. own.Concat(others).SelectMany(EndsOf)];
        float right = taken.Append(Middle).Max(), left = taken.Append(Middle).Min();
        foreach (string trail in things.Where(IsTrodden))
            yield return (float.MaxValue, Put("", trail, between, IsRoad(trail) ? OnGround : ground));
        string[] all = [.. things.Where(static thing => !IsTrodden(thing))];
        int inMiddle = mats == 0 ? 1 : 0;
        var atEnds = all.Skip(inMiddle).Index().ToLookup(static one => one.Index % 2 == 0, static one => one.Item);
        // The first of them is where there is more room.
        var (here, there, side) = 2 * Middle - right >= left ? (right, left, 1) : (left, right, -1);
        float[] first = LineUp(atEnds[true], side > 0 ? 2 * Middle - right : left), next = LineUp(atEnds[false], side > 0 ? left : 2 * Middle - right);
        foreach (var (i, thing) in all.Index())
        {
            int place = i - inMiddle;
            float depth = IsTall(thing) ? Tall : ground;
            float x = place < 0 ? between : place % 2 == 0 ? here + side * first[place / 2] : there - side * next[place / 2];
            if (setting.Spots.TryGetValue(Seen.NameOf(thing), out var spot))
                (x, depth) = spot;
            yield return (depth, Put("", thing, x, depth));
        }
    }

    /// <summary>How far from the outermost of the people each of them is: clear of its neighbour, or as far as there is room.</summary>
    /// <param name="end">So far away the picture ends.</param>
    static float[] LineUp(IEnumerable<string> things, float end)
    {
        float way = 0, half = Elbow;
        List<float> places = [];
        foreach (string thing in things)
        {
            float next = Pictures.Find(thing)?.Width ?? 0; // as large as beside people, which is twice
            places.Add(way += MathF.Max(ThingsApart, half + next));
            half = next;
        }
        float room = MathF.Max(0, end - MathF.Max(Edge, half));
        return [.. places.Select(place => place * MathF.Min(1, room / way))];
    }
}
