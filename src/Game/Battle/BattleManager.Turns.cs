namespace Songfeng.Game.Battle;

/// <summary>
/// Whose turn it is. Gauges and wrath fill while everybody rests; the first whose gauge is full acts, and time stands still
/// for the gauges until all others have answered him.
/// </summary>
public sealed partial class BattleManager
{
    public const float FullGauge = 100;
    const float SPPerSecond = 62.5f, AsGoodAsFull = FullGauge - .001f;

    /// <summary>The seconds of this fight, and when the next gauge will be full; null while somebody acts.</summary>
    double now;
    double? ready;
    float filling;

    /// <summary>By now the weakest blow would do: who still stands isn't struck by any.</summary>
    const int MostTurns = 200;

    /// <summary>Nobody gets at anybody, and it would never end.</summary>
    internal bool IsStalemate => entities.Exists(static entity => entity.CurrentTurn > MostTurns);

    /// <summary>Whose turn it is.</summary>
    public BattleEntity? CurrentEntity { get; private set; }

    public static float GetGaugeSpeed(Character character) => character.GetCurrentValue(CharacterPropertyType.AtkSpeed) / 34f + 100;

    /// <summary>Lets so many seconds pass. The fight goes the same way however they are cut up.</summary>
    public void Step(float seconds)
    {
        double end = now + seconds;
        while (StartedBattle && GoOn() is var then && then <= end)
            now = then;
        now = end;
    }

    /// <summary>Does what needs no time; the answer is when there is more to do.</summary>
    double GoOn()
    {
        for (bool any = true; any;)
        {
            any = false;
            foreach (var entity in entities)
                any |= entity.Advance(now);
            if (!StartedBattle)
                return now;
        }
        double then = double.PositiveInfinity;
        bool allRest = true;
        foreach (var entity in entities)
        {
            allRest &= entity.IsResting;
            if (entity.StateEnds > now)
                then = Math.Min(then, entity.StateEnds);
        }
        if (!allRest)
            return then;
        if (ready is null)
            Rest();
        else if (now >= ready)
            GiveTurn();
        return ready ?? now;
    }

    /// <summary>Who acts after whoever does so now, if everybody stays as quick as he is; the quickest come more than once.</summary>
    public void Foresee(List<BattleEntity> next, int turns)
    {
        next.Clear();
        while (next.Count < turns)
        {
            BattleEntity? first = null;
            float soonest = 0;
            foreach (var entity in entities)
            {
                if (!entity.IsAlive)
                    continue;
                int before = entity == CurrentEntity ? 1 : 0;
                foreach (var turn in next)
                    if (turn == entity)
                        before++;
                float wait = (FullGauge * (1 + before) - (entity == CurrentEntity ? FullGauge : entity.SpeedValue)) / entity.GaugeSpeed;
                if (first is null || wait < soonest || wait == soonest && IsQuicker(entity.Character, first.Character))
                    (first, soonest) = (entity, wait);
            }
            if (first is null)
                return;
            next.Add(first);
        }
    }

    void Rest()
    {
        CurrentEntity = null;
        TakeOffBroken();
        if (CheckOver())
            return;
        filling = float.PositiveInfinity;
        foreach (var entity in entities)
            if (entity.IsAlive)
                filling = MathF.Min(filling, (FullGauge - entity.SpeedValue) / entity.GaugeSpeed);
        ready = now + filling;
    }

    /// <summary>Of several who are ready the quickest acts, then the most agile. If he has fallen while all rested, they go on resting.</summary>
    void GiveTurn()
    {
        ready = null;
        if (CheckOver())
            return;
        BattleEntity? first = null;
        foreach (var entity in entities)
        {
            if (!entity.IsAlive)
                continue;
            if (!entity.Character.HasState(ModifierState.NotGainSP))
                entity.SP = MathF.Min(entity.SP + SPPerSecond * filling, Battles.GameData.SPMax);
            entity.SpeedValue = MathF.Min(entity.SpeedValue + entity.GaugeSpeed * filling, FullGauge);
            if (entity.SpeedValue >= AsGoodAsFull && (first is null || IsQuicker(entity.Character, first.Character)))
                first = entity;
        }
        CurrentEntity = first;
        first?.ChangeState(BattleEntityState.TurnStart);
    }

    static bool IsQuicker(Character one, Character other)
    {
        int lead = one.GetCurrentValue(CharacterPropertyType.AtkSpeed) - other.GetCurrentValue(CharacterPropertyType.AtkSpeed);
        return lead != 0 ? lead > 0 : one.GetCurrentValue(CharacterPropertyType.Agility) > other.GetCurrentValue(CharacterPropertyType.Agility);
    }
}
