namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Battle
    {
        public static readonly EventKey<int, string> AddBesideFloatingText = new("Battle.AddBesideFloatingText"); // entityID, desc
        public static readonly EventKey<int, string> AddHurt0 = new("Battle.AddHurt0"); // entityID, desc
        public static readonly EventKey<int, string, int> AddHurt1 = new("Battle.AddHurt1"); // entityID, desc
        public static readonly EventKey<BattleEntity, float> BeginState = new("Battle.BeginState"); // fighter, seconds it takes
        public static readonly EventKey<BattleEntity> TakeOver = new("Battle.TakeOver"); // fighter who no longer waits for the player
        public static readonly EventKey<string> AddRecord = new("Battle.AddRecord"); // content
    }
}
