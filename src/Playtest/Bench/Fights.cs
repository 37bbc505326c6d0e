namespace Songfeng.Playtest.Bench;

/// <summary>Five against five whom nobody watches.</summary>
sealed class ForecastFight() : Figure("battle.forecast", "µs", 20)
{
    public override double Measure()
    {
        const int times = 2000;
        using var game = new StartedGame(Shown.Nowhere);
        Crowd.Make(10);
        int[] people = [.. People.UserData.ChrMap.Keys];
        double time = MedianTime(20, () =>
        {
            for (int i = 0; i < times; i++)
                BattleManager.PredictBattle(people.AsSpan(..5), people.AsSpan(5, 5));
        });
        Allocated /= times;
        return time * 1000 / times;
    }
}

/// <summary>The longest a frame waits while nine against nine are tried out before the player.</summary>
sealed class RehearsedRaid() : Figure("battle.rehearsal", "ms", 16)
{
    public override double Measure()
    {
        const int side = 9;
        using var game = new StartedGame(Shown.Nowhere);
        game.Begin();
        Crowd.Make(2 * side);
        int[] people = [.. People.UserData.ChrMap.Keys.TakeLast(2 * side)];
        var fight = new BattleData(BattleType.Invade, "", people[..side], people[side..]);
        return Median(Enumerable.Range(0, 20).Select(_ =>
        {
            var steps = new Rehearsal(fight).Run(static () => { });
            double longest = 0;
            for (bool goesOn = true; goesOn;)
                longest = Math.Max(longest, Milliseconds(() => goesOn = steps.MoveNext()));
            return longest;
        }));
    }
}

/// <summary>The party comes to somebody who is wanted and his three mates, who have heard of it.</summary>
sealed class PractisedRivals() : Figure("battle.practice", "ms", 16)
{
    public override double Measure()
    {
        const int side = 4;
        using var game = new StartedGame(Shown.Nowhere);
        game.Begin();
        Crowd.Make(2 * side);
        int[] people = [.. People.UserData.ChrMap.Keys.TakeLast(2 * side)];
        return Median(Enumerable.Range(0, 20).Select(_ => Milliseconds(() => Rivals.Train([.. people[side..]], [.. people[..side]], lead: .1f))));
    }
}

/// <summary>One of forty decides what he does, and none of his eight wide moves can hit anybody but the last.</summary>
sealed class ChosenMove() : Figure("battle.choice", "ms", 1)
{
    public override double Measure()
    {
        const int side = 20, moves = 8;
        using var game = new StartedGame(Shown.Nowhere);
        game.Begin();
        Crowd.Make(2 * side);
        int[] people = [.. People.UserData.ChrMap.Keys.TakeLast(2 * side)];
        Fight.EnterBattle(new(BattleType.Compete, "", people[..side], people[side..]));
        var wide = Skills.GetAllMartialSkillInfos().Values
            .SelectMany(skill => skill.MovesInfoMap.Values.Select(move => (Skill: new MartialSkillData(skill.ID), Move: move)))
            .Where(found => found.Move is { MovesType: MartialMoveType.Active, Priority: >= 0 } && found.Move.GetProperty(MartialMoveProperty.TargetType) == 0)
            .OrderByDescending(found => BattleGrid.GetCastArea(found.Move).Length * found.Move.GetProperty(MartialMoveProperty.CastDistanceMax))
            .Take(moves).ToList();
        return Fight.Entities.Max(entity =>
        {
            entity.ActiveMoves.Clear();
            entity.ActiveMoves.AddRange(wide);
            return MedianTime(20, () =>
            {
                entity.CurrentAction.Reset();
                Fight.AutoBattleCommand(entity);
            });
        });
    }
}

/// <summary>Everything that one blow sets off between two who have ten sources of effects each.</summary>
sealed class LandedBlow() : Figure("battle.blow", "µs", 10)
{
    public override double Measure()
    {
        const int times = 500, sources = 10, tough = 1_000_000;
        using var game = new StartedGame(Shown.Nowhere);
        game.Begin();
        Crowd.Make(2);
        int[] people = [.. People.UserData.ChrMap.Keys.TakeLast(2)];
        Fight.EnterBattle(new(BattleType.Compete, "", [people[0]], [people[1]]));
        var target = Fight.Entities[0];
        var striker = Fight.Entities[1];
        foreach (var one in Fight.Entities)
            foreach (var state in Modifiers.ModifierInfoMap.Values.Where(static state =>
                state.AttackEffectList is { Count: > 0 } || state.DefenceEffectList is { Count: > 0 })
                .Take(sources))
                one.AddModifier(one, state.ID, Modifier.Lasting, 1);
        BattleManager.FetchEntityAttackMartial(striker);
        striker.CurrentAction.Targets.Add(target);
        double time = MedianTime(20, () =>
        {
            for (int i = 0; i < times; i++)
            {
                target.Character.SetStatRawValue(CharacterPropertyType.HP, tough);
                Blow.Land(striker, target);
            }
        });
        Allocated /= times;
        return time * 1000 / times;
    }
}
