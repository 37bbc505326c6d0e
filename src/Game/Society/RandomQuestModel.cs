namespace Songfeng.Game.Society;

/// <summary>Small tasks that come up by chance.</summary>
public sealed partial class RandomQuestModel : ModelBase<RandomQuestModel>;
