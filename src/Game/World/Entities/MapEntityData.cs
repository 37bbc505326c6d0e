using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

public enum MapEntityType
{
    Character = 0,
    Item = 1,
    Fixture = 2,
    Corpse = 3,
}

/// <summary>Who lives and can be seen is just Normal, who isn't here now just Hide; the kinds set the others.</summary>
[Flags]
public enum EntityState
{
    Normal = 1,
    Hide = 2,
    Dead = 4,
    Comatose = 8,
}

/// <summary>Numbers that somebody or something on the land has for a while. Times are in quarters since the first day.</summary>
public enum EntityTempValue
{
    ResetTime = 1,
    WakeUpTime = 2,

    /// <summary>Then it leaves the world.</summary>
    DestructTime = 4,
    DropFromCharacter = 6,

    /// <summary>Today's.</summary>
    TalkTimes = 7, CompeteFlag = 8, StolenTimes = 16, LetsPass = 21, HasGreeted = 22,

    /// <summary>Quarters counted towards the next return of what returns regularly.</summary>
    ResetInterval = 10,

    /// <summary>The party has put it there.</summary>
    PlaceFlag = 14,

    /// <summary>Somebody who has no will of his own for now.</summary>
    PauseAI = 15,

    /// <summary>0 shown, 1 hidden, whatever the hour.</summary>
    ShowFlag = 17,
    BeHitTime = 18, BeHitCount = 19,

    /// <summary>Who pays him for a fight.</summary>
    HiredBy = 23,

    /// <summary>For whom he has practised, and in which season.</summary>
    PractisedFor = 24,

    /// <summary>Then whoever was beaten by the road stands there again.</summary>
    ReturnTime = 25,
}

/// <summary>
/// Whatever stands in a region of the land: a person or an animal, a thing, an object of the surroundings, remains. It
/// stands for a record elsewhere, <see cref="TargetID"/>, and has what all kinds need; the kinds say what differs.
/// <see cref="MapEntityModel"/> owns them all.
/// </summary>
[JsonConverter(typeof(MapEntityDataConverter))]
public abstract partial class MapEntityData
{
    MapEntityInfo? info;

    public string ID = "";

    /// <summary>Made while playing, so there is no place written for it.</summary>
    public bool Dynamic;

    /// <summary>Its <see cref="MapEntityInfo"/>.</summary>
    public string InfoID = "";

    /// <summary>The person, the thing, the record of an object or of remains; -1 for none.</summary>
    public int TargetID = -1;

    /// <summary>Where it stands; empty for nowhere.</summary>
    public string LocationID = "", RegionID = "";

    /// <summary>Where it belongs.</summary>
    public string OriginLocationID = "", OriginRegionID = "";

    public bool IsWhereItBelongs => LocationID == OriginLocationID && RegionID == OriginRegionID;

    /// <summary>A story has moved its home, so loading leaves that alone.</summary>
    public bool OriginLocationChanged;
    public EntityState State = EntityState.Normal;

    /// <summary>Told instead of the usual description.</summary>
    public string? CustomDesc;

    /// <summary>The edition of its written place; a newer one is taken over on loading.</summary>
    public int UpdateFlag;

    /// <summary>The quarter in which chance last decided whether it is here.</summary>
    public int LastCheckTime;
    public Dictionary<EntityTempValue, int> TempValues = [];

    /// <summary>It has left the world.</summary>
    public bool IsGone { get; internal set; }

    /// <summary>It leaves the world alive.</summary>
    public bool WalksOff { get; internal set; }

    public abstract MapEntityType Type { get; }

    public MapEntityInfo? Info => info ??= Entities.GetEntityInfo(InfoID);

    /// <summary>From now on it is one of another kind.</summary>
    protected void Become(string kind)
    {
        InfoID = kind;
        info = null;
    }

    public virtual string GetName() => "";

    public virtual string GetFullName() => GetName();

    public string GetDesc() => CustomDesc is { Length: > 0 } own ? ScriptTexts.FillAsSaid(own, this) : Describe();

    /// <summary>What it looks like, if nobody has told anything else of it.</summary>
    protected abstract string Describe();

    /// <summary>What it stands for, if that is such a thing.</summary>
    public virtual T? GetTarget<T>() where T : class => null;

    public bool TryGetTempValue(EntityTempValue key, out int value) => TempValues.TryGetValue(key, out value);

    public void SetTemporaryValue(EntityTempValue key, int value) => TempValues[key] = value;

    public void RemoveTemporaryValue(EntityTempValue key) => TempValues.Remove(key);

    /// <summary>Where the party is, whether it can be seen or not.</summary>
    public bool IsBesideParty => Map.IsPlayerPosition(LocationID, RegionID);

    /// <summary>The region in which it stands, so that nobody has to look it up; null for nowhere.</summary>
    public RegionInfo? Region { get; internal set; }

    /// <summary>Who and what stands where it does, itself too. Not to be changed.</summary>
    public List<MapEntityData> AllHere => Region?.GetEntities() ?? [];

    /// <summary>The party sees it.</summary>
    public bool IsInSight => State == EntityState.Normal && IsBesideParty;

    public bool CheckState(EntityState flags) => (State & flags) == flags;

    public void SetOriginLocation(string locationID, string regionID)
    {
        OriginLocationID = locationID;
        OriginRegionID = regionID;
        OriginLocationChanged = true;
    }

    /// <summary>It has come into the world, or back with a saved game.</summary>
    public virtual void Init(bool firstTime)
    {
        if (!firstTime)
            return;
        State = EntityState.Normal;
        Info?.UpdateAppearStatus(this);
    }

    /// <summary>It comes into view of the party.</summary>
    public virtual void MeetPlayer() { }

    public virtual void ReturnHome()
    {
        if (!Dynamic)
            Map.MoveEntity(OriginLocationID, OriginRegionID, this);
    }

    /// <summary>As it was at first: used things are there again, the fallen stand.</summary>
    public virtual void Reset(bool isDead) => ForgetWhile();

    public virtual void Recover() => ForgetWhile();

    public virtual void Die(bool killByPlayer) { }

    /// <summary>It leaves the world and takes its record along.</summary>
    public virtual void Release(bool isDead) { }

    /// <summary>It is here, and nothing lies ahead of it that comes with time. That holds for nearly all.</summary>
    protected bool IsAtRest => State == EntityState.Normal && TempValues.Count == 0 && Info is { ChangesWithTime: false };

    /// <summary>Each quarter of an hour.</summary>
    public virtual void Scan()
    {
        if (IsAtRest)
            return;
        CheckTimes();
        UpdateAppearStatus();
    }

    public virtual void OnDayUpdated() { }

    public virtual void OnSeasonChanged() { }

    /// <summary>What is in it or on somebody, by the ids of the things.</summary>
    public virtual List<int>? GetBackpackList() => null;

    /// <summary>What the kind saves of its own, under the numbers from 2 on.</summary>
    internal virtual void WriteParts(Utf8JsonWriter writer) { }

    /// <summary>False if the kind has no such part.</summary>
    internal virtual bool ReadPart(int key, ref Utf8JsonReader reader) => false;

    public abstract void GetGeneralInteractions(List<GeneralInteraction> interactions);

    /// <summary>What its definition lists, then what all of its kind offer.</summary>
    public void GetSpecialInteractions(List<string> interactions)
    {
        foreach (string id in Info?.SpecialInteractions ?? [])
            if (Interactions.GetSpecialInteraction(id) is { } interaction && Offers(interaction))
                interactions.Add(id);
        foreach (var interaction in Interactions.GlobalInteractions)
            if ((interaction.AttachType & AttachType) != 0 && Offers(interaction))
                interactions.Add(interaction.ID);
    }

    /// <summary>He has the deeds of what a school can buy in his town.</summary>
    public bool SellsLand => Info?.SpecialInteractions?.Exists(static id => Interactions.GetSpecialInteraction(id)?.FunctionName == "RegionShop") == true;

    protected abstract InteractionGlobalAttachType AttachType { get; }

    protected virtual bool Offers(SpecialInteraction interaction) => interaction.IsAvailable(State) && interaction.CanShow(this);

    /// <summary>Tells the stories what happens here. True if one of them took it over.</summary>
    public bool FireEvent(EntityEvent what, int playerID, params ReadOnlySpan<(ContextArgType Kind, int Value)> facts)
    {
        using var context = GetContext(playerID, facts);
        context.SetIntArg(ContextArgType.TriggerMapEntityEvent, (int)what);
        bool any = Triggers.TriggerEvent(CustomFunctionType.AnyEntityEvent, context);
        // A story that waits for just this comes before an errand.
        bool isTaken = Triggers.TriggerEvent(CustomFunctionType.SpecificEntityEvent, context)
            || Errands.TryInteraction(what, ID, Items.GetItemDataByID(context.GetIntArg(ContextArgType.ManipulatedItem, -1)),
                context.GetIntArg(ContextArgType.GivenMoney, 0));
        return any || isTaken;
    }

    /// <summary>What a script wants to know of whoever deals with it. The caller borrows it.</summary>
    public Context GetContext(int playerID, params ReadOnlySpan<(ContextArgType Kind, int Value)> facts)
    {
        var context = Contexts.Lend();
        foreach (var (kind, value) in facts)
            context.SetIntArg(kind, value);
        context.SetObjectArg(ContextArgType.TriggerMapEntity, this);
        context.SetIntArg(ContextArgType.TriggerPlayer, playerID);
        return context;
    }

    /// <summary>Whether a story listens for just this, or an errand.</summary>
    public bool IsAwaited(EntityEvent what)
    {
        if (Errands.GetAwaited(ID).Contains(what))
            return true;
        using var context = GetContext(People.LeaderChrID);
        context.SetIntArg(ContextArgType.TriggerMapEntityEvent, (int)what);
        return Triggers.IsAwaited(CustomFunctionType.SpecificEntityEvent, context);
    }

    /// <summary>A closer look tells more than its card.</summary>
    public virtual bool HasMoreToSee => IsAwaited(EntityEvent.Investigate);

    /// <summary>What one can do with it has a name of its own here and there.</summary>
    public virtual string GetInteractionName(GeneralInteraction interaction) => interaction.GetName();

    /// <summary>What is in it leaves the world.</summary>
    protected void RemoveContents()
    {
        foreach (int id in GetBackpackList() ?? [])
            Items.RemoveItem(id);
        GetBackpackList()?.Clear();
    }

    /// <summary>New contents, as chance has it.</summary>
    protected void RandomBackpack()
    {
        RemoveContents();
        foreach (var pool in Info?.ItemPools ?? [])
            if (!pool.CreateWhenDie)
                pool.GenerateItem(GetBackpackList()!);
    }
}
