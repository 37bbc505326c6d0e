namespace Songfeng.Game.Faction;

/// <summary>The other schools, clans and gangs.</summary>
public sealed partial class AllianceModel : ModelBase<AllianceModel>;
