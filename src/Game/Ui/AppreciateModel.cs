namespace Songfeng.Game.Ui;

/// <summary>Whom the game thanks.</summary>
public sealed partial class AppreciateModel : ModelBase<AppreciateModel>;
