namespace Songfeng.Game.Script;

/// <summary>The functions that scripts call.</summary>
public sealed partial class FunctionModel : ModelBase<FunctionModel>;
