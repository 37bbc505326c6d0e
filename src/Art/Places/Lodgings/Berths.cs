/*
 * Makes the beds of the guest rooms. Each public method takes its colours and gives back a Berth,
 * which draws nothing until GuestRoom.Furnish calls it with a canvas; the colour strings are read
 * then, at each painting. Whatever is drawn later covers what was drawn before, so the order of
 * the steps decides what lies in front: posts and legs mostly come early, boards and hulls that
 * hide the lower edge of the bedding come last. Mats and Hammock bring numbers of their own, the
 * others are measured from the constants below.
 */
using static Songfeng.Art.Places.Furniture;
using static Songfeng.Art.Places.Rooms;

namespace Songfeng.Art.Places.Lodgings;

/// <summary>
/// Lengths are those of <see cref="Rooms"/>: whoever stands before a bed has it at the knee. Beside it there is room for what is written on the wall.
/// </summary>
static class Berths
{
    /// <summary>
    /// Middle comes to 419. The hull in Boat and the beam in Scale have fixed widths, so other
    /// values for Left and Right would move or leave them but not stretch them.
    /// </summary>
    const float Left = 304, Right = 534, Middle = (Left + Right) / 2, Foot = 326;

    static readonly SKColor linen = Hex("#EFE6D2"), cane = Hex("#A9AE62"), straw = Hex("#D6B566");

    /// <summary>Of wood, for one.</summary>
    public static Berth Bed(string quilt) => c => Furniture.Bed(c, Left, Right, Foot, Hex(quilt));

    /// <summary>One for all, as wide as the room, with a pillow for each.</summary>
    /// <param name="stuff">Of what it is.</param>
    /// <param name="quilts">In turn.</param>
    public static Berth Shared(int sleepers, string stuff, params string[] quilts) => c =>
    {
        // Quilts stand on the line at 244 and pillows on the one at 266, so the pillows lie nearer
        // to whoever looks.
        const float wall = 244, edge = 266;
        var body = Hex(stuff);
        // The room and 10 beyond either side are shared out evenly. For a Width of 1400, eight
        // sleepers get 177.5 each and a pillow of 17, the upper limit; thirty get 47.3, and the
        // pillow shrinks to 16.6 so that neighbours don't touch.
        float wide = (Width + 20) / sleepers, pillow = Math.Min(17, wide * .35f);
        Fill(c, $"-10,{wall}! 1410,{wall}! 1410,{edge}! -10,{edge}!", Mix(body, linen, .55f));
        for (int i = 0; i < sleepers; i++)
        {
            // Half a quilt is .43 of a place, which leaves .07 of it bare on either side.
            float half = wide * .43f;
            // The drawing inside reads i, and the loop has one i for all its turns: At has to run
            // it before the next turn, or colours and strokes go wrong.
            At(c, -10 + (i + .5f) * wide, wall, 1, () =>
            {
                // The colours start again when they run out: with two of them, the third sleeper
                // has the first colour. There must be at least one, since the remainder of a
                // division by zero throws.
                Shape(c, P($"{-half},8! {-half},-16 {6 - half},-22 {half - 6},-22 {half},-15 {half},8!"), Hex(quilts[i % quilts.Length]));
                Line(c, [3 - half, -6, half - 3, -7], 2, linen.A(.8f), .05f, .05f, i);
            });
            At(c, -10 + (i + .5f) * wide, edge, 1, () =>
                Shape(c, P($"{-pillow},-3! {-pillow - 2},-13 0,-16 {pillow + 2},-13 {pillow},-3!"), linen, 1.8f));
        }
        Box(c, -10, edge, Width + 10, Foot, body, 3);
        // Three rows of eighteen strokes, the middle row shifted by 40 like bricks. Stroke 20 is
        // the third in the second row: it starts at 2 * 80 + 40 = 200, at a height of 266 + 16 +
        // 15 = 297, and is 62 long.
        for (int i = 0; i < 54; i++)
            Line(c, [i % 18 * 80 + i / 18 % 2 * 40, edge + 16 + i / 18 * 15, i % 18 * 80 + i / 18 % 2 * 40 + 62, edge + 16 + i / 18 * 15],
                1.7f, InkC.A(.26f), .1f, .1f, i);
        // Comes last because it covers the seam at 266, where bedding and front meet.
        Box(c, -10, edge - 4, Width + 10, edge + 6, Mix(body, Wood, .5f), 2.4f);
    };

    /// <summary>Mats on a low step: shoes stay below.</summary>
    public static Berth Mats(string quilt) => c =>
    {
        Box(c, 296, 288, 700, 322, Mix(Timber(c), Straw, .35f), 3);
        Fill(c, "300,276! 692,276! 700,290! 296,290!", Hex("#C9BE86"));
        // A mat is 112 wide, so the first ends at 430 and 16 are left before the second.
        foreach (float x in (float[])[318, 446])
        {
            Shape(c, P($"{x},288! {x + 3},268 {x + 20},262 {x + 96},262 {x + 110},270 {x + 112},288!"), Hex(quilt), 2.4f);
            Shape(c, P($"{x + 6},266! {x + 8},254 {x + 40},252 {x + 46},264!"), linen, 2);
        }
    };

    /// <summary>Two, one above the other, as on a ship.</summary>
    public static Berth Bunks(string quilt) => c =>
    {
        // The posts come first: the boards reach 6 beyond them on either side and have to pass in
        // front.
        foreach (float x in (float[])[Left, Right])
            Beam(c, x, 52, x, Foot, 13, Timber(c));
        // The height is that of the upper side of a board. The board is drawn after pillow and
        // quilt and so closes them off below.
        foreach (float y in (float[])[178, 296])
        {
            Shape(c, P($"{Left + 8},{y}! {Left + 10},{y - 14} {Left + 48},{y - 18} {Left + 56},{y}!"), linen, 2.2f);
            Shape(c, P($"{Left + 58},{y}! {Left + 62},{y - 24} {Middle + 20},{y - 30} {Right - 12},{y - 20} {Right - 8},{y}!"), Hex(quilt), 2.4f);
            Box(c, Left - 6, y, Right + 6, y + 14, Pale, 2.6f);
        }
        for (int i = 0; i < 5; i++)
            Beam(c, Right + 14, 200 + i * 26, Right + 42, 200 + i * 26, 6, Pale);
        // The rails follow the rungs and cover their ends.
        foreach (float x in (float[])[Right + 14, Right + 42])
            Beam(c, x, 176, x, Foot, 7, Pale);
    };

    /// <summary>It creaks with whoever turns over.</summary>
    public static Berth Canes(string quilt) => c =>
    {
        foreach (float x in (float[])[Left + 8, Left + 84, Right - 84, Right - 8])
            Beam(c, x, 282, x, Foot, 10, cane);
        foreach (float x in (float[])[Left, Left + 22, Left + 44])
            Beam(c, x, 280, x, 224, 7, cane);
        // The rails are 7 apart and 8 thick, so no gap shows between them. They hide the upper
        // ends of the legs, which begin at 282.
        for (int i = 0; i < 3; i++)
            Beam(c, Left - 8, 276 + i * 7, Right + 10, 276 + i * 7, 8, i == 1 ? Mix(cane, linen, .3f) : cane);
        Beam(c, Left - 8, 222, Left + 52, 222, 9, cane);
        Shape(c, P($"{Left + 20},272! {Left + 18},256 {Left + 66},254 {Left + 68},272!"), linen, 2.2f);
        Shape(c, P($"{Left + 74},272! {Left + 78},250 {Middle + 20},244 {Right - 10},256 {Right + 4},272!"), Hex(quilt), 2.4f);
    };

    /// <summary>With a saddle for a pillow.</summary>
    public static Berth Hay(string quilt) => c =>
    {
        Shape(c, P($"{Left - 20},{Foot}! {Left - 8},284 {Left + 40},268 {Middle},262 {Right - 20},270 {Right + 18},{Foot}!"), straw, 2.8f);
        for (int i = 0; i < 46; i++)
        {
            // Hash gets nothing but the index. Where it gives 0 to 1, the stalks start between 298
            // and 548 across and 276 and 320 down, within the heap; the quilt comes later and
            // covers some.
            float x = Left - 6 + 250 * Hash(i * 3), y = 276 + 44 * Hash(i * 7);
            Line(c, [x, y, x + 12 - 24 * Hash(i), y + 9], 2, Mix(straw, Wood, .5f), .1f, .4f, i);
        }
        Shape(c, P($"{Left + 96},276! {Left + 106},254 {Right - 40},252 {Right + 2},282 {Right - 8},300 {Left + 108},298!"), Hex(quilt), 2.4f);
        At(c, Left + 46, 272, 1.5f, () => Saddle(c, 0, 0, Hex("#8E4A30")));
    };

    /// <summary>Whoever lies in it hangs between two posts.</summary>
    public static Berth Hammock(string quilt) => c =>
    {
        // The inner ends of the ropes, 388 and 560, lie just inside the corners of the cloth, 380
        // and 568. Whoever moves the cloth has to move them too.
        foreach (var (post, end) in ((float, float)[])[(356, 388), (694, 560)])
            Line(c, [post, 176, end, 218], 5, Straw, 0, 0);
        Shape(c, "380,212! 420,282 476,296 530,282 568,212! 540,240 476,258 410,240", Hex("#D9C49A"), 2.8f);
        Shape(c, "430,244! 470,256 520,242! 526,216 476,222 436,218!", Hex(quilt), 2.6f);
    };

    /// <summary>Two that somebody has pushed together.</summary>
    /// <param name="stuff">Wood or stone.</param>
    public static Berth Benches(string stuff, string quilt) => c =>
    {
        // A bench is 120 wide: the first runs from 304 to 424, the second from 422 to 542. They
        // overlap by 2, and the quilt goes over the joint.
        foreach (float left in (float[])[Left, Middle + 3])
        {
            foreach (float x in (float[])[left + 18, left + 102])
                Beam(c, x, 284, x, Foot, 14, Hex(stuff));
            Box(c, left, 272, left + 120, 288, Hex(stuff), 3);
        }
        Shape(c, P($"{Left + 70},272! {Left + 76},256 {Middle + 30},252 {Right - 22},258 {Right - 18},272!"), Hex(quilt), 2.4f);
        Shape(c, P($"{Left + 12},272! {Left + 12},256 {Left + 56},254 {Left + 60},272!"), linen, 2.2f);
    };

    /// <summary>As soft as what is in them.</summary>
    public static Berth Sacks(string quilt) => c =>
    {
        for (int i = 0; i < 9; i++)
        {
            // Five sacks below and four above, shifted by 24, about half a step, and raised by 30.
            // Sack 6 is the second of the upper row: 330 + 50 + 24 = 404, with its foot at 296.
            float x = Left + 26 + i % 5 * 50 + i / 5 * 24, foot = Foot - i / 5 * 30;
            Shape(c, P($"{x - 27},{foot}! {x - 29},{foot - 18} {x - 18},{foot - 32} {x + 18},{foot - 32} {x + 29},{foot - 18} {x + 27},{foot}!"),
                Mix(straw, linen, .35f + .3f * Hash(i)), 2.4f);
        }
        Shape(c, P($"{Left + 84},266! {Left + 92},246 {Middle + 30},242 {Right - 26},252 {Right - 10},276! {Middle + 20},270"), Hex(quilt), 2.4f);
    };

    /// <summary>So many quilts that one lies above the world.</summary>
    public static Berth Cloud(params string[] quilts) => c =>
    {
        for (int i = 0; i < 9; i++)
        {
            // A quilt is 5 narrower on either side than the one before, give or take what Hash
            // adds, so the pile tapers.
            float half = 134 - i * 5 + 10 * Hash(i * 3);
            // They rise by 14 but are about 20 high, so each hides the upper edge of the one
            // below. The ninth has its foot at 326 - 112 = 214. At least one colour is needed here
            // too.
            At(c, Middle + 12 * Hash(i) - 6, Foot - i * 14, 1, () => Shape(c,
                P($"{-half},0! {-half - 8},-9 {8 - half},-18 0,-21 {half - 8},-18 {half + 8},-8 {half},0! 0,3"), Hex(quilts[i % quilts.Length])));
        }
    };

    /// <summary>Ashore for good, with a quilt where somebody rowed.</summary>
    public static Berth Boat(string quilt) => c =>
    {
        foreach (float x in (float[])[Left + 56, Right - 50])
            Beam(c, x, Foot + 2, x, Foot - 20, 16, Wood);
        Shape(c, P($"{Left + 74},278! {Left + 82},252 {Middle + 20},246 {Right - 40},256 {Right - 34},278!"), Hex(quilt), 2.4f);
        Shape(c, P($"{Left + 22},276! {Left + 26},256 {Left + 64},254 {Left + 68},276!"), linen, 2.2f);
        // The hull follows the bedding and hides its lower edge, so that quilt and pillow lie in
        // the boat. At shifts it sideways only; its heights are those of the room.
        At(c, Middle, 0, 1, () => Shape(c, "-153,252! -103,276 0,282 103,276 159,248! 127,312 93,318! -93,318! -123,312", Hex("#8C6A48"), 3));
        Line(c, [Left - 14, 274, Middle, 298, Right + 16, 272], 2.4f, InkC.A(.5f), .05f, .05f);
    };

    /// <summary>It tells at once who turns over.</summary>
    public static Berth Scale(string quilt) => c =>
    {
        Beam(c, 322, 76, 574, 70, 11, Lacquer);
        Line(c, "426,52 426,72", 4, InkC, 0, 0);
        // Cords, then quilt, then pan: the quilt hides part of the middle cord, and the pan stands
        // in front of both.
        foreach (float x in (float[])[Left + 8, Middle, Right - 8])
            Line(c, [Middle, 78, x, 266], 3, InkC.A(.8f), 0, 0);
        Shape(c, P($"{Left + 60},270! {Left + 70},250 {Middle + 20},244 {Right - 34},254 {Right - 28},270!"), Hex(quilt), 2.4f);
        Shape(c, P($"{Left - 4},266! {Left + 40},304 {Middle},312 {Right - 40},304 {Right + 4},266! {Middle},276"), Gold, 3);
        Line(c, "562,70 562,90", 3, InkC, 0, 0);
        Shape(c, "550,90! 544,120 552,126! 573,126! 580,120 574,90!", Iron, 2.6f);
    };
}
