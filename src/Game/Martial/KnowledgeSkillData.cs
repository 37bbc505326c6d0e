namespace Songfeng.Game.Martial;

/// <summary>What one person knows of something.</summary>
public sealed class KnowledgeSkillData : SkillProgress
{
    public const int MaxLevel = 500;

    /// <summary>So many levels more, and what somebody does with it goes better.</summary>
    public const int LevelsPerStep = 25;

    int level;

    public KnowledgeSkillData(string id, int level = 0) : base(id) => Lvl = level;

    public override int Lvl { get => level; set => level = Math.Clamp(value, 0, MaxLevel); }

    public int Rank => KnowledgeModel.GetKnowledgeRankByLevel(level);

    public override int GetRequireExp() => (level + 1) / LevelsPerStep * 3300 + level * 220 + 2860;

    /// <summary>As with <see cref="MartialSkillData.GainExp"/>.</summary>
    public bool GainExp(Character character, int amount, bool needBook = false)
    {
        var (gained, ranShort) = Rise(character, amount, int.MaxValue, needBook
            ? static (who, id) => who.CanImproveKnowledgeSkill(id, needBook: true, showLog: false)
            : static (who, id) => who.CanImproveKnowledgeSkill(id, needBook: false, showLog: false));
        if (gained == 0)
            return true;
        if (level == MaxLevel)
            Exp = 0;
        character.OnKnowledgeLevelChanged(ID);
        return ranShort;
    }
}
