namespace Songfeng.Art.Brush;

/// <summary>The colours of the interface. Cinnabar means "this one" and is used sparingly.</summary>
public static class Palette
{
    public static readonly SKColor Paper = Hex("#F5EDDB"), PaperDeep = Hex("#E8DBBF"), PaperLight = Hex("#FCF7EB"),
        Black = Hex("#26221E"), Soft = Hex("#5C5248"), Faint = Hex("#938775"), Rule = Hex("#C9B998"),
        Cinnabar = Hex("#A93A28"), Indigo = Hex("#2F5573"), Malachite = Hex("#3B6E4C"),
        Ochre = Hex("#8A5722"), Gold = Hex("#C29A4B"), GoldLight = Hex("#E9CE8E"), Plum = Hex("#77437F"),
        Brocade = Hex("#45565A"), Lacquer = Hex("#2D2622"), Teal = Hex("#1F6B6B");

    /// <summary>Item quality 0 to 4: text, rim of the slot, badge.</summary>
    public static readonly SKColor[] Quality = [Hex("#5C5248"), Hex("#3B6E4C"), Hex("#2A6093"), Hex("#7A2E6E"), Hex("#9E4F08")];
}
