namespace Songfeng.Game.Item;

/// <summary>How things are made, and which ways the school knows.</summary>
public sealed partial class RecipeModel : ModelBase<RecipeModel>;
