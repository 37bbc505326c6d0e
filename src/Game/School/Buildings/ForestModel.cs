namespace Songfeng.Game.School;

/// <summary>Wood, herbs and game.</summary>
public sealed partial class ForestModel : ModelBase<ForestModel>;
