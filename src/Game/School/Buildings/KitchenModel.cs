namespace Songfeng.Game.School;

/// <summary>Meals for the members.</summary>
public sealed partial class KitchenModel : ModelBase<KitchenModel>;
