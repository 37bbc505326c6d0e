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
        table.Text("MartialID MartialIDVariableValue(MartialIDVariable variable)", "The martial skill that the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.StringValue ?? "");
        table.Bool("SingleCondition CheckLunWuState(TournamentState state)", "Whether the tournament has come so far.",
            static (in c) => (int)Tournament.State == c.Int(0));
        table.Bool("SingleCondition IsWinLunwuFirstPrize()", "Whether the school has won the tournament.", static (in _) => Tournament.WonFirstPrize);
        table.Action("Null SetMartialIDVariable(MartialIDVariable variable, MartialID skill)", "The variable keeps this martial skill from now on.",
            static (in c) => Triggers.AddVariable(c.Text(0)).StringValue = c.Text(1));
    }

    /// <summary>Whoever fights is asked as a fighter, everybody else by his number.</summary>
    static void AddLearned(FunctionTable table)
    {
        table.Object("MartialData GetBattleEntityAtkMartial(BattleEntity who)", "The skill with which a fighter just strikes.",
            static (in c) => c.Fighter(0)?.CurrentAction.AtkMartialData);
        table.Object("MartialData GetBattleEntitySpecificMartial(BattleEntity who, MartialID skill)",
            "How far a fighter has come with a skill; nothing if he doesn't know it.",
            static (in c) => c.Fighter(0)?.Character.GetMartialSkillDataByID(c.Text(1)));
        table.Object("MartialData GetBattleEntitySpecificTypeMartial(BattleEntity who, MartialType type)",
            "The skill of this type that a fighter uses, or the plain one.",
            static (in c) => c.Fighter(0)?.Character.GetMartialSkillByType(Type(c), getDefault: true));
        table.Object("MartialData GetBattleEntitySpecificTypeSecondMartial(BattleEntity who, MartialType type)",
            "The second skill of this type that a fighter uses.",
            static (in c) => c.Fighter(0)?.Character.GetEquippedSecondMartialSkillByType(Type(c)));
        table.Object("MartialData GetBattleEntitySpecifigEquipedMartial(BattleEntity who, MartialType type, MartialID skill)",
            "The skill of this type that a fighter uses, if it is this one; else nothing.",
            static (in c) => IfNamed(c, c.Fighter(0)?.Character.GetEquippedMartialSkillByType(Type(c))));
        table.Object("MartialData GetBattleEntitySpecifigEquipedSecondMartial(BattleEntity who, MartialType type, MartialID skill)",
            "The second skill of this type that a fighter uses, if it is this one; else nothing.",
            static (in c) => IfNamed(c, c.Fighter(0)?.Character.GetEquippedSecondMartialSkillByType(Type(c))));
        table.Object("MartialData GetEquipedMartial(Character who, MartialType type)", "The skill of this type that somebody has chosen; nothing if he hasn't.",
            static (in c) => c.Person(0)?.GetEquippedMartialSkillByType(Type(c)));
        table.Object("MartialData GetSpecifigEquipedMartial(Character who, MartialType type, MartialID skill)",
            "The skill of this type that somebody has chosen, if it is this one; else nothing.",
            static (in c) => IfNamed(c, c.Person(0)?.GetEquippedMartialSkillByType(Type(c))));
        table.Int("Value GetBattleEntityMartialChoke(BattleEntity who, MartialID skill)", "How many bottlenecks a fighter has passed with a skill.",
            static (in c) => c.Fighter(0)?.Character.GetMartialSkillDataByID(c.Text(1))?.Chokepoint ?? 0);
        table.Bool("SingleCondition CheckBattleEntityAtkMartial(BattleEntity who, MartialID skill)", "Whether a fighter strikes with this skill.",
            static (in c) => c.Fighter(0)?.Character.GetAtkMartialSkill() is { } skill && skill.ID == c.Text(1));
        table.Bool("SingleCondition CheckSpecificCharacterMartialSkill(Character who, MartialID skill, ComparisonOperator how, Value level)",
            "Whether somebody has come further, less far or so far with a skill.",
            static (in c) =>
                c.Person(0) is { } who && Comparing.Compare(who.GetMartialSkillDataByID(c.Text(1))?.Lvl ?? 0, c.Int(3), (CompareType)c.Int(2)));
        table.Int("Value GetCharacterWeaponProperty(Character who, ItemProperty property)", "A property of somebody's weapon; 0 without one.",
            static (in c) => c.Person(0)?.GetWeapon()?.GetFinalProperty((ItemProperty)c.Int(1)) ?? 0);
    }

    static void AddSkills(FunctionTable table)
    {
        table.Text("MartialID GetMartialID(MartialData skill)", "Which skill it is.", static (in c) => Skill(c)?.ID ?? "");
        table.Text("StringValue GetMartialName(MartialData skill)", "What the skill is called.", static (in c) => Skill(c)?.Info?.GetName() ?? "");
        table.Int("Value GetMartialChoke(MartialData skill)", "How many bottlenecks are passed with the skill; -1 if there is none.",
            static (in c) => Skill(c)?.Chokepoint ?? -1);
        table.Int("Value GetMartialProperty(MartialData skill, MartialProperty property)", "A property of the skill, or how far somebody has come with it.",
            static (in c) =>
                Skill(c) is not { } skill ? 0
                : (MartialProperty)c.Int(1) is var property && property == MartialProperty.Level ? skill.Lvl
                : skill.Info?.GetProperty(property) ?? 0);
        table.Bool("SingleCondition CheckMartial(MartialID one, MartialID other, BoolValue state)", "Whether both are the same skill, or with false, are not.",
            static (in c) => c.Text(0) == c.Text(1) == c.Bool(2));
        table.Bool("SingleCondition CheckMartialFeature(MartialData skill, BoolValue state, MartialFeature feature)",
            "Whether the skill is of this nature, or with false, is not.",
            static (in c) => Skill(c)?.Info is { } skill && skill.Feature == c.Int(2) == c.Bool(1));
        table.Bool("SingleCondition CompareMartialType(MartialType one, EqualOperator how, MartialType other)",
            "Whether both are the same type of skill, or are not.",
            static (in c) => c.Int(0) == c.Int(2) == (c.Int(1) == 0));
    }

    static void AddMoves(FunctionTable table)
    {
        table.Text("MartialMove GetBattleEntityAtkMoveInfo(BattleEntity who)", "The move that a fighter is just making.",
            static (in c) => c.Fighter(0)?.CurrentAction.AtkMoveInfo?.Path ?? "");
        table.Int("Value GetBattleEntityMoveBaseMPCost(BattleEntity who, MartialMove move)",
            "How much force a move costs a fighter, without all that changes it.",
            static (in c) =>
                c.Fighter(0) is { } who && Move(c, 1) is { } move ? move.GetProperty(MartialMoveProperty.MPCost) * who.BaseMPCost : 0);
        table.Int("MartialType GetMoveMartialType(MartialMove move)", "The type of skill to which the move belongs.",
            static (in c) => (int)(Move(c, 0)?.SkillType ?? 0));
        table.Int("Value GetMoveProperty(MartialMove move, MovesProperty property)", "A property of the move.",
            static (in c) => Move(c, 0)?.GetProperty((MartialMoveProperty)c.Int(1)) ?? 0);
        table.Bool("SingleCondition CheckMartialMove(BoolValue state, MartialMove move)", "Whether whoever strikes makes this move, or with false, another.",
            static (in c) =>
                c.Context.GetObjectArg<BattleEntity>(ContextArgType.CasterBattleEntity) is { } caster
                && Move(c, 1) is { } move
                && caster.CurrentAction.AtkMoveInfo == move == c.Bool(0));
    }

    static MartialSkillData? Skill(in Call call) => call.Object<MartialSkillData>(0);

    static MartialSkillType Type(in Call call) => (MartialSkillType)call.Int(1);

    static MartialMoveInfo? Move(in Call call, int argument) => Skills.FindMove(call.Text(argument));

    static MartialSkillData? IfNamed(in Call call, MartialSkillData? skill) => skill?.ID == call.Text(2) ? skill : null;
}
