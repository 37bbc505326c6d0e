/*
 * Loads the art assembly of another commit next to the one already running, and paints with it. Of
 * has it built, and the constructor finds its painter by reflection and keeps two delegates, which
 * Paint uses to look up a picture and draw it.
 */
using System.Reflection;
using System.Runtime.Loader;
using SkiaSharp;
using Songfeng.Art;
using Songfeng.Art.Brush;

namespace Songfeng.Playtest.Commands;

/// <summary>The painter of a commit, beside that of today. It needs nothing of the game, so it is built alone.</summary>
sealed class OlderPainter
{
    readonly Func<string, object?> find;
    readonly Func<string, float, float, float, SKImage> paint;

    OlderPainter(string folder)
    {
        // In a context of its own the assembly can be loaded although one of the same name is
        // there already. Its types are strangers to ours, so they are looked up by name and never
        // cast.
        var art = new AssemblyLoadContext(folder).LoadFromAssemblyPath(Path.Combine(folder, Path.GetFileName(typeof(Painter).Assembly.Location)));
        var painter = art.GetType(typeof(Painter).FullName!, throwOnError: true)!;
        var letters = art.GetType(typeof(Letters).FullName!, throwOnError: true)!;
        // Func and SKTypeface are the same types on both sides, so the delegate can be handed
        // over, and images can come back.
        letters.GetProperty(nameof(Letters.Typeface))!.SetValue(null, (Func<bool, SKTypeface>)Typefaces.Get);
        Names = (IEnumerable<string>)painter.GetProperty(nameof(Painter.Names))!.GetValue(null)!;
        var told = painter.GetMethod(nameof(Painter.Find), [typeof(string)])!;
        find = name => told.Invoke(null, [name]);
        paint = painter.GetMethod(nameof(Painter.Paint), [typeof(string), typeof(float), typeof(float), typeof(float)])!
            .CreateDelegate<Func<string, float, float, float, SKImage>>();
    }

    public IEnumerable<string> Names { get; }

    /// <summary>Null if there was no such picture.</summary>
    public SKImage? Paint(string name) => find(name) is { } info && Read(info, nameof(PictureInfo.Width)) is var width
        ? paint(name, width, Read(info, nameof(PictureInfo.Height)), PicturesCommand.ScaleOf(width))
        : null;

    /// <param name="commit">Any of git's names for it.</param>
    public static OlderPainter Of(string commit) => new(OlderCommit.Build(commit, "src/Art", ["src/Art"]));

    /// <summary>
    /// Reads by name, because the info is of the older assembly's PictureInfo and not of ours. The
    /// property must be a float, as the cast only unboxes.
    /// </summary>
    static float Read(object info, string what) => (float)info.GetType().GetProperty(what, BindingFlags.Public | BindingFlags.Instance)!.GetValue(info)!;
}
