namespace Songfeng.Game.World;

/// <summary>Places that are dangerous stay so.</summary>
partial class MapEntityModel
{
    /// <summary>
    /// Spawn points that the game didn't know yet are filled at once unless their people come later, those that the
    /// tables have no more are forgotten.
    /// </summary>
    void PopulateSpawnPoints()
    {
        var known = UserData.SpawnDataMap;
        foreach (int id in known.Keys.Where(id => !GameData.SpawnInfoMap.ContainsKey(id)).ToArray())
            known.Remove(id);
        foreach (var (id, info) in GameData.SpawnInfoMap)
        {
            if (!known.TryGetValue(id, out var data))
                known.Add(id, data = new() { ID = id, NextRefreshTime = info.FirstAfter > 0 ? info.FirstAfter : Time.TotalQuarters + info.RefreshInterval });
            foreach (int slot in data.EntityIDsMap.Keys.Where(slot => !info.SpawnEntityInfos.ContainsKey(slot)).ToArray())
                data.EntityIDsMap.Remove(slot);
            foreach (var (slot, wanted) in info.SpawnEntityInfos)
                if (!data.EntityIDsMap.ContainsKey(slot))
                    data.EntityIDsMap.Add(slot, [.. Enumerable.Range(0, wanted.SpawnCount).Select(_ => info.FirstAfter > 0 ? null : Spawn(wanted))]);
        }
    }

    /// <summary>Who lives stays as long as such people come; who is gone is replaced.</summary>
    void RefillSpawnPoints()
    {
        int now = Time.TotalQuarters;
        foreach (var data in UserData.SpawnDataMap.Values)
        {
            if (!GameData.SpawnInfoMap.TryGetValue(data.ID, out var info))
                continue;
            if (now >= info.LastBefore)
                foreach (var late in data.EntityIDsMap.Values.SelectMany(static ids => ids).Select(GetEntityData).OfType<MapEntityData>())
                    // Whoever is back for the party's sake waits for it.
                    if (late is { State: EntityState.Normal, IsBesideParty: false } && !late.TempValues.ContainsKey(EntityTempValue.DestructTime))
                        late.Leave();
            if (now < data.NextRefreshTime || now >= info.LastBefore)
                continue;
            data.NextRefreshTime = now + info.RefreshInterval;
            foreach (var (slot, ids) in data.EntityIDsMap)
                if (info.SpawnEntityInfos.TryGetValue(slot, out var wanted))
                    for (int i = 0; i < ids.Count; i++)
                        if (GetEntityData(ids[i]) is null)
                            ids[i] = Spawn(wanted) ?? ids[i];
        }
    }

    /// <summary>An enemy of the party.</summary>
    string? Spawn(SpawnEntityInfo wanted)
    {
        using var made = ListPool<MapEntityData>.Lend();
        if (wanted.OptionalEntityInfoIDList.GetRandomValue() is { } kind)
            CreateEntityData(kind, 1, made);
        var enemy = made.Count > 0 ? made[0] : null;
        if (enemy is null)
            return null;
        if (enemy is CharacterEntity character)
            character.ActiveAttack = true;
        Map.MoveEntity(wanted.LocationID, wanted.RegionID, enemy);
        return enemy.ID;
    }
}
