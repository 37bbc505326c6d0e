namespace Songfeng.Game.Characters;

/// <summary>Meridians, and the true qi that flows in them.</summary>
public sealed partial class ChannelModel : ModelBase<ChannelModel>;
