namespace Songfeng.Game.World;

/// <summary>What fights on the way leave behind.</summary>
partial class MapModel
{
    /// <summary>The fight is over, and the land goes on. A story may have begun the next one already.</summary>
    void BattleEnd(MapBattle battle, BattleResult result)
    {
        Forget(battle);
        // Stories may tell of it otherwise, but whoever gives up a bout has lost it.
        if (result == BattleResult.PlayerSurrender)
            result = BattleResult.PlayerLose;
        if (battle is { Type: BattleType.Kill, PlayerProvoke: false })
            UserData.WayIsFreeUntil = Time.TotalQuarters + FreeQuarters;
        if (battle.Type == BattleType.Kill && result is BattleResult.PlayerWin or BattleResult.PlayerLose)
            Talks.RememberFight(battle.MapID, battle.Players, result == BattleResult.PlayerWin, isSeen: MapInteractionModel.IsSeen(battle));
        if (battle.Type == BattleType.Tower)
            Tower.OnBattleEnd(result);
        else if (battle.Type == BattleType.Tournament)
            Tournament.BattleEnd(Enemies(battle).First(), result);
        else if (result == BattleResult.PlayerLose && IsLast(battle))
            GlobalManager.Instance.EndGame(showPrompt: true);
        else
            GoOn(battle, result);
    }

    void GoOn(MapBattle battle, BattleResult result)
    {
        int purse = 0;
        if (result == BattleResult.PlayerWin)
            purse = Win(battle);
        else if (result == BattleResult.PlayerLose)
            Lose(battle);
        else if (result == BattleResult.PlayerEscape && WayOut is { } exit)
            MoveTo(exit.LocationID, exit.RegionID, isTransfer: false, stopNavigation: false);
        if (result != BattleResult.PlayerWin && Now.Goal is { } to && !IsPlayerPosition(to.MapID, to.RegionID))
            RecordModel.Say(RecordType.Travel, "Walk.OnAgain",
                to.MapID == CurMapID ? GetMapInfo(CurMapID)!.GetRegionName(to.RegionID) : GetMapInfo(to.MapID)!.GetName());
        foreach (var enemy in Enemies(battle).ToArray())
            enemy.OnBattleEnd(battle, result);
        if (purse == 0)
            return;
        RecordModel.Say("Toll.Won");
        Items.AddMoney(purse, showMsg: true);
    }

    /// <returns>The money that the others leave behind.</returns>
    int Win(MapBattle battle)
    {
        TellOf(battle.Type == BattleType.Compete ? PlayerEvent.WinCompete : PlayerEvent.WinDuel, battle);
        if (GetContest(battle) is { } contest)
            EndContest(battle, contest, hasWon: true);
        else if (battle is { Type: BattleType.Kill, PlayerProvoke: false, BattleID: "" })
        {
            foreach (string kind in Enemies(battle).Select(static enemy => enemy.InfoID).Distinct())
                UserData.Beaten[kind] = UserData.Beaten.GetValueOrDefault(kind) + 1;
            return TakePurse(battle);
        }
        return 0;
    }

    /// <summary>Whoever may go on pays for it in one way only.</summary>
    void Lose(MapBattle battle)
    {
        if (battle.Type == BattleType.Compete)
            TellOf(Fight.Result == BattleResult.PlayerSurrender ? PlayerEvent.GiveUpCompete : PlayerEvent.LoseCompete, battle);
        else if (FindPolice(battle) is { } police)
            Crimes.Imprison(police);
        else if (battle.Type == BattleType.Kill && DungeonDoor is { } door)
        {
            LosePurse((Items.Money + 1) / 2, "Dungeon.Robbed", "Dungeon.Spared");
            MoveTo(door.LocationID, door.RegionID);
        }
        else if (GetContest(battle) is { } contest)
            EndContest(battle, contest, hasWon: false);
        else if (GetToll(battle) > 0)
            LosePurse(GetLoss(battle), "Toll.Robbed", "Toll.Spared");
        else if (battle.BattleID.Length == 0)
            RecordModel.Say("Toll.Spared");
    }

    /// <summary>Nothing goes on after a defeat.</summary>
    bool IsLast(MapBattle battle) => battle is { Type: BattleType.Kill, NoDeath: false } && FindPolice(battle) is null && DungeonDoor is null;

    /// <summary>A lost game isn't saved: who comes back stands before the fight.</summary>
    bool Remember(MapBattle battle, BattleResult result)
    {
        if (result == BattleResult.PlayerLose && IsLast(battle))
            return false;
        battle.Result = result;
        return true;
    }

    /// <summary>Stories ask against whom it was.</summary>
    void TellOf(PlayerEvent what, MapBattle battle)
    {
        var before = InteractingEntity;
        InteractingEntity = Enemies(battle).FirstOrDefault();
        Triggers.TellOf(what);
        InteractingEntity = before;
    }

    void Forget(MapBattle battle)
    {
        if (Battle == battle)
            UserData.Battle = null;
    }
}
