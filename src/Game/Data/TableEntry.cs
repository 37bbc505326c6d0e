using System.Text.Json.Serialization;

namespace Songfeng.Game.Data;

/// <summary>A kind of thing, skill, state: one entry of a table of many, with its own texts.</summary>
public abstract class TableEntry
{
    [JsonIgnore]
    public string ID = "";

    [JsonIgnore]
    public LanguageData Texts = new();

    public virtual string GetName() => Texts.GetText("Name");

    public string GetDesc() => Texts.GetText("Desc");
}
