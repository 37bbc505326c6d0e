namespace Songfeng.Art.Towns;

/// <summary>A roof so wide below its eaves, which hang at <paramref name="y"/>, and so high above them.</summary>
delegate void RoofForm(SKCanvas c, float width, float y, float height, SKColor tile, int seed);

/// <summary>The part of a wall between two posts.</summary>
delegate void BayForm(SKCanvas c, float left, float right, float top, float foot, SKColor wood);

/// <summary>A tree, or what people put up in place of one. It stands on (x, y) and is some 130 high at size 1.</summary>
delegate void Growth(SKCanvas c, float x, float y, float size, int seed);

/// <summary>It stands on (0, 0), covers 20 to each side of it and bears a name, which begins at its upper end.</summary>
delegate void NameStone(SKCanvas c, float high, SKColor ground);

/// <summary>What runs along a road, a pond or a field, from <paramref name="left"/> to <paramref name="right"/>; its foot is at <paramref name="y"/>.</summary>
delegate void Edging(SKCanvas c, float left, float right, float y);

/// <summary>What people walk on, down to the lower edge of the land.</summary>
delegate void Pavement(SKCanvas c, Scenery.Season s);

/// <summary>
/// How people build in one place, and what grows there. Every painter finds it on his canvas (<see cref="Told.Manner"/>); what it leaves open is
/// as everywhere. The places have theirs in <see cref="Manners"/>.
/// </summary>
sealed record Manner
{
    /// <summary>That of all who have none of their own.</summary>
    public static readonly Manner Usual = new();

    public RoofForm? Roof { get; init; }

    /// <summary>Of roofs; straw keeps to <see cref="Straw"/>.</summary>
    public SKColor? Tile { get; init; }

    public SKColor? Straw { get; init; }

    /// <summary>Over sheds, and whatever else has no walls.</summary>
    public RoofForm? Shed { get; init; }

    /// <summary>Whatever sets off the others: a stripe, a seam, the crest of a wall.</summary>
    public SKColor Trim { get; init; } = Hex("#F1E9D8");

    public SKColor? Wall { get; init; }

    /// <summary>What the great water has left on the walls.</summary>
    public SKColor? Silt { get; init; }

    /// <summary>A bay without a door.</summary>
    public BayForm? Bay { get; init; }

    /// <summary>Posts, beams and frames.</summary>
    public SKColor? Wood { get; init; }

    /// <summary>Boards with names, and what is written there.</summary>
    public (SKColor Ground, SKColor Letters)? Board { get; init; }

    /// <summary>What bears the names of roads, woods and rocks.</summary>
    public NameStone Stone { get; init; } = NameStones.Upright;

    /// <summary>The icon of what hangs from the eaves.</summary>
    public string? Hangs { get; init; }

    /// <summary>Beside houses and roads.</summary>
    public Growth? Tree { get; init; }

    public Edging? Edge { get; init; }

    /// <summary>Of yards and roads; the land around has some of it, too.</summary>
    public SKColor? Earth { get; init; }

    public Pavement? Paving { get; init; }

    /// <summary>What ripens in the fields beside a village, if it isn't rice.</summary>
    public SKColor? Crop { get; init; }

    /// <summary>What one gets there for the night.</summary>
    public Places.Lodgings.GuestRoom? Guests { get; init; }

    /// <summary>Behind the place, as <see cref="Scenery.Mountains.Mountain"/> reads them.</summary>
    public string? Hills { get; init; }
}
