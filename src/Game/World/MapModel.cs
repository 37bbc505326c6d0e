namespace Songfeng.Game.World;

/// <summary>Locations, their regions, and the party on its way.</summary>
public sealed partial class MapModel : ModelBase<MapModel>;
