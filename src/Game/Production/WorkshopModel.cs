namespace Songfeng.Game.Production;

/// <summary>Tools and furniture.</summary>
public sealed partial class WorkshopModel : ModelBase<WorkshopModel>;
