namespace Songfeng.Game.School;

/// <summary>Where manuals are read and written.</summary>
public sealed partial class ClassRoomModel : ModelBase<ClassRoomModel>;
