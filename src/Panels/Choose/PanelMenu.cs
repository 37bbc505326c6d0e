namespace Songfeng.Panels;

/// <summary>The button at which a menu hangs, and what it is about.</summary>
public sealed record MenuArgs<T>(RectNode Button, T About);

/// <summary>A menu beside the button that asked. A click anywhere else puts it away. Its file is the frame "menu".</summary>
public abstract class PanelMenu<T> : PanelBase<MenuArgs<T>>
{
    ItemList Lines = null!;

    protected abstract IEnumerable<(string Text, Action Choose)> GetLines(T about);

    /// <summary>The corner of the button at which it hangs, and its own that lies there; both clockwise from the lower left.</summary>
    protected virtual (int OfButton, int Own) Corners => (3, 1);

    protected override void Init() => Lines.Init();

    protected override void Show(MenuArgs<T> menu)
    {
        Lines.Show(GetLines(menu.About), (cell, line) =>
        {
            cell["Text"].Text = line.Text;
            cell.SetButtonOnClick(() =>
            {
                Close();
                line.Choose();
            });
        });
        Span<System.Numerics.Vector2> corners = stackalloc System.Numerics.Vector2[4];
        menu.Button.CanvasCorners(corners);
        PlaceCorner(corners[Corners.OfButton], Corners.Own, 1);
    }
}
