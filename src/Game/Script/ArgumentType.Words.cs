namespace Songfeng.Game.Script;

public static partial class ArgumentType
{
    /// <summary>Numbers that authors write as words, by the type of the argument.</summary>
    static readonly Dictionary<string, Type> enums = new()
    {
        ["BattleActionResult"] = typeof(BattleActionResult),
        ["BattleActionTargetType"] = typeof(BattleActionTargetType),
        ["BattleActionType"] = typeof(BattleActionType),
        ["BattleDamageType"] = typeof(BattleDamageType),
        ["BattleResult"] = typeof(BattleResult),
        ["BuildingInfoID"] = typeof(BuildingType),
        ["ChrProperty"] = typeof(CharacterPropertyType),
        ["DispatchType"] = typeof(DispatchType),
        ["EntityEvent"] = typeof(EntityEvent),
        ["EntityFunctionType"] = typeof(EntityFunctionType),
        ["EntityTempValue"] = typeof(EntityTempValue),
        ["EntityType"] = typeof(MapEntityType),
        ["EquipmentPosition"] = typeof(EquipmentPosition),
        ["FairylandState"] = typeof(FairylandState),
        ["Gender"] = typeof(GenderType),
        ["GeneralInteractionType"] = typeof(GeneralInteractionType),
        ["ItemProperty"] = typeof(ItemProperty),
        ["ItemSubType"] = typeof(ItemKind),
        ["ItemType"] = typeof(ItemType),
        ["TournamentState"] = typeof(TournamentState),
        ["MapAction"] = typeof(MapActionType),
        ["MapEntityState"] = typeof(EntityState),
        ["MartialProperty"] = typeof(MartialProperty),
        ["MartialType"] = typeof(MartialSkillType),
        ["ModifierFlag"] = typeof(ModifierFlags),
        ["ModifierState"] = typeof(ModifierState),
        ["MovesProperty"] = typeof(MartialMoveProperty),
        ["Nature"] = typeof(ChrNature),
        ["PlayerEvent"] = typeof(PlayerEvent),
        ["QuestEntityEvent"] = typeof(QuestEntityEvent),
        ["RecordType"] = typeof(RecordType),
        ["TileType"] = typeof(TileType),
        ["WeatherType"] = typeof(Weather),
    };
}
