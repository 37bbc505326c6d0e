namespace Songfeng.Panels;

/// <summary>Whoever has a hand on what lies in the middle, or sits at that table, is beside it.</summary>
sealed partial class Grouping
{
    /// <summary>So much farther from its middle than it is wide is whoever sits at a table.</summary>
    const float Seated = 44;

    /// <summary>So far from the middle of a long table, of its width, and so far away two sit behind it.</summary>
    const float AtLongTable = .45f, BehindTable = Tall + .9f;

    /// <summary>So many in one row behind the table in the yard.</summary>
    const int AtTableInYard = 7;

    /// <summary>Nobody has his back to what he eats: whoever sits down at the table in the yard does so behind it, the guests in the first row.</summary>
    void SitDownToEat()
    {
        if (setting.Table is null)
            return;
        Standing[] all = [.. others.Concat(own).Where(static one => one.Actor.Doing.IsAtTable)];
        foreach (var (behind, row) in all.Chunk(AtTableInYard).Index())
            foreach (var (i, one) in row.OrderBy(static one => one.X).Index())
                Replace(one, one with { X = Middle + (i - (row.Length - 1) / 2f) * Seat, Depth = BehindTable + behind * NextRow });
    }

    /// <summary>Where that lies which is neither held nor at one of the ends.</summary>
    float between;

    /// <summary>What two have between them lies there, else it is between the two groups.</summary>
    float FindBetween() => setting.Between
        ?? (own.Concat(others).FirstOrDefault(static one => one.Actor.Does == Pulse) is { } doctor && FindNear(doctor) is { } patient
            ? (doctor.X + patient.X) / 2
            : gap ?? (FindGap() is var (from, to) ? (from + to) / 2 : Middle));

    /// <summary>One at each side, who changes places with whoever is in his way.</summary>
    /// <param name="ground">How far away what is small lies.</param>
    void LayHandsOn(string thing, float ground)
    {
        if (mats > 0 || setting.Board is not null || setting.Spots.ContainsKey(Seen.NameOf(thing)))
            return;
        bool isTable = thing.Contains("table", StringComparison.Ordinal) || thing.StartsWith(Laid, StringComparison.Ordinal);
        float width = Pictures.Find(thing)?.Width ?? 0;
        foreach (int way in (int[])[-1, 1])
        {
            Standing[] side = [.. own.Concat(others).Where(one => one.Depth < NextRow && (one.X - between) * way > 0)
                .OrderBy(one => MathF.Abs(one.X - between))];
            if (Array.Find(side, one => DistanceOf(one) is not null) is not { } hand)
                continue;
            var nearest = side[0];
            var (away, depth) = isTable && width >= LongTable && hand.Actor.Doing.IsAtTable ? (width * AtLongTable, BehindTable)
                : (width + DistanceOf(hand)!.Value, IsTall(thing) ? Tall + Nearer : Math.Max(0, ground));
            Replace(nearest, nearest with { X = hand.X, Depth = hand.Depth });
            Replace(hand, hand with { X = between + away * way, Depth = depth });
        }

        float? DistanceOf(Standing one) => setting.Spots.ContainsKey(one.Actor.Pose ?? "") ? null
            : one.Actor.Doing.Hand ?? (isTable && one.Actor.Doing.IsAtTable ? Seated : null);
    }

    void Replace(Standing one, Standing moved)
    {
        foreach (var side in Sides)
            if (side.IndexOf(one) is >= 0 and var place)
                side[place] = moved;
    }
}
