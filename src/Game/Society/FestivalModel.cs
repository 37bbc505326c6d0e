namespace Songfeng.Game.Society;

/// <summary>The festivals of the year.</summary>
public sealed partial class FestivalModel : ModelBase<FestivalModel>;
