namespace Songfeng.Game.Framework;

/// <summary>The saved games.</summary>
public sealed partial class ArchiveModel : ModelBase<ArchiveModel>;
