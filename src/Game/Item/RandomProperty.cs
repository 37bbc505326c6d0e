using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Item;

public enum RandomPropertyType
{
    Simple = 0,
    Special = 1,
    Martial = 2,
    AttackEffect = 3,
    DefenceEffect = 4,
}

public enum SpecialRandomPropertyType
{
    Heavy = 0,
    Light = 1,
    Valuable = 2,
}

public sealed record SpecialRandomPropertyInfo(string Name, string Desc);

/// <summary>A trait that a weapon or garment may turn out to have.</summary>
[JsonConverter(typeof(ByType))]
public abstract class BaseRandomProperty
{
    public string ID = "";
    public string? Name;

    /// <summary>Of one group a thing has at most one.</summary>
    public string? GroupID;
    public RandomPropertyType Type;
    public int Weight, MinGrade, MaxGrade = ItemInfo.HighestGrade;
    public List<ItemKind>? AvailableTypeList;

    public virtual int GetRandomValue(int quality) => quality;

    public virtual string GetDesc(int value) => "";

    /// <summary>A quality beyond the table is as good as the last one in it.</summary>
    protected static int Draw(List<int> least, List<int> most, int quality) => GameRandom.Range(At(least, quality), At(most, quality) + 1);

    protected static T? At<T>(List<T> values, int quality) => values.Count > 0 ? values[Math.Clamp(quality, 0, values.Count - 1)] : default;

    sealed class ByType : JsonConverter<BaseRandomProperty>
    {
        public override BaseRandomProperty? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            using var json = JsonDocument.ParseValue(ref reader);
            try
            {
                return Read(json, options);
            }
            catch (JsonException fault) when (fault.Path is not null)
            {
                // Whoever reads all of it knows where this one stands.
                throw new JsonException(fault.Message.Split(Json.PathWord)[0], fault);
            }
        }

        static BaseRandomProperty? Read(JsonDocument json, JsonSerializerOptions options)
        {
            var kind = json.RootElement.TryGetProperty("Type", out var name) ? name.Deserialize<RandomPropertyType>(options) : RandomPropertyType.Simple;
            return kind switch
            {
                RandomPropertyType.Simple => json.Deserialize<SimpleRandomProperty>(options),
                RandomPropertyType.Special => json.Deserialize<SpecialRandomProperty>(options),
                RandomPropertyType.Martial => json.Deserialize<MartialRandomProperty>(options),
                RandomPropertyType.AttackEffect => json.Deserialize<AttackEffectProperty>(options),
                RandomPropertyType.DefenceEffect => json.Deserialize<DefenceEffectProperty>(options),
                _ => throw new JsonException($"There is no random property of type {(int)kind}."),
            };
        }

        public override void Write(Utf8JsonWriter writer, BaseRandomProperty value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}

/// <summary>Changes a property of whoever wears the thing.</summary>
public sealed class SimpleRandomProperty : BaseRandomProperty
{
    public AdditionalProperty AddProperty = new();

    /// <summary>For each quality.</summary>
    public List<int> MinValues = [], MaxValues = [];

    public override int GetRandomValue(int quality) => Draw(MinValues, MaxValues, quality);

    public override string GetDesc(int value) => AddProperty.GetDetail(value);
}

/// <summary>Makes one move of one skill hit harder.</summary>
public sealed class MartialRandomProperty : BaseRandomProperty
{
    public string MartialID = "";
    public int MoveID;
    public List<int> MinValues = [], MaxValues = [];

    public override int GetRandomValue(int quality) => Draw(MinValues, MaxValues, quality);

    public override string GetDesc(int value) =>
        Skills.GetSkillInfoByID(MartialID) is { } skill && skill.GetMovesText(MoveID, "Name") is { Length: > 0 } move
            ? Texts.FormatTextID("Skill.MovePower", skill.GetName(), move, value)
            : "";
}

/// <summary>Acts by itself when whoever holds the thing strikes.</summary>
public sealed class AttackEffectProperty : BaseRandomProperty
{
    /// <summary>For each quality.</summary>
    public List<AttackEffect> EffectList = [];

    public AttackEffect? GetAttackEffect(int quality) => At(EffectList, quality);

    public override string GetDesc(int value) => GetAttackEffect(value) is { } effect ? CombatEffect.Describe([effect], null).First() : "";
}

/// <summary>Acts by itself when whoever wears the thing is struck.</summary>
public sealed class DefenceEffectProperty : BaseRandomProperty
{
    /// <summary>For each quality.</summary>
    public List<DefenceEffect> EffectList = [];

    public DefenceEffect? GetDefenceEffect(int quality) => At(EffectList, quality);

    public override string GetDesc(int value) => GetDefenceEffect(value) is { } effect ? CombatEffect.Describe(null, [effect]).First() : "";
}

/// <summary>Heavy, light, or worth more than it looks.</summary>
public sealed class SpecialRandomProperty : BaseRandomProperty
{
    public SpecialRandomPropertyType SpecialType;

    public override string GetDesc(int value) => Items.GameData.SpecialRandomPropertyInfoMap.GetValueOrDefault(SpecialType)?.Desc ?? "";
}

/// <summary>A trait that one thing has. Saved as [id, value].</summary>
[JsonConverter(typeof(Converter))]
public readonly record struct RandomPropertyData(string ID, int Value)
{
    public BaseRandomProperty? Info => Items.GetRandomProperty(ID);

    sealed class Converter : JsonConverter<RandomPropertyData>
    {
        public override RandomPropertyData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            reader.Read();
            string id = reader.GetString() ?? "";
            reader.Read();
            int value = reader.GetInt32();
            reader.Read();
            return new(id, value);
        }

        public override void Write(Utf8JsonWriter writer, RandomPropertyData data, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            writer.WriteStringValue(data.ID);
            writer.WriteNumberValue(data.Value);
            writer.WriteEndArray();
        }
    }
}
