namespace Songfeng.Panels;

/// <summary>How a blow hurts: whoever feels it folds where it has met him, the more the heavier it is.</summary>
static class Pain
{
    /// <summary>Of a whole life; below, he only flinches.</summary>
    const float Heavy = .1f;

    /// <summary>Up to which part of the height of his eyes a blow meets his legs, and his belly or breast; above is his head.</summary>
    const float Legs = .48f, Body = .82f;

    /// <summary>Where one aims what one throws.</summary>
    const float Breast = .7f;

    /// <param name="actor">His blow has just landed.</param>
    /// <param name="flies">What has met him has left the striker's hand before.</param>
    /// <param name="share">The part of a whole life that it takes.</param>
    /// <returns>The movement of whoever is struck.</returns>
    public static string Of(BattleEntityView actor, BattleEntityView target, bool flies, float share, bool great)
    {
        float height = flies ? Breast : -actor.Figure.Tip.Y * actor.Size / Math.Max(1, target.Figure.Eyes * target.Size);
        return (great, share > Heavy, height) switch
        {
            (true, _, _) => "thrown",
            (_, true, < Legs) => "hurtlow",
            (_, true, < Body) => "hurt",
            (_, true, _) => "hurthigh",
            (_, _, < Legs) => "flinchlow",
            (_, _, < Body) => "flinch",
            _ => "flinchhigh",
        };
    }
}
