namespace Songfeng.Game.Faction;

/// <summary>Dice.</summary>
public sealed partial class GambleModel : ModelBase<GambleModel>;
