namespace Songfeng.Game.Society;

/// <summary>Strangers who come to test the school.</summary>
public sealed partial class ChallengeModel : ModelBase<ChallengeModel>;
