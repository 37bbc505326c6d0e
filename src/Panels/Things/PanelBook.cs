/*
 * Puts a book's title and words on a sheet made once in Init and fitted anew at each showing;
 * confirming closes it.
 */
namespace Songfeng.Panels;

/// <summary>Something to read: its title and its words.</summary>
public sealed class PanelBook : PanelBase<BookArgs>
{
    Label Content = null!;
    ScrollView Room = null!;
    GrowingSheet sheet = null!;

    protected override string OpenSound => "paper.ogg";

    protected override void Init() => sheet = new(Container["bg"].Rect, Room.Rect);

    protected override void Show(BookArgs book)
    {
        Container["Title"].Text = book.Title;
        Content.Text = book.Content ?? "";
        // Comes last, when the new text is already in place.
        sheet.Fit(Room);
    }

    public override void OnConfirm() => Close();
}
