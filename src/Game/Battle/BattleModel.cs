namespace Songfeng.Game.Battle;

/// <summary>The tables of the battle.</summary>
public sealed partial class BattleModel : ModelBase<BattleModel>;
