namespace Songfeng.Game.World;

/// <summary>Everything that stands somewhere on the map.</summary>
public sealed partial class MapEntityModel : ModelBase<MapEntityModel>
{
    OrderedDictionary<string, MapEntityInfo> infos = [];
    readonly OrderedDictionary<string, MapEntityData> entities = [];

    public MapEntityInfo? GetEntityInfo(string? infoID) => string.IsNullOrEmpty(infoID) ? null : infos.GetValueOrDefault(infoID);

    public MapEntityData? GetEntityData(string? entityID) => string.IsNullOrEmpty(entityID) ? null : entities.GetValueOrDefault(entityID);

    /// <summary>It leaves the world at the end of the frame.</summary>
    public void AddToDestructionList(string entityID, bool isDead) => entities.Remove(entityID);

    public override void LoadGameData() =>
        DataManager.Instance.LoadEntries<MapEntityInfo>("MapEntity/MapEntityInfo/MapEntityInfo", LocalizationType.MapEntity, map => infos = map);
}
