namespace Songfeng.Game.World;

/// <summary>Time passes for everything that stands on the land; what leaves the world goes at the end of the frame.</summary>
partial class MapEntityModel
{
    OrderedDictionary<string, bool> Leaving => UserData.Leaving;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, () => ForAll(static entity => entity.OnDayUpdated()));
        EventDispatcher.AddListener(Events.Time.OnSeasonChanged, () => ForAll(static entity => entity.OnSeasonChanged()));
        EventDispatcher.AddListener(Events.NewGameStepOne, () => ForAll(static entity =>
        {
            entity.Scan();
            entity.OnDayUpdated();
        }));
    }

    protected override void OnLateUpdate()
    {
        if (Leaving.Count == 0)
            return;
        using var now = ListPool<KeyValuePair<string, bool>>.Lend();
        now.AddRange(Leaving);
        Leaving.Clear();
        foreach (var (id, isDead) in now)
            DestructEntityImmediate(id, isDead);
    }

    /// <summary>It leaves the world at the end of the frame.</summary>
    public void AddToDestructionList(string entityID, bool isDead)
    {
        if (GetEntityData(entityID) is not { } entity)
            return;
        Leaving[entityID] = isDead;
        entity.WalksOff = !isDead;
        entity.State = EntityState.Dead;
    }

    /// <summary>He belongs to the school now: what tied him to others is forgotten, and he doesn't leave.</summary>
    public void Claim(CharacterEntity entity)
    {
        Triggers.RemoveEntityFlags(entity.ID);
        Triggers.RemoveEntityCustomValues(entity.ID);
        Alliances.Forget(entity);
        Leaving.Remove(entity.ID);
        entity.WalksOff = false;
        entity.RemoveTemporaryValue(EntityTempValue.DestructTime);
        entity.RemoveTemporaryValue(EntityTempValue.ShowFlag);
        entity.RemoveTemporaryValue(EntityTempValue.PauseAI);
        entity.State = EntityState.Normal;
        if (entity.ID == UserData.MateID)
            UnsetMate();
        SetFollower(entity.ID, false);
        SetAssistant(entity.ID, false);
    }

    public bool IsLeaving(string entityID) => Leaving.ContainsKey(entityID);

    public void DestructEntityImmediate(string entityID, bool isDead) => DestructEntityImmediate(GetEntityData(entityID), isDead);

    /// <summary>Whom or what it stands for is no more either.</summary>
    public void DestructEntityImmediate(MapEntityData? entity, bool isDead)
    {
        if (entity is null || !UserData.Entities.Remove(entity.ID))
            return;
        entity.IsGone = true;
        if (!entity.Dynamic)
            UserData.RemovedEntityIDMap.Add(entity.ID);
        Triggers.RemoveEntityFlags(entity.ID);
        Triggers.RemoveEntityCustomValues(entity.ID);
        if (entity.ID == UserData.MateID)
            UnsetMate();
        UserData.Followers.Remove(entity.ID);
        UserData.Assistants.Remove(entity.ID);
        if (entity is CharacterEntity character)
            Unlink(character);
        entity.Region?.Remove(entity);
        if (entity.IsBesideParty)
            EventDispatcher.Broadcast(Events.Map.ShowEntity, entity.ID, false);
        if (Map.InteractingEntity == entity)
            Map.InteractingEntity = null;
        EventDispatcher.Broadcast(Events.MapEntity.Destructed, entity);
        entity.LocationID = "";
        entity.RegionID = "";
        entity.Release(isDead);
    }

    void OnQuarterChanged()
    {
        // Whoever stops the time, with a question for example, lets the others wait for the next quarter.
        ForAll(static entity =>
        {
            if (Time.TimeStop == 0)
                entity.Scan();
        });
        RefillSpawnPoints();
    }

    /// <summary>Whoever comes meanwhile waits for the next time, and who has gone is left out.</summary>
    void ForAll(Action<MapEntityData> action)
    {
        using var all = ListPool<MapEntityData>.Lend();
        all.AddRange(UserData.Entities.Values);
        foreach (var entity in all)
            if (!entity.IsGone)
                Guard.Call(action, entity);
    }
}
