using System.Collections;

namespace Songfeng.Art;

/// <summary>A family of pictures that each have a size of their own and one way to be drawn.</summary>
public sealed class PictureTable : IPictureFamily, IEnumerable<string>
{
    readonly Dictionary<string, (PictureInfo Info, Action<SKCanvas, string> Draw, string? Writing, int Longest)> pictures = [];

    /// <summary>With the floor and the stone of those that have nothing in common with others of their kind.</summary>
    readonly Dictionary<string, (float Floor, float Stone)?> written = [];

    public IEnumerable<string> Names => pictures.Keys.Concat(written.Keys);

    /// <summary>Drawn in a box of this size, whatever size is wanted on the screen.</summary>
    /// <param name="floor">Where people stand in it, see <see cref="PictureInfo"/>; so are <paramref name="wide"/> and <paramref name="horizon"/>.</param>
    public void Add(string name, float width, float height, Action<SKCanvas> draw, float bleed = 0, bool opaque = false, float floor = 0,
        bool wide = false, float horizon = 0) =>
        pictures.Add(name, (new(width, height, bleed, Opaque: opaque, Floor: floor, IsWide: wide, Horizon: horizon), (canvas, _) => draw(canvas), null, 0));

    /// <summary>One that bears a few written characters; others are written on it if they follow its name: "icon_packet-茶".</summary>
    public void AddWritten(string name, float width, float height, Action<SKCanvas, string> draw, string writing, float bleed = 0,
        int longest = 3, bool opaque = false, float floor = 0, float stone = 0, bool wide = false, float horizon = 0) =>
        pictures.Add(name, (new(width, height, bleed, Opaque: opaque, Floor: floor, Stone: stone, IsWide: wide, Horizon: horizon), draw, writing, longest));

    /// <summary>One with its own writing that looks different; it belongs to the names.</summary>
    public void AddExample(string name, (float Floor, float Stone)? own = null) => written.Add(name, own);

    // Only so that a table can be written as one.
    IEnumerator<string> IEnumerable<string>.GetEnumerator() => Names.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => Names.GetEnumerator();

    public PictureInfo? Find(string name) =>
        pictures.TryGetValue(name, out var picture) ? picture.Info
        : Split(name) is { Writing.Length: > 0 } read && pictures.TryGetValue(read.Name, out picture)
            && (read.Writing.Length <= picture.Longest || written.ContainsKey(name))
            ? written.GetValueOrDefault(name) is var (floor, stone) ? picture.Info with { Floor = floor, Stone = stone } : picture.Info
        : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        string? writing = null;
        if (!pictures.TryGetValue(name, out var picture))
        {
            (name, writing) = Split(name);
            picture = pictures[name];
        }
        canvas.Scale(width / picture.Info.Width, height / picture.Info.Height);
        picture.Draw(canvas, writing ?? picture.Writing ?? "");
    }

    /// <summary>At the first dash before which there is something to write on.</summary>
    (string Name, string Writing) Split(string name)
    {
        for (int dash = name.IndexOf('-'); dash >= 0; dash = name.IndexOf('-', dash + 1))
            if (pictures.TryGetValue(name[..dash], out var picture) && picture.Writing is not null)
                return (name[..dash], name[(dash + 1)..]);
        return (name, "");
    }
}
