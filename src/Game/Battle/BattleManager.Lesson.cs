namespace Songfeng.Game.Battle;

/// <summary>Whoever has lost wants to know why, and what he can do about it.</summary>
public sealed partial class BattleManager
{
    /// <summary>Whoever strikes so much harder than the other, or has so much more life, wins by that.</summary>
    const float Decisive = 1.5f;

    /// <summary>
    /// Of ten blows so many go into backs if somebody looks for them, and if he doesn't; and so much of their life can a whole side lose
    /// without anybody falling.
    /// </summary>
    const float Seeking = .4f, Careless = .3f, Scattered = .4f;

    /// <summary>Whoever has let so many turns pass, and more than he has struck blows, has forgotten how.</summary>
    const int ManyWaits = 5;

    /// <summary>The blows of each side, and how many of them came from behind.</summary>
    readonly (int All, int FromBehind)[] blows = new (int, int)[2];

    /// <summary>So often the player has let somebody wait.</summary>
    int waits;

    /// <summary>Nobody of the player's side lives on, as he was told before.</summary>
    public bool IsDeadly => Result == BattleResult.PlayerLose && BattleData is { IsDeadly: true };

    /// <summary>It goes on without them.</summary>
    bool HaveFallen => IsDeadly && !BattleData!.Players.Contains(People.LeaderChrID);

    /// <summary>Whoever has lost his people hears nothing else first. Why it came so stands in the chronicle when they have been named.</summary>
    public string TellDefeat() => (IsDeadly ? Texts.GetText("Battle.Why.Dead") : "") + (HaveFallen ? "" : TellWhyLost());

    /// <summary>How much was missing, and the plainest reason for it.</summary>
    public string TellWhyLost()
    {
        Character[] standing = [.. entities.Where(static entity => entity.Team == EnemyTeam && entity.IsAlive).Select(static entity => entity.Character)];
        int left = (int)MathF.Round(10 * GetLifeLeft(standing));
        string who = standing is [var last] ? last.Name : Texts.FormatTextID("Battle.Why.Standing", standing.Length);
        string missing = standing.Length == 0 ? Texts.GetText("Battle.Why.Both")
            : Texts.FormatTextID(left > 0 ? "Battle.Why.Left" : "Battle.Why.Falling", who, left);
        return missing + TellWhatDecided(standing);
    }

    internal void CountBlow(int team, bool isFromBehind)
    {
        blows[team].All++;
        blows[team].FromBehind += isFromBehind ? 1 : 0;
    }

    internal void CountWait() => waits++;

    /// <summary>Whoever could have won wants to hear what he did wrong, not that the others were better.</summary>
    string TellWhatDecided(Character[] standing)
    {
        if (waits >= ManyWaits && waits > blows[PlayerTeam].All)
            return Texts.FormatTextID("Battle.Why.Idle", waits);
        string? better = BattleData!.Foreseen <= Prospect.Open ? null
            : TellWhoWasBetter() ?? (BattleData.Foreseen is null ? null : TellWhatHelps("Battle.Why.Weaker", Best(EnemyTeam).Name));
        return better is null ? TellHowItWasFought(standing) : better + TellWhereTheyStood("Battle.Why.Behind");
    }

    /// <summary>In what they were better, and what he can do about it. What would have helped the dead, nobody asks.</summary>
    string TellWhatHelps(string reason, params ReadOnlySpan<object?> about) =>
        Texts.FormatTextID(reason, about) + (!HaveFallen && Remedy.Tell(BattleData!) is { } help ? help + "。" : Texts.GetText(reason + ".Help"));

    string TellHowItWasFought(Character[] standing)
    {
        if (TellWhereTheyStood("Battle.Why.Front") is { } place)
            return place;
        float wounds = standing.Sum(static one => one.GetMaxValue(CharacterPropertyType.HP) - one.GetCurrentValue(CharacterPropertyType.HP));
        return standing.Length > 1 && wounds > Scattered * AllOf(EnemyTeam).Sum(static one => one.GetMaxValue(CharacterPropertyType.HP))
            ? Texts.FormatTextID("Battle.Why.Scattered", standing.Length)
            : Texts.GetText(Result == BattleResult.PlayerSurrender ? "Battle.Why.GaveUp" : "Battle.Why.Luck");
    }

    /// <summary>Null unless the others were behind them, and they didn't care.</summary>
    string? TellWhereTheyStood(string line)
    {
        float theirs = FromBehind(EnemyTeam);
        return theirs > Seeking && FromBehind(PlayerTeam) < Careless ? Texts.FormatTextID(line, (int)MathF.Round(10 * theirs)) : null;

        float FromBehind(int team) => (float)blows[team].FromBehind / Math.Max(1, blows[team].All);
    }

    /// <summary>Null if nobody was so much better that it shows.</summary>
    string? TellWhoWasBetter()
    {
        int ours = GetEntityCount(PlayerTeam), theirs = GetEntityCount(EnemyTeam);
        Character best = Best(PlayerTeam), other = Best(EnemyTeam);
        float harm = HarmInTurn(EnemyTeam), ownHarm = HarmInTurn(PlayerTeam), life = MeanLife(EnemyTeam), ownLife = MeanLife(PlayerTeam);
        float harder = harm / Math.Max(1, ownHarm), tougher = life / Math.Max(1, ownLife);
        // Two more hands strike, and are struck in somebody's place.
        float more = MathF.Pow((float)theirs / ours, 2);
        return theirs > ours && more > harder * tougher ? Texts.FormatTextID("Battle.Why.Outnumbered", ours, theirs)
            : other.Rank > best.Rank + 1 ? Outclassed()
            : harder >= Decisive && harder >= tougher ? TellWhatHelps("Battle.Why.Blows", MathF.Round(harm), MathF.Round(ownHarm))
            : tougher >= Decisive ? TellWhatHelps("Battle.Why.Life", MathF.Round(life), MathF.Round(ownLife))
            : other.Rank > best.Rank ? Outclassed()
            : theirs > ours ? Texts.FormatTextID("Battle.Why.Outnumbered", ours, theirs)
            : null;

        float HarmInTurn(int team) => (float)entities.Where(one => one.Team == team).Sum(static one => one.DamageMap.Values.Sum())
            / Math.Max(1, entities.Where(one => one.Team == team).Sum(static one => one.CurrentTurn));

        float MeanLife(int team) => (float)AllOf(team).Average(static one => one.GetMaxValue(CharacterPropertyType.HP));

        string Outclassed() => TellWhatHelps("Battle.Why.Outclassed", other.Name, Rank(other), best.Name, Rank(best));

        static string Rank(Character character) => Skills.GetSkillRankName(character.Rank);
    }

    Character Best(int team) => AllOf(team).MaxBy(static one => one.Rank)!;

    /// <summary>How much more of its life the player's side has left than the other.</summary>
    internal float Lead => GetLifeLeft(AllOf(PlayerTeam)) - GetLifeLeft(AllOf(EnemyTeam));

    /// <summary>How often somebody of the player's side has had his turn.</summary>
    internal int OwnTurns => entities.Where(static entity => entity.Team == PlayerTeam).Sum(static entity => entity.CurrentTurn);

    Character[] AllOf(int team) => [.. entities.Where(entity => entity.Team == team).Select(static entity => entity.Character)];

    /// <summary>How much of all their life together these people have left, 0 to 1.</summary>
    static float GetLifeLeft(IReadOnlyCollection<Character> people) =>
        (float)people.Sum(static one => one.GetCurrentValue(CharacterPropertyType.HP))
            / Math.Max(1, people.Sum(static one => one.GetMaxValue(CharacterPropertyType.HP)));
}
