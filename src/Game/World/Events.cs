using SkiaSharp;

namespace Songfeng.Game.Framework;

public static partial class Events
{
    public static partial class EntityDetail
    {
        public static readonly EventKey ShowInquiryList = new("EntityDetail.ShowInquiryList");
        public static readonly EventKey HeardGoodbye = new("EntityDetail.HeardGoodbye");
        public static readonly EventKey UpdateFavor = new("EntityDetail.UpdateFavor");
        public static readonly EventKey UpdateHatred = new("EntityDetail.UpdateHatred");
    }

    public static partial class InteractionProgress
    {
        public static readonly EventKey<string> UpdateText = new("InteractionProgress.UpdateText"); // text
    }

    public static partial class Map
    {
        public static readonly EventKey<SKColorF, string> AddMessage = new("Map.AddMessage"); // color, msg
        public static readonly EventKey<string, string> EntitySays = new("Map.EntitySays"); // entityID, text
        public static readonly EventKey<string, string> ThingTells = new("Map.ThingTells"); // entityID, text
        public static readonly EventKey<int> PlayerMoveAnim = new("Map.PlayerMoveAnim"); // dir
        public static readonly EventKey<string> RefreshEntityItem = new("Map.RefreshEntityItem"); // entityID
        public static readonly EventKey<string, bool> ShowEntity = new("Map.ShowEntity"); // entityID, isShow
        public static readonly EventKey<string, string> UpdateCurrentRegions = new("Map.UpdateCurrentRegions"); // mapID, regionID
        public static readonly EventKey<bool> UpdateExit = new("Map.UpdateExit"); // transfer
        public static readonly EventKey UpdateMapOnMove = new("Map.UpdateMapOnMove");
    }

    public static partial class MapEntity
    {
        public static readonly EventKey<MapEntityData> Destructed = new("MapEntity.Destructed"); // entity, still where it stood
        public static readonly EventKey<CharacterEntity> Died = new("MapEntity.Died"); // whoever killed him, also one who comes back
        public static readonly EventKey<string, string> Watched = new("MapEntity.Watched"); // entityID, line
    }

    public static partial class SelectStolenItem
    {
        public static readonly EventKey RefreshItemList = new("SelectStolenItem.RefreshItemList");
    }
}
