namespace Songfeng.Game.Martial;

/// <summary>The great tournament.</summary>
public sealed partial class MartialCompeteModel : ModelBase<MartialCompeteModel>;
