namespace Songfeng.Game.Script;

/// <summary>What happens by itself when something else has happened.</summary>
public sealed partial class TriggerModel : ModelBase<TriggerModel>;
