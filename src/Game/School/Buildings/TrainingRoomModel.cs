namespace Songfeng.Game.School;

/// <summary>Where members practise together.</summary>
public sealed partial class TrainingRoomModel : ModelBase<TrainingRoomModel>;
