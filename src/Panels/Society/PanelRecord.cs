using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The chronicle at the foot of the main screen. It follows new lines unless the player reads older ones.</summary>
public sealed class PanelRecord : PanelBase
{
    const int MostLines = 80;

    ItemList mRecordItemList = null!;
    ScrollView MsgScrollRect = null!;
    bool follows;
    float place;

    protected override void Init(object?[] args) => mRecordItemList.Init();

    protected override void Show(object?[] args)
    {
        mRecordItemList.Clear();
        foreach (var line in RecordModel.Instance.Lines)
            Add(line.Color, line.Text);
        Listen(Events.Record.AddRecord, AddRecord);
        Listen(Events.Map.AddMessage, Add);
        follows = true;
    }

    protected override void OnLateUpdate()
    {
        if (MsgScrollRect.Content.Position.Y != place)
            follows = MsgScrollRect.IsAtEnd; // the player has scrolled
        if (follows && !MsgScrollRect.IsAtEnd)
            MsgScrollRect.VerticalPosition = 0;
        place = MsgScrollRect.Content.Position.Y;
    }

    /// <summary>Whoever reads older lines keeps them before his eyes.</summary>
    void RemoveOldest()
    {
        var (oldest, next) = ((RectNode)mRecordItemList.GetItemInList(0)!, (RectNode)mRecordItemList.GetItemInList(1)!);
        var content = MsgScrollRect.Content;
        if (!follows)
            content.Position = content.Position with { Y = Math.Max(0, content.Position.Y - (next.CanvasBox.Top - oldest.CanvasBox.Top)) };
        place = content.Position.Y;
        mRecordItemList.RemoveItem(0);
    }

    void AddRecord(SKColorF color, string title, string msg) => Add(color, RecordModel.GetLine(title, msg));

    void Add(SKColorF color, string text)
    {
        if (mRecordItemList.Count == MostLines)
            RemoveOldest();
        var label = mRecordItemList.InstantiateItem().Get<Label>()!;
        label.Color = color.Alpha == 0 ? Label.Ink : Inks.OnPaper((SKColor)color);
        label.Text = text;
    }
}
