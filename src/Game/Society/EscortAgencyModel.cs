namespace Songfeng.Game.Society;

/// <summary>Escorts: orders, convoys and robbers.</summary>
public sealed partial class EscortAgencyModel : ModelBase<EscortAgencyModel>;
