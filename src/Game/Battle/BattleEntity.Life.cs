namespace Songfeng.Game.Battle;

/// <summary>Damage that is about to be taken. Whoever is struck may still change it.</summary>
public sealed class ReceivedDamageData
{
    public int Damage;
    public BattleDamageType Type;
    public string? InjuryID;
}

/// <summary>How a fighter loses and wins life and force, falls and stands up again.</summary>
partial class BattleEntity
{
    /// <summary>Two masters could go on for ever; from this turn on everything hurts a weary body more and more.</summary>
    const int Weary = 10;
    const float MorePerTurn = .3f;

    /// <summary>One blow may set off others before it has landed.</summary>
    readonly List<ReceivedDamageData> received = [new()];
    int depth;

    /// <summary>How often each row of a source has acted in this fight.</summary>
    internal Dictionary<((string ID, bool IsSetIn) Source, int Row, string Name), int> EffectCounts { get; } = [];

    /// <summary>Damage taken by the hurt that it leaves, and dealt by whom it hit.</summary>
    public Dictionary<string, int> TakenDamageMap { get; } = [];
    public Dictionary<int, int> DamageMap { get; } = [];

    /// <summary>What everything that hits him is multiplied by.</summary>
    internal float Frailty => Character.GetCurrentValue(CharacterPropertyType.ReceiveDamage) * .01f * (1 + MorePerTurn * Math.Max(0, CurrentTurn - Weary));

    /// <summary>What was last said of how he looks.</summary>
    internal DamageStatusInfo? ToldCondition { get; set; }

    /// <summary>Who has felled him.</summary>
    public BattleEntity? Murderer { get; private set; }

    /// <summary>What is about to hit him; nothing most of the time.</summary>
    internal ReceivedDamageData Pending => received[depth];

    /// <summary>The answer is what is left after everything that he has against it.</summary>
    public int ReceiveDamage(BattleEntity? attacker, float damage, BattleDamageType type, string? injuryID, bool showMsg = true)
    {
        if (type != BattleDamageType.Special)
            damage *= Frailty;
        if (++depth == received.Count)
            received.Add(new());
        Pending.Damage = (int)MathF.Ceiling(damage);
        Pending.Type = type;
        Pending.InjuryID = injuryID;
        CombatSources.Defend(this, attacker, CombatEffectTriggerType.BeforeDamaged);
        int taken = Pending.Damage;
        if (taken >= 1)
        {
            Character.ChangeStatRawValue(CharacterPropertyType.HP, -taken);
            if (Character.GetCurrentValue(CharacterPropertyType.HP) <= 0)
                Die(attacker, ignoreUndead: false);
            if (injuryID is not null)
                TakenDamageMap[injuryID] = TakenDamageMap.GetValueOrDefault(injuryID) + taken;
            if (attacker is not null)
                attacker.DamageMap[ID] = attacker.DamageMap.GetValueOrDefault(ID) + taken;
            if (NameOf(type) is { } name)
                EventDispatcher.Broadcast(Events.Battle.Shout, ID, Texts.FormatTextID(name, taken));
            else
                EventDispatcher.Broadcast(Events.Battle.ChangeLife, ID, -taken);
            if (showMsg)
                Fight.TellDamage(type, attacker, this, taken);
            CombatSources.Defend(this, attacker, CombatEffectTriggerType.AfterDamaged);
            BattleManager.Fire(CustomFunctionType.GenericEntityDamaged, this, attacker, this);
        }
        depth--;
        return taken;

        // What doesn't come from a blow says so, with its number.
        static string? NameOf(BattleDamageType type) => type switch
        {
            BattleDamageType.Return => "Battle.ShowReturn",
            BattleDamageType.Fanzhen => "Battle.ShowRecoil",
            BattleDamageType.Poison => "Battle.ShowPoison",
            _ => null,
        };
    }

    public void Die(BattleEntity? murderer, bool ignoreUndead)
    {
        if (!IsAlive)
            return;
        if (!ignoreUndead && Character.HasState(ModifierState.Undead))
        {
            Character.SetStatRawValue(CharacterPropertyType.HP, 1);
            return;
        }
        IsAlive = false;
        Murderer = murderer;
        Fight.DeadEntityIDList.Add(ID);
    }

    /// <summary>Only before he lies on the ground.</summary>
    public void Revive()
    {
        if (IsAlive || State == BattleEntityState.Fall)
            return;
        IsAlive = true;
        Fight.DeadEntityIDList.Remove(ID);
        Character.SetStatRawValue(CharacterPropertyType.HP, 1);
    }

    public void RestoreHP(int value, bool showMsg) =>
        Restore(CharacterPropertyType.HP, CharacterPropertyType.HPRecover, value, showMsg ? "Battle.RegainsLife" : null);

    public void RestoreMP(int value, bool showMsg) =>
        Restore(CharacterPropertyType.MP, CharacterPropertyType.MPRecover, value, showMsg ? "Battle.RegainsForce" : null);

    public void ReduceHP(int value)
    {
        Character.ChangeStatRawValue(CharacterPropertyType.HP, -value);
        EventDispatcher.Broadcast(Events.Battle.ChangeLife, ID, -value);
        Tell(value, "Fight.LosesLife");
    }

    public void ReduceMP(int value, bool showMsg)
    {
        Character.ChangeStatRawValue(CharacterPropertyType.MP, -value);
        if (showMsg)
            Tell(value, "Battle.LosesForce");
        SufferPoisons(PoisonTriggerType.OnCostMP);
        TellStates(CustomFunctionType.ModifierCostMP, value);
    }

    public void ReduceSP(int value)
    {
        SP = Math.Clamp(SP - value, 0, Battles.GameData.SPMax);
        Tell(value, "Battle.LosesSpirit");
    }

    /// <summary>With his wounds he can't have all his life, however long he rests.</summary>
    public bool IsHeldBack => Character.GetStat(CharacterPropertyType.HP)!.GetEffectivePercentage() < 100;

    /// <summary>What would be left with him of so much.</summary>
    int Gain(CharacterPropertyType pool, CharacterPropertyType ease, int value) =>
        Math.Min((int)((1 + Character.GetCurrentValue(ease) * .01f) * value), Lacks(pool));

    int Lacks(CharacterPropertyType pool) => Character.GetStat(pool)!.EffectiveMaxValue - Character.GetCurrentValue(pool);

    void Restore(CharacterPropertyType pool, CharacterPropertyType ease, int value, string? line)
    {
        int change = Gain(pool, ease, value);
        if (change != 0)
            Character.ChangeStatRawValue(pool, change);
        // Whoever lacks nothing feels nothing.
        if (change < 1)
            return;
        if (pool == CharacterPropertyType.HP)
            EventDispatcher.Broadcast(Events.Battle.ChangeLife, ID, change);
        if (line is not null)
            Tell(change, line);
        SufferPoisons(pool == CharacterPropertyType.HP ? PoisonTriggerType.OnRecoverHP : PoisonTriggerType.OnRecoverMP);
    }

    void Tell(int value, string line) => Fight.Tell(Texts.GetText(line), this, this, value);
}
