namespace Songfeng.Game.School;

/// <summary>The playhouse of the school.</summary>
public sealed partial class SchoolTheatreModel : ModelBase<SchoolTheatreModel>;
