namespace Songfeng.Art.Scenery;

/// <summary>
/// How tall people are on a picture: as tall as their feet are below its horizon, and so much. Everybody is grown, so nobody
/// who stands there has a height of his own.
/// </summary>
readonly record struct PeopleSeen(float Horizon, float Slope)
{
    /// <summary>From as near as those of a story, who are 300 tall with their feet at 762.</summary>
    public static readonly PeopleSeen InStory = new(330, 300 / 432f);

    /// <summary>From farther away, by whoever walks about there.</summary>
    public static readonly PeopleSeen Around = new(330, 222 / 476f);

    /// <summary>From above, by those who fight on the stage.</summary>
    public static readonly PeopleSeen FromTheStage = new(62, .65f);

    public float TallAt(float feet) => (feet - Horizon) * Slope;
}
