using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>A fight on the way that isn't over. Whoever leaves the game in the middle of it finds himself before it again.</summary>
public sealed class MapBattle
{
    public BattleType Type;

    /// <summary>What stories know it by; may be empty.</summary>
    public string BattleID = "";
    public List<int> Players = [];

    /// <summary>Those on the land whom it is against.</summary>
    public List<string> Enemies = [];

    /// <summary>The player began it.</summary>
    public bool PlayerProvoke;

    /// <summary>What they said when they came.</summary>
    public string Line = "";

    /// <summary>It has not been saved and taken up again.</summary>
    [JsonIgnore]
    public bool IsNew;

    /// <summary>Those who fight for the party elsewhere keep out of it.</summary>
    [JsonIgnore]
    public bool IsAlone;

    /// <summary>Nobody gets away; and a defeat is not the end of everything.</summary>
    public bool NoEscape, NoDeath;

    /// <summary>How it ended, if the game was saved before anything came of it.</summary>
    public BattleResult? Result;
}

/// <summary>How fights on the way come about, and what they leave behind.</summary>
partial class MapModel
{
    const int MostOnASide = 39;

    /// <summary>The fight that the party is in or has before it.</summary>
    public MapBattle? Battle => UserData.Battle;

    /// <summary>Somebody has fallen upon the party in this moment.</summary>
    public bool IsAttacked => Now.Attackers.Count > 0;

    /// <summary>He falls upon the party; all who do so in one moment do it together.</summary>
    /// <param name="line">What he says to it; may be empty.</param>
    public void AddActiveAttackEntity(string entityID, string line)
    {
        if (Now.Attackers.Contains(entityID))
            return;
        // Whoever speaks steps forward.
        Now.Attackers.Insert(line.Length > 0 ? 0 : Now.Attackers.Count, entityID);
        if (line.Length > 0)
            Now.AttackLine = line;
    }

    /// <summary>False if there is nobody to fight, or if the party has another fight before it.</summary>
    public bool SetBattle(MapBattle battle)
    {
        battle.Players = [.. battle.Players.Distinct().Where(static id => People.GetChrByID(id) is not null).Take(MostOnASide)];
        battle.Enemies = [.. battle.Enemies.Distinct()
            .Where(static id => Entities.GetEntityData(id) is CharacterEntity { Character: not null })
            .Take(MostOnASide)];
        if (Battle is not null && !Fight.IsSettling || battle.Players.Count == 0 || battle.Enemies.Count == 0)
            return false;
        // Schools only throw out whom they don't suffer at home.
        battle.NoDeath |= Enemies(battle).Any(static enemy => enemy.KeepsPartyOut)
            || Enemies(battle).All(static enemy => enemy.Info?.HaveProperty(EntityProperty.Spares) == true);
        UserData.Battle = battle;
        battle.IsNew = true;
        Now.Route.Clear();
        Now.NextStep = 0;
        if (battle.Type == BattleType.Kill)
            foreach (var enemy in Enemies(battle))
                enemy.BeginToFight();
        if (battle.Type is BattleType.Kill or BattleType.Tower && !battle.IsAlone)
            battle.Players = [.. battle.Players.Union(Entities.GetAssistants().Except(Enemies(battle)).Select(static friend => friend.TargetID))
                .Take(MostOnASide)];
        // If a story wants a bout, it says itself how good they are.
        if (battle.Type == BattleType.Kill || IsOwnBout)
            Rivals.Practise(Enemies(battle), battle.Players, inEarnest: battle.Type == BattleType.Kill);
        return true;
    }

    /// <summary>The fight is over, and the land goes on. A story may have begun the next one already.</summary>
    void BattleEnd(MapBattle battle, BattleResult result)
    {
        Forget(battle);
        if (battle is { Type: BattleType.Kill, PlayerProvoke: false })
            UserData.WayIsFreeUntil = Time.TotalQuarters + FreeQuarters;
        if (battle.Type == BattleType.Tower)
        {
            Tower.OnBattleEnd(result);
            return;
        }
        if (battle.Type == BattleType.Kill && result is BattleResult.PlayerWin or BattleResult.PlayerLose)
            Talks.RememberFight(result == BattleResult.PlayerWin, isSeen: MapInteractionModel.IsSeen(battle));
        if (battle.Type == BattleType.Tournament)
        {
            Tournament.BattleEnd(Enemies(battle).First(), result);
            return;
        }
        int purse = 0;
        switch (result)
        {
            case BattleResult.PlayerEscape:
                if (WayOut is { } exit)
                    MoveTo(exit.LocationID, exit.RegionID, isTransfer: false, stopNavigation: false);
                break;
            case BattleResult.PlayerLose when battle.Type == BattleType.Compete:
                TellOf(PlayerEvent.LoseCompete, battle);
                break;
            case BattleResult.PlayerLose when FindPolice(battle) is { } police:
                Crimes.Imprison(police);
                break;
            case BattleResult.PlayerLose when battle.Type == BattleType.Kill && DungeonDoor is { } door:
                LosePurse((Items.Money + 1) / 2, "Dungeon.Robbed", "Dungeon.Spared");
                MoveTo(door.LocationID, door.RegionID);
                break;
            case BattleResult.PlayerLose when IsLast(battle):
                GlobalManager.Instance.EndGame(showPrompt: true);
                return;
            case BattleResult.PlayerLose when GetContest(battle) is { } contest:
                EndContest(battle, contest, hasWon: false);
                break;
            case BattleResult.PlayerLose when GetToll(battle) > 0:
                LosePurse(GetLoss(battle), "Toll.Robbed", "Toll.Spared");
                break;
            case BattleResult.PlayerLose when battle.BattleID.Length == 0:
                RecordModel.Say("Toll.Spared");
                break;
            case BattleResult.PlayerWin:
                TellOf(battle.Type == BattleType.Compete ? PlayerEvent.WinCompete : PlayerEvent.WinDuel, battle);
                if (GetContest(battle) is { } about)
                    EndContest(battle, about, hasWon: true);
                else if (battle is { Type: BattleType.Kill, PlayerProvoke: false, BattleID: "" })
                    purse = TakePurse(battle);
                break;
        }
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

    /// <summary>Where one runs who runs from a fight.</summary>
    ExitInfo? WayOut => GetCurRegionInfo()?.ExitInfoList.Find(CanLeaveThrough);

    bool CanLeaveThrough(ExitInfo exit) => !exit.ShowOnly && exit.IsActive(MapFlags) && exit.CanMoveTo(People.GetLeader(), isGoing: false);

    void Forget(MapBattle battle)
    {
        if (Battle == battle)
            UserData.Battle = null;
    }

    /// <summary>Who loses to constables goes to prison, whatever it was about.</summary>
    static CharacterEntity? FindPolice(MapBattle battle) => battle.Type == BattleType.Kill ? Enemies(battle).FirstOrDefault(CrimeModel.IsPolice) : null;

    static IEnumerable<CharacterEntity> Enemies(MapBattle battle) => battle.Enemies.Select(Entities.GetEntityData).OfType<CharacterEntity>();

    /// <summary>Those who attack are gathered first; and a fight that has been saved comes before the player again.</summary>
    void BeginBattle()
    {
        if (OwnSchool.IsDefending)
            return;
        if (Now.Attackers.Count > 0)
        {
            SetBattle(new() { Players = [.. DispatchedChrIDList], Enemies = [.. Now.Attackers], Line = Now.AttackLine });
            Now.Attackers.Clear();
            Now.AttackLine = "";
        }
        if (Now.Shown == Battle)
            return;
        Now.Shown = Battle;
        if (Battle is not { } battle)
            return;
        var data = new BattleData(battle.Type, battle.BattleID, battle.Players, [.. Enemies(battle).Select(static enemy => enemy.TargetID)])
        {
            HasWayOut = !battle.NoEscape && (battle.Type != BattleType.Kill || WayOut is not null),
            Stakes = Stakes, Remember = result => Remember(battle, result), Ended = result => BattleEnd(battle, result),
        };
        if (battle.Result is { } known)
        {
            Fight.Conclude(data, known);
            return;
        }
        if (!battle.IsNew)
            foreach (int id in data.Players.Concat(data.Enemies))
                People.GetChrByID(id)?.ForgetFight();
        GlobalManager.Panels.Open(Panel.MapEnemyMessage, data);
    }
}
