namespace Songfeng.Game.Framework;

/// <summary>The clock: date, season and weather, and the speed at which they pass.</summary>
public sealed partial class TimeModel : ModelBase<TimeModel>;
