using SkiaSharp;

namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Alliance
    {
        public static readonly EventKey<string> UpdateDemand = new("Alliance.UpdateDemand"); // familyID
    }

    public static partial class Bounty
    {
        public static readonly EventKey UpdateBountyList = new("Bounty.UpdateBountyList");
    }

    public static partial class Dialog
    {
        public static readonly EventKey<string, int, string> CreateButton = new("Dialog.CreateButton"); // dialogID, id, content
        public static readonly EventKey<string, int, string, Action> CreateButtonWithCallback = new("Dialog.CreateButtonWithCallback"); // dialogID, id, content, callback
    }

    public static partial class EscortAgency
    {
        public static readonly EventKey<int, int> RemoveStartedOrderItem = new("EscortAgency.RemoveStartedOrderItem"); // buildingID, orderID
        public static readonly EventKey<int, string, string> UpdateInfo = new("EscortAgency.UpdateInfo"); // buildingID, name, value
        public static readonly EventKey<int> UpdateMaintenanceCost = new("EscortAgency.UpdateMaintenanceCost"); // buildingID
        public static readonly EventKey<int> UpdateSelectableOrderList = new("EscortAgency.UpdateSelectableOrderList"); // buildingID
        public static readonly EventKey<int, int> UpdateSpentTime = new("EscortAgency.UpdateSpentTime"); // buildingID, orderID
    }

    public static partial class QuestMessage
    {
        public static readonly EventKey<string?, string, string> AddMessage = new("AddMessage"); // id, entityID, msg
        public static readonly EventKey<Society.QuestMessageData> AddMessageData = new("AddMessageData");
        public static readonly EventKey<string, string, string> ShowContent = new("ShowContent"); // entityID, name, content
    }

    public static partial class Record
    {
        public static readonly EventKey<string> AddFloatText = new("Record.AddFloatText"); // text
        public static readonly EventKey<SKColorF, string, string> AddRecord = new("Record.AddRecord"); // color, title, msg
        public static readonly EventKey<int> RemoveRecord = new("Record.RemoveRecord"); // which of the kept lines
        public static readonly EventKey<bool> ShowMask = new("Record.ShowMask"); // isShow
    }

    public static partial class Tips
    {
        public static readonly EventKey UpdateTips = new("Tips.UpdateTips");
    }

    public static partial class TraceLog
    {
        public static readonly EventKey UpdateAllTrace = new("TraceLog.UpdateAllTrace");
        public static readonly EventKey<int> UpdateFestivalTime = new("TraceLog.UpdateFestivalTime"); // festivalID
    }
}
