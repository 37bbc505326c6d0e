namespace Songfeng.Game.Battle;

/// <summary>What scripts do to fighters while they fight.</summary>
static class FighterActionFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.BattleEntity);
        AddLife(table);
        AddMoves(table);
        AddGauges(table);
    }

    static void AddLife(FunctionTable table)
    {
        table.Action(
            "Null DoHPDamageToEntity(BattleEntity attacker, BattleEntity who, FloatValue amount, BoolValue isPercent, BattleDamageType type, InjuryID injury?)",
            "Hurts a fighter, by so many points of life or so much of a hundred, and may leave an injury.",
            static (in c) =>
            {
                if (Living(c, 1) is not { } who || c.Float(2) is not (> 0 and var amount))
                    return;
                var type = (BattleDamageType)c.Int(4);
                who.ReceiveDamage(c.Fighter(0), MathF.Ceiling(who.Withstand(Amount(who, CharacterPropertyType.HP, amount, c.Bool(3)), type)),
                    type, c.TextIfGiven(5) is { Length: > 0 } injury ? injury : null);
            });
        table.Action("Null MPDamageEntity(BattleEntity who, FloatValue amount, BoolValue isPercentage)",
            "A fighter loses so much force, in points or of a hundred.",
            static (in c) =>
            {
                if (Living(c, 0) is { } who && c.Float(1) is > 0 and var amount)
                    who.ReduceMP((int)MathF.Ceiling(Amount(who, CharacterPropertyType.MP, amount, c.Bool(2))), showMsg: true);
            });
        foreach (var (pool, name) in (ReadOnlySpan<(CharacterPropertyType, string)>)[(CharacterPropertyType.HP, "HP"), (CharacterPropertyType.MP, "MP")])
        {
            table.Action($"Null RecoverEntity{name}(BattleEntity who, FloatValue amount, BoolValue isPercentage)",
                $"A fighter regains so much {name}, in points or of a hundred.",
                (in c) => Recover(c, Living(c, 0), pool));
            table.Action($"Null RecoverChr{name}(Character who, FloatValue amount, BoolValue isPercentage)",
                $"Whoever is just fighting regains so much {name}, in points or of a hundred.",
                (in c) =>
                Recover(c, Fight.GetEntityByChrID(c.Int(0)) is { IsAlive: true } who ? who : null, pool));
        }
        table.Action("Null SetBattleActionResultPhysicalDamage(Value damage)", "Changes how hard the blow that is just landing hits the body.", static (in c) =>
        {
            if (Result(c) is { } result)
                result.PhysicalDamage = c.Int(0);
        });
        table.Action("Null SetBattleActionResultForceDamage(Value damage)", "Changes how much inner force is in the blow that is just landing.",
            static (in c) =>
            {
                if (Result(c) is { } result)
                    result.ForceDamage = c.Int(0);
            });
    }

    static void AddMoves(FunctionTable table)
    {
        table.Action("Null ResetAllMoveCooldown(BattleEntity who)", "The fighter can make all his moves again at once.",
            static (in c) => c.Fighter(0)?.ResetAllMoveCD());
        table.Action("Null ResetMoveCooldown(BattleEntity who, MartialMove move)", "The fighter can make this move again at once.", static (in c) =>
        {
            if (Move(c, 1) is { } move)
                c.Fighter(0)?.ResetMoveCD(move);
        });
        table.Action("Null SetMoveCooldown(BattleEntity who, MartialMove move, ValueAlterMode how, Value turns)",
            "The fighter has to wait more, fewer or so many turns for this move.",
            static (in c) =>
            {
                if (Move(c, 1) is { } move)
                    c.Fighter(0)?.SetMoveCD(move, (ValueAlterMode)c.Int(2), c.Int(3));
            });
        table.Action("Null SetMoveActive(BoolValue isActive, BattleEntity who, MartialMove move)", "The fighter can use this move, or with false, can't.",
            static (in c) =>
            {
                if (Move(c, 2) is { } move)
                    c.Fighter(1)?.SetMoveActive(move, c.Bool(0));
            });
        table.Action("Null SetMartialMoveExtraMPCost(BattleEntity who, MartialMove move, FloatValue cost)", "This move costs the fighter so much more force.",
            static (in c) =>
            {
                if (Move(c, 1) is { } move)
                    c.Fighter(0)?.SetExtraMPCost(move, (int)MathF.Ceiling(c.Float(2)));
            });
    }

    static void AddGauges(FunctionTable table)
    {
        table.Action("Null SetEntitySP(BattleEntity who, ValueAlterMode how, Value amount)",
            "A fighter has more, less or so much wrath, which great moves use up.",
            static (in c) =>
            {
                if (c.Fighter(0) is { } who)
                    who.SP = Math.Clamp(((ValueAlterMode)c.Int(1)).Apply(who.SP, c.Int(2)), 0, Battles.GameData.SPMax);
            });
        table.Action("Null SetEntitySpeedValue(BattleEntity who, ValueAlterMode how, Value amount)", "Changes how soon a fighter has his next turn.",
            static (in c) =>
            {
                if (c.Fighter(0) is { } who)
                    who.SpeedValue = Math.Clamp(((ValueAlterMode)c.Int(1)).Apply(who.SpeedValue, c.Int(2)), 0, BattleManager.FullGauge);
            });
    }

    static void Recover(in Call call, BattleEntity? who, CharacterPropertyType pool)
    {
        if (who is null)
            return;
        int amount = (int)MathF.Ceiling(Amount(who, pool, call.Float(1), call.Bool(2)));
        if (pool == CharacterPropertyType.HP)
            who.RestoreHP(amount, showMsg: true);
        else
            who.RestoreMP(amount, showMsg: true);
    }

    internal static float Amount(BattleEntity who, CharacterPropertyType pool, float amount, bool isPercentage) =>
        isPercentage ? amount * .01f * who.Character.GetMaxValue(pool) : amount;

    internal static BattleEntity? Living(in Call call, int argument) => call.Fighter(argument) is { IsAlive: true } who ? who : null;

    static MartialMoveInfo? Move(in Call call, int argument) => Skills.FindMove(call.Text(argument));

    static BattleActionResultData? Result(in Call call) => call.Context.GetObjectArg<BattleActionResultData>(ContextArgType.BattleActionResult);
}
