namespace Songfeng.Game.School;

/// <summary>Clothes.</summary>
public sealed partial class TailorModel : ModelBase<TailorModel>;
