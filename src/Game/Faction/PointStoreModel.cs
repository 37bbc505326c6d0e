namespace Songfeng.Game.Faction;

/// <summary>Shops that take merits in place of money.</summary>
public sealed partial class PointStoreModel : ModelBase<PointStoreModel>;
