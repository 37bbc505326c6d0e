namespace Songfeng.Game.Society;

/// <summary>Where somebody lets people marry, and where they eat afterwards.</summary>
public sealed record WeddingInfo([property: Names("Map")] string LocationID, string WeddingHallRegion, string BanquetHallRegion);

/// <summary>
/// The leader's wedding: papers before a witness, later a banquet for everybody who is fond of the couple. Who closes
/// the game during the ceremony sees it once more, and has paid for it; who does so over his wine goes on with the next cup.
/// </summary>
public static class Wedding
{
    public const int Price = 12_000;
    const int MostGuests = 30, MostToasts = 8, DrunkMinutes = 720, FewGifts = 20, ManyGifts = 41;

    /// <summary>What is told before this picture.</summary>
    public const string Hall = IDs.Wedding, Night = "closed-door";

    /// <summary>The leader and whoever is married to him, if he is.</summary>
    public static IEnumerable<Character> Couple =>
        People.GetLeader() is { } leader && Find(Ties.GetSocialData(leader.ID).MateID) is { } spouse ? [leader, spouse] : [];

    /// <summary>Those who sit at the tables.</summary>
    static List<CharacterEntity> Seated => [.. Ties.BanquetGuests.Select(Entities.GetEntityData).OfType<CharacterEntity>()];

    public static bool IsHost(string entityID) => Ties.GameData.WeddingInfoMap.ContainsKey(entityID);

    public static void CallWitness(MapEntityData witness, Character leader)
    {
        var own = Ties.GetSocialData(leader.ID);
        var here = own.Partners.Where(IsHere).ToList();
        var lovers = here.Where(id => id == own.MateID || Ties.CanMarry(Find(id)!, leader)).ToList();
        if (own is { MateID: > 0, MateFlag: true })
            Refuse(witness, leader, "Wedding.HaveContract");
        else if (here.Count == 0)
            Refuse(witness, leader, "Wedding.Alone");
        else if (lovers.Count == 0)
            RecordModel.Say(Ties.GetSocialData(here[0]).MateID > 0 ? "Wedding.Taken"
                : own.DeclinedSet.Contains(here[0]) ? "Wedding.SaidNo"
                : "Wedding.TooSoon", Find(here[0])!.Name);
        else if (lovers.Count == 1)
            Sign(witness, leader, lovers[0]);
        else
            GlobalManager.Panels.Open(Panel.SelectCharacter,
                new() { Title = "Wedding.Whom", ChrIDList = lovers, Callback = chosen => Sign(witness, leader, chosen[0]) });
    }

    static void Sign(MapEntityData witness, Character leader, int loverID)
    {
        if (Ties.PutsOff(Find(loverID)!))
            return;
        string lover = Find(loverID)!.Name;
        var entity = Entities.GetEntityByChrID(loverID)!;
        bool isLate = Ties.GetSocialData(leader.ID).MateID == loverID;
        Tell(new()
        {
            Others = [entity.ID, witness.ID],
            Callback = Conclude,
        }, [
                .. entity.IsBesideParty ? Array.Empty<string>() : ["Wedding.Called"],
                isLate ? "Wedding.PapersLate" : "Wedding.Papers", "Wedding.Signing",
                .. Ties.HadBanquet(loverID) ? Array.Empty<string>() : ["Wedding.BanquetNext"],
            ],
            [lover, Items.GetMoneyText(Price)]);
        Quests.GoOnIfHeard();

        void Conclude()
        {
            if (isLate)
            {
                Ties.GetSocialData(leader.ID).MateFlag = Ties.GetSocialData(loverID).MateFlag = true;
                Ties.TalkOfWedding();
            }
            else if (!Ties.OnMarrySuccess(leader.ID, loverID, withoutWitness: false))
                return;
            EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
            Give(Ties.GameData.MarriageContractID, new() { CustomName = Texts.FormatTextID("Wedding.Contract", lover) }, showMsg: true);
        }
    }

    public static void OrderBanquet(MapEntityData host, Character leader)
    {
        var own = Ties.GetSocialData(leader.ID);
        string? refusal = own.MateID == 0 ? "Wedding.NoSpouse"
            : !IsHere(own.MateID) ? "Wedding.SpouseAway"
            : !own.MateFlag ? "Wedding.NoContract"
            : Ties.HadBanquet(own.MateID) ? "Wedding.HadBanquet"
            : null;
        if (refusal is not null)
            Refuse(host, leader, refusal);
        else if (IsHost(host.ID))
            GlobalManager.Panels.Confirm(Texts.FormatTextID("Wedding.AskBanquet", Items.GetMoneyText(Price)), () =>
            {
                if (Ties.Banquet is not null || !IsHere(own.MateID))
                    return;
                if (Items.Money < Price)
                {
                    RecordModel.Say("Wedding.TooPoor", Items.GetMoneyText(Price), Address(host, leader));
                    return;
                }
                Items.AddMoney(-Price, showMsg: true);
                Ties.Banquet = host.ID;
                Resume();
                Quests.GoOnIfHeard();
            });
    }

    /// <summary>The banquet that has been paid begins, if there is one and both are still a couple.</summary>
    public static void Resume()
    {
        if (Ties.Banquet is not { } hostID)
            return;
        if (Ties.GameData.WeddingInfoMap.GetValueOrDefault(hostID) is not { } places
            || Entities.GetEntityData(hostID) is not { } host
            || People.GetLeader() is not { } leader
            || Find(Ties.GetSocialData(leader.ID).MateID) is not { } spouse)
        {
            Ties.Banquet = null;
            return;
        }
        if (Seated.Count > 0)
        {
            Toast(leader, spouse);
            return;
        }
        string[] names = [Address(host, leader), spouse.Name, leader.Name];
        List<CharacterEntity> guests = [];
        string[] beside = [Entities.GetEntityByChrID(spouse.ID)!.ID];
        // Whoever is invited at breakfast comes in the evening, and has a night to sleep it off.
        Tell(new() { Others = beside, Callback = static () => Time.GoOnUntil(TimeModel.Evening) }, ["Wedding.Preparing"], names, hostID);
        Tell(new() { Others = beside, Callback = Marry }, ["Wedding.Ready"], names, hostID);

        void Marry()
        {
            guests = FindGuests(leader, spouse);
            Gather(places.LocationID, places.WeddingHallRegion, spouse, guests);
            Tell(new() { ID = Hall, Callback = Feast }, ["Wedding.Lanterns", "Wedding.Ceremony"], names, hostID);
        }

        void Feast()
        {
            Gather(places.LocationID, places.BanquetHallRegion, spouse, guests);
            foreach (var eater in guests.Select(static guest => guest.Character!).Concat([leader, spouse]))
                eater.SetStatRawValue(CharacterPropertyType.Hunger, eater.GetMaxValue(CharacterPropertyType.Hunger));
            Tell(new() { ID = Hall, Callback = () => SitDown(leader, spouse, guests) }, ["Wedding.Feast"], names, hostID);
        }
    }

    static void SitDown(Character leader, Character spouse, List<CharacterEntity> guests)
    {
        Ties.BanquetGuests.AddRange(guests.Select(static guest => guest.ID));
        Toast(leader, spouse);
    }

    /// <summary>One after the other steps up and drinks to the couple.</summary>
    static void Toast(Character leader, Character spouse)
    {
        var guests = Seated;
        int next = Ties.Toasts;
        if (next >= Math.Min(MostToasts, guests.Count))
        {
            Time.GoOnUntil(TimeModel.Bedtime - 1); // an hour later some would nod off over their cups
            Tell(new() { ID = Night, Callback = () => End(spouse) }, ["Wedding.Night"], []);
            return;
        }
        var guest = guests[next].Character!;
        string? flame = Ties.GetSocialData(leader.ID).LoverList.Contains(guest.ID) ? Texts.GetText("Word.You")
            : Ties.GetSocialData(spouse.ID).LoverList.Contains(guest.ID) ? spouse.Name
            : null;
        var toast = new QuestMessageData
        {
            ID = Hall,
            Answer = Texts.GetText("Wedding.Cheers"),
            Callback = () =>
            {
                guest.AddStaticModifier(IDs.Drunk, DrunkMinutes);
                Ties.Toasts++;
                Toast(leader, spouse);
            },
        };
        toast.Texts.Enqueue((guests[next].ID, flame is null ? Texts.FormatNextLine("Wedding.Toast") : Texts.FormatTextID("Wedding.OldFlame", flame)));
        Quests.Messages.Enqueue(toast);
    }

    /// <summary>Each present has something in it that suits the giver. Whoever has died meanwhile leaves none.</summary>
    static void End(Character spouse)
    {
        var guests = Seated;
        Ties.Banquet = null;
        Ties.BanquetGuests.Clear();
        Ties.Toasts = 0;
        GoToBed(spouse);
        Ties.RecordWedding(spouse.ID);
        // However many have drunk to the two, it is one night.
        spouse.AddStaticModifier(IDs.Drunk, DrunkMinutes);
        People.GetLeader()?.AddStaticModifier(IDs.Drunk, DrunkMinutes);
        RecordModel.Say("Wedding.Drunk");
        int gifts = guests.Count <= FewGifts ? guests.Count : GameRandom.Range(FewGifts, Math.Min(guests.Count, ManyGifts));
        foreach (var guest in guests.Take(gifts))
            Give(Ties.GameData.WeddingGiftInfoID, new() { CustomName = Texts.FormatTextID("Wedding.GiftName", guest.GetName()),
                CustomDesc = Texts.FormatTextID("Wedding.GiftDesc", guest.GetName()) }, showMsg: false,
                Habits.ChoosePresent(guest.Character!.Rank));
        if (gifts > 0)
            RecordModel.Say(RecordType.System, "Wedding.Gifts", gifts);
        foreach (var guest in guests)
            if (guest.Character is { IsInSchool: true })
                Map.MoveEntity(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID, guest);
            else if (guest.Character is { IsJoinedSchool: false })
                SendHome(guest);
        EventDispatcher.Broadcast(Events.Map.UpdateExit, true);
    }

    /// <summary>At home they have a bed; elsewhere there is one behind the door that has closed.</summary>
    static void GoToBed(Character spouse)
    {
        var entity = (CharacterEntity)Entities.GetEntityByChrID(spouse.ID)!;
        if (Map.IsTraveling)
        {
            Map.TakeRoom();
            Map.MoveEntity(Map.CurMapID, Map.CurRegionID, entity);
        }
        Time.PassUntil(TimeModel.Morning);
        LeadBack(entity);
    }

    /// <summary>Whoever keeps an inn or a boat wouldn't find back by himself. In the morning he is there, and nobody has seen him go.</summary>
    internal static void LeadBack(CharacterEntity keeper)
    {
        if (keeper is { HaveAI: false, IsOneOfUs: false })
            SendHome(keeper);
    }

    /// <summary>Who belongs nowhere goes to town.</summary>
    static void SendHome(CharacterEntity guest)
    {
        if (Map.GetRegionInfo(guest.OriginLocationID, guest.OriginRegionID) is not null)
            Map.MoveEntity(guest.OriginLocationID, guest.OriginRegionID, guest);
        else if (Map.GetMapInfo(Map.GetMapInfo(guest.LocationID)?.NearestCity) is { } town)
            Map.MoveEntity(town.ID, town.StartRegionID, guest);
    }

    /// <summary>Everybody of the school who can come, and of the land whoever is fond of one of the two. Whoever is awaited for an errand stays.</summary>
    static List<CharacterEntity> FindGuests(Character leader, Character spouse)
    {
        List<CharacterEntity> members = [], others = [];
        foreach (var entity in Entities.GetAllEntityDataMap().Values)
            if (entity is CharacterEntity { HaveAI: true, State: EntityState.Normal, Character: { } person } guest
                && person != leader
                && person != spouse
                && !guest.TempValues.ContainsKey(EntityTempValue.PauseAI)
                && Errands.GetQuestDataByEntityID(guest.ID) is null)
            {
                if (person.IsInSchool || person.IsTraveling)
                    members.Add(guest);
                else if (!person.IsJoinedSchool && Ties.GetSocialData(person.ID) is var data && (data.IsFriend(leader.ID) || data.IsFriend(spouse.ID)))
                    others.Add(guest);
            }
        if (others.Count > 1)
            others.RandomSort();
        return [.. others.Take(MostGuests), .. members];
    }

    static void Gather(string mapID, string regionID, Character spouse, List<CharacterEntity> guests)
    {
        Map.MoveTo(mapID, regionID);
        foreach (var guest in guests)
            if (guest.Character is { IsInSchool: true } member)
                Schedules.UnScheduleChr(member.ID);
        foreach (var entity in guests.Prepend(Entities.GetEntityByChrID(spouse.ID)).OfType<CharacterEntity>())
            Map.MoveEntity(mapID, regionID, entity);
    }

    /// <summary>What begins with a quotation mark is said by the host, and with a wave both bow.</summary>
    static void Tell(QuestMessageData told, string[] textIDs, string[] names, string hostID = "")
    {
        foreach (string textID in textIDs)
            foreach (string line in Texts.GetLines(textID))
                told.Texts.Enqueue(new(line[0] switch { '“' => hostID, '~' => QuestMessageData.Couple, _ => "" }, Texts.Format(line.TrimStart('~'), names),
                    FindSeen(textID)));
        Quests.Messages.Enqueue(told);
    }

    /// <summary>Every host has a boat, and nobody signs paper in the rain.</summary>
    static string? FindSeen(string textID) => Quests.GameData.Seen.GetValueOrDefault(textID) is not { } seen ? null
        : Time.Weather is Weather.Rainy or Weather.Snow ? "cabin, " + seen.Replace("dry, ", "") : seen;

    static void Give(string kind, SelfMadeData own, bool showMsg, string? inside = null)
    {
        if (Items.Make(kind, 0) is not { } item)
            return;
        item.SelfMadeData = own;
        item.SetCustomStringValue(ItemData.Inside, inside);
        Items.AddBackpackItem(item, 1, showMsg);
    }

    static void Refuse(MapEntityData who, Character leader, string textID) => RecordModel.Say(textID, Address(who, leader));

    static string Address(MapEntityData who, Character leader) =>
        who.GetTarget<Character>() is { } person ? ScriptTexts.GetRespect(person, leader) : leader.Name;

    static Character? Find(int chrID) => People.GetChrByID(chrID);

    /// <summary>At home one calls, and he comes.</summary>
    static bool IsHere(int chrID) => Entities.GetEntityByChrID(chrID) is { State: EntityState.Normal } entity
        && (entity.IsBesideParty || !Map.IsTraveling && entity.Character is { IsInSchool: true, IsSleeping: false });
}
