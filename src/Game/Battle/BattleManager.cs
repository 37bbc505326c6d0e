namespace Songfeng.Game.Battle;

/// <summary>A fight, from the first look to the last blow. It needs no screen; one that is there listens.</summary>
public sealed partial class BattleManager : SingletonComponent<BattleManager>
{
    const int PlayerTeam = 0, EnemyTeam = 1;

    readonly List<BattleEntity> entities = [];
    IDisposable? heldTime;

    /// <summary>The player reads how it ended; and everybody is already as he will be afterwards.</summary>
    bool isTold, hasParted;

    public BattleGrid Grid { get; } = new();

    /// <summary>What is fought about; null when nobody fights.</summary>
    public BattleData? BattleData { get; private set; }

    /// <summary>Everybody, also those who have fallen, in the order in which they came: enemies first.</summary>
    public IReadOnlyList<BattleEntity> Entities => entities;

    /// <summary>Those who have fallen, in the order in which they fell.</summary>
    public List<int> DeadEntityIDList { get; } = [];

    /// <summary>While it is settled what comes of a fight: those who lay on the ground when it was over.</summary>
    public List<int> FallenChrIDs { get; } = [];

    /// <summary>The player lets his people act as they think best, from now on and whoever waits for his word just now.</summary>
    public bool AutoBattle
    {
        get;
        set
        {
            field = value;
            if (value)
                TakeOver();
        }
    }

    /// <summary>The last fight was only a bout.</summary>
    public bool HasSparred { get; private set; }

    /// <summary>Until one side is defeated or gone.</summary>
    public bool StartedBattle { get; private set; }
    public BattleResult Result { get; private set; }

    /// <summary>It is over, and what comes of it is being told; from now on there can be another.</summary>
    public bool IsSettling { get; private set; }

    public BattleEntity? GetEntityByID(int entityID) => entityID > 0 && entityID <= entities.Count ? entities[entityID - 1] : null;

    public BattleEntity? GetEntityByChrID(int chrID)
    {
        foreach (var entity in entities)
            if (entity.Character.ID == chrID)
                return entity;
        return null;
    }

    /// <summary>Also those who have fallen.</summary>
    public int GetEntityCount(int team)
    {
        int count = 0;
        foreach (var entity in entities)
            if (entity.Team == team)
                count++;
        return count;
    }

    /// <summary>They take their places and begin. Nobody joins a fight that is on.</summary>
    public void EnterBattle(BattleData data)
    {
        if (BattleData is not null)
            throw new InvalidOperationException("somebody is fighting already");
        if (data.Type == BattleType.Kill)
            Triggers.TellOf(PlayerEvent.StartDuel);
        BattleData = data;
        heldTime = Time.HoldTime();
        now = 0;
        ready = null;
        Result = default;
        Grid.Clear();
        Place(data.Enemies, EnemyTeam);
        Place(data.Players, PlayerTeam);
        TellApart();
        StartedBattle = true;
        foreach (var entity in entities)
            entity.BeginFight();
        CloseRanks(EnemyTeam);
        CloseRanks(PlayerTeam);
    }

    /// <summary>The fight ends, whoever has won.</summary>
    public void Over(BattleResult result)
    {
        Result = result;
        StartedBattle = false;
    }

    /// <summary>Whoever fights meanwhile does so elsewhere, by himself, and this fight isn't touched.</summary>
    internal static void Aside(Action what) => StandIn(new() { AutoBattle = true }, what);

    /// <summary>Everybody goes his way.</summary>
    public void Exit()
    {
        if (!hasParted)
            Part();
        var data = BattleData!;
        foreach (string line in Losses)
            Records.AddRecord(RecordType.System, line);
        if (HaveFallen)
            Records.AddRecordAfterwards(RecordType.School, Texts.FormatTextID("Battle.Why.Afterwards", TellWhyLost()));
        FallenChrIDs.AddRange(entities.Where(static entity => !entity.IsAlive).Select(static entity => entity.Character.ID));
        Clear();
        Conclude(data, Result);
        FallenChrIDs.Clear();
    }

    /// <summary>What comes of a fight that ended so, also in a game that was saved before it came.</summary>
    public void Conclude(BattleData data, BattleResult result)
    {
        Result = result;
        IsSettling = true;
        Records.TellBelow(() => TellStories(data.BattleID), () => data.Ended?.Invoke(result));
        IsSettling = false;
    }

    /// <summary>
    /// To be called before the game is saved: a fight whose end the player has read is not fought again, and before any other all
    /// have their weapons, and no poison from it.
    /// </summary>
    public void KeepResult()
    {
        if (isTold && !hasParted && BattleData!.Remember?.Invoke(Result) == true)
            Part();
        if (hasParted)
            return;
        foreach (var entity in entities)
        {
            entity.TakeUpOwnWeapon();
            entity.ForgetPoisons();
        }
    }

    /// <summary>All are as well as before but for their wounds.</summary>
    void Part()
    {
        hasParted = true;
        foreach (var entity in entities)
        {
            entity.Leave(BattleData!.IsFriendly);
            entity.Character.FillPool(CharacterPropertyType.HP);
            entity.Character.FillPool(CharacterPropertyType.MP);
        }
    }

    void TellStories(string battleID)
    {
        if (battleID.Length == 0)
            return;
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.BattleID, battleID);
        context.SetIntArg(ContextArgType.BattleResult, (int)Result);
        Triggers.TriggerEvent(CustomFunctionType.BattleEvent, context);
    }

    void Clear()
    {
        DropParagraph();
        entities.Clear();
        broken.Clear();
        losses.Clear();
        DeadEntityIDList.Clear();
        Array.Clear(formations);
        Array.Clear(blows);
        waits = 0;
        CurrentEntity = null;
        HasSparred = BattleData is { IsFriendly: true };
        BattleData = null;
        isTold = hasParted = false;
        heldTime?.Dispose();
    }

    protected override void OnUpdate() => Step(Clock.Delta);

    void Place(IReadOnlyList<int> people, int team)
    {
        foreach (int id in people)
            if (People.GetChrByID(id) is { } character)
            {
                var place = BattlePlaces.Of(team).First(place => Grid.GetCell(place)!.BattleEntityID == BattleGridCell.Free);
                var entity = new BattleEntity(entities.Count + 1, character, team) { GridPos = place };
                entity.FeelTies(people);
                entity.PrepareMoves();
                entities.Add(entity);
                Grid.GetCell(place)!.BattleEntityID = entity.ID;
            }
    }

    void TellApart()
    {
        Character[] all = [.. entities.Select(static one => one.Character)];
        foreach (var one in entities)
            one.Letter = LetterOf(one.Character, all);
    }

    /// <summary>The beasts of a pack have one name and one face: what stands behind the name of each; nothing behind one of its own.</summary>
    /// <param name="all">Who fights, the player's people last.</param>
    public static string LetterOf(Character one, IEnumerable<Character> all)
    {
        Character[] namesakes = [.. all.Where(other => other.SeenName == one.SeenName)];
        string letters = Texts.GetText("Battle.Letters");
        return namesakes.Length > 1 ? letters[Array.IndexOf(namesakes, one) % letters.Length].ToString() : "";
    }

    /// <summary>A side without anybody left is defeated; of two, the one whose last fell first.</summary>
    bool CheckOver()
    {
        int players = GetEntityCount(PlayerTeam), enemies = GetEntityCount(EnemyTeam);
        foreach (int id in DeadEntityIDList)
            if (players > 0 && enemies > 0)
                _ = GetEntityByID(id)!.Team == PlayerTeam ? players-- : enemies--;
        if (players > 0 && enemies > 0)
            return false;
        Over(enemies == 0 ? BattleResult.PlayerWin : BattleResult.PlayerLose);
        return true;
    }
}
