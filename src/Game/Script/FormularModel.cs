/*
 * Holds the named formulas and hands them out by ID, with null for an empty or unknown one;
 * loading swaps the whole map, so a map fetched earlier goes stale.
 */
namespace Songfeng.Game.Script;

/// <summary>The formulas that tables and scripts name.</summary>
public sealed class FormularModel : ModelBase<FormularModel>
{
    public IReadOnlyDictionary<string, Formular> FormularMap { get; private set; } = new Dictionary<string, Formular>();

    public Formular? GetFormular(string? id) => string.IsNullOrEmpty(id) ? null : FormularMap.GetValueOrDefault(id);

    public override void LoadGameData() =>
        Tables.LoadGame<BuildPackData<Formular>>("Formulars/Formulars", pack => FormularMap = pack.DataMap, optional: true);
}
