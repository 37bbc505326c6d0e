namespace Songfeng.Game.School;

/// <summary>Buildings and their construction.</summary>
public sealed partial class BuildingModel : ModelBase<BuildingModel>;
