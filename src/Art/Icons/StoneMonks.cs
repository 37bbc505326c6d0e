namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Six monks of stone, each busy with something for a hundred years: "icon_totem_0" to "5".</summary>
static class StoneMonks
{
    static readonly SKColor body = Hex("#A7A08E"), skin = Hex("#B2AB98"), shadow = Hex("#5E594E");

    static readonly Action<SKCanvas>[] all = [Nods, Counts, Watches, Sneezes, Gives, Listens];

    public static void AddTo(PictureTable t)
    {
        for (int i = 0; i < all.Length; i++)
        {
            var draw = all[i];
            t.Add("icon_totem_" + i, 96, 96, c =>
            {
                S(c, "10,94! 14,80! 82,80! 86,94!", Hex("#8E8878"), 3);
                S(c, "18,82! 14,66 26,56 36,50! 60,50! 70,56 82,66 78,82! 48,86", body);
                Ln(c, "22,74 32,70", 2.4f, .5f);
                Ln(c, "60,72 68,70 66,78 60,76 61,72", 2.2f, .6f); // a patch, of stone too
                draw(c);
            }, 8);
        }
    }

    static void Head(SKCanvas c)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) // whoever has listened for so long has long ears
            S(c, P($"{48 + side * 17},24! {48 + side * 23},25 {48 + side * 23},38 {48 + side * 21},48 {48 + side * 17},44!"), skin, 2.4f);
        S(c, "32,46 29,28 34,13 48,7 62,13 67,28 64,46 56,56 40,56", skin);
        Ln(c, "48,31 45,37 50,37", 2.4f);
        foreach (string wrinkle in (string[])["38,17 48,15 58,17", "40,21 48,20 56,21", "35,38 38,43", "61,38 58,43"])
            Ln(c, wrinkle, 1.7f, .6f);
        Ln(c, "45,52 47,62", 2.6f, .7f);
        Ln(c, "51,52 49,62", 2.6f, .7f);
    }

    static void Nods(SKCanvas c)
    {
        Ln(c, "28,62 42,70 54,70 68,62", 3, .6f);
        c.Save();
        c.Translate(2, 9);
        c.RotateDegrees(9, 48, 50);
        Head(c);
        Ln(c, "33,31 39,34 45,31", 3);
        Ln(c, "52,31 58,34 64,31", 3);
        Ln(c, "42,44 48,46 54,44", 2.6f);
        c.Restore();
    }

    static void Counts(SKCanvas c)
    {
        Head(c);
        Ln(c, "34,30 40,27 46,30", 3);
        Ln(c, "51,30 57,27 63,30", 3);
        Ln(c, "40,42 48,47 57,42", 3);
        S(c, "66,80! 62,66 66,56 74,54 78,62 76,80!", skin, 2.8f);
        Disc(c, 70, 50, 9, 9, Gold, 2.6f);
        S(c, "67,47! 73,47! 73,53! 67,53!", shadow, 1.4f);
    }

    static void Watches(SKCanvas c)
    {
        Head(c);
        Ln(c, "33,31 39,33 45,31", 3);
        Disc(c, 58, 30, 6.4f, 5, Cream, 2.4f);
        Spot(c, 59, 30, 2.6f, K);
        Ln(c, "42,45 52,45", 2.6f);
        Ln(c, "26,64 40,72 58,72 72,64", 3, .6f);
    }

    static void Sneezes(SKCanvas c)
    {
        Head(c);
        Ln(c, "34,30 40,27 46,30", 3);
        Ln(c, "51,30 57,27 63,30", 3);
        Disc(c, 48, 44, 7, 6, shadow, 2.4f);
        Ln(c, "26,64 40,72 58,72 72,64", 3, .6f);
    }

    static void Gives(SKCanvas c)
    {
        Head(c);
        Ln(c, "33,31 39,33 45,31", 3);
        Ln(c, "52,31 58,33 64,31", 3);
        Ln(c, "41,43 48,46 55,43", 2.6f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            S(c, P($"{48 + side * 26},78! {48 + side * 22},66 {48 + side * 32},62 ")
                + P($"{48 + side * 44},60! {48 + side * 46},66 {48 + side * 38},72 {48 + side * 34},80!"), skin, 2.8f);
            Ln(c, P($"{48 + side * 33},66 {48 + side * 41},64"), 2, .5f);
        }
    }

    static void Listens(SKCanvas c)
    {
        Head(c);
        Disc(c, 39, 30, 4, 4, Cream, 2.2f);
        Disc(c, 58, 30, 4, 4, Cream, 2.2f);
        Spot(c, 39, 30, 1.8f, K);
        Spot(c, 58, 30, 1.8f, K);
        Ln(c, "44,45 52,44", 2.6f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            S(c, P($"{48 + side * 34},74! {48 + side * 37},54 {48 + side * 30},38! {48 + side * 24},24 ")
                + P($"{48 + side * 16},30 {48 + side * 20},42! {48 + side * 27},56 {48 + side * 22},72!"), skin, 2.8f);
    }
}
