using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Characters;

public enum ChrSettingType
{
    Family = 0,
    Experience = 1,
}

/// <summary>Where somebody comes from, or what he has been through.</summary>
public sealed class CharacterSetting
{
    public string Name = "";
    [Names("Text")]
    public string Desc = "";
    public int Weight;

    /// <summary>Younger people can't have been through it, or not as grown-ups.</summary>
    public int MinAge;

    /// <summary>Not for members of the great families, or of clans; only for those who found a school.</summary>
    public bool NoFamily, NoClan, OnlyBeginning;
    public List<AdditionalProperty>? Properties;
    [Names("MartialID")]
    public Dictionary<string, int>? MartialSkillMap;
    [Names("KnowledgeID")]
    public Dictionary<string, int>? KnowledgeMap;
    public OrderedDictionary<EquipmentPosition, EquipmentModel>? EquipMap;

    /// <summary>Work that such people refuse.</summary>
    public List<DispatchType>? BanJobs;
    public GenderRequirement GenderFlag = GenderRequirement.All;

    /// <summary>Traits that they never, and always, have.</summary>
    [Names("Characteristic")]
    public List<string> ExclusiveCharacteristics = [], InclusiveCharacteristics = [];

    /// <summary>What it was like, told about somebody.</summary>
    public string GetDesc(string name, string pronoun)
    {
        return Texts.ReplaceParam(Texts.ReplaceParam(Texts.GetText(Desc), "PLAYER", name), "IT", pronoun);
    }

    /// <summary>What it has left: strength, knowledge, skills and things.</summary>
    public IEnumerable<(string Name, string Value)> TellGifts()
    {
        foreach (var property in Properties ?? [])
            yield return (property.GetDetail(), "");
        foreach (var (id, change) in KnowledgeMap ?? [])
            yield return (Knowledge.GetKnowledgeInfoByID(id)?.GetName() ?? "", change.ToString("+0;-0;0"));
        foreach (var (id, level) in MartialSkillMap ?? [])
            yield return (Skills.GetSkillInfoByID(id)?.GetName() ?? "", level.ToString());
        foreach (var (position, worn) in EquipMap ?? [])
            if (Items.TryGetItemInfo(worn.InfoID, out var thing))
                yield return (Items.GetEquipmentPositionName(position), thing.GetName());
    }

    /// <summary>What it was like, and what such people don't do.</summary>
    public string GetTip(string name, string pronoun)
    {
        string refused = string.Join('、', (BanJobs ?? []).Select(job => People.GameData.DispatchInfoMap.GetValueOrDefault(job)?.GetName()));
        return refused.Length == 0 ? GetDesc(name, pronoun) : $"{GetDesc(name, pronoun)}\n{Texts.FormatTextID("RefusedWork", refused)}";
    }
}

/// <summary>A background that somebody has. Saved as [type, id].</summary>
[JsonConverter(typeof(Converter))]
public sealed record CharacterSettingData(ChrSettingType Type, string ID)
{
    CharacterSetting? setting;

    /// <summary>What was looked up stays behind: a copy is made to be another one.</summary>
    CharacterSettingData(CharacterSettingData other) => (Type, ID) = (other.Type, other.ID);

    /// <summary>Everybody asks for it each minute, so it is looked up once.</summary>
    public CharacterSetting? Setting => setting ??= People.GetChrSetting(Type, ID);

    public bool Equals(CharacterSettingData? other) => other is not null && (Type, ID) == (other.Type, other.ID);

    public override int GetHashCode() => HashCode.Combine(Type, ID);

    sealed class Converter : JsonConverter<CharacterSettingData>
    {
        public override CharacterSettingData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            reader.Read();
            // Read as a part of what is around it, so that a slip is told with its place.
            var kind = ((JsonConverter<ChrSettingType>)options.GetConverter(typeof(ChrSettingType))).Read(ref reader, typeof(ChrSettingType), options);
            reader.Read();
            string id = reader.GetString() ?? "";
            reader.Read();
            return new(kind, id);
        }

        public override void Write(Utf8JsonWriter writer, CharacterSettingData value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            writer.WriteNumberValue((int)value.Type);
            writer.WriteStringValue(value.ID);
            writer.WriteEndArray();
        }
    }
}
