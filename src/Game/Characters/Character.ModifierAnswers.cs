namespace Songfeng.Game.Characters;

/// <summary>What others ask about the states that he is in.</summary>
partial class Character
{
    /// <summary>How many have exactly the wanted ones of these flags.</summary>
    public int CountModifiers(ModifierFlags flags, ModifierFlags wanted)
    {
        int count = 0;
        foreach (var (id, ids) in ModifierIDMap)
            if (ids.Count > 0 && Modifiers.GetModifierInfoByID(id) is { } info && (info.Flags & flags) == wanted)
                count += ids.Count;
        return count;
    }

    /// <summary>The oldest of its kind.</summary>
    public Modifier? FirstModifier(string? infoID)
    {
        if (infoID is not null && ModifierIDMap.TryGetValue(infoID, out var ids))
            while (ids.Count > 0)
                if (Modifiers.GetModifier(ids[0]) is { } modifier)
                    return modifier;
                else
                    ids.RemoveAt(0);
        return null;
    }

    public Modifier? FirstModifierOfGroup(string? groupID)
    {
        if (!string.IsNullOrEmpty(groupID))
            foreach (var (id, ids) in ModifierIDMap)
                if (ids.Count > 0 && Modifiers.GetModifierInfoByID(id)?.GroupID == groupID && FirstModifier(id) is { } modifier)
                    return modifier;
        return null;
    }

    public Modifier? ModifierOf(string? infoID, int casterID)
    {
        if (infoID is not null && ModifierIDMap.TryGetValue(infoID, out var ids))
            foreach (int id in ids)
                if (Modifiers.GetModifier(id) is { } modifier && modifier.CasterID == casterID)
                    return modifier;
        return null;
    }
}
