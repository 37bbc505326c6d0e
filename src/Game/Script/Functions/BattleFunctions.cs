/*
 * Adds the function that tells a fighter's current HP as a share of the maximum.
 */
namespace Songfeng.Game.Script.Functions;

/// <summary>What scripts ask of fighters.</summary>
static class BattleFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.BattleEntity);
        // The cast makes the division one of floats: 30 of 40 gives 0.75. The divisor is at least
        // 1, so a maximum of 0 can't divide by zero. Without a fighter the answer is 0.
        table.Float("FloatValue BattleEntityHPRatio(BattleEntity who)", static (in c) => c.Object<BattleEntity>(0) is { } who
            ? (float)who.mChr.GetCurrentValue(CharacterPropertyType.HP) / Math.Max(1, who.mChr.GetMaxValue(CharacterPropertyType.HP)) : 0);
    }
}
