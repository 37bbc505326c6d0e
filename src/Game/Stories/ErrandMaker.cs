/*
 * Turns a template into a running errand by appending to the lists of the one ErrandData that all
 * steps share. Fill runs the steps in order, since later slots name earlier ones by number:
 * schools, people already there, the maze, places, newcomers, things. Each step returns false when
 * it finds nothing fitting, and that ends the work at once. Chance picks among candidates that
 * were filtered beforehand. A maker serves for one Fill on a fresh errand, because a second would
 * append everything again.
 */
namespace Songfeng.Game.Stories;

/// <summary>
/// Fills the slots of an errand's template: with schools, people and places that there are, can be reached and are awake,
/// then with people and things that come for it. The lists of the errand follow those of the template.
/// </summary>
/// <param name="entityIDArgs">Whom it is about, if that is settled.</param>
sealed class ErrandMaker(ErrandInfo info, ErrandData quest, IReadOnlyList<string> entityIDArgs)
{
    /// <summary>
    /// Holds the slot of a newcomer until Create puts the real one there, so that the numbers of
    /// later slots stay right.
    /// </summary>
    static readonly ErrandEntityData nobody = new("", "", "", "", "");

    /// <summary>Nobody turns up or vanishes before the eyes of the party.</summary>
    readonly HashSet<(string MapID, string RegionID)> open = Map.FindOpenRegions();

    /// <summary>False if a slot stays empty. What has come until then is in the errand.</summary>
    public bool Fill()
    {
        // The party's own region is taken out before any search, so neither people nor places
        // chosen from the open regions lie there.
        open.Remove((Map.CurMapID, Map.CurRegionID));
        // Newcomers need their places, and places may need people or rooms, so people are handled
        // twice, around the maze and the places. Things come last because they go into packs or
        // onto regions that must be settled by then.
        return info.AllianceList.TrueForAll(FindAlliance) && info.EntityInfoList.TrueForAll(FindPerson) && GrowMaze()
            && info.MapRegionList.TrueForAll(FindPlace) && CreatePeople() && info.RandomItemList.TrueForAll(FindThing);
    }

    bool FindAlliance(ErrandAllianceInfo slot)
    {
        var wanted = slot.AllianceWeightMap ?? Alliances.GetSchools().Select(static school => KeyValuePair.Create(school.ID, 1));
        // With Toward at -1 this is null, and the relation to the player's school counts instead.
        // Otherwise Toward must name a lower slot, as only those are filled.
        string? other = quest.AllianceIDList.ElementAtOrDefault(slot.Toward);
        // Both limits are inclusive: with 20 to 60, a relation of 60 passes and 61 doesn't. The
        // school it is measured against is left out.
        if (Chance.GetRandomByWeight(wanted.Where(school => school.Key != other
            && (other is null ? OwnSchool.GetAllianceRelation(school.Key) : Alliances.GetRelation(school.Key, other)) is var relation
            && slot.RelationMin <= relation && relation <= slot.RelationMax)) is not { } found)
            return false;
        quest.AllianceIDList.Add(found);
        return true;
    }

    bool FindPerson(ErrandEntityInfo slot)
    {
        if (slot.IsNew)
        {
            quest.EntityList.Add(nobody);
            return true;
        }
        // Somebody given from the start is taken as he is, without the tests of IsFree; the other
        // kinds must pass them.
        var entity = slot.Type switch
        {
            ErrandEntityType.RandomIdleMan => OneOf(Alliances.GameData.IdleManAllianceID, slot, static _ => true),
            ErrandEntityType.RandomFamilyChr => OneOf(quest.AllianceIDList.ElementAtOrDefault(slot.AllianceIdx),
                slot, one => slot.MinAllianceGeneration <= one.Gen && one.Gen <= slot.AllianceGeneration),
            ErrandEntityType.ContextArg => Entities.GetEntityData(entityIDArgs.ElementAtOrDefault(slot.ContextArgIdx)),
            _ => Entities.GetEntityData(Chance.GetRandomByWeight(slot.EntityDataWeightMap.Where(one => IsFree(Entities.GetEntityData(one.Key), slot)))),
        };
        if (entity is null)
            return false;
        // Remembered before CreatePeople moves anybody, so the entry keeps the place he came from.
        quest.EntityList.Add(Remember(entity));
        return true;
    }

    /// <summary>
    /// IsFree has to be tested first: it makes sure that there is a Character, on which the later
    /// tests rely.
    /// </summary>
    CharacterEntity? OneOf(string? allianceID, ErrandEntityInfo slot, Func<Character, bool> fits) =>
        Alliances.GetRandomEntityIDs(allianceID ?? "").Select(Entities.GetEntityData).OfType<CharacterEntity>()
            .Where(one => IsFree(one, slot) && (slot.GenderFlag is null || slot.GenderFlag == one.Character!.Gender) && fits(one.Character!))
            .ToList().GetRandomValue();

    /// <summary>He can be found, is awake, and has nothing else to do.</summary>
    bool IsFree(MapEntityData? entity, ErrandEntityInfo slot) =>
        entity is CharacterEntity { State: EntityState.Normal, Character: { IsJoinedSchool: false } }
        && open.Contains((entity.LocationID, entity.RegionID)) && !entity.TempValues.ContainsKey(EntityTempValue.PauseAI) && !Entities.IsFollower(entity.ID)
        && Minds.GetMind(entity.ID)?.Status != AIStatus.Sleeping
        && !(slot.Elsewhere && quest.EntityList.Exists(other => other.SrcMapID == entity.LocationID))
        && quest.IndexOf(entity.ID) < 0 && Errands.GetQuestDataByEntityID(entity.ID) is null;

    /// <summary>Not under the feet of the party.</summary>
    bool GrowMaze()
    {
        if (info.DungeonMap is not { } maze)
            return true;
        // Growing the maze anew would change it around the party, so the errand fails instead.
        if (Map.CurMapID == maze)
            return false;
        Map.GenerateDungeon(maze);
        return true;
    }

    /// <summary>An errand doesn't lead to where it begins.</summary>
    bool FindPlace(ErrandMapRegion slot)
    {
        // Somebody's place is where he stands now, before CreatePeople may move him. SomewhereElse
        // steps in only when the template has no list of regions; a list with none open fails the
        // slot.
        var place = slot.Type switch
        {
            ErrandMapRegionType.Entity => quest.GetEntity(slot.EntityIdx) is { } entity ? new MapRegion(entity.LocationID, entity.RegionID) : null,
            ErrandMapRegionType.DungeonRegion => FindRoom(slot) is { } room ? new(info.DungeonMap!, room) : null,
            _ => Chance.GetRandomByWeight(slot.MapRegionWeightList?.Where(place => open.Contains((place.MapID, place.RegionID))) ?? SomewhereElse(),
                static place => place.Weight),
        };
        if (place is null)
            return false;
        quest.MapRegionList.Add(place);
        return true;
    }

    string? FindRoom(ErrandMapRegion slot)
    {
        var rooms = Map.GetMapData(info.DungeonMap)?.RoomListMap.GetValueOrDefault(slot.DungeonRegionType) ?? [];
        // A fixed number may name a room that another slot has. Otherwise rooms of earlier slots
        // are left out: of a, b and c with b taken, chance picks a or c.
        return slot.DungeonRegionIdx >= 0
            ? rooms.ElementAtOrDefault(slot.DungeonRegionIdx)
            : rooms.Where(room => !quest.MapRegionList.Exists(taken => taken.RegionID == room)).ToList().GetRandomValue();
    }

    /// <summary>
    /// One region is drawn for each map, and the map drops out if that one isn't open. The list
    /// keeps the draws, as a query run twice would draw again.
    /// </summary>
    List<MapRegion> SomewhereElse() => Errands.GameData.SpawnMapIDList.Where(map => map != quest.EntityList.FirstOrDefault()?.SrcMapID)
        .Select(static map => new MapRegion(map, Map.GetRandomSpawnRegionID(map))).Where(place => open.Contains((place.MapID, place.RegionID))).ToList();

    bool CreatePeople()
    {
        // Translates the template's team numbers into fresh ids: slots with 1, 1 and 2 get two
        // ids, the first two sharing one.
        var teams = new Dictionary<int, int>();
        for (int i = 0; i < info.EntityInfoList.Count; i++)
        {
            var slot = info.EntityInfoList[i];
            // Create must run before GetEntity, since it writes the newcomer's id into the slot.
            if (slot.IsNew && !Create(slot, i) || quest.GetEntity(i) is not { } entity)
                return false;
            if (slot.MoveOnCreate && quest.MapRegionList.ElementAtOrDefault(slot.MovePositionIdx) is { } goal)
                Map.MoveEntity(goal.MapID, goal.RegionID, entity);
            if (slot.TeamID == 0 || entity is not CharacterEntity fighter)
                continue;
            if (!teams.TryGetValue(slot.TeamID, out int team))
                teams.Add(slot.TeamID, team = Entities.GetNextTeamID());
            fighter.Team = team;
        }
        return true;
    }

    bool Create(ErrandEntityInfo slot, int index)
    {
        // The place is looked up first, so that nobody is made who has nowhere to go.
        if (quest.MapRegionList.ElementAtOrDefault(slot.MapRegionIdx) is not { } place
            || (slot.Type == ErrandEntityType.EntityInfo ? MakeOne(slot) : MakeMember(slot)) is not { } entity)
            return false;
        if (entity is CharacterEntity character)
            character.ActiveAttack = slot.ActiveAttack;
        Map.MoveEntity(place.MapID, place.RegionID, entity);
        // Comes after the move, so a newcomer's entry holds the place where he turned up.
        quest.EntityList[index] = Remember(entity);
        return true;
    }

    static MapEntityData? MakeOne(ErrandEntityInfo slot)
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(Chance.GetRandomByWeight(slot.EntityInfoWeightMap) ?? "", 1, made);
        return made.FirstOrDefault();
    }

    MapEntityData? MakeMember(ErrandEntityInfo slot)
    {
        var ranks = Alliances.GetAllianceInfo(quest.AllianceIDList.ElementAtOrDefault(slot.AllianceIdx))?.MemberPrestigeList;
        // The upper end is raised by one to include it: 1 to 3 calls Range(1, 4) and gives 1, 2 or
        // 3. The rank is also the index into the school's list of members.
        int rank = GameRandom.Range(slot.MinAllianceGeneration, slot.AllianceGeneration + 1);
        if (ranks?.ElementAtOrDefault(rank)?.TemplateID is not { Length: > 0 } template
            || People.GenerateCharacter(template, gender: slot.GenderFlag) is not { } member)
            return null;
        member.Gen = rank;
        CharacterStatUtility.UpdateAllStat(member);
        return Entities.CreateEntityDataWithTargetID(member.InfoID, member.ID);
    }

    bool FindThing(ErrandItemInfo slot)
    {
        // Nobody sends for bamboo shoots in autumn.
        var wanted = slot.WeightItemMap.Where(static thing => Shops.IsInSeason(thing.Key)).ToList();
        var (kind, amounts) = Chance.GetRandomByWeight(wanted, static thing => thing.Value.Weight);
        // The pair is a struct, so an empty draw shows only in its null key; amounts mustn't be
        // read before this test.
        if (kind is null)
            return false;
        int amount = GameRandom.Range(amounts.MinAmount, amounts.MaxAmount + 1);
        var things = new List<ItemData>();
        if (slot.PlaceType != ErrandItemPlaceType.None)
            Items.GenerateItemDataFromInfo(kind, things, amount, 0);
        // Building the list is what puts the things in place. It keeps only the ids of what lies
        // on the ground, since Place gives null for a pack, and ItemDataID names the first thing
        // alone.
        quest.QuestItemDataList.Add(new(kind, amount, things.FirstOrDefault()?.ID ?? 0, [.. things.Select(thing => Place(slot, thing)).OfType<string>()]));
        return true;
    }

    /// <summary>Into somebody's pack, or on the ground: what lies there then.</summary>
    string? Place(ErrandItemInfo slot, ItemData thing)
    {
        if (slot.PlaceType == ErrandItemPlaceType.MapRegion && quest.MapRegionList.ElementAtOrDefault(slot.PlaceMapRegionIdx) is { } place)
            return Map.DropItemInMap(thing, thing.Amount, place.MapID, place.RegionID)?.ID;
        quest.GetEntity(slot.PlaceEntityIdx)?.GetBackpackList()?.Add(thing.ID);
        return null;
    }

    /// <summary>
    /// The pronoun stays empty for whatever isn't a character, and by that IsGone tells people from
    /// things that may be used up.
    /// </summary>
    static ErrandEntityData Remember(MapEntityData entity) =>
        new(entity.ID, entity.LocationID, entity.RegionID, entity.GetName(), entity.GetTarget<Character>()?.GetPersonalPronoun() ?? "");
}
