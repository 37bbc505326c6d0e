namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>Garments, spread out.</summary>
static class Clothes
{
    public static void AddTo(PictureTable t)
    {
        Add("hemp", c => Robe(c, Hex("#B7A27C"), Cream, Hex("#6B5A44")));
        Add("blue", c => Robe(c, Blue, Cream, Red));
        Add("green", c => // padded, sewn in lozenges
        {
            Robe(c, Hex("#5F7F62"), Hex("#C9A878"), Hex("#3C4F3E"));
            for (int i = 0; i < 4; i++)
            {
                Ln(c, $"{31 + i * 9},66 {40 + i * 9},84", 1.7f, .5f);
                Ln(c, $"{40 + i * 9},66 {31 + i * 9},84", 1.7f, .5f);
            }
            Line(c, "8,58 18,62", 6, Cream, .1f, .1f);
            Line(c, "78,62 88,58", 6, Cream, .1f, .1f);
        });
        Add("black", c => // an officer of the town
        {
            Robe(c, Hex("#46444A"), Hex("#A9402E"), Hex("#A9402E"));
            Disc(c, 48, 48, 12, 12, Cream, 2.4f);
            Sign(c, "差", 48, 54.5f, 18, K);
        });
        Add("white", c => Robe(c, Hex("#EEE9DC"), Hex("#8FA6B0"), Hex("#587A82")));
        Add("monk", c =>
        {
            Robe(c, Hex("#CFA24E"), Hex("#7D4A2A"), Hex("#7D4A2A"));
            S(c, "62,17! 82,30 74,52! 68,50! 68,86! 40,86! 34,60 48,36!", Hex("#9C3B2C"), 2.6f);
            foreach (string seam in (string[])["40,62 68,62", "52,36 52,86", "62,30 62,86"])
                Ln(c, seam, 1.8f, .8f, Gold);
        });
        Add("brocade", c =>
        {
            Robe(c, Hex("#6B3F6E"), Gold, Gold);
            foreach (var (x, y) in ((float, float)[])[(34, 54), (62, 54), (36, 78), (60, 78)])
                for (int i = 0; i < 4; i++)
                    Spot(c, x + MathF.Cos(i * 1.571f) * 3, y + MathF.Sin(i * 1.571f) * 3, 2, Gold);
        });
        Add("apron", c =>
        {
            Robe(c, Hex("#B99A6A"), Cream, Hex("#6B5A44"));
            S(c, "34,42! 62,42! 68,90! 28,90!", Hex("#4B6E88"), 2.8f);
            S(c, "38,62! 58,62! 57,76! 39,76!", Hex("#5E83A0"), 2);
            Line(c, "52,66 58,50 62,52", 3.6f, Green, 0, .3f);
        });
        Add("rags", c =>
        {
            Robe(c, Hex("#A08F6C"), Hex("#6B5A44"), Hex("#6B5A44"));
            foreach (var (x, y, size, colour) in ((float, float, float, SKColor)[])
                     [
                (31, 70, 12, Blue), (54, 72, 11, Red), (57, 48, 9, Straw), (12, 46, 10, Green), (76, 44, 9, Cream), (33, 49, 8, Purple), (44, 80, 7, Cream),
            ])
            {
                S(c, $"{x},{y}! {x + size},{y - 1}! {x + size - 1},{y + size}! {x + 1},{y + size - 1}!", Mix(colour, Straw, .3f), 1.7f);
                Ln(c, $"{x + size / 2},{y - 3} {x + size / 2},{y + 3}", 1.5f, .7f);
            }
        });
        Add("straw", c => // a rain cape
        {
            for (int layer = 2; layer >= 0; layer--)
            {
                float low = 42 + layer * 22, wide = 22 + layer * 9;
                S(c, $"34,14! 62,14! {48 + wide},{low}! 48,{low + 6} {48 - wide},{low}!", Hex(layer % 2 == 0 ? "#C4A45E" : "#AE8B48"), 2.8f);
                for (int i = 0; i < 9; i++)
                    Ln(c, $"{40 + i * 2},{low - 20} {48 - wide + 2 + i * (wide - 2) / 4},{low + 7 + 3 * Hash(i + layer)}", 1.9f, .55f);
            }
            S(c, "32,10! 48,20 64,10! 60,24 48,30 36,24", Hex("#7C6235"), 2.6f);
            Cord(c, "48,27 44,40", 2.6f);
            Cord(c, "48,27 53,39", 2.6f);
        });
        Add("lady", c => Skirt(c, Hex("#EDE4D0"), Hex("#A3616A"), Red));
        Add("lotus", c =>
        {
            Skirt(c, Hex("#DCE6D0"), Hex("#5E9070"), Hex("#D98C94"));
            foreach (var (x, y) in ((float, float)[])[(36, 76), (60, 78), (48, 68)])
                Spot(c, x, y, 2.8f, Hex("#F0C0C0"));
        });
        Add("dao", c =>
        {
            Robe(c, Hex("#93A2AC"), Hex("#3A3836"), Hex("#3A3836"));
            Disc(c, 48, 76, 8, 8, Cream, 2.2f);
            Fill(c, "48,68 56,72 56,80 48,84 52,80 48,76 44,72", K);
        });
        Add("strap", c => // sleeves and belt tied for a fight
        {
            Robe(c, Hex("#5A5048"), Hex("#D8C7A0"), Hex("#8A5738"));
            Line(c, "33,24 68,70", 9, K, 0, 0);
            Line(c, "33,24 68,70", 5.6f, Leather, 0, 0);
            foreach (string cuff in (string[])["9,50 23,57", "87,50 73,57"])
            {
                Line(c, cuff, 11, K, 0, 0);
                Line(c, cuff, 7, Leather, 0, 0);
            }
        });
        Add("fur", c =>
        {
            Robe(c, Hex("#9A6A42"), Hex("#B8452F"), Hex("#5B3A2C"));
            foreach (string edge in (string[])["32,17 46,30 64,17", "28,84 48,87 68,84", "7,55 20,61", "89,55 76,61"])
            {
                Line(c, edge, 13, K, 0, 0);
                Line(c, edge, 8, Hex("#EDE3CD"), 0, 0);
            }
        });
        Add("qinglan", c => // the old dress of the school, a gust of wind on its breast
        {
            Robe(c, Hex("#7FA796"), Cream, Hex("#3F6B58"));
            foreach (string gust in (string[])["32,72 50,70 60,74 57,80 52,77", "36,80 46,79", "52,48 62,46 65,50"])
                Line(c, gust, 3.4f, Cream, .2f, .3f);
        });
        Add("night", c =>
        {
            Robe(c, Hex("#2F2E36"), Hex("#B3392A"), Hex("#1F1E24"));
            S(c, "30,10 48,2 66,10 66,26 48,34 30,26", Hex("#2F2E36"), 3);
            S(c, "34,13! 62,13! 60,21! 36,21!", Hex("#E6C8A6"), 1.8f);
            Spot(c, 42, 17, 2, K);
            Spot(c, 54, 17, 2, K);
        });

        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_cloth_" + name, 96, 96, draw, 8);
    }

    static void Robe(SKCanvas c, SKColor cloth, SKColor hem, SKColor sash)
    {
        S(c, "34,16! 14,28 6,56! 20,62! 28,46! 28,86! 68,86! 68,46! 76,62! 90,56! 82,28 62,16! 48,30!", cloth);
        Line(c, "36,16 46,36 56,52", 7, hem, 0, 0);
        Line(c, "62,15 50,36 32,56", 9.5f, K, 0, 0);
        Line(c, "62,15 50,36 32,56", 6, hem, 0, 0);
        Line(c, "28,62 48,65 68,62", 6, sash, 0, 0);
        Ln(c, "40,70 38,84");
        Ln(c, "56,70 58,84");
    }

    static void Skirt(SKCanvas c, SKColor jacket, SKColor skirt, SKColor ribbon)
    {
        S(c, "38,34! 58,34! 64,62 72,92! 48,96 24,92!", skirt);
        foreach (string fold in (string[])["42,40 38,66 33,92", "48,40 48,93", "54,40 58,66 63,92"])
            Ln(c, fold, 2, .5f);
        S(c, "40,1! 29,5 20,30 11,56! 27,62! 35,28! 37,36! 59,36! 61,28! 69,62! 85,56! 76,30 67,5 56,1! 48,10!", jacket, 3.2f);
        Line(c, "41,2 48,16 54,28", 4.4f, skirt, 0, 0);
        Line(c, "55,2 48,16 41,30", 4.4f, skirt, 0, 0);
        Line(c, "13,56 26,61", 3.4f, skirt, 0, 0);
        Line(c, "83,56 70,61", 3.4f, skirt, 0, 0);
        Line(c, "37,35 59,35", 5, ribbon, 0, 0);
        Cord(c, "50,37 53,56 50,76", 3, ribbon);
    }
}
