namespace Songfeng.Game.Characters;

/// <summary>Wounds and how they heal.</summary>
public sealed partial class InjuryModel : ModelBase<InjuryModel>;
