namespace Songfeng.Game.School;

/// <summary>Poisons, and who carries them in the blood.</summary>
public sealed partial class PoisonModel : ModelBase<PoisonModel>;
