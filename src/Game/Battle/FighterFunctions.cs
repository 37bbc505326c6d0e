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
        table.Float("FloatValue BattleEntityHPRatio(BattleEntity who)", "How much life a fighter has left, from 0 to 1.",
            static (in c) => c.Fighter(0)?.Character.GetStat(CharacterPropertyType.HP)?.CurrentValueNormalized ?? 0);
        table.Float("FloatValue BattleEntityMPRatio(BattleEntity who)", "How much force a fighter has left, from 0 to 1.",
            static (in c) => c.Fighter(0)?.Character.GetStat(CharacterPropertyType.MP)?.CurrentValueNormalized ?? 0);
        table.Int("Value GetBattleEntityProperty(BattleEntity who, ChrProperty property)", "A property of a fighter as it is now.",
            static (in c) => c.Fighter(0)?.Character.GetCurrentValue((CharacterPropertyType)c.Int(1)) ?? 0);
        table.Int("Value GetBattleEntityPropertyMax(BattleEntity who, ChrProperty property)", "The most that a property of a fighter can be.",
            static (in c) => c.Fighter(0)?.Character.GetMaxValue((CharacterPropertyType)c.Int(1)) ?? 0);
        table.Int("Value GetBattleEntityBaseProperty(BattleEntity who, ChrProperty property)", "A property of a fighter without all that changes it.",
            static (in c) => c.Fighter(0)?.Character.GetStat((CharacterPropertyType)c.Int(1))?.RawValue ?? 0);
        table.Object("BattleEntity GetMinPropertyEntity(BattleTeam team, ChrProperty property)", "Whoever of one side has least of a property.",
            static (in c) => Fight.GetLowest(c.Int(0), (CharacterPropertyType)c.Int(1)));
        table.Int("Value InjuryProgress(BattleEntity who, InjuryID injury)", "How bad an injury of a fighter is; 0 without it.",
            static (in c) => c.Fighter(0)?.Character.GetInjuryData(c.Text(1))?.Progress ?? 0);
        table.Bool("SingleCondition CheckBattleEntityAlive(BattleEntity who, BoolValue state)", "Whether a fighter still stands, or with false, has fallen.",
            static (in c) => c.Fighter(0) is { } who && who.IsAlive == c.Bool(1));
    }

    static void AddDamage(FunctionTable table)
    {
        table.Int("Value GetBattleEntityDamage(BattleEntity who)", "How much a fighter has hurt others in this fight.",
            static (in c) => Sum(c.Fighter(0)?.DamageMap));
        table.Int("Value GetBattleEntityDamage_AtoB(BattleEntity who, BattleEntity other)", "How much one fighter has hurt the other in this fight.",
            static (in c) => c.Fighter(0) is { } who && c.Fighter(1) is { } other ? who.DamageMap.GetValueOrDefault(other.ID) : 0);
        table.Int("Value GetBattleEntityRecievedDamage(BattleEntity who)", "How much a fighter was hurt in this fight.",
            static (in c) => Sum(c.Fighter(0)?.TakenDamageMap));
        table.Int("Value Damage()", "How much the blow that is just landing hurts, in all.", static (in c) => (int)MathF.Ceiling(Result(c)?.TotalDamage ?? 0));
        table.Int("Value ReceiveDamage()", "How much whoever the event is about is just being hurt.", static (in c) => Struck(c)?.Pending.Damage ?? 0);
        table.Int("BattleDamageType ReceiveDamageType()", "How whoever the event is about is just being hurt.",
            static (in c) => (int)(Struck(c)?.Pending.Type ?? 0));
        table.Int("Value GetBattleActionResultPhysicalDamage()", "How hard the blow that is just landing hits the body.",
            static (in c) => (int)MathF.Ceiling(Result(c)?.PhysicalDamage ?? 0));
        table.Int("Value GetBattleActionResultForceDamage()", "How much the inner force in the blow that is just landing hurts.",
            static (in c) => (int)MathF.Ceiling(Result(c)?.ForceDamage ?? 0));
        table.Int("Value GetBattleActionResultHuajinDamage()", "How much of the blow that is just landing inner force has dissolved.",
            static (in c) => Result(c)?.HuajinDamage ?? 0);
        table.Bool("SingleCondition CheckBattleActionResult(BattleActionResult result)", "Whether the blow has ended like this.",
            static (in c) => Result(c)?.Has((BattleActionResult)c.Int(0)) == true);
        table.Bool("SingleCondition CheckBattleResultCrit(BoolValue state)", "Whether the blow has hit a sore spot, or with false, has not.",
            static (in c) => (Result(c)?.Has(BattleActionResult.Critical) == true) == c.Bool(0));
        table.Bool("SingleCondition CheckBattleResultPoZhao(BoolValue state)", "Whether the blow has broken the other's move, or with false, has not.",
            static (in c) => (Result(c)?.Has(BattleActionResult.PoZhao) == true) == c.Bool(0));
        table.Bool("SingleCondition CompareBattleDamageType(BattleDamageType one, EqualOperator how, BattleDamageType other)",
            "Whether both are the same way of being hurt, or are not.",
            static (in c) => c.Int(0) == c.Int(2) == (c.Int(1) == 0));
    }

    static void AddPlaces(FunctionTable table)
    {
        table.Int("Value GetBattleDistance(BattleEntity who, BattleEntity other)", "How many fields lie between two fighters.", static (in c) => Distance(c));
        table.Bool("SingleCondition CheckBattleEntityDistance(BattleEntity who, BattleEntity other, ComparisonOperator how, Value distance)",
            "Whether two fighters stand closer, farther or so far from each other.",
            static (in c) =>
                Comparing.Compare(Distance(c), c.Int(3), (CompareType)c.Int(2)));
        table.Int("Value GetBackStabLevel(BattleEntity who, BattleEntity target)",
            "How far behind the target a fighter stands: 2 is straight behind him, -2 straight before his eyes.",
            static (in c) => c.Fighter(0) is { } who && c.Fighter(1) is { } target ? BattleManager.GetBackStabLevel(who.GridPos, target) : 0);
        table.Int("BattleTeam GetBattleEntityOppositeTeam(BattleEntity who)", "The side against which somebody fights.",
            static (in c) => c.Fighter(0) is { } who ? 1 - who.Team : 0);
        table.Bool("SingleCondition CheckBattleEntityTeam(BattleEntity who, BattleTeam team)", "Whether a fighter is on this side.",
            static (in c) => c.Fighter(0)?.Team == c.Int(1));
        table.Bool("SingleCondition CheckBattleEntityTeamMate(BattleEntity who, BoolValue state, BattleEntity other)",
            "Whether two fighters are on one side, or with false, are not.",
            static (in c) =>
                c.Fighter(0) is { } who && c.Fighter(2) is { } other && who != other && who.Team == other.Team == c.Bool(1));
    }

    static void AddActions(FunctionTable table)
    {
        table.Bool("SingleCondition CheckBattleActionType(BattleEntity who, BattleActionType type)", "Whether a fighter is just doing such a thing.",
            static (in c) =>
                c.Fighter(0)?.CurrentAction is { InUse: true } action && (int)action.ActionType == c.Int(1));
        table.Bool("SingleCondition CheckBattleActionTargetType(BattleEntity who, BoolValue state, BattleActionTargetType type)",
            "Whether what a fighter is just doing is meant for such targets, or with false, is not.",
            static (in c) =>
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
