/*
 * Paints whole people whose name spells out their look, either as a square portrait or as a head
 * in a ring. The base class cuts its word off the name, has Look parse the rest and hands the
 * result to the subclass; nothing is kept between calls, so Find and Paint each parse anew. Heads
 * also accept names from the tables of shades and beasts, which have no parts and are painted
 * whole.
 */
namespace Songfeng.Art.Portraits;

/// <summary>Whole people by the name of their <see cref="Look"/>.</summary>
abstract class PeoplePictures(string word) : IPictureFamily
{
    /// <summary>A few of every age; there are more people than names.</summary>
    public IEnumerable<string> Names => Enumerable.Range(0, 12).Select(i => $"{word}_{RandomLook.Create(i, i % 2 == 0, 20 + i * 5)}");

    protected abstract PictureInfo Info { get; }

    public virtual PictureInfo? Find(string name) => Parse(name) is null ? null : Info;

    /// <summary>
    /// Needs a name that Find has accepted, since Parse gives null for others.
    /// </summary>
    public virtual void Paint(SKCanvas canvas, string name, float width, float height) => Paint(canvas, Parse(name)!, width, height);

    protected abstract void Paint(SKCanvas canvas, Look look, float width, float height);

    /// <summary>
    /// The length check keeps the slice within the name: "head" alone gives null, while "head_"
    /// leaves an empty text, which Look.Parse refuses.
    /// </summary>
    Look? Parse(string name) => name.Length > word.Length ? Look.Parse(name.AsSpan(word.Length + 1)) : null;
}

/// <summary>A painting of somebody before a landscape, without a frame.</summary>
sealed class PortraitPictures() : PeoplePictures("portrait")
{
    protected override PictureInfo Info => new(PortraitLayers.Side, PortraitLayers.Side, Opaque: true);

    protected override void Paint(SKCanvas canvas, Look look, float width, float height)
    {
        canvas.Scale(width / PortraitLayers.Side, height / PortraitLayers.Side);
        // The backdrop goes first, as the person stands before it.
        Backdrops.Paint(canvas, look);
        Portrait.Paint(canvas, look);
    }
}

/// <summary>The head alone in a round frame, for lists; also of animals and shadows, as in "head_beast_dog".</summary>
sealed class HeadPictures() : PeoplePictures("head")
{
    protected override PictureInfo Info => new(96, 96, AnySize: true);

    static readonly PictureTable[] wholePictures = [Shades.Pictures, Beasts.Pictures];
    static readonly SKRect mostOfPicture = SKRect.Create(30, 0, 452, 452);
    static readonly SKColor paper = Ink.Hex("#DCCFB3");

    /// <summary>
    /// "head_beast_dog" is no look, because "beast_dog" doesn't have the five words of a sprite, so
    /// the tables are asked next.
    /// </summary>
    public override PictureInfo? Find(string name) => base.Find(name) ?? (WithoutParts(name) is null ? null : Info);

    public override void Paint(SKCanvas canvas, string name, float width, float height)
    {
        if (WithoutParts(name) is { } pictures)
            InRing(canvas, width, height, mostOfPicture, paper, () => pictures.Paint(canvas, Whole(name), PortraitLayers.Side, PortraitLayers.Side));
        else
            base.Paint(canvas, name, width, height);
    }

    protected override void Paint(SKCanvas canvas, Look look, float width, float height) =>
        InRing(canvas, width, height, Portrait.Head, Backdrops.Tint(look), () => Portrait.Paint(canvas, look));

    /// <summary>
    /// Cuts after the first underscore only: "head_beast_dog" becomes "beast_dog". A name without
    /// one stays as it is.
    /// </summary>
    static string Whole(string name) => name[(name.IndexOf('_') + 1)..];

    static PictureTable? WithoutParts(string name) => Array.Find(wholePictures, pictures => pictures.Find(Whole(name)) is not null);

    static void InRing(SKCanvas canvas, float width, float height, SKRect part, SKColor ground, Action paint)
    {
        // A head 96 wide gets a ring of 2.67; the limits take over below about 65 and above 144.
        float ring = Math.Clamp(width / 36, 1.8f, 4);
        // Half the ring's width is left free all round, so that a line along this path doesn't run
        // over the edge.
        using var frame = Ink.OvalPath(width / 2, height / 2, (width - ring) / 2, (height - ring) / 2);
        canvas.Save();
        canvas.ClipPath(frame, SKClipOperation.Intersect, antialias: true);
        // The clip holds this back too, so the corners outside the ring keep what they had.
        canvas.Clear(ground);
        // Stretches the chosen part over the whole picture: with Portrait.Head, 330 units fill the
        // width and 91,72 becomes the upper left corner.
        canvas.Scale(width / part.Width, height / part.Height);
        canvas.Translate(-part.Left, -part.Top);
        paint();
        canvas.Restore();
        // Only after Restore, or the clip would cut away the outer half of the line and the scale
        // would change its width.
        Ink.Outline(canvas, frame, ring, Palette.Black, 3, .4f);
    }
}
