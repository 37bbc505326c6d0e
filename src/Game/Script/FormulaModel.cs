/*
 * Finds formulas by ID in a map that LoadGameData replaces as a whole; an empty or unknown ID
 * gives null, as does a search before loading.
 */
namespace Songfeng.Game.Script;

/// <summary>The formulas that tables and scripts name.</summary>
public sealed class FormulaModel : ModelBase<FormulaModel>
{
    IReadOnlyDictionary<string, Formula> formulas = new Dictionary<string, Formula>();

    public Formula? GetFormula(string? id) => string.IsNullOrEmpty(id) ? null : formulas.GetValueOrDefault(id);

    public override void LoadGameData() =>
        Tables.LoadGame<BuildPackData<Formula>>("Formulas/Formulas", pack => formulas = pack.DataMap, optional: true);
}
