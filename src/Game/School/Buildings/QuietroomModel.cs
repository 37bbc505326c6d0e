namespace Songfeng.Game.School;

/// <summary>Where members retreat to meditate.</summary>
public sealed partial class QuietroomModel : ModelBase<QuietroomModel>;
