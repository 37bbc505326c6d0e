namespace Songfeng.Game.Battle;

/// <summary>What a fight leaves.</summary>
partial class BattleEntity
{
    const float LastingHurt = .1f, WholeInjury = 100_000;

    /// <summary>With which he came.</summary>
    readonly ItemData? ownWeapon = character.GetWeapon();

    /// <summary>How far each poison has spread in this fight.</summary>
    readonly Dictionary<int, int> spread = [];

    internal void RecordPoison(int poisonID, int growth) => spread[poisonID] = spread.GetValueOrDefault(poisonID) + growth;

    internal void Leave(bool isFriendly)
    {
        using var states = ListPool<Modifier>.Lend();
        Character.GetModifiers(states);
        foreach (var state in states)
            if (state.Info?.HasFlag(ModifierFlags.UseInBattle) == true && --state.EffectCount < 1)
                Character.RemoveModifier(state);
        TakeUpOwnWeapon();
        if (isFriendly)
            ForgetPoisons();
        foreach (var (injury, progress) in GetWounds(isFriendly))
            Character.AddInjury(injury, progress);
    }

    /// <summary>What he has tried here lies again where it was, and he isn't surprised on the road by what he has in his hand.</summary>
    internal void TakeUpOwnWeapon()
    {
        PickUpWeapon();
        if (ownWeapon is not null)
            Character.TakeUpAgain(ownWeapon);
    }

    /// <summary>What he carries away. Friends spare each other, and nobody asks how a stranger is who has helped.</summary>
    public List<(string Injury, int Progress)> GetWounds(bool isFriendly)
    {
        if (isFriendly || Team == 0 && !IsMissed(Character))
            return [];
        float part = 100f / (Character.GetCurrentValue(CharacterPropertyType.DamageReduce) + 100) / Life;
        return [.. TakenDamageMap.Where(IsLasting).Select(taken => (taken.Key, (int)(part * taken.Value * WholeInjury)))];
    }

    /// <summary>In earnest he would carry something away, whoever he is.</summary>
    internal bool IsHurt => TakenDamageMap.Any(IsLasting);

    bool IsLasting(KeyValuePair<string, int> taken) => (float)taken.Value / Life > LastingHurt;

    int Life => Character.GetMaxValue(CharacterPropertyType.HP);

    /// <summary>Somebody at home looks after his wounds.</summary>
    public static bool IsMissed(Character own) => own.IsJoinedSchool || Entities.IsMate(own.ID);

    /// <summary>Friends have an antidote ready for what they used; and who comes back to a fight that was broken off begins it anew.</summary>
    internal void ForgetPoisons()
    {
        for (int i = Character.PoisonList.Count - 1; i >= 0; i--)
            if (spread.TryGetValue(Character.PoisonList[i], out int growth) && Poisons.GetPoison(Character.PoisonList[i]) is { } poison)
            {
                if ((poison.Progress -= growth) < 1)
                    Character.RemovePoisonByIndex(i);
                else
                    poison.UpdateEffectValue();
            }
        spread.Clear();
    }
}
