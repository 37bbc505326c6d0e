namespace Songfeng.Game.School;

/// <summary>The queues of all workshops.</summary>
public sealed partial class ProduceModel : ModelBase<ProduceModel>;
