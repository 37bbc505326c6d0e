namespace Songfeng.Game.Item;

/// <summary>What the school researches.</summary>
public sealed partial class TechnologyModel : ModelBase<TechnologyModel>;
