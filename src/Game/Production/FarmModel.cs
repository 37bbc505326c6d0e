namespace Songfeng.Game.Production;

/// <summary>Fields and crops.</summary>
public sealed partial class FarmModel : ModelBase<FarmModel>;
