namespace Songfeng.Game.World;

/// <summary>What people on the map intend, and how they weigh it.</summary>
public sealed partial class MapEntityAIModel : ModelBase<MapEntityAIModel>;
