namespace Songfeng.Game.Society;

/// <summary>Robbers who aren't worth a notice walk the roads far away, and somebody always takes the place of who is caught.</summary>
partial class BountyModel
{
    const int SendingInterval = 24, MostInOnePlace = 3;

    void SendRobbers(int now)
    {
        if (now < UserData.NextCreateRovingBanditTime)
            return;
        UserData.NextCreateRovingBanditTime = now + SendingInterval;
        UserData.RovingBandits.RemoveAll(static id => Entities.GetEntityData(id) is null);
        foreach (var place in GameData.RovingBanditDistributionInfos)
        {
            if (UserData.RovingBandits.Count(id => Entities.GetEntityData(id)!.LocationID == place.LocationID) >= MostInOnePlace
                || RegionKey.Split(place.Positions.GetRandomValue()) is not var (mapID, regionID))
                continue;
            var made = new List<MapEntityData>();
            Entities.CreateEntityData(GameData.RovingBanditIDList[GameRandom.Range(0, place.MaxLevel + 1)], 1, made);
            foreach (var robber in made.OfType<CharacterEntity>())
            {
                robber.ActiveAttack = true;
                Map.MoveEntity(mapID, regionID, robber);
                UserData.RovingBandits.Add(robber.ID);
            }
        }
    }
}
