using System.Numerics;

namespace Songfeng.Engine;

/// <summary>Children of one size in rows.</summary>
public sealed class Grid : BoxLayout
{
    Vector2 cell = new(100);
    int columns;

    public Vector2 Cell
    {
        get => cell;
        set
        {
            cell = value;
            Ask();
        }
    }

    /// <summary>0: as many as there is room for.</summary>
    public int Columns
    {
        get => columns;
        set
        {
            columns = value;
            Ask();
        }
    }

    public override float PreferredWidth => Padding.Across + Math.Max(1, columns) * (cell.X + Spacing.X) - Spacing.X;

    public override float PreferredHeight =>
        Padding.Down + Math.Max(0, (Placed().Count + InRow - 1) / InRow * (cell.Y + Spacing.Y) - Spacing.Y);

    int InRow => columns > 0 ? columns
        : Math.Max(1, (int)((Rect.Width - Padding.Across + Spacing.X + .01f) / Math.Max(1, cell.X + Spacing.X)));

    public override void Arrange()
    {
        var children = Placed();
        int inRow = InRow;
        float used = Math.Min(inRow, Math.Max(1, children.Count)) * (cell.X + Spacing.X) - Spacing.X;
        var free = Vector2.Max(Vector2.Zero, new(Rect.Width - Padding.Across - used, Rect.Height - PreferredHeight)) * Lean;
        for (int i = 0; i < children.Count; i++)
            Put(children[i], Padding.Left + free.X + i % inRow * (cell.X + Spacing.X),
                Padding.Top + free.Y + i / inRow * (cell.Y + Spacing.Y), cell.X, cell.Y);
    }
}
