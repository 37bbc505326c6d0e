namespace Songfeng.Game.Society;

/// <summary>Whom the game thanks.</summary>
public sealed partial class AppreciateModel : ModelBase<AppreciateModel>;
