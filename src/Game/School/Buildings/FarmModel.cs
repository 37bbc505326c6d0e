namespace Songfeng.Game.School;

/// <summary>Fields and crops.</summary>
public sealed partial class FarmModel : ModelBase<FarmModel>;
