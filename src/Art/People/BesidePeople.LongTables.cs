namespace Songfeng.Art.People;

/// <summary>A table at which everybody sits, as long as they are many: "beside_", its name and how many, as in "beside_feast-table-8".</summary>
static partial class BesidePeople
{
    /// <summary>So much room has each of them, and the table beyond the first and the last.</summary>
    const float Seat = 66, Overhang = 20, TableTop = -62;

    /// <summary>More don't fit into a picture.</summary>
    const int MostSeats = 13;

    static readonly string[] feast = ["bamboopork", "tofu", "steamedfish", "soup", "roastchicken", "vegetables", "braisedmeat", "lotusroot", "eggplantdish"],
        everyday = ["vegetables", "soup", "tofu", "bamboopork", "pickle", "dumplings"];

    /// <summary>Five that were never meant to stand together.</summary>
    static readonly SKColor[] woods = [Hex("#9A6A45"), Hex("#C79A68"), Hex("#6B4030"), Hex("#B0845A"), Hex("#7D4A36")];

    static void AddTables(PictureTable t)
    {
        for (int seats = 1; seats <= MostSeats; seats++)
        {
            int count = seats;
            float width = count * Seat + 2 * Overhang;
            Add(t, $"feast-table-{count}", width, 120, c => Board(c, width / 2, [Hex("#8A4A34")], feast));
            Add(t, $"shared-table-{count}", width, 120, c => Board(c, width / 2, woods[..Math.Min(woods.Length, (count + 1) / 2)], everyday));
        }
    }

    /// <param name="woods">Of each a table of its own.</param>
    static void Board(SKCanvas c, float half, SKColor[] woods, string[] dishes)
    {
        Oval(c, 0, 0, half - 6, 9, InkC.A(.26f), 4);
        float wide = 2 * half / woods.Length;
        for (int i = 0; i < woods.Length; i++)
        {
            float left = i * wide - half, right = left + wide;
            foreach (float x in (float[])[left + 11, right - 11])
                Beam(c, x, TableTop + 8, x, 2, 9, woods[i]);
            Box(c, left + 6, TableTop + 8, right - 6, TableTop + 19, Mix(woods[i], InkC, .22f), 2);
            Box(c, left, TableTop - i % 2 * 2, right, TableTop + 10, Mix(woods[i], Cream, .12f), 2.6f);
            Line(c, [left + 10, TableTop + 5, (left + right) / 2, TableTop + 4, right - 10, TableTop + 5], 1.4f, InkC.A(.3f), .2f, .2f, i);
        }
        int count = (int)(2 * half / Seat);
        for (int i = 0; i <= count; i++) // between two who sit there
            Item(c, dishes[i % dishes.Length], Math.Clamp((i - count / 2f) * Seat, 20 - half, half - 20), TableTop + 3, 32);
    }
}
