namespace Songfeng.Game.Faction;

/// <summary>The bounty board.</summary>
public sealed partial class BountyModel : ModelBase<BountyModel>;
