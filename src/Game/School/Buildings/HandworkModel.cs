namespace Songfeng.Game.School;

/// <summary>Jewellery, instruments and other fine work.</summary>
public sealed partial class HandworkModel : ModelBase<HandworkModel>;
