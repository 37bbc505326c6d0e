namespace Songfeng.Game.Society;

/// <summary>Written quests.</summary>
public sealed partial class QuestModel : ModelBase<QuestModel>;
