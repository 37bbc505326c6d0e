namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Battle
    {
        public static readonly EventKey<int, string> Shout = new("Battle.Shout"); // entityID, a word that is seen over him
        public static readonly EventKey<int, int> ChangeLife = new("Battle.ChangeLife"); // entityID, what he has regained, or lost below 0
        public static readonly EventKey<BattleEntity, float> BeginState = new("Battle.BeginState"); // fighter, seconds it takes
        public static readonly EventKey<BattleEntity> TakeOver = new("Battle.TakeOver"); // fighter who no longer waits for the player
        public static readonly EventKey<string> AddRecord = new("Battle.AddRecord"); // content
    }
}
