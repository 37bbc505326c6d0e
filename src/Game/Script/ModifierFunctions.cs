namespace Songfeng.Game.Script;

/// <summary>What scripts ask about the states that people and fighters are in.</summary>
static class ModifierFunctions
{
    const ModifierFlags CurablePoison = ModifierFlags.Purgeable | ModifierFlags.Poison;

    delegate Character? Finder(in Call call);

    /// <summary>The state that an argument names; null for none.</summary>
    public static Modifier? State(this in Call call, int argument) => Modifiers.GetModifier(call.Int(argument));

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Modifier);
        AddHolder(table, "Character", "Chr", static (in c) => c.Person(0));
        AddHolder(table, "BattleEntity", "BattleEntity", static (in c) => c.Fighter(0)?.Character);
        AddCounts(table);
        AddKinds(table);
        AddStates(table);
    }

    static void AddHolder(FunctionTable table, string holder, string name, Finder find)
    {
        table.Int($"Modifier Get{name}Modifier({holder} who, ModifierInfoID kind)", "The state of this kind that somebody is in; nothing if he isn't.",
            (in c) => find(c)?.FirstModifier(c.Text(1))?.ID ?? -1);
        table.Int($"Modifier Get{name}GroupModifier({holder} who, ModifierGroup group)",
            "The first state of this group that somebody is in; nothing if he isn't.",
            (in c) => find(c)?.FirstModifierOfGroup(c.Text(1))?.ID ?? -1);
        table.Object($"ModifierList Get{name}ModifierList({holder} who, ModifierInfoID kind)", "All states of this kind that somebody is in.", (in c) =>
        {
            if (find(c) is not { } who || c.Text(1) is not { } kind || !who.ModifierIDMap.TryGetValue(kind, out var ids) || ids.Count == 0)
                return null;
            var list = c.Context.GetIntList();
            list.AddRange(ids);
            return list;
        });
    }

    static void AddCounts(FunctionTable table)
    {
        table.Object("ModifierList GetCharacterModifierList(Character who)", "All states that somebody is in.", static (in c) =>
        {
            if (c.Person(0) is not { } who)
                return null;
            var list = c.Context.GetIntList();
            foreach (var (_, ids) in who.ModifierIDMap)
                list.AddRange(ids);
            return list;
        });
        table.Int("Modifier GetBattleEntityModifierByCaster(BattleEntity who, BattleEntity caster, ModifierInfoID kind)",
            "The state of this kind into which one fighter was brought by another.",
            static (in c) =>
                c.Fighter(0)?.Character is { } who && c.Fighter(1) is { } caster ? who.ModifierOf(c.Text(2), caster.Character.ID)?.ID ?? -1 : -1);
        table.Int("Value PoisonCount(BattleEntity who)", "How many poisons a fighter has in him.",
            static (in c) => c.Fighter(0)?.Character.CountModifiers(ModifierFlags.Poison, ModifierFlags.Poison) ?? 0);
        table.Int("Value DispellablePoisonCount(BattleEntity who)", "How many poisons a fighter has in him that can be driven out.",
            static (in c) => c.Fighter(0)?.Character.CountModifiers(CurablePoison, CurablePoison) ?? 0);
        table.Int("Value ModifierCount(BattleEntity who, BoolValue areGood)", "In how many good states a fighter is, or with false, in how many bad ones.",
            static (in c) => c.Fighter(0)?.Character.CountModifiers(ModifierFlags.IsBuff, Good(c)) ?? 0);
        table.Int("Value PurgeableModifierCount(BattleEntity who, BoolValue areGood)",
            "In how many good states a fighter is that can be taken from him, or with false, in how many bad ones.",
            static (in c) =>
                c.Fighter(0)?.Character.CountModifiers(ModifierFlags.Purgeable | ModifierFlags.IsBuff, ModifierFlags.Purgeable | Good(c)) ?? 0);
        table.Bool("SingleCondition CheckBattleEntityHasPoison(BattleEntity who, BoolValue state)", "Whether a fighter is poisoned, or with false, is not.",
            static (in c) =>
                c.Fighter(0)?.Character is { } who && who.CountModifiers(ModifierFlags.Poison, ModifierFlags.Poison) > 0 == c.Bool(1));
        table.Bool("SingleCondition CheckModifierState(BattleEntity who, BoolValue state, ModifierState what)",
            "Whether any state does this to a fighter, or with false, none does.",
            static (in c) =>
                (c.Fighter(0)?.Character.HasState((ModifierState)c.Int(2)) == true) == c.Bool(1));
    }

    static void AddKinds(FunctionTable table)
    {
        table.Text("ModifierInfoID ModifierInfoID(ModifierInfoID kind)", "A kind of state, as it is written.", static (in c) => c.Text(0));
        table.Bool("SingleCondition CheckModifierInfoFlag(ModifierInfoID kind, BoolValue state, ModifierFlag flag)",
            "Whether a kind of state is good, poisonous or the like, or with false, is not.",
            static (in c) =>
                Modifiers.GetModifierInfoByID(c.Text(0)) is { } kind && kind.HasFlag((ModifierFlags)c.Int(2)) == c.Bool(1));
        table.Bool("SingleCondition CheckModifierInfoState(ModifierInfoID kind, BoolValue state, ModifierState what)",
            "Whether a kind of state does this to people, or with false, does not.",
            static (in c) =>
                Modifiers.GetModifierInfoByID(c.Text(0)) is { } kind && kind.HasState((ModifierState)c.Int(2)) == c.Bool(1));
    }

    static void AddStates(FunctionTable table)
    {
        table.Text("ModifierInfoID InfoIDOfModifier(Modifier state)", "The kind to which the state belongs.", static (in c) => c.State(0)?.InfoID);
        table.Int("Value ModifierStack(Modifier state)", "How strong the state is: so many times it has come on top of itself.",
            static (in c) => c.State(0)?.Stack ?? 0);
        table.Float("FloatValue GetModifierTotalDamage(Modifier state)", "What is still to come of a state that spreads it.",
            static (in c) => c.State(0)?.TotalDamage ?? 0);
        table.Object("BattleEntity ModifierCasterEntity(Modifier state)", "The fighter who has brought the state.",
            static (in c) => c.State(0) is { } state ? Fight.GetEntityByChrID(state.CasterID) : null);
        table.Object("BattleEntity ModifierTargetEntity(Modifier state)", "The fighter who is in the state.",
            static (in c) => c.State(0) is { } state ? Fight.GetEntityByChrID(state.OwnerID) : null);
        table.Int("Value GetModifierCustomValue(Modifier state, StringValue key)", "The number that is kept with a state under this name; 0 if there is none.",
            static (in c) => c.Text(1) is { } key ? c.State(0)?.GetCustomValue(key) ?? 0 : 0);
    }

    static ModifierFlags Good(in Call call) => call.Bool(1) ? ModifierFlags.IsBuff : 0;
}
