namespace Songfeng.Game.School;

/// <summary>What the school researches.</summary>
public sealed partial class TechnologyModel : ModelBase<TechnologyModel>;
