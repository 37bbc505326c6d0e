using System.Collections.Concurrent;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>
/// What a picture measures in canvas units. <see cref="AnySize"/>: it is painted at the size of its widget.
/// <see cref="Bleed"/>: how far it reaches beyond the rectangle on every side. <see cref="Corner"/>: where its upper left
/// corner lies for a picture that stands on a point. <see cref="Waist"/>: what is above it rises when somebody breathes.
/// <see cref="Floor"/>: where people have their feet who stand in it, so far below the upper edge; 0 where it says nothing of it.
/// <see cref="Stone"/>: the middle of what people should not hide, so far from the left edge; 0 if there is nothing.
/// <see cref="IsWide"/>: people can stand down to its lower edge.
/// <see cref="Horizon"/>: what stands there is made for people as tall as their feet are below this line; 0 where nothing says how tall they are.
/// <see cref="Eyes"/>: where a person has them, from the upper left; <see cref="Stands"/>: on both feet, as tall as he is.
/// <see cref="Tip"/>: what is foremost of whoever fights, hand or weapon; <see cref="Breast"/>: where others meet him. Both from the upper left.
/// </summary>
public readonly record struct PictureSize(
    float Width, float Height, float Bleed, bool AnySize, SKPoint Corner = default, float Waist = 0, float Floor = 0, float Stone = 0,
    SKPoint Eyes = default, bool Stands = false, bool IsWide = false, SKPoint Tip = default, SKPoint Breast = default,
    float Horizon = 0)
{
    /// <summary>What is painted larger also reaches farther; only a frame keeps its edge. In whole units, so that it lies on pixels.</summary>
    public float BleedAt(float width) => AnySize || Width <= 0 ? Bleed : MathF.Round(Bleed * width / Width);
}

/// <summary>Pictures that are shown one after another.</summary>
/// <param name="Contact">The one at which a blow lands or is felt; -1 where none is.</param>
public readonly record struct Movement(int Frames, float Seconds, int Contact, bool Loops);

/// <summary>Whoever can paint a picture from its name. Called from several threads.</summary>
public interface IPictureSource
{
    /// <summary>Every picture that has a name of its own, for those who choose one.</summary>
    IEnumerable<string> Names { get; }

    PictureSize? Find(string name);

    /// <summary>Null if they cannot do that.</summary>
    Movement? FindMovement(string movement, string who) => null;

    /// <summary>Boxes on a picture of its own size in which something is written.</summary>
    IReadOnlyList<SKRect> FindWriting(string name) => [];

    /// <summary>The same of what stands there by itself and can be left out, see <see cref="Pictures.Without"/>.</summary>
    IReadOnlyList<(SKRect Box, bool IsAlive)> FindLoose(string name) => [];

    /// <summary>The same of animals, and what they are, as in "ox-lying".</summary>
    IReadOnlyList<(SKRect Box, string Kind)> FindAnimals(string name) => [];

    SKImage Paint(string name, float width, float height, float scale);
}

/// <summary>One picture at one size; the image is there when a worker has painted it.</summary>
public sealed class Picture
{
    internal readonly List<Graphic> Waiting = [];
    internal long LastUsed;
    internal volatile bool Unwanted;
    internal Turn Turn;

    /// <summary>Taken over from its painter, also if he has failed.</summary>
    internal bool IsDone;

    /// <summary>Pixels to a unit of the screen that it was painted for. One with others shows nothing of that size again.</summary>
    readonly float screen = Stage.Scale;

    internal Picture(string name, float width, float height, float scale)
    {
        Name = name;
        Width = width;
        Height = height;
        Scale = scale;
    }

    public string Name { get; }
    public float Width { get; }
    public float Height { get; }
    public float Scale { get; }
    public SKImage? Image { get; internal set; }

    /// <summary>The middle part of the image that is not translucent anywhere; pixels, the edges of paper left out.</summary>
    public SKRectI Solid { get; internal set; }

    /// <summary>Nobody has shown it since the screen has another scale.</summary>
    internal bool IsOutgrown => screen != Stage.Scale && Image is not null && LastUsed < Clock.Frame;

    /// <summary>What a graphic draws in this frame, or keeps for one of the next: it isn't thrown away meanwhile. Null while it is being painted.</summary>
    public SKImage? Use()
    {
        LastUsed = Clock.Frame;
        return Image;
    }

    internal long Bytes => Image is { } i ? (long)i.Width * i.Height * 4 : 0;
}

/// <summary>Whether a painter has begun with it, and if not, whether anybody waits for it.</summary>
enum Turn
{
    Ahead,
    Awaited,
    Begun,
}

/// <summary>Pictures by name, painted on workers when first wanted and kept by size.</summary>
public static class Pictures
{
    const long MostBytes = 400L << 20;
    const int MostSizes = 10_000, MostOutlines = 500;

    static readonly Dictionary<(string, float, float, float), Picture> kept = [];
    static readonly BlockingCollection<Picture> awaited = [], ahead = [];

    /// <summary>What is missing on the screen comes before what may soon be asked for.</summary>
    static readonly BlockingCollection<Picture>[] wanted = [awaited, ahead];
    static readonly HashSet<string> missing = [];

    /// <summary>By name; null if nobody can paint it. Painters read all of a name for it, and whoever moves asks with each step.</summary>
    static readonly Dictionary<string, PictureSize?> sizes = [];
    static readonly Dictionary<string, IReadOnlyList<SKRect>> writings = [];
    static readonly Dictionary<string, Task<IReadOnlyList<(SKRect Box, bool IsAlive)>>> loose = [];
    static readonly Dictionary<string, Task<IReadOnlyList<(SKRect Box, string Kind)>>> animals = [];
    static readonly Dictionary<string, Outline> outlines = [];
    static readonly Dictionary<string, Task<Slender>> slender = [];
    static long bytes;
    static int open;
    static bool working;

    public static IPictureSource? Source
    {
        get;
        set
        {
            field = value;
            sizes.Clear();
            writings.Clear();
            loose.Clear();
            animals.Clear();
            outlines.Clear();
            slender.Clear();
        }
    }

    /// <summary>Nobody will ever look: what is asked for now isn't painted.</summary>
    public static bool Unseen { get; set; }

    /// <summary>Pictures that are asked for and not there yet.</summary>
    public static int Open => Volatile.Read(ref open);

    /// <summary>The last frame lacked some of its pictures.</summary>
    public static bool AreMissing => kept.Values.Any(static picture => picture.Waiting.Count > 0 && !picture.IsDone);

    /// <summary>Null, and one line in the log, if nobody can paint it.</summary>
    public static PictureSize? Find(string name)
    {
        var size = FindIfAny(name);
        if (size is null && missing.Add(name))
            Log.Error($"There is no picture '{name}'.");
        return size;
    }

    /// <summary>The same for whoever has another name to ask for if there is no such picture.</summary>
    public static PictureSize? FindIfAny(string name)
    {
        if (sizes.TryGetValue(name, out var known))
            return known;
        if (sizes.Count == MostSizes)
            sizes.Clear();
        return sizes[name] = Source?.Find(name);
    }

    /// <summary>Boxes on a picture of its own size in which something is written.</summary>
    public static IReadOnlyList<SKRect> FindWriting(string name)
    {
        if (!writings.TryGetValue(name, out var known))
            writings[name] = known = Source?.FindWriting(name) ?? [];
        return known;
    }

    /// <summary>The same of what stands there by itself, and of animals.</summary>
    public static IReadOnlyList<(SKRect Box, bool IsAlive)> FindLoose(string name) => LookForLoose(name).GetAwaiter().GetResult();

    /// <summary>The same for whoever can wait: somebody else looks through the picture for it.</summary>
    public static Task<IReadOnlyList<(SKRect Box, bool IsAlive)>> LookForLoose(string name) =>
        LookFor(loose, name, static (source, name) => source.FindLoose(name));

    /// <summary>Each of them by itself, and what it is, as in "ox-lying".</summary>
    public static IReadOnlyList<(SKRect Box, string Kind)> FindAnimals(string name) => LookForAnimals(name).GetAwaiter().GetResult();

    public static Task<IReadOnlyList<(SKRect Box, string Kind)>> LookForAnimals(string name) =>
        LookFor(animals, name, static (source, name) => source.FindAnimals(name));

    /// <summary>Where something is painted in a picture of its own size.</summary>
    public static Outline FindOutline(string name)
    {
        if (outlines.TryGetValue(name, out var known))
            return known;
        if (outlines.Count == MostOutlines)
            outlines.Clear();
        return outlines[name] = Source is { } source && Find(name) is { } size ? Outline.Of(source, name, size) : Outline.None;
    }

    /// <summary>Where a picture of its own size, without a bleed, shows what would seem to grow out of heads.</summary>
    public static Slender FindSlender(string name) => LookForSlender(name).GetAwaiter().GetResult();

    /// <summary>The same for whoever can wait: somebody else paints the picture for it.</summary>
    public static Task<Slender> LookForSlender(string name)
    {
        if (!slender.TryGetValue(name, out var known))
            slender[name] = known = Source is { } source && Find(name) is { } size
                ? Task.Run(() => Slender.Of(source, name, size)) : Task.FromResult(Slender.None);
        return known;
    }

    static Task<IReadOnlyList<T>> LookFor<T>(
        Dictionary<string, Task<IReadOnlyList<T>>> known, string name, Func<IPictureSource, string, IReadOnlyList<T>> find)
    {
        if (!known.TryGetValue(name, out var found))
            known[name] = found = Source is { } source ? Task.Run(() => find(source, name)) : Task.FromResult<IReadOnlyList<T>>([]);
        return found;
    }

    /// <summary>Behind the name of a picture, before the places of what isn't there.</summary>
    internal const string Lacking = "_without";

    /// <summary>The name of the picture as it is without some of these.</summary>
    public static string Without(string name, IReadOnlyCollection<SKRect> things) => things.Count == 0 ? name
        : name + Lacking + string.Concat(things.Select(static box => $"-{box.MidX:0}.{box.MidY:0}"));

    /// <summary>The name of the picture that has all of them.</summary>
    public static string Whole(string name) => name.IndexOf(Lacking, StringComparison.Ordinal) is >= 0 and var end ? name[..end] : name;

    /// <summary>Null, and one line in the log, if they cannot do that.</summary>
    public static Movement? FindMovement(string movement, string who)
    {
        if (Source?.FindMovement(movement, who) is { } found)
            return found;
        if (missing.Add($"{movement} {who}"))
            Log.Error($"There is no movement '{movement}' of '{who}'.");
        return null;
    }

    /// <summary>The picture for this size in canvas units. The graphic is drawn again when the image is there.</summary>
    /// <param name="scale">Pixels to a canvas unit; 0 for those of the screen.</param>
    public static Picture Get(string name, float width, float height, Graphic? asker = null, float scale = 0)
    {
        if (scale == 0)
            scale = Stage.Scale;
        if (Unseen)
            return new(name, width, height, scale);
        var key = (name, width, height, scale);
        if (!kept.TryGetValue(key, out var picture))
        {
            kept[key] = picture = new(name, width, height, scale);
            Interlocked.Increment(ref open);
            StartWorkers();
            if (asker is null)
                ahead.Add(picture);
        }
        if (asker is not null && Interlocked.CompareExchange(ref picture.Turn, Turn.Awaited, Turn.Ahead) == Turn.Ahead)
            awaited.Add(picture);
        if (picture.Image is null && asker is not null && !picture.Waiting.Contains(asker))
            picture.Waiting.Add(asker);
        picture.LastUsed = Clock.Frame;
        return picture;
    }

    /// <summary>
    /// The graphic needs another size now. What nobody waits for any more isn't painted: a window that is pulled larger
    /// passes through hundreds of sizes.
    /// </summary>
    internal static void Leave(Picture picture, Graphic asker)
    {
        if (!picture.Waiting.Remove(asker) || picture.Waiting.Count > 0)
            return;
        picture.Unwanted = true;
        kept.Remove((picture.Name, picture.Width, picture.Height, picture.Scale));
    }

    /// <summary>Paints along until every wanted picture is there; they are taken over in the next frame.</summary>
    public static void WaitForAll()
    {
        while (BlockingCollection<Picture>.TryTakeFromAny(wanted, out var picture) >= 0)
            Paint(picture!);
        while (Open > 0)
            Thread.Sleep(1);
    }

    /// <summary>Nobody will take over what is being painted, and frames are counted anew.</summary>
    internal static void Reset()
    {
        foreach (var (key, picture) in kept.Where(static k => !k.Value.IsDone).ToArray())
        {
            picture.Unwanted = true;
            kept.Remove(key);
        }
        foreach (var picture in kept.Values)
            picture.LastUsed = 0;
    }

    /// <summary>A window that is pulled larger leaves behind whatever it showed at each scale.</summary>
    internal static void DropOutgrown()
    {
        Drop([.. kept.Values.Where(static picture => picture.IsOutgrown)]);
    }

    static void StartWorkers()
    {
        if (working)
            return;
        working = true;
        for (int i = 0; i < Math.Max(1, Environment.ProcessorCount / 2); i++)
            new Thread(Work) { IsBackground = true, Name = "painting", Priority = ThreadPriority.BelowNormal }.Start();
    }

    static void Work()
    {
        while (BlockingCollection<Picture>.TakeFromAny(wanted, out var picture) >= 0)
            Paint(picture!);
    }

    static void Paint(Picture picture)
    {
        // Whatever was asked for ahead and is missing now stands in both rows.
        if (Interlocked.Exchange(ref picture.Turn, Turn.Begun) == Turn.Begun)
            return;
        if (!picture.Unwanted && Source is { } source)
        {
            SKImage? image = null;
            var solid = SKRectI.Empty;
            try
            {
                image = source.Paint(picture.Name, picture.Width, picture.Height, picture.Scale);
                solid = SolidPart(image);
            }
            catch (Exception e)
            {
                Log.ErrorOnce($"'{picture.Name}' cannot be painted", e);
            }
            Scene.Post(() => TakeOver(picture, image, solid));
        }
        Interlocked.Decrement(ref open);
    }

    /// <summary>Looks for it in large images only, from the edges inwards in small steps.</summary>
    static SKRectI SolidPart(SKImage image)
    {
        const int smallest = 100, step = 4;
        var part = new SKRectI(0, 0, image.Width, image.Height);
        if (image.AlphaType == SKAlphaType.Opaque)
            return part;
        using var pixels = image.PeekPixels();
        if (pixels is null || pixels.ColorType != SKColorType.Bgra8888)
            return SKRectI.Empty;
        var all = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        int row = pixels.RowBytes / 4;
        for (; part.Width >= smallest && part.Height >= smallest; part.Inflate(-step, -step))
            if (IsSolid(all, row, part with { Bottom = part.Top + 1 }) && IsSolid(all, row, part with { Right = part.Left + 1 })
                && IsSolid(all, row, part with { Top = part.Bottom - 1 }) && IsSolid(all, row, part with { Left = part.Right - 1 }))
                return IsSolid(all, row, part) ? part : SKRectI.Empty;
        return SKRectI.Empty;

        static bool IsSolid(ReadOnlySpan<uint> all, int row, SKRectI part)
        {
            uint common = uint.MaxValue;
            for (int y = part.Top; y < part.Bottom; y++)
                foreach (uint pixel in all.Slice(y * row + part.Left, part.Width))
                    common &= pixel;
            return common >> 24 == 255;
        }
    }

    static void TakeOver(Picture picture, SKImage? image, SKRectI solid)
    {
        if (picture.Unwanted)
        {
            image?.Dispose();
            return;
        }
        picture.IsDone = true;
        picture.Image = image;
        picture.Solid = solid;
        bytes += picture.Bytes;
        foreach (var graphic in picture.Waiting)
            graphic.Changed();
        picture.Waiting.Clear();
        if (bytes > MostBytes)
            DropOldest();
    }

    static void DropOldest()
    {
        var unseen = new List<Picture>();
        foreach (var picture in kept.Values)
            if (picture.Image is not null && picture.LastUsed < Clock.Frame - 60)
                unseen.Add(picture);
        unseen.Sort(static (a, b) => a.LastUsed.CompareTo(b.LastUsed));
        long left = bytes;
        int dropped = 0;
        for (; dropped < unseen.Count && left > MostBytes * 3 / 4; dropped++)
            left -= unseen[dropped].Bytes;
        Drop(unseen[..dropped]);
    }

    /// <summary>The system takes milliseconds to take back so much memory, and no frame has them to spare.</summary>
    static void Drop(List<Picture> pictures)
    {
        var images = pictures.ConvertAll(static picture => picture.Image!);
        foreach (var picture in pictures)
        {
            kept.Remove((picture.Name, picture.Width, picture.Height, picture.Scale));
            bytes -= picture.Bytes;
            picture.Image = null;
        }
        if (images.Count > 0)
            Task.Run(() => images.ForEach(static image => image.Dispose()));
    }
}
