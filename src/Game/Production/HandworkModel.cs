namespace Songfeng.Game.Production;

/// <summary>Jewellery, instruments and other fine work.</summary>
public sealed partial class HandworkModel : ModelBase<HandworkModel>;
