/*
 * Puts into the function table what scripts do with groups of fighters: pick them by a condition,
 * count them, draw one, walk through them or sum a formula over them. Lists go out as copies made
 * by Copy and come back as argument 0, which Fighters reads. Where there is no list, the amount is
 * 0, the random fighter null and the sum 0.
 */
using Songfeng.Game.Script.Functions;

namespace Songfeng.Game.Battle;

/// <summary>Groups of those who fight.</summary>
static class FighterListFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.BattleEntityGroup);
        table.Object("BattleEntityList GetBattleEntityListMatching(SingleCondition condition)", "The fighters for whom the condition holds.",
            static (in c) => c.Matching(Copy(c, Fight.Entities), 0), gives: ContextArgType.EnumBattleEntity);
        table.Object("BattleEntityList GetMoveTargetList()", "Everybody whom the move is meant for.",
            static (in c) => Copy(c, c.Context.GetObjectArg<BattleEntity>(ContextArgType.CasterBattleEntity)?.CurrentAction.Targets ?? []));
        table.Int("Amount GetBattleEntityListAmount(BattleEntityList all)", "How many fighters are in the list.", static (in c) => Fighters(c)?.Count ?? 0);
        table.Object("BattleEntity GetRandomBattleEntityFromList(BattleEntityList all)", "Any fighter of the list.",
            static (in c) => Fighters(c)?.GetRandomValue());
        ListFunctions.AddWalks<object>(table, "BattleEntityList", "ForBattleEntityGroupDoAction", ContextArgType.EnumBattleEntity,
            ContextArgType.FilterBattleEntity);
        table.Float("FloatValue ForBattleEntityGroupCaculate(BattleEntityList all, Formula formula)",
            "Works out the formula for each fighter of the list, and gives the sum.",
            static (in c) =>
            {
                float sum = 0;
                // Calculate gets the context and not the loop variable, so the walk by Through has
                // to set each fighter there before the formula runs.
                if (Fighters(c) is { Count: > 0 } all && Formulas.GetFormula(c.Text(1)) is { } formula)
                    foreach (var _ in c.Through(all))
                        sum += formula.Calculate(c.Context);
                return sum;
            }, gives: ContextArgType.FilterBattleEntity);
    }

    static List<object>? Fighters(in Call call) => call.Object<List<object>>(0);

    /// <summary>
    /// Made as a list of object because Fighters asks for just that type, and a
    /// List&lt;BattleEntity&gt; can't be cast to it. Whoever joins or leaves the source later
    /// doesn't change the copy.
    /// </summary>
    static List<object> Copy(in Call call, IReadOnlyList<BattleEntity> fighters)
    {
        var copy = call.Context.GetObjectList();
        for (int i = 0; i < fighters.Count; i++) // scripts ask this in the midst of blows
            copy.Add(fighters[i]);
        return copy;
    }
}
