namespace Songfeng.Game.World;

/// <summary>Hidden realms that open for a while.</summary>
public sealed partial class FairylandModel : ModelBase<FairylandModel>;
