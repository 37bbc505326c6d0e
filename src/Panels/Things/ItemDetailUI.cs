/*
 * Fills one view with what ItemDetail tells of an item and hides it when there is none,
 * remembering the last kind shown for setup and scrolling.
 */
namespace Songfeng.Panels;

/// <summary>Everything that can be told of a thing, or of its kind.</summary>
public sealed class ItemDetailUI : Component, IPanelPart
{
    Label Kind = null!, ItemValue = null!, Desc = null!;
    ItemList Marks = null!, Sections = null!;
    ScrollView InfoRoot = null!;
    ItemInfo? told;

    /// <summary>Without a thing nothing is to be seen.</summary>
    public void Show(ItemData? item)
    {
        Node.Active = item is not null;
        if (item?.Info is not { } info)
            return;
        // Null only until the first item with an Info, so both lists are initialised once, before
        // they are filled.
        if (told is null)
        {
            Marks.Init();
            Sections.Init();
        }
        Part.Of(Node).ShowThing(info, item);
        Kind.Text = info.GetKindText();
        ItemValue.Text = ItemDetail.Price(info, item);
        Desc.Text = item.GetDesc();
        Marks.Show(ItemDetail.Marks(info, item), static (chip, mark) => chip["Text"].Text = mark);
        Sections.Show(ItemDetail.Sections(info, item), static (section, told) =>
        {
            section["Caption"].Active = told.Caption.Length > 0;
            section["Caption"]["HeadingText"].Text = told.Caption;
            section["Told"].Text = told.Text;
        });
        // Another item of the same kind keeps the scroll position, even after a null in between,
        // which leaves this field as it was.
        if (told != info)
            InfoRoot.VerticalPosition = 1;
        told = info;
    }
}
