namespace Songfeng.Game.Production;

/// <summary>The mine.</summary>
public sealed partial class StopeModel : ModelBase<StopeModel>;
