namespace Songfeng.Game.Characters;

/// <summary>States that are given in a fight: they can be avoided, and are counted in turns.</summary>
partial class Character
{
    /// <summary>Every live state, kind by kind.</summary>
    internal void GetModifiers(List<Modifier> result)
    {
        for (int kind = 0; kind < ModifierIDMap.Count; kind++)
            foreach (int id in ModifierIDMap.GetAt(kind).Value)
                if (Modifiers.GetModifier(id) is { } modifier)
                    result.Add(modifier);
    }

    /// <summary>
    /// From this turn on for so many, or <see cref="Modifier.Lasting"/>. The answer is the state that he is in now,
    /// null if he has avoided it.
    /// </summary>
    /// <param name="isRenewed">He was in it already, by whoever brings it now if it counts for each of them.</param>
    internal Modifier? AddModifierInBattle(int casterID, string? modifierInfoID, int turn, int rounds, int stack, BattleActionResultData? blow,
        out bool isRenewed)
    {
        isRenewed = false;
        if (stack == 0 || Modifiers.GetModifierInfoByID(ReplaceModifier(modifierInfoID)) is not { } info || Avoids(info))
            return null;
        bool isShared = !info.HasFlag(ModifierFlags.AllowDifferentCaster);
        var held = isShared ? FirstModifier(info.ID) : string.IsNullOrEmpty(info.GroupID) ? ModifierOf(info.ID, casterID) : null;
        isRenewed = held is not null;
        if (held is null)
        {
            if (!TryMakeRoomFor(info))
                return null;
            held = Modifiers.GenerateModifier(info.ID);
            held.OwnerID = ID;
            held.Duration = rounds;
            held.EndTime = turn + rounds;
            held.Stack = info.HasFlag(ModifierFlags.Stackable) ? Math.Clamp(stack, 1, Math.Max(1, info.MaxStack)) : stack;
            ModifiersOf(info.ID).Add(held.ID);
            ApplyModifier(info, held);
        }
        else
        {
            if (held.Duration != Modifier.Lasting)
            {
                if (info.HasFlag(ModifierFlags.DurationStack) && rounds != Modifier.Lasting)
                {
                    held.Duration += rounds;
                    held.EndTime += rounds;
                }
                else if (rounds == Modifier.Lasting || held.EndTime < turn + rounds)
                {
                    held.Duration = rounds;
                    held.EndTime = turn + rounds;
                }
            }
            StackModifier(info, held, stack);
        }
        held.CasterID = casterID;
        held.EffectCount = info.EffectCount;
        held.UpdateValuesOverTime(blow);
        return held;
    }

    /// <summary>His turn is over: finds what has lasted long enough.</summary>
    internal void UpdateModifierTimeInBattle(int turn, List<Modifier> over)
    {
        GetModifiers(over);
        over.RemoveAll(modifier =>
        {
            if (modifier.Duration == Modifier.Lasting || modifier.Info?.HasFlag(ModifierFlags.UseInBattle) != true)
                return true;
            modifier.Duration = Math.Max(0, modifier.EndTime - turn);
            return modifier.Duration > 0;
        });
    }

    /// <summary>He is proof against it: it would never come.</summary>
    internal bool Avoids(string? modifierInfoID) => Modifiers.GetModifierInfoByID(ReplaceModifier(modifierInfoID)) is { } info && Avoids(info);

    bool Avoids(ModifierInfo info)
    {
        if (info.HasFlag(ModifierFlags.CannotAvoid))
            return false;
        bool isBuff = info.HasFlag(ModifierFlags.IsBuff);
        if (!isBuff && HasState(ModifierState.AvoidDebuff) || isBuff && !info.HasFlag(ModifierFlags.MartialActive) && HasState(ModifierState.AvoidBuff)
            || info.HasFlag(ModifierFlags.Poison) && HasState(ModifierState.AvoidPoison))
            return true;
        foreach (var (id, ids) in ModifierIDMap)
            if (ids.Count > 0 && Modifiers.GetModifierInfoByID(id)?.AvoidModifierList.Contains(info.ID) == true)
                return true;
        return false;
    }
}
