namespace Songfeng.Game.Production;

/// <summary>Wood, herbs and game.</summary>
public sealed partial class ForestModel : ModelBase<ForestModel>;
