using Songfeng.Game.Item;
using Songfeng.Game.Script;
using Songfeng.Game.Society;

namespace Songfeng.Game.World;

/// <summary>How the party gets past those who bar its way without a blow: it pays, or it goes back.</summary>
partial class MapModel
{
    /// <summary>What they want for all of the party; 0 if it isn't about money.</summary>
    public int Toll => Battle is { Type: BattleType.Kill, PlayerProvoke: false } battle ? GetToll(battle) : 0;

    /// <summary>They hold nobody who turns on his heel.</summary>
    public bool CanTurnBack => Battle is { Type: BattleType.Kill, PlayerProvoke: false, NoEscape: false, BattleID: "" } && WayBack is not null;

    ExitInfo? WayBack => GetCurRegionInfo()?.ExitInfoList.Find(exit => exit.LocationID == mUserData.LastMapID && exit.RegionID == mUserData.LastRegionID && CanLeaveThrough(exit));

    /// <summary>Whoever has been paid is content for today. False if the purse doesn't hold enough.</summary>
    public bool PayToll()
    {
        if (Toll is not (> 0 and var toll) || ItemModel.Instance.Money < toll)
            return false;
        ItemModel.Instance.AddMoney(-toll, showMsg: true);
        foreach (var enemy in Enemies(Battle!))
            enemy.SetTemporaryValue(EntityTempValue.LetsPass, 1);
        RecordModel.Say("Toll.Paid");
        Forget(Battle!);
        return true;
    }

    public void TurnBack()
    {
        if (!CanTurnBack || WayBack is not { } way)
            return;
        Forget(Battle!);
        RecordModel.Say("Toll.TurnedBack");
        MoveTo(way.LocationID, way.RegionID, isTransfer: false);
    }

    /// <summary>The greediest of them sets the price for each head. Stories have their own.</summary>
    static int GetToll(MapBattle battle) =>
        battle.BattleID.Length == 0 && Enemies(battle).All(static enemy => enemy.Info?.Toll > 0) ? Enemies(battle).Max(static enemy => enemy.Info!.Toll) * battle.Players.Count : 0;

    /// <summary>Who loses to robbers wakes with half of it.</summary>
    static void LosePurse()
    {
        RecordModel.Say("Toll.Robbed");
        ItemModel.Instance.AddMoney(-(ItemModel.Instance.Money + 1) / 2, showMsg: true);
    }
}
