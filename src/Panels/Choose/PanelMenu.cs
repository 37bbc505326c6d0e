namespace Songfeng.Panels;

/// <summary>A menu beside the button that asked. A click anywhere else puts it away. Its file is the frame "menu".</summary>
public abstract class PanelMenu : PanelBase
{
    ItemList Lines = null!;

    protected abstract IEnumerable<(string Text, Action Choose)> GetLines(object?[] args);

    /// <summary>The corner of the button at which it hangs, and its own that lies there; both clockwise from the lower left.</summary>
    protected virtual (int OfButton, int Own) Corners => (3, 1);

    protected override void Init(object?[] args)
    {
        Lines.Init();
        Container["CloseBtn"].SetButtonOnClick(Close);
    }

    /// <param name="args">The button, and what the menu wants to know.</param>
    protected override void Show(object?[] args)
    {
        Lines.Show(GetLines(args), (cell, line) =>
        {
            cell["Text"].Text.Text = line.Text;
            cell.SetButtonOnClick(() =>
            {
                Close();
                line.Choose();
            });
        });
        Span<System.Numerics.Vector2> corners = stackalloc System.Numerics.Vector2[4];
        ((RectNode)args[0]!).CanvasCorners(corners);
        SetRootPositionAccordingToPosition(corners[Corners.OfButton], Corners.Own, 1);
    }
}
