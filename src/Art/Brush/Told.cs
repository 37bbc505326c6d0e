using System.Runtime.CompilerServices;

namespace Songfeng.Art.Brush;

/// <summary>
/// In what a picture is painted: where it is, snow, season, wind, the hour, and what it lacks. Every painter finds it on the canvas that he gets, and it lies
/// nowhere else. Equal ones give equal pictures, so whatever is kept of them is kept under it.
/// </summary>
public sealed record Told
{
    /// <summary>A fine day in spring, anywhere.</summary>
    public static readonly Told Nothing = new();

    /// <summary>How people build there.</summary>
    internal Manner Manner { get; init; } = Manner.Usual;

    /// <summary>Roofs and trees carry snow.</summary>
    public bool HasSnowed { get; init; }

    /// <summary>Leaves and grass have turned.</summary>
    public bool IsAutumn { get; init; }

    /// <summary>That which has its season is in blossom.</summary>
    public bool IsBlossomTime { get; init; }

    /// <summary>Rain or snow is falling: nobody has his washing out.</summary>
    public bool IsWet { get; init; }

    /// <summary>Which way everything is blown; 0 while the air stands still.</summary>
    public int Gust { get; init; }

    /// <summary>What night has made of all colours, and what lay before them in the air.</summary>
    public (SKColor Shade, SKColor Haze) Night { get; init; }

    /// <summary>So many people stand before the house that each is small.</summary>
    public bool IsCrowded { get; init; }

    /// <summary>What one sees through the windows of a room, as in "winter_snowing_night"; null where nobody says so.</summary>
    public string? Outside { get; init; }

    /// <summary>Others see to the light of the room, only its windows show the hour, as in "_night".</summary>
    public string? Hour { get; init; }

    /// <summary>Nobody is at work in the room.</summary>
    public bool IsCold { get; init; }

    /// <summary>The middles of what the picture lacks, as its name has them, and the way there from the canvas.</summary>
    public (string Middles, SKMatrix ToPicture)? Lacks { get; init; }

    /// <summary>All of it is one thing, as a picture on a wall: nothing can be left out of it.</summary>
    public bool IsWhole { get; init; }

    /// <summary>Where whoever is alive is painted once more, for no snow stays on him.</summary>
    public SKCanvas? Living { get; init; }

    /// <summary>The same for another canvas: what is here on this one is there on that.</summary>
    public Told On(SKMatrix here, SKMatrix there) => Lacks is not var (middles, toPicture) || here == there ? this
        : this with { Lacks = (middles, toPicture.PreConcat(here).PreConcat(there.Invert())) };
}

/// <summary>What is told to whoever paints on a canvas.</summary>
public static class Telling
{
    static readonly ConditionalWeakTable<SKCanvas, Told> told = [];

    extension(SKCanvas c)
    {
        public Told Told => told.TryGetValue(c, out var own) ? own : Told.Nothing;

        public bool HasSnowed => c.Told.HasSnowed;

        public bool IsBlossomTime => c.Told.IsBlossomTime;

        /// <summary>Only what is painted meanwhile is told this.</summary>
        public void Tell(Told other, Action paint)
        {
            var before = c.Told;
            told.AddOrUpdate(c, other);
            try
            {
                paint();
            }
            finally
            {
                told.AddOrUpdate(c, before);
            }
        }
    }
}
