namespace Songfeng.Game.School;

/// <summary>The forge.</summary>
public sealed partial class SmithyModel : ModelBase<SmithyModel>;
