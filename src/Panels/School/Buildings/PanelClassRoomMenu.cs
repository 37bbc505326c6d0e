using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The building, the book, and its card.</summary>
public sealed record ClassRoomMenuArgs(int Building, WriteData Book, RectNode Card);

/// <summary>What can be done with a book that is to be written: a menu at its card.</summary>
public sealed class PanelClassRoomMenu : PanelBase<ClassRoomMenuArgs>
{
    /// <summary>So far the menu lies over the corner of the card.</summary>
    const float Over = 20;

    WriteData work = null!;
    int buildingID;

    protected override void Init()
    {
        Container["TopBtn"].SetButtonOnClick(() =>
        {
            Close();
            ClassRooms.WorkTop(buildingID, work);
        });
        Container["RemoveBtn"].SetButtonOnClick(() =>
        {
            Close();
            GiveUp(buildingID, work);
        });
    }

    /// <summary>Of what isn't begun nothing is lost.</summary>
    static void GiveUp(int building, WriteData book)
    {
        if (book.Progress < 1)
            ClassRooms.RemoveWork(building, book);
        else
            UI.Confirm(Texts.FormatTextID("Study.AskToRemove", Skills.GetSkillInfoByID(book.MartialID)!.GetName(), (int)book.Progress),
                () => ClassRooms.RemoveWork(building, book));
    }

    protected override void Show(ClassRoomMenuArgs menu)
    {
        buildingID = menu.Building;
        work = menu.Book;
        Container["TopBtn"].Active = ClassRooms.GetWorkList(buildingID).IndexOf(work) > 0;
        var card = menu.Card.CanvasBox;
        PlaceCorner(new Vector2(card.Right - Over, card.Bottom - Over), 1, 1);
    }
}
