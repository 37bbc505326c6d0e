namespace Songfeng.Game.World;

/// <summary>Trees, rocks and other things of the surroundings.</summary>
public sealed partial class EnvironmentObjModel : ModelBase<EnvironmentObjModel>;
