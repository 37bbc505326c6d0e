namespace Songfeng.Game.Script;

/// <summary>The formulas that tables name.</summary>
public sealed partial class FormularModel : ModelBase<FormularModel>;
