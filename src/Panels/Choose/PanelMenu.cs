using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The button at which a menu hangs, and what can be chosen.</summary>
/// <param name="OfButton">The corner of the button at which it hangs, clockwise from the lower left.</param>
/// <param name="Own">Its own corner that lies there.</param>
public sealed record MenuArgs(RectNode Button, IEnumerable<(string Text, Action Choose)> Lines, int OfButton = 3, int Own = 1, float Width = 250);

/// <summary>A menu beside the button that asked. A click anywhere else puts it away.</summary>
public sealed class PanelMenu : PanelBase<MenuArgs>
{
    ItemList Lines = null!;

    protected override void Init() => Lines.Init();

    protected override void Show(MenuArgs menu)
    {
        Container["root"].Rect.Width = menu.Width;
        Lines.Show(menu.Lines, (cell, line) =>
        {
            cell["Text"].Text = line.Text;
            cell.SetButtonOnClick(() =>
            {
                Close();
                line.Choose();
            });
        });
        Span<Vector2> corners = stackalloc Vector2[4];
        menu.Button.CanvasCorners(corners);
        PlaceCorner(corners[menu.OfButton], menu.Own, 1);
    }
}
