namespace Songfeng.Game.Battle;

/// <summary>How he is rid of states, and who gets them then.</summary>
partial class BattleEntity
{
    /// <summary>Rids him of so many good or bad states, -1 of all. The line tells how it came to it.</summary>
    public void PurgeModifier(int count, bool isBuff, bool onlyPoison, string line = "")
    {
        using var found = ListPool<Modifier>.Lend();
        FindPurgeable(isBuff, onlyPoison, found);
        if (count >= 0 && count < found.Count)
            found.RemoveRange(count, found.Count - count);
        Purge(found, isBuff, line);
    }

    /// <summary>Rids him of this one, if he is in it and it can be helped.</summary>
    public void PurgeModifier(Modifier state, string line)
    {
        if (state.OwnerID == Character.ID && state.Info is { } info && info.HasFlag(ModifierFlags.Purgeable))
            Purge([state], info.HasFlag(ModifierFlags.IsBuff), line);
    }

    /// <summary>There is something of which he could be rid.</summary>
    public bool HasPurgeable(bool isBuff)
    {
        using var found = ListPool<Modifier>.Lend();
        FindPurgeable(isBuff, onlyPoison: false, found);
        return found.Count > 0;
    }

    /// <summary>Takes good states of somebody over.</summary>
    public void StealBuff(BattleEntity target, int count)
    {
        using var found = ListPool<Modifier>.Lend();
        target.FindPurgeable(isBuff: true, onlyPoison: false, found);
        for (int i = 0; i < Math.Min(count, found.Count); i++)
        {
            target.Character.RemoveModifier(found[i]);
            AddModifier(this, found[i].InfoID, found[i].Duration, found[i].Stack);
            Fight.Tell(Texts.FormatTextID("Battle.TookState", Name, target.Name, found[i].Info!.GetName()), this, target);
        }
    }

    /// <summary>One of his poisons goes on to so many others whom the spreader fights, -1 to all.</summary>
    public void SpreadPoison(BattleEntity spreader, int count)
    {
        using var poisons = ListPool<Modifier>.Lend();
        using var others = ListPool<BattleEntity>.Lend();
        FindPurgeable(isBuff: false, onlyPoison: true, poisons);
        foreach (var other in Fight.Entities)
            if (other != this && other.IsAlive && other.Team != spreader.Team)
                others.Add(other);
        if (poisons.GetRandomValue() is { } poison)
            for (; count != 0 && others.Count > 0; count--)
            {
                int next = GameRandom.Range(0, others.Count);
                others[next].AddModifier(spreader, poison.InfoID, poison.Duration, poison.Stack);
                others.RemoveAt(next);
            }
    }

    void Purge(List<Modifier> states, bool isBuff, string line)
    {
        if (states.Count == 0)
            return;
        EventDispatcher.Broadcast(Events.Battle.Shout, ID, Texts.GetText(isBuff ? "Battle.ShowLostState" : "Battle.ShowShookOff"));
        Fight.Tell(line, this, this);
        foreach (var state in states)
        {
            Fight.Tell(Texts.FormatTextID(isBuff ? "Battle.LostState" : "Battle.ShookOff", Name, state.Info!.GetName()), this, this);
            Character.RemoveModifier(state);
        }
    }

    void FindPurgeable(bool isBuff, bool onlyPoison, List<Modifier> found)
    {
        Character.GetModifiers(found);
        found.RemoveAll(modifier =>
            modifier.Info is not { } info
            || !info.HasFlag(ModifierFlags.Purgeable)
            || info.HasFlag(ModifierFlags.IsBuff) != isBuff
            || onlyPoison && !info.HasFlag(ModifierFlags.Poison));
    }
}
