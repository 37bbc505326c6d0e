namespace Songfeng.Art.People;

/// <summary>
/// What stands or lies beside people and is too large for an icon, in the size of <see cref="Townsfolk"/>: "beside_" and the thing.
/// Each is drawn on (0, 0), the ground below its middle. It lies in the file of what is drawn, not of what happens to it,
/// its row at the top and its drawing below. Any icon that lies, hangs or stands somewhere is in Borne, a table for so many in LongTables.
/// </summary>
static partial class BesidePeople
{
    readonly record struct Thing(string Name, float Width, float Height, Action<SKCanvas> Draw);

    static Thing[] All() =>
    [
        .. pots, // of iron, on the fire or not
        .. vessels, // jars, buckets, baskets, bowls, cups
        .. tables, // and benches, beds, tea sheds
        .. walls, // and doors, gates, stores, ladders
        .. writing, // letters, books, signs, flags
        .. loads, // carts, chests, sacks, scales
        .. waters, // and ice, boats, dykes, bridges
        .. fires, // and stoves, lanterns, firewood
        .. traces, // of feet, paws and hands, and ways
        .. fields, // and trees, and what is reaped
        .. creatures, // dogs above all
        .. clothes, // hats, blankets
    ];

    // Not before all files have their rows.
    static readonly Lazy<Thing[]> things = new(All);
    static readonly Lazy<PictureTable> pictures = new(List);

    public static PictureTable Pictures => pictures.Value;

    const float Below = 14, Bleed = 12, Armful = 48;

    /// <summary>Of what lies in several files.</summary>
    static readonly SKColor iron = Hex("#4A4A4A"), canvas = Hex("#E9DCBD"), rice = Hex("#F7F1E0"), water = Hex("#8FB3BC"),
        plank = Hex("#C79A68"), snow = Hex("#EEF1EE"), sheet = Hex("#F4E8C8");

    static PictureTable List()
    {
        var t = new PictureTable();
        foreach (var (name, width, height, draw) in things.Value)
            Add(t, name, width, height, draw);
        AddNamed(t);
        AddBearing(t);
        AddTables(t);
        return t;
    }

    static void Add(PictureTable t, string name, float width, float height, Action<SKCanvas> draw) =>
        t.Add("beside_" + name, width, height, c => Stand(c, width, height, draw), Bleed);

    /// <param name="draw">Is told what follows the name, or else <paramref name="example"/>.</param>
    static void AddWritten(PictureTable t, string name, float width, float height, Action<SKCanvas, string> draw, string example) =>
        t.AddWritten("beside_" + name, width, height, (c, words) => Stand(c, width, height, c => draw(c, words)), example, Bleed, int.MaxValue);

    static void Stand(SKCanvas c, float width, float height, Action<SKCanvas> draw)
    {
        c.Translate(width / 2, height - Below);
        draw(c);
    }

    public static bool Knows(string thing) => (Pictures.Find("beside_" + thing) ?? Icons.IconFamily.Pictures.Find("icon_" + thing)) is not null;

    /// <summary>One of these or any icon, as high as this, down on (x, y).</summary>
    public static void Paint(SKCanvas c, string thing, float x, float y, float high)
    {
        if (FindLarge(thing) is { Draw: { } draw } large)
            At(c, x, y, high / (large.Height - Below), () => draw(c));
        else
            Row(c, x, y, high, 0, thing);
    }

    static Thing FindLarge(string thing) => things.Value.FirstOrDefault(one => one.Name == thing);

    /// <summary>How high it is in somebody's hands; whoever carries something large bends back, and it looks no larger than he can hold.</summary>
    public static float SizeInHands(string thing) =>
        MathF.Min(Armful, FindLarge(thing) is { Draw: not null } large ? large.Height - Below : TrueSizes.Of(thing)) / Townsfolk.Size;

    static void Shadow(SKCanvas c, float half) => Animals.Shadow(c, half);
}
