using SkiaSharp;

namespace Songfeng.Playtest.Drive;

/// <summary>The room of every building in which people work, with so many of them or as many as it takes, many on each sheet.</summary>
static class RoomSheets
{
    /// <summary>The room and the notes of those who work there.</summary>
    static readonly SKRect seen = new(250, 90, 1670, 665);

    public static void Take(Player player, string name, int count)
    {
        while (People.Members.Count() < count)
        {
            var strangers = new List<MapEntityData>();
            Entities.CreateEntityData("town-0", 1, strangers);
            OwnSchool.EnrollChr(strangers[0].ID, byTrigger: true);
        }
        using var sheets = new ContactSheets(player, name, seen, across: 3, down: 5, width: 640);
        foreach (var (type, info) in Buildings.GameData.BuildingInfoMap)
        {
            if (info.Work is not { } work)
                continue;
            int house = Given.FindBuilding(type);
            int most = Math.Min(count, Buildings.GetModel(type)!.GetMaxWorkerCount(house));
            foreach (var (i, member) in People.Members.Index())
                if (member.Work is { } his)
                {
                    bool isHere = i < most;
                    (his.Schedule, his.Dispatch) = isHere ? (work, work) : (DispatchType.None, DispatchType.None);
                    his.ScheduleBuildingID = his.DispatchBuildingID = isHere ? house : WorkData.Nowhere;
                }
            Buildings.GetBuildingDataByID(house)!.OpenPage = "SummaryRoot";
            Buildings.OpenBuildingUI(house);
            player.Wait(1);
            sheets.Take($"{type} {most}");
            player.Hit(Key.Escape);
            player.Wait(.5);
        }
    }
}
