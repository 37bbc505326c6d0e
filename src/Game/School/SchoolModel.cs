namespace Songfeng.Game.School;

/// <summary>The school itself: name, prestige and members.</summary>
public sealed partial class SchoolModel : ModelBase<SchoolModel>;
