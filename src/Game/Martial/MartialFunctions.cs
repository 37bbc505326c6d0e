namespace Songfeng.Game.Martial;

/// <summary>What scripts ask about somebody's fighting.</summary>
static class MartialFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Martial);
        table.Bool("SingleCondition CheckSpecificCharacterMartialSkill(Character who, MartialID skill, ComparisonOperator how, Value level)", static (in c) =>
            Comparing.Compare(CharacterModel.Instance.GetChrByID(c.Int(0))?.MartialSkills.GetValueOrDefault(c.Text(1) ?? "")?.Lvl ?? 0, c.Int(3), (CompareType)c.Int(2)));
    }
}
