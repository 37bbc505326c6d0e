/*
 * Lays a flat list of pictures out on shelves of four. Show keeps the list before it sets the
 * number of shelves, since ShowShelf reads the kept list to fill a cell. A click hands the
 * picture's row to the callback from the constructor.
 */
using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Shelves of small pictures, each over its whole name.</summary>
sealed class PictureAlbum
{
    const int InRow = 4;
    const float Side = 104;

    readonly ItemList shelves;
    readonly Action<DeskRow> choose;
    List<DeskRow> pictures = [];

    public PictureAlbum(ItemList shelves, Action<DeskRow> choose)
    {
        this.shelves = shelves;
        this.choose = choose;
        shelves.Init(ShowShelf);
    }

    public void Show(List<DeskRow> found)
    {
        pictures = found;
        // Rounds up, so nine pictures take (9 + 3) / 4 = 3 shelves, and none take none.
        shelves.SetDynamicTotalCount((found.Count + InRow - 1) / InRow);
    }

    void ShowShelf(Node cell, int row)
    {
        var shelf = Part.Of(cell).ItemList;
        if (shelf.Count == 0)
        {
            shelf.Init();
            shelf.InstantiateItemList(InRow);
        }
        for (int i = 0; i < InRow; i++)
        {
            var entry = shelf.Row(i);
            entry.Active = row * InRow + i < pictures.Count;
            if (!entry.Active)
                continue;
            var found = pictures[row * InRow + i];
            var picture = entry["Picture"].Image;
            picture.Sprite = found.ID;
            var size = picture.NativeSize == Vector2.Zero ? new(Side) : picture.NativeSize;
            // The longer side becomes 104 and the proportions stay: 208 by 52 is halved to 104 by
            // 26.
            picture.Rect.Size = size * (Side / Math.Max(size.X, size.Y));
            entry["Name"].Text = found.ID;
            entry.SetButtonOnClick(() => choose(found));
        }
    }
}
