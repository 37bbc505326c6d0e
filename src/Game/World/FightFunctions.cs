namespace Songfeng.Game.World;

/// <summary>With whom scripts let people on the land fight.</summary>
static class FightFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Battle);
        table.Action("Null BattleForCompete(BattleID fight, Character ours, MapEntityData theirs, BoolValue canEscape)", static (in c) => MapModel.Instance.SetBattle(new()
        {
            Type = BattleType.Compete, BattleID = NameOf(c.Text(0)), Players = [c.Int(1)], Enemies = [c.Text(2) ?? ""], NoEscape = !c.Bool(3),
        }));
        table.Action("Null BattleForKillWithoutAssistant(BattleID fight, CharacterList ours, CharacterEntityList theirs, BoolValue canEscape, BoolValue canDie)", static (in c) => MapModel.Instance.SetBattle(new()
        {
            BattleID = NameOf(c.Text(0)), Players = [.. c.Object<List<int>>(1) ?? []], Enemies = [.. c.Object<List<string>>(2) ?? []], NoEscape = !c.Bool(3), NoDeath = !c.Bool(4),
        }));
    }

    static string NameOf(string? fight) => string.IsNullOrEmpty(fight) ? "" : TriggerModel.Scoped(fight);
}
