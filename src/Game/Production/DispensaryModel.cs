namespace Songfeng.Game.Production;

/// <summary>Medicines.</summary>
public sealed partial class DispensaryModel : ModelBase<DispensaryModel>;
