namespace Songfeng.Game.Society;

/// <summary>Dice.</summary>
public sealed partial class GambleModel : ModelBase<GambleModel>;
