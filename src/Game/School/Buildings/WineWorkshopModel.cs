namespace Songfeng.Game.School;

/// <summary>Wine, from the mash to the jar.</summary>
public sealed partial class WineWorkshopModel : ModelBase<WineWorkshopModel>;
