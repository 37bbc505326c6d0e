namespace Songfeng.Game.School;

/// <summary>Who does what at which hour.</summary>
public sealed partial class ScheduleModel : ModelBase<ScheduleModel>;
