namespace Songfeng.Game.Production;

/// <summary>Clothes.</summary>
public sealed partial class TailorModel : ModelBase<TailorModel>;
