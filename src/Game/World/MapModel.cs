namespace Songfeng.Game.World;

public sealed class MapUserData
{
    /// <summary>The party: who travels with the leader.</summary>
    public List<int> DispatchedChrIDList = [];
    public bool IsTraveling;
}

/// <summary>Locations, their regions, and the party on its way.</summary>
public sealed partial class MapModel : ModelBase<MapModel>
{
    MapUserData mUserData = new();

    public List<int> DispatchedChrIDList => mUserData.DispatchedChrIDList;

    public bool IsTraveling => mUserData.IsTraveling;

    public override void LoadUserData(SaveFiles saved) => mUserData = saved.Read<MapUserData>(mName) ?? new();

    public override void UnloadUserData() => mUserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(mName, mUserData);
}
