namespace Songfeng.Game.Production;

/// <summary>Horses and their trips.</summary>
public sealed partial class StableModel : ModelBase<StableModel>;
