namespace Songfeng.Game.Script;

/// <summary>What running scripts know of their surroundings.</summary>
public sealed partial class ContextModel : ModelBase<ContextModel>;
