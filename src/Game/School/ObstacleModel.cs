namespace Songfeng.Game.School;

/// <summary>What has to be cleared away on the home estate.</summary>
public sealed partial class ObstacleModel : ModelBase<ObstacleModel>;
