namespace Songfeng.Game.Battle;

/// <summary>Whoever has lost wants to know why, and what he can do about it.</summary>
public sealed partial class BattleManager
{
    /// <summary>The plainest reason for a defeat.</summary>
    public string TellWhyLost()
    {
        int ours = GetEntityCount(PlayerTeam), theirs = GetEntityCount(EnemyTeam);
        Character best = Best(PlayerTeam), other = Best(EnemyTeam);
        return theirs > ours ? Texts.FormatTextID("Battle.Why.Outnumbered", Texts.GetChineseAmount(ours), Texts.GetChineseAmount(theirs))
            : other.Rank > best.Rank ? Texts.FormatTextID("Battle.Why.Outclassed", other.Name, Rank(other), best.Name, Rank(best))
            : Texts.GetText("Battle.Why.Close");

        Character Best(int team) => entities.Where(entity => entity.Team == team).MaxBy(static entity => entity.Character.Rank)!.Character;

        static string Rank(Character character) => Skills.GetSkillRankName(character.Rank);
    }
}
