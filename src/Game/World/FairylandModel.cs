namespace Songfeng.Game.World;

public enum FairylandState
{
    Close = 0,
    Open = 1,
    Finish = 2,
}

/// <summary>What a hidden realm is made of, and its times in quarters.</summary>
public sealed class FairylandInfo
{
    /// <summary>Whoever is there when it closes doesn't come back.</summary>
    [Names("Map")]
    public List<string> ResetMapIDList = [];

    /// <summary>Each time it opens anew, these flags are set or gone, and these things as they were.</summary>
    [Names("MapFlag")]
    public Dictionary<string, bool> ResetMapFlagDict = [];
    [Names("MapEntityData")]
    public List<string> ResetEntityIDList = [];

    /// <summary>From its end until it closes, and from then until it opens again.</summary>
    public int CloseDuration, ResetInterval;

    /// <summary>What the player is told; 0 for nothing.</summary>
    [Names("Text")]
    public string? FinishText, CloseTrapText, ResetText;
}

public sealed class FairylandGameData
{
    public Dictionary<string, FairylandInfo> FairylandInfoMap = [];
}

public sealed class FairylandData
{
    public FairylandState State;

    /// <summary>The quarters since the first day at which it closes once it is over, and opens once it is closed.</summary>
    public int CloseTime, ResetTime;
}

public sealed class FairylandUserData
{
    public OrderedDictionary<string, FairylandData> FairylandDataMap = [];
}

/// <summary>Hidden realms. A story opens one and says when it is over; then it closes, and opens again in its time.</summary>
public sealed class FairylandModel : Model<FairylandModel, FairylandGameData, FairylandUserData>
{
    public override void InitModel() => EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);

    public FairylandInfo? GetFairylandInfo(string? id) => GameData.FairylandInfoMap.GetValueOrDefault(id ?? "");

    /// <summary>Null for one that has never been open.</summary>
    public FairylandData? GetFairylandData(string? id) => UserData.FairylandDataMap.GetValueOrDefault(id ?? "");

    public void OpenFairyland(string id)
    {
        if (GetFairylandInfo(id) is null)
            return;
        if (!UserData.FairylandDataMap.TryGetValue(id, out var data))
            UserData.FairylandDataMap.Add(id, data = new());
        data.State = FairylandState.Open;
    }

    public void FinishFairyland(string id)
    {
        if (GetFairylandInfo(id) is not { } info || GetFairylandData(id) is not { } data)
            return;
        data.State = FairylandState.Finish;
        data.CloseTime = Time.TotalQuarters + info.CloseDuration;
        Tell(info.FinishText);
    }

    public void CloseFairyland(string id)
    {
        if (GetFairylandInfo(id) is not { } info || GetFairylandData(id) is not { } data)
            return;
        data.State = FairylandState.Close;
        data.ResetTime = Time.TotalQuarters + info.ResetInterval;
        if (!info.ResetMapIDList.Contains(Map.CurMapID))
            return;
        Tell(info.CloseTrapText);
        GlobalManager.Instance.EndGame(showPrompt: true);
    }

    void ResetFairyland(string id, FairylandInfo info)
    {
        foreach (string entity in info.ResetEntityIDList)
            Entities.GetEntityData(entity)?.Reset(isDead: false);
        foreach (var (flag, isSet) in info.ResetMapFlagDict)
            if (isSet)
                Map.AddFlag(flag);
            else
                Map.RemoveFlag(flag);
        OpenFairyland(id);
        Tell(info.ResetText);
    }

    void OnQuarterChanged()
    {
        int now = Time.TotalQuarters;
        foreach (var (id, data) in UserData.FairylandDataMap.ToArray())
            if (data.State == FairylandState.Close && now >= data.ResetTime && GetFairylandInfo(id) is { } info)
                ResetFairyland(id, info);
            else if (data.State == FairylandState.Finish && now >= data.CloseTime)
                CloseFairyland(id);
    }

    static void Tell(string? textID)
    {
        if (textID is not null)
            Records.Announce(RecordType.Rumor, Texts.GetText(textID));
    }
}
