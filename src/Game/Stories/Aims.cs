namespace Songfeng.Game.Stories;

/// <summary>What is left to reach for a school that has learnt all there is to learn.</summary>
public static class Aims
{
    static readonly (string Aim, Func<bool> IsOpen)[] all =
    [
        ("Tower", static () => Tower.HasMore),
        ("Lamp", static () => !Quests.IsQuestOver(IDs.KeeperNight)),
        ("Bridge", static () => !Estates.IsOwned(IDs.DearestShop)),
    ];

    /// <summary>Each has a name, "Aim.Tower", and tells how one gets there, "Aim.Tower.Way".</summary>
    public static IEnumerable<string> FindOpen() =>
        Research.KnowsAll ? from aim in all where aim.IsOpen() select "Aim." + aim.Aim : [];
}
