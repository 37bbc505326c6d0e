using System.Text.Json.Serialization;

namespace Songfeng.Game.Data;

/// <summary>A kind of thing, skill, state: one entry of a table of many, with its own texts.</summary>
public abstract class TableEntry
{
    [JsonIgnore]
    public string ID = "";

    [JsonIgnore]
    public LanguageData Words = new();

    public virtual string GetName() => Words.GetText("Name");

    public string GetDesc() => Words.GetText("Desc");
}
