using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What can be done with a book that is to be written: a menu at its card.</summary>
public sealed class PanelClassRoomMenu : PanelBase
{
    /// <summary>So far the menu lies over the corner of the card.</summary>
    const float Over = 20;

    WriteData work = null!;
    int buildingID;

    protected override void Init(object?[] args)
    {
        Container["CloseBtn"].SetButtonOnClick(Close);
        Container["TopBtn"].SetButtonOnClick(() =>
        {
            Close();
            ClassRooms.WorkTop(buildingID, work);
        });
        Container["RemoveBtn"].SetButtonOnClick(() =>
        {
            Close();
            ClassRooms.RemoveWork(buildingID, work);
        });
    }

    /// <param name="args">The building, the book, and its card.</param>
    protected override void Show(object?[] args)
    {
        (buildingID, work) = ((int)args[0]!, (WriteData)args[1]!);
        Container["TopBtn"].Active = ClassRooms.GetWorkList(buildingID).IndexOf(work) > 0;
        var card = ((RectNode)args[2]!).CanvasBox;
        SetRootPositionAccordingToPosition(new Vector2(card.Right - Over, card.Bottom - Over), 1, 1);
    }
}
