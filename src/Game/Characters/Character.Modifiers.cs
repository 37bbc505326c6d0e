namespace Songfeng.Game.Characters;

/// <summary>The states that a person is in: how they come, grow and pass.</summary>
public sealed partial class Character
{
    /// <summary>Ids of live states by their kind, in the order in which the kinds first came. Lists may be empty.</summary>
    public OrderedDictionary<string, List<int>> ModifierIDMap { get; private set; } = [];

    /// <summary>
    /// For so many game minutes, or <see cref="Modifier.Lasting"/>. What is counted in the turns of a fight goes with the next one.
    /// </summary>
    public void AddModifier(string? modifierInfoID, int duration, int stack)
    {
        if (Modifiers.GetModifierInfoByID(ReplaceModifier(modifierInfoID)) is not { } info)
            return;
        if (info.HasFlag(ModifierFlags.UseInBattle))
            duration = Modifier.Lasting;
        int end = Time.TotalMinutes + duration + 1;
        var held = FirstModifier(info.ID);
        bool isRenewed = held is not null;
        if (held is not null)
        {
            StackModifier(info, held, stack);
            // What lasts goes on lasting.
            if (held.Duration != Modifier.Lasting)
            {
                if (duration == Modifier.Lasting)
                    held.Duration = Modifier.Lasting;
                else if (info.HasFlag(ModifierFlags.DurationStack))
                {
                    held.Duration += duration;
                    held.EndTime += duration;
                }
                else if (held.Duration < duration)
                {
                    held.Duration = duration;
                    held.EndTime = end;
                }
            }
        }
        else
        {
            if (!TryMakeRoomFor(info))
                return;
            held = Modifiers.GenerateModifier(info.ID);
            held.OwnerID = ID;
            held.Duration = duration;
            held.EndTime = duration == Modifier.Lasting ? 0 : end;
            held.Stack = info.HasFlag(ModifierFlags.Stackable) && info.MaxStack > 0 ? Math.Clamp(stack, 1, info.MaxStack) : Math.Max(stack, 1);
            ModifiersOf(info.ID).Add(held.ID);
            ApplyModifier(info, held);
        }
        held.EffectCount = info.EffectCount;
        held.UpdateValuesOverTime();
        ModifierModel.Tell(isRenewed ? CustomFunctionType.ModifierRefresh : CustomFunctionType.ModifierAdded, held);
    }

    /// <summary>A state that the game itself brings, by what it is for: "Hungry".</summary>
    public void AddStaticModifier(string? key, int duration = Modifier.Lasting, int stack = 1) =>
        AddModifier(Modifiers.GetStaticModifierID(key), duration, stack);

    public void RemoveStaticModifier(string? key) => RemoveModifier(Modifiers.GetStaticModifierID(key));

    public void SetStaticModifier(string key, bool on)
    {
        if (on)
            AddStaticModifier(key);
        else
            RemoveStaticModifier(key);
    }

    /// <summary>Every state of the kind, or of the one that a trait has made of it.</summary>
    public void RemoveModifier(string? modifierInfoID)
    {
        if (ModifierIDMap.Count == 0)
            return;
        if (!HaveModifier(modifierInfoID))
            modifierInfoID = ReplaceModifier(modifierInfoID);
        if (string.IsNullOrEmpty(modifierInfoID) || !ModifierIDMap.TryGetValue(modifierInfoID, out var ids))
            return;
        for (int i = ids.Count - 1; i >= 0; i--)
            if (Modifiers.GetModifier(ids[i]) is { } modifier)
                RemoveModifier(modifier);
            else
                ids.RemoveAt(i);
    }

    /// <summary>False if he isn't in this state.</summary>
    public bool SetModifierStack(string modifierInfoID, int stack)
    {
        if (FirstModifier(modifierInfoID) is not { Info: { } info } modifier)
            return false;
        SetModifierStack(info, modifier, Math.Clamp(stack, 1, info.MaxStack));
        return true;
    }

    /// <summary>So many stacks; the whole state with the last one.</summary>
    public void RemoveModifier(Modifier? modifier, int removeCount)
    {
        if (modifier?.Info is not { } info || removeCount < 1)
            return;
        if (modifier.Stack <= removeCount)
            RemoveModifier(modifier);
        else
            SetModifierStack(info, modifier, modifier.Stack - removeCount);
    }

    /// <summary>Every state of the group.</summary>
    public void RemoveGroupModifier(string? groupID)
    {
        while (FirstModifierOfGroup(groupID) is { } modifier)
            RemoveModifier(modifier);
    }

    public void RemoveModifier(Modifier modifier)
    {
        IsSteady = false;
        Modifiers.RemoveModifier(modifier.ID);
        if (!ModifierIDMap.TryGetValue(modifier.InfoID, out var ids) || !ids.Remove(modifier.ID))
            return;
        if (modifier.Info is { } info)
            CharacterStatUtility.SetProperties(this, info.Properties, modifier.CacheValues, SetPropertiesAction.UnUse, updateRelateProperty: true);
        EventDispatcher.Broadcast(Events.Character.RemoveModifier, ID, modifier.ID);
    }

    /// <summary>The state that weighs most on his mind; null if none does.</summary>
    public ModifierInfo? FindWorry() => ModifierIDMap.Values.SelectMany(static ids => ids).Select(Modifiers.GetModifier).OfType<Modifier>()
        .Where(static state => state.GetChange(CharacterPropertyType.Mood) < 0).MinBy(static state => state.GetChange(CharacterPropertyType.Mood))?.Info;

    /// <summary>Nothing weighs on him like a death. Nobody leaves those for it who have lost the same friend.</summary>
    public bool Mourns => Modifiers.GetStaticModifierID(IDs.RelativeDie) is var grief && HaveModifier(grief) && FindWorry()?.ID == grief;

    public bool HaveModifier(string? modifierInfoID) => modifierInfoID is not null && ModifierIDMap.TryGetValue(modifierInfoID, out var ids) && ids.Count > 0;

    public bool HasState(ModifierState state)
    {
        foreach (var (id, ids) in ModifierIDMap)
            if (ids.Count > 0 && Modifiers.GetModifierInfoByID(id)?.HasState(state) == true)
                return true;
        return false;
    }

    /// <summary>Lets the states pass whose time has come. False if no other will.</summary>
    public bool UpdateModifierTime()
    {
        int now = Time.TotalMinutes;
        bool isPassing = false;
        using var over = ListPool<Modifier>.Lend();
        for (int kind = 0; kind < ModifierIDMap.Count; kind++)
        {
            var ids = ModifierIDMap.GetAt(kind).Value;
            // In a long life one has been in every state once.
            if (ids.Count == 0)
                ModifierIDMap.RemoveAt(kind--);
            for (int i = ids.Count - 1; i >= 0; i--)
                if (Modifiers.GetModifier(ids[i]) is not { Info: { } info } modifier)
                    ids.RemoveAt(i);
                else if (modifier.Duration != Modifier.Lasting && (info.Flags & (ModifierFlags.UseInBattle | ModifierFlags.MartialActive)) == 0)
                {
                    isPassing = true;
                    if ((modifier.Duration = modifier.EndTime - now) < 1)
                        over.Add(modifier);
                }
        }
        foreach (var modifier in over)
        {
            ModifierModel.Tell(CustomFunctionType.ModifierOver, modifier);
            RemoveModifier(modifier);
        }
        return isPassing;
    }

    /// <summary>Of a group only the highest level stays: what is no higher than the new one goes. False if something is higher.</summary>
    bool TryMakeRoomFor(ModifierInfo info)
    {
        if (string.IsNullOrEmpty(info.GroupID))
            return true;
        List<string>? weaker = null;
        foreach (var (id, ids) in ModifierIDMap)
        {
            if (ids.Count == 0 || Modifiers.GetModifierInfoByID(id) is not { } held || held.GroupID != info.GroupID)
                continue;
            if (info.GroupLevel < held.GroupLevel)
                return false;
            (weaker ??= []).Add(id);
        }
        foreach (string id in weaker ?? [])
            RemoveModifier(id);
        return true;
    }

    /// <summary>The lasting states that the skills in use bring: those of body and breath always, of weapons that in hand.</summary>
    public void UpdateMartialModifier()
    {
        using var wanted = ListPool<string>.Lend();
        var attack = GetAtkMartialSkillType();
        for (var type = MartialSkillType.Force; type < MartialSkillType.Count; type++)
            if ((type < MartialSkillType.Fist || type == attack)
                && GetEquippedMartialSkillByType(type) is { Info: { } skill } learned
                && skill.PassiveMovesListMap.GetValueOrDefault(type) is [var first, ..]
                && skill.GetMoveInfo(first)?.GetPassiveModifierID(learned.Chokepoint) is { Length: > 0 } id)
                wanted.Add(id);
        for (int i = 0; i < ModifierIDMap.Count; i++)
        {
            var (id, ids) = ModifierIDMap.GetAt(i);
            if (ids.Count > 0 && !wanted.Contains(id) && Modifiers.GetModifierInfoByID(id)?.HasFlag(ModifierFlags.MartialActive) == true)
                RemoveModifier(id);
        }
        foreach (string id in wanted)
            if (!HaveModifier(id))
                AddModifier(id, Modifier.Lasting, 1);
    }

    /// <summary>Puts every state on again, when all values have been cleared. What is no longer in the tables goes.</summary>
    internal void ApplyAllModifiers()
    {
        for (int kind = ModifierIDMap.Count - 1; kind >= 0; kind--)
        {
            var (id, ids) = ModifierIDMap.GetAt(kind);
            for (int i = ids.Count - 1; i >= 0; i--)
                if (Modifiers.GetModifier(ids[i]) is { } modifier && modifier.InfoID == id && modifier.Info is { } info)
                {
                    modifier.Init();
                    CharacterStatUtility.SetProperties(this, info.Properties, modifier.CacheValues, SetPropertiesAction.Use, updateRelateProperty: false);
                }
                else
                {
                    Modifiers.RemoveModifier(ids[i]);
                    ids.RemoveAt(i);
                }
            if (ids.Count == 0)
                ModifierIDMap.RemoveAt(kind);
        }
    }

    void ApplyModifier(ModifierInfo info, Modifier modifier)
    {
        modifier.Init();
        CharacterStatUtility.SetProperties(this, info.Properties, modifier.CacheValues, SetPropertiesAction.Use, updateRelateProperty: true);
        EventDispatcher.Broadcast(Events.Character.AddModifier, ID, modifier);
    }

    void StackModifier(ModifierInfo info, Modifier modifier, int stack) => SetModifierStack(info, modifier,
        !info.HasFlag(ModifierFlags.Stackable) ? Math.Max(modifier.Stack, stack)
        : modifier.Stack < info.MaxStack ? Math.Clamp(modifier.Stack + stack, 1, info.MaxStack)
        : modifier.Stack);

    void SetModifierStack(ModifierInfo info, Modifier modifier, int stack)
    {
        int last = modifier.Stack;
        if (last == stack)
            return;
        modifier.Stack = stack;
        if (stack < last)
            modifier.UpdateValuesOverTimeOnStackReduced(last);
        using var changes = ListPool<int>.Lend();
        modifier.UpdateProperties(changes);
        CharacterStatUtility.SetProperties(this, info.Properties, changes, SetPropertiesAction.Use, updateRelateProperty: true);
        EventDispatcher.Broadcast(Events.Character.UpdateModifierStack, ID, modifier);
    }

    List<int> ModifiersOf(string infoID)
    {
        IsSteady = false;
        if (!ModifierIDMap.TryGetValue(infoID, out var ids))
            ModifierIDMap.Add(infoID, ids = []);
        return ids;
    }

    /// <summary>Some traits turn one state into another, or into none.</summary>
    string? ReplaceModifier(string? id)
    {
        if (!string.IsNullOrEmpty(id))
            foreach (string trait in Characteristics)
                if (People.GetCharacteristic(trait)?.ReplaceModifierMap?.TryGetValue(id, out var other) == true)
                    return other;
        return id;
    }
}
