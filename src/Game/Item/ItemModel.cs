namespace Songfeng.Game.Item;

/// <summary>All things that can be owned: storehouse, backpack and money.</summary>
public sealed partial class ItemModel : ModelBase<ItemModel>;
