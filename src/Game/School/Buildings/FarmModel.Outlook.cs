namespace Songfeng.Game.School;

/// <summary>What the fields lack, how much work they will be, and how many people live of them.</summary>
partial class FarmModel
{
    /// <summary>All year round, wheat in three seasons and greens in the fourth.</summary>
    const float MouthsFedByField = .9f;

    /// <summary>Days that a field can wait for somebody.</summary>
    const int BearableDelay = 4;

    /// <summary>Fields on which there is something to do, while nobody is to go there, or so few that it takes them days.</summary>
    public int CountNeglected()
    {
        int waiting = Crops.Count(static crop => crop is { Status: not CropState.Ripe, ChrID: CropData.None } && HasWork(crop));
        return waiting == 0 || GetDaysBehind() <= BearableDelay ? 0 : waiting;
    }

    /// <summary>In how many days those who come have done all that waits; null if nobody does.</summary>
    public int? GetDaysBehind() => Schedules.GetMinutes(DispatchType.Cultivate, GetComingWork(0)) is { } minutes ? ScheduleModel.GetDays(minutes) : null;

    /// <summary>What somebody has to do on the fields within so many days, in minutes of an untrained worker: what ripens is reaped and sown again.</summary>
    public float GetComingWork(float days)
    {
        float work = 0;
        foreach (var crop in Crops)
            if (HasWork(crop))
                work += GetLoad(crop, crop.Status == CropState.WaitSeeding ? CropState.Seeding : crop.Status) - crop.WorkProgress;
            else if (crop.Status == CropState.Growing && GetDaysToRipen(crop) < days)
                work += GetLoad(crop, CropState.Ripe) + GetLoad(crop, CropState.Seeding);
        return work;
    }

    static float GetDaysToRipen(CropData crop) => (1 - crop.GrownTime / crop.Info.GrowTime) * crop.Info.MinutesToRipen / TimeModel.MinutesPerDay;

    /// <summary>Ripe fields to which nobody has come.</summary>
    public int CountUnreaped() => Crops.Count(static crop => crop is { Status: CropState.Ripe, ChrID: CropData.None });

    public int CountWithoutSeed() => Crops.Count(static crop => crop.Status == CropState.WaitSeeding && !HasWork(crop));

    /// <summary>For want of what fields lie idle: the seeds of what was chosen for them, or if the cold would catch that, of whatever ripens now.</summary>
    public List<ItemInfo> FindMissingSeeds()
    {
        var idle = Crops.Where(static crop => crop.Status == CropState.WaitSeeding && !HasWork(crop));
        var wanted = idle.SelectMany(crop => crop.IsTimely ? [crop.Chosen] : GameData.CropInfoMap.Values.Where(static other => other.Ripens));
        return [.. wanted.Select(static crop => Items.ItemInfoMap[crop.SeedID]).Distinct()];
    }

    /// <summary>The food that will be ripe first, and in how many days; null if none is sown.</summary>
    public (CropData Crop, int Days)? FindNextHarvest() =>
        Crops.Where(static crop => crop.Status is CropState.Growing or CropState.Ripe && crop.Info.Product?.SubType == ItemKind.Crop)
            .Select(static crop => ((CropData, int)?)(crop, crop.Status == CropState.Ripe ? 0
                : (int)MathF.Ceiling(GetDaysToRipen(crop))))
            .OrderBy(static next => next!.Value.Item2).FirstOrDefault();

    /// <summary>So many live of what the sown fields bring on an average day, with the days on which people sow and reap.</summary>
    public int CountFedByCrops()
    {
        float work = GameData.WorkThreshold.Sum() / ScheduleModel.MinutesADay, fed = 0;
        foreach (var crop in Crops)
            if (crop.Status is CropState.Seeding or CropState.Growing or CropState.Ripe)
                fed += KitchenModel.CountRationsOf(crop.Info.ItemInfoID) * crop.Info.Yield
                    / (crop.Info.MinutesToRipen / (float)TimeModel.MinutesPerDay + work);
        return (int)MathF.Round(fed);
    }

    /// <summary>So many have enough all year round, also of farms that are being built.</summary>
    public static int CountFed() => (int)(Buildings.GetBuildingCount(BuildingType.Farm) * FedByFarm);

    static float FedByFarm =>
        MouthsFedByField * Research.GetValue(IDs.Fields) * Research.GetValue(IDs.FieldHarvest) * Research.GetValue(IDs.FieldGrowth);

    /// <summary>So many more would feed everybody, if there may be more. Who has none yet has other things to learn first.</summary>
    public static int CountMissing() => CountFed() is > 0 and var fed
        && Buildings.GetBuildingInfoByID(BuildingType.Farm) is { } info && !Buildings.HasEnough(info)
        ? Math.Max(0, (int)MathF.Ceiling((People.GetPlayerChrIDList().Count - fed) / FedByFarm)) : 0;

    /// <summary>So many live of something else, and no farm can be added for them.</summary>
    public static int CountUnfed() => Buildings.GetBuildingInfoByID(BuildingType.Farm) is { } info && Buildings.HasEnough(info)
        ? Math.Max(0, People.GetPlayerChrIDList().Count - CountFed()) : 0;

    /// <summary>Nothing was chosen for them, though there is something in store that would ripen.</summary>
    public int CountBare() => GameData.CropInfoMap.Values.Any(CanSow)
        ? UserData.FarmDataMap.Values.Sum(static fields => fields.Count(static field => field.Crop is null)) : 0;

    /// <summary>It is too cold for them, or too hot.</summary>
    public int CountFrozen() => Crops.Count(static crop => crop.Status == CropState.StopGrowing);
}
