namespace Songfeng.Game.School;

/// <summary>Who lives where.</summary>
public sealed partial class HouseModel : ModelBase<HouseModel>;
