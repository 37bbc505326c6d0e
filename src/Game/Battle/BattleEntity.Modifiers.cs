namespace Songfeng.Game.Battle;

/// <summary>The states that he is in, for some turns of his: how they come, what they do and how they end.</summary>
partial class BattleEntity
{
    /// <summary>What was knocked out of his hand; he picks it up when he can.</summary>
    ItemData? unarmedWeapon;
    bool isPoisonActing;

    /// <summary>For so many turns of his, or <see cref="Modifier.Lasting"/>.</summary>
    /// <param name="blow">What has brought it, if he was struck: a wound may bleed by it.</param>
    public void AddModifier(BattleEntity caster, string? modifierID, int rounds, int stack, BattleActionResultData? blow = null)
    {
        if (Character.AddModifierInBattle(caster.Character.ID, modifierID, CurrentTurn, rounds, stack, blow, out bool isRenewed)
            is not { Info: { } info } modifier)
            return;
        EventDispatcher.Broadcast(Events.Battle.Shout, ID,
            $"<color={(info.HasFlag(ModifierFlags.IsBuff) ? "#00ff00" : "#ff0000")}>{info.GetName()}</color>");
        if (info.HasState(ModifierState.Disarm) && Character.GetWeapon() is { } weapon)
        {
            unarmedWeapon = weapon;
            Unequip(weapon);
            Fight.Spare(weapon);
        }
        TellState(isRenewed ? CustomFunctionType.ModifierRefresh : CustomFunctionType.ModifierAdded, modifier, blow: blow);
    }

    /// <summary>He is in it so many times and stays so; 0 ends it.</summary>
    public void KeepModifier(string modifierID, int stack)
    {
        if (stack < 1)
            Character.RemoveModifier(modifierID);
        else if (!Character.SetModifierStack(modifierID, stack))
            AddModifier(this, modifierID, Modifier.Lasting, stack);
    }

    /// <summary>His turn begins: wounds bleed, poisons burn, good states mend.</summary>
    void SufferStates()
    {
        using var states = ListPool<Modifier>.Lend();
        Character.GetModifiers(states);
        foreach (var state in states)
            if (state.ValuesOverTime is { Count: > 0 })
                Suffer(state, state.Info!);
    }

    void Suffer(Modifier state, ModifierInfo info)
    {
        if (info.Words.GetText("EffectDesc") is { Length: > 0 } felt && !Fight.TellFresh(felt, this, this))
            Fight.Tell(Texts.FormatTextID("Battle.InShort.State", info.GetName()), this, this);
        for (int i = 0; i < info.EffectOverTimes!.Count && i < state.ValuesOverTime!.Count; i++)
        {
            var effect = info.EffectOverTimes[i];
            var pool = effect.EffectFlag == 0 ? CharacterPropertyType.HP : CharacterPropertyType.MP;
            float value = state.ValuesOverTime[i] * (effect.IsPercentage ? .01f * Character.GetMaxValue(pool) : 1);
            bool isSpread = effect is { Cumulate: true, IsPercentage: false };
            // What nobody has given a length is over with the last of it.
            if (isSpread)
                value = MathF.Min(value, state.TotalDamage);
            bool isHP = pool == CharacterPropertyType.HP;
            if (info.HasFlag(ModifierFlags.IsBuff))
            {
                if (isHP)
                    RestoreHP((int)MathF.Ceiling(value), showMsg: true);
                else
                    RestoreMP((int)MathF.Ceiling(value), showMsg: true);
                continue;
            }
            if (isHP && isSpread)
                state.TotalDamage = MathF.Max(0, state.TotalDamage - value);
            // No armour keeps force in.
            SufferFrom(state, value, pool, isHP ? effect.DamageType : BattleDamageType.Special, effect.InjuryID);
        }
    }

    /// <summary>It costs him life or force, as far as he cannot withstand it.</summary>
    internal void SufferFrom(Modifier state, float damage, CharacterPropertyType pool, BattleDamageType type, string? injuryID)
    {
        if (state.Info!.HasFlag(ModifierFlags.Poison) && type != BattleDamageType.Poison)
            damage = Withstand(damage, BattleDamageType.Poison);
        damage = MathF.Ceiling(Withstand(damage, type));
        if (damage < 1)
            return;
        if (pool == CharacterPropertyType.HP)
            ReceiveDamage(Fight.GetEntityByChrID(state.CasterID), damage, type, injuryID);
        else
            ReduceMP((int)damage, showMsg: true);
    }

    /// <summary>What his defence leaves of damage that comes from no blow.</summary>
    internal float Withstand(float damage, BattleDamageType type)
    {
        return damage * type switch
        {
            BattleDamageType.WaiGong => Through(CharacterPropertyType.Def),
            BattleDamageType.NeiGong => Through(CharacterPropertyType.ForceDef),
            BattleDamageType.Poison => Character.PoisonSuffered,
            _ => 1,
        };

        float Through(CharacterPropertyType defence) => 1 - CharacterStatUtility.CalcDefDamageReduction(Character.GetCurrentValue(defence));
    }

    /// <summary>Poisons act at their own moments. What one of them does sets off no other, or two could go on for ever.</summary>
    void SufferPoisons(PoisonTriggerType moment)
    {
        if (isPoisonActing)
            return;
        isPoisonActing = true;
        for (int i = Character.PoisonList.Count - 1; i >= 0; i--)
            if (Poisons.GetPoison(Character.PoisonList[i]) is not { } poison || poison.Status == InjuryStatus.Untreated && poison.TakeEffect(moment))
                Character.RemovePoisonByIndex(i);
        isPoisonActing = false;
    }

    /// <summary>His turn ends: some states have lasted long enough.</summary>
    void CountDownStates()
    {
        using var over = ListPool<Modifier>.Lend();
        Character.UpdateModifierTimeInBattle(CurrentTurn, over);
        foreach (var modifier in over)
        {
            Fight.Tell(modifier.Info!.Words.GetText("RemoveDesc"), this, this);
            TellState(CustomFunctionType.ModifierOver, modifier);
            Character.RemoveModifier(modifier);
        }
        if (!Character.HasState(ModifierState.Disarm))
            PickUpWeapon();
    }

    /// <summary>Also when the fight is over or broken off: what nobody has in his hand or his bags is lost with the saved game.</summary>
    internal void PickUpWeapon()
    {
        if (unarmedWeapon is not { } weapon)
            return;
        unarmedWeapon = null;
        Equip(weapon, equipFromList: false, reserveTakenDownItem: true);
    }

    /// <summary>Some states need whoever has brought them.</summary>
    void EndStatesOf(int casterID)
    {
        using var states = ListPool<Modifier>.Lend();
        Character.GetModifiers(states);
        foreach (var state in states)
            if (state.CasterID == casterID && state.Info?.HasFlag(ModifierFlags.RemoveOnCasterDie) == true)
                Character.RemoveModifier(state);
    }
}
