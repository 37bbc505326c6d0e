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
    public string Name = "", Desc = "";
    public int Weight;

    /// <summary>Not for members of the great families, or of clans; only for those who found a school.</summary>
    public bool NoFamily, NoJiazu, OnlyBeginning;
    public List<AdditionalProperty>? Properties;
    public Dictionary<string, int>? MartialSkillMap, KnowledgeMap;
    public OrderedDictionary<EquipmentPosition, EquipmentModel>? EquipMap;

    /// <summary>Work that such people refuse.</summary>
    public List<DispatchType>? BanJobs;
    public GenderRequirement GenderFlag = GenderRequirement.All;

    /// <summary>Traits that they never, and always, have.</summary>
    public List<string> ExclusiveCharacteristics = [], InclusiveCharacteristics = [];

    /// <summary>What it was like, told about somebody.</summary>
    public string GetDesc(string name, string pronoun)
    {
        var texts = LocalizationManager.Instance;
        return texts.ReplaceParam(texts.ReplaceParam(texts.GetText(Desc), "PLAYER", name), "IT", pronoun);
    }
}

/// <summary>A background that somebody has. Saved as [type, id].</summary>
[JsonConverter(typeof(Converter))]
public readonly record struct CharacterSettingData(ChrSettingType type, string index)
{
    public CharacterSetting? Setting => CharacterModel.Instance.GetChrSetting(type, index);

    sealed class Converter : JsonConverter<CharacterSettingData>
    {
        public override CharacterSettingData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            reader.Read();
            var kind = (ChrSettingType)reader.GetInt32();
            reader.Read();
            string id = reader.GetString() ?? "";
            reader.Read();
            return new(kind, id);
        }

        public override void Write(Utf8JsonWriter writer, CharacterSettingData value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            writer.WriteNumberValue((int)value.type);
            writer.WriteStringValue(value.index);
            writer.WriteEndArray();
        }
    }
}

[Flags]
public enum CharacteristicFlags
{
    Emulative = 1,
    Envy = 2,
    LikeTalking = 4,
    HateTalking = 8,
    LikeCompete = 16,
    HateCompete = 32,
    LikeHead = 64,
    Loyal = 128,
    Cold = 256,
    Ebullient = 512,
}

/// <summary>A trait of somebody's character.</summary>
public sealed class Characteristic
{
    public string Name = "", Desc = "";
    public bool CanRandom;
    public List<AdditionalProperty>? Properties;

    /// <summary>Traits that nobody has beside it.</summary>
    public List<string> MutexList = [];
    public CharacteristicFlags Flags;

    /// <summary>The sub-type of things that is liked or disliked.</summary>
    public int FavorItemType = -1, HateItemType = -1;
    public string? FavorKnowledge, HateKnowledge;

    /// <summary>States that turn into others here; "null" into none.</summary>
    public Dictionary<string, string>? ReplaceModifierMap;

    /// <summary>Only people who could join the school have it, and never those of these factions.</summary>
    public bool OnlyIdleMan;
    public List<string> ExclusiveAllianceIDs = [];

    public bool CheckFlag(CharacteristicFlags flag) => (Flags & flag) == flag;

    /// <summary>What it is like about somebody, and what it changes.</summary>
    public string GetTip(string name) => string.Join('\n',
        (Properties ?? []).Select(property => property.GetDetail()).Prepend(LocalizationManager.Instance.ReplaceParam(Desc, "ENTITY", name)));
}

/// <summary>What a property must be.</summary>
public readonly record struct PropertyRequirement(CharacterPropertyType PropertyType, CompareType CompareType, int Value)
{
    public bool Check(Character character) => Comparing.Compare(Measured(character), Value, CompareType);

    public string GetText() => CharacterModel.Instance.GetPropertyName(PropertyType) + CompareType.GetString() + Value;

    int Measured(Character character) => CharacterModel.Instance.GetPropertyInfo(PropertyType)?.HasFlag(ChrPropertyFlags.ComplexStat) == true
        ? character.GetMaxValue(PropertyType)
        : character.GetCurrentValue(PropertyType);
}
