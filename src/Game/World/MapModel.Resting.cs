namespace Songfeng.Game.World;

/// <summary>Rooms on the way where the party sleeps. Those that it made itself, like a tent, are gone when it leaves.</summary>
partial class MapModel
{
    /// <summary>So many minutes of rest make one fresh for half a day.</summary>
    const int EnoughRest = 120, FreshMinutes = 720;
    const int South = 6;

    const RegionAttributes Camp = RegionAttributes.RestRoom | RegionAttributes.ForbidAIChase | RegionAttributes.NotSpawnPosition | RegionAttributes.ForbidCompete | RegionAttributes.ForbidFight;

    /// <summary>Why nobody can camp here; null if one can.</summary>
    public string? WhyNoCamp() => !IsTraveling ? ConstText.OnlyUseInMap
        : IsMoving || IsTeleporting || GetCurRegionInfo()?.CheckAttributes(RegionAttributes.RestRoom) != false ? ConstText.NotAllowUseInRestroom
        : null;

    /// <summary>The party puts up a tent where it stands, and goes in.</summary>
    public void MakeCamp(ItemData tent)
    {
        var (mapID, outside) = (CurMapID, GetCurRegionInfo()!);
        var inside = CreateDynamicRegion(mapID, null);
        (inside.CustomName, inside.CustomDesc, inside.BattleBG) = (tent.GetName(), tent.GetDesc(), outside.BattleBG);
        (inside.CoordX, inside.CoordY, inside.IsShownOnMap, inside.Attributes) = (outside.CoordX, outside.CoordY, false, Camp);
        inside.PropertyMap = new() { [RegionProperty.RestLevel] = tent.GetBaseProperty(ItemProperty.RestLevel) };
        inside.ExitInfoList.Add(new(South, mapID, outside.ID));
        var type = tent.Info!.Type;
        ItemModel.Instance.GetBackpackList(type).Remove(tent.ID);
        EventDispatcher.Broadcast(Events.Inventory.OnBackpackChanged, (int)type);
        DropItemInMap(tent, tent.Amount, mapID, inside.ID)?.SetTemporaryValue(EntityTempValue.PlaceFlag, 1);
        MoveTo(mapID, inside.ID);
    }

    /// <summary>A new region without ways, called after a template or as the caller likes.</summary>
    RegionInfo CreateDynamicRegion(string mapID, string? templateID)
    {
        if (!mUserData.DynamicRegions.TryGetValue(mapID, out var regions))
            mUserData.DynamicRegions.Add(mapID, regions = []);
        string start = templateID is null ? "d-" : $"d-{templateID}-";
        int number = 0;
        while (regions.ContainsKey(start + number))
            number++;
        var region = new RegionInfo { ID = start + number, TemplateID = templateID };
        regions.Add(region.ID, region);
        return region;
    }

    /// <summary>What was put up is packed, and whoever else is in there stands where the party is.</summary>
    void RemoveDynamicRestroom(string mapID, RegionInfo room)
    {
        if (mUserData.DynamicRegions.GetValueOrDefault(mapID) is not { } regions || !regions.Remove(room.ID))
            return;
        for (int i = room.EntityIDList.Count - 1; i >= 0; i--)
            if (MapEntityModel.Instance.GetEntityData(room.EntityIDList[i]) is { } entity)
                if (entity is ItemEntity tent && entity.TempValues.ContainsKey(EntityTempValue.PlaceFlag))
                    tent.PackUp();
                else
                    MoveEntity(CurMapID, CurRegionID, entity);
    }

    /// <summary>A minute in a room with a bed. The better it is, the faster everybody recovers.</summary>
    void Rest()
    {
        if (!IsTraveling || GetCurRegionInfo() is not { } room || !room.CheckAttributes(RegionAttributes.RestRoom))
        {
            mUserData.LengthOfRest = 0;
            return;
        }
        int level = room.GetProperty(RegionProperty.RestLevel);
        var people = CharacterModel.Instance;
        bool isEnough = ++mUserData.LengthOfRest == EnoughRest && level > 0;
        foreach (int id in DispatchedChrIDList)
        {
            if (people.GetChrByID(id) is not { } member)
                continue;
            if (isEnough)
                member.AddModifier(people.GameData.RestModifierList[level - 1], FreshMinutes, 1);
            if (member.GetCurrentValue(CharacterPropertyType.Stamina) >= member.GetMaxValue(CharacterPropertyType.Stamina))
                continue;
            member.ChangeStatRawValue(CharacterPropertyType.Stamina, (int)MathF.Round(member.GetCurrentValue(CharacterPropertyType.StaminaRecover) * (level * .2f + .8f)));
            if (member.GetCurrentValue(CharacterPropertyType.Stamina) >= member.GetMaxValue(CharacterPropertyType.Stamina))
                RecordModel.Say(RecordType.Travel, ConstText.CharacterFullStamina, member.Name);
        }
        if (isEnough)
            RecordModel.Instance.AddRecord(CustomColor.Normal, LocalizationManager.Instance.GetText(ConstText.EnoughRest));
    }
}
