namespace Songfeng.Game.Society;

/// <summary>A kind of merits that some shops take in place of money.</summary>
public sealed class AccumulatePointInfo
{
    [Names("Text")]
    public string Name = "";

    public string GetName() => LocalizationManager.Instance.GetText(Name);
}

public sealed class PointStoreGameData
{
    public OrderedDictionary<string, AccumulatePointInfo> AccumulatePointInfoMap = [];
}

public sealed class PointStoreUserData
{
    public Dictionary<string, int> AccumulatePointMap = [];
}

/// <summary>Shops that take merits in place of money, and the merits that the school has.</summary>
public sealed partial class PointStoreModel : ModelBase<PointStoreModel>
{
    PointStoreUserData mUserData = new();

    public PointStoreGameData GameData { get; private set; } = new();

    public override void LoadGameData() => DataManager.Instance.LoadGame<PointStoreGameData>(mName, table => GameData = table);

    public override void LoadUserData(SaveFiles saved) => mUserData = saved.Read<PointStoreUserData>(mName) ?? new();

    public override void UnloadUserData() => mUserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(mName, mUserData);

    public void SetAccumulatePoint(string pointID, int amount, ValueAlterMode mode, bool showMsg)
    {
        if (!GameData.AccumulatePointInfoMap.TryGetValue(pointID, out var kind))
            return;
        int change = Math.Max(0, mode.Apply(GetAccumulatePoint(pointID), amount)) - GetAccumulatePoint(pointID);
        mUserData.AccumulatePointMap[pointID] = GetAccumulatePoint(pointID) + change;
        if (showMsg && change != 0)
            RecordModel.Say(RecordType.System, change > 0 ? "Points.Gained" : "Points.Spent", kind.GetName(), Math.Abs(change));
    }

    public int GetAccumulatePoint(string pointID) => mUserData.AccumulatePointMap.GetValueOrDefault(pointID);
}
