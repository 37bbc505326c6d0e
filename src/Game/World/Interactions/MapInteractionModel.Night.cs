namespace Songfeng.Game.World;

/// <summary>Evenings of two who belong together.</summary>
partial class MapInteractionModel
{
    const int Evening = 17, Morning = 5;
    const int RestedMinutes = 720, Intimate = 50_000, Nearer = 8000;

    /// <summary>A no needs no reason. Of the rest one sees a closed door.</summary>
    static void SpendNight(CharacterEntity who, Character leader)
    {
        if (who.Character is not { Age: >= Character.AdultAge } dear || leader.Age < Character.AdultAge)
            return;
        int strength = Instance.GetGeneralInteraction(GeneralInteractionType.SexWithMate)!.StaminaCost;
        var map = MapModel.Instance;
        bool isHome = who.LocationID == map.GameData.HomeMapID, isWoman = dear.Gender == GenderType.Female;
        if (IsTooTired(leader, strength))
            return;
        string? wait = !isHome && map.GetCurRegionInfo()?.CheckAttributes(RegionAttributes.RestRoom) != true ? "Night.NotHere"
            : TimeModel.Instance.GameDateTime.Hours is >= Morning and < Evening ? "Night.StillDay"
            : dear.IsEating ? "Night.Eating"
            : null;
        if (wait is null)
            RecordModel.Say("Night.Ask", dear.Name);
        string? no = wait ?? (Society.GetSocialData(dear.ID).GetImpression(leader.ID) < Intimate ? "Night.Declines"
            : dear.GetCurrentValue(CharacterPropertyType.Stamina) < strength ? isWoman ? "Night.SheSleeps" : "Night.HeSleeps"
            : null);
        if (no is not null)
        {
            RecordModel.Say(no, dear.Name);
            return;
        }
        GlobalManager.Panels.CloseUnique(PanelEnum.EntityDetail);
        bool goesHome = isHome && GoToBedroom(who, dear, leader);
        var texts = LocalizationManager.Instance;
        var told = new QuestMessageData { ID = Wedding.Night, Callback = () => Wake(who, dear, leader, strength) };
        told.Texts.Enqueue(("", texts.GetText((goesHome, isWoman) switch { (true, true) => "Night.SheLeads", (true, _) => "Night.HeLeads", (_, true) => "Night.SheBolts", _ => "Night.HeBolts" })));
        told.Texts.Enqueue(("", texts.FormatTextID("Night.Falls", texts.GetText("Word.You"), dear.Name)));
        QuestModel.Instance.Messages.Enqueue(told);
    }

    static void Wake(CharacterEntity who, Character dear, Character leader, int strength)
    {
        var place = MapModel.Instance.GetMapInfo(who.LocationID);
        foreach (var (one, other) in (ReadOnlySpan<(Character, Character)>)[(leader, dear), (dear, leader)])
        {
            one.AddStaticModifier("Sex", RestedMinutes);
            one.ChangeStatRawValue(CharacterPropertyType.SexTimes, 1);
            one.ChangeStatRawValue(CharacterPropertyType.Stamina, -strength);
            Society.AddRecord(one.ID, Memories.TalkedAllNight, place?.GetName() ?? "", place?.GetRegionName(who.RegionID) ?? "", other.Name);
            Society.ChangeImpression(one.ID, other.ID, Nearer);
        }
    }

    /// <summary>The leader's own, else the other's, else any. False if there is no house yet.</summary>
    static bool GoToBedroom(CharacterEntity who, Character dear, Character leader)
    {
        if (dear.IsJoinedSchool)
            ScheduleModel.Instance.UnScheduleChr(dear.ID);
        if ((HouseModel.Instance.GetHouseByChrID(leader.ID) ?? HouseModel.Instance.GetHouseByChrID(dear.ID) ?? BuildingModel.Instance.GetFinished(BuildingType.House).FirstOrDefault()?.ID) is not { } house
            || BuildingModel.Instance.GetBuildingDataByID(house) is not { } building)
            return false;
        MapModel.Instance.MoveTo(building.MapID, building.RegionID);
        MapModel.Instance.MoveEntity(building.MapID, building.RegionID, who);
        return true;
    }

    static bool IsTooTired(Character who, int strength)
    {
        bool isTired = who.GetCurrentValue(CharacterPropertyType.Stamina) < strength;
        if (isTired)
            RecordModel.Say(RecordType.System, "Deed.NoStamina", who.Name);
        return isTired;
    }
}
