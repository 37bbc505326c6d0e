namespace Songfeng.Game.Society;

/// <summary>The bounty board.</summary>
public sealed partial class BountyModel : ModelBase<BountyModel>;
