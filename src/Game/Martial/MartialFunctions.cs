namespace Songfeng.Game.Martial;

/// <summary>What scripts ask about skills, their moves, and who fights with them.</summary>
static class MartialFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Martial);
        AddLearned(table);
        AddSkills(table);
        AddMoves(table);
        table.Text("MartialID MartialIDVariableValue(MartialIDVariable variable)", static (in c) => Triggers.GetVariable(c.Text(0))?.StringValue ?? "");
        table.Bool("SingleCondition CheckLunWuState(TournamentState state)", static (in c) => (int)Tournament.State == c.Int(0));
        table.Bool("SingleCondition IsWinLunwuFirstPrize()", static (in _) => Tournament.WonFirstPrize);
        table.Action("Null SetMartialIDVariable(MartialIDVariable variable, MartialID skill)",
            static (in c) => Triggers.AddVariable(c.Text(0)).StringValue = c.Text(1));
    }

    /// <summary>Whoever fights is asked as a fighter, everybody else by his number.</summary>
    static void AddLearned(FunctionTable table)
    {
        table.Object("MartialData GetBattleEntityAtkMartial(BattleEntity who)", static (in c) => c.Fighter(0)?.CurrentAction.AtkMartialData);
        table.Object("MartialData GetBattleEntitySpecificMartial(BattleEntity who, MartialID skill)",
            static (in c) => c.Fighter(0)?.Character.GetMartialSkillDataByID(c.Text(1)));
        table.Object("MartialData GetBattleEntitySpecificTypeMartial(BattleEntity who, MartialType type)",
            static (in c) => c.Fighter(0)?.Character.GetMartialSkillByType(Type(c), getDefault: true));
        table.Object("MartialData GetBattleEntitySpecificTypeSecondMartial(BattleEntity who, MartialType type)",
            static (in c) => c.Fighter(0)?.Character.GetEquippedSecondMartialSkillByType(Type(c)));
        table.Object("MartialData GetBattleEntitySpecifigEquipedMartial(BattleEntity who, MartialType type, MartialID skill)",
            static (in c) => IfNamed(c, c.Fighter(0)?.Character.GetEquippedMartialSkillByType(Type(c))));
        table.Object("MartialData GetBattleEntitySpecifigEquipedSecondMartial(BattleEntity who, MartialType type, MartialID skill)",
            static (in c) => IfNamed(c, c.Fighter(0)?.Character.GetEquippedSecondMartialSkillByType(Type(c))));
        table.Object("MartialData GetEquipedMartial(Character who, MartialType type)", static (in c) => c.Person(0)?.GetEquippedMartialSkillByType(Type(c)));
        table.Object("MartialData GetSpecifigEquipedMartial(Character who, MartialType type, MartialID skill)",
            static (in c) => IfNamed(c, c.Person(0)?.GetEquippedMartialSkillByType(Type(c))));
        table.Int("Value GetBattleEntityMartialChoke(BattleEntity who, MartialID skill)",
            static (in c) => c.Fighter(0)?.Character.GetMartialSkillDataByID(c.Text(1))?.Chokepoint ?? 0);
        table.Bool("SingleCondition CheckBattleEntityAtkMartial(BattleEntity who, MartialID skill)",
            static (in c) => c.Fighter(0)?.Character.GetAtkMartialSkill() is { } skill && skill.ID == c.Text(1));
        table.Bool("SingleCondition CheckSpecificCharacterMartialSkill(Character who, MartialID skill, ComparisonOperator how, Value level)", static (in c) =>
            c.Person(0) is { } who && Comparing.Compare(who.GetMartialSkillDataByID(c.Text(1))?.Lvl ?? 0, c.Int(3), (CompareType)c.Int(2)));
        table.Int("Value GetCharacterWeaponProperty(Character who, ItemProperty property)",
            static (in c) => c.Person(0)?.GetWeapon()?.GetFinalProperty((ItemProperty)c.Int(1)) ?? 0);
    }

    static void AddSkills(FunctionTable table)
    {
        table.Text("MartialID GetMartialID(MartialData skill)", static (in c) => Skill(c)?.ID ?? "");
        table.Text("StringValue GetMartialName(MartialData skill)", static (in c) => Skill(c)?.Info?.GetName() ?? "");
        table.Int("Value GetMartialChoke(MartialData skill)", static (in c) => Skill(c)?.Chokepoint ?? -1);
        table.Int("Value GetMartialProperty(MartialData skill, MartialProperty property)", static (in c) =>
            Skill(c) is not { } skill ? 0
            : (MartialProperty)c.Int(1) is var property && property == MartialProperty.Level ? skill.Lvl
            : skill.Info?.GetProperty(property) ?? 0);
        table.Bool("SingleCondition CheckMartial(MartialID one, MartialID other, BoolValue state)", static (in c) => c.Text(0) == c.Text(1) == c.Bool(2));
        table.Bool("SingleCondition CheckMartialFeature(MartialData skill, BoolValue state, MartialFeature feature)",
            static (in c) => Skill(c)?.Info is { } skill && skill.Feature == c.Int(2) == c.Bool(1));
        table.Bool("SingleCondition CompareMartialType(MartialType one, EqualOperator how, MartialType other)",
            static (in c) => c.Int(0) == c.Int(2) == (c.Int(1) == 0));
    }

    static void AddMoves(FunctionTable table)
    {
        table.Text("MartialMove GetBattleEntityAtkMoveInfo(BattleEntity who)", static (in c) => c.Fighter(0)?.CurrentAction.AtkMoveInfo?.Path ?? "");
        table.Int("Value GetBattleEntityMoveBaseMPCost(BattleEntity who, MartialMove move)", static (in c) =>
            c.Fighter(0) is { } who && Move(c, 1) is { } move ? move.GetProperty(MartialMoveProperty.MPCost) * who.BaseMPCost : 0);
        table.Int("MartialType GetMoveMartialType(MartialMove move)", static (in c) => (int)(Move(c, 0)?.SkillType ?? 0));
        table.Int("Value GetMoveProperty(MartialMove move, MovesProperty property)",
            static (in c) => Move(c, 0)?.GetProperty((MartialMoveProperty)c.Int(1)) ?? 0);
        table.Bool("SingleCondition CheckMartialMove(BoolValue state, MartialMove move)", static (in c) =>
            c.Context.GetObjectArg<BattleEntity>(ContextArgType.CasterBattleEntity) is { } caster
            && Move(c, 1) is { } move
            && caster.CurrentAction.AtkMoveInfo == move == c.Bool(0));
    }

    static MartialSkillData? Skill(in Call call) => call.Object<MartialSkillData>(0);

    static MartialSkillType Type(in Call call) => (MartialSkillType)call.Int(1);

    static MartialMoveInfo? Move(in Call call, int argument) => Skills.FindMove(call.Text(argument));

    static MartialSkillData? IfNamed(in Call call, MartialSkillData? skill) => skill?.ID == call.Text(2) ? skill : null;
}
