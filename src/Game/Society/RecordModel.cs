namespace Songfeng.Game.Society;

/// <summary>The log of messages.</summary>
public sealed partial class RecordModel : ModelBase<RecordModel>;
