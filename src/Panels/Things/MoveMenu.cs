namespace Songfeng.Panels;

/// <summary>
/// Beside a thing that was clicked: all about it, and two buttons that move some of it or everything. A click anywhere
/// else puts it away, and one on another thing shows that one. Its file is the frame "move-menu".
/// </summary>
public sealed class MoveMenu : Component, IPanelPart
{
    const float GapAboveButtons = 18;

    Button Blocker = null!;
    ItemDetailUI Detail = null!;
    Action? closed;
    ItemData? item;
    Part red = null!;
    bool asks;

    /// <param name="asks">Where things are paid for, the red button asks how many, and proposes one.</param>
    public void Init(Action? closed = null, bool asks = false)
    {
        this.closed = closed;
        this.asks = asks;
        Blocker.Click.Add(() =>
        {
            // The first click has opened it, and the second one falls beside it.
            if (EventSystem.IsDoubleClick)
                red.Press();
            else
                GoOn();
        });
    }

    /// <summary>A click on something else in the lists below is meant for that.</summary>
    void GoOn()
    {
        var last = item;
        Close();
        if (Stage.Hit(EventSystem.Point)?.Node is { } below && below.GetAbove<ItemList>() is not null)
            below.GetAbove<IPointerClick>()?.OnPointerClick(new() { Point = EventSystem.Point, Clicks = 1 });
        if (item == last)
            Close();
    }

    /// <param name="most">So many of them can go.</param>
    /// <param name="captions">Keys of what the buttons say: for some of it, and for everything.</param>
    /// <param name="move">Hears how many shall go, as long as the thing is there. It may have become less meanwhile.</param>
    /// <param name="worth">What so many of them are worth where they go.</param>
    /// <param name="fitting">So many of them can be paid for and carried. If that isn't all, it is what is proposed to whoever wants some.</param>
    public void Open(ItemData item, int most, (string Some, string All) captions, Action<ItemData, int> move, Func<int, string>? worth = null,
        int fitting = int.MaxValue)
    {
        this.item = item;
        var parts = Part.Of(Node);
        Detail.Show(item);
        if (worth is not null)
            parts["ItemValue"].Text = worth(1);
        parts["MoveBtn"].Active = most > 1;
        red = parts[asks && most > 1 ? "MoveBtn" : "MoveAllBtn"];
        foreach (var button in (ReadOnlySpan<Part>)[parts["MoveBtn"], parts["MoveAllBtn"]])
            button.Button.Style = Styles.Find(button == red ? "main" : "button");
        // What is told of the thing reaches down to the upper button.
        var told = parts["InfoRoot"].Rect;
        var upper = parts[most > 1 ? "MoveBtn" : "MoveAllBtn"].Rect;
        told.OffsetMin = told.OffsetMin with { Y = upper.OffsetMax.Y + GapAboveButtons };
        parts["MoveBtn"].Caption = Texts.GetText(captions.Some);
        parts["MoveBtn"].SetButtonOnClick(() =>
        {
            Close();
            UI.Open(Panel.EditAmount, new(fitting < most ? Math.Max(1, fitting) : 1, 1, most, 1, item.GetColorlessName(), Move, worth));
        });
        parts["MoveAllBtn"].Caption = Texts.GetText(captions.All);
        parts["MoveAllBtn"].SetButtonOnClick(() =>
        {
            Close();
            Move(int.MaxValue);
        });
        Node.Active = true;
        PanelBase.PlaceBesidePointer(Detail.Rect);
        EventSystem.LeadInto(red.Node);

        void Move(int amount)
        {
            if (Items.GetItemDataByID(item.ID) is not null)
                move(item, amount);
        }
    }

    /// <summary>False if it wasn't open.</summary>
    public bool Close()
    {
        if (!Node.Active)
            return false;
        Node.Active = false;
        closed?.Invoke();
        return true;
    }
}
