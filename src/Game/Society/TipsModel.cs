namespace Songfeng.Game.Society;

/// <summary>Short notices on the main screen.</summary>
public sealed partial class TipsModel : ModelBase<TipsModel>;
