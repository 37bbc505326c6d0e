namespace Songfeng.Game.School;

/// <summary>Tools and furniture.</summary>
public sealed partial class WorkshopModel : ModelBase<WorkshopModel>;
