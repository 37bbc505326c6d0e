namespace Songfeng.Art.Scenery;

/// <summary>The colours of the land in a quarter of the year.</summary>
sealed record Season(string Name, SKColor Sky, SKColor Ground, SKColor Far, SKColor Near, SKColor Foot, SKColor Grass, SKColor Water,
    SKColor Leaf, SKColor Accent)
{
    public static readonly Season[] All =
    [
        new("spring", Hex("#F3E9D2"), Hex("#DDD3A8"), Hex("#93A9B0"), Hex("#6D8F86"), Hex("#C9CBA4"), Hex("#B5BF86"), Hex("#A9C0BC"),
            Hex("#8FA86A"), Hex("#E3A19C")),
        new("summer", Hex("#F0EAD2"), Hex("#CFCFA0"), Hex("#87A3A6"), Hex("#557F70"), Hex("#B9C296"), Hex("#9BB077"), Hex("#96B9B8"),
            Hex("#6B8F58"), Hex("#7E9A62")),
        new("autumn", Hex("#F4E6CB"), Hex("#DFC592"), Hex("#9EA5A2"), Hex("#8A8560"), Hex("#D3B47C"), Hex("#CFAF6E"), Hex("#A6BAB4"),
            Hex("#B8743C"), Hex("#C8553D")),
        new("winter", Hex("#EFEDE6"), Hex("#E9EBE9"), Hex("#A9B6BE"), Hex("#7F949E"), Hex("#DEDFDA"), Hex("#F4F3EC"), Hex("#B3C4CA"),
            Hex("#8C9A92"), Hex("#C8504A")),
    ];

    public static Season In(string name) => All.First(season => season.Name == name);

    public bool IsWinter => Name == "winter";

    /// <summary>In winter all roofs and trees of the picture carry snow. Where the earth has a colour of its own, it shows through.</summary>
    public void Paint(SKCanvas c, Action<SKCanvas, Season> draw)
    {
        var here = c.Told.Manner.Earth is { } earth ? On(earth) : this;
        if (IsWinter)
            c.InSnow(() => draw(c, here));
        else
            draw(c, here);
    }

    Season On(SKColor earth)
    {
        float seen = IsWinter ? .08f : .42f;
        return this with { Ground = Mix(Ground, earth, seen), Foot = Mix(Foot, earth, seen), Grass = Mix(Grass, earth, seen) };
    }

    /// <summary>The tree that tells the season: blossom, green, red leaves or bare twigs.</summary>
    public void Tree(SKCanvas c, float x, float y, float s, int seed)
    {
        if (Name == "spring" && seed % 2 == 0)
            Trees.Plum(c, x, y, s, seed, Accent);
        else if (IsWinter)
            Trees.BareTree(c, x, y, s, seed);
        else
            Trees.LeafTree(c, x, y, s, seed % 3 == 0 ? Accent : Leaf, seed);
    }

    /// <summary>Pines stay green; snow lies on them in winter.</summary>
    public void Pine(SKCanvas c, float x, float y, float s, int seed) =>
        Trees.PineTree(c, x, y, s, seed, IsWinter ? Mix(Pigments.Pine, Hex("#DDE4E4"), .35f) : Pigments.Pine);
}
