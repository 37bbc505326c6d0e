namespace Songfeng.Game.Society;

/// <summary>Shops and prices.</summary>
public sealed partial class ShopModel : ModelBase<ShopModel>;
