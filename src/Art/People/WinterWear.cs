namespace Songfeng.Art.People;

/// <summary>What people put on when it is cold.</summary>
static class WinterWear
{
    static readonly SKColor fur = Hex("#EFE6D4");

    /// <summary>Quilted, almost down to the elbows, with fur at its edge and collar. It goes with the robe.</summary>
    public static void Cape(Body b) => b.Upper(() =>
    {
        var cloth = Mix(b.Robe, Hex("#5A4636"), .38f);
        b.Shape("-7,-87! -17,-83 -26,-74 -30,-63! -18,-59 0,-57 18,-59 30,-63! 26,-74 17,-83 7,-87!", cloth);
        foreach (string seam in (string[])["-9,-84 -14,-72 -16,-61", "9,-84 14,-72 16,-61"])
            Line(b.Canvas, seam, 1.2f, InkC.A(.4f), .2f, .3f);
        b.Limb("-29,-62 -17,-58 0,-56 17,-58 29,-62", 3.4f, fur);
        b.Limb("-9,-87 0,-84 9,-87", 5, fur);
    });
}
