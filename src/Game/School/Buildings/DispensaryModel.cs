namespace Songfeng.Game.School;

/// <summary>Medicines.</summary>
public sealed partial class DispensaryModel : ModelBase<DispensaryModel>;
