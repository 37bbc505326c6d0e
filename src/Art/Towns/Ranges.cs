/*
 * Keeps skylines as constant text, from which a Manner takes one for its Hills.
 */
namespace Songfeng.Art.Towns;

/// <summary>What one sees behind a place, as "x,height,halfwidth ..."; see <see cref="Scenery.Mountains.Mountain"/>.</summary>
static partial class Ranges
{
    /// <summary>
    /// Halfwidth counts to either side of x: OneGreat's 960,330,560 reaches from 400 to 1520, over
    /// the feet of both its neighbours.
    /// </summary>
    public const string
        Rolling = "160,66,420 620,90,460 1100,74,440 1620,94,480",
        Needles = "170,250,120 330,170,110 560,290,130 760,190,110 1190,220,120 1380,300,130 1590,200,110 1780,270,130",
        Tables = "210,150,330 330,146,300 980,104,330 1120,108,300 1600,170,330 1730,166,300",
        Low = "300,34,520 1000,44,560 1660,36,520",
        Jagged = "140,210,170 330,140,130 700,170,160 900,110,120 1290,150,140 1500,230,180 1760,160,150",
        OneGreat = "300,90,320 960,330,560 1640,100,340";
}
