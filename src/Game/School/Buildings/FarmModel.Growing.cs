namespace Songfeng.Game.School;

/// <summary>What becomes of a field between its sowing and its harvest.</summary>
partial class FarmModel
{
    void Grow()
    {
        float growth = Research.GetValue(IDs.FieldGrowth) * (Time.Weather == Weather.Rainy ? GameData.RainyGrowFactor : 1);
        foreach (var (farm, fields) in UserData.FarmDataMap)
        {
            float help = 1 + (Buildings.GetBuildingDataByID(farm)?.GetProperty(BuildingProperty.GrowSpeed) ?? 0) * .01f;
            foreach (var field in fields)
                if (field.Crop is { Status: CropState.Growing, EventType: CropData.None } crop
                    && !GoesWrong(farm, crop)
                    && (crop.GrownTime += growth * help) >= crop.Info.GrowTime)
                {
                    crop.Status = CropState.Ripe;
                    EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, farm);
                }
        }
        if (UserData.NextLocustPlagueTime != 0 && Time.TotalMinutes >= UserData.NextLocustPlagueTime)
            SendLocusts();
    }

    bool GoesWrong(int farm, CropData crop)
    {
        if (Time.TotalMinutes < crop.NextRandomEventCheckTime)
            return false;
        crop.NextRandomEventCheckTime = Later(GameData.RandomEventInterval);
        int draw = GameRandom.Range(0, 100);
        for (int i = 0; i < GameData.RandomEventTable.Count; i++)
            if ((draw -= GameData.RandomEventTable[i].Weight) < 0)
            {
                crop.EventType = i;
                crop.WorkProgress = 0;
                BuildingModel.Say(farm, "Farm.Trouble", Texts.GetText(GameData.RandomEventTable[i].NameID));
                EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, farm);
                return true;
            }
        return false;
    }

    void SendLocusts()
    {
        UserData.NextLocustPlagueTime = Later(GameData.LocustPlagueInterval);
        if (Time.Season == Season.Winter || GameRandom.Value >= GameData.LocustPlagueChance)
            return;
        bool anything = false;
        foreach (var crop in Crops)
            if (crop is { Status: CropState.Growing or CropState.Ripe or CropState.StopGrowing, Harvest: > 0 })
            {
                crop.Harvest = (int)(GameData.LocustPlagueHarvestRatio * crop.Harvest);
                anything = true;
            }
        Records.Announce(RecordType.School, Texts.GetText(anything ? "Farm.LocustsAte" : "Farm.LocustsPassed"));
    }

    void TurnWithTheSeason()
    {
        foreach (var (farm, fields) in UserData.FarmDataMap)
        {
            foreach (var field in fields)
                if (field.Crop is { Status: CropState.Growing or CropState.StopGrowing } crop)
                {
                    crop.Status = crop.Info.CanGrowIn(Time.Season) ? CropState.Growing : CropState.StopGrowing;
                    if (crop.Status == CropState.StopGrowing)
                        crop.ChrID = CropData.None;
                }
            EventDispatcher.Broadcast(Events.Farm.UpdateFieldList, farm);
        }
    }
}
