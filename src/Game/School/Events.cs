namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class Building
    {
        public static readonly EventKey<int, string> AddRecord = new("Building.AddRecord"); // buildingID, record
        public static readonly EventKey<int> FinishBuilding = new("Building.FinishBuilding"); // buildingID
    }

    public static partial class ClassRoom
    {
        public static readonly EventKey<int> OnUpdateWorkList = new("ClassRoom.OnUpdateWorkList"); // buildingID
    }

    public static partial class EscortAgency
    {
        public static readonly EventKey<int> UpdateInfo = new("EscortAgency.UpdateInfo"); // buildingID
    }

    public static partial class Farm
    {
        public static readonly EventKey<int> UpdateFieldList = new("Farm.UpdateFieldList"); // buildingID
    }

    public static partial class House
    {
        public static readonly EventKey<int> UpdateHouseInfo = new("House.UpdateHouseInfo"); // buildingID
    }

    public static partial class MainHall
    {
        public static readonly EventKey UpdateEnrollList = new("MainHall.UpdateEnrollList");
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

    public static partial class Tech
    {
        public static readonly EventKey<string> OnResearchFinish = new("Tech.OnResearchFinish"); // infoID
    }

    public static partial class TownHouse
    {
        public static readonly EventKey<int> UpdateHouse = new("TownHouse.UpdateHouse"); // buildingID
        public static readonly EventKey<int, string, int> Visit = new("TownHouse.Visit"); // buildingID, itemInfoID or "", income
    }

    public static partial class WineWorkshop
    {
        public static readonly EventKey<int> UpdateFieldList = new("WineWorkshop.UpdateFieldList"); // buildingID
    }
}
