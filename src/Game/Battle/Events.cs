namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Battle
    {
        public static readonly EventKey<int, string> AddBesideFloatingText = new("Battle.AddBesideFloatingText"); // entityID, desc
        public static readonly EventKey<int, string> AddHurt0 = new("Battle.AddHurt0"); // entityID, desc
        public static readonly EventKey<int, string, int> AddHurt1 = new("Battle.AddHurt1"); // entityID, desc
        public static readonly EventKey<int, string, int, int> AddHurt2 = new("Battle.AddHurt2"); // entityID, desc
        public static readonly EventKey<string> AddRecord = new("Battle.AddRecord"); // content
        public static readonly EventKey<int, bool> EntityCommandAction = new("Battle.EntityCommandAction");
        public static readonly EventKey<int> HideBillboard = new("Battle.HideBillboard"); // entityID
        public static readonly EventKey HideCancelBtn = new("Battle.HideCancelBtn");
        public static readonly EventKey HideCommand = new("Battle.HideCommand");
        public static readonly EventKey HideCurEntity = new("Battle.HideCurEntity");
        public static readonly EventKey HideTargetEntity = new("Battle.HideTargetEntity");
        public static readonly EventKey<int> SetCurEntity = new("Battle.SetCurEntity"); // entityID
        public static readonly EventKey<int> SetTargetEntity = new("Battle.SetTargetEntity"); // entityID
        public static readonly EventKey<int> ShowCommand = new("Battle.ShowCommand"); // entityID
        public static readonly EventKey UpdateCancelBtn = new("Battle.UpdateCancelBtn");
    }
}
