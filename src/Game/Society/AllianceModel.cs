namespace Songfeng.Game.Society;

/// <summary>The other schools, clans and gangs.</summary>
public sealed partial class AllianceModel : ModelBase<AllianceModel>
{
    OrderedDictionary<string, AllianceInfo> infos = [];

    public AllianceGameData GameData { get; private set; } = new();

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<AllianceGameData>(mName, table => GameData = table);
        DataManager.Instance.LoadEntries<AllianceInfo>("Alliance/AllianceInfo", LocalizationType.Alliance, map => infos = map);
    }

    public AllianceInfo? GetAllianceInfo(string? allianceID) => string.IsNullOrEmpty(allianceID) ? null : infos.GetValueOrDefault(allianceID);

    /// <summary>No two schools of one name.</summary>
    public bool IsNameTaken(string name)
    {
        foreach (var info in infos.Values)
            if (info.IsFamily && info.GetName() == name)
                return true;
        return false;
    }
}
