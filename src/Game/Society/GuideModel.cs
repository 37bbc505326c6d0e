namespace Songfeng.Game.Society;

/// <summary>Hints that are given once.</summary>
public sealed partial class GuideModel : ModelBase<GuideModel>;
