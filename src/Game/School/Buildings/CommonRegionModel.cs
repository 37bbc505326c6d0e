namespace Songfeng.Game.School;

/// <summary>Premises in the cities that the school can buy.</summary>
public sealed partial class CommonRegionModel : ModelBase<CommonRegionModel>;
