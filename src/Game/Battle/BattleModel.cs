namespace Songfeng.Game.Battle;

/// <summary>Where somebody looks.</summary>
public enum EntityForward
{
    Left = -1,
    Right = 1,
}

/// <summary>The tables of the battle.</summary>
public sealed class BattleModel : ModelBase<BattleModel>
{
    const int OtherTeam = 0, OwnTeam = 1;

    public BattleGameData GameData { get; private set; } = new();

    public override void InitModel() => BattleEntity.AddFacts();

    public override void LoadGameData() => Tables.LoadGame<BattleGameData>(FileStem, table => GameData = table);

    public override void UnloadUserData() => Fight.ForceToExit();

    /// <summary>Whether a move that is meant for others, for one's own or for anybody is meant for this one.</summary>
    public static bool CheckTeam(int filter, int selfTeam, int targetTeam) => filter switch
    {
        OtherTeam => selfTeam != targetTeam,
        OwnTeam => selfTeam == targetTeam,
        _ => true,
    };

    public static EntityForward GetForwardByDirection(BattleGridDirection direction) =>
        direction >= BattleGridDirection.LeftDown ? EntityForward.Left : EntityForward.Right;

    public CommonBattleAction GetCommonAction(CommonBattleActionType type) => GameData.CommonBattleActions[(int)type];

    public Formation? GetFormation(string? id) => id is null ? null : GameData.FormationMap.GetValueOrDefault(id);

    /// <summary>Which hurt a move leaves with this weapon.</summary>
    public int GetDamageType(int type, ItemData? weapon) =>
        weapon?.Info?.CheckAttributes(ItemInfoAttributes.IsBlunt) == true && GetMoveDamageTypeInfo(type)?.Blunt is > 0 and var blunt ? blunt : type;

    public MoveDamageTypeInfo? GetMoveDamageTypeInfo(int type) => GameData.MoveDamageTypeInfoMap.GetValueOrDefault(type);

    /// <summary>The text for a blow of this type that took such a part of a life.</summary>
    public string? GetDamageTypeDesc(int type, float hurtRatio) =>
        GetMoveDamageTypeInfo(type)?.DescList is { } rows ? (rows.Find(row => row.Key > hurtRatio) ?? rows.LastOrDefault())?.Value : null;

    /// <summary>How somebody looks who has so many percent of his life left.</summary>
    public DamageStatusInfo? GetDamageStatus(int ratio) => GameData.DamageStatusInfoList.Find(row => ratio >= row.Value);
}
