/*
 * Draws one bay as a strip of lit panes over four rows of drawers, using the Panel and Panes
 * helpers that other forms share.
 */
namespace Songfeng.Art.Towns;

static partial class BayForms
{
    /// <summary>A hundred drawers. What is in them, the smell says.</summary>
    public static void Drawers(SKCanvas c, float left, float right, float top, float foot, SKColor wood)
    {
        Panel(c, left, right, top, foot);
        float sill = top + (foot - top) * .3f;
        Panes(c, left + 4, right - 4, top + 3, sill - 4, wood);
        int across = Math.Max(2, (int)((right - left) / 15));
        float wide = (right - left) / across, high = (foot - sill) / 4;
        for (int i = 0; i < across * 4; i++)
        {
            float x = left + i % across * wide, y = sill + i / across * high;
            // Index and position alone decide this, so a redraw opens the same drawers. With left
            // at 0, 300 % 11 is 3, and numbers 0, 11 and 22 stand open.
            bool isOpen = (i * 7 + (int)left + 300) % 11 == 3;
            Box(c, x + 1, y + (isOpen ? 3 : 1), x + wide - 1, y + high, Mix(Hex("#B4713C"), InkC, isOpen ? .4f : .1f * Hash(i)), 1.6f);
            Spot(c, x + wide / 2, y + high * .56f, 2.2f, c.Told.Manner.Trim);
        }
    }
}
