namespace Songfeng.Game.Faction;

/// <summary>Shops and prices.</summary>
public sealed partial class ShopModel : ModelBase<ShopModel>;
