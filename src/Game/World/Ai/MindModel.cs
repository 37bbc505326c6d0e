namespace Songfeng.Game.World;

/// <summary>
/// Lets everybody live who has a will of his own: people of the land all the time, members of the school when they are off
/// work. They act in ten groups, one after the other.
/// </summary>
public sealed class MindModel : ModelBase<MindModel>
{
    const int MaxUpdateID = 10;

    readonly OrderedDictionary<string, Mind> lives = [];

    /// <summary>Who acts together, in the order of <see cref="lives"/>.</summary>
    readonly List<Mind>[] groups = [.. Enumerable.Range(0, MaxUpdateID).Select(static _ => new List<Mind>())];

    /// <summary>False when somebody has come or gone since.</summary>
    bool areGrouped;
    Dictionary<string, Mind> saved = [];
    int curUpdateID = 1, nextUpdateID = 1, nextUpdateTime;

    /// <summary>Whom the party noticed last, and when.</summary>
    (string ID, int Time) seen = ("", int.MinValue);

    /// <summary>Of whom the party was told that he left.</summary>
    readonly HashSet<string> gone = [];

    /// <summary>At home it is told who comes, who goes and what they do on days on which something has happened anyway. The others stay quiet.</summary>
    public static bool IsHomeQuiet => Map.CurMapID == Map.GameData.HomeMapID && !Records.HasNews;

    /// <summary>
    /// The party is out among people, and whoever looks for it finds it with time for him. In the open country, in mazes and on
    /// the ground of a school nobody does.
    /// </summary>
    public static bool CanChasePlayer => Map is { IsTraveling: true, IsMoving: false, IsTeleporting: false, Battle: null } map
        && map.GetCurLocation()?.MapType is MapInfoType.City or MapInfoType.Suburb
        && map.GetCurRegionInfo()?.CheckAttributes(RegionAttributes.ForbidAIChase) == false;

    static HabitGameData Numbers => Habits.GameData;

    /// <summary>Null for whoever has no will of his own.</summary>
    public Mind? GetMind(string? entityID) => string.IsNullOrEmpty(entityID) ? null : lives.GetValueOrDefault(entityID);

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.LateGameUpdate, LateGameUpdate);
        EventDispatcher.AddListener(Events.MapEntity.Destructed, Remove);
        EventDispatcher.AddListener(Events.Character.AddPlayerChr, ChangeSides);
        EventDispatcher.AddListener(Events.Character.RemovePlayerChr, ChangeSides);
    }

    public override void LoadUserData(SaveFiles saved) => this.saved = saved.Read<Dictionary<string, Mind>>(FileStem) ?? [];

    public override void AfterLoadUserData()
    {
        Reset();
        foreach (var entity in Entities.GetAllEntityDataMap().Values)
            if (entity is CharacterEntity character)
                AddEntityAI(character);
        saved = [];
    }

    public override void UnloadUserData() => Reset();

    public override void SaveGame(SaveFiles save) =>
        save.Write(FileStem, lives.Where(static life => life.Value.PrepareToSave()).ToDictionary());

    /// <summary>He lives by the tree that is his, if he has a will of his own.</summary>
    public void AddEntityAI(CharacterEntity entity)
    {
        if (TypeOf(entity) is not { } type)
        {
            Remove(entity);
            return;
        }
        if (GetMind(entity.ID)?.AIType == type)
            return;
        var life = saved.GetValueOrDefault(entity.ID) ?? new();
        life.Begin(entity, type, nextUpdateID);
        lives[entity.ID] = life;
        entity.Mind = life;
        areGrouped = false;
        nextUpdateID = nextUpdateID % MaxUpdateID + 1;
    }

    static EntityAIType? TypeOf(CharacterEntity entity)
    {
        if (entity.HaveAI)
            return entity.Character!.IsJoinedSchool ? EntityAIType.Disciple : EntityAIType.Entity;
        return entity.KeepsPlace ? EntityAIType.Keeper : null;
    }

    /// <summary>
    /// In a crowd one doesn't see everything: what one of them does, and a while later what another; of strangers less, or their meals would
    /// fill the log; and only where little happens, who comes and goes.
    /// </summary>
    public bool Notices(string entityID, bool isPassing = false)
    {
        int pause = isPassing || Entities.GetEntityData(entityID) is not { } who || !Gossip.IsKnownToLeader(who.TargetID) ? 60 : 20;
        int now = Time.TotalMinutes;
        if (now < (long)seen.Time + pause && (entityID, now) != seen)
            return false;
        seen = (entityID, now);
        return true;
    }

    public void SeeOff(string entityID) => gone.Add(entityID);

    /// <summary>Whoever was seen off is noticed also in a crowd: else he would stand there and be thought gone.</summary>
    public bool NoticesArrival(string entityID) => Notices(entityID, isPassing: true) | gone.Remove(entityID);

    void Remove(MapEntityData entity)
    {
        if (lives.Remove(entity.ID))
            areGrouped = false;
        if (entity is CharacterEntity character)
            character.Mind = null;
    }

    void Reset()
    {
        seen = ("", int.MinValue);
        gone.Clear();
        lives.Clear();
        areGrouped = false;
        curUpdateID = 1;
        nextUpdateID = 1;
        nextUpdateTime = 0;
    }

    void ChangeSides(int chrID)
    {
        if (Entities.GetEntityByChrID(chrID) is { } entity)
            AddEntityAI(entity);
    }

    void LateGameUpdate()
    {
        int now = Time.TotalMinutes;
        if (now < nextUpdateTime)
            return;
        nextUpdateTime = now + Numbers.TickTime;
        ActNextGroup();
    }

    public void ActNextGroup()
    {
        if (!areGrouped)
            Group();
        // What one of them does may make another one go.
        foreach (var life in groups[curUpdateID - 1])
            if (areGrouped || GetMind(life.AIEntity.ID) == life)
                Live(life);
        curUpdateID = curUpdateID % MaxUpdateID + 1;
    }

    void Group()
    {
        foreach (var group in groups)
            group.Clear();
        foreach (var life in lives.Values)
            groups[life.UpdateID - 1].Add(life);
        areGrouped = true;
    }

    static void Live(Mind life)
    {
        // He is spoken to, and stays.
        if (life.AIEntity == Map.InteractingEntity)
            return;
        if (!CanRun(life))
        {
            // Else he would go on later with a sleep from which he has got up.
            if (life.Status != AIStatus.Normal)
                life.Restart();
            return;
        }
        // Whoever goes with the party wakes up, forgets where he was going, and does as it does.
        bool follows = Entities.IsFollower(life.AIEntity.ID);
        if (follows && life.Activity is not null)
            life.Restart();
        life.Tick();
        if (life.AIType != EntityAIType.Disciple && !follows)
            UpdateEntityProperty(life);
    }

    static bool CanRun(Mind life) =>
        life.AIEntity is { State: EntityState.Normal, Character: { } character } entity && !IsAwaited(life)
        && (life.AIType != EntityAIType.Disciple || character is { Work.IsFree: true, IsEating: false } && !Entities.IsFollower(entity.ID));

    /// <summary>He stays where he is: a story or an errand needs him there, he waits to be taken in, or the party is on its way to him.</summary>
    public static bool IsAwaited(Mind life) =>
        life.AIEntity.TempValues.ContainsKey(EntityTempValue.PauseAI)
        || life.AIType != EntityAIType.Disciple
            && (OwnSchool.IsEnrollChr(life.AIEntity.TargetID) || !Errands.IsEntityMoveable(life.AIEntity.ID) || IsSought(life));

    /// <summary>
    /// The party may be on its way to him, so he waits, but not where nobody may have a bout. Whoever never leaves his place, or goes with it,
    /// is found anyway.
    /// </summary>
    static bool IsSought(Mind life) =>
        life is { AIType: EntityAIType.Entity, AIEntity: var who } && AimModel.Instance.LeadsTo(who.ID) && !Entities.IsFollower(who.ID)
            && Map.GetRegionInfo(who.LocationID, who.RegionID)?.CheckAttributes(RegionAttributes.ForbidCompete) != true;

    /// <summary>Everybody gets hungry, and whoever is awake tires; who has a place of his own takes it easy there.</summary>
    static void UpdateEntityProperty(Mind life)
    {
        var character = life.AIChr;
        int stamina = character.GetCurrentValue(CharacterPropertyType.Stamina);
        if (life.Status != AIStatus.Sleeping && life.AIType == EntityAIType.Entity && stamina > 0)
            character.ChangeStatRawValue(CharacterPropertyType.Stamina, -Numbers.StaminaCost);
        else if (life.Status == AIStatus.Sleeping && stamina < character.GetMaxValue(CharacterPropertyType.Stamina))
            character.ChangeStatRawValue(CharacterPropertyType.Stamina, Numbers.RestStaminaRecover);
        if (character.GetCurrentValue(CharacterPropertyType.Hunger) > 0)
            character.ChangeStatRawValue(CharacterPropertyType.Hunger, -Numbers.HungerCost);
    }
}
