namespace Songfeng.Game.World;

/// <summary>How the party sleeps on the way. Rooms that it made itself, like a tent, are gone when it leaves.</summary>
partial class MapModel
{
    /// <summary>So many minutes of rest make one fresh for half a day.</summary>
    const int EnoughRest = 120, FreshMinutes = 720;
    const int South = 6, InnRest = 2, Sitting = 30;
    const string GuestRoom = "scene_room-guestroom";

    /// <summary>What a nap by the wall is worth beside a bed.</summary>
    const float Nap = .7f;

    const RegionAttributes Camp = RegionAttributes.RestRoom | RegionAttributes.ForbidAIChase | RegionAttributes.NotSpawnPosition
        | RegionAttributes.ForbidCompete | RegionAttributes.ForbidFight;

    /// <summary>Why nobody can camp here; null if one can.</summary>
    public string? WhyNoCamp() => !IsTraveling ? "Camp.OnlyOutside"
        : IsMoving || IsTeleporting ? "Deed.NotNow"
        : GetCurRegionInfo()?.CheckAttributes(RegionAttributes.RestRoom) != false ? "Camp.HasBeds"
        : null;

    /// <summary>The party puts up a tent where it stands, and goes in.</summary>
    public void MakeCamp(ItemData tent)
    {
        var inside = MakeRoom(CurMapID, GetCurRegionInfo()!, null, tent.GetBaseProperty(ItemProperty.RestLevel));
        inside.CustomName = tent.GetName();
        inside.CustomDesc = tent.GetDesc();
        var type = tent.Info!.Type;
        Items.GetBackpackList(type).Remove(tent.ID);
        EventDispatcher.Broadcast(Events.Inventory.OnBackpackChanged, (int)type);
        DropItemInMap(tent, tent.Amount, CurMapID, inside.ID)?.SetTemporaryValue(EntityTempValue.PlaceFlag, 1);
        GlobalManager.Panels.Close(Panel.Backpack);
        LieDown(inside);
    }

    /// <summary>Whoever packs the tent stands outside.</summary>
    public void BreakCamp() => MoveTo(South);

    /// <summary>The party has a room at the inn where it stands, until it leaves it.</summary>
    public void TakeRoom() => LieDown(OpenRoom(CurMapID, GetCurRegionInfo()!));

    /// <summary>What innkeepers let there.</summary>
    public RegionInfo OpenRoom(string mapID, RegionInfo inn)
    {
        var room = MakeRoom(mapID, inn, IDs.InnRoom, InnRest);
        room.BattleBG = GuestRoom; // nobody fights there; one only sees it
        return room;
    }

    /// <summary>Whoever has stopped the time and wants a bed wants the night to pass.</summary>
    void LieDown(RegionInfo room)
    {
        if (Time.PlayerTimeScale == 0)
            EventDispatcher.Broadcast(Events.Main.SetTime, 1);
        MoveTo(CurMapID, room.ID);
    }

    /// <summary>With a bed, and a door.</summary>
    RegionInfo MakeRoom(string mapID, RegionInfo outside, string? templateID, int restLevel)
    {
        var inside = CreateDynamicRegion(mapID, templateID);
        inside.CoordX = outside.CoordX;
        inside.CoordY = outside.CoordY;
        inside.BattleBG = outside.BattleBG;
        inside.IsShownOnMap = false;
        inside.Attributes = Camp;
        inside.PropertyMap = new() { [RegionProperty.RestLevel] = restLevel };
        inside.ExitInfoList.Add(new(South, mapID, outside.ID));
        return inside;
    }

    /// <summary>What was put up is packed, and whoever else is in there stands where the party is.</summary>
    void RemoveDynamicRestroom(string mapID, RegionInfo room)
    {
        if (GetMapData(mapID)?.RegionDataDict.Remove(room.ID) != true)
            return;
        var inside = room.GetEntities();
        for (int i = inside.Count - 1; i >= 0; i--)
            if (inside[i] is ItemEntity tent && tent.TempValues.ContainsKey(EntityTempValue.PlaceFlag))
                tent.PackUp();
            else
                MoveEntity(CurMapID, CurRegionID, inside[i]);
    }

    /// <summary>Whoever rests where the party does.</summary>
    static IEnumerable<Character> Company => Entities.GetCompany().Select(People.GetChrByID).OfType<Character>();

    /// <summary>A minute in a room with a bed. The better it is, the faster everybody recovers.</summary>
    void Rest()
    {
        TellMeal();
        if (!IsTraveling || GetCurRegionInfo() is not { } room || !room.CheckAttributes(RegionAttributes.RestRoom))
        {
            UserData.LengthOfRest = 0;
            UserData.Rested.Clear();
            TakeNap();
            return;
        }
        Now.IsNapping = false;
        int level = Math.Min(room.GetProperty(RegionProperty.RestLevel), People.GameData.RestModifierList.Count);
        bool isEnough = ++UserData.LengthOfRest == EnoughRest && level > 0;
        foreach (var member in Company)
        {
            if (isEnough)
                member.AddModifier(People.GameData.RestModifierList[level - 1], FreshMinutes, 1);
            if (member.IsRested)
                continue;
            member.ChangeStatRawValue(CharacterPropertyType.Stamina,
                (int)MathF.Round(member.GetCurrentValue(CharacterPropertyType.StaminaRecover) * (level * (member.IsJoinedSchool ? .2f : .5f) + .8f)));
            if (member.IsRested && UserData.Rested.Add(member.ID) && Company.All(static one => one.IsRested))
                RecordModel.Say(RecordType.Travel, "Rest.Fresh",
                    string.Join('、', Company.Where(one => UserData.Rested.Contains(one.ID)).Select(static one => one.Name)));
        }
        if (isEnough)
            RecordModel.Say("Rest.All");
    }

    /// <summary>It is in a room that it has taken at an inn, or in its tent.</summary>
    bool HasRoom => GetCurRegionInfo() is { IsShownOnMap: false } room && room.CheckAttributes(RegionAttributes.RestRoom);

    /// <summary>At night whoever has a room lies in it.</summary>
    public bool IsAbed => IsTraveling && Time.IsTimeToSleep && Battle is null && !IsMoving && HasRoom;

    /// <summary>It sees neither the sky nor who goes by: in a room, a tent, a cell, or below the land.</summary>
    public bool IsUnderRoof => DungeonDoor is not null || Crimes.IsInPrison || HasRoom;

    /// <summary>The party spends the night where it is, without a room. Whoever deals with somebody has his eyes open.</summary>
    public bool IsNapping => Now.IsNapping && !HasRoom && InteractingEntity is not CharacterEntity;

    /// <summary>At night whoever has no room and no way before him nods off where he stands, unless all have just had a bed.</summary>
    void TakeNap()
    {
        Now.IsNapping = IsTraveling && Time.IsTimeToSleep && Now.Goal is null && Battle is null && !IsMoving
            && Company.Any(static member => !People.GameData.RestModifierList.Exists(member.HaveModifier));
        Now.MinutesOfNap = Now.IsNapping ? Now.MinutesOfNap + 1 : 0;
        if (!Now.IsNapping)
            return;
        // Whoever only passes through at night wants to go on.
        if (Now.MinutesOfNap > Sitting)
            SeekBed();
        // Whoever takes a few steps at night goes on sleeping elsewhere. Where there are rooms he is first asked for one.
        bool hasInn = Entities.GetMapEntities(CurMapID, EntityFunctionType.InnWaiter).Any();
        if (!hasInn || Now.MinutesOfNap > Sitting + 1)
        {
            if (!Crimes.IsInPrison && Time.TotalMinutes >= Now.NapToldUntil)
                RecordModel.Mention(RecordType.Travel, hasInn ? "Travel.NapByInn" : "Travel.Nap");
            Now.NapToldUntil = Time.TotalMinutes + FreshMinutes;
        }
        foreach (var member in Company)
            member.ChangeStatRawValue(CharacterPropertyType.Stamina, (int)(member.GetCurrentValue(CharacterPropertyType.StaminaRecover) * Nap));
    }

    /// <summary>
    /// Where there is an inn nobody has to sleep in the street: on the first evening the player is asked whether the party takes a room, and it
    /// keeps to that.
    /// </summary>
    void SeekBed()
    {
        if (Time.TotalMinutes < Now.BedSoughtUntil || Crimes.IsInPrison || Quests.IsTelling || !GlobalManager.Panels.CanInterrupt
            || Entities.GetMapEntities(CurMapID, EntityFunctionType.InnWaiter).FirstOrDefault() is not { } keeper)
            return;
        int price = Interactions.GetGeneralInteraction(GeneralInteractionType.Lodging)!.Cost;
        if (UserData.TakesRooms == false || Items.Money < price * 2)
            return;
        Now.BedSoughtUntil = Time.TotalMinutes + FreshMinutes;
        if (UserData.TakesRooms is null)
            GlobalManager.Panels.Ask(Texts.FormatTextID("Travel.AskForRooms", Items.GetMoneyText(price)), canRefuse: true, yes =>
            {
                UserData.TakesRooms = yes;
                if (yes && Now.IsNapping)
                    Lodge(keeper, price);
            });
        else
            Lodge(keeper, price);
    }

    /// <summary>An innkeeper gives the party a room, and it lies down.</summary>
    public void Lodge(MapEntityData keeper, int price)
    {
        RecordModel.Say("Inn.Key", keeper.GetName());
        Items.AddMoney(-price, showMsg: true);
        if (CurRegionID != keeper.RegionID)
            MoveTo(CurMapID, keeper.RegionID, isTransfer: false);
        TakeRoom();
    }
}
