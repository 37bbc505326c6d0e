namespace Songfeng.Game.Faction;

/// <summary>Strangers who come to test the school.</summary>
public sealed partial class ChallengeModel : ModelBase<ChallengeModel>;
