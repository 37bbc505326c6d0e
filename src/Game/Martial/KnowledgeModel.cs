namespace Songfeng.Game.Martial;

/// <summary>Skills beside the martial arts.</summary>
public sealed partial class KnowledgeModel : ModelBase<KnowledgeModel>;
