namespace Songfeng.Game.Martial;

/// <summary>The martial arts and their moves.</summary>
public sealed partial class MartialSkillModel : ModelBase<MartialSkillModel>;
