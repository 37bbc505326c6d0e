namespace Songfeng.Game.World;

/// <summary>Everything that stands somewhere on the map.</summary>
public sealed partial class MapEntityModel : ModelBase<MapEntityModel>;
