namespace Songfeng.Art.Scenery;

/// <summary>The colours of the painted land and its houses.</summary>
public static class Pigments
{
    public static readonly SKColor InkC = Hex("#26231F"), RoofTile = Hex("#4C5459"), Wall = Hex("#F1E9D8"), Wood = Hex("#7A4632"),
        Pine = Hex("#37503F"), Stone = Hex("#B9AE9A"), Red = Hex("#A9402E"), Bark = Hex("#A58769"), Straw = Hex("#B79B62");
}
