namespace Songfeng.Game.Stories;

/// <summary>What there is to reach beyond the next harvest, as soon as a school stands on its feet.</summary>
public static class Aims
{
    /// <summary>By then there are days on which nothing has to be done.</summary>
    const int FirstQuietDay = 45;

    static readonly (string Aim, string MapID, Func<bool> IsOpen)[] all =
    [
        ("Tower", IDs.StoneTower, static () => Tower.HasMore),
        ("Lamp", IDs.LampReef, static () => !Quests.IsQuestOver(IDs.KeeperNight)),
        ("Bridge", IDs.CityOfBridges, static () => !Estates.IsOwned(IDs.DearestShop)),
    ];

    /// <summary>Each has a name, "Aim.Tower", and tells how one gets there, "Aim.Tower.Way".</summary>
    public static IEnumerable<string> FindOpen() =>
        Time.Today >= FirstQuietDay ? from aim in all where aim.IsOpen() select "Aim." + aim.Aim : [];

    /// <summary>Where the first of them is to be reached.</summary>
    public static MapInfo? FindPlace() => all.Where(static aim => aim.IsOpen()).Select(static aim => Map.GetMapInfo(aim.MapID)).FirstOrDefault();
}
