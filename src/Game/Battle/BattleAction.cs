namespace Songfeng.Game.Battle;

public enum BattleActionType
{
    Attack = 0,
    Martial = 1,
    CommonAction = 2,
    CounterAttack = 3,
}

public enum BattleActionTargetType
{
    Specific = 0,
    All = 1,
    Self = 2,
}

/// <summary>What somebody does in his turn. Whoever chooses fills it in; his states wait for the two flags.</summary>
public sealed class BattleAction
{
    /// <summary>He knows where he goes, and what he does there.</summary>
    public bool InMove, InUse;
    public BattleActionType ActionType;
    public BattleActionTargetType TargetType;

    /// <summary>The skill as he has learned it, and the move of it.</summary>
    public MartialSkillData? AtkMartialData;
    public MartialMoveInfo? AtkMoveInfo;
    public CommonBattleAction? CommonAction;
    public readonly List<BattleEntity> Targets = [];

    /// <summary>Where the blow goes on the body of the target that is struck now.</summary>
    public BodyPart? AttackBodyPart;

    /// <summary>What the damage of an answered blow is multiplied by.</summary>
    public float CounterDamage;

    /// <summary>How often the same move comes again, and against whom another one follows.</summary>
    public int ComboCount;
    public readonly Dictionary<int, int> AdditionalAttackCountMap = [];
    public bool InCombo, HaveAdditionalAttack;

    /// <summary>Some moves are several, one after the other: the whole, and the part that comes next.</summary>
    public bool MultiMove;
    public int MultiMoveIndex, ParentMoveID;

    /// <summary>For the target that is struck now.</summary>
    public bool IgnoreDefence, IgnoreHuajin;

    /// <summary>What costs wrath is worth leaning forward for.</summary>
    public bool IsGreat => ActionType == BattleActionType.Martial && AtkMoveInfo?.GetProperty(MartialMoveProperty.SPCost) is not (null or 0);

    readonly Dictionary<int, BattleActionResultData> results = [];

    /// <summary>The same move comes so many times more, and no other blow after it.</summary>
    public void Repeat(int times)
    {
        AdditionalAttackCountMap.Clear();
        ComboCount = Math.Max(ComboCount, times);
    }

    /// <summary>So many more blows follow against one of them.</summary>
    public void GoOnAgainst(int id, int times)
    {
        if (AdditionalAttackCountMap.GetValueOrDefault(id) < times)
            AdditionalAttackCountMap[id] = times;
    }

    /// <summary>Where he stands, where he aims, and to which side.</summary>
    public HexPos ActionPoint, CastPoint;
    public BattleGridDirection Direction;

    /// <summary>What it has come to for somebody; nothing if it doesn't meet him.</summary>
    public BattleActionResultData GetResult(int targetID)
    {
        if (!results.TryGetValue(targetID, out var result))
            results.Add(targetID, result = new());
        return result;
    }

    public void Reset()
    {
        InMove = InUse = InCombo = HaveAdditionalAttack = MultiMove = IgnoreDefence = IgnoreHuajin = false;
        CounterDamage = ComboCount = MultiMoveIndex = ParentMoveID = 0;
        AttackBodyPart = null;
        ActionType = BattleActionType.Attack;
        TargetType = BattleActionTargetType.Specific;
        AtkMartialData = null;
        AtkMoveInfo = null;
        CommonAction = null;
        Targets.Clear();
        AdditionalAttackCountMap.Clear();
        foreach (var result in results.Values)
            result.Reset();
    }
}
