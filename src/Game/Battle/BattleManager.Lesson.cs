namespace Songfeng.Game.Battle;

/// <summary>Whoever has lost wants to know why, and what he can do about it.</summary>
public sealed partial class BattleManager
{
    /// <summary>So many tenths of their life are as good as nothing.</summary>
    const int Hair = 2;

    /// <summary>How it looked before the first blow.</summary>
    Prospect foreseen;

    /// <summary>How much was missing, and the plainest reason for it.</summary>
    public string TellWhyLost()
    {
        int ours = GetEntityCount(PlayerTeam), theirs = GetEntityCount(EnemyTeam);
        Character best = Best(PlayerTeam), other = Best(EnemyTeam);
        Character[] standing = [.. entities.Where(static entity => entity.Team == EnemyTeam && entity.IsAlive).Select(static entity => entity.Character)];
        int left = (int)MathF.Round(10f * standing.Sum(static one => one.GetCurrentValue(CharacterPropertyType.HP))
            / Math.Max(1, standing.Sum(static one => one.GetMaxValue(CharacterPropertyType.HP))));
        string who = standing is [var last] ? last.Name : Texts.FormatTextID("Battle.Why.Standing", standing.Length);
        string missing = standing.Length == 0 ? Texts.GetText("Battle.Why.Both")
            : Texts.FormatTextID(left > 0 ? "Battle.Why.Left" : "Battle.Why.Falling", who, left);
        return missing + (theirs > ours ? Texts.FormatTextID("Battle.Why.Outnumbered", ours, theirs)
            : other.Rank > best.Rank ? Texts.FormatTextID("Battle.Why.Outclassed", other.Name, Rank(other), best.Name, Rank(best))
            : foreseen >= Prospect.Unlikely ? Texts.FormatTextID("Battle.Why.Weaker", other.Name)
            : Texts.GetText(left <= Hair ? "Battle.Why.Close" : "Battle.Why.Manner"));

        Character Best(int team) => entities.Where(entity => entity.Team == team).MaxBy(static entity => entity.Character.Rank)!.Character;

        static string Rank(Character character) => Skills.GetSkillRankName(character.Rank);
    }
}
