namespace Songfeng.Game.World;

/// <summary>How the party gets past those who bar its way without a blow: it pays, goes around them, or goes back.</summary>
partial class MapModel
{
    /// <summary>What the way through the fields takes longer: whoever sets out in the morning has little left of the day in town.</summary>
    public const int DetourMinutes = 240;

    /// <summary>Nobody who only sits by the road bars it again so soon: one way, one fight.</summary>
    const int FreeQuarters = 32;

    /// <summary>By then the next ones of the kind have heard who comes there.</summary>
    const int BeatenToBeKnown = 2;

    public bool IsWayFree => Time.TotalQuarters < UserData.WayIsFreeUntil;

    /// <summary>What they want for all of the party; 0 if it isn't about money.</summary>
    public int Toll => Battle is { Type: BattleType.Kill, PlayerProvoke: false } battle ? GetToll(battle) : 0;

    /// <summary>Nobody slips through the gate of a school that keeps him out, and there is one way only underground.</summary>
    public bool CanGoAround => IsBarred && DungeonDoor is null && !Enemies(Battle!).Any(static enemy => enemy.KeepsPartyOut);

    /// <summary>They hold nobody who turns on his heel, and whom one has gone to can wait.</summary>
    public bool CanTurnBack => IsBarred && WayBack is not null || OwnWish is not null;

    /// <summary>
    /// The player has asked for this fight, and no story wants it: with the odds before him he can still leave it. It is what the keys of
    /// the texts for that begin with.
    /// </summary>
    public string? OwnWish => Battle is not { } battle ? null
        : IsOwnBout ? "Spar"
        : battle.Type == BattleType.Tower ? "Cushion"
        : IsHunt(battle) ? "Hunt"
        : null;

    /// <summary>Somebody else wants this bout. Whoever could give it up in its first moment needn't begin it.</summary>
    public bool CanYield => Battle is { Type: BattleType.Compete, NoEscape: false } && OwnWish is null;

    /// <summary>The player has asked for it, and no story wants it.</summary>
    bool IsOwnBout => Battle is { Type: BattleType.Compete, PlayerProvoke: true, NoEscape: false, BattleID: "" };

    static bool IsHunt(MapBattle battle) => TriggerModel.Unscoped(battle.BattleID) == BountyModel.Hunt;

    /// <summary>Strangers stop the party, which can do something else than fight.</summary>
    public bool IsBarred => Battle is { Type: BattleType.Kill, PlayerProvoke: false, NoEscape: false, BattleID: "" };

    ExitInfo? WayBack =>
        GetCurRegionInfo()?.ExitInfoList.Find(exit => exit.LocationID == UserData.LastMapID && exit.RegionID == UserData.LastRegionID && CanLeaveThrough(exit));

    /// <summary>Whoever has been paid is content for today. False if the purse doesn't hold enough.</summary>
    public bool PayToll()
    {
        if (Toll is not (> 0 and var toll) || Items.Money < toll)
            return false;
        Items.AddMoney(-toll, showMsg: true);
        RecordModel.Say("Toll.Paid", Enemies(Battle!).First().GetName());
        GetPast();
        return true;
    }

    public void GoAround()
    {
        if (!CanGoAround)
            return;
        RecordModel.Say("Toll.WentAround");
        GetPast();
        Time.Pass(DetourMinutes);
    }

    void GetPast()
    {
        foreach (var enemy in Enemies(Battle!))
            enemy.SetTemporaryValue(EntityTempValue.LetsPass, 1);
        UserData.WayIsFreeUntil = Time.TotalQuarters + FreeQuarters;
        Forget(Battle!);
    }

    public void TurnBack()
    {
        if (OwnWish is { } wish)
        {
            Forget(Battle!);
            RecordModel.Say(wish + ".CalledOff");
            return;
        }
        if (!CanTurnBack || WayBack is not { } way)
            return;
        Forget(Battle!);
        RecordModel.Say("Toll.TurnedBack");
        MoveTo(way.LocationID, way.RegionID, isTransfer: false);
    }

    /// <summary>Nobody needs to see a bout of the tower that is sure, nor the others like it.</summary>
    public void SitThrough()
    {
        if (Battle is not { Type: BattleType.Tower } bout)
            return;
        Forget(bout);
        Tower.SitThrough();
    }

    /// <summary>Before the first blow only the story that wants the bout hears of it.</summary>
    public void Yield()
    {
        if (!CanYield)
            return;
        var battle = Battle!;
        RecordModel.Say("Yield.Said");
        Forget(battle);
        Fight.Conclude(new(battle.Type, battle.BattleID, [], []), BattleResult.PlayerSurrender);
    }

    /// <summary>The key of what a defeat costs, or would cost.</summary>
    public string? FindStakes(MapBattle battle) => battle.Type == BattleType.Tower ? "Encounter.SentOut"
        : battle.Type == BattleType.Compete && Enemies(battle).Any(static enemy => Challenges.IsChallenger(enemy.ID)) ? "Encounter.Renown"
        : battle.Type != BattleType.Kill ? null
        : FindPolice(battle) is not null ? "Encounter.Prison"
        : DungeonDoor is not null ? "Encounter.Door"
        : !battle.NoDeath ? "Encounter.Last"
        : GetContest(battle) is not null ? GetLoss(battle) > 0 ? "Encounter.Fine" : "Encounter.Renown"
        : GetToll(battle) > 0 && Items.Money > 0 ? "Encounter.Purse"
        : battle.BattleID.Length == 0 ? "Encounter.Bruises"
        : IsHunt(battle) ? "Encounter.CarriedHome"
        : null;

    /// <summary>The same as the player reads it.</summary>
    public string TellStakes(MapBattle battle) =>
        FindStakes(battle) is { } stakes ? Texts.FormatTextID(stakes, Items.GetMoneyText(GetLoss(battle))) : "";

    /// <summary>The greediest of them sets the price for each head. Stories have their own.</summary>
    static int GetToll(MapBattle battle) =>
        battle.BattleID.Length == 0 && Enemies(battle).Select(static enemy => enemy.Info?.Toll ?? 0).ToList() is { Count: > 0 } tolls && tolls.Min() > 0
            ? tolls.Max() * battle.Players.Count
            : 0;

    /// <summary>Those of this kind know the party by what it did to the ones before them.</summary>
    public bool IsKnownTo(string kind) => UserData.Beaten.GetValueOrDefault(kind) >= BeatenToBeKnown;

    /// <summary>What the school earns in a day. A fight by the road is about that.</summary>
    static int DaysWorth => Items.EarnedInYear / TimeModel.DaysPerYear;

    /// <summary>What the party loses if it is beaten.</summary>
    public int Loss => Battle is { } battle ? GetLoss(battle) : 0;

    /// <summary>Twice what they have asked for, or what two days bring, and never more than half of the purse.</summary>
    static int GetLoss(MapBattle battle) => Math.Min((Items.Money + 1) / 2, 2 * Math.Max(GetToll(battle), DaysWorth));

    /// <summary>
    /// Whoever sits by the road and loses is short of what he has asked of one of them, of a day's earnings, and of something in any case; what
    /// they don't have with them lies behind a stone.
    /// </summary>
    static int TakePurse(MapBattle battle)
    {
        const int least = 10;
        if (Enemies(battle).FirstOrDefault(static enemy => enemy.Info?.HaveProperty(EntityProperty.MovesOn) == true) is not { } first)
            return 0;
        int purse = Math.Max(Math.Max(least, first.Info!.Toll), DaysWorth), left = purse;
        foreach (var beaten in Enemies(battle))
        {
            int taken = Math.Min(left, beaten.GetMoney());
            beaten.CostMoney(taken);
            left -= taken;
        }
        return purse;
    }

    /// <summary>Who loses to robbers, or underground, wakes with less in it, if there was anything.</summary>
    static void LosePurse(int loss, string robbed, string spared)
    {
        RecordModel.Say(loss > 0 ? robbed : spared);
        if (loss > 0)
            Items.AddMoney(-loss, showMsg: true, "Money.Lost");
    }
}
