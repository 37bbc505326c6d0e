/*
 * Fills a PictureTable with pictures of cooked dishes, pairing each name with a callback that
 * paints on a canvas. AddTo passes them through its local Add, which supplies the common prefix
 * and size. Within a callback, later paint covers earlier paint, so the order of statements is the
 * depth of the picture. Dishes on a plate or in a bowl hand their food as an action to Food.Plate,
 * which paints it last, or to Food.Bowl, which paints its wall over it. Others, such as the
 * claypot, draw their own vessel.
 */
namespace Songfeng.Art.Icons;

using static Songfeng.Art.Icons.Shapes;

/// <summary>What the kitchens of the land are known for.</summary>
static class Dishes
{
    /// <summary>
    /// Drawings use the coordinates of a 96 by 96 picture, so x 48 is the middle. The loops cast
    /// their lists, as in (float[])[-1, 1], because a collection expression has no type of its own
    /// for foreach to infer; the cast also turns whole numbers into floats.
    /// </summary>
    public static void AddTo(PictureTable t)
    {
        Add("fishhead", c => Food.Plate(c, () =>
        {
            foreach (float side in (float[])[-1, 1])
                At(c, 48, 0, 1, () =>
                {
                    S(c, "0,22! 20,20 34,34 38,54! 22,64 0,62!", Hex("#A8A08C"), 2.8f);
                    Ball(c, 16, 36, 4.4f, Cream, 1.8f);
                    Spot(c, 16, 36, 2, K);
                    Ln(c, "26,32 24,46 28,56", 2, .5f);
                }, side);
            // Six of the 22 specks are green (i = 0, 4, 8, 12, 16, 20). x hashes 0 to 21 and y
            // hashes 30 to 51, so the two share no argument.
            for (int i = 0; i < 22; i++)
                Spot(c, 22 + 52 * Hash(i), 40 + 20 * Hash(i + 30), 2.6f, i % 4 == 0 ? Green : Hex("#C63A26"));
        }));
        Add("drunkshrimp", c => Food.Bowl(c, Hex("#8FA8B0"), () =>
        {
            Disc(c, 48, 44, 36, 10, Hex("#D9C08A"), 2.4f);
            foreach (var (x, turn) in ((float, float)[])[(26, -30), (46, 4), (66, 34)])
                At(c, x, 34, 1, () =>
                {
                    // One path goes down twice, 11 wide and then 7.4, which leaves 1.8 of the
                    // first on either side as an outline. Both point lists must stay equal.
                    Line(c, "10,10 10,-6 0,-14 -8,-10", 11, K, .1f, .5f);
                    Line(c, "10,10 10,-6 0,-14 -8,-10", 7.4f, Hex("#E08A68"), .1f, .5f);
                    Ln(c, "-8,-12 -18,-20", 1.6f);
                    Ln(c, "-8,-10 -20,-12", 1.6f);
                    Spot(c, -5, -12, 1.6f, K);
                }, 1, turn);
        }));
        Add("steamedcrab", c => Food.Plate(c, () =>
        {
            foreach (float side in (float[])[-1, 1])
                At(c, 48, 0, 1, () =>
                {
                    // Knees step down by 8 but roots only by 4, so the legs fan out: roots at y
                    // 50, 54, 58 and knees at 46, 54, 62. The body is drawn later and covers the
                    // roots.
                    for (int i = 0; i < 3; i++)
                        Line(c, [20, 50 + i * 4, 34, 46 + i * 8, 38, 58 + i * 6], 4, Hex("#B5482C"), .1f, .4f, i);
                    S(c, "22,40! 20,22 30,26 36,16! 42,34 32,44", Hex("#D9623C"), 2.4f);
                }, side);
            S(c, "20,50 30,36 48,32 66,36 76,50 66,66 48,70 30,66", Hex("#D9623C"), 3);
            Spot(c, 48, 56, 6, Hex("#4A3A38").A(.8f), 1);
            Light(c, "30,46 42,38", 3);
            Medicine.Steam(c);
        }));
        Add("blackfish", c => Food.Plate(c, () =>
        {
            S(c, "10,50! 24,36 48,32 68,42 86,28! 82,46 88,62! 68,54 46,62 24,60", Hex("#3E444C"), 3);
            Ball(c, 23, 46, 3, Cream, 1.4f);
            foreach (string cut in (string[])["38,38 42,56", "50,36 54,56", "61,40 64,54"])
                Ln(c, cut, 3, .9f, Hex("#D9D2C0"));
            Line(c, "30,32 44,26 60,30", 3.4f, Green, .2f, .4f);
        }));
        Add("bamboopork", c => Food.Plate(c, () =>
        {
            foreach (var (x, y) in ((float, float)[])[(14, 50), (34, 54), (54, 54)])
            {
                S(c, $"{x},{y}! {x + 10},{y - 20}! {x + 22},{y - 17}! {x + 24},{y + 6}!", Hex("#EBD9A4"), 2.4f);
                Ln(c, $"{x + 8},{y - 2} {x + 13},{y - 16}", 1.8f, .5f);
            }
            // The meat needs its own loop after the bamboo; in a shared one, the next piece of
            // bamboo would cover part of the slice before it.
            foreach (float x in (float[])[20, 40, 60])
            {
                S(c, $"{x},30! {x + 17},26! {x + 20},40! {x + 2},44!", Hex("#9E3E2E"), 2.4f);
                Line(c, [x + 2, 37, x + 18, 33], 4, Hex("#F0D6B0"), .1f, .1f);
            }
        }));
        Add("claypot", c =>
        {
            foreach (var (x, y) in ((float, float)[])[(24, 32), (44, 28), (62, 33)])
            {
                S(c, $"{x - 4},{y}! {x + 14},{y - 4}! {x + 17},{y + 14}! {x - 2},{y + 16}!", Hex("#8E3E2A"), 2.4f);
                Line(c, [x - 2, y + 6, x + 15, y + 3], 3.6f, Hex("#EBC79A"), .1f, .1f);
            }
            // Painted after the meat, so the pot hides its lower ends: the first slab reaches y 32
            // + 16 = 48, while the pot starts at 44.
            S(c, "10,44! 86,44! 82,74 66,88 30,88 14,74", Hex("#7A4A32"));
            Ln(c, "10,45 48,49 86,45", 5, .95f, Hex("#4F3022"));
            Stick(c, "84,54 95,52", 8, Hex("#7A4A32"));
            Sign(c, "三", 48, 78, 26, Cream);
            Medicine.Steam(c);
        });
        Add("fivebowls", c =>
        {
            foreach (var (x, y, food) in ((float, float, string)[])
            [
                (26, 26, "#E6C25A"), (70, 26, "#5E7A4A"), (48, 48, "#F8F4E8"), (26, 70, "#C23E28"), (70, 70, "#D9C6A0"),
            ])
            {
                // Food.Bowl has fixed coordinates for one large bowl, so the small ones are built
                // here around x, y. Here the food follows the wall, as one looks down on it. The
                // list runs from top to bottom, which puts the nearer bowls in front.
                S(c, $"{x - 20},{y}! {x + 20},{y}! {x + 12},{y + 17} {x - 12},{y + 17}", Porcelain, 2.6f);
                Disc(c, x, y, 20, 7, Hex(food), 2.4f, (int)y);
            }
        });
        Add("eggplantdish", c => Food.Plate(c, () =>
        {
            foreach (var (x, y) in ((float, float)[])[(14, 46), (22, 55), (32, 62)])
            {
                S(c, $"{x},{y}! {x + 14},{y - 12} {x + 40},{y - 18}! {x + 46},{y - 10}! {x + 20},{y + 2}!", Hex("#6B4A78"), 2.4f);
                Ln(c, $"{x + 8},{y - 4} {x + 38},{y - 13}", 3, .9f, Hex("#DCCBB8"));
            }
            for (int i = 0; i < 14; i++)
                Spot(c, 28 + 40 * Hash(i), 36 + 22 * Hash(i + 9), 2, i % 3 == 0 ? Red : Cream);
        }));
        Add("pickle", c =>
        {
            S(c, "30,20! 66,20! 82,40 80,74 64,90 32,90 16,74 14,40", Hex("#7B8A80"));
            S(c, "22,30 26,16 70,16 74,30 48,38", Hex("#8FAA58"), 2.6f);
            foreach (string leaf in (string[])["34,20 40,4 50,14", "54,18 64,4 70,16"])
                Line(c, leaf, 6, Hex("#6E8A42"), .1f, .3f);
            S(c, "36,8 50,2 62,8 60,20 38,20", Hex("#9C9C96"), 2.6f);
            Sign(c, "咸", 48, 76, 30, Cream);
        });
        Add("flatbread", c =>
        {
            // Starts with the lowest bread, so each one above leaves only the front edge of the
            // one below in view. The seeds follow once, for the top bread alone.
            foreach (float y in (float[])[66, 54, 42])
            {
                Disc(c, 48, y, 40, 19, Hex("#D0A466"), 3, (int)y);
                Spot(c, 34, y - 5, 6, Hex("#9E6A36").A(.6f), 2);
                Spot(c, 60, y + 3, 7, Hex("#9E6A36").A(.6f), 2);
            }
            for (int i = 0; i < 12; i++)
                Spot(c, 22 + 52 * Hash(i), 33 + 17 * Hash(i + 5), 1.7f, Cream);
        });
        Add("lotusroot", c => Food.Plate(c, () =>
        {
            foreach (var (x, y) in ((float, float)[])[(66, 44), (48, 46), (30, 50)])
            {
                Disc(c, x, y, 17, 18, Hex("#E3B98A"), 2.8f, (int)x);
                // Six holes stand 1.047 radians (a sixth of a circle) apart; the first, at i = 0,
                // sits at x + 9.5, y. They belong in the same pass as their slice, so that the
                // next slice to the left can cover them.
                for (int i = 0; i < 6; i++)
                    Disc(c, x + MathF.Cos(i * 1.047f) * 9.5f, y + MathF.Sin(i * 1.047f) * 10, 3.2f, 3.4f, Cream, 1.5f, i);
            }
            for (int i = 0; i < 9; i++)
                Spot(c, 20 + 56 * Hash(i), 34 + 36 * Hash(i + 4), 2, Hex("#E0A030"));
        }));
        Add("sweetdumplings", c => Balls(c, Hex("#A9402E"), Hex("#F1E6CC"), Hex("#FAF5EA")));
        Add("sweetdumplings_old", c => Balls(c, Hex("#4E4640"), Hex("#8E4A2E"), Hex("#E9C9A0")));
        Add("fishbrothsoup", c => Food.Bowl(c, Blue, () =>
        {
            Disc(c, 48, 44, 36, 10, Hex("#F3ECDC"), 2.4f);
            S(c, "40,42! 26,34! 30,22 20,12! 38,16 48,10 58,16 76,12! 66,22 70,34! 56,42!", Hex("#A8B4B4"), 2.6f); // a tail looks out
            Ln(c, "48,14 48,38", 1.8f, .5f);
            Spot(c, 24, 44, 2.4f, Green);
            Spot(c, 74, 44, 2.4f, Green);
        }));
        Add("mushroomsoup", c => Food.Bowl(c, Hex("#6E7E5A"), () =>
        {
            Disc(c, 48, 44, 36, 10, Hex("#C9A870"), 2.4f);
            foreach (var (x, size) in ((float, float)[])[(28, .26f), (48, .34f), (68, .26f)])
                At(c, x, 22, size, () =>
                {
                    S(c, "-12,26! -12,70! 12,70! 12,26!", Cream, 7);
                    S(c, "-42,30 -30,4 0,-8 30,4 42,30 0,36", Hex("#A5704A"), 8);
                });
        }));
        Add("boiledgreens", c => Food.Bowl(c, Porcelain, () =>
        {
            Disc(c, 48, 44, 36, 10, Hex("#DCE3C2"), 2.4f);
            // The middle bunch comes last and so lies over both outer ones, which lean away from
            // it.
            foreach (var (x, turn) in ((float, float)[])[(28, -34), (68, 32), (48, -4)])
                At(c, x, 40, 1, () =>
                {
                    S(c, "-6,8 -16,-8 -10,-24 2,-28 12,-20 14,-6 6,8", Hex("#8FAF68"), 2.4f);
                    Line(c, "0,6 -1,-18", 5, Hex("#EEF0DC"), .1f, .5f);
                }, 1, turn);
            Medicine.Steam(c);
        }));
        Add("radishsoup", c => Food.Bowl(c, Blue, () =>
        {
            Disc(c, 48, 44, 36, 10, Hex("#E9E4CC"), 2.4f);
            foreach (var (x, y) in ((float, float)[])[(28, 36), (68, 37), (48, 32)])
            {
                Disc(c, x, y, 13, 10, Hex("#F6F1E4"), 2.4f, (int)x);
                Disc(c, x, y, 6, 4.4f, Hex("#E4DCC6"), 1.2f, (int)x);
            }
            foreach (var (x, y) in ((float, float)[])[(18, 44), (39, 47), (60, 47), (80, 43)])
                Spot(c, x, y, 2.6f, Green);
            Medicine.Steam(c);
        }));
        Add("pumpkinrice", c =>
        {
            S(c, "16,42 28,22 48,16 68,22 80,42", Hex("#F6EFDC"), 2.8f);
            // The three corners of a piece use the same Hash(i), so it moves up as a whole and
            // keeps its shape; this relies on Hash giving one value per argument. The pieces run
            // from x 24 to 72 and precede the pumpkin, which hides what falls below its edge.
            for (int i = 0; i < 9; i++)
                S(c, $"{24 + i * 6},{36 - 14 * Hash(i)}! {29 + i * 6},{34 - 14 * Hash(i)}! {28 + i * 6},{39 - 14 * Hash(i)}!", Hex("#E39A3C"), 1.4f);
            S(c, "6,44! 90,44! 92,64 78,86 48,91 18,86 4,64", Hex("#D98A34"));
            foreach (string rib in (string[])["28,47 22,66 32,86", "48,47 48,89", "68,47 74,66 64,86"])
                Ln(c, rib, 2.6f, .4f);
            Light(c, "14,54 14,66", 3.4f, .5f);
            Medicine.Steam(c);
        });
        Add("fishslices", c => Food.Plate(c, () => // so thin that one sees the plate through them
        {
            // The slices form an even fan: the turn goes from -21 through 0 at i = 3 to 21, and y
            // rises from 62 to about 59 in the middle. The lambda reads i, which a for loop shares
            // among its passes, so it has to run before the loop moves on.
            for (int i = 0; i < 7; i++)
                At(c, 22 + i * 8.6f, 62 - 3 * MathF.Sin(i * .52f), 1, () =>
                {
                    S(c, "-8,-13! 3,-15 10,-6 9,7 0,13 -8,8 -5,-2", Hex("#F6D9D0").A(.62f), 2);
                    Line(c, "-1,-9 4,-1 1,8", 2.4f, Hex("#D9867A").A(.8f), .2f, .3f, i);
                }, 1, i * 7 - 21);
        }));
        Add("cakebox", c =>
        {
            S(c, "8,44! 70,36! 90,54! 88,78! 26,90! 10,70!", Hex("#A9402E"));
            // The lid repeats three corners of the box (8,44 and 70,36 and 90,54); move them in
            // both shapes or the edges come apart.
            S(c, "8,44! 70,36! 90,54! 28,64!", Hex("#F0E2C0"), 2.8f);
            foreach (var (x, y) in ((float, float)[])[(24, 48), (42, 46), (60, 43), (34, 56), (52, 54)])
            {
                S(c, $"{x - 7},{y}! {x + 4},{y - 3}! {x + 9},{y + 2}! {x - 2},{y + 5}!", Hex("#F6E9A8"), 1.6f);
                Spot(c, x + 1, y, 1.6f, Hex("#E0A030"));
            }
            Sign(c, "桂", 58, 82, 18, Cream);
        });
        Add("chillisweet", c =>
        {
            foreach (var (x, y, turn) in ((float, float, float)[])[(34, 52, -28), (58, 48, 12), (72, 60, 44)])
                At(c, x, y, 1, () =>
                {
                    S(c, "-7,-20! 8,-20! 9,0 2,22 -8,34! -6,10 -8,-6", Hex("#C8321F"), 2.6f);
                    S(c, "-8,-20! 0,-26 9,-20! 0,-16", Green, 2);
                    Line(c, "0,-24 4,-34", 3, Green, 0, .2f);
                    Light(c, "-2,-12 -2,6", 2.6f, .8f);
                }, 1, turn);
        });

        // Food.AddTo builds its keys with the same prefix, so a name used there must not be used
        // here: both would ask for one key.
        void Add(string name, Action<SKCanvas> draw) => t.Add("icon_" + name, 96, 96, draw, 8);
    }

    /// <summary>
    /// Two dumplings at the sides come first, then the larger middle one overlaps them. Since all
    /// of this is the bowl's filling, the wall is painted after the dumplings and the steam. The
    /// three colours are what sets the two pictures that use it apart.
    /// </summary>
    static void Balls(SKCanvas c, SKColor glaze, SKColor broth, SKColor rice) =>
        Food.Bowl(c, glaze, () =>
        {
            Disc(c, 48, 44, 36, 10, broth, 2.4f);
            Ball(c, 30, 38, 11, rice);
            Ball(c, 66, 38, 11, rice);
            Ball(c, 48, 36, 12, rice);
            Medicine.Steam(c);
        });
}
