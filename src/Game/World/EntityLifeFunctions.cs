/*
 * Registers the script commands that bring entities into the world, end them and restore them. To
 * create, FindRegion checks the place, Entities makes the entity, and Place puts it there and
 * notes its id as the last one created. The commands that kill or remove come mostly from one
 * table, whose rows join a way to find entities with what is done to each. Kill and Remove treat
 * members of the school differently from others, and Remove only enters the entity in the
 * destruction list of Entities.
 */
namespace Songfeng.Game.World;

/// <summary>Whom and what scripts bring into the world, take out of it and bring back.</summary>
static class EntityLifeFunctions
{
    /// <summary>
    /// Where gets the first argument of the call, and End is applied to each entity found. A second
    /// argument in Head must be the kind, because the loop in Add takes it for that. FromRegion
    /// passes the key through RegionKey.Begin, while RemoveRegionEntity gives it to
    /// RegionKey.GetEntities as it is.
    /// </summary>
    static readonly (string Head, string Tells, Func<string?, IEnumerable<MapEntityData>> Where, Action<MapEntityData> End)[] endings =
    [
        ("KillAllChrEntityInMap(Map place)", "Everybody in the place dies.", InMap, Kill),
        ("KillAllChrEntityInRegion(MapRegion region)", "Everybody in the region dies.", FromRegion, Kill),
        ("KillChrEntityInfoInMap(Map place, MapEntityInfo kind)", "Everybody of this kind in the place dies.", InMap, Kill),
        ("KillChrEntityInfoInRegion(MapRegion region, MapEntityInfo kind)", "Everybody of this kind in the region dies.", FromRegion, Kill),
        ("KillCharacterEntity(CharacterEntity who)", "Somebody dies.", One, Kill),
        ("RemoveAllEntityInMap(Map place)", "All in the place leave the world, except members of the school.", InMap, Remove),
        ("RemoveEntityInMap(Map place, MapEntityInfo kind)", "All of this kind in the place leave the world.", InMap, Remove),
        ("RemoveRegionEntity(MapRegion region, MapEntityInfo kind)", "All of this kind in the region leave the world.", RegionKey.GetEntities, Remove),
        ("RemoveMapEntity(MapEntityData what)", "Somebody or something leaves the world, unless it is a member of the school.", One, Remove),
    ];

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.MapEntity);
        // Shares Create with the next function; null stands for no flag.
        table.Action("Null CreateMapEntity(MapRegion region, Amount count, MapEntityInfo kind)", "So many of this kind come to the region.",
            static (in c) => Create(c, null));
        table.Action("Null CreateMapEntityWithFlag(MapRegion region, Amount count, MapEntityInfo kind, new EntityFlag flag)",
            "So many of this kind come to the region, each with this flag.",
            static (in c) => Create(c, c.Text(3)));
        table.Action("Null CreateMapEntityWithID(MapRegion region, new MapEntityData id, MapEntityInfo kind)",
            "One of this kind comes to the region, under an id of his own. As long as he belongs to the school, the trigger doesn't run.",
            static (in c) =>
            {
                // The order matters: the region is checked first and the id second, so nothing is
                // created when either is missing. If Entities makes nothing, the command ends here
                // without placing anybody.
                if (FindRegion(c) is not { } region || c.Text(1) is not { Length: > 0 } id || Entities.CreateEntityData(c.Text(2) ?? "", id) is not { } made)
                    return;
                // They will stand before each other.
                if (made is CharacterEntity && People.GetLeader() is { } leader)
                    People.GetOwnImage(made.TargetID)?.DyeUnlike(People.GetChrImage(leader.ID));
                // Comes after the dyeing, so that his image is finished when he is put in the
                // region.
                Place(made, region);
            });
        table.Action("Null CreateItemInRegion(MapRegion region, Amount amount, ItemInfo item, ItemQuality quality)",
            "So many new things of this kind lie in the region.",
            static (in c) =>
            {
                // The pattern fails on null, so it checks the region and unpacks its two names at
                // once.
                if (FindRegion(c) is not var (map, region))
                    return;
                var made = new List<ItemData>();
                // Fills the list with one or more ItemData, and each becomes one entity with its
                // own Amount. If 5 things come back as a single ItemData, one entity with amount 5
                // lies there. They don't go through Place, so LastCreatedEntityID stays as it was.
                Items.GenerateItemDataFromInfo(c.Text(2) ?? "", made, c.Int(1), c.Int(3));
                foreach (var item in made)
                    Map.MoveEntity(map, region, Entities.CreateEntityDataWithTargetID(item.InfoID, item.ID, item.Amount));
            });

        foreach (var (head, tells, where, end) in endings)
            table.Action($"Null {head}", tells, (in c) =>
            {
                // Copied before anything ends, because dying or moving entities could change the
                // collection that the query still walks.
                var all = where(c.Text(0)).ToArray();
                // The number of arguments, not a null kind, decides whether everybody is meant. A
                // call with two arguments whose kind is null touches only entities without an
                // InfoID, not all of them.
                string? kind = c.Count > 1 ? c.Text(1) : null;
                foreach (var entity in all)
                    if (c.Count == 1 || entity.InfoID == kind)
                        end(entity);
            });
        table.Action("Null RemoveRegionEntityWithFlag(MapRegion region, EntityFlag flag)",
            "Whoever has this flag leaves the region and the world, except members of the school.",
            static (in c) =>
            {
                var all = RegionKey.GetEntities(c.Text(0)).ToArray();
                string? flag = c.Text(1);
                // Flags are kept under the id and not on the entity, so each one is asked of
                // Triggers.
                foreach (var entity in all)
                    if (Triggers.CheckEntityFlag(entity.ID, flag))
                        Remove(entity);
            });
        table.Action("Null SetEntityDestructTime(MapEntityData who, TimeQuarter quarters)", "Somebody leaves the world after so many quarters of an hour.",
            static (in c) =>
            {
                // The value is a point in time and not a duration: at quarter 1000, 8 quarters
                // store 1008, two hours later. With 0 or less nothing is set.
                if (c.Entity(0) is { } entity && c.Int(1) is > 0 and var later)
                    entity.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + later);
            });
        table.Action("Null ResetEntity(MapEntityData what)", "Puts somebody or something back to how and where it was at first.",
            static (in c) => c.Entity(0)?.Reset(isDead: false));
        // Passes the id on without looking for the entity, since somebody dead may no longer be
        // found on the land.
        table.Action("Null ReviveEntity(MapEntityData what)", "Brings somebody back who is dead and wouldn't return by himself.",
            static (in c) => Entities.Revive(c.Text(0)));
    }

    /// <summary>
    /// Arguments 0 to 2 must be region, count and kind in each function that uses this. The region
    /// is checked before anything is made.
    /// </summary>
    static void Create(in Call c, string? flag)
    {
        if (FindRegion(c) is not { } region)
            return;
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(c.Text(2) ?? "", c.Int(1), made);
        // Place runs for each, so after several have come LastCreatedEntityID names the last one
        // in the list.
        foreach (var entity in made)
        {
            Place(entity, region);
            Triggers.SetEntityFlag(entity.ID, flag);
        }
    }

    /// <summary>Nothing is made that would stand nowhere.</summary>
    static (string Map, string Region)? FindRegion(in Call c)
    {
        string? key = c.Text(0);
        // Two things can fail: the key can't be split into map and region, or the map has no such
        // region. Both end in the same warning and null.
        if (RegionKey.Split(key) is var (map, region) && Map.GetRegionInfo(map, region) is not null)
            return (map, region);
        // FuncType tells which script function was called, as several share this check.
        Log.Warning($"{c.Node.FuncType}: there is no region '{key}'");
        return null;
    }

    static void Place(MapEntityData made, (string Map, string Region) to)
    {
        Map.MoveEntity(to.Map, to.Region, made);
        Triggers.LastCreatedEntityID = made.ID;
    }

    static IEnumerable<MapEntityData> FromRegion(string? key) => RegionKey.GetEntities(RegionKey.Begin(key));

    static IEnumerable<MapEntityData> InMap(string? mapID) => Entities.GetMapEntities(mapID ?? "");

    /// <summary>
    /// One entity or none, so that commands for a single one run through the same loop as those for
    /// a whole place.
    /// </summary>
    static IEnumerable<MapEntityData> One(string? entityID) => Entities.GetEntityData(entityID) is { } entity ? [entity] : [];

    /// <summary>Members leave no remains. Who is dead already and will be back doesn't die once more.</summary>
    static void Kill(MapEntityData entity)
    {
        // A member goes to the destruction list as dead, without Die being called. Things,
        // fixtures and remains match neither branch, so killing everybody in a place leaves them
        // where they are.
        if (entity is CharacterEntity { Character.IsJoinedSchool: true })
            Entities.AddToDestructionList(entity.ID, isDead: true);
        else if (entity is CharacterEntity && !entity.CheckState(EntityState.Dead))
            entity.Die(killByPlayer: false);
    }

    /// <summary>Nobody of the school vanishes because a story clears the place where he stands.</summary>
    static void Remove(MapEntityData entity)
    {
        // Only members are held back; things and remains go as well. They are entered as not dead,
        // so leaving this way isn't a death.
        if (entity is not CharacterEntity { Character.IsJoinedSchool: true })
            Entities.AddToDestructionList(entity.ID, isDead: false);
    }
}
