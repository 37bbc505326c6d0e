namespace Songfeng.Game.World;

/// <summary>The dead that lie on the map.</summary>
public sealed partial class CorpseModel : ModelBase<CorpseModel>;
