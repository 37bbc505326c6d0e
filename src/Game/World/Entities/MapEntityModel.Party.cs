namespace Songfeng.Game.World;

/// <summary>Who goes with the party, and how people and things are listed.</summary>
partial class MapEntityModel
{
    public IReadOnlyCollection<string> Followers => UserData.Followers;

    public bool IsFollower(string entityID) => UserData.Followers.Contains(entityID);

    /// <summary>He goes with it or fights for it.</summary>
    public bool IsWithParty(MapEntityData entity) => IsFollower(entity.ID) || UserData.Assistants.Contains(entity.ID);

    /// <summary>Whether this is the companion of the school's leader.</summary>
    public bool IsMate(int chrID) => UserData.MateID is { } mate && GetEntityByChrID(chrID)?.ID == mate;

    /// <summary>The party, and the leader's companion.</summary>
    public IEnumerable<int> GetCompany() =>
        GetEntityData(UserData.MateID) is CharacterEntity mate ? Map.DispatchedChrIDList.Append(mate.TargetID) : Map.DispatchedChrIDList;

    public bool HasMate => UserData.MateID is not null;

    /// <summary>The companion follows and fights until he is no companion any more.</summary>
    public void SetMate(string? mateID)
    {
        if (string.IsNullOrEmpty(mateID))
            return;
        UserData.MateID = mateID;
        SetFollower(mateID, true);
        SetAssistant(mateID, true);
    }

    public void UnsetMate()
    {
        if (UserData.MateID is not { } mate)
            return;
        UserData.MateID = null;
        SetFollower(mate, false);
        SetAssistant(mate, false);
        if (GetEntityData(mate) is CharacterEntity { KeepsPlace: true } keeper)
            Map.MoveEntity(keeper.OriginLocationID, keeper.OriginRegionID, keeper);
    }

    public void SetFollower(string? entityID, bool isFollow)
    {
        if (string.IsNullOrEmpty(entityID))
            return;
        Change(UserData.Followers, entityID, isFollow);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, entityID);
    }

    /// <summary>Who fights at the party's side, wherever he stands.</summary>
    public IEnumerable<CharacterEntity> GetAssistants() => UserData.Assistants.Select(GetEntityData).OfType<CharacterEntity>();

    public void SetAssistant(string? entityID, bool on)
    {
        if (!string.IsNullOrEmpty(entityID))
            Change(UserData.Assistants, entityID, on);
    }

    /// <summary>The player looks for him, or he for the player: a story goes on with him, he brings money, wants to join or to fight.</summary>
    public static bool HasBusiness(MapEntityData entity) =>
        Quests.GetEntityQuestList(entity).Any() || Errands.IsLookedFor(entity.ID) || Bounties.IsOwedBy(entity) || Bounties.IsHunted(entity)
        || entity is CharacterEntity person && (OwnSchool.IsEnrollChr(person.TargetID) || Challenges.IsChallenger(person.ID));

    /// <summary>Who is somewhere, in the order in which it is read: of people those first who have something for the player.</summary>
    public void Sort(List<string> present)
    {
        var first = present.Where(id => GetEntityData(id) is CharacterEntity person && HasBusiness(person)).ToHashSet();
        present.Sort((a, b) => GetEntityData(a) is CharacterEntity && GetEntityData(b) is CharacterEntity && first.Contains(a) != first.Contains(b)
            ? first.Contains(a) ? -1 : 1
            : SortEntityList(a, b));
    }

    /// <summary>By kind; people of the land before those who follow, and those before the members in the order of the party.</summary>
    public int SortEntityList(string id1, string id2)
    {
        if (GetEntityData(id1) is not { } a || GetEntityData(id2) is not { } b)
            return (GetEntityData(id1) is null ? 0 : 1) - (GetEntityData(id2) is null ? 0 : 1);
        int order = Rank(a).CompareTo(Rank(b));
        if (order == 0 && a.GetTarget<Character>() is { } one && b.GetTarget<Character>() is { } other)
            order = Place(a, one).CompareTo(Place(b, other));
        return order != 0 ? order : string.CompareOrdinal(id1, id2);

        int Rank(MapEntityData entity) => GameData.EntityTypeSortIDMap.GetValueOrDefault(entity.Type);

        (int Group, int Within) Place(MapEntityData entity, Character character) =>
            character.IsJoinedSchool ? (2, Map.DispatchedChrIDList.IndexOf(character.ID)) : (IsFollower(entity.ID) ? 1 : 0, character.Gen);
    }

    void Change(HashSet<string> set, string entityID, bool isIn)
    {
        if (isIn)
            set.Add(entityID);
        else if (entityID != UserData.MateID)
            set.Remove(entityID);
    }
}
