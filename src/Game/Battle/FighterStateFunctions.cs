/*
 * Gives scripts their actions on states in a fight: bringing them on, spreading poison, letting
 * them hurt and taking them away. Each action reads its arguments by position, and does nothing if
 * a fighter or state it needs isn't found. Both kinds of harm, to life and to force, go through
 * Hurt, which tells of it first and then deals it.
 */
using static Songfeng.Game.Battle.FighterActionFunctions;

namespace Songfeng.Game.Battle;

/// <summary>What scripts do with states in a fight: who gets them, what they cost him, how he is rid of them.</summary>
static class FighterStateFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Modifier);
        table.Action("Null AddModifierInBattle(BattleEntity caster, BattleEntity who, Value stack, ModifierInfoID kind, Value rounds)",
            "One fighter brings another into a state, so many times and for so many rounds.",
            static (in c) =>
            {
                // Scripts name stack, kind, rounds, but AddModifier takes kind, rounds, stack,
                // hence the indices 3, 4, 2. Both numbers are integers, so a mix-up would compile.
                if (c.Fighter(0) is { } caster && Living(c, 1) is { } who)
                    who.AddModifier(caster, c.Text(3), c.Int(4), c.Int(2));
            });
        table.Action("Null InfectPoison(BattleEntity spreader, BattleEntity poisoned, Limit count)",
            "One of the poisons that the second has in him goes on to so many others whom the first one fights; -1 for all.",
            static (in c) =>
            {
                if (c.Fighter(0) is { } spreader)
                    c.Fighter(1)?.SpreadPoison(spreader, c.Int(2));
            });
        table.Action(
            "Null DoModifierDamage(Modifier state, BattleEntity who, FloatValue amount, BattleDamageType type, BoolValue isPercentage, InjuryID injury?)",
            "A state hurts a fighter, and it is told that it does.",
            static (in c) => Hurt(c, CharacterPropertyType.HP, (BattleDamageType)c.Int(3), c.Bool(4), c.TextIfGiven(5)));
        table.Action("Null DoModifierMPDamage(Modifier state, BattleEntity who, FloatValue amount, BoolValue isPercentage)",
            "A state takes force from a fighter, and it is told that it does.",
            static (in c) =>
                Hurt(c, CharacterPropertyType.MP, BattleDamageType.Special, c.Bool(3), null));

        // The three differ only in two flags, which each lambda captures from its own turn of the
        // loop; that is why it can't be static. DispelPoison, for one, passes isBuff false and
        // onlyPoison true.
        foreach (var (name, what, isBuff, onlyPoison) in (ReadOnlySpan<(string, string, bool, bool)>)
        [
            ("PurgeBuff", "good states", true, false), ("PurgeDebuff", "bad states", false, false), ("DispelPoison", "poisons", false, true),
        ])
            table.Action($"Null {name}(BattleEntity who, Value count, StringValue line)", $"Takes so many {what} from a fighter, with a line that tells of it.",
                (in c) => c.Fighter(0)?.PurgeModifier(c.Int(1), isBuff, onlyPoison, c.Text(2) ?? ""));
        table.Action("Null PurgeModifier(BattleEntity who, Modifier state, StringValue line)", "Takes a state from a fighter, with a line that tells of it.",
            static (in c) =>
            {
                if (c.State(1) is { } state)
                    c.Fighter(0)?.PurgeModifier(state, c.Text(2) ?? "");
            });
    }

    /// <summary>
    /// Needs a state with its info, a living target and an amount above 0; otherwise nothing is
    /// told and nobody suffers.
    /// </summary>
    static void Hurt(in Call call, CharacterPropertyType pool, BattleDamageType type, bool isPercentage, string? injury)
    {
        if (call.State(0) is not { Info: { } info } state || Living(call, 1) is not { } who || call.Float(2) is not (> 0 and var amount))
            return;
        Fight.Tell(info.Words.GetText("EffectDesc"), Fight.GetEntityByChrID(state.OwnerID), who);
        // Rounded up, so that a small share still costs something: 0.2 becomes 1, and 3.2 becomes
        // 4. An empty injury counts as none.
        who.SufferFrom(state, MathF.Ceiling(Amount(who, pool, amount, isPercentage)), pool, type, injury is { Length: > 0 } ? injury : null);
    }
}
