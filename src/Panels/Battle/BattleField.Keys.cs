using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>For keys the field is one place to stop: arrows go from cell to cell, and Enter is a click there.</summary>
partial class BattleField : IFocus
{
    /// <summary>The cell to which keys have come.</summary>
    HexPos led;

    /// <summary>The player is asked where to go or whom to strike.</summary>
    public bool CanFocus { get; set; }

    SKRect? IFocus.Place
    {
        get
        {
            var middle = PointOf(led);
            var half = Camera.FromField(new(HalfWidth, HalfHeight)) - Camera.FromField(default);
            return new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
        }
    }

    /// <summary>Here keys begin.</summary>
    /// <param name="atOnce">Whoever uses them is there already.</param>
    public void LeadFrom(HexPos cell, bool atOnce)
    {
        led = cell;
        if (atOnce && EventSystem.IsLed)
            EventSystem.LeadTo(this, PointOf(cell));
    }

    void IFocus.OnFocus(bool gained) { }

    bool IFocus.OnKey(in InputEvent e)
    {
        if (e.Kind != InputKind.KeyDown || !CanFocus)
            return false;
        if (e.Key is Key.Enter or Key.Space)
        {
            Clicked?.Invoke(PointOf(led));
            return true;
        }
        // A row further each second cell stands half a cell aside: so one stays in the column.
        int aside = led.R & 1;
        HexPos? next = e.Key switch
        {
            Key.Left => new(led.Q - 1, led.R),
            Key.Right => new(led.Q + 1, led.R),
            Key.Up => new(led.Q - aside, led.R + 1),
            Key.Down => new(led.Q + 1 - aside, led.R - 1),
            _ => null,
        };
        // From the edge of the board on to what lies around it.
        if (next is not { } cell || Fight.Grid.GetCell(cell) is null)
            return false;
        LeadFrom(cell, atOnce: true);
        return true;
    }

    Vector2 PointOf(HexPos cell)
    {
        var corner = Rect.CanvasBox.Location;
        return Camera.FromField(PlaceOf(cell)) + new Vector2(corner.X, corner.Y);
    }
}
