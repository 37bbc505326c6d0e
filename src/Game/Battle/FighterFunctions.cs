namespace Songfeng.Game.Battle;

/// <summary>What scripts ask about fighters and what has just come of a blow. They do so inside every hit.</summary>
static class FighterFunctions
{
    public static BattleEntity? Fighter(this in Call call, int argument) => call.Object<BattleEntity>(argument);

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.BattleEntity);
        AddProperties(table);
        AddDamage(table);
        AddPlaces(table);
        AddActions(table);
    }

    static void AddProperties(FunctionTable table)
    {
        table.Float("FloatValue BattleEntityHPRatio(BattleEntity who)",
            static (in c) => c.Fighter(0)?.Character.GetStat(CharacterPropertyType.HP)?.CurrentValueNormalized ?? 0);
        table.Float("FloatValue BattleEntityMPRatio(BattleEntity who)",
            static (in c) => c.Fighter(0)?.Character.GetStat(CharacterPropertyType.MP)?.CurrentValueNormalized ?? 0);
        table.Int("Value GetBattleEntityProperty(BattleEntity who, ChrProperty property)",
            static (in c) => c.Fighter(0)?.Character.GetCurrentValue((CharacterPropertyType)c.Int(1)) ?? 0);
        table.Int("Value GetBattleEntityPropertyMax(BattleEntity who, ChrProperty property)",
            static (in c) => c.Fighter(0)?.Character.GetMaxValue((CharacterPropertyType)c.Int(1)) ?? 0);
        table.Int("Value GetBattleEntityBaseProperty(BattleEntity who, ChrProperty property)",
            static (in c) => c.Fighter(0)?.Character.GetStat((CharacterPropertyType)c.Int(1))?.RawValue ?? 0);
        table.Object("BattleEntity GetMinPropertyEntity(BattleTeam team, ChrProperty property)",
            static (in c) => Fight.GetLowest(c.Int(0), (CharacterPropertyType)c.Int(1)));
        table.Int("Value InjuryProgress(BattleEntity who, InjuryID injury)", static (in c) => c.Fighter(0)?.Character.GetInjuryData(c.Text(1))?.Progress ?? 0);
        table.Bool("SingleCondition CheckBattleEntityAlive(BattleEntity who, BoolValue state)",
            static (in c) => c.Fighter(0) is { } who && who.IsAlive == c.Bool(1));
    }

    static void AddDamage(FunctionTable table)
    {
        table.Int("Value GetBattleEntityDamage(BattleEntity who)", static (in c) => Sum(c.Fighter(0)?.DamageMap));
        table.Int("Value GetBattleEntityDamage_AtoB(BattleEntity who, BattleEntity other)",
            static (in c) => c.Fighter(0) is { } who && c.Fighter(1) is { } other ? who.DamageMap.GetValueOrDefault(other.ID) : 0);
        table.Int("Value GetBattleEntityRecievedDamage(BattleEntity who)", static (in c) => Sum(c.Fighter(0)?.TakenDamageMap));
        table.Int("Value Damage()", static (in c) => (int)MathF.Ceiling(Result(c)?.TotalDamage ?? 0));
        table.Int("Value ReceiveDamage()", static (in c) => Struck(c)?.Pending.Damage ?? 0);
        table.Int("BattleDamageType ReceiveDamageType()", static (in c) => (int)(Struck(c)?.Pending.Type ?? 0));
        table.Int("Value GetBattleActionResultPhysicalDamage()", static (in c) => (int)MathF.Ceiling(Result(c)?.PhysicalDamage ?? 0));
        table.Int("Value GetBattleActionResultForceDamage()", static (in c) => (int)MathF.Ceiling(Result(c)?.ForceDamage ?? 0));
        table.Int("Value GetBattleActionResultHuajinDamage()", static (in c) => Result(c)?.HuajinDamage ?? 0);
        table.Bool("SingleCondition CheckBattleActionResult(BattleActionResult result)", static (in c) => Result(c)?.Has((BattleActionResult)c.Int(0)) == true);
        table.Bool("SingleCondition CheckBattleResultCrit(BoolValue state)",
            static (in c) => (Result(c)?.Has(BattleActionResult.Critical) == true) == c.Bool(0));
        table.Bool("SingleCondition CheckBattleResultPoZhao(BoolValue state)",
            static (in c) => (Result(c)?.Has(BattleActionResult.PoZhao) == true) == c.Bool(0));
        table.Bool("SingleCondition CompareBattleDamageType(BattleDamageType one, EqualOperator how, BattleDamageType other)",
            static (in c) => c.Int(0) == c.Int(2) == (c.Int(1) == 0));
    }

    static void AddPlaces(FunctionTable table)
    {
        table.Int("Value GetBattleDistance(BattleEntity who, BattleEntity other)", static (in c) => Distance(c));
        table.Bool("SingleCondition CheckBattleEntityDistance(BattleEntity who, BattleEntity other, ComparisonOperator how, Value distance)", static (in c) =>
            Comparing.Compare(Distance(c), c.Int(3), (CompareType)c.Int(2)));
        table.Int("Value GetBackStabLevel(BattleEntity who, BattleEntity target)",
            static (in c) => c.Fighter(0) is { } who && c.Fighter(1) is { } target ? BattleManager.GetBackStabLevel(who.GridPos, target) : 0);
        table.Int("BattleTeam GetBattleEntityOppositeTeam(BattleEntity who)", static (in c) => c.Fighter(0) is { } who ? 1 - who.Team : 0);
        table.Bool("SingleCondition CheckBattleEntityTeam(BattleEntity who, BattleTeam team)", static (in c) => c.Fighter(0)?.Team == c.Int(1));
        table.Bool("SingleCondition CheckBattleEntityTeamMate(BattleEntity who, BoolValue state, BattleEntity other)", static (in c) =>
            c.Fighter(0) is { } who && c.Fighter(2) is { } other && who != other && who.Team == other.Team == c.Bool(1));
    }

    static void AddActions(FunctionTable table)
    {
        table.Bool("SingleCondition CheckBattleActionType(BattleEntity who, BattleActionType type)", static (in c) =>
            c.Fighter(0)?.CurrentAction is { InUse: true } action && (int)action.ActionType == c.Int(1));
        table.Bool("SingleCondition CheckBattleActionTargetType(BattleEntity who, BoolValue state, BattleActionTargetType type)", static (in c) =>
            c.Fighter(0)?.CurrentAction is { InUse: true } action && (int)action.TargetType == c.Int(2) == c.Bool(1));
    }

    static BattleActionResultData? Result(in Call call) => call.Context.GetObjectArg<BattleActionResultData>(ContextArgType.BattleActionResult);

    static BattleEntity? Struck(in Call call) => call.Context.GetObjectArg<BattleEntity>(ContextArgType.TriggerBattleEntity);

    static int Distance(in Call call) => call.Fighter(0) is { } who && call.Fighter(1) is { } other ? (who.GridPos - other.GridPos).Length : 0;

    static int Sum<T>(Dictionary<T, int>? damage) where T : notnull
    {
        int sum = 0;
        if (damage is not null)
            foreach (var (_, part) in damage)
                sum += part;
        return sum;
    }
}
