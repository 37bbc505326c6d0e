namespace Songfeng.Game.Society;

/// <summary>
/// The land fills with people: with each minute one faction gets somebody whom it lacks. Schools and gangs have so many of
/// each rank, free people look for a master, and a clan grows family by family.
/// </summary>
partial class AllianceModel
{
    const int MostIdleMen = 50, MostKin = 30, FirstOfClan = 8, PointTypes = 3, PointLevels = 7, MostIdleRank = 5;
    const int MarriedImpression = 80_000, KinImpression = 50_000;

    void GrowByOne()
    {
        if (infos.Count == 0)
            return;
        var info = infos.GetAt(Time.TotalMinutes % infos.Count).Value;
        var members = GetAllianceData(info.ID).RandomEntityIDList;
        if (info.IsClan)
        {
            if (members.Count < MostKin)
                AddFamily(info);
        }
        else if (info.ID == GameData.IdleManAllianceID)
        {
            if (members.Count < MostIdleMen)
                AddIdleMan(info);
        }
        else
            AddMember(info, members);
    }

    /// <summary>Somebody of the first rank that lacks one.</summary>
    void AddMember(AllianceInfo info, List<string> members)
    {
        Span<int> counts = stackalloc int[info.MemberPrestigeList.Count];
        foreach (string id in members)
            if (Entities.GetEntityData(id) is CharacterEntity { Character: { } member } && (uint)member.Gen < counts.Length)
                counts[member.Gen]++;
        for (int rank = 0; rank < counts.Length; rank++)
        {
            var row = info.MemberPrestigeList[rank];
            if (string.IsNullOrEmpty(row.TemplateID) || row.GenerateCount <= counts[rank] || People.GenerateCharacter(row.TemplateID) is not { } newcomer)
                continue;
            newcomer.Gen = rank;
            Settle(info, newcomer, newcomer.InfoID).ActiveAttack = row.ActiveAttack;
            return;
        }
    }

    /// <summary>Somebody of any talent, who joins a school that is known well enough.</summary>
    void AddIdleMan(AllianceInfo info)
    {
        int type = GameRandom.Range(0, PointTypes), level = GameRandom.Range(0, PointLevels);
        var points = OwnSchool.GetPointSet((CharacterPointType)type, level);
        if (People.GenerateCharacter(People.GameData.PlayerChrInfoID, points) is not { } newcomer)
            return;
        newcomer.Gen = Math.Min(level, MostIdleRank);
        newcomer.Alliance = info.ID;
        WantPrestige(newcomer, 2 * level, type, level);
        Settle(info, newcomer, newcomer.InfoID);
    }

    /// <summary>A grown child of the clan, or another ancestor, gets a family; all of them move in at once.</summary>
    void AddFamily(AllianceInfo info)
    {
        if (info.MemberPrestigeList.Count <= FirstOfClan)
            return;
        var waiting = GetAllianceData(info.ID).NextClanChrList;
        var newcomers = new List<Character>();
        Character? root = null;
        while (root is null && waiting.Count > 0)
        {
            // Who has left for the player's school, or loves somebody already, marries whom he likes.
            root = People.GetChrByID(waiting[^1]) is { IsJoinedSchool: false } grown && !Ties.GetSocialData(grown.ID).Beloved.Any() ? grown : null;
            waiting.RemoveAt(waiting.Count - 1);
        }
        if (root is null)
        {
            root = Make(info, FirstOfClan, GenderType.Male, GameData.AncestorAge.GetValue(), info.SurName, prestigeFactor: 12);
            if (root is null)
                return;
            newcomers.Add(root);
            Ties.GetSocialData(root.ID).BloodSet.Add(UserData.NextBloodID++);
        }
        Marry(info, root, newcomers);
        foreach (var newcomer in newcomers)
            Settle(info, newcomer, newcomer.InfoID).ActiveAttack = info.MemberPrestigeList.ElementAtOrDefault(root.Gen)?.ActiveAttack == true;
    }

    /// <summary>Children go by their father's name, and only his are of the clan.</summary>
    void Marry(AllianceInfo info, Character root, List<Character> newcomers)
    {
        int years = root.Age - GameData.MarryAge.GetValue();
        if (years < 0 || Ties.GetSocialData(root.ID).MateID != 0)
            return;
        bool isFather = root.Gender == GenderType.Male;
        int age = Math.Max(root.Age + GameData.MateAge.GetValue(), GameData.MarryAge.Min + years);
        if (Make(info, root.Gen, isFather ? GenderType.Female : GenderType.Male, age, "", prestigeFactor: 2) is not { } mate)
            return;
        newcomers.Add(mate);
        Ties.GetSocialData(mate.ID).BloodSet.Add(UserData.NextBloodID++);
        Ties.SetRelation(mate.ID, root.ID, isFather ? "h" : "w", setRelateSocial: true, randomRelateImpression: true);
        LikeEachOther(root, mate, GameRandom.Range(MarriedImpression, ChrRelation.MostImpression));
        int childAge = years - 1;
        if (!isFather || childAge <= Character.AdultAge)
            return;
        int count = GameData.GenerationChildCount.GetValue();
        for (int i = 0; i < count; i++)
        {
            childAge = Math.Max(childAge - GameRandom.Range(0, 3), Character.AdultAge);
            int rank = Math.Clamp(root.Gen + GameRandom.Range(-2, 1), 0, FirstOfClan);
            var gender = i == 0 ? GenderType.Male : (GenderType)GameRandom.Range((int)GenderType.Male, (int)GenderType.Female + 1);
            if (Make(info, rank, gender, childAge, info.SurName, prestigeFactor: 2) is not { } child)
                return;
            newcomers.Add(child);
            GetAllianceData(info.ID).NextClanChrList.Add(child.ID);
            Ties.GetSocialData(child.ID).BloodSet.UnionWith([.. Ties.GetSocialData(root.ID).BloodSet, .. Ties.GetSocialData(mate.ID).BloodSet]);
            Ties.SetRelation(child.ID, root.ID, "f", setRelateSocial: true, randomRelateImpression: true);
            Ties.SetRelation(child.ID, mate.ID, "m", setRelateSocial: true, randomRelateImpression: true);
            int love = GameRandom.Range(KinImpression, ChrRelation.MostImpression);
            LikeEachOther(child, root, love);
            LikeEachOther(child, mate, love);
        }
    }

    static Character? Make(AllianceInfo info, int rank, GenderType gender, int age, string surname, int prestigeFactor)
    {
        // A rank without people of its own takes those of the nearest lower one.
        string? template = info.MemberPrestigeList.Take(rank + 1).LastOrDefault(row => !string.IsNullOrEmpty(row.TemplateID))?.TemplateID
            ?? info.MemberPrestigeList.Find(row => !string.IsNullOrEmpty(row.TemplateID))?.TemplateID;
        if (template is null || People.GenerateCharacter(template, gender: gender, age: age) is not { } made)
            return null;
        made.Gen = rank;
        made.Name = CharacterModel.FindName(() => Texts.GenerateChineseName(gender, surname));
        WantPrestige(made, prestigeFactor * rank, 0, rank);
        return made;
    }

    static void LikeEachOther(Character a, Character b, int impression)
    {
        Ties.GetSocialData(a.ID).SetImpression(b.ID, impression);
        Ties.GetSocialData(b.ID).SetImpression(a.ID, impression);
    }

    /// <summary>What a school must be known for before he joins it.</summary>
    static void WantPrestige(Character character, int factor, int type, int level)
    {
        const int spread = 50;
        var wanted = OwnSchool.GameData.PointLevelPrestiges[type];
        int prestige = factor * wanted[Math.Clamp(level, 0, wanted.Count - 1)];
        character.SetStatRawValue(CharacterPropertyType.RequiredPrestige, prestige > 0 ? prestige + GameRandom.Range(-spread, spread + 1) : 0);
    }

    /// <summary>He turns up somewhere where his people are.</summary>
    CharacterEntity Settle(AllianceInfo info, Character newcomer, string definition)
    {
        // His rank was decided last.
        CharacterStatUtility.UpdateAllStat(newcomer);
        var entity = (CharacterEntity)Entities.CreateEntityDataWithTargetID(definition, newcomer.ID)!;
        var home = DrawHome(info);
        Map.MoveEntity(home.MapID, home.RegionID, entity);
        entity.SetOriginLocation(entity.LocationID, entity.RegionID);
        GetAllianceData(info.ID).RandomEntityIDList.Add(entity.ID);
        return entity;
    }

    MapRegion DrawHome(AllianceInfo info)
    {
        var places = info.SpawnLocationMap;
        string place = places.Count > 0 ? places.GetAt(Chance.GetRandomIdxByWeight([.. places.Values.Select(weight => (float)weight)], places.Values.Sum())).Key
            : GameData.CommonSpawnLocationList.GetRandomValue()!;
        return new(place, Map.GetRandomSpawnRegionID(place));
    }

    /// <summary>Who has left the player's school takes the place of somebody new among his people, and goes where he came from or where they are.</summary>
    void TakeBack(int chrID)
    {
        if (Entities.GetEntityByChrID(chrID) is not { } entity || GetAllianceInfo(entity.Character!.Alliance) is not { } info)
            return;
        GetAllianceData(info.ID).RandomEntityIDList.Add(entity.ID);
        if (Map.GetRegionInfo(entity.OriginLocationID, entity.OriginRegionID) is null)
        {
            var home = DrawHome(info);
            entity.SetOriginLocation(home.MapID, home.RegionID);
        }
        // Whoever has a will of his own walks.
        if (!entity.HaveAI)
            Map.MoveEntity(entity.OriginLocationID, entity.OriginRegionID, entity);
    }

    /// <summary>He belongs to another faction from now on. Whom his old one would have to replace, the new one has gained.</summary>
    public void ChangeSides(Character who, string allianceID)
    {
        var entity = Entities.GetEntityByChrID(who.ID);
        if (entity is not null
            && UserData.AllianceMap.GetValueOrDefault(who.Alliance)?.RandomEntityIDList.Remove(entity.ID) == true
            && GetAllianceInfo(allianceID) is not null)
            GetAllianceData(allianceID).RandomEntityIDList.Add(entity.ID);
        who.Alliance = allianceID;
        who.Betrayed = false;
        if (entity is not null)
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, entity.ID);
    }

    /// <summary>He is no more, or belongs to the player now: another may come in his place.</summary>
    public void Forget(MapEntityData entity)
    {
        if (entity is CharacterEntity)
            foreach (var data in UserData.AllianceMap.Values)
                data.RandomEntityIDList.Remove(entity.ID);
    }

    /// <summary>He turns his back on his school, which looks for somebody else, and doesn't go back. People still know where he is from.</summary>
    public void EntityBetray(CharacterEntity entity)
    {
        if (entity.Character is not { IsJoinedSchool: false } traitor || GetAllianceInfo(traitor.Alliance) is not { IsFamily: true })
            return;
        Forget(entity);
        traitor.Betrayed = true;
        entity.SetOriginLocation(entity.LocationID, entity.RegionID);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, entity.ID);
    }
}
