namespace Songfeng.Game.School;

/// <summary>The shop that the school keeps.</summary>
public sealed partial class SchoolShopModel : ModelBase<SchoolShopModel>;
