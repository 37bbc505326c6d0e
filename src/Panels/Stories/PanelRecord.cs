using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The chronicle at the foot of the main screen. A click shows it large.</summary>
public sealed class PanelRecord : PanelBase
{
    ItemList RecordItemList = null!;
    ScrollView MsgScrollRect = null!;
    LineLog log = null!;

    protected override void Init()
    {
        RecordItemList.Init();
        log = new(MsgScrollRect, RecordItemList, RecordModel.MaxLines);
        Container["LargeBtn"].SetButtonOnClick(static () => UI.Open(Panel.Chronicle));
        Container["RecordRoot"].SetOnClick(static (_, _) => UI.Open(Panel.Chronicle));
    }

    protected override void Show()
    {
        log.Clear();
        foreach (var line in Records.Lines)
            Add(line.Color, line.Text);
        Listen(Events.Record.AddRecord, AddRecord);
        Listen(Events.Map.AddMessage, Add);
        Listen(Events.Record.RemoveRecord, log.Remove);
        Listen(Events.Record.ExtendRecord, log.Extend);
    }

    protected override void OnLateUpdate() => log.Follow();

    /// <summary>What the game answers is also told where the player looks, unless a question or a hint says it already.</summary>
    void AddRecord(SKColorF color, string title, string msg)
    {
        Add(color, RecordModel.GetLine(title, msg));
        if (title == Records.GetTitle(RecordType.System) && UI.GetTopPopUp() is not { Settings.Asks: true } && !UI.IsOpen(Panel.Hint))
            UI.ShowFloating(msg);
    }

    void Add(SKColorF color, string text) => log.Add(InkOf(color), text);

    internal static SKColor InkOf(SKColorF color) => color.Alpha == 0 ? Label.Ink : Inks.OnPaper((SKColor)color);
}
