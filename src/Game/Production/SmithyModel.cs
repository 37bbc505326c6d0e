namespace Songfeng.Game.Production;

/// <summary>The forge.</summary>
public sealed partial class SmithyModel : ModelBase<SmithyModel>;
