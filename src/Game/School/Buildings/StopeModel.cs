namespace Songfeng.Game.School;

/// <summary>The mine.</summary>
public sealed partial class StopeModel : ModelBase<StopeModel>;
