namespace Songfeng.Art.Portraits;

/// <summary>The colours of people and their clothes; every skin goes with every hair.</summary>
static class Tones
{
    public static readonly SKColor Line = Hex("#35261F"), Lash = Hex("#1E1613"), Shade = Hex("#B0714A"),
        Gold = Hex("#C9A24E"), Jade = Hex("#8FB79A"), Red = Hex("#B23A28"), Linen = Hex("#F4EEE0"),
        Leather = Hex("#7A4B32"), Wood = Hex("#6B3B22");

    /// <summary>Fair to dark, each with the colour of its shadows.</summary>
    public static readonly (SKColor Light, SKColor Shadow)[] Skins =
    [
        (Hex("#F7E4D0"), Hex("#D9A083")), (Hex("#F0D6BB"), Hex("#C98F6B")), (Hex("#E6C29E"), Hex("#B87A52")),
        (Hex("#D6A97F"), Hex("#A2673F")), (Hex("#BE8C62"), Hex("#84502F")),
    ];

    /// <summary>Indigo, celadon, ochre, plum, ink, grey, brick, straw, violet, hemp, moss, rose.</summary>
    public static readonly SKColor[] Dyes =
    [
        Hex("#48617A"), Hex("#64806F"), Hex("#A5845F"), Hex("#7C5058"), Hex("#4B4845"), Hex("#8E999E"),
        Hex("#AD5A45"), Hex("#C2A05A"), Hex("#716384"), Hex("#D8CBB0"), Hex("#818E5A"), Hex("#C08F8A"),
    ];

    /// <summary>By tint (black, brown) and age.</summary>
    static readonly HairInk[][] hair =
    [
        [
            new("#2A2727", "#807A76", "#0F0D0D"), new("#37332F", "#A39B92", "#161311"),
            new("#7B756F", "#D0CAC1", "#403B37"), new("#CFCAC0", "#F6F3EC", "#8B857C"),
        ],
        [
            new("#3A2A22", "#94745D", "#170F0B"), new("#46372E", "#A98F7C", "#1D1510"),
            new("#6B625A", "#BDB4A8", "#39322D"), new("#A39D95", "#DEDAD2", "#67615A"),
        ],
    ];

    public static int HairTints => hair.Length;

    public static HairInk Hair(int tint, Ageing age) => hair[tint][(int)age];
}

/// <summary>The three inks that a head of hair is painted with.</summary>
readonly record struct HairInk(SKColor Body, SKColor Light, SKColor Dark)
{
    public HairInk(string body, string light, string dark) : this(Hex(body), Hex(light), Hex(dark)) { }

    public SKColor Edge => Mix(Dark, Tones.Line, .4f);
}
