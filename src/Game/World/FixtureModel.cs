using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>A kind of object: its texts while off and on, and the tool that one needs.</summary>
public sealed class FixtureInfo : TableEntry
{
    /// <summary>Only authors read it.</summary>
    public string? Catalog;

    /// <summary>The small painting of a place that shows it. What is picked shows itself.</summary>
    public string? Picture;

    /// <summary>As it stands in a region, where one sees it from near. What bears writing may have words in brackets: "beside_named-stones-[DEAD]".</summary>
    public string? Figure;
    [Names("ItemInfo")]
    public string? RequiredTool;
    public int ReduceToolDurability;
}

/// <summary>What has become of one object.</summary>
public sealed class FixtureData
{
    public int ID;
    public string InfoID = "";

    /// <summary>Switched on, opened, gathered.</summary>
    public bool IsOn;

    /// <summary>Told instead of the words of its kind, while off and while on.</summary>
    public string? CustomDefaultName, CustomDefaultDesc, CustomSwitchName, CustomSwitchDesc;

    public string GetName() => Own(CustomDefaultName, CustomSwitchName) ?? Text(IsOn ? "SwitchName" : "DefaultName");

    public string GetDesc() => Own(CustomDefaultDesc, CustomSwitchDesc) ?? Text(IsOn ? "SwitchDesc" : "DefaultDesc");

    public string Text(string key) => Fixtures.GetEnvObjInfo(InfoID)?.Words.GetText(key) ?? "";

    string? Own(string? off, string? on) => (IsOn ? on : off) is { Length: > 0 } text ? text : null;
}

public sealed class FixtureUserData
{
    public int MaxID = -1;
    [JsonPropertyName("mEnvObjDataDict")]
    public readonly OrderedDictionary<int, FixtureData> EnvObjDataDict = [];
}

/// <summary>Wells, chests, doors, herbs: the objects of the surroundings.</summary>
public sealed class FixtureModel : Model<FixtureModel, FixtureUserData>
{
    OrderedDictionary<string, FixtureInfo> infos = [];

    public FixtureInfo? GetEnvObjInfo(string? infoID) => string.IsNullOrEmpty(infoID) ? null : infos.GetValueOrDefault(infoID);

    public FixtureData? GetEnvObjData(int id) => UserData.EnvObjDataDict.GetValueOrDefault(id);

    public FixtureData GenerateEnvObjData(string infoID)
    {
        var made = new FixtureData { ID = ++UserData.MaxID, InfoID = infoID };
        UserData.EnvObjDataDict.Add(made.ID, made);
        return made;
    }

    public void RemoveEnvObjData(int id) => UserData.EnvObjDataDict.Remove(id);

    public override void LoadGameData() =>
        Tables.LoadEntries<FixtureInfo>("Fixture/FixtureInfo", map => infos = map);
}
