namespace Songfeng.Game.Society;

/// <summary>Crime, warrants and prison.</summary>
public sealed partial class CriminalModel : ModelBase<CriminalModel>;
