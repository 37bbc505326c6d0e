using System.Text.Json.Serialization;

namespace Songfeng.Game.Characters;

/// <summary>A meridian: its points open one after the other.</summary>
public sealed class ChrChannelInfo
{
    public string Name = "";
    public List<int> AcupointList = [];
}

public sealed class AcupointInfo
{
    public string Name = "";

    /// <summary>Where it lies on the chart of a body, from its upper left corner; some on the back.</summary>
    public int X, Y;
    public bool Behind;

    /// <summary>The true qi that opens it.</summary>
    public int TotalProgress;

    /// <summary>What it gives for good.</summary>
    public List<AdditionalProperty> Properties = [];
}

public sealed class ChannelGameData
{
    public OrderedDictionary<int, ChrChannelInfo> ChannelInfoMap = [];
    public Dictionary<int, AcupointInfo> AcupointInfoMap = [];
}

/// <summary>How far a point of somebody is.</summary>
public record struct AcupointData(bool IsOn, int Progress);

/// <summary>The meridians of one person.</summary>
public sealed class ChrChannelRootData
{
    [JsonPropertyName("0")]
    public float Zhenqi;

    /// <summary>Points that are open or begun; all others are closed.</summary>
    [JsonPropertyName("1")]
    public OrderedDictionary<int, AcupointData> AcupointDataMap = [];

    public bool IsOn(int acupointID) => AcupointDataMap.GetValueOrDefault(acupointID).IsOn;

    public bool IsChannelOn(int channelID) => Channels.GetChannelInfo(channelID)?.AcupointList.TrueForAll(IsOn) == true;
}

/// <summary>Meridians, and the true qi that flows in them.</summary>
public sealed class ChannelModel : Model<ChannelModel, ChannelGameData, Dictionary<int, ChrChannelRootData>>
{
    public override void AfterLoadUserData()
    {
        foreach (int id in UserData.Keys.Where(id => People.GetChrByID(id) is null).ToArray())
            UserData.Remove(id);
    }

    public ChrChannelInfo? GetChannelInfo(int channelID) => GameData.ChannelInfoMap.GetValueOrDefault(channelID);

    public AcupointInfo? GetAcupointInfo(int acupointID) => GameData.AcupointInfoMap.GetValueOrDefault(acupointID);

    public ChrChannelRootData? GetChannelRootData(int chrID) => UserData.GetValueOrDefault(chrID);

    public void AddChr(int chrID, CharacterInfo? chrInfo)
    {
        var meridians = new ChrChannelRootData();
        if (!UserData.TryAdd(chrID, meridians))
            return;
        foreach (int id in chrInfo?.OpenAcupoints ?? [])
            if (GetAcupointInfo(id) is { } point)
                meridians.AcupointDataMap[id] = new(IsOn: true, point.TotalProgress);
    }

    public void RemoveChr(int chrID) => UserData.Remove(chrID);

    /// <summary>
    /// Opens up to so many closed points of a meridian, as far as the qi lasts; what is left of it goes into the next.
    /// </summary>
    public void BreakAcupoint(int chrID, int channelID, int count)
    {
        if (GetChannelRootData(chrID) is not { } meridians || GetChannelInfo(channelID) is not { } channel || People.GetChrByID(chrID) is not { } character)
            return;
        int opened = 0;
        foreach (int id in channel.AcupointList)
        {
            if (GetAcupointInfo(id) is not { } info)
                continue;
            var point = meridians.AcupointDataMap.GetValueOrDefault(id);
            if (!point.IsOn)
            {
                int needed = Math.Max(0, info.TotalProgress - point.Progress);
                if (meridians.Zhenqi >= needed)
                {
                    meridians.Zhenqi -= needed;
                    meridians.AcupointDataMap[id] = new(IsOn: true, info.TotalProgress);
                    CharacterStatUtility.SetProperties(character, info.Properties, SetPropertiesAction.Use, updateRelateProperty: true);
                    opened++;
                }
                else
                {
                    meridians.AcupointDataMap[id] = point with { Progress = point.Progress + (int)meridians.Zhenqi };
                    meridians.Zhenqi = 0;
                }
                EventDispatcher.Broadcast(Events.Character.OnChrAcupointChanged, chrID, id);
            }
            if (opened >= count || meridians.Zhenqi <= 0)
                break;
        }
    }

    /// <summary>On what somebody would spend his true qi if nobody told him: the first that isn't open. Null if he has none, or all are.</summary>
    public int? FindOwnChannel(int chrID)
    {
        if (GetChannelRootData(chrID) is { Zhenqi: >= 1 } meridians)
            foreach (int id in GameData.ChannelInfoMap.Keys)
                if (!meridians.IsChannelOn(id))
                    return id;
        return null;
    }

    /// <summary>Spends all of it so. The answer is how many points he has opened.</summary>
    public int OpenByHimself(int chrID)
    {
        int before = CountOpen();
        foreach (int id in GameData.ChannelInfoMap.Keys)
            if (GetChannelRootData(chrID) is { Zhenqi: >= 1 })
                BreakAcupoint(chrID, id, int.MaxValue);
        return CountOpen() - before;

        int CountOpen() => GetChannelRootData(chrID)?.AcupointDataMap.Values.Count(static point => point.IsOn) ?? 0;
    }

    public void AddZhenqi(int chrID, float zhenqi) => SetZhenqi(chrID, (GetChannelRootData(chrID)?.Zhenqi ?? 0) + zhenqi);

    public void SetZhenqi(int chrID, float zhenqi)
    {
        if (GetChannelRootData(chrID) is { } meridians)
            meridians.Zhenqi = Math.Clamp(zhenqi, 0, People.GameData.MaxZhenqi);
    }
}
