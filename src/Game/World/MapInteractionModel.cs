namespace Songfeng.Game.World;

/// <summary>What the player can do to somebody or something on the map.</summary>
public sealed partial class MapInteractionModel : ModelBase<MapInteractionModel>;
