namespace Songfeng.Game.Battle;

/// <summary>What a member of the school has learnt from a fight, and what it has cost him. A friend who helped only stands with them.</summary>
/// <param name="Wounds">By their names.</param>
public readonly record struct BattleReward(Character Member, int Experience, int Potential, IReadOnlyList<string> Wounds);

public sealed partial class BattleManager
{
    /// <summary>
    /// Whoever didn't run and lives on has learnt something, the other side too; from a bout that he has given up as much as he has seen of
    /// it. To be called once.
    /// </summary>
    public List<BattleReward> GiveRewards()
    {
        isTold = true;
        var opponents = entities.Where(static entity => entity.Team == EnemyTeam).Select(static entity => entity.Character).ToList();
        var fighters = entities.Where(static entity => entity.Team == PlayerTeam && entity.Character.IsJoinedSchool).ToList();
        var members = fighters.ConvertAll(static fighter => fighter.Character);
        var friends = entities.Where(static entity => entity.Team == PlayerTeam && !entity.Character.IsJoinedSchool).ToList();
        if (Result == BattleResult.PlayerEscape || IsDeadly)
            return [.. fighters.Concat(friends).Select(WithoutGain)];
        float seen = Result == BattleResult.PlayerSurrender ? 1 - Math.Min(GetLifeLeft(members), GetLifeLeft(opponents)) : 1;
        foreach (var opponent in opponents)
            opponent.ChangeStatRawValue(CharacterPropertyType.Experience, (int)(seen * members.Sum(member => CalcGainExperience(opponent, member))));
        float worth = PotentialFactor(GetEntityCount(PlayerTeam), opponents.Count);
        var rewards = new List<BattleReward>();
        foreach (var fighter in fighters)
        {
            var member = fighter.Character;
            var teachers = opponents.Where(opponent => BattleData!.CanTeach(opponent, member)).ToList();
            int experience = (int)(seen * teachers.Sum(opponent => CalcGainExperience(member, opponent) * (opponent.IsDummy ? 4 : 1)));
            int potential = teachers.Sum(opponent => CalcGainPotential(member, opponent) * (opponent.IsDummy ? 8 : 1));
            potential = (int)MathF.Ceiling(seen * worth * GameRandom.Range(.95f, 1.05f) * potential);
            member.ChangeStatRawValue(CharacterPropertyType.Experience, experience);
            member.AddPotential(potential);
            if (BattleData!.IsPractice && teachers.Exists(static teacher => !teacher.IsDummy) && Schedules.GetScheduleData(member.ID) is { } today)
                today.HasSparred = true;
            rewards.Add(new(member, experience, potential, WoundsOf(fighter)));
        }
        rewards.AddRange(friends.Select(WithoutGain));
        return rewards;

        BattleReward WithoutGain(BattleEntity fighter) => new(fighter.Character, 0, 0, WoundsOf(fighter));

        List<string> WoundsOf(BattleEntity fighter) =>
            fighter.GetWounds(BattleData!.IsFriendly).ConvertAll(static wound => Injuries.GetInjuryInfoByID(wound.Injury)!.GetName());
    }

    /// <summary>From his equals and betters one learns more, and from a victory twice as much.</summary>
    int CalcGainExperience(Character self, Character target)
    {
        int gain = (int)MathF.Ceiling(self.GetCurrentValue(CharacterPropertyType.Wit) / (target.Rank < self.Rank ? 6f : 3f));
        return Result == BattleResult.PlayerWin ? gain : gain / 2;
    }

    int CalcGainPotential(Character self, Character target)
    {
        int lead = self.Rank - target.Rank;
        float factor = Result == BattleResult.PlayerWin
            ? lead switch { > 1 => .7f, < -1 => 1.3f, _ => 1 }
            : 1 - Math.Clamp(-.2f * lead, 0, .9f);
        return (int)MathF.Ceiling(factor * Skills.GetSkillRankData(target.Rank).BattlePotential);
    }

    float PotentialFactor(int ours, int theirs) =>
        (Result != BattleResult.PlayerWin ? .5f : ours.CompareTo(theirs) switch { > 0 => 1.3f, < 0 => 1.7f, _ => 1.5f })
        + (BattleData!.Type is BattleType.Kill or BattleType.Invade ? .1f : 0);
}
