namespace Songfeng.Game.Data;

/// <summary>Music and sounds of the game.</summary>
public sealed partial class AudioModel : ModelBase<AudioModel>;
