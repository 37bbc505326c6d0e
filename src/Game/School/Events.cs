namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Building
    {
        public static readonly EventKey<int, string> AddRecord = new("Building.AddRecord"); // buildingID, record
        public static readonly EventKey<int> CancelBuilding = new("Building.CancelBuilding"); // buildingID
        public static readonly EventKey<int> FinishBuilding = new("Building.FinishBuilding"); // buildingID
    }

    public static partial class ClassRoom
    {
        public static readonly EventKey OnUpdateReadChrList = new("ClassRoom.OnUpdateReadChrList");
        public static readonly EventKey<int> OnUpdateWorkList = new("ClassRoom.OnUpdateWorkList"); // buildingID
        public static readonly EventKey OnUpdateWriteChrList = new("ClassRoom.OnUpdateWriteChrList");
    }

    public static partial class Farm
    {
        public static readonly EventKey<int> UpdateChrList = new("Farm.UpdateChrList"); // buildingID
        public static readonly EventKey<int> UpdateFieldList = new("Farm.UpdateFieldList"); // buildingID
        public static readonly EventKey<int, int> UpdateHarvest = new("Farm.UpdateHarvest"); // buildingID, fieldID
        public static readonly EventKey<int, int> UpdateProgress = new("Farm.UpdateProgress"); // buildingID, fieldID
    }

    public static partial class Forest
    {
        public static readonly EventKey<string> AddAreaItem = new("Forest.AddAreaItem"); // areaID
        public static readonly EventKey<int> AddWorkerInfo = new("Forest.AddWorkerInfo"); // chrID
        public static readonly EventKey<int> RemoveWorkerInfo = new("Forest.RemoveWorkerInfo"); // chrID
        public static readonly EventKey<int> UpdateWorkerInfo = new("Forest.UpdateWorkerInfo"); // chrID
    }

    public static partial class House
    {
        public static readonly EventKey<int> UpdateHouseInfo = new("House.UpdateHouseInfo"); // buildingID
    }

    public static partial class MainHall
    {
        public static readonly EventKey UpdateEnrollList = new("MainHall.UpdateEnrollList");
        public static readonly EventKey UpdateResearchChrList = new("MainHall.UpdateResearchChrList");
        public static readonly EventKey<string> UpdateResearchItem = new("MainHall.UpdateResearchItem"); // researchID
        public static readonly EventKey<Welcome> Welcomed = new("MainHall.Welcomed");
    }

    public static partial class Obstacle
    {
        public static readonly EventKey<string> FinishClear = new("Obstacle.FinishClear"); // entityID
        public static readonly EventKey<string> UpdateObstacle = new("Obstacle.UpdateObstacle"); // entityID
    }

    public static partial class Produce
    {
        public static readonly EventKey<int> UpdateProductList = new("Produce.UpdateProductList"); // buildingID
    }

    public static partial class Quietroom
    {
        public static readonly EventKey<int> UpdateQuietroom = new("Quietroom.UpdateQuietroom"); // buildingID
    }

    public static partial class School
    {
        public static readonly EventKey UpdateMoral = new("School.UpdateMoral");
        public static readonly EventKey UpdatePrestige = new("School.UpdatePrestige");
    }

    public static partial class Smithy
    {
        public static readonly EventKey<string, string> DisplayHyperLinkMessage = new("Smithy.DisplayHyperLinkMessage"); // color, msg
        public static readonly EventKey<string, string> DisplayMessage = new("Smithy.DisplayMessage"); // color, msg
        public static readonly EventKey Reset = new("Smithy.Reset");
        public static readonly EventKey ShowEditRoot = new("Smithy.ShowEditRoot");
        public static readonly EventKey UpdateCoalInventory = new("Smithy.UpdateCoalInventory");
        public static readonly EventKey<bool> UpdateCriticalLabel = new("Smithy.UpdateCriticalLabel"); // isShow
        public static readonly EventKey<int, int, bool> UpdatePart = new("Smithy.UpdatePart"); // index, addValue, isCritical
        public static readonly EventKey UpdateStamina = new("Smithy.UpdateStamina");
        public static readonly EventKey UpdateTemperature = new("Smithy.UpdateTemperature");
    }

    public static partial class Stable
    {
        public static readonly EventKey UpdateStableInfo = new("Stable.UpdateStableInfo");
        public static readonly EventKey<int> UpdateWorker = new("Stable.UpdateWorker"); // chrID
    }

    public static partial class Stope
    {
        public static readonly EventKey<int> AddWorker = new("Stope.AddWorker"); // chrID
        public static readonly EventKey<int> RemoveWorker = new("Stope.RemoveWorker"); // chrID
        public static readonly EventKey<string> UpdateAreaItem = new("Stope.UpdateAreaItem"); // areaID
        public static readonly EventKey<int, int> UpdateWorkerInfo = new("Stope.UpdateWorkerInfo"); // buildingID, chrID
        public static readonly EventKey UpdateWorkers = new("Stope.UpdateWorkers");
    }

    public static partial class Tech
    {
        public static readonly EventKey<string> OnResearchFinish = new("Tech.OnResearchFinish"); // infoID
    }

    public static partial class TownHouse
    {
        public static readonly EventKey<int> UpdateHouse = new("TownHouse.UpdateHouse"); // buildingID
        public static readonly EventKey<int, string, int> Visit = new("TownHouse.Visit"); // buildingID, itemInfoID or "", income
    }

    public static partial class TrainingRoom
    {
        public static readonly EventKey<int> AddChrItem = new("TrainingRoom.AddChrItem"); // chrID
        public static readonly EventKey<int> RemoveChrItem = new("TrainingRoom.RemoveChrItem"); // chrID
    }

    public static partial class WineWorkshop
    {
        public static readonly EventKey<int> AddChr = new("WineWorkshop.AddChr"); // chrID
        public static readonly EventKey<int, int> RemoveChrItem = new("WineWorkshop.RemoveChrItem"); // buildingID, chrID
        public static readonly EventKey<int> UpdateChrList = new("WineWorkshop.UpdateChrList"); // buildingID
        public static readonly EventKey<int> UpdateFieldList = new("WineWorkshop.UpdateFieldList"); // buildingID
        public static readonly EventKey<int, int> UpdateHarvest = new("WineWorkshop.UpdateHarvest"); // buildingID, fieldID
        public static readonly EventKey<int, int> UpdateProgress = new("WineWorkshop.UpdateProgress"); // buildingID, fieldID
    }
}
