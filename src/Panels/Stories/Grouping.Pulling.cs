namespace Songfeng.Panels;

/// <summary>Whoever pulls at one rope does so from one side of it, or nothing would ever come ashore.</summary>
sealed partial class Grouping
{
    const string Pull = "pull", Rope = "hawser";

    /// <summary>So far before its middle stands the first of them.</summary>
    const float Grip = 170;

    /// <summary>One behind the other, those of the school first.</summary>
    void PullTogether()
    {
        if (!setting.Spots.TryGetValue(Rope, out var rope))
            return;
        int hands = 0;
        foreach (var side in Sides)
            for (int i = 0; i < side.Count; i++)
                if (side[i].Actor.Does == Pull)
                    side[i] = side[i] with { X = rope.X - Grip - Seat * hands++, Depth = rope.Depth };
    }
}
