namespace Songfeng.Game.Script;

/// <summary>States that act on somebody for a time.</summary>
public sealed partial class ModifierModel : ModelBase<ModifierModel>;
