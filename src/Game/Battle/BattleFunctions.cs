/*
 * Registers the functions with which scripts start and influence fights. Each entry joins a
 * signature, a sentence of help and a static lambda that reads its arguments by position, so the
 * numbers in the lambda must follow the order in the signature. Entries that begin a fight hand a
 * description of it to Map.SetBattle; the others act on the running Fight or on a BattleEntity
 * taken from the call.
 */
namespace Songfeng.Game.Battle;

/// <summary>How scripts begin fights and steer them.</summary>
static class BattleFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Battle);
        // One fighter stands on each side, ours given by number and theirs by text. The script
        // says whether escape is allowed while the battle stores the opposite, hence the negation.
        table.Action("Null BattleForCompete(new BattleID fight, Character ours, MapEntityData theirs, BoolValue canEscape)",
            "Somebody spars with somebody on the land. Scripts can wait for the end of the fight by its name.",
            static (in c) => Map.SetBattle(new()
            {
                Type = BattleType.Compete, BattleID = NameOf(c), Players = [c.Int(1)], Enemies = [c.Text(2) ?? ""], NoEscape = !c.Bool(3),
            }));
        table.Action("Null BattleForKill(new BattleID fight, CharacterList ours, CharacterEntityList theirs, BoolValue canEscape, BoolValue canDie)",
            "These people fight in earnest, with everybody who helps them. Scripts can wait for the end by the name of the fight.",
            static (in c) => BeginFight(c, isAlone: false));
        table.Action(
            "Null BattleForKillWithoutAssistant(new BattleID fight, CharacterList ours, CharacterEntityList theirs, BoolValue canEscape, BoolValue canDie)",
            "These people fight in earnest, and nobody helps them.",
            static (in c) => BeginFight(c, isAlone: true));
        table.Action("Null ShowBattleMsg(StringValue text)", "Tells something in the midst of the fight.", static (in c) => Tell(c, afterHit: false));
        table.Action("Null ShowBattleMsgAfter(StringValue text)", "Tells something in the fight as soon as the blow has landed.",
            static (in c) => Tell(c, afterHit: true));

        table.In(FunctionCatalog.BattleEntity);
        // The result is compared with the wanted state. If either fighter is missing, the left
        // side is false, so the condition holds for state false and fails for state true.
        table.Bool("SingleCondition CheckCounter(BattleEntity who, BoolValue state, BattleEntity attacker)",
            "Whether a fighter strikes back at the attacker this time, or with false, doesn't.",
            static (in c) =>
                (c.Fighter(0) is { } who && c.Fighter(2) is { } attacker && who.DrawsCounter(attacker)) == c.Bool(1));
        table.Action("Null CounterAttack(BattleEntity who, BattleEntity attacker)", "A fighter strikes back at the attacker.", static (in c) =>
        {
            if (c.Fighter(1) is { } attacker)
                c.Fighter(0)?.CounterAttack(attacker);
        });
        table.Action("Null KillBattleEntity(BattleEntity who)", "The fighter falls, whatever would keep him up.",
            static (in c) => c.Fighter(0)?.Die(null, ignoreUndead: true));
        table.Action("Null ReviveBattleEntity(BattleEntity who)", "The fighter stands again.", static (in c) => c.Fighter(0)?.Revive());
        // Takes effect only while TriggeringEventType is 0 or more and the move can be found;
        // otherwise the chosen action stays as it is.
        table.Action("Null SetBattleAction(BattleEntity who, MartialMove move)", "The fighter makes this move in place of the one that he has just chosen.",
            static (in c) =>
            {
                if (Triggers.TriggeringEventType >= 0 && Skills.FindMove(c.Text(1)) is { } move)
                    c.Fighter(0)?.ReplaceMove(move);
            });

        table.In(FunctionCatalog.Formation);
        // The team arrives as a number, where 0 is the player's side.
        table.Action("Null SetZhenFa(BattleTeam team, Formation formation)", "One side takes up this formation.",
            static (in c) => Fight.SetZhenFa(c.Int(0), c.Text(1)));
    }

    /// <summary>
    /// A null or empty name gives an empty one and isn't scoped; any other goes through
    /// TriggerModel.Scoped.
    /// </summary>
    static string NameOf(in Call c) => c.Text(0) is { Length: > 0 } fight ? TriggerModel.Scoped(fight) : "";

    /// <summary>
    /// Both lists are copied, so the battle doesn't share them with the script, and a missing list
    /// becomes an empty side. Escape and death are negated: canDie false gives NoDeath true.
    /// </summary>
    static void BeginFight(in Call c, bool isAlone) => Map.SetBattle(new()
    {
        BattleID = NameOf(c), Players = [.. c.Object<List<int>>(1) ?? []], Enemies = [.. c.Object<List<string>>(2) ?? []], NoEscape = !c.Bool(3),
        NoDeath = !c.Bool(4), IsAlone = isAlone,
    });

    /// <summary>Where nobody fights, nobody would read it before the next fight.</summary>
    static void Tell(in Call c, bool afterHit)
    {
        // Caster and target come from the context of the call, not from the script's arguments,
        // and Fill gets the same context for the text.
        if (Fight is { BattleData: not null } battle)
            battle.Tell(ScriptTexts.Fill(c.Text(0) ?? "", c.Context), c.Context.GetObjectArg<BattleEntity>(ContextArgType.CasterBattleEntity),
                c.Context.GetObjectArg<BattleEntity>(ContextArgType.TargetBattleEntity), afterHit: afterHit);
    }
}
