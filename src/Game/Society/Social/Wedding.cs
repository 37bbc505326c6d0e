namespace Songfeng.Game.Society;

/// <summary>Where somebody lets people marry, and where they eat afterwards.</summary>
public sealed record WeddingInfo(string LocationID, string WeddingHallRegion, string BanquetHallRegion);

/// <summary>The leader's wedding: papers before a witness, later a banquet for everybody who is fond of the couple. Who closes the game in the midst of it has it once more from the beginning, and has paid for it.</summary>
public static class Wedding
{
    const int Price = 12_000, MostGuests = 30, MostToasts = 8, DrunkMinutes = 720, FewGifts = 20, ManyGifts = 41;

    /// <summary>What is told before this picture.</summary>
    public const string Hall = "wedding", Night = "closed-door";

    static SocialContactModel Society => SocialContactModel.Instance;

    static LocalizationManager Texts => LocalizationManager.Instance;

    /// <summary>The leader and whoever is married to him, if he is.</summary>
    public static IEnumerable<Character> Couple => CharacterModel.Instance.GetLeader() is { } leader && Find(Society.GetSocialData(leader.ID).MateID) is { } spouse ? [leader, spouse] : [];

    public static bool IsHost(string entityID) => Society.GameData.WeddingInfoMap.ContainsKey(entityID);

    public static void CallWitness(MapEntityData witness, Character leader)
    {
        var own = Society.GetSocialData(leader.ID);
        if (own is { MateID: > 0, MateFlag: true })
            Refuse(witness, leader, "Wedding.HaveContract");
        else if ((own.MateID > 0 ? [own.MateID] : own.LoverList).Where(id => IsHere(id) && (id == own.MateID || Society.CanMarry(Find(id)!, leader))).ToList() is not { Count: > 0 } lovers)
            Refuse(witness, leader, "Wedding.Alone");
        else if (lovers.Count == 1)
            Sign(witness, leader, lovers[0]);
        else
            GlobalManager.Panels.OpenUnique(PanelEnum.SelectCharacter, new SelectCharacterArgs { Title = "Wedding.Whom", ChrIDList = lovers, Callback = chosen => Sign(witness, leader, chosen[0]) });
    }

    static void Sign(MapEntityData witness, Character leader, int loverID)
    {
        string lover = Find(loverID)!.Name;
        bool isLate = Society.GetSocialData(leader.ID).MateID == loverID;
        Tell(new()
        {
            Others = [MapEntityModel.Instance.GetEntityByChrID(loverID)!.ID, witness.ID],
            Callback = Conclude,
        }, [isLate ? "Wedding.PapersLate" : "Wedding.Papers", "Wedding.Signing", .. Society.HadBanquet(loverID) ? Array.Empty<string>() : ["Wedding.BanquetNext"]], [lover]);

        void Conclude()
        {
            if (!isLate && !Society.OnMarrySuccess(leader.ID, loverID, withoutWitness: false))
                return;
            Society.GetSocialData(leader.ID).MateFlag = Society.GetSocialData(loverID).MateFlag = true;
            Give(Society.GameData.MarriageContractID, new() { CustomName = Texts.FormatTextID("Wedding.Contract", lover) }, showMsg: true);
        }
    }

    public static void OrderBanquet(MapEntityData host, Character leader)
    {
        var own = Society.GetSocialData(leader.ID);
        string? refusal = own.MateID == 0 ? "Wedding.NoSpouse" : !IsHere(own.MateID) ? "Wedding.SpouseAway" : !own.MateFlag ? "Wedding.NoContract" : Society.HadBanquet(own.MateID) ? "Wedding.HadBanquet" : null;
        if (refusal is not null)
            Refuse(host, leader, refusal);
        else if (IsHost(host.ID))
            GlobalManager.Panels.Ask(Texts.FormatTextID("Wedding.AskBanquet", ItemModel.Instance.GetMoneyText(Price)), canRefuse: true, yes =>
            {
                if (!yes || Society.Banquet is not null || !IsHere(own.MateID))
                    return;
                if (ItemModel.Instance.Money < Price)
                {
                    RecordModel.Say("Wedding.TooPoor", ItemModel.Instance.GetMoneyText(Price), Address(host, leader));
                    return;
                }
                ItemModel.Instance.AddMoney(-Price, true);
                Society.Banquet = host.ID;
                Resume();
            });
    }

    /// <summary>The banquet that has been paid begins, if there is one and both are still a couple.</summary>
    public static void Resume()
    {
        if (Society.Banquet is not { } hostID)
            return;
        if (Society.GameData.WeddingInfoMap.GetValueOrDefault(hostID) is not { } places || MapEntityModel.Instance.GetEntityData(hostID) is not { } host || CharacterModel.Instance.GetLeader() is not { } leader
            || Find(Society.GetSocialData(leader.ID).MateID) is not { } spouse)
        {
            Society.Banquet = null;
            return;
        }
        string[] names = [Address(host, leader), spouse.Name, leader.Name, MapModel.Instance.GetMapInfo(places.LocationID)?.GetRegionName(places.BanquetHallRegion) ?? ""];
        List<CharacterEntity> guests = [];
        Tell(new() { Callback = Marry }, ["Wedding.Preparing"], names, hostID);

        void Marry()
        {
            guests = FindGuests(leader, spouse);
            Gather(places.LocationID, places.WeddingHallRegion, spouse, guests);
            Tell(new() { ID = Hall, Callback = Feast }, ["Wedding.Ceremony"], names, hostID);
        }

        void Feast()
        {
            Gather(places.LocationID, places.BanquetHallRegion, spouse, guests);
            foreach (var guest in guests)
                guest.Character!.SetStatRawValue(CharacterPropertyType.Hunger, guest.Character.GetMaxValue(CharacterPropertyType.Hunger));
            Tell(new() { ID = Hall, Callback = () => Toast(leader, spouse, guests, 0) }, ["Wedding.Feast"], names, hostID);
        }
    }

    /// <summary>One after the other steps up and drinks to the couple.</summary>
    static void Toast(Character leader, Character spouse, List<CharacterEntity> guests, int next)
    {
        if (next == Math.Min(MostToasts, guests.Count))
        {
            Tell(new() { ID = Night, Callback = () => End(spouse, guests) }, ["Wedding.Night"], []);
            return;
        }
        var guest = guests[next].Character!;
        string? flame = Society.GetSocialData(leader.ID).LoverList.Contains(guest.ID) ? Texts.GetText("Word.You") : Society.GetSocialData(spouse.ID).LoverList.Contains(guest.ID) ? spouse.Name : null;
        var toast = new QuestMessageData
        {
            ID = Hall,
            Answer = Texts.GetText("Wedding.Cheers"),
            Callback = () =>
            {
                foreach (var drinker in (ReadOnlySpan<Character>)[leader, spouse, guest])
                    drinker.AddStaticModifier("Drunk", DrunkMinutes);
                Toast(leader, spouse, guests, next + 1);
            },
        };
        toast.Texts.Enqueue((guests[next].ID, flame is null ? Texts.FormatNextLine("Wedding.Toast") : Texts.FormatTextID("Wedding.OldFlame", flame)));
        QuestModel.Instance.Messages.Enqueue(toast);
    }

    /// <summary>Each present has something in it that suits the giver.</summary>
    static void End(Character spouse, List<CharacterEntity> guests)
    {
        Society.Banquet = null;
        Society.RecordWedding(spouse.ID);
        RecordModel.Say("Wedding.Drunk");
        int gifts = guests.Count <= FewGifts ? guests.Count : GameRandom.Range(FewGifts, Math.Min(guests.Count, ManyGifts));
        foreach (var guest in guests.Take(gifts))
            Give(Society.GameData.WeddingGiftInfoID, new() { CustomName = Texts.FormatTextID("Wedding.GiftName", guest.GetName()), CustomDesc = Texts.FormatTextID("Wedding.GiftDesc", guest.GetName()) }, showMsg: false,
                MapEntityAIModel.Instance.ChoosePresent(guest.Character!.rank));
        RecordModel.Say(RecordType.System, "Wedding.Gifts", gifts);
        var map = MapModel.Instance;
        foreach (var guest in guests)
            if (guest.Character is { IsInSchool: true })
                map.MoveEntity(map.GameData.HomeMapID, map.GameData.HomeExitRegionID, guest);
            else if (guest.Character is { IsJoinedSchool: false })
                SendHome(guest);
        EventDispatcher.Broadcast(Events.Map.UpdateExit, true);
    }

    /// <summary>Who belongs nowhere goes to town.</summary>
    static void SendHome(CharacterEntity guest)
    {
        var map = MapModel.Instance;
        if (map.GetRegionInfo(guest.OriginLocationID, guest.OriginRegionID) is not null)
            map.MoveEntity(guest.OriginLocationID, guest.OriginRegionID, guest);
        else if (map.GetMapInfo(map.GetMapInfo(guest.LocationID)?.NearestCity) is { } town)
            map.MoveEntity(town.ID, town.StartRegionID, guest);
    }

    /// <summary>Everybody of the school who can come, and of the land those who are fond of one of the two.</summary>
    static List<CharacterEntity> FindGuests(Character leader, Character spouse)
    {
        List<CharacterEntity> members = [], others = [];
        foreach (var entity in MapEntityModel.Instance.GetAllEntityDataMap().Values)
            if (entity is CharacterEntity { HaveAI: true, State: EntityState.Normal, Character: { } person } guest && person != leader && person != spouse && !guest.TempValues.ContainsKey(EntityTempValue.PauseAI))
                if (person.IsInSchool || person.Work?.Dispatch == DispatchType.Travel)
                    members.Add(guest);
                else if (!person.IsJoinedSchool && Society.GetSocialData(person.ID) is var data && (data.IsFriend(leader.ID) || data.IsFriend(spouse.ID)))
                    others.Add(guest);
        if (others.Count > 1)
            others.RandomSort();
        return [.. others.Take(MostGuests), .. members];
    }

    static void Gather(string mapID, string regionID, Character spouse, List<CharacterEntity> guests)
    {
        MapModel.Instance.MoveTo(mapID, regionID);
        foreach (var guest in guests)
            if (guest.Character is { IsInSchool: true } member)
                ScheduleModel.Instance.UnScheduleChr(member.ID);
        foreach (var entity in guests.Prepend(MapEntityModel.Instance.GetEntityByChrID(spouse.ID)).OfType<CharacterEntity>())
            MapModel.Instance.MoveEntity(mapID, regionID, entity);
    }

    /// <summary>What begins with a quotation mark is said by the host, and with a wave both bow.</summary>
    static void Tell(QuestMessageData told, string[] textIDs, string[] names, string hostID = "")
    {
        foreach (string line in textIDs.SelectMany(Texts.GetLines))
            told.Texts.Enqueue((line[0] switch { '“' => hostID, '~' => QuestMessageData.Couple, _ => "" }, Texts.Format(line.TrimStart('~'), names)));
        QuestModel.Instance.Messages.Enqueue(told);
    }

    static void Give(string kind, SelfMadeData own, bool showMsg, string? inside = null)
    {
        if (ItemModel.Instance.Make(kind, 0) is not { } item)
            return;
        item.SelfMadeData = own;
        item.SetCustomStringValue(ItemData.Inside, inside);
        ItemModel.Instance.AddBackpackItem(item, 1, showMsg);
    }

    static void Refuse(MapEntityData who, Character leader, string textID) => RecordModel.Say(textID, Address(who, leader));

    static string Address(MapEntityData who, Character leader) => who.GetTarget<Character>() is { } person ? Texts.GetRespectAppellation(person.Addressed, leader.Addressed) : leader.Name;

    static Character? Find(int chrID) => CharacterModel.Instance.GetChrByID(chrID);

    /// <summary>At home one calls, and he comes.</summary>
    static bool IsHere(int chrID) => MapEntityModel.Instance.GetEntityByChrID(chrID) is { State: EntityState.Normal } entity
        && (MapModel.Instance.IsPlayerPosition(entity.LocationID, entity.RegionID) || !MapModel.Instance.IsTraveling && entity.Character is { IsInSchool: true, IsSleeping: false });
}
