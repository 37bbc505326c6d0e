namespace Songfeng.Game.Society;

/// <summary>Who knows, loves or hates whom.</summary>
public sealed partial class SocialContactModel : ModelBase<SocialContactModel>;
