namespace Songfeng.Game.School;

/// <summary>The main hall: enrolment and research.</summary>
public sealed partial class MainHallModel : ModelBase<MainHallModel>;
