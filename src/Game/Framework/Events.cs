using SkiaSharp;

namespace Songfeng.Game.Framework;

/// <summary>
/// All events, by area. Those that carry a record of a room stand in that room, in another part of this class.
/// What a listener is told is named behind the key.
/// </summary>
public static partial class Events
{
    public static readonly EventKey GameUpdate = new("GameUpdate"); // every minute of the game
    public static readonly EventKey HideAdBtn = new("HideAdBtn");
    public static readonly EventKey NewGameStepOne = new("NewGameStepOne");
    public static readonly EventKey NewGameStepTwo = new("NewGameStepTwo");
    public static readonly EventKey<string> OnMapEntityLeave = new("OnMapEntityLeave"); // entityID
    public static readonly EventKey OnPlayerMove = new("OnPlayerMove");
    public static readonly EventKey UnloadUserData = new("UnloadUserData");
    public static readonly EventKey<int, int> UpdateChrDispatch = new("UpdateChrDispatch"); // buildingID, chrID

    public static partial class Alliance
    {
        public static readonly EventKey<string> UpdateDemand = new("Alliance.UpdateDemand"); // familyID
    }

    public static partial class Battle
    {
        public static readonly EventKey<int, string> AddBesideFloatingText = new("Battle.AddBesideFloatingText"); // entityID, desc
        public static readonly EventKey<int, string> AddHurt0 = new("Battle.AddHurt0"); // entityID, desc
        public static readonly EventKey<int, string, int> AddHurt1 = new("Battle.AddHurt1"); // entityID, desc
        public static readonly EventKey<int, string, int, int> AddHurt2 = new("Battle.AddHurt2"); // entityID, desc
        public static readonly EventKey<string> AddRecord = new("Battle.AddRecord"); // content
        public static readonly EventKey<int, bool> EntityCommandAction = new("Battle.EntityCommandAction");
        public static readonly EventKey<int> HideBillboard = new("Battle.HideBillboard"); // entityID
        public static readonly EventKey HideCancelBtn = new("Battle.HideCancelBtn");
        public static readonly EventKey HideCommand = new("Battle.HideCommand");
        public static readonly EventKey HideCurEntity = new("Battle.HideCurEntity");
        public static readonly EventKey HideTargetEntity = new("Battle.HideTargetEntity");
        public static readonly EventKey<int> SetCurEntity = new("Battle.SetCurEntity"); // entityID
        public static readonly EventKey<int> SetTargetEntity = new("Battle.SetTargetEntity"); // entityID
        public static readonly EventKey<int> ShowCommand = new("Battle.ShowCommand"); // entityID
        public static readonly EventKey UpdateCancelBtn = new("Battle.UpdateCancelBtn");
    }

    public static partial class Bounty
    {
        public static readonly EventKey UpdateAdBtn = new("Bounty.UpdateAdBtn");
        public static readonly EventKey UpdateBountyList = new("Bounty.UpdateBountyList");
    }

    public static partial class Building
    {
        public static readonly EventKey<int, string> AddRecord = new("Building.AddRecord"); // buildingID, record
        public static readonly EventKey<int> CancelBuilding = new("Building.CancelBuilding"); // buildingID
        public static readonly EventKey<int> FinishBuilding = new("Building.FinishBuilding"); // buildingID
        public static readonly EventKey<int> RemoveFirstRecord = new("Building.RemoveFirstRecord"); // buildingID
        public static readonly EventKey<int> UpdateChrList = new("Building.UpdateChrList"); // buildingID
        public static readonly EventKey<int> UpdateHouseOwnerMark = new("Building.UpdateHouseOwnerMark"); // buildingID
    }

    public static partial class Character
    {
        public static readonly EventKey<int> AddPlayerChr = new("Character.AddPlayerChr"); // chrID
        public static readonly EventKey<int, int> OnChrAcupointChanged = new("Character.OnChrAcupointChanged"); // chrID, acutpointID
        public static readonly EventKey<int, int> OnChrChannelChanged = new("Character.OnChrChannelChanged"); // chrID, channelID
        public static readonly EventKey<int> OnChrZhenqiChanged = new("Character.OnChrZhenqiChanged"); // chrID
        public static readonly EventKey<int> OnEquipChanged = new("Character.OnEquipChanged"); // chrID
        public static readonly EventKey<int, string> OnKnowledgeRemoved = new("Character.OnKnowledgeRemoved"); // chrID, knowledgeID
        public static readonly EventKey<int, string> OnKnowlegeChanged = new("Character.OnKnowlegeChanged"); // chrID, knowledgeID
        public static readonly EventKey<int, string> OnKnowlegeExpChanged = new("Character.OnKnowlegeExpChanged"); // chrID, knowledgeID
        public static readonly EventKey<int, string> OnMartialAdded = new("Character.OnMartialAdded"); // chrID, martialID
        public static readonly EventKey<int, string> OnMartialChanged = new("Character.OnMartialChanged"); // chrID, martialID
        public static readonly EventKey<int, string> OnMartialRemoved = new("Character.OnMartialRemoved"); // chrID, martialID
        public static readonly EventKey<int> OnNameChanged = new("Character.OnNameChanged"); // chrID
        public static readonly EventKey<int> RelationChanged = new("Character.RelationChanged"); // chrID
        public static readonly EventKey<int> RemoveFirstContactRecord = new("Character.RemoveFirstContactRecord"); // chrID
        public static readonly EventKey<int, string> RemoveInjury = new("Character.RemoveInjury"); // chrID, injuryID
        public static readonly EventKey<int, int> RemoveModifier = new("Character.RemoveModifier"); // chrID, modifierID
        public static readonly EventKey<int> RemovePlayerChr = new("Character.RemovePlayerChr"); // chrID
        public static readonly EventKey<int, int> RemovePoison = new("Character.RemovePoison"); // chrID, poisonID
        public static readonly EventKey<int> UpdateDispatch = new("Character.UpdateDispatch"); // chrID
        public static readonly EventKey<int> UpdateKnowledgeList = new("Character.UpdateKnowledgeList"); // chrID
        public static readonly EventKey<int> UpdateLocation = new("Character.UpdateLocation");
        public static readonly EventKey<int> UpdateName = new("Character.UpdateName"); // chrID
        public static readonly EventKey UpdatePlayerChrList = new("Character.UpdatePlayerChrList");
        public static readonly EventKey<int, float> UpdateProgrees = new("Character.UpdateProgrees"); // chrID, progress
    }

    public static partial class ClassRoom
    {
        public static readonly EventKey OnUpdateReadChrList = new("ClassRoom.OnUpdateReadChrList");
        public static readonly EventKey<int> OnUpdateWorkList = new("ClassRoom.OnUpdateWorkList"); // buildingID
        public static readonly EventKey OnUpdateWriteChrList = new("ClassRoom.OnUpdateWriteChrList");
    }

    public static partial class Data
    {
        public static readonly EventKey UpdateState = new("UpdateState");
    }

    public static partial class Dialog
    {
        public static readonly EventKey<string, int, string> CreateButton = new("Dialog.CreateButton"); // dialogID, id, content
        public static readonly EventKey<string, int, string, Action> CreateButtonWithCallback = new("Dialog.CreateButtonWithCallback"); // dialogID, id, content, callback
    }

    public static partial class EntityDetail
    {
        public static readonly EventKey<string> RefreshDesc = new("EntityDetail.RefreshDesc"); // entityID
        public static readonly EventKey ShowInquiryList = new("EntityDetail.ShowInquiryList");
        public static readonly EventKey UpdateFavor = new("EntityDetail.UpdateFavor");
        public static readonly EventKey UpdateHatred = new("EntityDetail.UpdateHatred");
        public static readonly EventKey UpdateInteractions = new("EntityDetail.UpdateInteractions");
    }

    public static partial class EscortAgency
    {
        public static readonly EventKey<int, int> RemoveStartedOrderItem = new("EscortAgency.RemoveStartedOrderItem"); // buildingID, orderID
        public static readonly EventKey<int, string, string> UpdateInfo = new("EscortAgency.UpdateInfo"); // buildingID, name, value
        public static readonly EventKey<int> UpdateMaintenanceCost = new("EscortAgency.UpdateMaintenanceCost"); // buildingID
        public static readonly EventKey<int> UpdateSelectableOrderList = new("EscortAgency.UpdateSelectableOrderList"); // buildingID
        public static readonly EventKey<int, int> UpdateSpentTime = new("EscortAgency.UpdateSpentTime"); // buildingID, orderID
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
        public static readonly EventKey OnDecorationChanged = new("House.OnDecorationChanged");
        public static readonly EventKey<int> UpdateHouseInfo = new("House.UpdateHouseInfo"); // buildingID
    }

    public static partial class InteractionProgress
    {
        public static readonly EventKey<string> UpdateText = new("InteractionProgress.UpdateText"); // text
    }

    public static partial class Inventory
    {
        public static readonly EventKey<int> OnBackpackChanged = new("Inventory.OnBackpackChanged"); // itemType
        public static readonly EventKey<int> OnInventoryChanged = new("Inventory.OnInventoryChanged"); // itemType
    }

    public static partial class Main
    {
        public static readonly EventKey<int> OpenBuildingUI = new("Main.OpenBuildingUI"); // buildingID
        public static readonly EventKey<int> SetTime = new("Main.SetTime"); // value
        public static readonly EventKey<int> UpdateResource = new("Main.UpdateResource"); // resourceType
        public static readonly EventKey UpdateTime = new("Main.UpdateTime");
        public static readonly EventKey UpdateTimeBar = new("Main.UpdateTimeBar");
        public static readonly EventKey<int> UpdateTipsCount = new("Main.UpdateTipsCount"); // count
        public static readonly EventKey<int> UpdateTraceCount = new("Main.UpdateTraceCount"); // count
        public static readonly EventKey UpdateWeather = new("Main.UpdateWeather");
    }

    public static partial class MainHall
    {
        public static readonly EventKey UpdateEnrollList = new("MainHall.UpdateEnrollList");
        public static readonly EventKey UpdateResearchChrList = new("MainHall.UpdateResearchChrList");
        public static readonly EventKey<string> UpdateResearchItem = new("MainHall.UpdateResearchItem"); // researchID
    }

    public static partial class Map
    {
        public static readonly EventKey<SKColorF, string> AddMessage = new("Map.AddMessage"); // color, msg
        public static readonly EventKey<int> PlayerMoveAnim = new("Map.PlayerMoveAnim"); // dir
        public static readonly EventKey<string> RefreshEntityItem = new("Map.RefreshEntityItem"); // entityID
        public static readonly EventKey<string, bool> ShowEntity = new("Map.ShowEntity"); // entityID, isShow
        public static readonly EventKey<string, string> UpdateCurrentRegions = new("Map.UpdateCurrentRegions"); // mapID, regionID
        public static readonly EventKey<bool> UpdateExit = new("Map.UpdateExit"); // transfer
        public static readonly EventKey UpdateMapOnMove = new("Map.UpdateMapOnMove");
    }

    public static partial class MapEntity
    {
        public static readonly EventKey<string> MapEntityMapChanged = new("MapEntityMapChanged"); // targetEntityID
    }

    public static partial class Obstacle
    {
        public static readonly EventKey<string> FinishClear = new("Obstacle.FinishClear"); // entityID
        public static readonly EventKey<string> UpdateChrList = new("Obstacle.UpdateChrList"); // entityID
        public static readonly EventKey<string> UpdateObstacle = new("Obstacle.UpdateObstacle"); // entityID
    }

    public static partial class Produce
    {
        public static readonly EventKey<int, int> AddChrItem = new("Produce.AddChrItem"); // buildingID, chrID
        public static readonly EventKey<int, int> RemoveChrItem = new("Produce.RemoveChrItem"); // buildingID, chrID
        public static readonly EventKey<int, int> UpdateChrItem = new("Produce.UpdateChrItem"); // buildingID, chrID
        public static readonly EventKey<int, int> UpdateProductItem = new("Produce.UpdateProductItem"); // buildingID, index
        public static readonly EventKey<int> UpdateProductList = new("Produce.UpdateProductList"); // buildingID
        public static readonly EventKey<int, int> UpdateProgress = new("Produce.UpdateProgress"); // buildingID, chrID
    }

    public static partial class QuestMessage
    {
        public static readonly EventKey<string?, string, string> AddMessage = new("AddMessage"); // id, entityID, msg
        public static readonly EventKey<Society.QuestMessageData> AddMessageData = new("AddMessageData");
        public static readonly EventKey<string, string, string> ShowContent = new("ShowContent"); // entityID, name, content
    }

    public static partial class Quietroom
    {
        public static readonly EventKey<int> UpdateQuietroom = new("Quietroom.UpdateQuietroom"); // buildingID
    }

    public static partial class Record
    {
        public static readonly EventKey<SKColorF, string> AddColoredFloatText = new("Record.AddColoredFloatText"); // color, text
        public static readonly EventKey<string> AddFloatText = new("Record.AddFloatText"); // text
        public static readonly EventKey<SKColorF, string, string> AddRecord = new("Record.AddRecord"); // color, title, msg
        public static readonly EventKey<bool> ShowMask = new("Record.ShowMask"); // isShow
    }

    public static partial class SaveArchive
    {
        public static readonly EventKey ShowArchives = new("SaveArchive.ShowArchives");
    }

    public static partial class School
    {
        public static readonly EventKey UpdateMoral = new("School.UpdateMoral");
        public static readonly EventKey UpdatePrestige = new("School.UpdatePrestige");
    }

    public static partial class SchoolShop
    {
        public static readonly EventKey<int> UpdateGoodsList = new("SchoolShop.UpdateGoodsList"); // buildingID
        public static readonly EventKey<int> UpdateIncome = new("SchoolShop.UpdateIncome"); // buildingID
    }

    public static partial class SchoolTheatre
    {
        public static readonly EventKey<int> UpdateGoodsList = new("SchoolTheatre.UpdateGoodsList"); // buildingID
        public static readonly EventKey<int> UpdateInfo = new("SchoolTheatre.UpdateInfo"); // buildingID
    }

    public static partial class SelectStolenItem
    {
        public static readonly EventKey RefreshItemList = new("SelectStolenItem.RefreshItemList");
    }

    public static partial class SmallMap
    {
        public static readonly EventKey UpdateAfterMoveBuilding = new("SmallMap.UpdateAfterMoveBuilding");
        public static readonly EventKey<string> UpdateObstacleMark = new("SmallMap.UpdateRegionObstacleMark"); // entityID
    }

    public static partial class Smithy
    {
        public static readonly EventKey<string, string> DisplayHyperLinkMessage = new("Smithy.DisplayHyperLinkMessage"); // color, msg
        public static readonly EventKey<string, string> DisplayMessage = new("Smithy.DisplayMessage"); // color, msg
        public static readonly EventKey Reset = new("Smithy.Reset");
        public static readonly EventKey ShowEditRoot = new("Smithy.ShowEditRoot");
        public static readonly EventKey UpdateCoalInventory = new("Smithy.UpdateCoalInventory");
        public static readonly EventKey<bool> UpdateCriticalLabel = new("Smithy.UpdateCriticalLabel"); // isShow
        public static readonly EventKey<int, int> UpdatePart = new("Smithy.UpdatePart"); // index, addValue
        public static readonly EventKey UpdateStamina = new("Smithy.UpdateStamina");
        public static readonly EventKey UpdateTemperature = new("Smithy.UpdateTemperature");
    }

    public static partial class Stable
    {
        public static readonly EventKey<int> AddWorker = new("Stable.AddWorker"); // chrID
        public static readonly EventKey<int> RemoveWorker = new("Stable.RemoveWorker"); // chrID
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

    public static partial class Time
    {
        public static readonly EventKey LateGameUpdate = new("Time.LateGameUpdate");
        public static readonly EventKey LateUpdateQuarter = new("Time.LateUpdateQuarter");
        public static readonly EventKey OnDayChanged = new("Time.OnDayChanged");
        public static readonly EventKey OnDoubleHourChanged = new("Time.OnDoubleHourChanged");
        public static readonly EventKey OnSeasonChanged = new("Time.OnSeasonChanged");
        public static readonly EventKey UpdateQuarter = new("Time.UpdateQuarter");
    }

    public static partial class Tips
    {
        public static readonly EventKey UpdateTips = new("Tips.UpdateTips");
    }

    public static partial class TraceLog
    {
        public static readonly EventKey UpdateAllTrace = new("TraceLog.UpdateAllTrace");
        public static readonly EventKey<int> UpdateFestivalTime = new("TraceLog.UpdateFestivalTime"); // festivalID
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
