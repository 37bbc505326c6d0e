using SkiaSharp;

namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Dialog
    {
        public static readonly EventKey<string, int, string> CreateButton = new("Dialog.CreateButton"); // dialogID, id, content
    }

    public static partial class QuestMessage
    {
        public static readonly EventKey<Stories.QuestMessageData> AddMessageData = new("AddMessageData");
    }

    public static partial class Record
    {
        public static readonly EventKey<string> AddFloatText = new("Record.AddFloatText"); // text
        public static readonly EventKey<SKColorF, string, string> AddRecord = new("Record.AddRecord"); // color, title, msg
        public static readonly EventKey<int> RemoveRecord = new("Record.RemoveRecord"); // which of the kept lines
        public static readonly EventKey<string> ExtendRecord = new("Record.ExtendRecord"); // the whole of the last line
    }

    public static partial class Tips
    {
        public static readonly EventKey UpdateTips = new("Tips.UpdateTips");
    }

    public static partial class TraceLog
    {
        public static readonly EventKey UpdateAllTrace = new("TraceLog.UpdateAllTrace");
    }
}
