namespace Songfeng.Game.Script;

/// <summary>The formulas that tables and scripts name.</summary>
public sealed class FormulaModel : ModelBase<FormulaModel>
{
    public IReadOnlyDictionary<string, Formula> FormulaMap { get; private set; } = new Dictionary<string, Formula>();

    public Formula? GetFormula(string? id) => string.IsNullOrEmpty(id) ? null : FormulaMap.GetValueOrDefault(id);

    public override void LoadGameData() =>
        Tables.LoadGame<BuildPackData<Formula>>("Formulas/Formulas", pack => FormulaMap = pack.DataMap, optional: true);
}
