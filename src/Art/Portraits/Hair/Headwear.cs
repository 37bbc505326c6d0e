/*
 * Paints hat and fur parts shared by the men's and women's style tables. BambooHat serves as a
 * front painter in both, laying brow shadow and hair down first and the hat over them. Fur lays
 * tufts along a line that its caller gives, and the men's fur cap uses it for its rim.
 */
using static Songfeng.Art.Portraits.Strokes;

namespace Songfeng.Art.Portraits.Hair;

/// <summary>Hats that men and women wear alike.</summary>
static class Headwear
{
    public static void BambooHat(HairBrush h)
    {
        h.BrowShadow();
        // A bald head goes without combed hair, so only the shadow lies under the hat.
        if (!h.IsBald)
            h.CombedBack();
        var cane = Hex("#7A5A2E");
        Piece(h.Canvas, "96,186! 180,104 256,34! 268,34! 352,104 430,180! 350,158 262,150 176,162", Hex("#C2A56C"), 3.2f, () =>
        {
            for (int i = 0; i < 26; i++)
                Line(h.Canvas, P($"262,34 {90 + i * 14},{190 - Math.Abs(i * 14 - 172) * .02f}"), 1.5f, cane.A(.55f), .1f, .1f, i);
            // Each hoop is lower and more bowed than the last: its middle stands 9 above its left
            // end at i = 1 and 29 at i = 5.
            for (int i = 1; i < 6; i++)
                Line(h.Canvas, P($"{262 - i * 30},{34 + i * 25} 262,{30 + i * 20} {262 + i * 31},{34 + i * 25}"), 1.4f, cane.A(.5f), .1f, .1f, i);
        });
        Fill(h.Canvas, "182,166 262,152 342,164 340,192 262,174 186,196", Tones.Line.A(.34f), 5);
        Line(h.Canvas, "348,168 351,230 346,276 333,306", 3.4f, h.Ribbon, .05f, .1f);
    }

    /// <summary>A thick rim of fur along a line.</summary>
    public static void Fur(SKCanvas c, string along, int tufts, float length)
    {
        using var path = Sp(along);
        using var measure = new SKPathMeasure(path, forceClosed: false);
        using var tuft = Sp("-10,-4 0,-9 10,-4 8,10 1,25! -7,11", closed: true);
        // A solid band goes under the tufts, so that gaps between them show fur colour.
        Line(c, path, length * 1.05f, Hex("#7E6045"), .05f, .05f);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < tufts; i++)
            {
                // The middle row is shifted half a step. Dividing by tufts - .5 keeps its last
                // tuft at the very end: for 27 tufts, 26.5 / 26.5.
                measure.GetPositionAndTangent(measure.Length * (i + .5f * (row % 2)) / (tufts - .5f), out var p, out var t);
                c.Save();
                c.Translate(p.X, p.Y + (row - 1) * length * .28f - 5);
                c.RotateDegrees(MathF.Atan2(t.Y, t.X) * 57.3f + (Hash(i * 5 + row) - .5f) * 46);
                // The tuft outline is 34 high, from -9 to 25, so this scales it to the wanted
                // length.
                c.Scale(length / 34);
                Fill(c, tuft, Mix(Hex("#CDB694"), Hex("#80624A"), row == 2 ? .12f : Hash(i * 7 + row) * .8f));
                Line(c, "-6,0 -4,11 1,24", 1.6f, Tones.Line.A(.5f));
                c.Restore();
            }
    }
}
