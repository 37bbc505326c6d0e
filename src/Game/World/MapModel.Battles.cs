namespace Songfeng.Game.World;

/// <summary>How fights on the way come about.</summary>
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
        battle.NoDeath |= IsSpared(battle);
        UserData.Battle = battle;
        battle.IsNew = true;
        battle.MapID = CurMapID;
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

    /// <summary>Schools only throw out whom they don't suffer at home.</summary>
    /// <param name="struck">It is about him, and he hasn't been struck yet.</param>
    public static bool IsSpared(MapBattle battle, Character? struck = null) =>
        Enemies(battle).Any(enemy => enemy.WouldKeepPartyOut(struck))
        || Enemies(battle).All(static enemy => enemy.Info?.HaveProperty(EntityProperty.Spares) == true);

    /// <summary>
    /// Where one runs who runs from a fight. In a maze that is where he has come from, not past the enemy; on a road it could be away from home.
    /// </summary>
    ExitInfo? WayOut => (DungeonDoor is null ? null : WayBack) ?? GetCurRegionInfo()?.ExitInfoList.Find(CanLeaveThrough);

    bool CanLeaveThrough(ExitInfo exit) => !exit.ShowOnly && exit.IsActive(MapFlags) && exit.CanMoveTo(People.GetLeader(), isGoing: false);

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
        if (Battle is not null)
            ShowBattle(Battle);
    }

    /// <summary>The player sees whom he has before him, or what comes of a fight that was over when the game was saved.</summary>
    void ShowBattle(MapBattle battle)
    {
        var data = new BattleData(battle.Type, battle.BattleID, battle.Players, [.. Enemies(battle).Select(static enemy => enemy.TargetID)])
        {
            HasWayOut = !battle.NoEscape && (battle.Type != BattleType.Kill || WayOut is not null),
            Stakes = FindStakes(battle), Remember = result => Remember(battle, result), Ended = result => BattleEnd(battle, result),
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
