namespace Songfeng.Game.School;

/// <summary>Horses and their trips.</summary>
public sealed partial class StableModel : ModelBase<StableModel>;
